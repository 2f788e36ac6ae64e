using Engine;

namespace Game;

/// <summary>
/// Converts positions and sizes between pixels and the units of the layout, in which the screen is always 320 units wide and 480 units high.
/// </summary>
public sealed class LayoutUnits
{
    public static float ScaleX(float x) => x / 320 * Screen.Width;
    public static float ScaleY(float y) => y / 480 * Screen.Height;
    internal static float ToLayoutX(float pixelX) => pixelX / Screen.Width * 320;
    internal static float ToLayoutY(float pixelY) => pixelY / Screen.Height * 480;
}
