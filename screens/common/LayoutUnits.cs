using Engine;

namespace Game;

/// <summary>
/// Converts positions and sizes to pixels from the units of the layout, in which the screen is always 320 units wide and 480 units high.
/// </summary>
public sealed class LayoutUnits
{
    public static float ScaleX(float x) => x / 320 * Screen.Width;
    public static float ScaleY(float y) => y / 480 * Screen.Height;
}
