using System.Numerics;
using Engine;

namespace Game;

/// <summary>How the hero aims a ball or a bottle at a robber who runs on.</summary>
public static class Launch
{
    public const float ShortestRange = 0.5f;

    /// <summary>The point of the street that he aims at lies a little nearer than the robber will be.</summary>
    public static float Shortened(float range) => range - range switch
    {
        < 4.5f => 0,
        < 5 => 0.01f,
        < 5.8f => 0.07f,
        < 6.3f => 0.05f,
        < 7 => 0.07f,
        <= 8.4f => 0.03f,
        _ => 0.05f,
    };

    /// <summary>How long a throw takes to a robber so far ahead who runs on.</summary>
    public static float Seconds(float lead, float hisSpeed, float degrees)
    {
        float seconds = 0.5f, rise = 2 * MathF.Tan(degrees * Space.RadiansPerDegree) / Bodies.Gravity.Length();
        for (int pass = 0; pass < 4; pass++) seconds = MathF.Sqrt((lead + hisSpeed * seconds) * rise);
        return seconds;
    }

    /// <summary>The velocity with which a thing flies so far, thrown at an angle above the way to its aim.</summary>
    public static Vector3 Velocity(Vector3 from, Vector3 aim, float range, float degrees)
    {
        float speed = MathF.Sqrt(range * Bodies.Gravity.Length() / MathF.Sin(2 * degrees * Space.RadiansPerDegree));
        Vector3 way = (aim - from).Normalized();
        return Vector3.Transform(way, Space.Turn(Vector3.Cross(way, Space.Up), degrees)) * speed;
    }
}
