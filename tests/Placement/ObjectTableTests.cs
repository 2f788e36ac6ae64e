using Tests.Town;
using static Tests.Placement.ObjectTable;
using static Tests.TestGame;

namespace Tests.Placement;

/// <summary>Checks the rules for the tables of objects, robbers and heroes. A failure names the rows that break a rule.</summary>
public sealed class ObjectTableTests
{
    private static readonly int[] bridges = [16, 20, 24], waysPast = [0, 1, 5], lessons = [10, 11, 17, 25];

    private static void AssertNone<T>(IEnumerable<T> offenders) => Assert.Empty(offenders);

    private static string[][] Robbers => Sections[1];
    private static string[][] Heroes => Sections[2];

    [Fact]
    public void File_has_its_six_sections_and_nothing_more()
    {
        Assert.Equal([Objects.Length, 10, 13, 0, 0, 7], Sections.Select(static s => s.Length));
        Assert.Equal(RowsWritten, RowsRead);
        AssertNone(Objects.Where(static o => o.Columns != (o.Fixed ? 15 : 13) || o.Fixed == o.At >= Objects.Length - Placed.Length));
        AssertNone(Robbers.Where(static r => r.Length != 23).Concat(Heroes.Where(static h => h.Length != 12)).Concat(Sections[5].Where(static f => f.Length != 8)));
    }

    // The game only looks for the first and the last row of a kind.
    [Fact]
    public void Objects_of_a_kind_are_adjacent_and_power_ups_are_sorted_by_number()
    {
        int[] kinds = [.. Placed.Select(static o => o.Kind)];
        Assert.Equal([0, 1, 5, 4, 6, 5, 8, 7, 3, 9], kinds.Where((kind, at) => at == 0 || kinds[at - 1] != kind));
        Assert.Equal(Enum.GetValues<Game.SplPowerId>().Select(static power => (int)power), Placed.Where(static o => o.Kind == 9).Select(static o => o.Id));
    }

    [Fact]
    public void Names_are_unique_and_kinds_match_the_numbers()
    {
        Assert.Equal(Objects.Length, Objects.Select(static o => o.Name).Distinct().Count());
        AssertNone(Objects.Where(static o => o.Kind != o.Id switch { < 200 => 0, < 300 => 1, < 400 => 2, < 500 => 3, < 600 => 4, < 700 => 5, < 800 => 6, 800 => 8, 801 => 7, _ => 9 }));
        AssertNone(Objects.Where(static o => o.Seconds is < 10 or > 30));
    }

    [Fact]
    public void Every_object_blocks_the_intended_lanes()
    {
        AssertNone(from o in Placed
                   where o.Kind is not (7 or 8)
                   from lane in Enumerable.Range(0, 3)
                   let wanted = ThreeLanes.Contains(o.Id) ? [0, 1, 2] : !TwoLanes.Contains(o.Id) ? [lane] : lane == 0 ? [0, 1] : lane == 2 ? [1, 2] : Array.Empty<int>()
                   where wanted.Length > 0 && !wanted.SequenceEqual(o.Blocks(o.OffsetIn(lane)))
                   select $"{o} in lane {lane}");
        Assert.True(ById[607].Across >= FirstLane - HalfHero, "the hero slips through between three barriers");
        AssertNone(Placed.Where(static o => o.Kind == 4 && MathF.Abs(o.OffsetIn(2) - FirstLane) > 1e-6f));
    }

    [Fact]
    public void Sizes_of_obstacles_fit_jumping_sliding_and_avoiding()
    {
        AssertNone(Placed.Where(static o => o.Kind == 0 && o.Height is < 0.18f or > 0.24f));
        AssertNone(Placed.Where(static o => o.Kind == 1 && (o.Underside is < 0.26f or > 0.30f || o.Height < 0.6f)));
        AssertNone(Objects.Where(static o => o.Kind is 3 or 5 && o.Height < 0.7f));
        AssertNone(Placed.Where(static o => o.Kind is 0 or 1 or 3 or 4 or 5 or 6 && o.Gap is < 4 or > 5 || o.Kind == 9 && o.Gap != 2));
    }

    [Fact]
    public void Fifth_coin_of_an_arc_is_above_the_obstacle()
    {
        Assert.Equal(0.45f, CoinStep, 0.0001f);
        AssertNone(Objects.Where(static o => o.Kind is 0 or 2 && MathF.Abs(o.Gap / 2 + o.Along / 2 - 5 * CoinStep) > 0.06f));
    }

    [Fact]
    public void Pits_and_building_sites_leave_room_for_the_hero()
    {
        Row[] rows = [.. Objects.Where(static o => o.Fixed)];
        AssertNone(rows.Where(static o => o.Kind == 2 && (o.Along is <= 0.5f or >= 1 || o.Height >= 0.487f)));
        AssertNone(rows.Where(static o => o.Street is < 0 or 28 or > 29 || bridges.Contains(o.Street) || lessons.Contains(o.Street)));
        AssertNone(rows.Where(static o => o.Kind == 5 && o.Blocks(o.Offset).Length > 2));
        AssertNone(rows.Where(static o =>
        {
            float left = StreetMap.Lines[o.Street].Length - o.Distance;
            return MathF.Min(o.Distance, left) < 7.9f || MathF.Min(MathF.Abs(o.Distance - 17), MathF.Abs(left - 17)) < 2.4f;      // end gates are 17 units from the ends
        }));
        AssertNone(from a in rows
                   from b in rows
                   where a.At < b.At && a.Street == b.Street && MathF.Abs(a.Distance - b.Distance) < a.Gap + b.Gap + (a.Along + b.Along) / 2
                   select $"{a} and {b}");
    }

