namespace Game;

// Pauses and continues a run.
public sealed partial class GameView
{
    /// <summary>Handles the pause button, which is visible during a run.</summary>
    public void Pause()
    {
        if (!IsInRun) return;
        Hero.PlayClickSound();
        OpenPauseDialog();
    }

    /// <summary>Pauses the run and opens the pause dialog. In a race, opens the dialog that asks whether to quit.</summary>
    internal static void OpenPauseOrQuitDialog()
    {
        if (!RaceData.IsInRace)
        {
            OpenPauseDialog();
            return;
        }
        PauseRun();
        Multiplayer.ShowQuitDialog();
    }

    internal static void OpenPauseDialog()
    {
        PauseRun();
        SetVisible(RunPanels.GetPanel(RunPanel.PauseButton), false);
        SetVisible(PauseDialog, true);
    }

    /// <summary>Opens the pause dialog again when the player returns to it from the shop or the lucky wheel.</summary>
    internal static void ReturnToPauseDialog()
    {
        SetVisible(PauseDialog, true);
        ChangeScreen(GameScreen.Pause);
        SetLuckyWheelVisible(false);
    }

    private static void PauseRun()
    {
        ChangeScreen(GameScreen.Pause);
        // The explanation of the small map also pauses the run. In this case, the pause began with the explanation.
        Hero.PauseStartTime = BringBackDisplay.ExplanationStartTime ?? Hero.GameTime;
        Hero.SetRunPaused(true);
    }

    internal static void StartResumeCountdown()
    {
        ChangeScreen(GameScreen.Countdown);
        SetVisible(PauseDialog, false);
        Hero.IsResuming = true;
        Hero.PlaySound(SoundEffect.Countdown);
        RunPanels.SetPanelVisible(RunPanel.Countdown, true);
    }
}
