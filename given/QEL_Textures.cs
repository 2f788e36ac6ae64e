using System.Numerics;
using Engine;

namespace Game;

/// <summary>Loads pictures, and draws them in immediate mode. Positions are in pixels from the upper left corner.</summary>
public sealed class QEL_Textures
{
    private const int BlankSide = 100;

    /// <summary>The loaded pictures by their file names. If a file doesn't exist, the entry is null and nothing is drawn.</summary>
    public Dictionary<string, Picture?> ImageDict = [];

    // ---- Loading

    public void LoadTexture(string key)
    {
        if (!ImageDict.ContainsKey(key)) forceLoadTexture(key);
    }

    public void forceLoadTexture(string key) => ImageDict[key] = Content.LoadPicture(key);

    /// <summary>Loads a picture from PNG or JPEG data, unless there is one with this name already.</summary>
    public void LoadTextureByData(byte[] datas, string Key)
    {
        if (!ImageDict.ContainsKey(Key)) forceLoadTextureByData(datas, Key);
    }

    public void forceLoadTextureByData(byte[] datas, string Key) =>
        ImageDict[Key] = Picture.Decode(Key, datas) ?? new(Key, BlankSide, BlankSide, new byte[BlankSide * BlankSide * 4]);

    public Picture? GetTexture(string key) => ImageDict.GetValueOrDefault(key);

    public Picture Get_MirroredTexture(Picture original)
    {
        byte[] pixels = new byte[original.Pixels.Length];
        for (int row = 0; row < original.Height; row++)
            for (int column = 0; column < original.Width; column++)
                original.Pixels.AsSpan((row * original.Width + original.Width - 1 - column) * 4, 4).CopyTo(pixels.AsSpan((row * original.Width + column) * 4));
        return new(original.Name, original.Width, original.Height, pixels);
    }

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

    /// <summary>
    /// Draws a picture. The corner of the rectangle specifies the position of its centre. Only rotated pictures keep the proportions of a 2 : 3 screen.
    /// </summary>
    public void DrawTextureFromCenter(string texKey, Rect ImgRect, float angle, Vector2 pivot)
    {
        Rect around = ImmediateModeMath.Centred(ImgRect);
        if (angle == 0)
        {
            Gui.DrawPicture(GetTexture(texKey), around);
            return;
        }
        Matrix3x2 before = Gui.Transform;
        Gui.Rotate(angle, ImmediateModeMath.GetPointInArea(ImgRect, pivot));
        Gui.DrawPicture(GetTexture(texKey), around with { Height = GetAreaWithStandardAspectRatio(ImgRect).Height });
        Gui.Transform = before;
    }

    public void DrawTexture_SameRatio(string texKey, float x, float y, float width, float height) =>
        DrawTexture(texKey, new(x, y, width, height), isSameRatio: true);

    public void Draw_MirroredTexture(string texKey, Rect ImgDrawRect, Rect whatToMirrorRect, bool isCenterPoint) =>
        Gui.DrawPicture(GetTexture(texKey), isCenterPoint ? GetAreaWithStandardAspectRatio(ImgDrawRect) : ImgDrawRect, whatToMirrorRect);

    /// <summary>Draws a part of a picture, given in fractions from the lower left corner. A negative width or height mirrors it.</summary>
    public void DrawTexture_coords(string texkey, Rect ImgRect, Rect CropRect) => Gui.DrawPicture(GetTexture(texkey), ImgRect, CropRect);

    public void drawBorder(Rect rectDimension, float borderWidth, Picture? pTex)
    {
        (float x, float y, float width, float height) = rectDimension;
        Gui.DrawPicture(pTex, new(x, y, width, borderWidth));
        Gui.DrawPicture(pTex, new(x, y, borderWidth, height));
        Gui.DrawPicture(pTex, new(x + width - borderWidth, y, borderWidth, height));
        Gui.DrawPicture(pTex, new(x, y + height - borderWidth, width, borderWidth));
    }

    private static Rect GetAreaWithStandardAspectRatio(Rect area) =>
        area with { Height = area.Width * ImmediateModeMath.GetAspectRatioOnStandardScreen(area.Width, area.Height) };
}

/// <summary>Calculations for drawing in immediate mode.</summary>
internal static class ImmediateModeMath
{
    /// <summary>Returns the ratio of width to height that an area would have if the screen were stretched to the ratio 2:3.</summary>
    internal static float GetAspectRatioOnStandardScreen(float width, float height) => LayoutUnits.reScaleX(width) / LayoutUnits.reScaleY(height);

    /// <summary>
    /// Converts a fraction of a rectangle's size to a position. (0, 0) is the upper left corner, and (1, 1) the lower right corner.
    /// </summary>
    internal static Vector2 GetPointInArea(Rect area, Vector2 fraction) => area.Corner + area.Size * fraction;

    internal static Rect Centred(Rect at) => at with { X = at.X - at.Width * 0.5f, Y = at.Y - at.Height * 0.5f };
}
