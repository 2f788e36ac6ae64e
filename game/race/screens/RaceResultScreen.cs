using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>The result screen of a race, with a row for each racer, the player's character and the reward.</summary>
public sealed partial class RaceResultScreen : Component
{
    private const string SideButtonPercentages = "30~10~60";
    private const float BadgeDisplaySeconds = 2, RankRequestDelaySeconds = 6;
    private const float LeaderboardScrollsPerSecond = 0.04f, LeaderboardStartX = 310, LeaderboardEndX = -690;

    // Layout of the board that lists the racers. BoardTop is the distance from the upper edge of the screen.
    private const float BoardTop = 38, BoardHeaderHeight = 33, BoardBottomMargin = 12, MinRowHeight = 20, MaxRowHeight = 34, RowGap = 2;

    // Layout of the Play button and the character. PlayButtonTop and FeetHeight are distances from the lower edge of the screen.
    private const float PlayButtonTop = 92, FeetHeight = 50, CharacterHeightFraction = 0.42f, MaxCharacterHeight = 235;

    // How high the crown on the character's head reaches during a jump, as a multiple of the character's height.
    private const float JumpHeightFactor = 1.29f;

    // Horizontal distances from the centre of the screen.
    private const float CharacterX = -80, RewardTextX = 62, BannerX = 50, CoinsX = 126;

    // The maximum vertical distance of banner and texts from the middle between the board and the Play button.
    private const float MaxTextOffsetY = 34;

    // Layout in a wide window, where the board is beside the character.
    private const float WideBoardBottomMargin = 60, WideMaxRowHeight = 42;

    // The number of players on the scrolling leaderboard.
    private const int LeaderboardEntryCount = 8;

    private static readonly Color otherPlayerColor = new(0.98f, 1, 0.427f);

    private SceneObject signInButton = null!, leaderboardButton = null!;
    private float scrollProgress;

    /// <summary>The x position to which the reward coins fly, in a layout that is 320 wide.</summary>
    internal float CoinCounterX => 320 * Object.GetWidget<Widget>("TopBar/Image_coin/coinimg").GetScreenPosition().X / Screen.Width;

    public RewardAnimation? CoinAnimation => Object.Get<RewardAnimation>();

    /// <summary>The texts of the scrolling leaderboard.</summary>
    private Text[] leaderboardNameTexts = [], leaderboardRankTexts = [], leaderboardScoreTexts = [];

    private readonly SeededRandom random = SeededRandom.WithRandomSeed;
    private readonly Dictionary<int, ResultRow> resultRows = [];
    private SceneObject banner = null!, addedRewardBadge = null!, confetti = null!;
    private SceneObject resultList = null!, scrollingLeaderboard = null!, notEnoughCoinsDialog = null!;
    private Text raceStateText = null!, rewardText = null!;
    private Widget resultBoard = null!, characterArea = null!, crown = null!;
    private float originalResultListY, originalCrownY;

    // The banner and the texts, with their positions in the panel's file. These positions are used only in a wide window.
    private (Widget Widget, Vector2 WidePosition)[] movableWidgets = [];

    private static RaceManager RaceManager => GameView.Multiplayer;
    private static RaceData RaceData => GameView.RaceData;
    private static GamesService Leaderboard => GamesService.GetInstance();

    public override void OnCreated()
    {
        raceStateText = Object.GetWidget<Text>("Text_waitTime");
        rewardText = Object.GetWidget<Text>("Rewarded");
        banner = Object.GetWidget("WinnerBg");
        addedRewardBadge = Object.GetWidget("AddReward");
        scrollingLeaderboard = Object.GetWidget("Scroll View");
        notEnoughCoinsDialog = Object.GetWidget("NotEnoughAlert");
        leaderboardNameTexts = FindLeaderboardColumn("Name");
        leaderboardRankTexts = FindLeaderboardColumn("Rank");
        leaderboardScoreTexts = FindLeaderboardColumn("Score");
        signInButton = Object.GetWidget("MP_ReqSignInBtn");
        leaderboardButton = Object.GetWidget("MP_LeaderBoardBtn");
        resultList = Object.GetWidget("MasterObj/playerscorelist_Gameover");
        resultBoard = Object.GetWidget<Widget>("MasterObj/Board");
        characterArea = Object.GetWidget<Widget>("Figure");
        confetti = Object.GetWidget("Confetti");
        originalResultListY = resultList.Get<Widget>()!.AnchoredPosition.Y;
        crown = characterArea.Object.GetWidget<Widget>("Crown");
        originalCrownY = crown.AnchoredPosition.Y;
        Widget[] bannerAndTexts = [banner.Get<Widget>()!, addedRewardBadge.Get<Widget>()!, raceStateText, rewardText];
        movableWidgets = [.. bannerAndTexts.Select(static widget => (widget, widget.AnchoredPosition))];
    }

