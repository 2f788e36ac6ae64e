namespace Engine;

/// <summary>An online service with leaderboards and achievements for many games. All callbacks run between two frames.</summary>
public interface IGamePlatform
{
    bool IsSignedIn { get; }

    void SignIn();

    /// <summary>Opens the service's own screen for a leaderboard, or for the list of all leaderboards if the id is null.</summary>
    void ShowLeaderboard(string? leaderboardId);

    void ShowAchievements();

    /// <summary>Reports the progress of an achievement in percent.</summary>
    void ReportAchievement(string achievementId, double progressPercent);

    /// <summary>Loads the ids of the player's achievements. The result is null if the service doesn't provide them.</summary>
    void LoadCompletedAchievementIds(Action<IReadOnlyList<string>?> onLoaded);

    void ReportScore(string leaderboardId, long score, Action<bool> onReported);

    /// <summary>
    /// Loads the first rows of a leaderboard, or the rows around the player. The result is null if the leaderboard isn't available.
    /// </summary>
    void LoadScores(string leaderboardId, bool onlyRowsAroundPlayer, int rowCount, Action<LeaderboardSection?> onLoaded);

    /// <summary>Loads the names of players by their ids. The result is null if the service doesn't provide them.</summary>
    void LoadPlayerNames(IReadOnlyList<string> playerIds, Action<IReadOnlyList<(string Id, string Name)>?> onLoaded);
}

public sealed record LeaderboardRow(string PlayerId, int Rank, long Score);

/// <summary>The requested rows of a leaderboard, and the player's own row. The own row has rank 0 if the player has no score.</summary>
public sealed record LeaderboardSection(LeaderboardRow OwnRow, IReadOnlyList<LeaderboardRow> Rows);

/// <summary>Records what the game reports. Tests can add leaderboards and names. All callbacks run in the next frame.</summary>
public sealed class RecordedGamePlatform : IGamePlatform
{
    /// <summary>The rows of each leaderboard, sorted by rank.</summary>
    public Dictionary<string, List<LeaderboardRow>> RowsByLeaderboardId { get; } = [];
    public Dictionary<string, string> PlayerNamesById { get; } = [];
    public Dictionary<string, double> AchievementPercentById { get; } = [];
    public List<string> OpenedScreens { get; } = [];
    public List<(string Board, long Score)> ReportedScores { get; } = [];
    public string PlayerId { get; set; } = "me";
    public int SignInCount { get; private set; }

    public bool IsSignedIn { get; set; }

    public void SignIn() => SignInCount++;

    public void ShowLeaderboard(string? leaderboardId) => OpenedScreens.Add(leaderboardId ?? "boards");

    public void ShowAchievements() => OpenedScreens.Add("achievements");

    public void ReportAchievement(string achievementId, double progressPercent) => AchievementPercentById[achievementId] = progressPercent;

    public void LoadCompletedAchievementIds(Action<IReadOnlyList<string>?> onLoaded)
    {
        string[] completedIds = [.. AchievementPercentById.Where(static pair => pair.Value >= 100).Select(static pair => pair.Key)];
        MainThread.Post(() => onLoaded(completedIds));
    }

    public void ReportScore(string leaderboardId, long score, Action<bool> onReported)
    {
        ReportedScores.Add((leaderboardId, score));
        MainThread.Post(() => onReported(true));
    }

    public void LoadScores(string leaderboardId, bool onlyRowsAroundPlayer, int rowCount, Action<LeaderboardSection?> onLoaded)
    {
        LeaderboardSection? section = null;
        if (RowsByLeaderboardId.TryGetValue(leaderboardId, out List<LeaderboardRow>? allRows))
        {
            int ownIndex = allRows.FindIndex(row => row.PlayerId == PlayerId);
            int firstIndex = onlyRowsAroundPlayer ? Math.Clamp(ownIndex - rowCount / 2, 0, Math.Max(0, allRows.Count - rowCount)) : 0;
            section = new(ownIndex < 0 ? new(PlayerId, 0, 0) : allRows[ownIndex], [.. allRows.Skip(firstIndex).Take(rowCount)]);
        }
        MainThread.Post(() => onLoaded(section));
    }

    public void LoadPlayerNames(IReadOnlyList<string> playerIds, Action<IReadOnlyList<(string Id, string Name)>?> onLoaded)
    {
        (string, string)[] playerNames = [.. playerIds.Where(PlayerNamesById.ContainsKey).Distinct().Select(id => (id, PlayerNamesById[id]))];
        MainThread.Post(() => onLoaded(playerNames));
    }
}
