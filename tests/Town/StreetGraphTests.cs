using System.Globalization;
using System.Numerics;
using Engine;
using Game;
using Tests.Run;
using static Game.Side;

namespace Tests.Town;

public sealed class StreetGraphTests : TestGame
{
    private const string FirstStreet = "0,-10 0,-5 0,0";

    /// <summary>Describes a street whose first waypoint is at this angle and distance from the end of the first street.</summary>
    private static string CreateStreetAt(double degreesRight, double distance)
    {
        double angle = degreesRight * Math.PI / 180;
        FormattableString points = $"{Math.Sin(angle) * distance:R},{Math.Cos(angle) * distance:R} 50,50 60,60";
        return points.ToString(CultureInfo.InvariantCulture);
    }

    [Theory]
    [InlineData(Straight, 9.99, 3, true)]
    [InlineData(Straight, 10.01, 3, false)]
    [InlineData(Left, -10.1, 3, true)] // 80 degrees away from the left
    [InlineData(Left, -9.9, 3, false)]
    [InlineData(Right, 90, 4.99, true)]
    [InlineData(Right, 90, 5, false)] // too far away to be a junction
    [InlineData(Left, 90, 3, false)]
    public void Next_street_is_found_on_the_requested_side(Side side, double degrees, double distance, bool isFound)
    {
        RunnerPath runnerPath = Streets.Create(FirstStreet, CreateStreetAt(degrees, distance));
        Assert.Equal(isFound ? 1 : -1, runnerPath.GetNextStreetIndex(0, false, side));
    }

    [Fact]
    public void Last_one_of_equally_suitable_streets_is_chosen()
    {
        RunnerPath runnerPath = Streets.Create(FirstStreet, "0,3 0,20 0,30", "0,3 5,20 0,3");
        Assert.Equal(new(2, 3, 1, 3), runnerPath.GetNextStreet(Straight));
    }

    [Fact]
    public void Alleys_cannot_be_entered_while_a_gate_is_closed()
    {
        string[] streets = [.. Enumerable.Range(0, 31).Select(i => $"{i * 100 + 500},0 {i * 100 + 500},10 {i * 100 + 500},20")];
        streets[0] = FirstStreet;
        streets[30] = "0,3 0,20 0,30";
        Streets.Create(streets);
        new SceneObject("Camera") { Tag = "MainCamera" }.Add<Camera>();
        SceneObject firstGate = new("Temp_Gate1"), secondGate = new("Temp_Gate2");
        Game.Town town = new PelloranGame().Town;
        town.FindSceneObjects();
        RunnerPath runnerPath = town.CreateRunnerPath();

        secondGate.IsActive = false;
        Assert.Equal(-1, runnerPath.GetNextStreetIndex(0, false, Straight));
        firstGate.IsActive = false;
        Assert.Equal(30, runnerPath.GetNextStreetIndex(0, false, Straight));
    }

    [Theory]
    [InlineData(2, false, 3)]
    [InlineData(3, true, 5)]
    [InlineData(7, true, 1)]
    public void Starting_point_on_a_street_decides_the_direction(int waypoint, bool isReversed, int passedWaypoints)
    {
        RunnerPath runnerPath = Streets.Create("0,0 0,1 0,2 0,3 0,4 0,5 0,6");
        runnerPath.EnterStreet(0, waypoint);
        Assert.Equal((isReversed, passedWaypoints), (runnerPath.IsStreetReversed, runnerPath.PassedWaypointCount));
    }

    [Theory]
    [InlineData(-3, 0.4, 0.4, 0.05)]
    [InlineData(99, 0.4, 0.4, 6)]
    [InlineData(0, 0.4, 0, 0)]
    [InlineData(4, -0.4, -0.4, 4)]
    public void Position_along_a_street_includes_the_offset_to_its_side(float distance, float offset, float x, float z)
    {
        Vector3 position = Streets.Create("0,0 0,2 0,6").GetStreetPosition(0, distance, offset);
        AssertNear(new(x, 0, z), position);
    }

    [Theory]
    [InlineData(0, 1, 0)]
    [InlineData(1, 0, 90)]
    [InlineData(-1, 0, -90)]
    [InlineData(0, -1, 180)]
    public void Heading_is_measured_from_ahead_to_the_right(float x, float z, float expectedHeading) =>
        Assert.Equal(expectedHeading, RunnerPath.GetDirectionAngles(new(x, 0, z), Vector3.Zero).Z, 3);

