/*
 * Runs real chases frame by frame to check kicks and throws: whether they hit, whether the foot
 * meets the ball, and whether a ball turns with the robber into the next street. Each test first
 * places the hero, then an object in his lane and the robber ahead, and releases the kick key once
 * the object is in reach. HitsRobber repeats this for many lanes and speeds, and keeps the robber
 * from changing lanes, so that a miss is due to the aim.
 */
using System.Numerics;
using Engine;
using Game;
using Tests.Characters;

namespace Tests.Rules;

/// <summary>Checks that a ball or bottle hits the robber if it is kicked or thrown in time and he stays in his lane.</summary>
public sealed class AimTests : ChaseGame
{
    /// <summary>
    /// The nine pairs of lanes and the five speeds repeat together only after 45 trials, so 40
    /// trials are all different.
    /// </summary>
    private const int TrialCount = 40;

    [Theory]
    [InlineData(FootballId, 60, 4.5f)]
    [InlineData(FootballId, 30, 4.5f)]
    [InlineData(BottleId, 60, 4.5f)]
    [InlineData(BottleId, 30, 4.5f)]
    [InlineData(BottleId, 60, 2.8f)] // the robber's distance in missions that ask for hits
    public void Balls_and_bottles_hit_the_robber(int objectId, int framesPerSecond, float minLead)
    {
        StartChase();
        var misses = new List<string>();
        for (int trial = 0; trial < TrialCount; trial++)
        {
            // Trial 7, for example, has the hero in lane 0, the robber in lane 0.4 and a speed of
            // 4.5.
            float lane = (trial % 3 - 1) * 0.4f;
            float robberLane = (trial / 3 % 3 - 1) * 0.4f;
            if (!HitsRobber(objectId, lane, robberLane, 3.5f + trial % 5 * 0.5f, 1f / framesPerSecond, minLead, out float lead))
                misses.Add($"{lane} to {robberLane}, {lead:0.0} ahead, speed {3.5f + trial % 5 * 0.5f}");
        }
        // Two misses out of 40 are tolerated, and the message lists the lanes, lead and speed of
        // each miss.
        Assert.True(misses.Count <= 2, string.Join('\n', misses));
    }

