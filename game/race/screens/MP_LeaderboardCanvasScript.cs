using System.Globalization;
using Engine;

namespace Game;

/// <summary>The race lobby. It shows the player's progress in the leagues, and the Play button or the players in the room.</summary>
public sealed partial class MP_LeaderboardCanvasScript : Component
{
    private const int MinutesBetweenSignInRequests = 1440;

    public static SceneObject pLoadingImage = null!, pPlayersCount = null!, playerStatus = null!, pNotEnoughAlert = null!, pLifeImg = null!, pKeyImg = null!, pCoinImg = null!;
    public static Text pTextTimeVal = null!, pWaitingPlayerText = null!, pCurrentLeagueText = null!, pTextLevelNumber = null!, pPay_CoinCount = null!, txtCoinCount = null!;
    public static Image pImageLevelProgress = null!, pLeagueStatus = null!;
    public static Text pLevelCurrPoints = null!, PLevelTotPoints = null!, pStageCoins = null!;

    public SceneObject MP_RankObj = null!, MP_PointsObj = null!, Go_UpdateAlert = null!, Go_SignIn = null!, Go_FreeTrial = null!, LeaderBoardBtn = null!;

    /// <summary>1 until the player has pressed Play for the first time. Until then, a hand points at the button.</summary>
    public int nplayBtnHandTap;

    public bool bCanShowHandOnPlay;

    // Only for animations and buttons, so that they don't change the random numbers that the game uses.
    private readonly SeededRandom sysRandom = SeededRandom.Unpredictable;

    private SceneObject playButton = null!, playButtonHand = null!, roomPlayers = null!;

    private static QEL_MultiplayerData Race => QEL_GameView.Race;
    private static QEL_Hero Hero => QEL_GameView.pHero;
    private static QEL_Preference Store => QEL_Preference.getInstance();
    private static QEL_MP_LeaderUserData OwnEntry => QEL_LeaderboardAchievements.getInstance().pMeUsersInfoData;

    internal Text Wait => pTextTimeVal;

    public override void OnCreated()
    {
        findWidgets();
        readLeaguePlace();
        Race.nPrevLevel = Race.nCurrLevel;
        Race.nPrevLeague = Store._Get(QEL_Constants.playerPref_MP_Prev_LeagueNum, Race.nCurrLeague);
        Race.nMPAttempts = Store._Get(QEL_Constants.playerPref_MPAttempts, 0);
        nplayBtnHandTap = Store._Get(QEL_Constants.playerPref_MultiPlayerPlayBtnHandTapAnim, 1);
        MP_SetLeagueCanvasData();
        countFreeTrials();
    }

    private static void readLeaguePlace() =>
        Race.LeaguePlace = new(Store._Get(QEL_Constants.playerPref_MP_LeagueNum, Race.nCurrLeague), Store._Get(QEL_Constants.playerPref_MP_LevelNum, Race.nCurrLevel),
            Store._Get(QEL_Constants.playerPref_MP_Points, Race.nCurrRewardPoints));

    private void findWidgets()
    {
        playButton = Object.GetWidget("PLAY_Btn");
        playButtonHand = Object.GetWidget("HandTapAnimationPlayBtn");
        roomPlayers = Object.GetWidget("Scroll View");
        pLoadingImage = Object.GetWidget("Loading_Img");
        pPlayersCount = Object.GetWidget("Image_TotPlayers");
        playerStatus = Object.GetWidget("PlayerStatus");
        pPlayersCount.GetWidget<Widget>("CancelBtn").IsBusy = static () => QEL_GameView.HasJustStartedSearch;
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
        if (QEL_GameView.pHero is null || !QEL_GameView.Ready) return;

        QEL_MultiplayerManager.bGameStartTimer = false;
        pNotEnoughAlert.IsActive = false;
        countFreeTrials(); // remote settings may have changed their number since the last time
        showLeagues();
        Go_SignIn.IsActive = Hero.isConnectedInternet() && !IsSignedIn && canShow_Go_SignInAlert();
        bCanShowHandOnPlay = nplayBtnHandTap == 1 && !Go_SignIn.IsActive;
        playButtonHand.IsActive = bCanShowHandOnPlay;
        Object.GetWidget<Text>("AttemptCount").Value = $"{Race.nMPAttempts}";
        QEL_GameView.openRaceFigurePanel(Object);
        updateFigureSize();
        QEL_GameView.showRaceFigure(Object);
        YourRankData();
        if (OwnEntry.userRank > 0) QEL_GameView.Leaderboard_FetchData(); // other players may have raced meanwhile
    }

