/*
 * Shows the daily challenges as a scrolling column of tabs and handles taps on them. OnShown
 * builds the column by copying one template tab, FrameStep rebuilds it when the number of
 * challenges changes, and AfterStep scrolls to the end when that is pending. A tab's name links it
 * to its challenge, so a tap can be traced back to an index and leads either to a claimed prize or
 * to a run. The tabs and the last tapped index are static, and the home screen resets that index
 * before it opens this screen.
 */
using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Screen with the list of daily challenges. The player can start a challenge, and collect the prize of a won challenge.</summary>
public sealed partial class DailyChallengeScreenEvents : Component
{
    private static readonly Color yellow = new(1, 0.92f, 0.016f);

    /// <summary>
    /// The template tab shows challenge 0 itself and stays in place when the copies are destroyed.
    /// </summary>
    public static SceneObject DailyChallengeTab = null!, ParentForDailyChallengeCloneTab = null!;
    /// <summary>
    /// Holds only the copies, not the template. After a build, its count equals the number of
    /// challenges: with 3 challenges, the copies are "1", "2" and the countdown tab "3".
    /// </summary>
    public static List<SceneObject> DailyChallengeTabCloned = [];
    public static QEL_CollectionAnim pDailyAnim = null!;

    /// <summary>
    /// The index of the challenge that the player tapped last, or 0 after a visit to the home screen. If it is 0, the list opens at its end,
    /// otherwise at its previous scroll position.
    /// </summary>
    public static int prevSceneObjNo;

    public Picture? DC_BlueBg, DC_TintBg, GiftBox1, GiftBox2, GiftBox3, ClaimCoin, ClaimLife, ClaimSpin;
    public Font? DailyChallengeRewardFont;
    /// <summary>
    /// The countdown text of the tab that currently counts down. Each rebuild points it to another
    /// tab's text.
    /// </summary>
    public Text NextDC_Time = null!;

    /// <summary>Whether the list still has to scroll to its end, where the newest challenge is.</summary>
    public bool adjustScroll = true;

    private ScrollView scrollView = null!;

    private static QEL_Hero Hero => QEL_GameView.pHero;

    private static List<QEL_DailyChallengeDatas> Challenges => Hero.pQEL_DailyChallenge;

    public override void OnCreated()
    {
        prevSceneObjNo = 0;
        scrollView = Object.GetWidget<ScrollView>("DailyChallengesScroll");
        ParentForDailyChallengeCloneTab = scrollView.Object.GetWidget("Contents");
        // The template must be called "0" in the scene, because a tap reads the challenge's index
        // from the name.
        DailyChallengeTab = ParentForDailyChallengeCloneTab.GetWidget("0");
        NextDC_Time = DailyChallengeTab.GetWidget<Text>("NextTabOpenTime/Next_DC_Time");
        pDailyAnim = Object.Get<QEL_CollectionAnim>()!;
    }

    public override void OnShown()
    {
        pDailyAnim.HideCanvas();
        if (!QEL_GameView.Inst_Canvas) return;
        // Uses |= so that a scroll that is still pending from an earlier visit isn't cancelled.
        adjustScroll |= prevSceneObjNo == 0;
        CreateChallengeTabs();
    }

    public override void OnHidden()
    {
        pDailyAnim.HideCanvas();
        RemoveChallengeTabs();
    }

    public override void FrameStep()
    {
        string remainingTime = Hero.getRemainingTimeFor_DailyChallenge();
        // The comparison works because the countdown tab makes up for the template, which isn't in
        // the list. The rebuild has to come before the next line, as it replaces the text that
        // receives the time.
        if (DailyChallengeTabCloned.Count != Challenges.Count) CreateChallengeTabs(); // a new challenge is available
        NextDC_Time.Value = remainingTime;
    }

    public override void AfterStep()
    {
        // Without challenges there are no copies, so the pattern doesn't match and the request
        // stays pending until a tab has been added.
        if (!adjustScroll || DailyChallengeTabCloned is not [.., var lastTab]) return;
        adjustScroll = false;
        // The new tabs need their places in the column before the scroll view can find the last
        // one.
        ParentForDailyChallengeCloneTab.Get<VerticalStack>()!.UpdateLayout();
        scrollView.ScrollTo(lastTab.Get<Widget>()!);
    }

