using System.Numerics;
using Engine;

namespace Tests.Panels;

public sealed class TapTests : PanelGame
{
    private static readonly Vector2 screenCenter = new(320, 480);

    [Theory]
    [InlineData("btn Upper c 0 0 60 60 click=HS_Open", "open Upper")]
    [InlineData("btn Upper c 0 0 60 60 disabled", "")]                      // a disabled button still covers the widgets below it
    [InlineData("img Upper c 0 0 60 60 sprite=UI/tint", "open Lower")]      // images let taps through
    [InlineData("img Upper c 0 0 60 60 sprite=UI/tint blockstaps", "")]
    [InlineData("text Upper c 0 0 60 60 text=Resume", "open Lower")]
    [InlineData("obj Box c 0 0 60 60 hidden\n  btn Upper c 0 0 60 60 click=HS_Open", "open Lower")]
    [InlineData("btn Upper c 0 0 60 60 click=HS_Open selfhidden", "open Lower")]
    [InlineData("obj Box c 60 0 60 60\n  btn Upper l -90 0 60 60 click=HS_Open", "open Upper")]
    public void Tap_reaches_the_topmost_widget_that_takes_it(string upperWidget, string expectedCalls)
    {
        LoadPanel(upperWidget, "order=5");
        LoadPanel("btn Lower c 0 0 60 60 click=HS_Open", "order=-5"); // created later, but below the other panel
        Tap(screenCenter);
        Assert.Equal(expectedCalls, string.Join(' ', TestController.CalledHandlers));
    }

    [Theory]
    [InlineData("btn Go c 0 0 60 60 disabled", "Proof/Go ignores a press: the button is disabled")]
    [InlineData("btn Go c 0 0 60 60\nimg Cover full blockstaps", "a finger touches Proof/Cover, which is not a button")]
    public void Log_explains_why_a_press_did_nothing(string widgets, string expectedReason)
    {
        List<string> logLines = [];
        Log.LineWritten += Record;
        LoadPanel(widgets);
        Tap(screenCenter);
        Log.LineWritten -= Record;
        Assert.Equal([expectedReason], logLines);

        void Record(LogLevel level, string line) => logLines.Add(line);
    }

    [Theory]
    [InlineData("btn Go full click=HS_Open", 1)]
    [InlineData("btn Go full click=HS_Open silent", 0)]
    [InlineData("btn Go full back=HS_Open", 1)]             // the back key is silent
    [InlineData("btn Go full back=HS_Open backsound", 2)]
    [InlineData("input Go full click=HS_Open", 0)]          // its handler is called for each letter
    public void Tap_and_back_key_play_the_sound_that_the_panel_requests(string widget, int expectedCount)
    {
        int soundCount = 0;
        Button.PlaySound = () => soundCount++;
        LoadPanel(widget);
        Tap(screenCenter);
        Input.TypeCharacter('A');
        StepFrames();
        PressKeys(Key.Back);
        Assert.Equal(expectedCount, soundCount);
        Assert.NotEmpty(TestController.CalledHandlers);
    }

    [Fact]
    public void Two_simultaneous_touches_press_one_button_and_a_dialog_blocks_those_below()
    {
        SceneObject panel = LoadPanel("btn One c 0 0 60 60 click=HS_Open\nbtn Two c 70 0 60 60 click=HS_Open\nobj Card c 0 200 80 80 hidden back=HS_Open");
        Vector2 firstPosition = GetCenter(panel.FindChild("One")!);
        Vector2 secondPosition = GetCenter(panel.FindChild("Two")!);
        foreach (int framesBetween in (int[])[0, 5])
        {
            Input.AddTouch(new(0, TouchPhase.Began, firstPosition, 1));
            Input.AddTouch(new(1, TouchPhase.Began, secondPosition, 1));
            StepFrames();
            Input.AddTouch(new(1, TouchPhase.Ended, secondPosition, 1));
            if (framesBetween > 0) StepFrames(framesBetween);
            Input.AddTouch(new(0, TouchPhase.Ended, firstPosition, 1));
            StepFrames();
        }
        Assert.Equal(["open Two", "open Two"], TestController.CalledHandlers);

        panel.FindChild("Card")!.IsActive = true;
        Tap(firstPosition);
        Assert.Equal(2, TestController.CalledHandlers.Count);
    }

