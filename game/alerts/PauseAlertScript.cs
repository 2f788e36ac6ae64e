using Engine;

namespace Game;

/// <summary>The panel of a paused run, with buttons to resume it, to buy upgrades and to quit.</summary>
public sealed partial class PauseAlertScript : Component
{
    private const float CancelSeconds = 0.35f; // how long the question takes to close; the other buttons have no effect until then

    public static ClipPlayer? PauseAlertAnim, AbortAlertAnim;

    public SceneObject? ConfirmQuit;

    /// <summary>Whether the panel isn't opening or closing at the moment.</summary>
    public static bool isAnimFinished() => PauseAlertAnim is not { Playing: true };

    private static QEL_Hero Hero => QEL_GameView.pHero;

    private bool Asking => ConfirmQuit is { Visible: true };

    public override void Created()
    {
        PauseAlertAnim = Object.Widget<ClipPlayer>("ParentObj");
        ConfirmQuit = Object.Widget("ParentObj/PauseBg/ConfirmQuit");
        AbortAlertAnim = ConfirmQuit.Get<ClipPlayer>();
    }

    public override void Shown() => QEL_GameView.show(ConfirmQuit, false);

    public void Resume(bool sound)
    {
        if (Asking) return;
        if (sound) click();
        QEL_GameView.ResumeButtonEvents();
    }

    /// <summary>Opens the upgrades of the shop.</summary>
    public void Boost()
    {
        if (Asking) return;
        click();
        Object.Active = false;
        ShopScreenManager.open(ShopScreenTab.BOOSTTAB);
        Hero.post_Analytics_Screen_Button_Datas("Pause", "Boost", true);
    }

    public void Quit()
    {
        if (Asking || AbortAlertAnim is { Playing: true }) return;
        click();

        // The pause doesn't count as time of the run, even if the player decides to stay.
        Hero.delayClocks(QEL_Hero.Now - QEL_Constants.fPauseScreenStrtTime);
        QEL_Constants.fPauseScreenStrtTime = QEL_Hero.Now;
        if (Hero.OnMission) Hero.nLastLoadedLevel = 0;

        if (Hero.CostsLife && !QEL_Hero.InDailyChallenge && Hero.SecondsRun > QEL_Constants.LIFE_DECREASE_MIN_TIME) QEL_GameView.show(ConfirmQuit, true);
        else leave();
    }

    public void QuitOk()
    {
        click();
        Hero.canDecrease_Life();
        leave();
    }

    public void QuitCancel(bool sound)
    {
        if (sound) click();
        AbortAlertAnim?.Play("AlertDisappearToRight");
        After(CancelSeconds, closeQuitCancelAfterTIme);
    }

    public override void Hidden() => CancelAll();

    public void closeQuitCancelAfterTIme() => QEL_GameView.show(ConfirmQuit, false);

    private void leave()
    {
        QEL_Hero.leaveRun();
        Object.Active = false;
        Hero.DestroyAllAIPlayersUsingTags();
        if (QEL_Hero.InDailyChallenge) QEL_GameView.leaveForChallenges();
        else if (Hero.OnMission) QEL_GameView.openMap();
        else QEL_GameView.homeScreenButtonEvents();
    }

    private static void click() => Hero.playSound(SoundIdx.Sound_ButtonClick);
}