    // ---- Tabs. Each challenge has a tab, whose name is the index of the challenge. An additional tab counts down to the next challenge.

    private void CreateChallengeTabs()
    {
        // Copies from an earlier build would otherwise stay in the column as duplicates and upset
        // the count that FrameStep compares.
        RemoveChallengeTabs();
        if (Challenges.Count == 0)
        {
            ShowCountdownInTab(DailyChallengeTab);
            return;
        }
        ShowChallengeInTab(DailyChallengeTab, 0);
        // Runs one step beyond the last index. That extra tab is the countdown.
        for (int i = 1; i <= Challenges.Count; i++)
        {
            // The copy starts with what the template shows at this moment, which is challenge 0.
            // The two methods below must therefore set everything that can differ between tabs.
            SceneObject tab = DailyChallengeTab.Copy(ParentForDailyChallengeCloneTab);
            tab.Name = $"{i}";
            DailyChallengeTabCloned.Add(tab);
            if (i < Challenges.Count) ShowChallengeInTab(tab, i);
            else ShowCountdownInTab(tab);
        }
    }

    private static void RemoveChallengeTabs()
    {
        foreach (SceneObject tab in DailyChallengeTabCloned) tab.Destroy();
        DailyChallengeTabCloned = [];
    }

    /// <summary>
    /// The index must be below the number of challenges. Also used for the template, which may have
    /// shown the countdown before, so the hidden widgets are switched on again.
    /// </summary>
    private void ShowChallengeInTab(SceneObject tab, int challengeIndex)
    {
        QEL_DailyChallengeDatas challenge = Challenges[challengeIndex];
        SetCountdownVisible(tab, false);
        tab.GetWidget<Text>("Days").Value = $"{QEL_Constants.Day}\n{challenge.nDay}";
        tab.GetWidget<Text>("ChallengeName").Value = Hero.GetDailyGoalText(challengeIndex);
        // The boxes repeat every three tabs: indices 0, 1, 2, 3 get GiftBox3, GiftBox1, GiftBox2,
        // GiftBox3.
        tab.GetWidget<Image>("Play/PlayImg").Picture = (challengeIndex % 3) switch { 1 => GiftBox1, 2 => GiftBox2, _ => GiftBox3 };
        tab.GetWidget<Text>("Claim/ClaimRewardCount").Value = $"+{challenge.nRewardCount}";
        tab.GetWidget<Image>("Claim/ClaimImg").Picture = (DailyChallenge_RewardType)challenge.nRewardType switch
        {
            DailyChallenge_RewardType.Coin => ClaimCoin,
            DailyChallenge_RewardType.Life => ClaimLife,
            _ => ClaimSpin,
        };
        ShowClaimState(tab, challenge);
    }

    /// <summary>
    /// Exactly one of the three widgets is visible: Play until the challenge is finished, Claim
    /// until the prize is collected, then Claimed.
    /// </summary>
    private void ShowClaimState(SceneObject tab, QEL_DailyChallengeDatas challenge)
    {
        bool isClaimed = challenge.bFinished && challenge.bClaimed;
        tab.Get<Image>()!.Picture = isClaimed ? DC_TintBg : DC_BlueBg;
        tab.GetWidget<Text>("ChallengeName").Color = isClaimed ? Color.White : yellow;
        tab.GetWidget("Play").IsActive = !challenge.bFinished;
        tab.GetWidget("Claim").IsActive = challenge.bFinished && !challenge.bClaimed;
        tab.GetWidget("Claimed").IsActive = isClaimed;
    }

    private void ShowCountdownInTab(SceneObject tab)
    {
        SetCountdownVisible(tab, true);
        foreach (string widgetName in (string[])["Play", "Claim", "Claimed"]) tab.GetWidget(widgetName).IsActive = false;
        tab.Get<Image>()!.Picture = DC_BlueBg;
        // From now on, FrameStep writes the remaining time into this tab.
        NextDC_Time = tab.GetWidget<Text>("NextTabOpenTime/Next_DC_Time");
    }

