using System.Numerics;

namespace Engine;

public enum FillEdge { Left, Right, Bottom, Top }

/// <summary>A widget that shows a picture, with an optional icon on top. If the picture is null, only the icon is drawn.</summary>
public class Image : Widget
{
    private Picture? picture, icon;
    private float fillFraction = 1, iconSize;
    private Vector2 iconPosition;
    private FillEdge fillOrigin;
    private bool keepsAspectRatio;

    public Picture? Picture
    {
        get => picture;
        set => SetField(ref picture, value);
    }

    /// <summary>The fraction of the picture that is visible, from 0 to 1, for example for a progress bar.</summary>
    public float FillAmount
    {
        get => fillFraction;
        set => SetField(ref fillFraction, Math.Clamp(value, 0, 1));
    }

    /// <summary>The edge of the picture at which the visible fraction begins.</summary>
    public FillEdge FillOrigin
    {
        get => fillOrigin;
        set => SetField(ref fillOrigin, value);
    }

    /// <summary>Whether the picture keeps its proportions. It is then drawn as large as the widget allows.</summary>
    public bool KeepsAspectRatio
    {
        get => keepsAspectRatio;
        set => SetField(ref keepsAspectRatio, value);
    }

    /// <summary>Whether the picture is repeated at both sides, up to the edges of a wide window. Every second copy is mirrored.</summary>
    public bool RepeatsSideways { get; set; }

    /// <summary>An icon that is drawn on top of the picture.</summary>
    public Picture? Icon
    {
        get => icon;
        set => SetField(ref icon, value);
    }

    /// <summary>The width and height of the icon. 0 chooses a size that suits a button.</summary>
    public float IconSize
    {
        get => iconSize;
        set => SetField(ref iconSize, value);
    }

    /// <summary>The offset of the icon from the centre of the widget.</summary>
    public Vector2 IconPosition
    {
        get => iconPosition;
        set => SetField(ref iconPosition, value);
    }

    /// <summary>The brightness of the picture. 1 leaves it unchanged.</summary>
    private protected virtual float Brightness => 1;

    internal override WidgetVariant GetVariant() => base.GetVariant() with { Picture = picture, IconSize = iconSize, IconPosition = iconPosition };

    private protected override void SetLook(WidgetVariant newVariant, WidgetVariant oldVariant)
    {
        base.SetLook(newVariant, oldVariant);
        if (newVariant.Picture != oldVariant.Picture) Picture = newVariant.Picture;
        if (newVariant.IconSize != oldVariant.IconSize) IconSize = newVariant.IconSize;
        if (newVariant.IconPosition != oldVariant.IconPosition) IconPosition = newVariant.IconPosition;
    }

    internal override void Draw(in QuadWriter brush)
    {
        uint tint = brush.GetColorBytes(new(Color.R * Brightness, Color.G * Brightness, Color.B * Brightness, Color.A));
        (Vector2 low, Vector2 size) = Box;
        if (picture is not null && size.X > 0 && size.Y > 0)
        {
            if (keepsAspectRatio) (low, size) = FitInto(picture, low, size);
            if (NineSliceBorders.Find(picture) is { } borders) DrawNineSlice(brush, picture, borders, low, size, tint);
            else DrawVisiblePart(brush, picture, low, size, low, low + size, Vector2.Zero, Vector2.One, tint);
            if (RepeatsSideways) DrawSideCopies(brush, picture, low, size, tint);
        }
        if (icon is null) return;

        float width = iconSize > 0 ? iconSize : 0.62f * MathF.Min(size.X, size.Y);
        Vector2 half = new(width / 2);
        // The icon is drawn slightly above the centre, because the pictures of buttons have a thick lower edge.
        Vector2 center = low + size * new Vector2(0.5f, 0.53f) + iconPosition;
        brush.DrawRectangle(icon, center + half * new Vector2(-1, 1), center + half * new Vector2(1, -1), Vector2.Zero, Vector2.One, tint);
    }

    protected internal override void CopyFrom(Component original, CopyMap copies)
    {
        base.CopyFrom(original, copies);
        var source = (Image)original;
        picture = source.picture;
        fillFraction = source.fillFraction;
        fillOrigin = source.fillOrigin;
        keepsAspectRatio = source.keepsAspectRatio;
        RepeatsSideways = source.RepeatsSideways;
        icon = source.icon;
        iconSize = source.iconSize;
        iconPosition = source.iconPosition;
    }

    // Returns the largest rectangle with the proportions of the picture that fits into the given one.
    private static (Vector2 LowerLeft, Vector2 Size) FitInto(Picture picture, Vector2 low, Vector2 size)
    {
        var pictureSize = new Vector2(picture.Width, picture.Height);
        Vector2 fittedSize = pictureSize * MathF.Min(size.X / pictureSize.X, size.Y / pictureSize.Y);
        return (low + (size - fittedSize) / 2, fittedSize);
    }

