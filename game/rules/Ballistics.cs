using System.Numerics;
using Engine;

namespace Game;

/// <summary>Calculates the flight of balls and bottles towards the running robber.</summary>
public static class Ballistics
{
    /// <summary>The minimum flight distance of a ball or bottle, in scene units.</summary>
    public const float MinFlightDistance = 0.5f;

    /// <summary>
    /// Returns the distance at which the hero aims. It is slightly shorter than the real distance, so that the throw hits the robber.
    /// </summary>
    /// <param name="targetDistance">The distance to the place where the robber will be when the ball or bottle arrives.</param>
    public static float CalculateAimDistance(float targetDistance) => targetDistance - targetDistance switch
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
    /// <param name="robberDistance">How far the robber is ahead of the hero.</param>
    /// <param name="elevationDegrees">The angle of the throw above the horizontal.</param>
    public static float CalculateFlightSeconds(float robberDistance, float robberSpeed, float elevationDegrees)
    {
        // The robber runs on during the flight, so flight time and distance depend on each other. A few iterations are exact enough.
        float flightSeconds = 0.5f, secondsSquaredPerUnit = 2 * MathF.Tan(elevationDegrees * WorldSpace.RadiansPerDegree) / Physics.Gravity.Length();
        for (int iteration = 0; iteration < 4; iteration++)
            flightSeconds = MathF.Sqrt((robberDistance + robberSpeed * flightSeconds) * secondsSquaredPerUnit);
        return flightSeconds;
    }

    /// <summary>Returns the start velocity of a ball or bottle for the given flight distance.</summary>
    /// <param name="targetPosition">The target. It only defines the direction.</param>
    /// <param name="flightDistance">The distance to fly.</param>
    /// <param name="elevationDegrees">The start angle above the line to the target.</param>
    public static Vector3 CalculateStartVelocity(Vector3 startPosition, Vector3 targetPosition, float flightDistance, float elevationDegrees)
    {
        float speed = MathF.Sqrt(flightDistance * Physics.Gravity.Length() / MathF.Sin(2 * elevationDegrees * WorldSpace.RadiansPerDegree));
        Vector3 direction = (targetPosition - startPosition).Normalized();
        return Vector3.Transform(direction, WorldSpace.CreateRotation(Vector3.Cross(direction, WorldSpace.Up), elevationDegrees)) * speed;
    }
}
