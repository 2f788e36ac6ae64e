namespace Game;

/// <summary>
/// Matchmaking: the filters with which a player searches for a room. He first looks for rooms that are open to all leagues, then for rooms of his
/// own league, of the leagues near it, and of any league. If none has a free place, he creates a room.
/// </summary>
internal sealed class RoomSearch(int league)
{
    private const string OpenToAllFilter = "C1=1";

    // The leagues near each league, the nearest first. Some rows leave out the league itself, because it has its own filter.
    private static readonly string[] nearLeagues = ["012", "02345", "01234", "241056", "3526170", "463728", "574839", "685943", "796543", "876541"];

    private static readonly string[] allLeagues =
    [
        "0123456789", "1023456789", "2130456789", "3241056789", "4352167890",
        "5463782109", "6574893210", "7689543210", "8796543210", "9876543210",
    ];

    public IReadOnlyList<string> Filters { get; } = [OpenToAllFilter, CreateLeagueFilter($"{league}"), CreateLeagueFilter(nearLeagues[league]), CreateLeagueFilter(allLeagues[league])];

    /// <summary>The number of filters that have been tried.</summary>
    public int TriedCount { get; private set; }

    /// <summary>Returns the next filter, or null if all have been tried. The player then creates a room.</summary>
    public string? NextFilter() => TriedCount < Filters.Count ? Filters[TriedCount++] : null;

    private static string CreateLeagueFilter(string digits) => string.Join(" OR ", digits.Select(static digit => $"C0={digit}"));
}
