using System.Numerics;
using System.Security.Cryptography;
using System.Text;
using Engine;
using Game;
using static Game.Collision_Based_Anim_Type;

namespace Tests.Placement;

/// <summary>Checks how single streets are filled, without running a game.</summary>
public sealed class StreetPlacerTests
{
    private const int Street = 1, Alley = 31, Hurdle = 100, Bar = 200, Wall = 607, Bottle = 700;

    private static readonly Game.ObjectTable table = new([.. ObjectTable.Sections[0].Select(static row => string.Join('~', row))]);
    private static readonly RunKind chase = new() { IsChase = true, MissionType = (MissionTypes)(-1) };

    private static RunKind Run(string kind) => kind switch
    {
        "chase" => chase,
        "race" => new() { IsMission = true, IsRace = true, MissionType = MissionTypes.MT_Collection, CollectionItem = CollectionItemTypes.Coins },
        "chase in a race" => chase with { IsRace = true },
        "coins" => new() { IsMission = true, MissionType = MissionTypes.MT_Collection, CollectionItem = CollectionItemTypes.Coins },
        "day" => new() { IsMission = true, IsDailyChallenge = true, MissionType = MissionTypes.MT_BringBackHere },
        "lesson" => new() { IsMission = true, IsLesson = true, MissionType = (MissionTypes)(-1) },
        "throw" => new() { IsMission = true, MissionType = MissionTypes.MT_Challenges, ChallengeType = ChallengesTypes.CT_Throw },
        "jump" => new() { IsMission = true, MissionType = MissionTypes.MT_Challenges, ChallengeType = ChallengesTypes.CT_Jump },
        _ => new() { IsMission = true, MissionType = MissionTypes.MT_BringBackHere },
    };

    /// <summary>
    /// Creates the data to fill a street. The hero is at its beginning and has run 1000 units. All streets lead north, far from each other.
    /// </summary>
    private static PlacementContext On(int street, float length, RunKind run, RandomInRange draw, float energy = 1, bool backwards = false) => new()
    {
        Map = new([.. Enumerable.Range(0, street + 1).Select(number =>
            new StreetLine($"Path_{number}_2.0_0_1", [new(1000 * number, 0, 0), new(1000 * number, 0, number == street ? length : 1)]))]),
        ObjectTable = table, PlacedObjects = new(), Run = run, ObjectRandom = draw, MainRandom = draw,
        ObstaclePercent = 50, CoinPercent = 100, ItemPercent = 100, MaxRandomGap = 1, MinItemGap = 1,
        Progress = new()
        {
            HeroPosition = new(1000 * street, 0, backwards ? length : 0), StreetCenterPosition = new(1000 * street, 0, 0), DistanceRun = 1000, GameTime = 100, RealTime = 100,
            FrameSeconds = 1 / 60f, HeroEnergy = energy, RobberEnergy = 1, StreetIndex = 0, IsReversed = false,
        },
    };

    private static RandomInRange Seeded(int seed) => new SeededRandom(seed).Next;

    private static QEL_ObjInfo Put(PlacementContext filling, int id, int street, float distance)
    {
        ObjectTableRow thing = table.FindById(id)!;
        QEL_ObjInfo record = thing.CreateStreetObject(street, distance, 0, filling.Map.GetObjectPose(street, distance, 0), thing.MinGap, 0);
        filling.PlacedObjects.objFrDraw.Add(record);
        return record;
    }

    // ---- Balls, bottles and health items. Balls appear every 80 units, bottles every 104, health items every 112.5.

