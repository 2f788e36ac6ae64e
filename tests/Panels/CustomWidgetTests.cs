using System.Numerics;
using Engine;
using Game;

namespace Tests.Panels;

/// <summary>Checks the widgets that the game draws by itself: buttons, progress bars, sprite animations and scrolling areas.</summary>
public sealed class CustomWidgetTests : TestGame, IButtonClickListener, IScrollListener
{
    private const TouchPhase Began = TouchPhase.Began, Moved = TouchPhase.Moved, Ended = TouchPhase.Ended;

    private readonly List<string> receivedEvents = [];

    void IButtonClickListener.OnButtonClick(ImmediateButton button) => receivedEvents.Add("click");
    void IScrollListener.OnScroll(float x, float y) => receivedEvents.Add("scroll");
    void IScrollListener.OnFling(float startx, float starty, float velocityX, float velocityY) => receivedEvents.Add($"fling {velocityX:0}");
    void IScrollListener.OnViewRectBounceChecking() => receivedEvents.Add("rest");
    void IScrollListener.onOutOfRectScroll() { }

    [Theory]
    [InlineData(20, 20, 1)]
    [InlineData(20, 200, 0)]
    [InlineData(200, 20, 0)]
    public void Button_is_clicked_if_the_touch_begins_and_ends_on_it(float startPosition, float endPosition, int expectedClicks)
    {
        var button = new ImmediateButton(1, 0, 0, 100, 100) { Listener = this };
        button.HandleTouch(startPosition, startPosition, Began);
        button.HandleTouch(endPosition, endPosition, Ended);
        Assert.Equal(expectedClicks, receivedEvents.Count);
        Assert.False(ImmediateButton.IsButtonHeld);
    }

    [Theory]
    [InlineData(1, 0.25f, 1, 10, 50)]
    [InlineData(2, 0.25f, 1, 160, 50)]
    [InlineData(1, 7, 1, 10, 200)]
    [InlineData(1, 0.5f, 0, 10, 200)]
    public void Progress_bar_grows_from_the_given_side(int direction, float value, float maximum, float expectedLeft, float expectedWidth)
    {
        var bar = new ProgressBar(null, new(0, 0, 220, 20), null, new(10, 0, 200, 20), direction, 0, maximum, new(0, 0, 1, 1));
        bar.Draw(value);
        Assert.Equal((expectedLeft, expectedWidth), (bar.GetFillerArea().X, bar.GetFillerArea().Width));
    }

    [Fact]
    public void Sprite_animation_plays_row_by_row()
    {
        CreateComponent<SpriteDrawer>();
        Assert.Equal(new(0.25f, 0), GetFrameCornerAfter(9)); // the second image of the upper row
        Assert.Equal(new(0, 0.5f), GetFrameCornerAfter(23)); // the first image of the lower row
        Assert.Equal(new(0, 0), GetFrameCornerAfter(30));

        static Vector2 GetFrameCornerAfter(int frameCount)
        {
            StepFrames(frameCount);
            UserInterface.UpdateQuadLists();
            return Assert.Single(UserInterface.QuadLists[^1].Quads.ToArray()).A.Uv;
        }
    }

    private sealed class SpriteDrawer : Component
    {
        private readonly SpriteAnimation sprites = new(Content.LoadPicture("UI/plus"), 8, 1, 2, 4, new(0, 0, 10, 10));

        public override void DrawOverlay() => sprites.Draw();
    }

    [Fact]
    public void Fling_slides_on_and_returns_from_beyond_the_end()
    {
        var scroller = new Scroller(30, new(5, 5), ScrollType: 0);
        scroller.Listener = this;
        Rect scrollArea = new(0, 0, 640, 960);
        scroller.HandleTouch(new Vector2(100, 100), Began, scrollArea);
        StepFrames(30);
        scroller.HandleTouch(new Vector2(200, 100), Ended, scrollArea);
        Assert.Equal(["fling 200"], receivedEvents);

        scroller.StartFling(0, 0, 200, 0, 0, 100, 0, 0);
        float maxPosition = 0;
        while (scroller.ContinueFling())
        {
            maxPosition = MathF.Max(maxPosition, scroller.GetFlingPositionX());
            StepFrames();
        }
        Assert.Equal(130, maxPosition, 0.01f);
        int frames = 0;
        for (; scroller.ContinueBounceBack(); frames++) StepFrames();
        Assert.Equal(100, scroller.GetBounceBackPositionX(), 0.01f);
        Assert.InRange(frames, 58, 63);
    }

    [Fact]
    public void Finger_that_has_stopped_causes_no_fling()
    {
        var scroller = new Scroller(30, new(5, 5), ScrollType: 0);
        scroller.Listener = this;
        Rect scrollArea = new(0, 0, 640, 960);
        scroller.HandleTouch(new Vector2(100, 100), Began, scrollArea);
        StepFrames();
        scroller.HandleTouch(new Vector2(200, 100), Moved, scrollArea);
        StepFrames(20);
        scroller.HandleTouch(new Vector2(200, 100), Ended, scrollArea);
        Assert.Equal(["scroll", "rest"], receivedEvents);
    }
}
