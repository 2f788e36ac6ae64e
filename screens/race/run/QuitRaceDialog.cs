/*
 * Counts down on the scene clock once the dialog's animation has finished, and resumes the run if
 * the player doesn't decide in time. Opening resets the countdown, and FrameStep then drives it
 * and ends it early if the race is over or its time is up.
 */
using Engine;

namespace Game;

/// <summary>
/// Confirmation dialog for leaving a race that is still running. It closes itself after five seconds, because the race isn't paused.
/// </summary>
public sealed class QuitRaceDialog : PanelComponent
{
    private const double AutoCloseSeconds = 5;

    private ClipPlayer dialogAnimation = null!;
    private Text countdownText = null!;
    private double countdownStartTime;
    private bool hasCountdownStarted;

    private readonly CachedText<int> cachedCountdownText = new(static seconds => $"( {seconds} )");

    public override void OnCreated()
    {
        dialogAnimation = Object.GetWidget<ClipPlayer>("ParentObj");
        countdownText = Object.GetWidget<Text>("ParentObj/ConfirmQuit/WaitSec/Text");
    }

    protected override void OnOpened()
    {
        hasCountdownStarted = false;
        // FrameStep changes nothing while the animation plays, so the full 5 must be put there
        // now.
        cachedCountdownText.ShowIfChanged(countdownText, (int)AutoCloseSeconds);
    }

    private bool IsAnimationFinished() => !dialogAnimation.IsPlaying;

    public override void FrameStep()
    {
        if (!IsAnimationFinished()) return;
        if (!hasCountdownStarted)
        {
            hasCountdownStarted = true;
            countdownStartTime = Clock.SceneTime;
        }

        // The cast drops the fraction: after 0.5 seconds, 4.5 shows as 4. Past 4 seconds the
        // result is 0, which resumes the run instead of being shown.
        int seconds = (int)(countdownStartTime + AutoCloseSeconds - Clock.SceneTime);
        // Checked first, so that a race that has ended only hides the dialog and doesn't resume
        // the run.
        if (!RaceManager.CurrentRace.IsInRace) Object.IsActive = false;
        else if (seconds < 1 || RaceManager.CurrentRace.IsTimeUp) Resume();
        else cachedCountdownText.ShowIfChanged(countdownText, seconds);
    }

    public void QuitRace()
    {
        if (IsAnimationFinished() && RaceManager.CurrentRace.IsInRace) RaceController.QuitToLobby();
    }

    public void Resume()
    {
        Run.PauseControl.RequestResume();
        Run.PauseControl.ContinueAfterCountdown(); // a race isn't paused, so there is no countdown
    }
}
