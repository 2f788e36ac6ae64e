using System.Globalization;

namespace Game;

/// <summary>A special offer for a character: its model number, its index in the ring of the character menu, and the reduced price.</summary>
internal readonly record struct CharacterOffer(int ModelNumber, int RingIndex, int OfferPrice);

/// <summary>
/// The special offers for characters. The server sends them as a text such as "1893456000~3,20000~7,60000". It contains the time
/// at which all offers end, and for each offer the index of the character in the ring of the character menu, and the reduced price.
/// </summary>
internal sealed record CharacterOffers(double EndUnixSeconds, IReadOnlyList<CharacterOffer> Offers)
{
    /// <summary>
    /// Parses the text from the server. Leaves out characters that the player already owns, and offers that aren't cheaper than the normal
    /// price. Ignores the first offer that can't be parsed, and all offers after it. The result has no offers if their time has ended.
    /// </summary>
    /// <param name="offersText">The text from the server.</param>
    /// <param name="modelNumbersByRingIndex">The model number of each character in the ring.</param>
    /// <param name="ownedCharacters">A flag for each character model, such as "1~0~0~…". It is 1 if the player owns the character.</param>
    /// <param name="currentUnixSeconds">The current time in seconds since 1970.</param>
    internal static CharacterOffers Parse(string offersText, IReadOnlyList<int> modelNumbersByRingIndex, string ownedCharacters, double currentUnixSeconds)
    {
        string[] fields = offersText.Split('~'), ownedFlags = ownedCharacters.Split('~');
        var offers = new List<CharacterOffer>();
        if (!double.TryParse(fields[0], NumberStyles.Float, CultureInfo.InvariantCulture, out double endUnixSeconds) || !(endUnixSeconds > currentUnixSeconds))
            return new(endUnixSeconds, offers);

        foreach (string field in fields.Skip(1))
        {
            if (field.Split(',') is not [var ringIndexText, var priceText, ..]) break;
            if (!TableCell.TryParseInt(ringIndexText, out int ringIndex) || !TableCell.TryParseInt(priceText, out int price)) break;
            if (ringIndex < 0 || ringIndex >= modelNumbersByRingIndex.Count) break;

            int modelNumber = modelNumbersByRingIndex[ringIndex];
            bool isForSale = ownedFlags.ElementAtOrDefault(modelNumber)?.Trim() == "0";
            if (isForSale && price > 0 && price < CharacterPrices.ByModelNumber[modelNumber]) offers.Add(new(modelNumber, ringIndex, price));
        }
        return new(endUnixSeconds, offers);
    }
}
