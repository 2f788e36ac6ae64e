using System.Globalization;
using Engine;
using Wire;

namespace Game;

/// <summary>A player on a leaderboard of the games service.</summary>
public sealed class LeaderboardEntry
{
    /// <summary>The player's rank from 1, or 0 if the player isn't on the leaderboard.</summary>
    public int Rank;

    public string Id = "", Name = "";
    public long Score;

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"[userRank={Rank},userID={Id},userName={Name},userScore={Score}]");
}

/// <summary>The players on the leaderboard of races: the best ones, and those with ranks close to the player's.</summary>
internal static class RaceLeaderboard
{
    private const int MaxShownNameLength = 10, NearbyRowCount = 10, NeighborsPerSide = 2;

    /// <summary>Up to this rank, the player and the next two players are among the best eight, so that one request is enough.</summary>
    private const int MaxOwnRankForSingleRequest = 6;

    private static OrderedDictionary<string, LeaderboardEntry> shownPlayersById = [];
    private static Action? onPlayersLoaded;

    // Collects the players while the requests are running. The displayed players are replaced at the end.
    private static OrderedDictionary<string, LeaderboardEntry> loadedPlayersById = [];
    private static List<string> loadedPlayerIds = [];

    /// <summary>The displayed players, sorted by rank. The keys are their ids.</summary>
    public static IReadOnlyDictionary<string, LeaderboardEntry> LeaderboardPlayers => shownPlayersById;

    /// <summary>The player's own entry on the leaderboard.</summary>
    public static LeaderboardEntry OwnLeaderboardEntry { get; private set; } = new();

    /// <summary>Calls this method each time the players have been loaded, instead of the previous one.</summary>
    internal static void SetPlayersLoadedHandler(Action handler) => onPlayersLoaded = handler;

    /// <summary>Reports the player's new score, and loads the players again.</summary>
    internal static void ReportScore(long score) => GamesService.ReportScore(LeaderboardIds.Race, score, () =>
    {
        // Show the new score at once, even if the report has failed, because the leaderboard needs a while to change.
        OwnLeaderboardEntry.Score = score;
        LoadLeaderboardPlayers(LeaderboardIds.Race);
    });

    internal static void LoadLeaderboardPlayers(string leaderboardId)
    {
        if (!GamesService.IsSignedIn()) return;
        loadedPlayersById.Clear();
        loadedPlayerIds.Clear();
        LoadOwnLeaderboardEntry(leaderboardId);
    }

    // ---- The requests, one after another

    private static void LoadOwnLeaderboardEntry(string leaderboardId) => RequestScores(leaderboardId, isAroundPlayer: true, rowCount: 1, scoreSection =>
    {
        StoreOwnScore(scoreSection.OwnRow);
        LoadBestPlayers(leaderboardId);
    });

    private static void LoadBestPlayers(string leaderboardId)
    {
        bool isAmongBest = OwnLeaderboardEntry.Rank <= MaxOwnRankForSingleRequest;
        RequestScores(leaderboardId, isAroundPlayer: false, rowCount: isAmongBest ? 8 : 3, scoreSection =>
        {
            foreach (LeaderboardRow row in scoreSection.Rows)
                if (row.Rank > 0) AddLoadedPlayer(row);
            if (isAmongBest) LoadPlayerNames();
            else LoadNearbyPlayers(leaderboardId);
        });
    }

    private static void LoadNearbyPlayers(string leaderboardId) => RequestScores(leaderboardId, isAroundPlayer: true, NearbyRowCount, scoreSection =>
    {
        List<LeaderboardRow> rows = [.. scoreSection.Rows];
        int ownIndex = rows.FindIndex(row => row.PlayerId == scoreSection.OwnRow.PlayerId);
        if (ownIndex >= 0)
        {
            int firstIndex = Math.Max(0, ownIndex - NeighborsPerSide), lastIndex = Math.Min(rows.Count - 1, ownIndex + NeighborsPerSide);
            for (int i = firstIndex; i <= lastIndex; i++) AddLoadedPlayer(rows[i]);
        }
        LoadPlayerNames();
    });

