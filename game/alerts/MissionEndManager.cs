using Engine;

namespace Game;

/// <summary>The result screen of a mission or a daily challenge. It shows stars, score and coins, and has buttons to continue.</summary>
public sealed partial class MissionEndManager : Component
{
    /// <summary>Whether new leaderboards have arrived from the server that aren't displayed yet.</summary>
    public static bool OnetimeCall;

    /// <summary>The time from the opening of the screen until the animation of the last star has ended.</summary>
    internal const float SecondsUntilStarsLanded = 1.8f;

    private const float SecondsBetweenStars = 0.4f, NextButtonHintStartSeconds = 3, NextButtonHintEndSeconds = 6, LossSuggestionDelaySeconds = 0.8f;
    private const int SkipPriceCoins = 1000, FailuresBeforeSkip = 5;

    private readonly CachedText<int> totalScoreText = new();
    private ScoreAnimation scoreAnimation = null!;
    private RunCoinsDisplay runCoinsDisplay = null!;

    private bool hasRetryReplacedNextButton; // the retry button has moved to the position of the button for the next level

    private static QEL_Hero Hero => QEL_GameView.pHero;
    private static bool HasWon => QEL_GameView.CurrentScreen == ScreenModes.Screen_MissionCompleted;
    private static bool WasLevelWonBefore => Hero.pMissionData.nLevelStarCount != -1;

    // ---- Opening

    public override void OnShown()
    {
        if (!QEL_GameView.Inst_Canvas || QEL_GameView.strDeviceID is null) return;

        QEL_GameView.ReportScoreAndRequestLeaderboards(GameModeType.GMT_Missions, Hero.nTotScore_Mission, "msnEnd_");
        GetFriendsallData();
        resultLists.OpenTab(ResultLists.BestPlayersTabIndex);
        if (Hero.IsInMapLevel && Hero.nMissionID == Lesson.ChaseIndex) ScheduleNextButtonHint();
        scoreAnimation.Restart();
        if (!HasWon && WasLevelWonBefore) QEL_GameView.bCoinWatchVideoEnable = false;
        Hero.StopEnvironmentSound();
        QEL_GameView.DrawBehindFigure(Object);

        ShowMissionResult();
        ArrangeResultButtons();
        Msn_SkipBtn.IsActive = CanSkipLevel;
        InviteNReward.IsActive = !CanSkipLevel;
        NotEnoughCoinToSkip.IsActive = false;
        CallAfter(HasWon ? SecondsUntilStarsLanded : LossSuggestionDelaySeconds, SuggestActivityOrUpgrade);
        UpdateCoinsAndTotalScore();
    }

    private void ScheduleNextButtonHint()
    {
        CallAfter(NextButtonHintStartSeconds, activateNxtAnim);
        CallAfter(NextButtonHintEndSeconds, deactivateNxtAnim);
        Hero.post_Analytics_GameUI_Tap("Level1", "gameOver");
    }

    public void activateNxtAnim() => Msn_GreyLay.IsActive = Msn_TapNextBtnAnim.IsActive = true;
    public void deactivateNxtAnim() => Msn_GreyLay.IsActive = false;

    private void ShowMissionResult()
    {
        titleText.Value = QEL_Hero.IsInDailyChallenge ? QEL_Constants.DailyChallenges : $"{QEL_Constants.Level} {Hero.nMissionID + 1}";
        Msn_MissionFailed.Value = QEL_GameView.bIsEnglishLanguage ? "Mission\n\t\tFailed" : QEL_Constants.MissionFailed;
        GreyThreeStars.IsActive = Msn_MissionScoreNumber.IsEnabled = HasWon;
        Msn_MissionFailed.IsEnabled = !HasWon;
        Star1.IsActive = Star2.IsActive = Star3.IsActive = false;
        if (HasWon && Hero.nStar_Current > 0) playOneStar();
    }

    private void playOneStar()
    {
        Star1.IsActive = true;
        if (Hero.nStar_Current > 1) CallAfter(SecondsBetweenStars, playTwoStar);
    }

    public void playTwoStar()
    {
        Star2.IsActive = true;
        if (Hero.nStar_Current > 2) CallAfter(SecondsBetweenStars, playThreeStar);
    }

    public void playThreeStar() => Star3.IsActive = true;

    /// <summary>Plays a sound. Called by the animation of a star when the star reaches its final position.</summary>
    public void OnStarLanded() => Hero.playSound(SoundIdx.Sound_PowerPick, 0.7f);

    // Without a button for the next level, the retry and home buttons move to close the gap.
    private void ArrangeResultButtons()
    {
        bool canPlayNextLevel = HasWon || WasLevelWonBefore;
        Msn_NextBtn.IsEnabled = canPlayNextLevel;
        if (!canPlayNextLevel) nextButtonLabel.Value = "";
        else nextButtonLabel.Value = QEL_Hero.IsInDailyChallenge ? QEL_Constants.DailyChallenges : $"{QEL_Constants.Level} {Hero.nMissionID + 2}";
        if (hasRetryReplacedNextButton == !canPlayNextLevel) return;

        hasRetryReplacedNextButton = !canPlayNextLevel;
        // Swapping the buttons in the opposite order restores their usual positions.
        Widget[] buttons = hasRetryReplacedNextButton ? [Msn_RetryBtn, Msn_HomeBtn] : [Msn_HomeBtn, Msn_RetryBtn];
        foreach (Widget button in buttons) button.SwapPlaceWith(Msn_NextBtn);
    }

