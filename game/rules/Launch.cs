using System.Numerics;
using Engine;

namespace Game;

/// <summary>Calculates how the hero kicks a ball or throws a bottle at a running robber.</summary>
public static class Ballistics
{
    public const float MinRange = 0.5f;

    /// <summary>
    /// Returns the distance at which the hero aims. It is a little shorter than the distance to the place that the robber will have reached.
    /// </summary>
    public static float AimDistance(float range) => range - range switch
    {
        < 4.5f => 0,
        < 5 => 0.01f,
        < 5.8f => 0.07f,
        < 6.3f => 0.05f,
        < 7 => 0.07f,
        <= 8.4f => 0.03f,
        _ => 0.05f,
    };

    /// <summary>Returns the flight time of a throw to a running robber who is this far ahead.</summary>
    public static float FlightSeconds(float lead, float robberSpeed, float degrees)
    {
        float seconds = 0.5f, rise = 2 * MathF.Tan(degrees * WorldSpace.RadiansPerDegree) / Physics.Gravity.Length();
        for (int pass = 0; pass < 4; pass++) seconds = MathF.Sqrt((lead + robberSpeed * seconds) * rise);
        return seconds;
    }

    /// <summary>Returns the velocity at which an object flies this far, if it is thrown at this angle above the line to its target.</summary>
    public static Vector3 Velocity(Vector3 from, Vector3 aim, float range, float degrees)
    {
        float speed = MathF.Sqrt(range * Physics.Gravity.Length() / MathF.Sin(2 * degrees * WorldSpace.RadiansPerDegree));
        Vector3 way = (aim - from).Normalized();
        return Vector3.Transform(way, WorldSpace.CreateRotation(Vector3.Cross(way, WorldSpace.Up), degrees)) * speed;
    }
}
