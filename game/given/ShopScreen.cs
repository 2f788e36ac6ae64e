using Engine;

namespace Game;

public sealed partial class ShopScreen
{
    // ---- economy/ShopScreen.Boost.cs

    /// <summary>Pays for an upgrade, and also sets the text of the dialog that shows the missing amount.</summary>
    public bool canUpgrade(int idx)
    {
        if (Upgrade.All.ElementAtOrDefault(idx) is { } upgrade)
        {
            int missingAmount = Wallet.GetMissingAmount(upgrade.Currency, upgrade.GetNextLevelPrice(Hero.Upgrades.Levels[idx]));
            MissingAmountText.Value = NotEnoughDialog.FormatMissingAmount(upgrade.Currency, missingAmount);
        }
        return GameView.canUpgrade(idx);
    }

    // ---- economy/ShopScreen.Free.cs

    public static ref bool bRewardedVideoTimeUpShop => ref Hero.Current.ShopVideo.bRewardedVideoTimeUpShop;
    public static ref bool rewardVideoFromShop => ref Hero.Current.ShopVideo.rewardVideoFromShop;
    public static ref int SHOP_REWARD_VIDEO_TOTAL_TIME => ref Hero.Current.ShopVideo.SHOP_REWARD_VIDEO_TOTAL_TIME;
    public static ref int SHOP_REWARD_VIDEO_CANCEL_TOTAL_TIME => ref Hero.Current.ShopVideo.SHOP_REWARD_VIDEO_CANCEL_TOTAL_TIME;
    public static ref int moregamescoins => ref PanelComponent.OrUnused<ShopScreen>(GameView.ShopPanel).moreGamesCoins;
    public static int didRewardVideoWatch { get => Hero.Current.ShopVideo.didRewardVideoWatch ? 1 : 0; set => Hero.Current.ShopVideo.didRewardVideoWatch = value == 1; }
    public ref Font? moreGamesGetitFont => ref PriceFont;
    public ref Font? moreGamesLEDFont => ref CountdownFont;
    public ref int videocoins => ref videoCoins;
    public void FirebaseValueChecking() => LoadRemoteSettings();
    public string getRewardedVideoTimeIntervelInShop() => Hero.ShopVideo.GetTimeUntilVideo();
    public static void MoreGamesButtonEvents() => OpenMoreGames();
    public void MoreGamesClose(bool sound) => GameView.MoreGamesPage.Close(sound);
    public void LikeWebViewClose() => CloseLikePage();

    // The description and the button of each row.
    public static Text watchvideoHeading2Txt => GetRewardWidgets(Reward.Video).Description;
    public static Text moregamesHeading2Txt => GetRewardWidgets(Reward.MoreGames).Description;
    public static Text whatsappHeading2Txt => GetRewardWidgets(Reward.WhatsApp).Description;
    public static Text mailHeading2Txt => GetRewardWidgets(Reward.Mail).Description;
    public static Text msgHeading2Txt => GetRewardWidgets(Reward.Message).Description;
    public static Text watchVideoText => GetRewardWidgets(Reward.Video).Label;
    public static Text moreGamesText => GetRewardWidgets(Reward.MoreGames).Label;
    public static Text whatsappPriceTxt => GetRewardWidgets(Reward.WhatsApp).Label;
    public static Text mailPriceTxt => GetRewardWidgets(Reward.Mail).Label;
    public static Text msgPriceTxt => GetRewardWidgets(Reward.Message).Label;
    public static Image watchVideoBtnImg => GetRewardWidgets(Reward.Video).Button;
    public static Image moreGamesBtnImg => GetRewardWidgets(Reward.MoreGames).Button;
    public static Image whatsappBtnImg => GetRewardWidgets(Reward.WhatsApp).Button;
    public static Image mailBtnImg => GetRewardWidgets(Reward.Mail).Button;
    public static Image msgBtnImg => GetRewardWidgets(Reward.Message).Button;

    // The texts in the rows that confirm an invitation.
    public Text OnShareWP => GetShopRow(Reward.WhatsApp).GetWidget<Text>("OnShareTxt");
    public Text OnShareMail => GetShopRow(Reward.Mail).GetWidget<Text>("OnShareTxt");
    public Text OnShareMessage => GetShopRow(Reward.Message).GetWidget<Text>("OnShareTxt");

    public float moreGameInterVal => Hero.Current.MoreGames.IntervalSeconds;
    public float whatsAppInterval => Hero.Current.ShareRewards.GetInterval(ShareChannel.WhatsApp);
    public float mailInterval => Hero.Current.ShareRewards.GetInterval(ShareChannel.Mail);
    public float smsInterval => Hero.Current.ShareRewards.GetInterval(ShareChannel.Message);
    public int whatsAppcoins => Hero.Current.ShareRewards.GetCoins(ShareChannel.WhatsApp);
    public int mailcoins => Hero.Current.ShareRewards.GetCoins(ShareChannel.Mail);
    public int smscoins => Hero.Current.ShareRewards.GetCoins(ShareChannel.Message);

