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
    internal static void ReportScoreAndRequestLeaderboards(GameModeType gameMode, int score, string pathTrace)
    {
        int gameType = gameMode == GameModeType.GMT_EndlessRun ? 0 : 1;
        pHero.RequestFriendsLeaderboard(pathTrace);
        inst.postScoreURL_New(gameType, score, pathTrace);
        inst.getLeaderBoardData(gameType, score, pathTrace);
    }

    /// <summary>Reports a score to the server. Game type 0 is the highest score of the chase, 1 is the total score of all missions.</summary>
    public void postScoreURL_New(int GameType, int CurrentScore, string pathTrace)
    {
        strNickName = Preferences.GetText(kGetNickName, strNickName);
        if (strNickName.Length == 0) strNickName = newPlayerName;

        SendScoreRequest(ScoreRequestKind.PostScore, GameType, CurrentScore, pathTrace + "POST_");
    }

    /// <summary>Requests the global leaderboard of the chase (game type 0) or of the missions (1), unless the last reply is recent enough.</summary>
    public void getLeaderBoardData(int GameType, int CurrentScore, string pathTrace)
    {
        Server_CallTypes callType = GetLeaderboardCallType(GameType);
        if (QEL_ServerStatus.nFstSvrPostSuccess == 0)
        {
            QEL_ServerStatus.setStatus(QEL_ServerStatus.Busy, callType);
            pHero.RegisterPlayerIfNew("GET_");
            return;
        }
        if (!QEL_ServerStatus.isReadyForServerCall(callType) && !IsPlayerMissingOnLeaderboard(GameType, CurrentScore)) return;
        QEL_ServerStatus.setStatus(QEL_ServerStatus.Busy, callType);
        SendScoreRequest(ScoreRequestKind.WorldLeaderboard, GameType, CurrentScore, pathTrace + "GET_");
    }

    // Whether the player has a score but isn't on the leaderboard. The leaderboard is then requested at once.
    private static bool IsPlayerMissingOnLeaderboard(int gameType, int score) =>
        score > 0 && !(gameType == 0 ? pHero.Chase_Global : pHero.Mission_Global).Exists(static row => row.UID == pHero.playerID);

    private static Server_CallTypes GetLeaderboardCallType(int gameType) => gameType == 0 ? Server_CallTypes.Chase_WorldLB : Server_CallTypes.Mission_WorldLB;

    private void SendScoreRequest(ScoreRequestKind requestKind, int gameType, int score, string pathTrace)
    {
        var form = new ScoreForm(requestKind, pHero.playerID, gameType, score, DisplayName);
        Dictionary<string, string> fields = form.CreateFields(pHero.CRC_common_key);
        string address = Server.Address + ServerPaths.Scores, gameTypeText = gameType.ToString(CultureInfo.InvariantCulture);
        Coroutiner.StartCoroutine(GetDataFromURL((int)requestKind, address, fields, gameTypeText, pathTrace));
    }

    public IEnumerator<Wait> GetDataFromURL(int _Method, string _URL, Dictionary<string, string> _DataToAdd, string gameType, string pathTrace)
    {
        if (!pHero.isConnectedInternet())
        {
            QEL_ServerStatus.setStatus(QEL_ServerStatus.Failed,
                Server_CallTypes.Chase_WorldLB, Server_CallTypes.Mission_WorldLB, Server_CallTypes.FriendsLB, Server_CallTypes.FriendsList);
            yield break;
        }
        bool isScorePost = (ScoreRequestKind)_Method == ScoreRequestKind.PostScore;
        // Wait until the server has received the player's latest score. Otherwise the leaderboard would show the old rank.
        if (!isScorePost && pendingScoreReply is { IsDone: false } scoreReply) yield return scoreReply.WaitUntilDone;
        WebReply reply = Web.PostForm(_URL, _DataToAdd, timeoutSeconds: QEL_Hero.RequestTimeoutSeconds);
        if (isScorePost) pendingScoreReply = reply;
        QEL_ServerStatus.nLBHits++;
        yield return reply.WaitUntilDone;

        QEL_ServerStatus.post_Analytics_ServerCalls(nameof(Server_Calls.ChsMsnLB), pathTrace);
        Server_CallTypes callType = GetLeaderboardCallType(gameType == "0" ? 0 : 1);
        if (isScorePost) OnScoreReply(reply, callType);
        else OnGlobalLeaderboardReply(reply, callType, gameType);
    }

    private void OnScoreReply(WebReply reply, Server_CallTypes callType)
    {
        if (!reply.IsSuccess)
        {
            QEL_ServerStatus.setStatus(QEL_ServerStatus.Failed, callType);
            // Friends can't be requested before the server knows the player. Screens that wait for them have to stop waiting.
            if (QEL_ServerStatus.nFstSvrPostSuccess == 0)
                QEL_ServerStatus.setStatus(QEL_ServerStatus.Failed, Server_CallTypes.FriendsLB, Server_CallTypes.FriendsList);
            return;
        }
        if (QEL_ServerStatus.nFstSvrPostSuccess == 1) return;
        QEL_ServerStatus.MarkPlayerKnownToServer();
        getLeaderBoardData(0, pHero.nHigh_Score_Chase, "POST_");
        getLeaderBoardData(1, pHero.nTotScore_Mission, "POST_");
        pHero.GetFriends_New(pHero.playerID, "POST_");
    }

    private static void OnGlobalLeaderboardReply(WebReply reply, Server_CallTypes callType, string gameType)
    {
        pHero.GlobalData(gameType, reply.Text);
        if (!reply.IsSuccess)
        {
            QEL_ServerStatus.setStatus(QEL_ServerStatus.Failed, callType);
            return;
        }
        if (reply.Text.Length <= MaxStoredLeaderboardLength && WorldLeaderboard.Parse(reply.Text) is not null)
            QEL_Preference.getInstance()._Set(QEL_Hero.GetLeaderboardPreferenceKey(gameType), reply.Text);
        QEL_ServerStatus.setStatus(QEL_ServerStatus.Done, callType);
        QEL_ServerStatus.setTime(callType);
    }
}
