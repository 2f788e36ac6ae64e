using Engine;

namespace Game;

/// <summary>Rotates a pinwheel, a barber's pole or a windmill while a run is active.</summary>
public sealed class QEL_Rotation_X_axis : Component
{
    public float RotateSpeed = 30;

    public override void FrameStep()
    {
        if (QEL_Hero.bStrtButton && QEL_Hero.bRobbingSceneFinished
            && !QEL_Hero.bPauseButton && !QEL_Hero.bGameOver && !QEL_Hero.bLevelUp)
            Object.Rotate(WorldSpace.Forward, RotateSpeed * Clock.DeltaTime * 8);
    }
}
