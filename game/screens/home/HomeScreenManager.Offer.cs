using System.Globalization;
using Engine;

namespace Game;

// Special offers: the button that opens the offers for characters, and shows how long they still last.
public sealed partial class HomeScreenManager
{
    private static bool HasCurrentOffer => QEL_Hero.nSelectedOfferAlertType == (int)StartupAlertWin.Alert_AvatarSelect && StartUpAlerts.HasCurrentOffers;

    private void UpdateOfferButton()
    {
        if (!StartUpAlerts.HasCurrentOffers) OffersNowBtn.IsActive = false;
        else UpdateOfferBtnTime();
    }

    /// <summary>Shows the remaining time of the special offers on their button. Hides the button if there are no offers.</summary>
    public void UpdateOfferBtnTime()
    {
        if (Dialogs.Topmost != Object) return;
        bool wasShown = OffersNow_TimeValTxt.Value.Length > 0;
        OffersNow_TimeValTxt.Value = StartUpAlerts.FormatOfferTimeLeft(QEL_Constants.Off99Days);
        OffersNowBtn.IsActive = wasShown && HasCurrentOffer;
    }

    public void ShowOfferAlert()
    {
        Hero.PlayClickSound();
        if (!HasCurrentOffer) OffersNowBtn.IsActive = false;
        else
        {
            string offerEndTime = StartUpAlerts.dOfferAvatarTimeVal.ToString(CultureInfo.InvariantCulture);
            StoredPreferences._Set(QEL_Constants.playerPref_OfferBtnEnableCheckAvatar, offerEndTime);
            StoredPreferences._SaveAll();
            OpenStartUpDialog(QEL_Hero.nSelectedOfferAlertType);
        }
    }

    /// <summary>Whether there are special offers at which the player hasn't looked yet.</summary>
    public bool canShowOfferBtnHandTabEnableWithTime()
    {
        if (!HasCurrentOffer) return false;
        string seenOfferText = StoredPreferences._Get(QEL_Constants.playerPref_OfferBtnEnableCheckAvatar, "0");
        bool isValidTime = double.TryParse(seenOfferText, CultureInfo.InvariantCulture, out double seenOfferEndTime);
        return !isValidTime || seenOfferEndTime < StartUpAlerts.dOfferAvatarTimeVal;
    }
}

public sealed partial class QEL_Hero
{
    /// <summary>The dialog that the offer button opens, as a <see cref="StartupAlertWin"/>, or -1 if there are no offers.</summary>
    public static int nSelectedOfferAlertType = -1;

    /// <summary>0 if the animated hand may point at the offer button, otherwise 1.</summary>
    public static int nOfferBtnHandTap;
}
