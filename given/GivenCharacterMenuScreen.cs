/*
 * Maps a second set of names onto the character menu: button handlers, widgets and a few flags.
 * Handlers mostly pass a method of the screen to ButtonHandler, while a few that hide a dialog
 * call the hiding method directly. Instance members mostly use the given screen; static ones use
 * Current or go through the game's Screens. Widgets come either from the screen's fields, as
 * assignable references, or from a lookup by path on each read.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenCharacterMenuScreen
{
    private static RaceManager RaceManager => PelloranGame.CurrentOrUnused.RaceManager;
    private static Screens Screens => PelloranGame.CurrentOrUnused.Screens;

    extension(CharacterMenuScreen screen)
    {
        // ---- screens/menu/CharacterMenuScreen.Credits.cs

        public ref bool touchHold => ref Private.isFingerResting(screen);
        // The method is handed over uncalled, leaving it to ButtonHandler to run it.
        public void HS_About() => ButtonHandler.Call(screen.OpenCredits);
        public void HS_CloseAbout(bool sound) => ButtonHandler.CallToClose(screen.CloseCredits, sound);
        // Bypasses ButtonHandler and calls the hiding method itself, as closeAlertAfterTime and
        // ForceCloseLeaderBoard do for their dialogs.
        public void HS_AboutClose() => Private.HideCredits(screen);
        // The second argument sits where other handlers pass sound. It is true only while the
        // privacy page is inactive, so a press with the page already open passes false.
        public void HS_PrivacyPolicy() => ButtonHandler.Call(screen.OpenPrivacyPolicy, !Private.privacyPage(screen).IsActive);
        public void HS_PrivacyClose() => ButtonHandler.Call(screen.ClosePrivacyPolicy);

        // ---- screens/menu/CharacterMenuScreen.Character.cs

        public void HS_BuyCharacter() => ButtonHandler.Call(screen.BuyFrontCharacter);
        public void NoMoreAlertCloseEvent() => ButtonHandler.CallToClose(screen.CloseNotEnoughCoinsDialog);
        public void closeAlertAfterTime() => Private.HideNotEnoughCoinsDialog(screen);

        /// <summary>The remaining time of the special offers, as hours, minutes and seconds.</summary>
        public string fTimeVal => Screens.HomeScreen.getOfferTime();

        /// <summary>Updates the texts of the dialog for a player who can't pay the character in front.</summary>
        public void NoMoreAlertAssignDatas()
        {
            // Looks up the price by the model number of the character in front, which must be a
            // valid index of the price array.
            int missingCoins = Wallet.GetMissingAmount(Currency.Coin, Private.currentPricesByModelNumber(screen)[Private.get_FrontModelNumber(null)]);
            // Both texts are found by path below the dialog, so it has to contain Heading and
            // Description.
            screen.NoMoretitle.Value = InsufficientFundsDialog.FormatMissingAmount(Currency.Coin, missingCoins);
            screen.NoMoreDesc.Value = InsufficientFundsDialog.PurchaseQuestion;
        }

        // ---- screens/menu/CharacterMenuScreen.Widgets.cs

        public static ref SceneObject LeaderBoardAnimOBJ => ref Private.leaderboardDialog(Current);
        // The static references go to the fields of Current, the instance ones to those of the
        // given screen. Assigning one replaces the widget that the screen uses, not just its
        // content.
        public static ref SceneObject LeaderBoardTint => ref Private.backdrop(Current);
        public static ref SceneObject MenuScreen_Left => ref Private.leftButton(Current);
        public static ref SceneObject MenuScreen_Right => ref Private.rightButton(Current);
        public static ref SceneObject PrivacyWebView => ref Private.privacyPage(Current);
        public static ref Text Price => ref Private.priceText(Current);
        public static ref Text Description => ref Private.nameText(Current);
        public static ref Text StaminaPercTxt => ref Private.staminaText(Current);
        public static ref Text DamagePercTxt => ref Private.damagePowerText(Current);
        public static ref SceneObject Icon => ref Private.priceCoinIcon(Current);
        public static ref Image ImgStaminaProgress => ref Private.staminaBar(Current);
        public static ref Image ImgDamageProgress => ref Private.damagePowerBar(Current);
        public static ref RewardAnimation pCoinAnim => ref Private.coinAnimation(Current);
        public ref SceneObject AboutTab => ref Private.creditsDialog(screen);
        public ref SceneObject AboutVersionTxt => ref Private.versionLabel(screen);
        public ref SceneObject NoMoreAlertObj => ref Private.notEnoughCoinsDialog(screen);
        public ref SceneObject OfferObj => ref Private.discountBadge(screen);
        public ref SceneObject OldPriceObj => ref Private.oldPriceLabel(screen);
        public ref SceneObject OfferTimeObj => ref Private.offerTimeLabel(screen);
        public ref Widget AboutRect => ref Private.creditsContent(screen);

        // Null when there is no current game, despite the exclamation mark, which merely silences
        // the compiler. The private Screens goes through CurrentOrUnused instead.
        public static Screens gameViewObj => PelloranGame.Current?.Screens!;
        // Found by path below the screen's object on every read, so the names must match the
        // scene, and a caller that reads often can keep the result. This and the four below take
        // the screen from Screens, not from Current.
        public static Text StaminaHeadTxt => Screens.CharacterMenuScreen.Object.GetWidget<Text>("BuyBut/StaminaHead");
        public static Text DamagePowerHeadTxt => Screens.CharacterMenuScreen.Object.GetWidget<Text>("BuyBut/DamagePowerHead");
        public static Text lifeCountObj => Screens.CharacterMenuScreen.Object.GetWidget<Text>("LifeImgBtn/Count");
        public static Text keyCountObj => Screens.CharacterMenuScreen.Object.GetWidget<Text>("KeyImgBtn/Count");
        public static Text coinCountObj => Screens.CharacterMenuScreen.Object.GetWidget<Text>("CoinImgBtn/Count");
        public SceneObject NativeAdGameBtn => screen.Object.GetWidget("GG_BtnObj");
        // The clip player sits on the child BG here, whereas the dialog for missing coins carries
        // its own.
        public ClipPlayer AboutAnim => Private.creditsDialog(screen).GetWidget<ClipPlayer>("BG");
        public ClipPlayer NoMoreAlertObjAnim => Private.notEnoughCoinsDialog(screen).Get<ClipPlayer>()!;
        public Text NoMoretitle => Private.notEnoughCoinsDialog(screen).GetWidget<Text>("Heading");
        public Text NoMoreDesc => Private.notEnoughCoinsDialog(screen).GetWidget<Text>("Description");
        // Searched from the screen instead of the dialog, so its path has to include
        // NotEnoughAlert.
        public Text NoMoreLater => screen.Object.GetWidget<Text>("NotEnoughAlert/LaterBtn/Text");
        public Text ShopTxt => screen.Object.GetWidget<Text>("ShopBtn/Label");
        public Text LeaderBoardTxt => screen.Object.GetWidget<Text>("BoardsBtn/Label");
        public Text AchievementTxt => screen.Object.GetWidget<Text>("AchievementBtn/Label");
        public Text FreeLivesTxt => screen.Object.GetWidget<Text>("FreeBtn/Label");
        public Text ShareTxt => screen.Object.GetWidget<Text>("ShareBtn/Label");
        public Text SettingsTxt => screen.Object.GetWidget<Text>("SettingsBtn/Label");
        public Text MoreGamesTxt => screen.Object.GetWidget<Text>("MoreBtn/Label");
        public Text AboutTxt => screen.Object.GetWidget<Text>("AboutBtn/Label");

        // ---- screens/menu/CharacterMenuScreen.cs

        public void HS_CharLeftBtn() => screen.ShowPreviousCharacter();
        // Like the left button, this calls the screen directly, without ButtonHandler.
        public void HS_CharRightBtn() => screen.ShowNextCharacter();
        public void HS_Menubackbtnevent(bool sound) => ButtonHandler.Call(screen.GoBack, sound);
        public void HS_ShopBtn() => ButtonHandler.Call(screen.OpenShop);
        public void HS_FreeLives() => ButtonHandler.Call(screen.OpenShopForLives);
        // The key, coin and life counters share one rule in OpenShopFromCounter, so a change there
        // affects the three of them.
        public void HS_KeyAdd() => OpenShopFromCounter(screen);
        public void HS_CoinAdd() => OpenShopFromCounter(screen);
        public void HS_AllShare() => ButtonHandler.Call(screen.InviteFriends);
        public void HS_SettingsBtn() => ButtonHandler.Call(screen.OpenSettings);
        public void HS_FBLeaderboardBtn() => ButtonHandler.Call(screen.OpenFriendLeaderboards);
        public void HS_Achievement() => ButtonHandler.Call(screen.OpenAchievements);
        public void HS_MoreGames() => ButtonHandler.Call(screen.OpenMoreGames);
        public void HS_LeaderBoard() => ButtonHandler.Call(screen.OpenLeaderboardDialog);
        public void HS_LeaderBoardClose(bool sound) => ButtonHandler.CallToClose(screen.CloseLeaderboardDialog, sound);
        public void ForceCloseLeaderBoard() => Private.HideLeaderboardDialog(screen);
        public void HS_GoogleLeaderBoard()
        {
            // Both flags are cleared first, so code run by OpenGlobalLeaderboards already sees
            // them as false.
            Screens.bleaderboardHSbtnClick = Screens.bLeaderBoardbtnClick = false;
            ButtonHandler.Call(screen.OpenGlobalLeaderboards);
        }

        public void HS_LifeAdd() => OpenShopFromCounter(screen);
        // Runs the same action as HS_FBLeaderboardBtn; keep the two alike.
        public void HS_FacebookLeaderBoard() => ButtonHandler.Call(screen.OpenFriendLeaderboards);
        // The flag belongs to the race manager, so it is the same whichever screen is passed.
        public bool isMP_PlayBtnClicked() => RaceManager.bMP_PlayBtnClicked;

        /// <summary>Does nothing, because its button is never shown.</summary>
        public void GG_Event(string unitId) { }

        // Closes the page held by Screens; the given screen isn't involved.
        public void MoreGamesClose(bool sound) => ButtonHandler.Call(Screens.MoreGamesPage.Close, sound);
    }

    /// <summary>
    /// Takes the place of the screen argument that static widget members don't have.
    /// </summary>
    private static CharacterMenuScreen Current => UnusedComponents.PanelOrUnused<CharacterMenuScreen>();

    // Programs also call this for the counters of the race screens, where the shop would interrupt a race that is about to start or to be decided.
    private static void OpenShopFromCounter(CharacterMenuScreen screen)
    {
        // The race result comes first and leads to the free rewards. Otherwise the shop opens,
        // except in the race lobby while bGameStartTimer is set: there the press does nothing.
        // Outside the lobby the timer isn't looked at, so a set timer doesn't block the shop.
        if (Screens.IsRaceResultShown) ButtonHandler.Call(RaceManager.ResultScreen.OpenFreeRewards);
        else if (Screens.CurrentScreen != GameScreen.RaceLobby || !RaceManager.bGameStartTimer) ButtonHandler.Call(screen.OpenShopForLives);
    }

    /// <summary>
    /// Accessors into CharacterMenuScreen, matched by the method's own name and exact type when
    /// first called. A member renamed there must be renamed here as well, or the access throws at
    /// run time; the build gives no warning.
    /// </summary>
    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref SceneObject backdrop(CharacterMenuScreen owner);
        [UnsafeAccessor(Field)] public static extern ref RewardAnimation coinAnimation(CharacterMenuScreen owner);
        [UnsafeAccessor(Field)] public static extern ref Widget creditsContent(CharacterMenuScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject creditsDialog(CharacterMenuScreen owner);
        /// <summary>
        /// Indexed by model number, so pair it with get_FrontModelNumber.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref int[] currentPricesByModelNumber(CharacterMenuScreen owner);
        [UnsafeAccessor(Field)] public static extern ref Image damagePowerBar(CharacterMenuScreen owner);
        [UnsafeAccessor(Field)] public static extern ref Text damagePowerText(CharacterMenuScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject discountBadge(CharacterMenuScreen owner);
        /// <summary>
        /// Static, so its parameter only tells the declaring type and can be null.
        /// </summary>
        [UnsafeAccessor(StaticMethod)] public static extern int get_FrontModelNumber(CharacterMenuScreen? type);
        [UnsafeAccessor(Method)] public static extern void HideCredits(CharacterMenuScreen owner);
        [UnsafeAccessor(Method)] public static extern void HideLeaderboardDialog(CharacterMenuScreen owner);
        [UnsafeAccessor(Method)] public static extern void HideNotEnoughCoinsDialog(CharacterMenuScreen owner);
        [UnsafeAccessor(Field)] public static extern ref bool isFingerResting(CharacterMenuScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject leaderboardDialog(CharacterMenuScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject leftButton(CharacterMenuScreen owner);
        [UnsafeAccessor(Field)] public static extern ref Text nameText(CharacterMenuScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject notEnoughCoinsDialog(CharacterMenuScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject offerTimeLabel(CharacterMenuScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject oldPriceLabel(CharacterMenuScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject priceCoinIcon(CharacterMenuScreen owner);
        [UnsafeAccessor(Field)] public static extern ref Text priceText(CharacterMenuScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject privacyPage(CharacterMenuScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject rightButton(CharacterMenuScreen owner);
        [UnsafeAccessor(Field)] public static extern ref Image staminaBar(CharacterMenuScreen owner);
        [UnsafeAccessor(Field)] public static extern ref Text staminaText(CharacterMenuScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject versionLabel(CharacterMenuScreen owner);
    }
}
