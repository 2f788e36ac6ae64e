using Engine;

namespace Game;

/// <summary>Dialog with four leaderboards: friends and all players, each for the chase and for the missions.</summary>
public sealed partial class LeaderBoardAlert : Component
{
    private const int RowCount = 5, MinFriendsWithoutInvitation = 4;

    /// <summary>Whether a new leaderboard has to be displayed. The first two flags belong to all players, the other two to friends.</summary>
    internal static bool HasNewGlobalChase, HasNewGlobalMissions, HasNewFriendsChase, HasNewFriendsMissions;

    // The selected leaderboard. bChase is true for both leaderboards of the chase.
    private static bool isChaseSelected = true, isFriendsChaseSelected = true, isGlobalChaseSelected, isFriendsMissionsSelected, isGlobalMissionsSelected;

    /// <summary>The status of the latest request for each leaderboard: of friends, of the chase, and of the missions.</summary>
    public int FriendsRequestStatus, ChaseRequestStatus, MissionsRequestStatus;

    private static QEL_Hero Hero => QEL_GameView.Hero;

    public override void OnCreated()
    {
        FindWidgets();
        HasNewGlobalChase = HasNewGlobalMissions = false;
        SelectLeaderboard(isChase: true, isFriendsBoard: true);
        HideRowsAndStatus();
    }

    public override void OnShown()
    {
        if (QEL_GameView.ArePanelsLoaded && Hero.IsOnline()) Hero.RequestFriendsLeaderboard("LB_");
        SelectLeaderboard(isChase: true, isFriendsBoard: true);
        HideRowsAndStatus();
    }

    public override void FrameStep()
    {
        FriendsRequestStatus = QEL_ServerStatus.GetStatus(ServerRequestKind.FriendsLeaderboard);
        ChaseRequestStatus = QEL_ServerStatus.GetStatus(ServerRequestKind.ChaseLeaderboard);
        MissionsRequestStatus = QEL_ServerStatus.GetStatus(ServerRequestKind.MissionLeaderboard);
        statusText.IsEnabled = false;
        if (isChaseSelected) UpdateChaseRows();
        else UpdateMissionRows();
    }

    // ---- Updating the rows

    private void UpdateChaseRows()
    {
        if (HasNewGlobalChase) CreateChaseRows();
        HasNewGlobalChase = false;
        if (Hero.GlobalChaseLeaderboard.Count == 0) HideRowObjects();
        if (isFriendsChaseSelected || HasNewFriendsChase)
        {
            HasNewFriendsChase = false;
            CreateChaseRows(); // the player's highest score may have changed
            ShowFriendsLeaderboard(QEL_GameView.ChaseFriendRows);
        }
        if (isGlobalChaseSelected) ShowGlobalLeaderboard(QEL_GameView.ChaseGlobalRows, ChaseRequestStatus);
    }

    private void UpdateMissionRows()
    {
        if (HasNewGlobalMissions) CreateMissionRows();
        HasNewGlobalMissions = false;
        if (Hero.GlobalMissionLeaderboard.Count == 0) HideRowObjects();
        if (isFriendsMissionsSelected || HasNewFriendsMissions)
        {
            if (HasNewFriendsMissions) CreateMissionRows();
            HasNewFriendsMissions = false;
            ShowFriendsLeaderboard(QEL_GameView.MissionFriendRows);
        }
        if (!isGlobalMissionsSelected) return;
        CreateMissionRows();
        ShowGlobalLeaderboard(QEL_GameView.MissionGlobalRows, MissionsRequestStatus);
    }

    private static void CreateChaseRows()
    {
        QEL_GameView.ChaseFriendRows = LeaderboardRows.CreateFriendRows(Hero.FriendsByChaseScore, Hero.PlayerId, Hero.ChaseHighScore);
        QEL_GameView.ChaseGlobalRows = LeaderboardRows.CreateGlobalRows(Hero.GlobalChaseLeaderboard, Hero.PlayerId, Hero.ChaseHighScore);
    }

    private static void CreateMissionRows()
    {
        QEL_GameView.MissionFriendRows = LeaderboardRows.CreateFriendRows(Hero.FriendsByMissionScore, Hero.PlayerId, Hero.TotalMissionScore);
        QEL_GameView.MissionGlobalRows = LeaderboardRows.CreateGlobalRows(Hero.GlobalMissionLeaderboard, Hero.PlayerId, Hero.TotalMissionScore);
    }

    private void ShowFriendsLeaderboard(List<QEL_ScrollData> rows)
    {
        ShowRows(rows, isFriendsBoard: true);
        ShowRequestStatus(rows.Count, FriendsRequestStatus);
        inviteButton.IsActive = rows.Count is > 0 and < MinFriendsWithoutInvitation;
    }

