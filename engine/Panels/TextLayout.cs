using System.Numerics;
using System.Text;

namespace Engine;

public enum TextAlignment { TopLeft, Top, TopRight, Left, Centre, Right, BottomLeft, Bottom, BottomRight }

/// <summary>The style of a text. Sizes are in the units of the surface on which it is drawn.</summary>
internal readonly record struct TextStyle(
    Font Font, float FontSize, TextAlignment Alignment, bool Wraps = false, bool ShrinksToFit = false, bool HasMarkup = false, bool IsBold = false, bool IsItalic = false, bool HasEqualDigits = false);

/// <summary>
/// Calculates the position of each letter of a text in its box, from the upper left corner with y pointing down.
/// One instance is reused for changing texts, so that a number that changes in every frame allocates no memory.
/// </summary>
internal sealed class TextLayout
{
    // A long text shrinks in a few large steps, because the letters have to be rendered anew for each size.
    private const float ShrinkFactor = 0.95f;
    private const float MinShrinkFactor = 0.35f;
    private const float MinWholeWordsFactor = 0.8f;
    private const int MaxGlyphSize = 480;

    private readonly List<LaidOutLetter> letters = [];
    private readonly List<Line> lines = [];
    private TextStyle style;
    private float size, extraWordGap;
    private bool canBreakWords;

    /// <summary>The width and height of the text.</summary>
    internal Vector2 TextSize { get; private set; }

    /// <summary>The position at which the next letter would begin, on the baseline.</summary>
    internal Vector2 CaretPosition { get; private set; }

    internal void Arrange(string text, in TextStyle newStyle, Vector2 box, float edge = 0)
    {
        (style, extraWordGap) = (newStyle, edge / newStyle.FontSize); // makes up for the outlines of two words, which narrow the gap between them
        ParseText(text);
        Vector2 room = box - new Vector2(2 * edge, 0);
        // Japanese has no spaces. Its words aren't broken either, unless that would make the letters much smaller.
        canBreakWords = !newStyle.ShrinksToFit;
        ShrinkToFit(room);
        if (newStyle is { Wraps: true, ShrinksToFit: true } && size < newStyle.FontSize * MinWholeWordsFactor && letters.Exists(static sign => sign.Kind == LetterKind.Ideograph))
        {
            canBreakWords = true;
            ShrinkToFit(room);
        }
        if (newStyle is { Wraps: true, ShrinksToFit: true } && lines.Count > 1 && IsCentred) BalanceLines(room.X);
        PlaceLetters(box);
    }

    private void ShrinkToFit(Vector2 room)
    {
        size = style.FontSize;
        BreakLines(room.X);
        if (!style.ShrinksToFit || room is not { X: > 0, Y: > 0 }) return;
        while ((TextSize.X > room.X + 0.01f || Height > room.Y + 0.01f) && size > style.FontSize * MinShrinkFactor)
        {
            size *= ShrinkFactor;
            BreakLines(room.X);
        }
    }

    // Makes centred lines about equally long, so that no single word is left on the last line.
    private void BalanceLines(float width)
    {
        int count = lines.Count;
        float tooNarrow = 0;
        for (int i = 0; i < 7; i++)
        {
            float middle = (tooNarrow + width) / 2;
            BreakLines(middle);
            if (lines.Count > count || TextSize.X > middle) tooNarrow = middle;
            else width = middle;
        }
        BreakLines(width);
    }

