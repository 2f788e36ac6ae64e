using System.Numerics;
using Engine;

namespace Game;

/// <summary>Something worth taking glints, with a pale ring around it, as long as it lies there; in a hand and in the air it doesn't.</summary>
public sealed class Glint : Component
{
    /// <summary>What he drops when he falls shrinks to nothing.</summary>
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
        if (QEL_Hero.bPauseButton) return; // in a pause everything lies still
        Vector3 now = Object.Position;
        bool lies = now == last && Object.LocalScale.X > Dropped && Object.Get<Body>() is null; // with a body it has been used
        if (light is not null) light.On = lies;
        if (ring is not null) ring.Mesh = lies ? round : null;
        last = now;
    }
}
