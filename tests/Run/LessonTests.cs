/*
 * Plays the first lessons and checks that the hand shows the right gesture and that the street
 * waits for it. In some tests a BeginnerBot plays a whole lesson, calling the given function to
 * advance the game, which is also where the checks for each frame are made. The others open a
 * lesson with OpenLesson or StopAtFirstObstacle and press keys themselves. A Clock.TimeScale below
 * 1 shows that the street is being held, and a VisibleGesture of -1 that no hand is shown. Arrow
 * is another name for Engine.Key, needed because Key is a method in these classes.
 */
using Engine;
using Game;
using Arrow = Engine.Key;

namespace Tests.Run;

/// <summary>Checks that no player can fail the first lessons, because they wait for the right input.</summary>
public sealed class LessonTests : TownGame
{
    [Theory]
    [InlineData(0.3, 2.1)]
    [InlineData(1, 4)]
    public void Beginner_who_follows_the_hand_completes_the_lessons(double minReactionSeconds, double maxReactionSeconds)
    {
        OpenHomeScreen();
        // The lessons follow one another in the same game, so each must also cope with what the
        // one before has left behind.
        for (int lesson = Lesson.Chase; lesson <= Lesson.Kick; lesson++)
            for (int seed = 1; seed <= 3; seed++)
                Assert.True(new BeginnerBot(Hero, seed, minReactionSeconds, maxReactionSeconds).TryWinLevel(lesson, () => Step()),
                    $"lesson {lesson}, beginner {seed}");
    }

    [Theory]
    [InlineData(1 / 60f)]
    [InlineData(0.1f)]
    public void Beginner_who_first_presses_random_keys_completes_the_lessons(float frameSeconds)
    {
        OpenHomeScreen();
        for (int seed = 1; seed <= 24; seed++)
        {
            // Of the 24 seeds, 6 play the kick, 6 the throw and 12 the chase, which gets the
            // remainders 2 and 3.
            int lesson = (seed % 4) switch { 0 => Lesson.Kick, 1 => Lesson.Throw, _ => Lesson.Chase };
            Assert.True(new BeginnerBot(Hero, seed, 0.5, 2, mistakeCount: 100).TryWinLevel(lesson, () =>
            {
                // A random key can open the pause screen. It is closed again at once, or the
                // lesson would not go on.
                if (QEL_GameView.CurrentScreen == ScreenModes.Screen_PauseScreen) QEL_GameView.ResumeButtonEvents();
                Frame.Step(frameSeconds);
                Frame.DrawOverlay();
            }), $"lesson {lesson}, beginner {seed}, on street {Hero.PlayerObj.currentPathIndex} at {Hero.PlayerObj.fDistFrmStrtPnt}");
        }
    }

    [Theory]
    [InlineData(Lesson.Chase, 60)]
    [InlineData(Lesson.Throw, 10)]
    public void Hand_stops_pointing_at_bottles_once_the_robber_was_hit_often_enough(int lesson, int minFrames)
    {
        OpenHomeScreen();
        int throwsBefore = Hero.nTot_ThrowCount, frameCount = 0;
        Assert.True(new BeginnerBot(Hero, 7, 1, 4).TryWinLevel(lesson, () =>
        {
            Step();
            // In the chase one throw more than before the lesson is enough, so the earlier total
            // has to be subtracted. In the throwing lesson it takes exactly 2 collected items.
            bool wasHitOftenEnough = lesson == Lesson.Chase ? Hero.nTot_ThrowCount > throwsBefore : Hero.nCollectedItemCount == 2;
            if (!wasHitOftenEnough || !QEL_Hero.IsRunActive) return;
            Assert.Equal(-1, TutorialHandTapScript.VisibleGesture);
            frameCount++;
        }));
        // Without a minimum, the test would also pass if the lesson ended with the last hit and no
        // frame had been checked.
        Assert.True(frameCount > minFrames, $"{frameCount} frames from the last hit to the end");
    }

    [Theory]
    [InlineData(Lesson.Chase)]
    [InlineData(Lesson.Throw)]
    [InlineData(Lesson.Kick)]
    public void Hand_is_never_hidden_for_long_during_a_lesson(int lesson)
    {
        const double maxHiddenSeconds = 11;
        OpenHomeScreen();
        double lastVisibleTime = 0, longestHiddenSeconds = 0;
        Assert.True(new BeginnerBot(Hero, 1).TryWinLevel(lesson, () =>
        {
            Step();
            // Time outside a run or after the robber is beaten counts as visible, so that only
            // gaps during play add up. If the hand was last seen at second 20, second 26 makes a
            // gap of 6.
            if (!QEL_Hero.IsRunActive || QEL_AIPlayer.IsBeaten || TutorialHandTapScript.VisibleGesture >= 0) lastVisibleTime = Clock.RealTime;
            longestHiddenSeconds = Math.Max(longestHiddenSeconds, Clock.RealTime - lastVisibleTime);
        }));
        Assert.InRange(longestHiddenSeconds, 0, maxHiddenSeconds);
    }

    [Theory]
    [InlineData(false, "Key", "Pad")]
    [InlineData(true, "Pad", "Key")]
    public void Hand_shows_the_keyboard_or_the_gamepad_whichever_is_used(bool usesGamepad, string visibleWidget, string hiddenWidget)
    {
        OpenHomeScreen();
        // Set before the hand is switched on, so that the picture is chosen for the device in use.
        Input.UsesGamepad = usesGamepad;
        TutorialHandTapScript.enableHandTap(4);
        Assert.True(TutorialHandTapScript.TapObj!.GetWidget(visibleWidget).IsVisible);
        Assert.False(TutorialHandTapScript.TapObj!.GetWidget(hiddenWidget).IsVisible);
    }

