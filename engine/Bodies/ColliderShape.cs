using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>
/// The shape of a collider in the world. The collision library asks it for the point that lies farthest in a direction (support mapping).
/// A shape is a box or an ellipsoid, extended along a spine and along its last movement. Its axes are taken directly from the object's matrix,
/// so very small bones and uneven or mirrored scales need no special treatment.
/// </summary>
internal readonly struct ColliderShape : ISupportMappable
{
    private readonly Vector3 x, y, z, capsuleSpine, sweep;
    private readonly bool isRound;

    internal Vector3 Centre { get; }

    private ColliderShape(Vector3 centre, Vector3 x, Vector3 y, Vector3 z, Vector3 spine, bool round, Vector3 way = default) =>
        (Centre, this.x, this.y, this.z, this.capsuleSpine, this.isRound, this.sweep) = (centre, x, y, z, spine, round, way);

    internal static ColliderShape Box(in Matrix4x4 toWorld, Vector3 centre, Vector3 size) => new(
        Vector3.Transform(centre, toWorld),
        TransformAxis(toWorld, new(size.X / 2, 0, 0)), TransformAxis(toWorld, new(0, size.Y / 2, 0)), TransformAxis(toWorld, new(0, 0, size.Z / 2)),
        Vector3.Zero, round: false);

    internal static ColliderShape CreateCapsule(in Matrix4x4 toWorld, Vector3 centre, float radius, Vector3 halfSpine) => new(
        Vector3.Transform(centre, toWorld),
        TransformAxis(toWorld, new(radius, 0, 0)), TransformAxis(toWorld, new(0, radius, 0)), TransformAxis(toWorld, new(0, 0, radius)),
        TransformAxis(toWorld, halfSpine), round: true);

    /// <summary>Returns the volume through which the shape has passed on a straight movement to its place.</summary>
    internal ColliderShape CreateSwept(Vector3 movement) => new(Centre - movement / 2, x, y, z, capsuleSpine, isRound, movement / 2);

    /// <summary>Half the size of its bounding box, whose sides lie along the axes of the world.</summary>
    internal Vector3 BoundingHalfSize => Vector3.Abs(capsuleSpine) + Vector3.Abs(sweep) + (isRound
        ? Vector3.SquareRoot(x * x + y * y + z * z)
        : Vector3.Abs(x) + Vector3.Abs(y) + Vector3.Abs(z));

    internal static bool AreOverlapping(in ColliderShape a, in ColliderShape b) =>
        NarrowPhase.Overlap(a, b, JQuaternion.Identity, b.Centre - a.Centre);

    /// <summary>Returns the distance at which a ray hits the shape, or null.</summary>
    internal float? GetRayDistance(Ray ray)
    {
        JVector from = ray.Origin - Centre, to = ray.Direction;
        JVector reach = BoundingHalfSize;
        return new JBoundingBox(-reach, reach).RayIntersect(from, to)
            && NarrowPhase.RayCast(this, from, to, out float distance, out _) ? distance : null;
    }

    public void SupportMap(in JVector direction, out JVector result)
    {
        Vector3 to = direction;
        Vector3 along = new(Vector3.Dot(to, x), Vector3.Dot(to, y), Vector3.Dot(to, z));
        if (isRound) along = along.LengthSquared() > 0 ? Vector3.Normalize(along) : Vector3.Zero;
        else along = new(MathF.CopySign(1, along.X), MathF.CopySign(1, along.Y), MathF.CopySign(1, along.Z));
        result = along.X * x + along.Y * y + along.Z * z
            + MathF.CopySign(1, Vector3.Dot(to, capsuleSpine)) * capsuleSpine + MathF.CopySign(1, Vector3.Dot(to, sweep)) * sweep;
    }

    public void GetCenter(out JVector point) => point = JVector.Zero;

    private static Vector3 TransformAxis(in Matrix4x4 toWorld, Vector3 axis) => Vector3.TransformNormal(axis, toWorld);
}
