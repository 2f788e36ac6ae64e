/*
 * Runs the hero to the ends of chosen streets and checks where he goes and how smoothly. Most
 * tests call RunUntilNearEnd, swipe or wait, and then step single frames while they compare
 * position, yaw or lean with the frame before. The street numbers are those of the town map, and a
 * reversed street is run from its last waypoint to its first. RunnerPath holds the street, the
 * direction and the curve of a junction, and one test uses it alone, without a run.
 */
using System.Numerics;
using Engine;
using Game;
using Tests.Run;
using static Game.Side;

namespace Tests.Hero;

/// <summary>Checks how the hero runs and turns at the end of a street.</summary>
public sealed class CornerTests : TownGame
{
    /// <summary>
    /// xUnit creates a new object for each test case, so every case starts with a fresh run that is
    /// already under way.
    /// </summary>
    public CornerTests()
    {
        OpenHomeScreen();
        StartRun();
        StepSeconds(2);
    }

    private static RunnerPath HeroPath => Hero.Path;

    private static (int Street, bool Reversed) CurrentDirection => (HeroPath.CurrentStreetIndex, HeroPath.IsStreetReversed);

    [Fact]
    public void Jump_requested_at_the_moment_in_which_the_hero_leaves_his_street_is_not_lost()
    {
        while (!HeroPath.HasReachedStreetEnd) StepFrames();
        // The asserts follow at once, so this key press has to be enough both to enter the
        // junction and to start the jump.
        PressKey(Key.Up);
        Assert.True(HeroPath.IsInJunction);
        Assert.Equal(CharacterAnimation.Jumping, Hero.AnimationState);
    }

    /// <summary>
    /// Streets 8, 9 and 23 follow street 25. The lane must not change which one is taken, so both
    /// turns are tried from the left and the right lane.
    /// </summary>
    [Theory]
    [InlineData(25, false, Straight, 0, 23)]
    [InlineData(25, false, Left, 0.4f, 8)]
    [InlineData(25, false, Left, -0.4f, 8)]
    [InlineData(25, false, Right, -0.4f, 9)]
    [InlineData(25, false, Right, 0.4f, 9)]
    [InlineData(10, false, Straight, 0.4f, 17)]
    [InlineData(12, false, Straight, -0.4f, 18)]
    [InlineData(18, true, Right, 0, 20)]
    [InlineData(33, false, Straight, 0, 39)]
    [InlineData(33, false, Left, 0, 37)]
    [InlineData(32, true, Left, 0, 31)]
    public void Hero_turns_smoothly_and_at_an_even_speed_at_junctions(int street, bool isReversed, Side side, float laneOffset, int nextStreet)
    {
        RunUntilNearEnd(street, isReversed, 1, laneOffset);
        if (side != Straight) SwipeToSide(side);
        Vector3 lastPosition = Hero.Model.Position;
        Vector3 lastStep = Vector3.Zero;
        float heroYaw = Hero.Model.EulerAngles.Y;
        float cameraYaw = Town.CameraObject.EulerAngles.Y;
        bool wasCrossing = false;
        // Goes on for 3 units in the next street, so that the frames in which the hero leaves the
        // junction are checked as well.
        while (HeroPath.CurrentStreetIndex == street || HeroPath.IsInJunction || HeroPath.DistanceOnStreet < 3)
        {
            StepFrames();
            Vector3 step = Hero.Model.Position - lastPosition;
            // The distance moved in this frame, divided by the one expected at running speed. 1
            // means normal speed.
            float relativeSpeed = step.Length() / (HeroPath.Speed * FrameSeconds);
            // Turns are run at one and a half times the normal speed, while going straight on
            // through a junction changes nothing.
            float expectedSpeed = HeroPath.IsInJunction && side != Straight ? 1.5f : 1;
            // In the frame of the arrival, the speed is between the two values.
            if (wasCrossing == HeroPath.IsInJunction) Assert.InRange(relativeSpeed, expectedSpeed - 0.02f, expectedSpeed + 0.02f);
            else Assert.InRange(relativeSpeed, 0.98f, 1.52f);
            // The first frame has no earlier step to compare with, and a zero vector has no
            // direction.
            if (lastStep != Vector3.Zero) Assert.InRange(lastStep.GetAngleDegreesTo(step), 0, 7);
            Assert.InRange(GetTurnDegrees(heroYaw, Hero.Model.EulerAngles.Y), 0, 10);
            Assert.InRange(GetTurnDegrees(cameraYaw, Town.CameraObject.EulerAngles.Y), 0, 5);
            lastPosition = Hero.Model.Position;
            lastStep = step;
            // Must be set after the checks, which need the state of the frame before to notice an
            // arrival.
            wasCrossing = HeroPath.IsInJunction;
            heroYaw = Hero.Model.EulerAngles.Y;
            cameraYaw = Town.CameraObject.EulerAngles.Y;
        }
        Assert.Equal(nextStreet, HeroPath.CurrentStreetIndex);
    }

