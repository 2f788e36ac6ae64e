namespace Game;

// A run is held, and goes on.
public sealed partial class QEL_GameView
{
    /// <summary>The pause button of the run display.</summary>
    public void HS_Pause()
    {
        if (!InRun) return;
        pHero.playSound(SoundIdx.Sound_ButtonClick);
        openPause();
    }

    /// <summary>The system, or the race's display, pauses a run.</summary>
    public static void pauseButtonEvents()
    {
        if (!Race.bMultiPlayerMode)
        {
            openPause();
            return;
        }
        stopRun();
        show(CanMultiPlayerGameQuitCanvas, true);
    }

    internal static void openPause()
    {
        stopRun();
        show(PauseButtonCanvas, false);
        show(PauseAlertCanvas, true);
    }

    private static void stopRun()
    {
        setScreenMode(ScreenModes.Screen_PauseScreen);
        QEL_Constants.fPauseScreenStrtTime = ExplainsBringBack ? fBringBack_Demo__TaptoContinue_StartTime : QEL_Hero.Now; // it stands since then
        pHero.hold(true);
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

    /// <summary>Holds the run for a hint or a card, or lets it go on. The screen stays.</summary>
    public static void freezeGame(bool flag) => pHero.hold(flag);
}
