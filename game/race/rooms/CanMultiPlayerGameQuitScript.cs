using Engine;

namespace Game;

/// <summary>Pause in a race: the others run on, so he is asked whether he leaves, and after five seconds he goes on by himself.</summary>
public sealed partial class CanMultiPlayerGameQuitScript : Component
{
    private const double Waits = 5;

    public static ClipPlayer PauseAlertAnim = null!;

    public Text WaitSecTxt = null!;
    public double dAlertShownTime;
    public bool bIsAnimFinish;

    private readonly Readout<int> left = new(static seconds => $"( {seconds} )");

    public override void Created()
    {
        PauseAlertAnim = Object.Widget<ClipPlayer>("ParentObj");
        WaitSecTxt = Object.Widget<Text>("ParentObj/ConfirmQuit/WaitSec/Text");
    }

    public override void Shown()
    {
        bIsAnimFinish = false;
        left.Write(WaitSecTxt, (int)Waits);
    }

    public static bool isAnimFinished() => !PauseAlertAnim.Playing;

    public override void FrameStep()
    {
        if (!isAnimFinished()) return;
        if (!bIsAnimFinish) (bIsAnimFinish, dAlertShownTime) = (true, Clock.Now);

        int seconds = (int)(dAlertShownTime + Waits - Clock.Now);
        if (!QEL_Hero.Racing) Object.Active = false;
        else if (seconds < 1 || QEL_GameView.Race.bEndlessRunModeGameover) Resume(false);
        else left.Write(WaitSecTxt, seconds);
    }

    public void Quit()
    {
        if (!isAnimFinished()) return;
        QEL_GameView.pHero.playSound(SoundIdx.Sound_ButtonClick);
        if (QEL_Hero.Racing) QEL_MP_Timer.CanMpGameQuit();
        Object.Active = false;
    }

    public void Resume(bool sound)
    {
        if (sound) QEL_GameView.pHero.playSound(SoundIdx.Sound_ButtonClick);
        QEL_GameView.MP_ResumeButtonEvents();
    }
}
