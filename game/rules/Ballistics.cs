using System.Numerics;
using Engine;

namespace Game;

/// <summary>Calculates how the hero kicks a ball or throws a bottle at a running robber.</summary>
public static class Ballistics
{
    /// <summary>The shortest distance that a ball or bottle flies, in scene units.</summary>
    public const float MinRange = 0.5f;

    /// <summary>Returns the distance for which the hero aims. It is a little shorter than the real one, which makes the throw hit the robber.</summary>
    /// <param name="range">The distance to the place where the robber will be when the ball or bottle arrives.</param>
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

    /// <summary>Returns the flight time of a throw to a running robber.</summary>
    /// <param name="lead">How far the robber is ahead of the hero.</param>
    /// <param name="degrees">The angle of the throw above the horizontal.</param>
    public static float FlightSeconds(float lead, float robberSpeed, float degrees)
    {
        // The robber runs on during the flight, so the distance depends on the flight time. A few iterations are exact enough.
        float seconds = 0.5f, secondsSquaredPerUnit = 2 * MathF.Tan(degrees * WorldSpace.RadiansPerDegree) / Physics.Gravity.Length();
        for (int iteration = 0; iteration < 4; iteration++)
            seconds = MathF.Sqrt((lead + robberSpeed * seconds) * secondsSquaredPerUnit);
        return seconds;
    }

    /// <summary>Returns the velocity with which a ball or bottle has to start to fly a certain distance.</summary>
    /// <param name="aim">The target. Only its direction counts.</param>
    /// <param name="range">The distance to fly.</param>
    /// <param name="degrees">The angle between the start of the flight and the line to the target.</param>
    public static Vector3 Velocity(Vector3 from, Vector3 aim, float range, float degrees)
    {
        float speed = MathF.Sqrt(range * Physics.Gravity.Length() / MathF.Sin(2 * degrees * WorldSpace.RadiansPerDegree));
        Vector3 direction = (aim - from).Normalized();
        return Vector3.Transform(direction, WorldSpace.CreateRotation(Vector3.Cross(direction, WorldSpace.Up), degrees)) * speed;
    }
}
