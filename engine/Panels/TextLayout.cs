using System.Numerics;
using System.Text;

namespace Engine;

public enum Align { TopLeft, Top, TopRight, Left, Centre, Right, BottomLeft, Bottom, BottomRight }

/// <summary>The style of a text. Sizes are in the units of the surface on which it is drawn.</summary>
internal readonly record struct TextStyle(
    Font Font, float Size, Align Align, bool Wraps = false, bool Fits = false, bool Rich = false, bool Bold = false, bool Slants = false, bool Steady = false);

/// <summary>
/// Calculates the position of each letter of a text in its box, from the upper left corner with y pointing down.
/// One instance is reused for changing texts, so that a number that changes in every frame allocates no memory.
/// </summary>
internal sealed class TextLayout
{
    // A long text shrinks in a few large steps, because the letters have to be rendered anew for each size.
    private const float ShrinkStep = 0.95f;
    private const float SmallestPart = 0.35f;
    private const float WholeWordsPart = 0.8f;
    private const int LargestPrint = 480;

    private readonly List<LaidOutLetter> signs = [];
    private readonly List<Line> lines = [];
    private TextStyle style;
    private float size, betweenWords;
    private bool breaksWords;

    /// <summary>The width and height of the text.</summary>
    internal Vector2 TextSize { get; private set; }

    /// <summary>The position at which the next letter would begin, on the baseline.</summary>
    internal Vector2 CaretPosition { get; private set; }

    internal void Arrange(string text, in TextStyle newStyle, Vector2 box, float edge = 0)
    {
        (style, betweenWords) = (newStyle, edge / newStyle.Size); // makes up for the outlines of two words, which narrow the gap between them
        Parse(text);
        Vector2 room = box - new Vector2(2 * edge, 0);
        // Japanese has no spaces. Its words aren't broken either, unless that would make the letters much smaller.
        breaksWords = !newStyle.Fits;
        Shrink(room);
        if (newStyle is { Wraps: true, Fits: true } && size < newStyle.Size * WholeWordsPart && signs.Exists(static sign => sign.Kind == Kind.Ideograph))
        {
            breaksWords = true;
            Shrink(room);
        }
        if (newStyle is { Wraps: true, Fits: true } && lines.Count > 1 && Centred) Balance(room.X);
        PlaceLetters(box);
    }

    private void Shrink(Vector2 room)
    {
        size = style.Size;
        Break(room.X);
        if (!style.Fits || room is not { X: > 0, Y: > 0 }) return;
        while ((TextSize.X > room.X + 0.01f || Height > room.Y + 0.01f) && size > style.Size * SmallestPart)
        {
            size *= ShrinkStep;
            Break(room.X);
        }
    }

    // Makes centred lines about equally long, so that no single word is left on the last line.
    private void Balance(float width)
    {
        int count = lines.Count;
        float tooNarrow = 0;
        for (int i = 0; i < 7; i++)
        {
            float middle = (tooNarrow + width) / 2;
            Break(middle);
            if (lines.Count > count || TextSize.X > middle) tooNarrow = middle;
            else width = middle;
        }
        Break(width);
    }

    internal void Draw(in SheetWriter brush, uint fill, uint edge = 0, float edgeWidth = 0, uint shadow = 0)
    {
        Matrix3x2 place = brush.Transform;
        float drawnScale = MathF.Sqrt(place.M11 * place.M11 + place.M12 * place.M12);
        // While a panel pops up, its rendered letters are only scaled. Letters of another size are rendered only for much larger or smaller texts.
        float relativeScale = drawnScale / brush.Scale;
        float renderScale = relativeScale > 1.35f ? MathF.Ceiling(relativeScale * 2) / 2 : relativeScale < 0.4f ? 0.5f : 1;
        float print = MathF.Min(brush.Scale * renderScale * GlyphAtlas.Density, LargestPrint / Math.Max(size, 0.01f));
        bool sharp = place.M12 == 0 && place.M21 == 0 && place.M11 > 0 && place.M22 > 0
            && MathF.Abs(drawnScale * GlyphAtlas.Density - print) < 0.002f * print;

        int cutSize = Math.Max(4, (int)MathF.Round(size * print * 4)), cutEdge = (int)MathF.Round(edgeWidth * size / style.Size * print * 4);
        if (shadow >> 24 != 0)
        {
            int blur = Math.Max(1, (int)(cutSize * 0.05f));
            SheetWriter lower = brush with { Transform = Matrix3x2.CreateTranslation(0, size * 0.09f) * place };
            Put(lower, print, sharp, new(cutSize, cutEdge, blur, false, false, false), shadow, false);
        }
        if (cutEdge > 0 && edge >> 24 != 0) Put(brush, print, sharp, new(cutSize, cutEdge, 0, false, false, false), edge, false);
        Put(brush, print, sharp, new(cutSize, 0, 0, false, false, false), fill, true);
    }

