using System.Numerics;

namespace Engine;

/// <summary>Makes an object a thing with weight. It can be added in the middle of a run and works at once.</summary>
public sealed class Body : Component
{
    public float Mass { get; set; } = 1;
    public float Drag { get; set; }
    public float SpinDrag { get; set; } = 0.05f;

    /// <summary>Moved by the game alone; it still meets others.</summary>
    public bool Kinematic { get; set; }

    public bool Falls { get; set; } = true;
    public bool KeepsRotation { get; set; }

    /// <summary>Units a second.</summary>
    public Vector3 Velocity { get; set; }

    /// <summary>Radians a second about each axis of the world.</summary>
    public Vector3 Spin { get; set; }

    public float FastestSpin { get; set; } = 7;

    /// <summary>A sudden push: changes the velocity by push / mass.</summary>
    public void Push(Vector3 push) => Velocity += push / Mass;

    /// <summary>A force that turns, for this step only.</summary>
    public void Twist(Vector3 torque) => PendingTwist += torque;

    internal Vector3 PendingTwist { get; set; }

    protected internal override void CopyFrom(Component original, Twins twins)
    {
        var from = (Body)original;
        (Mass, Drag, SpinDrag, Kinematic) = (from.Mass, from.Drag, from.SpinDrag, from.Kinematic);
        (Falls, KeepsRotation, FastestSpin) = (from.Falls, from.KeepsRotation, from.FastestSpin);
    }
}
