using Engine;

namespace Game;

/// <summary>The dialogs that greet the player on the home screen: consent to usage statistics, characters for sale, and signing in.</summary>
public sealed partial class GreetingScreen : Component
{
    private const string DefaultOwnedCharacters = "1~0~0~0~0~0~0~0~0~0~0~0~0";

    /// <summary>The time at which the special offers for characters end, in seconds since 1970.</summary>
    internal static double OffersEndUnixSeconds;

    /// <summary>
    /// The model numbers of the characters with a special offer (OfferedModelNumbers), and their reduced prices in the same order (OfferPrices).
    /// </summary>
    internal static List<int> OfferedModelNumbers = [], OfferPrices = [];

    internal static bool HasOffers;

    /// <summary>Whether there is a special offer that hasn't ended.</summary>
    internal static bool HasCurrentOffers => HasOffers && OffersEndUnixSeconds > CurrentTime.GetUnixSeconds();

    /// <summary>For each slot of the dialog: whether a character that can appear there has a special offer.</summary>
    private static readonly bool[] slotHasOffer = new bool[SlotCount];

    /// <summary>Updates the special offers, which leave out the characters that the player owns.</summary>
    internal void UpdateOffers()
    {
        string offersText = Hero.RemoteSettings.GetText("offer_avatars");
        if (!offersText.Contains(',')) return;

        CharacterOffers offers = CharacterOffers.Parse(
            offersText, OwnedCharacters.ModelNumbersByRingIndex, GetOwnedCharacters(), CurrentTime.GetUnixSeconds());
        OffersEndUnixSeconds = offers.EndUnixSeconds;
        OfferedModelNumbers = [.. offers.Offers.Select(static offer => offer.ModelNumber)];
        OfferPrices = [.. offers.Offers.Select(static offer => offer.OfferPrice)];
        HasOffers = offers.Offers.Count > 0;
        slotHasOffer[0] = offers.Offers.Any(static offer => offer.RingIndex <= 4);
        slotHasOffer[1] = offers.Offers.Any(static offer => offer.RingIndex is > 4 and <= 8);
        slotHasOffer[2] = offers.Offers.Any(static offer => offer.RingIndex > 8);
    }

    /// <summary>Returns which characters the player owns, by model number: "1~0~0~…" means only the first.</summary>
    internal static string GetOwnedCharacters() =>
        SaveData.GetInstance().Get(Constants.OwnedCharactersKey, DefaultOwnedCharacters);

    /// <summary>Returns the time until the special offers end as a text for the player.</summary>
    /// <param name="daysTemplate">The text for more than a day. It contains the placeholder "99" for the number of days.</param>
    internal static string FormatOfferTimeLeft(string daysTemplate) =>
        RemainingTime.FormatAsDaysOrHours(OffersEndUnixSeconds - CurrentTime.GetUnixSeconds(), daysTemplate);
}
