using System.Numerics;

namespace Game;

/// <summary>The small map that several displays contain. The hero is in its centre, and a picture shows the direction to the robber or the goal.</summary>
internal static class SmallMap
{
    private const float Radius = 22; // in canvas units

    internal const float RadiansPerDegree = 3.14f / 180;

    /// <summary>Returns the position of the picture for a direction of <see cref="TargetDirection"/>, measured from the centre of the map.</summary>
    public static Vector2 GetPosition(float directionDegrees)
    {
        (float sin, float cos) = MathF.SinCos(directionDegrees * RadiansPerDegree);
        return new(Radius * sin, Radius * cos);
    }
}
