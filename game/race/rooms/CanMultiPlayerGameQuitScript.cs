using Engine;

namespace Game;

/// <summary>
/// Confirmation dialog for leaving a race that is still running. It closes itself after five seconds, because the race isn't paused.
/// </summary>
public sealed partial class CanMultiPlayerGameQuitScript : Component
{
    private const double AutoCloseSeconds = 5;

    public static ClipPlayer PauseAlertAnim = null!;

    public Text WaitSecTxt = null!;
    public double dAlertShownTime;
    public bool bIsAnimFinish;

    private readonly CachedText<int> secondsLeftText = new(static seconds => $"( {seconds} )");

    public override void OnCreated()
    {
        PauseAlertAnim = Object.GetWidget<ClipPlayer>("ParentObj");
        WaitSecTxt = Object.GetWidget<Text>("ParentObj/ConfirmQuit/WaitSec/Text");
    }

    public override void OnShown()
    {
        bIsAnimFinish = false;
        secondsLeftText.ShowIfChanged(WaitSecTxt, (int)AutoCloseSeconds);
    }

    public static bool isAnimFinished() => !PauseAlertAnim.IsPlaying;

    public override void FrameStep()
    {
        if (!isAnimFinished()) return;
        if (!bIsAnimFinish)
        {
            bIsAnimFinish = true;
            dAlertShownTime = Clock.SceneTime;
        }

        int seconds = (int)(dAlertShownTime + AutoCloseSeconds - Clock.SceneTime);
        if (!QEL_Hero.IsInRace) Object.IsActive = false;
        else if (seconds < 1 || QEL_GameView.RaceData.bEndlessRunModeGameover) Resume(false);
        else secondsLeftText.ShowIfChanged(WaitSecTxt, seconds);
    }

    public void Quit()
    {
        if (!isAnimFinished()) return;
        QEL_GameView.pHero.PlayClickSound();
        if (QEL_Hero.IsInRace) QEL_MP_Timer.CanMpGameQuit();
        Object.IsActive = false;
    }

    public void Resume(bool sound)
    {
        if (sound) QEL_GameView.pHero.PlayClickSound();
        QEL_GameView.MP_ResumeButtonEvents();
    }
}
