using Engine;

namespace Game;

public sealed partial class CharacterMenuScreen
{
    private static CharacterMenuScreen Current => PanelComponent.OrUnused<CharacterMenuScreen>(GameView.CharacterMenuPanel);

    internal ref int[] Character_Buy_Coins => ref currentPrices;

    // ---- screens/menu/CharacterMenuScreen.About.cs

    public ref bool touchHold => ref isFingerResting;
    public void HS_About() => OpenCredits();
    public void HS_CloseAbout(bool sound) => CloseCredits(sound);
    public void HS_AboutClose() => HideCredits();
    public void HS_PrivacyPolicy() => OpenPrivacyPolicy();
    public void HS_PrivacyClose() => ClosePrivacyPolicy();

    // ---- screens/menu/CharacterMenuScreen.Character.cs

    public void HS_BuyCharacter() => BuyFrontCharacter();
    public void NoMoreAlertCloseEvent() => CloseNotEnoughCoinsDialog();
    public void closeAlertAfterTime() => HideNotEnoughCoinsDialog();

    /// <summary>The remaining time of the special offers, as hours, minutes and seconds.</summary>
    public string fTimeVal => GameView.HomePanel.Get<HomeScreen>()!.getOfferTime();

    /// <summary>Updates the texts of the dialog for a player who can't pay the character in front.</summary>
    public void NoMoreAlertAssignDatas()
    {
        int missingCoins = Wallet.GetMissingAmount(Currency.Coin, currentPrices[FrontModelNumber]);
        NoMoretitle.Value = NotEnoughDialog.FormatMissingAmount(Currency.Coin, missingCoins);
        NoMoreDesc.Value = NotEnoughDialog.PurchaseQuestion;
    }

    // ---- screens/menu/CharacterMenuScreen.Widgets.cs

    public static ref SceneObject LeaderBoardAnimOBJ => ref Current.leaderboardDialog;
    public static ref SceneObject LeaderBoardTint => ref Current.backdrop;
    public static ref SceneObject MenuScreen_Left => ref Current.leftButton;
    public static ref SceneObject MenuScreen_Right => ref Current.rightButton;
    public static ref SceneObject PrivacyWebView => ref Current.privacyPage;
    public static ref Text Price => ref Current.priceText;
    public static ref Text Description => ref Current.nameText;
    public static ref Text StaminaPercTxt => ref Current.staminaText;
    public static ref Text DamagePercTxt => ref Current.damagePowerText;
    public static ref SceneObject Icon => ref Current.priceCoinIcon;
    public static ref Image ImgStaminaProgress => ref Current.staminaBar;
    public static ref Image ImgDamageProgress => ref Current.damagePowerBar;
    public static ref RewardAnimation pCoinAnim => ref Current.coinAnimation;
    public ref SceneObject AboutTab => ref creditsDialog;
    public ref SceneObject AboutVersionTxt => ref versionLabel;
    public ref SceneObject NoMoreAlertObj => ref notEnoughCoinsDialog;
    public ref SceneObject OfferObj => ref discountBadge;
    public ref SceneObject OldPriceObj => ref oldPriceLabel;
    public ref SceneObject OfferTimeObj => ref offerTimeLabel;
    public ref Widget AboutRect => ref creditsContent;

    public static GameView gameViewObj => GameView.Instance;
    public static Text StaminaHeadTxt => GameView.CharacterMenuPanel.GetWidget<Text>("BuyBut/StaminaHead");
    public static Text DamagePowerHeadTxt => GameView.CharacterMenuPanel.GetWidget<Text>("BuyBut/DamagePowerHead");
    public static Text lifeCountObj => GameView.CharacterMenuPanel.GetWidget<Text>("LifeImgBtn/Count");
    public static Text keyCountObj => GameView.CharacterMenuPanel.GetWidget<Text>("KeyImgBtn/Count");
    public static Text coinCountObj => GameView.CharacterMenuPanel.GetWidget<Text>("CoinImgBtn/Count");
    public SceneObject NativeAdGameBtn => Object.GetWidget("GG_BtnObj");
    public ClipPlayer AboutAnim => creditsDialog.GetWidget<ClipPlayer>("BG");
    public ClipPlayer NoMoreAlertObjAnim => notEnoughCoinsDialog.Get<ClipPlayer>()!;
    public Text NoMoretitle => notEnoughCoinsDialog.GetWidget<Text>("Heading");
    public Text NoMoreDesc => notEnoughCoinsDialog.GetWidget<Text>("Description");
    public Text NoMoreLater => Object.GetWidget<Text>("NotEnoughAlert/LaterBtn/Text");
    public Text ShopTxt => Object.GetWidget<Text>("ShopBtn/Label");
    public Text LeaderBoardTxt => Object.GetWidget<Text>("BoardsBtn/Label");
    public Text AchievementTxt => Object.GetWidget<Text>("AchievementBtn/Label");
    public Text FreeLivesTxt => Object.GetWidget<Text>("FreeBtn/Label");
    public Text ShareTxt => Object.GetWidget<Text>("ShareBtn/Label");
    public Text SettingsTxt => Object.GetWidget<Text>("SettingsBtn/Label");
    public Text MoreGamesTxt => Object.GetWidget<Text>("MoreBtn/Label");
    public Text AboutTxt => Object.GetWidget<Text>("AboutBtn/Label");

    // ---- screens/menu/CharacterMenuScreen.cs

    public void HS_CharLeftBtn() => ShowPreviousCharacter();
    public void HS_CharRightBtn() => ShowNextCharacter();
    public void HS_Menubackbtnevent(bool sound) => GoBack(sound);
    public void HS_ShopBtn() => OpenShop();
    public void HS_FreeLives() => OpenShopForLives();
    public void HS_KeyAdd() => OpenShopForKeys();
    public void HS_CoinAdd() => OpenShopForCoins();
    public void HS_AllShare() => InviteFriends();
    public void HS_SettingsBtn() => OpenSettings();
    public void HS_FBLeaderboardBtn() => OpenFriendLeaderboards();
    public void HS_Achievement() => OpenAchievements();
    public void HS_MoreGames() => OpenMoreGames();
    public void HS_LeaderBoard() => OpenLeaderboardDialog();
    public void HS_LeaderBoardClose(bool sound) => CloseLeaderboardDialog(sound);
    public void ForceCloseLeaderBoard() => HideLeaderboardDialog();
    public void HS_GoogleLeaderBoard() => OpenGlobalLeaderboards();

    public void HS_LifeAdd() => OpenShopForLives();
    public void HS_FacebookLeaderBoard() => OpenFriendLeaderboards();
    public bool isMP_PlayBtnClicked() => GameView.Multiplayer.bMP_PlayBtnClicked;

    /// <summary>Does nothing, because its button is never shown.</summary>
    public void GG_Event(string unitId) { }

    public void MoreGamesClose(bool sound) => GameView.MoreGamesPage.Close(sound);
}
