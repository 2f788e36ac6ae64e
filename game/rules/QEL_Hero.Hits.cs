using Engine;

namespace Game;

// What ends a run.
public sealed partial class QEL_Hero
{
    /// <summary>A hit ends the run. The flag tells how he falls: 1 on his back, 2 with a spin, 3 he bumps and stops.</summary>
    public void GameOver_AnimationSelection(int flag)
    {
        State = Human_Animation_Types.Human_Anim_Hit;
        bGameOver = true;
        if (InLesson && nMissionID is 3 or 4) bMissionManualEnding = true;
        if (!QEL_GameView.bOutOfEnergyTextAlert)
        {
            Animator body = QEL_AnimStatesCntrler.HeroAnimator!;
            switch (flag)
            {
                case 1: body.Play("FallBack"); break;
                case 2: body.Play("360SpinDeath"); break;
                case 3:
                    body.Replace("crash", "bump");
                    body.Play("RunToStop");
                    break;
                default: State = Human_Animation_Types.Human_Anim_GameOver; break;
            }
        }
        gameoverHideItems();
    }
}
