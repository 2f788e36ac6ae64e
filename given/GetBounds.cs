using System.Numerics;
using Engine;

namespace Game;

/// <summary>Calculates the size and position of an object in the world.</summary>
public sealed class GetBounds : Component
{
    public float width => Size.X;
    public float height => Size.Y;
    public float length => Size.Z;
    public Vector3 center => (Box.Low + Box.High) / 2;

    private Vector3 Size => Box.High - Box.Low;

    private (Vector3 Low, Vector3 High) Box => Object.Get<MeshRenderer>()?.Mesh?.GetWorldBounds(Object.LocalToWorldMatrix) ?? default;
}
