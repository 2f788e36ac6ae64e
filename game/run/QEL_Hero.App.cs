using Engine;

namespace Game;

// Reactions to the back key, and to a window that closes or loses the focus.
public sealed partial class QEL_Hero
{
    /// <summary>
    /// Whether the player has lost a life by switching to another window during a run. He gets it back on return, but not if he closes the game
    /// instead.
    /// </summary>
    private bool isLifeTakenForLeaving;

    private bool LeavingCostsLife =>
        FailureCostsLife
        && (QEL_GameView.CurrentScreenProperties.LeavingMayCostLife || IsPausedOnOtherScreen || QEL_GameView.bOutOfEnergyTextAlert);

    /// <summary>Whether a run is paused while the player visits another screen, such as the shop.</summary>
    private static bool IsPausedOnOtherScreen => bPauseButton && !QEL_GameView.CurrentScreenProperties.BelongsToRun;

    public override void OnAppInBackground()
    {
        if (pQEl_LifeCalc is null) return; // the game is still starting

        if (QEL_GameView.pMP_timer is { IsRemoved: false, bGameStart: true }) // a race continues without the player
        {
            QEL_Preference.getInstance()._SaveAll();
            return;
        }
        isLifeTakenForLeaving = LeavingCostsLife && pQEl_LifeCalc.nCurLifeCount > 0;
        if (isLifeTakenForLeaving) Wallet.Remove(Currency.Life, 1);
        Game_Notification();
        QEL_AndroidLocalNotificationManager.getInstance().onPause();
        if (QEL_GameView.IsInRun)
        {
            QEL_GameView.pauseButtonEvents();
            PauseAlertScript.PauseAlertAnim?.SkipToEnd();
        }
        QEL_Preference.getInstance()._SaveAll();
        Clock.TimeScale = 0;
    }

    public override void OnAppInForeground()
    {
        Clock.TimeScale = 1;
        if (pQEl_LifeCalc is null) return;

        QEL_AndroidLocalNotificationManager.getInstance().onResume();
        OnReturnToGame();
        if (isLifeTakenForLeaving) Wallet.Add(Currency.Life, 1);
        isLifeTakenForLeaving = false;
    }

    public override void OnAppQuitting()
    {
        if (pQEl_LifeCalc is null) return;
        // The calls below take a life if the result costs one. Return the life that was taken for leaving, so that the player doesn't lose two.
        if (isLifeTakenForLeaving && (IsWinUnsaved || IsLossUnsaved)) Wallet.Add(Currency.Life, 1);
        if (IsWinUnsaved) ScoreCalc_Missions();
        else if (IsLossUnsaved) SaveLoss();
        else if (IsCatchUnsaved) FinishAndSaveCatch();
        else if (IsInRace) QEL_GameView.AddCoinsToPref();
        Game_Notification();
        QEL_AndroidLocalNotificationManager.getInstance().onPause();
    }

    /// <summary>Pauses the run when the back key is pressed, unless a dialog has already handled the key.</summary>
    public void AndroidMobileButtonEvents()
    {
        if (!Input.WasBackKeyReleased || !QEL_GameView.IsInRun) return;

        if (IsInRace && QEL_GameView.CurrentScreen == ScreenModes.Screen_GameScreen)
        {
            Input.ConsumeBackKey();
            QEL_GameView.pauseButtonEvents();
            return;
        }
        if (!PauseAlertScript.isAnimFinished()) return;

        Input.ConsumeBackKey();
        QEL_GameView.HideMapExplanation();
        PlayClickSound();
        QEL_GameView.OpenPauseDialog();
    }
}
