using Wire;

namespace Game;

// Global leaderboards of the chase and the missions. They are also stored in the player's files for use without a network connection.
public sealed partial class QEL_Hero
{
    public List<QEL_FriendsList.LeaderBoard_Global> GlobalChaseLeaderboard = [], GlobalMissionLeaderboard = [];

    /// <summary>Reads a global leaderboard from a reply of the server. The game type is "0" for the chase and "1" for the missions.</summary>
    internal void ReadGlobalLeaderboard(string _gameType, string url)
    {
        if (!TryReadGlobalLeaderboard(_gameType, url)) return;
        if (_gameType == "0") ChaseEndManager.HasNewLeaderboards = true;
        else MissionEndManager.HasNewLeaderboards = true;
    }

    /// <summary>Reads a global leaderboard from the player's files.</summary>
    private void ReadStoredGlobalLeaderboard(string _gameType, string LBUrl) => TryReadGlobalLeaderboard(_gameType, LBUrl);

    private bool TryReadGlobalLeaderboard(string gameType, string reply)
    {
        if (gameType is not ("0" or "1") || WorldLeaderboard.Parse(reply) is not { } rows) return false;

        List<QEL_FriendsList.LeaderBoard_Global> leaderboard =
            rows.ConvertAll(static row => new QEL_FriendsList.LeaderBoard_Global { Id = row.Id, Name = row.Name, Score = row.Score, Rank = row.Rank });
        if (gameType == "0")
        {
            GlobalChaseLeaderboard = leaderboard;
            LeaderBoardAlert.HasNewGlobalChase = true;
        }
        else
        {
            GlobalMissionLeaderboard = leaderboard;
            LeaderBoardAlert.HasNewGlobalMissions = true;
        }
        return true;
    }

    /// <summary>Reads the leaderboards of friends and of all players from the player's files.</summary>
    internal void ReadStoredLeaderboards()
    {
        QEL_Preference store = QEL_Preference.GetInstance();
        foreach (string gameType in (ReadOnlySpan<string>)["0", "1"]) ReadStoredGlobalLeaderboard(gameType, store.Get(GetLeaderboardPreferenceKey(gameType), ""));
        ReadFriendsLeaderboard(store.Get(ServerKeys.GetKeyForCurrentServer(QEL_Constants.FriendListKey), ""));
    }

    internal static string GetLeaderboardPreferenceKey(string gameType) =>
        ServerKeys.GetKeyForCurrentServer(QEL_Constants.LeaderboardKey + gameType);

    /// <summary>Loads the player's highest score of the chase and the total score of all missions.</summary>
    private void LoadScores()
    {
        QEL_Preference store = QEL_Preference.GetInstance();
        ReadOrCreateScore(ref ChaseHighScore, QEL_Constants.ChaseHighScoreKey);
        ReadOrCreateScore(ref TotalMissionScore, QEL_Constants.MissionTotalScoreKey);

        void ReadOrCreateScore(ref int score, string key)
        {
            if (store.HasValue(key)) score = store.Get(key, 0);
            else store.Set(key, 0);
        }
    }
}
