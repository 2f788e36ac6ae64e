using System.Numerics;
using Engine;

namespace Game;

/// <summary>The curve on which a coin flies to the hero's hand, or a bag to the ground.</summary>
public sealed class FlightCurve(Vector3 startPosition, Vector3 controlPoint, Vector3 endPosition, float progress)
{
    private Vector3 startPosition = startPosition, controlPoint = controlPoint, endPosition = endPosition;
    private float progress = progress; // from 0 to 1

    internal Vector3 Position => EasingFunctions.GetBezierPoint(startPosition, controlPoint, endPosition, progress);
    internal bool HasArrived => progress >= 1;

    /// <summary>Lets the flight end at another position, because its destination has moved.</summary>
    internal void Redirect(Vector3 newEndPosition) => endPosition = newEndPosition;

    /// <summary>Moves the flight on for one frame.</summary>
    internal void AdvanceOneFrame(float progressPerSecond) => progress = Math.Min(1, progress + Clock.DeltaTime * progressPerSecond);
}
