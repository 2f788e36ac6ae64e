using System.Globalization;
using Wire;

namespace Engine;

/// <summary>
/// Leaderboards and achievements on the current server. Players don't need to sign in, because each request proves their identity.
/// The game shows leaderboards and achievements on its own screens, which the constructor's callbacks open.
/// </summary>
/// <param name="showBoard">Shows the given leaderboard, or all of them for null.</param>
public sealed class ServerGamePlatform(Action<string?> showBoard, Action showAchievements) : IGamePlatform
{
    public bool IsSignedIn => Server.Player.Length > 0 && Web.IsConnected;

    public void SignIn() { }

    public void ShowLeaderboard(string? board) => showBoard(board);

    public void ShowAchievements() => showAchievements();

    public void ReportAchievement(string id, double progress)
    {
        if (progress >= 100) Ask("achieved", static _ => { }, ("id", id));
    }

    public void LoadAchievementIds(Action<IReadOnlyList<string>?> done) =>
        Ask("achieved", text => done(text?.Split(',', StringSplitOptions.RemoveEmptyEntries)), ("id", ""));

    public void ReportScore(string board, long score, Action<bool> done) =>
        Ask("score", text => done(text is not null), ("board", board), ("score", score.ToString(CultureInfo.InvariantCulture)));

    public void LoadScores(string board, bool aroundPlayer, int rows, Action<ScoreWindow?> done) =>
        Ask("rows", text => done(ReadScoreWindow(text)),
            ("board", board), ("around", aroundPlayer ? "1" : "0"), ("count", rows.ToString(CultureInfo.InvariantCulture)));

    public void LoadPlayerNames(IReadOnlyList<string> ids, Action<IReadOnlyList<(string Id, string Name)>?> done) =>
        Ask("names", text => done(text is null ? null : GameReplies.ReadNames(text)?.ConvertAll(static player => (player.Id, player.Name))),
            ("ids", string.Join(',', ids)));

    private static ScoreWindow? ReadScoreWindow(string? reply)
    {
        if (reply is null || GameReplies.ReadWindow(reply) is not { } window) return null;
        return new(ToScoreRow(window.Own), window.Rows.ConvertAll(ToScoreRow));
    }

    private static ScoreRow ToScoreRow(BoardRow row) => new(row.Id, row.Rank, row.Score);

    /// <summary>Sends a request. The callback receives null if the server didn't answer.</summary>
    private static void Ask(string path, Action<string?> done, params (string Key, string Value)[] form) =>
        Web.PostForm(Server.Address + Paths.Games + path, form.ToDictionary(static pair => pair.Key, static pair => pair.Value))
            .SetCallback(reply => done(reply.IsSuccess ? reply.Text : null));
}
