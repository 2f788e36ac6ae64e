/*
 * Runs long chases frame by frame and checks the robber's movement as well as what the streets
 * offer. The first test compares his position with that of the previous frame and looks for
 * obstacles that he runs through; the fields of the class carry the state from one frame to the
 * next. The second test gathers coins, power-ups and attackers in sets for 300 seconds and checks
 * their numbers at the end. Both refill the robber's energy on the way, so that it doesn't run out
 * during the chase.
 */
using System.Globalization;
using System.Numerics;
using Engine;
using Game;
using Tests.Run;
using Tests.Town;
using static Game.StreetObjectKind;
using static Game.CharacterAnimation;

namespace Tests.Characters;

/// <summary>
/// Lets a robber run through streets full of obstacles, followed by a hero who sometimes misses a
/// turn. `CHASE_MINUTES=60 ./test --filter LongChase` runs an hour with each of the ten robbers.
/// </summary>
public sealed class LongChaseTests : ChaseGame
{
    /// <summary>
    /// With a larger lead than this, the robber isn't checked against obstacles, as they may still
    /// appear in front of him.
    /// </summary>
    private const float MaxCheckedLead = 40;
    private const int DefaultMinutes = 4;

    /// <summary>
    /// A value that isn't a whole number makes int.Parse throw, so a mistyped variable fails the
    /// tests instead of silently running the default.
    /// </summary>
    private static readonly int chaseMinutes =
        int.Parse(Environment.GetEnvironmentVariable("CHASE_MINUTES") ?? $"{DefaultMinutes}", CultureInfo.InvariantCulture);

    /// <summary>
    /// Ten robbers run only if more than the default minutes are asked for. With 4 minutes or
    /// fewer, just the first and the last of them run.
    /// </summary>
    public static TheoryData<int> RobberIndices => chaseMinutes > DefaultMinutes ? [.. Enumerable.Range(0, 10)] : [0, 9];

    private Vector3 lastRobberPosition;
    private int motionlessFrames;
    /// <summary>
    /// The street and the number of objects on it at the last check. A different number on the same
    /// street shows that its objects have changed.
    /// </summary>
    private (int StreetIndex, int PlacedCount) lastCheckedStreet;
    private double lastFillingTime;

    [Theory]
    [MemberData(nameof(RobberIndices))]
    public void Robber_stays_on_the_streets_and_avoids_all_obstacles(int robberIndex)
    {
        StartChase();
        Run.CreateRunningRobber(robberIndex, StreetMap.HomeStreetIndex, 4);
        // Has to follow the creation of the robber, otherwise his first frame would be measured
        // from the place of the former one and look like a jump.
        lastRobberPosition = RobberModel.Position;
        int lastStreetIndex = StreetMap.HomeStreetIndex, streetCount = 0;
        // A minute has 3600 frames, so the default of 4 minutes gives 14400.
        for (int frameIndex = 0; frameIndex < chaseMinutes * 3600; frameIndex++)
        {
            if (Hero.Path.CurrentStreetIndex != lastStreetIndex) streetCount++;
            lastStreetIndex = Hero.Path.CurrentStreetIndex;

            // On every seventh street, the hero doesn't follow the robber but misses the turn, if he can run straight on.
            Game.IsAutoSteering = streetCount % 7 != 6 || !Hero.Path.GetNextStreet(Side.Straight).Exists;
            // Refilled only when it is low, so that he also runs with little energy for part of
            // the time.
            if (RobberEnergy < 0.2f) RobberEnergy = 1;
            FollowRobber(FrameSeconds);
            string situation = $"robber {robberIndex} in frame {frameIndex} on street {RobberPath.CurrentStreetIndex} after {RobberPath.PreviousStreetIndex}, "
                + $"{RobberPath.DistanceOnStreet:0.0} from its beginning, lane {Run.Robber.LaneOffset:0.00}, {RobberAnimation}";
            CheckRobberMovement(situation);
            CheckRobberAvoidsObstacles(situation);
        }
        Assert.True(streetCount > 3, "the hero has run through too few streets");
    }

    [Fact]
    public void Long_chase_always_offers_coins_power_ups_attackers_and_visible_obstacles()
    {
        StartChase();
        int obstacleChanceAtStart = Run.SpawnChances.ObstacleChancePercent;
        // The same objects are met again in many seconds, and a set counts them once.
        HashSet<StreetObject> coins = [], powerUps = [];
        HashSet<Attacker> attackers = [];
        bool hasRobberPulledDownObject = false;
        for (int second = 0; second < 300; second++)
        {
            for (int i = 0; i < 10; i++)
            {
                // The animation is looked at ten times a second because it could begin and end
                // between two full seconds.
                FollowRobber(0.1);
                hasRobberPulledDownObject |= RobberAnimation == PullingDownObject;
            }
            RobberEnergy = 1;
            coins.UnionWith(Run.PlacedObjects.Coins);
            powerUps.UnionWith(Run.PlacedObjects.PowerUps);
            if (Town.Attackers.Current is { } attacker) attackers.Add(attacker);
            // An obstacle that exists only in the records would hit the hero without being seen,
            // so each one close ahead needs a shown object that belongs to its record.
            foreach (StreetObject obstacle in Run.PlacedObjects.Obstacles.Where(IsJustAhead))
                Assert.True(Town.ShownObstacles.SceneObjects.Any(shown => ShownStreetObject.GetRecord(shown) == obstacle),
                    $"{obstacle.Name} on street {obstacle.StreetIndex} is invisible after {second} seconds");
        }
        Assert.InRange(coins.Count, 300, 2000);
        Assert.InRange(attackers.Count, 2, 30);
        Assert.True(hasRobberPulledDownObject, "the robber has never pulled down an object in the alleys");
        // Each of the power-ups for chases appears once before any of them is repeated.
        Assert.Contains(powerUps, static powerUp => powerUp.Id == (int)PowerUpKind.Magnet);
        Assert.Contains(powerUps, static powerUp => powerUp.Id == (int)PowerUpKind.Shield);
        Assert.Contains(powerUps, static powerUp => (PowerUpKind)powerUp.Id is PowerUpKind.DoubleCoins or PowerUpKind.TripleCoins);
        Assert.InRange(powerUps.Count(static powerUp =>
            (PowerUpKind)powerUp.Id is PowerUpKind.Magnet or PowerUpKind.Shield or PowerUpKind.DoubleCoins or PowerUpKind.TripleCoins), 4, 10);
        // The chance increases every twenty seconds.
        Assert.InRange(Run.SpawnChances.ObstacleChancePercent - obstacleChanceAtStart, 27, 45);

        // Only obstacles less than 8 ahead on the hero's own street are required to be shown.
        // Those farther away or already passed may be invisible.
        static bool IsJustAhead(StreetObject obstacle) =>
            obstacle.StreetIndex == Hero.Path.CurrentStreetIndex && !obstacle.IsPassed && Hero.Path.GetDistanceAhead(obstacle) is > 0 and < 8;
    }

