/*
 * Puts chosen obstacles on a long street and checks that the robber gets past them without
 * touching one or jumping sideways. StartRobberOnLongStreet begins the chase, and StepAtSpeed then
 * replaces the placed objects and fixes his speed before each frame. The obstacles are stored with
 * their distance from the start of the street, so a robber running in reverse needs his position
 * converted before it is compared.
 */
using Engine;
using Game;

namespace Tests.Characters;

/// <summary>Checks how the robber avoids obstacles.</summary>
public sealed class RobberObstacleTests : ChaseGame
{
    /// <summary>
    /// The sizes decide what counts as a touch: an obstacle at lane offset 0.45 covers 0.2 to 0.7,
    /// so the middle lane beside it stays free.
    /// </summary>
    private static StreetObject CreateObstacle(float distance, float laneOffset, StreetObjectKind collisionType) =>
        new(1, LongStreetIndex, distance, laneOffset) { Kind = collisionType, SizeAcrossStreet = 0.5f, SizeAlongStreet = 0.8f };

    /// <summary>Starts a chase and places the robber at the beginning of a street, or at its end to run in the other direction.</summary>
    private static void StartRobberOnLongStreet(bool isReversed)
    {
        StartChase();
        // Waypoints are counted from 0, so the last one, where a reversed run begins, is the count
        // minus 1.
        Run.Robber.PlaceOnStreet(LongStreetIndex, isReversed ? RobberPath.WaypointCounts[LongStreetIndex] - 1 : 0, isReversed, 0);
    }

    // Runs one frame with only these obstacles on the streets.
    private static void StepAtSpeed(float speed, List<StreetObject> obstacles)
    {
        // The game may have placed objects of its own during the last frame. They are removed
        // before the robber's own list is updated from the placed objects, otherwise he would also
        // react to them.
        Run.PlacedObjects.Clear();
        Run.PlacedObjects.Obstacles.AddRange(obstacles);
        Run.Robber.Obstacles.UpdateStreetObjects();
        RobberPath.Speed = speed;
        Run.Robber.Pace.PauseLeadRecovery(); // otherwise the game would change his speed
        ProtectHero();
        StepFrames();
    }

    [Theory]
    [InlineData(3.5f, false)]
    [InlineData(3.5f, true)]
    [InlineData(6, false)]
    [InlineData(6, true)]
    public void Robber_avoids_all_obstacles_in_his_lane(float speed, bool isReversed)
    {
        // The fixed seed gives the same rows in each of the four cases, so a failure can be
        // repeated.
        var random = new SeededRandom(3);
        var obstacles = new List<StreetObject>();
        for (float distance = 12; distance < 150; distance += 3.4f)
        {
            // Each row has a free lane, and at most one obstacle in each of the others.
            int freeLane = random.Next(-1, 2);
            for (int lane = -1; lane <= 1; lane++)
                if (lane != freeLane && random.Next(0, 3) > 0)
                    obstacles.Add(CreateObstacle(distance + random.Next(-1, 2) * 0.1f, lane * 0.45f,
                        random.Next(0, 2) == 0 ? StreetObjectKind.Vehicle : StreetObjectKind.Blocker));
        }
        StartRobberOnLongStreet(isReversed);
        float streetLength = RobberPath.StreetLengths[LongStreetIndex];
        while (RobberPath.CurrentStreetIndex == LongStreetIndex)
        {
            StepAtSpeed(speed, obstacles);
            // The conversion mirrors both values: the distance is counted from the other end, and
            // the lane offset changes its sign.
            float robberDistance = isReversed ? streetLength - RobberPath.DistanceOnStreet : RobberPath.DistanceOnStreet;
            float robberLaneOffset = isReversed ? -Run.Robber.LaneOffset : Run.Robber.LaneOffset;
            Assert.DoesNotContain(obstacles, obstacle =>
                MathF.Abs(robberDistance - obstacle.DistanceFromStreetStart) < obstacle.SizeAlongStreet / 2
                && MathF.Abs(robberLaneOffset - obstacle.LaneOffset) < obstacle.SizeAcrossStreet / 2);
        }
    }

    [Fact]
    public void Robber_never_jumps_sideways_when_he_makes_way_for_a_fast_hero_beside_an_obstacle()
    {
        StartChase();
        Game.PlaceHeroOnStreet(LongStreetIndex, false);
        Run.Lanes.LaneChange.PlaceInLane(Lane.Left);
        Run.Robber.PlaceOnStreet(LongStreetIndex, 2, false, Lane.Left);
        Run.ActivePowerUps.Start(PowerUpKind.SpeedUp);
        List<StreetObject> obstacles = [];
        // The blockers fill the lane at 0.45 for most of the way, while hero and robber share the
        // left one. The robber therefore has to make way with one side closed.
        for (float distance = 10; distance < 60; distance += 3) obstacles.Add(CreateObstacle(distance, 0.45f, StreetObjectKind.Blocker));
        for (int frame = 0; frame < 400; frame++)
        {
            float previousLaneOffset = Run.Robber.LaneOffset;
            // Passes his present speed on, so that only the obstacles are replaced and he keeps
            // his pace.
            StepAtSpeed(RobberPath.Speed, obstacles);
            Assert.InRange(MathF.Abs(Run.Robber.LaneOffset - previousLaneOffset), 0, 0.15f);
        }
    }
}
