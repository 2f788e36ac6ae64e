using System.Text;
using SkiaSharp;

namespace Engine;

/// <summary>Letters of one style. What it lacks comes from the Japanese fonts, then from the machine's own.</summary>
public sealed class Font
{
    // Heavy strokes close up in small letters.
    private const float LargeFrom = 18;
    private const string Large = "Fonts/DelaGothicOne-Regular", Small = "Fonts/MPLUSRounded1c-Bold";

    private readonly SKTypeface face;
    private readonly Dictionary<(int, bool), Glyph> glyphs = [];
    private readonly Glyph[] digits;

    internal Font(string file)
    {
        face = SKTypeface.FromFile(file) ?? throw new InvalidDataException($"{file} holds no font");
        using SKFont measure = Glyph.Measure(face, 1);
        SKFontMetrics metrics = measure.Metrics;
        (Ascent, Descent) = (-metrics.Ascent, metrics.Descent);
        CapHeight = metrics.CapHeight > 0 ? metrics.CapHeight : 0.7f;
        LineHeight = Ascent + Descent + metrics.Leading;

        digits = [.. "0123456789".Select(digit => new Glyph(face, face.GetGlyph(digit)))];
        foreach (Glyph digit in digits) digit.Family = digits;
        DigitRoom = digits.Max(static digit => digit.Advance);
    }

    // All in parts of the font size.
    internal float Ascent { get; }
    internal float Descent { get; }
    internal float CapHeight { get; }
    internal float LineHeight { get; }

    /// <summary>The width of the widest digit.</summary>
    internal float DigitRoom { get; }

    internal Glyph Find(Rune letter, float size)
    {
        bool large = size >= LargeFrom;
        if (glyphs.TryGetValue((letter.Value, large), out Glyph? known)) return known;

        Glyph found = letter.Value is >= '0' and <= '9' ? digits[letter.Value - '0'] : new(FaceFor(letter.Value, large), letter.Value);
        return glyphs[(letter.Value, large)] = found;
    }

    private SKTypeface FaceFor(int letter, bool large)
    {
        if (face.ContainsGlyph(letter)) return face;
        foreach (string path in (ReadOnlySpan<string>)(large ? [Large, Small] : [Small, Large]))
            if (Content.Font(path) is { } other && other.face.ContainsGlyph(letter)) return other.face;
        return SKFontManager.Default.MatchCharacter(letter) ?? face;
    }
}

/// <summary>One letter of a font, and its pictures in the sizes in which it has been seen.</summary>
internal sealed class Glyph
{
    /// <summary>So much larger a bold letter is at each side, in parts of the font size.</summary>
    internal const float BoldEdge = 0.01f;

    private readonly SKTypeface face;
    private readonly ushort id;
    private readonly Dictionary<Cut, Print> prints = [];
    private int age;

    internal Glyph(SKTypeface face, int letter) : this(face, face.GetGlyph(letter)) { }

    internal Glyph(SKTypeface face, ushort id)
    {
        (this.face, this.id) = (face, id);
        using SKFont measure = Measure(face, 1);
        Span<float> widths = stackalloc float[1];
        measure.GetGlyphWidths([id], widths, []);
        Advance = widths[0];
    }

    /// <summary>How far the next letter stands, in parts of the font size.</summary>
    internal float Advance { get; }

    /// <summary>Letters that are drawn together with this one: a counter that runs needs all digits soon.</summary>
    internal Glyph[]? Family { get; set; }

