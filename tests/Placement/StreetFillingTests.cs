using System.Globalization;
using Game;
using static Game.StreetObjectKind;

namespace Tests.Placement;

/// <summary>Checks how the streets ahead of the hero are filled.</summary>
public sealed class StreetFillingTests : SmallTown
{
    // The next street continues the first one. Its waypoints are stored in the hero's direction or in the opposite one.
    private static PelloranGame CreateTwoStreets(bool isNextStreetReversed = false) =>
        CreateTown("0,0 0,60", isNextStreetReversed ? "0,163 0,120 0,63" : "0,63 0,120 0,163");

    private static void EnterFirstStreet(PelloranGame game, Mission mission)
    {
        StartMission(game, mission);
        game.Hero.Path.EnterStreet(0, 0);
        game.Run.StreetFiller.TakePlacementStep(PlacementStep.EnterStreet);
        Assert.True(game.Run.StreetFiller.IsStreetNearHero(1));
    }

    private static void PlaceObstacles(PelloranGame game)
    {
        game.Run.StreetFiller.TakePlacementStep(PlacementStep.RemoveObstacles);
        game.Run.StreetFiller.TakePlacementStep(PlacementStep.PlaceObstacles);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Hero_has_room_to_land_between_two_rows_of_obstacles(bool isNextStreetReversed)
    {
        PelloranGame game = CreateTwoStreets(isNextStreetReversed);
        for (int attempt = 0; attempt < 200; attempt++)
        {
            SystemTime.Now += TimeSpan.FromSeconds(1);
            PelloranGame.RandomNumbers.ReseedDefaultGenerator();
            EnterFirstStreet(game, new() { Type = MissionType.Catch, ObstaclePercent = 30 + attempt % 70, ThrowableWeightFactor = 1 });
            game.Run.PlacedObjects.PitsAndBuildingSites.Add(CreatePit(30 + attempt % 40));
            PlaceObstacles(game);

            float[] distances = [.. game.Run.PlacedObjects.GetObjectsExceptCoins(1).Where(IsObstacle).Select(static obstacle => obstacle.DistanceFromStreetStart).Distinct().Order()];
            Assert.True(distances.Length > 3, $"attempt {attempt}: {distances.Length} rows on 100 units");
            foreach ((float previous, float next) in distances.Zip(distances.Skip(1)))
                Assert.True(next - previous >= ObstaclePlacer.MinPassableGap, $"attempt {attempt}: {previous} and {next}");
        }
    }

    private static StreetObject CreatePit(float distance) => new()
    {
        Kind = Pit, StreetIndex = 1, DistanceFromStreetStart = distance, SizeAlongStreet = 0.9f, SizeAcrossStreet = 1.4f, MinGapToNextObject = 3.6f,
    };

    private static bool IsObstacle(StreetObject streetObject) =>
        streetObject.Kind is JumpObstacle or SlideObstacle or Pit or Vehicle or Blocker;

    [Theory]
    [InlineData(30)]    // directly below the obstacle
    [InlineData(29)]
    [InlineData(31)]
    public void No_pit_opens_near_an_obstacle(float pitDistance)
    {
        PelloranGame game = CreateTwoStreets();
        ObjectTableRow hurdleRow = ObjectTable.Current.FindById(100)!;
        game.Run.PlacedObjects.Obstacles.Add(hurdleRow.CreateStreetObject(1, 30, 0, default, hurdleRow.MinGapToNextObject, 0));
        Assert.True(PitsAndBuildingSites.IsTooCloseToObject(game.Run.PlacedObjects, CreatePit(pitDistance)));
    }

    [Theory]
    [InlineData(10, "", "6")]
    [InlineData(9.5f, "", "")]
    [InlineData(20, "6.5", "9.25 11.75 14.25")]    // behind the obstacle
    [InlineData(20, "12", "6 8.5 14.75")]
    [InlineData(20, "12 pattern", "6 14.75")]
    public void Power_ups_and_attackers_have_room_between_other_objects(float streetLength, string obstacle, string expectedDistances)
    {
        PelloranGame game = CreateTown(FormattableString.Invariant($"0,0 0,{streetLength}"));
        string[] words = obstacle.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length > 0)
            game.Run.PlacedObjects.Obstacles.Add(new() { DistanceFromStreetStart = ParseNumber(words[0]), SizeAlongStreet = 1.5f, MinGapToNextObject = 4 });
        if (words.Length > 1) game.Run.PlacedObjects.Patterns.Add(new(0, 1, [], 2, 10, 12));
        Assert.Equal(expectedDistances, string.Join(' ', game.Run.PlacedObjects.FindFreePlaces(0, sizeAlongStreet: 1, gapBefore: 2, maxFailedTries: 50)
            .Select(static place => place.DistanceFromStreetStart.ToString(CultureInfo.InvariantCulture))));
    }

