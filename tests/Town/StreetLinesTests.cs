using System.Globalization;
using System.Numerics;
using Engine;
using static Tests.Town.StreetMap;
using Side = Tests.Town.StreetMap.Side;

namespace Tests.Town;

/// <summary>Checks the layout of the streets. Runners, robbers, lessons and levels rely on these rules.</summary>
public sealed class StreetLinesTests
{
    [Fact]
    public void Name_of_each_street_describes_its_line()
    {
        Assert.Equal(50, Lines.Length);
        for (int n = 0; n < 50; n++)
        {
            Line line = Lines[n];
            bool alley = n >= FirstAlley;
            Assert.Equal(5, line.Name.Split('_').Length);
            Assert.Equal(n, line.Field(1));
            Assert.Equal(alley ? "1.0" : "2.0", line.Name.Split('_')[2]);
            Assert.InRange(line.Field(3), 0, 3);
            Assert.True(line.Field(4) == (line.SharpestBend(0, line.Points.Length) < 0.5f ? 1 : 0), $"{line.Name}: straight or not?");

            Assert.InRange(line.Points.Length, n == Intro ? 3 : alley ? 7 : 16, 100);
            Assert.True(n == Intro || line.Length > (n is 15 or 25 or 29 ? 32 : 25), $"{line.Name} is too short for its gates");
            float[] steps = [.. line.Stretches.Select(static s => Vector3.Distance(s.From, s.To))];
            Assert.True(steps.Max() <= 1.1f * steps.Min() && steps.Min() >= 0.9f && steps.Max() <= 3.2f, $"{line.Name}: uneven waypoints");
            Assert.All(line.Points, static p => Assert.Equal(0.04f, p.Y));
            Assert.True(line.SharpestBend(0, line.Points.Length) <= 40, $"{line.Name} bends too sharply");
            Assert.True(line.SharpestBend(0, 3) < 0.5f && line.SharpestBend(line.Points.Length - 3, line.Points.Length) < 0.5f, $"{line.Name} bends at its end");
        }
        Assert.Equal(46, Lines[17].Points.Length);      // the gate behind this street relies on the number
    }

    [Fact]
    public void Every_street_leads_on_and_has_at_most_one_next_street_per_side()
    {
        foreach (Way way in Ways)
        {
            foreach (Side side in Enum.GetValues<Side>()) Assert.True(Following(way, side).Length <= 1, $"{way} has two streets on one side");
            int[] next = [.. Enum.GetValues<Side>().Select(side => Next(way, side)?.Street ?? -1).Where(static n => n >= 0)];
            Assert.True(way.Street < FirstAlley ? next.Any(static n => n < FirstAlley) : next.Length > 0, $"there is no way out of {way}");
            Assert.Equal(Streets, Reached(way));
        }
    }

    [Fact]
    public void Junctions_and_streets_keep_a_distance_from_each_other()
    {
        for (int i = 0; i < Ways.Length; i++)
            for (int k = i + 1; k < Ways.Length; k++)
                Assert.False(Vector3.Distance(Ways[i].End, Ways[k].End) is <= 1 or (>= Joined and < 20), $"ends of {Ways[i]} and {Ways[k]}");

        foreach (int a in Streets)
        {
            foreach (int b in Streets.Where(b => b != a))
            {
                Vector3[] shared = [.. new[] { Lines[a].Points[0], Lines[a].Points[^1] }
                    .Where(end => Vector3.Distance(end, Lines[b].Points[0]) < Joined || Vector3.Distance(end, Lines[b].Points[^1]) < Joined)];
                Assert.DoesNotContain(Lines[a].Points, p => Lines[b].Distance(p) < 12 && shared.All(end => Vector3.Distance(p, end) > 18.5f));
            }
        }
    }

    [Theory]
    [InlineData(25, 23), InlineData(23, 10), InlineData(10, 17), InlineData(1, 40), InlineData(16, 30), InlineData(17, 33), InlineData(15, 19), InlineData(4, 19)]
    [InlineData(30, 32), InlineData(34, 38), InlineData(36, 35), InlineData(33, 39), InlineData(40, 42), InlineData(44, 48), InlineData(46, 45), InlineData(43, 49), InlineData(29, 13)]
    public void These_streets_lead_straight_into_each_other(int one, int other)
    {
        Assert.Contains(ForwardsAndBack, back => Next(new(one, back), Side.Ahead)?.Street == other);
        Assert.Contains(ForwardsAndBack, back => Next(new(other, back), Side.Ahead)?.Street == one);
    }

    [Theory]
    [InlineData(15, false, "Left", 30), InlineData(19, true, "Right", 30), InlineData(4, false, "Right", 33), InlineData(19, false, "Left", 33), InlineData(17, false, "Right", 4)]
    [InlineData(31, false, "Left", 36), InlineData(32, false, "Right", 34), InlineData(38, false, "Right", 39), InlineData(41, false, "Right", 46), InlineData(42, true, "Left", 44), InlineData(48, false, "Left", 49)]
    public void Turns_that_the_code_relies_on_exist(int street, bool back, string side, int next) =>
        Assert.Equal(next, Next(new(street, back), Enum.Parse<Side>(side))?.Street);

