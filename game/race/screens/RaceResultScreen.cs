using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>The result screen of a race, with a row for each racer, the player's character and the reward.</summary>
public sealed class RaceResultScreen : PanelComponent
{
    private const float BadgeVisibleSeconds = 2, LeaderboardRequestDelaySeconds = 6, AdvertDelayAfterBannerSeconds = 4, AdvertDelaySeconds = 2;
    private const float RankBannerDelaySeconds = 1, LongRankBannerDelaySeconds = 1.25f;

    // The reward coins that fly to the coin counter.
    private const int FlyingCoinCount = 6;
    private const float FirstCoinDelaySeconds = 0.1f, NextCoinDelaySeconds = 0.065f;
    private const float CoinFlightSpeed = 0.72f, CoinFlightSeconds = 1 / (2 * CoinFlightSpeed);

    // Layout of the board that lists the racers. ResultBoardTopMargin is the distance from the upper edge of the screen.
    private const float ResultBoardTopMargin = 38, BoardHeaderHeight = 33, BoardBottomMargin = 12, MinRowHeight = 20, MaxRowHeight = 34, RowGap = 2;

    // Layout of the Play button and the character. PlayButtonTopHeight and CharacterFeetHeight are distances from the lower edge of the screen.
    private const float PlayButtonTopHeight = 92, CharacterFeetHeight = 50, CharacterHeightFraction = 0.42f, MaxCharacterHeight = 235;

    // How high the crown on the character's head reaches during a jump, as a multiple of the character's height.
    private const float CrownJumpHeightFactor = 1.29f;

    // Horizontal distances from the centre of the screen.
    private const float CharacterOffsetX = -80, RewardTextOffsetX = 62, BannerOffsetX = 50, CoinsOffsetX = 126;

    // The maximum vertical distance of banner and texts from the middle between the board and the Play button.
    private const float MaxTextOffsetY = 34;

    // Layout in a wide window, where the board is beside the character.
    private const float WideWindowBoardBottomMargin = 60, WideWindowMaxRowHeight = 42;

    private readonly SeededRandom random = SeededRandom.WithRandomSeed;
    private readonly Dictionary<int, RacerResultRow> resultRows = [];
    private SceneObject rankBanner = null!, addedRewardBadge = null!, confetti = null!, resultList = null!, notEnoughCoinsDialog = null!;
    private SceneObject signInButton = null!, leaderboardButton = null!;
    private readonly ScrollingLeaderboard scrollingLeaderboard = new();
    private Text raceStateText = null!, rewardText = null!;
    private Widget resultBoard = null!, characterArea = null!, crown = null!;
    private float originalResultListY, originalCrownY, racerRowHeight;
    private ScheduledCall? hideBannerCall, hideRewardBadgeCall, leaderboardRequestCall;

    // The banner and the texts, with their positions in the panel's file. The positions are used only in a wide window.
    private (Widget Widget, Vector2 WidePosition)[] movableWidgets = [];

    private static PlayerLeague PlayerLeague => RaceManager.PlayerLeague;

    public override void OnCreated()
    {
        raceStateText = Object.GetWidget<Text>("Text_waitTime");
        rewardText = Object.GetWidget<Text>("Rewarded");
        rankBanner = Object.GetWidget("WinnerBg");
        addedRewardBadge = Object.GetWidget("AddReward");
        scrollingLeaderboard.FindWidgets(Object.GetWidget("Scroll View"));
        notEnoughCoinsDialog = Object.GetWidget("NotEnoughAlert");
        signInButton = Object.GetWidget("MP_ReqSignInBtn");
        leaderboardButton = Object.GetWidget("MP_LeaderBoardBtn");
        resultList = Object.GetWidget("MasterObj/playerscorelist_Gameover");
        resultBoard = Object.GetWidget<Widget>("MasterObj/Board");
        characterArea = Object.GetWidget<Widget>("Figure");
        confetti = Object.GetWidget("Confetti");
        originalResultListY = resultList.Get<Widget>()!.AnchoredPosition.Y;
        crown = characterArea.Object.GetWidget<Widget>("Crown");
        originalCrownY = crown.AnchoredPosition.Y;
        Widget[] bannerAndTexts = [rankBanner.Get<Widget>()!, addedRewardBadge.Get<Widget>()!, raceStateText, rewardText];
        movableWidgets = [.. bannerAndTexts.Select(static widget => (widget, widget.AnchoredPosition))];
    }

