using Engine;

namespace Game;

/// <summary>Converts between a layout of 320 by 480 units and the pixels of the whole screen.</summary>
public sealed partial class QEL_UIcommonFunc
{
    public static float ScaleX(float x) => x / 320 * Screen.Width;
    public static float ScaleY(float y) => y / 480 * Screen.Height;
    public static float reScaleX(float x) => x / Screen.Width * 320;
    public static float reScaleY(float y) => y / Screen.Height * 480;
}