    // At some corners of the alleys, the game treats a swipe as one towards the wall.
    [Fact]
    public void Swipe_towards_a_street_turns_into_it_in_alleys()
    {
        foreach (Way way in Ways.Where(static w => w.Street >= FirstAlley))
        {
            bool leftTurns = way.Street is not (36 or 44 or 49) && way.Back || way.Street is not (32 or 38 or 41) && !way.Back;
            bool rightTurns = way.Street is not (34 or 42) && way.Back || way.Street is not (31 or 39 or 46 or 48) && !way.Back;
            bool corner = Next(way, Side.Ahead) is null && Enum.GetValues<Side>().Count(side => Next(way, side) is not null) == 1;
            foreach ((Side side, bool turns) in new[] { (Side.Left, leftTurns), (Side.Right, rightTurns) })
            {
                if (Next(way, side) is not null) Assert.True(turns, $"{way}: a swipe {side} must turn");
                else if (corner) Assert.False(turns, $"{way}: a swipe {side} must hit the wall");
            }
        }
    }

    [Fact]
    public void Barred_streets_leave_only_one_way_for_the_lessons_and_level_13()
    {
        Assert.Equal([10, 17, 23, 25], Reached(new(25, false), new(12, true), new(9, true), new(8, false), new(11, false), new(11, true), new(17, false)));
        Assert.Equal([0, 7, 22], Reached(new(22, false), new(22, true), new(6, true), new(1, false)));
    }

    // Otherwise, a robber who always takes the same side would run in circles.
    [Theory]
    [InlineData(10, 11, "Right"), InlineData(11, 10, "Left"), InlineData(7, 0, "Left"), InlineData(0, 7, "Right")]
    public void Robber_can_leave_parallel_streets(int street, int twin, string side) =>
        Assert.Contains(ForwardsAndBack, back => Nearest(new(street, back), Enum.Parse<Side>(side)).Street != twin);

    [Fact]
    public void Robbery_takes_place_at_the_beginning_of_street_25()
    {
        Line home = Lines[25], flight = Lines[Intro];
        Assert.True(home.Points[1].X == home.Points[0].X && home.Points[1].Z > home.Points[0].Z, "the title picture looks north");
        foreach (Vector3 figure in new Vector3[] { new(1.1f, 0.042f, -69.751f), new(0.887f, 0.042f, -69.669f), new(0.5f, 0.08f, -63.59f), new(0.742f, 0.04f, -69.551f) })
            Assert.InRange(home.Distance(figure), 0, 0.5f);
        Assert.InRange(flight.Length / 2.5f, 2, 3.5);
        Assert.True(Vector3.Distance(flight.Points[^1], new(0.475f, 0.04f, -70.146f)) < 0.01f);
    }

    [Fact]
    public void Pits_and_building_sites_are_on_streets_but_not_on_bridges()
    {
        string[] rows = [.. Content.LoadText("Info/objDetails")!.Split('\n').Where(static row => row.StartsWith("0~", StringComparison.Ordinal) && row.Count(static c => c == '~') == 14)];
        Assert.NotEmpty(rows);
        foreach (string[] fields in rows.Select(static row => row.Split('~')))
        {
            int street = int.Parse(fields[9], CultureInfo.InvariantCulture);
            Assert.True(street < FirstAlley && Lines[street].Field(3) != 3, fields[3]);
            Assert.InRange(TestGame.ParseNumber(fields[10]), 8, Lines[street].Length - 8);
        }
    }

    // The camera and the signs of the map rely on the exact length of a lap, and a tap must hit only one sign.
    [Fact]
    public void Level_map_is_a_closed_lap_on_the_streets()
    {
        float[] numbers = [.. Content.LoadText("Info/MapPoint")!.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(TestGame.ParseNumber)];
        Vector3[] points = [.. numbers.Chunk(4).Select(static n => new Vector3(n[0], n[1], n[2]))];
        Assert.Equal(201, points.Length);
        Assert.Equal(points[0], points[^1]);
        Assert.Equal(284.76171875f, points.Zip(points.Skip(1), Vector3.Distance).Sum(), 1e-3f);
        for (int i = 1; i < points.Length; i++)
        {
            Assert.True(Streets.Where(static n => n < FirstAlley).Min(n => Lines[n].Distance(points[i])) < 1.1f, $"point {i} leaves the streets");
            Vector3 way = points[i] - points[i - 1];
            Assert.True(i == 200 || way.AngleTo(points[i + 1] - points[i]) < 50, $"a sharp bend at {i}");
            for (int k = i + 8; k < 200; k++) Assert.True(200 - k + i <= 8 || Vector3.Distance(points[i], points[k]) > 5, $"{i} and {k} are neighbours");
        }
    }
}