    private Text[] FindLeaderboardColumn(string widgetName) => [.. Enumerable.Range(0, LeaderboardEntryCount).Select(
        entryIndex => scrollingLeaderboard.GetWidget<Text>($"Viewport/Content/{entryIndex}/{widgetName}"))];

    public override void OnShown()
    {
        if (!GameView.HasGameStarted) return;

        // Hide what the previous race has shown.
        isPlayerFirst = false;
        ReadOnlySpan<SceneObject> oldResultWidgets =
        [
            banner, banner.GetWidget("Crown"), crown.Object, confetti, addedRewardBadge, rewardText.Object,
            notEnoughCoinsDialog, leaderboardButton, signInButton,
        ];
        foreach (SceneObject widget in oldResultWidgets) widget.IsActive = false;

        raceStateText.Object.IsActive = true;
        ShowRaceState();
        ShowNextRacePrice();
        SetSideButtonsVisible(true);
        UpdateLeaderboard();
        GameView.OpenRaceCharacterPanel(Object);
    }

    private void SetSideButtonsVisible(bool areVisible) =>
        SideButtons.ShowRandomButtons(Object, SideButtonPercentages, [30, 10, 60], areVisible, random.Next);

    public override void OnHidden()
    {
        CoinAnimation?.Stop();
        isCharacterShown = false;
        shownMood = null;
        if (GameView.HasGameStarted) GameView.CloseRaceCharacterPanel(Object);
    }

    public override void FrameStep()
    {
        HideBadgeAfterDelay(banner, HideBanner);
        HideBadgeAfterDelay(addedRewardBadge, HideRewardBadge);
        if (resultRows.Count > 0 && layoutWindowSize != Object.Get<Canvas>()!.WindowSize) AdaptToWindowSize();
        UpdateCharacterMood();
        ShowRaceState();
        if (scrollingLeaderboard.IsActive) ScrollLeaderboard();
        bool canLeave = RaceManager.CanLeaveResult, isSignedIn = Leaderboard.IsSignedIn();
        leaderboardButton.IsActive = canLeave && isSignedIn;
        signInButton.IsActive = canLeave && !isSignedIn;

        void HideBadgeAfterDelay(SceneObject badge, Action hide)
        {
            if (badge.IsActive && !badge.Get<ClipPlayer>()!.IsPlaying && !IsScheduled(hide.Method.Name)) CallAfter(BadgeDisplaySeconds, hide);
        }
    }

    // Moves the crown with the character's head.
    public override void AfterStep()
    {
        if (!crown.Object.IsActive || GameView.RaceCharacterHeadPixel is not { } headPixel) return;
        Vector2 headMarker = characterArea.Object.GetWidget<Widget>("Head").GetScreenPosition();
        Vector2 feetMarker = characterArea.Object.GetWidget<Widget>("Feet").GetScreenPosition();
        crown.AnchoredPosition = new Vector2(0, originalCrownY) + (headPixel - headMarker) * characterArea.Size.Y / (headMarker.Y - feetMarker.Y);
    }

    // ---- The text about the state of the race: the remaining seconds, or that it has finished

    private const int RaceFinishedValue = -1;

    private readonly CachedText<int> raceStateTextCache = new(static seconds => seconds switch
    {
        RaceFinishedValue => Constants.RaceFinished,
        0 => Constants.FetchingResults,
        _ => $"{Constants.RaceEndsIn} {seconds}",
    });

    private void ShowRaceState()
    {
        if (GameView.RaceTimer is not { IsRemoved: false } timer) return;

        int secondsLeft = RaceManager.Result.HaveAllRacersFinished ? RaceFinishedValue : (int)timer.SecondsUntilEnd;
        raceStateTextCache.ShowIfChanged(raceStateText, secondsLeft);
    }

