using Engine;

namespace Game;

// The lists beside the result of a mission: friends and the best players by their total scores.
public sealed partial class MissionEndManager
{
    private const int Friends = 0, World = 1, WorldRows = 5;

    private ResultBoard board = null!;

    private void hangBoard() => board = ResultBoard.Hang(
        Object.Widget("Board"),
        new(Object.Widget<Button>("FriendsTab"), static () => QEL_GameView.pQEL_ScrollData_MC_FbFriends, Server_CallTypes.FriendsLB,
            static () => Hero.refreshFriendsBoard("msnEndRetry_")),
        new(Object.Widget<Button>("WorldTab"), static () => [.. QEL_GameView.pQEL_ScrollData_MC_FbGlobal.Take(WorldRows)],
            Server_CallTypes.Mission_WorldLB, static () => QEL_GameView.inst.getLeaderBoardData(1, Hero.nTotScore_Mission, "msnEndRetry_")));

    /// <summary>Creates the rows again, with the player's current score.</summary>
    public void GetFriendsallData()
    {
        QEL_GameView.pQEL_ScrollData_MC_FbFriends = BoardRows.Friends(Hero.FriendsList_Mission, Hero.playerID, Hero.nTotScore_Mission, renumber: true);
        QEL_GameView.pQEL_ScrollData_MC_FbGlobal = BoardRows.World(Hero.Mission_Global, Hero.playerID, Hero.nTotScore_Mission);
        AssignDataForFriendsScroll();
    }

    public void AssignDataForFriendsScroll() => board.Stale = true;

    public void MsnFriendsTab() => turnTo(Friends);
    public void MsnWorldTab() => turnTo(World);

    private void turnTo(int tab)
    {
        if (board.Turn(tab)) Hero.playSound(SoundIdx.Sound_ButtonClick);
    }

    public void Alt_missionCompletedScrollDataSel()
    {
        if (OnetimeCall) GetFriendsallData();
        OnetimeCall = false;
    }
}
