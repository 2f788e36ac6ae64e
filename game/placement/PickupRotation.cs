using System.Numerics;
using Engine;

namespace Game;

/// <summary>Rotates coins, letters and some other pick-ups about their vertical axis during a run.</summary>
public sealed class PickupRotation : GameComponent
{
    private const float WaveAmplitude = 0.09f, RadiansPerUnit = 2.6f, RadiansPerUnitRun = 1.7f;

    /// <summary>The speed in revolutions per minute.</summary>
    public float RotateSpeed = 20;

    /// <summary>The height above its object at which a coin is drawn in the middle of the wave.</summary>
    internal float CoinHeightOffset { get; set; }

    private MeshRenderer? coinRenderer;

    public override void OnStarted() =>
        coinRenderer = Object.Tag == Constants.CoinTag
            ? Object.FindAllInChildren<MeshRenderer>().FirstOrDefault(static renderer => renderer.BlobShadowWidth == 0) : null;

    public override void FrameStep()
    {
        if (!IsHeroRunning) return;
        Object.Rotate(WorldSpace.Up, RotateSpeed * Clock.DeltaTime * 6);
    }

    // A late step, because it also runs for coins that were shown in this frame. Otherwise they would be drawn once at the height of their last
    // place.
    public override void LateFrameStep()
    {
        if (GameWorld.Current is null) return; // a tool shows the object without the game
        coinRenderer?.HeightOffset = CoinHeightOffset + WaveAmplitude * GetWaveHeight(Object.Position);
    }

    // Returns the height of a coin in a wave that runs through the row. At equal heights, the coins would hide each other. The wave depends on the
    // distance that the hero has run, not on the time, so that no coin jumps when the run continues after a pause.
    private static float GetWaveHeight(Vector3 position) =>
        (float)Math.Sin((position.X + position.Z) * RadiansPerUnit + Hero.Path.DistanceRun * RadiansPerUnitRun);
}
