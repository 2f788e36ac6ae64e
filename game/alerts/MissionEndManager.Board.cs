using Engine;

namespace Game;

// The lists beside the result of a mission: friends and the best players by their total scores.
public sealed partial class MissionEndManager
{
    private const int Friends = 0, World = 1, WorldRows = 5;

    private ResultLists board = null!;

    private void createLists() => board = ResultLists.Create(
        Object.GetWidget("Board"),
        new(Object.GetWidget<Button>("FriendsTab"), static () => QEL_GameView.pQEL_ScrollData_MC_FbFriends, Server_CallTypes.FriendsLB,
            static () => Hero.requestFriendsLeaderboard("msnEndRetry_")),
        new(Object.GetWidget<Button>("WorldTab"), static () => [.. QEL_GameView.pQEL_ScrollData_MC_FbGlobal.Take(WorldRows)],
            Server_CallTypes.Mission_WorldLB, static () => QEL_GameView.inst.getLeaderBoardData(1, Hero.nTotScore_Mission, "msnEndRetry_")));

    /// <summary>Creates the rows of both lists again, with the player's current score.</summary>
    public void GetFriendsallData()
    {
        QEL_GameView.pQEL_ScrollData_MC_FbFriends = LeaderboardRows.Friends(Hero.FriendsList_Mission, Hero.playerID, Hero.nTotScore_Mission, renumber: true);
        QEL_GameView.pQEL_ScrollData_MC_FbGlobal = LeaderboardRows.World(Hero.Mission_Global, Hero.playerID, Hero.nTotScore_Mission);
        AssignDataForFriendsScroll();
    }

    public void AssignDataForFriendsScroll() => board.NeedsUpdate = true;

    public void MsnFriendsTab() => showList(Friends);
    public void MsnWorldTab() => showList(World);

    private void showList(int tab)
    {
        if (board.SelectTab(tab)) Hero.playSound(SoundIdx.Sound_ButtonClick);
    }

    public void Alt_missionCompletedScrollDataSel()
    {
        if (OnetimeCall) GetFriendsallData();
        OnetimeCall = false;
    }
}
