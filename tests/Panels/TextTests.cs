/*
 * Checks how panel texts are laid out and rendered, by measuring the quads that a short panel
 * description produces. A test passes the description to LoadPanel, reads the result with
 * GetQuads, and derives alignment, line breaks and letter widths from positions, or the identity
 * of a glyph from its place in the atlas. Descriptions count in panel units and quads in screen
 * pixels, two per unit, so 50 becomes 100. GetQuads covers the active panels together, so helpers
 * that load several panels hide each one after measuring it. The window scale and Panel.Translator
 * are static, so tests that change them set them back at their end.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace Tests.Panels;

public sealed class TextTests : PanelGame
{
    /// <summary>
    /// Merges the extents of the drawn letters into one rectangle in screen pixels. Without quads,
    /// the start values remain and the range checks of the caller fail.
    /// </summary>
    private static (Vector2 Low, Vector2 High) GetTextBounds()
    {
        List<Quad> quads = GetQuads();
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (Quad quad in quads) (low, high) = (Vector2.Min(low, quad.A.Position), Vector2.Max(high, quad.C.Position));
        return (low, high);
    }

    [Theory]
    [InlineData("tl", 100, 100)]
    [InlineData("c", 200, 150)]
    [InlineData("br", 300, 200)]
    [InlineData("r", 300, 150)]
    public void Text_is_aligned_to_the_requested_sides(string alignment, float expectedX, float expectedY)
    {
        // The box starts at 50, 50 and measures 100 by 50 units, which is 100 to 300 by 100 to 200
        // pixels. This is why "c" expects 200, 150.
        LoadPanel($"text Word tl 50 50 100 50 text=HHH size=12 align={alignment}");
        (Vector2 low, Vector2 high) = GetTextBounds();
        Vector2 center = (low + high) / 2;
        // The edge that the alignment names is measured, because the opposite edge depends on the
        // letter widths. "r" uses the default of both switches: the right edge and the vertical
        // center.
        float measuredX = alignment switch { "tl" => low.X, "c" => center.X, _ => high.X };
        float measuredY = alignment switch { "tl" => low.Y, "br" => high.Y, _ => center.Y };
        Assert.InRange(measuredX, expectedX - 4, expectedX + 4);

        // At the top and at the bottom, there is room for accents and descenders, which capital letters don't have.
        float tolerance = alignment is "tl" or "br" ? 10 : 2;
        Assert.InRange(measuredY, expectedY - tolerance, expectedY + tolerance);
    }

    [Theory]
    [InlineData("wrap noshrink", "one two three four five six", 3, false)]
    [InlineData("noshrink", "one two three four five six", 1, false)]
    [InlineData("", "one two three four five six", 1, true)]
    [InlineData("wrap", "one two three four five six seven eight nine ten", 4, true)]
    [InlineData("noshrink", "one\\ntwo", 2, false)]
    [InlineData("wrap noshrink", "日本語の文には空白がありません", 3, false)]
    public void Long_text_wraps_or_shrinks_as_requested(string textOptions, string textValue, int expectedLineCount, bool expectedToShrink)
    {
        SceneObject panel = LoadPanel($"text Word tl 0 0 80 50 text=\"{textValue}\" size=12 align=l {textOptions}");
        int lineCount = 1;
        Quad previousQuad = default;
        foreach (Quad quad in GetQuads())
        {
            // A new line shows as a jump to the left by more than 20 pixels, so small backward
            // steps between neighbors don't count. The default quad has no picture, which keeps
            // the first letter from counting as a break.
            if (previousQuad.Picture is not null && quad.A.Position.X < previousQuad.A.Position.X - 20) lineCount++;
            previousQuad = quad;
        }
        Assert.Equal(expectedLineCount, lineCount);
        Text text = panel.FindChild("Word")!.Get<Text>()!;
        // The division is only meaningful because the line count was checked before. Four lines in
        // a box of 50 units can have at most 12.5 units each, below the limit of 13.5, while three
        // unshrunk lines still fit.
        float lineHeight = text.TextSize.Y / expectedLineCount;
        Assert.Equal(expectedToShrink, lineHeight < 13.5f);
        // With "noshrink" alone, nothing keeps a line within the 80 units of the box. In the other
        // cases, wrapping or shrinking must do so.
        if (textOptions != "noshrink") Assert.InRange(text.TextSize.X, 1, 80.01f);
    }

    [Fact]
    public void Outline_shrinks_with_its_letters()
    {
        Assert.InRange(MeasureOutlineWidth(100) / MeasureOutlineWidth(600), 0.25f, 0.45f); // the letters become about a third as large

        static float GetWidth(Quad quad) => quad.C.Position.X - quad.A.Position.X;

        // Compares the first quad, which belongs to the outline, with the last one, which belongs
        // to a letter. As all letters are the same, their own width cancels out and the extra
        // width of the outline remains.
        float MeasureOutlineWidth(int textWidth)
        {
            SceneObject panel = LoadPanel($"text Word tl 0 0 {textWidth} 80 text=HHHHHH size=60 outline=000000 outlinewidth=9");
            List<Quad> quads = GetQuads();
            // Hidden so that the quads of the next measurement belong to its own panel only.
            panel.IsActive = false;
            return GetWidth(quads[0]) - GetWidth(quads[^1]);
        }
    }

    [Theory]
    [InlineData("", "one two three four five", "onetwothree fourfive")]
    [InlineData("", "Lost\\n  again", "Lost again")]
    [InlineData("", "泥棒にビンを5本当てろ", "泥棒にビンを 5本当てろ")]
    [InlineData("align=l", "ラッキーホイールを回す", "ラッキーホイールを 回す")]
    public void Lines_of_wrapped_text_have_similar_lengths_and_keep_words_whole(string textOptions, string text, string expectedText)
    {
        LoadPanel($"text Word tl 0 0 110 50 text=\"{text}\" size=12 wrap {textOptions}");
        List<Quad> letters = GetQuads();
        // The spaces in the expected text separate lines, not words. Spaces aren't drawn, so
        // "onetwothree fourfive" stands for lines of 11 and 8 quads.
        string[] expectedLines = expectedText.Split(' ');
        List<int> lineLengths = [];
        for (int i = 0; i < letters.Count; i++)
            if (i == 0 || letters[i].A.Position.X < letters[i - 1].A.Position.X - 20) lineLengths.Add(1);
            else lineLengths[^1]++;
        Assert.Equal(expectedLines.Select(static line => line.Length), lineLengths);
        // The check below only holds for centered lines, and the cases with options are aligned to
        // the left.
        if (textOptions.Length > 0) return;
        int firstLineLength = lineLengths[0];
        // The left plus the right edge of a line is twice its center, so a tolerance of 8 lets the
        // centers of the two lines differ by 4 pixels.
        Assert.Equal(letters[0].A.Position.X + letters[firstLineLength - 1].C.Position.X,
            letters[firstLineLength].A.Position.X + letters[^1].C.Position.X, 8f);
    }

    [Fact]
    public void Markup_works_in_rich_texts_but_not_in_player_names()
    {
        SceneObject panel = LoadPanel("text Name t 0 0 300 20 noshrink\nrich Need t 0 40 300 20 noshrink color=FFFFFF");
        Text nameText = panel.FindChild("Name")!.Get<Text>()!, richText = panel.FindChild("Need")!.Get<Text>()!;
        nameText.Value = "<b>Bob</b>";
        // The tags are drawn as plain letters: 3 for the opening tag, 3 for the name and 4 for the
        // closing tag.
        Assert.Equal(10, GetQuads().Count);
        // Emptied so that the next quads come from the rich text alone.
        nameText.Value = "";

        richText.Value = "a<color=\"yellow\"><b> 5 </b></color>b<x>";
        // The six quads are a, 5, b and the three characters of the unknown tag, which stays
        // visible. Spaces have no quads. The highest byte is the opacity and the lowest is red, so
        // 0xFF04EBFF is an opaque yellow.
        Assert.Equal([0xFFFFFFFF, 0xFF04EBFF, 0xFFFFFFFF, 0xFFFFFFFF, 0xFFFFFFFF, 0xFFFFFFFF], GetQuads().Select(quad => quad.ColorBytes));
    }

    [Fact]
    public void Letters_missing_in_the_games_fonts_come_from_system_fonts()
    {
        LoadPanel("text Name t 0 0 300 20 text=გიო noshrink");
        // Three places in the atlas mean three different glyphs. The check is skipped where no
        // installed font has the letter.
        if (IsInSystemFont('გ')) Assert.Equal(3, GetQuads().DistinctBy(static quad => quad.A.Uv).Count());
    }

    // The first letter doesn't exist, and the second one is invisible.
    [Fact]
    public void Letters_that_no_font_contains_are_drawn_as_squares()
    {
        LoadPanel("text Name t 0 0 300 20 text=\u0378\uFE0F\u0378 noshrink");
        Assert.Equal(2, GetQuads().Count);
    }

    [Theory]
    [InlineData("שלום", "םולש")]
    [InlineData("Ali שלום", "Aliםולש")]
    [InlineData("שלום12", "12םולש")]
    public void Hebrew_is_written_from_right_to_left(string text, string expectedLetters)
    {
        // Quads are compared from left to right by width, since they don't tell their letter. The
        // expected widths come from measuring the letters one at a time, and 1 pixel of difference
        // is allowed for rounding.
        Assert.Equal(expectedLetters.Select(letter => MeasureLetters($"{letter}")[0]), MeasureLetters(text), static (a, b) => MathF.Abs(a - b) <= 1);

        List<float> MeasureLetters(string letters)
        {
            SceneObject panel = LoadPanel($"text Name t 0 0 300 40 text=\"{letters}\" size=30 noshrink");
            List<float> widths = [.. GetQuads().Select(static quad => quad.C.Position.X - quad.A.Position.X)];
            panel.IsActive = false;
            return widths;
        }
    }

    [Fact]
    public void Arabic_letters_are_joined()
    {
        LoadPanel("text Name t 0 0 300 20 text=ببب noshrink");
        // The same letter looks different at the start, in the middle and at the end of a joined
        // word, so three equal letters need three glyphs. Unjoined, they would share one.
        if (IsInSystemFont('ب')) Assert.Equal(3, GetQuads().DistinctBy(static quad => quad.A.Uv).Count());
    }

    // A minimal system has no fonts.
    private static bool IsInSystemFont(char letter) =>
        SKFontManager.Default.FontFamilies.Any(family => SKFontManager.Default.MatchFamily(family).ToFont().ContainsGlyph(letter));

    // The heavier of the two Japanese fonts fills most of a letter's area. In a small window, its strokes would run together.
    [Theory]
    [InlineData(20, 1, true)]
    [InlineData(20, 0.5f, false)]
    [InlineData(14, 1, false)]
    public void Japanese_letters_are_only_heavy_if_they_are_large_enough(int fontSize, float windowPixelsPerScreenPixel, bool isHeavy)
    {
        // Set before loading, so that the letter is rendered for this scale. Size 20 is 40 window
        // pixels at scale 1 but 20 at scale 0.5, and size 14 is 28. Only the 40 pixels are
        // expected to be heavy.
        ResizeWindow(windowPixelsPerScreenPixel);
        LoadPanel($"text Word tl 0 0 100 30 text=備 size={fontSize} noshrink");
        Quad quad = Assert.Single(GetQuads());
        Picture atlasPage = quad.Picture!;
        int left = (int)(quad.A.Uv.X * atlasPage.Width), right = (int)(quad.C.Uv.X * atlasPage.Width);
        int top = (int)(quad.A.Uv.Y * atlasPage.Height), bottom = (int)(quad.C.Uv.Y * atlasPage.Height);
        // Averages the opacity over the letter's area in the atlas. A pixel has four bytes, and
        // the last one is its alpha.
        double coverage = Enumerable.Range(top, bottom - top)
            .SelectMany(y => Enumerable.Range(left, right - left).Select(x => atlasPage.Pixels[(y * atlasPage.Width + x) * 4 + 3] / 255.0)).Average();
        Assert.Equal(isHeavy, coverage > 0.55);
        ResizeWindow(1);
    }

    [Theory]
    [InlineData('0')]
    [InlineData('W')]
    [InlineData('備')]
    public void Huge_letters_are_drawn_completely_with_their_shadow(char letter)
    {
        LoadPanel($"text Word tl 0 0 900 900 text={letter} size=600 outline=000000 shadow=000000FF noshrink");
        Assert.All(GetQuads(), static quad =>
        {
            Picture atlasPage = quad.Picture!;
            // The end of the area is exclusive, so its last column and row are one less. Rounding
            // is needed because a texture coordinate times the page size can land just below a
            // whole number.
            int right = (int)MathF.Round(quad.C.Uv.X * atlasPage.Width) - 1, bottom = (int)MathF.Round(quad.C.Uv.Y * atlasPage.Height) - 1;
            // The last column and the last row must be nearly transparent. A glyph or shadow that
            // was cut off would have opaque pixels there.
            for (int y = (int)MathF.Round(quad.A.Uv.Y * atlasPage.Height); y <= bottom; y++) Assert.InRange(GetAlpha(right, y), 0, 8);
            for (int x = (int)MathF.Round(quad.A.Uv.X * atlasPage.Width); x <= right; x++) Assert.InRange(GetAlpha(x, bottom), 0, 8);
            int GetAlpha(int x, int y) => atlasPage.Pixels[(y * atlasPage.Width + x) * 4 + 3];
        });
    }

    [Fact]
    public void Panel_texts_are_updated_when_the_language_changes()
    {
        Text title = LoadPanel("text Title c 0 0 100 20 key=Resume").FindChild("Title")!.Get<Text>()!;
        Assert.Equal("Resume", title.Value);
        Panel.Translator = static key => $"{key} auf Deutsch";
        int letters = GetQuads().Count;
        Assert.Equal("Resume auf Deutsch".Count(character => character != ' '), letters);
        // A value set by code replaces the key, so the next change of the translator must leave it
        // alone. That change also restores untranslated keys for other tests.
        title.Value = "fixed";
        Panel.Translator = static key => key;
        Assert.Equal("fixed", title.Value);
    }

    [Fact]
    public void Letters_match_the_resolution_and_the_pixels_of_the_window()
    {
        // The left edge of the box is at 10.3 units, which is 30.9 window pixels at scale 1.5, so
        // the letter can only start on a whole pixel if it is snapped.
        LoadPanel("text Word tl 10.3 20.7 100 20 text=Ag size=12");
        Quad quadBefore = GetQuads()[0];
        // Set directly instead of with ResizeWindow, to observe the state before the update.
        UserInterface.WindowPixelsPerScreenPixel = 1.5f;
        Assert.Equal(quadBefore, GetQuads()[0]);           // not updated yet, because the window may still be resized
        // The new scale takes effect after some updates without a further change, and 20 are
        // enough.
        for (int i = 0; i < 20; i++) UserInterface.UpdateQuadLists();
        Quad quad = GetQuads()[0];
        float picturePixels = (quad.C.Uv.X - quad.A.Uv.X) * quad.Picture!.Width;
        // One atlas pixel must cover exactly one window pixel, or the letter would be blurred.
        Assert.Equal(picturePixels, (quad.C.Position.X - quad.A.Position.X) * 1.5f, 2);
        Assert.Equal(0, quad.A.Position.X * 1.5f % 1, 2);
        ResizeWindow(1);
    }

    // A page has room for four digits of this size.
    [Fact]
    public void Large_digits_are_only_rendered_when_they_are_needed()
    {
        ResizeWindow(1.5f); // begins a new page
        LoadPanel("text Seconds tl 0 0 600 300 text=09 size=200 noshrink");
        List<Quad> quads = GetQuads();
        // If all ten digits were rendered in advance, four per page, 0 and 9 would end up on
        // different pages.
        Assert.Same(quads[0].Picture, quads[1].Picture);
        ResizeWindow(1);
    }
}
