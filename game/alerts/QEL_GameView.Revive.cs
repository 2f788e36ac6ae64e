using System.Numerics;

namespace Game;

// Revive: lets the hero continue after a fall.
public sealed partial class QEL_GameView
{
    /// <summary>
    /// Revives the hero and starts the countdown. The caller has to make sure that the player has enough keys.
    /// </summary>
    /// <param name="bKey">Whether the player pays with keys. If false, the player has watched a video instead.</param>
    public static void UsekeyButEvent(bool bKey)
    {
        if (pHero.pQelCamControl?.pCamFollow is { } camFollow) camFollow.CamdistFrmTarget = 1;
        if (bKey) Wallet.TryPay(Currency.Key, QEL_Constants.nNoOfKeysToRevive, static () => QEL_Constants.nNoOfKeysToRevive *= 2);
        pHero.AdjustShadowPosition();
        pHero.bUseKey = true;
        QEL_Constants.fUseKeyCountDownStrtTime = QEL_Hero.GameTime;

        SetVisible(SaveMeAlertCanvas, false);
        setScreenMode(ScreenModes.Screen_CountDownScreen);
        QEL_AnimStatesCntrler.HeroAnimator?.Play("Idle");
        if (pHero.isAIplayerAvailable) QEL_AIPlayer.pAIPlayerAnimController?.AIHeroAnimator?.Play("Idle");

        pHero.LeaveObstacleOrPit();
        if (RaceData.bMultiPlayerMode) pHero.countDownChange(); // no countdown in a race, because the others don't wait
        else
        {
            pHero.playSound(SoundIdx.Sound_Countdown);
            CanvasManager.enableCanvas((int)CanvasName.CountDownCanvas, true);
        }
    }

    /// <summary>Ends the run as lost, because no revive was offered or the time to accept it is over.</summary>
    public static void surviveCloseButEvents()
    {
        QEL_Hero.MakeLossFinal();
        if (RaceData.bEndlessRunMode) RaceData.bEndlessRunModeGameover = true;
    }
}

public sealed partial class QEL_Hero
{
    // Moves the revived hero back, so that his body isn't partly inside the obstacle.
    private const float ReviveStepBackDistance = 0.15f;

    /// <summary>Moves the fallen hero back in front of the obstacle, or out of the pit.</summary>
    internal void LeaveObstacleOrPit()
    {
        if (PlayerObj is { IsInAlley: true } runner) runner.Show_AdjStreets(runner.currentPathIndex, runner.bTraverseReverse);
        bool hasFallenIntoPit = AnimationState == Human_Animation_Types.Human_Anim_Pit;
        AnimationState = Human_Animation_Types.Human_Anim_Idle; // otherwise the fall would be animated again
        if (!hasFallenIntoPit)
        {
            MoveHeroBack(ReviveStepBackDistance);
            return;
        }

        SetHeroMaterial(pHeroTransperent_Material);
        player.LocalScale = Vector3.One;
        player.Position = nextExpectedPos;
        QEL_AnimStatesCntrler.HeroAnimator?.Play("Idle", 0, 0.35f);
    }
}
