using System.Numerics;
using System.Text;

namespace Engine;

public enum TextAlignment { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }

/// <summary>The style of a text. The font size is in units of the canvas, or in screen pixels in immediate mode.</summary>
internal readonly record struct TextStyle(
    Font Font, float FontSize, TextAlignment Alignment, bool WrapsLines = false, bool ShrinksToFit = false, bool HasMarkup = false,
    bool IsBold = false, bool IsItalic = false, bool HasEqualWidthDigits = false, bool UsesHeavyJapaneseFont = false);

/// <summary>
/// Breaks a text into lines, calculates the position of each letter and draws it. Positions are measured from the upper left corner, with y pointing
/// down. An instance can be reused, so that a changing number allocates no memory.
/// </summary>
internal sealed class TextLayout
{
    // A text that is too long shrinks by this factor in each step. Smaller steps would be slower, because each size has to be rendered.
    private const float ShrinkFactorPerStep = 0.95f;

    // A text doesn't shrink any further when it has reached this fraction of its font size.
    private const float MinShrinkFactor = 0.35f;

    // Japanese words are broken into two lines if the text would otherwise shrink below this fraction of its font size.
    private const float MinShrinkFactorForWholeWords = 0.8f;

    // The maximum font size in pixels at which letters are rendered. Larger letters are scaled up. A wide letter of this size with its shadow fits on a
    // page of the atlas.
    private const int MaxRenderedFontSizePixels = 320;

    private readonly List<LaidOutLetter> letters = [];
    private readonly List<Line> lines = [];
    private TextStyle textStyle;

    // The font size after the text has shrunk.
    private float fontSize;

    // The space that is added between two words, in fractions of the font size.
    private float extraWidthPerSpace;

    private bool canBreakJapaneseWords;

    // The letter to the left of which the caret is drawn, if the text ends with Hebrew or Arabic letters. Otherwise the caret is behind the last letter.
    private int? caretLetterIndex;

    /// <summary>The width and height of the text.</summary>
    internal Vector2 TextSize { get; private set; }

    /// <summary>The position at which the next letter would be added, on the baseline.</summary>
    internal Vector2 CaretPosition { get; private set; }

    /// <summary>Calculates the layout of a text.</summary>
    /// <param name="boxSize">The width and height of the area in which the text is aligned.</param>
    /// <param name="outlineWidth">The width of the outline that will be drawn around the letters.</param>
    internal void CalculateLayout(string text, in TextStyle newStyle, Vector2 boxSize, float outlineWidth = 0)
    {
        textStyle = newStyle;
        extraWidthPerSpace = outlineWidth / newStyle.FontSize; // compensates for the outlines of both words, which make the gap between them narrower
        ParseTextIntoLetters(text);
        Vector2 availableSize = boxSize - new Vector2(2 * outlineWidth, 0);
        bool wrapsAndShrinks = newStyle is { WrapsLines: true, ShrinksToFit: true };
        // Only matters for Japanese, which has no spaces. Japanese words are broken only if the letters would otherwise become much smaller.
        canBreakJapaneseWords = !newStyle.ShrinksToFit;
        ShrinkToFit(availableSize);
        if (wrapsAndShrinks && fontSize < newStyle.FontSize * MinShrinkFactorForWholeWords
            && letters.Exists(static letter => letter.Kind == LetterKind.Ideograph))
        {
            canBreakJapaneseWords = true;
            ShrinkToFit(availableSize);
        }
        if (wrapsAndShrinks && lines.Count > 1 && IsCenteredHorizontally) BalanceLineLengths(availableSize.X);
        ReverseRightToLeftText();
        PlaceLetters(boxSize);
    }

    private void ShrinkToFit(Vector2 availableSize)
    {
        fontSize = textStyle.FontSize;
        BreakIntoLines(availableSize.X);
        if (!textStyle.ShrinksToFit || availableSize is not { X: > 0, Y: > 0 }) return;
        while ((TextSize.X > availableSize.X + 0.01f || CapitalTextHeight > availableSize.Y + 0.01f)
            && fontSize > textStyle.FontSize * MinShrinkFactor)
        {
            fontSize *= ShrinkFactorPerStep;
            BreakIntoLines(availableSize.X);
        }
    }

    // Makes centred lines about equally long, so that no single word remains on the last line. Finds the smallest width that doesn't need more lines.
    private void BalanceLineLengths(float maxWidth)
    {
        int lineCount = lines.Count;
        float tooNarrow = 0;
        for (int i = 0; i < 7; i++)
        {
            float middle = (tooNarrow + maxWidth) / 2;
            BreakIntoLines(middle);
            if (lines.Count > lineCount || TextSize.X > middle) tooNarrow = middle;
            else maxWidth = middle;
        }
        BreakIntoLines(maxWidth);
    }

