using System.Globalization;
using Engine;

namespace Game;

// Special offers: the button that opens the offers for characters, and shows how long they still last.
public sealed partial class HomeScreen
{
    private void UpdateOfferButton()
    {
        if (!Screens.SpecialOffers.HasActiveOffers) offersButton.IsActive = false;
        else UpdateOfferTimeOnButton();
    }

    /// <summary>Shows the remaining time of the special offers on their button. Hides the button if there are no offers.</summary>
    private void UpdateOfferTimeOnButton()
    {
        if (Dialogs.Topmost != Object) return;
        bool wasShown = remainingOfferTimeText.Value.Length > 0;
        ShowRemainingOfferTime();
        offersButton.IsActive = wasShown && Screens.SpecialOffers.HasActiveOffers;
    }

    private void ShowRemainingOfferTime() => remainingOfferTimeText.Value = Screens.SpecialOffers.FormatTimeLeft(ScreenTexts.DaysTemplate);

    /// <summary>Translates the remaining time of the special offers. In a wide window, their button is visible beside the settings.</summary>
    internal void OnLanguageChanged()
    {
        if (offersButton.IsActive) ShowRemainingOfferTime();
    }

    public void OpenOffers()
    {
        if (!Screens.SpecialOffers.HasActiveOffers) offersButton.IsActive = false;
        else
        {
            string offerEndTime = Screens.SpecialOffers.OfferEndUnixSeconds.ToString(CultureInfo.InvariantCulture);
            SaveData.Set(ScreenConstants.LastSeenOfferEndTimeKey, offerEndTime);
            SaveData.Save();
            OpenStartUpDialog(GreetingDialog.AvatarSelect);
        }
    }

    /// <summary>Whether there are special offers at which the player hasn't looked yet.</summary>
    private bool HasUnseenOffer()
    {
        if (!Screens.SpecialOffers.HasActiveOffers) return false;
        string seenOfferText = SaveData.Get(ScreenConstants.LastSeenOfferEndTimeKey, "0");
        bool isValidTime = double.TryParse(seenOfferText, CultureInfo.InvariantCulture, out double seenOfferEndTime);
        return !isValidTime || seenOfferEndTime < Screens.SpecialOffers.OfferEndUnixSeconds;
    }
}