    [Fact]
    public void Tap_must_begin_and_end_on_the_same_widget()
    {
        SceneObject panel = LoadPanel("btn One c 0 0 60 60 click=HS_Open\nbtn Two c 70 0 60 60 click=HS_Open");
        Vector2 firstPosition = GetCenter(panel.FindChild("One")!);
        Vector2 secondPosition = GetCenter(panel.FindChild("Two")!);

        Touch(TouchPhase.Began, firstPosition);
        Assert.Equal("One", TapDispatcher.LastTouchedButton!.Name);
        Touch(TouchPhase.Ended, secondPosition);              // the finger was dragged to another button
        Touch(TouchPhase.Began, secondPosition);
        Touch(TouchPhase.Moved, firstPosition);
        Touch(TouchPhase.Ended, secondPosition);              // the finger has returned
        Assert.Equal(["open Two"], TestController.CalledHandlers);

        Touch(TouchPhase.Began, firstPosition);
        panel.FindChild("One")!.IsActive = false;        // hidden during the touch
        Touch(TouchPhase.Ended, firstPosition);
        Touch(TouchPhase.Began, secondPosition);
        Touch(TouchPhase.Cancelled, secondPosition);
        Touch(TouchPhase.Ended, secondPosition);
        Assert.Single(TestController.CalledHandlers);
        Assert.Equal("Two", TapDispatcher.LastTouchedButton!.Name);

        Touch(TouchPhase.Began, new(5, 5));
        Assert.Null(TapDispatcher.LastTouchedButton);
    }

    [Fact]
    public void Handlers_receive_their_argument_and_the_panel_class_has_priority()
    {
        CreateComponent<TestController>();
        SceneObject panel = LoadPanel("""
            panel Alert class=TestDialog start=visible
            btn A tl 0 0 40 40 click=Close
            btn B tl 50 0 40 40 click=HS_Stay(true)
            btn C tl 100 0 40 40 click=HS_Level(7)
            btn D tl 150 0 40 40 click=TestController::HS_Level(7)
            btn E tl 200 0 40 40 click=HS_ThrowException
            """);
        TestController.CalledHandlers.Clear();
        foreach (SceneObject button in panel.Children) TapWidget(button);
        Assert.Equal(["close Alert", "stay True", "own level 7", "level 7"], TestController.CalledHandlers);
        Assert.Contains("E", Assert.Single(LoggedErrors), StringComparison.Ordinal);
        LoggedErrors.Clear();
    }

    private sealed class TouchCounter : Component
    {
        public int Touches;

        public override void FrameStep() => Touches += Input.Touches.Count;
    }

    [Fact]
    public void Touches_reach_the_game_even_over_a_widget()
    {
        LoadPanel("btn Pause c 0 0 60 60 click=HS_Open");
        TouchCounter touchCounter = CreateComponent<TouchCounter>();
        Tap(screenCenter);
        Assert.Equal(2, touchCounter.Touches);
        Assert.Single(TestController.CalledHandlers);
    }

    private SceneObject LoadList(int rowCount) => LoadPanel($"""
        scroll List c 0 0 200 100
          obj Viewport full 0 0 0 0
            obj Content t 0 0 200 10 rowgap=0 pivot=0.5,1
        {string.Join('\n', Enumerable.Range(0, rowCount).Select(i => $"      btn {i} t 0 0 200 40 click=HS_Open sprite=UI/plate"))}
        btn Below c 0 -80 200 40 click=HS_Open
        """).FindChild("List")!;

    [Fact]
    public void Dragging_a_list_taps_nothing_and_the_list_keeps_sliding()
    {
        SceneObject list = LoadList(10), content = list.FindChild("Viewport/Content")!;
        StepFrames();
        float startY = content.LocalPosition.Y;
        Touch(TouchPhase.Began, screenCenter);
        Touch(TouchPhase.Moved, screenCenter + new Vector2(0, 30));
        Touch(TouchPhase.Moved, screenCenter + new Vector2(0, 60));
        Assert.Equal(startY + 30, content.LocalPosition.Y, 3);
        Touch(TouchPhase.Ended, screenCenter + new Vector2(0, 60));
        StepSeconds(0.5);
        Assert.True(content.LocalPosition.Y > startY + 45, "the list must keep sliding");
        Assert.Empty(TestController.CalledHandlers);

        // Rows outside the viewport of the list receive no taps. The button that is drawn there does.
        Tap(screenCenter + new Vector2(0, -160));
        Assert.Equal(["open Below"], TestController.CalledHandlers);
    }

