/*
 * Loads panels from lines of text and compares where their widgets are drawn with positions worked
 * out by hand, while the screen shape or the room beside the game changes. A typical test loads a
 * panel, changes Screen, brings the quad lists up to date and then reads centres, sizes or quads.
 * Screen is shared state, and so is TestController.CalledHandlers, which collects the calls that
 * taps cause. Later tests cover scrolling, copying, start states, errors in panel files and a
 * panel in front of a camera. GetCenter counts y upwards from the bottom, while GetEdges counts it
 * downwards from the top.
 */
using System.Numerics;
using Engine;

namespace Tests.Panels;

public sealed class WidgetTests : PanelGame
{
    /// <summary>
    /// The numbers after a corner are the distances to its edges in units, then width and height.
    /// Pause on 640 by 960 therefore has its centre at (6 + 20) * 2 = 52 and 960 - (74 + 20) * 2 =
    /// 772. After "full" come the distances left, top, right and bottom, so Ground is 320 - 5 - 15
    /// = 300 wide and 480 - 10 - 20 = 450 high. After "at" come two fractions of the screen and
    /// then an offset that counts upwards: Exact on 480 by 1280 is at 120 + 15 = 135 and 960 - 15 =
    /// 945.
    /// </summary>
    private const string CornerWidgets = """
        img Pause tl 6 74 40 40 sprite=UI/plus
        img Coins tr 4 8 100 30 sprite=UI/plus
        img Shop b 10 12 148 36 sprite=UI/plus
        img Middle c 0 44 20 20 sprite=UI/plus
        img Exact at 0.25 0.75 10 -10 20 20 sprite=UI/plus
        img Ground full 5 10 15 20 sprite=UI/plus
        """;

    // A unit is two pixels, because the scale depends on the product of both
    // sides. On the narrow screen it depends on the width alone: one and a half.
    [Theory]
    [InlineData(640, 960, "Pause", 52, 772, 40, 40)]
    [InlineData(960, 640, "Pause", 52, 452, 40, 40)]
    [InlineData(480, 1280, "Pause", 39, 1139, 40, 40)]
    [InlineData(640, 960, "Coins", 532, 914, 100, 30)]
    [InlineData(960, 640, "Coins", 852, 594, 100, 30)]
    [InlineData(480, 1280, "Shop", 255, 45, 148, 36)]
    [InlineData(960, 640, "Middle", 480, 408, 20, 20)]
    [InlineData(480, 1280, "Exact", 135, 945, 20, 20)]
    [InlineData(640, 960, "Ground", 310, 490, 300, 450)]
    [InlineData(960, 640, "Ground", 470, 330, 460, 290)]
    public void Widgets_keep_their_distance_to_the_edges_on_screens_of_any_shape(
        int width, int height, string widgetName, float expectedX, float expectedY, float expectedWidth, float expectedHeight)
    {
        SceneObject panel = LoadPanel(CornerWidgets); // loaded at one screen shape, shown at another
        Screen.SetSize(width, height);
        UserInterface.UpdateQuadLists();
        Widget widget = panel.FindChild(widgetName)!.Get<Widget>()!;
        Assert.Equal(new Vector2(expectedX, expectedY), GetCenter(widget.Object));
        // Size is in units and so does not change with the scale, unlike the centre, which is in
        // pixels.
        Assert.Equal(new Vector2(expectedWidth, expectedHeight), widget.Size);
    }

