/*
 * Gives the greeting screen a second set of member names and forwards them to the screen's own
 * members, to SpecialOffers, to CharacterPrices and to GameView. Static members that need a screen
 * work on the one that Current finds, while instance members use their own object. Ref properties
 * hand out the storage itself, so a write through them changes the game's value directly. Widgets
 * with a path are looked up again at each access, so the paths must match the names in the panel.
 * Slots are numbered from 1 in the names and paths but from 0 in the arrays.
 */
using System.Globalization;
using Engine;

namespace Game;

public sealed partial class GreetingScreen
{
    /// <summary>
    /// Falls back on PanelComponent.OrUnused when GameView has no greeting screen, so the static
    /// members needn't test for null. A reference they return belongs to the screen found at that
    /// moment, so fetch it again after GameView.Greetings changes.
    /// </summary>
    private static GreetingScreen Current => GameView.Greetings ?? PanelComponent.OrUnused<GreetingScreen>(null);

    // ---- alerts/GreetingScreen.Characters.cs

    public ref int StartUpCharacterIdx1 => ref SlotModelNumbers[0];
    public ref int StartUpCharacterIdx2 => ref SlotModelNumbers[1];
    public ref int StartUpCharacterIdx3 => ref SlotModelNumbers[2];
    /// <summary>
    /// Copies the prices into a new array when the screen object is created. Changing an element
    /// here leaves CharacterPrices as it is, and later changes there don't show up here.
    /// </summary>
    public int[] StartUpCharacter_Buy_Coins = [.. CharacterPrices.ByModelNumber];
    public ref SceneObject? AlertCharacter1 => ref SlotFigures[0];
    public ref SceneObject? AlertCharacter2 => ref SlotFigures[1];
    public ref SceneObject? AlertCharacter3 => ref SlotFigures[2];
    public static ref SceneObject Avatar1 => ref Current.slotWidgets[0];
    public static ref SceneObject Avatar2 => ref Current.slotWidgets[1];
    public static ref SceneObject Avatar3 => ref Current.slotWidgets[2];
    public static ref SceneObject AvatarSelectCam => ref Current.figureCameraObject;
    public static ref Text AvatarTitleText => ref Current.characterDialogTitle;
    public static ref Text AvatarSelectOfferEndsIn => ref Current.offerTimeText;
    public void decidingStartUpAlertTitles() => ChooseTitle();
    public void OfferEndsTimeAssign() => ShowOfferTimeLeft();
    public static void ShowOfferDatas() => Current.ShowDiscounts();
    public void createCharacters() => CreateFigures();
    public int getCharacterToDisplayInStartup(int slotIndex) => ChooseSlotCharacter(slotIndex);
    public void destryoCharacters() => DestroyFigures();
    public void AvatarBtnClick() => ShowAllCharacters();
    public void AvatarPurchaseEvent(int slotIndex) => BuyCharacter(slotIndex);
    public CharacterMenuScreen MenuScrMgr => CharacterMenu;

    /// <summary>
    /// Starts from GameView.GreetingPanel, whereas the character names and prices further down
    /// start from this screen's own Object. The lookup runs anew at each access, so keep the result
    /// in a variable where it is needed repeatedly.
    /// </summary>
    public static Text AvatarOkText => GameView.GreetingPanel.GetWidget<Text>("MasterObj/AvatarSelect/OkBtn/Avatars");
    public static Text OffPercOne => GameView.GreetingPanel.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_1/OfferBG/OfferTxt");
    public static Text OffPercTwo => GameView.GreetingPanel.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_2/OfferBG/OfferTxt");
    public static Text OfferPercThree => GameView.GreetingPanel.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_3/OfferBG/OfferTxt");
    public static Text OldPrice1 => GameView.GreetingPanel.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_1/OldPrice");
    public static Text OldPrice2 => GameView.GreetingPanel.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_2/OldPrice");
    public static Text OldPrice3 => GameView.GreetingPanel.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_3/OldPrice");
    public static SceneObject OfferBg1 => GameView.GreetingPanel.GetWidget("MasterObj/AvatarSelect/Avatar_1/OfferBG");
    public static SceneObject OfferBg2 => GameView.GreetingPanel.GetWidget("MasterObj/AvatarSelect/Avatar_2/OfferBG");
    public static SceneObject OfferBg3 => GameView.GreetingPanel.GetWidget("MasterObj/AvatarSelect/Avatar_3/OfferBG");
    public Text CharacterName1 => Object.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_1/CharacterName");
    public Text CharacterName2 => Object.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_2/CharacterName");
    public Text CharacterName3 => Object.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_3/CharacterName");
    public Text CharacterPrice1 => Object.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_1/Image/CoinValue");
    public Text CharacterPrice2 => Object.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_2/Image/CoinValue");
    public Text CharacterPrice3 => Object.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_3/Image/CoinValue");

