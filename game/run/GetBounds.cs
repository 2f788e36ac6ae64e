using System.Numerics;
using Engine;

namespace Game;

/// <summary>Tells how large a thing stands in the world: for whoever measures the town.</summary>
public sealed class GetBounds : Component
{
    public float height, width, length;
    public Vector3 center;

    public override void Started()
    {
        height = width = length = 0;
        center = Vector3.Zero;
    }

    public override void AfterStep()
    {
        if (Object.Get<MeshView>() is not { Mesh.Bounds: var (a, b) }) return;

        var low = new Vector3(float.MaxValue);
        var high = new Vector3(float.MinValue);
        for (int corner = 0; corner < 8; corner++)
        {
            var at = new Vector3((corner & 1) == 0 ? a.X : b.X, (corner & 2) == 0 ? a.Y : b.Y, (corner & 4) == 0 ? a.Z : b.Z);
            at = Vector3.Transform(at, Object.ToWorld);
            (low, high) = (Vector3.Min(low, at), Vector3.Max(high, at));
        }
        center = (low + high) / 2;
        (width, height, length) = (high.X - low.X, high.Y - low.Y, high.Z - low.Z);
    }
}