    internal void Draw(in QuadWriter brush, uint fill, uint edge = 0, float edgeWidth = 0, uint shadow = 0)
    {
        Matrix3x2 place = brush.Transform;
        float drawnScale = MathF.Sqrt(place.M11 * place.M11 + place.M12 * place.M12);
        // While a panel pops up, its rendered letters are only scaled. Letters of another size are rendered only for much larger or smaller texts.
        float relativeScale = drawnScale / brush.PixelsPerUnit;
        float renderScale = relativeScale > 1.35f ? MathF.Ceiling(relativeScale * 2) / 2 : relativeScale < 0.4f ? 0.5f : 1;
        float print = MathF.Min(brush.PixelsPerUnit * renderScale * GlyphAtlas.PixelDensity, MaxGlyphSize / Math.Max(size, 0.01f));
        bool sharp = place.M12 == 0 && place.M21 == 0 && place.M11 > 0 && place.M22 > 0
            && MathF.Abs(drawnScale * GlyphAtlas.PixelDensity - print) < 0.002f * print;

        int cutSize = Math.Max(4, (int)MathF.Round(size * print * 4)), cutEdge = (int)MathF.Round(edgeWidth * size / style.FontSize * print * 4);
        if (shadow >> 24 != 0)
        {
            int blur = Math.Max(1, (int)(cutSize * 0.05f));
            QuadWriter lower = brush with { Transform = Matrix3x2.CreateTranslation(0, size * 0.09f) * place };
            DrawLetters(lower, print, sharp, new(cutSize, cutEdge, blur, false, false, false), shadow, false);
        }
        if (cutEdge > 0 && edge >> 24 != 0) DrawLetters(brush, print, sharp, new(cutSize, cutEdge, 0, false, false, false), edge, false);
        DrawLetters(brush, print, sharp, new(cutSize, 0, 0, false, false, false), fill, true);
    }

    private void DrawLetters(in QuadWriter brush, float print, bool sharp, GlyphVariant cut, uint color, bool ownColors)
    {
        // Small letters are placed at half pixels, because their strokes are only a few pixels wide.
        bool halves = sharp && cut.FontSize < 40 * 4;
        float density = GlyphAtlas.PixelDensity;
        foreach (ref readonly LaidOutLetter sign in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(letters))
        {
            if (sign.Kind is LetterKind.Blank or LetterKind.LineBreak) continue;
            uint tint = ownColors && sign.Color != 0 ? sign.Color & 0xFFFFFF | (uint)((sign.Color >> 24) * (color >> 24) / 255) << 24 : color;
            GlyphVariant own = cut with { IsBold = sign.IsBold, IsItalic = style.IsItalic };
            if (!sharp)
            {
                GlyphSprite loose = sign.Glyph!.Render(own);
                if (loose.AtlasPage is null) continue;
                var first = new Vector2(sign.Position.X + loose.OffsetX / print, sign.Position.Y + loose.OffsetY / print);
                brush.DrawRectangle(loose.AtlasPage, first, first + new Vector2(loose.Width, loose.Height) / print,
                    ToUv(loose.X, loose.Y), ToUv(loose.X + loose.Width, loose.Y + loose.Height), tint);
                continue;
            }
            Vector2 pen = Vector2.Transform(sign.Position, brush.Transform) * density;
            float left = halves ? MathF.Floor(pen.X * 2 + 0.5f) / 2 : MathF.Round(pen.X);
            bool half = left != MathF.Floor(left);
            GlyphSprite fixedPrint = sign.Glyph!.Render(own with { HasHalfPixelOffset = half });
            if (fixedPrint.AtlasPage is null) continue;
            Vector2 low = new(MathF.Floor(left) + fixedPrint.OffsetX, MathF.Round(pen.Y) + fixedPrint.OffsetY);
            Vector2 high = (low + new Vector2(fixedPrint.Width, fixedPrint.Height)) / density;
            low /= density;
            (Vector2 uvLow, Vector2 uvHigh) = (ToUv(fixedPrint.X, fixedPrint.Y), ToUv(fixedPrint.X + fixedPrint.Width, fixedPrint.Y + fixedPrint.Height));
            brush.DrawQuad(fixedPrint.AtlasPage, tint,
                new(low, uvLow), new(new(low.X, high.Y), new(uvLow.X, uvHigh.Y)),
                new(high, uvHigh), new(new(high.X, low.Y), new(uvHigh.X, uvLow.Y)));
        }
    }

