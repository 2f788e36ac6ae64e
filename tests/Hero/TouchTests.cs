using Engine;
using Game;
using static Game.PlayerAction;

namespace Tests.Hero;

public sealed class TouchTests : TestGame
{
    private readonly PlayerInput touchHandler = new();

    private void MoveFinger(TouchPhase phase, float x, float y, int taps = 1)
    {
        Input.AddTouch(new(0, phase, new(x, y), taps));
        StepFrames();
        touchHandler.ReadTouchesAndKeys();
    }

    private PlayerAction[] TakeActions()
    {
        var actions = new List<PlayerAction>();
        while (touchHandler.NextAction is not null) actions.Add(touchHandler.TakeAction());
        return [.. actions];
    }

    [Theory]
    [InlineData(100, 0, Right)]
    [InlineData(100, 100, Right)]      // exactly 45 degrees
    [InlineData(50, 100, Up)]
    [InlineData(-100, 100, Up)]
    [InlineData(-100, 0, Left)]
    [InlineData(0, -100, Down)]
    [InlineData(100, -50, Right)]
    [InlineData(22, 0, null)]          // not far enough
    [InlineData(23, 0, Right)]
    public void Swipe_has_one_of_four_directions(float x, float y, PlayerAction? expectedAction)
    {
        MoveFinger(TouchPhase.Began, 300, 400);
        MoveFinger(TouchPhase.Moved, 300 + x, 400 + y);
        Assert.Equal(expectedAction is { } action ? [action] : [], TakeActions());
        MoveFinger(TouchPhase.Moved, 300, 800); // only one swipe per touch
        Assert.Equal(expectedAction is null ? [Up] : Array.Empty<PlayerAction>(), TakeActions());
    }

    [Theory]
    [InlineData(400, 1, 0, true)]
    [InlineData(400, 2, 0, false)]     // the second tap of a double tap
    [InlineData(400, 1, 22, false)]    // moved too far
    [InlineData(10, 1, 0, true)]       // on "Tap to continue"
    public void Short_single_tap_counts_anywhere_on_the_screen(float y, int taps, float movement, bool isTap)
    {
        MoveFinger(TouchPhase.Began, 300, y, taps);
        MoveFinger(TouchPhase.Ended, 300 + movement, y, taps);
        Assert.Equal(isTap, TakeActions() is [PlayerAction.Tap]);
    }

    [Fact]
    public void No_input_is_read_while_another_one_is_waiting()
    {
        touchHandler.AddAction(Left);
        Input.ReleaseKey(Key.Up);
        MoveFinger(TouchPhase.Began, 300, 400);
        Assert.Equal([Left], TakeActions());
        Input.ReleaseKey(Key.Up);
        Input.ReleaseKey(Key.Left);
        MoveFinger(TouchPhase.Stationary, 300, 400);
        Assert.Equal([Left], TakeActions());
    }

    [Fact]
    public void Keys_pressed_within_one_frame_all_count_in_their_order()
    {
        Key[] keys = [Key.Up, Key.Left, Key.Left, Key.Space];
        foreach (Key key in keys)
        {
            Input.PressKey(key);
            Input.ReleaseKey(key);
            Input.TypeCharacter('4'); // the number pad also types digits
        }
        var actions = new List<PlayerAction>();
        for (int frame = 0; frame < keys.Length; frame++)
        {
            StepFrames();
            touchHandler.ReadTouchesAndKeys();
            actions.AddRange(TakeActions());
        }
        Assert.Equal([Up, Left, Left, PlayerAction.Tap], actions);
    }

    [Fact]
    public void Finger_put_down_before_the_run_steers_from_its_current_position()
    {
        MoveFinger(TouchPhase.Began, 300, 400);
        MoveFinger(TouchPhase.Moved, 400, 400);
        Assert.Equal([Right], TakeActions());
        StepFrames(180);
        MoveFinger(TouchPhase.Stationary, 100, 700);
        MoveFinger(TouchPhase.Moved, 100, 800);
        Assert.Equal([Up], TakeActions());
    }

    [Theory]
    [InlineData(1080, 1920, 38)]
    [InlineData(720, 1280, 22)]
    [InlineData(1440, 2560, 49)]
    [InlineData(640, 960, 22)]
    public void Minimum_length_of_a_swipe_grows_with_the_screen(int width, int height, int expectedPixels) =>
        Assert.Equal(expectedPixels, PlayerInput.GetSwipeThresholdPixels(width, height));
}
