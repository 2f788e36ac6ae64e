using System.Globalization;
using Engine;

namespace Game;

/// <summary>The race lobby, with the player's progress in the leagues, the Play button and the waiting players.</summary>
public sealed partial class MP_LeaderboardCanvasScript : Component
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

    private static QEL_MultiplayerData RaceData => QEL_GameView.RaceData;
    private static QEL_Hero Hero => QEL_GameView.Hero;
    private static QEL_Preference PreferenceStore => QEL_Preference.GetInstance();
    private static QEL_MP_LeaderUserData OwnLeaderboardEntry => QEL_LeaderboardAchievements.GetInstance().OwnEntry;

    public override void OnCreated()
    {
        FindWidgets();
        LoadLeagueProgress();
        RaceData.PreviousLevel = RaceData.CurrentLevel;
        RaceData.PreviousLeague = PreferenceStore.Get(QEL_Constants.PreviousLeagueKey, RaceData.CurrentLeague);
        RaceData.RaceCount = PreferenceStore.Get(QEL_Constants.RaceCountKey, 0);
        isPlayHintNeeded = PreferenceStore.Get(QEL_Constants.RaceHandHintKey, 1) == 1;
        UpdateLeagueBarTarget();
        LoadFreeTrialCount();
    }

    private static void LoadLeagueProgress()
    {
        int league = PreferenceStore.Get(QEL_Constants.LeagueKey, RaceData.CurrentLeague);
        int level = PreferenceStore.Get(QEL_Constants.LeagueLevelKey, RaceData.CurrentLevel);
        int points = PreferenceStore.Get(QEL_Constants.LeaguePointsKey, RaceData.CurrentPoints);
        RaceData.LeagueProgress = new(league, level, points);
    }

    private void FindWidgets()
    {
        playButtonHand = Object.GetWidget("HandTapAnimationPlayBtn");
        roomPlayerPanel = Object.GetWidget("Scroll View");
        loadingIcon = Object.GetWidget("Loading_Img");
        playerCountPanel = Object.GetWidget("Image_TotPlayers");
        MessageContainer = Object.GetWidget("PlayerStatus");
        playerCountPanel.GetWidget<Widget>("CancelBtn").IsBusy = static () => QEL_GameView.HasRaceSearchJustStarted;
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
        if (QEL_GameView.Hero is null || !QEL_GameView.HasGameStarted) return;

        QEL_MultiplayerManager.IsStartImminent = false;
        notEnoughCoinsDialog.IsActive = false;
        LoadFreeTrialCount(); // remote settings may have changed their number since the last time
        ResetLeagueSteps();
        signInDialog.IsActive = Hero.IsOnline() && !IsSignedIn && IsSignInRequestDue();
        isPlayHintVisible = isPlayHintNeeded && !signInDialog.IsActive;
        playButtonHand.IsActive = isPlayHintVisible;
        Object.GetWidget<Text>("AttemptCount").Value = $"{RaceData.RaceCount}";
        QEL_GameView.OpenRaceCharacterPanel(Object);
        UpdateCharacterSize();
        QEL_GameView.ShowRaceCharacter(Object);
        UpdateRankAndPoints();
        if (OwnLeaderboardEntry.Rank > 0) QEL_GameView.LoadRaceLeaderboard(); // other players may have raced meanwhile
    }

    public override void OnHidden()
    {
        if (!QEL_GameView.HasGameStarted) return;
        QEL_MultiplayerManager.IsStartImminent = false;
        QEL_GameView.CloseRaceCharacterPanel(Object);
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
        PreferenceStore.Set(QEL_Constants.RaceHandHintKey, 0);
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
        PreferenceStore.Set(QEL_Constants.PreviousLeagueKey, RaceData.PreviousLeague);
        SetSearchMode(false);
        RemoveMessages();
        QEL_GameView.IsEntryFeeAnimating = roomPlayerPanel.IsActive = false;
        UpdateRankAndPoints();
        QEL_GameView.SetVisible(StartCountdownText.Object.Parent, false);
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
        Object.GetWidget<Text>("Text_LeagueName").Value = hasWonAllLeagues ? "" : QEL_Constants.LeagueNames[league];
        Object.GetWidget<Text>("Text_League").Value = hasWonAllLeagues ? ""
            : $"{QEL_Constants.Complete} <color=\"white\"><b> {League.LevelRules[league, 0]} </b></color> {QEL_Constants.LevelsToMoveUp}";
        LevelText.Value = hasWonAllLeagues ? "" : FormatLevel(IsOldLevelShown ? RaceData.PreviousLevel : RaceData.CurrentLevel);
        Object.GetWidget("Image_level/centerline").IsActive = !hasWonAllLeagues;
        currentPointsText.Object.IsActive = requiredPointsText.Object.IsActive = !hasWonAllLeagues;
        Object.GetWidget("Image_level/Totalpoints").IsActive = hasWonAllLeagues;
        long totalPoints = Math.Max(OwnLeaderboardEntry.Score, RaceData.TotalPoints);
        Object.GetWidget<Text>("Image_level/Totalpoints").Value = totalPoints.ToString(CultureInfo.InvariantCulture);
        Object.GetWidget<Text>("Image_level/PointsTitle").Value =
            hasWonAllLeagues ? QEL_Constants.OnlineLeague.ToUpper(CultureInfo.CurrentCulture) : QEL_Constants.Points;
        entryFeeText.Value = QEL_GameView.EntryFeeText;
    }

    private static string FormatLevel(int level) => $"{QEL_Constants.Level} {level + 1}";

    // ---- Buttons beside the Play button

    /// <summary>Shows two random buttons out of three: characters, free offers and sharing. With false, hides all of them.</summary>
    private void SetSideButtonsVisible(bool areVisible) =>
        SideButtons.ShowRandomButtons(Object, QEL_GameView.SideButtonPercentagesSetting, [20, 30, 50], areVisible, random.Next);

    public void InviteFriends() => QEL_GameView.OpenDialog(QEL_GameView.InviteDialog);

    public void GoHome() => QEL_GameView.ReturnHomeFromRaceLobby();

    // ---- The leaderboard

    private static bool IsSignedIn => QEL_LeaderboardAchievements.GetInstance().IsSignedIn();

    /// <summary>Updates the cards with the player's rank and points on the leaderboard. The lobby shows them in turn.</summary>
    internal void UpdateRankAndPoints()
    {
        (int rank, long points) = Hero.IsOnline() ? (OwnLeaderboardEntry.Rank, OwnLeaderboardEntry.Score)
            : (PreferenceStore.Get(QEL_Constants.RaceRankKey, 0), PreferenceStore.Get(QEL_Constants.RaceTotalPointsKey, 0));
        bool hasRank = IsSignedIn && rank >= 1 && PreferenceStore.Get(QEL_Constants.RaceRankKey, 0) >= 1;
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
        float currentMinutes = (float)(Clock.UtcNow - QEL_ServerStatus.Jan1st2017).TotalMinutes;
        float lastRequestMinutes = PreferenceStore.Get(QEL_Constants.LastSignInRequestTimeKey, 0f);
        float minutesSinceLast = StoredTime.GetElapsedTime(ref lastRequestMinutes, currentMinutes, QEL_Constants.LastSignInRequestTimeKey);
        if (minutesSinceLast <= MinMinutesBetweenSignInRequests) return false;
        StoredTime.SetToCurrentTime(ref lastRequestMinutes, currentMinutes, QEL_Constants.LastSignInRequestTimeKey);
        return true;
    }

    public void SignIn()
    {
        if (!QEL_GameView.CheckOnline()) return;
        signInDialog.IsActive = false;
        QEL_LeaderboardAchievements.GetInstance().SignIn();
    }

    public void CloseSignInDialog()
    {
        Hero.PlayClickSound();
        signInDialog.IsActive = false;
    }

    public void OpenLeaderboard()
    {
        if (QEL_MultiplayerManager.IsStartImminent) return;
        Hero.PlayClickSound();
        QEL_GameView.ShowRaceLeaderboard();
    }

    // ---- The player's character

    private const float WideWindowCharacterScale = 2.2f;

    // A wide window has room for a larger character.
    private void UpdateCharacterSize() =>
        Object.GetWidget("Figure").LocalScale = new(Object.Get<Canvas>()!.HasSideSpace ? WideWindowCharacterScale : 1);
}
