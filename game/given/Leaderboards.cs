using Engine;
using Wire;

namespace Game;

// The members to which the given members of Hero and GameView forward.
internal sealed partial class Leaderboards
{
    internal void postScoreURL_New(int GameType, int CurrentScore, string requestOrigin) => PostScore((RunMode)GameType, CurrentScore, requestOrigin);
    internal void getLeaderBoardData(int GameType, int CurrentScore, string requestOrigin) =>
        RequestPlayers((RunMode)GameType, CurrentScore, requestOrigin);
    internal IEnumerator<Wait> GetDataFromURL(int _Method, string _URL, Dictionary<string, string> _DataToAdd, string gameType,
        string requestOrigin) =>
        PostForm((ScoreRequestKind)_Method, _URL, _DataToAdd, gameType == "0" ? RunMode.Chase : RunMode.Mission, requestOrigin);
}

internal sealed partial class Leaderboard
{
    internal ref List<FriendEntry.LeaderBoard_Global> Global => ref players;
    internal ref bool OnetimeCall => ref haveScoresChanged;
    internal ref List<ScoreRow> ScrollData_Fb => ref friendRows;
    internal ref List<ScoreRow> ScrollData_Global => ref playerRows;
}
