namespace Game;

/// <summary>
/// Matchmaking: provides the filters for the search for a race room. The order is: rooms for all leagues, then for the player's league, for nearby
/// leagues, and for any league.
/// </summary>
internal sealed class RoomSearch(int leagueIndex)
{
    private const string OpenToAllLeaguesFilter = "C1=1";

    // The leagues near the player's league. The index is the player's league, and each digit is a league. Some entries leave out the player's league,
    // because it has its own filter.
    private static readonly string[] nearLeagueDigitsByLeague = ["012", "02345", "01234", "241056", "3526170", "463728", "574839", "685943", "796543", "876541"];

    // All leagues, beginning with the player's league. The index is the player's league, and each digit is a league.
    private static readonly string[] allLeagueDigitsByLeague =
    [
        "0123456789", "1023456789", "2130456789", "3241056789", "4352167890",
        "5463782109", "6574893210", "7689543210", "8796543210", "9876543210",
    ];

    public IReadOnlyList<string> RoomFilters { get; } =
    [
        OpenToAllLeaguesFilter, CreateLeagueFilter($"{leagueIndex}"),
        CreateLeagueFilter(nearLeagueDigitsByLeague[leagueIndex]), CreateLeagueFilter(allLeagueDigitsByLeague[leagueIndex]),
    ];

    public int TriedFilterCount { get; private set; }

    /// <summary>Returns the next filter, or null if all have been tried.</summary>
    public string? GetNextRoomFilter() => TriedFilterCount < RoomFilters.Count ? RoomFilters[TriedFilterCount++] : null;

    private static string CreateLeagueFilter(string leagueDigits) => string.Join(" OR ", leagueDigits.Select(static digit => $"C0={digit}"));
}
