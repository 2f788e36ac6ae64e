using System.Numerics;
using Engine;

namespace Game;

/// <summary>Pictures by their names, and the ways to paint them by hand. Pixels from the upper left.</summary>
public sealed partial class QEL_Textures
{
    /// <summary>What was asked for and isn't there has an empty entry: it is painted as nothing.</summary>
    public Dictionary<string, Picture?> ImageDict = [];

    // ---- The store

    public void LoadTexture(string key)
    {
        if (!ImageDict.ContainsKey(key)) forceLoadTexture(key);
    }

    public void forceLoadTexture(string key) => ImageDict[key] = Content.Picture(key);

    public Picture? GetTexture(string key) => ImageDict.GetValueOrDefault(key);

    // ---- Painting

    public void DrawTexture(string texKey, float x, float y, float width, float height) => Gui.Draw(GetTexture(texKey), new(x, y, width, height));

    public void DrawTexture(string texKey, Rect ImgRect, bool isSameRatio) =>
        Gui.Draw(GetTexture(texKey), isSameRatio ? sameRatio(ImgRect) : ImgRect);

    /// <summary>Turned clockwise about a point of it, in fractions from its upper left.</summary>
    public void DrawTexture(string texKey, Rect ImgRect, float angle, Vector2 pivot)
    {
        Matrix3x2 before = Gui.Matrix;
        Gui.Turn(angle, Painted.Point(ImgRect, pivot));
        Gui.Draw(GetTexture(texKey), ImgRect);
        Gui.Matrix = before;
    }

    private static Rect sameRatio(Rect at) => at with { Height = at.Width * Painted.Ratio(at.Width, at.Height) };
}

/// <summary>What all that is painted by hand has in common.</summary>
internal static partial class Painted
{
    /// <summary>Width by height as on a screen of 2 : 3: what is square there stays square on every other one.</summary>
    internal static float Ratio(float width, float height) => QEL_UIcommonFunc.reScaleX(width) / QEL_UIcommonFunc.reScaleY(height);

    /// <summary>A point of a rectangle, in fractions from its upper left.</summary>
    internal static Vector2 Point(Rect at, Vector2 part) => at.Corner + at.Size * part;
}
