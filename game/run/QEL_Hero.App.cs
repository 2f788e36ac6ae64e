using Engine;

namespace Game;

// The window loses the focus, comes back, closes; the back key in a run.
public sealed partial class QEL_Hero
{
    /// <summary>A life is held back while the player is away from a run, so that leaving is no way to save one.</summary>
    private bool lifeHeldBack;

    private bool LeavingCostsLife =>
        (QEL_GameView.Sheet.MayCostLife || HeldElsewhere || QEL_GameView.bOutOfEnergyTextAlert) && !InDailyChallenge && CostsLife;

    /// <summary>He is in the shop, and a paused run waits behind it.</summary>
    private static bool HeldElsewhere => bPauseButton && !QEL_GameView.Sheet.BelongsToRun;

    public override void AppLeft()
    {
        if (pQEl_LifeCalc is null) return; // still starting

        if (QEL_GameView.pMP_timer is { Gone: false, bGameStart: true }) // the race runs on
        {
            QEL_Preference.getInstance()._SaveAll();
            return;
        }
        lifeHeldBack = LeavingCostsLife && pQEl_LifeCalc.nCurLifeCount > 0;
        if (lifeHeldBack) Purse.Take(Currency.Life, 1);
        Game_Notification();
        QEL_AndroidLocalNotificationManager.getInstance().onPause();
        if (QEL_GameView.InRun)
        {
            QEL_GameView.pauseButtonEvents();
            PauseAlertScript.PauseAlertAnim?.Finish();
        }
        QEL_Preference.getInstance()._SaveAll();
        Clock.Scale = 0;
    }

    public override void AppReturned()
    {
        Clock.Scale = 1;
        if (pQEl_LifeCalc is null) return;

        QEL_AndroidLocalNotificationManager.getInstance().onResume();
        comeBackOnline();
        if (lifeHeldBack) Purse.Give(Currency.Life, 1);
        lifeHeldBack = false;
    }

    public override void AppQuits()
    {
        if (pQEl_LifeCalc is null) return;
        if (lifeHeldBack && (WinAwaitsResult || LossAwaitsResult)) Purse.Give(Currency.Life, 1); // the end itself charges what it costs
        if (WinAwaitsResult) ScoreCalc_Missions();
        else if (LossAwaitsResult) countLoss();
        else if (CatchAwaitsCount) countCatch();
        else if (Racing) QEL_GameView.AddCoinsToPref();
        Game_Notification();
        QEL_AndroidLocalNotificationManager.getInstance().onPause();
    }

    /// <summary>The back key pauses a run, if no card that lies over it has taken it.</summary>
    public void AndroidMobileButtonEvents()
    {
        if (!Input.BackReleased || !QEL_GameView.InRun) return;

        if (Racing && QEL_GameView.OnScreen == ScreenModes.Screen_GameScreen)
        {
            Input.UseBack();
            QEL_GameView.pauseButtonEvents();
            return;
        }
        if (!PauseAlertScript.isAnimFinished()) return;

        Input.UseBack();
        QEL_GameView.hideBringBackDemo();
        playSound(SoundIdx.Sound_ButtonClick);
        QEL_GameView.openPause();
    }
}
