using System.Globalization;
using Engine;

namespace Game;

/// <summary>The dialogs that greet the player on the home screen: consent to usage statistics, characters for sale, and signing in.</summary>
public sealed partial class StartUpAlerts : Component
{
    private const string DefaultOwnedCharacters = "1~0~0~0~0~0~0~0~0~0~0~0~0";

    /// <summary>The time at which the special offers for characters end, in seconds since 1970.</summary>
    public static double dOfferAvatarTimeVal;

    /// <summary>
    /// The model numbers of the characters with a special offer (offersIDVal), and their reduced prices in the same order (offersIDOfferPrice).
    /// </summary>
    public static List<int> offersIDVal = [], offersIDOfferPrice = [];

    public static bool hasAnyOffers;

    /// <summary>Whether there is a special offer that hasn't ended.</summary>
    internal static bool HasCurrentOffers => hasAnyOffers && dOfferAvatarTimeVal > QEL_GameView.currentTimeSecsFromUTC1970();

    /// <summary>Whether a character that can appear in the first, second or third slot of the dialog has a special offer.</summary>
    public static bool hasOfferInRange1, hasOfferInRange2, hasOfferInRange3;

    /// <summary>Updates the special offers, which leave out the characters that the player owns.</summary>
    public void getOfferDetails()
    {
        string offersText = QEL_GameView.FireBaseGetStringValue("offer_avatars");
        if (!offersText.Contains(',')) return;

        CharacterOffers offers = CharacterOffers.Parse(
            offersText, QEL_Hero.Character_DisplayOrder, GetOwnedCharacters(), QEL_GameView.currentTimeSecsFromUTC1970());
        dOfferAvatarTimeVal = offers.EndUnixSeconds;
        offersIDVal = [.. offers.Offers.Select(static offer => offer.ModelNumber)];
        offersIDOfferPrice = [.. offers.Offers.Select(static offer => offer.OfferPrice)];
        hasAnyOffers = offers.Offers.Count > 0;
        QEL_Hero.nSelectedOfferAlertType = hasAnyOffers ? (int)StartupAlertWin.Alert_AvatarSelect : -1;
        hasOfferInRange1 = offers.Offers.Any(static offer => offer.RingIndex <= 4);
        hasOfferInRange2 = offers.Offers.Any(static offer => offer.RingIndex is > 4 and <= 8);
        hasOfferInRange3 = offers.Offers.Any(static offer => offer.RingIndex > 8);
    }

    /// <summary>Returns which characters the player owns, by model number: "1~0~0~…" means only the first.</summary>
    internal static string GetOwnedCharacters() =>
        QEL_Preference.getInstance()._Get(QEL_Constants.playerPref_hero_purchase, DefaultOwnedCharacters);

    /// <summary>Returns the time until the special offers end as a text for the player.</summary>
    /// <param name="daysTemplate">The text for more than a day. It contains the placeholder "99" for the number of days.</param>
    internal static string FormatOfferTimeLeft(string daysTemplate) =>
        RemainingTime.FormatAsDaysOrHours(dOfferAvatarTimeVal - QEL_GameView.currentTimeSecsFromUTC1970(), daysTemplate);
}
