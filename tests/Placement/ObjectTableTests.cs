/*
 * Holds the rows parsed by ObjectTableFile against the limits that make streets playable: sizes,
 * gaps, blocked lanes, weights and speeds. A typical test queries for rows that break a rule and
 * hands the result to AssertNone, while rules about a single value are asserted directly. Fixed
 * objects are also compared with the street lengths in TownMap, and one test feeds faulty text to
 * ObjectTableRow instead of reading the tables. The tests share only static tables that none of
 * them changes, so they need no particular order.
 */
using Game;
using static Game.StreetObjectKind;
using static Tests.Placement.ObjectTableFile;
using TownMap = Tests.Town.StreetLayout;

namespace Tests.Placement;

/// <summary>Checks the rules for the tables of objects, robbers and heroes. A failure names the rows that break a rule.</summary>
public sealed class ObjectTableTests
{
    private static readonly int[] bridgeStreets = [16, 20, 24], lessonStreets = [10, 11, 17, 25];

    /// <summary>
    /// Assert.Empty prints the items it finds, so a row appears through its ToString as "row 5
    /// Name". Queries about lanes, pairs or locations select a text instead, because the row alone
    /// would not show the mistake.
    /// </summary>
    private static void AssertNone<T>(IEnumerable<T> offenders) => Assert.Empty(offenders);

    [Fact]
    public void File_has_its_six_sections_and_nothing_more()
    {
        // The number of objects is left open, since Objects is built from the same section. The
        // other five counts are fixed.
        Assert.Equal([Objects.Length, 10, 13, 0, 0, 7], Sections.Select(static section => section.Length));
        // Catches lines left over after the sixth section, which the reader would ignore. With 50
        // objects, 80 rows and 6 count lines make 86.
        Assert.Equal(LineCount, ExpectedLineCount);
        // The widths follow from the highest column read: 14 for a fixed object and 12 for a
        // random one.
        AssertNone(Objects.Where(static row => row.ColumnCount != (row.IsFixed ? 15 : 13)));
        AssertNone(ObjectTableFile.Robbers.Where(static robber => robber.ColumnCount != 23));
        AssertNone(Heroes.Where(static hero => hero.ColumnCount != 12));
        AssertNone(Sections[5].Where(static freeReward => freeReward.Length != 8));
    }

    [Fact]
    public void Objects_with_a_fixed_position_come_first()
    {
        int fixedObjectCount = Objects.Length - RandomlyPlacedObjects.Length;
        // The comparison with < binds before !=. With three fixed objects, rows 0 to 2 must be
        // fixed; a random row at index 1 would push a fixed one to index 3, and both would be
        // reported.
        AssertNone(Objects.Where(row => row.IsFixed != row.Index < fixedObjectCount));
    }

    // The game only looks for the first and the last row of a kind.
    [Fact]
    public void Objects_of_a_kind_are_adjacent_and_power_ups_are_sorted_by_number()
    {
        StreetObjectKind[] kinds = [.. RandomlyPlacedObjects.Select(static row => row.Kind)];
        // Keeps a kind only where it differs from the row before, which leaves one entry per run.
        // Blocker is expected as two separate runs. A ball among the bottles would add two entries
        // and fail the test.
        Assert.Equal(
            [
                JumpObstacle, SlideObstacle, Blocker, Ball, Bottle,
                Blocker, HealthItem, Coin, Vehicle, StreetObjectKind.PowerUp,
            ],
            kinds.Where((kind, index) => index == 0 || kinds[index - 1] != kind));
        // GetValues returns the members in ascending order, so the rows must have the same numbers
        // in that order, with none missing or repeated.
        Assert.Equal(
            Enum.GetValues<PowerUpKind>().Select(static powerUp => (int)powerUp),
            RandomlyPlacedObjects.Where(static row => row.Kind == StreetObjectKind.PowerUp).Select(static row => row.Id));
    }

    [Fact]
    public void Names_are_unique_and_kinds_match_the_numbers()
    {
        Assert.Distinct(Objects.Select(static row => row.Name));
        AssertNone(Objects.Where(static row => row.Kind != GetKindOfNumber(row.Id)));
        AssertNone(Objects.Where(static row => row.LifetimeSeconds is < 10 or > 30));
    }

