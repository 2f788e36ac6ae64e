using System.Numerics;
using Engine;

namespace Game;

/// <summary>Tells how large a thing stands in the world: for whoever measures the town.</summary>
public sealed partial class GetBounds : Component
{
    public override void Started()
    {
        height = width = length = 0;
        center = Vector3.Zero;
    }

    public override void AfterStep()
    {
        if (Object.Get<MeshView>()?.Mesh is not { } mesh) return;

        (Vector3 low, Vector3 high) = mesh.BoundsAt(Object.ToWorld);
        center = (low + high) / 2;
        (width, height, length) = (high.X - low.X, high.Y - low.Y, high.Z - low.Z);
    }
}
