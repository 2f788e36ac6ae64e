using System.Numerics;

namespace Game;

/// <summary>Animates a coin that flies to the hero's hand.</summary>
public sealed partial class QEL_CoinAnimation(Vector3 strt, Vector3 centre, Vector3 end, float strTime)
{
    public Vector3 StartPosition = strt, ControlPoint = centre, EndPosition = end;
    public float Progress = strTime;
}
