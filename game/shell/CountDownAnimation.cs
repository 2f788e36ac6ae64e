using Engine;

namespace Game;

/// <summary>Shows the countdown 3 - 2 - 1 before a run continues after a pause or a revive.</summary>
public sealed partial class CountDownAnimation : Component
{
    private SceneObject[] digits = [];

    public override void OnCreated() => digits = [Object.GetWidget("3"), Object.GetWidget("2"), Object.GetWidget("1")];

    public override void OnShown()
    {
        QEL_Hero hero = QEL_GameView.pHero;
        if (hero is null || !hero.bUseKey && !hero.bCanResume) return;

        CallAfter(0, showThree);
        CallAfter(1, showTwo);
        CallAfter(2, showOne);
        CallAfter(3, hideAllCanvasTemp);
        if (hero.bUseKey && hero.laneShiftDistCheck() < 1) hero.MoveBackToStreetEnd();
    }

    public void showThree() => ShowOnlyDigit("3");
    public void showTwo() => ShowOnlyDigit("2");
    public void showOne() => ShowOnlyDigit("1");

    public void hideAllCanvasTemp()
    {
        HideCountdown();
        QEL_GameView.pHero.countDownChange();
    }

    private void HideCountdown()
    {
        ShowOnlyDigit("");
        Object.IsActive = false;
    }

    private void ShowOnlyDigit(string digit)
    {
        foreach (SceneObject digitObject in digits) digitObject.IsActive = digitObject.Name == digit;
    }
}
