using Engine;

namespace Game;

/// <summary>Spins coins, letters and some pickups about their own vertical axis while a run is on.</summary>
[Awaited]
public sealed class QEL_CoinRotation : Component
{
    public float RotateSpeed = 20;
}
