using System.Numerics;

namespace Engine;

/// <summary>A hitbox: the shape with which an object touches others. Its sizes are in the object's local coordinates.</summary>
public abstract class Collider : Component
{
    public Vector3 LocalCenter { get; set; }

    /// <summary>Whether contacts of this collider count as overlaps instead of collisions, even with a solid collider.</summary>
    public bool IsTrigger { get; set; }

    internal abstract ColliderShape WorldShape { get; }

    /// <summary>Whether the collider is in the list of <see cref="Physics"/>. A hidden collider is removed in the next step.</summary>
    internal bool IsRegisteredInPhysics { get; set; }

    public override void OnShown() => Physics.Register(this);

    public override void OnHidden() => ContactDetector.RemoveContacts(this);
}

public sealed class BoxCollider : Collider
{
    public Vector3 Size { get; set; } = Vector3.One;

    internal override ColliderShape WorldShape => ColliderShape.CreateBox(Object.LocalToWorldMatrix, LocalCenter, Size);
}

public sealed class CapsuleCollider : Collider
{
    public float Radius { get; set; } = 0.5f;

    /// <summary>The total height of the capsule, including its round ends.</summary>
    public float TotalHeight { get; set; } = 2;

    public Vector3 AxisDirection { get; set; } = Vector3.UnitY;

    internal override ColliderShape WorldShape =>
        ColliderShape.CreateCapsule(Object.LocalToWorldMatrix, LocalCenter, Radius, AxisDirection * Math.Max(0, TotalHeight / 2 - Radius));
}
