using System.Numerics;
using Engine;

namespace Game;

/// <summary>Loads pictures, and draws them in immediate mode. Positions are in pixels from the upper left corner.</summary>
public sealed class PictureDrawer
{
    /// <summary>The loaded pictures by their file names. If a file doesn't exist, the entry is null and nothing is drawn.</summary>
    public Dictionary<string, Picture?> Pictures = [];

    // ---- Loading

    public void LoadTexture(string key)
    {
        if (!Pictures.ContainsKey(key)) ReloadTexture(key);
    }

    private void ReloadTexture(string key) => Pictures[key] = Content.LoadPicture(key);

    public Picture? GetTexture(string key) => Pictures.GetValueOrDefault(key);

    // ---- Drawing

    public void DrawTexture(string texKey, float x, float y, float width, float height) => Gui.DrawPicture(GetTexture(texKey), new(x, y, width, height));

    public void DrawTexture(string texKey, Rect ImgRect, bool isSameRatio) =>
        Gui.DrawPicture(GetTexture(texKey), isSameRatio ? GetAreaWithStandardAspectRatio(ImgRect) : ImgRect);

    /// <summary>
    /// Draws a picture that is rotated clockwise about a pivot. The pivot is a fraction of the picture's size, measured from its upper left corner.
    /// </summary>
    public void DrawTexture(string texKey, Rect ImgRect, float angle, Vector2 pivot)
    {
        Matrix3x2 before = Gui.Transform;
        Gui.Rotate(angle, ImmediateModeMath.GetPointInArea(ImgRect, pivot));
        Gui.DrawPicture(GetTexture(texKey), ImgRect);
        Gui.Transform = before;
    }

    private static Rect GetAreaWithStandardAspectRatio(Rect area) =>
        area with { Height = area.Width * ImmediateModeMath.GetAspectRatioOnStandardScreen(area.Width, area.Height) };
}

/// <summary>Calculations for drawing in immediate mode.</summary>
internal static class ImmediateModeMath
{
    /// <summary>Returns the ratio of width to height that an area would have if the screen were stretched to the ratio 2:3.</summary>
    internal static float GetAspectRatioOnStandardScreen(float width, float height) => LayoutUnits.ToLayoutX(width) / LayoutUnits.ToLayoutY(height);

    /// <summary>
    /// Converts a fraction of a rectangle's size to a position. (0, 0) is the upper left corner, and (1, 1) the lower right corner.
    /// </summary>
    internal static Vector2 GetPointInArea(Rect area, Vector2 fraction) => area.Corner + area.Size * fraction;
}
