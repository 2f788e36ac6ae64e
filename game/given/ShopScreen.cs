using Engine;

namespace Game;

public sealed partial class ShopScreen
{
    private static ShopScreen Current => GameView.ShopScreen ?? PanelComponent.OrUnused<ShopScreen>(null);

    // ---- economy/Upgrades.cs

    /// <summary>Pays for an upgrade, and also sets the text of the dialog that shows the missing amount.</summary>
    public bool canUpgrade(int idx)
    {
        if (Upgrade.All.ElementAtOrDefault(idx) is { } upgrade)
        {
            int missingAmount = Wallet.GetMissingAmount(upgrade.Currency, upgrade.GetNextLevelPrice(Hero.Upgrades.Levels[idx]));
            missingAmountText.Value = NotEnoughDialog.FormatMissingAmount(upgrade.Currency, missingAmount);
        }
        return GameView.canUpgrade(idx);
    }

    // ---- economy/FreeRewardRows.cs

    public static ref bool bRewardedVideoTimeUpShop => ref Hero.Current.ShopVideo.bRewardedVideoTimeUpShop;
    public static ref bool rewardVideoFromShop => ref Hero.Current.ShopVideo.rewardVideoFromShop;
    public static ref int SHOP_REWARD_VIDEO_TOTAL_TIME => ref Hero.Current.ShopVideo.SHOP_REWARD_VIDEO_TOTAL_TIME;
    public static ref int SHOP_REWARD_VIDEO_CANCEL_TOTAL_TIME => ref Hero.Current.ShopVideo.SHOP_REWARD_VIDEO_CANCEL_TOTAL_TIME;
    public static ref int moregamescoins => ref Current.FreeRewardRows.moregamescoins;
    public static int didRewardVideoWatch { get => Hero.Current.ShopVideo.didRewardVideoWatch ? 1 : 0; set => Hero.Current.ShopVideo.didRewardVideoWatch = value == 1; }
    public ref Font? moreGamesGetitFont => ref PriceFont;
    public ref Font? moreGamesLEDFont => ref CountdownFont;
    public ref int videocoins => ref FreeRewardRows.videocoins;
    public void FirebaseValueChecking() => FreeRewardRows.LoadRemoteSettings();
    public string getRewardedVideoTimeIntervelInShop() => Hero.ShopVideo.GetTimeUntilVideo();
    public static void MoreGamesButtonEvents() => Current.FreeRewardRows.MoreGamesButtonEvents();
    public void MoreGamesClose(bool sound) => GameView.MoreGamesPage.Close(sound);
    public void LikeWebViewClose() => CloseLikePage();

    // The description and the button of each row.
    public static Text watchvideoHeading2Txt => Current.FreeRewardRows.WidgetsOf(FreeReward.Video).Description;
    public static Text moregamesHeading2Txt => Current.FreeRewardRows.WidgetsOf(FreeReward.MoreGames).Description;
    public static Text whatsappHeading2Txt => Current.FreeRewardRows.WidgetsOf(FreeReward.WhatsApp).Description;
    public static Text mailHeading2Txt => Current.FreeRewardRows.WidgetsOf(FreeReward.Mail).Description;
    public static Text msgHeading2Txt => Current.FreeRewardRows.WidgetsOf(FreeReward.Message).Description;
    public static Text watchVideoText => Current.FreeRewardRows.WidgetsOf(FreeReward.Video).Label;
    public static Text moreGamesText => Current.FreeRewardRows.WidgetsOf(FreeReward.MoreGames).Label;
    public static Text whatsappPriceTxt => Current.FreeRewardRows.WidgetsOf(FreeReward.WhatsApp).Label;
    public static Text mailPriceTxt => Current.FreeRewardRows.WidgetsOf(FreeReward.Mail).Label;
    public static Text msgPriceTxt => Current.FreeRewardRows.WidgetsOf(FreeReward.Message).Label;
    public static Image watchVideoBtnImg => Current.FreeRewardRows.WidgetsOf(FreeReward.Video).Button;
    public static Image moreGamesBtnImg => Current.FreeRewardRows.WidgetsOf(FreeReward.MoreGames).Button;
    public static Image whatsappBtnImg => Current.FreeRewardRows.WidgetsOf(FreeReward.WhatsApp).Button;
    public static Image mailBtnImg => Current.FreeRewardRows.WidgetsOf(FreeReward.Mail).Button;
    public static Image msgBtnImg => Current.FreeRewardRows.WidgetsOf(FreeReward.Message).Button;

    // The texts in the rows that confirm an invitation.
    public Text OnShareWP => FreeRewardRows.RowOf(FreeReward.WhatsApp).GetWidget<Text>("OnShareTxt");
    public Text OnShareMail => FreeRewardRows.RowOf(FreeReward.Mail).GetWidget<Text>("OnShareTxt");
    public Text OnShareMessage => FreeRewardRows.RowOf(FreeReward.Message).GetWidget<Text>("OnShareTxt");

