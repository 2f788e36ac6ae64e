/*
 * Fills single streets of small made-up maps and compares the objects that appear on them with
 * expected ones. CreateContext builds the map and the settings, the tests hand them to the
 * schedulers and placers of the game, and the results are read back from PlacedObjects or from the
 * schedules. The object table is shared, while each placement gets a context of its own. Chance
 * comes from one delegate per context, either a seeded sequence or a fixed number. That makes the
 * order in which the placers run part of the result where exact streets are expected.
 */
using System.Numerics;
using System.Security.Cryptography;
using System.Text;
using Engine;
using Game;
using static Game.StreetObjectKind;

namespace Tests.Placement;

/// <summary>Checks how single streets are filled, without running a game.</summary>
public sealed class StreetPlacerTests
{
    /// <summary>
    /// The numbers from HurdleId on are ids in the object table, not row indices. A map made for
    /// the alley has 32 streets, because CreateContext adds every street up to the given index.
    /// </summary>
    private const int StreetIndex = 1, AlleyIndex = 31, HurdleId = 100, BarId = 200, WallId = 607, BottleId = 700;

    /// <summary>
    /// The table is built from text rows, so the columns of each row are joined with '~' again.
    /// </summary>
    private static readonly ObjectTable objectTable = new([.. ObjectTableFile.Sections[0].Select(static columns => string.Join('~', columns))]);
    /// <summary>
    /// Replaces the mission type, so that the tests don't depend on the one that RunKind.Chase
    /// carries.
    /// </summary>
    private static readonly RunKind chaseRun = RunKind.Chase with { MissionType = MissionType.None };
    /// <summary>
    /// The base of most runs below. Each of them sets its own mission type, so only the rest comes
    /// from level 20.
    /// </summary>
    private static readonly RunKind mission = RunKind.ForMapLevel(20);

    /// <summary>
    /// Attributes can only hold constants, so the tests name their runs with text. A name without a
    /// line of its own ends in the last case and gives a BringBack mission, so a new name needs a
    /// new line here.
    /// </summary>
    private static RunKind GetRunKind(string runName) => runName switch
    {
        "chase" => chaseRun,
        "race" => mission with { IsRace = true, MissionType = MissionType.Collection, CollectionItem = CollectionItemType.Coin },
        "chase in a race" => chaseRun with { IsRace = true },
        "coins" => mission with { MissionType = MissionType.Collection, CollectionItem = CollectionItemType.Coin },
        "day" => RunKind.ForDailyChallenge(0) with { MissionType = MissionType.BringBack },
        "lesson" => RunKind.ForMapLevel(0) with { MissionType = MissionType.None },
        "throw" => mission with { MissionType = MissionType.Challenge, ChallengeType = ChallengeType.Throw },
        "jump" => mission with { MissionType = MissionType.Challenge, ChallengeType = ChallengeType.Jump },
        _ => mission with { MissionType = MissionType.BringBack },
    };

    /// <summary>
    /// Creates the data to fill a street. The hero is at its beginning and has run 1000 units. All streets lead north, far from each other.
    /// </summary>
    private static PlacementContext CreateContext(
        int streetIndex, float streetLength, RunKind runKind, RandomInRange randomInRange, float heroEnergy = 1)
    {
        // Only the tested street gets the wanted length. With index 1 and length 100 it leads from
        // (1000, 0, 0) to (1000, 0, 100), while street 0 is a stub of one unit at x = 0.
        StreetLine CreateStreet(int index)
        {
            float length = index == streetIndex ? streetLength : 1;
            return new($"Path_{index}_2.0_0_1", [new(1000 * index, 0, 0), new(1000 * index, 0, length)]);
        }

        // Both random properties hold the same delegate, so a draw through one also advances the
        // other. Some tests count from the values set here: distances from DistanceRun = 1000, and
        // the age of a street's last filling from Time = 100.
        return new()
        {
            Map = new([.. Enumerable.Range(0, streetIndex + 1).Select(CreateStreet)]),
            ObjectTable = objectTable,
            PlacedObjects = new(),
            RunKind = runKind,
            StreetObjectsRandom = randomInRange,
            ObjectPlacementRandom = randomInRange,
            ObstacleChancePercent = 50,
            CoinChancePercent = 100,
            ItemChancePercent = 100,
            MaxRandomGap = 1,
            MinItemGap = 1,
            Progress = new()
            {
                HeroPosition = new(1000 * streetIndex, 0, 0),
                HeroCenterLinePosition = new(1000 * streetIndex, 0, 0),
                DistanceRun = 1000,
                Time = 100,
                HeroEnergy = heroEnergy,
                RobberEnergy = 1,
                HeroStreetIndex = 0,
                IsStreetReversed = false,
            },
        };
    }

