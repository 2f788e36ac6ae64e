using Engine;
using Game;

namespace Tests.Engine;

public sealed class MouseTests : TestGame
{
    private readonly PlayerInput touchHandler = new();

    // The whole click happens within one frame. The game is 640 pixels wide, and the window shows 400 more on each side.
    [Theory]
    [InlineData(300, 300, PlayerAction.Tap)]       // a click
    [InlineData(300, 420, PlayerAction.Right)]       // a swipe to the right
    [InlineData(300, 180, PlayerAction.Left)]
    [InlineData(-80, -80, PlayerAction.Tap)]       // beside the game's upright picture
    [InlineData(-300, -180, PlayerAction.Right)]
    [InlineData(800, 500, PlayerAction.Left)]       // from beside the picture into it
    [InlineData(1035, 1200, PlayerAction.Right)]    // from the edge out of the window
    public void Click_or_swipe_shorter_than_a_frame_counts_wherever_it_begins(float startX, float endX, PlayerAction expectedAction)
    {
        Screen.SideMargin = 400;
        var mouse = new MouseTouch();
        mouse.PressButton(new(startX, 400));
        mouse.ReleaseButton(new(endX, 400));
        mouse.MovePointer(new(endX, 400));
        StepFrames();
        touchHandler.ReadTouchesAndKeys();
        Assert.Equal(expectedAction, touchHandler.TakeAction());
        Assert.Null(touchHandler.NextAction);
    }

    [Fact]
    public void Every_fast_click_counts()
    {
        var mouse = new MouseTouch();
        for (int clickIndex = 0; clickIndex < 3; clickIndex++)
        {
            mouse.PressButton(new(300, 400));
            mouse.ReleaseButton(new(300, 400));
            StepFrames();
            touchHandler.ReadTouchesAndKeys();
            Assert.Equal(PlayerAction.Tap, touchHandler.TakeAction());
            Assert.Null(touchHandler.NextAction);
        }
    }

    [Fact]
    public void Click_presses_the_button_below_it_once()
    {
        int tapCount = 0;
        SceneObject panel = new("panel");
        panel.Add<Canvas>();
        new SceneObject("button", panel).Add<Button>().OnTap = () => tapCount++;
        var mouse = new MouseTouch();
        mouse.PressButton(new(320, 480));
        mouse.ReleaseButton(new(320, 480));
        StepFrames(3);
        Assert.Equal(1, tapCount);
        Assert.False(mouse.IsButtonDown);
    }
}
