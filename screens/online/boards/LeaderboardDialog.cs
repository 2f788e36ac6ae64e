/*
 * Shows one of four leaderboards, chosen by two flags: chase or missions, and friends or all
 * players. The buttons only change the flags, hide the old content and, for global boards, request
 * new players. FrameStep then rebuilds the rows from the selected Leaderboard in every frame, so
 * replies appear without a callback to this dialog. An empty board shows a loading icon or a
 * message with a retry button, depending on the status of its request.
 */
using Engine;

namespace Game;

/// <summary>Dialog with four leaderboards: friends and all players, each for the chase and for the missions.</summary>
public sealed partial class LeaderboardDialog : PanelComponent
{
    /// <summary>
    /// ShownRowCount also sets how many row widgets FindWidgets looks up, so the panel must contain
    /// that many in both groups.
    /// </summary>
    private const int ShownRowCount = 5, MinFriendsWithoutInviteButton = 4;

    internal const string LoadingFailedText = "Loading Leaderboard Failed. Please check your connection."; // shown only in English

    // The selected leaderboard: of the chase or of the missions, and of friends or of all players.
    private bool isChaseSelected = true, isFriendsBoardSelected = true;

    private Leaderboard SelectedLeaderboard => isChaseSelected ? Online.Leaderboards.Chase : Online.Leaderboards.Missions;

    public override void OnCreated()
    {
        // Has to come first, because the two calls below use the widget fields.
        FindWidgets();
        SelectLeaderboard(isChase: true, isFriendsBoard: true);
        HideRowsAndStatus();
    }

    protected override void OnOpened()
    {
        if (Web.IsConnected) Online.FriendsClient.RequestFriendsLeaderboard("LB_");
        // Each opening starts with the friends' chase leaderboard, whatever was selected before.
        // The rows stay hidden until the next FrameStep fills them.
        SelectLeaderboard(isChase: true, isFriendsBoard: true);
        HideRowsAndStatus();
    }

    public override void FrameStep()
    {
        // Turned off first. ShowRequestStatus turns it on again in the same frame if the board is
        // empty and no request is running.
        statusText.IsEnabled = false;
        UpdateRows();
    }

    // ---- Updating the rows

    // Updates the rows in every frame, because new leaderboards can arrive and the player's score can change.
    private void UpdateRows()
    {
        SelectedLeaderboard.UpdateRows();
        // Hides the rows of both groups. ShowRows then activates those that the selected board
        // needs, so friends still appear when no global players are known.
        if (SelectedLeaderboard.GlobalPlayers.Count == 0) HideRowObjects();
        if (isFriendsBoardSelected) ShowFriendsLeaderboard(SelectedLeaderboard.FriendRows);
        else
            ShowGlobalLeaderboard(
                SelectedLeaderboard.GlobalRows, isChaseSelected ? ServerRequestKind.ChaseLeaderboard : ServerRequestKind.MissionLeaderboard);
    }

    private void ShowFriendsLeaderboard(List<ScoreRow> rows)
    {
        ShowRows(rows, isFriendsBoard: true);
        ShowRequestStatus(rows.Count, ServerRequestKind.FriendsLeaderboard);
        // One to three rows show the button. With no rows, the loading icon or the retry message
        // takes its place.
        inviteButton.IsActive = rows.Count is > 0 and < MinFriendsWithoutInviteButton;
    }

    private void ShowGlobalLeaderboard(List<ScoreRow> rows, ServerRequestKind requestKind)
    {
        ShowRows(rows, isFriendsBoard: false);
        ShowRequestStatus(rows.Count, requestKind);
        inviteButton.IsActive = false;
    }

    private void ShowRows(List<ScoreRow> rows, bool isFriendsBoard)
    {
        // At most one group is active, and neither is if the board is empty.
        friendRowGroup.IsActive = isFriendsBoard && rows.Count > 0;
        globalRowGroup.IsActive = !isFriendsBoard && rows.Count > 0;
        (SceneObject[] rowObjects, Text[] ranks, Text[] names, Text[] scores) = isFriendsBoard
            ? (friendRows, friendRankTexts, friendNameTexts, friendScoreTexts)
            : (globalRows, globalRankTexts, globalNameTexts, globalScoreTexts);
        for (int i = 0; i < ShownRowCount; i++)
        {
            // The row widgets are fixed, so with three rows Tab0 to Tab2 are shown and Tab3 and
            // Tab4 hidden. Rows beyond the fifth aren't displayed.
            rowObjects[i].IsActive = i < rows.Count;
            if (i >= rows.Count) continue;
            bool isPlayer = rows[i].Id == Online.Identity.PlayerId;
            // Changes only the row object, which UpdateRows has created for this frame. The stored
            // name of the player stays as it is.
            if (isPlayer) rows[i].Name = ScreenTexts.Me;
            // Cheap enough for every frame, because it returns at once if the rank text is
            // unchanged.
            LeaderboardRows.ShowRankAndFitWidth(ranks[i], rows[i].Rank, names[i], 28);
            names[i].Value = LeaderboardRows.GetDisplayName(rows[i], i);
            scores[i].Value = rows[i].Score;
            ranks[i].Color = names[i].Color = scores[i].Color = isPlayer ? LeaderboardRows.OwnRowTextColor : Color.White;
            rowObjects[i].GetWidget("Own").IsActive = isPlayer;
        }
    }