    [Fact]
    public void Every_object_can_appear_and_every_place_has_all_kinds_of_obstacles()
    {
        float least = Robbers.Min(static r => ParseNumber(r[17]));
        AssertNone(Placed.Where(o => o.Kind is 4 or 6 && (int)((int)(least * o.Weight) * 0.1f) < 1));       // the weight of balls and bottles is reduced to a tenth
        AssertNone(Placed.Where(static o => o.Kind != 3 && o.Kind == 8 != (o.Weight == 0)));
        AssertNone(Placed.Where(static o => o.Places.Length != 4 || o.Places.Any(static p => p is not ('0' or '1'))));
        AssertNone(from place in Enumerable.Range(0, 4)
                   from kind in waysPast
                   where !Placed.Any(o => o.Kind == kind && o.Weight > 0 && o.Places[place] == '1')
                   select $"place {place} has nothing of kind {kind}");
        Assert.Equal("1111", Placed[0].Places);
    }

    // The power-ups that each mode allows, apart from health items. If another one is drawn, the draw is repeated.
    [Theory]
    [InlineData("chase", 905, 906, 909), InlineData("collection", 905, 906, 907, 908), InlineData("words and bringing back", 905, 908, 909)]
    public void At_least_a_quarter_of_the_draws_gives_an_allowed_power_up(string mode, params int[] allowed)
    {
        int[] harmful = [905, 906, 908, 909], health = [901, 902];
        foreach (string[] robber in Robbers)
        {
            float Chance(int id) => ById[id].Weight * ParseNumber(robber[harmful.Contains(id) ? 22 : 21]);
            float all = Enumerable.Range(900, 10).Except(health).Sum(Chance);
            Assert.True(allowed.Sum(Chance) >= all / 4, $"{mode} with {robber[1]}");
        }
    }

    [Fact]
    public void Each_robber_is_harder_than_the_one_before()
    {
        Assert.Equal(Enumerable.Range(0, 10), Robbers.Select(static r => (int)ParseNumber(r[0])));
        Assert.Equal(10, Robbers.Select(static r => r[1]).Distinct().Count());
        foreach (int column in new[] { 2, 3, 12, 16, 18 })
            AssertNone(Robbers.Zip(Robbers.Skip(1)).Where(pair => ParseNumber(pair.First[column]) > ParseNumber(pair.Second[column]) || column != 18 && ParseNumber(pair.First[column]) == ParseNumber(pair.Second[column])).Select(pair => $"{pair.Second[1]}, column {column}"));
        AssertNone(Robbers.Zip(Robbers.Skip(1)).Where(static pair => ParseNumber(pair.Second[7]) >= ParseNumber(pair.First[7])).Select(static pair => pair.Second[1]));
        foreach (string[] r in Robbers)
        {
            (float usual, float lowest, float highest) = (ParseNumber(r[3]), ParseNumber(r[4]), ParseNumber(r[5]));
            Assert.True(lowest >= 2 && lowest <= usual && highest >= 1.6f * usual - 1e-4f, r[1] + ": speeds");
            Assert.InRange(1 / ParseNumber(r[7]), 80, 260);           // seconds until the robber is exhausted
            Assert.InRange(ParseNumber(r[12]), 0.25f, 11.8f);         // the distance that the robber keeps
            Assert.InRange(ParseNumber(r[16]), 1, 100);
            Assert.InRange(ParseNumber(r[17]), 1, 6);
            Assert.True(ParseNumber(r[21]) + ParseNumber(r[22]) == 10 && ParseNumber(r[21]) > 0 && ParseNumber(r[22]) > 0, r[1] + ": powers");
        }
    }

    [Fact]
    public void Every_hero_can_catch_every_robber()
    {
        float fastest = Robbers.Max(static r => ParseNumber(r[5]));
        foreach (string[] h in Heroes)
        {
            Assert.InRange(ParseNumber(h[2]), 3.3f, 3.9f);
            Assert.True(ParseNumber(h[4]) >= 1.25f * fastest && ParseNumber(h[3]) <= ParseNumber(h[2]), h[1] + ": speeds");
            Assert.InRange(1 / ParseNumber(h[6]), 200, 310);          // seconds that the hero's energy lasts
            Assert.Equal("0.05", h[8]);                          // the texts of the shop rely on this value
            Assert.InRange(ParseNumber(h[7]), 0.001f, 0.0499f);
            Assert.InRange(ParseNumber(h[10]), 0.7f, 1.5f);
            Assert.InRange(ParseNumber(h[11]), 0, 100);
        }
    }
}