    protected override void OnOpened()
    {
        // Hide what the previous race has shown.
        isPlayerFirst = false;
        ReadOnlySpan<SceneObject> oldResultWidgets =
        [
            rankBanner, rankBanner.GetWidget("Crown"), crown.Object, confetti, addedRewardBadge, rewardText.Object,
            notEnoughCoinsDialog, leaderboardButton, signInButton,
        ];
        foreach (SceneObject widget in oldResultWidgets) widget.IsActive = false;

        raceStateText.Object.IsActive = true;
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
        isCharacterShown = false;
        shownCharacterMood = null;
        RaceManager.PlayerCharacter.HideCharacterOfPanel(Object);
    }

    public override void FrameStep()
    {
        if (MustScheduleHiding(rankBanner, hideBannerCall)) hideBannerCall = CallAfter(BadgeVisibleSeconds, HideRankBanner);
        if (MustScheduleHiding(addedRewardBadge, hideRewardBadgeCall)) hideRewardBadgeCall = CallAfter(BadgeVisibleSeconds, HideRewardBadge);
        if (resultRows.Count > 0 && lastLayoutWindowSize != Object.Get<Canvas>()!.WindowSizeInUnits) AdaptToWindowSize();
        UpdateCharacterMood();
        ShowRaceState();
        scrollingLeaderboard.Update();
        bool canLeave = RaceManager.Result.IsRewardPaid, isSignedIn = GamesService.IsSignedIn();
        leaderboardButton.IsActive = canLeave && isSignedIn;
        signInButton.IsActive = canLeave && !isSignedIn;

        static bool MustScheduleHiding(SceneObject badge, ScheduledCall? hideCall) =>
            badge.IsActive && !badge.Get<ClipPlayer>()!.IsPlaying && hideCall is not { IsPending: true };
    }

    // Moves the crown with the character's head.
    public override void LateFrameStep()
    {
        if (!crown.Object.IsActive || RaceManager.PlayerCharacter.HeadPixelPosition is not { } headPixel) return;
        Vector2 headMarker = characterArea.Object.GetWidget<Widget>("Head").GetScreenPosition();
        Vector2 feetMarker = characterArea.Object.GetWidget<Widget>("Feet").GetScreenPosition();
        crown.AnchoredPosition = new Vector2(0, originalCrownY) + (headPixel - headMarker) * characterArea.Size.Y / (headMarker.Y - feetMarker.Y);
    }

    // ---- The text about the state of the race: the remaining seconds, or that it has finished

    private const int RaceFinishedValue = -1;

    private readonly CachedText<int> raceStateTextBySecondsLeft = new(static seconds => seconds switch
    {
        RaceFinishedValue => Texts.RaceFinished,
        0 => Texts.FetchingResults,
        _ => $"{Texts.RaceEndsIn} {seconds}",
    });

    private void ShowRaceState()
    {
        if (RaceManager.Controller is not { } controller) return;

        int secondsLeft = RaceManager.Result.HaveAllRacersFinished ? RaceFinishedValue : (int)controller.SecondsUntilEnd;
        raceStateTextBySecondsLeft.ShowIfChanged(raceStateText, secondsLeft);
    }

    // ---- The reward

