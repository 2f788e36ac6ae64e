/*
 * Plays the lessons at the start of the map frame by frame, driven by a simulated beginner, random
 * keys or single scripted presses, and checks that they can be won and that their slow motion and
 * hand hints behave. A test opens the home screen first. Then it either gives BeginnerBot a
 * callback that steps the frames and does the checks until the mission is won, or it brings the
 * run to the first obstacle and presses keys there. Game time may almost stand still while a
 * lesson waits, so the checks of long waits measure Clock.RealTime instead.
 */
using System.Numerics;
using Engine;
using Game;
using Tests.Run;

namespace Tests.Levels;

/// <summary>Checks that no player can fail the first lessons, because they wait for the right input.</summary>
public sealed class LessonTests : TownGame
{
    [Theory]
    [InlineData(0.3, 2.1)]
    [InlineData(1, 4)]
    public void Beginner_who_follows_the_hand_completes_the_lessons(double minReactionSeconds, double maxReactionSeconds)
    {
        OpenHomeScreen();
        // The loop relies on consecutive lesson indices with the chase first and the kick last; a
        // lesson added outside this range would not be played here.
        for (int lesson = Lesson.ChaseLevelIndex; lesson <= Lesson.KickLevelIndex; lesson++)
            for (int seed = 1; seed <= 3; seed++)
                Assert.True(
                    new BeginnerBot(Game, seed, minReactionSeconds, maxReactionSeconds).TryWinMission(RunKind.ForMapLevel(lesson), () => StepFrames()),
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
            // The seed selects the lesson as well as the bot's behaviour. Of 24 seeds, 6 play the
            // kick (4, 8, ... 24), 6 the throw (1, 5, ... 21) and 12 the chase, which gets the
            // remainders 2 and 3.
            int lesson = (seed % 4) switch { 0 => Lesson.KickLevelIndex, 1 => Lesson.ThrowLevelIndex, _ => Lesson.ChaseLevelIndex };
            Assert.True(new BeginnerBot(Game, seed, 0.5, 2, mistakeCount: 100).TryWinMission(RunKind.ForMapLevel(lesson), () =>
            {
                // A random key may open the pause screen, and the run could not end from there, so
                // the countdown is started whenever that screen shows.
                if (Screens.CurrentScreen == GameScreen.Pause) PauseDialogControl.StartResumeCountdown();
                // Steps the frame directly because its length is what the test varies: at 0.1
                // seconds, one frame covers six times as much as at 1/60.
                Frame.Step(frameSeconds);
                Frame.DrawOverlay();
            }), $"lesson {lesson}, beginner {seed}, on street {Hero.Path.CurrentStreetIndex} at {Hero.Path.DistanceOnStreet}");
        }
    }

    [Fact]
    public void Next_run_has_normal_speed_if_a_lesson_is_left_while_it_waits_for_a_gesture()
    {
        OpenHomeScreen();
        RunStarter.StartMission(Lesson.ChaseLevelIndex);
        RunStarter.StartMissionAfterDialog();
        while (!Run.Lessons.IsGameSlowedDown) StepFrames();
        // No frame is stepped between this call and the check, so starting the mission must itself
        // bring the time scale back to 1.
        RunStarter.StartMission(Lesson.LessonCount);
        Assert.Equal(1, Clock.TimeScale);
    }

    [Fact]
    public void Most_frames_of_a_lesson_allocate_nothing()
    {
        OpenHomeScreen();
        var allocatedBytes = new List<long>();
        Assert.True(new BeginnerBot(Game, 1).TryWinMission(RunKind.ForMapLevel(Lesson.ThrowLevelIndex), () =>
        {
            long bytesBefore = GC.GetAllocatedBytesForCurrentThread();
            StepFrames();
            // Only frames that end with an active run count. The difference is computed before the
            // list grows, and the next start value is read afterwards, so the list's own
            // allocations stay out of the numbers.
            if (Run.IsActive) allocatedBytes.Add(GC.GetAllocatedBytesForCurrentThread() - bytesBefore);
        }));
        allocatedBytes.Sort();
        // Checks the median: with 1001 sorted values, index 500 is 0 only if at least 501 frames
        // allocated nothing. Occasional allocations are therefore allowed.
        Assert.Equal(0, allocatedBytes[allocatedBytes.Count / 2]);
    }

