using System.Globalization;
using Engine;

namespace Game;

/// <summary>The cards of the home screen: consent, characters on offer, signing in.</summary>
public sealed partial class StartUpAlerts : Component
{
    private const string FirstOwned = "1~0~0~0~0~0~0~0~0~0~0~0~0";

    /// <summary>When the offers end, in seconds since 1970.</summary>
    public static double dOfferAvatarTimeVal;

    /// <summary>Models on offer with their price, in the order in which they came.</summary>
    public static List<int> offersIDVal = [], offersIDOfferPrice = [];

    public static bool hasAnyOffers;

    /// <summary>Somebody costs less, and the time isn't over.</summary>
    internal static bool OffersRun => hasAnyOffers && dOfferAvatarTimeVal > QEL_GameView.currentTimeSecsFromUTC1970();

    /// <summary>Whether one of the four characters is on offer from whom each of the three places of the card chooses.</summary>
    public static bool hasOfferInRange1, hasOfferInRange2, hasOfferInRange3;

    /// <summary>Reads the offers anew: somebody may have been bought, or the time may be over.</summary>
    public void getOfferDetails()
    {
        string text = QEL_GameView.FireBaseGetStringValue("offer_avatars");
        if (!text.Contains(',')) return;

        CharacterOffers offers = CharacterOffers.Read(text, QEL_Hero.Character_DisplayOrder, ownedCharacters(), QEL_GameView.currentTimeSecsFromUTC1970());
        dOfferAvatarTimeVal = offers.End;
        offersIDVal = [.. offers.All.Select(static offer => offer.Model)];
        offersIDOfferPrice = [.. offers.All.Select(static offer => offer.OfferPrice)];
        hasAnyOffers = offers.All.Count > 0;
        QEL_Hero.nSelectedOfferAlertType = hasAnyOffers ? (int)StartupAlertWin.Alert_AvatarSelect : -1;
        hasOfferInRange1 = offers.All.Any(static offer => offer.Place <= 4);
        hasOfferInRange2 = offers.All.Any(static offer => offer.Place is > 4 and <= 8);
        hasOfferInRange3 = offers.All.Any(static offer => offer.Place > 8);
    }

    /// <summary>Which characters the player has, "1~0~0~…" by model.</summary>
    internal static string ownedCharacters() =>
        QEL_Preference.getInstance()._Get(QEL_Constants.playerPref_hero_purchase, FirstOwned);

    /// <summary>How many percent cheaper.</summary>
    public long percentageCalculation(double oldVal, double newVal) => 100 - (int)(newVal * 100 / oldVal);

    public static string OfferInAppTimeValue(string text) => InDays(text, QEL_Constants.Off99Days);

    /// <summary>A time left of more than a day is told in days.</summary>
    /// <param name="words">With "99" for their number.</param>
    internal static string InDays(string text, string words)
    {
        if (string.IsNullOrEmpty(text)) return text;
        text = text.Replace(" ", "", StringComparison.Ordinal);
        double hours = double.Parse(text.Split(':')[0], CultureInfo.InvariantCulture);
        return hours <= 24 ? text : QEL_GameView.ReplaceWord(words, "99", Math.Ceiling(hours / 24).ToString(CultureInfo.InvariantCulture));
    }
}
