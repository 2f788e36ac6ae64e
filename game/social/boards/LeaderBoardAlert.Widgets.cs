using Engine;

namespace Game;

public sealed partial class LeaderBoardAlert
{
#nullable disable annotations
    public static SceneObject ChaseSet, Chs_World, Chs_Friends, MissionSet, Msn_World, Msn_Friends, TabWithOutDots, TabWithDots;
    public static SceneObject RetryBtn, InviteBtn, LoginWithFB;
    public static Text LoadingTxt;

    // The rows of the friends' leaderboards (WDTab to WDScore) and of the global ones (DTab to DScore).
    public static SceneObject[] WDTab, DTab;
    public static Text[] WDRank, WDName, WDScore, DRank, DName, DScore;

    public SceneObject gLoadingImg;
#nullable restore annotations

    private void findWidgets()
    {
        SceneObject board = Object.Widget("LB_BG");
        (ChaseSet, Chs_World, Chs_Friends) = (board.Widget("ChaseSetUp"), board.Widget("ChaseSetUp/ChaseWorldSetUp"), board.Widget("ChaseSetUp/ChaseFbSetUp"));
        (MissionSet, Msn_World, Msn_Friends) = (board.Widget("MissionSetUp"), board.Widget("MissionSetUp/MissionWorldSetUp"), board.Widget("MissionSetUp/MissionFbSetUp"));
        (TabWithOutDots, TabWithDots) = (board.Widget("TabsWithOutDot"), board.Widget("TabsWithDot"));
        (RetryBtn, InviteBtn, gLoadingImg) = (board.Widget("RetryBtn"), board.Widget("InviteBtn"), board.Widget("Loading_Img"));
        (LoadingTxt, LoginWithFB) = (board.Widget<Text>("ConnectionFailedTxt"), board.Widget("LoginWithFB"));
        LoginWithFB.IsActive = false;
        (WDTab, WDRank, WDName, WDScore) = places(TabWithOutDots);
        (DTab, DRank, DName, DScore) = places(TabWithDots);

        static (SceneObject[], Text[], Text[], Text[]) places(SceneObject group)
        {
            return ([.. Enumerable.Range(0, RowCount).Select(i => group.Widget($"Tab{i}"))], each("Rank"), each("Name"), each("Score"));

            Text[] each(string name) => [.. Enumerable.Range(0, RowCount).Select(i => group.Widget<Text>($"Tab{i}/{name}{i}"))];
        }
    }
}
