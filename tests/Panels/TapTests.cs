using System.Numerics;
using Engine;

namespace Tests.Panels;

public sealed class TapTests : PanelGame
{
    private static readonly Vector2 middle = new(320, 480);

    [Theory]
    [InlineData("btn Upper c 0 0 60 60 click=HS_Open", "open Upper")]
    [InlineData("btn Upper c 0 0 60 60 dead", "")]                          // it still covers what lies below
    [InlineData("img Upper c 0 0 60 60 sprite=UI/tint", "open Lower")]      // pictures let taps through
    [InlineData("img Upper c 0 0 60 60 sprite=UI/tint solid", "")]
    [InlineData("text Upper c 0 0 60 60 text=Resume", "open Lower")]
    [InlineData("obj Box c 0 0 60 60 off\n  btn Upper c 0 0 60 60 click=HS_Open", "open Lower")]
    [InlineData("btn Upper c 0 0 60 60 click=HS_Open unseen", "open Lower")]
    [InlineData("obj Box c 60 0 60 60\n  btn Upper l -90 0 60 60 click=HS_Open", "open Upper")]
    public void Touches_reach_widgets_from_the_top_panel_down(string above, string called)
    {
        Load(above, "order=5");
        Load("btn Lower c 0 0 60 60 click=HS_Open", "order=-5"); // built later, but lower
        Tap(middle);
        Assert.Equal(called, string.Join(' ', ProofScreens.Called));
    }

    [Theory]
    [InlineData("btn Go c 0 0 60 60 dead", "Proof/Go doesn't hear a press: it is switched off")]
    [InlineData("btn Go c 0 0 60 60\nimg Veil full solid", "a finger meets Proof/Veil, which is no button")]
    public void Whoever_asks_why_a_press_did_nothing_finds_it_in_the_log(string widgets, string reason)
    {
        List<string> told = [];
        Log.Written += hear;
        Load(widgets);
        Tap(middle);
        Log.Written -= hear;
        Assert.Equal([reason], told);

        void hear(LogLevel level, string line) => told.Add(line);
    }

    [Fact]
    public void Two_buttons_at_once_are_one_tap_and_nothing_is_reached_past_a_card()
    {
        SceneObject panel = Load("btn One c 0 0 60 60 click=HS_Open\nbtn Two c 70 0 60 60 click=HS_Open\nobj Card c 0 200 80 80 off back=HS_Open");
        (Vector2 one, Vector2 two) = (Middle(panel.Child("One")!), Middle(panel.Child("Two")!));
        foreach (int apart in (int[])[0, 5])
        {
            Input.Hand(new(0, TouchPhase.Began, one, 1));
            Input.Hand(new(1, TouchPhase.Began, two, 1));
            Step();
            Input.Hand(new(1, TouchPhase.Ended, two, 1));
            if (apart > 0) Step(apart);
            Input.Hand(new(0, TouchPhase.Ended, one, 1));
            Step();
        }
        Assert.Equal(["open Two", "open Two"], ProofScreens.Called);

        panel.Child("Card")!.Active = true;
        Tap(one);
        Assert.Equal(2, ProofScreens.Called.Count);
    }

    [Fact]
    public void A_tap_begins_and_ends_on_the_same_widget()
    {
        SceneObject panel = Load("btn One c 0 0 60 60 click=HS_Open\nbtn Two c 70 0 60 60 click=HS_Open");
        (Vector2 one, Vector2 two) = (Middle(panel.Child("One")!), Middle(panel.Child("Two")!));

        Touch(TouchPhase.Began, one);
        Assert.Equal("One", Taps.Selected!.Name);
        Touch(TouchPhase.Ended, two);              // dragged off
        Touch(TouchPhase.Began, two);
        Touch(TouchPhase.Moved, one);
        Touch(TouchPhase.Ended, two);              // and back again
        Assert.Equal(["open Two"], ProofScreens.Called);

        Touch(TouchPhase.Began, one);
        panel.Child("One")!.Active = false;        // hidden meanwhile
        Touch(TouchPhase.Ended, one);
        Touch(TouchPhase.Began, two);
        Touch(TouchPhase.Cancelled, two);
        Touch(TouchPhase.Ended, two);
        Assert.Single(ProofScreens.Called);
        Assert.Equal("Two", Taps.Selected!.Name);

        Touch(TouchPhase.Began, new(5, 5));
        Assert.Null(Taps.Selected);
    }

