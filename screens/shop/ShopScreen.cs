using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

public enum ShopTab { Upgrades = 2, FreeRewards = 3 }

/// <summary>The shop. It has a tab with upgrades and one with free rewards.</summary>
public sealed class ShopScreen : PanelComponent
{
    private const string ItemListPath = "Scroll View/Viewport/Content";

    // When a tab opens, its list slides from a start position to y = 0.
    private const float ListSlideSeconds = 0.6f, UpgradeListStartY = 299, FreeRewardListStartY = 30;

    // A sliding list accepts taps from this distance to its final position on, because a tap then hits the intended row.
    private const float MaxTappableSlideOffset = 20;

    private static readonly Vector3 selectedTabHeadingScale = new(1.1f, 1.1f, 1);

    // Assigned in `content/panels/ShopScreenCanvas.panel`.
    public Font? PriceFont, CountdownFont;
    public Picture? AffordablePriceButton, TooExpensivePriceButton;

#nullable disable annotations
    private SceneObject upgradeTabContent, upgradeTabHeading, upgradeTabCover, freeTabContent, freeTabHeading, freeTabCover;
    private Widget upgradeList, freeRewardList, lifeIcon, keyIcon, coinIcon;
    private SceneObject missingAmountDialog, likePage;
    private Text missingAmountText;
    private RewardAnimation paymentAnimation;
#nullable restore annotations

    private UpgradeRow[] upgradeRows = [];

    private bool isListSliding;
    private float slideStartY, slideEndY, slideElapsedSeconds, slideDurationSeconds;

    /// <summary>The open tab, or while the shop is closed, the tab with which it opens.</summary>
    internal ShopTab CurrentTab { get; private set; } = ShopTab.Upgrades;

    internal bool IsFreeTabOpen => CurrentTab == ShopTab.FreeRewards;

    internal FreeRewardRows FreeRewardRows => field ??= new(this, Screens.ShopItems, Online, Sounds, Screens);

    public override void OnCreated()
    {
        upgradeTabContent = Object.GetWidget("BoostTab_Content");
        upgradeTabHeading = Object.GetWidget("BoostHeading");
        upgradeTabCover = Object.GetWidget("Brown_Boost");
        upgradeList = upgradeTabContent.GetWidget<Widget>(ItemListPath);
        freeTabContent = Object.GetWidget("FreeTab_Content");
        freeTabHeading = Object.GetWidget("FreeHeading");
        freeTabCover = Object.GetWidget("Brown_Free");
        freeRewardList = freeTabContent.GetWidget<Widget>(ItemListPath);
        lifeIcon = Object.GetWidget<Widget>("LifeImgBtn/LifeImg");
        keyIcon = Object.GetWidget<Widget>("KeyImgBtn/KeyImg");
        coinIcon = Object.GetWidget<Widget>("CoinImgBtn/CoinImg");
        missingAmountDialog = Object.GetWidget("NotEnoughAlert");
        missingAmountText = missingAmountDialog.GetWidget<Text>("Heading");
        likePage = Object.GetWidget("LikePageView");
        paymentAnimation = Object.Get<RewardAnimation>()!;
        upgradeList.IsBusy = freeRewardList.IsBusy = () => CouldTapHitWrongRow;
        CopyFirstRow(upgradeList.Object, Upgrade.All.Length);
        upgradeRows = [.. Enum.GetValues<UpgradeKind>().Select(kind =>
            new UpgradeRow(upgradeList.Object.Children[(int)kind], kind, this, Screens.ShopItems, Profile.OwnedUpgrades, Hero.Characters, Sounds))];
        FreeRewardRows.CreateRows(freeRewardList.Object);
    }

    /// <summary>Creates the rows of a list as copies of the first one.</summary>
    internal static void CopyFirstRow(SceneObject list, int rowCount)
    {
        for (int i = 1; i < rowCount; i++) list.Children[0].Copy(list).Name = i.ToString(CultureInfo.InvariantCulture);
    }

    protected override void OnOpened()
    {
        paymentAnimation.Stop();
        FreeRewardRows.LoadRemoteSettings();
        ShowRowTexts();
        ShowSelectedTab();
        Screens.MoreGamesPage.Hide();
    }

    protected override void OnClosed()
    {
        Online.ShopVideo.OnShopClosed();
        paymentAnimation.Stop();
        CancelAllCalls();
        missingAmountDialog.IsActive = false;
    }

    public override void FrameStep()
    {
        if (Screens.ShopItems.UpgradeItems.Count == 0) return;
        UpdateListPosition();
        foreach (UpgradeRow row in upgradeRows) row.Update();
        FreeRewardRows.UpdateRows();
    }

    private void ShowRowTexts()
    {
        foreach (UpgradeRow row in upgradeRows) row.ShowUpgrade();
        FreeRewardRows.ShowRewardTexts();
    }

