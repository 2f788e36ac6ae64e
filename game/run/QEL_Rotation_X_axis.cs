using Engine;

namespace Game;

/// <summary>Rotates a pinwheel, a barber's pole or a windmill while a run is active.</summary>
public sealed class QEL_Rotation_X_axis : Component
{
    public float RotateSpeed = 30;

    public override void FrameStep()
    {
        if (QEL_Hero.HasRunStarted && QEL_Hero.IsRobberyOver
            && !QEL_Hero.IsRunPaused && !QEL_Hero.IsRunOver && !QEL_Hero.IsRobberCaught)
            Object.Rotate(WorldSpace.Forward, RotateSpeed * Clock.DeltaTime * 8);
    }
}
