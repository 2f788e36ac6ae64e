using Wire;

namespace Game;

// Global leaderboards of the chase and the missions. They are also stored in the player's files for use without a network connection.
public sealed partial class QEL_Hero
{
    public List<QEL_FriendsList.LeaderBoard_Global> GlobalChaseLeaderboard = [], GlobalMissionLeaderboard = [];

    /// <summary>Reads the global leaderboard of the chase or of the missions from a reply of the server, and shows it on the result screen.</summary>
    internal void ReadGlobalLeaderboard(RunMode mode, string reply)
    {
        if (!TryReadGlobalLeaderboard(mode, reply)) return;
        if (mode == RunMode.Chase) ChaseEndManager.HasNewLeaderboards = true;
        else MissionEndManager.HasNewLeaderboards = true;
    }

    private bool TryReadGlobalLeaderboard(RunMode mode, string reply)
    {
        if (WorldLeaderboard.Parse(reply) is not { } rows) return false;

        List<QEL_FriendsList.LeaderBoard_Global> leaderboard =
            rows.ConvertAll(static row => new QEL_FriendsList.LeaderBoard_Global { Id = row.Id, Name = row.Name, Score = row.Score, Rank = row.Rank });
        if (mode == RunMode.Chase)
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
        foreach (RunMode mode in Enum.GetValues<RunMode>()) TryReadGlobalLeaderboard(mode, store.Get(GetLeaderboardPreferenceKey(mode), ""));
        ReadFriendsLeaderboard(store.Get(ServerKeys.GetKeyForCurrentServer(QEL_Constants.FriendListKey), ""));
    }

    internal static string GetLeaderboardPreferenceKey(RunMode mode) => ServerKeys.GetKeyForCurrentServer($"{QEL_Constants.LeaderboardKey}{(int)mode}");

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
