using Engine;
using Game;
using Arrow = Engine.Key;

namespace Tests.Run;

/// <summary>Nobody fails the first lessons: they wait for him.</summary>
public sealed class LessonTests : TownGame
{
    [Theory]
    [InlineData(0.3, 2.1)]
    [InlineData(1, 4)]
    public void Whoever_does_what_the_hand_shows_gets_through(double quickest, double slowest)
    {
        ComeHome();
        for (int lesson = Lesson.Chase; lesson <= Lesson.Kick; lesson++)
            for (int seed = 1; seed <= 3; seed++)
                Assert.True(new Beginner(Hero, seed, quickest, slowest).Wins(lesson, () => Step()), $"lesson {lesson}, beginner {seed}");
    }

    [Theory]
    [InlineData(1 / 60f)]
    [InlineData(0.1f)]
    public void So_does_who_hammers_on_any_keys_before(float frame)
    {
        ComeHome();
        for (int seed = 1; seed <= 24; seed++)
        {
            int lesson = seed % 4 == 0 ? Lesson.Kick : seed % 4 == 1 ? Lesson.Throw : Lesson.Chase;
            Assert.True(new Beginner(Hero, seed, 0.5, 2, mistakes: 100).Wins(lesson, () =>
            {
                if (QEL_GameView.OnScreen == ScreenModes.Screen_PauseScreen) QEL_GameView.ResumeButtonEvents();
                Frame.Step(frame);
                Frame.Overlay();
            }), $"lesson {lesson}, beginner {seed}, on street {Hero.PlayerObj.currentPathIndex} at {Hero.PlayerObj.fDistFrmStrtPnt}");
        }
    }

    [Theory]
    [InlineData(Lesson.Chase, 60)]
    [InlineData(Lesson.Throw, 10)]
    public void Once_the_robber_is_hit_enough_the_hand_asks_for_no_more_bottles(int lesson, int least)
    {
        ComeHome();
        int thrown = Hero.nTot_ThrowCount, frames = 0;
        Assert.True(new Beginner(Hero, 7, 1, 4).Wins(lesson, () =>
        {
            Step();
            bool enough = lesson == Lesson.Chase ? Hero.nTot_ThrowCount > thrown : Hero.nCollectedItemCount == 2;
            if (!enough || !QEL_Hero.RunActive) return;
            Assert.Equal(-1, TutorialHandTapScript.Gesture);
            frames++;
        }));
        Assert.True(frames > least, $"{frames} frames from the last hit to the end");
    }

    [Theory]
    [InlineData(Lesson.Chase)]
    [InlineData(Lesson.Throw)]
    [InlineData(Lesson.Kick)]
    public void The_hand_never_rests_long_while_there_is_something_to_learn(int lesson)
    {
        const double longest = 11;
        ComeHome();
        double shown = 0, rested = 0;
        Assert.True(new Beginner(Hero, 1).Wins(lesson, () =>
        {
            Step();
            if (!QEL_Hero.RunActive || QEL_AIPlayer.Beaten || TutorialHandTapScript.Gesture >= 0) shown = Clock.Running;
            rested = Math.Max(rested, Clock.Running - shown);
        }));
        Assert.InRange(rested, 0, longest);
    }

    [Theory]
    [InlineData(false, "Key", "Pad")]
    [InlineData(true, "Pad", "Key")]
    public void The_hand_taps_beside_what_he_plays_with(bool byPad, string shown, string hidden)
    {
        ComeHome();
        Input.ByPad = byPad;
        TutorialHandTapScript.enableHandTap(4);
        Assert.True(TutorialHandTapScript.TapObj!.Widget(shown).Visible);
        Assert.False(TutorialHandTapScript.TapObj!.Widget(hidden).Visible);
    }

