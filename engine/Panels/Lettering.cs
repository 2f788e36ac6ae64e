using System.Numerics;
using System.Text;

namespace Engine;

public enum Align { TopLeft, Top, TopRight, Left, Centre, Right, BottomLeft, Bottom, BottomRight }

/// <summary>How a text is written. Sizes in the units of where it stands.</summary>
internal readonly record struct Hand(
    Font Font, float Size, Align Align, bool Wraps = false, bool Fits = false, bool Rich = false, bool Bold = false, bool Slants = false, bool Steady = false);

/// <summary>
/// A text with the place of each letter in its box: measured from the upper left, y down.
/// One is used over and over, so that a number that changes every frame costs no memory.
/// </summary>
internal sealed class Lettering
{
    // Sizes to which a long text shrinks: few of them, for each needs letters of its own.
    private const float ShrinkStep = 0.95f;
    private const float SmallestPart = 0.35f;
    private const float WholeWordsPart = 0.8f;
    private const int LargestPrint = 480;

    private readonly List<Sign> signs = [];
    private readonly List<Line> lines = [];
    private Hand hand;
    private float size, betweenWords;
    private bool breaksWords;

    /// <summary>The width and height of what is written.</summary>
    internal Vector2 Needed { get; private set; }

    /// <summary>Where the next letter would stand, on its base line.</summary>
    internal Vector2 End { get; private set; }

    internal void Arrange(string words, in Hand how, Vector2 box, float edge = 0)
    {
        (hand, betweenWords) = (how, edge / how.Size); // the edges of two words narrow the gap
        Read(words);
        Vector2 room = box - new Vector2(2 * edge, 0);
        // Japanese has no blanks. Its words stay whole too, unless that made the letters much smaller.
        breaksWords = !how.Fits;
        Shrink(room);
        if (how is { Wraps: true, Fits: true } && size < how.Size * WholeWordsPart && signs.Exists(static sign => sign.Kind == Kind.Ideograph))
        {
            breaksWords = true;
            Shrink(room);
        }
        if (how is { Wraps: true, Fits: true } && lines.Count > 1 && Centred) Balance(room.X);
        Stand(box);
    }

    private void Shrink(Vector2 room)
    {
        size = hand.Size;
        Break(room.X);
        if (!hand.Fits || room is not { X: > 0, Y: > 0 }) return;
        while ((Needed.X > room.X + 0.01f || Height > room.Y + 0.01f) && size > hand.Size * SmallestPart)
        {
            size *= ShrinkStep;
            Break(room.X);
        }
    }

    // Lines in the middle are about equally long: none holds a single word below a full one.
    private void Balance(float room)
    {
        int count = lines.Count;
        float tooNarrow = 0;
        for (int i = 0; i < 7; i++)
        {
            float middle = (tooNarrow + room) / 2;
            Break(middle);
            if (lines.Count > count || Needed.X > middle) tooNarrow = middle;
            else room = middle;
        }
        Break(room);
    }

    internal void Draw(in Brush brush, uint fill, uint edge = 0, float edgeWidth = 0, uint shadow = 0)
    {
        Matrix3x2 place = brush.Place;
        float seen = MathF.Sqrt(place.M11 * place.M11 + place.M12 * place.M12);
        // While a panel pops up, its letters grow as pictures; only what stays large gets larger letters.
        float grown = seen / brush.Scale;
        float step = grown > 1.35f ? MathF.Ceiling(grown * 2) / 2 : grown < 0.4f ? 0.5f : 1;
        float print = MathF.Min(brush.Scale * step * Atlas.Density, LargestPrint / Math.Max(size, 0.01f));
        bool sharp = place.M12 == 0 && place.M21 == 0 && place.M11 > 0 && place.M22 > 0
            && MathF.Abs(seen * Atlas.Density - print) < 0.002f * print;

        int cutSize = Math.Max(4, (int)MathF.Round(size * print * 4)), cutEdge = (int)MathF.Round(edgeWidth * size / hand.Size * print * 4);
        if (shadow >> 24 != 0)
        {
            int blur = Math.Max(1, (int)(cutSize * 0.05f));
            Brush lower = brush with { Place = Matrix3x2.CreateTranslation(0, size * 0.09f) * place };
            Put(lower, print, sharp, new(cutSize, cutEdge, blur, false, false, false), shadow, false);
        }
        if (cutEdge > 0 && edge >> 24 != 0) Put(brush, print, sharp, new(cutSize, cutEdge, 0, false, false, false), edge, false);
        Put(brush, print, sharp, new(cutSize, 0, 0, false, false, false), fill, true);
    }

