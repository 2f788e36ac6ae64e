using Engine;

namespace Game;

/// <summary>Rotates a pinwheel, a barber's pole or a windmill while a run is active.</summary>
public sealed class SceneryRotation : Component
{
    public float RotateSpeed = 30;

    public override void FrameStep()
    {
        if (GameView.Hero.HasRunStarted && GameView.Hero.Robbery.IsOver
            && !Hero.IsRunPaused && !GameView.Hero.IsRunOver && !GameView.Hero.CurrentRun.IsRobberCaught)
            Object.Rotate(WorldSpace.Forward, RotateSpeed * Clock.DeltaTime * 8);
    }
}