    // A unit is two pixels. The window shows 200 pixels more on each side than the game's 640.
    [Theory]
    [InlineData("btn Own tl 6 74 40 40", 52, 40)]
    [InlineData("btn Own tl 6 74 40 40 windowanchor", -148, 40)]
    [InlineData("btn Own tr 6 74 40 40 windowanchor", 788, 40)]
    [InlineData("btn Own full 10 0 20 0 windowanchor", 310, 490)]
    [InlineData("btn Own top 0 40 windowanchor", 320, 520)]
    public void Wide_widgets_stay_at_the_edges_of_the_window_and_can_be_tapped_there(string widgetLine, float expectedX, float expectedWidth)
    {
        // The sprite and the handler are appended here, so a widget line must end where further
        // settings may follow. The expected x counts from the left edge of the game, not of the
        // window: with windowanchor the first button moves from 52 to 52 - 200 = -148. The "full"
        // one reaches from -200 + 20 to 840 - 40, which gives the centre 310 and a width of 980 /
        // 2 = 490 units.
        SceneObject widget = LoadPanel(widgetLine + " sprite=UI/plus click=HS_Open").FindChild("Own")!;
        Screen.SideMargin = 200; // the window was widened after the panel had been loaded
        UserInterface.UpdateQuadLists();
        Assert.Equal(expectedX, GetCenter(widget).X);
        Assert.Equal(expectedWidth, widget.Get<Widget>()!.Size.X);
        // The tap goes to the new place, so this also checks that input follows the drawing into
        // the margin.
        TapWidget(widget);
        Assert.Equal(["open Own"], TestController.CalledHandlers);
    }

    // The room beside the game, as in windows of 4:3, 16:10, 16:9 and 21:9. A unit is two pixels.
    [Theory]
    [InlineData(-116, 264, 0, 0)]
    [InlineData(-116, 384, -192, 20)]
    [InlineData(-116, 464, -232, 20)]
    [InlineData(-116, 730, -232, 20)]
    [InlineData(80, 384, 160, 20)]
    public void Widget_moves_aside_as_far_as_there_is_room_and_comes_back(int maxOffset, int sideMargin, float expectedX, float expectedY)
    {
        // The offset is a limit in units: -116 allows 232 pixels to the left. A margin of 264
        // moves nothing, 384 moves the button by half the margin, 192 pixels, and from 464 on the
        // limit of 232 holds. With 80 the limit of 160 pixels is already reached at 384. The
        // vertical 10 units are applied in full as soon as the widget moves aside.
        SceneObject widget = LoadPanel($"btn Own c 0 0 40 40 wideoffset={maxOffset},10 sprite=UI/plus click=HS_Open").FindChild("Own")!;
        Vector2 uprightPosition = GetCenter(widget);
        Screen.SideMargin = sideMargin;
        UserInterface.UpdateQuadLists();
        Assert.Equal(uprightPosition + new Vector2(expectedX, expectedY), GetCenter(widget));
        // The position set by code must outlast the move aside. When the margin is gone, only
        // these 5 units, or 10 pixels, may remain of the difference to the first position.
        widget.Get<Widget>()!.AnchoredPosition = new(5, 0); // code moves it in the meantime
        TapWidget(widget);
        Assert.Equal(["open Own"], TestController.CalledHandlers);
        Screen.SideMargin = 0;
        UserInterface.UpdateQuadLists();
        Assert.Equal(uprightPosition + new Vector2(10, 0), GetCenter(widget));
    }

    /// <summary>
    /// The size is 40 units, thus 80 pixels, and widescale=2,3 makes it 160 by 240 at a margin of
    /// 384. At 264 the widget keeps its size, and the final 0 checks that it shrinks again.
    /// </summary>
    [Fact]
    public void Widget_grows_only_if_there_is_room()
    {
        LoadPanel("img Own c 0 0 40 40 widescale=2,3 sprite=UI/plus");
        // The selection is evaluated lazily while the lists are compared, so each margin is set
        // just before its quad is measured, in the order of the array. GetQuads must reflect the
        // new margin here, because nothing else updates the layout.
        Assert.Equal([new(80, 80), new(160, 240), new(80, 80)], ((int[])[264, 384, 0]).Select(static sideMargin =>
        {
            Screen.SideMargin = sideMargin;
            (float left, float top, float right, float bottom) = GetEdges(Assert.Single(GetQuads()));
            return new Vector2(right - left, bottom - top);
        }));
    }