    /// <summary>Draws the shadow, then the outline, and then the letters. A shadow or outline with an alpha of 0 is left out.</summary>
    internal void DrawText(in QuadWriter writer, uint colorBytes, uint outlineColorBytes = 0, float outlineWidth = 0, uint shadowColorBytes = 0)
    {
        Matrix3x2 transform = writer.Transform;
        float drawnScale = MathF.Sqrt(transform.M11 * transform.M11 + transform.M12 * transform.M12);
        // Letters are only rendered again if the text is drawn much larger or smaller than normal. For small changes, such as the animation of a
        // panel, the rendered letters are scaled.
        float relativeScale = drawnScale / writer.PixelsPerUnit;
        float renderScale = 1;
        if (relativeScale > 1.35f) renderScale = MathF.Ceiling(relativeScale * 2) / 2;
        else if (relativeScale < 0.4f) renderScale = 0.5f;
        float renderedPixelsPerUnit = MathF.Min(
            writer.PixelsPerUnit * renderScale * GlyphAtlas.WindowPixelsPerScreenPixel, MaxRenderedFontSizePixels / Math.Max(fontSize, 0.01f));

        // Letters of a text that is neither rotated nor scaled are aligned to the pixels of the window. Otherwise they would be blurred.
        bool alignsToPixels = transform.M12 == 0 && transform.M21 == 0 && transform.M11 > 0 && transform.M22 > 0
            && MathF.Abs(drawnScale * GlyphAtlas.WindowPixelsPerScreenPixel - renderedPixelsPerUnit) < 0.002f * renderedPixelsPerUnit;

        // The font size and the outline width of the rendered letters, both in quarters of a pixel.
        int renderedSize = Math.Max(4, (int)MathF.Round(fontSize * renderedPixelsPerUnit * 4));
        int renderedOutline = (int)MathF.Round(outlineWidth * fontSize / textStyle.FontSize * renderedPixelsPerUnit * 4);
        if (shadowColorBytes >> 24 != 0)
        {
            int blur = Math.Max(1, (int)(renderedSize * 0.05f));
            QuadWriter shadowWriter = writer with { Transform = Matrix3x2.CreateTranslation(0, fontSize * 0.09f) * transform };
            var shadowVariant = new GlyphVariant(renderedSize, renderedOutline, blur, false, false, false);
            DrawLetters(shadowWriter, renderedPixelsPerUnit, alignsToPixels, shadowVariant, shadowColorBytes, usesMarkupColors: false);
        }
        if (renderedOutline > 0 && outlineColorBytes >> 24 != 0)
        {
            var outlineVariant = new GlyphVariant(renderedSize, renderedOutline, 0, false, false, false);
            DrawLetters(writer, renderedPixelsPerUnit, alignsToPixels, outlineVariant, outlineColorBytes, usesMarkupColors: false);
        }
        DrawLetters(writer, renderedPixelsPerUnit, alignsToPixels, new(renderedSize, 0, 0, false, false, false), colorBytes, usesMarkupColors: true);
    }

    private void DrawLetters(
        in QuadWriter writer, float renderedPixelsPerUnit, bool alignsToPixels, GlyphVariant variant, uint colorBytes, bool usesMarkupColors)
    {
        foreach (ref readonly LaidOutLetter letter in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(letters))
        {
            if (letter.Kind is LetterKind.Blank or LetterKind.LineBreak) continue;
            uint letterColor = usesMarkupColors && letter.Color != 0 ? MultiplyAlpha(letter.Color, colorBytes >> 24) : colorBytes;
            GlyphVariant letterVariant = variant with { IsBold = letter.IsBold, IsItalic = textStyle.IsItalic };
            if (alignsToPixels) DrawAlignedLetter(writer, letter, letterVariant, letterColor);
            else DrawScaledLetter(writer, letter, letterVariant, renderedPixelsPerUnit, letterColor);
        }
    }

    private static uint MultiplyAlpha(uint colorBytes, uint alpha) => colorBytes & 0xFFFFFF | (colorBytes >> 24) * alpha / 255 << 24;