    private static Vector2 ToUv(int x, int y) => new Vector2(x, y) / GlyphAtlas.PageSize;

    // ---- Parsing

    private void ParseText(string text)
    {
        letters.Clear();
        bool bold = style.IsBold;
        uint color = 0, outer = 0;
        for (int i = 0; i < text.Length;)
        {
            if (style.HasMarkup && text[i] == '<' && ReadTag(text.AsSpan(i), ref bold, ref color, ref outer) is > 0 and int length)
            {
                i += length;
                continue;
            }
            if (Rune.DecodeFromUtf16(text.AsSpan(i), out Rune letter, out int used) != System.Buffers.OperationStatus.Done)
                letter = Rune.ReplacementChar;
            i += used;
            if (letter.Value == '\r') continue;
            LetterKind kind = letter.Value switch
            {
                '\n' => LetterKind.LineBreak,
                ' ' or '\t' or 0x3000 => LetterKind.Blank,
                _ => IsIdeograph(letter.Value) ? LetterKind.Ideograph : LetterKind.Letter,
            };
            if (style.HasMarkup && kind == LetterKind.Blank && letters is [.., { Kind: LetterKind.Blank }]) continue; // spaces before and inside of a tag count once
            Glyph? glyph = kind == LetterKind.LineBreak ? null : style.Font.FindGlyph(letter, style.FontSize);
            letters.Add(new(glyph, kind, letter.Value, color, bold));
        }
    }

    // Reads a tag and returns its length, or 0 if it is unknown: <b>, <color=yellow>, <color="#FFCC00"> and their ends are known.
    private int ReadTag(ReadOnlySpan<char> text, ref bool bold, ref uint color, ref uint outer)
    {
        int end = text.IndexOf('>');
        if (end < 0) return 0;
        ReadOnlySpan<char> tag = text[1..end];
        if (tag is "b") bold = true;
        else if (tag is "/b") bold = style.IsBold;
        else if (tag is "/color") (color, outer) = (outer, 0);
        else if (tag.StartsWith("color=") && GetNamedColor(tag["color=".Length..].Trim('"')) is { } named) (outer, color) = (color, named.RgbaBytes);
        else return 0;
        return end + 1;
    }

    private static Color? GetNamedColor(ReadOnlySpan<char> name) => name switch
    {
        "yellow" => new(1, 0.92f, 0.016f),
        "white" => Color.White,
        "black" => Color.Black,
        "red" => new(1, 0, 0),
        "green" => new(0, 0.5f, 0),
        "blue" => new(0, 0, 1),
        "cyan" => new(0, 1, 1),
        "orange" => new(1, 0.65f, 0),
        "grey" => new(0.5f, 0.5f, 0.5f),
        ['#', .. var digits] when Color.TryParse(digits.ToString(), out Color color) => color,
        _ => null,
    };

    // ---- Line breaks

    private bool IsCentred => (int)style.Alignment % 3 == 1;

    private float Height => ((lines.Count - 1) * style.Font.LineHeight + style.Font.CapHeight) * size;

    private void BreakLines(float room)
    {
        lines.Clear();
        int start = 0, mayBreak = -1;
        float width = 0, widest = 0, widthAtBreak = 0;
        for (int i = 0; i < letters.Count; i++)
        {
            LaidOutLetter sign = letters[i];
            if (sign.Kind == LetterKind.LineBreak)
            {
                Close(i, i + 1, width);
                continue;
            }
            if (i > start && CanBreakBefore(i)) (mayBreak, widthAtBreak) = (i, width);
            width += Width(sign);
            if (!style.Wraps || width <= room || sign.Kind == LetterKind.Blank || mayBreak < 0) continue;
            int next = mayBreak;
            Close(next, next, widthAtBreak);
            i = next - 1;
        }
        Close(letters.Count, letters.Count, width);
        TextSize = new(widest, ((lines.Count - 1) * style.Font.LineHeight + style.Font.Ascent + style.Font.Descent) * size);

        void Close(int end, int next, float full)
        {
            // Spaces at the end of a wrapped line take no room. In centred lines, spaces at the beginning don't either, or the line would be off centre.
            int last = end;
            if (style.Wraps) while (last > start && letters[last - 1].Kind == LetterKind.Blank) full -= Width(letters[--last]);
            if (style.Wraps && IsCentred) while (start < last && letters[start].Kind == LetterKind.Blank) full -= Width(letters[start++]);
            lines.Add(new(start, end, full));
            widest = Math.Max(widest, full);
            (start, mayBreak, width) = (next, -1, 0);
        }
    }

