using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

public enum ShopScreenTab { BOOSTTAB = 2, FREETAB = 3 }

/// <summary>The shop. It has a tab with upgrades and one with free rewards.</summary>
public sealed partial class ShopScreenManager : Component
{
    private const string ListPath = "Scroll View/Viewport/Content";

    // When a tab opens, its list slides from a start position to y = 0.
    private const float TabSlideSeconds = 0.6f, BoostTabStartY = 299, FreeTabStartY = 30;

    // A sliding list accepts taps from this distance to its final position on, because a tap then hits the intended row.
    private const float MaxTappableSlideOffset = 20;

    private static readonly Vector3 selectedHeadingScale = new(1.1f, 1.1f, 1);

#nullable disable annotations
    public static Text notEnoughAlert_Heading;
    public static SceneObject boostContent, freeContent, notEnoughAlert, boostHeadingOBJ, freeHeadingOBJ, likeWebView;
    public static SceneObject Brw_Boost, Brw_free;
    public static Widget lifeCountRT, keyCountRT, coinCountRT, BoostScrollRT, FreeScrollRT;
    public static QEL_GameView gameViewShopObj;
    public static QEL_CollectionAnim pCoinAnim;
#nullable restore annotations

    /// <summary>The open tab, or while the shop is closed, the tab with which it opens.</summary>
    public static int currentTab = (int)ShopScreenTab.BOOSTTAB;

    /// <summary>Whether the list of the open tab is sliding in.</summary>
    public static bool isScrolling;
    public static float srcY, destY, scrollTimer, scrollDuration;
    public static int scrollInTabVal;

    private static QEL_Hero Hero => QEL_GameView.pHero;
    private static bool IsFreeTabOpen => currentTab == (int)ShopScreenTab.FREETAB;

    public override void OnCreated()
    {
        boostContent = Object.GetWidget("BoostTab_Content");
        boostHeadingOBJ = Object.GetWidget("BoostHeading");
        Brw_Boost = Object.GetWidget("Brown_Boost");
        BoostScrollRT = boostContent.GetWidget<Widget>(ListPath);
        freeContent = Object.GetWidget("FreeTab_Content");
        freeHeadingOBJ = Object.GetWidget("FreeHeading");
        Brw_free = Object.GetWidget("Brown_Free");
        FreeScrollRT = freeContent.GetWidget<Widget>(ListPath);
        lifeCountRT = Object.GetWidget<Widget>("LifeImgBtn/LifeImg");
        keyCountRT = Object.GetWidget<Widget>("KeyImgBtn/KeyImg");
        coinCountRT = Object.GetWidget<Widget>("CoinImgBtn/CoinImg");
        notEnoughAlert = Object.GetWidget("NotEnoughAlert");
        notEnoughAlert_Heading = notEnoughAlert.GetWidget<Text>("Heading");
        likeWebView = Object.GetWidget("LikePageView");
        pCoinAnim = Object.Get<QEL_CollectionAnim>()!;
        gameViewShopObj = QEL_GameView.inst;
        currentTab = (int)ShopScreenTab.BOOSTTAB;
        BoostScrollRT.IsBusy = FreeScrollRT.IsBusy = static () => IsListFarFromPlace;
        CreateListRows(BoostScrollRT.Object, Upgrade.All.Length);
        AddLevelNotches();
        BlockPriceButtonsWhileGlowing();
        PrepareRewardRows();
    }

    // Creates the rows of a list as copies of the first one.
    private static void CreateListRows(SceneObject list, int rowCount)
    {
        for (int i = 1; i < rowCount; i++) list.Children[0].Copy(list).Name = i.ToString(CultureInfo.InvariantCulture);
    }

    public override void OnShown()
    {
        pCoinAnim.HideCanvas();
        if (Hero.pPurchaseItemsData_Boost.Count == 0) return; // the panel is still being created
        FirebaseValueChecking();
        InitPricesAndValues();
        if (!IsFreeTabOpen) currentTab = (int)ShopScreenTab.BOOSTTAB;
        ShowSelectedTab();
        QEL_GameView.SetVisible(QEL_GameView.MoreGamesCanvas, false);
    }

    public override void OnHidden()
    {
        rewardVideoFromShop = false;
        pCoinAnim.HideCanvas();
        CancelAllCalls();
        notEnoughAlert.IsActive = false;
    }

    public override void FrameStep()
    {
        if (Hero.pPurchaseItemsData_Boost.Count == 0) return;
        UpdateListPosition();
        UpdateLevelBars();
        UpdateRewardRows();
    }

    public void InitPricesAndValues()
    {
        for (int i = 0; i < Hero.pPurchaseItemsData_Boost.Count; i++) ShowUpgrade(i);
        ShowRewardTexts();
    }

    // ---- Tabs

    /// <summary>Chooses a tab and lets its list slide in.</summary>
    public static void setScrollValInTab(float src, float dest, float duration, int tabVal)
    {
        srcY = src;
        destY = dest;
        scrollDuration = duration;
        scrollTimer = 0;
        isScrolling = true;
        currentTab = scrollInTabVal = tabVal;
    }

    private static void SelectTabAndSlideIn(ShopScreenTab tab) =>
        setScrollValInTab(tab == ShopScreenTab.FREETAB ? FreeTabStartY : BoostTabStartY, 0, TabSlideSeconds, (int)tab);