    public string[] StartUpCharacter_DisplayString => GameView.Character_DisplayString;

    public void SetIndexForAvatar() => OpenCharacterMenu(GameView.centre_character);

    // ---- alerts/SpecialOffers.cs

    public static ref double dOfferAvatarTimeVal => ref SpecialOffers.EndTime;
    /// <summary>
    /// The offered models and their offer prices are two separate lists, so code that replaces or
    /// changes one through these references must see to the other itself.
    /// </summary>
    public static ref List<int> offersIDVal => ref SpecialOffers.OfferedModels;
    public static ref List<int> offersIDOfferPrice => ref SpecialOffers.OfferPrices;
    public static ref bool hasAnyOffers => ref SpecialOffers.HasOffers;
    public static ref bool hasOfferInRange1 => ref SpecialOffers.SlotFlags[0];
    public static ref bool hasOfferInRange2 => ref SpecialOffers.SlotFlags[1];
    public static ref bool hasOfferInRange3 => ref SpecialOffers.SlotFlags[2];
    public void getOfferDetails() => SpecialOffers.Update();

    public static bool has3Offers;

    /// <summary>The normal prices of the characters on offer.</summary>
    public static List<int> offersIDPrice { get => field ?? [.. SpecialOffers.OfferedModels.Select(static model => CharacterPrices.ByModelNumber[model])]; set; }

    /// <summary>Returns the digits of a text, for example of a price with its currency.</summary>
    public static string GetNumberFromString(string text) => string.Concat(text.Where(char.IsDigit));

    public long percentageCalculation(double oldVal, double newVal) => CharacterPrices.GetDiscountPercent(oldVal, newVal);

    /// <summary>Returns a remaining time, such as "49:30:00", as a text for the player.</summary>
    public static string OfferInAppTimeValue(string text)
    {
        // Null and empty come back unchanged, because the empty part that Split gives for an empty
        // text would make int.Parse throw.
        if (string.IsNullOrEmpty(text)) return text;
        // Each part multiplies the sum so far by 60 and adds itself. For "49:30:00" the sum is 49,
        // then 49 * 60 + 30 = 2970, then 2970 * 60 + 0 = 178200 seconds. A part that isn't a whole
        // number makes int.Parse throw.
        int seconds = text.Split(':').Aggregate(0, static (sum, number) => sum * 60 + int.Parse(number, CultureInfo.InvariantCulture));
        return RemainingTime.FormatAsDaysOrHours(seconds, Constants.Days);
    }

    // ---- alerts/GreetingScreen.cs

    public static int CurrentAlert { get => (int)Current.currentDialog; set => Current.currentDialog = (GreetingDialog)value; }
    public static ref SceneObject GDPR => ref Current.consentDialog;
    public static ref SceneObject AvatarSelect => ref Current.characterDialog;
    public static ref SceneObject Go_SignInAlert => ref Current.signInDialog;
    public static ref SceneObject PrivacyWebView => ref Current.privacyPage;
    public ref SceneObject MasterObj => ref Dialog;
    /// <summary>
    /// The number is cast to GreetingDialog without a range check, so an undefined number reaches
    /// PrepareDialog as it is.
    /// </summary>
    public static bool ChooseAlert(int kind) => Current.PrepareDialog((GreetingDialog)kind);
    public void CloseStartUpAlert(bool sound) => Close(sound);
    public void closeAlertAfterTime() => Hide();
    public void GDPR_OK() => GiveConsent();
    public void GDPR_No() => RefuseConsent();
    public void HS_PrivacyPolicy() => OpenPrivacyPage();
    public void HS_PrivacyClose(bool sound) => ClosePrivacyPage(sound);
    public void SignInOkEvent() => SignIn();
    public void CloseSignInAlert() => CloseSignInDialog();

    public Text SignInDescTxt => Object.GetWidget<Text>("MasterObj/SignInAlert/DescTxt");
    public Text SignInOkTxt => Object.GetWidget<Text>("MasterObj/SignInAlert/OkBtn/Text");

    /// <summary>
    /// The ! only silences the null warning, so the result is whatever Get finds at this moment.
    /// </summary>
    public ClipPlayer currAnim => Dialog.Get<ClipPlayer>()!;
    public static GameView gameViewObj => GameView.Instance;
    public static SceneObject MainCamera => Hero.CameraObject;
}
