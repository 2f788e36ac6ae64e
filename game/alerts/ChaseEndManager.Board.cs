using System.Globalization;
using Engine;

namespace Game;

// Lists on the result screen of a chase: the friends, the best players of the world, and how often each robber was caught.
public sealed partial class ChaseEndManager
{
    private const int RobbersTabIndex = 2;

    private ResultLists resultLists = null!;

    private void CreateResultLists() => resultLists = ResultLists.Create(
        Object.GetWidget("Board"),
        new(Object.GetWidget<Button>("FriendsTab"), static () => QEL_GameView.pQEL_ScrollData_GameOver_Fb, Server_CallTypes.FriendsLB,
            static () => Hero.RequestFriendsLeaderboard("chsEndRetry_")),
        new(Object.GetWidget<Button>("TopChaseTab"), static () => [.. QEL_GameView.pQEL_ScrollData_GameOver_Topchase.Take(ResultLists.MaxBestPlayerRows)],
            Server_CallTypes.Chase_WorldLB, static () => QEL_GameView.inst.getLeaderBoardData(0, Hero.nHigh_Score_Chase, "chsEndRetry_")),
        new(Object.GetWidget<Button>("CaughtTab"), CreateRobberRows) { HasRowPictures = true });

    /// <summary>
    /// Recreates the rows of the friends' and the global leaderboard with the player's new score, which the server may not know yet.
    /// </summary>
    public void GetDataForChaseEnd()
    {
        int highScore = Hero.nHigh_Score_Chase;
        QEL_GameView.pQEL_ScrollData_GameOver_Fb =
            LeaderboardRows.CreateFriendRows(Hero.FriendsList_Chase, Hero.playerID, highScore, recalculatesRanks: true);
        QEL_GameView.pQEL_ScrollData_GameOver_Topchase =
            LeaderboardRows.SortByScore(LeaderboardRows.CreateGlobalRows(Hero.Chase_Global, Hero.playerID, highScore));
        AssignDataForFriendsScroll();
    }

    public void AssignDataForFriendsScroll() => resultLists.NeedsRowUpdate = true;

    private static List<QEL_ScrollData> CreateRobberRows() =>
    [
        .. Hero.pQEL_CaughtDet.Select(static (robber, i) =>
        {
            string attemptsLabel = robber.nAttempts > 1 ? QEL_Constants.Attempts : QEL_Constants.Attempt;
            string catchText = FormatCount(QEL_Constants.Caught, robber.nCaughtCount), attemptText = FormatCount(attemptsLabel, robber.nAttempts);
            return new QEL_ScrollData("", "", catchText, attemptText, Hero.enemyFaceSprite[i]);
        }),
    ];

    private static string FormatCount(string label, int count) =>
        string.Create(CultureInfo.InvariantCulture, $"{label.TrimEnd(':', ' ').ToUpperInvariant()}: {count}");

    // Opens a random tab. The list of robbers replaces an empty list of friends.
    private void OpenRandomTab()
    {
        GetDataForChaseEnd();
        int randomPercent = RandomStreams.MainStream(0, 100);
        if (randomPercent < 10) resultLists.OpenTab(ResultLists.BestPlayersTabIndex);
        else if (randomPercent < 80 && Hero.FriendsList_Chase.Count > 1) resultLists.OpenTab(ResultLists.FriendsTabIndex);
        else resultLists.OpenTab(RobbersTabIndex);
    }

    public void LB_friendsBtn() => resultLists.OnTabTapped(ResultLists.FriendsTabIndex);
    public void LB_TopChaseBtn() => resultLists.OnTabTapped(ResultLists.BestPlayersTabIndex);
    public void LB_CaughtBtn() => resultLists.OnTabTapped(RobbersTabIndex);

    public void Alt_gameOverScrollDataSel()
    {
        if (OneTimecall) GetDataForChaseEnd();
        OneTimecall = false;
    }
}