    private float Width(in LaidOutLetter sign) =>
        (sign.Kind == LetterKind.Blank ? extraWordGap * size : 0) + (sign.IsBold ? 2 * Glyph.BoldEdgeWidth * size : 0) + size * (style.HasEqualDigits && sign.CodePoint is >= '0' and <= '9' ? style.Font.DigitWidth : sign.Glyph!.Advance);

    private bool CanBreakBefore(int at)
    {
        (LaidOutLetter before, LaidOutLetter here) = (letters[at - 1], letters[at]);
        if (here.Kind == LetterKind.Blank) return false;
        if (before.Kind == LetterKind.Blank) return true;
        if (before.Kind != LetterKind.Ideograph && here.Kind != LetterKind.Ideograph) return false;
        if ("、。，．」』）！？ーっゃゅょァィゥェォッャュョ・…:;!?,.)".Contains((char)here.CodePoint, StringComparison.Ordinal)
            || "「『（(".Contains((char)before.CodePoint, StringComparison.Ordinal)) return false;
        return canBreakWords || "、。，．」』）！？・…".Contains((char)before.CodePoint, StringComparison.Ordinal) || BeginsWord(before.CodePoint, here.CodePoint);
    }

    // Japanese endings and particles are written in Hiragana. Another script after them begins a new word, except after the polite prefixes ご and お.
    private static bool BeginsWord(int before, int here) =>
        !IsHiragana(here) && (IsHiragana(before) ? before is not ('ご' or 'お') : IsKatakana(before) != IsKatakana(here) && before is not (>= '0' and <= '9'));

    private static bool IsHiragana(int letter) => letter is >= 0x3041 and <= 0x309F;

    private static bool IsKatakana(int letter) => letter is >= 0x30A1 and <= 0x30FF;

    private static bool IsIdeograph(int letter) => letter is >= 0x3001 and <= 0x9FFF or >= 0xFF00 and <= 0xFFEF;

    private void PlaceLetters(Vector2 box)
    {
        Font font = style.Font;
        // The middle is that of the capital letters, not of the whole line, which has room for accents.
        float y = ((int)style.Alignment / 3) switch
        {
            0 => font.Ascent * size,
            1 => (box.Y - Height) / 2 + font.CapHeight * size,
            _ => box.Y - font.Descent * size - (lines.Count - 1) * font.LineHeight * size,
        };
        foreach (Line line in lines)
        {
            float x = ((int)style.Alignment % 3) switch { 0 => 0, 1 => (box.X - line.Width) / 2, _ => box.X - line.Width };
            for (int i = line.Start; i < line.End; i++)
            {
                float room = Width(letters[i]), aside = (room - letters[i].Glyph!.Advance * size) / 2;
                letters[i] = letters[i] with { Position = new(x + aside, y) };
                x += room;
            }
            CaretPosition = new(x, y);
            y += font.LineHeight * size;
        }
    }

    private enum LetterKind : byte { Letter, Blank, Ideograph, LineBreak }

    private readonly record struct LaidOutLetter(Glyph? Glyph, LetterKind Kind, int CodePoint, uint Color, bool IsBold)
    {
        public Vector2 Position { get; init; }
    }

    private readonly record struct Line(int Start, int End, float Width);
}
