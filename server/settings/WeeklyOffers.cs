using System.Globalization;

namespace Serve;

/// <summary>
/// Three runners who cost about a tenth until Monday, 0:00 UTC: one of each four neighbours in the menu's circle, another one every week.
/// </summary>
internal static class WeeklyOffers
{
    private const int Neighbours = 4, Week = 7;
    private const int FirstMonday = 4; // days after 1 January 1970

    /// <summary>
    /// By their place in the circle, which begins with the player's own. Each is a tenth of the usual price, and a thousand;
    /// that one stands in `game/economy/CharacterPrices.cs`.
    /// </summary>
    internal static readonly int[] Prices = [3000, 4000, 6000, 8500, 11000, 11000, 16000, 21000, 26000, 51000, 101000, 201000];

    /// <summary>As the game reads them: the end in seconds, then places and prices.</summary>
    internal static string At(DateTime now)
    {
        int week = ((int)(now - DateTime.UnixEpoch).TotalDays - FirstMonday) / Week;
        long end = (long)TimeSpan.FromDays(Week * (week + 1) + FirstMonday).TotalSeconds;
        IEnumerable<int> places = Enumerable.Range(0, Prices.Length / Neighbours).Select(group => group * Neighbours + week % Neighbours);
        return string.Create(CultureInfo.InvariantCulture, $"{end}") + string.Concat(places.Select(static place => string.Create(CultureInfo.InvariantCulture, $"~{place + 1},{Prices[place]}")));
    }
}
