/*
 * Opening the panel schedules ShowThree, ShowTwo, ShowOne and EndCountdown at delays 0, 1, 2 and
 * 3. The last step deactivates the panel before it tells PauseControl to continue the run. Opening
 * it without a revive or a requested resume schedules nothing.
 */
using Engine;

namespace Game;

/// <summary>Shows the countdown 3 - 2 - 1 before a run continues after a pause or a revive.</summary>
public sealed class ResumeCountdown : PanelComponent
{
    private SceneObject[] digits = [];

    public override void OnCreated() => digits = [Object.GetWidget("3"), Object.GetWidget("2"), Object.GetWidget("1")];

    protected override void OnOpened()
    {
        if (!Run.IsReviving && !Run.PauseControl.IsResumeRequested) return;

        Crossfade.BeginFade(); // fades out the dialog before the countdown, with its dark backdrop
        CallAfter(0, ShowThree);
        CallAfter(1, ShowTwo);
        CallAfter(2, ShowOne);
        CallAfter(3, EndCountdown);
        // The && order matters: MoveTowardsDeadEndAndGetDistance runs only for a revive, so a
        // plain resume never calls it. The runner moves back only for distances below 1.
        if (Run.IsReviving && Run.Route.MoveTowardsDeadEndAndGetDistance() < 1) Run.Runner.MoveBackToStreetEnd();
    }

    private void ShowThree() => ShowOnlyDigit("3");
    private void ShowTwo() => ShowOnlyDigit("2");

    private void ShowOne()
    {
        ShowOnlyDigit("1");
        if (Run.IsReviving) Hero.Animator.Play("GetsReady");
    }

    private void EndCountdown()
    {
        HideCountdown();
        Run.PauseControl.ContinueAfterCountdown();
    }

    private void HideCountdown()
    {
        ShowOnlyDigit("");
        Object.IsActive = false;
    }

    private void ShowOnlyDigit(string digit)
    {
        foreach (SceneObject digitObject in digits) digitObject.IsActive = digitObject.Name == digit;
    }
}
