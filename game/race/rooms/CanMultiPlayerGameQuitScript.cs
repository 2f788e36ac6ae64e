using Engine;

namespace Game;

/// <summary>
/// The dialog that the pause button opens during a race. It asks whether the player wants to leave the race. Because the race continues
/// meanwhile, the dialog closes itself after five seconds.
/// </summary>
public sealed partial class CanMultiPlayerGameQuitScript : Component
{
    private const double WaitSeconds = 5;

    public static ClipPlayer PauseAlertAnim = null!;

    public Text WaitSecTxt = null!;
    public double dAlertShownTime;
    public bool bIsAnimFinish;

    private readonly CachedText<int> secondsLeft = new(static seconds => $"( {seconds} )");

    public override void OnCreated()
    {
        PauseAlertAnim = Object.GetWidget<ClipPlayer>("ParentObj");
        WaitSecTxt = Object.GetWidget<Text>("ParentObj/ConfirmQuit/WaitSec/Text");
    }

    public override void OnShown()
    {
        bIsAnimFinish = false;
        secondsLeft.Show(WaitSecTxt, (int)WaitSeconds);
    }

    public static bool isAnimFinished() => !PauseAlertAnim.Playing;

    public override void FrameStep()
    {
        if (!isAnimFinished()) return;
        if (!bIsAnimFinish)
        {
            bIsAnimFinish = true;
            dAlertShownTime = Clock.SceneTime;
        }

        int seconds = (int)(dAlertShownTime + WaitSeconds - Clock.SceneTime);
        if (!QEL_Hero.Racing) Object.IsActive = false;
        else if (seconds < 1 || QEL_GameView.Race.bEndlessRunModeGameover) Resume(false);
        else secondsLeft.Show(WaitSecTxt, seconds);
    }

    public void Quit()
    {
        if (!isAnimFinished()) return;
        QEL_GameView.pHero.playSound(SoundIdx.Sound_ButtonClick);
        if (QEL_Hero.Racing) QEL_MP_Timer.CanMpGameQuit();
        Object.IsActive = false;
    }

    public void Resume(bool sound)
    {
        if (sound) QEL_GameView.pHero.playSound(SoundIdx.Sound_ButtonClick);
        QEL_GameView.MP_ResumeButtonEvents();
    }
}
