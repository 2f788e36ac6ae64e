using Tests.Town;
using static Tests.Placement.ObjectTable;
using static Tests.TestGame;

namespace Tests.Placement;

/// <summary>Checks the rules for the tables of objects, robbers and heroes. A failure names the rows that break a rule.</summary>
public sealed class ObjectTableTests
{
    private static readonly int[] bridgeStreets = [16, 20, 24], obstacleKinds = [0, 1, 5], lessonStreets = [10, 11, 17, 25];

    private static void AssertNone<T>(IEnumerable<T> offenders) => Assert.Empty(offenders);

    private static string[][] RobberRows => Sections[1];
    private static string[][] HeroRows => Sections[2];

    [Fact]
    public void File_has_its_six_sections_and_nothing_more()
    {
        Assert.Equal([Objects.Length, 10, 13, 0, 0, 7], Sections.Select(static section => section.Length));
        Assert.Equal(LineCount, ExpectedLineCount);
        AssertNone(Objects.Where(static row => row.ColumnCount != (row.HasFixedPosition ? 15 : 13) || row.HasFixedPosition == row.Index >= Objects.Length - RandomlyPlacedObjects.Length));
        AssertNone(RobberRows.Where(static row => row.Length != 23).Concat(HeroRows.Where(static row => row.Length != 12)).Concat(Sections[5].Where(static row => row.Length != 8)));
    }

    // The game only looks for the first and the last row of a kind.
    [Fact]
    public void Objects_of_a_kind_are_adjacent_and_power_ups_are_sorted_by_number()
    {
        int[] kinds = [.. RandomlyPlacedObjects.Select(static row => row.Kind)];
        Assert.Equal([0, 1, 5, 4, 6, 5, 8, 7, 3, 9], kinds.Where((kind, index) => index == 0 || kinds[index - 1] != kind));
        Assert.Equal(Enum.GetValues<Game.SplPowerId>().Select(static power => (int)power), RandomlyPlacedObjects.Where(static row => row.Kind == 9).Select(static row => row.Id));
    }

    [Fact]
    public void Names_are_unique_and_kinds_match_the_numbers()
    {
        Assert.Equal(Objects.Length, Objects.Select(static row => row.Name).Distinct().Count());
        AssertNone(Objects.Where(static row => row.Kind != row.Id switch { < 200 => 0, < 300 => 1, < 400 => 2, < 500 => 3, < 600 => 4, < 700 => 5, < 800 => 6, 800 => 8, 801 => 7, _ => 9 }));
        AssertNone(Objects.Where(static row => row.RepeatSeconds is < 10 or > 30));
    }

    [Fact]
    public void Every_object_blocks_the_intended_lanes()
    {
        AssertNone(from row in RandomlyPlacedObjects
                   where row.Kind is not (7 or 8)
                   from lane in Enumerable.Range(0, 3)
                   let expectedLanes = ThreeLaneObjectIds.Contains(row.Id) ? [0, 1, 2] : !TwoLaneObjectIds.Contains(row.Id) ? [lane] : lane == 0 ? [0, 1] : lane == 2 ? [1, 2] : Array.Empty<int>()
                   where expectedLanes.Length > 0 && !expectedLanes.SequenceEqual(row.GetBlockedLanes(row.GetLaneOffset(lane)))
                   select $"{row} in lane {lane}");
        Assert.True(ObjectsById[607].Width >= OuterLaneOffset - HeroHalfWidth, "the hero slips through between three barriers");
        AssertNone(RandomlyPlacedObjects.Where(static row => row.Kind == 4 && MathF.Abs(row.GetLaneOffset(2) - OuterLaneOffset) > 1e-6f));
    }

    [Fact]
    public void Sizes_of_obstacles_fit_jumping_sliding_and_avoiding()
    {
        AssertNone(RandomlyPlacedObjects.Where(static row => row.Kind == 0 && row.Height is < 0.18f or > 0.24f));
        AssertNone(RandomlyPlacedObjects.Where(static row => row.Kind == 1 && (row.Underside is < 0.26f or > 0.30f || row.Height < 0.6f)));
        AssertNone(Objects.Where(static row => row.Kind is 3 or 5 && row.Height < 0.7f));
        AssertNone(RandomlyPlacedObjects.Where(static row => row.Kind is 0 or 1 or 3 or 4 or 5 or 6 && row.MinGap is < 4 or > 5 || row.Kind == 9 && row.MinGap != 2));
    }

    [Fact]
    public void Fifth_coin_of_an_arc_is_above_the_obstacle()
    {
        Assert.Equal(0.45f, CoinSpacing, 0.0001f);
        AssertNone(Objects.Where(static row => row.Kind is 0 or 2 && MathF.Abs(row.MinGap / 2 + row.Length / 2 - 5 * CoinSpacing) > 0.06f));
    }

    [Fact]
    public void Pits_and_building_sites_leave_room_for_the_hero()
    {
        Row[] fixedObjects = [.. Objects.Where(static row => row.HasFixedPosition)];
        AssertNone(fixedObjects.Where(static row => row.Kind == 2 && (row.Length is <= 0.5f or >= 1 || row.Height >= 0.487f)));
        AssertNone(fixedObjects.Where(static row => row.StreetIndex is < 0 or 28 or > 29 || bridgeStreets.Contains(row.StreetIndex) || lessonStreets.Contains(row.StreetIndex)));
        AssertNone(fixedObjects.Where(static row => row.Kind == 5 && row.GetBlockedLanes(row.Offset).Length > 2));
        AssertNone(fixedObjects.Where(static row =>
        {
            float distanceToEnd = StreetMap.Lines[row.StreetIndex].Length - row.Distance;
            return MathF.Min(row.Distance, distanceToEnd) < 7.9f || MathF.Min(MathF.Abs(row.Distance - 17), MathF.Abs(distanceToEnd - 17)) < 2.4f;      // end gates are 17 units from the ends
        }));
        AssertNone(from first in fixedObjects
                   from second in fixedObjects
                   where first.Index < second.Index && first.StreetIndex == second.StreetIndex && MathF.Abs(first.Distance - second.Distance) < first.MinGap + second.MinGap + (first.Length + second.Length) / 2
                   select $"{first} and {second}");
    }

