using Engine;

namespace Game;

/// <summary>Message that explains why a run is lost although the hero hasn't fallen. The run ends when the message closes.</summary>
public sealed class DistanceExceededScript : Component
{
    private const float ReadingSeconds = 2, ClosingSeconds = 1;

    public Text? contentTxt;

    private SceneObject dialog = null!;

    public override void OnCreated()
    {
        dialog = Object.GetWidget("ParentObj");
        contentTxt = dialog.FindInChildren<Text>(hidden: true);
    }

    public override void OnShown()
    {
        contentTxt!.Value = QEL_GameView.sAlertText;
        CallAfter(ReadingSeconds, closeAlert);
    }

    public void closeAlert()
    {
        CallAfter(ClosingSeconds, closeAlertAfterTime);
        dialog.Get<ClipPlayer>()?.Play("AlertDisappearToRight");
    }

    public void closeAlertAfterTime()
    {
        QEL_GameView.bOutOfEnergyTextAlert = false;
        QEL_GameView.pHero.acknowledgeLoss();
        Object.IsActive = false;
    }

    public override void OnHidden() => CancelAllCalls();
}
