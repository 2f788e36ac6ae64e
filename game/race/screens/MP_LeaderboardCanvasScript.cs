using System.Globalization;
using Engine;

namespace Game;

/// <summary>The race lobby, with the player's progress in the leagues, the Play button and the waiting players.</summary>
public sealed partial class MP_LeaderboardCanvasScript : Component
{
    private const int MinMinutesBetweenSignInRequests = 1440;

    public static SceneObject pLoadingImage = null!, pPlayersCount = null!, playerStatus = null!, pNotEnoughAlert = null!;
    public static SceneObject pLifeImg = null!, pKeyImg = null!, pCoinImg = null!;
    public static Text pTextTimeVal = null!, pWaitingPlayerText = null!, pCurrentLeagueText = null!, pTextLevelNumber = null!;
    public static Text pPay_CoinCount = null!, txtCoinCount = null!;
    public static Image pImageLevelProgress = null!, pLeagueStatus = null!;
    public static Text pLevelCurrPoints = null!, PLevelTotPoints = null!, pStageCoins = null!;

    public SceneObject MP_RankObj = null!, MP_PointsObj = null!, Go_UpdateAlert = null!, Go_SignIn = null!, Go_FreeTrial = null!, LeaderBoardBtn = null!;

    /// <summary>Whether a hand points at the Play button: 1 until the player has pressed the button for the first time, then 0.</summary>
    public int nplayBtnHandTap;

    public bool bCanShowHandOnPlay;

    // Used only for animations and buttons, so that they don't change the random numbers of the races.
    private readonly SeededRandom sysRandom = SeededRandom.WithRandomSeed;

    private SceneObject playButtonHand = null!, roomPlayerPanel = null!;
    private Text newLeagueText = null!;

    private static QEL_MultiplayerData RaceData => QEL_GameView.RaceData;
    private static QEL_Hero Hero => QEL_GameView.pHero;
    private static QEL_Preference PreferenceStore => QEL_Preference.getInstance();
    private static QEL_MP_LeaderUserData OwnLeaderboardEntry => QEL_LeaderboardAchievements.getInstance().pMeUsersInfoData;

    public override void OnCreated()
    {
        FindWidgets();
        LoadLeagueProgress();
        RaceData.nPrevLevel = RaceData.nCurrLevel;
        RaceData.nPrevLeague = PreferenceStore._Get(QEL_Constants.playerPref_MP_Prev_LeagueNum, RaceData.nCurrLeague);
        RaceData.nMPAttempts = PreferenceStore._Get(QEL_Constants.playerPref_MPAttempts, 0);
        nplayBtnHandTap = PreferenceStore._Get(QEL_Constants.playerPref_MultiPlayerPlayBtnHandTapAnim, 1);
        MP_SetLeagueCanvasData();
        LoadFreeTrialCount();
    }

    private static void LoadLeagueProgress()
    {
        int league = PreferenceStore._Get(QEL_Constants.playerPref_MP_LeagueNum, RaceData.nCurrLeague);
        int level = PreferenceStore._Get(QEL_Constants.playerPref_MP_LevelNum, RaceData.nCurrLevel);
        int points = PreferenceStore._Get(QEL_Constants.playerPref_MP_Points, RaceData.nCurrRewardPoints);
        RaceData.LeagueProgress = new(league, level, points);
    }

    private void FindWidgets()
    {
        playButtonHand = Object.GetWidget("HandTapAnimationPlayBtn");
        roomPlayerPanel = Object.GetWidget("Scroll View");
        pLoadingImage = Object.GetWidget("Loading_Img");
        pPlayersCount = Object.GetWidget("Image_TotPlayers");
        playerStatus = Object.GetWidget("PlayerStatus");
        pPlayersCount.GetWidget<Widget>("CancelBtn").IsBusy = static () => QEL_GameView.HasRaceSearchJustStarted;
        pWaitingPlayerText = Object.GetWidget<Text>("Text_Time");
        pTextTimeVal = Object.GetWidget<Text>("Text_Time_Val/Text_Time");
        pCurrentLeagueText = Object.GetWidget<Text>("Text/CurrentLeague");
        pTextLevelNumber = Object.GetWidget<Text>("Text/Text_level_No");
        pImageLevelProgress = Object.GetWidget<Image>("Image_level/Image_Green");
        pLeagueStatus = Object.GetWidget<Image>("Image_league/Image_Leaguebar");
        pLevelCurrPoints = Object.GetWidget<Text>("Image_level/Text_currPoints");
        PLevelTotPoints = Object.GetWidget<Text>("Image_level/Text_TotPoints");
        pPay_CoinCount = Object.GetWidget<Text>("Pay_Coin/Count");
        txtCoinCount = Object.GetWidget<Text>("TopBar/Image_coin/count");
        pNotEnoughAlert = Object.GetWidget("NotEnoughAlert");
        newLeagueText = Object.GetWidget<Text>("StageUPText");
        pStageCoins = Object.GetWidget<Text>("StageCoins");
        MP_RankObj = Object.GetWidget("OnlineLeageRank");
        MP_PointsObj = Object.GetWidget("OnlineLeagePoints");
        Go_UpdateAlert = Object.GetWidget("UpdateAlert");
        Go_SignIn = Object.GetWidget("SignInBG");
        Go_FreeTrial = Object.GetWidget("FreeTrialCount");
        pLifeImg = Object.GetWidget("TopBar/Image_life/lifeimg");
        pKeyImg = Object.GetWidget("TopBar/Image_key/keyimg");
        pCoinImg = Object.GetWidget("TopBar/Image_coin/coinimg");
        LeaderBoardBtn = Object.GetWidget("LeaderBoardBtn");
    }

