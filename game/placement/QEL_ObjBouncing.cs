using System.Numerics;
using Engine;

namespace Game;

/// <summary>Lets a pick-up bounce, each time a little lower. Every four seconds it starts again at full height.</summary>
public sealed partial class QEL_ObjBouncing : Component
{
    private const float BounceHeight = 0.1f, BouncesPerSecond = 0.75f, HeightDecay = 0.25f;

    private bool hasStartHeight;

    public float ElapsedSeconds, CycleSeconds = 4, StartHeight, HeightOffset;

    /// <summary>Starts the bouncing again at full height after the object has been moved.</summary>
    internal void RestartBouncing()
    {
        hasStartHeight = false;
        ElapsedSeconds = 0;
    }

    public override void FrameStep()
    {
        if (!QEL_Hero.IsRunActive) return;
        Vector3 position = Object.Position;
        if (!hasStartHeight)
        {
            StartHeight = position.Y;
            hasStartHeight = true;
        }
        HeightOffset = CalculateBounceHeight(ElapsedSeconds, BounceHeight, BouncesPerSecond, HeightDecay);
        Object.Position = position with { Y = StartHeight + HeightOffset };
        ElapsedSeconds += Clock.DeltaTime;
        if (ElapsedSeconds > CycleSeconds) ElapsedSeconds = 0;
    }

    private static float CalculateBounceHeight(float t, float amplitude, float frequency, float decay) =>
        MathF.Abs(MathF.Sin(t * frequency * 3.14f * 2)) * amplitude / MathF.Exp(t * decay);
}
