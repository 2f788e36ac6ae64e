namespace Game;

/// <summary>The normal prices of the characters in coins, and the discounts of special offers.</summary>
internal static class CharacterPrices
{
    /// <summary>
    /// The price of each character, by the number of the character's model. If you change one, also adapt the special offer for the character in
    /// `server/settings/WeeklyOffers.cs`.
    /// </summary>
    internal static readonly int[] CoinsByModelNumber =
        [0, 50000, 100000, 1000000, 2000000, 75000, 20000, 100000, 250000, 500000, 150000, 30000, 200000];

    internal static int GetDiscountPercent(double normalPrice, double offerPrice) => 100 - (int)(offerPrice * 100 / normalPrice);
}