    // Shows the entry fee of the next race, or the remaining free races.
    private void ShowPriceOfNextRace()
    {
        int freeRaceCount = RaceManager.Lobby.FreeRacesLeft;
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
        rewardText.Value = $"{coins} {Texts.CoinsWon}";
        addedRewardBadge.GetWidget<Text>("Coins").Value = $"+{coins}";
        addedRewardBadge.IsActive = hasCoins;
        raceStateText.Object.IsActive = !hasCoins;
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
            if (winnerCount == racers.Count) ShowRankBanner(Texts.MatchDraw, 0);
        }
        else if (me.UniqueRank == 1)
        {
            Sounds.Play(SoundEffect.LevelUp);
            ShowRankBanner(Texts.Winner, 1);
        }
        else if (me.UniqueRank == 2 && racers.Count > 2 && racers.Count(static racer => racer.RankWithTies == 2) == 1)
            ShowRankBanner(Texts.RunnerUp, 2);
    }

    /// <summary>Shows a banner with this text, and a crown for rank 1 or 2. Rank 0 means a draw.</summary>
    internal void ShowRankBanner(string text, int rank)
    {
        rankBanner.GetWidget<Text>("WinnerTxt").Value = text;
        SceneObject crownObject = isCharacterShown ? crown.Object : rankBanner.GetWidget("Crown");
        crownObject.IsActive = rank > 0;
        if (rank > 0) crownObject.Get<Image>()!.Picture = Content.LoadPicture($"UI/rank_{rank}");
        rankBanner.IsActive = true;
        isPlayerFirst = confetti.IsActive = rank == 1;
    }

    private void HideRankBanner() => rankBanner.IsActive = false;

    private void HideRewardBadge()
    {
        addedRewardBadge.IsActive = false;
        rewardText.Object.IsActive = true;
    }

    // ---- The racers' rows

    internal float RacerRowSpacing { get; private set; }

    private bool IsRacerListAppearing => Object.GetWidget<ClipPlayer>("MasterObj").IsPlaying;

    internal void RemoveRacerRows()
    {
        foreach (SceneObject row in resultList.Children.ToArray()) row.Destroy();
    }

    /// <summary>Creates the row of a racer. It stays hidden until the list is animated.</summary>
    internal void CreateRacerRow(Racer racer, int seatNumber)
    {
        if (resultList.Children.Count == 0)
        {
            resultRows.Clear();
            UpdateRacerListLayout(RaceManager.Racers.Count);
        }
        SceneObject row = Panel.Load("MP_CanvasPrefabs/playerscoreentry_gameover", resultList);
        row.Name = seatNumber.ToString(CultureInfo.InvariantCulture);
        row.IsActive = false;
        resultRows[seatNumber] = new(row);
        resultRows[seatNumber].SetHeight(racerRowHeight);
        resultRows[seatNumber].UpdateTexts(racer, RaceManager);
    }

    // Adapts the height of the rows to the number of racers and to the window, so that the character has enough room.
    private void UpdateRacerListLayout(int racerCount)
    {
        float height = Object.Get<Widget>()!.Size.Y, heightAboveRows = ResultBoardTopMargin + BoardHeaderHeight;
        RacerRowSpacing = Object.Get<Canvas>()!.HasSideSpace
            ? Math.Clamp((height - heightAboveRows - BoardBottomMargin - WideWindowBoardBottomMargin) / racerCount, MinRowHeight, WideWindowMaxRowHeight)
            : Math.Clamp(
                (height * (1 - CharacterHeightFraction) - heightAboveRows - BoardBottomMargin - CharacterFeetHeight) / racerCount, MinRowHeight, MaxRowHeight);
        racerRowHeight = RacerRowSpacing - RowGap;
        resultBoard.Size = resultBoard.Size with { Y = BoardHeaderHeight + racerCount * RacerRowSpacing + BoardBottomMargin };
        resultList.Get<Widget>()!.AnchoredPosition = new(0, originalResultListY - (MaxRowHeight - RacerRowSpacing) / 2);
        float coinsX = 320 * (0.5f + (CoinsOffsetX + Object.GetWidget("MasterObj").LocalPosition.X) / Object.Get<Widget>()!.Size.X);
        for (int place = 0; place < coinStartPositionsByRank.Count; place++)
            coinStartPositionsByRank[place] = new(coinsX, 480 * (1 - (heightAboveRows + (place + 0.5f) * RacerRowSpacing) / height), 0);
    }

    private void AdaptToWindowSize()
    {
        float oldSpacing = RacerRowSpacing;
        UpdateRacerListLayout(resultRows.Count);
        foreach (RacerResultRow row in resultRows.Values) row.SetHeight(racerRowHeight);
        foreach (Racer player in RaceManager.Racers)
        {
            player.RowAnimation.ScaleRowDistances(RacerRowSpacing / oldSpacing, RacerListDisplay.ResultListTopY);
            UpdateRacerRow(player);
        }
        PlaceCharacterAndReward();
    }

    // ---- The player's character

    private bool isCharacterShown, isPlayerFirst;
    private CharacterMood? shownCharacterMood;
    private Vector2 lastLayoutWindowSize;

    /// <summary>Places the character between the board and the Play button, with the banner and the reward beside it.</summary>
    internal void PlaceCharacterAndReward()
    {
        Canvas canvas = Object.Get<Canvas>()!;
        lastLayoutWindowSize = canvas.WindowSizeInUnits;
        bool isWide = canvas.HasSideSpace;
        float height = canvas.Size.Y;
        float top = ResultBoardTopMargin + (isWide ? 0 : resultBoard.Size.Y), bottom = height - PlayButtonTopHeight, middle = (top + bottom) / 2;
        float characterHeight = Math.Min(isWide ? height : MaxCharacterHeight, (height - CharacterFeetHeight - top) / CrownJumpHeightFactor);
        isCharacterShown = Screens.ResultScreenCharacters.HeroFigure is not null;
        characterArea.Object.IsActive = isCharacterShown;
        characterArea.Object.LocalScale = new(characterHeight / characterArea.Size.Y);
        characterArea.AnchoredPosition = new(isWide ? WideWindowCharacterX : CharacterOffsetX, characterHeight + CharacterFeetHeight - height);
        float textOffsetY = Math.Min(MaxTextOffsetY, (bottom - top) / 5);
        Vector2 bannerPosition = new(isCharacterShown ? BannerOffsetX : 0, textOffsetY - middle);
        Vector2 textPosition = new(isCharacterShown ? RewardTextOffsetX : 0, -textOffsetY - middle);
        foreach ((Widget widget, Vector2 widePosition) in movableWidgets)
        {
            if (isWide) widget.AnchoredPosition = widePosition;
            else widget.AnchoredPosition = widget.Object == rankBanner ? bannerPosition : textPosition;
        }
        UpdateCharacterMood();
    }

    // The horizontal middle between the board on the left and the buttons on the right.
    private float WideWindowCharacterX
    {
        get
        {
            Widget button = Object.GetWidget<Widget>("AgainBtn");
            return (Object.GetWidget("MasterObj").LocalPosition.X + resultBoard.Size.X / 2 + button.Object.LocalPosition.X - button.Size.X / 2) / 2;
        }
    }

    private void UpdateCharacterMood()
    {
        if (!isCharacterShown || CurrentCharacterMood == shownCharacterMood) return;
        shownCharacterMood = CurrentCharacterMood;
        RaceManager.PlayerCharacter.ShowCharacter(Object, CurrentCharacterMood);
    }

    // The character cheers after a victory, is proud in the better half of the racers, and is tired otherwise.
    private CharacterMood CurrentCharacterMood
    {
        get
        {
            if (isPlayerFirst) return CharacterMood.Cheers;
            List<Racer> racers = RaceManager.Racers;
            return racers.Find(static racer => racer.IsLocal)?.RankWithTies > (racers.Count + 1) / 2 ? CharacterMood.Tired : CharacterMood.Proud;
        }
    }

    internal void UpdateRacerRow(Racer racer)
    {
        if (!resultRows.TryGetValue(racer.SeatNumber, out RacerResultRow? row)) return;
        row.UpdateTexts(racer, RaceManager);
        row.MoveTo(racer.RowAnimation.CurrentY);
    }

    // Updates the texts of all rows, and moves the rows to their final positions at once.
    private void MoveRowsToFinalPositions()
    {
        foreach (Racer player in RaceManager.Racers)
            if (resultRows.TryGetValue(player.SeatNumber, out RacerResultRow? row))
            {
                row.UpdateTexts(player, RaceManager);
                player.RowAnimation.MoveToTargetAtOnce();
                row.MoveTo(player.RowAnimation.CurrentY);
            }
    }

    internal void FadeInRacerRow(Racer racer)
    {
        if (resultRows.TryGetValue(racer.SeatNumber, out RacerResultRow? row)) row.IncreaseOpacityTo(racer.RowAnimation.Opacity);
    }

    // ---- The leaderboard that scrolls across the screen

    /// <summary>Shows the final ranks. Requests the leaderboard after a delay, because the games of all racers first have to report their new points.</summary>
    internal void OnRaceEnded()
    {
        MoveRowsToFinalPositions();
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

    // For each rank, the position from which the reward coins fly to the coin counter.
    private readonly List<Vector3> coinStartPositionsByRank = [.. ((int[])[392, 359, 328, 294, 262, 231, 200, 168]).Select(static y => new Vector3(286, y, 0))];

    /// <summary>Shows the reward, and lets its coins fly from the player's row to the coin counter. A banner and an advert may follow.</summary>
    internal void OnRewardPaid()
    {
        ShowReward();
        if (PlayerLeague.LastRaceRewardCoins > 0) ShowRewardCoins();
        CallAfter(IsRacerListAppearing ? LongRankBannerDelaySeconds : RankBannerDelaySeconds, ShowRankBanner);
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
        ShowFlyingCoin(coinStartPositionsByRank[me.UniqueRank - 1], new(counterX, 472, 0));
        CallAfter(CoinFlightSeconds, PlayRewardCoinSound);
    }

    /// <summary>Lets a coin fly across the screen. Positions are in a layout of 320 × 480 units, with the origin at the lower left.</summary>
    internal static void ShowFlyingCoin(Vector3 startPosition, Vector3 targetPosition) => Run.IconFlights.Add(new(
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

    // ---- Leaving

    /// <summary>Called by the back button and the back key.</summary>
    public void ReturnToLobby()
    {
        if (PayRewardAndCheckCanLeave()) OpenLobby();
    }

    internal static void OpenLobby()
    {
        RaceManager.LeaveRace();
        RaceManager.Lobby.Open();
    }

    // Pays the reward if the player's rank is certain. Returns whether the player can leave the result screen without losing the reward. If not, a
    // dialog asks for confirmation.
    private static bool PayRewardAndCheckCanLeave()
    {
        if (!Screens.IsRaceResultShown) return true;
        RaceManager.PayRewardIfRankIsFinal();
        RaceManager.SetLeaveResultDialogVisible(!RaceManager.Result.IsRewardPaid);
        return RaceManager.Result.IsRewardPaid;
    }

    /// <summary>Opens the free offers of the shop.</summary>
    public void OpenFreeRewards()
    {
        Sounds.PlayClick();
        if (TryLeaveRace()) Screens.ShopScreen.Open(ShopTab.FreeRewards);
    }

    /// <summary>Opens the menu in which the player chooses a character.</summary>
    public void OpenCharacterMenu()
    {
        Sounds.PlayClick();
        if (TryLeaveRace()) CharacterMenuScreen.Open();
    }

    private bool TryLeaveRace()
    {
        if (!PayRewardAndCheckCanLeave()) return false;
        RaceManager.LeaveRace();
        return true;
    }

    // ---- Play again

    public void PlayAgain()
    {
        Sounds.PlayClick();
        SearchAnotherRace();
    }

    // Begins the search for another race. If the player has reached a new league, only opens the lobby to show it.
    private void SearchAnotherRace()
    {
        if (!PayRewardAndCheckCanLeave()) return;
        bool hasNewLeague = PlayerLeague.HasReachedNewLeague;
        if (!hasNewLeague && !Screens.CheckOnlineOrShowDialog()) return;
        if (!hasNewLeague && RaceManager.Lobby.MissingCoinsForEntryFee is { } missingCoins)
        {
            ShowNotEnoughCoinsDialog(missingCoins);
            return;
        }
        RaceManager.LeaveRace();
        RaceManager.Lobby.Open();
        RaceManager.Lobby.SetSearchMode(false);
        if (!hasNewLeague) RaceManager.Lobby.SearchRace();
    }

    private void ShowNotEnoughCoinsDialog(int missingCoins) => InsufficientFundsDialog.ShowMissingCoins(notEnoughCoinsDialog, missingCoins);

    public void CloseNotEnoughCoinsDialog(bool playsSound) => CloseWithAnimation(notEnoughCoinsDialog, HideNotEnoughCoinsDialog, playsSound);
    private void HideNotEnoughCoinsDialog() => notEnoughCoinsDialog.IsActive = false;

    // ---- Other buttons

    public void InviteFriends() => RaceManager.Lobby.InviteFriends();

    public void OpenLeaderboard()
    {
        Sounds.PlayClick();
        if (!RaceManager.Result.IsRewardPaid) RaceManager.SetLeaveResultDialogVisible(true);
        else RaceManager.GlobalLeaderboard.Show();
    }
}