    [Fact]
    public void Hero_turns_steadily_in_a_bend()
    {
        RunUntilNearEnd(21, false, 285);
        // The yaw is taken again after each frame, so the limit of 3 degrees applies to a single
        // frame and not to the whole bend.
        for (float previousYaw = Hero.Model.EulerAngles.Y; HeroPath.DistanceOnStreet < 30; previousYaw = Hero.Model.EulerAngles.Y)
        {
            StepFrames();
            Assert.InRange(GetTurnDegrees(previousYaw, Hero.Model.EulerAngles.Y), 0, 3);
        }
    }

    [Fact]
    public void Long_frame_does_not_move_the_hero_to_another_lane()
    {
        for (int street = 0; street < StreetMap.FirstAlleyIndex; street++)
            foreach (bool isReversed in new[] { false, true })
            {
                if (street == StreetMap.IntroPathIndex) continue;
                RunUntilNearEnd(street, isReversed, 6, 0.4f);
                for (int frame = 0; !HeroPath.HasReachedStreetEnd; frame++)
                {
                    // Alternates frames of 100 and 2 milliseconds, because an error in a long
                    // frame may only show as a jump in the short one after it.
                    float frameSeconds = frame % 2 == 0 ? 0.1f : 0.002f;
                    Vector3 positionBefore = Hero.Model.Position;
                    Frame.Step(frameSeconds);
                    // Allows the way at running speed plus 0.1. In a short frame nearly all of the
                    // limit is this margin, so a change of lane by 0.4 would fail.
                    Assert.True(Vector3.Distance(positionBefore, Hero.Model.Position) < HeroPath.Speed * frameSeconds + 0.1f,
                        $"on {street} at {positionBefore}");
                }
            }
    }

    [Fact]
    public void Swipe_long_before_a_junction_does_not_turn_the_hero()
    {
        // The hero is already in the left lane, so the swipe cannot move him to another one. The
        // same swipe close to the junction would lead him to street 8, but here he must go
        // straight on to 23.
        RunUntilNearEnd(25, false, 6, -0.4f);
        SwipeToSide(Left);
        while (HeroPath.CurrentStreetIndex == 25) StepFrames();
        Assert.Equal(23, HeroPath.CurrentStreetIndex);
    }

    /// <summary>
    /// The direction flips the sign, so that a lean to the inner side is positive in both turns.
    /// The last case shows that the lean does not depend on a running animation.
    /// </summary>
    [Theory]
    [InlineData(Left, -1, false)]
    [InlineData(Right, 1, false)]
    [InlineData(Right, 1, true)]
    public void Hero_leans_to_the_inner_side_of_a_corner(Side side, int leanDirection, bool isAnimationPaused)
    {
        RunUntilNearEnd(25, false, 1);
        SwipeToSide(side);
        while (!HeroPath.IsInJunction) StepFrames();
        Hero.Model.Get<Animator>()!.IsPaused = isAnimationPaused;
        float maxLean = 0;
        for (; HeroPath.IsInJunction; StepFrames()) maxLean = Math.Max(maxLean, leanDirection * GetLeanDegrees(Hero.Model));
        Assert.InRange(maxLean, 8, 17);
        // The hero has to be upright again shortly after the turn.
        StepSeconds(0.6);
        Assert.InRange(GetLeanDegrees(Hero.Model), -1, 1);
    }

    [Fact]
    public void Hero_does_not_straighten_during_a_pause()
    {
        RunUntilNearEnd(25, false, 1);
        Run.PlayerInput.AddAction(PlayerAction.Right);
        while (GetLeanDegrees(Hero.Model) < 8) StepFrames();
        Run.PauseControl.SetRunAndSoundsPaused(true);
        // One frame passes before the lean is measured, so a last change in the frame of the pause
        // does not count.
        StepFrames();
        float leanBefore = GetLeanDegrees(Hero.Model);
        StepSeconds(1);
        Assert.Equal(leanBefore, GetLeanDegrees(Hero.Model), 0.01f);
    }

    /// <summary>
    /// Gives the shorter way between two angles, also across 0. From 350 to 10 degrees: 10 - 350 +
    /// 540 = 200, and 200 - 180 = 20. Without this, the hero would seem to turn by 340 degrees.
    /// </summary>
    private static float GetTurnDegrees(float yawBefore, float yawAfter) => Math.Abs((yawAfter - yawBefore + 540) % 360 - 180);