    [Theory]
    [InlineData("1~100~1~Hurdle~0,3~0.15~0.15~0~4~25~4~5~1010", "'0,3'")] // a decimal comma must not turn 0.3 into 3
    [InlineData("1~100~1~Hurdle~0.3~0.15", "6 columns")]
    public void Faulty_row_is_refused_with_a_message_that_names_row_and_mistake(string row, string mistake)
    {
        // Throws accepts exactly this exception type, not a derived one.
        string message = Assert.Throws<InvalidDataException>(() => new ObjectTableRow(0, row)).Message;
        Assert.Contains(mistake, message, StringComparison.Ordinal);
        Assert.Contains(row, message, StringComparison.Ordinal);
    }

    /// <summary>
    /// The arms are tried from top to bottom, so each bound only needs its upper end: 607 fails
    /// "&lt; 600" and matches "&lt; 700", a Blocker. Numbers from 802 up are power-ups.
    /// </summary>
    private static StreetObjectKind GetKindOfNumber(int objectId) => objectId switch
    {
        < 200 => JumpObstacle,
        < 300 => SlideObstacle,
        < 400 => Pit,
        < 500 => Vehicle,
        < 600 => Ball,
        < 700 => Blocker,
        < 800 => Bottle,
        800 => HealthItem,
        801 => Coin,
        _ => StreetObjectKind.PowerUp,
    };

    [Fact]
    public void Every_object_blocks_the_intended_lanes()
    {
        // Tries each object in all three lanes and compares the lanes it really blocks, which
        // depend on its width, with the intended ones. An empty expectation means that the lane is
        // skipped.
        AssertNone(from row in RandomlyPlacedObjects
                   where row.Kind is not (Coin or HealthItem)
                   from lane in Enumerable.Range(0, 3)
                   let expectedLanes = GetIntendedLanes(row.Id, lane)
                   where expectedLanes.Length > 0 && !expectedLanes.SequenceEqual(row.GetBlockedLanes(row.GetLaneOffset(lane)))
                   select $"{row} in lane {lane}");
        // The least width is 0.4 - 0.07 = 0.33.
        Assert.True(ObjectsById[607].SizeAcrossStreet >= OuterLaneOffset - HeroHalfWidth, "the hero slips through between three barriers");
        // A ball in an outer lane must lie exactly on the lane's line. Its offset is 0.55 minus
        // half its width, so only a width of 0.3 gives 0.4.
        AssertNone(RandomlyPlacedObjects.Where(static row => row.Kind == Ball && MathF.Abs(row.GetLaneOffset(2) - OuterLaneOffset) > 1e-6f));
    }

    // Returns no lanes if the object is never placed in this lane.
    private static int[] GetIntendedLanes(int objectId, int lane)
    {
        if (ThreeLaneObjectIds.Contains(objectId)) return [0, 1, 2];
        if (!TwoLaneObjectIds.Contains(objectId)) return [lane];
        // An object for two lanes covers the centre and one side, so it has no intended lanes when
        // placed in the centre.
        return lane switch { 0 => [0, 1], 2 => [1, 2], _ => [] };
    }

    [Fact]
    public void Sizes_of_obstacles_fit_jumping_sliding_and_avoiding()
    {
        AssertNone(RandomlyPlacedObjects.Where(static row => row.Kind == JumpObstacle && row.Height is < 0.18f or > 0.24f));
        AssertNone(RandomlyPlacedObjects.Where(static row =>
            row.Kind == SlideObstacle && (row.UndersideHeight is < 0.26f or > 0.30f || row.Height < 0.6f)));
        // Includes the fixed objects, because building sites are blockers too.
        AssertNone(Objects.Where(static row => row.Kind is Vehicle or Blocker && row.Height < 0.7f));
    }

    [Fact]
    public void Objects_keep_enough_distance_to_each_other()
    {
        // The "or" belongs to the pattern after "is", so the kind check applies to both limits.
        AssertNone(RandomlyPlacedObjects.Where(static row => row.Kind is not (Coin or HealthItem or StreetObjectKind.PowerUp)
            && row.MinGap is < 4 or > 5));
        AssertNone(RandomlyPlacedObjects.Where(static row => row.Kind == StreetObjectKind.PowerUp && row.MinGap != 2));
    }

