/*
 * Builds one tab per daily challenge and one more that counts down to the next challenge. The tabs
 * are created on opening, rebuilt when the number of challenges changes and removed on closing;
 * the first tab belongs to the screen and serves as the template for the copies. A tap either
 * starts the challenge of its tab or claims the prize, which changes the look of the tab and lets
 * the prize fly to its counter. Scrolling to the newest challenge waits for the late frame step,
 * after the tabs exist.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Screen with the list of daily challenges. The player can start a challenge, and collect the prize of a won challenge.</summary>
public sealed class DailyChallengesScreen : PanelComponent
{
    private const float MinFreeHeightForPresents = 110; // leaves the lower half of the picture free

    private static readonly Color unclaimedChallengeColor = new(1, 0.92f, 0.016f);

    public Picture? TabBackground, ClaimedTabBackground, GiftBox1, GiftBox2, GiftBox3, CoinPicture, LifePicture, SpinPicture;
    public Font? PrizeFont;

    private SceneObject challengeTabList = null!, firstChallengeTab = null!;
    /// <summary>
    /// Holds the tabs after the first one: the remaining challenges and the countdown. Its length
    /// therefore equals the number of challenges, which FrameStep uses to notice a new one. With
    /// three challenges, tabs 1 and 2 show challenges and tab 3 the countdown; with none, the list
    /// is empty and the first tab counts down.
    /// </summary>
    private List<SceneObject> copiedChallengeTabs = [];
    private RewardAnimation prizeAnimation = null!;
    /// <summary>
    /// Belongs to whichever tab shows the countdown at the moment, so each rebuild of the list sets
    /// it again.
    /// </summary>
    private Text nextChallengeCountdownText = null!;

    /// <summary>
    /// The index of the challenge that the player tapped last, or 0 after a visit to the home screen. If it is 0, the list opens at its end,
    /// otherwise at its previous scroll position.
    /// </summary>
    private int lastTappedChallengeIndex;

    /// <summary>Whether the list still has to scroll to its end, where the newest challenge is.</summary>
    private bool mustScrollToNewestChallenge = true;

    private ScrollView scrollView = null!;
    private Image presents = null!;

    private static IReadOnlyList<DailyChallenge> Challenges => Levels.DailyChallenges.All;

    /// <summary>Opens the screen from the home screen.</summary>
    internal static void Open()
    {
        Screens.DailyChallengesScreen.lastTappedChallengeIndex = 0;
        Screens.ChangeScreen(GameScreen.DailyChallenges);
    }

    public override void OnCreated()
    {
        scrollView = Object.GetWidget<ScrollView>("DailyChallengesScroll");
        challengeTabList = scrollView.Object.GetWidget("Contents");
        presents = Object.GetWidget<Image>("Ground/Gifts");
        firstChallengeTab = challengeTabList.GetWidget("0");
        nextChallengeCountdownText = firstChallengeTab.GetWidget<Text>("NextTabOpenTime/Next_DC_Time");
        prizeAnimation = Object.Get<RewardAnimation>()!;
    }

    protected override void OnOpened()
    {
        prizeAnimation.Stop();
        // Keeps a scroll that is still pending from before, even if a challenge has been tapped
        // since.
        mustScrollToNewestChallenge |= lastTappedChallengeIndex == 0;
        CreateChallengeTabs();
    }

    protected override void OnClosed()
    {
        prizeAnimation.Stop();
        RemoveChallengeTabs();
    }

    public override void FrameStep()
    {
        string remainingTime = Levels.DailyChallenges.FormatTimeUntilNextChallenge();
        if (copiedChallengeTabs.Count != Challenges.Count) CreateChallengeTabs(); // a new challenge is available
        // Written after the possible rebuild, which moves the countdown to a new tab and destroys
        // the copy that showed it before.
        nextChallengeCountdownText.Value = remainingTime;
    }

    public override void LateFrameStep()
    {
        // Behind a long list, only small parts of the presents would be visible between the rows.
        presents.IsEnabled = scrollView.Size.Y - challengeTabList.Get<VerticalStack>()!.Size.Y > MinFreeHeightForPresents;
        // Without copied tabs there is nothing to scroll to. The flag then stays set, and the list
        // scrolls once the first challenge appears.
        if (!mustScrollToNewestChallenge || copiedChallengeTabs is not [.., var lastTab]) return;
        mustScrollToNewestChallenge = false;
        // The tabs may have been created in this frame, so their positions have to be computed
        // before scrolling to one of them.
        challengeTabList.Get<VerticalStack>()!.UpdateLayout();
        scrollView.ScrollTo(lastTab.Get<Widget>()!);
    }

    // ---- Tabs. Each challenge has a tab. An additional tab counts down to the next challenge.

    private void CreateChallengeTabs()
    {
        // Makes repeated calls harmless: the copies of the previous list would otherwise remain
        // beside the new ones.
        RemoveChallengeTabs();
        if (Challenges.Count == 0)
        {
            ShowCountdownInTab(firstChallengeTab);
            return;
        }
        ShowChallengeInTab(firstChallengeTab, 0);
        // Runs one step beyond the last challenge; that extra tab becomes the countdown.
        for (int i = 1; i <= Challenges.Count; i++)
        {
            SceneObject tab = firstChallengeTab.Copy(challengeTabList);
            tab.Name = $"{i}";
            copiedChallengeTabs.Add(tab);
            if (i < Challenges.Count) ShowChallengeInTab(tab, i);
            else ShowCountdownInTab(tab);
        }
    }

    private void RemoveChallengeTabs()
    {
        foreach (SceneObject tab in copiedChallengeTabs) tab.Destroy();
        copiedChallengeTabs = [];
    }

    private void ShowChallengeInTab(SceneObject tab, int challengeIndex)
    {
        DailyChallenge challenge = Challenges[challengeIndex];
        // The action is tied to this tab and this index, so it has to be set for each copy and
        // again after each rebuild.
        tab.Get<Button>()!.OnTap = () => StartChallengeOrClaimPrize(tab, challengeIndex);
        SetCountdownVisible(tab, false);
        tab.GetWidget<Text>("Days").Value = $"{ScreenTexts.Day}\n{challenge.Day}";
        tab.GetWidget<Text>("ChallengeName").Value = Levels.DailyChallenges.GetGoalText(challengeIndex);
        // The boxes alternate by index: challenge 0 gets the third box, 1 the first, 2 the second,
        // and 3 the third again.
        tab.GetWidget<Image>("Play/PlayImg").Picture = (challengeIndex % 3) switch { 1 => GiftBox1, 2 => GiftBox2, _ => GiftBox3 };
        tab.GetWidget<Text>("Claim/ClaimRewardCount").Value = $"+{challenge.PrizeAmount}";
        tab.GetWidget<Image>("Claim/ClaimImg").Picture = challenge.PrizeType switch
        {
            DailyPrizeType.Coin => CoinPicture,
            DailyPrizeType.Life => LifePicture,
            _ => SpinPicture,
        };
        ShowClaimState(tab, challenge);
    }

    private void ShowClaimState(SceneObject tab, DailyChallenge challenge)
    {
        // Exactly one of the three parts below is active: Play before the win, Claim until the
        // prize is collected, Claimed afterwards.
        bool isClaimed = challenge.IsWon && challenge.IsPrizeClaimed;
        tab.Get<Image>()!.Picture = isClaimed ? ClaimedTabBackground : TabBackground;
        tab.GetWidget<Text>("ChallengeName").Color = isClaimed ? Color.White : unclaimedChallengeColor;
        tab.GetWidget("Play").IsActive = !challenge.IsWon;
        tab.GetWidget("Claim").IsActive = challenge.IsWon && !challenge.IsPrizeClaimed;
        tab.GetWidget("Claimed").IsActive = isClaimed;
    }

    private void ShowCountdownInTab(SceneObject tab)
    {
        SetCountdownVisible(tab, true);
        // The tab may be a copy of a challenge tab or may have shown a challenge itself, so the
        // parts for its state have to be hidden explicitly.
        foreach (string widgetName in (string[])["Play", "Claim", "Claimed"]) tab.GetWidget(widgetName).IsActive = false;
        tab.Get<Image>()!.Picture = TabBackground;
        nextChallengeCountdownText = tab.GetWidget<Text>("NextTabOpenTime/Next_DC_Time");
    }

    private static void SetCountdownVisible(SceneObject tab, bool isVisible)
    {
        // A countdown tab must not react to taps, since no challenge belongs to it yet.
        tab.Get<Button>()!.AcceptsTaps = !isVisible;
        foreach (string widgetName in (string[])["TintLeft", "Days", "ChallengeName"]) tab.GetWidget(widgetName).IsActive = !isVisible;
        foreach (string widgetName in (string[])["TintRight", "NextTabOpenTime"]) tab.GetWidget(widgetName).IsActive = isVisible;
    }

    // ---- Taps

    private void StartChallengeOrClaimPrize(SceneObject tab, int challengeIndex)
    {
        // All tabs share one animation. Taps are ignored until it ends, so that a second prize
        // doesn't interrupt the first.
        if (prizeAnimation.IsPlaying) return;
        Sounds.PlayClick();
        lastTappedChallengeIndex = challengeIndex;
        // A won challenge whose prize has been collected starts again like one that has not been
        // won.
        if (Challenges[challengeIndex] is { IsWon: true, IsPrizeClaimed: false } wonChallenge) ClaimPrize(tab, wonChallenge);
        else RunStarter.StartDailyChallenge(challengeIndex);
    }

    private void ClaimPrize(SceneObject tab, DailyChallenge wonChallenge)
    {
        SceneObject prizeIcon = tab.GetWidget("Claim/ClaimImg");
        var startPosition = new Vector2(prizeIcon.Position.X, prizeIcon.Position.Y);
        // Claimed before the animation starts, so the claim doesn't depend on the animation, which
        // stops when the screen closes.
        Levels.DailyChallenges.ClaimPrize(wonChallenge);
        ShowClaimState(tab, wonChallenge);

        (Picture? picture, string counterPath, float curveOffsetX) = wonChallenge.PrizeType switch
        {
            DailyPrizeType.Coin => (Pictures.Coin, "CoinBg/Coin", 40f),
            DailyPrizeType.Life => (Pictures.Life, "LifeBg/Heart", -40),
            _ => (Pictures.LuckyWheel, "LuckyBg/LuckyWheel", -40),
        };
        Vector3 counterPosition = Object.GetWidget(counterPath).Position;
        // Bends the path of the prize by moving its middle point away from the start: 40 units to
        // one side for coins and to the other for lives and spins, scaled to the size of the
        // layout.
        Vector2 curveOffset = new(LayoutUnits.ScaleX(curveOffsetX), LayoutUnits.ScaleY(-100));
        prizeAnimation.PlayWithText(
            startPosition, startPosition + curveOffset, new(counterPosition.X, counterPosition.Y), 1, 0.2f, picture, new(22), 1,
            $"+{wonChallenge.PrizeAmount}", PrizeFont, 0);
    }

    public void GoBack()
    {
        Screens.OpenHomeScreen();
        lastTappedChallengeIndex = 0;
    }

    // ---- Buttons beside the counters of lives, coins and spins. They open the shop.

    public void OpenShopForLives() => Screens.ShopScreen.OpenFreeRewards("AddLife");
    public void OpenShopForCoins() => Screens.ShopScreen.OpenFreeRewards("AddCoin");
    public void OpenShopForSpins() => Screens.ShopScreen.OpenFreeRewards("AddCoin");
}
