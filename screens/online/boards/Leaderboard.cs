using Wire;

namespace Game;

/// <summary>The leaderboard of the chase or of the missions: the friends and the best players of the world.</summary>
internal sealed class Leaderboard(RunMode mode, PlayerIdentity identity, PlayerRecords records, Friends friends)
{
    private List<FriendEntry.LeaderBoard_Global> globalPlayers = [];
    private bool haveScoresChanged;

    /// <summary>
    /// The best players of the world, and the player with a lower rank. These players are also stored, so that the game can show them without a
    /// network connection.
    /// </summary>
    public IReadOnlyList<FriendEntry.LeaderBoard_Global> GlobalPlayers => globalPlayers;

    /// <summary>The rows that show the friends.</summary>
    public List<ScoreRow> FriendRows { get; private set; } = [];

    /// <summary>The rows that show the best players.</summary>
    public List<ScoreRow> GlobalRows { get; private set; } = [];

    /// <summary>The player's highest score of the chase, or the total score of all missions.</summary>
    public int OwnScore => mode == RunMode.Chase ? records.ChaseHighScore : records.TotalMissionScore;

    public bool ContainsPlayer => globalPlayers.Exists(row => row.Id == identity.PlayerId);

    private IReadOnlyList<FriendEntry> RankedFriends => mode == RunMode.Chase ? friends.ByChaseScore : friends.ByMissionScore;

    /// <summary>Updates the rows. The rows contain the player's current score, which the server may not know yet.</summary>
    /// <param name="isAfterRun">Whether the player may have passed others with a new score, so that the order changes.</param>
    public void UpdateRows(bool isAfterRun = false)
    {
        FriendRows = LeaderboardRows.CreateFriendRows(RankedFriends, identity.PlayerId, OwnScore, recalculatesRanks: isAfterRun);
        GlobalRows = LeaderboardRows.CreateGlobalRows(globalPlayers, identity.PlayerId, OwnScore);
        if (isAfterRun && mode == RunMode.Chase) GlobalRows = LeaderboardRows.SortByScore(GlobalRows);
    }

    /// <summary>Updates the rows of the result screen if new scores have arrived since the last call. Returns whether they have.</summary>
    public bool TryUpdateRowsAfterRun()
    {
        if (!haveScoresChanged) return false;
        haveScoresChanged = false;
        UpdateRows(isAfterRun: true);
        return true;
    }

    /// <summary>Called when new scores have arrived from the server.</summary>
    public void OnScoresReceived() => haveScoresChanged = true;

    /// <summary>Reads the best players from a reply of the server.</summary>
    public void ReceiveGlobalPlayers(string serverReply)
    {
        if (TryReadGlobalPlayers(serverReply)) OnScoresReceived();
    }

    /// <summary>
    /// Reads the best players from a reply of the server or from the player's files. Returns false if the text isn't a leaderboard.
    /// </summary>
    public bool TryReadGlobalPlayers(string serverReply)
    {
        if (WorldLeaderboard.Parse(serverReply) is not { } rows) return false;

        globalPlayers = rows.ConvertAll(
            static row => new FriendEntry.LeaderBoard_Global { Id = row.Id, Name = row.Name, Score = row.Score, Rank = row.Rank });
        return true;
    }
}
