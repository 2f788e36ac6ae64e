using System.Numerics;

namespace Engine;

/// <summary>A rigid body: lets its object fall, bounce, roll and spin.</summary>
public sealed class Body : Component
{
    private const float MinBounceSpeed = 0.6f, MinRollSpeed = 0.02f, MaxAngularSpeed = 7;

    // A body that moves further than this in one fixed step counts as teleported.
    private const float MinTeleportDistance = 1;

    private Vector3? positionAtLastContactSearch;

    public float AngularDrag { get; set; } = 0.05f;

    /// <summary>Whether only the game moves the body, and not the physics. Its contacts are still reported.</summary>
    public bool IsKinematic { get; set; }

    public bool HasGravity { get; set; } = true;

    /// <summary>The velocity in units per second.</summary>
    public Vector3 Velocity { get; set; }

    /// <summary>The angular velocity about the world's axes, in radians per second.</summary>
    public Vector3 AngularVelocity { get; set; }

    /// <summary>Applies a torque for a single fixed step.</summary>
    public void ApplyTorque(Vector3 torque) => PendingTorque += torque;

    internal Vector3 PendingTorque { get; set; }

    /// <summary>The movement since the last search for contacts. Zero if the body was teleported.</summary>
    internal Vector3 MovementSinceLastContactSearch
    {
        get
        {
            if (positionAtLastContactSearch is not { } lastPosition) return default;
            Vector3 movement = Object.Position - lastPosition;
            return movement.LengthSquared() < MinTeleportDistance * MinTeleportDistance ? movement : default;
        }
    }

    /// <summary>Whether the body is in the list of <see cref="Physics"/>. A hidden body is removed in the next step.</summary>
    internal bool IsRegisteredInPhysics { get; set; }

    public override void OnShown()
    {
        positionAtLastContactSearch = null;
        Physics.Register(this);
    }

    internal void StorePositionForContactSearch() => positionAtLastContactSearch = Object.Position;

    internal void UpdateMotion(float elapsedSeconds)
    {
        positionAtLastContactSearch ??= Object.Position;
        if (!IsKinematic)
        {
            UpdatePosition(elapsedSeconds);
            UpdateRotation(elapsedSeconds);
        }
        PendingTorque = Vector3.Zero;
    }

    private void UpdatePosition(float elapsedSeconds)
    {
        if (HasGravity) Velocity += Physics.Gravity * elapsedSeconds;
        Vector3 position = Object.Position + Velocity * elapsedSeconds;
        float restingHeight = Physics.GroundHeight + OriginHeightAboveLowestPoint;
        if (position.Y < restingHeight && Velocity.Y < 0)
        {
            position.Y = restingHeight;
            // The body bounces until it is too slow, and then rolls until it stops.
            bool bounces = Velocity.Y < -MinBounceSpeed;
            Velocity *= bounces ? new(0.7f, -0.4f, 0.7f) : new Vector3(1, 0, 1) * Math.Max(0, 1 - 2 * elapsedSeconds);
            if (Velocity.LengthSquared() < MinRollSpeed * MinRollSpeed) Velocity = Vector3.Zero;
            AngularVelocity = Vector3.Cross(WorldSpace.Up, Velocity) / BoundingRadius; // rolls without sliding
        }
        if (position != Object.Position) Object.Position = position;
    }

    private void UpdateRotation(float elapsedSeconds)
    {
        AngularVelocity += PendingTorque * (elapsedSeconds / MomentOfInertia);
        AngularVelocity *= Math.Max(0, 1 - AngularDrag * elapsedSeconds);
        float speed = AngularVelocity.Length();
        if (speed > MaxAngularSpeed) AngularVelocity *= MaxAngularSpeed / speed;
        if (speed <= 0) return;
        float degrees = AngularVelocity.Length() * elapsedSeconds / WorldSpace.RadiansPerDegree;
        Vector3 center = Center;
        Object.Rotation = Quaternion.Normalize(WorldSpace.CreateRotation(AngularVelocity, degrees) * Object.Rotation);
        Object.Position += center - Center;
    }

    /// <summary>
    /// The point about which the body turns: the centre of a ball, and the origin of any other object. The origin of a ball is at its lowest point, so a ball
    /// that turned about its origin would roll into the ground.
    /// </summary>
    private Vector3 Center => Object.Get<CapsuleCollider>()?.WorldShape.Center ?? Object.Position;

    // A ball rests on its lowest point, which is the origin of the object only until the ball rolls. All other bodies rest on their origin.
    private float OriginHeightAboveLowestPoint
    {
        get
        {
            Vector3 fromCenter = Object.Position - Center;
            return fromCenter.Y + fromCenter.Length();
        }
    }

    /// <summary>The moment of inertia, calculated as if the object were a ball with the mass 1.</summary>
    private float MomentOfInertia => 0.4f * BoundingRadius * BoundingRadius;

    private float BoundingRadius
    {
        get
        {
            Vector3 halfSize = Object.Get<Collider>()?.WorldShape.BoundingBoxHalfSize ?? new(0.5f);
            return Math.Max(1e-3f, Math.Max(halfSize.X, Math.Max(halfSize.Y, halfSize.Z)));
        }
    }
}
