using System.Globalization;
using Engine;

namespace Game;

/// <summary>The race lobby, with the player's progress in the leagues, the Play button and the waiting players.</summary>
public sealed partial class RaceLobbyScreen : Component
{
    private const int MinMinutesBetweenSignInRequests = 1440;

    internal static SceneObject MessageContainer = null!;
    internal static Text StartCountdownText = null!, LevelText = null!, CoinCounterText = null!;

    private static SceneObject lifeIcon = null!, keyIcon = null!, coinIcon = null!;
    private static SceneObject playerCountPanel = null!, loadingIcon = null!, notEnoughCoinsDialog = null!;
    private static Text waitingText = null!, leagueTitleText = null!, entryFeeText = null!;
    private static Text currentPointsText = null!, requiredPointsText = null!, leagueRewardText = null!;
    private static Image levelBar = null!, leagueBar = null!;

    public SceneObject RankCard = null!, NewVersionDialog = null!;

    // Used only for animations and buttons, so that they don't change the random numbers of the races.
    private readonly SeededRandom random = SeededRandom.WithRandomSeed;

    private SceneObject pointsCard = null!, signInDialog = null!, freeTrialDisplay = null!, leaderboardButton = null!;
    private SceneObject playButtonHand = null!, roomPlayerPanel = null!;
    private Text newLeagueText = null!;

    /// <summary>Whether the player has never pressed the Play button. A hand then points at it.</summary>
    private bool isPlayHintNeeded;

    private bool isPlayHintVisible;

    private static RaceData RaceData => GameView.RaceData;
    private static Hero Hero => GameView.Hero;
    private static SaveData PreferenceStore => SaveData.GetInstance();
    private static LeaderboardEntry OwnLeaderboardEntry => GamesService.GetInstance().OwnEntry;

    public override void OnCreated()
    {
        FindWidgets();
        LoadLeagueProgress();
        RaceData.PreviousLevel = RaceData.CurrentLevel;
        RaceData.PreviousLeague = PreferenceStore.Get(Constants.PreviousLeagueKey, RaceData.CurrentLeague);
        RaceData.RaceCount = PreferenceStore.Get(Constants.RaceCountKey, 0);
        isPlayHintNeeded = PreferenceStore.Get(Constants.RaceHandHintKey, 1) == 1;
        UpdateLeagueBarTarget();
        LoadFreeTrialCount();
    }

    private static void LoadLeagueProgress()
    {
        int league = PreferenceStore.Get(Constants.LeagueKey, RaceData.CurrentLeague);
        int level = PreferenceStore.Get(Constants.LeagueLevelKey, RaceData.CurrentLevel);
        int points = PreferenceStore.Get(Constants.LeaguePointsKey, RaceData.CurrentPoints);
        RaceData.LeagueProgress = new(league, level, points);
    }

    private void FindWidgets()
    {
        playButtonHand = Object.GetWidget("HandTapAnimationPlayBtn");
        roomPlayerPanel = Object.GetWidget("Scroll View");
        loadingIcon = Object.GetWidget("Loading_Img");
        playerCountPanel = Object.GetWidget("Image_TotPlayers");
        MessageContainer = Object.GetWidget("PlayerStatus");
        playerCountPanel.GetWidget<Widget>("CancelBtn").IsBusy = static () => GameView.HasRaceSearchJustStarted;
        waitingText = Object.GetWidget<Text>("Text_Time");
        StartCountdownText = Object.GetWidget<Text>("Text_Time_Val/Text_Time");
        leagueTitleText = Object.GetWidget<Text>("Text/CurrentLeague");
        LevelText = Object.GetWidget<Text>("Text/Text_level_No");
        levelBar = Object.GetWidget<Image>("Image_level/Image_Green");
        leagueBar = Object.GetWidget<Image>("Image_league/Image_Leaguebar");
        currentPointsText = Object.GetWidget<Text>("Image_level/Text_currPoints");
        requiredPointsText = Object.GetWidget<Text>("Image_level/Text_TotPoints");
        entryFeeText = Object.GetWidget<Text>("Pay_Coin/Count");
        CoinCounterText = Object.GetWidget<Text>("TopBar/Image_coin/count");
        notEnoughCoinsDialog = Object.GetWidget("NotEnoughAlert");
        newLeagueText = Object.GetWidget<Text>("StageUPText");
        leagueRewardText = Object.GetWidget<Text>("StageCoins");
        RankCard = Object.GetWidget("OnlineLeageRank");
        pointsCard = Object.GetWidget("OnlineLeagePoints");
        NewVersionDialog = Object.GetWidget("UpdateAlert");
        signInDialog = Object.GetWidget("SignInBG");
        freeTrialDisplay = Object.GetWidget("FreeTrialCount");
        lifeIcon = Object.GetWidget("TopBar/Image_life/lifeimg");
        keyIcon = Object.GetWidget("TopBar/Image_key/keyimg");
        coinIcon = Object.GetWidget("TopBar/Image_coin/coinimg");
        leaderboardButton = Object.GetWidget("LeaderBoardBtn");
    }

