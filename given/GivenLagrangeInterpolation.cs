/*
 * Offers the points and calculations of LagrangeInterpolation under other names. Setting and
 * evaluating go through its public methods, while the point array and the contribution of a single
 * point are reached through accessors.
 */
using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenLagrangeInterpolation
{
    extension(LagrangeInterpolation interpolation)
    {
        // ---- hero/LagrangeInterpolation.cs

        public ref LagrangeInterpolation.Point[] p => ref Private.points(interpolation);
        public void addReferenceValues(float[] values) => interpolation.SetPoints(values);
        public float getResultValue(float input) => interpolation.Interpolate(input);
        public float getProduct(int index, float x) => Private.GetPointContribution(interpolation, index, x);
    }

    private static class Private
    {
        /// <summary>
        /// Binds by the exact name and parameter types, so a mismatch shows only at run time, as a
        /// MissingMethodException.
        /// </summary>
        [UnsafeAccessor(Method)] public static extern float GetPointContribution(LagrangeInterpolation owner, int index, float x);
        [UnsafeAccessor(Field)] public static extern ref LagrangeInterpolation.Point[] points(LagrangeInterpolation owner);
    }
}