    private static (SpawnSchedule Balls, SpawnSchedule Bottles, SpawnSchedule Health, HealthItemChoice Kinds) Paces(RunKind run, double balls = 0, double bottles = 0, double health = 0) => (
        new() { IsAllowed = run.HasThrowables(ChallengesTypes.CT_Kick), Gap = 80, AlleyGapFactor = 0.4f, DistanceRunAtLast = balls },
        new() { IsAllowed = run.HasThrowables(ChallengesTypes.CT_Throw), Gap = 104, AlleyGapFactor = 0.9f, DistanceRunAtLast = bottles },
        new() { IsAllowed = run.HasHealthItems && !run.IsRace, DistanceRunAtLast = health },
        new() { SmallItemGap = 75, HealthKitGap = 112.5f });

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
    [InlineData("throw", 500, 105, 0, 1, 0, "Bottle")] // no balls there
    [InlineData("jump", 500, 500, 500, 1, 0, "None")]
    public void Balls_bottles_and_health_items_appear_at_their_own_intervals(string run, double ball, double bottle, double health, float energy, int drawn, string due)
    {
        PlacementContext filling = On(Street, 100, Run(run), (_, _) => drawn, energy);
        const double here = 1000 + 0.4 + 20;
        (SpawnSchedule balls, SpawnSchedule bottles, SpawnSchedule medicine, HealthItemChoice kinds) = Paces(filling.Run, here - ball, here - bottle, here - health);
        var spacing = new SpawnScheduler(filling, balls, bottles, medicine, kinds);
        spacing.PrepareStreet(Street, 0, isReversed: false);

        spacing.UpdateDueKind(filling.Map.GetPosition(Street, 20), 20, 20, 4, []);
        Assert.Equal(due, $"{spacing.DueKind}");
    }

    [Fact]
    public void Object_that_found_no_room_is_due_sooner_but_only_once()
    {
        PlacementContext filling = On(Street, 100, chase, Seeded(1));
        (SpawnSchedule balls, SpawnSchedule bottles, SpawnSchedule medicine, HealthItemChoice kinds) = Paces(chase, 1000, 1000, 1000);
        balls.MissedStreets.AddRange([0, 3]);
        bottles.MissedStreets.Add(3);
        _ = new SpawnScheduler(filling, balls, bottles, medicine, kinds);
        Assert.Equal((920, 1000), (balls.DistanceRunAtLast, bottles.DistanceRunAtLast));
        Assert.Empty(balls.MissedStreets.Concat(bottles.MissedStreets));
    }

    [Theory]
    [InlineData(0, 80)]
    [InlineData(5, 55)]
    public void Upgrades_shorten_the_interval_of_balls_and_lengthen_that_of_health_items(int level, float gap)
    {
        Assert.Equal(gap, SpawnSchedule.CalculateGapAtLevel(100, level), 0.001f);
        Assert.Equal((100 * 100 / gap + 125) / 2, SpawnSchedule.CalculateHealthGapAtLevel(100, level), 0.001f);
    }

    // ---- Obstacles

    private static ObstaclePlacer Fill(PlacementContext filling, int street, List<Vector3>? porters = null, double ball = 1000, double bottle = 1000)
    {
        (SpawnSchedule balls, SpawnSchedule bottles, SpawnSchedule medicine, HealthItemChoice kinds) = Paces(filling.Run, ball, bottle, 1000);
        int[,] chances = new int[table.FirstHealthItemRow - table.FixedObjectCount, 4];
        int sum = table.Rows[table.FixedObjectCount..table.FirstHealthItemRow].Sum(row => SpawnWeights.FillWeightRow(chances, row.Index - table.FixedObjectCount, row, 1, 1, InRace(row, race)));
        var walk = new ObstaclePlacer(
            filling, new(filling, balls, bottles, medicine, kinds),
            new(chances, chances.GetLength(0), sum, table, filling.Run, filling.ObjectRandom),
            new([.. ObjectTable.Patterns.Select(static p => new[] { p.Rows.Length, 0, 0, p.Length, p.Gap })], [.. ObjectTable.Patterns.Select(static p => p.Rows)], filling.Run, false, filling.ObjectRandom),
            (_, away) => away is null ? [] : porters ?? []);
        walk.FillStreets([street]);
        return walk;
    }