    [Fact]
    public void The_street_waits_for_the_gesture_and_only_the_street()
    {
        ComeHome();
        begin();
        StepSeconds(5);
        Assert.False(QEL_Hero.bGameOver);

        Key(Arrow.Back); // paused
        double paused = Clock.Now;
        StepSeconds(1);
        Assert.Equal(1, Clock.Now - paused, 0.05);
        QEL_GameView.ResumeButtonEvents();
        StepSeconds(3.2);

        Key(Arrow.Space); // not what the hand shows
        StepSeconds(0.5);
        Assert.True(Clock.Scale < 1);
        Key(Arrow.Right);
        StepSeconds(1);
        Assert.Equal((1f, false), (Clock.Scale, QEL_Hero.bGameOver));
    }

    [Theory]
    [InlineData(1, Arrow.Left, Arrow.Right)] // round the tyres, and back into their side
    [InlineData(2, Arrow.Up, Arrow.Down)] // over the beam, and down onto it
    [InlineData(3, Arrow.Down, Arrow.Up)] // under the board, and up against it
    public void Second_thoughts_beside_a_thing_do_no_harm(int hand, Arrow first, Arrow second)
    {
        ComeHome();
        show(Lesson.Chase);
        var slow = new Beginner(Hero, 1, 3, 3);
        while (TutorialHandTapScript.Gesture != hand || Clock.Scale == 1)
        {
            slow.Play();
            Step();
        }
        Key(first);
        StepSeconds(0.38);
        Key(second);
        StepSeconds(1);
        Assert.False(QEL_Hero.bGameOver);
    }

    [Fact]
    public void Pauses_before_a_thing_bring_him_no_nearer()
    {
        ComeHome();
        begin();
        StepSeconds(20);
        float stands = Hero.PlayerObj.fDistFrmStrtPnt;
        for (int i = 0; i < 5; i++)
        {
            Key(Arrow.Back);
            QEL_GameView.ResumeButtonEvents();
            StepSeconds(3.5);
        }
        Assert.Equal(stands, Hero.PlayerObj.fDistFrmStrtPnt, 0.01f);
    }

    [Fact]
    public void A_jump_that_comes_too_early_waits_for_its_place()
    {
        ComeHome();
        begin();
        Key(Arrow.Right);
        while (TutorialHandTapScript.Gesture != 2) Step();
        Key(Arrow.Up);
        StepSeconds(2);
        Assert.False(QEL_Hero.bGameOver);
    }

    [Fact]
    public void Hammering_on_the_keys_never_stops_the_street_for_good()
    {
        ComeHome();
        Arrow[] keys = [Arrow.Left, Arrow.Right, Arrow.Up, Arrow.Down, Arrow.Space];
        for (int seed = 1; seed <= 9; seed++)
        {
            var dice = new Dice(seed);
            show(seed % 3);
            int failures = Hero.pMissionData.nRetryCount;
            (float run, double moved) = (0, Clock.Running);
            for (double began = Clock.Running; QEL_GameView.OnScreen != ScreenModes.Screen_MissionCompleted && Hero.pMissionData.nRetryCount == failures; Step())
            {
                if (dice.Next(0, 12) == 0) Key(keys[dice.Next(0, keys.Length)]);
                if (Hero.PlayerObj.fTotDistTraveled != run) (run, moved) = (Hero.PlayerObj.fTotDistTraveled, Clock.Running);
                Assert.True(Clock.Running < moved + 60, $"seed {seed} stands before something");
                Assert.True(Clock.Running < began + 1800, $"seed {seed} never gets through");
            }
        }
    }

    // The first lesson, until the street waits before the tyres.
    private static void begin()
    {
        show(Lesson.Chase);
        StepSeconds(1.5);
        Key(Arrow.Enter);
        while (Clock.Scale == 1) Step();
    }

    private static void show(int lesson)
    {
        QEL_GameView.show(QEL_GameView.HomeScreenCanvas, false);
        QEL_GameView.show(QEL_GameView.MissionEndCanvas, false);
        QEL_GameView.mission_ButtonEvents(lesson);
    }
}
