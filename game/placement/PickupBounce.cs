using System.Numerics;
using Engine;

namespace Game;

/// <summary>Lets a pick-up bounce, each time a little lower. Every four seconds it starts again at full height.</summary>
public sealed class PickupBounce : GameComponent
{
    internal const float BounceHeight = 0.1f, BouncesPerSecond = 0.75f, HeightDecayPerSecond = 0.25f, CycleSeconds = 4;

    private float elapsedSeconds;
    private float? startHeight;

    /// <summary>Starts the bouncing again at full height after the object has been moved.</summary>
    internal void RestartBouncing()
    {
        startHeight = null;
        elapsedSeconds = 0;
    }

    public override void FrameStep()
    {
        if (!IsHeroRunning) return;
        Vector3 position = Object.Position;
        startHeight ??= position.Y;
        float bounceHeight = CalculateBounceHeight(elapsedSeconds, BounceHeight, BouncesPerSecond, HeightDecayPerSecond);
        Object.Position = position with { Y = startHeight.Value + bounceHeight };
        elapsedSeconds += Clock.DeltaTime;
        if (elapsedSeconds > CycleSeconds) elapsedSeconds = 0;
    }

    private static float CalculateBounceHeight(float elapsedSeconds, float amplitude, float bouncesPerSecond, float heightDecayPerSecond) =>
        MathF.Abs(MathF.Sin(elapsedSeconds * bouncesPerSecond * 3.14f * 2)) * amplitude / MathF.Exp(elapsedSeconds * heightDecayPerSecond);
}
