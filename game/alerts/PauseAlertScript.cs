using Engine;

namespace Game;

/// <summary>Dialog that is open while a run is paused. It has buttons to resume the run, to buy upgrades and to quit.</summary>
public sealed partial class PauseAlertScript : Component
{
    public static ClipPlayer? PauseAlertAnim, AbortAlertAnim;

    public SceneObject? ConfirmQuit;

    /// <summary>Whether no opening or closing animation is in progress.</summary>
    public static bool isAnimFinished() => PauseAlertAnim is not { IsPlaying: true };

    private static QEL_Hero Hero => QEL_GameView.pHero;

    private bool IsQuitQuestionOpen => ConfirmQuit is { IsVisible: true };

    public override void OnCreated()
    {
        PauseAlertAnim = Object.GetWidget<ClipPlayer>("ParentObj");
        ConfirmQuit = Object.GetWidget("ParentObj/PauseBg/ConfirmQuit");
        AbortAlertAnim = ConfirmQuit.Get<ClipPlayer>();
    }

    public override void OnShown() => QEL_GameView.SetVisible(ConfirmQuit, false);

    public void Resume(bool sound)
    {
        if (IsQuitQuestionOpen) return;
        if (sound) Hero.PlayClickSound();
        QEL_GameView.ResumeButtonEvents();
    }

    /// <summary>Opens the tab of the shop in which the player can buy upgrades.</summary>
    public void Boost()
    {
        if (IsQuitQuestionOpen) return;
        Hero.PlayClickSound();
        Object.IsActive = false;
        ShopScreenManager.OpenShop(ShopScreenTab.BOOSTTAB);
        Hero.post_Analytics_Screen_Button_Datas("Pause", "Boost", true);
    }

    /// <summary>Quits the run. If that costs a life, asks the player first.</summary>
    public void Quit()
    {
        if (IsQuitQuestionOpen || AbortAlertAnim is { IsPlaying: true }) return;
        Hero.PlayClickSound();

        // Subtract the pause from the running time now, because SecondsRun is checked below. The rest of the pause is subtracted later.
        Hero.ShiftTimersByPause(QEL_Hero.GameTime - QEL_Constants.fPauseScreenStrtTime);
        QEL_Constants.fPauseScreenStrtTime = QEL_Hero.GameTime;
        if (Hero.IsInMission) Hero.nLastLoadedLevel = 0;

        if (Hero.FailureCostsLifeNow) QEL_GameView.SetVisible(ConfirmQuit, true);
        else QuitRunAndLeave();
    }

    public void QuitOk()
    {
        Hero.PlayClickSound();
        Hero.canDecrease_Life();
        QuitRunAndLeave();
    }

    public void QuitCancel(bool sound) => DialogAnimation.Close(this, ConfirmQuit!, closeQuitCancelAfterTIme, sound);

    public override void OnHidden() => CancelAllCalls();

    public void closeQuitCancelAfterTIme() => QEL_GameView.SetVisible(ConfirmQuit, false);

    private void QuitRunAndLeave()
    {
        QEL_Hero.LeaveRun();
        Object.IsActive = false;
        Hero.DestroyAllAIPlayersUsingTags();
        if (QEL_Hero.IsInDailyChallenge) QEL_GameView.OpenDailyChallenges();
        else if (Hero.IsInMission) QEL_GameView.OpenLevelMap();
        else QEL_GameView.homeScreenButtonEvents();
    }
}
