using Engine;

namespace Game;

/// <summary>The race lobby, with the player's progress in the leagues, the Play button and the waiting players.</summary>
public sealed partial class RaceLobbyScreen : PanelComponent
{
    private const int MinMinutesBetweenSignInRequests = 1440;

    // Used only for animations and buttons, so that they don't change the random numbers of the races.
    private readonly SeededRandom random = SeededRandom.WithRandomSeed;

    private readonly LeagueProgressDisplay leagueProgress;
    private readonly WaitingRoomDisplay waitingRoom = new(Sounds, RaceManager.PlayerLeague);
    private readonly EntryFeeAnimation entryFeeAnimation = new();

    private SceneObject rankCard = null!, pointsCard = null!, leaderboardButton = null!, playButtonHintHand = null!, freeRaceDisplay = null!;
    private SceneObject gameUpdateDialog = null!, signInDialog = null!, notEnoughCoinsDialog = null!;
    private SceneObject lifeIcon = null!, keyIcon = null!, coinIcon = null!;
    private Text coinCounter = null!, entryFeeText = null!;

    /// <summary>The icon of the top bar that is rotating, or null.</summary>
    private SceneObject? rotatingTopBarIcon;

    private float iconRotationElapsedSeconds;

    /// <summary>Whether the player has never pressed the Play button. A hand then points at it.</summary>
    private bool isPlayButtonHintNeeded;

    private bool isPlayButtonHintVisible;

    private static PlayerLeague PlayerLeague => RaceManager.PlayerLeague;
    private static LeaderboardEntry OwnLeaderboardEntry => RaceLeaderboard.OwnLeaderboardEntry;

    public RaceLobbyScreen() => leagueProgress = new(random, Sounds, RaceManager);

    public override void OnCreated()
    {
        FindWidgets();
        PlayerLeague.LoadStoredProgress();
        isPlayButtonHintNeeded = SaveData.Get(Constants.RacePlayButtonHintNeededKey, 1) == 1;
        leagueProgress.OnLeagueProgressChanged(hasNewLevel: false);
        LoadFreeRaceCount();
    }

    private void FindWidgets()
    {
        leagueProgress.FindWidgets(Object);
        waitingRoom.FindWidgets(Object);
        coinCounter = Object.GetWidget<Text>("TopBar/Image_coin/count");
        Object.GetWidget<Widget>("Image_TotPlayers/CancelBtn").IsBusy = () => HasSearchJustStarted;
        playButtonHintHand = Object.GetWidget("HandTapAnimationPlayBtn");
        entryFeeText = Object.GetWidget<Text>("Pay_Coin/Count");
        notEnoughCoinsDialog = Object.GetWidget("NotEnoughAlert");
        rankCard = Object.GetWidget("OnlineLeageRank");
        pointsCard = Object.GetWidget("OnlineLeagePoints");
        gameUpdateDialog = Object.GetWidget("UpdateAlert");
        signInDialog = Object.GetWidget("SignInBG");
        freeRaceDisplay = Object.GetWidget("FreeTrialCount");
        lifeIcon = Object.GetWidget("TopBar/Image_life/lifeimg");
        keyIcon = Object.GetWidget("TopBar/Image_key/keyimg");
        coinIcon = Object.GetWidget("TopBar/Image_coin/coinimg");
        leaderboardButton = Object.GetWidget("LeaderBoardBtn");
    }

    protected override void OnOpened()
    {
        notEnoughCoinsDialog.IsActive = false;
        LoadFreeRaceCount(); // remote settings may have changed their number since the last time
        leagueProgress.RestartLeagueStepAnimations();
        signInDialog.IsActive = Web.IsConnected && !IsSignedIn && IsSignInRequestDue();
        isPlayButtonHintVisible = isPlayButtonHintNeeded && !signInDialog.IsActive;
        playButtonHintHand.IsActive = isPlayButtonHintVisible;
        Object.GetWidget<Text>("AttemptCount").Value = $"{PlayerLeague.FinishedRaceCount}";
        RaceManager.PlayerCharacter.DrawPanelBehindCharacter(Object);
        RaceManager.PlayerCharacter.ShowCharacter(Object);
        UpdateRankAndPointsCards();
        if (OwnLeaderboardEntry.Rank > 0) RaceManager.GlobalLeaderboard.Load(); // other players may have raced meanwhile
    }

    protected override void OnClosed()
    {
        RaceManager.PlayerCharacter.HideCharacterOfPanel(Object);
    }

    public override void FrameStep()
    {
        entryFeeAnimation.Update(coinCounter);
        waitingRoom.Update();
        RotateTopBarIcon();
        leagueProgress.Update();
        SwitchRankAndPointsCards();
        if (playButtonHintHand.IsActive != isPlayButtonHintVisible) playButtonHintHand.IsActive = isPlayButtonHintVisible;
    }

    /// <summary>Rotates the heart, the key or the coin at random intervals.</summary>
    private void RotateTopBarIcon()
    {
        iconRotationElapsedSeconds += Clock.DeltaTime;
        rotatingTopBarIcon?.LocalEulerAngles = new(0, iconRotationElapsedSeconds < 1 ? 360 * iconRotationElapsedSeconds : 0, 0);
        if (iconRotationElapsedSeconds < 1) return;
        iconRotationElapsedSeconds = 0;
        rotatingTopBarIcon = random.Next(0, 3) != 1 ? null : random.Next(0, 4) switch { 1 => lifeIcon, 2 => keyIcon, 3 => coinIcon, _ => null };
    }

