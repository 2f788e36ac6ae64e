using System.Numerics;
using Engine;

namespace Game;

/// <summary>Something worth taking glints as long as it lies there; in a hand and in the air it doesn't.</summary>
public sealed class Glint : Component
{
    private Particles? light;
    private Vector3 last;

    public override void Started() => light = Object.Get<Particles>();

    public override void FrameStep()
    {
        Vector3 now = Object.Position;
        if (light is not null) light.On = now == last;
        last = now;
    }
}
