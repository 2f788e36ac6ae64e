using System.Numerics;
using Engine;
using Game;
using Tests.Characters;
using static Game.CharacterAnimation;

namespace Tests.Rules;

/// <summary>Checks that every input near a bottle takes effect, and only once.</summary>
public sealed class ThrowTests : ChaseGame
{
    private static void ApproachBottle(bool isStreetReversed = false)
    {
        StartChase();
        Game.PlaceHeroOnStreet(LongStreetIndex, isStreetReversed);
        Run.Robber.PlaceOnStreet(LongStreetIndex, 12, isStreetReversed, 0);
        PlaceObject(BottleId, 0);
    }

    private static void PickUpBottle()
    {
        ApproachBottle();
        while (!Run.Throws.IsHoldingObject) StepFrames();
    }

    [Theory]
    [InlineData(1f)]
    [InlineData(0.5f)]
    public void Hero_who_jumps_over_a_bottle_jumps_once_and_does_not_pick_it_up(float distanceToBottle)
    {
        ApproachBottle();
        RunnerPath heroPath = Hero.Path;
        while (Run.ObjectsAhead.StreetObjects[0].DistanceFromStreetStart - heroPath.DistanceOnStreet > distanceToBottle) StepFrames();
        PressKey(Key.Up);
        int jumpCount = 0;
        for (int frame = 0; frame < 180; frame++)
        {
            CharacterAnimation previousState = Hero.AnimationState;
            StepFrames();
            if (Hero.AnimationState == Jumping && previousState != Hero.AnimationState) jumpCount++;
        }
        Assert.Equal((0, false), (jumpCount, Run.Throws.IsHoldingObject)); // the jump that the key has begun isn't counted
    }

    [Fact]
    public void Shadow_stays_under_the_hero_when_he_picks_up_a_bottle_during_a_slide()
    {
        ApproachBottle();
        while (Run.ObjectsAhead.StreetObjects[0].DistanceFromStreetStart - Hero.Path.DistanceOnStreet > 1.2f) StepFrames();
        PressKey(Key.Down);
        while (!Run.Throws.IsHoldingObject) StepFrames();
        AssertNear(CharacterShadows.HeroShadowPosition, Hero.Shadows.HeroShadow!.LocalPosition);
    }

    [Fact]
    public void Hero_picks_up_a_bottle_that_he_passes_in_a_long_frame()
    {
        ApproachBottle();
        while (Run.ObjectsAhead.StreetObjects[0].DistanceFromStreetStart - Hero.Path.DistanceOnStreet > 0.15f) StepFrames();
        Frame.Step(0.1f);
        Assert.True(Run.Throws.IsHoldingObject);
    }

