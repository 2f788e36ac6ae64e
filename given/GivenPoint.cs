/*
 * Forwards x and y by reference, so writes reach the point.
 */
namespace Game;

public static class GivenPoint
{
    extension(LagrangeInterpolation.Point point)
    {
        public ref float x => ref point.X;
        public ref float y => ref point.Y;
    }
}