    public override void OnShown()
    {
        if (QEL_GameView.pHero is null || !QEL_GameView.HasGameStarted) return;

        QEL_MultiplayerManager.bGameStartTimer = false;
        pNotEnoughAlert.IsActive = false;
        LoadFreeTrialCount(); // remote settings may have changed their number since the last time
        ResetLeagueSteps();
        Go_SignIn.IsActive = Hero.isConnectedInternet() && !IsSignedIn && canShow_Go_SignInAlert();
        bCanShowHandOnPlay = nplayBtnHandTap == 1 && !Go_SignIn.IsActive;
        playButtonHand.IsActive = bCanShowHandOnPlay;
        Object.GetWidget<Text>("AttemptCount").Value = $"{RaceData.nMPAttempts}";
        QEL_GameView.OpenRaceCharacterPanel(Object);
        UpdateCharacterSize();
        QEL_GameView.ShowRaceCharacter(Object);
        YourRankData();
        if (OwnLeaderboardEntry.userRank > 0) QEL_GameView.Leaderboard_FetchData(); // other players may have raced meanwhile
    }

    public override void OnHidden()
    {
        if (!QEL_GameView.HasGameStarted) return;
        QEL_MultiplayerManager.bGameStartTimer = false;
        QEL_GameView.CloseRaceCharacterPanel(Object);
    }

    public override void FrameStep()
    {
        UpdateCharacterSize();
        UpdateMessages();
        UpdateProgressAnimations();
        SwitchRankAndPointsCards();
        if (playButtonHand.IsActive != bCanShowHandOnPlay) playButtonHand.IsActive = bCanShowHandOnPlay;
        if (roomPlayerPanel.IsActive) AutoMaticScrollMovement();
    }

    internal void HidePlayHint()
    {
        nplayBtnHandTap = 0;
        bCanShowHandOnPlay = false;
        PreferenceStore._Set(QEL_Constants.playerPref_MultiPlayerPlayBtnHandTapAnim, 0);
        PreferenceStore._SaveAll();
    }

    // ---- The idle lobby

    /// <summary>Resets the lobby, so that the player can press Play. If the player has reached a new league, shows this first.</summary>
    public void setMP_CanvasData()
    {
        LoadLeagueProgress();
        if (!RaceData.bLeagueUP && RaceData.nPrevLeague != RaceData.nCurrLeague && RaceData.nPrevLeague < League.Count) CelebrateNewLeague();
        RaceData.nPrevLeague = RaceData.nCurrLeague;
        PreferenceStore._Set(QEL_Constants.playerPref_MP_Prev_LeagueNum, RaceData.nPrevLeague);
        setMP_PlayCanvasData(false);
        RemoveMessages();
        QEL_GameView.bDecreaseCoinAnim = roomPlayerPanel.IsActive = false;
        YourRankData();
        QEL_GameView.SetVisible(pTextTimeVal.Object.Parent, false);
        StartLevelBarAnimation();
        MP_SetLeagueCanvasData();
        setMP_LeagueInfo();
    }

    /// <summary>Updates the texts about the player's league, level and entry fee.</summary>
    public void setMP_LeagueInfo()
    {
        int league = RaceData.nCurrLeague;
        bool hasWonAllLeagues = RaceData.bFinishedMultiplayer;
        pCurrentLeagueText.Value = League.GetTitle(RaceData.nCurrLeague);
        Object.GetWidget<Text>("Text_LeagueName").Value = hasWonAllLeagues ? "" : QEL_Constants.sLeagueName[league];
        Object.GetWidget<Text>("Text_League").Value = hasWonAllLeagues ? ""
            : $"{QEL_Constants.Complete} <color=\"white\"><b> {League.LevelRules[league, 0]} </b></color> {QEL_Constants.LevelsFor}";
        pTextLevelNumber.Value = hasWonAllLeagues ? "" : FormatLevel(IsOldLevelShown ? RaceData.nPrevLevel : RaceData.nCurrLevel);
        Object.GetWidget("Image_level/centerline").IsActive = pLevelCurrPoints.Object.IsActive = PLevelTotPoints.Object.IsActive = !hasWonAllLeagues;
        Object.GetWidget("Image_level/Totalpoints").IsActive = hasWonAllLeagues;
        long totalPoints = Math.Max(OwnLeaderboardEntry.userScore, RaceData.nTotalPoints);
        Object.GetWidget<Text>("Image_level/Totalpoints").Value = totalPoints.ToString(CultureInfo.InvariantCulture);
        Object.GetWidget<Text>("Image_level/PointsTitle").Value =
            hasWonAllLeagues ? QEL_Constants.OnlineLeague.ToUpper(CultureInfo.CurrentCulture) : QEL_Constants.Points;
        pPay_CoinCount.Value = QEL_GameView.EntryFeeText;
    }