    /// <summary>
    /// The delegate keeps its generator, so whoever shares it continues one sequence. A second call
    /// with the same seed starts that sequence again from its beginning.
    /// </summary>
    private static RandomInRange CreateRandom(int seed) => new SeededRandom(seed).Next;

    /// <summary>
    /// Puts an object on the street directly, without a random draw. The id must be in the table.
    /// The returned object is the one in the list, so a caller can still move it to another lane.
    /// </summary>
    private static StreetObject PlaceObject(PlacementContext context, int objectId, int streetIndex, float distance)
    {
        ObjectTableRow objectRow = objectTable.FindById(objectId)!;
        StreetObject streetObject = objectRow.CreateStreetObject(streetIndex, distance, 0, context.Map.GetObjectPose(streetIndex, distance, 0),
            objectRow.MinGapToNextObject, 0);
        context.PlacedObjects.Obstacles.Add(streetObject);
        return streetObject;
    }

    // ---- Balls, bottles and health items. Balls appear every 80 units, bottles every 104, health items every 112.5.

    private static (SpawnSchedule Balls, SpawnSchedule Bottles, SpawnSchedule HealthItems, HealthItemChoice HealthItemChoice) CreateSchedules(
        RunKind runKind, double lastBallDistance, double lastBottleDistance, double lastHealthDistance) => (
        new()
        {
            IsObjectKindAllowed = runKind.HasRegularThrowables(ChallengeType.Kick), RegularObjectGap = 80, AlleyGapFactor = 0.4f,
            DistanceRunAtLastObject = lastBallDistance
        },
        new()
        {
            IsObjectKindAllowed = runKind.HasRegularThrowables(ChallengeType.Throw), RegularObjectGap = 104, AlleyGapFactor = 0.9f,
            DistanceRunAtLastObject = lastBottleDistance
        },
        new() { IsObjectKindAllowed = runKind.HasHealthItems && !runKind.IsRace, DistanceRunAtLastObject = lastHealthDistance },
        new() { GapAfterSmallHealthItem = 75, GapAfterHealthKit = 112.5f });

    /// <summary>
    /// The distances lie just beside the limits: 79 and 81 around the ball gap of 80, then 105
    /// above 104 and 113 above 112.5. With little energy, a health item is due after 12 units but
    /// not after 10, and it goes before a ball and a bottle that are due too. In a race even 500
    /// units bring none, because CreateSchedules forbids the kind there.
    /// </summary>
    [Theory]
    [InlineData("chase", 79, 0, 0, 1, 0, "None")]
    [InlineData("chase", 81, 0, 0, 1, 0, "Ball")]
    [InlineData("chase", 0, 105, 0, 1, 0, "Bottle")]
    [InlineData("chase", 81, 105, 0, 1, 50, "Bottle")] // both are due, and a random number decides
    [InlineData("chase", 81, 105, 0, 1, 51, "Ball")]
    [InlineData("chase", 0, 0, 113, 1, 0, "Health")]
    [InlineData("chase", 0, 0, 12, 0.2f, 0, "Health")] // the hero has little energy
    [InlineData("chase", 0, 0, 10, 0.2f, 0, "None")]
    [InlineData("chase", 81, 105, 12, 0.2f, 0, "Health")]
    [InlineData("chase in a race", 0, 0, 500, 0.2f, 0, "None")]
    [InlineData("throw", 500, 105, 0, 1, 0, "Bottle")] // this challenge has no balls
    [InlineData("jump", 500, 500, 500, 1, 0, "None")]
    public void Balls_bottles_and_health_items_appear_at_their_own_intervals(string runName, double distanceSinceBall, double distanceSinceBottle,
        double distanceSinceHealth, float heroEnergy, int randomNumber, string expectedKind)
    {
        // Ignores the requested range and returns the same number for each draw, which allows
        // testing both sides of the limit between 50 and 51.
        PlacementContext context = CreateContext(StreetIndex, 100, GetRunKind(runName), (_, _) => randomNumber, heroEnergy);
        // Starts from DistanceRun and asks 20 units into the street. For 81 units since the last
        // ball, the schedule gets 1020.4 - 81 = 939.4, so the next ball is due at 1019.4, just
        // before this point. For 79 units it would be due at 1021.4, just after it.
        const double heroDistance = 1000 + 0.4 + 20;
        var schedules = CreateSchedules(
            context.RunKind, heroDistance - distanceSinceBall, heroDistance - distanceSinceBottle, heroDistance - distanceSinceHealth);
        var scheduler = new SpawnScheduler(context, schedules.Balls, schedules.Bottles, schedules.HealthItems, schedules.HealthItemChoice);
        scheduler.PrepareStreet(StreetIndex, 0, isStreetReversed: false);

        scheduler.UpdateDueObjectKind(context.Map.GetPosition(StreetIndex, 20), 20, 20, 4, []);
        Assert.Equal(expectedKind, $"{scheduler.DueObjectKind}");
    }