    // Width divided by height of the window, before and after it was resized or rotated.
    [Theory]
    [InlineData(1.78f, 0.65f)]
    [InlineData(0.65f, 1.78f)]
    [InlineData(0.7f, 0.45f)]
    [InlineData(1.78f, 2.4f)]
    public void Panel_in_a_resized_window_looks_as_if_it_had_been_opened_there(float aspectRatioBefore, float aspectRatioAfter)
    {
        // An indented "wide" line gives the widget above it a second layout for wide windows.
        // Other indented lines are children, so the "wide" under Label belongs to Label and not to
        // Other.
        const string panelLines = """
            btn Corner tl 6 6 40 40 windowanchor sprite=UI/plus click=HS_Open
            img Heading top 0 40 sprite=UI/plus
            img Slides br 10 60 60 60 sprite=UI/plus clips=gestureLeft
            img Aside c 0 90 40 40 wideoffset=-116,10 widescale=2,1 sprite=UI/plus clips=gestureUp
            img Between b 0 90 40 40 wideoffset=-116,0 sprite=UI/plus
              wide at 0.65 0 20 90 40 40
            text Words at 0.9 0.5 0 0 90 40 windowanchor text="Some words" clips=gestureUp
            btn Other b 30 20 60 60 sprite=UI/btn_round_red icon=UI/plus
              wide tl 10 60 200 40 sprite=UI/btn_wide_red iconsize=20 iconat=-80,0 scale=1.5
              text Label b 0 5 50 20 text=Other size=11
                wide c 20 0 120 30 size=19 align=l
              img Mark tr 0 0 20 20 sprite=UI/plus
            obj List full windowanchor
              obj Rows t 0 50 300 0 rowgap=10 columns pivot=0.5,1
                img A t 0 0 300 50 sprite=UI/plus
                img B t 0 0 300 50 sprite=UI/plus
            """;
        // The first list is the reference: there the panel is opened at the final shape, and
        // fitting the window again changes nothing. The second one comes from a real change of
        // shape. Every quad must agree in both snapshots, and in the same order.
        Assert.Equal(GetEdgesAfterResizing(aspectRatioAfter), GetEdgesAfterResizing(aspectRatioBefore));
        Assert.Equal(["open Corner", "open Corner"], TestController.CalledHandlers);

        List<(float, float, float, float)> GetEdgesAfterResizing(float initialAspectRatio)
        {
            Screen.FitToWindow(initialAspectRatio);
            SceneObject panel = LoadPanel(panelLines);
            StepFrames(20);
            // The result is dropped on purpose. The call lays the panel out in the old shape, so
            // that the change below meets a panel that has already been drawn.
            GetQuads();
            Screen.FitToWindow(aspectRatioAfter);
            // The first snapshot is taken directly after the change, without a frame in between,
            // and the second one 20 frames later. A clip that goes on from an old position, or
            // rows that are arranged too late, would show in one of them.
            List<(float, float, float, float)> edges = [.. GetQuads().Select(GetEdges)];
            StepFrames(20);
            edges.AddRange(GetQuads().Select(GetEdges));
            TapWidget(panel.FindChild("Corner")!);
            // The panel must be gone before the next run, or its quads would be counted there as
            // well.
            panel.Destroy();
            return edges;
        }
    }

    /// <summary>
    /// Both shapes of a case lie on the same side of the switch between the layouts: 0.65 and 0.6
    /// are upright, 1.78 and 1.9 are wide. The size 90 by 80 equals neither 60 by 60 nor 200 by 40,
    /// so applying either layout again would be noticed.
    /// </summary>
    [Theory]
    [InlineData(0.65f, 0.6f)]
    [InlineData(1.78f, 1.9f)]
    public void Widget_with_two_layouts_keeps_the_size_that_code_has_set_while_the_layout_stays_the_same(float aspectRatioBefore, float aspectRatioAfter)
    {
        Screen.FitToWindow(aspectRatioBefore);
        Widget widget = LoadPanel("""
            img Own b 30 20 60 60 sprite=UI/plus
              wide tl 10 60 200 40
            """).FindChild("Own")!.Get<Widget>()!;
        widget.Size = new(90, 80);
        Screen.FitToWindow(aspectRatioAfter);
        UserInterface.UpdateQuadLists();
        Assert.Equal(new(90, 80), widget.Size);
    }

