/*
 * Checks the rotation of vectors and the bearing between points. It borrows AssertNear from
 * TestGame without deriving from it, as no running game is needed.
 */
using System.Numerics;
using Game;
using static Tests.TestGame;

namespace Tests.Foundation;

public sealed class MathTests
{
    private static Vector3 V(float x, float y, float z) => new(x, y, z);

    [Fact]
    public void Vector_is_rotated_about_an_axis_by_the_right_hand_rule()
    {
        AssertNear(V(0, 1, 0), Geometry.Rotate(V(1, 0, 0), 90, V(0, 0, 1)));
        // The length of the axis has no effect, but its direction does: about negative z, 30
        // degrees turn x towards negative y.
        AssertNear(V(0.866f, -0.5f, 0), Geometry.Rotate(V(1, 0, 0), 30, V(0, 0, -2)));
        // Without an axis the result is zero, not the unchanged vector.
        AssertNear(Vector3.Zero, Geometry.Rotate(V(0, 1, 0), 90, Vector3.Zero));
    }

    /// <summary>
    /// Straight along negative z gives 360 and not 0, and two equal points give 180.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 270)]
    [InlineData(-1, 0, 90)]
    [InlineData(0, 1, 180)]
    [InlineData(0, -1, 360)]
    [InlineData(0, 0, 180)]
    public void Bearing_ranges_from_0_to_360(float x, float z, float expectedBearing) =>
        Assert.Equal(expectedBearing, Geometry.GetClockwiseAngleDegrees(V(x, 0, z), Vector3.Zero, Vector3.UnitZ), 3);
}
