using Engine;

namespace Game;

/// <summary>Tells why a run is lost without a fall, and lets its end go on then.</summary>
public sealed class DistanceExceededScript : Component
{
    private const float Reading = 2, Leaving = 1;

    public Text? contentTxt;

    private SceneObject card = null!;

    public override void Created()
    {
        card = Object.Widget("ParentObj");
        contentTxt = card.GetBelow<Text>(hidden: true);
    }

    public override void Shown()
    {
        contentTxt!.Words = QEL_GameView.sAlertText;
        After(Reading, closeAlert);
    }

    public void closeAlert()
    {
        After(Leaving, closeAlertAfterTime);
        card.Get<ClipPlayer>()?.Play("AlertDisappearToRight");
    }

    public void closeAlertAfterTime()
    {
        QEL_GameView.bOutOfEnergyTextAlert = false;
        QEL_GameView.pHero.noticeLoss();
        Object.Active = false;
    }

    public override void Hidden() => CancelAll();
}