    /// <summary>
    /// At 0.4 of the way through the junction of street 25 a swipe still turns the hero. At 0.6 it
    /// comes too late, and he goes on to 23.
    /// </summary>
    [Theory]
    [InlineData(25, false, Left, 0.4f, 8)]
    [InlineData(25, false, Right, 0.4f, 9)]
    [InlineData(25, false, Left, 0.6f, 23)]
    [InlineData(32, true, Left, 0.3f, 31)]
    [InlineData(49, false, Left, 0.3f, 47)]
    [InlineData(42, false, Right, 0.3f, 41)]
    public void Late_swipe_still_turns_in_the_first_half_of_a_junction(int street, bool isReversed, Side side, float crossedPart, int nextStreet)
    {
        RunUntilNearEnd(street, isReversed, 0.5f);
        // The street index changes as soon as the hero enters the junction, so the second
        // condition measures on the curve that he follows before the swipe. It uses the center
        // line, because his lane would distort the distance.
        while (HeroPath.CurrentStreetIndex == street
            || Vector3.Distance(HeroPath.CurrentCurve.Start, Run.Runner.CenterLinePoint) < crossedPart * HeroPath.CurrentCurve.Length) StepFrames();
        Vector3 positionBefore = Hero.Model.Position;
        SwipeToSide(side);
        // The swipe replaces the curve while he is on it. He must continue from about the same
        // place and not from the start of the new curve.
        Assert.True(Vector3.Distance(positionBefore, Hero.Model.Position) < 0.1f, "the hero is thrown back");
        while (HeroPath.IsInJunction) StepFrames();
        Assert.Equal(nextStreet, HeroPath.CurrentStreetIndex);
    }

    // A swipe to the left at the end of street 25. Street 23 goes straight on from there, 8 to the left and 9 to the right.
    [Theory]
    [InlineData(23, 0, 23, -0.4f)]
    [InlineData(23, 0.4f, 23, 0)]
    [InlineData(9, 0, 23, -0.4f)]
    [InlineData(8, 0, 8, 0)]
    [InlineData(23, -0.4f, 8, -0.4f)] // there is no lane to change to
    [InlineData(17, 0, 8, 0)] // the robber is far away
    public void Hero_turns_only_towards_the_robber_in_a_chase(int robberStreet, float laneOffset, int nextStreet, float laneAfter)
    {
        Levels.PlayedLevels.Store(PlainLevel, new()
        {
            Type = MissionType.Catch, HasRobber = true, StarCount = -1, Target = 60, HeroStartEnergy = 100, RobberStartEnergy = 100,
            StartStreetIndex = StreetMap.HomeStreetIndex, StartWaypointNumber = 1,
        });
        RunUntilNearEnd(25, false, 1, laneOffset);
        // The robber is placed just before the swipe, so that he is still near the chosen street
        // when its direction is decided.
        Run.Robber.PlaceOnStreet(robberStreet, 0, false, 0);
        SwipeToSide(Left);
        while (HeroPath.CurrentStreetIndex == 25 || HeroPath.IsInJunction || HeroPath.DistanceOnStreet < 2) StepFrames();
        // With the robber straight ahead or to the right, the swipe only changes the lane, for
        // example from 0.4 to 0. With the robber on the left, it turns the hero and leaves his
        // lane alone.
        Assert.Equal((nextStreet, laneAfter), (HeroPath.CurrentStreetIndex, Run.Lanes.LaneOffset));
    }

    // No street follows on the left. The hero runs on towards the wall for one frame, and then turns by himself, because he has a shield.
    [Fact]
    public void Hero_with_a_shield_does_not_jump_when_he_turns_at_a_dead_end()
    {
        StartRun(new Mission { Type = MissionType.Catch, HasRobber = true, StarCount = -1, Target = 60, HeroStartEnergy = 100, RobberStartEnergy = 100 });
        RunUntilNearEnd(32, false, 0.2f);
        Run.ActivePowerUps.Start(PowerUpKind.Shield);
        SwipeToSide(Left);
        while (!HeroPath.IsInJunction)
        {
            Vector3 previousPosition = Hero.Model.Position;
            StepFrames();
            // A jump to the start of the turn would show as one long step before the hero is in
            // the junction.
            Assert.InRange(Vector3.Distance(previousPosition, Hero.Model.Position), 0, 0.15f);
        }
        Assert.Equal(34, HeroPath.CurrentStreetIndex);
    }

