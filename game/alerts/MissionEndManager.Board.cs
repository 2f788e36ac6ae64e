using Engine;

namespace Game;

// His friends and the best of the world, by the points of all missions.
public sealed partial class MissionEndManager
{
    private const int Friends = 0, World = 1, WorldRows = 5;

    public static SceneObject? MsnLB_RetryBtn, Msn_FInviteBtn;
    public static Text? Msn_NoInternetTxt;
    public SceneObject? gLoading_Img;

    private ResultBoard board = null!;

    private void findBoard()
    {
        board = ResultBoard.Hang(
            Object.Widget("Board"),
            new(Object.Widget<Button>("FriendsTab"), friends, Server_CallTypes.FriendsLB, static () => Hero.refreshFriendsBoard("msnEndRetry_")),
            new(Object.Widget<Button>("WorldTab"), world, Server_CallTypes.Mission_WorldLB,
                static () => QEL_GameView.inst.getLeaderBoardData(1, Hero.nTotScore_Mission, "msnEndRetry_")));
        (MsnLB_RetryBtn, Msn_FInviteBtn, Msn_NoInternetTxt, gLoading_Img) = (board.retry, board.invite, board.message, board.loading);
    }

    private static List<QEL_ScrollData> friends() =>
        QEL_GameView.pQEL_ScrollData_MC_FbFriends = BoardRows.Friends(Hero.FriendsList_Mission, Hero.playerID, Hero.nTotScore_Mission, renumber: true);

    private static List<QEL_ScrollData> world() =>
        [.. (QEL_GameView.pQEL_ScrollData_MC_FbGlobal = BoardRows.World(Hero.Mission_Global, Hero.playerID, Hero.nTotScore_Mission)).Take(WorldRows)];

    public void MsnFriendsTab() => turnTo(Friends);
    public void MsnWorldTab() => turnTo(World);

    public void MsnLb_RetryBtn() => board.Retry();

    private void turnTo(int tab)
    {
        if (board.Turn(QEL_GameView.nMC_ScrollType = tab)) Hero.playSound(SoundIdx.Sound_ButtonClick);
    }

    private void stepBoard()
    {
        board.Stale |= OnetimeCall;
        OnetimeCall = false;
    }
}
