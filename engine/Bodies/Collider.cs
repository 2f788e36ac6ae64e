using System.Numerics;

namespace Engine;

/// <summary>The hitbox: the shape with which an object touches others, in the object's own units.</summary>
public abstract class Collider : Component
{
    public Vector3 Centre { get; set; }

    /// <summary>Whether other colliders can pass through it. They are only reported.</summary>
    public bool IsTrigger { get; set; }

    internal abstract ColliderShape Shape { get; }

    /// <summary>Whether the collider is in the list of <see cref="Physics"/>. It is removed there in the next step after it was hidden.</summary>
    internal bool IsRegistered { get; set; }

    public override void OnShown() => Physics.Register(this);

    public override void OnHidden() => ContactDetector.RemoveContacts(this);
}

public sealed class BoxCollider : Collider
{
    public Vector3 Size { get; set; } = Vector3.One;

    internal override ColliderShape Shape => ColliderShape.Box(Object.ToWorld, Centre, Size);

    protected internal override void CopyFrom(Component original, CopyMap copies)
    {
        var from = (BoxCollider)original;
        (Centre, IsTrigger, Size) = (from.Centre, from.IsTrigger, from.Size);
    }
}

public sealed class CapsuleCollider : Collider
{
    public float Radius { get; set; } = 0.5f;

    /// <summary>The total length, including the round ends.</summary>
    public float Height { get; set; } = 2;

    public Vector3 AxisDirection { get; set; } = Vector3.UnitY;

    internal override ColliderShape Shape =>
        ColliderShape.CreateCapsule(Object.ToWorld, Centre, Radius, AxisDirection * Math.Max(0, Height / 2 - Radius));

    protected internal override void CopyFrom(Component original, CopyMap copies)
    {
        var from = (CapsuleCollider)original;
        (Centre, IsTrigger, Radius, Height, AxisDirection) = (from.Centre, from.IsTrigger, from.Radius, from.Height, from.AxisDirection);
    }
}
