using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>The result screen of a race, with a row for each racer, the player's character and the reward.</summary>
public sealed partial class RaceResultScreen : PanelComponent
{
    private const float BadgeVisibleSeconds = 2, LeaderboardRequestDelaySeconds = 6, AdvertDelayAfterBannerSeconds = 4, AdvertDelaySeconds = 2;
    private const float RankBannerDelaySeconds = 1, LongRankBannerDelaySeconds = 1.25f;

    // The reward coins that fly to the coin counter.
    private const int FlyingCoinCount = 6;
    private const float FirstCoinDelaySeconds = 0.1f, NextCoinDelaySeconds = 0.065f;
    private const float CoinFlightSpeed = 0.72f, CoinFlightSeconds = 1 / (2 * CoinFlightSpeed);

    // The distance from the lower edge of the screen up to the Play button, and how far the banner and the texts are from the middle above it.
    private const float PlayButtonTopHeight = 92, MaxTextDistance = 34;

    private readonly SeededRandom random = SeededRandom.WithRandomSeed;
    private SceneObject rankBanner = null!, addedRewardBadge = null!, confetti = null!, notEnoughCoinsDialog = null!;
    private SceneObject signInButton = null!, leaderboardButton = null!;
    private readonly ScrollingLeaderboard scrollingLeaderboard = new();
    private Text raceStateText = null!, rewardText = null!;
    private Image textPlate = null!;
    private RaceResultCharacter character = null!;
    private ScheduledCall? hideBannerCall, hideRewardBadgeCall, leaderboardRequestCall;

    internal RaceResultList RacerList { get; private set; } = null!;

    private static PlayerLeague PlayerLeague => RaceManager.PlayerLeague;

    public override void OnCreated()
    {
        raceStateText = Object.GetWidget<Text>("Text_waitTime");
        rewardText = Object.GetWidget<Text>("Rewarded");
        textPlate = Object.GetWidget<Image>("TextPlate");
        rankBanner = Object.GetWidget("WinnerBg");
        addedRewardBadge = Object.GetWidget("AddReward");
        scrollingLeaderboard.FindWidgets(Object.GetWidget("Scroll View"));
        notEnoughCoinsDialog = Object.GetWidget("NotEnoughAlert");
        signInButton = Object.GetWidget("MP_ReqSignInBtn");
        leaderboardButton = Object.GetWidget("MP_LeaderBoardBtn");
        confetti = Object.GetWidget("Confetti");
        RacerList = Object.GetWidget<RaceResultList>("MasterObj");
        character = Object.GetWidget<RaceResultCharacter>("Figure");
    }

    protected override void OnOpened()
    {
        // Hide what the previous race has shown.
        character.SetCrown(rank: 0);
        ReadOnlySpan<SceneObject> oldResultWidgets =
            [rankBanner, confetti, addedRewardBadge, rewardText.Object, notEnoughCoinsDialog, leaderboardButton, signInButton];
        foreach (SceneObject widget in oldResultWidgets) widget.IsActive = false;

        raceStateText.Object.IsActive = textPlate.Object.IsActive = true;
        ShowRaceState();
        ShowPriceOfNextRace();
        SetSideButtonsVisible(true);
        UpdateLeaderboard();
        RaceManager.PlayerCharacter.DrawPanelBehindCharacter(Object);
    }

    private void SetSideButtonsVisible(bool areVisible) =>
        RaceSideButtons.ShowRandomButtons(Object, [30, 10, 60], areVisible, random.Next);

    protected override void OnClosed()
    {
        Object.Get<RewardAnimation>()?.Stop();
        RaceManager.PlayerCharacter.HideCharacterOfPanel(Object);
    }

    public override void FrameStep()
    {
        if (MustScheduleHiding(rankBanner, hideBannerCall)) hideBannerCall = CallAfter(BadgeVisibleSeconds, HideRankBanner);
        if (MustScheduleHiding(addedRewardBadge, hideRewardBadgeCall)) hideRewardBadgeCall = CallAfter(BadgeVisibleSeconds, HideRewardBadge);
        AdaptToList();
        ShowRaceState();
        scrollingLeaderboard.Update();
        bool canLeave = RaceManager.RaceEnd.IsRewardPaid, isSignedIn = GamesService.IsSignedIn();
        leaderboardButton.IsActive = canLeave && isSignedIn;
        signInButton.IsActive = canLeave && !isSignedIn;

        static bool MustScheduleHiding(SceneObject badge, ScheduledCall? hideCall) =>
            badge.IsActive && !badge.Get<ClipPlayer>()!.IsPlaying && hideCall is not { IsPending: true };
    }

