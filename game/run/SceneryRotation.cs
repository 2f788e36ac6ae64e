using Engine;

namespace Game;

/// <summary>Rotates a pinwheel, a barber's pole or a windmill while a run is active.</summary>
public sealed class SceneryRotation : Component
{
    public float RotateSpeed = 30;

    public override void FrameStep()
    {
        // Tools also show the object without a hero.
        if (GameView.Hero is { HasRunStarted: true, Robbery.IsOver: true, IsRunOver: false, CurrentRun.IsRobberCaught: false } && !Hero.IsRunPaused)
            Object.Rotate(WorldSpace.Forward, RotateSpeed * Clock.DeltaTime * 8);
    }
}