    private static void SetCountdownVisible(SceneObject tab, bool isVisible)
    {
        tab.Get<Button>()!.AcceptsTaps = !isVisible;
        foreach (string widgetName in (string[])["TintLeft", "Days", "ChallengeName"]) tab.GetWidget(widgetName).IsActive = !isVisible;
        foreach (string widgetName in (string[])["TintRight", "NextTabOpenTime"]) tab.GetWidget(widgetName).IsActive = isVisible;
    }

    // ---- Taps

    public void DailyChallengeTabBtnClick()
    {
        // Taps are ignored while a prize is still flying to its counter.
        if (pDailyAnim.bCollectAnim || TapDispatcher.LastTouchedButton is not { } tab) return;
        // The countdown tab's name equals the number of challenges, so this check rejects it too.
        if (!int.TryParse(tab.Name, CultureInfo.InvariantCulture, out int challengeIndex) || challengeIndex >= Challenges.Count) return;

        Hero.PlayClickSound();
        prevSceneObjNo = challengeIndex;
        if (Challenges[challengeIndex] is { bFinished: true, bClaimed: false } wonChallenge) ClaimPrize(tab, wonChallenge);
        else StartChallenge(challengeIndex);
    }

    private void ClaimPrize(SceneObject tab, QEL_DailyChallengeDatas wonChallenge)
    {
        SceneObject prizeIcon = tab.GetWidget("Claim/ClaimImg");
        var startPosition = new Vector2(prizeIcon.Position.X, prizeIcon.Position.Y);
        Hero.ClaimDailyPrize(wonChallenge);
        // Refreshes only this tab from the challenge's flags. The column isn't rebuilt, so it
        // keeps its scroll position.
        ShowClaimState(tab, wonChallenge);

        (Picture? picture, string counterPath, float curveOffsetX) = (DailyChallenge_RewardType)wonChallenge.nRewardType switch
        {
            DailyChallenge_RewardType.Coin => (Hero.Coin_Img, "CoinBg/Coin", 40f),
            DailyChallenge_RewardType.Life => (Hero.Life_Img, "LifeBg/Heart", -40),
            _ => (Hero.LuckyWheel_Img, "LuckyBg/LuckyWheel", -40),
        };
        Vector3 counterPosition = Object.GetWidget(counterPath).Position;
        // Bends the flight sideways, to the right for coins and to the left for other prizes. At a
        // scale of 1, a coin starting at (300, 500) is led by way of (340, 400).
        Vector2 curveOffset = new(QEL_UIcommonFunc.ScaleX(curveOffsetX), QEL_UIcommonFunc.ScaleY(-100));
        pDailyAnim.SetCanvas_CollectionAnimDataWithText(
            startPosition, startPosition + curveOffset, new(counterPosition.X, counterPosition.Y), 1, 0.2f, picture, 22, 22, 1,
            $"+{wonChallenge.nRewardCount}", DailyChallengeRewardFont, 0);
    }

    private void StartChallenge(int challengeIndex)
    {
        // The mode and the index are set before mission_ButtonEvents is called, so that they
        // already apply when the run is prepared.
        QEL_GameView.bDailyChallenge = true;
        QEL_GameView.nDailyChallengeCurIndex = challengeIndex;
        Object.IsActive = false;
        QEL_GameView.mission_ButtonEvents(challengeIndex);
    }

    public void HS_DailyChallengeBack(bool sound)
    {
        if (sound) Hero.PlayClickSound();
        Object.IsActive = false;
        QEL_GameView.homeScreenButtonEvents();
        // Makes the list open at its end on the next visit.
        prevSceneObjNo = 0;
    }

    // ---- Buttons beside the counters of lives, coins and spins. They open the shop.

    public void DC_Life() => ShopScreenManager.OpenFreeRewards(Object, "AddLife");
    public void DC_Coin() => ShopScreenManager.OpenFreeRewards(Object, "AddCoin");
    public void DC_LuckyWheel() => ShopScreenManager.OpenFreeRewards(Object, "AddCoin");
}