    [Fact]
    public void Only_the_street_stops_until_the_player_makes_the_gesture()
    {
        OpenHomeScreen();
        StopAtFirstObstacle();
        StepSeconds(5);
        Assert.False(QEL_Hero.bGameOver);

        Key(Arrow.Back); // paused
        double pauseStart = Clock.SceneTime;
        StepSeconds(1);
        // The scene clock must go on at its normal pace while the game is paused, although the
        // street was being held just before.
        Assert.Equal(1, Clock.SceneTime - pauseStart, 0.05);
        QEL_GameView.ResumeButtonEvents();
        StepSeconds(3.2);

        Key(Arrow.Space); // not what the hand shows
        StepSeconds(0.5);
        // A wrong key must not release the street. Only the gesture shown, here to the right,
        // brings the time scale back to 1.
        Assert.True(Clock.TimeScale < 1);
        Key(Arrow.Right);
        StepSeconds(1);
        Assert.Equal((1f, false), (Clock.TimeScale, QEL_Hero.bGameOver));
    }

    [Theory]
    [InlineData(1, Arrow.Left, Arrow.Right)] // past the tyres, and back into their side
    [InlineData(2, Arrow.Up, Arrow.Down)] // over the beam, and down onto it
    [InlineData(3, Arrow.Down, Arrow.Up)] // under the board, and up against it
    public void Second_input_beside_an_obstacle_does_no_harm(int gesture, Arrow first, Arrow second)
    {
        OpenHomeScreen();
        OpenLesson(Lesson.Chase);
        var beginner = new BeginnerBot(Hero, 1, 3, 3);
        // The beginner clears the earlier obstacles until the wanted gesture is shown and the
        // street stands still. His reaction time of 3 seconds leaves the test time to press the
        // key before he does.
        while (TutorialHandTapScript.VisibleGesture != gesture || Clock.TimeScale == 1)
        {
            beginner.PlayFrame();
            Step();
        }
        Key(first);
        StepSeconds(0.38);
        Key(second);
        StepSeconds(1);
        Assert.False(QEL_Hero.bGameOver);
    }

    [Fact]
    public void Pauses_before_an_obstacle_do_not_move_the_hero()
    {
        OpenHomeScreen();
        StopAtFirstObstacle();
        StepSeconds(20);
        // Measured only after 20 seconds of standing. A small movement at each pause would add up
        // over the five rounds, and the limit of 0.01 applies to their sum.
        float distanceBefore = Hero.PlayerObj.fDistFrmStrtPnt;
        for (int i = 0; i < 5; i++)
        {
            Key(Arrow.Back);
            QEL_GameView.ResumeButtonEvents();
            StepSeconds(3.5);
        }
        Assert.Equal(distanceBefore, Hero.PlayerObj.fDistFrmStrtPnt, 0.01f);
    }

    [Fact]
    public void Jump_requested_too_early_waits_for_the_obstacle()
    {
        OpenHomeScreen();
        StopAtFirstObstacle();
        // Takes the hero past the tyres, to the obstacle that needs a jump.
        Key(Arrow.Right);
        while (TutorialHandTapScript.VisibleGesture != 2) Step();
        // Pressed as soon as the hand appears, without waiting for the street to stop, so the hero
        // is still too far away to jump.
        Key(Arrow.Up);
        StepSeconds(2);
        Assert.False(QEL_Hero.bGameOver);
    }

    [Fact]
    public void Random_key_presses_never_stop_a_lesson_for_good()
    {
        OpenHomeScreen();
        Arrow[] keys = [Arrow.Left, Arrow.Right, Arrow.Up, Arrow.Down, Arrow.Space];
        for (int seed = 1; seed <= 9; seed++)
        {
            var random = new SeededRandom(seed);
            OpenLesson(seed % 3);
            int failuresBefore = Hero.pMissionData.nRetryCount;
            float lastDistance = 0;
            double lastMoveTime = Clock.RealTime;
            // A lesson may end in success or in a failure, which raises nRetryCount. The test only
            // demands that it does end.
            for (double lessonStart = Clock.RealTime; QEL_GameView.CurrentScreen != ScreenModes.Screen_MissionCompleted
                && Hero.pMissionData.nRetryCount == failuresBefore; Step())
            {
                if (random.Next(0, 12) == 0) Key(keys[random.Next(0, keys.Length)]);
                if (Hero.PlayerObj.fTotDistTraveled != lastDistance)
                {
                    lastDistance = Hero.PlayerObj.fTotDistTraveled;
                    lastMoveTime = Clock.RealTime;
                }
                // Each change of the distance travelled restarts these 60 seconds. The limit below
                // covers a hero who keeps moving but never reaches an end.
                Assert.True(Clock.RealTime < lastMoveTime + 60, $"seed {seed} stands still");
                Assert.True(Clock.RealTime < lessonStart + 1800, $"seed {seed} never gets through");
            }
        }
    }

    // Starts the first lesson and waits until the street stops before the tyres.
    private static void StopAtFirstObstacle()
    {
        OpenLesson(Lesson.Chase);
        StepSeconds(1.5);
        Key(Arrow.Enter);
        while (Clock.TimeScale == 1) Step();
    }

    /// <summary>
    /// Both screens are hidden because a lesson can be opened from the home screen or right after
    /// another lesson has ended.
    /// </summary>
    private static void OpenLesson(int lesson)
    {
        QEL_GameView.SetVisible(QEL_GameView.HomeScreenCanvas, false);
        QEL_GameView.SetVisible(QEL_GameView.MissionEndCanvas, false);
        QEL_GameView.mission_ButtonEvents(lesson);
    }
}
