using System.Numerics;

namespace Engine;

public enum FillEdge { Left, Right, Bottom, Top }

/// <summary>A widget that shows a picture, with an optional icon on top. If the picture is null, only the icon is drawn.</summary>
public class Image : Widget
{
    private Picture? picture, icon;
    private float fillAmount = 1, iconSize;
    private Vector2 iconOffset;
    private FillEdge fillStartEdge;
    private bool keepsAspectRatio;

    public Picture? Picture
    {
        get => picture;
        set => SetField(ref picture, value);
    }

    /// <summary>The fraction of the picture that is visible, from 0 to 1, for example for a progress bar.</summary>
    public float FillAmount
    {
        get => fillAmount;
        set => SetField(ref fillAmount, Math.Clamp(value, 0, 1));
    }

    /// <summary>The edge of the picture at which the visible fraction begins.</summary>
    public FillEdge FillStartEdge
    {
        get => fillStartEdge;
        set => SetField(ref fillStartEdge, value);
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
    public Vector2 IconOffset
    {
        get => iconOffset;
        set => SetField(ref iconOffset, value);
    }

    /// <summary>The brightness of the picture. 1 leaves it unchanged.</summary>
    private protected virtual float Brightness => 1;

    internal override WidgetAppearance GetCurrentAppearance() =>
        base.GetCurrentAppearance() with { Picture = picture, IconSize = iconSize, IconOffset = iconOffset };

    private protected override void ApplyChangedLook(WidgetAppearance newAppearance, WidgetAppearance oldAppearance)
    {
        base.ApplyChangedLook(newAppearance, oldAppearance);
        if (newAppearance.Picture != oldAppearance.Picture) Picture = newAppearance.Picture;
        if (newAppearance.IconSize != oldAppearance.IconSize) IconSize = newAppearance.IconSize;
        if (newAppearance.IconOffset != oldAppearance.IconOffset) IconOffset = newAppearance.IconOffset;
    }

    internal override void Draw(in QuadWriter writer)
    {
        uint tint = writer.GetFadedColorBytes(new(Color.R * Brightness, Color.G * Brightness, Color.B * Brightness, Color.A));
        (Vector2 lowerLeft, Vector2 size) = LocalBounds;
        if (picture is not null && size.X > 0 && size.Y > 0)
        {
            if (keepsAspectRatio) (lowerLeft, size) = FitPicture(picture, lowerLeft, size);
            if (NineSliceBorders.FindForPicture(picture) is { } borders) DrawNineSlice(writer, picture, borders, lowerLeft, size, tint);
            else DrawVisiblePart(writer, picture, lowerLeft, size, lowerLeft, lowerLeft + size, Vector2.Zero, Vector2.One, tint);
            if (RepeatsSideways) DrawSideCopies(writer, picture, lowerLeft, size, tint);
        }
        if (icon is null) return;

        float iconWidth = iconSize > 0 ? iconSize : 0.62f * MathF.Min(size.X, size.Y);
        Vector2 halfIconSize = new(iconWidth / 2);
        // The icon is drawn slightly above the centre, because the pictures of buttons have a thick lower edge.
        Vector2 iconCenter = lowerLeft + size * new Vector2(0.5f, 0.53f) + iconOffset;
        Vector2 iconUpperLeft = iconCenter + halfIconSize * new Vector2(-1, 1), iconLowerRight = iconCenter + halfIconSize * new Vector2(1, -1);
        writer.DrawRectangle(icon, iconUpperLeft, iconLowerRight, Vector2.Zero, Vector2.One, tint);
    }

    protected internal override void CopyPrivateStateFrom(Component original, CopyMap copiesByOriginal)
    {
        base.CopyPrivateStateFrom(original, copiesByOriginal);
        var source = (Image)original;
        picture = source.picture;
        fillAmount = source.fillAmount;
        fillStartEdge = source.fillStartEdge;
        keepsAspectRatio = source.keepsAspectRatio;
        icon = source.icon;
        iconSize = source.iconSize;
        iconOffset = source.iconOffset;
    }

    // Returns the largest area with the picture's proportions that fits into the given rectangle.
    private static (Vector2 LowerLeft, Vector2 Size) FitPicture(Picture picture, Vector2 areaLowerLeft, Vector2 areaSize)
    {
        var pictureSize = new Vector2(picture.Width, picture.Height);
        Vector2 fittedSize = pictureSize * MathF.Min(areaSize.X / pictureSize.X, areaSize.Y / pictureSize.Y);
        return (areaLowerLeft + (areaSize - fittedSize) / 2, fittedSize);
    }

    // Repeats the picture at both sides until the window is full. Every second copy is mirrored, so that the edges match.
    private void DrawSideCopies(in QuadWriter writer, Picture picture, Vector2 lowerLeft, Vector2 size, uint tintBytes)
    {
        float windowWidth = Object.FindInParents<Canvas>()!.WindowSizeInUnits.X;
        Vector2 upperLeft = lowerLeft + new Vector2(0, size.Y), lowerRight = lowerLeft + new Vector2(size.X, 0);
        for (int copy = 1; (2 * copy - 1) * size.X < windowWidth; copy++)
        {
            var offset = new Vector2(copy * size.X, 0);
            bool isMirrored = copy % 2 != 0;
            Vector2 upperLeftUv = new(isMirrored ? 1 : 0, 0), lowerRightUv = new(isMirrored ? 0 : 1, 1);
            writer.DrawRectangle(picture, upperLeft - offset, lowerRight - offset, upperLeftUv, lowerRightUv, tintBytes);
            writer.DrawRectangle(picture, upperLeft + offset, lowerRight + offset, upperLeftUv, lowerRightUv, tintBytes);
        }
    }

    // Nine-slice scaling: the corners keep their shape, and the parts between them are stretched.
    private void DrawNineSlice(in QuadWriter writer, Picture picture, NineSliceBorders borders, Vector2 lowerLeft, Vector2 size, uint tintBytes)
    {
        float borderScale = MathF.Min(1, MathF.Min(size.X / (borders.Left + borders.Right), size.Y / (borders.Top + borders.Bottom)));
        float pixelsPerUnit = NineSliceBorders.PicturePixelsPerCanvasUnit;
        Span<float> x = [0, borders.Left * borderScale, size.X - borders.Right * borderScale, size.X];
        Span<float> y = [0, borders.Bottom * borderScale, size.Y - borders.Top * borderScale, size.Y];
        Span<float> u = [0, borders.Left * pixelsPerUnit / picture.Width, 1 - borders.Right * pixelsPerUnit / picture.Width, 1];
        Span<float> v = [1, 1 - borders.Bottom * pixelsPerUnit / picture.Height, borders.Top * pixelsPerUnit / picture.Height, 0];
        for (int row = 0; row < 3; row++)
            for (int column = 0; column < 3; column++)
                DrawVisiblePart(writer, picture, lowerLeft, size,
                    lowerLeft + new Vector2(x[column], y[row]), lowerLeft + new Vector2(x[column + 1], y[row + 1]),
                    new(u[column], v[row + 1]), new(u[column + 1], v[row]), tintBytes);
    }

    // Draws a piece of the picture, cut off where the picture is hidden by FillAmount.
    private void DrawVisiblePart(
        in QuadWriter writer, Picture picture, Vector2 pictureStart, Vector2 pictureSize,
        Vector2 pieceStart, Vector2 pieceEnd, Vector2 pieceUvStart, Vector2 pieceUvEnd, uint tintBytes)
    {
        Vector2 filledStart = pictureStart, filledEnd = pictureStart + pictureSize;
        switch (fillStartEdge)
        {
            case FillEdge.Left: filledEnd.X = pictureStart.X + pictureSize.X * fillAmount; break;
            case FillEdge.Right: filledStart.X = pictureStart.X + pictureSize.X * (1 - fillAmount); break;
            case FillEdge.Bottom: filledEnd.Y = pictureStart.Y + pictureSize.Y * fillAmount; break;
            case FillEdge.Top: filledStart.Y = pictureStart.Y + pictureSize.Y * (1 - fillAmount); break;
        }
        Vector2 visibleStart = Vector2.Max(pieceStart, filledStart), visibleEnd = Vector2.Min(pieceEnd, filledEnd);
        if (visibleStart.X >= visibleEnd.X || visibleStart.Y >= visibleEnd.Y) return;

        Vector2 pieceSize = pieceEnd - pieceStart, pieceUvSize = pieceUvEnd - pieceUvStart;
        Vector2 startFraction = (visibleStart - pieceStart) / pieceSize, endFraction = (visibleEnd - pieceStart) / pieceSize;
        // Converts y, because y points down in pictures but up on panels.
        Vector2 upperLeftUv = pieceUvStart + pieceUvSize * new Vector2(startFraction.X, 1 - endFraction.Y);
        Vector2 lowerRightUv = pieceUvStart + pieceUvSize * new Vector2(endFraction.X, 1 - startFraction.Y);
        writer.DrawRectangle(picture, new(visibleStart.X, visibleEnd.Y), new(visibleEnd.X, visibleStart.Y), upperLeftUv, lowerRightUv, tintBytes);
    }
}
