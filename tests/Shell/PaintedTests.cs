using System.Numerics;
using Engine;
using Game;

namespace Tests.Shell;

/// <summary>What the game paints by itself: buttons, bars, runs of pictures, things that scroll.</summary>
public sealed class PaintedTests : TestGame, ButtonClickListner, QEL_GestureDetector
{
    private const int Began = (int)TouchPhase.Began, Moved = (int)TouchPhase.Moved, Ended = (int)TouchPhase.Ended;

    private readonly List<string> heard = [];

    void ButtonClickListner.OnButtonClick(QEL_Button button) => heard.Add("click");
    void QEL_GestureDetector.OnScroll(float x, float y) => heard.Add("scroll");
    void QEL_GestureDetector.OnFling(float startx, float starty, float velocityX, float velocityY) => heard.Add($"fling {velocityX:0}");
    void QEL_GestureDetector.OnViewRectBounceChecking() => heard.Add("rest");
    void QEL_GestureDetector.onOutOfRectScroll() { }

    [Theory]
    [InlineData(true, 20, 20, 1)]
    [InlineData(true, 20, 200, 0)]
    [InlineData(true, 200, 20, 0)]
    [InlineData(false, 20, 20, 0)]
    public void A_button_is_tapped_where_the_finger_comes_and_goes(bool enabled, float down, float up, int clicks)
    {
        var button = new QEL_Button(1, 0, 0, 100, 100);
        button.setListener(this);
        button.setEnable(enabled);
        button.checkBounce(down, down, Began);
        button.checkBounce(up, up, Ended);
        Assert.Equal(clicks, heard.Count);
        Assert.False(QEL_Constants.isButtonClicked);
    }

    [Theory]
    [InlineData(1, 0.25f, 1, 10, 50)]
    [InlineData(2, 0.25f, 1, 160, 50)]
    [InlineData(1, 7, 1, 10, 200)]
    [InlineData(1, 0.5f, 0, 10, 200)]
    public void A_bar_grows_from_its_side(int direction, float now, float whole, float left, float width)
    {
        var bar = new QEL_PrograssBar(null, new(0, 0, 220, 20), null, new(10, 0, 200, 20), direction, 0, whole, new(0, 0, 1, 1));
        bar.draw(now);
        Assert.Equal((left, width), (bar.getFillerdimensions().X, bar.getFillerdimensions().Width));
    }

    [Fact]
    public void A_sheet_shows_its_pictures_row_by_row_and_holds_still_when_it_is_stopped()
    {
        var sheet = new QEL_Sprites(null, 8, 1, 2, 4, new(0, 0, 10, 10));
        int After(int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                Step();
                sheet.draw();
            }
            return sheet.getFramNumber();
        }
        Assert.Equal((1, 4), (After(9), After(23)));
        Assert.Equal((0f, 0f), (sheet.cropX, sheet.cropY)); // the lower row begins
        sheet.setStop(false);
        Assert.Equal(4, After(30));
        sheet.setStop(true);
        Assert.Equal(0, After(30));
    }

    [Fact]
    public void A_fling_glides_out_and_comes_back_from_beyond_its_end()
    {
        var scroller = new QEL_Scroller(30, new(5, 5), ScrollType: 0);
        scroller.setListener(this);
        Rect all = new(0, 0, 640, 960);
        scroller.handleTouch(new Vector2(100, 100), Began, all);
        Step(30);
        scroller.handleTouch(new Vector2(200, 100), Ended, all);
        Assert.Equal(["fling 200"], heard);

        scroller.fling(0, 0, 200, 0, 0, 100, 0, 0);
        float furthest = 0;
        while (scroller.computeFlingScroller())
        {
            furthest = MathF.Max(furthest, scroller.getFlingX());
            Step();
        }
        Assert.Equal(130, furthest, 0.01f);
        int frames = 0;
        for (; scroller.CalcEdgeEffect(); frames++) Step();
        Assert.Equal(100, scroller.getEdgeX(), 0.01f);
        Assert.InRange(frames, 58, 63);
    }

    [Fact]
    public void A_finger_that_has_stopped_flings_nothing()
    {
        var scroller = new QEL_Scroller(30, new(5, 5), ScrollType: 0);
        scroller.setListener(this);
        Rect all = new(0, 0, 640, 960);
        scroller.handleTouch(new Vector2(100, 100), Began, all);
        Step();
        scroller.handleTouch(new Vector2(200, 100), Moved, all);
        Step(20);
        scroller.handleTouch(new Vector2(200, 100), Ended, all);
        Assert.Equal(["scroll", "rest"], heard);
    }
}
