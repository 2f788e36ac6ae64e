using System.Numerics;
using Engine;
using SkiaSharp;

namespace Tests.Panels;

public sealed class TextTests : PanelGame
{
    private static (Vector2 Low, Vector2 High) TextBounds()
    {
        List<Quad> quads = Quads();
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (Quad quad in quads) (low, high) = (Vector2.Min(low, quad.A.Position), Vector2.Max(high, quad.C.Position));
        return (low, high);
    }

    [Theory]
    [InlineData("tl", 100, 100, true, true)]
    [InlineData("c", 200, 150, false, false)]
    [InlineData("br", 300, 200, true, true)]
    [InlineData("r", 300, 150, true, false)]
    public void Text_is_aligned_to_one_of_nine_positions(string align, float x, float y, bool atSide, bool atEdge)
    {
        Load($"text Word tl 50 50 100 50 text=HHH size=12 align={align}");
        (Vector2 low, Vector2 high) = TextBounds();
        float left = align.Contains('l', StringComparison.Ordinal) ? low.X : atSide ? high.X : (low.X + high.X) / 2;
        float top = !atEdge ? (low.Y + high.Y) / 2 : align[0] == 't' ? low.Y : high.Y;
        Assert.InRange(left, x - 4, x + 4);
        // There is room above capital letters for accents, and below them for descenders.
        Assert.InRange(top, y - (atEdge ? 10 : 2), y + (atEdge ? 10 : 2));
    }

    [Theory]
    [InlineData("wrap loose", "one two three four five six", 3, false)]
    [InlineData("loose", "one two three four five six", 1, false)]
    [InlineData("", "one two three four five six", 1, true)]
    [InlineData("wrap", "one two three four five six seven eight nine ten", 4, true)]
    [InlineData("loose", "one\\ntwo", 2, false)]
    [InlineData("wrap loose", "日本語の文には空白がありません", 3, false)]
    public void Long_text_wraps_or_shrinks_as_requested(string how, string words, int lines, bool shrinks)
    {
        SceneObject panel = Load($"text Word tl 0 0 80 50 text=\"{words}\" size=12 align=l {how}");
        int found = 1;
        Quad before = default;
        foreach (Quad quad in Quads())
        {
            if (before.Picture is not null && quad.A.Position.X < before.A.Position.X - 20) found++;
            before = quad;
        }
        Assert.Equal(lines, found);
        Text text = panel.FindChild("Word")!.Get<Text>()!;
        float lineHeight = text.TextSize.Y / lines;
        Assert.Equal(shrinks, lineHeight < 13.5f);
        if (how != "loose") Assert.InRange(text.TextSize.X, 1, 80.01f);
    }

    [Fact]
    public void Outline_shrinks_with_its_letters()
    {
        Assert.InRange(Edge(100) / Edge(600), 0.25f, 0.45f); // the letters become about a third as large

        static float Width(Quad quad) => quad.C.Position.X - quad.A.Position.X;

        float Edge(int room)
        {
            SceneObject panel = Load($"text Word tl 0 0 {room} 80 text=HHHHHH size=60 outline=000000 thick=9");
            List<Quad> quads = Quads();
            panel.IsActive = false;
            return Width(quads[0]) - Width(quads[^1]);
        }
    }

    [Theory]
    [InlineData("", "one two three four five", "onetwothree fourfive")]
    [InlineData("", "Lost\\n  again", "Lost again")]
    [InlineData("", "泥棒にビンを5本当てろ", "泥棒にビンを 5本当てろ")]
    [InlineData("align=l", "ラッキーホイールを回す", "ラッキーホイールを 回す")]
    public void Lines_of_wrapped_text_have_similar_lengths_and_keep_words_whole(string how, string words, string lines)
    {
        Load($"text Word tl 0 0 110 50 text=\"{words}\" size=12 wrap {how}");
        List<Quad> letters = Quads();
        string[] wanted = lines.Split(' ');
        List<int> found = [];
        for (int i = 0; i < letters.Count; i++)
            if (i == 0 || letters[i].A.Position.X < letters[i - 1].A.Position.X - 20) found.Add(1);
            else found[^1]++;
        Assert.Equal(wanted.Select(static line => line.Length), found);
        if (how.Length > 0) return;
        int first = found[0];
        Assert.Equal(letters[0].A.Position.X + letters[first - 1].C.Position.X, letters[first].A.Position.X + letters[^1].C.Position.X, 8f);
    }

    [Fact]
    public void Markup_works_in_rich_texts_but_not_in_player_names()
    {
        SceneObject panel = Load("text Name t 0 0 300 20 loose\nrich Need t 0 40 300 20 loose color=FFFFFF");
        Text name = panel.FindChild("Name")!.Get<Text>()!, need = panel.FindChild("Need")!.Get<Text>()!;
        name.Value = "<b>Bob</b>";
        Assert.Equal(10, Quads().Count);
        name.Value = "";

        need.Value = "a<color=\"yellow\"><b> 5 </b></color>b<x>";
        Assert.Equal([0xFFFFFFFF, 0xFF04EBFF, 0xFFFFFFFF, 0xFFFFFFFF, 0xFFFFFFFF, 0xFFFFFFFF], Quads().Select(q => q.ColorBytes));
    }

    [Fact]
    public void Letters_missing_in_the_games_fonts_come_from_system_fonts()
    {
        SKFontManager machine = SKFontManager.Default;
        Load("text Name t 0 0 300 20 text=Иван loose");
        // A minimal system has no fonts.
        if (machine.FontFamilies.Any(family => machine.MatchFamily(family).ContainsGlyph('И'))) Assert.Equal(4, Quads().Count);
    }

    [Fact]
    public void Panel_texts_are_updated_when_the_language_changes()
    {
        Text title = Load("text Title c 0 0 100 20 key=Resume").FindChild("Title")!.Get<Text>()!;
        Assert.Equal("Resume", title.Value);
        Panel.Translator = static key => $"{key} auf Deutsch";
        int letters = Quads().Count;
        Assert.Equal("Resume auf Deutsch".Count(c => c != ' '), letters);
        title.Value = "fixed";
        Panel.Translator = static key => key;
        Assert.Equal("fixed", title.Value);
    }

    [Fact]
    public void Letters_match_the_resolution_and_the_pixels_of_the_window()
    {
        Load("text Word tl 10.3 20.7 100 20 text=Ag size=12");
        Quad plain = Quads()[0];
        Display.PixelDensity = 1.5f;
        Assert.Equal(plain, Quads()[0]);           // not updated yet, because the window may still be resized
        for (int i = 0; i < 20; i++) Display.UpdateQuadLists();
        Quad quad = Quads()[0];
        float across = (quad.C.Uv.X - quad.A.Uv.X) * quad.Picture!.Width;
        Assert.Equal(across, (quad.C.Position.X - quad.A.Position.X) * 1.5f, 2);
        Assert.Equal(0, quad.A.Position.X * 1.5f % 1, 2);
        Display.PixelDensity = 1;
        for (int i = 0; i < 20; i++) Display.UpdateQuadLists();
    }
}