    /// <summary>Opens the shop on a tab.</summary>
    internal static void OpenShop(ShopScreenTab tab)
    {
        SelectTabAndSlideIn(tab);
        QEL_GameView.setScreenMode(ScreenModes.Screen_PurchaseScreen);
        QEL_GameView.SetVisible(QEL_GameView.ShopScreenCanvas, true);
    }

    /// <summary>
    /// Opens the free rewards after a tap on a button of another screen, and hides that screen. Analytics count all these buttons as buttons of the home
    /// screen.
    /// </summary>
    internal static void OpenFreeRewards(SceneObject previousPanel, string reportedButtonName)
    {
        Hero.PlayClickSound();
        previousPanel.IsActive = false;
        OpenShop(ShopScreenTab.FREETAB);
        Hero.post_Analytics_Screen_Button_Datas("HomeScreen", reportedButtonName, true);
    }

    public void BoostbtnEvent(bool bSound) => SwitchToTab(ShopScreenTab.BOOSTTAB, bSound);

    public void FreebtnEvent() => SwitchToTab(ShopScreenTab.FREETAB, playSound: true);

    private static void SwitchToTab(ShopScreenTab tab, bool playSound)
    {
        if (currentTab == (int)tab) return;
        pCoinAnim.HideCanvas();
        SelectTabAndSlideIn(tab);
        if (playSound) Hero.PlayClickSound();
        ShowSelectedTab();
    }

    private static void ShowSelectedTab()
    {
        boostContent.IsActive = !IsFreeTabOpen;
        freeContent.IsActive = IsFreeTabOpen;
        Brw_Boost.IsActive = IsFreeTabOpen;
        Brw_free.IsActive = !IsFreeTabOpen;
        boostHeadingOBJ.LocalScale = IsFreeTabOpen ? Vector3.One : selectedHeadingScale;
        freeHeadingOBJ.LocalScale = IsFreeTabOpen ? selectedHeadingScale : Vector3.One;
    }

    // Whether the list is still so far from its final position that a tap could hit the wrong row.
    private static bool IsListFarFromPlace => isScrolling && MathF.Abs(destY - srcY) * (1 - scrollTimer / scrollDuration) > MaxTappableSlideOffset;

    private static void UpdateListPosition()
    {
        if (!isScrolling) return;
        scrollTimer += Clock.DeltaTime;
        float progress = scrollTimer / scrollDuration;
        SceneObject list = (scrollInTabVal == (int)ShopScreenTab.FREETAB ? FreeScrollRT : BoostScrollRT).Object;
        list.LocalPosition = list.LocalPosition with { Y = float.Lerp(srcY, destY, Math.Clamp(progress, 0, 1)), Z = 0 };
        if (progress > 1)
        {
            isScrolling = false;
            scrollTimer = 0;
        }
    }

    // ---- Taps

    /// <summary>Handles the button of a row in either tab.</summary>
    public void ShopBtnClick()
    {
        if (TapDispatcher.LastTouchedButton?.Parent is not { } row) return;
        if (!int.TryParse(row.Name, NumberStyles.None, CultureInfo.InvariantCulture, out int rowIndex)) return;
        pCoinAnim.HideCanvas();
        if (IsFreeTabOpen) OnRewardTapped(rowIndex);
        else BuyUpgradeLevel(rowIndex);
    }

    // ---- Dialog for a player who can't pay

    public void ShowNotEnoughAlert() => notEnoughAlert.IsActive = true;

    public void CloseNotEnoughAlert() => DialogAnimation.Close(this, notEnoughAlert, closeAlertAfterTime, playsSound: true);
    public void closeAlertAfterTime() => notEnoughAlert.IsActive = false;

    // ---- Closing

    /// <summary>Closes the shop and returns to the previous screen.</summary>
    public void ShopBackBtnEvent(bool canplaysound)
    {
        if (canplaysound) Hero.PlayClickSound();
        Object.IsActive = false;
        var previousScreen = (ScreenModes)QEL_GameView.nPrevScreenMode;
        bool isPreviousScreenCurrent = previousScreen == QEL_GameView.CurrentScreen;

        if (ScreenProperties.GetProperties(previousScreen).IsRaceScreen) QEL_GameView.MultiplayerButtonEvent();
        else if (previousScreen == ScreenModes.Screen_PauseScreen || QEL_Hero.bPauseButton) QEL_GameView.ReturnToPauseDialog();
        else if (!isPreviousScreenCurrent) ReturnToScreen(previousScreen);
        else if (previousScreen == ScreenModes.Screen_PurchaseScreen) QEL_GameView.homeScreenButtonEvents(); // the player has opened the wheel from the shop
        else ReturnToScreen((ScreenModes)QEL_GameView.nBeforePrevScreenMode);
    }

    private static void ReturnToScreen(ScreenModes screen)
    {
        QEL_GameView.setScreenMode(screen);
        if (QEL_GameView.bLuckyWheel)
        {
            QEL_GameView.setScreenMode(ScreenModes.Screen_HomeScreen);
            QEL_LuckyWheel.setLuckyWheelActive(true);
            QEL_GameView.LuckyWheel_Setup(true);
        }
        else if (screen == ScreenModes.Screen_HomeScreen) QEL_GameView.homeScreenButtonEvents();
        else if (screen == ScreenModes.Screen_Menu) QEL_GameView.SetVisible(QEL_GameView.MenuScreenCanvas, true);
        Hero.setActivitySpinner(false);
        Hero.pBezierAnimation_Group.Clear();
    }
}