    public float moreGameInterVal => Hero.Current.MoreGames.IntervalSeconds;
    public float whatsAppInterval => Hero.Current.ShareRewards.GetInterval(ShareChannel.WhatsApp);
    public float mailInterval => Hero.Current.ShareRewards.GetInterval(ShareChannel.Mail);
    public float smsInterval => Hero.Current.ShareRewards.GetInterval(ShareChannel.Message);
    public int whatsAppcoins => Hero.Current.ShareRewards.GetRewardCoins(ShareChannel.WhatsApp);
    public int mailcoins => Hero.Current.ShareRewards.GetRewardCoins(ShareChannel.Mail);
    public int smscoins => Hero.Current.ShareRewards.GetRewardCoins(ShareChannel.Message);

    public void LikePageOpened(bool islikeOpened) => likePage.IsActive |= islikeOpened;

    // ---- economy/ShopScreen.cs

    public static ref Text notEnoughAlert_Heading => ref Current.missingAmountText;
    public static ref SceneObject boostContent => ref Current.upgradeTabContent;
    public static ref SceneObject freeContent => ref Current.freeTabContent;
    public static ref SceneObject notEnoughAlert => ref Current.missingAmountDialog;
    public static ref SceneObject boostHeadingOBJ => ref Current.upgradeTabHeading;
    public static ref SceneObject freeHeadingOBJ => ref Current.freeTabHeading;
    public static ref SceneObject likeWebView => ref Current.likePage;
    public static ref SceneObject Brw_Boost => ref Current.upgradeTabCover;
    public static ref SceneObject Brw_free => ref Current.freeTabCover;
    public static ref Widget lifeCountRT => ref Current.lifeIcon;
    public static ref Widget keyCountRT => ref Current.keyIcon;
    public static ref Widget coinCountRT => ref Current.coinIcon;
    public static ref Widget BoostScrollRT => ref Current.upgradeList;
    public static ref Widget FreeScrollRT => ref Current.freeRewardList;
    public static ref GameView gameViewShopObj => ref GameView.Instance;
    public static ref RewardAnimation pCoinAnim => ref Current.paymentAnimation;
    public static int currentTab { get => (int)Current.CurrentTab; set => Current.CurrentTab = ToTab(value); }
    public static ref bool isScrolling => ref Current.isListSliding;
    public static ref float srcY => ref Current.slideStartY;
    public static ref float destY => ref Current.slideEndY;
    public static ref float scrollTimer => ref Current.slideElapsedSeconds;
    public static ref float scrollDuration => ref Current.slideDurationSeconds;
    public static int scrollInTabVal { get => (int)Current.CurrentTab; set => Current.CurrentTab = ToTab(value); }
    public void InitPricesAndValues() => ShowItems();
    public static void setScrollValInTab(float src, float dest, float duration, int tabVal) => Current.SlideInTab(ToTab(tabVal), src, dest, duration);
    public void BoostbtnEvent(bool bSound) => ShowUpgrades(bSound);
    public void FreebtnEvent() => ShowFreeRewards();
    public void ShopBtnClick() => BuyOrClaimItem();
    public void ShowNotEnoughAlert() => missingAmountDialog.IsActive = true;
    public void CloseNotEnoughAlert() => CloseMissingAmountDialog();
    public void closeAlertAfterTime() => HideMissingAmountDialog();
    public void ShopBackBtnEvent(bool canplaysound) => Close(canplaysound);

    public static Text lifeCountObj => Current.Object.GetWidget<Text>("LifeImgBtn/Count");
    public static Text keyCountObj => Current.Object.GetWidget<Text>("KeyImgBtn/Count");
    public static Text coinCountObj => Current.Object.GetWidget<Text>("CoinImgBtn/Count");
    public static SceneObject ShopBackButton => Current.Object.GetWidget("ShopBackButton");
    public static SceneObject NativeAdGameBtn => Current.Object.GetWidget("GG_BtnObj");

    public static ClipPlayer notEnoughAlertAnim => Current.missingAmountDialog.Get<ClipPlayer>()!;
    public static Text LaterTxt => Current.missingAmountDialog.GetWidget<Text>("LaterBtn/Text");
    public static SceneObject terrain => GameView.Town;
    public float timeVal => (float)CurrentTime.GetSecondsSince2017();

    /// <summary>Returns the difference between two times in seconds as text, such as "23:58:20". A negative difference counts as 0.</summary>
    public static string getgetTimeStringFromMinutes(double refInterval, double secondsVal) => RemainingTime.FormatAsHours(refInterval - secondsVal);

    /// <summary>Does nothing, because the panel translates its texts itself.</summary>
    public void ChangeShopLanguage() { }

    public static void SetCurrentTab(int val) => Current.CurrentTab = ToTab(val);
    public static int getCurrentTab() => (int)Current.CurrentTab;

    // Unknown numbers open the tab with the upgrades.
    private static ShopTab ToTab(int tab) => tab == (int)ShopTab.FreeRewards ? ShopTab.FreeRewards : ShopTab.Upgrades;

    /// <summary>Opens the Free tab without a sound, for players who come from a race.</summary>
    public void FreebtnEvent_MP() => SwitchToTab(ShopTab.FreeRewards, playSound: false);

    /// <summary>Does nothing, because its button is never shown.</summary>
    public void GG_Event(string unitId) { }
}