    public override void OnShown()
    {
        if (GameView.Hero is null || !GameView.HasGameStarted) return;

        RaceManager.IsStartImminent = false;
        notEnoughCoinsDialog.IsActive = false;
        LoadFreeTrialCount(); // remote settings may have changed their number since the last time
        ResetLeagueSteps();
        signInDialog.IsActive = Hero.IsOnline() && !IsSignedIn && IsSignInRequestDue();
        isPlayHintVisible = isPlayHintNeeded && !signInDialog.IsActive;
        playButtonHand.IsActive = isPlayHintVisible;
        Object.GetWidget<Text>("AttemptCount").Value = $"{RaceData.RaceCount}";
        GameView.OpenRaceCharacterPanel(Object);
        UpdateCharacterSize();
        GameView.ShowRaceCharacter(Object);
        UpdateRankAndPoints();
        if (OwnLeaderboardEntry.Rank > 0) GameView.LoadRaceLeaderboard(); // other players may have raced meanwhile
    }

    public override void OnHidden()
    {
        if (!GameView.HasGameStarted) return;
        RaceManager.IsStartImminent = false;
        GameView.CloseRaceCharacterPanel(Object);
    }

    public override void FrameStep()
    {
        UpdateCharacterSize();
        UpdateMessages();
        UpdateProgressAnimations();
        SwitchRankAndPointsCards();
        if (playButtonHand.IsActive != isPlayHintVisible) playButtonHand.IsActive = isPlayHintVisible;
        if (roomPlayerPanel.IsActive) SwingPlayerCards();
    }

    internal void HidePlayHint()
    {
        isPlayHintNeeded = isPlayHintVisible = false;
        PreferenceStore.Set(Constants.RaceHandHintKey, 0);
        PreferenceStore.Save();
    }

    // ---- The idle lobby

    /// <summary>Resets the lobby, so that the player can press Play. If the player has reached a new league, shows this first.</summary>
    internal void ResetLobby()
    {
        LoadLeagueProgress();
        bool hasNewLeague = RaceData.PreviousLeague != RaceData.CurrentLeague && RaceData.PreviousLeague < League.Count;
        if (hasNewLeague && !RaceData.IsCelebratingNewLeague) CelebrateNewLeague();
        RaceData.PreviousLeague = RaceData.CurrentLeague;
        PreferenceStore.Set(Constants.PreviousLeagueKey, RaceData.PreviousLeague);
        SetSearchMode(false);
        RemoveMessages();
        GameView.IsEntryFeeAnimating = roomPlayerPanel.IsActive = false;
        UpdateRankAndPoints();
        GameView.SetVisible(StartCountdownText.Object.Parent, false);
        StartLevelBarAnimation();
        UpdateLeagueBarTarget();
        UpdateLeagueTexts();
    }

    /// <summary>Updates the texts about the player's league, level and entry fee.</summary>
    private void UpdateLeagueTexts()
    {
        int league = RaceData.CurrentLeague;
        bool hasWonAllLeagues = RaceData.HasWonAllLeagues;
        leagueTitleText.Value = League.GetTitle(RaceData.CurrentLeague);
        Object.GetWidget<Text>("Text_LeagueName").Value = hasWonAllLeagues ? "" : Constants.LeagueNames[league];
        Object.GetWidget<Text>("Text_League").Value = hasWonAllLeagues ? ""
            : $"{Constants.Complete} <color=\"white\"><b> {League.LevelRules[league, 0]} </b></color> {Constants.LevelsToMoveUp}";
        LevelText.Value = hasWonAllLeagues ? "" : FormatLevel(IsOldLevelShown ? RaceData.PreviousLevel : RaceData.CurrentLevel);
        Object.GetWidget("Image_level/centerline").IsActive = !hasWonAllLeagues;
        currentPointsText.Object.IsActive = requiredPointsText.Object.IsActive = !hasWonAllLeagues;
        Object.GetWidget("Image_level/Totalpoints").IsActive = hasWonAllLeagues;
        long totalPoints = Math.Max(OwnLeaderboardEntry.Score, RaceData.TotalPoints);
        Object.GetWidget<Text>("Image_level/Totalpoints").Value = totalPoints.ToString(CultureInfo.InvariantCulture);
        Object.GetWidget<Text>("Image_level/PointsTitle").Value =
            hasWonAllLeagues ? Constants.OnlineLeague.ToUpper(CultureInfo.CurrentCulture) : Constants.Points;
        entryFeeText.Value = GameView.EntryFeeText;
    }