    private static void LoadPlayerNames() => Services.GamePlatform.LoadPlayerNames(loadedPlayerIds, names =>
    {
        if (names is not { Count: > 0 })
        {
            Log.Info("Leaderboard data is not valid");
            return;
        }
        foreach ((string id, string name) in names)
            GetOrAddPlayer(id).Name = id == OwnLeaderboardEntry.Id ? OwnLeaderboardEntry.Name : TruncateName(name);
        ShowLoadedPlayers();
        onPlayersLoaded?.Invoke();
    });

    private static string TruncateName(string name) => name[..Math.Min(name.Length, MaxShownNameLength)];

    private static void RequestScores(string leaderboardId, bool isAroundPlayer, int rowCount, Action<LeaderboardSection> handleScores) =>
        Services.GamePlatform.LoadScores(leaderboardId, isAroundPlayer, rowCount, scoreSection =>
        {
            if (scoreSection is null) Log.Info("Leaderboard data is not valid");
            else handleScores(scoreSection);
        });

    // ---- Handling the replies

    private static void StoreOwnScore(LeaderboardRow ownRow)
    {
        OwnLeaderboardEntry.Id = ownRow.PlayerId;
        OwnLeaderboardEntry.Rank = ownRow.Rank;
        // Keep a higher score of this game, because the leaderboard may not contain it yet.
        OwnLeaderboardEntry.Score = Math.Max(OwnLeaderboardEntry.Score, ownRow.Score);
        OwnLeaderboardEntry.Name = PelloranGame.Current.Profile.NickName.ChosenName.Length > 0 ? PelloranGame.Current.Profile.NickName.ChosenName : Texts.YouInAsterisks;
        SaveData.Set(Constants.GlobalRaceRankKey, ownRow.Rank);
        SaveData.Set(Constants.TotalRacePointsKey, unchecked((int)OwnLeaderboardEntry.Score));
    }

    /// <summary>Adds the player in this row to the players that have been loaded.</summary>
    private static void AddLoadedPlayer(LeaderboardRow row)
    {
        loadedPlayerIds.Add(row.PlayerId);
        LeaderboardEntry player = GetOrAddPlayer(row.PlayerId);
        player.Rank = row.Rank;
        player.Score = row.Score;
    }

    private static LeaderboardEntry GetOrAddPlayer(string playerId)
    {
        if (!loadedPlayersById.TryGetValue(playerId, out LeaderboardEntry? player)) loadedPlayersById.Add(playerId, player = new() { Id = playerId });
        return player;
    }

    /// <summary>
    /// Returns the leaderboard rank of an opponent whose id isn't known. If the name doesn't belong to exactly one player, returns the last known
    /// rank, or 0 if another player has this rank now.
    /// </summary>
    internal static int FindRankByName(string name, int lastKnownRank)
    {
        string shownName = TruncateName(name);
        LeaderboardEntry[] namesakes =
            [.. LeaderboardPlayers.Values.Where(player => player.Id != OwnLeaderboardEntry.Id && player.Name == shownName)];
        if (namesakes is [var opponent]) return opponent.Rank;
        return LeaderboardPlayers.Values.Any(player => player.Rank == lastKnownRank) ? 0 : lastKnownRank;
    }

    /// <summary>Replaces the displayed players by the loaded ones, sorted by rank. Also sends the player's rank to the race room.</summary>
    private static void ShowLoadedPlayers()
    {
        shownPlayersById = [];
        foreach (LeaderboardEntry user in loadedPlayersById.Values.Where(static user => user.Rank > 0).OrderBy(static user => user.Rank))
            shownPlayersById.Add(user.Id, user);
        if (shownPlayersById.TryGetValue(OwnLeaderboardEntry.Id, out LeaderboardEntry? own)) OwnLeaderboardEntry.Rank = own.Rank;
        RaceConnection.RoomClient.LocalPlayer.SetGlobalRank(OwnLeaderboardEntry.Rank);
    }
}