    // If the leaderboard is empty, shows a loading icon, or a message with a button to try again.
    private void ShowRequestStatus(int rowCount, ServerRequestKind requestKind)
    {
        RequestStatus status = Online.ServerRequests.GetStatus(requestKind);
        bool isBusy = status == RequestStatus.Busy, isEmpty = rowCount == 0;
        tryAgainButton.IsActive = isEmpty && !isBusy;
        loadingIcon.IsActive = isEmpty && isBusy;
        statusText.IsEnabled = isEmpty && !isBusy;
        // The invitation to play appears only if the request succeeded and the board is really
        // empty. A failed request or a lost connection gives the connection message. While the
        // request is busy the text is set but not visible.
        if (Web.IsConnected && status == RequestStatus.Done) statusText.Value = ScreenTexts.GoForIt;
        else statusText.Value = Language.IsEnglish ? LoadingFailedText : ScreenTexts.CheckConnection;
    }

    private void HideRowsAndStatus()
    {
        tryAgainButton.IsActive = loadingIcon.IsActive = inviteButton.IsActive = friendRowGroup.IsActive = globalRowGroup.IsActive = false;
        statusText.IsEnabled = false;
    }

    private void HideRowObjects()
    {
        foreach (SceneObject tab in (ReadOnlySpan<SceneObject>)[.. friendRows, .. globalRows]) tab.IsActive = false;
    }

    // ---- Buttons

    private void SelectLeaderboard(bool isChase, bool isFriendsBoard)
    {
        // Exactly one of the four highlights ends up active, inside the tab group of the selected
        // mode.
        isChaseSelected = isChase;
        isFriendsBoardSelected = isFriendsBoard;
        chaseTabs.IsActive = isChase;
        friendsChaseHighlight.IsActive = isChase && isFriendsBoard;
        globalChaseHighlight.IsActive = isChase && !isFriendsBoard;
        missionTabs.IsActive = !isChase;
        friendsMissionsHighlight.IsActive = !isChase && isFriendsBoard;
        globalMissionsHighlight.IsActive = !isChase && !isFriendsBoard;
    }

    private void SwitchLeaderboard(bool isChase, bool isFriendsBoard)
    {
        // Hides the old board at once, so that its rows aren't seen under the new highlight before
        // the next FrameStep.
        HideRowsAndStatus();
        SelectLeaderboard(isChase, isFriendsBoard);
    }

    public void SwitchToMissionLeaderboards()
    {
        HideRowObjects();
        // Can be called on every switch, because Leaderboards skips the request if the last reply
        // is recent enough, unless the player has a score but is missing from the board.
        Online.Leaderboards.RequestGlobalPlayers(RunMode.Mission, "LBMsn_");
        SwitchLeaderboard(isChase: false, isFriendsBoard: false);
    }

    public void ShowGlobalChaseLeaderboard()
    {
        Online.Leaderboards.RequestGlobalPlayers(RunMode.Chase, "LBChsWorld_");
        SwitchLeaderboard(isChase: true, isFriendsBoard: false);
    }

    /// <summary>
    /// Sends no request: the friends' list for both modes is requested when the dialog opens, and
    /// again by Retry.
    /// </summary>
    public void ShowFriendsChaseLeaderboard() => SwitchLeaderboard(isChase: true, isFriendsBoard: true);

    public void ShowGlobalMissionLeaderboard()
    {
        Online.Leaderboards.RequestGlobalPlayers(RunMode.Mission, "LBMsnworld_");
        SwitchLeaderboard(isChase: false, isFriendsBoard: false);
    }

    public void ShowFriendsMissionLeaderboard() => SwitchLeaderboard(isChase: false, isFriendsBoard: true);

    public void Retry()
    {
        // Global requests need no connection check here, because Leaderboards sets their status to
        // Failed when offline, and the message appears again. The friends' request is simply
        // skipped without a connection.
        if (!isFriendsBoardSelected)
            Online.Leaderboards.RequestGlobalPlayers(
                isChaseSelected ? RunMode.Chase : RunMode.Mission, isChaseSelected ? "ChsWorldRetry_" : "MsnWorldretry_");
        else if (Web.IsConnected) Online.FriendsClient.RequestFriendsLeaderboard("LBRetry_");
    }

    public void Close() => Hide();
}
