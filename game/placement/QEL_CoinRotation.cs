using System.Numerics;
using Engine;

namespace Game;

/// <summary>Rotates coins, letters and some other pick-ups about their vertical axis during a run.</summary>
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

    // Returns the height of a coin in a wave that runs through the row. At equal
    // heights, the coins would hide each other and look like a yellow stick.
    private static float Wave(Vector3 position) => (float)Math.Sin((position.X + position.Z) * BeatsAUnit + Clock.Now * BeatsASecond);
}