    public override void OnHidden()
    {
        if (!QEL_GameView.Ready) return;
        QEL_MultiplayerManager.bGameStartTimer = false;
        QEL_GameView.closeRaceFigurePanel(Object);
    }

    public override void FrameStep()
    {
        updateFigureSize();
        updateLogLines();
        updateProgress();
        alternateSigns();
        if (playButtonHand.IsActive != bCanShowHandOnPlay) playButtonHand.IsActive = bCanShowHandOnPlay;
        if (roomPlayers.IsActive) AutoMaticScrollMovement();
    }

    internal void hidePlayHint()
    {
        nplayBtnHandTap = 0;
        bCanShowHandOnPlay = false;
        Store._Set(QEL_Constants.playerPref_MultiPlayerPlayBtnHandTapAnim, 0);
        Store._SaveAll();
    }

    // ---- The idle lobby

    /// <summary>Resets the lobby to its state before the player pressed Play. If the player has won a league, starts the animation for it.</summary>
    public void setMP_CanvasData()
    {
        readLeaguePlace();
        if (!Race.bLeagueUP && Race.nPrevLeague != Race.nCurrLeague && Race.nPrevLeague < League.Count) celebrateLeague();
        Race.nPrevLeague = Race.nCurrLeague;
        Store._Set(QEL_Constants.playerPref_MP_Prev_LeagueNum, Race.nPrevLeague);
        setMP_PlayCanvasData(false);
        clearLog();
        QEL_GameView.bDecreaseCoinAnim = roomPlayers.IsActive = false;
        YourRankData();
        QEL_GameView.show(pTextTimeVal.Object.Parent, false);
        setUpLevelBar();
        MP_SetLeagueCanvasData();
        setMP_LeagueInfo();
    }

    /// <summary>Shows the player's league and level, how many levels the next league requires, and the entry fee.</summary>
    public void setMP_LeagueInfo()
    {
        int league = Race.nCurrLeague;
        bool all = Race.bFinishedMultiplayer;
        pCurrentLeagueText.Value = Title;
        Object.GetWidget<Text>("Text_LeagueName").Value = all ? "" : QEL_Constants.sLeagueName[league];
        Object.GetWidget<Text>("Text_League").Value = all ? ""
            : $"{QEL_Constants.Complete} <color=\"white\"><b> {League.Levels[league, 0]} </b></color> {QEL_Constants.LevelsFor}";
        pTextLevelNumber.Value = all ? "" : LevelText(ShowsOldLevel ? Race.nPrevLevel : Race.nCurrLevel);
        Object.GetWidget("Image_level/centerline").IsActive = pLevelCurrPoints.Object.IsActive = PLevelTotPoints.Object.IsActive = !all;
        Object.GetWidget("Image_level/Totalpoints").IsActive = all;
        Object.GetWidget<Text>("Image_level/Totalpoints").Value = Math.Max(OwnEntry.userScore, Race.nTotalPoints).ToString(CultureInfo.InvariantCulture);
        Object.GetWidget<Text>("Image_level/PointsTitle").Value = all ? QEL_Constants.OnlineLeague.ToUpper(CultureInfo.CurrentCulture) : QEL_Constants.Points;
        pPay_CoinCount.Value = QEL_GameView.FeeText;
    }

    // The player's title is the name of the last league that he has won.
    private static string Title => Race.nCurrLeague == 0 ? QEL_Constants.OnTrial : QEL_Constants.sLeagueName[Race.nCurrLeague - 1];

    private static string LevelText(int level) => $"{QEL_Constants.Level} {level + 1}";

    // ---- Buttons beside the Play button