    // ---- The reward

    // Shows the entry fee of the next race, or the remaining free trials.
    private void ShowNextRacePrice()
    {
        int freeTrialCount = RaceManager.Lobby.FreeTrialsLeft;
        Object.GetWidget("Pay_Coin").IsActive = freeTrialCount == 0;
        Object.GetWidget<Text>("Pay_Coin/Count").Value = GameView.EntryFeeText;
        Object.GetWidget("FreeTrialCount").IsActive = freeTrialCount > 0;
        Object.GetWidget<Text>("FreeTrialCount/Count").Value = $"{freeTrialCount}";
    }

    /// <summary>Shows the coins that the player has won.</summary>
    /// <param name="isNew">Whether the player has just received the coins. A badge then announces them.</param>
    internal void ShowReward(bool isNew)
    {
        string coins = RaceData.RaceRewardCoins.ToString(CultureInfo.InvariantCulture);
        bool hasCoins = RaceData.RaceRewardCoins != 0;
        bool showsBadge = hasCoins && isNew && !banner.IsActive;
        rewardText.Object.IsActive = hasCoins && !showsBadge; // if there is a badge, the text appears after it
        raceStateText.Object.IsActive = !hasCoins;
        rewardText.Value = $"{coins} {Constants.CoinsWon}";
        ShowNextRacePrice();
        if (!showsBadge) return;
        addedRewardBadge.GetWidget<Text>("Coins").Value = $"+{coins}";
        addedRewardBadge.IsActive = true;
    }

    /// <summary>Shows a banner with this text, and a crown for rank 1 or 2. Rank 0 means a draw.</summary>
    internal void ShowBanner(string text, int rank)
    {
        banner.GetWidget<Text>("WinnerTxt").Value = text;
        SceneObject crownObject = isCharacterShown ? crown.Object : banner.GetWidget("Crown");
        crownObject.IsActive = rank > 0;
        if (rank > 0) crownObject.Get<Image>()!.Picture = Content.LoadPicture($"UI/rank_{rank}");
        banner.IsActive = true;
        isPlayerFirst = confetti.IsActive = rank == 1;
    }

    private void HideBanner() => banner.IsActive = false;

    private void HideRewardBadge()
    {
        addedRewardBadge.IsActive = false;
        rewardText.Object.IsActive = true;
    }

    // ---- The racers' rows

    /// <summary>Creates the row of a racer. It stays hidden until the list is animated.</summary>
    internal void CreateRacerRow(Racer player, int index)
    {
        if (resultList.Children.Count == 0)
        {
            resultRows.Clear();
            UpdateListLayout(RaceConnection.Racers.Count);
        }
        SceneObject row = Panel.Load("MP_CanvasPrefabs/playerscoreentry_gameover", resultList);
        row.Name = index.ToString(CultureInfo.InvariantCulture);
        row.IsActive = false;
        resultRows[index] = new(row);
        resultRows[index].SetHeight(RaceManager.ResultRowHeight);
        resultRows[index].UpdateTexts(player, RaceManager);
    }

    // Adapts the height of the rows to the number of racers and to the window, so that the character has enough room.
    private void UpdateListLayout(int racerCount)
    {
        float height = Object.Get<Widget>()!.Size.Y, heightAboveRows = BoardTop + BoardHeaderHeight;
        float rowHeight = Object.Get<Canvas>()!.HasSideSpace
            ? Math.Clamp((height - heightAboveRows - BoardBottomMargin - WideBoardBottomMargin) / racerCount, MinRowHeight, WideMaxRowHeight)
            : Math.Clamp((height * (1 - CharacterHeightFraction) - heightAboveRows - BoardBottomMargin - FeetHeight) / racerCount, MinRowHeight, MaxRowHeight);
        RaceManager.ResultRowHeight = rowHeight - RowGap;
        RaceManager.ResultRowSpacing = rowHeight;
        resultBoard.Size = resultBoard.Size with { Y = BoardHeaderHeight + racerCount * rowHeight + BoardBottomMargin };
        resultList.Get<Widget>()!.AnchoredPosition = new(0, originalResultListY - (MaxRowHeight - rowHeight) / 2);
        float coinsX = 320 * (0.5f + (CoinsX + Object.GetWidget("MasterObj").LocalPosition.X) / Object.Get<Widget>()!.Size.X);
        for (int place = 0; place < RaceData.CoinStartPositions.Count; place++)
            RaceData.CoinStartPositions[place] = new(coinsX, 480 * (1 - (heightAboveRows + (place + 0.5f) * rowHeight) / height), 0);
    }