    [Theory]
    [InlineData(32, false, Left, -1)] // left counts as straight on there, but no street goes straight on
    [InlineData(32, true, Left, 31)]
    [InlineData(44, false, Left, 45)]
    [InlineData(44, true, Left, -1)]
    [InlineData(31, false, Right, -1)]
    [InlineData(31, true, Right, 32)]
    [InlineData(34, true, Right, -1)]
    [InlineData(42, false, Right, 41)]
    [InlineData(10, false, Left, 17)] // no street on the left: the most suitable other one
    public void Some_swipes_in_alleys_count_as_straight_on(int street, bool isReversed, Side side, int nextStreet)
    {
        var runnerPath = new RunnerPath();
        runnerPath.EnterStreetInDirection(street, 1, isReversed);
        runnerPath.StorePreviousStreet();
        bool found = runnerPath.TryEnterNextStreet(side);
        // -1 stands for no street. The search must then fail and leave the path on the street
        // where it was.
        Assert.Equal((nextStreet >= 0, nextStreet >= 0 ? nextStreet : street), (found, runnerPath.CurrentStreetIndex));
    }

    [Theory]
    [InlineData(25, true, false, 1.7f)]
    [InlineData(37, true, false, 1)]
    [InlineData(41, false, false, 0.8f)]
    [InlineData(17, false, true, 1.7f)] // a closed gate
    public void Hero_runs_out_and_stops_if_no_street_follows(int street, bool isReversed, bool isGateClosed, float runOutDistance)
    {
        RunUntilNearEnd(street, isReversed, 0.5f);
        // The gate is set only now, when the hero is about to reach it, and the other cases make
        // sure that it is open.
        Town.FirstAlleyGate!.IsActive = isGateClosed;
        // The end of a reversed street is its first waypoint.
        Vector3 streetEnd = HeroPath.GetWaypoint(street, isReversed ? 0 : HeroPath.WaypointCounts[street] - 1);
        while (!Run.IsOver) StepFrames();
        // The distance is the farthest that the hero may get beyond the end, and he must come
        // within 0.1 of it.
        Assert.InRange(Vector3.Distance(streetEnd, Hero.Model.Position), runOutDistance - 0.1f, runOutDistance);
        Assert.Equal(isGateClosed, Run.Route.WasStoppedByGate);
        Assert.True(Hero.AnimationControl.Animator!.IsInState("RunToStop"));
    }

    [Fact]
    public void Late_swipe_saves_a_hero_who_runs_out_of_a_street()
    {
        // No street goes straight on from this end. The hero would stop about 1.7 units behind it,
        // so at 1 unit he is still running and can be saved.
        RunUntilNearEnd(25, true, 0.1f);
        while (!HeroPath.HasReachedStreetEnd || Vector3.Distance(HeroPath.GetWaypoint(25, 0), Hero.Model.Position) < 1) StepFrames();
        Vector3 positionBefore = Hero.Model.Position;
        SwipeToSide(Right);
        Assert.True(Vector3.Distance(positionBefore, Hero.Model.Position) < 0.1f, "the hero is thrown back");
        while (HeroPath.IsInJunction) StepFrames();
        Assert.Equal(26, HeroPath.CurrentStreetIndex);
    }

    [Fact]
    public void Hero_revived_at_a_dead_end_continues_from_there()
    {
        RunUntilNearEnd(25, true, 0.5f, 0.4f);
        while (!Run.IsOver) StepFrames();
        // Kept from before the break, to measure below how far the revive moves the start time.
        double runStart = Run.StartTime;
        HeroEnergy = 0;
        while (Screens.CurrentScreen != GameScreen.Revive) StepFrames();
        StepSeconds(2);

        Run.Revive.BeginRevive(paysWithKeys: false);
        Vector3 waitingPosition = Hero.Model.Position;
        // He waits at the end of the street and not where he ran out to. His lane is on the side
        // of negative X, because he runs the street in reverse.
        Assert.True(Vector3.Distance(waitingPosition, HeroPath.GetWaypoint(25, 0) - 0.4f * Vector3.UnitX) < 0.01f,
            $"the hero waits at {waitingPosition}");
        // Stops just short of the countdown of 3 seconds, to show that he does not move before it
        // ends.
        StepSeconds(2.9);
        Assert.True(Run.IsOver && Hero.Model.Position == waitingPosition);
        while (Run.IsOver) StepFrames();
        StepFrames();
        Assert.True(Vector3.Distance(waitingPosition, Hero.Model.Position) < 0.02f,
            $"the hero jumps from {waitingPosition} to {Hero.Model.Position} when the run goes on");
        Assert.Equal((0.2f, true, GameScreen.InRun), (HeroEnergy, Run.Protection.HasPaleLook, Screens.CurrentScreen));
        // The start time moves on by the length of the break, so that the break does not count as
        // time of the run.
        Assert.Equal(8, Run.StartTime - runStart, 0.1); // 5 seconds until the revive, and 3 for the countdown

        // Long enough to show that the dead end does not stop him a second time.
        StepSeconds(4);
        Assert.False(Run.IsOver);
        Assert.Equal((27, false), CurrentDirection); // left, because no street goes straight on
    }
}
