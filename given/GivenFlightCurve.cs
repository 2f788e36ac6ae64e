/*
 * Lets callers read and write four private fields of a FlightCurve under other names, through
 * references that the accessors in Private return, so an assignment changes the curve itself.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenFlightCurve
{
    extension(FlightCurve flight)
    {
        // ---- rules/FlightCurve.cs

        public ref Vector3 StrtPos => ref Private.startPosition(flight);
        public ref Vector3 IntermediatePos => ref Private.controlPoint(flight);
        public ref Vector3 TarPos => ref Private.endPosition(flight);
        public ref float fTime => ref Private.progress(flight);
    }

    private static class Private
    {
        /// <summary>
        /// The runtime looks the field up by the accessor's own name, so renaming it on one side
        /// only makes the call fail.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref Vector3 controlPoint(FlightCurve owner);
        [UnsafeAccessor(Field)] public static extern ref Vector3 endPosition(FlightCurve owner);
        [UnsafeAccessor(Field)] public static extern ref float progress(FlightCurve owner);
        [UnsafeAccessor(Field)] public static extern ref Vector3 startPosition(FlightCurve owner);
    }
}
