namespace Game;

/// <summary>The normal prices of the characters, in coins.</summary>
internal static class CharacterPrices
{
    /// <summary>
    /// The price of each character, by the number of the character's model. If you change one, also adapt the special offer for the character in
    /// `server/settings/WeeklyOffers.cs`.
    /// </summary>
    internal static readonly int[] ByModelNumber = [0, 50000, 100000, 1000000, 2000000, 75000, 20000, 100000, 250000, 500000, 150000, 30000, 200000];
}