    private static bool IsRobberOnJunction => RobberPath.IsInJunction || RobberPath.HasReachedStreetEnd;

    private void CheckRobberMovement(string situation)
    {
        Vector3 position = RobberModel.Position;
        float distance = Vector3.Distance(lastRobberPosition, position);
        Assert.True(distance < 0.3f, $"the robber jumps by {distance}: {situation}");
        // On a junction he cuts across from one street to the next and may be up to 2 away from
        // them, elsewhere only 0.65.
        Assert.True(RunTests.GetDistanceFromStreets(RobberPath, position) < (IsRobberOnJunction ? 2 : 0.65f), $"the robber has left the streets: {situation}");

        Vector3 chestHeight = 0.25f * WorldSpace.Up;
        // Tests the whole way since the last frame, not just the new position, so that a thin wall
        // between the two is found as well.
        Assert.False(Walls.Town.HasWallBetween(lastRobberPosition + chestHeight, position + chestHeight), $"the robber goes through a wall: {situation}");

        bool hasStopped = distance < 0.001f && !Run.Robber.Turns.IsMakingUTurn;
        // Counts motionless frames in a row. Nine are tolerated, the tenth fails, and any movement
        // or U-turn starts the count again.
        motionlessFrames = hasStopped ? motionlessFrames + 1 : 0;
        Assert.True(motionlessFrames < 10, $"the robber stands still: {situation}");
        lastRobberPosition = position;
    }

    private void CheckRobberAvoidsObstacles(string situation)
    {
        List<StreetObject> streetObjects = Run.PlacedObjects.CopyObjectsNotPassed(RobberPath.CurrentStreetIndex);
        bool isSameStreet = lastCheckedStreet.StreetIndex == RobberPath.CurrentStreetIndex;
        // A change in number counts as filling, whether objects were added or removed, and
        // suspends the check for a second. After a change of street the numbers belong to
        // different streets and aren't compared. This must stay above the early return, so that
        // the state is kept up to date in unchecked frames too.
        if (isSameStreet && lastCheckedStreet.PlacedCount != streetObjects.Count) lastFillingTime = Clock.SceneTime;
        lastCheckedStreet = (RobberPath.CurrentStreetIndex, streetObjects.Count);

        // Far from the hero, and where a street has just been filled, an obstacle may appear in front of the robber.
        // After a turn, he may stand in front of one.
        bool canObstacleAppear = RobberLead > MaxCheckedLead || Clock.SceneTime - lastFillingTime < 1;
        if (IsRobberOnJunction || canObstacleAppear || Run.Robber.Turns.IsMakingUTurn) return;

        foreach (StreetObject streetObject in streetObjects)
            Assert.False(IsRobberRunningThrough(streetObject), $"the robber runs through {streetObject.Name}: {situation}");
    }

    private static bool IsRobberRunningThrough(StreetObject streetObject)
    {
        // Objects are stored with their distance from the start of the street, also if the robber runs in the other direction.
        bool isReversed = RobberPath.IsStreetReversed;
        // On a street of length 100, a robber who has run 30 in the reverse direction is at 70 in
        // the terms of the objects. Left and right are swapped too, hence the changed sign of the
        // lane.
        float distance = isReversed ? RobberPath.StreetLengths[streetObject.StreetIndex] - RobberPath.DistanceOnStreet : RobberPath.DistanceOnStreet;
        float laneOffset = isReversed ? -Run.Robber.LaneOffset : Run.Robber.LaneOffset;
        if (MathF.Abs(distance - streetObject.DistanceFromStreetStart) > streetObject.SizeAlongStreet / 2) return false;
        if (MathF.Abs(laneOffset - streetObject.LaneOffset) > streetObject.SizeAcrossStreet / 2) return false;

        // Here he is within the object's area. Blockers and vehicles are then always a failure,
        // the other obstacles only without the matching movement, and things such as coins never.
        return streetObject.Kind switch
        {
            Blocker or Vehicle => true,
            JumpObstacle => RobberAnimation != Jumping,
            SlideObstacle => RobberAnimation != Sliding,
            _ => false,
        };
    }
}
