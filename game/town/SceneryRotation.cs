using Engine;

namespace Game;

/// <summary>Rotates a pinwheel, a barber's pole or a windmill while a run is active.</summary>
public sealed class SceneryRotation : GameComponent
{
    public float RotateSpeed = 30;

    public override void FrameStep()
    {
        // Tools also show the object without a hero.
        if (PelloranGame.Current is { Run.HasStarted: true, Town.Robbery.IsOver: true, Run.IsOver: false, Run.CurrentRun.IsRobberCaught: false } && !Physics.IsPaused)
            Object.Rotate(WorldSpace.Forward, RotateSpeed * Clock.DeltaTime * 8);
    }
}