    private static string FormatLevel(int level) => $"{Constants.Level} {level + 1}";

    // ---- Buttons beside the Play button

    /// <summary>Shows two random buttons out of three: characters, free offers and sharing. With false, hides all of them.</summary>
    private void SetSideButtonsVisible(bool areVisible) =>
        SideButtons.ShowRandomButtons(Object, GameView.SideButtonPercentagesSetting, [20, 30, 50], areVisible, random.Next);

    public void InviteFriends() => GameView.OpenDialog(GameView.InviteDialog);

    public void GoHome() => GameView.ReturnHomeFromRaceLobby();

    // ---- The leaderboard

    private static bool IsSignedIn => GamesService.GetInstance().IsSignedIn();

    /// <summary>Updates the cards with the player's rank and points on the leaderboard. The lobby shows them in turn.</summary>
    internal void UpdateRankAndPoints()
    {
        (int rank, long points) = Hero.IsOnline() ? (OwnLeaderboardEntry.Rank, OwnLeaderboardEntry.Score)
            : (PreferenceStore.Get(Constants.RaceRankKey, 0), PreferenceStore.Get(Constants.RaceTotalPointsKey, 0));
        bool hasRank = IsSignedIn && rank >= 1 && PreferenceStore.Get(Constants.RaceRankKey, 0) >= 1;
        if (!hasRank) RankCard.IsActive = pointsCard.IsActive = false;
        else if (!pointsCard.IsActive) RankCard.IsActive = !roomPlayerPanel.IsActive;
        RankCard.GetWidget<Text>("YourRank").Value = $"#{rank}";
        pointsCard.GetWidget<Text>("YourPoints").Value = $"{points}";
    }

    // Shows the card with the player's rank and the card with the player's points in turn.
    private void SwitchRankAndPointsCards()
    {
        if (roomPlayerPanel.IsActive || !RankCard.IsActive && !pointsCard.IsActive) return;
        SceneObject visibleCard = RankCard.IsActive ? RankCard : pointsCard;
        if (visibleCard.Get<ClipPlayer>()!.IsPlaying) return;
        visibleCard.IsActive = false;
        (visibleCard == RankCard ? pointsCard : RankCard).IsActive = true;
    }

    /// <summary>Returns true once a day at most, so that the player isn't asked to sign in more often.</summary>
    private bool IsSignInRequestDue()
    {
        float currentMinutes = (float)(Clock.UtcNow - ServerRequests.Year2017).TotalMinutes;
        float lastRequestMinutes = PreferenceStore.Get(Constants.LastSignInRequestTimeKey, 0f);
        float minutesSinceLast = StoredTime.GetElapsedTime(ref lastRequestMinutes, currentMinutes, Constants.LastSignInRequestTimeKey);
        if (minutesSinceLast <= MinMinutesBetweenSignInRequests) return false;
        StoredTime.SetToCurrentTime(ref lastRequestMinutes, currentMinutes, Constants.LastSignInRequestTimeKey);
        return true;
    }

    public void SignIn()
    {
        if (!GameView.CheckOnline()) return;
        signInDialog.IsActive = false;
        GamesService.GetInstance().SignIn();
    }

    public void CloseSignInDialog()
    {
        Hero.PlayClickSound();
        signInDialog.IsActive = false;
    }

    public void OpenLeaderboard()
    {
        if (RaceManager.IsStartImminent) return;
        Hero.PlayClickSound();
        GameView.ShowRaceLeaderboard();
    }

    // ---- The player's character

    private const float WideWindowCharacterScale = 2.2f;

    // A wide window has room for a larger character.
    private void UpdateCharacterSize() =>
        Object.GetWidget("Figure").LocalScale = new(Object.Get<Canvas>()!.HasSideSpace ? WideWindowCharacterScale : 1);
}
