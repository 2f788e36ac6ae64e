using System.Text;
using SkiaSharp;

namespace Engine;

/// <summary>A font. Letters that it lacks are taken from the Japanese fonts, and then from the fonts of the operating system.</summary>
public sealed class Font
{
    // The font size from which on the heavier Japanese font is used. In smaller letters its strokes would run together.
    private const float MinHeavyFontSize = 18;
    private const string HeavyJapaneseFontPath = "Fonts/DelaGothicOne-Regular", LightJapaneseFontPath = "Fonts/MPLUSRounded1c-Bold";

    private readonly SKTypeface typeface;
    private readonly Dictionary<(int CodePoint, bool IsLarge), Glyph> glyphsByLetter = [];
    private readonly Glyph[] digits;

    internal Font(string path)
    {
        typeface = SKTypeface.FromFile(path) ?? throw new InvalidDataException($"{path} is not a font");
        using SKFont unitFont = Glyph.CreateFont(typeface, 1);
        SKFontMetrics metrics = unitFont.Metrics;
        Ascent = -metrics.Ascent;
        Descent = metrics.Descent;
        CapHeight = metrics.CapHeight > 0 ? metrics.CapHeight : 0.7f;
        LineHeight = Ascent + Descent + metrics.Leading;

        digits = [.. "0123456789".Select(digit => new Glyph(typeface, typeface.GetGlyph(digit)))];
        foreach (Glyph digit in digits) digit.GlyphsRenderedTogether = digits;
        DigitWidth = digits.Max(static digit => digit.Advance);
    }

    // Measures in fractions of the font size.
    internal float Ascent { get; }
    internal float Descent { get; }
    internal float CapHeight { get; }
    internal float LineHeight { get; }

    /// <summary>The width of the widest digit.</summary>
    internal float DigitWidth { get; }

    internal Glyph FindGlyph(Rune letter, float fontSize)
    {
        bool isLarge = fontSize >= MinHeavyFontSize;
        if (glyphsByLetter.TryGetValue((letter.Value, isLarge), out Glyph? glyph)) return glyph;

        glyph = letter.Value is >= '0' and <= '9' ? digits[letter.Value - '0'] : new(FindTypeface(letter.Value, isLarge), letter.Value);
        glyphsByLetter.Add((letter.Value, isLarge), glyph);
        return glyph;
    }

    private SKTypeface FindTypeface(int codePoint, bool isLarge)
    {
        if (typeface.ContainsGlyph(codePoint)) return typeface;
        ReadOnlySpan<string> japaneseFontPaths = isLarge
            ? [HeavyJapaneseFontPath, LightJapaneseFontPath]
            : [LightJapaneseFontPath, HeavyJapaneseFontPath];
        foreach (string path in japaneseFontPaths)
            if (Content.LoadFont(path) is { } japaneseFont && japaneseFont.typeface.ContainsGlyph(codePoint)) return japaneseFont.typeface;

        SKFontManager systemFonts = SKFontManager.Default;
        if (systemFonts.MatchCharacter(codePoint) is { } match) return match;
        // On Linux the library can't find a font that contains a certain letter, so all installed fonts are tried. Sans-serif fonts come first,
        // because they match the fonts of the game.
        return systemFonts.FontFamilies.OrderByDescending(static family => family.Contains("Sans", StringComparison.Ordinal))
            .Select(family => systemFonts.MatchFamily(family, SKFontStyle.Bold))
            .FirstOrDefault(installedTypeface => installedTypeface.ContainsGlyph(codePoint)) ?? typeface;
    }
}

/// <summary>One letter of a font, with a cache of its rendered pictures for different sizes and styles.</summary>
internal sealed class Glyph
{
    /// <summary>The width that a bold letter gains at each side, in fractions of the font size.</summary>
    internal const float BoldEdgeWidth = 0.01f;

    private readonly SKTypeface typeface;
    private readonly ushort glyphId;
    private readonly Dictionary<GlyphVariant, GlyphSprite> spritesByVariant = [];
    private int drawnGlyphAtlasVersion;

    internal Glyph(SKTypeface face, int codePoint) : this(face, face.GetGlyph(codePoint)) { }

    internal Glyph(SKTypeface face, ushort id)
    {
        typeface = face;
        glyphId = id;
        using SKFont unitFont = CreateFont(face, 1);
        Span<float> widths = stackalloc float[1];
        unitFont.GetGlyphWidths([id], widths, []);
        Advance = widths[0];
    }

    /// <summary>The distance to the next letter, in fractions of the font size.</summary>
    internal float Advance { get; }

    /// <summary>Letters that are rendered together with this one. Used for digits, because a changing number soon needs all of them.</summary>
    internal Glyph[]? GlyphsRenderedTogether { get; set; }

