using Engine;

namespace Game;

public sealed partial class LeaderBoardAlert
{
#nullable disable annotations
    public static SceneObject ChaseSet, Chs_World, Chs_Friends, MissionSet, Msn_World, Msn_Friends, TabWithOutDots, TabWithDots;
    public static SceneObject RetryBtn, InviteBtn, LoginWithFB;
    public static Text LoadingTxt;

    private SceneObject gLoadingImg;
    private BoardSlot[] friendSlots, worldSlots;
#nullable restore annotations

    private void findWidgets()
    {
        SceneObject board = Object.Widget("LB_BG");
        (ChaseSet, Chs_World, Chs_Friends) = (board.Widget("ChaseSetUp"), board.Widget("ChaseSetUp/ChaseWorldSetUp"), board.Widget("ChaseSetUp/ChaseFbSetUp"));
        (MissionSet, Msn_World, Msn_Friends) = (board.Widget("MissionSetUp"), board.Widget("MissionSetUp/MissionWorldSetUp"), board.Widget("MissionSetUp/MissionFbSetUp"));
        (TabWithOutDots, TabWithDots) = (board.Widget("TabsWithOutDot"), board.Widget("TabsWithDot"));
        (RetryBtn, InviteBtn, gLoadingImg) = (board.Widget("RetryBtn"), board.Widget("InviteBtn"), board.Widget("Loading_Img"));
        (LoadingTxt, LoginWithFB) = (board.Widget<Text>("ConnectionFailedTxt"), board.Widget("LoginWithFB"));
        LoginWithFB.Active = false;
        (friendSlots, worldSlots) = (slots(TabWithOutDots), slots(TabWithDots));

        static BoardSlot[] slots(SceneObject group) => [.. Enumerable.Range(0, Slots).Select(i => new BoardSlot(group.Widget($"Tab{i}"), i))];
    }
}

/// <summary>A place for a row on the board.</summary>
internal sealed class BoardSlot(SceneObject tab, int number)
{
    private readonly Text rank = tab.Widget<Text>($"Rank{number}"), name = tab.Widget<Text>($"Name{number}"), score = tab.Widget<Text>($"Score{number}");

    public SceneObject Tab => tab;

    public void Write(string place, string who, string points, Color color)
    {
        (rank.Words, name.Words, score.Words) = (place, who, points);
        rank.Color = name.Color = score.Color = color;
    }
}