    [Fact]
    public void Handlers_get_their_argument_and_the_panels_own_class_comes_first()
    {
        Add<ProofScreens>();
        SceneObject panel = Load("""
            panel Alert class=ProofAlert start=on
            btn A tl 0 0 40 40 click=Close
            btn B tl 50 0 40 40 click=HS_Stay(true)
            btn C tl 100 0 40 40 click=HS_Level(7)
            btn D tl 150 0 40 40 click=ProofScreens::HS_Level(7)
            btn E tl 200 0 40 40 click=HS_Slip
            """);
        ProofScreens.Called.Clear();
        foreach (SceneObject button in panel.Children) Tap(button);
        Assert.Equal(["close Alert", "stay True", "own level 7", "level 7"], ProofScreens.Called);
        Assert.Contains("E", Assert.Single(Errors), StringComparison.Ordinal);
        Errors.Clear();
    }

    private sealed class Watcher : Component
    {
        public int Touches;

        public override void FrameStep() => Touches += Input.Touches.Count;
    }

    [Fact]
    public void Touches_reach_the_game_even_over_a_widget()
    {
        Load("btn Pause c 0 0 60 60 click=HS_Open");
        Watcher watcher = Add<Watcher>();
        Tap(middle);
        Assert.Equal(2, watcher.Touches);
        Assert.Single(ProofScreens.Called);
    }

    private SceneObject LoadList(int rows) => Load($"""
        scroll List c 0 0 200 100
          obj Viewport full 0 0 0 0
            obj Content t 0 0 200 10 rows=0 pivot=0.5,1
        {string.Join('\n', Enumerable.Range(0, rows).Select(i => $"      btn {i} t 0 0 200 40 click=HS_Open sprite=UI/plate"))}
        btn Below c 0 -80 200 40 click=HS_Open
        """).Child("List")!;

    [Fact]
    public void A_finger_that_drags_a_list_taps_nothing_and_the_list_glides_on()
    {
        SceneObject list = LoadList(10), content = list.Child("Viewport/Content")!;
        Step();
        float top = content.LocalPosition.Y;
        Touch(TouchPhase.Began, middle);
        Touch(TouchPhase.Moved, middle + new Vector2(0, 30));
        Touch(TouchPhase.Moved, middle + new Vector2(0, 60));
        Assert.Equal(top + 30, content.LocalPosition.Y, 3);
        Touch(TouchPhase.Ended, middle + new Vector2(0, 60));
        StepSeconds(0.5);
        Assert.True(content.LocalPosition.Y > top + 45, "it glides");
        Assert.Empty(ProofScreens.Called);

        // Rows that have left the window catch nothing, what lies there does.
        Tap(middle + new Vector2(0, -160));
        Assert.Equal(["open Below"], ProofScreens.Called);
    }

    [Theory]
    [InlineData(10, 400, 300)]     // far beyond the end: the last row rests at the lower edge
    [InlineData(10, -90, 0)]
    [InlineData(2, 60, 0)]         // a short list rests at its top
    public void A_list_comes_back_from_beyond_its_ends(int rows, float drag, float rest)
    {
        SceneObject content = LoadList(rows).Child("Viewport/Content")!;
        Step();
        float top = content.LocalPosition.Y;
        for (int i = 0; i < 3; i++) Swipe(middle, new(0, drag));
        StepSeconds(4);
        Assert.Equal(top + rest, content.LocalPosition.Y, 2);
    }

