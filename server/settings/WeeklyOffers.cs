using System.Globalization;

namespace Serve;

/// <summary>
/// Chooses three characters who cost about a tenth of their price until Monday, 0:00 UTC: one from each group of four neighbours in the menu.
/// Each week it is the next one of each group.
/// </summary>
internal static class WeeklyOffers
{
    private const int GroupSize = 4, DaysPerWeek = 7;
    private const int FirstMonday = 4; // days after 1 January 1970

    /// <summary>
    /// The offer prices in the order of the menu, which begins with the character that every player owns. Each is a tenth of the usual price plus
    /// 1000. The usual prices are in `game/economy/CharacterPrices.cs`.
    /// </summary>
    internal static readonly int[] Prices = [3000, 4000, 6000, 8500, 11000, 11000, 16000, 21000, 26000, 51000, 101000, 201000];

    /// <summary>Returns the offers in the format that the game reads: the end in seconds, followed by positions and prices.</summary>
    internal static string GetOffers(DateTime now)
    {
        int week = ((int)(now - DateTime.UnixEpoch).TotalDays - FirstMonday) / DaysPerWeek;
        long end = (long)TimeSpan.FromDays(DaysPerWeek * (week + 1) + FirstMonday).TotalSeconds;
        IEnumerable<int> places = Enumerable.Range(0, Prices.Length / GroupSize).Select(group => group * GroupSize + week % GroupSize);
        return string.Create(CultureInfo.InvariantCulture, $"{end}") + string.Concat(places.Select(static place => string.Create(CultureInfo.InvariantCulture, $"~{place + 1},{Prices[place]}")));
    }
}
