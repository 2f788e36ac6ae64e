namespace Serve;

/// <summary>The achievements that players have reached. Only the game knows which ones exist.</summary>
internal sealed class Achievements(Store store)
{
    private const int MaxAchievements = 31, MaxIdLength = 40;

    /// <summary>Adds an achievement if the id is valid, and returns all achievements of the player.</summary>
    internal Task<List<string>> Add(string player, string id) => store.RunAsync(work =>
    {
        if (id.StartsWith("ach_", StringComparison.Ordinal) && id.Length <= MaxIdLength && id.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter == '_')
            && work.SelectNumber($"select count(*) from Achievement where player = {player}") < MaxAchievements)
            work.Execute($"insert into Achievement (player, id) values ({player}, {id}) on conflict (player, id) do nothing");
        return work.Select($"select id from Achievement where player = {player} order by id", static row => row.GetString(0));
    });
}
