using Engine;

namespace Game;

/// <summary>Rotates a pinwheel, a barber's pole or a windmill while a run is active.</summary>
public sealed class SceneryRotation : GameComponent
{
    public float RotateSpeed = 30;

    public override void FrameStep()
    {
        if (IsHeroRunning) Object.Rotate(WorldSpace.Forward, RotateSpeed * Clock.DeltaTime * 8);
    }
}
