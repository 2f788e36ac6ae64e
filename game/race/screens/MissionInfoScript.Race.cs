using Engine;

namespace Game;

// The dialog with the goal, which opens before a race. It closes by itself after the same time for all players. If a tap closed it, quick
// players would start earlier.
public sealed partial class MissionInfoScript
{
    private const float ReadingSeconds = 1.2f;

    private static readonly string[] raceGoalWidgetNames = ["CatchRobber", "FindWord", "SingleCollection"];

    public SceneObject MP_MasterObj = null!;

    public ClipPlayer MP_currAnim => MP_MasterObj.Get<ClipPlayer>()!;

    private void findRaceDialog() => MP_MasterObj = Object.GetWidget("MP_MasterObj");

    private void beginRaceDialog()
    {
        showRaceGoal();
        CallAfter(ReadingSeconds, closeRaceDialog);
    }

    private void showRaceGoal()
    {
        string goal = Hero.Mission == MissionTypes.MT_WordFinding ? "FindWord" : "SingleCollection";
        if (Hero.IsChase) goal = "CatchRobber";
        foreach (string name in raceGoalWidgetNames) MP_MasterObj.GetWidget(name).IsActive = name == goal;
        SceneObject card = MP_MasterObj.GetWidget(goal);
        switch (goal)
        {
            case "CatchRobber":
                SetText(card, "CatchTxt", QEL_GameView.MissionInfo);
                SetPicture(card, "AI_Face", Hero.LearnToChase_Img);
                break;
            case "FindWord":
                SetText(card, "FindTheWord", QEL_GameView.MissionInfo);
                SetText(card, "Word", string.Join(", ", Hero.pMissionData.MP_WordTobeFind.Where(static word => word.Length > 0)));
                break;
            default:
                SetText(card, "CollectBelow", QEL_GameView.MissionInfo);
                if (getPicture(Hero.pMissionData) is { } picture) SetPicture(card, "CollectImg", picture);
                break;
        }
    }

    private void closeRaceDialog()
    {
        MP_currAnim.Play("AlertDisappearToTop");
        CallAfter(1, MissionInfoBottomToTopComplete);
    }
}
