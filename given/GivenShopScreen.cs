/*
 * Gives the shop a second set of names for its tabs, lists, free rewards, prices and the dialog
 * for missing money. Static members find the panel through Current or use the services of the
 * game, and instance members that need a panel use their receiver. Tab numbers pass through ToTab
 * before they reach the panel. Storing a tab number and switching tabs are separate paths: the
 * first only writes the field, while SwitchToTab calls the panel's method. Most refs lead to live
 * fields, so assignments take effect without any further call.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenShopScreen
{
    private static Screens Screens => PelloranGame.CurrentOrUnused.Screens;

    extension(ShopScreen screen)
    {
        // ---- profile/OwnedUpgrades.cs

        /// <summary>Pays for an upgrade, and also sets the text of the dialog that shows the missing amount.</summary>
        public bool canUpgrade(int idx)
        {
            // A negative or too large idx gives null instead of throwing. The text then stays as
            // it was, and idx is still passed on to Screens.canUpgrade, which decides the result.
            if (Upgrade.All.ElementAtOrDefault(idx) is { } upgrade)
            {
                // Price and missing amount are worked out before the payment below, which can
                // change both the level and the balance. The same idx selects the upgrade and its
                // level, so Upgrade.All and levelsByKind must have the same order: idx 2 pairs the
                // third upgrade with the third level.
                int missingAmount = Wallet.GetMissingAmount(upgrade.Currency, upgrade.GetNextLevelPrice(Private.levelsByKind(PelloranGame.Current.Profile.OwnedUpgrades)[idx]));
                // Only the text is prepared here, even when the player can pay. Showing the dialog
                // is a separate step, done by ShowNotEnoughAlert.
                Private.missingAmountText(screen).Value = InsufficientFundsDialog.FormatMissingAmount(upgrade.Currency, missingAmount);
            }
            return Screens.canUpgrade(idx);
        }

        // ---- screens/shop/FreeRewardRows.cs

        public static ref bool bRewardedVideoTimeUpShop => ref Private.IsVideoAvailable(PelloranGame.CurrentOrUnused.Online.ShopVideo);
        public static ref bool rewardVideoFromShop => ref Private.wasVideoStarted(PelloranGame.CurrentOrUnused.Online.ShopVideo);
        // This and the next cooldown are kept in minutes, unlike moreGameInterVal and the share
        // intervals, which are in seconds.
        public static ref int SHOP_REWARD_VIDEO_TOTAL_TIME => ref Private.cooldownMinutes(PelloranGame.CurrentOrUnused.Online.ShopVideo);
        public static ref int SHOP_REWARD_VIDEO_CANCEL_TOTAL_TIME => ref Private.cancelledVideoCooldownMinutes(PelloranGame.CurrentOrUnused.Online.ShopVideo);
        // Without a current game the ref leads to unusedRewardCoins, so callers can still read and
        // assign. Such a value never reaches FreeRewardRows.
        public static ref int moregamescoins => ref PelloranGame.Current is null ? ref unusedRewardCoins : ref Private.moreGamesRewardCoins(Current.FreeRewardRows);
        public static int didRewardVideoWatch
        {
            get => Private.wasVideoWatched(PelloranGame.CurrentOrUnused.Online.ShopVideo) ? 1 : 0;
            // Only 1 counts as watched. Storing 2 or -1 clears the flag, and the getter then gives
            // 0.
            set => Private.wasVideoWatched(PelloranGame.CurrentOrUnused.Online.ShopVideo) = value == 1;
        }
        public ref Font? moreGamesGetitFont => ref screen.PriceFont;
        public ref Font? moreGamesLEDFont => ref screen.CountdownFont;
        public ref int videocoins => ref Private.videoRewardCoins(screen.FreeRewardRows);
        public void FirebaseValueChecking() => screen.FreeRewardRows.LoadRemoteSettings();
        // Reads PelloranGame.Current without a fallback, so a game must exist before this is
        // called.
        public string getRewardedVideoTimeIntervelInShop() => PelloranGame.Current.Online.ShopVideo.FormatTimeUntilNextVideo();
        public static void MoreGamesButtonEvents() => Private.OpenMoreGames(Current.FreeRewardRows);
        // Closes the page that belongs to Screens; the receiver plays no part. The sound flag goes
        // on to ButtonHandler unchanged.
        public void MoreGamesClose(bool sound) => ButtonHandler.Call(Screens.MoreGamesPage.Close, sound);
        public void LikeWebViewClose() => screen.CloseLikePage();

        // The description and the button of each row.
        public static Text watchvideoHeading2Txt => Private.GetRewardWidgets(Current.FreeRewardRows, FreeReward.Video).Description;
        // A FreeReward value selects the row, and the RewardWidgets returned for it supplies the
        // description, the button text and the button image. Being static, these members read the
        // rows of the panel from Current and not those of a particular screen.
        public static Text moregamesHeading2Txt => Private.GetRewardWidgets(Current.FreeRewardRows, FreeReward.MoreGames).Description;
        public static Text whatsappHeading2Txt => Private.GetRewardWidgets(Current.FreeRewardRows, FreeReward.WhatsApp).Description;
        public static Text mailHeading2Txt => Private.GetRewardWidgets(Current.FreeRewardRows, FreeReward.Mail).Description;
        public static Text msgHeading2Txt => Private.GetRewardWidgets(Current.FreeRewardRows, FreeReward.Message).Description;
        public static Text watchVideoText => Private.GetRewardWidgets(Current.FreeRewardRows, FreeReward.Video).ButtonText;
        public static Text moreGamesText => Private.GetRewardWidgets(Current.FreeRewardRows, FreeReward.MoreGames).ButtonText;
        public static Text whatsappPriceTxt => Private.GetRewardWidgets(Current.FreeRewardRows, FreeReward.WhatsApp).ButtonText;
        public static Text mailPriceTxt => Private.GetRewardWidgets(Current.FreeRewardRows, FreeReward.Mail).ButtonText;
        public static Text msgPriceTxt => Private.GetRewardWidgets(Current.FreeRewardRows, FreeReward.Message).ButtonText;
        public static Image watchVideoBtnImg => Private.GetRewardWidgets(Current.FreeRewardRows, FreeReward.Video).Button;
        public static Image moreGamesBtnImg => Private.GetRewardWidgets(Current.FreeRewardRows, FreeReward.MoreGames).Button;
        public static Image whatsappBtnImg => Private.GetRewardWidgets(Current.FreeRewardRows, FreeReward.WhatsApp).Button;
        public static Image mailBtnImg => Private.GetRewardWidgets(Current.FreeRewardRows, FreeReward.Mail).Button;
        public static Image msgBtnImg => Private.GetRewardWidgets(Current.FreeRewardRows, FreeReward.Message).Button;

        // The texts in the rows that confirm an invitation.
        public Text OnShareWP => Private.GetRow(screen.FreeRewardRows, FreeReward.WhatsApp).GetWidget<Text>("OnShareTxt");
        // Found by child name under the row on each read, so the name in the scene and the one
        // here must stay the same.
        public Text OnShareMail => Private.GetRow(screen.FreeRewardRows, FreeReward.Mail).GetWidget<Text>("OnShareTxt");
        public Text OnShareMessage => Private.GetRow(screen.FreeRewardRows, FreeReward.Message).GetWidget<Text>("OnShareTxt");

        // Calls the getter of a property as a method, which is why the accessor's name starts with
        // get_.
        public float moreGameInterVal => Private.get_VisitRewardIntervalSeconds(PelloranGame.CurrentOrUnused.Online.MoreGamesVisits);
        public float whatsAppInterval => Private.GetCooldownSeconds(PelloranGame.CurrentOrUnused.Online.ShareRewards, ShareChannel.WhatsApp);
        public float mailInterval => Private.GetCooldownSeconds(PelloranGame.CurrentOrUnused.Online.ShareRewards, ShareChannel.Mail);
        public float smsInterval => Private.GetCooldownSeconds(PelloranGame.CurrentOrUnused.Online.ShareRewards, ShareChannel.Message);
        // A plain value from ShareRewards and not a ref, so the coins can't be changed through
        // this name.
        public int whatsAppcoins => PelloranGame.CurrentOrUnused.Online.ShareRewards.GetRewardCoins(ShareChannel.WhatsApp);
        public int mailcoins => PelloranGame.CurrentOrUnused.Online.ShareRewards.GetRewardCoins(ShareChannel.Mail);
        public int smscoins => PelloranGame.CurrentOrUnused.Online.ShareRewards.GetRewardCoins(ShareChannel.Message);

        // The |= can only open the page: passing true shows it, while false leaves it as it is,
        // open or closed. Closing goes through LikeWebViewClose.
        public void LikePageOpened(bool islikeOpened) => Private.likePage(screen).IsActive |= islikeOpened;

        // ---- screens/shop/ShopScreen.cs

        public static ref Text notEnoughAlert_Heading => ref Private.missingAmountText(Current);
        // These refs allow the object itself to be replaced, not just changed. A new object
        // assigned here becomes the one the panel's field holds.
        public static ref SceneObject boostContent => ref Private.upgradeTabContent(Current);
        public static ref SceneObject freeContent => ref Private.freeTabContent(Current);
        public static ref SceneObject notEnoughAlert => ref Private.missingAmountDialog(Current);
        public static ref SceneObject boostHeadingOBJ => ref Private.upgradeTabHeading(Current);
        public static ref SceneObject freeHeadingOBJ => ref Private.freeTabHeading(Current);
        public static ref SceneObject likeWebView => ref Private.likePage(Current);
        public static ref SceneObject Brw_Boost => ref Private.upgradeTabCover(Current);
        public static ref SceneObject Brw_free => ref Private.freeTabCover(Current);
        public static ref Widget lifeCountRT => ref Private.lifeIcon(Current);
        public static ref Widget keyCountRT => ref Private.keyIcon(Current);
        public static ref Widget coinCountRT => ref Private.coinIcon(Current);
        public static ref Widget BoostScrollRT => ref Private.upgradeList(Current);
        public static ref Widget FreeScrollRT => ref Private.freeRewardList(Current);
        // Null when there is no current game, despite the non-nullable type. Other members use the
        // private Screens property, which goes through CurrentOrUnused.
        public static Screens gameViewShopObj => PelloranGame.Current?.Screens!;
        public static ref RewardAnimation pCoinAnim => ref Private.paymentAnimation(Current);
        // The setter writes the backing field and leaves the visible tab contents alone. An
        // unknown number such as -1 is stored as Upgrades, so the getter may return a different
        // number from the one assigned.
        public static int currentTab { get => (int)Current.CurrentTab; set => Private.CurrentTab(Current) = ToTab(value); }
        // This flag and the four floats below are the panel's own slide state. Writing them alters
        // that state directly, whereas setScrollValInTab goes through SlideInTab.
        public static ref bool isScrolling => ref Private.isListSliding(Current);
        public static ref float srcY => ref Private.slideStartY(Current);
        public static ref float destY => ref Private.slideEndY(Current);
        public static ref float scrollTimer => ref Private.slideElapsedSeconds(Current);
        public static ref float scrollDuration => ref Private.slideDurationSeconds(Current);
        // Shares its storage with currentTab: setting either one changes both.
        public static int scrollInTabVal { get => (int)Current.CurrentTab; set => Private.CurrentTab(Current) = ToTab(value); }
        public void InitPricesAndValues() => Private.ShowRowTexts(screen);
        // The tab number comes last here but first in SlideInTab, so keep the reordering when
        // changing either signature.
        public static void setScrollValInTab(float src, float dest, float duration, int tabVal) =>
            Private.SlideInTab(Current, ToTab(tabVal), src, dest, duration);
        public void BoostbtnEvent(bool bSound)
        {
            // With sound, the panel's own button action runs. Without it, the helper switches
            // directly and does nothing if Upgrades is already the current tab. Setting currentTab
            // to Upgrades beforehand would therefore make the silent call skip the switch.
            if (bSound) screen.ShowUpgrades();
            else SwitchToTab(screen, ShopTab.Upgrades);
        }

        public void FreebtnEvent() => screen.ShowFreeRewards();
        public void ShopBtnClick() => TouchedRows.HandleTap(screen);
        // Shows the dialog with whatever text it holds, so canUpgrade has to run first for the
        // amount to fit the upgrade.
        public void ShowNotEnoughAlert() => Private.missingAmountDialog(screen).IsActive = true;
        // The button's way to close the dialog, through ButtonHandler. The method below hides it
        // directly.
        public void CloseNotEnoughAlert() => ButtonHandler.CallToClose(screen.CloseMissingAmountDialog);
        public void closeAlertAfterTime() => Private.HideMissingAmountDialog(screen);
        public void ShopBackBtnEvent(bool canplaysound) => ButtonHandler.Call(screen.Close, canplaysound);

        // The path starts at the panel's Object. Each read repeats the lookup, so callers that
        // need the widget often may want to keep the result.
        public static Text lifeCountObj => Current.Object.GetWidget<Text>("LifeImgBtn/Count");
        public static Text keyCountObj => Current.Object.GetWidget<Text>("KeyImgBtn/Count");
        public static Text coinCountObj => Current.Object.GetWidget<Text>("CoinImgBtn/Count");
        public static SceneObject ShopBackButton => Current.Object.GetWidget("ShopBackButton");
        public static SceneObject NativeAdGameBtn => Current.Object.GetWidget("GG_BtnObj");

        // The ! has no effect at run time: if the dialog has no ClipPlayer, the caller receives
        // null.
        public static ClipPlayer notEnoughAlertAnim => Private.missingAmountDialog(Current).Get<ClipPlayer>()!;
        public static Text LaterTxt => Private.missingAmountDialog(Current).GetWidget<Text>("LaterBtn/Text");
        public static SceneObject terrain => Screens.TownObject;
        public float timeVal => (float)CurrentTime.GetSecondsSince2017();

        /// <summary>Returns the difference between two times in seconds as text, such as "23:58:20". A negative difference counts as 0.</summary>
        public static string getgetTimeStringFromMinutes(double refInterval, double secondsVal) =>
            RemainingTime.FormatHoursMinutesAndSeconds(refInterval - secondsVal);

        /// <summary>Does nothing, because the panel translates its texts itself.</summary>
        public void ChangeShopLanguage() { }

        // Has the same effect as assigning currentTab: it stores the tab without switching the
        // display.
        public static void SetCurrentTab(int val) => Private.CurrentTab(Current) = ToTab(val);
        public static int getCurrentTab() => (int)Current.CurrentTab;

        /// <summary>Opens the Free tab without a sound, for players who come from a race.</summary>
        public void FreebtnEvent_MP() => SwitchToTab(screen, ShopTab.FreeRewards);

        /// <summary>Does nothing, because its button is never shown.</summary>
        public void GG_Event(string unitId) { }
    }

    /// <summary>
    /// Looked up on each use, so static members don't keep a panel that has since been replaced.
    /// </summary>
    private static ShopScreen Current => UnusedComponents.PanelOrUnused<ShopScreen>();
    /// <summary>
    /// Stands in for the reward coins while there is no game. It is static, so a value written to
    /// it stays until the next write.
    /// </summary>
    private static int unusedRewardCoins;

    /// <summary>
    /// Shared by BoostbtnEvent and FreebtnEvent_MP, the two ways to change tabs without a sound.
    /// </summary>
    private static void SwitchToTab(ShopScreen screen, ShopTab tab)
    {
        // Private.SwitchToTab is the panel's method and not this helper. The test compares with
        // the stored tab, so a switch to the current one is skipped.
        if (screen.CurrentTab != tab) Private.SwitchToTab(screen, tab);
    }

    // Unknown numbers open the tab with the upgrades.
    private static ShopTab ToTab(int tab) => tab == (int)ShopTab.FreeRewards ? ShopTab.FreeRewards : ShopTab.Upgrades;

    /// <summary>
    /// Binds by name to members of several classes; the first parameter names the class that is
    /// searched, without its base classes. A changed name or type on the other side still compiles
    /// but throws at the first call, so each accessor must be updated together with its member.
    /// </summary>
    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref int cancelledVideoCooldownMinutes(ShopVideo owner);
        [UnsafeAccessor(Field)] public static extern ref Widget coinIcon(ShopScreen owner);
        [UnsafeAccessor(Field)] public static extern ref int cooldownMinutes(ShopVideo owner);
        /// <summary>
        /// An auto-property keeps its value in a field with this generated name. Giving CurrentTab
        /// a hand-written field would break the accessor.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<CurrentTab>k__BackingField")] public static extern ref ShopTab CurrentTab(ShopScreen owner);
        [UnsafeAccessor(Field)] public static extern ref Widget freeRewardList(ShopScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject freeTabContent(ShopScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject freeTabCover(ShopScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject freeTabHeading(ShopScreen owner);
        [UnsafeAccessor(Method)] public static extern int get_VisitRewardIntervalSeconds(MoreGamesVisits owner);
        [UnsafeAccessor(Method)] public static extern int GetCooldownSeconds(ShareRewards owner, ShareChannel channel);
        /// <summary>
        /// The return type is part of the match, so it must be exactly the type that FreeRewardRows
        /// declares.
        /// </summary>
        [UnsafeAccessor(Method)] public static extern FreeRewardRows.RewardWidgets GetRewardWidgets(FreeRewardRows owner, FreeReward reward);
        [UnsafeAccessor(Method)] public static extern SceneObject GetRow(FreeRewardRows owner, FreeReward reward);
        [UnsafeAccessor(Method)] public static extern void HideMissingAmountDialog(ShopScreen owner);
        [UnsafeAccessor(Field)] public static extern ref bool isListSliding(ShopScreen owner);
        /// <summary>
        /// Writing through this ref bypasses the property's setter, so code placed in that setter
        /// would not run.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<IsVideoAvailable>k__BackingField")] public static extern ref bool IsVideoAvailable(ShopVideo owner);
        [UnsafeAccessor(Field)] public static extern ref Widget keyIcon(ShopScreen owner);
        [UnsafeAccessor(Field)] public static extern ref int[] levelsByKind(OwnedUpgrades owner);
        [UnsafeAccessor(Field)] public static extern ref Widget lifeIcon(ShopScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject likePage(ShopScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject missingAmountDialog(ShopScreen owner);
        [UnsafeAccessor(Field)] public static extern ref Text missingAmountText(ShopScreen owner);
        [UnsafeAccessor(Field)] public static extern ref int moreGamesRewardCoins(FreeRewardRows owner);
        [UnsafeAccessor(Method)] public static extern void OpenMoreGames(FreeRewardRows owner);
        [UnsafeAccessor(Field)] public static extern ref RewardAnimation paymentAnimation(ShopScreen owner);
        [UnsafeAccessor(Method)] public static extern void ShowRowTexts(ShopScreen owner);
        [UnsafeAccessor(Field)] public static extern ref float slideDurationSeconds(ShopScreen owner);
        [UnsafeAccessor(Field)] public static extern ref float slideElapsedSeconds(ShopScreen owner);
        [UnsafeAccessor(Field)] public static extern ref float slideEndY(ShopScreen owner);
        /// <summary>
        /// Parameter types and their order must match the panel's method, but the parameter names
        /// are free.
        /// </summary>
        [UnsafeAccessor(Method)] public static extern void SlideInTab(ShopScreen owner, ShopTab tab, float startY, float endY, float durationSeconds);
        [UnsafeAccessor(Field)] public static extern ref float slideStartY(ShopScreen owner);
        [UnsafeAccessor(Method)] public static extern void SwitchToTab(ShopScreen owner, ShopTab tab);
        [UnsafeAccessor(Field)] public static extern ref Widget upgradeList(ShopScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject upgradeTabContent(ShopScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject upgradeTabCover(ShopScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject upgradeTabHeading(ShopScreen owner);
        [UnsafeAccessor(Field)] public static extern ref int videoRewardCoins(FreeRewardRows owner);
        [UnsafeAccessor(Field)] public static extern ref bool wasVideoStarted(ShopVideo owner);
        [UnsafeAccessor(Field)] public static extern ref bool wasVideoWatched(ShopVideo owner);
    }
}
