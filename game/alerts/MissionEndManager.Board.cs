using Engine;

namespace Game;

// Lists on the result screen of a mission: the friends and the best players of the world, by their total scores.
public sealed partial class MissionEndManager
{
    private ResultLists resultLists = null!;

    private void CreateResultLists() => resultLists = ResultLists.Create(
        Object.GetWidget("Board"),
        new(Object.GetWidget<Button>("FriendsTab"), static () => QEL_GameView.pQEL_ScrollData_MC_FbFriends, Server_CallTypes.FriendsLB,
            static () => Hero.RequestFriendsLeaderboard("msnEndRetry_")),
        new(Object.GetWidget<Button>("WorldTab"), static () => [.. QEL_GameView.pQEL_ScrollData_MC_FbGlobal.Take(ResultLists.MaxBestPlayerRows)],
            Server_CallTypes.Mission_WorldLB, static () => QEL_GameView.inst.getLeaderBoardData(1, Hero.nTotScore_Mission, "msnEndRetry_")));

    /// <summary>Recreates the rows of the friends' and the global leaderboard with the player's current score.</summary>
    public void GetFriendsallData()
    {
        int totalScore = Hero.nTotScore_Mission;
        QEL_GameView.pQEL_ScrollData_MC_FbFriends =
            LeaderboardRows.CreateFriendRows(Hero.FriendsList_Mission, Hero.playerID, totalScore, recalculatesRanks: true);
        QEL_GameView.pQEL_ScrollData_MC_FbGlobal = LeaderboardRows.CreateGlobalRows(Hero.Mission_Global, Hero.playerID, totalScore);
        AssignDataForFriendsScroll();
    }

    public void AssignDataForFriendsScroll() => resultLists.NeedsRowUpdate = true;

    public void MsnFriendsTab() => resultLists.OnTabTapped(ResultLists.FriendsTabIndex);
    public void MsnWorldTab() => resultLists.OnTabTapped(ResultLists.BestPlayersTabIndex);

    public void Alt_missionCompletedScrollDataSel()
    {
        if (OnetimeCall) GetFriendsallData();
        OnetimeCall = false;
    }
}