    [Fact]
    public void Fifth_coin_of_an_arc_is_above_the_obstacle()
    {
        Assert.Equal(0.45f, CoinSpacing, 0.0001f);
        // Five spacings are 2.25, which must match half the gap plus half the length. A gap of 4.3
        // and a length of 0.2 give 2.15 + 0.1 = 2.25.
        AssertNone(Objects.Where(static row => row.Kind is JumpObstacle or Pit
            && MathF.Abs(row.MinGap / 2 + row.SizeAlongStreet / 2 - 5 * CoinSpacing) > 0.06f));
    }

    [Fact]
    public void Pits_and_building_sites_leave_room_for_the_hero()
    {
        const float gateDistance = 17; // gates close a street at this distance from each end
        ObjectRow[] fixedObjects = [.. Objects.Where(static row => row.IsFixed)];
        AssertNone(fixedObjects.Where(static row => row.Kind == Pit && (row.SizeAlongStreet is <= 0.5f or >= 1 || row.Height >= 0.487f)));
        AssertNone(fixedObjects.Where(static row => row.Kind == Blocker && row.GetBlockedLanes(row.LaneOffset).Length > 2));
        // Allows streets 0 to 27 and 29. A failure here ends the test before a wrong number is
        // used as an index into the streets below.
        AssertNone(fixedObjects.Where(static row => row.StreetIndex is < 0 or 28 or > 29));
        AssertNone(fixedObjects.Where(static row => bridgeStreets.Contains(row.StreetIndex) || lessonStreets.Contains(row.StreetIndex)));
        AssertNone(fixedObjects.Where(static row =>
        {
            // Both ends count alike. On a street of length 60, an object at 20 is 3 from the
            // nearer gate and passes, but one at 18 is only 1 away and is reported.
            float distanceToEnd = TownMap.Streets[row.StreetIndex].Length - row.DistanceFromStart;
            bool isNearEnd = MathF.Min(row.DistanceFromStart, distanceToEnd) < 7.9f;
            bool isNearGate = MathF.Min(MathF.Abs(row.DistanceFromStart - gateDistance), MathF.Abs(distanceToEnd - gateDistance)) < 2.4f;
            return isNearEnd || isNearGate;
        }));
        // Comparing the indexes takes each pair once and no row with itself. The distance is
        // measured between centres, so two objects of length 1 with gaps of 4 need 4 + 4 + 1 = 9.
        AssertNone(from first in fixedObjects
                   from second in fixedObjects
                   where first.Index < second.Index && first.StreetIndex == second.StreetIndex
                   let minDistance = first.MinGap + second.MinGap + (first.SizeAlongStreet + second.SizeAlongStreet) / 2
                   where MathF.Abs(first.DistanceFromStart - second.DistanceFromStart) < minDistance
                   select $"{first} and {second}");
    }

    [Fact]
    public void Every_object_can_appear_and_every_location_has_all_kinds_of_obstacles()
    {
        // The weight of balls and bottles is reduced to a tenth, but must not become zero.
        float lowestFactor = ObjectTableFile.Robbers.Min(static robber => robber.ThrowableFactor);
        // Both casts cut off the fraction, so they must stay in this order. With a factor of 1, a
        // weight of 10 leaves 1, but 9 leaves 0. The lowest factor is the worst case for all
        // robbers.
        AssertNone(RandomlyPlacedObjects.Where(row =>
            row.Kind is Ball or Bottle && (int)((int)(lowestFactor * row.Weight) * 0.1f) < 1));

        // Health items have no weight, because the game places them by other rules. Vehicles may have none, because patterns contain them.
        AssertNone(RandomlyPlacedObjects.Where(static row =>
            row.Kind != Vehicle && (row.Kind == HealthItem) != (row.Weight == 0)));

        // Must come before the next check, which reads the flags by index and would throw on a
        // text that is too short.
        AssertNone(RandomlyPlacedObjects.Where(static row =>
            row.AllowedLocations.Length != 4 || row.AllowedLocations.Any(static flag => flag is not ('0' or '1'))));
        // An obstacle with weight 0 does not count, even if its flag allows the location.
        AssertNone(from location in Enumerable.Range(0, 4)
                   from kind in (StreetObjectKind[])[JumpObstacle, SlideObstacle, Blocker]
                   where !RandomlyPlacedObjects.Any(row => row.Kind == kind && row.Weight > 0 && row.AllowedLocations[location] == '1')
                   select $"location {location} has no {kind}");
        Assert.Equal("1111", RandomlyPlacedObjects[0].AllowedLocations);
    }