    [Fact]
    public void A_wheel_turns_the_list_below_the_mouse_and_stops_at_its_ends()
    {
        SceneObject content = LoadList(10).Child("Viewport/Content")!;
        Step();
        float top = content.LocalPosition.Y;
        Assert.Equal(40, Roll(middle, -1));
        Assert.Equal(40, Roll(new(5, 5), -1));
        Assert.Equal(300, Roll(middle, -50));
        Assert.Equal(0, Roll(middle, 50));

        float Roll(Vector2 at, float notches)
        {
            Input.Roll(at, notches);
            Step();
            return MathF.Round(content.LocalPosition.Y - top, 3);
        }
    }

    [Fact]
    public void Keys_begin_on_the_largest_button_of_the_panel_that_takes_them()
    {
        Load("btn Pause tl 0 0 40 40 click=HS_Open", "order=9");
        Load("""
            btn Gone c 0 25 200 90 click=HS_Open dead
            btn Resume c 0 50 100 40 sprite=UI/btn_wide_blue click=HS_Open
            btn Boost c 0 0 120 40 sprite=UI/btn_wide_blue click=HS_Open
            btn Quit c 0 -50 100 40 sprite=UI/btn_wide_blue click=HS_Open
            """, "pointer=Images/UI/hand_Tap");
        int withoutHand = Quads().Count;
        Load("img Hint tl 0 0 8 8 sprite=UI/plus hint", "order=-5");
        Assert.True(hints());
        Press(Key.Space);                       // meant for what was there before
        StepSeconds(0.6);
        Press(Key.Space, Key.Down, Key.Enter, Key.Down, Key.Left, Key.Up, Key.Up, Key.Enter);
        Assert.Equal(["open Boost", "open Quit", "open Resume"], ProofScreens.Called);
        Assert.Equal((withoutHand + 1, false), (Quads().Count, hints())); // one hand is enough
        Touch(TouchPhase.Began, new(5, 5));
        Assert.Equal((withoutHand + 1, true), (Quads().Count, hints()));

        static bool hints() => Quads().Exists(static quad => Edges(quad) == (0, 0, 16, 16));
    }

    [Fact]
    public void From_a_wide_button_an_arrow_leads_to_the_row_below_it_and_not_beyond()
    {
        Load("""
            btn Ready c 0 100 290 110 click=HS_Open
            btn Shop c -78 20 148 36 click=HS_Open
            btn Free c 79 20 148 36 click=HS_Open
            btn Share c 20 -25 40 40 click=HS_Open
            """, "pointer=Images/UI/hand_Tap");
        Press(Key.Space, Key.Down, Key.Enter);
        Assert.Equal("open Shop", string.Join(' ', ProofScreens.Called));
    }

    [Fact]
    public void The_hand_is_where_it_was_when_a_card_has_gone_and_on_the_next_button_when_its_own_has()
    {
        SceneObject panel = Load("""
            obj List full
              btn One c 0 110 60 40 click=HS_Open
              btn Two c 0 50 60 40 click=HS_Open
              btn Three c 0 0 60 40 click=HS_Open
              btn Other c 0 -100 200 40 click=HS_Open
            obj Question full off back=HS_Open
              btn No c 0 0 100 40 click=HS_Open
            """, "pointer=Images/UI/hand_Tap");
        (SceneObject list, SceneObject question) = (panel.Child("List")!, panel.Child("Question")!);
        Press(Key.Up, Key.Up, Key.Up, Key.Enter);
        (list.Active, question.Active) = (false, true);
        hammer();
        (list.Active, question.Active) = (true, false);
        hammer();
        list.Child("Two")!.Active = false;
        hammer();
        Assert.Equal(["open Two", "open No", "open Two", "open Three"], ProofScreens.Called);

        // However fast he does, he sees the hand before it taps.
        static void hammer()
        {
            int called = ProofScreens.Called.Count, seen = 0;
            for (int i = 0; i < 60 && ProofScreens.Called.Count == called; i++)
            {
                Press(Key.Enter);
                seen += Quads().Count;
            }
            Assert.InRange(seen, 6, 60);
        }
    }

