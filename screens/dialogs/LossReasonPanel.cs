using Engine;

namespace Game;

/// <summary>Message that says why a run was lost without a fall, for example because the time is up. The run ends when the message closes.</summary>
public sealed class LossReasonPanel : PanelComponent
{
    private const float MessageVisibleSeconds = 2, MessageClosingSeconds = 1;

    public Text? MessageText;

    private SceneObject dialog = null!;

    public override void OnCreated()
    {
        dialog = Object.GetWidget("ParentObj");
        MessageText = dialog.GetWidget<Text>("Notice");
    }

    protected override void OnOpened()
    {
        MessageText!.Value = (Run.RunEnd.LossReason ?? LossReason.TimeUp).Text;
        CallAfter(MessageVisibleSeconds, Close);
    }

    private void Close()
    {
        CallAfter(MessageClosingSeconds, AcknowledgeLossAndHide);
        dialog.Get<ClipPlayer>()?.Play("AlertDisappearToRight");
    }

    private void AcknowledgeLossAndHide()
    {
        Run.AcknowledgeLoss();
        Object.IsActive = false;
    }

    protected override void OnClosed() => CancelAllCalls();
}