    // The hero can run the street in both directions.
    [Theory]
    [InlineData(5)]
    [InlineData(8.9f)]
    public void No_bomb_lies_right_behind_a_hanging_bar(float barDistance)
    {
        PelloranGame game = CreateTwoStreets();
        EnterFirstStreet(game, new() { Type = MissionType.Challenge, ChallengeType = ChallengeType.Jump, PowerUpPercent = 100 });
        ObjectTableRow barRow = ObjectTable.Current.FindById(200)!;
        game.Run.PlacedObjects.Obstacles.Add(barRow.CreateStreetObject(1, barDistance, 0, default, barRow.MinGapToNextObject, 0));
        game.Run.StreetFiller.TakePlacementStep(PlacementStep.UpdatePowerUps);
        StreetObject bomb = Assert.Single(game.Run.PlacedObjects.PowerUps);
        Assert.NotInRange(bomb.DistanceFromStreetStart, barDistance - 4, barDistance + 4);
    }

    // No object is possible if all rows of the table are excluded, or if none is allowed in this part of the town.
    [Fact]
    public void Random_choice_ends_if_no_object_is_possible()
    {
        PelloranGame game = CreateTown("0,0 0,60");
        Assert.Equal(-1, RandomStreams.NextFavoringSmallNumbers(0));
        var choice = new ObstacleChoice(game.Run.SpawnChances.ObstacleWeights, ObjectTable.Current, game.Run.Kind, RandomStreams.StreetObjects);
        Assert.Equal(-1, choice.ChooseObjectRowIndex(0, LocationType.City, [.. ObjectTable.Current.Rows.Select(row => row.Index)]));
        const LocationType locationWithoutObjects = (LocationType)9;
        Assert.Equal(-1, choice.ChooseObjectRowIndex(0, locationWithoutObjects, []));
    }

    [Fact]
    public void Coins_lead_over_low_obstacles_and_around_high_ones()
    {
        PelloranGame game = CreateTwoStreets();
        EnterFirstStreet(game, new() { Type = MissionType.Catch, CoinPercent = 1000 });
        ObjectTableRow hurdleRow = ObjectTable.Current.FindById(100)!, wallRow = ObjectTable.Current.FindById(607)!;
        game.Run.PlacedObjects.Obstacles.AddRange([hurdleRow.CreateStreetObject(1, 20, 0, default, hurdleRow.MinGapToNextObject, 0),
            wallRow.CreateStreetObject(1, 60, 0, default, wallRow.MinGapToNextObject, 0)]);
        for (int attempt = 0; attempt < 40; attempt++) game.Run.StreetFiller.PlaceCoins([1], false);

        Assert.Equal(0.295f, game.Run.PlacedObjects.Coins.Where(static coin => MathF.Abs(coin.DistanceFromStreetStart - 20) < 0.3f).Max(static coin =>
            coin.Position.Y), 0.01f);
        Assert.DoesNotContain(game.Run.PlacedObjects.Coins, static coin => MathF.Abs(coin.DistanceFromStreetStart - 60) < 0.3f && MathF.Abs(coin.LaneOffset) < 0.2f);
    }
}
