using Engine;

namespace Game;

/// <summary>Dialog with four leaderboards: friends and all players, each for the chase and for the missions.</summary>
public sealed partial class LeaderBoardAlert : Component
{
    private const int RowCount = 5, EnoughFriends = 4;

    private static readonly Color ownColor = new(1, 0.9215686f, 0.0156863f);

    /// <summary>
    /// Whether a new leaderboard has arrived that the dialog doesn't show yet: the global ones of chase and missions, and the friends' ones of
    /// chase and missions.
    /// </summary>
    public static bool OneTimeCall_Chase, OneTimeCall_Mission, bAssignChsFrnds, bAssignMsnFrnds;

    // Which leaderboard is selected. bChase is true for both leaderboards of the chase.
    public static bool bChase = true, bChaseFriends = true, bChaseWorld, bMissionFriends, bMissionWorld;

    /// <summary>The states of the latest requests for the leaderboards of friends, of the chase and of the missions.</summary>
    public int nFrndServSts, nChaseServSts, nMsnServSts;

    private static QEL_Hero Hero => QEL_GameView.pHero;

    public override void OnCreated()
    {
        findWidgets();
        OneTimeCall_Chase = OneTimeCall_Mission = false;
        selectBoard(chase: true, friends: true);
        hideStatus();
    }

    public override void OnShown()
    {
        if (QEL_GameView.Inst_Canvas && Hero.isConnectedInternet()) Hero.requestFriendsLeaderboard("LB_");
        selectBoard(chase: true, friends: true);
        hideStatus();
    }

    public override void FrameStep()
    {
        nFrndServSts = QEL_ServerStatus.getStatus(Server_CallTypes.FriendsLB);
        nChaseServSts = QEL_ServerStatus.getStatus(Server_CallTypes.Chase_WorldLB);
        nMsnServSts = QEL_ServerStatus.getStatus(Server_CallTypes.Mission_WorldLB);
        LoadingTxt.IsEnabled = false;
        if (bChase) AssigningChaseDatas();
        else AssigningMissionDatas();
    }

    // ---- Updating the rows

    public void AssigningChaseDatas()
    {
        if (OneTimeCall_Chase) GetFriendsChaseData();
        OneTimeCall_Chase = false;
        if (Hero.Chase_Global.Count == 0) hideRows();
        if (bChaseFriends || bAssignChsFrnds)
        {
            bAssignChsFrnds = false;
            GetFriendsChaseData(); // the player's highest score may have changed
            fillFriendRows(QEL_GameView.pQEL_ScrollData_GameOver_Fb);
        }
        if (bChaseWorld) fillGlobalRows(QEL_GameView.pQEL_ScrollData_GameOver_Topchase, nChaseServSts);
    }

    public void AssigningMissionDatas()
    {
        if (OneTimeCall_Mission) GetFriendsMissionData();
        OneTimeCall_Mission = false;
        if (Hero.Mission_Global.Count == 0) hideRows();
        if (bMissionFriends || bAssignMsnFrnds)
        {
            if (bAssignMsnFrnds) GetFriendsMissionData();
            bAssignMsnFrnds = false;
            fillFriendRows(QEL_GameView.pQEL_ScrollData_MC_FbFriends);
        }
        if (!bMissionWorld) return;
        GetFriendsMissionData();
        fillGlobalRows(QEL_GameView.pQEL_ScrollData_MC_FbGlobal, nMsnServSts);
    }

    public static void GetFriendsChaseData()
    {
        QEL_GameView.pQEL_ScrollData_GameOver_Fb = LeaderboardRows.Friends(Hero.FriendsList_Chase, Hero.playerID, Hero.nHigh_Score_Chase);
        QEL_GameView.pQEL_ScrollData_GameOver_Topchase = LeaderboardRows.World(Hero.Chase_Global, Hero.playerID, Hero.nHigh_Score_Chase);
    }

    public static void GetFriendsMissionData()
    {
        QEL_GameView.pQEL_ScrollData_MC_FbFriends = LeaderboardRows.Friends(Hero.FriendsList_Mission, Hero.playerID, Hero.nTotScore_Mission);
        QEL_GameView.pQEL_ScrollData_MC_FbGlobal = LeaderboardRows.World(Hero.Mission_Global, Hero.playerID, Hero.nTotScore_Mission);
    }

    private void fillFriendRows(List<QEL_ScrollData> rows)
    {
        draw(rows, friends: true);
        showStatus(rows.Count, nFrndServSts);
        InviteBtn.IsActive = rows.Count is > 0 and < EnoughFriends;
    }

    private void fillGlobalRows(List<QEL_ScrollData> rows, int status)
    {
        draw(rows, friends: false);
        showStatus(rows.Count, status);
        InviteBtn.IsActive = false;
    }

