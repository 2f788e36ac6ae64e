using System.Globalization;
using Engine;

namespace Game;

// The lists beside the result of a chase: friends and the best players by their highest scores,
// and how often the player has caught each of the ten robbers.
public sealed partial class ChaseEndManager
{
    private const int FriendsTabIndex = 0, TopChaseTabIndex = 1, CaughtTabIndex = 2, WorldRowCount = 5;

    private ResultLists resultLists = null!;

    private void CreateResultLists() => resultLists = ResultLists.Create(
        Object.GetWidget("Board"),
        new(Object.GetWidget<Button>("FriendsTab"), static () => QEL_GameView.pQEL_ScrollData_GameOver_Fb, Server_CallTypes.FriendsLB,
            static () => Hero.RequestFriendsLeaderboard("chsEndRetry_")),
        new(Object.GetWidget<Button>("TopChaseTab"), static () => [.. QEL_GameView.pQEL_ScrollData_GameOver_Topchase.Take(WorldRowCount)],
            Server_CallTypes.Chase_WorldLB, static () => QEL_GameView.inst.getLeaderBoardData(0, Hero.nHigh_Score_Chase, "chsEndRetry_")),
        new(Object.GetWidget<Button>("CaughtTab"), CreateRobberRows) { HasRowPictures = true });

    /// <summary>Creates the rows again, because with the current score the player may have a higher rank than the server has sent.</summary>
    public void GetDataForChaseEnd()
    {
        QEL_GameView.pQEL_ScrollData_GameOver_Fb = LeaderboardRows.CreateFriendRows(Hero.FriendsList_Chase, Hero.playerID, Hero.nHigh_Score_Chase, areRanksUpdated: true);
        QEL_GameView.pQEL_ScrollData_GameOver_Topchase = LeaderboardRows.SortByScore(LeaderboardRows.CreateGlobalRows(Hero.Chase_Global, Hero.playerID, Hero.nHigh_Score_Chase));
        AssignDataForFriendsScroll();
    }

    public void AssignDataForFriendsScroll() => resultLists.NeedsRowUpdate = true;

    private static List<QEL_ScrollData> CreateRobberRows() =>
    [
        .. Hero.pQEL_CaughtDet.Select(static (robber, i) =>
        {
            string attemptsLabel = robber.nAttempts > 1 ? QEL_Constants.Attempts : QEL_Constants.Attempt;
            return new QEL_ScrollData("", "", FormatCount(QEL_Constants.Caught, robber.nCaughtCount), FormatCount(attemptsLabel, robber.nAttempts), Hero.enemyFaceSprite[i]);
        }),
    ];

    private static string FormatCount(string label, int count) =>
        string.Create(CultureInfo.InvariantCulture, $"{label.TrimEnd(':', ' ').ToUpperInvariant()}: {count}");

    // Opens one of the lists at random. A player without friends sees the robbers in place of the friends.
    private void OpenRandomTab()
    {
        GetDataForChaseEnd();
        int randomPercent = RandomStreams.MainStream(0, 100);
        if (randomPercent < 10) resultLists.TrySelectTab(TopChaseTabIndex);
        else if (randomPercent < 80 && Hero.FriendsList_Chase.Count > 1) resultLists.TrySelectTab(FriendsTabIndex);
        else resultLists.TrySelectTab(CaughtTabIndex);
    }

    public void LB_friendsBtn() => OpenTab(FriendsTabIndex);
    public void LB_TopChaseBtn() => OpenTab(TopChaseTabIndex);
    public void LB_CaughtBtn() => OpenTab(CaughtTabIndex);

    private void OpenTab(int tabIndex)
    {
        if (resultLists.TrySelectTab(tabIndex)) Hero.playSound(SoundIdx.Sound_ButtonClick);
    }

    public void Alt_gameOverScrollDataSel()
    {
        if (OneTimecall) GetDataForChaseEnd();
        OneTimecall = false;
    }
}
