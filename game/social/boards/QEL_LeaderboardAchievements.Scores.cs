using System.Globalization;
using Engine;

namespace Game;

/// <summary>A player on a leaderboard of the games service.</summary>
public sealed class QEL_MP_LeaderUserData
{
    /// <summary>The player's rank from 1, or 0 if the player isn't on the leaderboard.</summary>
    public int userRank;

    public string userID = "", userName = "";
    public long userScore;

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"[userRank={userRank},userID={userID},userName={userName},userScore={userScore}]");
}

// Race leaderboard: loads the best players, and those with ranks close to the player's.
public sealed partial class QEL_LeaderboardAchievements
{
    private const int MaxNameLength = 10, NearbyRowCount = 10, NeighborsPerSide = 2;

    /// <summary>Up to this rank, the player and the next two players are among the best eight, so that one request is enough.</summary>
    private const int MaxRankShownInTop = 6;

    /// <summary>The displayed players, sorted by rank. The keys are their ids.</summary>
    public OrderedDictionary<string, QEL_MP_LeaderUserData> pUsersInfoData = [];

    /// <summary>The player's own entry on the leaderboard.</summary>
    public readonly QEL_MP_LeaderUserData pMeUsersInfoData = new();

    public Action? pFetchDataCompleted;

    // Collects the players while the requests are running. The displayed players are replaced at the end.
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

    public void GetMeData_Android(string leaderboardId) => RequestScores(leaderboardId, isAroundPlayer: true, rowCount: 1, scoreSection =>
    {
        StoreOwnScore(scoreSection.OwnRow);
        LoadUserTopData_Android(leaderboardId);
    });

    public void LoadUserTopData_Android(string leaderboardId)
    {
        bool isAmongBest = pMeUsersInfoData.userRank <= MaxRankShownInTop;
        RequestScores(leaderboardId, isAroundPlayer: false, rowCount: isAmongBest ? 8 : 3, scoreSection =>
        {
            foreach (LeaderboardRow row in scoreSection.Rows)
                if (row.Rank > 0) GetMeAdj2Data_Android(row);
            if (isAmongBest) LoadUserNameData_Android();
            else LoadUserMeData_Android(leaderboardId);
        });
    }

    public void LoadUserMeData_Android(string leaderboardId) => RequestScores(leaderboardId, isAroundPlayer: true, NearbyRowCount, scoreSection =>
    {
        List<LeaderboardRow> rows = [.. scoreSection.Rows];
        int ownIndex = rows.FindIndex(row => row.PlayerId == scoreSection.OwnRow.PlayerId);
        if (ownIndex >= 0)
        {
            int firstIndex = Math.Max(0, ownIndex - NeighborsPerSide), lastIndex = Math.Min(rows.Count - 1, ownIndex + NeighborsPerSide);
            for (int i = firstIndex; i <= lastIndex; i++) GetMeAdj2Data_Android(rows[i]);
        }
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
            GetOrAddPlayer(id).userName = id == pMeUsersInfoData.userID ? pMeUsersInfoData.userName : TruncateName(name);
        SortedData1();
        pFetchDataCompleted?.Invoke();
    });

    private static string TruncateName(string name) => name[..Math.Min(name.Length, MaxNameLength)];

    private static void RequestScores(string leaderboardId, bool isAroundPlayer, int rowCount, Action<LeaderboardSection> handleScores) =>
        Services.GamePlatform.LoadScores(leaderboardId, isAroundPlayer, rowCount, scoreSection =>
        {
            if (scoreSection is null) Log.Info("Leaderboard data is not valid");
            else handleScores(scoreSection);
        });

    // ---- Handling the replies

    private void StoreOwnScore(LeaderboardRow ownRow)
    {
        pMeUsersInfoData.userID = ownRow.PlayerId;
        pMeUsersInfoData.userRank = ownRow.Rank;
        // Keep a higher score of this game, because the leaderboard may not contain it yet.
        pMeUsersInfoData.userScore = Math.Max(pMeUsersInfoData.userScore, ownRow.Score);
        pMeUsersInfoData.userName = QEL_GameView.strNickName.Length > 0 ? QEL_GameView.strNickName : QEL_Constants.str_YouName;
        QEL_Preference store = QEL_Preference.getInstance();
        store._Set(QEL_Constants.pref_mp_rank, ownRow.Rank);
        store._Set(QEL_Constants.pref_mp_totalpoints, unchecked((int)pMeUsersInfoData.userScore));
    }

    /// <summary>Adds the player in this row to the players that have been loaded.</summary>
    public void GetMeAdj2Data_Android(LeaderboardRow row)
    {
        usersID.Add(row.PlayerId);
        QEL_MP_LeaderUserData player = GetOrAddPlayer(row.PlayerId);
        player.userRank = row.Rank;
        player.userScore = row.Score;
    }

    private QEL_MP_LeaderUserData GetOrAddPlayer(string id)
    {
        if (!_pUsersInfoData.TryGetValue(id, out QEL_MP_LeaderUserData? player)) _pUsersInfoData.Add(id, player = new() { userID = id });
        return player;
    }

    /// <summary>
    /// Returns the leaderboard rank of an opponent whose id isn't known. If the name doesn't belong to exactly one player, returns the last known
    /// rank, or 0 if another player has this rank now.
    /// </summary>
    internal int FindRankByName(string name, int lastKnownRank)
    {
        string shownName = TruncateName(name);
        QEL_MP_LeaderUserData[] namesakes =
            [.. pUsersInfoData.Values.Where(player => player.userID != pMeUsersInfoData.userID && player.userName == shownName)];
        if (namesakes is [var opponent]) return opponent.userRank;
        return pUsersInfoData.Values.Any(player => player.userRank == lastKnownRank) ? 0 : lastKnownRank;
    }

    /// <summary>Replaces the displayed players by the loaded ones, sorted by rank. Also sends the player's rank to the race room.</summary>
    public void SortedData1()
    {
        pUsersInfoData = [];
        foreach (QEL_MP_LeaderUserData user in _pUsersInfoData.Values.Where(static user => user.userRank > 0).OrderBy(static user => user.userRank))
            pUsersInfoData.Add(user.userID, user);
        if (pUsersInfoData.TryGetValue(pMeUsersInfoData.userID, out QEL_MP_LeaderUserData? own)) pMeUsersInfoData.userRank = own.userRank;
        QEL_GameView.SendRankToRoom(pMeUsersInfoData.userRank);
    }
}