    private void AdaptToWindowSize()
    {
        float oldRowHeight = RaceManager.ResultRowSpacing;
        UpdateListLayout(resultRows.Count);
        foreach (ResultRow row in resultRows.Values) row.SetHeight(RaceManager.ResultRowHeight);
        foreach (Racer player in RaceConnection.Racers)
        {
            player.RowStartPosition.Y = ScaleToRowHeight(player.RowStartPosition.Y);
            player.RowPosition.Y = ScaleToRowHeight(player.RowPosition.Y);
            player.RowTargetPosition.Y = ScaleToRowHeight(player.RowTargetPosition.Y);
            UpdateRacerRow(player);
        }
        PlaceCharacterAndReward();

        float ScaleToRowHeight(float y) => GameView.ResultListTopY - (GameView.ResultListTopY - y) * RaceManager.ResultRowSpacing / oldRowHeight;
    }

    // ---- The player's character

    private bool isCharacterShown, isPlayerFirst;
    private RacerMood? shownMood;
    private Vector2 layoutWindowSize;

    /// <summary>Places the character between the board and the Play button, with the banner and the reward beside it.</summary>
    internal void PlaceCharacterAndReward()
    {
        Canvas canvas = Object.Get<Canvas>()!;
        layoutWindowSize = canvas.WindowSize;
        bool isWide = canvas.HasSideSpace;
        float height = canvas.Size.Y;
        float top = BoardTop + (isWide ? 0 : resultBoard.Size.Y), bottom = height - PlayButtonTop, middle = (top + bottom) / 2;
        float characterHeight = Math.Min(isWide ? height : MaxCharacterHeight, (height - FeetHeight - top) / JumpHeightFactor);
        isCharacterShown = GameView.HasResultFigures;
        characterArea.Object.IsActive = isCharacterShown;
        characterArea.Object.LocalScale = new(characterHeight / characterArea.Size.Y);
        characterArea.AnchoredPosition = new(isWide ? WideWindowCharacterX : CharacterX, characterHeight + FeetHeight - height);
        float textOffsetY = Math.Min(MaxTextOffsetY, (bottom - top) / 5);
        Vector2 bannerPosition = new(isCharacterShown ? BannerX : 0, textOffsetY - middle);
        Vector2 textPosition = new(isCharacterShown ? RewardTextX : 0, -textOffsetY - middle);
        foreach ((Widget widget, Vector2 widePosition) in movableWidgets)
        {
            if (isWide) widget.AnchoredPosition = widePosition;
            else widget.AnchoredPosition = widget.Object == banner ? bannerPosition : textPosition;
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
        if (!isCharacterShown || CurrentMood == shownMood) return;
        shownMood = CurrentMood;
        GameView.ShowRaceCharacter(Object, CurrentMood);
    }

    // The character cheers after a victory, is proud in the better half of the racers, and is tired otherwise.
    private RacerMood CurrentMood
    {
        get
        {
            if (isPlayerFirst) return RacerMood.Cheers;
            List<Racer> racers = RaceConnection.Racers;
            return racers.Find(static racer => racer.IsLocal)?.SharedRank > (racers.Count + 1) / 2 ? RacerMood.Tired : RacerMood.Proud;
        }
    }

    internal void UpdateRacerRow(Racer player)
    {
        if (!resultRows.TryGetValue(player.SeatNumber, out ResultRow? row)) return;
        row.UpdateTexts(player, RaceManager);
        row.MoveTo(player.RowPosition.Y);
    }

    /// <summary>Updates the texts of all rows, and moves the rows to their final positions at once.</summary>
    internal void MoveRowsToFinalPositions()
    {
        foreach (Racer player in RaceConnection.Racers)
            if (resultRows.TryGetValue(player.SeatNumber, out ResultRow? row))
            {
                row.UpdateTexts(player, RaceManager);
                row.MoveTo(player.RowPosition.Y = player.RowTargetPosition.Y);
            }
    }

    internal void FadeInRacerRow(Racer player, float alpha)
    {
        if (resultRows.TryGetValue(player.SeatNumber, out ResultRow? row)) row.FadeIn(alpha);
    }

    // ---- The leaderboard that scrolls across the screen

    /// <summary>Requests the leaderboard after a delay, because the games of all racers first have to report their new points.</summary>
    internal void ScheduleRankRequest() => CallAfter(RankRequestDelaySeconds, RequestRanks);

    /// <summary>Whether the race has ended only a few seconds ago, so that the player hasn't seen the whole reward yet.</summary>
    internal bool HasRaceJustEnded => IsScheduled(nameof(RequestRanks));

    private void RequestRanks()
    {
        if (Object.IsVisible) GameView.LoadRaceLeaderboard();
    }

    /// <summary>Shows the latest leaderboard, if the player is signed in and has a rank.</summary>
    internal void UpdateLeaderboard()
    {
        LeaderboardEntry[] entries = [.. Leaderboard.Players.Values.Take(LeaderboardEntryCount)];
        int ownRank = Leaderboard.OwnEntry.Rank;
        scrollingLeaderboard.IsActive = Leaderboard.IsSignedIn() && ownRank >= 1 && entries.Length > 0;
        if (!scrollingLeaderboard.IsActive) return;

        scrollingLeaderboard.GetWidget("Viewport/Content/D1").IsActive = ownRank >= 7 && entries.ElementAtOrDefault(3)?.Rank != 4;
        for (int i = 0; i < LeaderboardEntryCount; i++)
        {
            leaderboardNameTexts[i].Object.Parent!.IsActive = i < entries.Length;
            if (i < entries.Length) WriteEntry(leaderboardNameTexts[i], leaderboardRankTexts[i], leaderboardScoreTexts[i], entries[i]);
        }
        RaceConnection.UpdateGlobalRanks();

        static void WriteEntry(Text name, Text rank, Text score, LeaderboardEntry user)
        {
            bool isPlayer = user.Id == Leaderboard.OwnEntry.Id;
            if (user.Name.Length == 0) name.Value = "Player";
            else name.Value = user.Name == Constants.You ? GameView.YouText : user.Name;
            rank.Value = user.Rank <= 3 ? $"{user.Rank}" : $"#{user.Rank}";
            score.Value = $"{user.Score}";
            name.Color = isPlayer ? new(0, 1, 1) : otherPlayerColor;
            score.Color = isPlayer ? new(0, 1, 0) : otherPlayerColor;
            rank.Color = isPlayer ? new(0.957f, 0.482f, 0.059f) : Color.White;
        }
    }

    private void ScrollLeaderboard()
    {
        scrollProgress += Clock.SmoothDeltaTime * LeaderboardScrollsPerSecond;
        SceneObject content = scrollingLeaderboard.GetWidget("Viewport/Content");
        content.LocalPosition = content.LocalPosition with { X = float.Lerp(LeaderboardStartX, LeaderboardEndX, Math.Min(scrollProgress, 1)) };
        if (scrollProgress > 1) scrollProgress = 0;
    }

    // ---- Buttons

    public void InviteFriends() => RaceManager.Lobby.InviteFriends();

    public void ReturnToLobby() => GameView.LeaveRaceResult();

    public void OpenLeaderboard()
    {
        GameView.Hero.PlayClickSound();
        if (!RaceManager.CanLeaveResult) GameView.SetVisible(RaceManager.LeaveResultDialog, true);
        else GameView.ShowRaceLeaderboard();
    }

    internal void ShowMissingCoins(int missingCoins) => NotEnoughDialog.ShowMissingCoins(notEnoughCoinsDialog, missingCoins);

    public void CloseNotEnoughCoinsDialog(bool sound) => DialogAnimation.Close(this, notEnoughCoinsDialog, HideNotEnoughCoinsDialog, sound);
    private void HideNotEnoughCoinsDialog() => notEnoughCoinsDialog.IsActive = false;
}

/// <summary>Coin counter of the race screens. It counts the reward for a new league only after the lobby has animated it.</summary>
public sealed class RacerCoinCounter : CurrencyCounter
{
    protected override int Amount => GameView.RaceData.DisplayedCoinCount;
}
