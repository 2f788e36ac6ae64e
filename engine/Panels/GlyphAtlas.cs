using SkiaSharp;

namespace Engine;

/// <summary>The texture atlas that contains all rendered letters. The letters are white, so that they can be drawn in any colour.</summary>
internal static class GlyphAtlas
{
    // Pages are small, because the graphics card generates the mipmaps of the whole page again after each new letter.
    internal const int PageSizePixels = 512;
    private const int MaxPageCount = 48;

    private static readonly List<Picture> atlasPages = [];

    // The position of the next letter on the last page, and the height of the current row of letters.
    private static int nextGlyphX, nextGlyphY, currentRowHeight;

    private static float requestedWindowPixelsPerScreenPixel = 1;
    private static int framesWithSameDensity;

    /// <summary>The number of window pixels per pixel of the <see cref="Screen"/> for which the letters are rendered.</summary>
    internal static float WindowPixelsPerScreenPixel { get; private set; } = 1;

    /// <summary>Increases each time all pages are discarded.</summary>
    internal static int Version { get; private set; } = 1;

    /// <summary>
    /// Discards all pages of the atlas if there are too many pages or the window has been resized. During resizing, waits until the size no longer
    /// changes.
    /// </summary>
    internal static void DiscardOutdatedPages()
    {
        const int framesUntilSteady = 10;
        framesWithSameDensity = requestedWindowPixelsPerScreenPixel == UserInterface.WindowPixelsPerScreenPixel ? framesWithSameDensity + 1 : 0;
        requestedWindowPixelsPerScreenPixel = UserInterface.WindowPixelsPerScreenPixel;
        bool hasChanged = WindowPixelsPerScreenPixel != requestedWindowPixelsPerScreenPixel
            && (framesWithSameDensity >= framesUntilSteady || atlasPages.Count == 0);
        if (!hasChanged && atlasPages.Count <= MaxPageCount) return;
        WindowPixelsPerScreenPixel = requestedWindowPixelsPerScreenPixel;
        atlasPages.Clear();
        Version++;
    }

    internal static GlyphSprite AddSprite(SKRectI bounds, Action<SKCanvas> drawGlyph)
    {
        int width = Math.Min(bounds.Width, PageSizePixels), height = Math.Min(bounds.Height, PageSizePixels);
        if (nextGlyphX + width > PageSizePixels)
        {
            nextGlyphX = 0;
            nextGlyphY += currentRowHeight;
            currentRowHeight = 0;
        }
        if (atlasPages.Count == 0 || nextGlyphY + height > PageSizePixels)
        {
            atlasPages.Add(new("letters", PageSizePixels, PageSizePixels, new byte[PageSizePixels * PageSizePixels * 4]));
            nextGlyphX = nextGlyphY = currentRowHeight = 0;
        }
        Picture page = atlasPages[^1];
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Alpha8, SKAlphaType.Premul));
        bitmap.Erase(SKColors.Transparent);
        using (var canvas = new SKCanvas(bitmap)) drawGlyph(canvas);

        ReadOnlySpan<byte> coverage = bitmap.GetPixelSpan();
        for (int row = 0; row < height; row++)
        {
            Span<byte> pixelRow = page.Pixels.AsSpan(((nextGlyphY + row) * PageSizePixels + nextGlyphX) * 4, width * 4);
            pixelRow.Fill(255);
            for (int column = 0; column < width; column++) pixelRow[column * 4 + 3] = coverage[row * bitmap.RowBytes + column];
        }
        page.MarkRowsChanged(nextGlyphY, nextGlyphY + height);

        var sprite = new GlyphSprite(page, nextGlyphX, nextGlyphY, bounds.Left, bounds.Top, width, height);
        nextGlyphX += width + 1;
        currentRowHeight = Math.Max(currentRowHeight, height + 1);
        return sprite;
    }
}
