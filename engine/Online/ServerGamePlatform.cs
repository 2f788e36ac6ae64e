using System.Globalization;
using Wire;

namespace Engine;

/// <summary>
/// Leaderboards and achievements on the current server. The game shows them on its own screens, which the constructor's callbacks open. Players don't
/// need to sign in.
/// </summary>
/// <param name="leaderboardOpener">Shows the given leaderboard, or all of them for null.</param>
public sealed class ServerGamePlatform(Action<string?> leaderboardOpener, Action achievementsOpener) : IGamePlatform
{
    public bool IsSignedIn => Server.PlayerId.Length > 0 && Web.IsConnected;

    public void SignIn() { }

    public void ShowLeaderboard(string? leaderboardId) => leaderboardOpener(leaderboardId);

    public void ShowAchievements() => achievementsOpener();

    public void ReportAchievement(string achievementId, double progressPercent)
    {
        if (progressPercent >= 100) SendRequest("achieved", static _ => { }, ("id", achievementId));
    }

    public void LoadCompletedAchievementIds(Action<IReadOnlyList<string>?> onLoaded) =>
        SendRequest("achieved", text => onLoaded(text?.Split(',', StringSplitOptions.RemoveEmptyEntries)), ("id", ""));

    public void ReportScore(string leaderboardId, long score, Action<bool> onReported) =>
        SendRequest("score", text => onReported(text is not null), ("board", leaderboardId), ("score", score.ToString(CultureInfo.InvariantCulture)));

    public void LoadScores(string leaderboardId, bool onlyRowsAroundPlayer, int rowCount, Action<LeaderboardSection?> onLoaded) =>
        SendRequest("rows", text => onLoaded(ParseLeaderboardSection(text)),
            ("board", leaderboardId), ("around", onlyRowsAroundPlayer ? "1" : "0"), ("count", rowCount.ToString(CultureInfo.InvariantCulture)));

    public void LoadPlayerNames(IReadOnlyList<string> playerIds, Action<IReadOnlyList<(string Id, string Name)>?> onLoaded) =>
        SendRequest("names", text => onLoaded(ParsePlayerNames(text)), ("ids", string.Join(',', playerIds)));

    private static List<(string Id, string Name)>? ParsePlayerNames(string? reply) =>
        reply is null ? null : LeaderboardSerializer.ParsePlayers(reply)?.ConvertAll(static player => (player.Id, player.Name));

    private static LeaderboardSection? ParseLeaderboardSection(string? reply)
    {
        if (reply is null || LeaderboardSerializer.ParseReply(reply) is not { } section) return null;
        return new(ToLeaderboardRow(section.OwnRow), section.Rows.ConvertAll(ToLeaderboardRow));
    }

    private static LeaderboardRow ToLeaderboardRow(LeaderboardReplyRow row) => new(row.Id, row.Rank, row.Score);

    /// <summary>Sends a request. The callback receives null if the server didn't answer.</summary>
    private static void SendRequest(string requestName, Action<string?> onReply, params (string Key, string Value)[] formFields) =>
        Web.PostForm(Server.Address + ServerPaths.LeaderboardsAndAchievements + requestName, formFields.ToDictionary(static pair => pair.Key, static pair => pair.Value))
            .SetCallback(reply => onReply(reply.IsSuccess ? reply.Text : null));
}
