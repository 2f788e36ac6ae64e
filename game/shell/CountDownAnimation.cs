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
        if (hero.bUseKey && hero.laneShiftDistCheck() < 1) hero.returnToStreetEnd();
    }

    public void showThree() => showOnly("3");
    public void showTwo() => showOnly("2");
    public void showOne() => showOnly("1");

    public void hideAllCanvasTemp()
    {
        hide();
        QEL_GameView.pHero.countDownChange();
    }

    private void hide()
    {
        showOnly("");
        Object.IsActive = false;
    }

    private void showOnly(string digit)
    {
        foreach (SceneObject picture in digits) picture.IsActive = picture.Name == digit;
    }
}
