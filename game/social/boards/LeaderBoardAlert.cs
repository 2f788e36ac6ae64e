using Engine;

namespace Game;

/// <summary>Dialog with four leaderboards: friends and all players, each for the chase and for the missions.</summary>
public sealed partial class LeaderBoardAlert : Component
{
    private const int RowCount = 5, MinFriendsWithoutInvitation = 4;

    /// <summary>Whether a new leaderboard has to be displayed. The first two flags belong to all players, the other two to friends.</summary>
    public static bool OneTimeCall_Chase, OneTimeCall_Mission, bAssignChsFrnds, bAssignMsnFrnds;

    // The selected leaderboard. bChase is true for both leaderboards of the chase.
    public static bool bChase = true, bChaseFriends = true, bChaseWorld, bMissionFriends, bMissionWorld;

    /// <summary>The status of the latest request for each leaderboard: of friends, of the chase, and of the missions.</summary>
    public int nFrndServSts, nChaseServSts, nMsnServSts;

    private static QEL_Hero Hero => QEL_GameView.pHero;

    public override void OnCreated()
    {
        FindWidgets();
        OneTimeCall_Chase = OneTimeCall_Mission = false;
        SelectLeaderboard(isChase: true, isFriendsBoard: true);
        HideRowsAndStatus();
    }

    public override void OnShown()
    {
        if (QEL_GameView.Inst_Canvas && Hero.isConnectedInternet()) Hero.RequestFriendsLeaderboard("LB_");
        SelectLeaderboard(isChase: true, isFriendsBoard: true);
        HideRowsAndStatus();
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
        if (Hero.Chase_Global.Count == 0) HideRowObjects();
        if (bChaseFriends || bAssignChsFrnds)
        {
            bAssignChsFrnds = false;
            GetFriendsChaseData(); // the player's highest score may have changed
            ShowFriendsLeaderboard(QEL_GameView.pQEL_ScrollData_GameOver_Fb);
        }
        if (bChaseWorld) ShowGlobalLeaderboard(QEL_GameView.pQEL_ScrollData_GameOver_Topchase, nChaseServSts);
    }

    public void AssigningMissionDatas()
    {
        if (OneTimeCall_Mission) GetFriendsMissionData();
        OneTimeCall_Mission = false;
        if (Hero.Mission_Global.Count == 0) HideRowObjects();
        if (bMissionFriends || bAssignMsnFrnds)
        {
            if (bAssignMsnFrnds) GetFriendsMissionData();
            bAssignMsnFrnds = false;
            ShowFriendsLeaderboard(QEL_GameView.pQEL_ScrollData_MC_FbFriends);
        }
        if (!bMissionWorld) return;
        GetFriendsMissionData();
        ShowGlobalLeaderboard(QEL_GameView.pQEL_ScrollData_MC_FbGlobal, nMsnServSts);
    }

    public static void GetFriendsChaseData()
    {
        QEL_GameView.pQEL_ScrollData_GameOver_Fb = LeaderboardRows.CreateFriendRows(Hero.FriendsList_Chase, Hero.playerID, Hero.nHigh_Score_Chase);
        QEL_GameView.pQEL_ScrollData_GameOver_Topchase = LeaderboardRows.CreateGlobalRows(Hero.Chase_Global, Hero.playerID, Hero.nHigh_Score_Chase);
    }

    public static void GetFriendsMissionData()
    {
        QEL_GameView.pQEL_ScrollData_MC_FbFriends = LeaderboardRows.CreateFriendRows(Hero.FriendsList_Mission, Hero.playerID, Hero.nTotScore_Mission);
        QEL_GameView.pQEL_ScrollData_MC_FbGlobal = LeaderboardRows.CreateGlobalRows(Hero.Mission_Global, Hero.playerID, Hero.nTotScore_Mission);
    }

    private void ShowFriendsLeaderboard(List<QEL_ScrollData> rows)
    {
        ShowRows(rows, isFriendsBoard: true);
        ShowRequestStatus(rows.Count, nFrndServSts);
        InviteBtn.IsActive = rows.Count is > 0 and < MinFriendsWithoutInvitation;
    }

    private void ShowGlobalLeaderboard(List<QEL_ScrollData> rows, int status)
    {
        ShowRows(rows, isFriendsBoard: false);
        ShowRequestStatus(rows.Count, status);
        InviteBtn.IsActive = false;
    }

