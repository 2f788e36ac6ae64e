using System.Globalization;
using Engine;

namespace Game;

// The lists beside the result of a chase: friends and the best players by their highest scores,
// and how often the player has caught each of the ten robbers.
public sealed partial class ChaseEndManager
{
    private const int Friends = 0, TopChase = 1, Caught = 2, WorldRowCount = 5;

    private ResultLists board = null!;

    private void createLists() => board = ResultLists.Create(
        Object.GetWidget("Board"),
        new(Object.GetWidget<Button>("FriendsTab"), static () => QEL_GameView.pQEL_ScrollData_GameOver_Fb, Server_CallTypes.FriendsLB,
            static () => Hero.requestFriendsLeaderboard("chsEndRetry_")),
        new(Object.GetWidget<Button>("TopChaseTab"), static () => [.. QEL_GameView.pQEL_ScrollData_GameOver_Topchase.Take(WorldRowCount)],
            Server_CallTypes.Chase_WorldLB, static () => QEL_GameView.inst.getLeaderBoardData(0, Hero.nHigh_Score_Chase, "chsEndRetry_")),
        new(Object.GetWidget<Button>("CaughtTab"), createRobberRows) { HasPictures = true });

    /// <summary>Creates the rows again, because with the current score the player may have a higher rank than the server has sent.</summary>
    public void GetDataForChaseEnd()
    {
        QEL_GameView.pQEL_ScrollData_GameOver_Fb = LeaderboardRows.Friends(Hero.FriendsList_Chase, Hero.playerID, Hero.nHigh_Score_Chase, renumber: true);
        QEL_GameView.pQEL_ScrollData_GameOver_Topchase = LeaderboardRows.SortByScore(LeaderboardRows.World(Hero.Chase_Global, Hero.playerID, Hero.nHigh_Score_Chase));
        AssignDataForFriendsScroll();
    }

    public void AssignDataForFriendsScroll() => board.NeedsUpdate = true;

    private static List<QEL_ScrollData> createRobberRows() =>
    [
        .. Hero.pQEL_CaughtDet.Select(static (robber, i) =>
        {
            string attemptsLabel = robber.nAttempts > 1 ? QEL_Constants.Attempts : QEL_Constants.Attempt;
            return new QEL_ScrollData("", "", number(QEL_Constants.Caught, robber.nCaughtCount), number(attemptsLabel, robber.nAttempts), Hero.enemyFaceSprite[i]);
        }),
    ];

    private static string number(string label, int count) =>
        string.Create(CultureInfo.InvariantCulture, $"{label.TrimEnd(':', ' ').ToUpperInvariant()}: {count}");

    // Opens one of the lists at random. A player without friends sees the robbers in place of the friends.
    private void showRandomList()
    {
        GetDataForChaseEnd();
        int randomPercent = RandomStreams.Main(0, 100);
        if (randomPercent < 10) board.SelectTab(TopChase);
        else if (randomPercent < 80 && Hero.FriendsList_Chase.Count > 1) board.SelectTab(Friends);
        else board.SelectTab(Caught);
    }

    public void LB_friendsBtn() => showList(Friends);
    public void LB_TopChaseBtn() => showList(TopChase);
    public void LB_CaughtBtn() => showList(Caught);

    private void showList(int tab)
    {
        if (board.SelectTab(tab)) Hero.playSound(SoundIdx.Sound_ButtonClick);
    }

    public void Alt_gameOverScrollDataSel()
    {
        if (OneTimecall) GetDataForChaseEnd();
        OneTimecall = false;
    }
}
