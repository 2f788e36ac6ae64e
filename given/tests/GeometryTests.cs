/*
 * Checks the vector and matrix functions with figures simple enough to verify in one's head,
 * mostly in the plane y = 0. The functions are static and need no scene, so the class only borrows
 * AssertNear from TestGame.
 */
using System.Numerics;
using Game;
using static Tests.TestGame;

namespace Tests.Given;

public sealed class GeometryTests
{
    private static Vector3 V(float x, float y, float z) => new(x, y, z);

    [Fact]
    public void Lines_intersect_only_within_the_first_one()
    {
        // Each line is given as a point and a direction. The length of the first direction
        // matters: 2 reaches the crossing at x = 1, but 0.5 in the next case ends before it.
        Assert.True(Geometry.LineLineIntersection(out Vector3 intersection, Vector3.Zero, V(2, 0, 0), V(1, 0, -1), Vector3.UnitZ));
        AssertNear(V(1, 0, 0), intersection);
        Assert.False(Geometry.LineLineIntersection(out _, Vector3.Zero, V(0.5f, 0, 0), V(1, 0, -1), Vector3.UnitZ));
        // Parallel lines have no intersection, and the out parameter must then be zero.
        Assert.False(Geometry.LineLineIntersection(out intersection, Vector3.Zero, V(2, 0, 0), V(0, 0, 1), V(1, 0, 0)));
        Assert.Equal(Vector3.Zero, intersection);
        // Unlike above, the second and fourth vectors are end points, not directions.
        Assert.True(Geometry.AreLineSegmentsCrossing(Vector3.Zero, V(2, 0, 0), V(1, 0, -1), V(1, 0, 1)));
        Assert.False(Geometry.AreLineSegmentsCrossing(Vector3.Zero, V(2, 0, 0), V(3, 0, -1), V(3, 0, 1)));
    }

    [Theory]
    [InlineData(1.9f, 0.9f, true)]
    [InlineData(2.1f, 0.9f, false)]
    [InlineData(1.9f, 1.1f, false)]
    public void Point_inside_a_rectangle_is_recognized(float x, float z, bool expectedInside) =>
        Assert.Equal(expectedInside, Geometry.IsPointInRectangle(V(x, 0, z), Vector3.Zero, V(2, 0, 1), V(2, 0, 0), V(0, 0, 1)));

    [Fact]
    public void Planes_intersect_in_a_line_and_a_triangle_has_a_centre()
    {
        // Each plane is given as a normal and a point, here x = 3 and y = 2. Any z lies on their
        // common line, so the expected point takes over the calculated z.
        Assert.True(Geometry.PlanePlaneIntersection(
            out Vector3 point, out Vector3 line, Vector3.UnitX, V(3, 0, 0), Vector3.UnitY, V(0, 2, 0)));
        AssertNear(V(3, 2, point.Z), point);
        AssertNear(Vector3.UnitZ, line);
        Geometry.PlaneFrom3Points(out _, out Vector3 center, Vector3.Zero, V(3, 0, 0), V(0, 0, 3));
        AssertNear(V(1, 0, 1), center);
    }

    [Fact]
    public void Matrix_times_its_inverse_is_the_identity()
    {
        float[] matrix = [2, 1, 0, 0, 3, 1, 1, 0, 4], inverse = new float[9], product = new float[9];
        Geometry.vds_matrixInverse(3, matrix, inverse);
        Geometry.vds_matrixMultiply(3, 3, matrix, 3, 3, inverse, product);
        // In a 3 × 3 matrix stored row by row, the diagonal has the indices 0, 4 and 8.
        Assert.All(product, (value, i) => Assert.Equal(i % 4 == 0 ? 1 : 0, value, 5));
        // 2 · (3 · 4 - 1 · 0) - 1 · (0 · 4 - 1 · 1) = 24 + 1 = 25.
        Assert.Equal(25, Geometry.vds_matrixDeterminent(3, matrix), 4);
    }
}
