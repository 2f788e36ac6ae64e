using System.Numerics;
using Engine;

namespace Game;

/// <summary>Lets an object that is placed within view grow to its full size, so that it doesn't appear suddenly.</summary>
public sealed class Growth : Component
{
    private const float Seconds = 0.5f, Smallest = 0.05f;

    private Vector3 whole;
    private float age = Seconds;

    // The shadow or ring on the road below the object, and its full width.
    private MeshView? spot;
    private float width;

    internal void Begin()
    {
        spot ??= Object.Components.OfType<MeshView>().FirstOrDefault(static view => view.Shade > 0);
        (whole, width, age) = (Object.LocalScale, spot?.Shade ?? 0, 0);
        grow(Smallest);
    }

    public override void FrameStep()
    {
        if (age >= Seconds) return;
        age += Clock.Frame;
        float part = Math.Min(1, age / Seconds);
        grow(Math.Max(Smallest, part * part * (3 - 2 * part)));
    }

    // The object may be needed at another place before it has reached its full size.
    public override void Hidden() => End();

    internal void End()
    {
        if (age < Seconds) grow(1);
        age = Seconds;
    }

    private void grow(float part)
    {
        Object.LocalScale = whole * part;
        if (spot is not null) spot.Shade = width * part;
    }
}