    private static void DrawScaledLetter(
        in QuadWriter writer, in LaidOutLetter letter, in GlyphVariant variant, float renderedPixelsPerUnit, uint colorBytes)
    {
        GlyphSprite sprite = letter.Glyph!.GetSprite(variant);
        if (sprite.AtlasPage is null) return;
        var upperLeft = new Vector2(letter.Position.X + sprite.OffsetX / renderedPixelsPerUnit, letter.Position.Y + sprite.OffsetY / renderedPixelsPerUnit);
        Vector2 lowerRight = upperLeft + new Vector2(sprite.Width, sprite.Height) / renderedPixelsPerUnit;
        Vector2 upperLeftUv = ToAtlasUv(sprite.X, sprite.Y), lowerRightUv = ToAtlasUv(sprite.X + sprite.Width, sprite.Y + sprite.Height);
        writer.DrawRectangle(sprite.AtlasPage, upperLeft, lowerRight, upperLeftUv, lowerRightUv, colorBytes);
    }

    // Draws a letter so that each of its rendered pixels is exactly one pixel of the window.
    private static void DrawAlignedLetter(in QuadWriter writer, in LaidOutLetter letter, in GlyphVariant variant, uint colorBytes)
    {
        float density = GlyphAtlas.WindowPixelsPerScreenPixel;
        Vector2 origin = Vector2.Transform(letter.Position, writer.Transform) * density;
        // Small letters can also lie between two pixels. Otherwise the gaps between them would look uneven.
        bool allowsHalfPixels = variant.FontSize < 40 * 4;
        float left = allowsHalfPixels ? MathF.Floor(origin.X * 2 + 0.5f) / 2 : MathF.Round(origin.X);
        GlyphSprite sprite = letter.Glyph!.GetSprite(variant with { HasHalfPixelOffset = left != MathF.Floor(left) });
        if (sprite.AtlasPage is null) return;

        Vector2 upperLeft = new(MathF.Floor(left) + sprite.OffsetX, MathF.Round(origin.Y) + sprite.OffsetY);
        Vector2 lowerRight = (upperLeft + new Vector2(sprite.Width, sprite.Height)) / density;
        upperLeft /= density;
        Vector2 upperLeftUv = ToAtlasUv(sprite.X, sprite.Y), lowerRightUv = ToAtlasUv(sprite.X + sprite.Width, sprite.Y + sprite.Height);
        writer.DrawQuad(sprite.AtlasPage, colorBytes,
            new(upperLeft, upperLeftUv), new(new(upperLeft.X, lowerRight.Y), new(upperLeftUv.X, lowerRightUv.Y)),
            new(lowerRight, lowerRightUv), new(new(lowerRight.X, upperLeft.Y), new(lowerRightUv.X, upperLeftUv.Y)));
    }

    private static Vector2 ToAtlasUv(int pixelX, int pixelY) => new Vector2(pixelX, pixelY) / GlyphAtlas.PageSizePixels;

    // ---- Parsing

    private void ParseTextIntoLetters(string text)
    {
        letters.Clear();
        text = ArabicLetters.Join(text);
        bool isBold = textStyle.IsBold;
        uint color = 0;
        for (int i = 0; i < text.Length;)
        {
            if (textStyle.HasMarkup && text[i] == '<' && TryApplyTag(text.AsSpan(i), out int tagLength, ref isBold, ref color))
            {
                i += tagLength;
                continue;
            }
            if (Rune.DecodeFromUtf16(text.AsSpan(i), out Rune letter, out int letterLength) != System.Buffers.OperationStatus.Done)
                letter = Rune.ReplacementChar;
            i += letterLength;
            if (letter.Value == '\r') continue;
            LetterKind kind = letter.Value switch
            {
                '\n' => LetterKind.LineBreak,
                ' ' or '\t' or 0x3000 => LetterKind.Blank,
                _ => IsJapaneseCharacter(letter.Value) ? LetterKind.Ideograph : LetterKind.Letter,
            };
            // Consecutive spaces count as one in a text with markup, because a tag may lie between them.
            if (textStyle.HasMarkup && kind == LetterKind.Blank && letters is [.., { Kind: LetterKind.Blank }]) continue;
            // Letters of other scripts than Japanese are simple enough for the heavier font at any size.
            bool usesHeavyFont = textStyle.UsesHeavyJapaneseFont || kind == LetterKind.Letter;
            Glyph? glyph = kind == LetterKind.LineBreak ? null : textStyle.Font.FindGlyph(letter, usesHeavyFont);
            if (glyph is null && kind != LetterKind.LineBreak) continue;
            letters.Add(new(glyph, kind, letter.Value, color, isBold));
        }
    }

