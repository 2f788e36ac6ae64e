using System.Globalization;
using Engine;

namespace Game;

/// <summary>
/// The dialogs that greet the player on the home screen: a question for consent to usage statistics, characters for sale, and signing in.
/// </summary>
public sealed partial class StartUpAlerts : Component
{
    private const string DefaultOwnedCharacters = "1~0~0~0~0~0~0~0~0~0~0~0~0";

    /// <summary>When the offers end, in seconds since 1970.</summary>
    public static double dOfferAvatarTimeVal;

    /// <summary>
    /// The numbers of the models with a special offer (offersIDVal) and their reduced prices (offersIDOfferPrice), in the order in which the server lists them.
    /// </summary>
    public static List<int> offersIDVal = [], offersIDOfferPrice = [];

    public static bool hasAnyOffers;

    /// <summary>Whether there is a special offer that hasn't ended.</summary>
    internal static bool HasCurrentOffers => hasAnyOffers && dOfferAvatarTimeVal > QEL_GameView.currentTimeSecsFromUTC1970();

    /// <summary>
    /// Whether there is a special offer for the first, second and third place of the dialog. Each place chooses from four characters of its own.
    /// </summary>
    public static bool hasOfferInRange1, hasOfferInRange2, hasOfferInRange3;

    /// <summary>Reads the offers again, because a character may have been bought, or the offers may have ended.</summary>
    public void getOfferDetails()
    {
        string text = QEL_GameView.FireBaseGetStringValue("offer_avatars");
        if (!text.Contains(',')) return;

        CharacterOffers offers = CharacterOffers.Read(text, QEL_Hero.Character_DisplayOrder, getOwnedCharacters(), QEL_GameView.currentTimeSecsFromUTC1970());
        dOfferAvatarTimeVal = offers.EndTime;
        offersIDVal = [.. offers.All.Select(static offer => offer.Model)];
        offersIDOfferPrice = [.. offers.All.Select(static offer => offer.OfferPrice)];
        hasAnyOffers = offers.All.Count > 0;
        QEL_Hero.nSelectedOfferAlertType = hasAnyOffers ? (int)StartupAlertWin.Alert_AvatarSelect : -1;
        hasOfferInRange1 = offers.All.Any(static offer => offer.Position <= 4);
        hasOfferInRange2 = offers.All.Any(static offer => offer.Position is > 4 and <= 8);
        hasOfferInRange3 = offers.All.Any(static offer => offer.Position > 8);
    }

    /// <summary>Returns which characters the player owns, as "1~0~0~…" by the number of the model.</summary>
    internal static string getOwnedCharacters() =>
        QEL_Preference.getInstance()._Get(QEL_Constants.playerPref_hero_purchase, DefaultOwnedCharacters);

    /// <summary>Returns the discount in percent.</summary>
    public long percentageCalculation(double oldVal, double newVal) => 100 - (int)(newVal * 100 / oldVal);

    public static string OfferInAppTimeValue(string text) => FormatDays(text, QEL_Constants.Off99Days);

    /// <summary>Returns a remaining time of more than a day as a number of days, and a shorter one unchanged.</summary>
    /// <param name="text">The remaining time, such as "49:30:00".</param>
    /// <param name="words">The text for a number of days, with "99" in its place.</param>
    internal static string FormatDays(string text, string words)
    {
        if (string.IsNullOrEmpty(text)) return text;
        text = text.Replace(" ", "", StringComparison.Ordinal);
        double hours = double.Parse(text.Split(':')[0], CultureInfo.InvariantCulture);
        return hours <= 24 ? text : QEL_GameView.ReplaceWord(words, "99", Math.Ceiling(hours / 24).ToString(CultureInfo.InvariantCulture));
    }
}
