using Engine;

namespace Game;

/// <summary>Reacts to a window that closes or loses the focus.</summary>
internal sealed class AppEvents(PelloranGame game)
{
    /// <summary>
    /// Whether the player has lost a life by switching to another window during a run. The player gets the life back on return, but not after closing
    /// the game instead.
    /// </summary>
    private bool isLifeTakenForLeavingApp;

    private bool LeavingAppCostsLife =>
        game.Run.LifeLoss.CanFailureCostLife
        && (game.Screens.CurrentScreenProperties.LeavingGameMayCostLife || IsRunPausedOnOtherScreen || game.Run.LossStage == LossStage.ReasonShown);

    /// <summary>Whether a run is paused while the player visits another screen, such as the shop.</summary>
    private bool IsRunPausedOnOtherScreen => Physics.IsPaused && !game.Screens.CurrentScreenProperties.BelongsToRun;

    /// <summary>
    /// Lets the game continue while the player uses another window: until the home screen is ready, during a race, because the other racers don't wait,
    /// and while the result of a race shows the reward. Called in each frame.
    /// </summary>
    public void DecideWhetherGameRunsInBackground() =>
        App.RunsInBackground = PelloranGame.StartPhase != StartPhase.Complete || game.RaceManager.Controller is not null
            || game.Screens.IsRaceResultShown && game.RaceManager.ResultScreen.HasRaceJustEnded;

    public void OnAppInBackground()
    {
        if (!PelloranGame.IsLoaded) return; // the game is still starting

        if (game.RaceManager.Controller is { HasRaceStarted: true }) // a race continues without the player
        {
            SaveData.Save();
            return;
        }
        isLifeTakenForLeavingApp = LeavingAppCostsLife && Wallet.Lives.HasLife;
        if (isLifeTakenForLeavingApp) Wallet.Remove(Currency.Life, 1);
        game.Online.Reminders.ReplanAll(game.Town.Robbers, game.Levels.DailyChallenges);
        Services.Reminders.OnAppInBackground();
        if (game.Screens.IsInRun)
        {
            game.Screens.PauseDialogControl.OpenPauseDialog();
            game.Screens.PauseDialog.SkipAnimation();
        }
        SaveData.Save();
        Clock.TimeScale = 0;
    }

    public void OnAppInForeground()
    {
        Clock.TimeScale = 1;
        if (!PelloranGame.IsLoaded) return;

        Services.Reminders.OnAppInForeground();
        AdvertRules.OnReturnToGame(game.Online.Adverts, game.Screens.CurrentScreenProperties);
        if (isLifeTakenForLeavingApp) Wallet.Add(Currency.Life, 1);
        isLifeTakenForLeavingApp = false;
    }

    public void OnAppQuitting()
    {
        if (!PelloranGame.IsLoaded) return;
        // The calls below take a life if the result costs one. Return the life that was taken for leaving, so that the player doesn't lose two.
        if (isLifeTakenForLeavingApp && (game.Run.RunEnd.IsWinUnsaved || game.Run.RunEnd.IsLossUnsaved)) Wallet.Add(Currency.Life, 1);
        if (game.Run.RunEnd.IsWinUnsaved) game.Run.Score.SaveWonMission();
        else if (game.Run.RunEnd.IsLossUnsaved) game.Run.RunEnd.SaveLoss();
        else if (game.Run.RobberCatch.IsCatchUnsaved) game.Run.RobberCatch.SaveCatch();
        else if (game.RaceManager.CurrentRace.IsInRace) game.Run.Score.PayRaceCoins();
        game.Online.Reminders.ReplanAll(game.Town.Robbers, game.Levels.DailyChallenges);
        Services.Reminders.OnAppInBackground();
        if (game.Screens.IsRaceResultShown) game.RaceManager.PayRewardIfRankIsFinal();
        SaveData.Save(); // an earlier attempt may have failed, for example because a network drive didn't respond
    }
}