    internal static SKFont CreateFont(SKTypeface face, float size) =>
        new(face, size) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true, Edging = SKFontEdging.Antialias };

    internal GlyphSprite GetSprite(in GlyphVariant variant)
    {
        if (drawnGlyphAtlasVersion == GlyphAtlas.Version && spritesByVariant.TryGetValue(variant, out GlyphSprite sprite)) return sprite;
        if (GlyphsRenderedTogether is null) return RenderSprite(variant);
        foreach (Glyph glyph in GlyphsRenderedTogether) glyph.RenderSprite(variant);
        return spritesByVariant[variant];
    }

    private GlyphSprite RenderSprite(in GlyphVariant variant)
    {
        if (drawnGlyphAtlasVersion != GlyphAtlas.Version) spritesByVariant.Clear();
        drawnGlyphAtlasVersion = GlyphAtlas.Version;

        using SKFont font = CreateFont(typeface, variant.FontSize / 4f);
        if (variant.IsItalic) font.SkewX = -0.2f;
        using SKPath? path = font.GetGlyphPath(glyphId);
        if (path is null || path.IsEmpty) return spritesByVariant[variant] = default;

        // Bold letters are normal letters with a thin outline of the same colour.
        float outlineWidth = variant.OutlineWidth / 4f + (variant.IsBold ? variant.FontSize / 4f * BoldEdgeWidth : 0);
        float blurWidth = variant.BlurWidth / 4f;
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = SKColors.White,
            Style = outlineWidth > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill,
            StrokeWidth = 2 * outlineWidth,
            StrokeJoin = SKStrokeJoin.Round,
            MaskFilter = blurWidth > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blurWidth) : null,
        };
        float offsetX = variant.HasHalfPixelOffset ? 0.5f : 0;
        SKRect bounds = path.Bounds;
        bounds.Inflate(outlineWidth + 3 * blurWidth + 1, outlineWidth + 3 * blurWidth + 1);
        bounds.Offset(offsetX, 0);
        SKRectI spriteBounds = SKRectI.Ceiling(bounds, true);
        return spritesByVariant[variant] = GlyphAtlas.AddSprite(spriteBounds, canvas =>
        {
            canvas.Translate(offsetX - spriteBounds.Left, -spriteBounds.Top);
            canvas.DrawPath(path, paint);
        });
    }
}

/// <summary>
/// The size and style in which a letter is rendered. Sizes are in quarters of a window pixel. With <c>HasHalfPixelOffset</c>, the letter is drawn
/// half a pixel further to the right.
/// </summary>
internal readonly record struct GlyphVariant(int FontSize, int OutlineWidth, int BlurWidth, bool HasHalfPixelOffset, bool IsBold, bool IsItalic);

/// <summary>The place of a rendered letter in the texture atlas, and its offset from the letter's origin on the baseline. In window pixels.</summary>
internal readonly record struct GlyphSprite(Picture? AtlasPage, int X, int Y, int OffsetX, int OffsetY, int Width, int Height);

/// <summary>The texture atlas that contains all rendered letters. The letters are white, so that they can be drawn in any colour.</summary>
internal static class GlyphAtlas
{
    // Pages are small, because the graphics card generates the mipmaps of the whole page again after each new letter.
    internal const int AtlasPageSize = 512;
    private const int MaxAtlasPages = 48;

    private static readonly List<Picture> atlasPages = [];

    // The position of the next letter on the last page, and the height of the current row of letters.
    private static int nextGlyphX, nextGlyphY, currentRowHeight;

    private static float requestedPixelDensity = 1;
    private static int framesWithSameDensity;

    /// <summary>The number of window pixels per pixel of the <see cref="Screen"/> for which the letters are rendered.</summary>
    internal static float PixelDensity { get; private set; } = 1;

    /// <summary>Increases each time all pages are discarded.</summary>
    internal static int Version { get; private set; } = 1;

    /// <summary>
    /// Discards all pages of the atlas if there are too many pages or the window has been resized. During resizing, waits until the size no longer
    /// changes.
    /// </summary>
    internal static void DiscardOutdatedPages()
    {
        const int framesUntilSteady = 10;
        framesWithSameDensity = requestedPixelDensity == UserInterface.PixelDensity ? framesWithSameDensity + 1 : 0;
        requestedPixelDensity = UserInterface.PixelDensity;
        bool hasChanged = PixelDensity != requestedPixelDensity && (framesWithSameDensity >= framesUntilSteady || atlasPages.Count == 0);
        if (!hasChanged && atlasPages.Count <= MaxAtlasPages) return;
        PixelDensity = requestedPixelDensity;
        atlasPages.Clear();
        Version++;
    }

    internal static GlyphSprite AddSprite(SKRectI bounds, Action<SKCanvas> drawGlyph)
    {
        int width = Math.Min(bounds.Width, AtlasPageSize), height = Math.Min(bounds.Height, AtlasPageSize);
        if (nextGlyphX + width > AtlasPageSize)
        {
            nextGlyphX = 0;
            nextGlyphY += currentRowHeight;
            currentRowHeight = 0;
        }
        if (atlasPages.Count == 0 || nextGlyphY + height > AtlasPageSize)
        {
            atlasPages.Add(new("letters", AtlasPageSize, AtlasPageSize, new byte[AtlasPageSize * AtlasPageSize * 4]));
            nextGlyphX = nextGlyphY = currentRowHeight = 0;
        }
        Picture page = atlasPages[^1];
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Alpha8, SKAlphaType.Premul));
        bitmap.Erase(SKColors.Transparent);
        using (var canvas = new SKCanvas(bitmap)) drawGlyph(canvas);

        ReadOnlySpan<byte> coverage = bitmap.GetPixelSpan();
        for (int row = 0; row < height; row++)
        {
            Span<byte> pixelRow = page.Pixels.AsSpan(((nextGlyphY + row) * AtlasPageSize + nextGlyphX) * 4, width * 4);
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
