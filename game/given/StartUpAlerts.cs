using System.Globalization;
using Engine;

namespace Game;

public sealed partial class StartUpAlerts
{
    // ---- alerts/StartUpAlerts.Characters.cs

    public static Text AvatarOkText => QEL_GameView.StartupAlertCanvas.GetWidget<Text>("MasterObj/AvatarSelect/OkBtn/Avatars");
    public static Text OffPercOne => QEL_GameView.StartupAlertCanvas.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_1/OfferBG/OfferTxt");
    public static Text OffPercTwo => QEL_GameView.StartupAlertCanvas.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_2/OfferBG/OfferTxt");
    public static Text OfferPercThree => QEL_GameView.StartupAlertCanvas.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_3/OfferBG/OfferTxt");
    public static Text OldPrice1 => QEL_GameView.StartupAlertCanvas.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_1/OldPrice");
    public static Text OldPrice2 => QEL_GameView.StartupAlertCanvas.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_2/OldPrice");
    public static Text OldPrice3 => QEL_GameView.StartupAlertCanvas.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_3/OldPrice");
    public static SceneObject OfferBg1 => QEL_GameView.StartupAlertCanvas.GetWidget("MasterObj/AvatarSelect/Avatar_1/OfferBG");
    public static SceneObject OfferBg2 => QEL_GameView.StartupAlertCanvas.GetWidget("MasterObj/AvatarSelect/Avatar_2/OfferBG");
    public static SceneObject OfferBg3 => QEL_GameView.StartupAlertCanvas.GetWidget("MasterObj/AvatarSelect/Avatar_3/OfferBG");
    public Text CharacterName1 => Object.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_1/CharacterName");
    public Text CharacterName2 => Object.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_2/CharacterName");
    public Text CharacterName3 => Object.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_3/CharacterName");
    public Text CharacterPrice1 => Object.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_1/Image/CoinValue");
    public Text CharacterPrice2 => Object.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_2/Image/CoinValue");
    public Text CharacterPrice3 => Object.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_3/Image/CoinValue");

    public string[] StartUpCharacter_DisplayString => QEL_GameView.Character_DisplayString;

    public void SetIndexForAvatar() => OpenCharacterMenu(QEL_GameView.centre_character);

    // ---- alerts/StartUpAlerts.Offers.cs

    public static bool has3Offers;

    /// <summary>The normal prices of the characters on offer.</summary>
    public static List<int> offersIDPrice { get => field ?? [.. offersIDVal.Select(static model => CharacterPrices.ByModelNumber[model])]; set; }

    /// <summary>Returns the digits of a text, for example of a price with its currency.</summary>
    public static string GetNumberFromString(string text) => string.Concat(text.Where(char.IsDigit));

    public long percentageCalculation(double oldVal, double newVal) => CharacterPrices.GetDiscountPercent(oldVal, newVal);

    /// <summary>Returns a remaining time, such as "49:30:00", as a text for the player.</summary>
    public static string OfferInAppTimeValue(string text)
    {
        if (string.IsNullOrEmpty(text)) return text;
        int seconds = text.Split(':').Aggregate(0, static (sum, number) => sum * 60 + int.Parse(number, CultureInfo.InvariantCulture));
        return RemainingTime.FormatAsDaysOrHours(seconds, QEL_Constants.Off99Days);
    }

    // ---- alerts/StartUpAlerts.cs

    public Text SignInDescTxt => Object.GetWidget<Text>("MasterObj/SignInAlert/DescTxt");
    public Text SignInOkTxt => Object.GetWidget<Text>("MasterObj/SignInAlert/OkBtn/Text");

    public ClipPlayer currAnim => MasterObj.Get<ClipPlayer>()!;
    public static QEL_GameView gameViewObj => QEL_GameView.inst;
    public static SceneObject MainCamera => Hero._MainCam;
}