    [Fact]
    public void Curve_begins_and_ends_at_its_inner_points()
    {
        Vector3 a = new(0, 0, -1), b = Vector3.Zero, c = new(1, 0, 2), d = new(4, 0, 2);
        Assert.Equal(b, RunnerPath.GetCurvePoint(a, b, c, d, 0));
        AssertNear(c, RunnerPath.GetCurvePoint(a, b, c, d, 50), 1e-5f);
        Assert.Equal(b, RunnerPath.GetCurvePoint(a, b, b, d, 1));
    }

    [Fact]
    public void Runner_stays_if_there_is_no_street_on_the_requested_side()
    {
        RunnerPath runnerPath = Streets.Create(FirstStreet, "0,40 0,50 0,60");
        runnerPath.EnterStreetInDirection(0, 1, false);
        runnerPath.StorePreviousStreet();
        Assert.All(StreetMap.Sides, side => Assert.False(runnerPath.TryEnterNextStreet(side)));
        Assert.Equal(0, runnerPath.CurrentStreetIndex);
    }

    // The distance from the first waypoint, then the expected positions. The
    // street has waypoints at z = 2, 6 and 10, and the next one begins at z = 13.
    [Theory]
    [InlineData(6, 8, 2, 6, 10, 13)]
    [InlineData(4, 6, 2, 6, 10, 13)] // on a waypoint, where the next part begins
    [InlineData(9, 11, 6, 10, 13, 20)] // between the two streets
    [InlineData(12, 14, 10, 13, 20, 30)]
    [InlineData(40, 42, 20, 30, 40, 50)] // beyond the last end, straight on
    public void Position_ahead_is_found_across_junctions(float distance, float expectedZ, float before, float start, float end, float after)
    {
        RunnerPath runnerPath = Streets.Create("0,2 0,6 0,10", "0,13 0,20 0,30");
        runnerPath.EnterStreet(0, 0);
        AssertOnCurve([expectedZ, before, start, end, after], runnerPath.FindPointAhead(0, distance));
    }

    [Fact]
    public void Throw_to_a_waypoint_ends_on_the_part_before_it()
    {
        RunnerPath runnerPath = Streets.Create("0,2 0,6 0,10", "0,13 0,20 0,30");
        PointAhead target = runnerPath.FindThrowTarget(0, 0, 4, false, Straight);
        Assert.Equal((6, 2, 6), (target.Point.Z, target.Curve.Start.Z, target.Curve.End.Z));
    }

    [Fact]
    public void Search_for_a_point_that_is_too_far_ahead_returns_nothing()
    {
        // Two short streets that lead into each other endlessly.
        RunnerPath runnerPath = Streets.Create("0,0 0,1 0,2", "0,4 0,9 10,9 10,-9 0,-9 0,-3");
        Assert.Null(runnerPath.FindPointAhead(0, 1e6f));
    }

    [Fact]
    public void Camera_looks_ahead_beyond_the_end_of_a_street()
    {
        RunnerPath runnerPath = Streets.Create("0,0 0,4 0,8 0,12", "0,15 0,20 0,30");
        Assert.Equal(9, runnerPath.FindCameraTarget(0, 1, -5, false, out bool isBetweenStreets, Straight)!.Value.Point.Z, 4);
        Assert.False(isBetweenStreets);
        Assert.Equal(13, runnerPath.FindCameraTarget(0, 3, 1, false, out isBetweenStreets, Straight)!.Value.Point.Z, 4);
        Assert.True(isBetweenStreets);
        AssertOnCurve([11, 15, 12, 8, 4], runnerPath.FindCameraTarget(0, 4, 1, true, out isBetweenStreets, Straight));
    }

    // Compares the z coordinates of a point and of the four points of its curve.
    private static void AssertOnCurve(float[] expectedZ, PointAhead? pointAhead)
    {
        (Vector3 point, Curve curve) = pointAhead!.Value;
        Assert.Equal(expectedZ, ((Vector3[])[point, curve.PreviousPoint, curve.Start, curve.End, curve.NextPoint]).Select(static position => MathF.Round(position.Z, 3)));
    }
}