    private static string FormatLevel(int level) => $"{QEL_Constants.Level} {level + 1}";

    // ---- Buttons beside the Play button

    /// <summary>Shows two random buttons out of three: characters, free offers and sharing. With false, hides all of them.</summary>
    public void MP_BtnPlacementPercentage(bool bPlaceIt) =>
        SideButtons.ShowRandomButtons(Object, QEL_GameView.sMp_BtnPlacements_Prob, [20, 30, 50], bPlaceIt, sysRandom.Next);

    public void MpHome_AllShare() => QEL_GameView.OpenDialog(QEL_GameView.AllShareAlert);

    public void MP_HomeBtnEvent() => QEL_GameView.MultiplayerBackButtonEvent();

    // ---- The leaderboard

    private static bool IsSignedIn => QEL_LeaderboardAchievements.getInstance().isLogInSucess();

    /// <summary>Updates the cards with the player's rank and points on the leaderboard. The lobby shows them in turn.</summary>
    public void YourRankData()
    {
        (int rank, long points) = Hero.isConnectedInternet() ? (OwnLeaderboardEntry.userRank, OwnLeaderboardEntry.userScore)
            : (PreferenceStore._Get(QEL_Constants.pref_mp_rank, 0), PreferenceStore._Get(QEL_Constants.pref_mp_totalpoints, 0));
        bool hasRank = IsSignedIn && rank >= 1 && PreferenceStore._Get(QEL_Constants.pref_mp_rank, 0) >= 1;
        if (!hasRank) MP_RankObj.IsActive = MP_PointsObj.IsActive = false;
        else if (!MP_PointsObj.IsActive) MP_RankObj.IsActive = !roomPlayerPanel.IsActive;
        MP_RankObj.GetWidget<Text>("YourRank").Value = $"#{rank}";
        MP_PointsObj.GetWidget<Text>("YourPoints").Value = $"{points}";
    }

    // Shows the card with the player's rank and the card with the player's points in turn.
    private void SwitchRankAndPointsCards()
    {
        if (roomPlayerPanel.IsActive || !MP_RankObj.IsActive && !MP_PointsObj.IsActive) return;
        SceneObject visibleCard = MP_RankObj.IsActive ? MP_RankObj : MP_PointsObj;
        if (visibleCard.Get<ClipPlayer>()!.IsPlaying) return;
        visibleCard.IsActive = false;
        (visibleCard == MP_RankObj ? MP_PointsObj : MP_RankObj).IsActive = true;
    }

    /// <summary>Returns true once a day at most, so that the player isn't asked to sign in more often.</summary>
    public bool canShow_Go_SignInAlert()
    {
        float currentMinutes = (float)(Clock.UtcNow - QEL_ServerStatus.Jan1st2017).TotalMinutes;
        float lastRequestMinutes = PreferenceStore._Get(QEL_Constants.playerPref_MP_ShowGoSignAlert, 0f);
        float minutesSinceLast = StoredTime.GetElapsedTime(ref lastRequestMinutes, currentMinutes, QEL_Constants.playerPref_MP_ShowGoSignAlert);
        if (minutesSinceLast <= MinMinutesBetweenSignInRequests) return false;
        StoredTime.SetToCurrentTime(ref lastRequestMinutes, currentMinutes, QEL_Constants.playerPref_MP_ShowGoSignAlert);
        return true;
    }

    public void SignInOkEvent()
    {
        if (!QEL_GameView.CheckOnline()) return;
        Go_SignIn.IsActive = false;
        QEL_LeaderboardAchievements.getInstance().LeaderAchivLogin();
    }

    public void CloseSignInAlert()
    {
        Hero.PlayClickSound();
        Go_SignIn.IsActive = false;
    }

    public void ShowSignInalertBtn()
    {
        if (QEL_MultiplayerManager.bGameStartTimer) return;
        Hero.PlayClickSound();
        QEL_GameView.ShowRaceLeaderboard();
    }

    // ---- The player's character

    private const float WideWindowCharacterScale = 2.2f;

    // A wide window has room for a larger character.
    private void UpdateCharacterSize() => Object.GetWidget("Figure").LocalScale = new(Object.Get<Canvas>()!.HasSideSpace ? WideWindowCharacterScale : 1);
}
