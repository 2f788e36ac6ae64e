namespace Game;

/// <summary>
/// Matchmaking: the filters with which the game searches for a race room. The first filter finds rooms that are open to all leagues. The next ones
/// find rooms of the player's own league, of nearby leagues, and of any league. If no room has a free place, the game creates a new one.
/// </summary>
internal sealed class RoomSearch(int league)
{
    private const string OpenToAllLeaguesFilter = "C1=1";

    // For each league from 0 to 9: the leagues near it, one digit for each. Some entries leave out the league itself, because it has its own filter.
    private static readonly string[] nearLeagueDigits = ["012", "02345", "01234", "241056", "3526170", "463728", "574839", "685943", "796543", "876541"];

    // For each league from 0 to 9: all leagues, beginning with this one.
    private static readonly string[] allLeagueDigits =
    [
        "0123456789", "1023456789", "2130456789", "3241056789", "4352167890",
        "5463782109", "6574893210", "7689543210", "8796543210", "9876543210",
    ];

    public IReadOnlyList<string> Filters { get; } =
        [OpenToAllLeaguesFilter, CreateLeagueFilter($"{league}"), CreateLeagueFilter(nearLeagueDigits[league]), CreateLeagueFilter(allLeagueDigits[league])];

    public int TriedFilterCount { get; private set; }

    /// <summary>Returns the next filter, or null if all have been tried. The game then has to create a room.</summary>
    public string? GetNextFilter() => TriedFilterCount < Filters.Count ? Filters[TriedFilterCount++] : null;

    private static string CreateLeagueFilter(string leagueDigits) => string.Join(" OR ", leagueDigits.Select(static digit => $"C0={digit}"));
}
