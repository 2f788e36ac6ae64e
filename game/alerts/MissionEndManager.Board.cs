using Engine;

namespace Game;

// Lists on the result screen of a mission: the friends and the best players of the world, by their total scores.
public sealed partial class MissionEndManager
{
    private ResultLists resultLists = null!;

    private void CreateResultLists() => resultLists = ResultLists.Create(
        Object.GetWidget("Board"),
        new(Object.GetWidget<Button>("FriendsTab"), static () => QEL_GameView.MissionFriendRows, ServerRequestKind.FriendsLeaderboard,
            static () => Hero.RequestFriendsLeaderboard("msnEndRetry_")),
        new(Object.GetWidget<Button>("WorldTab"), static () => [.. QEL_GameView.MissionGlobalRows.Take(ResultLists.MaxBestPlayerRows)],
            ServerRequestKind.MissionLeaderboard, static () => QEL_GameView.RequestLeaderboard(RunMode.Mission, Hero.TotalMissionScore, "msnEndRetry_")));

    /// <summary>Recreates the rows of the friends' and the global leaderboard with the player's current score.</summary>
    private void UpdateLeaderboards()
    {
        int totalScore = Hero.TotalMissionScore;
        QEL_GameView.MissionFriendRows =
            LeaderboardRows.CreateFriendRows(Hero.FriendsByMissionScore, Hero.PlayerId, totalScore, recalculatesRanks: true);
        QEL_GameView.MissionGlobalRows = LeaderboardRows.CreateGlobalRows(Hero.GlobalMissionLeaderboard, Hero.PlayerId, totalScore);
        RequestRowUpdate();
    }

    private void RequestRowUpdate() => resultLists.NeedsRowUpdate = true;

    public void OpenFriendsTab() => resultLists.OnTabTapped(ResultLists.FriendsTabIndex);
    public void OpenBestPlayersTab() => resultLists.OnTabTapped(ResultLists.BestPlayersTabIndex);

    private void ShowNewLeaderboards()
    {
        if (HasNewLeaderboards) UpdateLeaderboards();
        HasNewLeaderboards = false;
    }
}
