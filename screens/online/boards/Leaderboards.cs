using Engine;
using Wire;

namespace Game;

/// <summary>
/// The leaderboards of the chase and of the missions. Reports the player's scores to the server, and requests the best players of the world.
/// </summary>
internal sealed class Leaderboards(PlayerIdentity identity, NickName nickName, PlayerRecords records, Friends friends, ServerRequests requests)
{
    // Longer leaderboards aren't stored in the player's files. A valid one has only five rows.
    private const int MaxStoredReplyLength = 4 << 10;

    /// <summary>
    /// The reply to the latest score. Requests for leaderboards wait for it. Otherwise the leaderboards would show the player's old rank.
    /// </summary>
    public WebReply? LatestScoreReply { get; private set; }

    /// <summary>Called when the server has received the first score of the player, and therefore knows the player.</summary>
    public event Action? PlayerRegistered;

    public Leaderboard Chase { get; } = new(RunMode.Chase, identity, records, friends);
    public Leaderboard Missions { get; } = new(RunMode.Mission, identity, records, friends);

    private Leaderboard GetLeaderboard(RunMode mode) => mode == RunMode.Chase ? Chase : Missions;

    /// <summary>Reads the leaderboards of friends and of all players from the player's files.</summary>
    public void ReadStoredLeaderboards()
    {
        foreach (RunMode mode in Enum.GetValues<RunMode>()) GetLeaderboard(mode).TryReadGlobalPlayers(SaveData.Get(GetPreferenceKey(mode), ""));
        friends.ReadStoredLeaderboard();
    }

    private static string GetPreferenceKey(RunMode mode) => ServerPreferenceKeys.GetKeyForCurrentServer($"{ScreenConstants.GlobalLeaderboardKeyPrefix}{(int)mode}");

    // ---- Reporting scores

    /// <summary>Reports the score after a run, and requests the global leaderboard.</summary>
    public void ReportScoreAndRequestGlobalPlayers(RunMode mode, string analyticsLabel)
    {
        PostScore(mode, GetLeaderboard(mode).OwnScore, analyticsLabel);
        RequestGlobalPlayers(mode, analyticsLabel);
    }

    /// <summary>Reports the player's scores if the server doesn't know the player yet. Returns whether they are reported.</summary>
    public bool RegisterPlayerIfNew(string analyticsLabel)
    {
        if (requests.IsPlayerKnownToServer) return false;
        PostSavedScores(analyticsLabel, analyticsLabel);
        return true;
    }

    /// <summary>Gives a new player a name, and reports it to the server.</summary>
    public void EnsurePlayerName()
    {
        // The server doesn't know the new friend code yet.
        if (identity.HasNewFriendCode) PostScoresAgain();
        if (nickName.TryUseDefaultName()) PostScoresAgain();
    }

    /// <summary>Reports the scores again, so that the server receives the player's new name or friend code.</summary>
    public void PostScoresAgain() => PostSavedScores("nameOkChs_", "nameOkMsn_");

    private void PostSavedScores(string chaseAnalyticsLabel, string missionsAnalyticsLabel)
    {
        records.LoadScores();
        PostScore(RunMode.Chase, records.ChaseHighScore, chaseAnalyticsLabel);
        PostScore(RunMode.Mission, records.TotalMissionScore, missionsAnalyticsLabel);
    }

    /// <summary>Reports the highest score of the chase or the total score of all missions to the server.</summary>
    private void PostScore(RunMode mode, int score, string analyticsLabel)
    {
        nickName.LoadChosenOrDefaultName();
        SendRequest(ScoreRequestKind.PostScore, mode, score, analyticsLabel + "POST_");
    }

    // ---- Requesting the best players

    /// <summary>Requests the global leaderboard of the chase or of the missions, unless the last reply is recent enough.</summary>
    public void RequestGlobalPlayers(RunMode mode, string analyticsLabel) => RequestGlobalPlayers(mode, GetLeaderboard(mode).OwnScore, analyticsLabel);