    /// <summary>Shows two of three buttons, chosen at random: characters, free offers and sharing. With false, hides all of them.</summary>
    public void MP_BtnPlacementPercentage(bool bPlaceIt) => SideButtons.Place(Object, QEL_GameView.sMp_BtnPlacements_Prob, [20, 30, 50], bPlaceIt, sysRandom.Next);

    public void MpHome_AllShare()
    {
        Hero.playSound(SoundIdx.Sound_ButtonClick);
        QEL_GameView.show(QEL_GameView.AllShareAlert, true);
    }

    public void MP_HomeBtnEvent() => QEL_GameView.MultiplayerBackButtonEvent();

    // ---- The leaderboard

    private static bool IsSignedIn => QEL_LeaderboardAchievements.getInstance().isLogInSucess();

    /// <summary>Updates the two cards with the player's rank and points on the leaderboard. The cards are shown in turn.</summary>
    public void YourRankData()
    {
        (int rank, long points) = Hero.isConnectedInternet() ? (OwnEntry.userRank, OwnEntry.userScore)
            : (Store._Get(QEL_Constants.pref_mp_rank, 0), Store._Get(QEL_Constants.pref_mp_totalpoints, 0));
        bool known = IsSignedIn && rank >= 1 && Store._Get(QEL_Constants.pref_mp_rank, 0) >= 1;
        if (!known) MP_RankObj.IsActive = MP_PointsObj.IsActive = false;
        else if (!MP_PointsObj.IsActive) MP_RankObj.IsActive = !roomPlayers.IsActive;
        label(MP_RankObj, "RankTitle", QEL_Constants.Rank, "YourRank", $"#{rank}");
        label(MP_PointsObj, "PointTitle", QEL_Constants.Points, "YourPoints", $"{points}");

        static void label(SceneObject card, string title, string what, string value, string number)
        {
            card.GetWidget<Text>("LeagueHead").Value = QEL_Constants.OnlineLeague;
            card.GetWidget<Text>(title).Value = what;
            card.GetWidget<Text>(value).Value = number;
        }
    }

    // When the animation of the visible card has ended, hides this card and shows the other one.
    private void alternateSigns()
    {
        if (roomPlayers.IsActive || !MP_RankObj.IsActive && !MP_PointsObj.IsActive) return;
        SceneObject shown = MP_RankObj.IsActive ? MP_RankObj : MP_PointsObj;
        if (shown.Get<ClipPlayer>()!.Playing) return;
        shown.IsActive = false;
        (shown == MP_RankObj ? MP_PointsObj : MP_RankObj).IsActive = true;
    }

    /// <summary>Whether the game may ask the player to sign in now. Returns true once a day at most.</summary>
    public bool canShow_Go_SignInAlert()
    {
        float now = (float)(Clock.UtcNow - new DateTime(2017, 1, 1, 0, 0, 0, DateTimeKind.Utc)).TotalMinutes;
        float last = Store._Get(QEL_Constants.playerPref_MP_ShowGoSignAlert, 0f);
        if (MathF.Abs(now - last) <= MinutesBetweenSignInRequests) return false;
        Store._Set(QEL_Constants.playerPref_MP_ShowGoSignAlert, now);
        return true;
    }

    public void SignInOkEvent()
    {
        if (!QEL_GameView.checkOnline()) return;
        Go_SignIn.IsActive = false;
        QEL_LeaderboardAchievements.getInstance().LeaderAchivLogin();
    }

    public void CloseSignInAlert()
    {
        Hero.playSound(SoundIdx.Sound_ButtonClick);
        Go_SignIn.IsActive = false;
    }

    public void ShowSignInalertBtn()
    {
        if (QEL_MultiplayerManager.bGameStartTimer) return;
        Hero.playSound(SoundIdx.Sound_ButtonClick);
        QEL_GameView.showRaceLeaderboard();
    }

    // ---- The player's character

    private const float WideWindowFigureScale = 2.2f;

    // Enlarges the character in a wide window, because the middle is free there.
    private void updateFigureSize() => Object.GetWidget("Figure").LocalScale = new(Object.Get<Canvas>()!.HasSideRoom ? WideWindowFigureScale : 1);
}
