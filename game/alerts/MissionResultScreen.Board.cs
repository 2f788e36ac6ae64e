using Engine;

namespace Game;

// Lists on the result screen of a mission: the friends and the best players of the world, by their total scores.
public sealed partial class MissionResultScreen
{
    private ResultLists resultLists = null!;

    private void CreateResultLists() => resultLists = ResultLists.Create(
        Object.GetWidget("Board"),
        new(Object.GetWidget<Button>("FriendsTab"), static () => GameView.MissionFriendRows, ServerRequestKind.FriendsLeaderboard,
            static () => Hero.RequestFriendsLeaderboard("msnEndRetry_")),
        new(Object.GetWidget<Button>("WorldTab"), static () => [.. GameView.MissionGlobalRows.Take(ResultLists.MaxBestPlayerRows)],
            ServerRequestKind.MissionLeaderboard, static () => GameView.RequestLeaderboard(RunMode.Mission, Hero.TotalMissionScore, "msnEndRetry_")));

    /// <summary>Recreates the rows of the friends' and the global leaderboard with the player's current score.</summary>
    private void UpdateLeaderboards()
    {
        int totalScore = Hero.TotalMissionScore;
        GameView.MissionFriendRows =
            LeaderboardRows.CreateFriendRows(Hero.FriendsByMissionScore, Hero.PlayerId, totalScore, recalculatesRanks: true);
        GameView.MissionGlobalRows = LeaderboardRows.CreateGlobalRows(Hero.GlobalMissionLeaderboard, Hero.PlayerId, totalScore);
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