    private void Put(in Brush brush, float print, bool sharp, Cut cut, uint color, bool ownColors)
    {
        // Half pixels matter where a stroke is only a few of them wide.
        bool halves = sharp && cut.Size < 40 * 4;
        float density = Atlas.Density;
        foreach (ref readonly Sign sign in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(signs))
        {
            if (sign.Kind is Kind.Blank or Kind.Break) continue;
            uint tint = ownColors && sign.Color != 0 ? sign.Color & 0xFFFFFF | (uint)((sign.Color >> 24) * (color >> 24) / 255) << 24 : color;
            Cut own = cut with { Bold = sign.Bold, Slants = hand.Slants };
            if (!sharp)
            {
                Print loose = sign.Glyph!.In(own);
                if (loose.Page is null) continue;
                var first = new Vector2(sign.At.X + loose.Left / print, sign.At.Y + loose.Top / print);
                brush.Paint(loose.Page, first, first + new Vector2(loose.Width, loose.Height) / print,
                    Uv(loose.X, loose.Y), Uv(loose.X + loose.Width, loose.Y + loose.Height), tint);
                continue;
            }
            Vector2 pen = Vector2.Transform(sign.At, brush.Place) * density;
            float left = halves ? MathF.Floor(pen.X * 2 + 0.5f) / 2 : MathF.Round(pen.X);
            bool half = left != MathF.Floor(left);
            Print fixedPrint = sign.Glyph!.In(own with { Half = half });
            if (fixedPrint.Page is null) continue;
            Vector2 low = new(MathF.Floor(left) + fixedPrint.Left, MathF.Round(pen.Y) + fixedPrint.Top);
            Vector2 high = (low + new Vector2(fixedPrint.Width, fixedPrint.Height)) / density;
            low /= density;
            (Vector2 uvLow, Vector2 uvHigh) = (Uv(fixedPrint.X, fixedPrint.Y), Uv(fixedPrint.X + fixedPrint.Width, fixedPrint.Y + fixedPrint.Height));
            brush.Put(fixedPrint.Page, tint,
                new(low, uvLow), new(new(low.X, high.Y), new(uvLow.X, uvHigh.Y)),
                new(high, uvHigh), new(new(high.X, low.Y), new(uvHigh.X, uvLow.Y)));
        }
    }

    private static Vector2 Uv(int x, int y) => new Vector2(x, y) / Atlas.PageSize;

    // ---- Letters of the text

    private void Read(string words)
    {
        signs.Clear();
        bool bold = hand.Bold;
        uint color = 0, outer = 0;
        for (int i = 0; i < words.Length;)
        {
            if (hand.Rich && words[i] == '<' && Tag(words.AsSpan(i), ref bold, ref color, ref outer) is > 0 and int length)
            {
                i += length;
                continue;
            }
            if (Rune.DecodeFromUtf16(words.AsSpan(i), out Rune letter, out int used) != System.Buffers.OperationStatus.Done)
                letter = Rune.ReplacementChar;
            i += used;
            if (letter.Value == '\r') continue;
            Kind kind = letter.Value switch
            {
                '\n' => Kind.Break,
                ' ' or '\t' or 0x3000 => Kind.Blank,
                _ => IsIdeograph(letter.Value) ? Kind.Ideograph : Kind.Letter,
            };
            if (hand.Rich && kind == Kind.Blank && signs is [.., { Kind: Kind.Blank }]) continue; // inside and outside of a tag
            Glyph? glyph = kind == Kind.Break ? null : hand.Font.Find(letter, hand.Size);
            signs.Add(new(glyph, kind, letter.Value, color, bold));
        }
    }

