using Engine;
using Wire;

namespace Game;

/// <summary>
/// The leaderboards of the chase and of the missions. Reports the player's scores to the server, and requests the best players of the world.
/// </summary>
internal sealed class Leaderboards(Online online)
{
    // Longer leaderboards aren't stored in the player's files. A valid one has only five rows.
    private const int MaxStoredReplyLength = 4 << 10;

    private WebReply? pendingScoreReply;

    public Leaderboard Chase { get; } = new(online, RunMode.Chase);
    public Leaderboard Missions { get; } = new(online, RunMode.Mission);

    private ServerRequests Requests => online.ServerRequests;

    private Leaderboard GetLeaderboard(RunMode mode) => mode == RunMode.Chase ? Chase : Missions;

    /// <summary>Reads the leaderboards of friends and of all players from the player's files.</summary>
    public void ReadStoredLeaderboards()
    {
        foreach (RunMode mode in Enum.GetValues<RunMode>()) GetLeaderboard(mode).TryReadGlobalPlayers(SaveData.Get(GetPreferenceKey(mode), ""));
        online.Friends.ReadStoredLeaderboard();
    }

    private static string GetPreferenceKey(RunMode mode) => ServerPreferenceKeys.GetKeyForCurrentServer($"{Constants.LeaderboardKey}{(int)mode}");

    // ---- Reporting scores

    /// <summary>Reports the score of a run, and requests the leaderboards for the result screen.</summary>
    public void ReportScoreAndRequestLeaderboards(RunMode mode, string requestOrigin)
    {
        online.FriendsClient.RequestFriendsLeaderboard(requestOrigin);
        PostScore(mode, GetLeaderboard(mode).OwnScore, requestOrigin);
        RequestGlobalPlayers(mode, requestOrigin);
    }

    /// <summary>Reports the player's scores if the server doesn't know the player yet. Returns whether they are reported.</summary>
    public bool RegisterPlayerIfNew(string requestOrigin)
    {
        if (Requests.IsPlayerKnown) return false;
        PostSavedScores(requestOrigin, requestOrigin);
        return true;
    }

    /// <summary>Reports the scores again, so that the server receives the player's new name or friend code.</summary>
    public void PostScoresAgain() => PostSavedScores("nameOkChs_", "nameOkMsn_");

    private void PostSavedScores(string chaseRequestOrigin, string missionsRequestOrigin)
    {
        online.Profile.Records.LoadScores();
        PostScore(RunMode.Chase, online.Profile.Records.ChaseHighScore, chaseRequestOrigin);
        PostScore(RunMode.Mission, online.Profile.Records.TotalMissionScore, missionsRequestOrigin);
    }

    /// <summary>Reports the highest score of the chase or the total score of all missions to the server.</summary>
    private void PostScore(RunMode mode, int score, string requestOrigin)
    {
        online.Profile.NickName.ReadForServer();
        SendRequest(ScoreRequestKind.PostScore, mode, score, requestOrigin + "POST_");
    }

    // ---- Requesting the best players

    /// <summary>Requests the global leaderboard of the chase or of the missions, unless the last reply is recent enough.</summary>
    public void RequestGlobalPlayers(RunMode mode, string requestOrigin) => RequestGlobalPlayers(mode, GetLeaderboard(mode).OwnScore, requestOrigin);

    private void RequestGlobalPlayers(RunMode mode, int score, string requestOrigin)
    {
        ServerRequestKind statusKind = GetRequestKind(mode);
        if (!Requests.IsPlayerKnown)
        {
            Requests.SetStatus(RequestStatus.Busy, statusKind);
            RegisterPlayerIfNew("GET_");
            return;
        }
        // A player with a score who isn't on the leaderboard requests it at once.
        bool isPlayerMissing = score > 0 && !GetLeaderboard(mode).ContainsPlayer;
        if (!Requests.CanSendRequest(statusKind) && !isPlayerMissing) return;
        Requests.SetStatus(RequestStatus.Busy, statusKind);
        SendRequest(ScoreRequestKind.WorldLeaderboard, mode, score, requestOrigin + "GET_");
    }

    private static ServerRequestKind GetRequestKind(RunMode mode) =>
        mode == RunMode.Chase ? ServerRequestKind.ChaseLeaderboard : ServerRequestKind.MissionLeaderboard;

    private void SendRequest(ScoreRequestKind requestKind, RunMode mode, int score, string requestOrigin)
    {
        var form = new ScoreForm(requestKind, online.Identity.PlayerId, (int)mode, score, online.Profile.NickName.DisplayName);
        string address = Server.Address + ServerPaths.Scores;
        CoroutineRunner.StartCoroutine(PostForm(requestKind, address, form.CreateFields(Requests.SigningKey), mode, requestOrigin));
    }

    private IEnumerator<Wait> PostForm(
        ScoreRequestKind requestKind, string address, Dictionary<string, string> fields, RunMode mode, string requestOrigin)
    {
        if (!Web.IsConnected)
        {
            Requests.SetStatus(RequestStatus.Failed, ServerRequestKind.ChaseLeaderboard, ServerRequestKind.MissionLeaderboard,
                ServerRequestKind.FriendsLeaderboard, ServerRequestKind.FriendsList);
            yield break;
        }
        bool isScorePost = requestKind == ScoreRequestKind.PostScore;
        // Wait until the server has received the player's latest score. Otherwise the leaderboard would show the old rank.
        if (!isScorePost && pendingScoreReply is { IsDone: false } scoreReply) yield return scoreReply.WaitUntilDone;
        WebReply reply = Web.PostForm(address, fields, timeoutSeconds: ServerRequests.TimeoutSeconds);
        if (isScorePost) pendingScoreReply = reply;
        Requests.CountRequest(RequestTopic.Leaderboard);
        yield return reply.WaitUntilDone;

        Requests.ReportRequest("ChsMsnLB", requestOrigin);
        if (isScorePost) OnScoreReply(reply, mode);
        else OnGlobalPlayersReply(reply, mode);
    }

    // ---- Replies

    private void OnScoreReply(WebReply reply, RunMode mode)
    {
        if (!reply.IsSuccess)
        {
            Requests.SetStatus(RequestStatus.Failed, GetRequestKind(mode));
            // Friends can't be requested before the server knows the player. Screens that wait for the friends have to stop waiting.
            if (!Requests.IsPlayerKnown)
                Requests.SetStatus(RequestStatus.Failed, ServerRequestKind.FriendsLeaderboard, ServerRequestKind.FriendsList);
            return;
        }
        if (Requests.IsPlayerKnown) return;
        Requests.MarkPlayerKnownToServer();
        RequestGlobalPlayers(RunMode.Chase, "POST_");
        RequestGlobalPlayers(RunMode.Mission, "POST_");
        online.FriendsClient.RequestFriendsAndMail("POST_");
    }

    private void OnGlobalPlayersReply(WebReply reply, RunMode mode)
    {
        ServerRequestKind statusKind = GetRequestKind(mode);
        GetLeaderboard(mode).ReceiveGlobalPlayers(reply.Text);
        if (!reply.IsSuccess)
        {
            Requests.SetStatus(RequestStatus.Failed, statusKind);
            return;
        }
        if (reply.Text.Length <= MaxStoredReplyLength && WorldLeaderboard.Parse(reply.Text) is not null)
            SaveData.Set(GetPreferenceKey(mode), reply.Text);
        Requests.SetStatus(RequestStatus.Done, statusKind);
        Requests.RecordSuccess(statusKind);
    }
}
