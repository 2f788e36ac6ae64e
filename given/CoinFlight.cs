/*
 * Gives code outside CoinFlight read and write access to four of its non-public fields under other
 * names. Each extension property passes the flight to an accessor in Private, which returns a
 * reference to the field itself, so an assignment changes the flight at once and no copy has to be
 * written back.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenCoinFlight
{
    extension(CoinFlight flight)
    {
        // ---- rules/CoinFlight.cs

        public ref Vector3 StrtPos => ref Private.startPosition(flight);
        public ref Vector3 IntermediatePos => ref Private.controlPoint(flight);
        public ref Vector3 TarPos => ref Private.endPosition(flight);
        public ref float fTime => ref Private.progress(flight);
    }

    private static class Private
    {
        /// <summary>
        /// No Name is set on the attribute, so the runtime looks for a field spelled exactly like
        /// the method; renaming either side still compiles but fails at the first call.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref Vector3 controlPoint(CoinFlight owner);
        [UnsafeAccessor(Field)] public static extern ref Vector3 endPosition(CoinFlight owner);
        [UnsafeAccessor(Field)] public static extern ref float progress(CoinFlight owner);
        [UnsafeAccessor(Field)] public static extern ref Vector3 startPosition(CoinFlight owner);
    }
}