    [Fact]
    public void Object_that_found_no_room_is_due_sooner_but_only_once()
    {
        // The constructor of the scheduler does the work, so the scheduler itself isn't needed.
        // The ball schedule goes back by one gap, 1000 - 80 = 920, although two streets are
        // listed. The entry 3 alone leaves the bottles at 1000. Both lists end up empty, so the
        // same entries can't move a schedule again.
        PlacementContext context = CreateContext(StreetIndex, 100, chaseRun, CreateRandom(1));
        var schedules = CreateSchedules(chaseRun, 1000, 1000, 1000);
        schedules.Balls.StreetIndicesWithoutRoom.AddRange([0, 3]);
        schedules.Bottles.StreetIndicesWithoutRoom.Add(3);
        _ = new SpawnScheduler(context, schedules.Balls, schedules.Bottles, schedules.HealthItems, schedules.HealthItemChoice);
        Assert.Equal(920, schedules.Balls.DistanceRunAtLastObject);
        Assert.Equal(1000, schedules.Bottles.DistanceRunAtLastObject);
        Assert.Empty(schedules.Balls.StreetIndicesWithoutRoom.Concat(schedules.Bottles.StreetIndicesWithoutRoom));
    }

    [Theory]
    [InlineData(0, 80)]
    [InlineData(5, 55)]
    public void Upgrades_shorten_the_interval_of_balls_and_lengthen_that_of_health_items(int upgradeLevel, float expectedGap)
    {
        // For a base of 100, level 0 gives balls and bottles a gap of 80, and level 5 one of 55.
        Assert.Equal(expectedGap, SpawnSchedule.CalculateThrowableGapForUpgrade(100, upgradeLevel), 0.001f);
        // The gap of health items is the mean of 125 and a value that grows as the other gap
        // shrinks. Level 0 gives (10000 / 80 + 125) / 2 = 125, level 5 gives (10000 / 55 + 125) /
        // 2, about 153.4.
        Assert.Equal((100 * 100 / expectedGap + 125) / 2, SpawnSchedule.CalculateHealthGapForUpgrade(100, upgradeLevel), 0.001f);
    }

    // ---- Obstacles

    private static ObstaclePlacer FillStreet(PlacementContext context, int streetIndex, List<Vector3>? peoplePositions = null,
        double lastBallDistance = 1000, double lastBottleDistance = 1000)
    {
        var schedules = CreateSchedules(context.RunKind, lastBallDistance, lastBottleDistance, 1000);
        // Takes the rows after the fixed objects and before the first health item. The weights are
        // those of races in every kind of run, so a change to them also changes the streets of the
        // chase tests.
        SpawnWeight[] weights = Array.ConvertAll(objectTable.Rows[objectTable.FixedObjectCount..objectTable.FirstHealthItemRowIndex],
            static row => new SpawnWeight(row.Index, SpawnWeights.CalculateObstacleWeight(row, raceSettings)));
        // The scheduler and the choosers of objects and patterns draw from the random sequence of
        // the context, so an extra draw in one shifts the results of the others. Each pattern is
        // passed as five numbers, with its row count first and its length and gap last. The last
        // argument returns people only when a minimum distance is asked for, and otherwise an
        // empty list.
        var obstaclePlacer = new ObstaclePlacer(
            context, new(context, schedules.Balls, schedules.Bottles, schedules.HealthItems, schedules.HealthItemChoice),
            new(weights, objectTable, context.RunKind, context.StreetObjectsRandom),
            new([.. ObjectTableFile.Patterns.Select(static pattern => new[] { pattern.Rows.Length, 0, 0, pattern.Length, pattern.Gap })],
                [.. ObjectTableFile.Patterns.Select(static pattern => pattern.Rows)], context.RunKind, false, context.StreetObjectsRandom),
            (_, minDistance) => minDistance is null ? [] : peoplePositions ?? []);
        obstaclePlacer.FillStreets([streetIndex]);
        return obstaclePlacer;
    }