    // ---- Tabs

    /// <summary>Chooses a tab and lets its list slide in.</summary>
    private void SlideInTab(ShopTab tab, float startY, float endY, float durationSeconds)
    {
        slideStartY = startY;
        slideEndY = endY;
        slideDurationSeconds = durationSeconds;
        slideElapsedSeconds = 0;
        isListSliding = true;
        CurrentTab = tab;
    }

    private void SlideInTab(ShopTab tab) => SlideInTab(tab, tab == ShopTab.FreeRewards ? FreeRewardListStartY : UpgradeListStartY, 0, ListSlideSeconds);

    /// <summary>Opens the shop on a tab.</summary>
    internal void Open(ShopTab tab)
    {
        SlideInTab(tab);
        Screens.ChangeScreen(GameScreen.Shop);
    }

    /// <summary>
    /// Opens the free rewards after a tap on a button of another screen. Analytics count all these buttons as buttons of the home screen.
    /// </summary>
    internal void OpenFreeRewards(string reportedButtonName)
    {
        Open(ShopTab.FreeRewards);
        Analytics.ReportButtonPress("HomeScreen", reportedButtonName);
    }

    public void ShowUpgrades() => OnTabTapped(ShopTab.Upgrades);

    public void ShowFreeRewards() => OnTabTapped(ShopTab.FreeRewards);

    private void OnTabTapped(ShopTab tab)
    {
        if (tab == CurrentTab) return;
        Sounds.PlayClick();
        SwitchToTab(tab);
    }

    private void SwitchToTab(ShopTab tab)
    {
        paymentAnimation.Stop();
        SlideInTab(tab);
        ShowSelectedTab();
    }

    private void ShowSelectedTab()
    {
        upgradeTabContent.IsActive = !IsFreeTabOpen;
        freeTabContent.IsActive = IsFreeTabOpen;
        upgradeTabCover.IsActive = IsFreeTabOpen;
        freeTabCover.IsActive = !IsFreeTabOpen;
        upgradeTabHeading.LocalScale = IsFreeTabOpen ? Vector3.One : selectedTabHeadingScale;
        freeTabHeading.LocalScale = IsFreeTabOpen ? selectedTabHeadingScale : Vector3.One;
    }

    // Whether the list is still so far from its final position that a tap could hit the wrong row.
    private bool CouldTapHitWrongRow =>
        isListSliding && MathF.Abs(slideEndY - slideStartY) * (1 - slideElapsedSeconds / slideDurationSeconds) > MaxTappableSlideOffset;

    private void UpdateListPosition()
    {
        if (!isListSliding) return;
        slideElapsedSeconds += Clock.DeltaTime;
        float progress = slideElapsedSeconds / slideDurationSeconds;
        SceneObject list = (IsFreeTabOpen ? freeRewardList : upgradeList).Object;
        list.LocalPosition = list.LocalPosition with { Y = float.Lerp(slideStartY, slideEndY, Math.Clamp(progress, 0, 1)), Z = 0 };
        if (progress > 1)
        {
            isListSliding = false;
            slideElapsedSeconds = 0;
        }
    }

    // ---- Payments

    internal void StopPaymentAnimation() => paymentAnimation.Stop();

    /// <summary>Animates a payment: pictures of the currency fly from its counter to the button.</summary>
    internal void AnimatePayment(Currency currency, Widget button)
    {
        (Widget counter, Picture? picture, float curveOffsetX) = currency switch
        {
            Currency.Coin => (coinIcon, Pictures.Coin, -100f),
            Currency.Key => (keyIcon, Pictures.Key, -40),
            _ => (lifeIcon, Pictures.Life, -40),
        };
        Vector2 counterPosition = counter.GetScreenPosition();
        paymentAnimation.Play(
            counterPosition, counterPosition + new Vector2(curveOffsetX, -30), button.GetScreenPosition(), 1, 0.2f, picture, new(35), 10, 0);
    }

    // ---- Dialog for a player who can't pay

    internal void ShowMissingAmount(Currency currency, int price)
    {
        missingAmountText.Value = InsufficientFundsDialog.FormatMissingAmount(currency, Wallet.GetMissingAmount(currency, price));
        missingAmountDialog.IsActive = true;
    }

    public void CloseMissingAmountDialog() => CloseWithAnimation(missingAmountDialog, HideMissingAmountDialog);
    private void HideMissingAmountDialog() => missingAmountDialog.IsActive = false;

    // ---- Closing

    public void CloseLikePage()
    {
        Online.PageView.Close();
        likePage.IsActive = false;
    }

    /// <summary>Closes the shop and returns to the previous screen.</summary>
    public void Close()
    {
        Hide(); // necessary if a program that uses the old names (given/) has shown the shop without changing the screen
        Screens.GoBack();
    }
}
