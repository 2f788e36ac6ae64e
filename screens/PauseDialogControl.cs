using Engine;

namespace Game;

/// <summary>
/// Opens the pause dialog of a run, and starts the countdown after it. <see cref="PauseControl"/> pauses and continues the run itself. Each run has its
/// own instance.
/// </summary>
internal sealed class PauseDialogControl(Run run, Screens screens)
{
    /// <summary>Pauses the run when the back key (Escape) is released, unless a dialog has already handled the key.</summary>
    public void PauseRunOnBackKey()
    {
        if (!Input.WasBackKeyReleased || !screens.IsInRun) return;

        if (run.IsRace && screens.CurrentScreen == GameScreen.InRun)
        {
            Input.TryConsumeBackKey();
            OpenPauseDialog();
            return;
        }
        if (!screens.PauseDialog.IsAnimationFinished()) return;

        Input.TryConsumeBackKey();
        run.Sounds.PlayClick();
        OpenPauseDialog();
    }

    /// <summary>Pauses the run and opens the pause dialog. In a race, opens the dialog that asks whether to quit.</summary>
    public void OpenPauseDialog()
    {
        screens.ChangeScreen(GameScreen.Pause);
        run.PauseControl.SetRunAndSoundsPaused(true);
    }

    public void StartResumeCountdown()
    {
        screens.ChangeScreen(GameScreen.Countdown);
        run.PauseControl.RequestResume();
        run.Sounds.Play(SoundEffect.Countdown);
        RunPanels.SetPanelVisible(RunPanel.Countdown, true);
    }
}
