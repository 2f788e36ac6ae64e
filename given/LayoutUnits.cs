/*
 * Adds static conversions to LayoutUnits: two use the current screen size, and reScaleX and
 * reScaleY forward to ToLayoutX and ToLayoutY.
 */
using Engine;

namespace Game;

public static class GivenLayoutUnits
{
    extension(LayoutUnits units)
    {
        public static float ScaleXwithAspect(float x) => 2.08f / Screen.Width;
        public static float ScaleYwithAspect(float y) => Screen.Height * 2.08f;

        // ---- screens/common/LayoutUnits.cs

        public static float reScaleX(float x) => LayoutUnits.ToLayoutX(x);
        public static float reScaleY(float y) => LayoutUnits.ToLayoutY(y);
    }
}