    // ---- Opening and leaving

    /// <summary>Opens the lobby.</summary>
    internal void Open()
    {
        // The settings contain the sizes of the rooms. With old settings, the player might search for a size that no other player searches for.
        Online.RemoteSettings.RetryAfterFailure();
        RaceManager.Standings.LimitUpdateRate();
        RaceManager.CreateConnection();
        RaceManager.Racers.Clear();
        Screens.ChangeScreen(GameScreen.RaceLobby);
        RaceManager.CurrentRace.EndRace();
        if (!RaceConnection.RoomClient.IsConnected || RaceManager.ConnectionState == RaceConnectionState.Leaving) ResetLobby();
    }

    /// <summary>Resets the lobby, so that the player can press Play. If the player has reached a new league, shows this first.</summary>
    internal void ResetLobby()
    {
        PlayerLeague.LoadLeagueProgress();
        if (PlayerLeague.HasReachedNewLeague && PlayerLeague.PreviousLeagueIndex < League.LeagueCount && !PlayerLeague.IsCelebratingNewLeague)
            leagueProgress.CelebrateNewLeague();
        PlayerLeague.MarkLeagueAsSeen();
        SetSearchMode(false);
        waitingRoom.Close();
        entryFeeAnimation.Stop();
        UpdateRankAndPointsCards();
        leagueProgress.ShowProgress();
        entryFeeText.Value = PlayerLeague.EntryFeeText;
    }

    /// <summary>Handles the back key. Does nothing in the last seconds before a race.</summary>
    public void LeaveLobby()
    {
        if (RaceManager.IsRaceStartImminent) return;
        Sounds.PlayClick();
        GoHome();
    }

    public void GoHome()
    {
        Close();
        Screens.OpenHomeScreen();
    }

    private void Close()
    {
        RaceManager.CurrentRace.EndRace();
        entryFeeAnimation.Stop();
        RaceManager.LeaveRace();
    }

    /// <summary>Opens the free offers of the shop.</summary>
    public void OpenFreeRewards() => Screens.ShopScreen.Open(ShopTab.FreeRewards);

    /// <summary>Opens the menu in which the player chooses a character.</summary>
    public void OpenCharacterMenu() => CharacterMenuScreen.Open();

    public void InviteFriends() => Screens.InviteDialog.Show();

    // ---- The player's coins

    internal void UpdateCoinCounter() => coinCounter.Value = $"{PlayerLeague.DisplayedCoinCount}";

    /// <summary>Called when the player has received the reward for a race.</summary>
    internal void OnRewardPaid()
    {
        LoadFreeRaceCount(); // the player may have stopped being a beginner
        leagueProgress.OnLeagueProgressChanged(PlayerLeague.HasReachedNewLevel);
    }

    // ---- The leaderboard

    private static bool IsSignedIn => GamesService.IsSignedIn();

    /// <summary>Updates the cards with the player's rank and points on the leaderboard. The lobby shows them in turn.</summary>
    internal void UpdateRankAndPointsCards()
    {
        (int rank, long points) = Web.IsConnected ? (OwnLeaderboardEntry.Rank, OwnLeaderboardEntry.Score)
            : (SaveData.Get(Constants.GlobalRaceRankKey, 0), SaveData.Get(Constants.TotalRacePointsKey, 0));
        bool hasRank = IsSignedIn && rank >= 1 && SaveData.Get(Constants.GlobalRaceRankKey, 0) >= 1;
        if (!hasRank) rankCard.IsActive = pointsCard.IsActive = false;
        else if (!pointsCard.IsActive) rankCard.IsActive = !waitingRoom.IsPlayerInRoom;
        rankCard.GetWidget<Text>("YourRank").Value = $"#{rank}";
        pointsCard.GetWidget<Text>("YourPoints").Value = $"{points}";
    }

    // Shows the card with the player's rank and the card with the player's points in turn.
    private void SwitchRankAndPointsCards()
    {
        if (waitingRoom.IsPlayerInRoom || !rankCard.IsActive && !pointsCard.IsActive) return;
        SceneObject visibleCard = rankCard.IsActive ? rankCard : pointsCard;
        if (visibleCard.Get<ClipPlayer>()!.IsPlaying) return;
        visibleCard.IsActive = false;
        (visibleCard == rankCard ? pointsCard : rankCard).IsActive = true;
    }

    /// <summary>Returns true once a day at most, so that the player isn't asked to sign in more often.</summary>
    private static bool IsSignInRequestDue()
    {
        float currentMinutes = (float)(Clock.UtcNow - ServerRequests.StartOf2017).TotalMinutes;
        float lastRequestMinutes = SaveData.Get(Constants.LastSignInRequestTimeKey, 0f);
        float minutesSinceLast = StoredTime.GetElapsedTime(ref lastRequestMinutes, currentMinutes, Constants.LastSignInRequestTimeKey);
        if (minutesSinceLast <= MinMinutesBetweenSignInRequests) return false;
        StoredTime.SetToCurrentTime(ref lastRequestMinutes, currentMinutes, Constants.LastSignInRequestTimeKey);
        return true;
    }

    public void SignIn()
    {
        if (!Screens.CheckOnlineOrShowDialog()) return;
        signInDialog.IsActive = false;
        GamesService.SignIn();
    }

    public void CloseSignInDialog() => signInDialog.IsActive = false;

    public void OpenLeaderboard()
    {
        if (!RaceManager.IsRaceStartImminent) RaceManager.GlobalLeaderboard.Show();
    }
}