    private void draw(List<QEL_ScrollData> rows, bool friends)
    {
        TabWithOutDots.IsActive = friends && rows.Count > 0;
        TabWithDots.IsActive = !friends && rows.Count > 0;
        (SceneObject[] tabs, Text[] ranks, Text[] names, Text[] scores) = friends ? (WDTab, WDRank, WDName, WDScore) : (DTab, DRank, DName, DScore);
        for (int i = 0; i < RowCount; i++)
        {
            tabs[i].IsActive = i < rows.Count;
            if (i >= rows.Count) continue;
            bool isPlayer = rows[i].Id == Hero.playerID;
            if (isPlayer) rows[i].Name = QEL_Constants.Me;
            LeaderboardRows.WriteRank(ranks[i], rows[i].Rank, names[i], 28);
            names[i].Value = LeaderboardRows.Name(rows[i], i);
            scores[i].Value = rows[i].Score;
            ranks[i].Color = names[i].Color = scores[i].Color = isPlayer ? ownColor : Color.White;
        }
    }

    // If the leaderboard has no rows, shows the state of its request: a loading icon, or a message with a button to try again.
    private void showStatus(int rows, int status)
    {
        bool busy = status == QEL_ServerStatus.Busy, empty = rows == 0;
        RetryBtn.IsActive = empty && !busy;
        gLoadingImg.IsActive = empty && busy;
        LoadingTxt.IsEnabled = empty && !busy;
        if (Hero.isConnectedInternet() && status == QEL_ServerStatus.Done) LoadingTxt.Value = QEL_Constants.GoForIt;
        else LoadingTxt.Value = QEL_GameView.bIsEnglishLanguage ? QEL_Constants.leaderBoardFails : QEL_Constants.CheckConnection;
    }

    private void hideStatus()
    {
        foreach (SceneObject widget in (ReadOnlySpan<SceneObject>)[RetryBtn, gLoadingImg, InviteBtn, TabWithOutDots, TabWithDots]) widget.IsActive = false;
        LoadingTxt.IsEnabled = false;
    }

    private void hideRows()
    {
        foreach (SceneObject tab in (ReadOnlySpan<SceneObject>)[.. WDTab, .. DTab]) tab.IsActive = false;
    }

    // ---- Buttons

    private void selectBoard(bool chase, bool friends)
    {
        bChase = chase;
        bChaseFriends = chase && friends;
        bChaseWorld = chase && !friends;
        bMissionFriends = !chase && friends;
        bMissionWorld = !chase && !friends;

        ChaseSet.IsActive = chase;
        Chs_Friends.IsActive = bChaseFriends;
        Chs_World.IsActive = bChaseWorld;
        MissionSet.IsActive = !chase;
        Msn_Friends.IsActive = bMissionFriends;
        Msn_World.IsActive = bMissionWorld;
    }

    private void switchTo(bool chase, bool friends)
    {
        Hero.playSound(SoundIdx.Sound_ButtonClick);
        hideStatus();
        selectBoard(chase, friends);
    }

    private static void requestGlobalLeaderboard(bool chase, string pathTrace) =>
        QEL_GameView.inst.getLeaderBoardData(chase ? 0 : 1, chase ? Hero.nHigh_Score_Chase : Hero.nTotScore_Mission, pathTrace);

    public void ChaseBtn() => switchTo(chase: true, friends: true);

    public void MissionBtn()
    {
        hideRows();
        requestGlobalLeaderboard(chase: false, "LBMsn_");
        switchTo(chase: false, friends: false);
    }

    public void ChsWorld()
    {
        requestGlobalLeaderboard(chase: true, "LBChsWorld_");
        switchTo(chase: true, friends: false);
    }

    public void ChsFriends() => switchTo(chase: true, friends: true);

    public void MsnWorld()
    {
        requestGlobalLeaderboard(chase: false, "LBMsnworld_");
        switchTo(chase: false, friends: false);
    }

    public void MsnFriends() => switchTo(chase: false, friends: true);

    public void RetryButton()
    {
        if (bChaseWorld) requestGlobalLeaderboard(chase: true, "ChsWorldRetry_");
        else if (bMissionWorld) requestGlobalLeaderboard(chase: false, "MsnWorldretry_");
        else if (Hero.isConnectedInternet()) Hero.requestFriendsLeaderboard("LBRetry_");
        Hero.playSound(SoundIdx.Sound_ButtonClick);
    }

    public void LeaderBoardCloseBtn(bool sound)
    {
        if (sound) Hero.playSound(SoundIdx.Sound_ButtonClick);
        Object.IsActive = false;
    }
}
