using System.Text;
using SkiaSharp;

namespace Engine;

/// <summary>A font. Letters that it lacks are taken from the Japanese fonts, and then from the fonts of the operating system.</summary>
public sealed class Font
{
    // The smallest font size for the heavier Japanese font, in units of the canvas and in pixels of the window. A text must reach both values, because the
    // strokes of smaller letters would run together.
    private const float MinFontSizeForHeavyFont = 18, MinPixelsForHeavyFont = 28;
    private const string HeavyJapaneseFontPath = "Fonts/DelaGothicOne-Regular", LightJapaneseFontPath = "Fonts/MPLUSRounded1c-Bold";

    private readonly SKTypeface typeface;
    private readonly Dictionary<(int CodePoint, bool IsHeavy), Glyph> glyphsByLetter = [];
    private readonly Glyph[] digitGlyphs;

    internal Font(string path)
    {
        typeface = SKTypeface.FromFile(path) ?? throw new InvalidDataException($"{path} is not a font");
        using SKFont unitFont = Glyph.CreateFont(typeface, 1);
        SKFontMetrics metrics = unitFont.Metrics;
        Ascent = -metrics.Ascent;
        Descent = metrics.Descent;
        CapHeight = metrics.CapHeight > 0 ? metrics.CapHeight : 0.7f;
        LineHeight = Ascent + Descent + metrics.Leading;

        digitGlyphs = [.. "0123456789".Select(digit => new Glyph(typeface, typeface.GetGlyph(digit)))];
        foreach (Glyph digit in digitGlyphs) digit.GlyphsRenderedTogether = digitGlyphs;
        DigitWidth = digitGlyphs.Max(static digit => digit.AdvanceWidth);
    }

    // Measures in fractions of the font size.
    internal float Ascent { get; }
    internal float Descent { get; }
    internal float CapHeight { get; }
    internal float LineHeight { get; }

    /// <summary>The width of the widest digit.</summary>
    internal float DigitWidth { get; }

    /// <summary>Whether Japanese letters of this size are large enough for the heavier font.</summary>
    internal static bool SuitsHeavyJapaneseFont(float fontSize)
    {
        float fontSizePixels = fontSize * Canvas.PixelsPerUnit * GlyphAtlas.WindowPixelsPerScreenPixel;
        return fontSize >= MinFontSizeForHeavyFont && fontSizePixels >= MinPixelsForHeavyFont;
    }

    internal Glyph FindGlyph(Rune letter, bool usesHeavyJapaneseFont)
    {
        if (glyphsByLetter.TryGetValue((letter.Value, usesHeavyJapaneseFont), out Glyph? glyph)) return glyph;

        glyph = letter.Value is >= '0' and <= '9' ? digitGlyphs[letter.Value - '0'] : new(FindTypeface(letter.Value, usesHeavyJapaneseFont), letter.Value);
        glyphsByLetter.Add((letter.Value, usesHeavyJapaneseFont), glyph);
        return glyph;
    }

    private SKTypeface FindTypeface(int codePoint, bool usesHeavyJapaneseFont)
    {
        if (typeface.ContainsGlyph(codePoint)) return typeface;
        ReadOnlySpan<string> japaneseFontPaths = usesHeavyJapaneseFont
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