    /// <summary>
    /// Three rows of 50 with two gaps of 10 are 170 high. With 320 pixels more on each side the
    /// window is 1280 pixels or 640 units wide, enough for two rows of 300 abreast; the remaining
    /// two lines are 2 * 50 + 10 = 110 high.
    /// </summary>
    [Fact]
    public void Rows_are_arranged_side_by_side_if_the_window_has_room()
    {
        SceneObject rows = LoadPanel("""
            obj List full windowanchor
              obj Rows t 0 0 300 0 rowgap=10 columns pivot=0.5,1
                img A t 0 0 300 50
                img B t 0 0 300 50
                img C t 0 0 300 50
            """).FindChild("List/Rows")!;
        Assert.Equal((170, 1), GetLayout());
        Screen.SideMargin = 320;
        Assert.Equal((110, 2), GetLayout());

        (float Height, int Abreast) GetLayout()
        {
            UserInterface.UpdateQuadLists();
            StepFrames();
            // Rows in the same column share their x, so the number of different values is the
            // number of columns. The third row must stand exactly below one of the first two, or
            // three would be counted.
            return (rows.Get<Widget>()!.Size.Y, rows.Children.Select(static row => row.LocalPosition.X).Distinct().Count());
        }
    }

    [Theory]
    [InlineData(0.75f, 1.5f)]
    [InlineData(0.75f, 0.5f)]
    public void List_scrolled_to_its_end_stays_there_when_the_window_is_resized(float aspectRatioBefore, float aspectRatioAfter)
    {
        Screen.FitToWindow(aspectRatioBefore);
        // Each line starts with a line break and four spaces, which makes the rows children of
        // Rows. They are named by their index, so the last of the twelve is "11".
        string rowLines = string.Concat(Enumerable.Range(0, 12).Select(static rowIndex => $"\n    img {rowIndex} t 0 0 300 100"));
        SceneObject list = LoadPanel("scroll List full windowanchor\n  obj Rows t 0 0 300 0 rowgap=10 columns pivot=0.5,1" + rowLines).FindChild("List")!;
        UserInterface.UpdateQuadLists();
        StepFrames();
        Widget lastRow = list.FindChild("Rows")!.FindChild("11")!.Get<Widget>()!;
        // The end is reached once, before the resize. Nothing scrolls afterwards, so the list
        // itself has to keep its end in view.
        list.Get<ScrollView>()!.ScrollTo(lastRow);
        Screen.FitToWindow(aspectRatioAfter);
        for (int i = 0; i < 60; i++)
        {
            UserInterface.UpdateQuadLists();
            StepFrames();
        }
        // At the end of the list the last row touches the bottom of the screen, so its centre is
        // half its height above zero. One pixel of deviation is accepted.
        Assert.Equal(lastRow.Size.Y / 2 * Canvas.PixelsPerUnit, lastRow.GetScreenPosition().Y, 1f);
    }

    /// <summary>
    /// The frame grows from 100 to 200 units around its centre, so its upper right corner is then
    /// at (100, 50). Close is 20 wide and lies 10 inside, at (90, 40). Bar keeps its margins and
    /// becomes 200 - 20 = 180 wide. Its right end is at 90 and the centre of End at 88, which is
    /// 320 + 2 * 88 = 496 pixels on the screen.
    /// </summary>
    [Fact]
    public void Widget_that_grows_moves_the_widgets_attached_to_its_edges()
    {
        SceneObject frame = LoadPanel("img Frame c 0 0 100 100\n  img Close tr 0 0 20 20\n  img Bar full 10 40 10 40\n    img End r 0 0 4 4").FindChild("Frame")!;
        frame.Get<Widget>()!.Size = new(200, 100);
        Assert.Equal(new Vector2(90, 40), frame.FindChild("Close")!.Get<Widget>()!.AnchoredPosition + new Vector2(100, 50));
        Assert.Equal(new Vector2(180, 20), frame.FindChild("Bar")!.Get<Widget>()!.Size);
        Assert.Equal(320 + 2 * 88, GetCenter(frame.FindChild("Bar/End")!).X);
    }

