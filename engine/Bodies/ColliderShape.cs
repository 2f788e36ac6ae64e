using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>
/// The shape of a collider in world coordinates, in the form that the collision library needs (support mapping): a box or an ellipsoid. Capsules are
/// ellipsoids that are extended along a spine. Moving shapes are also extended along their movement. The axes are taken directly from the object's
/// matrix, so that very small bones and uneven or mirrored scales need no special treatment.
/// </summary>
internal readonly struct ColliderShape : ISupportMappable
{
    // Vectors from the centre to the surface of the box or ellipsoid, along its three axes.
    private readonly Vector3 xHalfAxis, yHalfAxis, zHalfAxis;

    // Vectors from the centre to the end of a capsule's spine, and to the end of the movement.
    private readonly Vector3 halfCapsuleSpine, halfSweepMovement;

    private readonly bool isEllipsoid;

    internal Vector3 Center { get; }

    private ColliderShape(
        Vector3 center, Vector3 xHalfAxis, Vector3 yHalfAxis, Vector3 zHalfAxis, Vector3 halfSpine, bool isRound, Vector3 halfMovement = default)
    {
        Center = center;
        this.xHalfAxis = xHalfAxis;
        this.yHalfAxis = yHalfAxis;
        this.zHalfAxis = zHalfAxis;
        this.halfCapsuleSpine = halfSpine;
        this.isEllipsoid = isRound;
        this.halfSweepMovement = halfMovement;
    }

    internal static ColliderShape CreateBox(in Matrix4x4 localToWorld, Vector3 localCenter, Vector3 localSize) => new(
        Vector3.Transform(localCenter, localToWorld),
        TransformAxis(localToWorld, new(localSize.X / 2, 0, 0)),
        TransformAxis(localToWorld, new(0, localSize.Y / 2, 0)),
        TransformAxis(localToWorld, new(0, 0, localSize.Z / 2)),
        Vector3.Zero, isRound: false);

    internal static ColliderShape CreateCapsule(in Matrix4x4 localToWorld, Vector3 localCenter, float localRadius, Vector3 localHalfSpine) => new(
        Vector3.Transform(localCenter, localToWorld),
        TransformAxis(localToWorld, new(localRadius, 0, 0)),
        TransformAxis(localToWorld, new(0, localRadius, 0)),
        TransformAxis(localToWorld, new(0, 0, localRadius)),
        TransformAxis(localToWorld, localHalfSpine), isRound: true);

    /// <summary>Returns the volume that the shape has swept during the given movement, which has ended at its current position.</summary>
    internal ColliderShape CreateSweptShape(Vector3 movement) =>
        new(Center - movement / 2, xHalfAxis, yHalfAxis, zHalfAxis, halfCapsuleSpine, isEllipsoid, movement / 2);

    /// <summary>Half the size of the axis-aligned bounding box.</summary>
    internal Vector3 BoundingBoxHalfSize => Vector3.Abs(halfCapsuleSpine) + Vector3.Abs(halfSweepMovement) + (isEllipsoid
        ? Vector3.SquareRoot(xHalfAxis * xHalfAxis + yHalfAxis * yHalfAxis + zHalfAxis * zHalfAxis)
        : Vector3.Abs(xHalfAxis) + Vector3.Abs(yHalfAxis) + Vector3.Abs(zHalfAxis));

    internal static bool AreOverlapping(in ColliderShape a, in ColliderShape b) =>
        NarrowPhase.Overlap(a, b, JQuaternion.Identity, b.Center - a.Center);

    /// <summary>Returns the distance at which a ray hits the shape, or null if it misses.</summary>
    internal float? FindRayHitDistance(Ray ray)
    {
        JVector origin = ray.Origin - Center;
        JVector direction = ray.Direction;
        JVector halfSize = BoundingBoxHalfSize;
        if (!new JBoundingBox(-halfSize, halfSize).RayIntersect(origin, direction)) return null;
        return NarrowPhase.RayCast(this, origin, direction, out float distance, out _) ? distance : null;
    }

    public void SupportMap(in JVector direction, out JVector result)
    {
        Vector3 worldDirection = direction;
        // The farthest point in the given direction, as fractions (-1 to 1) of the half axes.
        Vector3 local = new(Vector3.Dot(worldDirection, xHalfAxis), Vector3.Dot(worldDirection, yHalfAxis), Vector3.Dot(worldDirection, zHalfAxis));
        if (isEllipsoid) local = local.LengthSquared() > 0 ? Vector3.Normalize(local) : Vector3.Zero;
        else local = new(MathF.CopySign(1, local.X), MathF.CopySign(1, local.Y), MathF.CopySign(1, local.Z));
        result = local.X * xHalfAxis + local.Y * yHalfAxis + local.Z * zHalfAxis
            + MathF.CopySign(1, Vector3.Dot(worldDirection, halfCapsuleSpine)) * halfCapsuleSpine
            + MathF.CopySign(1, Vector3.Dot(worldDirection, halfSweepMovement)) * halfSweepMovement;
    }

    public void GetCenter(out JVector point) => point = JVector.Zero;

    private static Vector3 TransformAxis(in Matrix4x4 localToWorld, Vector3 axis) => Vector3.TransformNormal(axis, localToWorld);
}
