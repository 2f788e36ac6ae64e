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
        Assert.Equal(Lines("Info/Patterns").Length, 1 + Patterns.Sum(static p => 1 + p.Rows.Length));
        AssertNone(Patterns.Where(static p => p.Rows.Length < 2 || p.Rows.Any(static r => r.Length != 3)));
        AssertNone(Patterns.Where(static p => p.Length % (p.Rows.Length - 1) != 0 || p.Length / (p.Rows.Length - 1) < 4 || p.Length is < 6 or > 16 || p.Gap is < 1 or > 4));
        AssertNone(Patterns[11..14].Where(static p => p.Gap < 3)); // patterns with health items begin directly behind the last object
    }

    [Fact]
    public void Cells_contain_only_allowed_objects()
    {
        HashSet<int> known = [-1, 10, 20, .. Placed.Where(static o => o.Kind is 0 or 1 or 3 or 5).Select(static o => o.Id)];
        AssertNone(Patterns.Where(p => p.Holds(cell => !known.Contains(cell) && !(cell == 999 && p.Number == 15))));
        Assert.True(Patterns[15].Holds(static cell => cell == 999), "pattern 15 must contain bottles");
        AssertNone(Patterns.Where(static p => p.Number is 0 or 1 or 3 or 6 or 10 or 11 or 12 or 13 && p.Holds(static cell => cell is >= 400 and < 500)));      // also used in bends, where no car can stand
        AssertNone(Patterns.Where(static p => p.Number >= 12 && !p.Holds(static cell => cell == 20)));
    }

    [Fact]
    public void Wide_objects_fill_their_cells_and_nothing_overlaps()
    {
        foreach (Pattern p in Patterns)
        {
            foreach (int[] row in p.Rows)
            {
                foreach (int id in row.Where(static c => c is > 99 and not 999).Distinct())
                {
                    int[] at = [.. Enumerable.Range(0, 3).Where(k => row[k] == id)];
                    bool right = ThreeLanes.Contains(id) ? at.Length == 3
                        : TwoLanes.Contains(id) ? at is [0, 1] || at is [2] && row[1] == -1
                        : at.Length == 1 || at is [0, 2];
                    Assert.True(right, $"{p}: {id} in {string.Join(' ', row)}");
                }
                int[] blocked = [.. Pattern.Objects(row).SelectMany(static o => o.Lanes)];
                Assert.True(blocked.Distinct().Count() == blocked.Length && blocked.All(lane => row[lane] is not (10 or 20 or 999)), $"{p}: {string.Join(' ', row)} overlaps");
            }
        }
    }

    [Fact]
    public void Every_row_can_be_passed_with_at_most_one_change_of_lane()
    {
        foreach (Pattern p in Patterns)
        {
            int[] before = [0, 1, 2];
            foreach (int[] row in p.Rows)
            {
                int[] open = [.. Enumerable.Range(0, 3).Except(Pattern.Objects(row).Where(static o => o.Object.Kind is 3 or 5).SelectMany(static o => o.Lanes))];
                Assert.True(open.Any(to => before.Any(from => Math.Abs(from - to) <= 1)), $"{p}: {string.Join(' ', row)} bars the way");
                before = open;
            }
        }
    }

    // A health item is placed in the first cell without a three-lane object.
    [Fact]
    public void Health_item_finds_a_free_lane()
    {
        foreach (Pattern p in Patterns.Take(12))
        {
            (int[] row, int lane) = p.Rows.SelectMany(static r => Enumerable.Range(0, 3).Select(k => (r, k))).First(static c => !ThreeLanes.Contains(c.r[c.k]));
            Assert.True(row[lane] is -1 or 10 or 20 && !Pattern.Objects(row).Any(o => o.Lanes.Contains(lane)), p.ToString());
        }
    }
}
