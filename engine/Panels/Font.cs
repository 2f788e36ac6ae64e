using System.Text;
using SkiaSharp;

namespace Engine;

/// <summary>A font. Letters that it lacks are taken from the Japanese fonts, and then from the fonts of the operating system.</summary>
public sealed class Font
{
    // The font size from which on the heavier Japanese font is preferred. In smaller letters its strokes would run together.
    private const float MinLargeSize = 18;
    private const string LargeJapaneseFont = "Fonts/DelaGothicOne-Regular", SmallJapaneseFont = "Fonts/MPLUSRounded1c-Bold";

    private readonly SKTypeface typeface;
    private readonly Dictionary<(int, bool), Glyph> glyphs = [];
    private readonly Glyph[] digits;

    internal Font(string file)
    {
        typeface = SKTypeface.FromFile(file) ?? throw new InvalidDataException($"{file} is not a font");
        using SKFont measure = Glyph.CreateFont(typeface, 1);
        SKFontMetrics metrics = measure.Metrics;
        Ascent = -metrics.Ascent;
        Descent = metrics.Descent;
        CapHeight = metrics.CapHeight > 0 ? metrics.CapHeight : 0.7f;
        LineHeight = Ascent + Descent + metrics.Leading;

        digits = [.. "0123456789".Select(digit => new Glyph(typeface, typeface.GetGlyph(digit)))];
        foreach (Glyph digit in digits) digit.RenderedTogether = digits;
        DigitWidth = digits.Max(static digit => digit.Advance);
    }

    // These measures are in fractions of the font size.
    internal float Ascent { get; }
    internal float Descent { get; }
    internal float CapHeight { get; }
    internal float LineHeight { get; }

    /// <summary>The width of the widest digit.</summary>
    internal float DigitWidth { get; }

    internal Glyph FindGlyph(Rune letter, float fontSize)
    {
        bool isLarge = fontSize >= MinLargeSize;
        if (glyphs.TryGetValue((letter.Value, isLarge), out Glyph? glyph)) return glyph;

        glyph = letter.Value is >= '0' and <= '9' ? digits[letter.Value - '0'] : new(FindTypeface(letter.Value, isLarge), letter.Value);
        glyphs.Add((letter.Value, isLarge), glyph);
        return glyph;
    }

    private SKTypeface FindTypeface(int letter, bool isLarge)
    {
        if (typeface.ContainsGlyph(letter)) return typeface;
        foreach (string path in (ReadOnlySpan<string>)(isLarge ? [LargeJapaneseFont, SmallJapaneseFont] : [SmallJapaneseFont, LargeJapaneseFont]))
            if (Content.LoadFont(path) is { } japanese && japanese.typeface.ContainsGlyph(letter)) return japanese.typeface;

        SKFontManager systemFonts = SKFontManager.Default;
        if (systemFonts.MatchCharacter(letter) is { } match) return match;
        // On Linux the library can list the installed fonts, but doesn't find the one that contains a letter. So all of them are tried. Sans-serif
        // fonts come first, because they look best beside the fonts of the game.
        return systemFonts.FontFamilies.OrderByDescending(static family => family.Contains("Sans", StringComparison.Ordinal))
            .Select(family => systemFonts.MatchFamily(family, SKFontStyle.Bold)).FirstOrDefault(installed => installed.ContainsGlyph(letter)) ?? typeface;
    }
}

/// <summary>One letter of a font. Caches its rendered pictures for all sizes and styles that have been used so far.</summary>
internal sealed class Glyph
{
    /// <summary>The width that a bold letter gains at each side, in fractions of the font size.</summary>
    internal const float BoldEdgeWidth = 0.01f;

    private readonly SKTypeface typeface;
    private readonly ushort id;
    private readonly Dictionary<GlyphVariant, GlyphSprite> spritesByVariant = [];
    private int atlasVersion;

    internal Glyph(SKTypeface face, int letter) : this(face, face.GetGlyph(letter)) { }

    internal Glyph(SKTypeface face, ushort id)
    {
        typeface = face;
        this.id = id;
        using SKFont measure = CreateFont(face, 1);
        Span<float> widths = stackalloc float[1];
        measure.GetGlyphWidths([id], widths, []);
        Advance = widths[0];
    }

    /// <summary>The distance to the next letter, in fractions of the font size.</summary>
    internal float Advance { get; }

    /// <summary>Letters that are rendered together with this one. Set for digits, because a changing number soon needs all of them.</summary>
    internal Glyph[]? RenderedTogether { get; set; }