    [Fact]
    public void Alleys_have_only_balls_bottles_and_health_items_away_from_the_people_there()
    {
        // Tries many seeds, because these rules must hold for any random street and not just for a
        // lucky one.
        for (int seed = 0; seed < 50; seed++)
        {
            PlacementContext context = CreateContext(AlleyIndex, 80, chaseRun, CreateRandom(seed));
            Vector3 personPosition = context.Map.GetPosition(AlleyIndex, 30);
            // The last ball was 100 units before the beginning of the alley. That is more than the
            // regular gap of 80, so a ball is already due there.
            FillStreet(context, AlleyIndex, [personPosition], lastBallDistance: 900);
            Assert.All(context.PlacedObjects.GetObjectsExceptCoins(AlleyIndex), streetObject =>
            {
                Assert.True(streetObject.Kind.IsThrowable() || HealthItemChoice.IsHealthItem(streetObject.Id));
                Assert.Equal(0, streetObject.LaneOffset);
                Assert.True(Vector3.Distance(streetObject.Position, personPosition) >= 4);
            });
            // Assert.All accepts an empty list, so without this line an alley that stays empty
            // would pass.
            Assert.NotEmpty(context.PlacedObjects.GetObjectsExceptCoins(AlleyIndex));
        }
    }

    [Theory]
    [InlineData("chase", false)]
    [InlineData("throw", true)] // this challenge only counts hits, and otherwise a hero who stays in the alleys would find no bottle for minutes
    public void Short_alley_has_a_bottle_only_in_a_throw_challenge(string runName, bool hasBottle)
    {
        // Both runs must give the same answer for each seed: no bottle at all in the chase, and at
        // least one in the challenge.
        for (int seed = 0; seed < 20; seed++)
        {
            PlacementContext context = CreateContext(AlleyIndex, 27, GetRunKind(runName), CreateRandom(seed));
            PlaceObject(context, BottleId, AlleyIndex - 1, 0.5f); // a bottle that still lies in another alley
            // The last bottle was 150 units ago, more than its gap of 104, so a bottle is overdue
            // in both runs. The person stands near the middle of the 27 units and leaves little
            // room on either side.
            FillStreet(context, AlleyIndex, [context.Map.GetPosition(AlleyIndex, 13)], lastBottleDistance: 850);
            Assert.Equal(hasBottle, context.PlacedObjects.GetObjectsExceptCoins(AlleyIndex)
                .Any(static streetObject => streetObject.Kind == Bottle));
        }
    }

    // ---- Coins and items

    [Theory]
    [InlineData("chase", 50)]
    [InlineData("chase in a race", 15)]
    [InlineData("coins", 90)]
    [InlineData("race", 45)]
    [InlineData("day", 65)]
    [InlineData("lesson", 200)]
    public void Each_kind_of_run_has_its_own_chance_of_coins(string runName, int expectedPercent) =>
        Assert.Equal(expectedPercent, CoinPlacer.CalculateCoinChancePercent(GetRunKind(runName), 100));

    /// <summary>
    /// A height of null means that no item may lie at the obstacle.
    /// </summary>
    [Theory]
    [InlineData(HurdleId, 0.75f)] // high up, to be taken in a jump
    [InlineData(BarId, 0f)]
    [InlineData(WallId, null)]
    public void Items_are_placed_above_low_obstacles_and_below_bars(int obstacleId, float? expectedHeight)
    {
        var itemHeights = new List<float>();
        // Places and heights are random, so the heights are collected from 100 streets. Items
        // elsewhere on a street don't count: the comparison takes only those at exactly the
        // distance of the obstacle.
        for (int seed = 0; seed < 100; seed++)
        {
            PlacementContext context = CreateContext(StreetIndex, 20, GetRunKind("coins"), CreateRandom(seed));
            StreetObject obstacle = PlaceObject(context, obstacleId, StreetIndex, 6.5f);
            new ItemPlacer(context, new() { CollectionItemType = CollectionItemType.Ring }, new float[50]).PlaceItems(StreetIndex, null);
            itemHeights.AddRange(context.PlacedObjects.MissionItems.Where(item => item.DistanceFromStreetStart == obstacle.DistanceFromStreetStart)
                .Select(static item => item.Height));
        }
        // All heights found must be equal, so one value remains. For the hurdle and the bar an
        // empty list fails too, so at least one street must have an item there.
        Assert.Equal(expectedHeight is { } height ? [height] : [], itemHeights.Distinct());
    }

