using System.Globalization;
using System.Numerics;
using Engine;
using Game;
using static Tests.Town.StreetLayout;

namespace Tests.Town;

/// <summary>Checks the layout of the streets. Runners, robbers, lessons and levels rely on these rules.</summary>
public sealed class StreetLinesTests
{
    [Fact]
    public void Name_of_each_street_describes_its_line()
    {
        Assert.Equal(50, Streets.Length);
        for (int streetIndex = 0; streetIndex < 50; streetIndex++)
        {
            Street street = Streets[streetIndex];
            bool isAlley = streetIndex >= FirstAlley;
            Assert.Equal(5, street.Name.Split('_').Length);
            Assert.Equal(streetIndex, street.GetNameField(1));
            Assert.Equal(isAlley ? "1.0" : "2.0", street.Name.Split('_')[2]);
            Assert.InRange(street.GetNameField(3), 0, 3);
            Assert.True(street.GetNameField(4) == (street.GetSharpestBend(0, street.Waypoints.Length) < 0.5f ? 1 : 0),
                $"{street.Name}: straight or not?");

            Assert.InRange(street.Waypoints.Length, streetIndex == IntroStreet ? 3 : isAlley ? 7 : 16, 100);
            Assert.True(streetIndex == IntroStreet || street.Length > (streetIndex is 15 or 25 or 29 ? 32 : 25),
                $"{street.Name} is too short for its gates");
            float[] waypointDistances = [.. street.Segments.Select(static s => Vector3.Distance(s.From, s.To))];
            float minDistance = waypointDistances.Min(), maxDistance = waypointDistances.Max();
            Assert.True(maxDistance <= 1.1f * minDistance && minDistance >= 0.9f && maxDistance <= 3.2f, $"{street.Name}: uneven waypoints");
            Assert.All(street.Waypoints, static p => Assert.Equal(0.04f, p.Y));
            Assert.True(street.GetSharpestBend(0, street.Waypoints.Length) <= 40, $"{street.Name} bends too sharply");
            Assert.True(street.GetSharpestBend(0, 3) < 0.5f && street.GetSharpestBend(street.Waypoints.Length - 3, street.Waypoints.Length) < 0.5f,
                $"{street.Name} bends at its end");
        }
        Assert.Equal(46, Streets[17].Waypoints.Length);      // the gate behind this street relies on the number
    }

    [Fact]
    public void Every_street_leads_on_and_has_at_most_one_next_street_per_side()
    {
        foreach (StreetDirection direction in AllDirections)
        {
            foreach (Side side in StreetMap.Sides)
                Assert.True(FindStreetsOnSide(direction, side).Length <= 1, $"{direction} has two streets on one side");
            int[] nextStreets = [.. StreetMap.Sides.Select(side => FindNextStreet(direction, side)?.StreetIndex ?? -1)
                .Where(static n => n >= 0)];
            Assert.True(direction.StreetIndex < FirstAlley ? nextStreets.Any(static n => n < FirstAlley) : nextStreets.Length > 0,
                $"there is no way out of {direction}");
            Assert.Equal(StreetIndexes, GetReachableStreets(direction));
        }
    }

    [Fact]
    public void Junctions_and_streets_keep_a_distance_from_each_other()
    {
        for (int i = 0; i < AllDirections.Length; i++)
            for (int k = i + 1; k < AllDirections.Length; k++)
                Assert.False(Vector3.Distance(AllDirections[i].End, AllDirections[k].End) is <= 1 or (>= MaxJunctionSize and < 20),
                    $"ends of {AllDirections[i]} and {AllDirections[k]}");

        foreach (int streetIndex in StreetIndexes)
        {
            foreach (int otherIndex in StreetIndexes.Where(b => b != streetIndex))
            {
                Vector3[] sharedEnds = [.. new[] { Streets[streetIndex].Waypoints[0], Streets[streetIndex].Waypoints[^1] }
                    .Where(end => Vector3.Distance(end, Streets[otherIndex].Waypoints[0]) < MaxJunctionSize
                        || Vector3.Distance(end, Streets[otherIndex].Waypoints[^1]) < MaxJunctionSize)];
                Assert.DoesNotContain(Streets[streetIndex].Waypoints,
                    p => Streets[otherIndex].GetDistance(p) < 12 && sharedEnds.All(end => Vector3.Distance(p, end) > 18.5f));
            }
        }
    }

    [Theory]
    [InlineData(25, 23), InlineData(23, 10), InlineData(10, 17), InlineData(1, 40), InlineData(16, 30), InlineData(17, 33), InlineData(15, 19), InlineData(4, 19)]
    [InlineData(30, 32), InlineData(34, 38), InlineData(36, 35), InlineData(33, 39), InlineData(40, 42), InlineData(44, 48), InlineData(46, 45), InlineData(43, 49), InlineData(29, 13)]
    public void Pairs_of_streets_lead_straight_into_each_other(int streetIndex, int otherIndex)
    {
        Assert.Contains(BothDirections, isReversed => FindNextStreet(new(streetIndex, isReversed), Side.Straight)?.StreetIndex == otherIndex);
        Assert.Contains(BothDirections, back => FindNextStreet(new(otherIndex, back), Side.Straight)?.StreetIndex == streetIndex);
    }

