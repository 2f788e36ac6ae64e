using System.Numerics;
using Engine;

namespace Game;

/// <summary>Spins coins, letters and some pickups about their own vertical axis while a run is on.</summary>
public sealed class QEL_CoinRotation : Component
{
    private const float Height = 0.09f, BeatsAUnit = 2.6f, BeatsASecond = 5;

    public float RotateSpeed = 20;

    private MeshView? coin;

    public override void Started() =>
        coin = Object.Tag == QEL_Constants.Tag_Coin ? Object.AllBelow<MeshView>().FirstOrDefault(static view => view.Shade == 0) : null;

    public override void FrameStep()
    {
        if (!QEL_Hero.RunActive) return;
        Object.Turn(Space.Up, RotateSpeed * Clock.Frame * 6);
        coin?.Lift = Height * Wave(Object.Position);
    }

    // A wave runs through a row of coins: level, they would hide each other and be one yellow stick.
    private static float Wave(Vector3 at) => (float)Math.Sin((at.X + at.Z) * BeatsAUnit + Clock.Now * BeatsASecond);
}
