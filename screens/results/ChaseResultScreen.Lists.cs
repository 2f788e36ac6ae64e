using System.Globalization;
using Engine;

namespace Game;

// Lists on the result screen of a chase: the friends, the best players of the world, and how often each robber was caught.
public sealed partial class ChaseResultScreen
{
    private const int RobbersTabIndex = 2;

    private ResultLists resultLists = null!;

    private void CreateResultLists() => resultLists = ResultLists.Create(
        Object.GetWidget("Board"),
        new(Object.GetWidget<Button>("FriendsTab"), static () => Online.Leaderboards.Chase.FriendRows, ServerRequestKind.FriendsLeaderboard,
            static () => Online.FriendsClient.RequestFriendsLeaderboard("chsEndRetry_")),
        new(Object.GetWidget<Button>("TopChaseTab"), static () => [.. Online.Leaderboards.Chase.GlobalRows.Take(ResultLists.MaxBestPlayerRows)],
            ServerRequestKind.ChaseLeaderboard, static () => Online.Leaderboards.RequestGlobalPlayers(RunMode.Chase, "chsEndRetry_")),
        new(Object.GetWidget<Button>("CaughtTab"), CreateRobberRows) { HasRowPictures = true });

    /// <summary>
    /// Recreates the rows of the friends' and the global leaderboard with the player's new score, which the server may not know yet.
    /// </summary>
    private void UpdateLeaderboards()
    {
        Online.Leaderboards.Chase.UpdateRows(isAfterRun: true);
        RequestRowUpdate();
    }

    internal void RequestRowUpdate() => resultLists.NeedsRowUpdate = true;

    private static List<ScoreRow> CreateRobberRows() =>
    [
        .. Town.Robbers.Statistics.Select(static (robber, i) =>
        {
            string attemptsLabel = robber.ChaseCount > 1 ? ScreenTexts.AttemptsLabel : ScreenTexts.AttemptLabel;
            string catchText = FormatCount(ScreenTexts.CaughtLabel, robber.CatchCount), attemptText = FormatCount(attemptsLabel, robber.ChaseCount);
            return new ScoreRow("", "", catchText, attemptText, Town.Robbers.Faces[i]);
        }),
    ];

    private static string FormatCount(string label, int count) =>
        string.Create(CultureInfo.InvariantCulture, $"{label.TrimEnd(':', ' ').ToUpperInvariant()}: {count}");

    // Opens a random tab. The list of robbers replaces an empty list of friends.
    private void OpenRandomTab()
    {
        UpdateLeaderboards();
        int randomPercent = RandomStreams.MainStream(0, 100);
        if (randomPercent < 10) resultLists.OpenTab(ResultLists.BestPlayersTabIndex);
        else if (randomPercent < 80 && Online.Friends.ByChaseScore.Count > 1) resultLists.OpenTab(ResultLists.FriendsTabIndex);
        else resultLists.OpenTab(RobbersTabIndex);
    }

    public void OpenFriendsTab() => resultLists.OnTabTapped(ResultLists.FriendsTabIndex);
    public void OpenBestPlayersTab() => resultLists.OnTabTapped(ResultLists.BestPlayersTabIndex);
    public void OpenRobbersTab() => resultLists.OnTabTapped(RobbersTabIndex);

    private void ShowReceivedLeaderboards()
    {
        if (Online.Leaderboards.Chase.TryUpdateRowsAfterRun()) RequestRowUpdate();
    }
}
