namespace Serve;

/// <summary>The achievements that players have reached. Only the game knows which ones exist.</summary>
internal sealed class Achievements(PlayerDatabase database)
{
    private const int MaxAchievementsPerPlayer = 31, MaxIdLength = 40;

    /// <summary>Adds an achievement if the id is valid, and returns all achievements of the player.</summary>
    internal Task<List<string>> AddAndGetAchievements(string playerId, string achievementId) => database.RunAsync(transaction =>
    {
        if (IsValidId(achievementId) && transaction.SelectNumber($"select count(*) from Achievement where player = {playerId}") < MaxAchievementsPerPlayer)
            transaction.Execute($"insert into Achievement (player, id) values ({playerId}, {achievementId}) on conflict (player, id) do nothing");
        return transaction.Select($"select id from Achievement where player = {playerId} order by id", static row => row.GetString(0));
    });

    private static bool IsValidId(string achievementId) =>
        achievementId.StartsWith("ach_", StringComparison.Ordinal) && achievementId.Length <= MaxIdLength
        && achievementId.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter == '_');
}
