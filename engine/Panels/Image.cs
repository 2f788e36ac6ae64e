using System.Numerics;

namespace Engine;

public enum FillEdge { Left, Right, Bottom, Top }

/// <summary>A picture on a panel. Draws nothing if its picture is null.</summary>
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

    /// <summary>The visible fraction of the picture, from 0 to 1, for example of a progress bar.</summary>
    public float FillAmount
    {
        get => fillFraction;
        set => SetField(ref fillFraction, Math.Clamp(value, 0, 1));
    }

    /// <summary>The edge at which the visible fraction begins.</summary>
    public FillEdge FillOrigin
    {
        get => fillOrigin;
        set => SetField(ref fillOrigin, value);
    }

    /// <summary>Whether the picture keeps its proportions. It is then as large as fits into the widget.</summary>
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

    /// <summary>The position of the icon relative to the centre.</summary>
    public Vector2 IconPosition
    {
        get => iconPosition;
        set => SetField(ref iconPosition, value);
    }

    /// <summary>The brightness of the picture. 1 leaves it unchanged.</summary>
    private protected virtual float Brightness => 1;

    internal override WidgetVariant GetVariant() => base.GetVariant() with { Picture = picture, IconSize = iconSize, IconPosition = iconPosition };

    private protected override void SetLook(WidgetVariant form, WidgetVariant other)
    {
        base.SetLook(form, other);
        if (form.Picture != other.Picture) Picture = form.Picture;
        if (form.IconSize != other.IconSize) IconSize = form.IconSize;
        if (form.IconPosition != other.IconPosition) IconPosition = form.IconPosition;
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
        if (icon is not null)
        {
            Vector2 half = new((iconSize > 0 ? iconSize : 0.62f * MathF.Min(size.X, size.Y)) / 2);
            // Slightly above the centre, because the pictures of buttons have a thick lower edge.
            Vector2 middle = low + size * new Vector2(0.5f, 0.53f) + iconPosition;
            brush.DrawRectangle(icon, middle + half * new Vector2(-1, 1), middle + half * new Vector2(1, -1), Vector2.Zero, Vector2.One, tint);
        }
    }

    protected internal override void CopyFrom(Component original, CopyMap copies)
    {
        base.CopyFrom(original, copies);
        var from = (Image)original;
        (picture, fillFraction, fillOrigin, keepsAspectRatio, RepeatsSideways) = (from.picture, from.fillFraction, from.fillOrigin, from.keepsAspectRatio, from.RepeatsSideways);
        (icon, iconSize, iconPosition) = (from.icon, from.iconSize, from.iconPosition);
    }

    private static (Vector2, Vector2) FitInto(Picture picture, Vector2 low, Vector2 size)
    {
        var shape = new Vector2(picture.Width, picture.Height);
        Vector2 fitted = shape * MathF.Min(size.X / shape.X, size.Y / shape.Y);
        return (low + (size - fitted) / 2, fitted);
    }

    private void DrawSideCopies(in QuadWriter brush, Picture picture, Vector2 low, Vector2 size, uint tint)
    {
        float window = Object.FindInParents<Canvas>()!.WindowSize.X;
        Vector2 first = low + new Vector2(0, size.Y), last = low + new Vector2(size.X, 0);
        for (int next = 1; (2 * next - 1) * size.X < window; next++)
        {
            var aside = new Vector2(next * size.X, 0);
            (int from, int to) = next % 2 == 0 ? (0, 1) : (1, 0);
            brush.DrawRectangle(picture, first - aside, last - aside, new(from, 0), new(to, 1), tint);
            brush.DrawRectangle(picture, first + aside, last + aside, new(from, 0), new(to, 1), tint);
        }
    }

    // Nine-slice scaling: the corners keep their shape, the other pieces are stretched.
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

    // Draws the visible fraction of one piece.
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

/// <summary>The borders of a nine-slice picture: how far from each edge it isn't stretched, in units of the canvas.</summary>
internal sealed record NineSliceBorders(float Left, float Top, float Right, float Bottom)
{
    internal const float PicturePixelsPerUnit = 4;

    private static readonly Lazy<Dictionary<Picture, NineSliceBorders>> bordersByPicture = new(ReadAll);

    internal static NineSliceBorders? Find(Picture picture) => bordersByPicture.Value.GetValueOrDefault(picture);

    // Each line holds the name of a picture and its left, top, right and bottom border in pixels.
    private static Dictionary<Picture, NineSliceBorders> ReadAll()
    {
        var read = new Dictionary<Picture, NineSliceBorders>();
        if (Content.FindFile("UI/slices", ".txt") is not { } file) return read;
        foreach (TextNode line in TextNode.ReadFile(file))
            if (Content.LoadPicture("UI/" + line.Kind) is { } picture)
                (read[picture], picture.IsNineSlice) = (new(At(line, 1), At(line, 2), At(line, 3), At(line, 4)), true);
        return read;

        static float At(TextNode line, int word) => line.GetNumberAt(word) / PicturePixelsPerUnit;
    }
}
