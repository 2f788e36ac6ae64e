using Engine;

namespace Game;

public sealed partial class MenuScreenManager
{
    // ---- screens/menu/MenuScreenManager.Character.cs

    /// <summary>The remaining time of the special offers, as hours, minutes and seconds.</summary>
    public string fTimeVal => QEL_GameView.HomeScreenCanvas.Get<HomeScreenManager>()!.getOfferTime();

    /// <summary>Updates the texts of the dialog for a player who can't pay the character in front.</summary>
    public void NoMoreAlertAssignDatas()
    {
        int missingCoins = Wallet.GetMissingAmount(Currency.Coin, QEL_GameView.Character_Buy_Coins[FrontModelNumber]);
        NoMoretitle.Value = NotEnoughDialog.FormatMissingAmount(Currency.Coin, missingCoins);
        NoMoreDesc.Value = NotEnoughDialog.PurchaseQuestion;
    }

    // ---- screens/menu/MenuScreenManager.Widgets.cs

    public static QEL_GameView gameViewObj => QEL_GameView.inst;
    public static Text StaminaHeadTxt => QEL_GameView.MenuScreenCanvas.GetWidget<Text>("BuyBut/StaminaHead");
    public static Text DamagePowerHeadTxt => QEL_GameView.MenuScreenCanvas.GetWidget<Text>("BuyBut/DamagePowerHead");
    public static Text lifeCountObj => QEL_GameView.MenuScreenCanvas.GetWidget<Text>("LifeImgBtn/Count");
    public static Text keyCountObj => QEL_GameView.MenuScreenCanvas.GetWidget<Text>("KeyImgBtn/Count");
    public static Text coinCountObj => QEL_GameView.MenuScreenCanvas.GetWidget<Text>("CoinImgBtn/Count");
    public SceneObject NativeAdGameBtn => Object.GetWidget("GG_BtnObj");
    public ClipPlayer AboutAnim => AboutTab.GetWidget<ClipPlayer>("BG");
    public ClipPlayer NoMoreAlertObjAnim => NoMoreAlertObj.Get<ClipPlayer>()!;
    public Text NoMoretitle => NoMoreAlertObj.GetWidget<Text>("Heading");
    public Text NoMoreDesc => NoMoreAlertObj.GetWidget<Text>("Description");
    public Text NoMoreLater => Object.GetWidget<Text>("NotEnoughAlert/LaterBtn/Text");
    public Text ShopTxt => Object.GetWidget<Text>("ShopBtn/Label");
    public Text LeaderBoardTxt => Object.GetWidget<Text>("BoardsBtn/Label");
    public Text AchievementTxt => Object.GetWidget<Text>("AchievementBtn/Label");
    public Text FreeLivesTxt => Object.GetWidget<Text>("FreeBtn/Label");
    public Text ShareTxt => Object.GetWidget<Text>("ShareBtn/Label");
    public Text SettingsTxt => Object.GetWidget<Text>("SettingsBtn/Label");
    public Text MoreGamesTxt => Object.GetWidget<Text>("MoreBtn/Label");
    public Text AboutTxt => Object.GetWidget<Text>("AboutBtn/Label");

    // ---- screens/menu/MenuScreenManager.cs

    public void HS_LifeAdd() => HS_FreeLives();
    public void HS_FacebookLeaderBoard() => HS_FBLeaderboardBtn();
    public bool isMP_PlayBtnClicked() => QEL_GameView.pMultiplayerManager.bMP_PlayBtnClicked;

    /// <summary>Does nothing, because its button is never shown.</summary>
    public void GG_Event(string unitId) { }

    public void MoreGamesClose(bool sound) => QEL_GameView.CloseMoreGamesPage(sound);
}