    [Theory]
    [InlineData(10, 400, 300)]     // far beyond the end: the last row stops at the lower edge
    [InlineData(10, -90, 0)]
    [InlineData(2, 60, 0)]         // a short list stays at its top
    public void List_returns_after_it_was_dragged_beyond_its_ends(int rowCount, float dragDistance, float expectedOffset)
    {
        SceneObject content = LoadList(rowCount).FindChild("Viewport/Content")!;
        StepFrames();
        float startY = content.LocalPosition.Y;
        for (int i = 0; i < 3; i++) Swipe(screenCenter, new(0, dragDistance));
        StepSeconds(4);
        Assert.Equal(startY + expectedOffset, content.LocalPosition.Y, 2);
    }

    [Fact]
    public void Mouse_wheel_scrolls_the_list_below_the_pointer_and_stops_at_its_ends()
    {
        SceneObject content = LoadList(10).FindChild("Viewport/Content")!;
        StepFrames();
        float startY = content.LocalPosition.Y;
        Assert.Equal(40, TurnWheel(screenCenter, -1));
        Assert.Equal(40, TurnWheel(new(5, 5), -1));
        Assert.Equal(300, TurnWheel(screenCenter, -50));
        Assert.Equal(0, TurnWheel(screenCenter, 50));

        float TurnWheel(Vector2 pointerPosition, float notches)
        {
            Input.TurnMouseWheel(pointerPosition, notches);
            StepFrames();
            return MathF.Round(content.LocalPosition.Y - startY, 3);
        }
    }

    [Theory]
    [InlineData("btn Play c 0 0 100 50 sprite=white click=HS_Open", 212)]
    [InlineData("btn Play c 0 0 100 50 sprite=white disabled", 200)]
    public void Button_is_drawn_larger_while_the_mouse_is_over_it(string button, int widthUnderMouse)
    {
        LoadPanel(button);
        Assert.Equal(200, GetWidth());
        Input.MoveMouse(screenCenter);
        Assert.Equal(widthUnderMouse, GetWidth());
        PressKey(Key.Up);
        Assert.Equal(200, GetWidth()); // the player uses the keyboard now
        Input.MoveMouse(screenCenter + Vector2.UnitX);
        Assert.Equal(widthUnderMouse, GetWidth());
        Input.MoveMouse(new(5, 5));
        Assert.Equal(200, GetWidth());

        static float GetWidth()
        {
            StepSeconds(0.3);
            (float left, _, float right, _) = GetEdges(Assert.Single(GetQuads()));
            return MathF.Round(right - left);
        }
    }

    [Fact]
    public void Keyboard_navigation_begins_on_the_largest_button_of_its_panel()
    {
        LoadPanel("btn Pause tl 0 0 40 40 click=HS_Open", "order=9");
        LoadPanel("""
            btn Gone c 0 25 200 90 click=HS_Open disabled
            btn Resume c 0 50 100 40 sprite=UI/btn_wide_blue click=HS_Open
            btn Boost c 0 0 120 40 sprite=UI/btn_wide_blue click=HS_Open
            btn Quit c 0 -50 100 40 sprite=UI/btn_wide_blue click=HS_Open
            """, "keyboardcursor=Images/UI/hand_Tap");
        int quadCountWithoutHand = GetQuads().Count;
        LoadPanel("img Hint tl 0 0 8 8 sprite=UI/plus autofocus", "order=-5");
        Assert.True(IsHintVisible());
        PressKey(Key.Space);                       // ignored, because it was meant for the previous screen
        StepSeconds(0.6);
        PressKeys(Key.Space, Key.Down, Key.Enter, Key.Down, Key.Left, Key.Up, Key.Up, Key.Enter);
        Assert.Equal(["open Boost", "open Quit", "open Resume"], TestController.CalledHandlers);
        // the hint is hidden while the keyboard pointer is visible
        Assert.Equal(quadCountWithoutHand + 1, GetQuads().Count);
        Assert.False(IsHintVisible());
        Touch(TouchPhase.Began, new(5, 5));
        Assert.Equal(quadCountWithoutHand + 1, GetQuads().Count);
        Assert.True(IsHintVisible());

        static bool IsHintVisible() => GetQuads().Exists(static quad => GetEdges(quad) == (0, 0, 16, 16));
    }