    // Applies the tag at the beginning of a text: <b>, <color=yellow>, <color="#FFCC00"> or an end tag. Returns false if the tag is unknown.
    private bool TryApplyTag(ReadOnlySpan<char> text, out int tagLength, ref bool isBold, ref uint color)
    {
        tagLength = text.IndexOf('>') + 1;
        if (tagLength == 0) return false;
        ReadOnlySpan<char> tag = text[1..(tagLength - 1)];
        if (tag is "b") isBold = true;
        else if (tag is "/b") isBold = textStyle.IsBold;
        else if (tag is "/color") color = 0;
        else if (tag.StartsWith("color=") && ParseColor(tag["color=".Length..].Trim('"')) is { } newColor) color = newColor.RgbaBytes;
        else return false;
        return true;
    }

    private static Color? ParseColor(ReadOnlySpan<char> text) => text switch
    {
        "yellow" => new(1, 0.92f, 0.016f),
        "white" => Color.White,
        ['#', .. var digits] when Color.TryParseHex(digits.ToString(), out Color color) => color,
        _ => null,
    };

    // ---- Line breaks

    private bool IsCenteredHorizontally => (int)textStyle.Alignment % 3 == 1;

    private float CapitalTextHeight => ((lines.Count - 1) * textStyle.Font.LineHeight + textStyle.Font.CapHeight) * fontSize;

    private void BreakIntoLines(float maxWidth)
    {
        lines.Clear();
        int lineStart = 0, possibleBreak = -1; // the index of the letter before which the line can be broken, or -1
        float width = 0, widthAtBreak = 0, greatestWidth = 0;
        for (int i = 0; i < letters.Count; i++)
        {
            LaidOutLetter letter = letters[i];
            if (letter.Kind == LetterKind.LineBreak)
            {
                EndLine(end: i, nextStart: i + 1, width);
                continue;
            }
            if (i > lineStart && CanBreakBefore(i))
            {
                possibleBreak = i;
                widthAtBreak = width;
            }
            width += GetLetterWidth(letter);
            bool isTooLong = textStyle.WrapsLines && width > maxWidth && letter.Kind != LetterKind.Blank;
            if (!isTooLong || possibleBreak < 0) continue;

            int nextStart = possibleBreak;
            EndLine(end: nextStart, nextStart, widthAtBreak);
            i = nextStart - 1;
        }
        EndLine(end: letters.Count, nextStart: letters.Count, width);
        TextSize = new(greatestWidth, ((lines.Count - 1) * textStyle.Font.LineHeight + textStyle.Font.Ascent + textStyle.Font.Descent) * fontSize);

        void EndLine(int end, int nextStart, float lineWidth)
        {
            // Spaces at the end of a wrapped line don't count. In centred lines, spaces at the beginning don't count either.
            int visibleEnd = end;
            while (textStyle.WrapsLines && visibleEnd > lineStart && letters[visibleEnd - 1].Kind == LetterKind.Blank)
                lineWidth -= GetLetterWidth(letters[--visibleEnd]);
            while (textStyle.WrapsLines && IsCenteredHorizontally && lineStart < visibleEnd && letters[lineStart].Kind == LetterKind.Blank)
                lineWidth -= GetLetterWidth(letters[lineStart++]);
            lines.Add(new(lineStart, end, lineWidth));
            greatestWidth = Math.Max(greatestWidth, lineWidth);

            lineStart = nextStart;
            possibleBreak = -1;
            width = 0;
        }
    }

    private float GetLetterWidth(in LaidOutLetter letter)
    {
        float wordGap = letter.Kind == LetterKind.Blank ? extraWidthPerSpace * fontSize : 0;
        float boldEdges = letter.IsBold ? 2 * Glyph.BoldWidthGainPerSide * fontSize : 0;
        bool isEqualDigit = textStyle.HasEqualWidthDigits && letter.CodePoint is >= '0' and <= '9';
        return wordGap + boldEdges + fontSize * (isEqualDigit ? textStyle.Font.DigitWidth : letter.Glyph!.AdvanceWidth);
    }

    // Whether a line can be broken before the letter with the given index.
    private bool CanBreakBefore(int letterIndex)
    {
        LaidOutLetter previous = letters[letterIndex - 1], letter = letters[letterIndex];
        if (letter.Kind == LetterKind.Blank) return false;
        if (previous.Kind == LetterKind.Blank) return true;
        if (previous.Kind != LetterKind.Ideograph && letter.Kind != LetterKind.Ideograph) return false;

        // From here on, at least one of the letters is Japanese. Some characters can't begin a line, and others can't end one.
        if ("、。，．」』）！？ーっゃゅょァィゥェォッャュョ・…:;!?,.)".Contains((char)letter.CodePoint, StringComparison.Ordinal)) return false;
        if ("「『（(".Contains((char)previous.CodePoint, StringComparison.Ordinal)) return false;
        if ("、。，．」』）！？・…".Contains((char)previous.CodePoint, StringComparison.Ordinal)) return true;
        return canBreakJapaneseWords || BeginsJapaneseWord(previous.CodePoint, letter.CodePoint);
    }

