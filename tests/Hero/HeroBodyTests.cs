using Engine;
using Game;
using Tests.Run;
using static Engine.Key;

namespace Tests.Hero;

/// <summary>Checks how swipes animate the hero, and how events of his animations affect the run.</summary>
public sealed class HeroBodyTests : TownGame
{
    [Fact]
    public void Jumps_and_slides_end_with_their_animation_and_the_next_one_starts()
    {
        OpenHomeScreen();
        StartRun();
        StepSeconds(1);
        foreach ((Key key, CharacterAnimation expectedState, string expectedClip) in new[]
        {
            (Up, CharacterAnimation.Jumping, "Jump"),
            (Down, CharacterAnimation.Sliding, "Sliding"),
            (Up, CharacterAnimation.Jumping, "Jump"),
        })
        {
            PressKey(key);
            Assert.Equal(expectedState, Hero.AnimationState);
            StepSeconds(0.2);
            Assert.True(Hero.AnimationControl.Animator!.IsInState(expectedClip));
            // The same input is ignored until the jump or slide has ended.
            PressKey(key);
            StepSeconds(0.8);
            Assert.Equal((CharacterAnimation.Running, null, null), (Hero.AnimationState, Run.RequestedAction.Kind, Run.PlayerInput.NextAction));
        }
    }

    [Theory]
    [InlineData(Up, Down, CharacterAnimation.Sliding)]
    [InlineData(Down, Up, CharacterAnimation.Jumping)]
    public void Jump_or_slide_requested_during_a_lane_change_is_not_lost_when_the_previous_one_ends(
        Key firstKey, Key nextKey, CharacterAnimation expectedState)
    {
        OpenHomeScreen();
        StartRun();
        StepSeconds(1);
        for (int framesBeforeSwipe = 15; framesBeforeSwipe < 40; framesBeforeSwipe += 3)
        {
            PressKey(firstKey);
            StepFrames(framesBeforeSwipe);
            PressKey(Run.Lanes.LaneOffset == Lane.Middle ? Left : Right);
            PressKey(nextKey);
            for (int i = 0; i < 15 && Hero.AnimationState != expectedState; i++) StepFrames();
            Assert.Equal(expectedState, Hero.AnimationState);
            StepSeconds(0.8);
        }
    }

    [Fact]
    public void Two_quick_swipes_to_one_side_both_take_effect()
    {
        OpenHomeScreen();
        StartRun();
        StepSeconds(1);
        PressKey(Right);
        StepSeconds(0.5);
        Assert.Equal(0.4f, Run.Lanes.LaneOffset, 0.001f);
        PressKey(Left);
        PressKey(Left);
        Assert.Equal(PlayerAction.Left, Run.PlayerInput.NextAction);
        StepSeconds(0.8);
        Assert.Equal(-0.4f, Run.Lanes.LaneOffset, 0.001f);
    }

    [Theory]
    [InlineData(Up)]
    [InlineData(Down)]
    [InlineData(Key.Space)]
    public void Turn_is_carried_out_whatever_the_player_does_before_the_junction(Key otherKey)
    {
        OpenHomeScreen();
        StartRun();
        while (!Run.Route.CanTurn) StepFrames();
        int street = Hero.Path.CurrentStreetIndex, nextStreet = Hero.Path.GetNextStreetIndex(street, Hero.Path.IsStreetReversed, Side.Left);
        PressKey(Left);
        StepSeconds(0.1);
        PressKey(otherKey);
        while (Hero.Path.CurrentStreetIndex == street) StepFrames();
        Assert.Equal(nextStreet, Hero.Path.CurrentStreetIndex);
    }

    [Fact]
    public void Only_a_waiting_turn_remains_at_the_end_of_an_animation()
    {
        OpenHomeScreen();
        StartRun();
        foreach ((HeroAnimationEvent animationEvent, PlayerAction waitingAction, PlayerAction? expectedAction) in new (HeroAnimationEvent, PlayerAction, PlayerAction?)[]
        {
            (HeroAnimationEvent.ActionEnded, PlayerAction.Left, PlayerAction.Left),
            (HeroAnimationEvent.ActionEnded, PlayerAction.Right, PlayerAction.Right),
            (HeroAnimationEvent.HandOpened, PlayerAction.Left, PlayerAction.Left),
            (HeroAnimationEvent.ActionEnded, PlayerAction.Up, null),
            (HeroAnimationEvent.ActionEnded, PlayerAction.Down, null),
            (HeroAnimationEvent.HandOpened, PlayerAction.Down, null),
            (HeroAnimationEvent.FootTouchedGround, PlayerAction.Up, PlayerAction.Up),
        })
        {
            Run.RequestedAction.Clear();
            Run.PlayerInput.AddAction(waitingAction);
            Run.RequestedAction.TakeNextAction(Run.PlayerInput, canTurn: false);
            Hero.AnimationControl.OnAnimationEvent((int)animationEvent);
            Assert.Equal((animationEvent, waitingAction, expectedAction), (animationEvent, waitingAction, Run.RequestedAction.Kind));
        }
    }

    [Fact]
    public void Turn_requested_in_the_air_is_carried_out_at_the_junction()
    {
        OpenHomeScreen();
        StartRun();
        int nextStreet = Hero.Path.GetNextStreetIndex(25, false, Side.Left);
        for (int frame = 0; !Run.Route.CanTurn; frame++)
        {
            Assert.True(frame < 60 * 20);
            StepFrames();
        }
        PressKey(Up);
        PressKey(Left);
        StepSeconds(2);
        Assert.Equal(nextStreet, Hero.Path.CurrentStreetIndex);
    }

    [Fact]
    public void Every_jump_and_slide_begins_and_ends_however_fast_keys_are_pressed()
    {
        OpenHomeScreen();
        StartRun();
        var random = new Random(1);
        Key[] keys = [Up, Up, Down, Left, Right];
        CharacterAnimation lastState = Hero.AnimationState;
        double nextPress = 0;
        int requestedCount = 0;
        int begunCount = 0;
        string? lastClip = null;
        float lastProgress = 0;
        for (double endTime = Clock.SceneTime + 600; Clock.SceneTime < endTime;)
        {
            if (Run.IsOver) RunUntilNearEnd(25, false, 60);
            if (Clock.SceneTime > nextPress)
            {
                Input.ReleaseKey(keys[random.Next(keys.Length)]);
                nextPress = Clock.SceneTime + 1.0 / random.Next(1, 16);
            }
            Frame.Step(random.Next(20) == 0 ? 0.1f : FrameSeconds);

            if (Hero.AnimationState != lastState && Hero.AnimationState is CharacterAnimation.Jumping or CharacterAnimation.Sliding)
                requestedCount++;
            Animator animator = Hero.AnimationControl.Animator!;
            string? clip = animator.IsInState("Jump") ? "Jump" : animator.IsInState("Sliding") ? "Sliding" : null;
            if (clip is not null && (clip != lastClip || animator.StateProgress < lastProgress)) begunCount++;
            Assert.True(clip is null || animator.IsChangingState || animator.StateProgress < 1,
                $"the hero is frozen in {clip} after {Clock.SceneTime} seconds");
            lastState = Hero.AnimationState;
            lastClip = clip;
            lastProgress = animator.StateProgress;
        }
        Assert.True(requestedCount > 500);
        Assert.InRange(begunCount, requestedCount - 1, requestedCount); // the last one may have been requested only just now
    }
}
