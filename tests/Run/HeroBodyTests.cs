/*
 * Sends key presses to a running game and compares the hero's logical state with the animation
 * that his body really plays. Inputs pass from the static QEL_Hero.userInputQueue into nUserInput,
 * and the end of an animation decides what is left there. The tests cover repeated swipes, turns
 * requested before or during another movement, and a long run with random keys. One test calls
 * EndOfAnimCheck directly, without starting a run.
 */
using Engine;
using Game;
using static Engine.Key;

namespace Tests.Run;

/// <summary>Checks how swipes animate the hero, and how events of his animations affect the run.</summary>
public sealed class HeroBodyTests : TownGame
{
    private static int State => QEL_AnimStatesCntrler.nHeroAnimState;

    [Fact]
    public void Jumps_and_slides_end_with_their_animation_and_the_next_one_starts()
    {
        OpenHomeScreen();
        StartRun();
        StepSeconds(1);
        foreach ((Key key, Human_Animation_Types motion, string clip) in new[]
        {
            (Up, Human_Animation_Types.Human_Anim_Jumping, "Jump"),
            (Down, Human_Animation_Types.Human_Anim_Sliding, "Sliding"),
            (Up, Human_Animation_Types.Human_Anim_Jumping, "Jump"),
        })
        {
            // The state changes with the key press itself, whereas the clip is checked 0.2 seconds
            // later, when the animator has had time to change over.
            Key(key);
            Assert.Equal((int)motion, State);
            StepSeconds(0.2);
            Assert.True(QEL_AnimStatesCntrler.HeroAnimator!.IsInState(clip));
            // The same input is ignored until the jump or slide has ended.
            Key(key);
            StepSeconds(0.8);
            // One second after the first press, both the input and the queue must be empty. A
            // repeated press that had been stored would start a second jump or slide here.
            Assert.Equal(((int)Human_Animation_Types.Human_Anim_Running, 0, 0), (State, QEL_Hero.nUserInput, QEL_Hero.userInputQueue.Count));
        }
    }

    [Fact]
    public void Two_quick_swipes_to_one_side_both_take_effect()
    {
        OpenHomeScreen();
        StartRun();
        StepSeconds(1);
        Key(Right);
        StepSeconds(0.5);
        Assert.Equal(0.4f, Hero.offset_Laneoffset, 0.001f);
        Key(Left);
        Key(Left);
        // The first swipe is taken at once and leads from 0.4 to 0. Only the second waits in the
        // queue, and it leads on to -0.4.
        Assert.Equal([1], QEL_Hero.userInputQueue);
        StepSeconds(0.8);
        Assert.Equal(-0.4f, Hero.offset_Laneoffset, 0.001f);
    }

    [Theory]
    [InlineData(Up)]
    [InlineData(Down)]
    [InlineData(global::Engine.Key.Space)]
    public void Turn_is_carried_out_whatever_the_player_does_before_the_junction(Key between)
    {
        OpenHomeScreen();
        StartRun();
        while (!Hero.bTurning) Step();
        // The street on the left is looked up before the key press, because afterwards
        // currentPathIndex may already have changed.
        int street = Hero.PlayerObj.currentPathIndex, corner = Hero.PlayerObj.getAdjPathID(street, Hero.PlayerObj.bTraverseReverse, 1);
        Key(Left);
        StepSeconds(0.1);
        Key(between);
        while (Hero.PlayerObj.currentPathIndex == street) Step();
        Assert.Equal(corner, Hero.PlayerObj.currentPathIndex);
    }

    /// <summary>
    /// At moments 2 and 3, the turns 1 and 2 survive, while a waiting 3 or 4 is cleared to 0.
    /// Moment 50 clears nothing, so 3 remains.
    /// </summary>
    [Theory]
    [InlineData(2, 1, 1)]
    [InlineData(2, 2, 2)]
    [InlineData(3, 1, 1)]
    [InlineData(2, 3, 0)]
    [InlineData(2, 4, 0)]
    [InlineData(3, 4, 0)]
    [InlineData(50, 3, 3)]
    public void Only_a_waiting_turn_remains_at_the_end_of_an_animation(int moment, int waiting, int left)
    {
        QEL_GameView.nScreenMode = (int)ScreenModes.Screen_GameScreen;
        QEL_Hero.userInputQueue.Enqueue(waiting);
        // Moves the waiting input from the queue into nUserInput, which is what EndOfAnimCheck
        // acts on.
        QEL_Hero.TakeNextAction();
        new QEL_AnimStatesCntrler { pHero = new QEL_Hero { nSound = 1 } }.EndOfAnimCheck(moment);
        Assert.Equal(left, QEL_Hero.nUserInput);
    }

    [Fact]
    public void Turn_requested_in_the_air_is_carried_out_at_the_junction()
    {
        OpenHomeScreen();
        StartRun();
        int corner = Hero.PlayerObj.getAdjPathID(25, false, 1);
        for (int frame = 0; !Hero.bTurning; frame++)
        {
            // Ends the test with a failure after 1200 frames if the hero never comes near a
            // junction, instead of waiting forever.
            Assert.True(frame < 60 * 20);
            Step();
        }
        Key(Up);
        Key(Left);
        StepSeconds(2);
        Assert.Equal(corner, Hero.PlayerObj.currentPathIndex);
    }

    [Fact]
    public void Every_jump_and_slide_begins_and_ends_however_fast_keys_are_pressed()
    {
        OpenHomeScreen();
        StartRun();
        // The fixed seed repeats the same keys and frame lengths in every test run, so a failure
        // can be reproduced.
        var thumbs = new Random(1);
        Key[] keys = [Up, Up, Down, Left, Right];
        (int state, double next, int requested, int begun) = (State, 0, 0, 0);
        (string? motion, float progress) = (null, 0);
        for (double end = Clock.SceneTime + 600; Clock.SceneTime < end;)
        {
            // Random keys soon end a run. The hero is then put back on street 25, so that the test
            // goes on for the full 600 seconds.
            if (QEL_Hero.bGameOver) RunTo(25, false, 60);
            if (Clock.SceneTime > next)
            {
                Input.ReleaseKey(keys[thumbs.Next(keys.Length)]);
                // The next key follows after 1 second at the slowest and 1/15 of a second at the
                // fastest.
                next = Clock.SceneTime + 1.0 / thumbs.Next(1, 16);
            }
            Frame.Step(thumbs.Next(20) == 0 ? 0.1f : FrameSeconds);

            // Counts only the frame in which the state changes to a jump or slide, not the frames
            // in which it lasts.
            if (State != state && State is (int)Human_Animation_Types.Human_Anim_Jumping or (int)Human_Animation_Types.Human_Anim_Sliding) requested++;
            Animator body = QEL_AnimStatesCntrler.HeroAnimator!;
            string? now = body.IsInState("Jump") ? "Jump" : body.IsInState("Sliding") ? "Sliding" : null;
            // A clip has begun if it differs from the one in the last frame, or if it is the same
            // one and its progress has dropped, as when a second jump follows directly.
            if (now is not null && (now != motion || body.StateProgress < progress)) begun++;
            // A progress of 1 or more outside a change of state means that the clip is over and
            // the body is stuck in its last pose.
            Assert.True(now is null || body.IsChangingState || body.StateProgress < 1, $"the hero is frozen in {now} after {Clock.SceneTime} seconds");
            (state, motion, progress) = (State, now, body.StateProgress);
        }
        // Guards against a test that passes only because hardly anything was requested.
        Assert.True(requested > 500);
        Assert.InRange(begun, requested - 1, requested); // the last one may have been requested only just now
    }
}