    [Fact]
    public void An_arrow_brings_in_the_whole_row_in_which_its_button_lies_and_leaves_the_list_only_for_what_lies_that_way()
    {
        string rows = string.Concat(Enumerable.Range(0, 5).Select(static row => $"\n    img {row} t 0 0 200 90\n      btn Buy r 0 0 60 40 click=HS_Open"));
        SceneObject list = Load(
            "btn Tab c -40 140 60 40 click=HS_Open\nscroll List c 0 0 200 200\n  obj Rows t 0 0 200 0 rows=10 pivot=0.5,1" + rows, "pointer=Images/UI/hand_Tap").Child("List")!;
        Step();
        Press(Key.Down, Key.Down, Key.Down, Key.Down, Key.Down, Key.Down, Key.Left, Key.Enter);
        Assert.Equal(["open Buy"], ProofScreens.Called);
        Assert.Equal(lowEdge(list), lowEdge(list.Child("Rows/4")!), 0.1f);

        static float lowEdge(SceneObject widget) => Middle(widget).Y - widget.Get<Widget>()!.Size.Y / 2 * Canvas.Scale;
    }

    [Theory]
    [InlineData("", "")]
    [InlineData("\nobj Hand c 0 -80 20 20 hint", "open Small")]
    public void The_first_key_only_shows_the_hand_unless_a_hint_has_shown_the_way(string hint, string called)
    {
        Load("btn Large c 0 0 200 80 click=HS_Open\nbtn Small c 0 -80 60 40 click=HS_Open" + hint, "pointer=Images/UI/hand_Tap");
        Press(Key.Enter);
        Assert.Equal(called, string.Join(' ', ProofScreens.Called));
    }

    [Theory]
    [InlineData(Key.Down)]
    [InlineData(Key.Enter)]
    public void Enter_writes_into_a_field_and_the_next_key_leads_on(Key next)
    {
        SceneObject panel = Load("""
            input Name c 0 0 100 60
            btn Ok c 0 -80 60 40 click=HS_Open
            """, "pointer=Images/UI/hand_Tap");
        Press(Key.Down, Key.Enter);
        Input.Type('A');
        Step();
        Press(next);
        StepSeconds(0.6);
        Press(Key.Enter);
        Assert.Equal(("A", "open Ok"), (panel.Child("Name")!.Get<InputField>()!.Words, string.Join(' ', ProofScreens.Called)));
    }

