using System.Globalization;

namespace Serve;

/// <summary>
/// Chooses three characters that cost about a tenth of their price until the next Monday, 0:00 UTC. The characters for sale form three groups, and
/// each week the next character of each group is on offer.
/// </summary>
internal static class WeeklyOffers
{
    private const int CharactersPerGroup = 4, DaysPerWeek = 7;
    private const int DaysFromEpochToFirstMonday = 4; // from 1 January 1970, a Thursday

    /// <summary>
    /// The reduced prices of the characters for sale, in the order of the menu. Each is a tenth of the usual price plus 1000. The usual prices are in
    /// `game/hero/PlayableCharacter.cs`.
    /// </summary>
    internal static readonly int[] CharacterOfferPrices = [3000, 4000, 6000, 8500, 11000, 11000, 16000, 21000, 26000, 51000, 101000, 201000];

    /// <summary>
    /// Returns the offers in the format that the game reads, such as "1893456000~3,20000~7,60000": their end in seconds since 1970, followed by the
    /// position and price of each character. Position 0 is the character that every player owns.
    /// </summary>
    internal static string FormatOffers(DateTime currentTime)
    {
        int weekNumber = ((int)(currentTime - DateTime.UnixEpoch).TotalDays - DaysFromEpochToFirstMonday) / DaysPerWeek;
        long endSeconds = (long)TimeSpan.FromDays(DaysPerWeek * (weekNumber + 1) + DaysFromEpochToFirstMonday).TotalSeconds;
        string offers = endSeconds.ToString(CultureInfo.InvariantCulture);
        for (int i = weekNumber % CharactersPerGroup; i < CharacterOfferPrices.Length; i += CharactersPerGroup)
            offers += string.Create(CultureInfo.InvariantCulture, $"~{i + 1},{CharacterOfferPrices[i]}");
        return offers;
    }
}
