using Engine;

namespace Game;

// Lists on the result screen of a mission: the friends and the best players of the world, by their total scores.
public sealed partial class MissionResultScreen
{
    private ResultLists resultLists = null!;

    private void CreateResultLists() => resultLists = ResultLists.Create(
        Object.GetWidget("Board"),
        new(Object.GetWidget<Button>("FriendsTab"), static () => Online.Leaderboards.Missions.FriendRows, ServerRequestKind.FriendsLeaderboard,
            static () => Online.FriendsClient.RequestFriendsLeaderboard("msnEndRetry_")),
        new(Object.GetWidget<Button>("WorldTab"), static () => [.. Online.Leaderboards.Missions.GlobalRows.Take(ResultLists.MaxBestPlayerRows)],
            ServerRequestKind.MissionLeaderboard, static () => Online.Leaderboards.RequestGlobalPlayers(RunMode.Mission, "msnEndRetry_")));

    /// <summary>Recreates the rows of the friends' and the global leaderboard with the player's current score.</summary>
    private void UpdateLeaderboards()
    {
        Online.Leaderboards.Missions.UpdateRows(isAfterRun: true);
        RequestRowUpdate();
    }

    private void RequestRowUpdate() => resultLists.NeedsRowUpdate = true;

    public void OpenFriendsTab() => resultLists.OnTabTapped(ResultLists.FriendsTabIndex);
    public void OpenBestPlayersTab() => resultLists.OnTabTapped(ResultLists.BestPlayersTabIndex);

    private void ShowReceivedLeaderboards()
    {
        if (Online.Leaderboards.Missions.TryUpdateRowsAfterRun()) RequestRowUpdate();
    }
}
