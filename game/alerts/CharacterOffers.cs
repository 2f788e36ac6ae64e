using System.Globalization;

namespace Game;

/// <summary>A character that costs less for a while: his model, his place in the menu's circle, his price.</summary>
internal readonly record struct CharacterOffer(int Model, int Place, int OfferPrice);

/// <summary>The characters on offer, as the server writes them: "1893456000~3,20000~7,60000", an end and pairs of place and price.</summary>
internal sealed record CharacterOffers(double End, IReadOnlyList<CharacterOffer> All)
{
    /// <summary>
    /// Passes over whom the player has and who isn't cheaper. What cannot be read ends the list; an end that is past leaves it empty.
    /// </summary>
    /// <param name="text">What the server offers.</param>
    /// <param name="models">The model at each place of the menu's circle.</param>
    /// <param name="owned">"1~0~0~…" by model.</param>
    /// <param name="now">Seconds since 1970, as the end counts.</param>
    internal static CharacterOffers Read(string text, IReadOnlyList<int> models, string owned, double now)
    {
        string[] parts = text.Split('~'), held = owned.Split('~');
        var all = new List<CharacterOffer>();
        if (!double.TryParse(parts[0], NumberStyles.Float, CultureInfo.InvariantCulture, out double end) || !(end > now)) return new(end, all);

        foreach (string part in parts.Skip(1))
        {
            if (part.Split(',') is not [var first, var second, ..] || !Tables.Whole(first, out int place) || !Tables.Whole(second, out int price)
                || place < 0 || place >= models.Count) break;
            int model = models[place];
            if (held.ElementAtOrDefault(model)?.Trim() == "0" && price > 0 && price < CharacterPrices.Usual[model]) all.Add(new(model, place, price));
        }
        return new(end, all);
    }
}