    private void RequestGlobalPlayers(RunMode mode, int score, string analyticsLabel)
    {
        ServerRequestKind statusKind = GetRequestKind(mode);
        if (!requests.IsPlayerKnownToServer)
        {
            requests.SetStatus(RequestStatus.Busy, statusKind);
            RegisterPlayerIfNew("GET_");
            return;
        }
        // A player with a score who isn't on the leaderboard requests it at once.
        bool isPlayerMissing = score > 0 && !GetLeaderboard(mode).ContainsPlayer;
        if (!requests.CanSendRequest(statusKind) && !isPlayerMissing) return;
        requests.SetStatus(RequestStatus.Busy, statusKind);
        SendRequest(ScoreRequestKind.WorldLeaderboard, mode, score, analyticsLabel + "GET_");
    }

    private static ServerRequestKind GetRequestKind(RunMode mode) =>
        mode == RunMode.Chase ? ServerRequestKind.ChaseLeaderboard : ServerRequestKind.MissionLeaderboard;

    private void SendRequest(ScoreRequestKind requestKind, RunMode mode, int score, string analyticsLabel)
    {
        var form = new ScoreForm(requestKind, identity.PlayerId, (int)mode, score, nickName.DisplayName);
        string address = Server.Address + ServerPaths.ScoreRequests;
        CoroutineRunner.StartCoroutine(PostForm(requestKind, address, form.CreateFormFields(requests.SigningKey), mode, analyticsLabel));
    }

    private IEnumerator<Wait> PostForm(
        ScoreRequestKind requestKind, string address, Dictionary<string, string> fields, RunMode mode, string analyticsLabel)
    {
        if (!Web.IsConnected)
        {
            requests.SetStatus(RequestStatus.Failed, ServerRequestKind.ChaseLeaderboard, ServerRequestKind.MissionLeaderboard,
                ServerRequestKind.FriendsLeaderboard, ServerRequestKind.FriendsList);
            yield break;
        }
        bool isScorePost = requestKind == ScoreRequestKind.PostScore;
        if (!isScorePost && LatestScoreReply is { IsDone: false } scoreReply) yield return scoreReply.WaitUntilDone;
        WebReply reply = Web.PostForm(address, fields, timeoutSeconds: ServerRequests.TimeoutSeconds);
        if (isScorePost) LatestScoreReply = reply;
        requests.CountRequest(RequestTopic.Leaderboard);
        yield return reply.WaitUntilDone;

        requests.ReportRequestToAnalytics("ChsMsnLB", analyticsLabel);
        if (isScorePost) OnScoreReply(reply, mode);
        else OnGlobalPlayersReply(reply, mode);
    }

    // ---- Replies

    private void OnScoreReply(WebReply reply, RunMode mode)
    {
        if (!reply.IsSuccess)
        {
            requests.SetStatus(RequestStatus.Failed, GetRequestKind(mode));
            // Friends can't be requested before the server knows the player. Screens that wait for the friends have to stop waiting.
            if (!requests.IsPlayerKnownToServer)
                requests.SetStatus(RequestStatus.Failed, ServerRequestKind.FriendsLeaderboard, ServerRequestKind.FriendsList);
            return;
        }
        if (requests.IsPlayerKnownToServer) return;
        requests.MarkPlayerKnownToServer();
        RequestGlobalPlayers(RunMode.Chase, "POST_");
        RequestGlobalPlayers(RunMode.Mission, "POST_");
        PlayerRegistered?.Invoke();
    }

    private void OnGlobalPlayersReply(WebReply reply, RunMode mode)
    {
        ServerRequestKind statusKind = GetRequestKind(mode);
        GetLeaderboard(mode).ReceiveGlobalPlayers(reply.Text);
        if (!reply.IsSuccess)
        {
            requests.SetStatus(RequestStatus.Failed, statusKind);
            return;
        }
        if (reply.Text.Length <= MaxStoredReplyLength && WorldLeaderboard.Parse(reply.Text) is not null)
            SaveData.Set(GetPreferenceKey(mode), reply.Text);
        requests.SetStatus(RequestStatus.Done, statusKind);
        requests.RecordSuccess(statusKind);
    }
}