    [Fact]
    public void Alleys_have_only_balls_bottles_and_health_items_away_from_the_people_there()
    {
        for (int seed = 0; seed < 50; seed++)
        {
            PlacementContext filling = On(Alley, 80, chase, Seeded(seed));
            Vector3 porter = filling.Map.GetPosition(Alley, 30);
            Fill(filling, Alley, [porter], ball: 900);
            Assert.All(filling.PlacedObjects.GetObjectsOnStreet(Alley), thing =>
            {
                Assert.True(SpawnWeights.IsThrowable(thing.Kind) || HealthItemChoice.IsHealthItem(thing.objID));
                Assert.Equal(0, thing.fOffset);
                Assert.True(Vector3.Distance(thing.ObjPos, porter) >= 4);
            });
            Assert.NotEmpty(filling.PlacedObjects.GetObjectsOnStreet(Alley));
        }
    }

    [Theory]
    [InlineData("chase", false)]
    [InlineData("throw", true)] // only hits count there, and a hero who stayed in the alleys would find no bottle for minutes
    public void Short_alley_has_a_bottle_only_in_a_throw_challenge(string run, bool bottle)
    {
        for (int seed = 0; seed < 20; seed++)
        {
            PlacementContext filling = On(Alley, 27, Run(run), Seeded(seed));
            Put(filling, Bottle, Alley - 1, 0.5f); // left over in another alley
            Fill(filling, Alley, [filling.Map.GetPosition(Alley, 13)], bottle: 850);
            Assert.Equal(bottle, filling.PlacedObjects.GetObjectsOnStreet(Alley).Any(static thing => thing.Kind == Collision_Type_Throw));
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
    public void Each_kind_of_run_has_its_own_chance_of_coins(string run, int percent) => Assert.Equal(percent, CoinPlacer.CalculateCoinPercent(Run(run), 100));

    [Theory]
    [InlineData(Hurdle, 0.75f)] // high up, to be taken in a jump
    [InlineData(Bar, 0f)]
    [InlineData(Wall, null)]
    public void Items_are_placed_above_low_obstacles_and_below_bars(int obstacle, float? height)
    {
        var found = new List<float>();
        for (int seed = 0; seed < 100; seed++)
        {
            PlacementContext filling = On(Street, 20, Run("coins"), Seeded(seed));
            QEL_ObjInfo thing = Put(filling, obstacle, Street, 6.5f);
            new ItemPlacer(filling, new() { nCollectionInnerItemType = 3 }, new float[50]).PlaceItems(Street, null);
            found.AddRange(filling.PlacedObjects.missionObj_PlacedDetails.Where(item => item.fDistFrmStrtPnt == thing.fDistFrmStrtPnt).Select(static item => item.fHeight));
        }
        Assert.Equal(height is { } only ? [only] : [], found.Distinct());
    }

    [Theory]
    [InlineData(40, 3)]
    [InlineData(41, 7)]
    [InlineData(75, 7)]
    [InlineData(76, 9)]
    public void Kinds_of_items_are_drawn_by_their_shares(int drawn, int kind)
    {
        var mission = new QEL_Missions { nNumOfMultipleCollection = 3, nMultipleCollectionDatas = new[,] { { 3, 40, 30, 2, 90 }, { 7, 35, 15, 2, 90 }, { 9, 25, 10, 2, 90 } } };
        Assert.Equal(kind, ItemPlacer.ChooseRandomKind(mission, (_, _) => drawn)!.Value.Kind);
    }

    [Theory]
    [InlineData(71, 0)] // 29 seconds ago
    [InlineData(69, 1)]
    [InlineData(0, 1)] // never
    public void Street_is_filled_with_items_again_after_half_a_minute(float given, int times)
    {
        PlacementContext filling = On(Street, 60, Run("coins"), Seeded(2));
        float[] when = [0, given];
        new ItemPlacer(filling, new() { nCollectionInnerItemType = 3 }, when).PlaceItems(Street, null);
        Assert.Equal(times > 0, filling.PlacedObjects.missionObj_PlacedDetails.Count > 0);
        Assert.Equal(times > 0 ? 100 : given, when[1]);
    }

    // ---- Races. Racers with different versions of the game meet in one room, so the number and order of random draws must never change.

    private static readonly SpawnSettings race = new() { IsRace = true, ThrowableFactor = 1, HelpfulPowerUpFactor = 1, HarmfulPowerUpFactor = 1 };

    private static int InRace(ObjectTableRow row, SpawnSettings run) => row.Kind == Collision_Type_SpcialObj ? SpawnWeights.PowerWeight(row, run) : SpawnWeights.CalculateObstacleWeight(row, run).Final;

    [Theory]
    [InlineData(null, "100:24 101:20 102:16 103:16", "200:16 201:16 202:12 203:12 204:12 205:12 206:16")]
    [InlineData(ChallengesTypes.CT_Jump, "100:120 101:108 102:96 103:96", "200:16 201:16 202:12 203:12 204:12 205:12 206:16")]
    [InlineData(ChallengesTypes.CT_Slide, "100:24 101:20 102:16 103:16", "200:96 201:96 202:84 203:84 204:84 205:84 206:96")]
    public void Objects_drawn_in_races_never_change(ChallengesTypes? challenge, string hurdles, string bars)
    {
        SpawnSettings wishes = race with { Challenge = challenge, AdditionalWeight = 8, AdditionalFactor = 4 };
        Assert.Equal(
            $"{hurdles} {bars} 605:24 500:15 501:15 502:15 503:15 700:15 701:15 702:15 703:15 704:15 705:15 706:15 606:24 607:24 608:24 "
            + "900:4 903:4 904:3 905:10 906:8 907:6 908:8 909:8",
            string.Join(' ', table.Rows[table.FixedObjectCount..].Where(row => InRace(row, wishes) > 0).Select(row => $"{row.Id}:{InRace(row, wishes)}")));

        // If a ball or bottle is due, each kind has the same chance, regardless of its weight.
        Assert.Equal((4, 7), (table.BallRows.Last + 1 - table.BallRows.First, table.BottleRows.Last + 1 - table.BottleRows.First));
    }

    [Fact]
    public void Patterns_used_in_races_never_change()
    {
        byte[] numbers = Encoding.ASCII.GetBytes(string.Join('\n', ObjectTable.Lines("Info/Patterns")));
        Assert.True(Convert.ToHexString(SHA256.HashData(numbers))[..16] == "3DDB63FEAA984369",
            "races use Info/Patterns.txt too: change it only together with QEL_MP_NetworkManager.Version");
    }

    [Theory]
    [InlineData("race", 1, "607@8.5/-0.5 203@13.3/0.0, 4 coins, 18 items, next 157")]
    [InlineData("chase in a race", 2, "502@9.4/0.0 205@35.1/0.5, 0 coins, 18 items, next 198")]
    public void Random_seed_always_creates_the_same_street(string run, int seed, string street)
    {
        RandomInRange draw = Seeded(seed);
        PlacementContext filling = On(Street, 45, Run(run), draw);
        Fill(filling, Street, ball: 900);
        string obstacles = string.Join(' ', filling.PlacedObjects.GetObjectsOnStreet(Street).Select(static thing => $"{thing.objID}@{thing.fDistFrmStrtPnt:0.0}/{thing.fOffset:0.0}"));
        new CoinPlacer(filling, table.Rows[table.FirstHealthItemRow + 1], areMissionItems: false, new float[50]).PlaceCoins(Street);
        new ItemPlacer(filling, new() { nCollectionInnerItemType = 3 }, new float[50]).PlaceItems(Street, null);
        Assert.Equal(street, $"{obstacles}, {filling.PlacedObjects.pCoinDatas.Count} coins, {filling.PlacedObjects.missionObj_PlacedDetails.Count} items, next {draw(0, 1000)}");
    }
}