    [Fact]
    public void Code_can_move_widgets_by_position_anchor_and_offset()
    {
        Widget icon = LoadPanel("img Icon c 0 0 20 20 sprite=UI/plus").FindChild("Icon")!.Get<Widget>()!;
        icon.Object.Position = new(100, 300, 0);
        // Position is in pixels and AnchoredPosition in units from the anchor, here the middle of
        // the screen: (100 - 320) / 2 = -110 and (300 - 480) / 2 = -90.
        Assert.Equal(new Vector2(-110, -90), icon.AnchoredPosition);
        icon.Anchor = new(0, 0.5f);
        // The anchor is now the middle of the left edge, so the centre comes to 70 * 2 = 140 and
        // 480 - 120 * 2 = 240. Counted from the top that is 720, hence the edges 700 and 740
        // below.
        icon.AnchoredPosition = new(70, -120);
        Assert.Equal(new Vector2(140, 240), GetCenter(icon.Object));
        Assert.Equal((120f, 700f, 160f, 740f), GetEdges(Assert.Single(GetQuads())));
    }

    [Fact]
    public void Copied_row_looks_and_reacts_like_its_template()
    {
        SceneObject panel = LoadPanel("""
            scroll List c 0 0 200 100
              obj Content t 0 0 200 0 rowgap=4 pivot=0.5,1
                btn Row t 0 0 180 30 sprite=UI/plate click=HS_Open hidden
                  text Name c 0 0 100 20 color=FF0000 size=11
            """);
        SceneObject content = panel.FindDescendant("Content")!, template = content.FindChild("Row")!;
        for (int i = 0; i < 3; i++)
        {
            SceneObject row = template.Copy(content);
            // The handler reports the name of the object that was tapped, so the copies need names
            // of their own.
            row.Name = $"Row{i}";
            row.Get<Widget>()!.Object.FindChild("Name")!.Get<Text>()!.Value = $"friend {i}";
            row.IsActive = true;
        }
        StepFrames();
        // Three rows of 30 and two gaps of 4 make 98. The hidden template must not take up any
        // room.
        Assert.Equal(98, content.Get<Widget>()!.Size.Y);
        Assert.Equal(2 * 34, GetCenter(content.FindChild("Row0")!).Y - GetCenter(content.FindChild("Row1")!).Y, 3);
        Assert.Equal(new Color(1, 0, 0), content.FindChild("Row2/Name")!.Get<Text>()!.Color);
        TapWidget(content.FindChild("Row1")!);
        Assert.Equal(["open Row1"], TestController.CalledHandlers);
    }

    [Fact]
    public void Widget_gets_copies_of_the_children_of_another_one()
    {
        SceneObject second = LoadPanel("""
            obj First l 0 0 50 20
              wide l 0 0 90 20
              text Name c 3 0 40 20 text=Anna
            obj Second r 0 0 60 20 copychildren=First
              img Medal l 0 0 20 20
            """).FindChild("Second")!;
        // The copied children come before the widget's own ones.
        Assert.Equal(["Name", "Medal"], second.Children.Select(static child => child.Name));
        Assert.Equal("Anna", second.GetWidget<Text>("Name").Value);
        Screen.FitToWindow(1.78f);
        UserInterface.UpdateQuadLists();
        // Only the children are copied. The wide layout of First, 90 units, must not reach Second,
        // which stays 60 wide in a wide window.
        Assert.Equal(60, second.Get<Widget>()!.Size.X);
    }

    /// <summary>
    /// A preloaded panel is created at once but not shown, and a hidden one is not even created
    /// until it is activated. After activation the calls must be the same in all three cases, so
    /// nothing that has already happened may be repeated.
    /// </summary>
    [Theory]
    [InlineData("visible", "created Hello shown")]
    [InlineData("preloaded", "created Hello")]
    [InlineData("hidden", "")]
    public void Panel_starts_in_the_state_that_its_file_requests(string startState, string expectedCalls)
    {
        SceneObject panel = LoadPanel($"""
            panel Card class=TestDialog start={startState}
            set Faces=UI/plus,UI/tick
            obj Box c 0 0 10 10
              text Head c 0 0 10 10 text=Hello
            """);
        Assert.Equal(expectedCalls, string.Join(' ', TestController.CalledHandlers));
        Assert.Equal(startState == "visible", panel.IsActive);
        Assert.Equal(["plus", "tick"], panel.Get<TestDialog>()!.Faces.Select(picture => picture.Name));

        panel.IsActive = true;
        Assert.Equal("created Hello shown", string.Join(' ', TestController.CalledHandlers));
    }

