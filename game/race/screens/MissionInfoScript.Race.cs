using Engine;

namespace Game;

// Races: the dialog that shows the goal. It closes after the same time for all racers, so that nobody can start earlier.
public sealed partial class MissionInfoScript
{
    private const float RaceGoalDialogSeconds = 1.2f;

    private static readonly string[] raceGoalWidgetNames = ["CatchRobber", "FindWord", "SingleCollection"];

    public SceneObject MP_MasterObj = null!;

    public ClipPlayer MP_currAnim => MP_MasterObj.Get<ClipPlayer>()!;

    private void FindRaceGoalDialog() => MP_MasterObj = Object.GetWidget("MP_MasterObj");

    private void OpenRaceGoalDialog()
    {
        ShowRaceGoal();
        CallAfter(RaceGoalDialogSeconds, CloseRaceGoalDialog);
    }

    private void ShowRaceGoal()
    {
        string goalWidgetName = Hero.CurrentMissionType == MissionTypes.MT_WordFinding ? "FindWord" : "SingleCollection";
        if (Hero.IsInChase) goalWidgetName = "CatchRobber";
        foreach (string name in raceGoalWidgetNames) MP_MasterObj.GetWidget(name).IsActive = name == goalWidgetName;
        SceneObject goalWidget = MP_MasterObj.GetWidget(goalWidgetName);
        switch (goalWidgetName)
        {
            case "CatchRobber":
                SetText(goalWidget, "CatchTxt", QEL_GameView.MissionInfo);
                SetPicture(goalWidget, "AI_Face", Hero.LearnToChase_Img);
                break;
            case "FindWord":
                SetText(goalWidget, "FindTheWord", QEL_GameView.MissionInfo);
                SetText(goalWidget, "Word", string.Join(", ", Hero.pMissionData.MP_WordTobeFind.Where(static word => word.Length > 0)));
                break;
            default:
                SetText(goalWidget, "CollectBelow", QEL_GameView.MissionInfo);
                if (GetGoalPicture(Hero.pMissionData) is { } picture) SetPicture(goalWidget, "CollectImg", picture);
                break;
        }
    }

    private void CloseRaceGoalDialog()
    {
        MP_currAnim.Play("AlertDisappearToTop");
        CallAfter(1, MissionInfoBottomToTopComplete);
    }
}