    private void ShowRows(List<QEL_ScrollData> rows, bool isFriendsBoard)
    {
        TabWithOutDots.IsActive = isFriendsBoard && rows.Count > 0;
        TabWithDots.IsActive = !isFriendsBoard && rows.Count > 0;
        (SceneObject[] rowObjects, Text[] ranks, Text[] names, Text[] scores) =
            isFriendsBoard ? (WDTab, WDRank, WDName, WDScore) : (DTab, DRank, DName, DScore);
        for (int i = 0; i < RowCount; i++)
        {
            rowObjects[i].IsActive = i < rows.Count;
            if (i >= rows.Count) continue;
            bool isPlayer = rows[i].Id == Hero.playerID;
            if (isPlayer) rows[i].Name = QEL_Constants.Me;
            LeaderboardRows.ShowRankAndFitWidth(ranks[i], rows[i].Rank, names[i], 28);
            names[i].Value = LeaderboardRows.GetDisplayName(rows[i], i);
            scores[i].Value = rows[i].Score;
            ranks[i].Color = names[i].Color = scores[i].Color = isPlayer ? LeaderboardRows.OwnRowColor : Color.White;
        }
    }

    // If the leaderboard is empty, shows a loading icon, or a message with a button to try again.
    private void ShowRequestStatus(int rowCount, int status)
    {
        bool isBusy = status == QEL_ServerStatus.Busy, isEmpty = rowCount == 0;
        RetryBtn.IsActive = isEmpty && !isBusy;
        gLoadingImg.IsActive = isEmpty && isBusy;
        LoadingTxt.IsEnabled = isEmpty && !isBusy;
        if (Hero.isConnectedInternet() && status == QEL_ServerStatus.Done) LoadingTxt.Value = QEL_Constants.GoForIt;
        else LoadingTxt.Value = QEL_GameView.bIsEnglishLanguage ? QEL_Constants.leaderBoardFails : QEL_Constants.CheckConnection;
    }

    private void HideRowsAndStatus()
    {
        foreach (SceneObject widget in (ReadOnlySpan<SceneObject>)[RetryBtn, gLoadingImg, InviteBtn, TabWithOutDots, TabWithDots]) widget.IsActive = false;
        LoadingTxt.IsEnabled = false;
    }

    private void HideRowObjects()
    {
        foreach (SceneObject tab in (ReadOnlySpan<SceneObject>)[.. WDTab, .. DTab]) tab.IsActive = false;
    }

    // ---- Buttons

    private void SelectLeaderboard(bool isChase, bool isFriendsBoard)
    {
        bChase = isChase;
        bChaseFriends = isChase && isFriendsBoard;
        bChaseWorld = isChase && !isFriendsBoard;
        bMissionFriends = !isChase && isFriendsBoard;
        bMissionWorld = !isChase && !isFriendsBoard;

        ChaseSet.IsActive = isChase;
        Chs_Friends.IsActive = bChaseFriends;
        Chs_World.IsActive = bChaseWorld;
        MissionSet.IsActive = !isChase;
        Msn_Friends.IsActive = bMissionFriends;
        Msn_World.IsActive = bMissionWorld;
    }

    private void SwitchLeaderboard(bool isChase, bool isFriendsBoard)
    {
        Hero.PlayClickSound();
        HideRowsAndStatus();
        SelectLeaderboard(isChase, isFriendsBoard);
    }

    private static void RequestGlobalLeaderboard(bool isChase, string pathTrace) =>
        QEL_GameView.inst.getLeaderBoardData(isChase ? 0 : 1, isChase ? Hero.nHigh_Score_Chase : Hero.nTotScore_Mission, pathTrace);

    public void ChaseBtn() => SwitchLeaderboard(isChase: true, isFriendsBoard: true);

    public void MissionBtn()
    {
        HideRowObjects();
        RequestGlobalLeaderboard(isChase: false, "LBMsn_");
        SwitchLeaderboard(isChase: false, isFriendsBoard: false);
    }

    public void ChsWorld()
    {
        RequestGlobalLeaderboard(isChase: true, "LBChsWorld_");
        SwitchLeaderboard(isChase: true, isFriendsBoard: false);
    }

    public void ChsFriends() => SwitchLeaderboard(isChase: true, isFriendsBoard: true);

    public void MsnWorld()
    {
        RequestGlobalLeaderboard(isChase: false, "LBMsnworld_");
        SwitchLeaderboard(isChase: false, isFriendsBoard: false);
    }

    public void MsnFriends() => SwitchLeaderboard(isChase: false, isFriendsBoard: true);

    public void RetryButton()
    {
        if (bChaseWorld) RequestGlobalLeaderboard(isChase: true, "ChsWorldRetry_");
        else if (bMissionWorld) RequestGlobalLeaderboard(isChase: false, "MsnWorldretry_");
        else if (Hero.isConnectedInternet()) Hero.RequestFriendsLeaderboard("LBRetry_");
        Hero.PlayClickSound();
    }

    public void LeaderBoardCloseBtn(bool sound)
    {
        if (sound) Hero.PlayClickSound();
        Object.IsActive = false;
    }
}