    [Theory]
    [InlineData(Lesson.ChaseLevelIndex, 60)]
    [InlineData(Lesson.ThrowLevelIndex, 10)]
    public void Hand_stops_pointing_at_bottles_once_the_robber_was_hit_often_enough(int lesson, int minFrames)
    {
        OpenHomeScreen();
        // The record of hits outlives a run, so only its increase tells that this run had a hit.
        int throwsBefore = Profile.Records.ThrowHitCount, frameCount = 0;
        Assert.True(new BeginnerBot(Game, 7, 1, 4).TryWinMission(RunKind.ForMapLevel(lesson), () =>
        {
            StepFrames();
            // One hit is enough in the chase lesson, while the throw lesson must have progressed
            // to exactly 2.
            bool wasHitOftenEnough = lesson == Lesson.ChaseLevelIndex ? Profile.Records.ThrowHitCount > throwsBefore : Run.MissionProgress.ProgressTowardsTarget == 2;
            if (!wasHitOftenEnough || !Run.IsActive) return;
            Assert.Equal(LessonGesture.None, Screens.GestureHint.VisibleGesture);
            frameCount++;
        }));
        // Without this, the test would also pass if the check of the hand had never been reached.
        Assert.True(frameCount > minFrames, $"{frameCount} frames from the last hit to the end");
    }