    internal static SKFont Measure(SKTypeface face, float size) =>
        new(face, size) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true, Edging = SKFontEdging.Antialias };

    internal Print In(in Cut cut)
    {
        if (age == Atlas.Age && prints.TryGetValue(cut, out Print known)) return known;
        if (Family is null) return Draw(cut);
        foreach (Glyph member in Family) member.Draw(cut);
        return prints[cut];
    }

    private Print Draw(in Cut cut)
    {
        if (age != Atlas.Age) prints.Clear();
        age = Atlas.Age;

        using SKFont font = Measure(face, cut.Size / 4f);
        if (cut.Slants) font.SkewX = -0.2f;
        using SKPath? path = font.GetGlyphPath(id);
        if (path is null || path.IsEmpty) return prints[cut] = default;

        // Bold letters are the same ones with a thin edge of their own colour.
        float edge = cut.Edge / 4f + (cut.Bold ? cut.Size / 4f * BoldEdge : 0);
        float blur = cut.Blur / 4f;
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = SKColors.White,
            Style = edge > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill,
            StrokeWidth = 2 * edge,
            StrokeJoin = SKStrokeJoin.Round,
            MaskFilter = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null,
        };
        float right = cut.Half ? 0.5f : 0;
        SKRect bounds = path.Bounds;
        bounds.Inflate(edge + 3 * blur + 1, edge + 3 * blur + 1);
        bounds.Offset(right, 0);
        SKRectI box = SKRectI.Ceiling(bounds, true);
        return prints[cut] = Atlas.Take(box, canvas =>
        {
            canvas.Translate(right - box.Left, -box.Top);
            canvas.DrawPath(path, paint);
        });
    }
}

/// <summary>How a letter is cut: sizes in quarters of a real pixel, half a pixel to the right or not.</summary>
internal readonly record struct Cut(int Size, int Edge, int Blur, bool Half, bool Bold, bool Slants);

/// <summary>Where a letter's picture lies on its page, and where it stands from the pen, in real pixels.</summary>
internal readonly record struct Print(Picture? Page, int X, int Y, int Left, int Top, int Width, int Height);

/// <summary>The pages on which all letters are drawn, white, to be tinted.</summary>
internal static class Atlas
{
    // Small, for with each new letter the graphics card works out all smaller sizes of its page again.
    internal const int PageSize = 512;
    private const int MostPages = 48;

    private static readonly List<Picture> pages = [];
    private static int x, y, rowHeight;
    private static float coming = 1;
    private static int steady;

    /// <summary>Real pixels for one of the screen, as the letters are drawn now.</summary>
    internal static float Density { get; private set; } = 1;

    /// <summary>Rises when all pages are thrown away.</summary>
    internal static int Age { get; private set; } = 1;

    /// <summary>Begins anew when the window has got another size, and no longer changes, or when too many sizes of letters have piled up.</summary>
    internal static void Tidy()
    {
        const int framesUntilSteady = 10;
        steady = coming == Display.Density ? steady + 1 : 0;
        coming = Display.Density;
        bool other = Density != coming && (steady >= framesUntilSteady || pages.Count == 0);
        if (!other && pages.Count <= MostPages) return;
        Density = coming;
        pages.Clear();
        Age++;
    }

    internal static Print Take(SKRectI box, Action<SKCanvas> draw)
    {
        (int width, int height) = (Math.Min(box.Width, PageSize), Math.Min(box.Height, PageSize));
        if (x + width > PageSize) (x, y, rowHeight) = (0, y + rowHeight, 0);
        if (pages.Count == 0 || y + height > PageSize)
        {
            pages.Add(new("letters", PageSize, PageSize, new byte[PageSize * PageSize * 4]));
            (x, y, rowHeight) = (0, 0, 0);
        }
        Picture page = pages[^1];
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Alpha8, SKAlphaType.Premul));
        bitmap.Erase(SKColors.Transparent);
        using (var canvas = new SKCanvas(bitmap)) draw(canvas);

        ReadOnlySpan<byte> cover = bitmap.GetPixelSpan();
        for (int row = 0; row < height; row++)
        {
            Span<byte> line = page.Pixels.AsSpan(((y + row) * PageSize + x) * 4, width * 4);
            line.Fill(255);
            for (int column = 0; column < width; column++) line[column * 4 + 3] = cover[row * bitmap.RowBytes + column];
        }
        page.Changed(y, y + height);

        var print = new Print(page, x, y, box.Left, box.Top, width, height);
        x += width + 1;
        rowHeight = Math.Max(rowHeight, height + 1);
        return print;
    }
}
