namespace Game;

// Pauses and continues a run.
public sealed partial class QEL_GameView
{
    /// <summary>Handles the pause button, which is visible during a run.</summary>
    public void HS_Pause()
    {
        if (!IsInRun) return;
        pHero.PlayClickSound();
        OpenPauseDialog();
    }

    /// <summary>Pauses the run and opens the pause dialog. In a race, opens the dialog that asks whether to quit.</summary>
    public static void pauseButtonEvents()
    {
        if (!RaceData.bMultiPlayerMode)
        {
            OpenPauseDialog();
            return;
        }
        PauseRun();
        SetVisible(CanMultiPlayerGameQuitCanvas, true);
    }

    internal static void OpenPauseDialog()
    {
        PauseRun();
        SetVisible(PauseButtonCanvas, false);
        SetVisible(PauseAlertCanvas, true);
    }

    /// <summary>Opens the pause dialog again when the player returns to it from the shop or the lucky wheel.</summary>
    internal static void ReturnToPauseDialog()
    {
        SetVisible(PauseAlertCanvas, true);
        setScreenMode(ScreenModes.Screen_PauseScreen);
        LuckyWheel_Setup(false);
    }

    private static void PauseRun()
    {
        setScreenMode(ScreenModes.Screen_PauseScreen);
        // The explanation of the small map also pauses the run. In this case, the pause began with the explanation.
        QEL_Constants.fPauseScreenStrtTime = IsExplainingMap ? fBringBack_Demo__TaptoContinue_StartTime : QEL_Hero.GameTime;
        pHero.SetRunPaused(true);
    }

    public static void ResumeButtonEvents()
    {
        setScreenMode(ScreenModes.Screen_CountDownScreen);
        SetVisible(PauseAlertCanvas, false);
        pHero.bCanResume = true;
        pHero.playSound(SoundIdx.Sound_Countdown);
        QEL_Constants.fResumeCountDownStartTime = QEL_Hero.GameTime;
        CanvasManager.enableCanvas((int)CanvasName.CountDownCanvas, true);
    }

    /// <summary>Pauses or continues the run without changing the screen mode, for example for a hint.</summary>
    public static void freezeGame(bool flag) => pHero.SetRunPaused(flag);
}
