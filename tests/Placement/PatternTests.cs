using static Game.StreetObjectKind;
using static Tests.Placement.ObjectTableFile;
using Pattern = Tests.Placement.ObjectTableFile.Pattern;
using static Tests.Placement.ObjectTableFile.Pattern;

namespace Tests.Placement;

/// <summary>
/// Checks the small layouts that fill the streets. The hero must be able to run
/// through each one, and each must have the cells in which the game places pickups.
/// </summary>
public sealed class PatternTests
{
    private const int BottlePatternNumber = 15;

    private static void AssertNone<T>(IEnumerable<T> offenders) => Assert.Empty(offenders);

    [Fact]
    public void Patterns_are_complete_and_evenly_spaced()
    {
        Assert.True(Patterns.Length >= 22);
        Assert.Equal(ReadDataLines("Info/Patterns").Length, 1 + Patterns.Sum(static pattern => 1 + pattern.Rows.Length));
        AssertNone(Patterns.Where(static pattern => pattern.Rows.Length < 2 || pattern.Rows.Any(static row => row.Length != 3)));
        AssertNone(Patterns.Where(static pattern => pattern.Length is < 6 or > 16 || pattern.Gap is < 1 or > 4));
        AssertNone(Patterns.Where(static pattern =>
        {
            int intervalCount = pattern.Rows.Length - 1;
            return pattern.Length % intervalCount != 0 || pattern.Length / intervalCount < 4;
        }));
        AssertNone(Patterns[11..14].Where(static pattern => pattern.Gap < 3)); // patterns with health items begin directly behind the last object
    }

    [Fact]
    public void Cells_contain_only_allowed_objects()
    {
        HashSet<int> allowedCells =
        [
            EmptyCell, ItemCell, PickupCell,
            .. RandomlyPlacedObjects.Where(static row =>
                row.Kind is JumpObstacle or SlideObstacle or Vehicle or Blocker)
                .Select(static row => row.Id),
        ];
        AssertNone(Patterns.Where(pattern =>
            pattern.ContainsCell(cell => !allowedCells.Contains(cell) && !(cell == BottleCell && pattern.Number == BottlePatternNumber))));
        Assert.True(Patterns[BottlePatternNumber].ContainsCell(static cell => cell == BottleCell));
        AssertNone(Patterns.Where(static pattern => pattern.Number >= 12 && !pattern.ContainsCell(static cell => cell == PickupCell)));
    }

    [Fact]
    public void Patterns_that_are_also_used_in_bends_contain_no_vehicles()
    {
        int[] numbersUsedInBends = [0, 1, 3, 6, 10, 11, 12, 13];
        AssertNone(numbersUsedInBends.Where(static number => Patterns[number].ContainsCell(static cell => cell is >= 400 and < 500)));
    }

    [Fact]
    public void Wide_objects_fill_their_cells_and_nothing_overlaps()
    {
        foreach (Pattern pattern in Patterns)
        {
            foreach (int[] row in pattern.Rows)
            {
                string rowText = $"{pattern}: {string.Join(' ', row)}";
                foreach (int objectId in row.Where(static cell => cell is > 99 and not BottleCell).Distinct())
                    Assert.True(HasValidCells(row, objectId), $"{rowText} has {objectId} in the wrong cells");

                int[] blockedLanes = [.. GetObjectsInRow(row).SelectMany(static blocker => blocker.BlockedLanes)];
                Assert.True(blockedLanes.Distinct().Count() == blockedLanes.Length, $"{rowText} has objects that overlap");
                Assert.True(blockedLanes.All(lane => row[lane] is not (ItemCell or PickupCell or BottleCell)),
                    $"{rowText} has an object that covers a pickup");
            }
        }
    }

    private static bool HasValidCells(int[] row, int objectId)
    {
        int[] lanes = [.. Enumerable.Range(0, 3).Where(lane => row[lane] == objectId)];
        if (ThreeLaneObjectIds.Contains(objectId)) return lanes.Length == 3;
        if (TwoLaneObjectIds.Contains(objectId)) return lanes is [0, 1] || lanes is [2] && row[1] == EmptyCell;
        return lanes.Length == 1 || lanes is [0, 2];
    }

    [Fact]
    public void Every_row_can_be_passed_with_at_most_one_change_of_lane()
    {
        foreach (Pattern pattern in Patterns)
        {
            int[] previousOpenLanes = [0, 1, 2];
            foreach (int[] row in pattern.Rows)
            {
                IEnumerable<int> closedLanes = GetObjectsInRow(row)
                    .Where(static blocker => blocker.Object.Kind is Vehicle or Blocker)
                    .SelectMany(static blocker => blocker.BlockedLanes);
                int[] openLanes = [.. Enumerable.Range(0, 3).Except(closedLanes)];
                Assert.True(
                    openLanes.Any(lane => previousOpenLanes.Any(previousLane => Math.Abs(previousLane - lane) <= 1)),
                    $"{pattern}: the hero can't pass {string.Join(' ', row)}");
                previousOpenLanes = openLanes;
            }
        }
    }

    // The game places a health item in the first cell that contains no three-lane object. This cell must be free.
    [Fact]
    public void Health_item_finds_a_free_lane()
    {
        foreach (Pattern pattern in Patterns.Take(12))
        {
            int[] row = pattern.Rows.First(static cells => cells.Any(static cell => !ThreeLaneObjectIds.Contains(cell)));
            int lane = Array.FindIndex(row, static cell => !ThreeLaneObjectIds.Contains(cell));
            Assert.True(row[lane] is EmptyCell or ItemCell or PickupCell, $"{pattern}");
            Assert.DoesNotContain(GetObjectsInRow(row), blocker => blocker.BlockedLanes.Contains(lane));
        }
    }
}
