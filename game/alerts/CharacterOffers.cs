using System.Globalization;

namespace Game;

/// <summary>A special offer for a character: the number of the model, its position in the character menu, and the reduced price.</summary>
internal readonly record struct CharacterOffer(int Model, int Position, int OfferPrice);

/// <summary>
/// The special offers for characters. The server writes them as "1893456000~3,20000~7,60000": the
/// time at which they end, and pairs of position and price.
/// </summary>
internal sealed record CharacterOffers(double EndTime, IReadOnlyList<CharacterOffer> Offers)
{
    /// <summary>
    /// Parses the offers. Leaves out characters that the player owns, and prices that aren't reduced. The list ends before the first entry that can't be
    /// parsed. It is empty if the offers have ended.
    /// </summary>
    /// <param name="offersText">The offers as the server has sent them.</param>
    /// <param name="modelByPosition">The number of the model at each position in the character menu.</param>
    /// <param name="ownedCharacters">The characters that the player owns, as "1~0~0~…" by the number of the model.</param>
    /// <param name="currentTime">The current time in seconds since 1970.</param>
    internal static CharacterOffers Parse(string offersText, IReadOnlyList<int> modelByPosition, string ownedCharacters, double currentTime)
    {
        string[] fields = offersText.Split('~'), ownedFlags = ownedCharacters.Split('~');
        var offers = new List<CharacterOffer>();
        if (!double.TryParse(fields[0], NumberStyles.Float, CultureInfo.InvariantCulture, out double endTime) || !(endTime > currentTime))
            return new(endTime, offers);

        foreach (string field in fields.Skip(1))
        {
            if (field.Split(',') is not [var positionText, var priceText, ..]) break;
            if (!TableCell.TryParseInt(positionText, out int position) || !TableCell.TryParseInt(priceText, out int price)) break;
            if (position < 0 || position >= modelByPosition.Count) break;

            int model = modelByPosition[position];
            bool isForSale = ownedFlags.ElementAtOrDefault(model)?.Trim() == "0";
            if (isForSale && price > 0 && price < CharacterPrices.ByModelNumber[model]) offers.Add(new(model, position, price));
        }
        return new(endTime, offers);
    }
}
