namespace Game;

// Pauses a run and continues it.
public sealed partial class QEL_GameView
{
    /// <summary>Called by the pause button on the display of a run.</summary>
    public void HS_Pause()
    {
        if (!InRun) return;
        pHero.playSound(SoundIdx.Sound_ButtonClick);
        openPauseDialog();
    }

    /// <summary>Pauses a run, for example when the player leaves the window. In a race, asks whether he wants to quit.</summary>
    public static void pauseButtonEvents()
    {
        if (!Race.bMultiPlayerMode)
        {
            openPauseDialog();
            return;
        }
        pauseRun();
        show(CanMultiPlayerGameQuitCanvas, true);
    }

    internal static void openPauseDialog()
    {
        pauseRun();
        show(PauseButtonCanvas, false);
        show(PauseAlertCanvas, true);
    }

    private static void pauseRun()
    {
        setScreenMode(ScreenModes.Screen_PauseScreen);
        // During the explanation of the small map, the run has already stood still since its start.
        QEL_Constants.fPauseScreenStrtTime = IsExplainingMap ? fBringBack_Demo__TaptoContinue_StartTime : QEL_Hero.Now;
        pHero.setPaused(true);
    }

    public static void ResumeButtonEvents()
    {
        setScreenMode(ScreenModes.Screen_CountDownScreen);
        show(PauseAlertCanvas, false);
        pHero.bCanResume = true;
        pHero.playSound(SoundIdx.Sound_Countdown);
        QEL_Constants.fResumeCountDownStartTime = QEL_Hero.Now;
        CanvasManager.enableCanvas((int)CanvasName.CountDownCanvas, true);
    }

    /// <summary>Pauses the run for a hint or a dialog, or continues it. The screen mode doesn't change.</summary>
    public static void freezeGame(bool flag) => pHero.setPaused(flag);
}