    public void LikePageOpened(bool islikeOpened) => likePage.IsActive |= islikeOpened;

    // ---- economy/ShopScreen.cs

    public static ref Text notEnoughAlert_Heading => ref MissingAmountText;
    public static ref SceneObject boostContent => ref upgradeTabContent;
    public static ref SceneObject freeContent => ref FreeTabContent;
    public static ref SceneObject notEnoughAlert => ref MissingAmountDialog;
    public static ref SceneObject boostHeadingOBJ => ref upgradeTabHeading;
    public static ref SceneObject freeHeadingOBJ => ref freeTabHeading;
    public static ref SceneObject likeWebView => ref likePage;
    public static ref SceneObject Brw_Boost => ref upgradeTabCover;
    public static ref SceneObject Brw_free => ref freeTabCover;
    public static ref Widget lifeCountRT => ref lifeIcon;
    public static ref Widget keyCountRT => ref keyIcon;
    public static ref Widget coinCountRT => ref coinIcon;
    public static ref Widget BoostScrollRT => ref UpgradeList;
    public static ref Widget FreeScrollRT => ref FreeRewardList;
    public static ref GameView gameViewShopObj => ref gameView;
    public static ref RewardAnimation pCoinAnim => ref paymentAnimation;
    public static int currentTab { get => (int)CurrentTab; set => CurrentTab = ToTab(value); }
    public static ref bool isScrolling => ref isListSliding;
    public static ref float srcY => ref slideStartY;
    public static ref float destY => ref slideEndY;
    public static ref float scrollTimer => ref slideElapsedSeconds;
    public static ref float scrollDuration => ref slideDurationSeconds;
    public static int scrollInTabVal { get => (int)CurrentTab; set => CurrentTab = ToTab(value); }
    public void InitPricesAndValues() => ShowItems();
    public static void setScrollValInTab(float src, float dest, float duration, int tabVal) => SlideInTab(ToTab(tabVal), src, dest, duration);
    public void BoostbtnEvent(bool bSound) => ShowUpgrades(bSound);
    public void FreebtnEvent() => ShowFreeRewards();
    public void ShopBtnClick() => BuyOrClaimItem();
    public void ShowNotEnoughAlert() => MissingAmountDialog.IsActive = true;
    public void CloseNotEnoughAlert() => CloseMissingAmountDialog();
    public void closeAlertAfterTime() => HideMissingAmountDialog();
    public void ShopBackBtnEvent(bool canplaysound) => Close(canplaysound);

    public static Text lifeCountObj => GameView.ShopPanel.GetWidget<Text>("LifeImgBtn/Count");
    public static Text keyCountObj => GameView.ShopPanel.GetWidget<Text>("KeyImgBtn/Count");
    public static Text coinCountObj => GameView.ShopPanel.GetWidget<Text>("CoinImgBtn/Count");
    public static SceneObject ShopBackButton => GameView.ShopPanel.GetWidget("ShopBackButton");
    public static SceneObject NativeAdGameBtn => GameView.ShopPanel.GetWidget("GG_BtnObj");

    public static ClipPlayer notEnoughAlertAnim => MissingAmountDialog.Get<ClipPlayer>()!;
    public static Text LaterTxt => MissingAmountDialog.GetWidget<Text>("LaterBtn/Text");
    public static SceneObject terrain => GameView.Town;
    public float timeVal => (float)CurrentTime.GetSeconds();

    /// <summary>Returns the difference between two times in seconds as text, such as "23:58:20". A negative difference counts as 0.</summary>
    public static string getgetTimeStringFromMinutes(double refInterval, double secondsVal) => RemainingTime.FormatAsHours(refInterval - secondsVal);

    /// <summary>Does nothing, because the panel translates its texts itself.</summary>
    public void ChangeShopLanguage() { }

    public static void SetCurrentTab(int val) => CurrentTab = ToTab(val);
    public static int getCurrentTab() => (int)CurrentTab;

    // Unknown numbers open the tab with the upgrades.
    private static ShopTab ToTab(int tab) => tab == (int)ShopTab.FreeRewards ? ShopTab.FreeRewards : ShopTab.Upgrades;

    /// <summary>Opens the Free tab without a sound, for players who come from a race.</summary>
    public void FreebtnEvent_MP() => SwitchToTab(ShopTab.FreeRewards, playSound: false);

    /// <summary>Does nothing, because its button is never shown.</summary>
    public void GG_Event(string unitId) { }
}