    [Theory]
    [InlineData(15, false, Side.Left, 30), InlineData(19, true, Side.Right, 30), InlineData(4, false, Side.Right, 33), InlineData(19, false, Side.Left, 33), InlineData(17, false, Side.Right, 4)]
    [InlineData(31, false, Side.Left, 36), InlineData(32, false, Side.Right, 34), InlineData(38, false, Side.Right, 39), InlineData(41, false, Side.Right, 46), InlineData(42, true, Side.Left, 44), InlineData(48, false, Side.Left, 49)]
    public void Turns_that_the_code_relies_on_exist(int streetIndex, bool isReversed, Side side, int nextStreet) =>
        Assert.Equal(nextStreet, FindNextStreet(new(streetIndex, isReversed), side)?.StreetIndex);

    // At some corners of the alleys, the game treats a swipe as one towards the wall.
    [Fact]
    public void Swipe_towards_a_street_turns_into_it_in_alleys()
    {
        foreach (StreetDirection direction in AllDirections.Where(static w => w.StreetIndex >= FirstAlley))
        {
            bool leftSwipeTurns = direction.StreetIndex is not (36 or 44 or 49) && direction.IsReversed
                || direction.StreetIndex is not (32 or 38 or 41) && !direction.IsReversed;
            bool rightSwipeTurns = direction.StreetIndex is not (34 or 42) && direction.IsReversed
                || direction.StreetIndex is not (31 or 39 or 46 or 48) && !direction.IsReversed;
            int nextStreetCount = StreetMap.Sides.Count(side => FindNextStreet(direction, side) is not null);
            bool isCorner = FindNextStreet(direction, Side.Straight) is null && nextStreetCount == 1;
            foreach ((Side side, bool swipeTurns) in new[] { (Side.Left, leftSwipeTurns), (Side.Right, rightSwipeTurns) })
            {
                if (FindNextStreet(direction, side) is not null) Assert.True(swipeTurns, $"{direction}: a swipe {side} must turn");
                else if (isCorner) Assert.False(swipeTurns, $"{direction}: a swipe {side} must hit the wall");
            }
        }
    }

    [Fact]
    public void Barred_streets_leave_only_one_way_for_the_lessons_and_level_13()
    {
        Assert.Equal([10, 17, 23, 25],
            GetReachableStreets(new(25, false), new(12, true), new(9, true), new(8, false), new(11, false), new(11, true), new(17, false)));
        Assert.Equal([0, 7, 22], GetReachableStreets(new(22, false), new(22, true), new(6, true), new(1, false)));
    }

    // Otherwise, a robber who always takes the same side would run in circles.
    [Theory]
    [InlineData(10, 11, Side.Right), InlineData(11, 10, Side.Left), InlineData(7, 0, Side.Left), InlineData(0, 7, Side.Right)]
    public void Robber_can_leave_parallel_streets(int streetIndex, int parallelStreet, Side side) =>
        Assert.Contains(BothDirections,
            isReversed => FindNearestStreet(new(streetIndex, isReversed), side).StreetIndex != parallelStreet);

    [Fact]
    public void Robbery_takes_place_at_the_beginning_of_street_25()
    {
        Street homeStreet = Streets[25], escapeStreet = Streets[IntroStreet];
        Assert.True(homeStreet.Waypoints[1].X == homeStreet.Waypoints[0].X && homeStreet.Waypoints[1].Z > homeStreet.Waypoints[0].Z,
            "the title picture looks north");
        foreach (Vector3 figure in new Vector3[] { new(1.1f, 0.042f, -69.751f), new(0.887f, 0.042f, -69.669f), new(0.5f, 0.08f, -63.59f), new(0.742f, 0.04f, -69.551f) })
            Assert.InRange(homeStreet.GetDistance(figure), 0, 0.5f);
        Assert.InRange(escapeStreet.Length / 2.5f, 2, 3.5);
        TestGame.AssertNear(escapeStreet.Waypoints[^1], new(0.475f, 0.04f, -70.146f), 0.01f);
    }

    [Fact]
    public void Pits_and_building_sites_are_on_streets_but_not_on_bridges()
    {
        string[] rows = [.. Content.LoadText("Info/objDetails")!.Split('\n')
            .Where(static row => row.StartsWith("0~", StringComparison.Ordinal) && row.Count(static c => c == '~') == 14)];
        Assert.NotEmpty(rows);
        foreach (string[] fields in rows.Select(static row => row.Split('~')))
        {
            int streetIndex = int.Parse(fields[9], CultureInfo.InvariantCulture);
            Assert.True(streetIndex < FirstAlley && Streets[streetIndex].GetNameField(3) != 3, fields[3]);
            Assert.InRange(TestGame.ParseNumber(fields[10]), 8, Streets[streetIndex].Length - 8);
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
            Assert.True(StreetIndexes.Where(static n => n < FirstAlley).Min(n => Streets[n].GetDistance(points[i])) < 1.1f, $"point {i} leaves the streets");
            Vector3 segment = points[i] - points[i - 1];
            Assert.True(i == 200 || segment.GetAngleDegreesTo(points[i + 1] - points[i]) < 50, $"a sharp bend at {i}");
            for (int k = i + 8; k < 200; k++)
                Assert.True(200 - k + i <= 8 || Vector3.Distance(points[i], points[k]) > 5, $"{i} and {k} are neighbours");
        }
    }
}
