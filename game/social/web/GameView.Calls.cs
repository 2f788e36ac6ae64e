using Engine;
using Wire;

namespace Game;

// Scores and leaderboards: requests to the server, and the handling of its replies.
public sealed partial class GameView
{
    // Longer leaderboards aren't stored in the player's files. A valid one has only five rows.
    private const int MaxStoredLeaderboardLength = 4 << 10;

    private static WebReply? pendingScoreReply;

    /// <summary>Reports the score of a run, and requests the leaderboards for the result screen.</summary>
    internal static void ReportScoreAndRequestLeaderboards(RunMode mode, int score, string pathTrace)
    {
        Hero.RequestFriendsLeaderboard(pathTrace);
        PostScore(mode, score, pathTrace);
        RequestLeaderboard(mode, score, pathTrace);
    }

    /// <summary>Reports the highest score of the chase or the total score of all missions to the server.</summary>
    internal static void PostScore(RunMode mode, int score, string pathTrace)
    {
        ChosenName = Preferences.GetText(NickNameKey, ChosenName);
        if (ChosenName.Length == 0) ChosenName = DefaultName;

        SendScoreRequest(ScoreRequestKind.PostScore, mode, score, pathTrace + "POST_");
    }

    /// <summary>Requests the global leaderboard of the chase or of the missions, unless the last reply is recent enough.</summary>
    internal static void RequestLeaderboard(RunMode mode, int score, string pathTrace)
    {
        ServerRequestKind statusKind = GetStatusKind(mode);
        if (!ServerRequests.IsPlayerKnown)
        {
            ServerRequests.SetStatus(RequestStatus.Busy, statusKind);
            Hero.RegisterPlayerIfNew("GET_");
            return;
        }
        if (!ServerRequests.CanSendRequest(statusKind) && !IsPlayerMissingOnLeaderboard(mode, score)) return;
        ServerRequests.SetStatus(RequestStatus.Busy, statusKind);
        SendScoreRequest(ScoreRequestKind.WorldLeaderboard, mode, score, pathTrace + "GET_");
    }

    // Whether the player has a score but isn't on the leaderboard. The leaderboard is then requested at once.
    private static bool IsPlayerMissingOnLeaderboard(RunMode mode, int score)
    {
        List<FriendEntry.LeaderBoard_Global> leaderboard = mode == RunMode.Chase ? Hero.GlobalChaseLeaderboard : Hero.GlobalMissionLeaderboard;
        return score > 0 && !leaderboard.Exists(static row => row.Id == Hero.PlayerId);
    }

    private static ServerRequestKind GetStatusKind(RunMode mode) =>
        mode == RunMode.Chase ? ServerRequestKind.ChaseLeaderboard : ServerRequestKind.MissionLeaderboard;

    private static void SendScoreRequest(ScoreRequestKind requestKind, RunMode mode, int score, string pathTrace)
    {
        var form = new ScoreForm(requestKind, Hero.PlayerId, (int)mode, score, DisplayName);
        string address = Server.Address + ServerPaths.Scores;
        CoroutineRunner.StartCoroutine(PostScoreForm(requestKind, address, form.CreateFields(Hero.RequestSigningKey), mode, pathTrace));
    }

    private static IEnumerator<Wait> PostScoreForm(
        ScoreRequestKind requestKind, string address, Dictionary<string, string> fields, RunMode mode, string pathTrace)
    {
        if (!Hero.IsOnline())
        {
            ServerRequests.SetStatus(RequestStatus.Failed, ServerRequestKind.ChaseLeaderboard, ServerRequestKind.MissionLeaderboard,
                ServerRequestKind.FriendsLeaderboard, ServerRequestKind.FriendsList);
            yield break;
        }
        bool isScorePost = requestKind == ScoreRequestKind.PostScore;
        // Wait until the server has received the player's latest score. Otherwise the leaderboard would show the old rank.
        if (!isScorePost && pendingScoreReply is { IsDone: false } scoreReply) yield return scoreReply.WaitUntilDone;
        WebReply reply = Web.PostForm(address, fields, timeoutSeconds: Hero.RequestTimeoutSeconds);
        if (isScorePost) pendingScoreReply = reply;
        ServerRequests.LeaderboardRequestCount++;
        yield return reply.WaitUntilDone;

        ServerRequests.ReportRequest("ChsMsnLB", pathTrace);
        if (isScorePost) OnScoreReply(reply, mode);
        else OnGlobalLeaderboardReply(reply, mode);
    }

    private static void OnScoreReply(WebReply reply, RunMode mode)
    {
        if (!reply.IsSuccess)
        {
            ServerRequests.SetStatus(RequestStatus.Failed, GetStatusKind(mode));
            // Friends can't be requested before the server knows the player. Screens that wait for them have to stop waiting.
            if (!ServerRequests.IsPlayerKnown)
                ServerRequests.SetStatus(RequestStatus.Failed, ServerRequestKind.FriendsLeaderboard, ServerRequestKind.FriendsList);
            return;
        }
        if (ServerRequests.IsPlayerKnown) return;
        ServerRequests.MarkPlayerKnownToServer();
        RequestLeaderboard(RunMode.Chase, Hero.ChaseHighScore, "POST_");
        RequestLeaderboard(RunMode.Mission, Hero.TotalMissionScore, "POST_");
        Hero.RequestFriendsAndMail("POST_");
    }

    private static void OnGlobalLeaderboardReply(WebReply reply, RunMode mode)
    {
        ServerRequestKind statusKind = GetStatusKind(mode);
        Hero.ReadGlobalLeaderboard(mode, reply.Text);
        if (!reply.IsSuccess)
        {
            ServerRequests.SetStatus(RequestStatus.Failed, statusKind);
            return;
        }
        if (reply.Text.Length <= MaxStoredLeaderboardLength && WorldLeaderboard.Parse(reply.Text) is not null)
            SaveData.GetInstance().Set(Hero.GetLeaderboardPreferenceKey(mode), reply.Text);
        ServerRequests.SetStatus(RequestStatus.Done, statusKind);
        ServerRequests.RecordSuccess(statusKind);
    }
}