    /// <summary>
    /// Places the character, the banner and the texts below the list of racers. In a wide window they have fixed places beside it.
    /// </summary>
    internal void AdaptToList()
    {
        character.UpdateSizeAndMood();
        Canvas canvas = Object.Get<Canvas>()!;
        if (canvas.HasSideSpace) return;
        float freeHeight = RacerList.HeightBelowBoard - PlayButtonTopHeight;
        float middle = PlayButtonTopHeight + freeHeight / 2, distance = Math.Min(MaxTextDistance, freeHeight / 5);
        rankBanner.Get<Widget>()!.Anchor = new(0.5f, (middle + distance) / canvas.Size.Y);
        foreach (Widget widget in (ReadOnlySpan<Widget>)[addedRewardBadge.Get<Widget>()!, raceStateText, rewardText, textPlate])
            widget.Anchor = new(0.5f, (middle - distance) / canvas.Size.Y);
    }

    // ---- The text about the state of the race: the remaining seconds, or that it has finished

    private const int RaceFinishedValue = -1;

    private readonly CachedText<int> raceStateTextBySecondsLeft = new(static seconds => seconds switch
    {
        RaceFinishedValue => ScreenTexts.RaceFinished,
        0 => ScreenTexts.FetchingResults,
        _ => $"{ScreenTexts.RaceEndsIn} {seconds}",
    });

    private void ShowRaceState()
    {
        if (RaceManager.Controller is not { } controller) return;

        int secondsLeft = RaceManager.RaceEnd.HaveAllRacersFinished ? RaceFinishedValue : (int)controller.SecondsUntilEnd;
        raceStateTextBySecondsLeft.ShowIfChanged(raceStateText, secondsLeft);
    }

    // ---- The reward

    // Shows the entry fee of the next race, or the remaining free races.
    private void ShowPriceOfNextRace()
    {
        int freeRaceCount = PlayerLeague.FreeRacesLeft;
        Object.GetWidget("Pay_Coin").IsActive = freeRaceCount == 0;
        Object.GetWidget<Text>("Pay_Coin/Count").Value = PlayerLeague.EntryFeeText;
        Object.GetWidget("FreeTrialCount").IsActive = freeRaceCount > 0;
        Object.GetWidget<Text>("FreeTrialCount/Count").Value = $"{freeRaceCount}";
    }

    /// <summary>Shows the coins that the player has just won: first on a badge, and then in a text at the same place.</summary>
    private void ShowReward()
    {
        string coins = PlayerLeague.LastRaceRewardCoins.ToString(CultureInfo.InvariantCulture);
        bool hasCoins = PlayerLeague.LastRaceRewardCoins != 0;
        rewardText.Value = $"{coins} {ScreenTexts.CoinsWon}";
        addedRewardBadge.GetWidget<Text>("Coins").Value = $"+{coins}";
        addedRewardBadge.IsActive = hasCoins;
        raceStateText.Object.IsActive = textPlate.Object.IsActive = !hasCoins; // the badge is narrower than the plate
        ShowPriceOfNextRace();
    }

    // Shows the banner "Winner", "Runner-up" or "Match draw", if the player has earned one.
    private void ShowRankBanner()
    {
        if (RaceManager.LocalRacer is not { HasFinished: true } me) return;

        List<Racer> racers = RaceManager.Racers;
        int winnerCount = racers.Count(static racer => racer.RankWithTies == 1);
        if (winnerCount > 1)
        {
            if (winnerCount == racers.Count) ShowRankBanner(ScreenTexts.MatchDraw, 0);
        }
        else if (me.UniqueRank == 1)
        {
            Sounds.Play(SoundEffect.LevelUp);
            ShowRankBanner(ScreenTexts.Winner, 1);
        }
        else if (me.UniqueRank == 2 && racers.Count > 2 && racers.Count(static racer => racer.RankWithTies == 2) == 1)
            ShowRankBanner(ScreenTexts.RunnerUp, 2);
    }

    /// <summary>Shows a banner with this text, and a crown for rank 1 or 2. Rank 0 means a draw.</summary>
    internal void ShowRankBanner(string text, int rank)
    {
        rankBanner.GetWidget<Text>("WinnerTxt").Value = text;
        rankBanner.IsActive = true;
        character.SetCrown(rank);
        confetti.IsActive = rank == 1;
    }