    // Repeats the picture at both sides until the window is full. Every second copy is mirrored, so that the edges match.
    private void DrawSideCopies(in QuadWriter brush, Picture picture, Vector2 low, Vector2 size, uint tint)
    {
        float windowWidth = Object.FindInParents<Canvas>()!.WindowSize.X;
        Vector2 upperLeft = low + new Vector2(0, size.Y), lowerRight = low + new Vector2(size.X, 0);
        for (int copy = 1; (2 * copy - 1) * size.X < windowWidth; copy++)
        {
            var offset = new Vector2(copy * size.X, 0);
            bool isMirrored = copy % 2 != 0;
            Vector2 upperLeftUv = new(isMirrored ? 1 : 0, 0), lowerRightUv = new(isMirrored ? 0 : 1, 1);
            brush.DrawRectangle(picture, upperLeft - offset, lowerRight - offset, upperLeftUv, lowerRightUv, tint);
            brush.DrawRectangle(picture, upperLeft + offset, lowerRight + offset, upperLeftUv, lowerRightUv, tint);
        }
    }

    // Nine-slice scaling: the corners keep their shape, and the other pieces are stretched.
    private void DrawNineSlice(in QuadWriter brush, Picture picture, NineSliceBorders borders, Vector2 low, Vector2 size, uint tint)
    {
        float shrink = MathF.Min(1, MathF.Min(size.X / (borders.Left + borders.Right), size.Y / (borders.Top + borders.Bottom)));
        float perUnit = NineSliceBorders.PicturePixelsPerUnit;
        Span<float> x = [0, borders.Left * shrink, size.X - borders.Right * shrink, size.X];
        Span<float> y = [0, borders.Bottom * shrink, size.Y - borders.Top * shrink, size.Y];
        Span<float> u = [0, borders.Left * perUnit / picture.Width, 1 - borders.Right * perUnit / picture.Width, 1];
        Span<float> v = [1, 1 - borders.Bottom * perUnit / picture.Height, borders.Top * perUnit / picture.Height, 0];
        for (int row = 0; row < 3; row++)
            for (int column = 0; column < 3; column++)
                DrawVisiblePart(brush, picture, low, size,
                    low + new Vector2(x[column], y[row]), low + new Vector2(x[column + 1], y[row + 1]),
                    new(u[column], v[row + 1]), new(u[column + 1], v[row]), tint);
    }

    // Draws a piece of the picture, from one corner to the opposite one, as far as it lies within the visible fraction of the whole picture.
    private void DrawVisiblePart(
        in QuadWriter brush, Picture picture, Vector2 low, Vector2 size, Vector2 from, Vector2 to, Vector2 uvFrom, Vector2 uvTo, uint tint)
    {
        Vector2 filledLow = low, filledHigh = low + size;
        switch (fillOrigin)
        {
            case FillEdge.Left: filledHigh.X = low.X + size.X * fillFraction; break;
            case FillEdge.Right: filledLow.X = low.X + size.X * (1 - fillFraction); break;
            case FillEdge.Bottom: filledHigh.Y = low.Y + size.Y * fillFraction; break;
            case FillEdge.Top: filledLow.Y = low.Y + size.Y * (1 - fillFraction); break;
        }
        Vector2 a = Vector2.Max(from, filledLow), b = Vector2.Min(to, filledHigh);
        if (a.X >= b.X || a.Y >= b.Y) return;

        // In pictures y points down, on panels it points up.
        Vector2 partA = (a - from) / (to - from), partB = (b - from) / (to - from), uv = uvTo - uvFrom;
        brush.DrawRectangle(picture, new(a.X, b.Y), new(b.X, a.Y),
            uvFrom + uv * new Vector2(partA.X, 1 - partB.Y), uvFrom + uv * new Vector2(partB.X, 1 - partA.Y), tint);
    }
}

/// <summary>The borders of a nine-slice picture, in units of the canvas. The picture isn't stretched there.</summary>
internal sealed record NineSliceBorders(float Left, float Top, float Right, float Bottom)
{
    internal const float PicturePixelsPerUnit = 4;

    private static readonly Lazy<Dictionary<Picture, NineSliceBorders>> bordersByPicture = new(ReadAll);

    internal static NineSliceBorders? Find(Picture picture) => bordersByPicture.Value.GetValueOrDefault(picture);

    // Each line of the file contains the name of a picture and its left, top, right and bottom border in pixels.
    private static Dictionary<Picture, NineSliceBorders> ReadAll()
    {
        var borders = new Dictionary<Picture, NineSliceBorders>();
        if (Content.FindFile("UI/slices", ".txt") is not { } file) return borders;

        foreach (TextNode line in TextNode.ReadFile(file))
        {
            if (Content.LoadPicture("UI/" + line.Kind) is not { } picture) continue;
            borders[picture] = new(ReadBorder(line, 1), ReadBorder(line, 2), ReadBorder(line, 3), ReadBorder(line, 4));
            picture.IsNineSlice = true;
        }
        return borders;

        static float ReadBorder(TextNode line, int wordIndex) => line.GetNumberAt(wordIndex) / PicturePixelsPerUnit;
    }
}