    internal static SKFont CreateFont(SKTypeface face, float size) =>
        new(face, size) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true, Edging = SKFontEdging.Antialias };

    internal GlyphSprite Render(in GlyphVariant cut)
    {
        if (atlasVersion == GlyphAtlas.Version && spritesByVariant.TryGetValue(cut, out GlyphSprite known)) return known;
        if (RenderedTogether is null) return Draw(cut);
        foreach (Glyph member in RenderedTogether) member.Draw(cut);
        return spritesByVariant[cut];
    }

    private GlyphSprite Draw(in GlyphVariant cut)
    {
        if (atlasVersion != GlyphAtlas.Version) spritesByVariant.Clear();
        atlasVersion = GlyphAtlas.Version;

        using SKFont font = CreateFont(typeface, cut.FontSize / 4f);
        if (cut.IsItalic) font.SkewX = -0.2f;
        using SKPath? path = font.GetGlyphPath(id);
        if (path is null || path.IsEmpty) return spritesByVariant[cut] = default;

        // A bold letter is the normal one with a thin outline of the same colour.
        float edge = cut.OutlineWidth / 4f + (cut.IsBold ? cut.FontSize / 4f * BoldEdgeWidth : 0);
        float blur = cut.BlurWidth / 4f;
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = SKColors.White,
            Style = edge > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill,
            StrokeWidth = 2 * edge,
            StrokeJoin = SKStrokeJoin.Round,
            MaskFilter = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null,
        };
        float right = cut.HasHalfPixelOffset ? 0.5f : 0;
        SKRect bounds = path.Bounds;
        bounds.Inflate(edge + 3 * blur + 1, edge + 3 * blur + 1);
        bounds.Offset(right, 0);
        SKRectI box = SKRectI.Ceiling(bounds, true);
        return spritesByVariant[cut] = GlyphAtlas.AddSprite(box, canvas =>
        {
            canvas.Translate(right - box.Left, -box.Top);
            canvas.DrawPath(path, paint);
        });
    }
}

/// <summary>
/// The variant in which a letter is rendered. The sizes are in quarters of a window pixel. With <c>HasHalfPixelOffset</c>, the letter is drawn half a
/// pixel further to the right.
/// </summary>
internal readonly record struct GlyphVariant(int FontSize, int OutlineWidth, int BlurWidth, bool HasHalfPixelOffset, bool IsBold, bool IsItalic);

/// <summary>
/// The rectangle of a rendered letter on its page of the texture atlas, and the offset from the letter's origin on the baseline to the upper left
/// corner of this rectangle. All values are in window pixels.
/// </summary>
internal readonly record struct GlyphSprite(Picture? AtlasPage, int X, int Y, int OffsetX, int OffsetY, int Width, int Height);

/// <summary>The texture atlas that contains all rendered letters. They are white, so that they can be tinted.</summary>
internal static class GlyphAtlas
{
    // Pages are small, because the graphics card generates the mipmaps of the whole page again after each new letter.
    internal const int PageSize = 512;
    private const int MaxPages = 48;

    private static readonly List<Picture> pages = [];

    // The position of the next letter on the last page, and the height of the highest letter in its row.
    private static int x, y, rowHeight;

    private static float newPixelDensity = 1;
    private static int steadyFrameCount;

    /// <summary>The number of window pixels per pixel of the <see cref="Screen"/> for which the letters are rendered.</summary>
    internal static float PixelDensity { get; private set; } = 1;

    /// <summary>Increases each time all pages are discarded.</summary>
    internal static int Version { get; private set; } = 1;

    /// <summary>
    /// Discards all pages if there are too many of them, or if the window has been resized. In the latter case it waits until the size no longer
    /// changes.
    /// </summary>
    internal static void DiscardOutdatedPages()
    {
        const int framesUntilSteady = 10;
        steadyFrameCount = newPixelDensity == Display.PixelDensity ? steadyFrameCount + 1 : 0;
        newPixelDensity = Display.PixelDensity;
        bool hasChanged = PixelDensity != newPixelDensity && (steadyFrameCount >= framesUntilSteady || pages.Count == 0);
        if (!hasChanged && pages.Count <= MaxPages) return;
        PixelDensity = newPixelDensity;
        pages.Clear();
        Version++;
    }

    internal static GlyphSprite AddSprite(SKRectI box, Action<SKCanvas> draw)
    {
        int width = Math.Min(box.Width, PageSize), height = Math.Min(box.Height, PageSize);
        if (x + width > PageSize)
        {
            x = 0;
            y += rowHeight;
            rowHeight = 0;
        }
        if (pages.Count == 0 || y + height > PageSize)
        {
            pages.Add(new("letters", PageSize, PageSize, new byte[PageSize * PageSize * 4]));
            x = y = rowHeight = 0;
        }
        Picture page = pages[^1];
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Alpha8, SKAlphaType.Premul));
        bitmap.Erase(SKColors.Transparent);
        using (var canvas = new SKCanvas(bitmap)) draw(canvas);

        ReadOnlySpan<byte> coverage = bitmap.GetPixelSpan();
        for (int row = 0; row < height; row++)
        {
            Span<byte> line = page.Pixels.AsSpan(((y + row) * PageSize + x) * 4, width * 4);
            line.Fill(255);
            for (int column = 0; column < width; column++) line[column * 4 + 3] = coverage[row * bitmap.RowBytes + column];
        }
        page.MarkRowsChanged(y, y + height);

        var print = new GlyphSprite(page, x, y, box.Left, box.Top, width, height);
        x += width + 1;
        rowHeight = Math.Max(rowHeight, height + 1);
        return print;
    }
}
