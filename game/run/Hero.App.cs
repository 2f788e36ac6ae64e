using Engine;

namespace Game;

// Reactions to the back key, and to a window that closes or loses the focus.
public sealed partial class Hero
{
    /// <summary>
    /// Whether the player has lost a life by switching to another window during a run. He gets it back on return, but not if he closes the game
    /// instead.
    /// </summary>
    private bool isLifeTakenForLeaving;

    private bool LeavingCostsLife =>
        FailureCostsLife
        && (GameView.CurrentScreenProperties.LeavingMayCostLife || IsPausedOnOtherScreen || GameView.IsLossReasonShown);

    /// <summary>Whether a run is paused while the player visits another screen, such as the shop.</summary>
    private static bool IsPausedOnOtherScreen => IsRunPaused && !GameView.CurrentScreenProperties.BelongsToRun;

    public override void OnAppInBackground()
    {
        if (Lives is null) return; // the game is still starting

        if (GameView.Multiplayer.Controller is { HasRaceStarted: true }) // a race continues without the player
        {
            SaveData.GetInstance().Save();
            return;
        }
        isLifeTakenForLeaving = LeavingCostsLife && Lives.LifeCount > 0;
        if (isLifeTakenForLeaving) Wallet.Remove(Currency.Life, 1);
        Reminders.Update();
        Services.Reminders.OnAppInBackground();
        if (GameView.IsInRun)
        {
            RunPause.OpenPauseOrQuitDialog();
            PauseDialog.PauseDialogAnimation?.SkipToEnd();
        }
        SaveData.GetInstance().Save();
        Clock.TimeScale = 0;
    }

    public override void OnAppInForeground()
    {
        Clock.TimeScale = 1;
        if (Lives is null) return;

        Services.Reminders.OnAppInForeground();
        OnReturnToGame();
        if (isLifeTakenForLeaving) Wallet.Add(Currency.Life, 1);
        isLifeTakenForLeaving = false;
    }

    public override void OnAppQuitting()
    {
        if (Lives is null) return;
        // The calls below take a life if the result costs one. Return the life that was taken for leaving, so that the player doesn't lose two.
        if (isLifeTakenForLeaving && (IsWinUnsaved || IsLossUnsaved)) Wallet.Add(Currency.Life, 1);
        if (IsWinUnsaved) RunScore.SaveWonMission();
        else if (IsLossUnsaved) SaveLoss();
        else if (RobberCatch.IsUnsaved) RobberCatch.FinishAndSave();
        else if (IsInRace) RunScore.PayRaceCoins();
        Reminders.Update();
        Services.Reminders.OnAppInBackground();
    }

    /// <summary>Pauses the run when the back key is pressed, unless a dialog has already handled the key.</summary>
    private void HandleBackKey()
    {
        if (!Input.WasBackKeyReleased || !GameView.IsInRun) return;

        if (IsInRace && GameView.CurrentScreen == GameScreen.InRun)
        {
            Input.ConsumeBackKey();
            RunPause.OpenPauseOrQuitDialog();
            return;
        }
        if (!PauseDialog.IsAnimationFinished()) return;

        Input.ConsumeBackKey();
        PlayClickSound();
        RunPause.OpenPauseDialog();
    }
}
