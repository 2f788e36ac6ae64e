/*
 * Lets callers read and drive GreetingScreen and its special offers under a second set of names.
 * Instance members mostly act on the screen they are called on, while static ones mostly fetch it
 * through Current or Screens at each access. Private members are reached through the accessors in
 * Private, and button members hand the screen's own methods to ButtonHandler. The state kept here
 * is a price array per screen, plus a flag and a price list that are static and so shared by all
 * screens.
 */
using System.Globalization;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenGreetingScreen
{
    private static Screens Screens => PelloranGame.CurrentOrUnused.Screens;

    extension(GreetingScreen screen)
    {
        // ---- screens/dialogs/GreetingScreen.Characters.cs

        public ref int StartUpCharacterIdx1 => ref screen.SlotCharacterModelNumbers[0];
        // The names count slots from 1 while the arrays count from 0, so slot 2 is element 1 here
        // and in the figure, widget and offer members below.
        public ref int StartUpCharacterIdx2 => ref screen.SlotCharacterModelNumbers[1];
        public ref int StartUpCharacterIdx3 => ref screen.SlotCharacterModelNumbers[2];
        public ref int[] StartUpCharacter_Buy_Coins => ref GetState(screen).StartUpCharacter_Buy_Coins;
        public ref SceneObject? AlertCharacter1 => ref screen.SlotFigures[0];
        public ref SceneObject? AlertCharacter2 => ref screen.SlotFigures[1];
        public ref SceneObject? AlertCharacter3 => ref screen.SlotFigures[2];
        public static ref SceneObject Avatar1 => ref Private.characterSlotWidgets(Current)[0];
        public static ref SceneObject Avatar2 => ref Private.characterSlotWidgets(Current)[1];
        public static ref SceneObject Avatar3 => ref Private.characterSlotWidgets(Current)[2];
        public static ref SceneObject AvatarSelectCam => ref Private.figureCameraObject(Current);
        public static ref Text AvatarTitleText => ref Private.characterDialogTitle(Current);
        public static ref Text AvatarSelectOfferEndsIn => ref Private.offerTimeText(Current);
        public void decidingStartUpAlertTitles() => Private.UpdateTitleOfCharacterDialog(screen);
        public void OfferEndsTimeAssign() => Private.ShowOfferTimeLeft(screen);
        public static void ShowOfferDatas() => Private.ShowDiscounts(Current);
        public void createCharacters() => Private.CreateFigures(screen);
        public int getCharacterToDisplayInStartup(int slotIndex) => Private.ChooseAndShowSlotCharacter(screen, slotIndex);
        public void destryoCharacters() => Private.DestroyFigures(screen);
        public void AvatarBtnClick() => ButtonHandler.Call(screen.ShowAllCharacters);
        // The lambda captures slotIndex because the handler receives an action without arguments;
        // the number goes on to BuyCharacter unchanged.
        public void AvatarPurchaseEvent(int slotIndex) => ButtonHandler.Call(() => screen.BuyCharacter(slotIndex));
        public CharacterMenuScreen MenuScrMgr => screen.CharacterMenu;

        // Looks the widget up by path at each access. The path must match the names in the widget
        // tree, so renaming a widget there means changing it here too.
        public static Text AvatarOkText => Screens.GreetingScreen.Object.GetWidget<Text>("MasterObj/AvatarSelect/OkBtn/Avatars");
        public static Text OffPercOne => Screens.GreetingScreen.Object.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_1/OfferBG/OfferTxt");
        public static Text OffPercTwo => Screens.GreetingScreen.Object.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_2/OfferBG/OfferTxt");
        public static Text OfferPercThree => Screens.GreetingScreen.Object.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_3/OfferBG/OfferTxt");
        public static Text OldPrice1 => Screens.GreetingScreen.Object.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_1/OldPrice");
        public static Text OldPrice2 => Screens.GreetingScreen.Object.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_2/OldPrice");
        public static Text OldPrice3 => Screens.GreetingScreen.Object.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_3/OldPrice");
        public static SceneObject OfferBg1 => Screens.GreetingScreen.Object.GetWidget("MasterObj/AvatarSelect/Avatar_1/OfferBG");
        public static SceneObject OfferBg2 => Screens.GreetingScreen.Object.GetWidget("MasterObj/AvatarSelect/Avatar_2/OfferBG");
        public static SceneObject OfferBg3 => Screens.GreetingScreen.Object.GetWidget("MasterObj/AvatarSelect/Avatar_3/OfferBG");
        public Text CharacterName1 => screen.Object.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_1/CharacterName");
        public Text CharacterName2 => screen.Object.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_2/CharacterName");
        public Text CharacterName3 => screen.Object.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_3/CharacterName");
        public Text CharacterPrice1 => screen.Object.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_1/Image/CoinValue");
        public Text CharacterPrice2 => screen.Object.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_2/Image/CoinValue");
        public Text CharacterPrice3 => screen.Object.GetWidget<Text>("MasterObj/AvatarSelect/Avatar_3/Image/CoinValue");

        public string[] StartUpCharacter_DisplayString => Screens.Character_DisplayString;

        public void SetIndexForAvatar() => Private.OpenCharacterMenu(screen, Screens.centre_character);

        // ---- screens/dialogs/SpecialOffers.cs

        public static ref double dOfferAvatarTimeVal => ref Private.OfferEndUnixSeconds(Screens.SpecialOffers);
        // Returns a reference to the field, so a caller can replace the list as well as edit it.
        // The getter of offersIDPrice reads the same list.
        public static ref List<int> offersIDVal => ref Private.characterModelNumbers(Screens.SpecialOffers);
        public static ref List<int> offersIDOfferPrice => ref Private.reducedPrices(Screens.SpecialOffers);
        public static ref bool hasAnyOffers => ref Private.HadOffersAtLastUpdate(Screens.SpecialOffers);
        public static ref bool hasOfferInRange1 => ref Private.hasOfferBySlotIndex(Screens.SpecialOffers)[0];
        public static ref bool hasOfferInRange2 => ref Private.hasOfferBySlotIndex(Screens.SpecialOffers)[1];
        public static ref bool hasOfferInRange3 => ref Private.hasOfferBySlotIndex(Screens.SpecialOffers)[2];
        public void getOfferDetails() => Screens.SpecialOffers.Update();
        // Refers to the static field declared further down. Nothing in this class computes it, so
        // it holds what a caller last stored, or false at the start.
        public static ref bool has3Offers => ref has3Offers;

        /// <summary>The normal prices of the characters on offer.</summary>
        public static List<int> offersIDPrice
        {
            // Without an assigned list, builds a new one at each read, in the order of the offers:
            // model numbers 4 and 2 give the prices at indexes 4 and 2. Edits to such a list are
            // gone at the next read. Each model number must be a valid index of the price table.
            get => offersIDPrice ?? [.. Private.characterModelNumbers(Screens.SpecialOffers).Select(static model => PlayableCharacter.PricesByModelNumber[model])];
            // From here on the getter returns this very list and no longer follows the offers;
            // assigning null brings the computed prices back.
            set => offersIDPrice = value;
        }

        /// <summary>Returns the digits of a text, for example of a price with its currency.</summary>
        public static string GetNumberFromString(string text) => string.Concat(text.Where(char.IsDigit));

        public long percentageCalculation(double oldVal, double newVal) => CharacterOffers.GetDiscountPercent(oldVal, newVal);

        /// <summary>Returns a remaining time, such as "49:30:00", as a text for the player.</summary>
        public static string OfferInAppTimeValue(string text)
        {
            // Null and empty go back unchanged, because parsing an empty hour would throw.
            if (string.IsNullOrEmpty(text)) return text;
            // The short form is returned without spaces too, so "10 : 20 : 30" becomes "10:20:30".
            string time = text.Replace(" ", "", StringComparison.Ordinal);
            // Reads only the part before the first colon, so minutes and seconds do not count.
            // Invariant culture keeps the result independent of the device's language. A part that
            // is not a number throws a FormatException.
            double hours = double.Parse(time.Split(':')[0], CultureInfo.InvariantCulture);
            // Below 25 hours the time keeps its form, so "24:59:59" is returned as it is.
            // "49:30:00" gives 49 hours, passed on as 176400 seconds, with the 30 minutes dropped.
            return hours < 25 ? time : RemainingTime.FormatAsDaysOrHours(hours * 3600, ScreenTexts.DaysTemplate);
        }

        // ---- screens/dialogs/GreetingScreen.cs

        public static int CurrentAlert { get => (int)Private.currentDialog(Current); set => Private.currentDialog(Current) = (GreetingDialog)value; }
        public static ref SceneObject GDPR => ref Private.analyticsConsentDialog(Current);
        public static ref SceneObject AvatarSelect => ref Private.characterDialog(Current);
        public static ref SceneObject Go_SignInAlert => ref Private.signInDialog(Current);
        public static ref SceneObject PrivacyWebView => ref Private.privacyPage(Current);
        public ref SceneObject MasterObj => ref screen.AnimatedDialogWidget;
        // The cast does not check kind, so a number outside GreetingDialog reaches
        // TryPrepareDialog too.
        public static bool ChooseAlert(int kind) => Current.TryPrepareDialog((GreetingDialog)kind);
        public void CloseStartUpAlert(bool sound) => ButtonHandler.CallToClose(screen.Close, sound);
        public void closeAlertAfterTime() => screen.Hide();
        public void GDPR_OK() => ButtonHandler.Call(screen.GiveConsent);
        public void GDPR_No() => ButtonHandler.Call(screen.RefuseConsent);
        public void HS_PrivacyPolicy() => ButtonHandler.Call(screen.OpenPrivacyPage);
        public void HS_PrivacyClose(bool sound) => ButtonHandler.Call(screen.ClosePrivacyPage, sound);
        // The connection state is read before the handler runs and passed to it as the second
        // argument.
        public void SignInOkEvent() => ButtonHandler.Call(screen.SignIn, Web.IsConnected);
        public void CloseSignInAlert() => ButtonHandler.Call(screen.CloseSignInDialog);

        public Text SignInDescTxt => screen.Object.GetWidget<Text>("MasterObj/SignInAlert/DescTxt");
        public Text SignInOkTxt => screen.Object.GetWidget<Text>("MasterObj/SignInAlert/OkBtn/Text");

        public ClipPlayer currAnim => screen.AnimatedDialogWidget.Get<ClipPlayer>()!;
        // Yields null while there is no current game; the exclamation mark only silences the
        // compiler.
        public static Screens gameViewObj => PelloranGame.Current?.Screens!;
        // Needs a current game with a town, since it reads Current instead of CurrentOrUnused.
        public static SceneObject MainCamera => PelloranGame.Current.Town.CameraObject;
    }

    private static GreetingScreen Current => UnusedComponents.PanelOrUnused<GreetingScreen>();
    private static bool has3Offers;
    private static List<int>? offersIDPrice;

    private sealed class State
    {
        /// <summary>
        /// A copy, so that price changes for one screen leave the shared table alone. It is taken
        /// when the state is first asked for, and later changes to the table do not reach it.
        /// </summary>
        public int[] StartUpCharacter_Buy_Coins = [.. PlayableCharacter.PricesByModelNumber];
    }

    /// <summary>
    /// Attaches a State to a screen without keeping the screen alive: the keys are weak, so an
    /// entry can go once its screen is collected. Until then GetState returns the same object, so
    /// changed prices persist.
    /// </summary>
    private static readonly ConditionalWeakTable<GreetingScreen, State> states = [];
    private static State GetState(GreetingScreen screen) => states.GetOrCreateValue(screen);

    /// <summary>
    /// Each accessor is bound at run time by its method name, or by Name where given, and its type
    /// must match the member. Renaming a member of GreetingScreen or SpecialOffers therefore still
    /// compiles, but the call then throws a missing member exception.
    /// </summary>
    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref SceneObject characterDialog(GreetingScreen owner);
        [UnsafeAccessor(Field)] public static extern ref Text characterDialogTitle(GreetingScreen owner);
        [UnsafeAccessor(Method)] public static extern int ChooseAndShowSlotCharacter(GreetingScreen owner, int slotIndex);
        [UnsafeAccessor(Method)] public static extern void UpdateTitleOfCharacterDialog(GreetingScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject analyticsConsentDialog(GreetingScreen owner);
        [UnsafeAccessor(Method)] public static extern void CreateFigures(GreetingScreen owner);
        /// <summary>
        /// Typed as the enum, like the field, so CurrentAlert converts to and from int instead of
        /// returning a reference.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref GreetingDialog currentDialog(GreetingScreen owner);
        [UnsafeAccessor(Method)] public static extern void DestroyFigures(GreetingScreen owner);
        /// <summary>
        /// The storage of an auto-property has a name that C# cannot spell as an identifier, so it
        /// is given as a string. Writing through the reference bypasses any setter of the property.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<OfferEndUnixSeconds>k__BackingField")] public static extern ref double OfferEndUnixSeconds(SpecialOffers owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject figureCameraObject(GreetingScreen owner);
        [UnsafeAccessor(Field, Name = "<HadOffersAtLastUpdate>k__BackingField")] public static extern ref bool HadOffersAtLastUpdate(SpecialOffers owner);
        [UnsafeAccessor(Field)] public static extern ref List<int> characterModelNumbers(SpecialOffers owner);
        [UnsafeAccessor(Field)] public static extern ref Text offerTimeText(GreetingScreen owner);
        [UnsafeAccessor(Method)] public static extern void OpenCharacterMenu(GreetingScreen owner, int characterIndex);
        [UnsafeAccessor(Field)] public static extern ref List<int> reducedPrices(SpecialOffers owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject privacyPage(GreetingScreen owner);
        [UnsafeAccessor(Method)] public static extern void ShowDiscounts(GreetingScreen owner);
        [UnsafeAccessor(Method)] public static extern void ShowOfferTimeLeft(GreetingScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject signInDialog(GreetingScreen owner);
        [UnsafeAccessor(Field)] public static extern ref bool[] hasOfferBySlotIndex(SpecialOffers owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject[] characterSlotWidgets(GreetingScreen owner);
    }
}