    private void HideRankBanner() => rankBanner.IsActive = false;

    private void HideRewardBadge()
    {
        addedRewardBadge.IsActive = false;
        rewardText.Object.IsActive = textPlate.Object.IsActive = true;
    }

    // ---- The leaderboard that scrolls across the screen

    /// <summary>Shows the final ranks. Requests the leaderboard after a delay, because the games of all racers first have to report their new points.</summary>
    internal void OnRaceEnded()
    {
        RacerList.MoveRowsToFinalPositions();
        leaderboardRequestCall = CallAfter(LeaderboardRequestDelaySeconds, RequestLeaderboard);
    }

    /// <summary>Whether the race has ended only a few seconds ago, so that the player hasn't seen the whole reward yet.</summary>
    internal bool HasRaceJustEnded => leaderboardRequestCall is { IsPending: true };

    private void RequestLeaderboard()
    {
        if (Object.IsVisible) RaceManager.GlobalLeaderboard.Load();
    }

    /// <summary>Shows the latest leaderboard, if the player is signed in and has a rank.</summary>
    internal void UpdateLeaderboard()
    {
        if (scrollingLeaderboard.TryShowPlayers()) RaceManager.Standings.UpdateGlobalRanks();
    }

    // ---- After the reward has been paid

    /// <summary>Shows the reward, and lets its coins fly from the player's row to the coin counter. A banner and an advert may follow.</summary>
    internal void OnRewardPaid()
    {
        ShowReward();
        if (PlayerLeague.LastRaceRewardCoins > 0) ShowRewardCoins();
        CallAfter(Object.GetWidget<ClipPlayer>("MasterObj").IsPlaying ? LongRankBannerDelaySeconds : RankBannerDelaySeconds, ShowRankBanner);
        ScheduleAdvert();
    }

    private void ShowRewardCoins()
    {
        for (int coin = 0; coin < FlyingCoinCount; coin++) CallAfter(FirstCoinDelaySeconds + coin * NextCoinDelaySeconds, ShowNextRewardCoin);
    }

    private void ShowNextRewardCoin()
    {
        if (!Screens.IsRaceResultShown || RaceManager.LocalRacer is not { } me) return;
        float counterX = 320 * Object.GetWidget<Widget>("TopBar/Image_coin/coinimg").GetScreenPosition().X / Screen.Width;
        ShowFlyingCoin(RacerList.GetCoinStartPosition(me.UniqueRank), new(counterX, 472, 0));
        CallAfter(CoinFlightSeconds, PlayRewardCoinSound);
    }

    /// <summary>Lets a coin fly across the screen. Positions are in a layout of 320 × 480 units, with the origin at the lower left.</summary>
    internal static void ShowFlyingCoin(Vector3 startPosition, Vector3 targetPosition) => Screens.IconFlights.Add(new(
        ConvertLayoutToScreen(startPosition), new(LayoutUnits.ScaleX(300), LayoutUnits.ScaleY(240), -10), ConvertLayoutToScreen(targetPosition),
        0, CoinFlightSpeed, 22, 22, 28, 28, 16, 16, Pictures.Coin, false));

    private static Vector3 ConvertLayoutToScreen(Vector3 layoutPosition) =>
        new(LayoutUnits.ScaleX(layoutPosition.X), LayoutUnits.ScaleY(480 - layoutPosition.Y), 0);

    private static void PlayRewardCoinSound()
    {
        if (Screens.IsRaceResultShown) Sounds.Play(SoundEffect.Coin);
    }

    // Shows an advert after a few seconds. The delay is longer if there is a banner, so that the advert doesn't cover it.
    private void ScheduleAdvert()
    {
        if (!Screens.IsRaceResultShown || RaceManager.LocalRacer is not { HasFinished: true } me) return;
        bool isMatchDraw = RaceManager.Racers.TrueForAll(static racer => racer.RankWithTies == 1);
        CallAfter(isMatchDraw || me.UniqueRank <= 2 ? AdvertDelayAfterBannerSeconds : AdvertDelaySeconds, ShowAdvert);
    }

    private static void ShowAdvert()
    {
        if (Screens.IsRaceResultShown) Online.Adverts.ShowInterstitial(isAtStartUp: false);
    }
}
