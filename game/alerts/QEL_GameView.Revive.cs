using System.Numerics;

namespace Game;

// A crashed run becomes a running one again.
public sealed partial class QEL_GameView
{
    /// <summary>Puts the hero back on his feet, for keys or for a video; the countdown follows. Whoever calls has counted the keys.</summary>
    public static void UsekeyButEvent(bool bKey)
    {
        if (pHero.pQelCamControl?.pCamFollow is { } camera) camera.CamdistFrmTarget = 1;
        if (bKey) Purse.Pay(Currency.Key, QEL_Constants.nNoOfKeysToRevive, static () => QEL_Constants.nNoOfKeysToRevive *= 2);
        pHero.AdjustShadowPosition();
        pHero.bUseKey = true;
        QEL_Constants.fUseKeyCountDownStrtTime = QEL_Hero.Now;

        show(SaveMeAlertCanvas, false);
        setScreenMode(ScreenModes.Screen_CountDownScreen);
        QEL_AnimStatesCntrler.HeroAnimator?.Play("Idle");
        if (pHero.isAIplayerAvailable) QEL_AIPlayer.pAIPlayerAnimController?.AIHeroAnimator?.Play("Idle");

        pHero.returnFromAccident();
        if (Race.bMultiPlayerMode) pHero.countDownChange(); // the others don't wait: he runs at once
        else
        {
            pHero.playSound(SoundIdx.Sound_Countdown);
            CanvasManager.enableCanvas((int)CanvasName.CountDownCanvas, true);
        }
    }

    /// <summary>The player doesn't want to be revived, or can't be.</summary>
    public static void surviveCloseButEvents()
    {
        QEL_Hero.giveUp();
        if (Race.bEndlessRunMode) Race.bEndlessRunModeGameover = true;
    }
}

public sealed partial class QEL_Hero
{
    // He has run into something, and his body is half inside.
    private const float StandsFree = 0.15f;

    /// <summary>Shows the alleys beside his own again, and sets him on his feet: before what he ran into, or over the pit.</summary>
    internal void returnFromAccident()
    {
        if (PlayerObj is { InAlley: true } p) p.Show_AdjStreets(p.currentPathIndex, p.bTraverseReverse);
        bool inPit = State == Human_Animation_Types.Human_Anim_Pit;
        State = Human_Animation_Types.Human_Anim_Idle; // or his body would fall once more
        if (!inPit)
        {
            stepBack(StandsFree);
            return;
        }

        wear(pHeroTransperent_Material);
        player.LocalScale = Vector3.One;
        player.Position = nextExpectedPos;
        QEL_AnimStatesCntrler.HeroAnimator?.Play("Idle", 0, 0.35f);
    }
}
