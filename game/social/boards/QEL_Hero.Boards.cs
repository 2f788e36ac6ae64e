using Wire;

namespace Game;

// Global leaderboards of the chase and the missions. They are also stored in the player's files for use without a network connection.
public sealed partial class QEL_Hero
{
    public List<QEL_FriendsList.LeaderBoard_Global> Chase_Global = [], Mission_Global = [];

    /// <summary>Reads a global leaderboard from a reply of the server. The game type is "0" for the chase and "1" for the missions.</summary>
    public void GlobalData(string _gameType, string url)
    {
        if (!TryReadGlobalLeaderboard(_gameType, url)) return;
        if (_gameType == "0") ChaseEndManager.OneTimecall = true;
        else MissionEndManager.OnetimeCall = true;
    }

    /// <summary>Reads a global leaderboard from the player's files.</summary>
    public void GlobalDataNoInternet(string _gameType, string LBUrl) => TryReadGlobalLeaderboard(_gameType, LBUrl);

    private bool TryReadGlobalLeaderboard(string gameType, string reply)
    {
        if (gameType is not ("0" or "1") || WorldLeaderboard.Parse(reply) is not { } rows) return false;

        List<QEL_FriendsList.LeaderBoard_Global> leaderboard =
            rows.ConvertAll(static row => new QEL_FriendsList.LeaderBoard_Global { UID = row.Id, Name = row.Name, Score = row.Score, Rank = row.Rank });
        if (gameType == "0")
        {
            Chase_Global = leaderboard;
            LeaderBoardAlert.OneTimeCall_Chase = true;
        }
        else
        {
            Mission_Global = leaderboard;
            LeaderBoardAlert.OneTimeCall_Mission = true;
        }
        return true;
    }

    /// <summary>Reads the leaderboards of friends and of all players from the player's files.</summary>
    public void updateFriendsAndGlobalLBlistsNoInternet()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        foreach (string gameType in (ReadOnlySpan<string>)["0", "1"]) GlobalDataNoInternet(gameType, store._Get(GetLeaderboardPreferenceKey(gameType), ""));
        DataupdatingtoFriendsList(store._Get(ServerKeys.GetKeyForCurrentServer(QEL_Constants.PlyerPref_FriendListFromServer), ""));
    }

    internal static string GetLeaderboardPreferenceKey(string gameType) =>
        ServerKeys.GetKeyForCurrentServer(QEL_Constants.PlyerPref_LeaderBoardListFromServer + gameType);

    /// <summary>Loads the player's highest score of the chase and the total score of all missions.</summary>
    public void getSavedScoreDatas()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        ReadOrCreateScore(ref nHigh_Score_Chase, QEL_Constants.playerPref_HighScore_Chase);
        ReadOrCreateScore(ref nTotScore_Mission, QEL_Constants.playerPref_TotScore_Mission);

        void ReadOrCreateScore(ref int score, string key)
        {
            if (store._isKey_AlreadyPresent(key)) score = store._Get(key, 0);
            else store._Set(key, 0);
        }
    }
}
