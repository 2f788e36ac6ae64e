using System.Numerics;
using Engine;

namespace Game;

/// <summary>Lets an object that is placed in the player's view grow to its full size, so that it doesn't appear suddenly.</summary>
public sealed class GrowIntoView : Component
{
    private const float Seconds = 0.5f, Smallest = 0.05f;

    private Vector3 whole;
    private float age = Seconds;

    /// <summary>The shadow or ring on the road below the object, and its full width.</summary>
    private MeshRenderer? shadow;
    private float width;

    internal void Begin()
    {
        shadow ??= Object.Components.OfType<MeshRenderer>().FirstOrDefault(static view => view.BlobShadowWidth > 0);
        whole = Object.LocalScale;
        width = shadow?.BlobShadowWidth ?? 0;
        age = 0;
        grow(Smallest);
    }

    public override void FrameStep()
    {
        if (age >= Seconds) return;
        age += Clock.DeltaTime;
        float progress = Math.Min(1, age / Seconds);
        float easedProgress = progress * progress * (3 - 2 * progress);
        grow(Math.Max(Smallest, easedProgress));
    }

    // The object may be hidden and used at another place before it has reached its full size.
    public override void OnHidden() => End();

    internal void End()
    {
        if (age < Seconds) grow(1);
        age = Seconds;
    }

    private void grow(float part)
    {
        Object.LocalScale = whole * part;
        if (shadow is not null) shadow.BlobShadowWidth = width * part;
    }
}