    [Fact]
    public void Each_robber_is_harder_than_the_one_before()
    {
        Assert.Equal(Enumerable.Range(0, 10), ObjectTableFile.Robbers.Select(static robber => robber.Index));
        Assert.Distinct(ObjectTableFile.Robbers.Select(static robber => robber.Name));
        // Pairs each robber with the next, so ten robbers give nine pairs. Only the vehicle share
        // may stay equal; energy loss must fall, so later robbers tire more slowly.
        foreach ((RobberRow easier, RobberRow harder) in ObjectTableFile.Robbers.Zip(ObjectTableFile.Robbers.Skip(1)))
        {
            Assert.True(easier.IntelligencePercent < harder.IntelligencePercent, $"{harder.Name}: intelligence");
            Assert.True(easier.UsualSpeed < harder.UsualSpeed, $"{harder.Name}: speed");
            Assert.True(easier.Lead < harder.Lead, $"{harder.Name}: lead");
            Assert.True(easier.ObstaclePercent < harder.ObstaclePercent, $"{harder.Name}: obstacles");
            Assert.True(easier.VehiclePercent <= harder.VehiclePercent, $"{harder.Name}: vehicles");
            Assert.True(easier.EnergyLossPerSecond > harder.EnergyLossPerSecond, $"{harder.Name}: energy");
        }
    }

    [Fact]
    public void Every_robber_can_be_caught()
    {
        foreach (RobberRow robber in ObjectTableFile.Robbers)
        {
            Assert.InRange(robber.LowestSpeed, 2, robber.UsualSpeed);
            // The small allowance absorbs float rounding when the speed is exactly 1.6 times the
            // usual one.
            Assert.True(robber.HighestSpeed >= 1.6f * robber.UsualSpeed - 1e-4f, $"{robber.Name}: highest speed");
            // Full energy counts as 1, so a loss of 0.01 per second lasts 100 seconds. A loss of
            // zero gives infinity and fails the range.
            float secondsUntilExhausted = 1 / robber.EnergyLossPerSecond;
            Assert.InRange(secondsUntilExhausted, 80, 260);
            Assert.InRange(robber.Lead, 0.25f, 11.8f);
            Assert.InRange(robber.ObstaclePercent, 1, 100);
            Assert.InRange(robber.ThrowableFactor, 1, 6);
            Assert.Equal(10, robber.HelpfulPowerUpFactor + robber.HarmfulPowerUpFactor);
            // Together with the sum of 10, this keeps the harmful factor between 1 and 9 as well,
            // so neither group disappears.
            Assert.InRange(robber.HelpfulPowerUpFactor, 1, 9);
        }
    }

    [Fact]
    public void Every_hero_can_catch_every_robber()
    {
        // The fastest robber stands for all of them: if he reaches 6, each hero must reach 7.5.
        float highestRobberSpeed = ObjectTableFile.Robbers.Max(static robber => robber.HighestSpeed);
        foreach (HeroRow hero in Heroes)
        {
            Assert.InRange(hero.UsualSpeed, 3.3f, 3.9f);
            Assert.True(hero.HighestSpeed >= 1.25f * highestRobberSpeed, $"{hero.Name}: highest speed");
            Assert.True(hero.LowestSpeed <= hero.UsualSpeed, $"{hero.Name}: lowest speed");
            float secondsUntilExhausted = 1 / hero.EnergyLossPerSecond;
            Assert.InRange(secondsUntilExhausted, 200, 310);
            Assert.Equal(0.05f, hero.MaxBottleDamage); // the texts of the shop rely on this value
            // The upper limit lies just under 0.05, so the least damage stays below the greatest.
            Assert.InRange(hero.MinBottleDamage, 0.001f, 0.0499f);
            Assert.InRange(hero.ThrowingPower, 0.7f, 1.5f);
            Assert.InRange(hero.StaminaPercent, 0, 100);
        }
    }
}
