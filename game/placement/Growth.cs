using System.Numerics;
using Engine;

namespace Game;

/// <summary>Lets a thing that comes to lie in view grow to its size, so that nothing pops up before the player's eyes.</summary>
public sealed class Growth : Component
{
    private const float Seconds = 0.5f, Smallest = 0.05f;

    private Vector3 whole;
    private float age = Seconds;

    internal void Begin()
    {
        (whole, age) = (Object.LocalScale, 0);
        Object.LocalScale = whole * Smallest;
    }

    public override void FrameStep()
    {
        if (age >= Seconds) return;
        age += Clock.Frame;
        float part = Math.Min(1, age / Seconds);
        Object.LocalScale = whole * Math.Max(Smallest, part * part * (3 - 2 * part));
    }

    // It may be needed elsewhere before it is grown.
    public override void Hidden()
    {
        if (age < Seconds) Object.LocalScale = whole;
        age = Seconds;
    }
}