    private static void Press(params ReadOnlySpan<Key> keys)
    {
        foreach (Key key in keys)
        {
            Input.Press(key);
            Input.Release(key);
            Step();
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_field_of_the_top_card_takes_letters_until_the_back_key_which_closes_nothing_else(bool taps)
    {
        SceneObject panel = Load("""
            panel Alert class=ProofAlert back=Close
            input Name c 0 0 100 30 limit=5 click=HS_Open
              text Placeholder c 0 0 90 20 text="Your name"
              text Letters c 0 0 90 20
            """);
        ProofScreens.Called.Clear();
        InputField field = panel.Child("Name")!.Get<InputField>()!;
        SceneObject card = Load("panel Card class=ProofAlert order=5 back=Close");
        ProofScreens.Called.Clear();
        Type("lost");
        card.Active = false;
        if (taps) Tap(field.Object);
        Type("Änne\b\bnaXY");
        Assert.Equal("ÄnnaX", field.Words);
        Assert.Equal("ÄnnaX", panel.Child("Name/Letters")!.Get<Text>()!.Words);
        Assert.False(panel.Child("Name/Placeholder")!.Get<Text>()!.On);
        Assert.Equal([taps ? "open Name" : "open "], ProofScreens.Called);

        Input.Release(Key.Back);
        Step();
        Assert.Null(InputField.Writing);
        Assert.Single(ProofScreens.Called);
        Input.Release(Key.Back);
        Step();
        Assert.Equal("close Alert", ProofScreens.Called[^1]);

        static void Type(string letters)
        {
            foreach (char letter in letters) Input.Type(letter);
            Step();
        }
    }

    [Fact]
    public void The_back_key_goes_to_the_top_card_alone_and_waits_until_it_has_come()
    {
        SceneObject screen = Load("panel Screen class=ProofAlert order=-60 back=HS_Level(1)");
        SceneObject card = Load("""
            panel Card class=ProofAlert order=-40
            obj Body full clips=AlertAppear back=HS_Level(2)
              obj Question full off back=HS_Level(3)
            """);
        Load("panel Toast order=16\nobj Words full"); // nobody closes a toast
        SceneObject question = card.Child("Body")!.Child("Question")!;
        ProofScreens.Called.Clear();

        Back();
        Assert.Empty(ProofScreens.Called);
        StepSeconds(2);
        question.Active = true;
        Back();
        question.Active = false;
        Assert.Equal(card.Child("Body"), Cards.Top);
        Back();
        card.Active = false;
        Back();
        screen.Active = false;
        Back();
        Assert.Equal(["own level 3", "own level 2", "own level 1"], ProofScreens.Called);
        Assert.Null(Cards.Top);

        static void Back()
        {
            Input.Release(Key.Back);
            StepSeconds(0.3);
        }
    }

    [Theory]
    [InlineData(false, 0.15, 0, 1)]
    [InlineData(false, 0.3, 0, 2)]
    [InlineData(false, 0.05, 80, 2)] // he knows his way
    [InlineData(true, 0.15, 0, 1)]
    [InlineData(true, 0.3, 0, 2)]
    public void The_second_press_of_a_double_click_does_not_mean_the_screen_that_the_first_has_opened(bool byKey, double between, float aside, int pressed)
    {
        SceneObject next = Load("panel Next back=HS_Open start=off\nbtn Go full click=HS_Open");
        SceneObject first = Load("panel First back=HS_Open\nbtn Go full click=HS_Open");
        for (int i = 0; i < 2; i++)
        {
            if (byKey) Input.Release(Key.Back);
            else Touch(TouchPhase.Began, middle + new Vector2(i * aside), 0);
            if (!byKey) Touch(TouchPhase.Ended, middle + new Vector2(i * aside), 0);
            Step();
            (first.Active, next.Active) = (false, true);
            StepSeconds(between);
        }
        Assert.Equal(pressed, ProofScreens.Called.Count);
    }

    // A card lies over home, whose buttons stand at the edges of a wide window.
    [Fact]
    public void Beside_the_upright_picture_a_card_covers_what_lies_below_it()
    {
        Load("panel Home\nbtn Corner tl 0 0 40 40 wide click=HS_Open");
        SceneObject card = Load("panel Card order=1\nobj Card full back=HS_Open\n  btn Anywhere full click=HS_Open");
        Screen.Beside = 200;
        Display.Gather();
        Tap(new Vector2(-180, 940));
        card.Active = false;
        StepSeconds(1);
        Tap(new Vector2(-180, 940));
        Assert.Equal(["open Anywhere", "open Corner"], ProofScreens.Called);
    }

    [Fact]
    public void A_double_click_on_a_row_that_goes_does_not_mean_the_next_one()
    {
        SceneObject list = Load("panel List\nobj Rows full rows=0\n  btn First t 0 0 320 100 click=HS_Open\n  btn Next t 0 0 320 100 click=HS_Open");
        Vector2 at = new(Screen.Width / 2, Screen.Height - 20);
        foreach ((double pause, int called) in new[] { (0.1, 1), (0.3, 1), (0, 2) })
        {
            Touch(TouchPhase.Began, at, 0);
            Touch(TouchPhase.Ended, at, 0);
            Step();
            Assert.Equal(called, ProofScreens.Called.Count);
            list.Widget("Rows/First").Active = false;
            StepSeconds(pause);
        }
    }
}
