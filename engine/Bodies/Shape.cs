using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>
/// The shape of a collider in the world. The collision library asks it for the point that lies farthest in a direction (support mapping).
/// A shape is a box or an ellipsoid, extended along a spine and along its last movement. Its axes are taken directly from the object's matrix,
/// so very small bones and uneven or mirrored scales need no special treatment.
/// </summary>
internal readonly struct Shape : ISupportMappable
{
    private readonly Vector3 x, y, z, spine, way;
    private readonly bool round;

    internal Vector3 Centre { get; }

    private Shape(Vector3 centre, Vector3 x, Vector3 y, Vector3 z, Vector3 spine, bool round, Vector3 way = default) =>
        (Centre, this.x, this.y, this.z, this.spine, this.round, this.way) = (centre, x, y, z, spine, round, way);

    internal static Shape Box(in Matrix4x4 toWorld, Vector3 centre, Vector3 size) => new(
        Vector3.Transform(centre, toWorld),
        Axis(toWorld, new(size.X / 2, 0, 0)), Axis(toWorld, new(0, size.Y / 2, 0)), Axis(toWorld, new(0, 0, size.Z / 2)),
        Vector3.Zero, round: false);

    internal static Shape Capsule(in Matrix4x4 toWorld, Vector3 centre, float radius, Vector3 halfSpine) => new(
        Vector3.Transform(centre, toWorld),
        Axis(toWorld, new(radius, 0, 0)), Axis(toWorld, new(0, radius, 0)), Axis(toWorld, new(0, 0, radius)),
        Axis(toWorld, halfSpine), round: true);

    /// <summary>Returns the volume through which the shape has passed on a straight movement to its place.</summary>
    internal Shape Sweep(Vector3 movement) => new(Centre - movement / 2, x, y, z, spine, round, movement / 2);

    /// <summary>Half the size of its bounding box, whose sides lie along the axes of the world.</summary>
    internal Vector3 HalfSize => Vector3.Abs(spine) + Vector3.Abs(way) + (round
        ? Vector3.SquareRoot(x * x + y * y + z * z)
        : Vector3.Abs(x) + Vector3.Abs(y) + Vector3.Abs(z));

    internal static bool Overlap(in Shape a, in Shape b) =>
        NarrowPhase.Overlap(a, b, JQuaternion.Identity, b.Centre - a.Centre);

    /// <summary>Returns the distance at which a ray hits the shape, or null.</summary>
    internal float? Raycast(Ray ray)
    {
        JVector from = ray.From - Centre, to = ray.Direction;
        JVector reach = HalfSize;
        return new JBoundingBox(-reach, reach).RayIntersect(from, to)
            && NarrowPhase.RayCast(this, from, to, out float distance, out _) ? distance : null;
    }

    public void SupportMap(in JVector direction, out JVector result)
    {
        Vector3 to = direction;
        Vector3 along = new(Vector3.Dot(to, x), Vector3.Dot(to, y), Vector3.Dot(to, z));
        if (round) along = along.LengthSquared() > 0 ? Vector3.Normalize(along) : Vector3.Zero;
        else along = new(MathF.CopySign(1, along.X), MathF.CopySign(1, along.Y), MathF.CopySign(1, along.Z));
        result = along.X * x + along.Y * y + along.Z * z
            + MathF.CopySign(1, Vector3.Dot(to, spine)) * spine + MathF.CopySign(1, Vector3.Dot(to, way)) * way;
    }

    public void GetCenter(out JVector point) => point = JVector.Zero;

    private static Vector3 Axis(in Matrix4x4 toWorld, Vector3 axis) => Vector3.TransformNormal(axis, toWorld);
}