    private void Put(in SheetWriter brush, float print, bool sharp, GlyphVariant cut, uint color, bool ownColors)
    {
        // Small letters are placed at half pixels, because their strokes are only a few pixels wide.
        bool halves = sharp && cut.Size < 40 * 4;
        float density = GlyphAtlas.Density;
        foreach (ref readonly LaidOutLetter sign in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(signs))
        {
            if (sign.Kind is Kind.Blank or Kind.Break) continue;
            uint tint = ownColors && sign.Color != 0 ? sign.Color & 0xFFFFFF | (uint)((sign.Color >> 24) * (color >> 24) / 255) << 24 : color;
            GlyphVariant own = cut with { Bold = sign.Bold, Slants = style.Slants };
            if (!sharp)
            {
                GlyphSprite loose = sign.Glyph!.Render(own);
                if (loose.Page is null) continue;
                var first = new Vector2(sign.At.X + loose.Left / print, sign.At.Y + loose.Top / print);
                brush.DrawRectangle(loose.Page, first, first + new Vector2(loose.Width, loose.Height) / print,
                    Uv(loose.X, loose.Y), Uv(loose.X + loose.Width, loose.Y + loose.Height), tint);
                continue;
            }
            Vector2 pen = Vector2.Transform(sign.At, brush.Transform) * density;
            float left = halves ? MathF.Floor(pen.X * 2 + 0.5f) / 2 : MathF.Round(pen.X);
            bool half = left != MathF.Floor(left);
            GlyphSprite fixedPrint = sign.Glyph!.Render(own with { Half = half });
            if (fixedPrint.Page is null) continue;
            Vector2 low = new(MathF.Floor(left) + fixedPrint.Left, MathF.Round(pen.Y) + fixedPrint.Top);
            Vector2 high = (low + new Vector2(fixedPrint.Width, fixedPrint.Height)) / density;
            low /= density;
            (Vector2 uvLow, Vector2 uvHigh) = (Uv(fixedPrint.X, fixedPrint.Y), Uv(fixedPrint.X + fixedPrint.Width, fixedPrint.Y + fixedPrint.Height));
            brush.DrawQuad(fixedPrint.Page, tint,
                new(low, uvLow), new(new(low.X, high.Y), new(uvLow.X, uvHigh.Y)),
                new(high, uvHigh), new(new(high.X, low.Y), new(uvHigh.X, uvLow.Y)));
        }
    }

    private static Vector2 Uv(int x, int y) => new Vector2(x, y) / GlyphAtlas.PageSize;

    // ---- Parsing

    private void Parse(string text)
    {
        signs.Clear();
        bool bold = style.Bold;
        uint color = 0, outer = 0;
        for (int i = 0; i < text.Length;)
        {
            if (style.Rich && text[i] == '<' && Tag(text.AsSpan(i), ref bold, ref color, ref outer) is > 0 and int length)
            {
                i += length;
                continue;
            }
            if (Rune.DecodeFromUtf16(text.AsSpan(i), out Rune letter, out int used) != System.Buffers.OperationStatus.Done)
                letter = Rune.ReplacementChar;
            i += used;
            if (letter.Value == '\r') continue;
            Kind kind = letter.Value switch
            {
                '\n' => Kind.Break,
                ' ' or '\t' or 0x3000 => Kind.Blank,
                _ => IsIdeograph(letter.Value) ? Kind.Ideograph : Kind.Letter,
            };
            if (style.Rich && kind == Kind.Blank && signs is [.., { Kind: Kind.Blank }]) continue; // spaces before and inside of a tag count once
            Glyph? glyph = kind == Kind.Break ? null : style.Font.Find(letter, style.Size);
            signs.Add(new(glyph, kind, letter.Value, color, bold));
        }
    }

