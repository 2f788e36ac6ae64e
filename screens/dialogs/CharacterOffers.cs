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
    /// <param name="ownedCharacters">The characters that the player owns, by model number: "1~0~0~…" means only the first.</param>
    /// <param name="currentUnixSeconds">The current time in seconds since 1970.</param>
    internal static CharacterOffers Parse(string offersText, string ownedCharacters, double currentUnixSeconds)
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
            if (PlayableCharacter.All.ElementAtOrDefault(characterIndex) is not { } character) break;

            bool isForSale = ownedFlags.ElementAtOrDefault(character.ModelNumber)?.Trim() == "0";
            if (isForSale && price > 0 && price < character.Price) offers.Add(new(character.ModelNumber, characterIndex, price));
        }
        return new(endUnixSeconds, offers);
    }

    internal static int GetDiscountPercent(double normalPrice, double offerPrice) => 100 - (int)(offerPrice * 100 / normalPrice);
}
