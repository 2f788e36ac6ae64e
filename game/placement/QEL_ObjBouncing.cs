using System.Numerics;
using Engine;

namespace Game;

/// <summary>Lets a pick-up bounce, each time a little lower. Every four seconds it starts again at full height.</summary>
public sealed class QEL_ObjBouncing : Component
{
    private const float BounceHeight = 0.1f, BouncesPerSecond = 0.75f, HeightDecay = 0.25f;

    private bool hasStartHeight;

    public float bounceAnimTime, bounceTotAnimTime = 4, startY, yDiff;

    /// <summary>Starts the bouncing again at full height after the object has been moved.</summary>
    internal void RestartBouncing()
    {
        hasStartHeight = false;
        bounceAnimTime = 0;
    }

    public override void FrameStep()
    {
        if (!QEL_Hero.IsRunActive) return;
        Vector3 position = Object.Position;
        if (!hasStartHeight)
        {
            startY = position.Y;
            hasStartHeight = true;
        }
        yDiff = sineBounce(bounceAnimTime, BounceHeight, BouncesPerSecond, HeightDecay);
        Object.Position = position with { Y = startY + yDiff };
        bounceAnimTime += Clock.DeltaTime;
        if (bounceAnimTime > bounceTotAnimTime) bounceAnimTime = 0;
    }

    public static float sineBounce(float t, float amplitude, float frequency, float decay) =>
        MathF.Abs(MathF.Sin(t * frequency * 3.14f * 2)) * amplitude / MathF.Exp(t * decay);
}
