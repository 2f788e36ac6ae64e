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
            OpenPauseDialog();
            return;
        }
        if (!Screens.PauseDialog.IsAnimationFinished()) return;

        Input.TryConsumeBackKey();
        Sounds.PlayClick();
        OpenPauseDialog();
    }

    /// <summary>Pauses the run and opens the pause dialog. In a race, opens the dialog that asks whether to quit.</summary>
    public void OpenPauseDialog()
    {
        Screens.ChangeScreen(GameScreen.Pause);
        Run.Continuation.SetRunAndSoundsPaused(true);
    }

    public void StartResumeCountdown()
    {
        Screens.ChangeScreen(GameScreen.Countdown);
        Run.Continuation.RequestResume();
        Sounds.Play(SoundEffect.Countdown);
        RunPanels.SetPanelVisible(RunPanel.Countdown, true);
    }
}
