namespace Engine;

/// <summary>A service for players of many games: boards and achievements. Answers come between two frames.</summary>
public interface IGames
{
    bool SignedIn { get; }

    void SignIn();

    /// <summary>The service's own screen of a board, or of all of them.</summary>
    void ShowBoard(string? board);

    void ShowAchievements();

    /// <summary>How far the player has come, in percent.</summary>
    void ReportAchievement(string id, double progress);

    /// <summary>The ids of what the player has achieved. Null where the service tells nothing.</summary>
    void LoadAchievements(Action<IReadOnlyList<string>?> done);

    void ReportScore(string board, long score, Action<bool> done);

    /// <summary>The first rows of a board, or those around the player. Null where the service has none.</summary>
    void LoadScores(string board, bool aroundPlayer, int rows, Action<ScoreWindow?> done);

    /// <summary>The names of players by their ids. Null where the service tells none.</summary>
    void LoadNames(IReadOnlyList<string> ids, Action<IReadOnlyList<(string Id, string Name)>?> done);
}

public sealed record ScoreRow(string Id, int Rank, long Score);

/// <summary>The player's own row, rank 0 where he has none, and the rows asked for.</summary>
public sealed record ScoreWindow(ScoreRow Own, IReadOnlyList<ScoreRow> Rows);

/// <summary>A service that a test fills with boards and names. It answers in the next frame.</summary>
public sealed class RecordedGames : IGames
{
    /// <summary>Rows in the order of their ranks.</summary>
    public Dictionary<string, List<ScoreRow>> Boards { get; } = [];
    public Dictionary<string, string> Names { get; } = [];
    public Dictionary<string, double> Achievements { get; } = [];
    public List<string> Opened { get; } = [];
    public List<(string Board, long Score)> Reported { get; } = [];
    public string PlayerId { get; set; } = "me";
    public int SignIns { get; private set; }

    public bool SignedIn { get; set; }

    public void SignIn() => SignIns++;

    public void ShowBoard(string? board) => Opened.Add(board ?? "boards");

    public void ShowAchievements() => Opened.Add("achievements");

    public void ReportAchievement(string id, double progress) => Achievements[id] = progress;

    public void LoadAchievements(Action<IReadOnlyList<string>?> done)
    {
        string[] achieved = [.. Achievements.Where(static pair => pair.Value >= 100).Select(static pair => pair.Key)];
        MainThread.Post(() => done(achieved));
    }

    public void ReportScore(string board, long score, Action<bool> done)
    {
        Reported.Add((board, score));
        MainThread.Post(() => done(true));
    }

    public void LoadScores(string board, bool aroundPlayer, int rows, Action<ScoreWindow?> done)
    {
        ScoreWindow? window = null;
        if (Boards.TryGetValue(board, out List<ScoreRow>? all))
        {
            int own = all.FindIndex(row => row.Id == PlayerId);
            int first = aroundPlayer ? Math.Clamp(own - rows / 2, 0, Math.Max(0, all.Count - rows)) : 0;
            window = new(own < 0 ? new(PlayerId, 0, 0) : all[own], [.. all.Skip(first).Take(rows)]);
        }
        MainThread.Post(() => done(window));
    }

    public void LoadNames(IReadOnlyList<string> ids, Action<IReadOnlyList<(string Id, string Name)>?> done)
    {
        (string, string)[] known = [.. ids.Where(Names.ContainsKey).Distinct().Select(id => (id, Names[id]))];
        MainThread.Post(() => done(known));
    }
}
