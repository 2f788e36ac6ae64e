using System.Globalization;
using Engine;

namespace Game;

/// <summary>A player on the leaderboard of race points.</summary>
public sealed class QEL_MP_LeaderUserData
{
    /// <summary>The player's rank, or 0 if he has no points yet.</summary>
    public int userRank;

    public string userID = "", userName = "";
    public long userScore;

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"[userRank={userRank},userID={userID},userName={userName},userScore={userScore}]");
}

// Loads the best players of a leaderboard and those around the player himself. This takes up to
// four requests, one after another. The displayed rows stay until the last one is answered.
public sealed partial class QEL_LeaderboardAchievements
{
    private const int MaxNameLength = 10, NearbyPlayerCount = 10, NeighboursPerSide = 2;

    /// <summary>Up to this rank, the best eight players include the player and the two behind him.</summary>
    private const int LastRankInTop = 6;

    /// <summary>The rows to display, best player first.</summary>
    public OrderedDictionary<string, QEL_MP_LeaderUserData> pUsersInfoData = [];

    /// <summary>The player's own data. The object is never replaced.</summary>
    public readonly QEL_MP_LeaderUserData pMeUsersInfoData = new();

    public Action? pFetchDataCompleted;

    // What the requests have returned so far.
    public readonly OrderedDictionary<string, QEL_MP_LeaderUserData> _pUsersInfoData = [];
    public readonly List<string> usersID = [];

    public void LoadUserData(string leaderboardId)
    {
        if (!isLogInSucess()) return;
        _pUsersInfoData.Clear();
        usersID.Clear();
        GetMeData_Android(leaderboardId);
    }

    // ---- The requests, one after another

    public void GetMeData_Android(string leaderboardId) => requestScores(leaderboardId, aroundPlayer: true, rows: 1, window =>
    {
        storeOwnScore(window.OwnRow);
        LoadUserTopData_Android(leaderboardId);
    });

    public void LoadUserTopData_Android(string leaderboardId)
    {
        bool amongBest = pMeUsersInfoData.userRank <= LastRankInTop;
        requestScores(leaderboardId, aroundPlayer: false, rows: amongBest ? 8 : 3, window =>
        {
            foreach (ScoreRow row in window.Rows)
                if (row.Rank > 0) GetMeAdj2Data_Android(row);
            if (amongBest) LoadUserNameData_Android();
            else LoadUserMeData_Android(leaderboardId);
        });
    }

    public void LoadUserMeData_Android(string leaderboardId) => requestScores(leaderboardId, aroundPlayer: true, NearbyPlayerCount, window =>
    {
        List<ScoreRow> rows = [.. window.Rows];
        int ownIndex = rows.FindIndex(row => row.Id == window.OwnRow.Id);
        if (ownIndex >= 0)
            for (int i = Math.Max(0, ownIndex - NeighboursPerSide); i <= Math.Min(rows.Count - 1, ownIndex + NeighboursPerSide); i++) GetMeAdj2Data_Android(rows[i]);
        LoadUserNameData_Android();
    });

    public void LoadUserNameData_Android() => Services.GamePlatform.LoadPlayerNames(usersID, names =>
    {
        if (names is not { Count: > 0 })
        {
            Log.Info("Leaderboard data is not valid");
            return;
        }
        foreach ((string id, string name) in names)
            getOrAddPlayer(id).userName = id == pMeUsersInfoData.userID ? pMeUsersInfoData.userName : TruncateName(name);
        SortedData1();
        pFetchDataCompleted?.Invoke();
    });

    private static string TruncateName(string name) => name[..Math.Min(name.Length, MaxNameLength)];

    private static void requestScores(string board, bool aroundPlayer, int rows, Action<ScoreWindow> take) =>
        Services.GamePlatform.LoadScores(board, aroundPlayer, rows, window =>
        {
            if (window is null) Log.Info("Leaderboard data is not valid");
            else take(window);
        });

    // ---- Handling the replies

    private void storeOwnScore(ScoreRow own)
    {
        (pMeUsersInfoData.userID, pMeUsersInfoData.userRank) = (own.Id, own.Rank);
        // Keep a higher score, because it has just been reported and the leaderboard may not contain it yet.
        pMeUsersInfoData.userScore = Math.Max(pMeUsersInfoData.userScore, own.Score);
        pMeUsersInfoData.userName = QEL_GameView.strNickName.Length > 0 ? QEL_GameView.strNickName : QEL_Constants.str_YouName;
        QEL_Preference store = QEL_Preference.getInstance();
        store._Set(QEL_Constants.pref_mp_rank, own.Rank);
        store._Set(QEL_Constants.pref_mp_totalpoints, unchecked((int)pMeUsersInfoData.userScore));
    }

    public void GetMeAdj2Data_Android(ScoreRow row)
    {
        usersID.Add(row.Id);
        QEL_MP_LeaderUserData one = getOrAddPlayer(row.Id);
        (one.userRank, one.userScore) = (row.Rank, row.Score);
    }

    private QEL_MP_LeaderUserData getOrAddPlayer(string id)
    {
        if (!_pUsersInfoData.TryGetValue(id, out QEL_MP_LeaderUserData? one)) _pUsersInfoData.Add(id, one = new() { userID = id });
        return one;
    }

    /// <summary>
    /// Returns the current rank of another player, who has sent his name and his last known rank. If the name isn't unique
    /// or isn't among the loaded rows, the last known rank is returned, or 0 if another player has that rank now.
    /// </summary>
    internal int FindRank(string name, int lastRank)
    {
        QEL_MP_LeaderUserData[] namesakes = [.. pUsersInfoData.Values.Where(one => one.userID != pMeUsersInfoData.userID && one.userName == TruncateName(name))];
        return namesakes is [var player] ? player.userRank : pUsersInfoData.Values.Any(one => one.userRank == lastRank) ? 0 : lastRank;
    }

    public void SortedData1()
    {
        pUsersInfoData = [];
        foreach (QEL_MP_LeaderUserData one in _pUsersInfoData.Values.Where(static one => one.userRank > 0).OrderBy(static one => one.userRank))
            pUsersInfoData.Add(one.userID, one);
        if (pUsersInfoData.TryGetValue(pMeUsersInfoData.userID, out QEL_MP_LeaderUserData? own)) pMeUsersInfoData.userRank = own.userRank;
        QEL_GameView.sendRank(pMeUsersInfoData.userRank);
    }
}