    [Theory]
    [InlineData(Key.Up, 1)]
    [InlineData(Key.Down, 10)]
    [InlineData(Key.Left, 1)]
    [InlineData(Key.Right, 10)]
    public void Requested_throw_happens_whatever_the_player_does_next(Key nextKey, int framesLater)
    {
        PickUpBottle();
        PressKey(Key.Space);
        StepFrames(framesLater);
        PressKey(nextKey);
        int frames = 0;
        while (!Run.Throws.IsThrownObjectFlying && frames++ < 60) StepFrames();
        Assert.InRange(frames, 0, 25);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Bottle_rolls_away_when_the_hero_runs_into_it(bool hasJustThrownAnother)
    {
        PickUpBottle();
        PressKey(Key.Space);
        while (!Run.Throws.IsThrownObjectFlying) StepFrames();
        if (!hasJustThrownAnother) StepSeconds(1.5);

        PlaceObject(BottleId, 0, distanceAhead: 0.15f); // too near to be picked up
        SceneObject bottle = Town.ShownObstacles.FindRestingThrowable(Run.PlacedObjects.Obstacles[0])!;
        Vector3 startPosition = bottle.Position;
        StepSeconds(0.5);

        Assert.Equal(hasJustThrownAnother, Run.Throws.IsThrownObjectFlying);
        Assert.InRange(Vector3.Dot(bottle.Position - startPosition, WorldSpace.Right), 1, 2);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Bottle_rolls_east_in_both_directions_of_a_street(bool isStreetReversed)
    {
        ApproachBottle(isStreetReversed);
        PlaceObject(BottleId, 0, distanceAhead: 0.15f); // too near to be picked up
        SceneObject bottle = Town.ShownObstacles.FindRestingThrowable(Run.PlacedObjects.Obstacles[0])!;
        Vector3 startPosition = bottle.Position;
        StepSeconds(0.5);
        Assert.InRange(Vector3.Dot(bottle.Position - startPosition, WorldSpace.Right), 1, 2);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(8)]
    public void Bottle_leaves_the_hand_when_the_arm_is_stretched_also_after_a_change_of_lanes(int framesAfterLaneChange)
    {
        PickUpBottle();
        StepSeconds(0.5);
        if (framesAfterLaneChange > 0) PressKey(Key.Left);
        StepFrames(framesAfterLaneChange);
        PressKey(Key.Space);
        int frames = 0;
        for (; !Run.Throws.IsThrownObjectFlying; frames++) StepFrames();
        Assert.InRange(frames, 14, 18);
    }

    [Theory]
    [InlineData(BottleId, false)]
    [InlineData(FootballId, false)]
    [InlineData(FootballId, true)]
    public void Hero_flies_over_a_bottle_or_ball_when_he_changes_lanes_during_a_jump(int objectId, bool taps)
    {
        ApproachBottle();
        PlaceObject(objectId, Lane.Left, distanceAhead: 1.2f);
        PressKey(Key.Up);
        StepFrames(3);
        PressKey(Key.Left);
        StepFrames(5);
        if (taps) PressKey(Key.Space);
        StepSeconds(0.4);
        Assert.False(Run.Throws.IsHoldingObject || Run.Kicks.IsKicking);
        Assert.Null(Town.ShownObstacles.FindRestingThrowable(Run.PlacedObjects.Obstacles[0])!.Get<Body>());
    }

    [Theory]
    [InlineData(0.8, false)]
    [InlineData(1.1, true)]
    public void Hero_knocks_aside_another_bottle_only_after_a_second(double seconds, bool rollsAway)
    {
        ApproachBottle();
        foreach (bool isExpectedToRoll in (ReadOnlySpan<bool>)[true, rollsAway])
        {
            PlaceObject(BottleId, 0, distanceAhead: 0.15f); // too near to be picked up
            SceneObject bottle = Town.ShownObstacles.FindRestingThrowable(Run.PlacedObjects.Obstacles[0])!;
            StepSeconds(seconds);
            Assert.Equal(isExpectedToRoll, bottle.Get<Body>() is { IsKinematic: false });
        }
    }

    [Theory]
    [InlineData(1.2, false)]
    [InlineData(1.8, true)]
    public void Hero_who_has_bent_for_a_bottle_and_left_its_lane_can_pick_up_another_after_two_seconds(double seconds, bool picksUp)
    {
        ApproachBottle();
        while (Hero.AnimationState != PickingUp) StepFrames();
        PressKey(Key.Left);
        StepSeconds(seconds);
        PlaceObject(BottleId, Lane.Left, distanceAhead: 1.5f, clearsStreets: false); // the hero reaches it half a second later
        StepSeconds(0.6);
        Assert.Equal(picksUp, Run.Throws.IsHoldingObject);
    }

    [Theory]
    [InlineData(Key.Up, 0)]
    [InlineData(Key.Left, 1)]
    public void Challenge_counts_a_bottle_as_passed_unless_the_hero_has_bent_for_it_before_he_jumped(Key key, int passedBottleCount)
    {
        OpenHomeScreen();
        StartRun(new Mission { Type = MissionType.Challenge, ChallengeType = ChallengeType.Throw, Target = 5, StarCount = -1, HeroStartEnergy = 100 });
        Game.PlaceHeroOnStreet(LongStreetIndex, false);
        PlaceObject(BottleId, 0);
        while (Hero.AnimationState != PickingUp) StepFrames();
        PressKey(key);
        StepSeconds(0.5);
        Assert.Equal((false, passedBottleCount), (Run.Throws.IsHoldingObject, Run.MissionProgress.PassedObjectCount));
    }

    [Theory]
    [InlineData(ChallengeType.Jump, 102, Key.Up)]
    [InlineData(ChallengeType.Slide, 204, Key.Down)]
    public void Challenge_counts_each_obstacle_once_that_the_hero_jumps_over_or_slides_under(ChallengeType challenge, int obstacleId, Key key)
    {
        OpenHomeScreen();
        StartRun(new Mission { Type = MissionType.Challenge, ChallengeType = challenge, Target = 5, StarCount = -1, HeroStartEnergy = 100 });
        Game.PlaceHeroOnStreet(LongStreetIndex, false);
        PlaceObject(obstacleId, 0);
        while (Hero.Path.GetDistanceAhead(Run.PlacedObjects.Obstacles[0]) > 0.7f) StepFrames();
        PressKey(key);
        StepSeconds(1);
        Assert.Equal((false, 1, 1), (Run.IsOver, Run.MissionProgress.ProgressTowardsTarget, Run.MissionProgress.PassedObjectCount));
    }

    [Fact]
    public void Held_bottle_keeps_its_size_and_stays_in_the_hand_on_new_streets()
    {
        PickUpBottle();
        StepSeconds(0.5);
        float expectedSize = Town.ObjectTemplates.Bottle.LocalScale.X;
        for (int frame = 0, streetCount = 0, lastStreet = Hero.Path.CurrentStreetIndex; streetCount < 3; frame++)
        {
            FollowRobber(FrameSeconds);
            Assert.Equal(expectedSize, Run.Throws.HeldObject!.LocalScale.X);
            Assert.InRange(Vector3.Distance(Run.Throws.HeldObject.Position, Hero.Body.RightHand!.Position), 0, 0.05f);
            if (lastStreet != Hero.Path.CurrentStreetIndex)
            {
                lastStreet = Hero.Path.CurrentStreetIndex;
                streetCount++;
            }
        }
    }

    [Fact]
    public void Thrown_bottle_stops_in_the_air_during_a_pause()
    {
        PickUpBottle();
        SceneObject bottle = Run.Throws.HeldObject!;
        PressKey(Key.Space);
        while (bottle.Get<Body>() is not { IsKinematic: false }) StepFrames();
        PauseDialogControl.OpenPauseDialog();
        Vector3 pausedPosition = bottle.Position;
        StepSeconds(2);
        Assert.Equal(pausedPosition, bottle.Position);
        PauseDialogControl.StartResumeCountdown();
        StepSeconds(3.1);
        Assert.NotEqual(pausedPosition, bottle.Position);
    }
}
