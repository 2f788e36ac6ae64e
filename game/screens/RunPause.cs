using Engine;

namespace Game;

/// <summary>Pauses a run and opens the pause dialog, and continues the run with a countdown.</summary>
internal sealed class RunPause(PelloranGame game)
{
    private Screens Screens => game.Screens;
    private Run Run => game.Run;
    private Sounds Sounds => game.Sounds;

    /// <summary>Pauses the run when the back key (Escape) is released, unless a dialog has already handled the key.</summary>
    public void PauseRunOnBackKey()
    {
        if (!Input.WasBackKeyReleased || !Screens.IsInRun) return;

        if (Run.IsRace && Screens.CurrentScreen == GameScreen.InRun)
        {
            Input.TryConsumeBackKey();
            OpenPauseOrQuitDialog();
            return;
        }
        if (!Screens.PauseDialog.IsAnimationFinished()) return;

        Input.TryConsumeBackKey();
        Sounds.PlayClick();
        OpenPauseDialog();
    }

    /// <summary>Pauses the run and opens the pause dialog. In a race, opens the dialog that asks whether to quit.</summary>
    public void OpenPauseOrQuitDialog()
    {
        if (!game.RaceManager.CurrentRace.IsInRace)
        {
            OpenPauseDialog();
            return;
        }
        PauseRun();
        game.RaceManager.ShowQuitRaceDialog();
    }

    public void OpenPauseDialog()
    {
        PauseRun();
        RunPanels.GetPanel(RunPanel.PauseButton).IsActive = false;
        Screens.PauseDialog.Show();
    }

    /// <summary>Opens the pause dialog again when the player returns to it from the shop or the lucky wheel.</summary>
    public void ReopenPauseDialog()
    {
        Screens.PauseDialog.Show();
        Screens.ChangeScreen(GameScreen.Pause);
        Screens.LuckyWheel.Hide();
    }

    private void PauseRun()
    {
        Screens.ChangeScreen(GameScreen.Pause);
        Run.Continuation.SetRunAndSoundsPaused(true);
    }

    public void StartResumeCountdown()
    {
        Screens.ChangeScreen(GameScreen.Countdown);
        Screens.PauseDialog.Hide();
        Run.Continuation.RequestResume();
        Sounds.Play(SoundEffect.Countdown);
        RunPanels.SetPanelVisible(RunPanel.Countdown, true);
    }
}
