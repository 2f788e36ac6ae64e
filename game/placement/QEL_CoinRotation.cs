using Engine;

namespace Game;

/// <summary>Spins coins, letters and some pickups about their own vertical axis while a run is on.</summary>
public sealed class QEL_CoinRotation : Component
{
    public float RotateSpeed = 20;

    public override void FrameStep()
    {
        if (QEL_Hero.RunActive) Object.Turn(Space.Up, RotateSpeed * Clock.Frame * 6);
    }
}