    // Reads a tag and returns its length, or 0 if it is unknown: <b>, <color=yellow>, <color="#FFCC00"> and their ends are known.
    private int Tag(ReadOnlySpan<char> text, ref bool bold, ref uint color, ref uint outer)
    {
        int end = text.IndexOf('>');
        if (end < 0) return 0;
        ReadOnlySpan<char> tag = text[1..end];
        if (tag is "b") bold = true;
        else if (tag is "/b") bold = style.Bold;
        else if (tag is "/color") (color, outer) = (outer, 0);
        else if (tag.StartsWith("color=") && ColorNamed(tag["color=".Length..].Trim('"')) is { } named) (outer, color) = (color, named.Bytes);
        else return 0;
        return end + 1;
    }

    private static Color? ColorNamed(ReadOnlySpan<char> name) => name switch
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

    private bool Centred => (int)style.Align % 3 == 1;

    private float Height => ((lines.Count - 1) * style.Font.LineHeight + style.Font.CapHeight) * size;

    private void Break(float room)
    {
        lines.Clear();
        int start = 0, mayBreak = -1;
        float width = 0, widest = 0, widthAtBreak = 0;
        for (int i = 0; i < signs.Count; i++)
        {
            LaidOutLetter sign = signs[i];
            if (sign.Kind == Kind.Break)
            {
                Close(i, i + 1, width);
                continue;
            }
            if (i > start && MayBreakBefore(i)) (mayBreak, widthAtBreak) = (i, width);
            width += Width(sign);
            if (!style.Wraps || width <= room || sign.Kind == Kind.Blank || mayBreak < 0) continue;
            int next = mayBreak;
            Close(next, next, widthAtBreak);
            i = next - 1;
        }
        Close(signs.Count, signs.Count, width);
        TextSize = new(widest, ((lines.Count - 1) * style.Font.LineHeight + style.Font.Ascent + style.Font.Descent) * size);

        void Close(int end, int next, float full)
        {
            // Spaces at the end of a wrapped line take no room. In centred lines, spaces at the beginning don't either, or the line would be off centre.
            int last = end;
            if (style.Wraps) while (last > start && signs[last - 1].Kind == Kind.Blank) full -= Width(signs[--last]);
            if (style.Wraps && Centred) while (start < last && signs[start].Kind == Kind.Blank) full -= Width(signs[start++]);
            lines.Add(new(start, end, full));
            widest = Math.Max(widest, full);
            (start, mayBreak, width) = (next, -1, 0);
        }
    }

    private float Width(in LaidOutLetter sign) =>
        (sign.Kind == Kind.Blank ? betweenWords * size : 0) + (sign.Bold ? 2 * Glyph.BoldEdge * size : 0) + size * (style.Steady && sign.Letter is >= '0' and <= '9' ? style.Font.DigitWidth : sign.Glyph!.Advance);

    private bool MayBreakBefore(int at)
    {
        (LaidOutLetter before, LaidOutLetter here) = (signs[at - 1], signs[at]);
        if (here.Kind == Kind.Blank) return false;
        if (before.Kind == Kind.Blank) return true;
        if (before.Kind != Kind.Ideograph && here.Kind != Kind.Ideograph) return false;
        if ("、。，．」』）！？ーっゃゅょァィゥェォッャュョ・…:;!?,.)".Contains((char)here.Letter, StringComparison.Ordinal)
            || "「『（(".Contains((char)before.Letter, StringComparison.Ordinal)) return false;
        return breaksWords || "、。，．」』）！？・…".Contains((char)before.Letter, StringComparison.Ordinal) || BeginsWord(before.Letter, here.Letter);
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
        float y = ((int)style.Align / 3) switch
        {
            0 => font.Ascent * size,
            1 => (box.Y - Height) / 2 + font.CapHeight * size,
            _ => box.Y - font.Descent * size - (lines.Count - 1) * font.LineHeight * size,
        };
        foreach (Line line in lines)
        {
            float x = ((int)style.Align % 3) switch { 0 => 0, 1 => (box.X - line.Width) / 2, _ => box.X - line.Width };
            for (int i = line.Start; i < line.End; i++)
            {
                float room = Width(signs[i]), aside = (room - signs[i].Glyph!.Advance * size) / 2;
                signs[i] = signs[i] with { At = new(x + aside, y) };
                x += room;
            }
            CaretPosition = new(x, y);
            y += font.LineHeight * size;
        }
    }

    private enum Kind : byte { Letter, Blank, Ideograph, Break }

    private readonly record struct LaidOutLetter(Glyph? Glyph, Kind Kind, int Letter, uint Color, bool Bold)
    {
        public Vector2 At { get; init; }
    }

    private readonly record struct Line(int Start, int End, float Width);
}
