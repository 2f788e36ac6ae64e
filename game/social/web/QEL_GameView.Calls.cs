using System.Globalization;
using Engine;
using Wire;

namespace Game;

// Scores and leaderboards: requests to the server, and the handling of its replies.
public sealed partial class QEL_GameView
{
    // Longer leaderboards aren't stored in the player's files. A valid one has only five rows.
    private const int MaxStoredLeaderboardLength = 4 << 10;

    private static WebReply? pendingScoreReply;

    /// <summary>Reports the score of a run, and requests the leaderboards for the result screen.</summary>
    internal static void ReportScoreAndRequestLeaderboards(RunMode gameMode, int score, string pathTrace)
    {
        int gameType = gameMode == RunMode.Chase ? 0 : 1;
        Hero.RequestFriendsLeaderboard(pathTrace);
        Instance.PostScore(gameType, score, pathTrace);
        Instance.RequestLeaderboard(gameType, score, pathTrace);
    }

    /// <summary>Reports a score to the server. Game type 0 is the highest score of the chase, 1 is the total score of all missions.</summary>
    internal void PostScore(int GameType, int CurrentScore, string pathTrace)
    {
        ChosenName = Preferences.GetText(NickNameKey, ChosenName);
        if (ChosenName.Length == 0) ChosenName = DefaultName;

        SendScoreRequest(ScoreRequestKind.PostScore, GameType, CurrentScore, pathTrace + "POST_");
    }

    /// <summary>Requests the global leaderboard of the chase (game type 0) or of the missions (1), unless the last reply is recent enough.</summary>
    internal void RequestLeaderboard(int GameType, int CurrentScore, string pathTrace)
    {
        ServerRequestKind callType = GetLeaderboardCallType(GameType);
        if (QEL_ServerStatus.PlayerKnownFlag == 0)
        {
            QEL_ServerStatus.SetStatus(QEL_ServerStatus.Busy, callType);
            Hero.RegisterPlayerIfNew("GET_");
            return;
        }
        if (!QEL_ServerStatus.CanSendRequest(callType) && !IsPlayerMissingOnLeaderboard(GameType, CurrentScore)) return;
        QEL_ServerStatus.SetStatus(QEL_ServerStatus.Busy, callType);
        SendScoreRequest(ScoreRequestKind.WorldLeaderboard, GameType, CurrentScore, pathTrace + "GET_");
    }

    // Whether the player has a score but isn't on the leaderboard. The leaderboard is then requested at once.
    private static bool IsPlayerMissingOnLeaderboard(int gameType, int score) =>
        score > 0 && !(gameType == 0 ? Hero.GlobalChaseLeaderboard : Hero.GlobalMissionLeaderboard).Exists(static row => row.Id == Hero.PlayerId);

    private static ServerRequestKind GetLeaderboardCallType(int gameType) => gameType == 0 ? ServerRequestKind.ChaseLeaderboard : ServerRequestKind.MissionLeaderboard;

    private void SendScoreRequest(ScoreRequestKind requestKind, int gameType, int score, string pathTrace)
    {
        var form = new ScoreForm(requestKind, Hero.PlayerId, gameType, score, DisplayName);
        Dictionary<string, string> fields = form.CreateFields(Hero.RequestSigningKey);
        string address = Server.Address + ServerPaths.Scores, gameTypeText = gameType.ToString(CultureInfo.InvariantCulture);
        Coroutiner.StartCoroutine(PostScoreForm((int)requestKind, address, fields, gameTypeText, pathTrace));
    }

    private IEnumerator<Wait> PostScoreForm(int _Method, string _URL, Dictionary<string, string> _DataToAdd, string gameType, string pathTrace)
    {
        if (!Hero.IsOnline())
        {
            QEL_ServerStatus.SetStatus(QEL_ServerStatus.Failed,
                ServerRequestKind.ChaseLeaderboard, ServerRequestKind.MissionLeaderboard, ServerRequestKind.FriendsLeaderboard, ServerRequestKind.FriendsList);
            yield break;
        }
        bool isScorePost = (ScoreRequestKind)_Method == ScoreRequestKind.PostScore;
        // Wait until the server has received the player's latest score. Otherwise the leaderboard would show the old rank.
        if (!isScorePost && pendingScoreReply is { IsDone: false } scoreReply) yield return scoreReply.WaitUntilDone;
        WebReply reply = Web.PostForm(_URL, _DataToAdd, timeoutSeconds: QEL_Hero.RequestTimeoutSeconds);
        if (isScorePost) pendingScoreReply = reply;
        QEL_ServerStatus.LeaderboardRequestCount++;
        yield return reply.WaitUntilDone;

        QEL_ServerStatus.ReportRequest(nameof(Server_Calls.ChsMsnLB), pathTrace);
        ServerRequestKind callType = GetLeaderboardCallType(gameType == "0" ? 0 : 1);
        if (isScorePost) OnScoreReply(reply, callType);
        else OnGlobalLeaderboardReply(reply, callType, gameType);
    }

    private void OnScoreReply(WebReply reply, ServerRequestKind callType)
    {
        if (!reply.IsSuccess)
        {
            QEL_ServerStatus.SetStatus(QEL_ServerStatus.Failed, callType);
            // Friends can't be requested before the server knows the player. Screens that wait for them have to stop waiting.
            if (QEL_ServerStatus.PlayerKnownFlag == 0)
                QEL_ServerStatus.SetStatus(QEL_ServerStatus.Failed, ServerRequestKind.FriendsLeaderboard, ServerRequestKind.FriendsList);
            return;
        }
        if (QEL_ServerStatus.PlayerKnownFlag == 1) return;
        QEL_ServerStatus.MarkPlayerKnownToServer();
        RequestLeaderboard(0, Hero.ChaseHighScore, "POST_");
        RequestLeaderboard(1, Hero.TotalMissionScore, "POST_");
        Hero.RequestFriendsAndMail(Hero.PlayerId, "POST_");
    }

    private static void OnGlobalLeaderboardReply(WebReply reply, ServerRequestKind callType, string gameType)
    {
        Hero.ReadGlobalLeaderboard(gameType, reply.Text);
        if (!reply.IsSuccess)
        {
            QEL_ServerStatus.SetStatus(QEL_ServerStatus.Failed, callType);
            return;
        }
        if (reply.Text.Length <= MaxStoredLeaderboardLength && WorldLeaderboard.Parse(reply.Text) is not null)
            QEL_Preference.GetInstance().Set(QEL_Hero.GetLeaderboardPreferenceKey(gameType), reply.Text);
        QEL_ServerStatus.SetStatus(QEL_ServerStatus.Done, callType);
        QEL_ServerStatus.RecordSuccess(callType);
    }
}
