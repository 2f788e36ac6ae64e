/*
 * Feeds touches, values and frames to the immediate-mode widgets and checks their public state.
 * The test class is itself the listener of buttons and scrollers: each callback adds a word to
 * receivedEvents, so a test can compare both the kind and the order of the events. Animations
 * advance only when the test steps a frame and then calls the widget again.
 */
using System.Numerics;
using Engine;
using Game;

namespace Tests.Given;

/// <summary>Checks the widgets that programs draw in immediate mode: buttons, progress bars, sprite animations and scrolling areas.</summary>
public sealed class WidgetTests : TestGame, ButtonClickListner, QEL_GestureDetector
{
    /// <summary>
    /// The widgets take the touch phase as a number.
    /// </summary>
    private const int Began = (int)TouchPhase.Began, Moved = (int)TouchPhase.Moved, Ended = (int)TouchPhase.Ended;

    private readonly List<string> receivedEvents = [];

    void ButtonClickListner.OnButtonClick(QEL_Button button) => receivedEvents.Add("click");
    void QEL_GestureDetector.OnScroll(float x, float y) => receivedEvents.Add("scroll");
    void QEL_GestureDetector.OnFling(float startx, float starty, float velocityX, float velocityY) => receivedEvents.Add($"fling {velocityX:0}");
    void QEL_GestureDetector.OnViewRectBounceChecking() => receivedEvents.Add("rest");
    void QEL_GestureDetector.onOutOfRectScroll() { }

    [Theory]
    [InlineData(20, 20, true, 1)]
    [InlineData(20, 200, true, 0)]
    [InlineData(200, 20, true, 0)]
    [InlineData(20, 20, false, 0)]
    public void Enabled_button_is_clicked_if_the_touch_begins_and_ends_on_it(float startPosition, float endPosition, bool isEnabled, int expectedClicks)
    {
        // The button covers 0 to 100 in both directions, so a touch at 200 misses it.
        var button = new QEL_Button(1, 0, 0, 100, 100) { pButtonClickListner = this, isEnable = isEnabled };
        button.checkBounce(startPosition, startPosition, Began);
        button.checkBounce(endPosition, endPosition, Ended);
        Assert.Equal(expectedClicks, receivedEvents.Count);
        Assert.False(QEL_Constants.isButtonClicked);
    }

    [Theory]
    [InlineData(1, 0.25f, 1, 10, 50)]
    [InlineData(2, 0.25f, 1, 160, 50)]
    [InlineData(1, 7, 1, 10, 200)]
    [InlineData(1, 0.5f, 0, 10, 200)]
    public void Progress_bar_grows_from_the_given_side(int direction, float value, float maximum, float expectedLeft, float expectedWidth)
    {
        // The filler area starts at 10 and is 200 wide. A quarter is 50 wide; from the other side
        // its left edge is 10 + 200 - 50 = 160. A value above the maximum, or a maximum of 0,
        // fills the whole bar.
        var bar = new QEL_PrograssBar(null, new(0, 0, 220, 20), null, new(10, 0, 200, 20), direction, 0, maximum, new(0, 0, 1, 1));
        bar.draw(value);
        Assert.Equal((expectedLeft, expectedWidth), (bar.fillerX, bar.fillerCurWidth));
    }

    [Fact]
    public void Sprite_animation_plays_row_by_row_until_it_is_stopped()
    {
        // Two rows of four images, so each image takes 0.25 of the width and 0.5 of the height.
        // The upper row starts at 0.5 because Y counts from the bottom.
        var sprites = new QEL_Sprites(null, 8, 1, 2, 4, new(0, 0, 10, 10));
        Assert.Equal((1, new(0.25f, 0.5f)), GetFrameAfter(9)); // the second image of the upper row
        Assert.Equal((4, new(0, 0)), GetFrameAfter(23)); // the first image of the lower row
        // Stopping with false freezes the current image, stopping with true returns to the first.
        // The 30 frames after each show that the animation stays there.
        sprites.setStop(false);
        Assert.Equal((4, new(0, 0)), GetFrameAfter(30));
        sprites.setStop(true);
        Assert.Equal((0, new(0, 0.5f)), GetFrameAfter(30));

        (int Number, Vector2 LowerLeftCorner) GetFrameAfter(int frameCount)
        {
            // The sprites keep their progress between calls, so the counts add up: the second
            // check comes after 9 + 23 = 32 frames.
            for (int i = 0; i < frameCount; i++)
            {
                StepFrames();
                sprites.draw();
            }
            return (sprites.getFramNumber(), new(sprites.cropX, sprites.cropY));
        }
    }

    [Fact]
    public void Fling_slides_on_and_returns_from_beyond_the_end()
    {
        var scroller = new QEL_Scroller(30, new(5, 5), ScrollType: 0);
        scroller.setListener(this);
        Rect scrollArea = new(0, 0, 640, 960);
        scroller.handleTouch(new Vector2(100, 100), Began, scrollArea);
        // Moving 100 in 30 frames, half a second, gives the expected speed of 200 per second.
        StepFrames(30);
        scroller.handleTouch(new Vector2(200, 100), Ended, scrollArea);
        Assert.Equal(["fling 200"], receivedEvents);

        scroller.fling(0, 0, 200, 0, 0, 100, 0, 0);
        float maxPosition = 0;
        while (scroller.computeFlingScroller())
        {
            maxPosition = MathF.Max(maxPosition, scroller.getFlingX());
            StepFrames();
        }
        // The range ends at 100, and the fling may overshoot by the 30 given to the constructor.
        Assert.Equal(130, maxPosition, 0.01f);
        int frames = 0;
        // The way back from 130 to 100 takes about 60 frames, one second.
        for (; scroller.CalcEdgeEffect(); frames++) StepFrames();
        Assert.Equal(100, scroller.getEdgeX(), 0.01f);
        Assert.InRange(frames, 58, 63);
    }

    [Fact]
    public void Finger_that_has_stopped_causes_no_fling()
    {
        var scroller = new QEL_Scroller(30, new(5, 5), ScrollType: 0);
        scroller.setListener(this);
        Rect scrollArea = new(0, 0, 640, 960);
        scroller.handleTouch(new Vector2(100, 100), Began, scrollArea);
        StepFrames();
        scroller.handleTouch(new Vector2(200, 100), Moved, scrollArea);
        // The finger rests before it is lifted, so the movement is too old to count as a fling.
        StepFrames(20);
        scroller.handleTouch(new Vector2(200, 100), Ended, scrollArea);
        Assert.Equal(["scroll", "rest"], receivedEvents);
    }
}