    [Theory]
    [InlineData(Lesson.ChaseLevelIndex)]
    [InlineData(Lesson.ThrowLevelIndex)]
    [InlineData(Lesson.KickLevelIndex)]
    public void Hand_is_never_hidden_for_long_during_a_lesson(int lesson)
    {
        const double maxHiddenSeconds = 11;
        OpenHomeScreen();
        double lastVisibleTime = 0, longestHiddenSeconds = 0;
        Assert.True(new BeginnerBot(Game, 1).TryWinMission(RunKind.ForMapLevel(lesson), () =>
        {
            StepFrames();
            // The hand may be missing outside an active run and once the robber is beaten, so
            // those frames restart the measurement just like a visible hand.
            if (!Run.IsActive || Run.Robber.Pace.IsBeaten || Screens.GestureHint.VisibleGesture != LessonGesture.None) lastVisibleTime = Clock.RealTime;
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
        Input.UsesGamepad = usesGamepad;
        Run.Lessons.RequestGesture(LessonGesture.Tap);
        // No frame is stepped here, so the hint has to be updated by hand after the request.
        Screens.GestureHint.UpdateVisibility();
        SceneObject hand = Screens.GestureHint.Object.GetWidget("Tap");
        Assert.True(hand.GetWidget(visibleWidget).IsVisible);
        Assert.False(hand.GetWidget(hiddenWidget).IsVisible);
    }

    [Fact]
    public void Only_the_street_stops_until_the_player_makes_the_gesture()
    {
        OpenHomeScreen();
        StopAtFirstObstacle();
        StepSeconds(5);
        Assert.False(Run.IsOver);

        PressKey(Key.Back); // paused
        double pauseStart = Clock.SceneTime;
        StepSeconds(1);
        // The pause screen still needs scene time at its normal rate, although the lesson had
        // slowed it down.
        Assert.Equal(1, Clock.SceneTime - pauseStart, 0.05);
        PauseDialogControl.StartResumeCountdown();
        // Gives the resume countdown time to end before the next key is pressed.
        StepSeconds(3.2);

        PressKey(Key.Space); // not what the hand shows
        StepSeconds(0.5);
        Assert.True(Clock.TimeScale < 1);
        PressKey(Key.Right);
        StepSeconds(1);
        Assert.Equal((1f, false), (Clock.TimeScale, Run.IsOver));
    }

    [Theory]
    [InlineData(LessonGesture.Right, Key.Left, Key.Right)] // past the tyres, and back into their side
    [InlineData(LessonGesture.Jump, Key.Up, Key.Down)] // over the beam, and down onto it
    [InlineData(LessonGesture.Slide, Key.Down, Key.Up)] // under the board, and up against it
    public void Second_input_beside_an_obstacle_does_no_harm(LessonGesture gesture, Key first, Key second)
    {
        OpenHomeScreen();
        OpenLesson(Lesson.ChaseLevelIndex);
        var beginner = new BeginnerBot(Game, 1, 3, 3);
        // The hint alone is not enough, because it can appear before the time slows down. From
        // here on the bot no longer plays, so the two keys below are the only input.
        while (Screens.GestureHint.VisibleGesture != gesture || Clock.TimeScale == 1)
        {
            beginner.PlayFrame();
            StepFrames();
        }
        PressKey(first);
        StepSeconds(0.38);
        PressKey(second);
        StepSeconds(1);
        Assert.False(Run.IsOver);
    }

    [Fact]
    public void Pauses_before_an_obstacle_do_not_move_the_hero()
    {
        OpenHomeScreen();
        StopAtFirstObstacle();
        // Whatever the hero still creeps forward in these seconds must not be blamed on the
        // pauses.
        StepSeconds(20);
        float distanceBefore = Hero.Path.DistanceOnStreet;
        // Five pauses add up even a small jolt: the tolerance of 0.01 leaves only 0.002 for each.
        for (int i = 0; i < 5; i++)
        {
            PressKey(Key.Back);
            PauseDialogControl.StartResumeCountdown();
            StepSeconds(3.5);
        }
        Assert.Equal(distanceBefore, Hero.Path.DistanceOnStreet, 0.01f);
        Assert.Equal((true, 1), (RunPanels.GetPanel(RunPanel.Chase)!.IsVisible, RunPanels.GetPanel(RunPanel.Chase)!.Get<Widget>()!.Alpha)); // although game time stands still
    }

    [Fact]
    public void Lesson_fades_to_its_start_after_a_fall()
    {
        OpenHomeScreen();
        StopAtFirstObstacle();
        Assert.False(Crossfade.CanFadeBeginAnyTime);
        Run.Falls.LoseRunByFall(FallAnimation.Bumping);
        StepFrames(2);
        Assert.True(Crossfade.CanFadeBeginAnyTime, "the window needs a copy of the fall to fade it out");
        int attemptsBefore = Run.Mission.FailedRunCount;
        while (Run.Mission.FailedRunCount == attemptsBefore) StepFrames();
        // The fade must still be running in the frame that counts the failure, so no further frame
        // may be stepped before this check.
        Assert.True(Crossfade.PreviousScreenOpacity > 0);
    }

    [Fact]
    public void Jump_requested_too_early_waits_for_the_obstacle()
    {
        OpenHomeScreen();
        StopAtFirstObstacle();
        PressKey(Key.Right);
        while (Screens.GestureHint.VisibleGesture != LessonGesture.Jump) StepFrames();
        // Pressed in the first frame that shows the jump, without waiting for the time to slow
        // down.
        PressKey(Key.Up);
        StepSeconds(2);
        Assert.False(Run.IsOver);
    }

    [Fact]
    public void Random_key_presses_never_stop_a_lesson_for_good()
    {
        OpenHomeScreen();
        Key[] keys = [Key.Left, Key.Right, Key.Up, Key.Down, Key.Space];
        for (int seed = 1; seed <= 9; seed++)
        {
            var random = new SeededRandom(seed);
            OpenLesson(seed % 3);
            int failuresBefore = Run.Mission.FailedRunCount;
            float lastDistance = 0;
            double lastMoveTime = Clock.RealTime;
            // A failed run ends the attempt too, since random keys may well lose. The test only
            // forbids standing still for 60 seconds or an attempt of 1800 seconds.
            for (double lessonStart = Clock.RealTime; Screens.CurrentScreen != GameScreen.MissionWon
                && Run.Mission.FailedRunCount == failuresBefore; StepFrames())
            {
                if (random.Next(0, 12) == 0) PressKey(keys[random.Next(0, keys.Length)]);
                if (Hero.Path.DistanceRun != lastDistance)
                {
                    lastDistance = Hero.Path.DistanceRun;
                    lastMoveTime = Clock.RealTime;
                }
                Assert.True(Clock.RealTime < lastMoveTime + 60, $"seed {seed} stands still");
                Assert.True(Clock.RealTime < lessonStart + 1800, $"seed {seed} never gets through");
            }
        }
    }

    [Fact]
    public void Hero_does_not_hide_the_ball_while_a_lesson_waits_for_the_kick()
    {
        const float heroHalfWidth = 0.12f;
        OpenHomeScreen();
        StopAtFirstObstacle(Lesson.KickLevelIndex);
        StepSeconds(1);
        Vector3 cameraPosition = Town.CameraObject.Position;
        Vector3 ballPosition = Run.ObjectsAhead.ReachableBall!.Position;
        Assert.True(Town.Camera.IsOnScreen(ballPosition));
        Vector3 toBall = ballPosition - cameraPosition, toHero = Hero.Model.Position - cameraPosition;
        // Distance of the hero from the line between camera and ball, seen from above: the cross
        // product divided by the length of the line. With the ball at (0, 4) and the hero at (0.3,
        // 2), it is 1.2 / 4 = 0.3, which is enough. Heights are ignored.
        float sightLineDistance = MathF.Abs(toBall.X * toHero.Z - toBall.Z * toHero.X) / new Vector2(toBall.X, toBall.Z).Length();
        Assert.True(sightLineDistance > heroHalfWidth, $"the player looks past the hero at a distance of {sightLineDistance}");
    }

    // Starts a lesson and waits until the street stops before the first obstacle.
    private static void StopAtFirstObstacle(int lesson = Lesson.ChaseLevelIndex)
    {
        // Call this only after the home screen is open and with a lesson that slows the game down,
        // because the final loop ends only when the time scale leaves 1.
        OpenLesson(lesson);
        StepSeconds(1.5);
        PressKey(Key.Enter);
        while (Clock.TimeScale == 1) StepFrames();
    }

    private static void OpenLesson(int lesson)
    {
        RunStarter.StartMission(lesson);
    }
}
