namespace Engine;

/// <summary>An online service with leaderboards and achievements for many games. It calls back between two frames.</summary>
public interface IGamePlatform
{
    bool IsSignedIn { get; }

    void SignIn();

    /// <summary>Opens the service's own screen for a leaderboard, or for the list of all leaderboards if the id is null.</summary>
    void ShowLeaderboard(string? board);

    void ShowAchievements();

    /// <summary>Reports the progress of an achievement in percent.</summary>
    void ReportAchievement(string id, double progress);

    /// <summary>Loads the ids of the player's achievements. The result is null if the service doesn't provide them.</summary>
    void LoadAchievementIds(Action<IReadOnlyList<string>?> done);

    void ReportScore(string board, long score, Action<bool> done);

    /// <summary>Loads the first rows of a leaderboard, or those around the player. The result is null if the service has none.</summary>
    void LoadScores(string board, bool aroundPlayer, int rows, Action<ScoreWindow?> done);

    /// <summary>Loads the names of players by their ids. The result is null if the service doesn't provide them.</summary>
    void LoadPlayerNames(IReadOnlyList<string> ids, Action<IReadOnlyList<(string Id, string Name)>?> done);
}

public sealed record ScoreRow(string Id, int Rank, long Score);

/// <summary>The player's own row, with rank 0 if there is none, and the requested rows.</summary>
public sealed record ScoreWindow(ScoreRow OwnRow, IReadOnlyList<ScoreRow> Rows);

/// <summary>Stores what the game has reported. Tests can fill it with leaderboards and names. It calls back in the next frame.</summary>
public sealed class RecordedGamePlatform : IGamePlatform
{
    /// <summary>The rows of each leaderboard, sorted by rank.</summary>
    public Dictionary<string, List<ScoreRow>> ScoresByBoard { get; } = [];
    public Dictionary<string, string> PlayerNamesById { get; } = [];
    public Dictionary<string, double> AchievementProgress { get; } = [];
    public List<string> OpenedScreens { get; } = [];
    public List<(string Board, long Score)> ReportedScores { get; } = [];
    public string PlayerId { get; set; } = "me";
    public int SignInCount { get; private set; }

    public bool IsSignedIn { get; set; }

    public void SignIn() => SignInCount++;

    public void ShowLeaderboard(string? board) => OpenedScreens.Add(board ?? "boards");

    public void ShowAchievements() => OpenedScreens.Add("achievements");

    public void ReportAchievement(string id, double progress) => AchievementProgress[id] = progress;

    public void LoadAchievementIds(Action<IReadOnlyList<string>?> done)
    {
        string[] achieved = [.. AchievementProgress.Where(static pair => pair.Value >= 100).Select(static pair => pair.Key)];
        MainThread.Post(() => done(achieved));
    }

    public void ReportScore(string board, long score, Action<bool> done)
    {
        ReportedScores.Add((board, score));
        MainThread.Post(() => done(true));
    }

    public void LoadScores(string board, bool aroundPlayer, int rows, Action<ScoreWindow?> done)
    {
        ScoreWindow? window = null;
        if (ScoresByBoard.TryGetValue(board, out List<ScoreRow>? all))
        {
            int own = all.FindIndex(row => row.Id == PlayerId);
            int first = aroundPlayer ? Math.Clamp(own - rows / 2, 0, Math.Max(0, all.Count - rows)) : 0;
            window = new(own < 0 ? new(PlayerId, 0, 0) : all[own], [.. all.Skip(first).Take(rows)]);
        }
        MainThread.Post(() => done(window));
    }

    public void LoadPlayerNames(IReadOnlyList<string> ids, Action<IReadOnlyList<(string Id, string Name)>?> done)
    {
        (string, string)[] known = [.. ids.Where(PlayerNamesById.ContainsKey).Distinct().Select(id => (id, PlayerNamesById[id]))];
        MainThread.Post(() => done(known));
    }
}