    // Whether a Japanese word probably begins here. Word endings are written in Hiragana, so another script after them begins a new word, except
    // after the prefixes ご and お.
    private static bool BeginsJapaneseWord(int previousCodePoint, int codePoint)
    {
        if (IsHiragana(codePoint)) return false;
        if (IsHiragana(previousCodePoint)) return previousCodePoint is not ('ご' or 'お');
        return IsKatakana(previousCodePoint) != IsKatakana(codePoint) && previousCodePoint is not (>= '0' and <= '9');
    }

    private static bool IsHiragana(int codePoint) => codePoint is >= 0x3041 and <= 0x309F;

    private static bool IsKatakana(int codePoint) => codePoint is >= 0x30A1 and <= 0x30FF;

    private static bool IsJapaneseCharacter(int codePoint) =>
        codePoint is >= 0x3001 and <= 0x9FFF or >= 0xF900 and <= 0xFAFF or >= 0xFF00 and <= 0xFFEF or >= 0x20000 and <= 0x3FFFF;

    // ---- Positions

    // Reverses Hebrew and Arabic words within their line, because all letters are drawn from left to right. Numbers between them keep their direction.
    private void ReverseRightToLeftText()
    {
        caretLetterIndex = null;
        foreach (Line line in lines)
        {
            for (int start = line.FirstLetterIndex; start < line.EndLetterIndex; start++)
            {
                if (!IsRightToLeft(letters[start].CodePoint)) continue;
                int end = start + 1;
                for (int i = end; i < line.EndLetterIndex; i++)
                {
                    bool isRightToLeft = IsRightToLeft(letters[i].CodePoint);
                    if (!isRightToLeft && Rune.IsLetter(new(letters[i].CodePoint))) break;
                    if (isRightToLeft || IsDigit(i)) end = i + 1;
                }
                letters.Reverse(start, end - start);
                for (int i = start; i < end; i++)
                {
                    int numberStart = i;
                    while (i < end && IsDigit(i)) i++;
                    letters.Reverse(numberStart, i - numberStart);
                }
                if (end == letters.Count) caretLetterIndex = start;
                start = end - 1;
            }
        }

        bool IsDigit(int letterIndex) => Rune.IsDigit(new(letters[letterIndex].CodePoint));
    }

    private static bool IsRightToLeft(int codePoint) =>
        codePoint is (>= 0x0590 and <= 0x08FF or >= 0xFB1D and <= 0xFDFF or >= 0xFE70 and <= 0xFEFC) && !Rune.IsDigit(new(codePoint));

    private void PlaceLetters(Vector2 boxSize)
    {
        Font font = textStyle.Font;
        // Centres a line by the height of its capital letters, because the full height includes space for accents.
        float y = ((int)textStyle.Alignment / 3) switch
        {
            0 => font.Ascent * fontSize,
            1 => (boxSize.Y - CapitalTextHeight) / 2 + font.CapHeight * fontSize,
            _ => boxSize.Y - font.Descent * fontSize - (lines.Count - 1) * font.LineHeight * fontSize,
        };
        foreach (Line line in lines)
        {
            float x = ((int)textStyle.Alignment % 3) switch { 0 => 0, 1 => (boxSize.X - line.Width) / 2, _ => boxSize.X - line.Width };
            for (int i = line.FirstLetterIndex; i < line.EndLetterIndex; i++)
            {
                float width = GetLetterWidth(letters[i]);
                float leftMargin = (width - letters[i].Glyph!.AdvanceWidth * fontSize) / 2; // centres the letter in its width
                letters[i] = letters[i] with { Position = new(x + leftMargin, y) };
                x += width;
            }
            CaretPosition = new(x, y);
            y += font.LineHeight * fontSize;
        }
        if (caretLetterIndex is { } index) CaretPosition = letters[index].Position - new Vector2(0.2f * fontSize, 0);
    }

    private enum LetterKind : byte { Letter, Blank, Ideograph, LineBreak }

    private readonly record struct LaidOutLetter(Glyph? Glyph, LetterKind Kind, int CodePoint, uint Color, bool IsBold)
    {
        public Vector2 Position { get; init; }
    }

    private readonly record struct Line(int FirstLetterIndex, int EndLetterIndex, float Width);
}