    private void ShowGlobalLeaderboard(List<QEL_ScrollData> rows, int status)
    {
        ShowRows(rows, isFriendsBoard: false);
        ShowRequestStatus(rows.Count, status);
        inviteButton.IsActive = false;
    }

    private void ShowRows(List<QEL_ScrollData> rows, bool isFriendsBoard)
    {
        friendRowGroup.IsActive = isFriendsBoard && rows.Count > 0;
        globalRowGroup.IsActive = !isFriendsBoard && rows.Count > 0;
        (SceneObject[] rowObjects, Text[] ranks, Text[] names, Text[] scores) =
            isFriendsBoard ? (friendRows, friendRankTexts, friendNameTexts, friendScoreTexts) : (globalRows, globalRankTexts, globalNameTexts, globalScoreTexts);
        for (int i = 0; i < RowCount; i++)
        {
            rowObjects[i].IsActive = i < rows.Count;
            if (i >= rows.Count) continue;
            bool isPlayer = rows[i].Id == Hero.PlayerId;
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
        tryAgainButton.IsActive = isEmpty && !isBusy;
        LoadingIcon.IsActive = isEmpty && isBusy;
        statusText.IsEnabled = isEmpty && !isBusy;
        if (Hero.IsOnline() && status == QEL_ServerStatus.Done) statusText.Value = QEL_Constants.GoForIt;
        else statusText.Value = QEL_GameView.IsEnglish ? QEL_Constants.LeaderboardFailed : QEL_Constants.CheckConnection;
    }

    private void HideRowsAndStatus()
    {
        foreach (SceneObject widget in (ReadOnlySpan<SceneObject>)[tryAgainButton, LoadingIcon, inviteButton, friendRowGroup, globalRowGroup]) widget.IsActive = false;
        statusText.IsEnabled = false;
    }

    private void HideRowObjects()
    {
        foreach (SceneObject tab in (ReadOnlySpan<SceneObject>)[.. friendRows, .. globalRows]) tab.IsActive = false;
    }

    // ---- Buttons

    private void SelectLeaderboard(bool isChase, bool isFriendsBoard)
    {
        isChaseSelected = isChase;
        isFriendsChaseSelected = isChase && isFriendsBoard;
        isGlobalChaseSelected = isChase && !isFriendsBoard;
        isFriendsMissionsSelected = !isChase && isFriendsBoard;
        isGlobalMissionsSelected = !isChase && !isFriendsBoard;

        chaseTabs.IsActive = isChase;
        friendsChaseHighlight.IsActive = isFriendsChaseSelected;
        globalChaseHighlight.IsActive = isGlobalChaseSelected;
        missionTabs.IsActive = !isChase;
        friendsMissionsHighlight.IsActive = isFriendsMissionsSelected;
        globalMissionsHighlight.IsActive = isGlobalMissionsSelected;
    }

    private void SwitchLeaderboard(bool isChase, bool isFriendsBoard)
    {
        Hero.PlayClickSound();
        HideRowsAndStatus();
        SelectLeaderboard(isChase, isFriendsBoard);
    }

    private static void RequestGlobalLeaderboard(bool isChase, string pathTrace) =>
        QEL_GameView.Instance.RequestLeaderboard(isChase ? 0 : 1, isChase ? Hero.ChaseHighScore : Hero.TotalMissionScore, pathTrace);

    public void ShowChase() => SwitchLeaderboard(isChase: true, isFriendsBoard: true);

    public void ShowMissions()
    {
        HideRowObjects();
        RequestGlobalLeaderboard(isChase: false, "LBMsn_");
        SwitchLeaderboard(isChase: false, isFriendsBoard: false);
    }

    public void ShowGlobalChase()
    {
        RequestGlobalLeaderboard(isChase: true, "LBChsWorld_");
        SwitchLeaderboard(isChase: true, isFriendsBoard: false);
    }

    public void ShowFriendsChase() => SwitchLeaderboard(isChase: true, isFriendsBoard: true);

    public void ShowGlobalMissions()
    {
        RequestGlobalLeaderboard(isChase: false, "LBMsnworld_");
        SwitchLeaderboard(isChase: false, isFriendsBoard: false);
    }

    public void ShowFriendsMissions() => SwitchLeaderboard(isChase: false, isFriendsBoard: true);

    public void Retry()
    {
        if (isGlobalChaseSelected) RequestGlobalLeaderboard(isChase: true, "ChsWorldRetry_");
        else if (isGlobalMissionsSelected) RequestGlobalLeaderboard(isChase: false, "MsnWorldretry_");
        else if (Hero.IsOnline()) Hero.RequestFriendsLeaderboard("LBRetry_");
        Hero.PlayClickSound();
    }

    public void Close(bool sound)
    {
        if (sound) Hero.PlayClickSound();
        Object.IsActive = false;
    }
}
