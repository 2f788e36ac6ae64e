using Engine;

namespace Game;

/// <summary>Message that says why a run was lost without a fall, for example because the time is up. The run ends when the message closes.</summary>
public sealed class DistanceExceededScript : Component
{
    private const float MessageVisibleSeconds = 2, MessageClosingSeconds = 1;

    public Text? contentTxt;

    private SceneObject dialog = null!;

    public override void OnCreated()
    {
        dialog = Object.GetWidget("ParentObj");
        contentTxt = dialog.GetWidget<Text>("Notice");
    }

    public override void OnShown()
    {
        contentTxt!.Value = QEL_GameView.sAlertText;
        CallAfter(MessageVisibleSeconds, closeAlert);
    }

    public void closeAlert()
    {
        CallAfter(MessageClosingSeconds, closeAlertAfterTime);
        dialog.Get<ClipPlayer>()?.Play("AlertDisappearToRight");
    }

    public void closeAlertAfterTime()
    {
        QEL_GameView.bOutOfEnergyTextAlert = false;
        QEL_GameView.pHero.AcknowledgeLoss();
        Object.IsActive = false;
    }

    public override void OnHidden() => CancelAllCalls();
}
