using Engine;

namespace Game;

/// <summary>Message that shows why a run is lost although the hero hasn't fallen. After it the run ends.</summary>
public sealed class DistanceExceededScript : Component
{
    private const float ReadingSeconds = 2, ClosingSeconds = 1;

    public Text? contentTxt;

    private SceneObject dialog = null!;

    public override void Created()
    {
        dialog = Object.Widget("ParentObj");
        contentTxt = dialog.GetBelow<Text>(hidden: true);
    }

    public override void Shown()
    {
        contentTxt!.Words = QEL_GameView.sAlertText;
        After(ReadingSeconds, closeAlert);
    }

    public void closeAlert()
    {
        After(ClosingSeconds, closeAlertAfterTime);
        dialog.Get<ClipPlayer>()?.Play("AlertDisappearToRight");
    }

    public void closeAlertAfterTime()
    {
        QEL_GameView.bOutOfEnergyTextAlert = false;
        QEL_GameView.pHero.noticeLoss();
        Object.Active = false;
    }

    public override void Hidden() => CancelAll();
}
