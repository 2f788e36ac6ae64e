using System.Numerics;

namespace Game;

/// <summary>Animates a coin that flies to the hero's hand.</summary>
public sealed partial class CoinFlight(Vector3 startPosition, Vector3 controlPoint, Vector3 endPosition, float progress)
{
    public Vector3 StartPosition = startPosition, ControlPoint = controlPoint, EndPosition = endPosition;
    public float Progress = progress;
}