    [Theory]
    [InlineData("btn Shut c 0 0 9 9 click=HS_Missing(true)", "Panel0.panel(2): 'Shut' calls 'HS_Missing(true)', which is no public method of TestDialog or TestController")]
    [InlineData("btn Shut c 0 0 9 9 click=HS_Secret", "'Shut' calls 'HS_Secret'")]
    [InlineData("btn Shut c 0 0 9 9 click=HS_Open(3)", "'Shut' calls 'HS_Open(3)'")]
    [InlineData("btn Shut c 0 0 9 9 click=HS_Level(high)", "'high' is no Int32")]
    [InlineData("btn Shut c 0 0 9 9 click=Nobody::Close", "the game has no component 'Nobody'")]
    [InlineData("img Sun c 0 0 9 9 sprite=UI/sunn", "there is no picture 'UI/sunn'")]
    [InlineData("img Sun c 0 0 9 9 sprit=UI/plus", "'sprit=' is not a setting of panels")]
    [InlineData("img Sun c 0 0 9 9 copychildren=Moon", "'Sun' has copychildren=Moon, but there is no 'Moon' beside it")]
    [InlineData("img Sun middle 0 0 9 9", "'middle' is no place")]
    [InlineData("set IsLarge=tru", "'tru' is neither true nor false")]
    [InlineData("text Sun c 0 0 9 9 class=TestDialog\n  set Rays=3", "'Rays' is no public field of TestDialog")]
    public void Error_in_a_panel_file_is_reported_when_it_is_loaded(string widgetLine, string expectedMessage)
    {
        InvalidDataException exception = Assert.Throws<InvalidDataException>(() => LoadPanel($"panel Card class=TestDialog\n{widgetLine}"));
        Assert.Contains(expectedMessage, exception.Message, StringComparison.Ordinal);
        // A panel that fails to load must not leave half of its objects in the scene.
        Assert.Empty(Scene.RootObjects);
    }

    [Fact]
    public void Panel_in_front_of_a_camera_fills_its_view_and_follows_it()
    {
        Camera camera = CreateComponent<Camera>(position: new(3, 1, 5));
        camera.Object.LocalEulerAngles = new(20, 130, 0);
        SceneObject panel = LoadPanel("btn Shop tl 10 20 30 40 sprite=UI/plus click=HS_Open");
        Canvas canvas = panel.Get<Canvas>()!;
        canvas.Camera = camera;
        canvas.DistanceFromCamera = 2.14f;
        UserInterface.UpdateQuadLists();
        // The camera moves after the quad lists were updated, so the checks below hold only if the
        // panel follows it.
        camera.Object.LocalPosition += Vector3.UnitX;

        Quad quad = Assert.Single(GetQuads());
        // The edges are 10 * 2 = 20, 20 * 2 = 40, 20 + 60 = 80 and 40 + 80 = 120, the same as
        // without a camera.
        Assert.Equal((20f, 40f, 80f, 120f), GetEdges(quad));
        // The corner goes from panel pixels into the world and back through the camera. It must
        // arrive at the same pixel, with y counted from the bottom, and at the chosen distance as
        // depth.
        Vector3 worldPosition = Vector3.Transform(new Vector3(quad.A.Position, 0), UserInterface.QuadLists[0].PixelsToWorld);
        Vector3 screenPosition = camera.WorldToScreen(worldPosition);
        AssertNear(new(20, 960 - 40, 2.14f), screenPosition, 0.05f);
        screenPosition = camera.WorldToScreen(panel.FindChild("Shop")!.Position);
        AssertNear(new(50, 960 - 80, 2.14f), screenPosition, 0.05f);

        Tap(new(50, 960 - 80));
        Assert.Equal(["open Shop"], TestController.CalledHandlers);
    }
}
