using Engine;

namespace Game;

/// <summary>
/// Confirmation dialog for leaving a race that is still running. It closes itself after five seconds, because the race isn't paused.
/// </summary>
public sealed partial class CanMultiPlayerGameQuitScript : Component
{
    private const double AutoCloseSeconds = 5;

    private static ClipPlayer dialogClips = null!;

    public Text CountdownText = null!;
    public double CountdownStartTime;
    public bool HasCountdownStarted;

    private readonly CachedText<int> secondsLeftText = new(static seconds => $"( {seconds} )");

    public override void OnCreated()
    {
        dialogClips = Object.GetWidget<ClipPlayer>("ParentObj");
        CountdownText = Object.GetWidget<Text>("ParentObj/ConfirmQuit/WaitSec/Text");
    }

    public override void OnShown()
    {
        HasCountdownStarted = false;
        secondsLeftText.ShowIfChanged(CountdownText, (int)AutoCloseSeconds);
    }

    private static bool IsAnimationFinished() => !dialogClips.IsPlaying;

    public override void FrameStep()
    {
        if (!IsAnimationFinished()) return;
        if (!HasCountdownStarted)
        {
            HasCountdownStarted = true;
            CountdownStartTime = Clock.SceneTime;
        }

        int seconds = (int)(CountdownStartTime + AutoCloseSeconds - Clock.SceneTime);
        if (!QEL_Hero.IsInRace) Object.IsActive = false;
        else if (seconds < 1 || QEL_GameView.RaceData.IsTimeUp) Resume(false);
        else secondsLeftText.ShowIfChanged(CountdownText, seconds);
    }

    public void Quit()
    {
        if (!IsAnimationFinished()) return;
        QEL_GameView.Hero.PlayClickSound();
        if (QEL_Hero.IsInRace) QEL_MP_Timer.QuitToLobby();
        Object.IsActive = false;
    }

    public void Resume(bool sound)
    {
        if (sound) QEL_GameView.Hero.PlayClickSound();
        QEL_GameView.CloseQuitRaceDialog();
    }
}
