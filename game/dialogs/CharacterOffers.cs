using System.Globalization;

namespace Game;

/// <summary>A special offer for a character: its model number, its index in the character menu, and the reduced price.</summary>
internal readonly record struct CharacterOffer(int ModelNumber, int CharacterIndex, int OfferPrice);

/// <summary>
/// The special offers for characters. The server sends their end time, and then a character index and a price for each offer, such as
/// "1893456000~3,20000~7,60000".
/// </summary>
internal sealed record CharacterOffers(double EndUnixSeconds, IReadOnlyList<CharacterOffer> Offers)
{
    /// <summary>
    /// Parses the server's text. Leaves out characters that the player owns, and prices that aren't reduced. Stops at the first invalid offer. Returns
    /// no offers if their time has ended.
    /// </summary>
    /// <param name="offersText">The text from the server.</param>
    /// <param name="modelNumbersByCharacterIndex">The model number of each character in the character menu.</param>
    /// <param name="ownedCharacters">The characters that the player owns, by model number: "1~0~0~…" means only the first.</param>
    /// <param name="currentUnixSeconds">The current time in seconds since 1970.</param>
    internal static CharacterOffers Parse(
        string offersText, IReadOnlyList<int> modelNumbersByCharacterIndex, string ownedCharacters, double currentUnixSeconds)
    {
        string[] fields = offersText.Split('~'), ownedFlags = ownedCharacters.Split('~');
        var offers = new List<CharacterOffer>();
        bool isValidTime = double.TryParse(fields[0], NumberStyles.Float, CultureInfo.InvariantCulture, out double endUnixSeconds);
        if (!isValidTime || !(endUnixSeconds > currentUnixSeconds))
            return new(endUnixSeconds, offers);

        foreach (string field in fields.Skip(1))
        {
            if (field.Split(',') is not [var characterIndexText, var priceText, ..]) break;
            if (!TableCell.TryParseInt(characterIndexText, out int characterIndex) || !TableCell.TryParseInt(priceText, out int price)) break;
            if (characterIndex < 0 || characterIndex >= modelNumbersByCharacterIndex.Count) break;

            int modelNumber = modelNumbersByCharacterIndex[characterIndex];
            bool isForSale = ownedFlags.ElementAtOrDefault(modelNumber)?.Trim() == "0";
            if (isForSale && price > 0 && price < CharacterPrices.CoinsByModelNumber[modelNumber]) offers.Add(new(modelNumber, characterIndex, price));
        }
        return new(endUnixSeconds, offers);
    }
}
