using Engine;

namespace Game;

/// <summary>Dialog that is open while a run is paused. It has buttons to resume the run, to buy upgrades and to quit.</summary>
public sealed class PauseDialog : PanelComponent
{
    private ClipPlayer? dialogAnimation, quitQuestionAnimation;
    private SceneObject quitQuestion = null!;

    /// <summary>Whether no opening or closing animation is in progress.</summary>
    internal bool IsAnimationFinished() => dialogAnimation is not { IsPlaying: true };

    /// <summary>Shows the dialog completely open at once.</summary>
    internal void SkipAnimation() => dialogAnimation?.SkipToEnd();

    private bool IsQuitQuestionOpen => quitQuestion.IsVisible;

    public override void OnCreated()
    {
        dialogAnimation = Object.GetWidget<ClipPlayer>("ParentObj");
        quitQuestion = Object.GetWidget("ParentObj/PauseBg/ConfirmQuit");
        quitQuestionAnimation = quitQuestion.Get<ClipPlayer>();
    }

    protected override void OnOpened() => quitQuestion.IsActive = false;

    public void Resume()
    {
        if (!IsQuitQuestionOpen) PauseDialogControl.StartResumeCountdown();
    }

    /// <summary>Opens the tab of the shop in which the player can buy upgrades.</summary>
    public void OpenUpgrades()
    {
        if (IsQuitQuestionOpen) return;
        Screens.ShopScreen.Open(ShopTab.Upgrades);
        Analytics.ReportButtonPress("Pause", "Boost");
    }

    /// <summary>Quits the run. If that costs a life, asks the player first.</summary>
    public void QuitRun()
    {
        if (IsQuitQuestionOpen || quitQuestionAnimation is { IsPlaying: true }) return;
        if (Run.IsMission) Levels.PlayedLevels.OnRunFinished();

        if (Run.LifeLoss.DoesFailureNowCostLife) quitQuestion.IsActive = true;
        else QuitRunAndChangeScreen();
    }

    public void QuitAndLoseLife()
    {
        Run.LifeLoss.TakeLifeForLostRun();
        QuitRunAndChangeScreen();
    }

    public void CloseQuitQuestion() => CloseWithAnimation(quitQuestion, HideQuitQuestion);

    protected override void OnClosed() => CancelAllCalls();

    private void HideQuitQuestion() => quitQuestion.IsActive = false;

    private void QuitRunAndChangeScreen()
    {
        Run.Leave();
        if (Run.IsDailyChallenge) Screens.OpenDailyChallenges();
        else if (Run.IsMission) Screens.ChangeScreen(GameScreen.Map);
        else Screens.OpenHomeScreen();
    }
}
