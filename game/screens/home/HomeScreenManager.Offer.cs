using System.Globalization;
using Engine;

namespace Game;

// The button of the characters on offer, with the time that is left.
public sealed partial class HomeScreenManager
{
    private static bool OfferRuns => QEL_Hero.nSelectedOfferAlertType == (int)StartupAlertWin.Alert_AvatarSelect && StartUpAlerts.OffersRun;

    private void refreshOffer()
    {
        if (!StartUpAlerts.OffersRun) OffersNowBtn.Active = false;
        else UpdateOfferBtnTime();
    }

    public string getOfferTime() =>
        ShopScreenManager.getgetTimeStringFromMinutes(StartUpAlerts.dOfferAvatarTimeVal, QEL_GameView.currentTimeSecsFromUTC1970());

    /// <summary>The same as players read it: more than a day is told in days.</summary>
    internal string offerTimeLeft() => StartUpAlerts.OfferInAppTimeValue(getOfferTime());

    /// <summary>Tells on the button how long it lasts, or takes the button away.</summary>
    public void UpdateOfferBtnTime()
    {
        if (Cards.Top != Object) return;
        bool told = OffersNow_TimeValTxt.Words.Length > 0;
        OffersNow_TimeValTxt.Words = offerTimeLeft();
        OffersNowBtn.Active = told && OfferRuns;
    }

    public void ShowOfferAlert()
    {
        click();
        if (!OfferRuns) OffersNowBtn.Active = false;
        else
        {
            Store._Set(QEL_Constants.playerPref_OfferBtnEnableCheckAvatar, StartUpAlerts.dOfferAvatarTimeVal.ToString(CultureInfo.InvariantCulture));
            Store._SaveAll();
            openStartUpCard(QEL_Hero.nSelectedOfferAlertType);
        }
    }

    /// <summary>He hasn't looked at this offer yet.</summary>
    public bool canShowOfferBtnHandTabEnableWithTime() => OfferRuns
        && (!double.TryParse(Store._Get(QEL_Constants.playerPref_OfferBtnEnableCheckAvatar, "0"), CultureInfo.InvariantCulture, out double seen)
            || seen < StartUpAlerts.dOfferAvatarTimeVal);
}

public sealed partial class QEL_Hero
{
    /// <summary>What the offers' button shows: -1 nothing, 8 characters that cost less.</summary>
    public static int nSelectedOfferAlertType = -1;

    /// <summary>0: a hand may point at the offers' button.</summary>
    public static int nOfferBtnHandTap;
}