    private static bool CanSkipLevel => !HasWon && Hero.IsInMapLevel && Hero.nMissionID + 1 >= QEL_GameView.pMapObj.getUnlockedLevel()
        && Hero.pMissionData.nRetryCount >= FailuresBeforeSkip;

    // Opens a dialog with a suggestion, except on levels after which another dialog opens.
    private void SuggestActivityOrUpgrade()
    {
        int level = Hero.nMissionID + 1;
        if (QEL_Hero.IsInDailyChallenge || level % 10 == 5 && Hero.isConnectedInternet() || QEL_GameView.ShouldAskForNickName(level)) return;
        if (!QEL_GameView.CanOpenDialog) return;

        if (HasWon) ChooseAndShowGameOverAlert();
        else QEL_GameView.ShowGameOverTypeInappAlert();
    }

    // ---- While it is open

    public override void FrameStep()
    {
        if (!IsScheduled(nameof(SuggestActivityOrUpgrade))) QEL_GameView.AnnounceNextAchievement();
        Alt_missionCompletedScrollDataSel();
        if (HasWon) scoreAnimation.Update(Hero.nScore_Current);
        UpdateCoinsAndTotalScore();
    }

    private void UpdateCoinsAndTotalScore()
    {
        runCoinsDisplay.Update();
        totalScoreText.ShowIfChanged(Msn_TotalScoreTxt, Hero.nTotScore_Mission);
    }

    /// <summary>Handles the back key: closes the screen. Does nothing while the stars are animated.</summary>
    public void GoBack()
    {
        if (Star1Anim.IsPlaying || Star2Anim.IsPlaying || Star3Anim.IsPlaying) return;

        if (QEL_Hero.IsInDailyChallenge) homeScreenButtonEvents();
        else
        {
            QEL_Hero.LeaveResultScreen();
            QEL_GameView.OpenLevelMap();
        }
        Object.IsActive = false;
    }

    /// <summary>Opens the list of daily challenges.</summary>
    public static void homeScreenButtonEvents()
    {
        QEL_GameView.setScreenMode(ScreenModes.Screen_DailyChallenge);
        QEL_GameView.ResetTownSquare();
    }

    public override void OnHidden()
    {
        CancelAllCalls();
        QEL_GameView.SetVisible(QEL_GameView.GameEndAlertCanvas, false);
        Msn_SkipBtn.IsActive = InviteNReward.IsActive = Msn_GreyLay.IsActive = Msn_TapNextBtnAnim.IsActive = NotEnoughCoinToSkip.IsActive = false;
    }

    // ---- Buttons

    public void MsnHomeBtn()
    {
        Hero.PlayClickSound();
        Object.IsActive = false;
        QEL_GameView.homeScreenButtonEvents();
    }

    public void MsnNextBtn()
    {
        Hero.PlayClickSound();
        if (Hero.nMissionID == Lesson.ChaseIndex) Hero.post_Analytics_GameUI_Tap("Level1", "nextBtn");
        if (!QEL_Hero.IsInDailyChallenge && QEL_GameView.WarnIfLifeMissing(Hero.nMissionID + 1)) return;
        Object.IsActive = false;
        QEL_GameView.Msn_NextBtnEvent();
    }

    public void MsnRetryBtn()
    {
        Hero.PlayClickSound();
        if (!QEL_Hero.IsInDailyChallenge && QEL_GameView.WarnIfLifeMissing(Hero.nMissionID)) return;
        Hero.StopMusicWithFade();
        Hero.bRestart = true;
        QEL_GameView.mission_ButtonEvents(QEL_Hero.IsInDailyChallenge ? QEL_GameView.nDailyChallengeCurIndex : Hero.nMissionID);
        Object.IsActive = false;
    }

    public void MsnSkipBtn()
    {
        if (QEL_GameView.WarnIfLifeMissing(Hero.nMissionID + 1)) return;
        if (!Wallet.TryPay(Currency.Coin, SkipPriceCoins, static () => QEL_GameView.pMapObj.insertLevelStarData(Hero.nMissionID + 1, -1)))
        {
            NotEnoughDialog.ShowMissingCoins(NotEnoughCoinToSkip, Wallet.GetMissingAmount(Currency.Coin, SkipPriceCoins));
            return;
        }
        Object.IsActive = false;
        Hero.StopMusicWithFade();
        QEL_GameView.Msn_SkipBtnEvent();
    }

    public void CloseSkipNotEnoughAlert() => NotEnoughCoinToSkip.IsActive = false;

    public void StoreSkipNotEnoughAlert()
    {
        Object.IsActive = false;
        ShopScreenManager.OpenShop(ShopScreenTab.FREETAB);
    }

    public void HS_WatchVideo() => RunCoinsDisplay.PlayCoinDoublingVideo();

    public void AllShareEvent() => QEL_GameView.OpenDialog(QEL_GameView.AllShareAlert);
}
