using System.Globalization;
using Engine;

namespace Game;

// Special offers: the button that opens the offers for characters, and shows how long they still last.
public sealed partial class HomeScreenManager
{
    private static bool HasCurrentOffer => QEL_Hero.OfferDialogType == (int)GreetingDialog.AvatarSelect && StartUpAlerts.HasCurrentOffers;

    private void UpdateOfferButton()
    {
        if (!StartUpAlerts.HasCurrentOffers) OffersButton.IsActive = false;
        else UpdateOfferTime();
    }

    /// <summary>Shows the remaining time of the special offers on their button. Hides the button if there are no offers.</summary>
    private void UpdateOfferTime()
    {
        if (Dialogs.Topmost != Object) return;
        bool wasShown = OfferTimeText.Value.Length > 0;
        OfferTimeText.Value = StartUpAlerts.FormatOfferTimeLeft(QEL_Constants.Days);
        OffersButton.IsActive = wasShown && HasCurrentOffer;
    }

    public void OpenOffers()
    {
        Hero.PlayClickSound();
        if (!HasCurrentOffer) OffersButton.IsActive = false;
        else
        {
            string offerEndTime = StartUpAlerts.OffersEndUnixSeconds.ToString(CultureInfo.InvariantCulture);
            StoredPreferences.Set(QEL_Constants.SeenOfferEndTimeKey, offerEndTime);
            StoredPreferences.Save();
            OpenStartUpDialog(QEL_Hero.OfferDialogType);
        }
    }

    /// <summary>Whether there are special offers at which the player hasn't looked yet.</summary>
    private bool HasUnseenOffer()
    {
        if (!HasCurrentOffer) return false;
        string seenOfferText = StoredPreferences.Get(QEL_Constants.SeenOfferEndTimeKey, "0");
        bool isValidTime = double.TryParse(seenOfferText, CultureInfo.InvariantCulture, out double seenOfferEndTime);
        return !isValidTime || seenOfferEndTime < StartUpAlerts.OffersEndUnixSeconds;
    }
}

public sealed partial class QEL_Hero
{
    /// <summary>The dialog that the offer button opens, as a <see cref="GreetingDialog"/>, or -1 if there are no offers.</summary>
    internal static int OfferDialogType = -1;

    /// <summary>0 if the animated hand may point at the offer button, otherwise 1.</summary>
    internal static int OfferHandHidden;
}
