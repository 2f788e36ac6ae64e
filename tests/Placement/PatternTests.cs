using static Tests.Placement.ObjectTable;

namespace Tests.Placement;

/// <summary>
/// Checks the small layouts that fill the streets. The hero must be able
/// to run through each, and each must have the cells that code looks for.
/// </summary>
public sealed class PatternTests
{
    private static void AssertNone<T>(IEnumerable<T> offenders) => Assert.Empty(offenders);

    [Fact]
    public void Patterns_are_complete_and_evenly_spaced()
    {
        Assert.True(Patterns.Length >= 22);
        Assert.Equal(ReadDataLines("Info/Patterns").Length, 1 + Patterns.Sum(static pattern => 1 + pattern.Rows.Length));
        AssertNone(Patterns.Where(static pattern => pattern.Rows.Length < 2 || pattern.Rows.Any(static row => row.Length != 3)));
        AssertNone(Patterns.Where(static pattern => pattern.Length % (pattern.Rows.Length - 1) != 0 || pattern.Length / (pattern.Rows.Length - 1) < 4 || pattern.Length is < 6 or > 16 || pattern.Gap is < 1 or > 4));
        AssertNone(Patterns[11..14].Where(static pattern => pattern.Gap < 3)); // patterns with health items begin directly behind the last object
    }

    [Fact]
    public void Cells_contain_only_allowed_objects()
    {
        HashSet<int> allowedIds = [-1, 10, 20, .. RandomlyPlacedObjects.Where(static objectRow => objectRow.Kind is 0 or 1 or 3 or 5).Select(static objectRow => objectRow.Id)];
        AssertNone(Patterns.Where(pattern => pattern.ContainsCell(cell => !allowedIds.Contains(cell) && !(cell == 999 && pattern.Number == 15))));
        Assert.True(Patterns[15].ContainsCell(static cell => cell == 999), "pattern 15 must contain bottles");
        AssertNone(Patterns.Where(static pattern => pattern.Number is 0 or 1 or 3 or 6 or 10 or 11 or 12 or 13 && pattern.ContainsCell(static cell => cell is >= 400 and < 500)));      // also used in bends, where no car can stand
        AssertNone(Patterns.Where(static pattern => pattern.Number >= 12 && !pattern.ContainsCell(static cell => cell == 20)));
    }

    [Fact]
    public void Wide_objects_fill_their_cells_and_nothing_overlaps()
    {
        foreach (Pattern pattern in Patterns)
        {
            foreach (int[] row in pattern.Rows)
            {
                foreach (int objectId in row.Where(static cell => cell is > 99 and not 999).Distinct())
                {
                    int[] cellIndices = [.. Enumerable.Range(0, 3).Where(cellIndex => row[cellIndex] == objectId)];
                    bool isCorrect = ThreeLaneObjectIds.Contains(objectId) ? cellIndices.Length == 3
                        : TwoLaneObjectIds.Contains(objectId) ? cellIndices is [0, 1] || cellIndices is [2] && row[1] == -1
                        : cellIndices.Length == 1 || cellIndices is [0, 2];
                    Assert.True(isCorrect, $"{pattern}: {objectId} in {string.Join(' ', row)}");
                }
                int[] blockedLanes = [.. Pattern.GetObjectsInRow(row).SelectMany(static blocker => blocker.Lanes)];
                Assert.True(blockedLanes.Distinct().Count() == blockedLanes.Length && blockedLanes.All(lane => row[lane] is not (10 or 20 or 999)), $"{pattern}: {string.Join(' ', row)} overlaps");
            }
        }
    }

    [Fact]
    public void Every_row_can_be_passed_with_at_most_one_change_of_lane()
    {
        foreach (Pattern pattern in Patterns)
        {
            int[] reachableLanes = [0, 1, 2];
            foreach (int[] row in pattern.Rows)
            {
                int[] openLanes = [.. Enumerable.Range(0, 3).Except(Pattern.GetObjectsInRow(row).Where(static obstacle => obstacle.Object.Kind is 3 or 5).SelectMany(static obstacle => obstacle.Lanes))];
                Assert.True(openLanes.Any(lane => reachableLanes.Any(previousLane => Math.Abs(previousLane - lane) <= 1)), $"{pattern}: {string.Join(' ', row)} bars the way");
                reachableLanes = openLanes;
            }
        }
    }

    // A health item is placed in the first cell without a three-lane object.
    [Fact]
    public void Health_item_finds_a_free_lane()
    {
        foreach (Pattern pattern in Patterns.Take(12))
        {
            (int[] row, int lane) = pattern.Rows.SelectMany(static cells => Enumerable.Range(0, 3).Select(laneIndex => (Cells: cells, LaneIndex: laneIndex)))
                .First(static candidate => !ThreeLaneObjectIds.Contains(candidate.Cells[candidate.LaneIndex]));
            Assert.True(row[lane] is -1 or 10 or 20 && !Pattern.GetObjectsInRow(row).Any(blocker => blocker.Lanes.Contains(lane)), pattern.ToString());
        }
    }
}
