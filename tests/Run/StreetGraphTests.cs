using System.Globalization;
using System.Numerics;
using Game;

namespace Tests.Run;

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
    [InlineData(0, 9.99, 3, true)]
    [InlineData(0, 10.01, 3, false)]
    [InlineData(1, -10.1, 3, true)]      // 80 degrees away from the left
    [InlineData(1, -9.9, 3, false)]
    [InlineData(2, 90, 4.99, true)]
    [InlineData(2, 90, 5, false)]        // too far away to be a junction
    [InlineData(1, 90, 3, false)]
    public void Next_street_is_found_on_the_requested_side(int side, double degrees, double distance, bool isFound)
    {
        RunnerPath runnerPath = Streets.Create(FirstStreet, CreateStreetAt(degrees, distance));
        Assert.Equal(isFound ? 1 : -1, runnerPath.GetNextStreetIndex(0, false, side));
    }

    [Fact]
    public void Last_one_of_equally_suitable_streets_is_chosen()
    {
        RunnerPath runnerPath = Streets.Create(FirstStreet, "0,3 0,20 0,30", "0,3 5,20 0,3");
        Assert.Equal(new(2, 3, 1, 0, 3), runnerPath.GetNextStreet(Side.Straight));
    }

    [Fact]
    public void Alleys_cannot_be_entered_while_a_gate_is_closed()
    {
        string[] streets = [.. Enumerable.Range(0, 31).Select(i => $"{i * 100 + 500},0 {i * 100 + 500},10 {i * 100 + 500},20")];
        streets[0] = FirstStreet;
        streets[30] = "0,3 0,20 0,30";
        RunnerPath runnerPath = Streets.Create(streets);
        var hero = new PelloranGame { gate1 = new("Temp_Gate1"), gate2 = new("Temp_Gate2") { IsActive = false } };
        PelloranGame.Current = hero;

        Assert.Equal(-1, runnerPath.GetNextStreetIndex(0, false, 0));
        hero.Town.FirstAlleyGate!.IsActive = false;
        Assert.Equal(30, runnerPath.GetNextStreetIndex(0, false, 0));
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
        runnerPath.EnterStreet(0, 0);
        Assert.All([0, 1, 2], side => Assert.False(runnerPath.findNearstPath(0, new(0, 0, -5), Vector3.Zero, side, false)));
        Assert.Equal(0, runnerPath.CurrentStreetIndex);
    }

    // The distance from the first waypoint, then the expected positions. The
    // street has waypoints at z = 2, 6 and 10, and the next one begins at z = 13.
    [Theory]
    [InlineData(6, 8, 2, 6, 10, 13)]
    [InlineData(4, 6, 2, 6, 10, 13)]         // on a waypoint, where the next part begins
    [InlineData(9, 11, 6, 10, 13, 20)]       // between the two streets
    [InlineData(12, 14, 10, 13, 20, 30)]
    [InlineData(40, 42, 20, 30, 40, 50)]     // beyond the last end, straight on
    public void Position_ahead_is_found_across_junctions(float distance, float expectedZ, float before, float start, float end, float after)
    {
        Vector3[] positions = Streets.Create("0,2 0,6 0,10", "0,13 0,20 0,30").PositionBasedGivenDistBw2Points(0, 0, distance, false, 0);
        Assert.Equal([expectedZ, before, start, end, after], positions.Select(p => MathF.Round(p.Z, 3)));
    }

    [Fact]
    public void Throw_to_a_waypoint_ends_on_the_part_before_it()
    {
        RunnerPath runnerPath = Streets.Create("0,2 0,6 0,10", "0,13 0,20 0,30");
        Assert.Equal([6, 0, 2, 6, 10],
            runnerPath.TarPosFindngfrKickThrowObjBasedDist(0, 0, 4, false, 0).Select(v => MathF.Round(v.Z)).Select((z, i) => i == 1 ? 0 : z));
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
        bool isBetweenStreets = false;
        Assert.Equal(9, runnerPath.findPos_FrmGivenDatas(0, 1, -5, false, ref isBetweenStreets, 0)[0].Z, 4);
        Assert.False(isBetweenStreets);
        Assert.Equal(13, runnerPath.findPos_FrmGivenDatas(0, 3, 1, false, ref isBetweenStreets, 0)[0].Z, 4);
        Assert.True(isBetweenStreets);
        Vector3[] positions = runnerPath.findPos_FrmGivenDatas(0, 4, 1, true, ref isBetweenStreets, 0);
        Assert.Equal([11f, 15, 12, 8, 4], positions.Select(v => v.Z));
    }

    // The runner should move by 0.05 on a straight part of length 2. First the distance before the correction, then after it.
    [Theory]
    [InlineData(0.0504f, 0.0504f)]     // close enough
    [InlineData(0.046f, 0.05f)]        // corrected by 0.002, then 0.004, then back by 0.002
    [InlineData(0.057f, 0.051f)]       // corrected back and forth, eight times at most
    public void Speed_is_kept_by_small_corrections(float requestedDistance, float correctedDistance)
    {
        Vector3 a = new(0, 0, -2), b = Vector3.Zero, c = new(0, 0, 2), d = new(0, 0, 4);
        float distance = requestedDistance;
        Vector3 position = PelloranGame.VelocityOptimization(1, b, b + requestedDistance * Vector3.UnitZ, 0.05f, ref distance, a, b, c, d);
        Assert.Equal((correctedDistance, correctedDistance), (MathF.Round(position.Z, 4), MathF.Round(distance, 4)));
    }
}
