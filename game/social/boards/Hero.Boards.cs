using Wire;

namespace Game;

// Global leaderboards of the chase and the missions. They are also stored in the player's files for use without a network connection.
public sealed partial class Hero
{
    public List<FriendEntry.LeaderBoard_Global> GlobalChaseLeaderboard = [], GlobalMissionLeaderboard = [];

    /// <summary>Reads the global leaderboard of the chase or of the missions from a reply of the server, and shows it on the result screen.</summary>
    internal void ReadGlobalLeaderboard(RunMode mode, string reply)
    {
        if (!TryReadGlobalLeaderboard(mode, reply)) return;
        if (mode == RunMode.Chase) ChaseResultScreen.HasNewLeaderboards = true;
        else MissionResultScreen.HasNewLeaderboards = true;
    }

    private bool TryReadGlobalLeaderboard(RunMode mode, string reply)
    {
        if (WorldLeaderboard.Parse(reply) is not { } rows) return false;

        List<FriendEntry.LeaderBoard_Global> leaderboard =
            rows.ConvertAll(static row => new FriendEntry.LeaderBoard_Global { Id = row.Id, Name = row.Name, Score = row.Score, Rank = row.Rank });
        if (mode == RunMode.Chase)
        {
            GlobalChaseLeaderboard = leaderboard;
            LeaderboardDialog.HasNewGlobalChase = true;
        }
        else
        {
            GlobalMissionLeaderboard = leaderboard;
            LeaderboardDialog.HasNewGlobalMissions = true;
        }
        return true;
    }

    /// <summary>Reads the leaderboards of friends and of all players from the player's files.</summary>
    internal void ReadStoredLeaderboards()
    {
        SaveData store = SaveData.GetInstance();
        foreach (RunMode mode in Enum.GetValues<RunMode>()) TryReadGlobalLeaderboard(mode, store.Get(GetLeaderboardPreferenceKey(mode), ""));
        ReadFriendsLeaderboard(store.Get(ServerKeys.GetKeyForCurrentServer(Constants.FriendListKey), ""));
    }

    internal static string GetLeaderboardPreferenceKey(RunMode mode) => ServerKeys.GetKeyForCurrentServer($"{Constants.LeaderboardKey}{(int)mode}");

    /// <summary>Loads the player's highest score of the chase and the total score of all missions.</summary>
    private void LoadScores()
    {
        SaveData store = SaveData.GetInstance();
        ReadOrCreateScore(ref ChaseHighScore, Constants.ChaseHighScoreKey);
        ReadOrCreateScore(ref TotalMissionScore, Constants.MissionTotalScoreKey);

        void ReadOrCreateScore(ref int score, string key)
        {
            if (store.HasValue(key)) score = store.Get(key, 0);
            else store.Set(key, 0);
        }
    }
}
