using System.Globalization;
using Engine;

namespace Game;

// The button of the special offer for characters. It shows how long the offer still lasts.
public sealed partial class HomeScreenManager
{
    private static bool HasCurrentOffer => QEL_Hero.nSelectedOfferAlertType == (int)StartupAlertWin.Alert_AvatarSelect && StartUpAlerts.HasCurrentOffers;

    private void UpdateOfferButton()
    {
        if (!StartUpAlerts.HasCurrentOffers) OffersNowBtn.IsActive = false;
        else UpdateOfferBtnTime();
    }

    public string getOfferTime() =>
        ShopScreenManager.getgetTimeStringFromMinutes(StartUpAlerts.dOfferAvatarTimeVal, QEL_GameView.currentTimeSecsFromUTC1970());

    /// <summary>Returns the remaining time of the offer as a text for the player. If it is more than a day, the text gives it in days.</summary>
    internal string GetOfferTimeLeftText() => StartUpAlerts.OfferInAppTimeValue(getOfferTime());

    /// <summary>Shows the remaining time of the offer on the button. Hides the button if there is no offer.</summary>
    public void UpdateOfferBtnTime()
    {
        if (Dialogs.Topmost != Object) return;
        bool wasShown = OffersNow_TimeValTxt.Value.Length > 0;
        OffersNow_TimeValTxt.Value = GetOfferTimeLeftText();
        OffersNowBtn.IsActive = wasShown && HasCurrentOffer;
    }

    public void ShowOfferAlert()
    {
        PlayClickSound();
        if (!HasCurrentOffer) OffersNowBtn.IsActive = false;
        else
        {
            Store._Set(QEL_Constants.playerPref_OfferBtnEnableCheckAvatar, StartUpAlerts.dOfferAvatarTimeVal.ToString(CultureInfo.InvariantCulture));
            Store._SaveAll();
            OpenStartUpDialog(QEL_Hero.nSelectedOfferAlertType);
        }
    }

    /// <summary>Whether an offer exists that the player hasn't opened yet.</summary>
    public bool canShowOfferBtnHandTabEnableWithTime() => HasCurrentOffer
        && (!double.TryParse(Store._Get(QEL_Constants.playerPref_OfferBtnEnableCheckAvatar, "0"), CultureInfo.InvariantCulture, out double seenOfferTime)
            || seenOfferTime < StartUpAlerts.dOfferAvatarTimeVal);
}

public sealed partial class QEL_Hero
{
    /// <summary>The kind of offer that the button opens: -1 for none, 8 for cheaper characters.</summary>
    public static int nSelectedOfferAlertType = -1;

    /// <summary>0 if the hand may point at the button of the offer, otherwise 1.</summary>
    public static int nOfferBtnHandTap;
}
