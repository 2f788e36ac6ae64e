using System.Globalization;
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

    private static readonly Rune missingLetterSign = new('□');

    private readonly SKTypeface typeface;
    private readonly SKFont unitFont;
    private readonly Dictionary<(int CodePoint, bool IsHeavy), Glyph?> glyphsByLetter = [];
    private readonly Glyph[] digitGlyphs;

    internal Font(string path)
    {
        typeface = SKTypeface.FromFile(path) ?? throw new InvalidDataException($"{path} is not a font");
        unitFont = Glyph.CreateFont(typeface, 1);
        SKFontMetrics metrics = unitFont.Metrics;
        Ascent = -metrics.Ascent;
        Descent = metrics.Descent;
        CapHeight = metrics.CapHeight > 0 ? metrics.CapHeight : 0.7f;
        LineHeight = Ascent + Descent + metrics.Leading;

        digitGlyphs = [.. "0123456789".Select(digit => new Glyph(typeface, digit))];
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

    /// <summary>
    /// Returns the glyph of a letter. If no font contains the letter, returns an empty square instead, or null for a separate accent or an invisible
    /// character.
    /// </summary>
    internal Glyph? FindGlyph(Rune letter, bool usesHeavyJapaneseFont)
    {
        if (glyphsByLetter.TryGetValue((letter.Value, usesHeavyJapaneseFont), out Glyph? glyph)) return glyph;

        if (letter.Value is >= '0' and <= '9') glyph = digitGlyphs[letter.Value - '0'];
        else if (FindTypeface(letter, usesHeavyJapaneseFont) is { } typefaceWithLetter) glyph = new(typefaceWithLetter, letter.Value);
        else if (letter == missingLetterSign) glyph = new(typeface, letter.Value);
        else if (Rune.IsWhiteSpace(letter)) glyph = FindGlyph(new(' '), usesHeavyJapaneseFont);
        else if (!IsInvisible(letter)) glyph = FindGlyph(missingLetterSign, usesHeavyJapaneseFont);
        glyphsByLetter.Add((letter.Value, usesHeavyJapaneseFont), glyph);
        return glyph;
    }

    // Whether a character only changes the letter before it, or the layout of the text.
    private static bool IsInvisible(Rune letter) => Rune.GetUnicodeCategory(letter)
        is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark or UnicodeCategory.Format or UnicodeCategory.Control;

    private SKTypeface? FindTypeface(Rune letter, bool usesHeavyJapaneseFont)
    {
        int codePoint = letter.Value;
        if (unitFont.ContainsGlyph(codePoint)) return typeface;
        ReadOnlySpan<string> japaneseFontPaths = usesHeavyJapaneseFont
            ? [HeavyJapaneseFontPath, LightJapaneseFontPath]
            : [LightJapaneseFontPath, HeavyJapaneseFontPath];
        foreach (string path in japaneseFontPaths)
            if (Content.LoadFont(path) is { } japaneseFont && japaneseFont.unitFont.ContainsGlyph(codePoint)) return japaneseFont.typeface;

        SKFontManager systemFonts = SKFontManager.Default;
        if (systemFonts.MatchCharacter(codePoint) is { } match && CanDraw(match, letter)) return match;
        // On Linux the library can't find a font that contains a certain letter, so all installed fonts are tried. Sans-serif fonts come first,
        // because they match the fonts of the game.
        return systemFonts.FontFamilies.OrderByDescending(static family => family.Contains("Sans", StringComparison.Ordinal))
            .Select(family => systemFonts.MatchFamily(family, SKFontStyle.Bold))
            .FirstOrDefault(installedTypeface => CanDraw(installedTypeface, letter));
    }

    // Fonts for coloured emoji contain pictures instead of outlines. The game can't draw these pictures.
    private static bool CanDraw(SKTypeface typeface, Rune letter)
    {
        using SKFont font = Glyph.CreateFont(typeface, 1);
        if (!font.ContainsGlyph(letter.Value)) return false;
        using SKPath? outline = font.GetGlyphPath(font.GetGlyph(letter.Value));
        return outline is { IsEmpty: false } || Rune.IsWhiteSpace(letter) || IsInvisible(letter);
    }
}