    [Fact]
    public void Arrow_key_leads_from_a_wide_button_to_the_row_directly_below_it()
    {
        LoadPanel("""
            btn Ready c 0 100 290 110 click=HS_Open
            btn Shop c -78 20 148 36 click=HS_Open
            btn Free c 79 20 148 36 click=HS_Open
            btn Share c 20 -25 40 40 click=HS_Open
            """, "keyboardcursor=Images/UI/hand_Tap");
        PressKeys(Key.Space, Key.Down, Key.Enter);
        Assert.Equal("open Shop", string.Join(' ', TestController.CalledHandlers));
    }

    [Fact]
    public void Keyboard_focus_returns_after_a_dialog_and_moves_on_when_its_button_disappears()
    {
        SceneObject panel = LoadPanel("""
            obj List full
              btn One c 0 110 60 40 click=HS_Open
              btn Two c 0 50 60 40 click=HS_Open
              btn Three c 0 0 60 40 click=HS_Open
              btn Other c 0 -100 200 40 click=HS_Open
            obj Question full hidden back=HS_Open
              btn No c 0 0 100 40 click=HS_Open
            """, "keyboardcursor=Images/UI/hand_Tap");
        SceneObject list = panel.FindChild("List")!;
        SceneObject question = panel.FindChild("Question")!;
        PressKeys(Key.Up, Key.Up, Key.Up, Key.Enter);
        list.IsActive = false;
        question.IsActive = true;
        PressEnterUntilHandled();
        list.IsActive = true;
        question.IsActive = false;
        PressEnterUntilHandled();
        list.FindChild("Two")!.IsActive = false;
        PressEnterUntilHandled();
        Assert.Equal(["open Two", "open No", "open Two", "open Three"], TestController.CalledHandlers);

        // Presses Enter as fast as possible, and checks that the pointing hand was visible before Enter pressed a button.
        static void PressEnterUntilHandled()
        {
            int callCountBefore = TestController.CalledHandlers.Count, drawnQuadCount = 0;
            for (int i = 0; i < 60 && TestController.CalledHandlers.Count == callCountBefore; i++)
            {
                PressKey(Key.Enter);
                drawnQuadCount += GetQuads().Count;
            }
            Assert.InRange(drawnQuadCount, 6, 60);
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(4)]
    public void Left_key_stays_within_a_list_below_a_row_of_tabs(int selectedRow)
    {
        string rowLines = string.Concat(Enumerable.Range(0, 5).Select(static rowIndex => $"\n    btn Buy{rowIndex} t 70 0 60 90 click=HS_Open"));
        LoadPanel(
            "btn Tab c -40 140 90 70 click=HS_Open\nscroll List c 0 0 200 200\n  obj Rows t 0 0 200 0 rowgap=10 pivot=0.5,1" + rowLines,
            "keyboardcursor=Images/UI/hand_Tap");
        StepFrames();
        PressKey(Key.Down); // shows the cursor, which starts on the tab
        for (int i = 0; i <= selectedRow; i++) PressKey(Key.Down);
        PressKeys(Key.Left, Key.Enter);
        Assert.Equal([$"open Buy{selectedRow}"], TestController.CalledHandlers);
    }

    [Fact]
    public void Arrow_keys_scroll_whole_rows_into_view_and_stay_within_the_list()
    {
        string rowLines = string.Concat(Enumerable.Range(0, 5)
            .Select(static rowIndex => $"\n    img {rowIndex} t 0 0 200 90\n      btn Buy r 0 0 60 40 click=HS_Open"));
        SceneObject list = LoadPanel(
            "btn Tab c -40 140 60 40 click=HS_Open\nscroll List c 0 0 200 200\n  obj Rows t 0 0 200 0 rowgap=10 pivot=0.5,1" + rowLines,
                "keyboardcursor=Images/UI/hand_Tap").FindChild("List")!;
        StepFrames();
        PressKeys(Key.Down, Key.Down, Key.Down, Key.Down, Key.Down, Key.Down, Key.Left, Key.Enter);
        Assert.Equal(["open Buy"], TestController.CalledHandlers);
        Assert.Equal(GetLowerEdge(list), GetLowerEdge(list.FindChild("Rows/4")!), 0.1f);

        static float GetLowerEdge(SceneObject widget) => GetCenter(widget).Y - widget.Get<Widget>()!.Size.Y / 2 * Canvas.PixelsPerUnit;
    }

    [Theory]
    [InlineData("", "")]
    [InlineData("\nobj Hand c 0 -80 20 20 autofocus", "open Small")]
    public void First_key_only_shows_the_pointing_hand_unless_a_hint_was_visible(string hintLine, string expectedCalls)
    {
        LoadPanel("btn Large c 0 0 200 80 click=HS_Open\nbtn Small c 0 -80 60 40 click=HS_Open" + hintLine, "keyboardcursor=Images/UI/hand_Tap");
        PressKey(Key.Enter);
        Assert.Equal(expectedCalls, string.Join(' ', TestController.CalledHandlers));
    }

    [Fact]
    public void Back_key_shows_the_pointing_hand_on_the_next_dialog_and_not_on_the_one_that_it_closes()
    {
        SceneObject panel = LoadPanel("""
            btn Play c 0 0 200 80 click=HS_Open
            obj Card full back=HS_Open
              btn Ok c 0 0 100 40 click=HS_Open
            """, "keyboardcursor=Images/UI/hand_Tap");
        PressKey(Key.Back);
        StepFrames(5); // the dialog is closing
        Assert.Empty(GetQuads());
        panel.FindChild("Card")!.IsActive = false;
        StepSeconds(0.5);
        Assert.Single(GetQuads());
        PressKey(Key.Enter);
        Assert.Equal(["open ", "open Play"], TestController.CalledHandlers);
    }

    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.Down, Key.Enter)]
    public void Enter_begins_and_confirms_the_input_in_a_text_field(params Key[] keysAfterText)
    {
        SceneObject panel = LoadPanel("""
            input Name c 0 0 100 60
            btn Ok c 0 -80 60 40 click=HS_Open
            """, "keyboardcursor=Images/UI/hand_Tap");
        PressKeys(Key.Down, Key.Enter);
        Input.TypeCharacter('A');
        StepFrames();
        PressKeys(keysAfterText);
        Assert.Equal("A", panel.FindChild("Name")!.Get<InputField>()!.Value);
        Assert.Equal("open Ok", string.Join(' ', TestController.CalledHandlers));
    }

    private static void PressKeys(params ReadOnlySpan<Key> keys)
    {
        foreach (Key key in keys) PressKey(key);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Text_field_of_the_top_dialog_receives_letters_until_the_back_key(bool isFieldTapped)
    {
        SceneObject panel = LoadPanel("""
            panel Alert class=TestDialog back=Close
            input Name c 0 0 100 30 limit=5 click=HS_Open
              text Placeholder c 0 0 90 20 text="Your name"
              text Letters c 0 0 90 20
            """);
        TestController.CalledHandlers.Clear();
        InputField field = panel.FindChild("Name")!.Get<InputField>()!;
        SceneObject dialog = LoadPanel("panel Card class=TestDialog order=5 back=Close");
        TestController.CalledHandlers.Clear();
        TypeText("lost");
        dialog.IsActive = false;
        if (isFieldTapped) TapWidget(field.Object);
        TypeText("Änne\b\bnaXY");
        Assert.Equal("ÄnnaX", field.Value);
        Assert.Equal("ÄnnaX", panel.FindChild("Name/Letters")!.Get<Text>()!.Value);
        Assert.False(panel.FindChild("Name/Placeholder")!.Get<Text>()!.IsEnabled);
        Assert.Equal([isFieldTapped ? "open Name" : "open "], TestController.CalledHandlers);

        PressKey(Key.Back);
        Assert.Null(InputField.Focused);
        Assert.Single(TestController.CalledHandlers);
        PressKey(Key.Back);
        Assert.Equal("close Alert", TestController.CalledHandlers[^1]);

        static void TypeText(string text)
        {
            foreach (char letter in text) Input.TypeCharacter(letter);
            StepFrames();
        }
    }

    [Fact]
    public void Digits_of_the_number_pad_typed_within_one_frame_stay_in_the_text_field()
    {
        InputField field = LoadPanel("input Code c 0 0 100 60\nbtn Ok c 0 -80 60 40 click=HS_Open").FindChild("Code")!.Get<InputField>()!;
        field.BeginInput();
        StepFrames();
        foreach ((Key key, char digit) in new[] { (Key.Down, '2'), (Key.Up, '8') })
        {
            Input.PressKey(key);
            Input.ReleaseKey(key);
            Input.TypeCharacter(digit);
        }
        StepFrames(3);
        Assert.Equal(("28", field), (field.Value, InputField.Focused));
    }

    [Fact]
    public void Back_key_closes_only_the_top_dialog_and_waits_until_it_has_opened()
    {
        SceneObject screen = LoadPanel("panel Screen class=TestDialog order=-60 back=HS_Level(1)");
        SceneObject dialog = LoadPanel("""
            panel Card class=TestDialog order=-40
            obj Body full clips=AlertAppear back=HS_Level(2)
              obj Question full hidden back=HS_Level(3)
            """);
        LoadPanel("panel Toast order=16\nobj Words full"); // a toast doesn't react to the back key
        SceneObject question = dialog.FindChild("Body")!.FindChild("Question")!;
        TestController.CalledHandlers.Clear();

        PressBackKey();
        Assert.Empty(TestController.CalledHandlers);
        StepSeconds(2);
        question.IsActive = true;
        PressBackKey();
        question.IsActive = false;
        Assert.Equal(dialog.FindChild("Body"), TopmostDialog);
        PressBackKey();
        dialog.IsActive = false;
        PressBackKey();
        screen.IsActive = false;
        PressBackKey();
        Assert.Equal(["own level 3", "own level 2", "own level 1"], TestController.CalledHandlers);
        Assert.Null(TopmostDialog);

        static void PressBackKey()
        {
            PressKey(Key.Back);
            StepSeconds(0.3);
        }
    }

    [Theory]
    [InlineData(false, 0.15, 0, 1)]
    [InlineData(false, 0.3, 0, 2)]
    [InlineData(false, 0.05, 80, 2)] // two clicks at different places are both meant
    [InlineData(true, 0.15, 0, 1)]
    [InlineData(true, 0.3, 0, 2)]
    public void Second_press_of_a_double_click_does_not_affect_the_screen_just_opened(
        bool usesBackKey, double secondsBetween, float pixelsBetween, int expectedPressCount)
    {
        SceneObject nextScreen = LoadPanel("panel Next back=HS_Open start=hidden\nbtn Go full click=HS_Open");
        SceneObject firstScreen = LoadPanel("panel First back=HS_Open\nbtn Go full click=HS_Open");
        for (int i = 0; i < 2; i++)
        {
            if (usesBackKey) Input.ReleaseKey(Key.Back);
            else Touch(TouchPhase.Began, screenCenter + new Vector2(i * pixelsBetween), 0);
            if (!usesBackKey) Touch(TouchPhase.Ended, screenCenter + new Vector2(i * pixelsBetween), 0);
            StepFrames();
            firstScreen.IsActive = false;
            nextScreen.IsActive = true;
            StepSeconds(secondsBetween);
        }
        Assert.Equal(expectedPressCount, TestController.CalledHandlers.Count);
    }

    // On the home screen in a wide window, the buttons are beside the upright picture.
    [Fact]
    public void Dialog_also_covers_the_buttons_beside_the_upright_picture()
    {
        LoadPanel("panel Home\nbtn Corner tl 0 0 40 40 windowanchor click=HS_Open");
        SceneObject dialog = LoadPanel("panel Card order=1\nobj Card full back=HS_Open\n  btn Anywhere full click=HS_Open");
        Screen.SideMargin = 200;
        UserInterface.UpdateQuadLists();
        Tap(new(-180, 940));
        dialog.IsActive = false;
        StepSeconds(1);
        Tap(new(-180, 940));
        Assert.Equal(["open Anywhere", "open Corner"], TestController.CalledHandlers);
    }

    [Fact]
    public void Double_click_on_a_disappearing_row_does_not_press_the_next_row()
    {
        SceneObject list = LoadPanel("panel List\nobj Rows full rowgap=0\n  btn First t 0 0 320 100 click=HS_Open\n  btn Next t 0 0 320 100 click=HS_Open");
        Vector2 rowPosition = new(Screen.Width / 2, Screen.Height - 20);
        foreach ((double pauseSeconds, int expectedCalls) in new[] { (0.1, 1), (0.3, 1), (0, 2) })
        {
            Touch(TouchPhase.Began, rowPosition, 0);
            Touch(TouchPhase.Ended, rowPosition, 0);
            StepFrames();
            Assert.Equal(expectedCalls, TestController.CalledHandlers.Count);
            list.GetWidget("Rows/First").IsActive = false;
            StepSeconds(pauseSeconds);
        }
    }
}
