using Engine;

namespace Game;

/// <summary>A pinwheel, a barber's pole, a windmill: it turns while a run is on.</summary>
public sealed class QEL_Rotation_X_axis : Component
{
    public float RotateSpeed = 30;

    public override void FrameStep()
    {
        if (QEL_Hero.bStrtButton && QEL_Hero.bRobbingSceneFinished
            && !QEL_Hero.bPauseButton && !QEL_Hero.bGameOver && !QEL_Hero.bLevelUp)
            Object.Turn(Space.Ahead, RotateSpeed * Clock.Frame * 8);
    }
}
