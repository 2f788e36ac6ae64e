/*
 * Looks up the widgets of the leaderboard dialog once and keeps them in fields, so that the code
 * that runs in every frame needs few lookups by name. OnCreated calls FindWidgets before anything
 * else uses the fields. They are assigned there and not in a constructor, which is why nullable
 * annotations are off around them.
 */
using Engine;

namespace Game;

public sealed partial class LeaderboardDialog
{
#nullable disable annotations
    private SceneObject chaseTabs, globalChaseHighlight, friendsChaseHighlight;
    private SceneObject missionTabs, globalMissionsHighlight, friendsMissionsHighlight;
    private SceneObject friendRowGroup, globalRowGroup, tryAgainButton, inviteButton;
    private Text statusText;

    // The rows of the friends' leaderboards (WDTab) and of the global leaderboards (DTab), and the texts in each row.
    private SceneObject[] friendRows, globalRows;
    /// <summary>
    /// Parallel to the row arrays: index i in each array belongs to the same row.
    /// </summary>
    private Text[] friendRankTexts, friendNameTexts, friendScoreTexts, globalRankTexts, globalNameTexts, globalScoreTexts;

    private SceneObject loadingIcon;
#nullable restore annotations

    private void FindWidgets()
    {
        SceneObject board = Object.GetWidget("LB_BG");
        chaseTabs = board.GetWidget("ChaseSetUp");
        globalChaseHighlight = board.GetWidget("ChaseSetUp/ChaseWorldSetUp");
        friendsChaseHighlight = board.GetWidget("ChaseSetUp/ChaseFbSetUp");
        missionTabs = board.GetWidget("MissionSetUp");
        globalMissionsHighlight = board.GetWidget("MissionSetUp/MissionWorldSetUp");
        friendsMissionsHighlight = board.GetWidget("MissionSetUp/MissionFbSetUp");
        friendRowGroup = board.GetWidget("TabsWithOutDot");
        globalRowGroup = board.GetWidget("TabsWithDot");
        tryAgainButton = board.GetWidget("RetryBtn");
        inviteButton = board.GetWidget("InviteBtn");
        loadingIcon = board.GetWidget("Loading_Img");
        statusText = board.GetWidget<Text>("ConnectionFailedTxt");
        (friendRows, friendRankTexts, friendNameTexts, friendScoreTexts) = FindRows(friendRowGroup);
        (globalRows, globalRankTexts, globalNameTexts, globalScoreTexts) = FindRows(globalRowGroup);

        // Row i is the widget "Tab{i}", and its texts repeat the number: for i = 3 the rank is
        // "Tab3/Rank3". Each group must contain ShownRowCount such rows, numbered from 0.
        static (SceneObject[] Rows, Text[] Ranks, Text[] Names, Text[] Scores) FindRows(SceneObject group)
        {
            return ([.. Enumerable.Range(0, ShownRowCount).Select(i => group.GetWidget($"Tab{i}"))], FindTexts("Rank"), FindTexts("Name"), FindTexts("Score"));

            Text[] FindTexts(string widgetName) => [.. Enumerable.Range(0, ShownRowCount).Select(i => group.GetWidget<Text>($"Tab{i}/{widgetName}{i}"))];
        }
    }
}
