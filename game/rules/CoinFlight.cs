using System.Numerics;
using Engine;

namespace Game;

/// <summary>The curve on which a coin flies to the hero's hand, or a bag to the ground.</summary>
public sealed partial class CoinFlight(Vector3 startPosition, Vector3 controlPoint, Vector3 endPosition, float progress)
{
    public Vector3 StartPosition = startPosition, ControlPoint = controlPoint, EndPosition = endPosition;

    /// <summary>The progress of the flight, from 0 to 1.</summary>
    public float Progress = progress;

    internal Vector3 Position => EasingFunctions.GetBezierPoint(StartPosition, ControlPoint, EndPosition, Progress);

    /// <summary>Moves the flight on for one frame.</summary>
    internal void Advance(float flightsPerSecond) => Progress = Math.Min(1, Progress + Clock.DeltaTime * flightsPerSecond);
}