    // The item lies at a bar in the left lane, under which a row of coins leads.
    [Theory]
    [InlineData("coins", Lane.Right, Lane.Left)] // a wall in the right lane
    [InlineData("race", Lane.Right, Lane.Right)] // racers with older versions must meet the same items
    [InlineData("coins", 0, Lane.Right)]
    public void Item_avoids_coins_unless_another_obstacle_is_there(string runName, float wallLane, float expectedLane)
    {
        // The bar isn't placed. Its lane enters only as the first argument of GetItemLaneOffset,
        // while the wall and the coin are put at the same distance of 10.
        PlacementContext context = CreateContext(StreetIndex, 20, GetRunKind(runName), CreateRandom(1));
        PlaceObject(context, WallId, StreetIndex, 10).LaneOffset = wallLane;
        context.PlacedObjects.Coins.Add(new() { StreetIndex = StreetIndex, DistanceFromStreetStart = 10, LaneOffset = Lane.Left });
        Assert.Equal(expectedLane, context.GetItemLaneOffset(Lane.Left, StreetIndex, 10));
    }

    /// <summary>
    /// The second column of ItemDetails holds the shares 40, 35 and 25. Added up they give the
    /// limits 40, 75 and 100, and a limit still belongs to its own kind: 40 chooses kind 3, 41 to
    /// 75 choose kind 7, and 76 chooses kind 9.
    /// </summary>
    [Theory]
    [InlineData(40, 3)]
    [InlineData(41, 7)]
    [InlineData(75, 7)]
    [InlineData(76, 9)]
    public void Kinds_of_items_are_chosen_in_proportion_to_their_shares(int randomNumber, int expectedKind)
    {
        var mission = new Mission
        {
            ItemKindCount = 3,
            ItemDetails = new[,] { { 3, 40, 30, 2, 90 }, { 7, 35, 15, 2, 90 }, { 9, 25, 10, 2, 90 } },
        };
        Assert.Equal(expectedKind, ItemPlacer.ChooseRandomItemKind(mission, (_, _) => randomNumber).Kind);
    }

    /// <summary>
    /// The expected count is only a flag: 1 stands for some items, not for exactly one.
    /// </summary>
    [Theory]
    [InlineData(71, 0)] // 29 seconds ago
    [InlineData(69, 1)]
    [InlineData(0, 1)] // never
    public void Street_is_filled_with_items_again_after_half_a_minute(float lastFillingTime, int expectedCount)
    {
        PlacementContext context = CreateContext(StreetIndex, 60, GetRunKind("coins"), CreateRandom(2));
        // The array is indexed by street, so the second entry belongs to street 1. The time in the
        // context is 100, so 71 was 29 seconds ago and 69 was 31 seconds ago.
        float[] fillingTimes = [0, lastFillingTime];
        new ItemPlacer(context, new() { CollectionItemType = CollectionItemType.Ring }, fillingTimes).PlaceItems(StreetIndex, null);
        Assert.Equal(expectedCount > 0, context.PlacedObjects.MissionItems.Count > 0);
        // A street that is filled gets the current time. One that is skipped keeps its old time,
        // so trying in vain doesn't prolong the wait.
        Assert.Equal(expectedCount > 0 ? 100 : lastFillingTime, fillingTimes[1]);
    }

    // ---- Races. Racers with different versions of the game meet in one room, so the number and order of random draws must never change.

    private static readonly SpawnSettings raceSettings = new() { IsRace = true, ThrowableWeightFactor = 1 };

