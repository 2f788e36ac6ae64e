using Engine;

namespace Game;

// Lists on the result screen of a mission: the friends and the best players of the world, by their total scores.
public sealed partial class MissionResultScreen
{
    private ResultLists resultLists = null!;

    private void CreateResultLists() => resultLists = ResultLists.Create(
        Object.GetWidget("Board"),
        new(Object.GetWidget<Button>("FriendsTab"), static () => Hero.Leaderboards.Missions.FriendRows, ServerRequestKind.FriendsLeaderboard,
            static () => Hero.FriendsClient.RequestFriendsLeaderboard("msnEndRetry_")),
        new(Object.GetWidget<Button>("WorldTab"), static () => [.. Hero.Leaderboards.Missions.GlobalRows.Take(ResultLists.MaxBestPlayerRows)],
            ServerRequestKind.MissionLeaderboard, static () => Hero.Leaderboards.RequestGlobalPlayers(RunMode.Mission, "msnEndRetry_")));

    /// <summary>Recreates the rows of the friends' and the global leaderboard with the player's current score.</summary>
    private void UpdateLeaderboards()
    {
        Hero.Leaderboards.Missions.UpdateRows(isAfterRun: true);
        RequestRowUpdate();
    }

    private void RequestRowUpdate() => resultLists.NeedsRowUpdate = true;

    public void OpenFriendsTab() => resultLists.OnTabTapped(ResultLists.FriendsTabIndex);
    public void OpenBestPlayersTab() => resultLists.OnTabTapped(ResultLists.BestPlayersTabIndex);

    private void ShowNewLeaderboards()
    {
        if (Hero.Leaderboards.Missions.TryUpdateRowsAfterRun()) RequestRowUpdate();
    }
}