    // The length of a tag that is understood: <b>, <color=yellow>, <color="#FFCC00"> and their ends.
    private int Tag(ReadOnlySpan<char> text, ref bool bold, ref uint color, ref uint outer)
    {
        int end = text.IndexOf('>');
        if (end < 0) return 0;
        ReadOnlySpan<char> tag = text[1..end];
        if (tag is "b") bold = true;
        else if (tag is "/b") bold = hand.Bold;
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

    // ---- Lines

    private bool Centred => (int)hand.Align % 3 == 1;

    private float Height => ((lines.Count - 1) * hand.Font.LineHeight + hand.Font.CapHeight) * size;

    private void Break(float room)
    {
        lines.Clear();
        int start = 0, mayBreak = -1;
        float width = 0, widest = 0, widthAtBreak = 0;
        for (int i = 0; i < signs.Count; i++)
        {
            Sign sign = signs[i];
            if (sign.Kind == Kind.Break)
            {
                Close(i, i + 1, width);
                continue;
            }
            if (i > start && MayBreakBefore(i)) (mayBreak, widthAtBreak) = (i, width);
            width += Width(sign);
            if (!hand.Wraps || width <= room || sign.Kind == Kind.Blank || mayBreak < 0) continue;
            int next = mayBreak;
            Close(next, next, widthAtBreak);
            i = next - 1;
        }
        Close(signs.Count, signs.Count, width);
        Needed = new(widest, ((lines.Count - 1) * hand.Font.LineHeight + hand.Font.Ascent + hand.Font.Descent) * size);

        void Close(int end, int next, float full)
        {
            // Blanks at the end of a line take no room, nor at its beginning where they would push it out of the middle.
            int last = end;
            if (hand.Wraps) while (last > start && signs[last - 1].Kind == Kind.Blank) full -= Width(signs[--last]);
            if (hand.Wraps && Centred) while (start < last && signs[start].Kind == Kind.Blank) full -= Width(signs[start++]);
            lines.Add(new(start, end, full));
            widest = Math.Max(widest, full);
            (start, mayBreak, width) = (next, -1, 0);
        }
    }

    private float Width(in Sign sign) =>
        (sign.Kind == Kind.Blank ? betweenWords * size : 0) + (sign.Bold ? 2 * Glyph.BoldEdge * size : 0) + size * (hand.Steady && sign.Letter is >= '0' and <= '9' ? hand.Font.DigitRoom : sign.Glyph!.Advance);

    private bool MayBreakBefore(int at)
    {
        (Sign before, Sign here) = (signs[at - 1], signs[at]);
        if (here.Kind == Kind.Blank) return false;
        if (before.Kind == Kind.Blank) return true;
        if (before.Kind != Kind.Ideograph && here.Kind != Kind.Ideograph) return false;
        if ("、。，．」』）！？ーっゃゅょァィゥェォッャュョ・…:;!?,.)".Contains((char)here.Letter, StringComparison.Ordinal)
            || "「『（(".Contains((char)before.Letter, StringComparison.Ordinal)) return false;
        return breaksWords || "、。，．」』）！？・…".Contains((char)before.Letter, StringComparison.Ordinal) || BeginsWord(before.Letter, here.Letter);
    }

    // Endings and particles are Hiragana. What follows them in another script is a new word, but for the polite ご and お before it.
    private static bool BeginsWord(int before, int here) =>
        !IsHiragana(here) && (IsHiragana(before) ? before is not ('ご' or 'お') : IsKatakana(before) != IsKatakana(here) && before is not (>= '0' and <= '9'));

    private static bool IsHiragana(int letter) => letter is >= 0x3041 and <= 0x309F;

    private static bool IsKatakana(int letter) => letter is >= 0x30A1 and <= 0x30FF;

    private static bool IsIdeograph(int letter) => letter is >= 0x3001 and <= 0x9FFF or >= 0xFF00 and <= 0xFFEF;

    private void Stand(Vector2 box)
    {
        Font font = hand.Font;
        // In the middle stand the capitals, not their line with its room for accents.
        float y = ((int)hand.Align / 3) switch
        {
            0 => font.Ascent * size,
            1 => (box.Y - Height) / 2 + font.CapHeight * size,
            _ => box.Y - font.Descent * size - (lines.Count - 1) * font.LineHeight * size,
        };
        foreach (Line line in lines)
        {
            float x = ((int)hand.Align % 3) switch { 0 => 0, 1 => (box.X - line.Width) / 2, _ => box.X - line.Width };
            for (int i = line.Start; i < line.End; i++)
            {
                float room = Width(signs[i]), aside = (room - signs[i].Glyph!.Advance * size) / 2;
                signs[i] = signs[i] with { At = new(x + aside, y) };
                x += room;
            }
            End = new(x, y);
            y += font.LineHeight * size;
        }
    }

    private enum Kind : byte { Letter, Blank, Ideograph, Break }

    private readonly record struct Sign(Glyph? Glyph, Kind Kind, int Letter, uint Color, bool Bold)
    {
        public Vector2 At { get; init; }
    }

    private readonly record struct Line(int Start, int End, float Width);
}