    [Fact]
    public void Every_object_can_appear_and_every_place_has_all_kinds_of_obstacles()
    {
        float lowestFactor = RobberRows.Min(static robberRow => ParseNumber(robberRow[17]));
        AssertNone(RandomlyPlacedObjects.Where(row => row.Kind is 4 or 6 && (int)((int)(lowestFactor * row.Weight) * 0.1f) < 1));       // the weight of balls and bottles is reduced to a tenth
        AssertNone(RandomlyPlacedObjects.Where(static row => row.Kind != 3 && row.Kind == 8 != (row.Weight == 0)));
        AssertNone(RandomlyPlacedObjects.Where(static row => row.AllowedPlaces.Length != 4 || row.AllowedPlaces.Any(static flag => flag is not ('0' or '1'))));
        AssertNone(from place in Enumerable.Range(0, 4)
                   from kind in obstacleKinds
                   where !RandomlyPlacedObjects.Any(row => row.Kind == kind && row.Weight > 0 && row.AllowedPlaces[place] == '1')
                   select $"place {place} has nothing of kind {kind}");
        Assert.Equal("1111", RandomlyPlacedObjects[0].AllowedPlaces);
    }

    // The power-ups that each mode allows, apart from health items. If another one is drawn, the draw is repeated.
    [Theory]
    [InlineData("chase", 905, 906, 909), InlineData("collection", 905, 906, 907, 908), InlineData("words and bringing back", 905, 908, 909)]
    public void At_least_a_quarter_of_the_draws_gives_an_allowed_power_up(string runName, params int[] allowedIds)
    {
        int[] harmfulIds = [905, 906, 908, 909], healthItemIds = [901, 902];
        foreach (string[] robberRow in RobberRows)
        {
            float GetWeight(int powerUpId) => ObjectsById[powerUpId].Weight * ParseNumber(robberRow[harmfulIds.Contains(powerUpId) ? 22 : 21]);
            float totalWeight = Enumerable.Range(900, 10).Except(healthItemIds).Sum(GetWeight);
            Assert.True(allowedIds.Sum(GetWeight) >= totalWeight / 4, $"{runName} with {robberRow[1]}");
        }
    }

    [Fact]
    public void Each_robber_is_harder_than_the_one_before()
    {
        Assert.Equal(Enumerable.Range(0, 10), RobberRows.Select(static robberRow => (int)ParseNumber(robberRow[0])));
        Assert.Equal(10, RobberRows.Select(static robberRow => robberRow[1]).Distinct().Count());
        foreach (int column in new[] { 2, 3, 12, 16, 18 })
            AssertNone(RobberRows.Zip(RobberRows.Skip(1)).Where(pair => ParseNumber(pair.First[column]) > ParseNumber(pair.Second[column]) || column != 18 && ParseNumber(pair.First[column]) == ParseNumber(pair.Second[column])).Select(pair => $"{pair.Second[1]}, column {column}"));
        AssertNone(RobberRows.Zip(RobberRows.Skip(1)).Where(static pair => ParseNumber(pair.Second[7]) >= ParseNumber(pair.First[7])).Select(static pair => pair.Second[1]));
        foreach (string[] robberRow in RobberRows)
        {
            (float usualSpeed, float lowestSpeed, float highestSpeed) = (ParseNumber(robberRow[3]), ParseNumber(robberRow[4]), ParseNumber(robberRow[5]));
            Assert.True(lowestSpeed >= 2 && lowestSpeed <= usualSpeed && highestSpeed >= 1.6f * usualSpeed - 1e-4f, robberRow[1] + ": speeds");
            Assert.InRange(1 / ParseNumber(robberRow[7]), 80, 260);           // seconds until the robber is exhausted
            Assert.InRange(ParseNumber(robberRow[12]), 0.25f, 11.8f);         // the distance that the robber keeps
            Assert.InRange(ParseNumber(robberRow[16]), 1, 100);
            Assert.InRange(ParseNumber(robberRow[17]), 1, 6);
            Assert.True(ParseNumber(robberRow[21]) + ParseNumber(robberRow[22]) == 10 && ParseNumber(robberRow[21]) > 0 && ParseNumber(robberRow[22]) > 0, robberRow[1] + ": powers");
        }
    }

    [Fact]
    public void Every_hero_can_catch_every_robber()
    {
        float highestRobberSpeed = RobberRows.Max(static robberRow => ParseNumber(robberRow[5]));
        foreach (string[] heroRow in HeroRows)
        {
            Assert.InRange(ParseNumber(heroRow[2]), 3.3f, 3.9f);
            Assert.True(ParseNumber(heroRow[4]) >= 1.25f * highestRobberSpeed && ParseNumber(heroRow[3]) <= ParseNumber(heroRow[2]), heroRow[1] + ": speeds");
            Assert.InRange(1 / ParseNumber(heroRow[6]), 200, 310);          // seconds that the hero's energy lasts
            Assert.Equal("0.05", heroRow[8]);                          // the texts of the shop rely on this value
            Assert.InRange(ParseNumber(heroRow[7]), 0.001f, 0.0499f);
            Assert.InRange(ParseNumber(heroRow[10]), 0.7f, 1.5f);
            Assert.InRange(ParseNumber(heroRow[11]), 0, 100);
        }
    }
}