    /// <summary>
    /// A challenge raises only the weights of its own obstacles: hurdles for Jump, bars for Slide.
    /// The raised numbers fit (w / 2 + 8) * (2 + 4), where w is the weight without a challenge: 24
    /// becomes 120, 20 becomes 108 and 12 becomes 84.
    /// </summary>
    [Theory]
    [InlineData(null, "100:24 101:20 102:16 103:16", "200:16 201:16 202:12 203:12 204:12 205:12 206:16")]
    [InlineData(ChallengeType.Jump, "100:120 101:108 102:96 103:96", "200:16 201:16 202:12 203:12 204:12 205:12 206:16")]
    [InlineData(ChallengeType.Slide, "100:24 101:20 102:16 103:16", "200:96 201:96 202:84 203:84 204:84 205:84 206:96")]
    public void Weights_of_objects_in_races_never_change(ChallengeType? challenge, string expectedHurdles, string expectedBars)
    {
        SpawnSettings settings = raceSettings with { Challenge = challenge, ChallengeExtraWeight = 8, ChallengeWeightFactorIncrease = 4 };
        // The entries follow the order of the table, so moving a row fails here too, even if its
        // weight stays the same.
        Assert.Equal(
            $"{expectedHurdles} {expectedBars} 605:24 500:15 501:15 502:15 503:15 700:15 701:15 702:15 703:15 704:15 705:15 706:15 606:24 607:24 608:24",
            string.Join(' ', objectTable.Rows[objectTable.FixedObjectCount..objectTable.FirstHealthItemRowIndex]
                .Select(row => (row.Id, Weight: SpawnWeights.CalculateObstacleWeight(row, settings)))
                .Where(static entry => entry.Weight > 0) // new objects don't appear in races
                .Select(static entry => $"{entry.Id}:{entry.Weight}")));

        // If a ball or bottle is due, each kind has the same chance, regardless of its weight.
        Assert.Equal(4, objectTable.BallRowRange.Last + 1 - objectTable.BallRowRange.First);
        // Last is the index of the last row itself, hence the + 1. The counts match the four ids
        // from 500 and the seven from 700 in the text above.
        Assert.Equal(7, objectTable.BottleRowRange.Last + 1 - objectTable.BottleRowRange.First);
    }

    [Fact]
    public void Patterns_used_in_races_never_change()
    {
        // Hashes the data lines joined by '\n' and compares the first 16 hex digits, which are 8
        // of the 32 bytes. Changing, adding or reordering a data line therefore changes the
        // result.
        byte[] patternBytes = Encoding.ASCII.GetBytes(string.Join('\n', ObjectTableFile.ReadDataLines("Info/Patterns")));
        Assert.True(Convert.ToHexString(SHA256.HashData(patternBytes))[..16] == "3DDB63FEAA984369",
            "races use Info/Patterns.txt too: change it only together with RaceConnection.Version");
    }

    /// <summary>
    /// The number after "next" is drawn when the street is finished. It shows whether the placers
    /// made more or fewer draws than before, even if the objects on the street are still the same.
    /// </summary>
    [Theory]
    [InlineData("race", 1, "607@8.5/-0.5 203@13.3/0.0, 4 coins, 18 items, next 157")]
    [InlineData("chase in a race", 2, "502@9.4/0.0 205@35.1/0.5, 0 coins, 18 items, next 198")]
    public void Random_seed_always_creates_the_same_street(string runName, int seed, string expectedStreet)
    {
        // Obstacles, coins and items share this one sequence, so they must be placed in this
        // order. Swapping two steps would give each of them other numbers and create another
        // street.
        RandomInRange randomInRange = CreateRandom(seed);
        PlacementContext context = CreateContext(StreetIndex, 45, GetRunKind(runName), randomInRange);
        FillStreet(context, StreetIndex, lastBallDistance: 900);
        string obstacles = string.Join(' ',
            context.PlacedObjects.GetObjectsExceptCoins(StreetIndex)
            .Select(static streetObject => $"{streetObject.Id}@{streetObject.DistanceFromStreetStart:0.0}/{streetObject.LaneOffset:0.0}"));
        new CoinPlacer(context, objectTable.Rows[objectTable.FirstHealthItemRowIndex + 1], areCoinsMissionItems: false,
            new float[50]).PlaceCoins(StreetIndex);
        // The zeros in the array mean that no street has been filled yet, so the half minute
        // between two fillings doesn't prevent the items.
        new ItemPlacer(context, new() { CollectionItemType = CollectionItemType.Ring }, new float[50]).PlaceItems(StreetIndex, null);
        Assert.Equal(expectedStreet, $"{obstacles}, {context.PlacedObjects.Coins.Count} coins, {context.PlacedObjects.MissionItems.Count} items, next {randomInRange(0, 1000)}");
    }
}
