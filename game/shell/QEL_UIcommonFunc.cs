using Engine;

namespace Game;

/// <summary>The layout of 320 by 480 units, stretched over the whole screen.</summary>
public sealed class QEL_UIcommonFunc
{
    public static float ScaleX(float x) => x / 320 * Screen.Width;
    public static float ScaleY(float y) => y / 480 * Screen.Height;
    public static float reScaleX(float x) => x / Screen.Width * 320;
    public static float reScaleY(float y) => y / Screen.Height * 480;

    // ---- Given names that nothing else here reads or calls

    public static float ScaleXwithAspect(float x) => 2.08f / Screen.Width;
    public static float ScaleYwithAspect(float y) => Screen.Height * 2.08f;
}
