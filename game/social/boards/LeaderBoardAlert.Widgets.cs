using Engine;

namespace Game;

public sealed partial class LeaderBoardAlert
{
#nullable disable annotations
    public static SceneObject ChaseSet, Chs_World, Chs_Friends, MissionSet, Msn_World, Msn_Friends, TabWithOutDots, TabWithDots;
    public static SceneObject RetryBtn, InviteBtn;
    public static Text LoadingTxt;

    // The rows of the friends' leaderboards (WDTab) and of the global leaderboards (DTab), and the texts in each row.
    public static SceneObject[] WDTab, DTab;
    public static Text[] WDRank, WDName, WDScore, DRank, DName, DScore;

    public SceneObject gLoadingImg;
#nullable restore annotations

    private void FindWidgets()
    {
        SceneObject board = Object.GetWidget("LB_BG");
        ChaseSet = board.GetWidget("ChaseSetUp");
        Chs_World = board.GetWidget("ChaseSetUp/ChaseWorldSetUp");
        Chs_Friends = board.GetWidget("ChaseSetUp/ChaseFbSetUp");
        MissionSet = board.GetWidget("MissionSetUp");
        Msn_World = board.GetWidget("MissionSetUp/MissionWorldSetUp");
        Msn_Friends = board.GetWidget("MissionSetUp/MissionFbSetUp");
        TabWithOutDots = board.GetWidget("TabsWithOutDot");
        TabWithDots = board.GetWidget("TabsWithDot");
        RetryBtn = board.GetWidget("RetryBtn");
        InviteBtn = board.GetWidget("InviteBtn");
        gLoadingImg = board.GetWidget("Loading_Img");
        LoadingTxt = board.GetWidget<Text>("ConnectionFailedTxt");
        (WDTab, WDRank, WDName, WDScore) = FindRows(TabWithOutDots);
        (DTab, DRank, DName, DScore) = FindRows(TabWithDots);

        static (SceneObject[] Rows, Text[] Ranks, Text[] Names, Text[] Scores) FindRows(SceneObject group)
        {
            return ([.. Enumerable.Range(0, RowCount).Select(i => group.GetWidget($"Tab{i}"))], FindTexts("Rank"), FindTexts("Name"), FindTexts("Score"));

            Text[] FindTexts(string widgetName) => [.. Enumerable.Range(0, RowCount).Select(i => group.GetWidget<Text>($"Tab{i}/{widgetName}{i}"))];
        }
    }
}