    [Theory]
    [InlineData(-0.4f, "foot.L")]
    [InlineData(0, "foot.R")]
    public void Foot_touches_the_ball_when_it_is_kicked(float lane, string footName)
    {
        const float ballRadius = 0.07f, footLength = 0.08f;
        StartChase();
        Game.PlaceHeroOnStreet(LongStreetIndex, false);
        PlaceHeroInLane(lane);
        PlaceObject(FootballId, lane);
        while (!Run.Kicks.IsKickedBallFlying)
        {
            if (Run.Kicks.IsBallInReach && Run.ObjectsAhead.DistanceToReachableBall < 2) Input.ReleaseKey(Key.Space);
            FollowRobber(FrameSeconds);
        }
        // Raises the position by the radius, so that the distance is measured from the ball's
        // centre. The foot may be at most 0.15 away, the radius plus the length of the foot.
        Vector3 ballPosition = KickedBall.Object.Position + ballRadius * WorldSpace.Up;
        Assert.InRange(Vector3.Distance(Hero.Model.FindDescendant(footName)!.Position, ballPosition), 0, ballRadius + footLength);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Ball_follows_the_robber_into_the_next_street_from_either_direction(bool previousStreetReversed)
    {
        StartChase();
        RunnerPath heroPath = Hero.Path;
        // Walks back from the last waypoint until at least 5 units of the street remain, which
        // leaves the hero room to reach the ball before the junction.
        int waypoint = heroPath.WaypointCounts[LongStreetIndex] - 1;
        while (heroPath.StreetLengths[LongStreetIndex] - heroPath.GetDistanceFromStreetStart(LongStreetIndex, waypoint, heroPath.GetWaypoint(LongStreetIndex, waypoint)) < 5) waypoint--;
        // The home street is entered and stored as the previous one before the hero is moved,
        // because its direction is what the two cases vary. The assertion below confirms that the
        // move has kept it.
        heroPath.EnterStreetInDirection(StreetMap.HomeStreetIndex, 1, previousStreetReversed);
        heroPath.StorePreviousStreet();
        Game.PlaceHeroOnStreet(LongStreetIndex, false, waypoint);
        Assert.Equal(previousStreetReversed, heroPath.WasPreviousStreetReversed);
        PlaceObject(FootballId, 0);
        NextStreet nextStreet = StreetMap.Town.GetNextStreet(LongStreetIndex, false, Side.Straight);
        Run.Robber.PlaceOnStreet(nextStreet.StreetIndex, nextStreet.SecondWaypointIndex, nextStreet.IsStreetReversed, 0);
        while (!Run.Kicks.IsKickedBallFlying)
        {
            if (Run.Kicks.IsBallInReach) Input.ReleaseKey(Key.Space);
            FollowRobber(FrameSeconds);
        }
        FollowRobber(0.1);
        // A ball without gravity is still being guided to the robber.
        Assert.False(KickedBall.Object.Get<Body>()!.HasGravity, "the ball doesn't follow the robber, but falls to the ground");
    }

    /// <summary>
    /// Throws if there is no kickable ball or more than one among the shown obstacles.
    /// </summary>
    private static KickableBall KickedBall => Town.ShownObstacles.SceneObjects.Select(static shown => shown.Get<KickableBall>()).OfType<KickableBall>().Single();

    private static bool HitsRobber(int objectId, float lane, float robberLane, float speed, float frameSeconds, float minLead, out float lead)
    {
        RunnerPath heroPath = Hero.Path;
        // Later trials continue from where the hero is, and he is put back to the start when he
        // has left the street or has run more than 150 units.
        if (heroPath.CurrentStreetIndex != LongStreetIndex || heroPath.IsInJunction || heroPath.DistanceOnStreet > 150)
            Game.PlaceHeroOnStreet(LongStreetIndex, false);
        PlaceHeroInLane(lane);
        PlaceObject(objectId, lane);
        int waypoint = 0;
        // Finds the first waypoint that is at least the minimum lead ahead of the hero. The real
        // lead can be larger, so it is returned for the message.
        while (heroPath.GetDistanceFromStreetStart(LongStreetIndex, waypoint, heroPath.GetWaypoint(LongStreetIndex, waypoint)) < heroPath.DistanceOnStreet + minLead)
            waypoint++;
        Run.Robber.PlaceOnStreet(LongStreetIndex, waypoint, false, robberLane);
        lead = RobberLead;

        // The sum of both counters works for balls and bottles alike. The loop ends with the first
        // hit or after 3 simulated seconds, which are about 90 frames at 30 frames per second.
        int hitsBefore = Profile.Records.KickHitCount + Profile.Records.ThrowHitCount;
        for (float seconds = 0; seconds < 3 && hitsBefore == Profile.Records.KickHitCount + Profile.Records.ThrowHitCount; seconds += frameSeconds)
        {
            // These values are set again before each frame, because the game would otherwise
            // change the distance, the lane or the speeds during the trial. Hero and robber run
            // equally fast, so the lead stays about the same.
            Run.Robber.Pace.PauseLeadRecovery();
            Run.Robber.PostponeNextLaneChange();
            RobberEnergy = 1;
            ProtectHero();
            heroPath.BaseSpeed = heroPath.MaxSpeed = RobberPath.Speed = RobberPath.MaxSpeed = speed;
            Run.Speed.ResetChaseSpeedMultiplier();
            // A held object is thrown at once, while a ball is kicked when it is less than 2 units
            // away.
            if (Run.Throws.IsHoldingObject || Run.Kicks.IsBallInReach && Run.ObjectsAhead.DistanceToReachableBall < 2) Input.ReleaseKey(Key.Space);
            Frame.Step(frameSeconds);
        }
        return hitsBefore < Profile.Records.KickHitCount + Profile.Records.ThrowHitCount;
    }
}
