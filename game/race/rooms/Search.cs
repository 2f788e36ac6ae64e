namespace Game;

/// <summary>
/// Matchmaking, the search for a room: first one whose master lets everybody in, then those of the player's own league, of the leagues
/// near it and of all, and at last a room of his own.
/// </summary>
internal sealed class Search(int league)
{
    private const string OpenToAll = "C1=1";

    // By the player's league, nearest first. Some leave out his own, which has been asked for before.
    private static readonly string[] near = ["012", "02345", "01234", "241056", "3526170", "463728", "574839", "685943", "796543", "876541"];

    private static readonly string[] all =
    [
        "0123456789", "1023456789", "2130456789", "3241056789", "4352167890",
        "5463782109", "6574893210", "7689543210", "8796543210", "9876543210",
    ];

    public IReadOnlyList<string> Filters { get; } = [OpenToAll, Leagues($"{league}"), Leagues(near[league]), Leagues(all[league])];

    /// <summary>How many rooms he has asked for.</summary>
    public int Tries { get; private set; }

    /// <summary>Which rooms to ask for next; null: nobody has a seat for him, and he opens one.</summary>
    public string? Next() => Tries < Filters.Count ? Filters[Tries++] : null;

    private static string Leagues(string digits) => string.Join(" OR ", digits.Select(static digit => $"C0={digit}"));
}
