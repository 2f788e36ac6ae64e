/*
 * Adds static conversions to LayoutUnits that read the screen size on each call, so results follow
 * a change of the screen.
 */
using Engine;

namespace Game;

public static class GivenLayoutUnits
{
    extension(LayoutUnits units)
    {
        public static float ScaleXwithAspect(float x) => 2.08f / Screen.Width;
        public static float ScaleYwithAspect(float y) => Screen.Height * 2.08f;
        // Half the screen width gives 160, whatever the width.
        public static float reScaleX(float x) => x / Screen.Width * 320;
        public static float reScaleY(float y) => y / Screen.Height * 480;
    }
}
