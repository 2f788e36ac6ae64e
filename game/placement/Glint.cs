using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Lets an object that is worth taking glint, and shows a pale ring around it,
/// as long as it lies on the street. In a hand and in the air it has neither.
/// </summary>
public sealed class Glint : Component
{
    /// <summary>An object with a smaller scale is disappearing. When the hero falls, he drops what he holds, and it shrinks to nothing.</summary>
    private const float Dropped = 0.1f;

    private Particles? light;
    private MeshView? ring;
    private Mesh? round;
    private Vector3 last;

    public override void Started()
    {
        light = Object.Get<Particles>();
        ring = Object.Components.OfType<MeshView>().FirstOrDefault(static view => view.Shade > 0);
        round = ring?.Mesh;
    }

    public override void FrameStep()
    {
        if (QEL_Hero.bPauseButton) return; // in a pause nothing moves, so flying objects would seem to lie on the street
        Vector3 now = Object.Position;
        bool lies = now == last && Object.LocalScale.X > Dropped && Object.Get<Body>() is null; // an object with a physics body has been used
        if (light is not null) light.On = lies;
        if (ring is not null) ring.Mesh = lies ? round : null;
        last = now;
    }
}
