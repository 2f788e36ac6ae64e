/*
 * Fills the race version of the goal dialog and closes it by timer. FindRaceGoalDialog must run
 * first, from OnCreated; OnOpened then calls OpenRaceGoalDialog instead of showing the mission
 * goal. Taps can't shorten the wait, because CloseAndStartRun returns while goalDialog is
 * inactive, as it is in races.
 */
using Engine;

namespace Game;

// Races: the dialog that shows the goal. It closes after the same time for all racers, so that nobody can start earlier.
public sealed partial class MissionGoalDialog
{
    private const float RaceGoalDialogSeconds = 1.2f;

    /// <summary>
    /// Must contain each name that ShowRaceGoal can choose, because only listed widgets are
    /// switched on or off.
    /// </summary>
    private static readonly string[] raceGoalWidgetNames = ["CatchRobber", "FindWord", "SingleCollection"];

    private SceneObject raceGoalDialog = null!;

    public ClipPlayer RaceGoalAnimation => raceGoalDialog.Get<ClipPlayer>()!;

    private void FindRaceGoalDialog() => raceGoalDialog = Object.GetWidget("MP_MasterObj");

    private void OpenRaceGoalDialog()
    {
        ShowRaceGoal();
        CallAfter(RaceGoalDialogSeconds, CloseRaceGoalDialog);
    }

    private void ShowRaceGoal()
    {
        string goalWidgetName = Run.MissionType == MissionType.Word ? "FindWord" : "SingleCollection";
        // A chase takes precedence over the mission type, even over a word mission.
        if (Run.IsChase) goalWidgetName = "CatchRobber";
        foreach (string name in raceGoalWidgetNames) raceGoalDialog.GetWidget(name).IsActive = name == goalWidgetName;
        SceneObject goalWidget = raceGoalDialog.GetWidget(goalWidgetName);
        switch (goalWidgetName)
        {
            case "CatchRobber":
                SetWidgetText(goalWidget, "CatchTxt", Screens.GoalDescription.Text);
                SetWidgetPicture(goalWidget, "AI_Face", Pictures.Chase);
                break;
            case "FindWord":
                SetWidgetText(goalWidget, "FindTheWord", Screens.GoalDescription.Text);
                // Empty words are skipped, so "CAT", "", "DOG" gives "CAT, DOG".
                SetWidgetText(goalWidget, "Word", string.Join(", ", Run.Mission.RaceWords.Where(static word => word.Length > 0)));
                break;
            default:
                SetWidgetText(goalWidget, "CollectBelow", Screens.GoalDescription.Text);
                if (Pictures.MissionGoal is { } picture) SetWidgetPicture(goalWidget, "CollectImg", picture);
                break;
        }
    }

    /// <summary>
    /// StartRun follows 1 second later, about 2.2 seconds after opening.
    /// </summary>
    private void CloseRaceGoalDialog()
    {
        RaceGoalAnimation.Play("AlertDisappearToTop");
        StartRunWhenAnimationEnds();
    }
}
