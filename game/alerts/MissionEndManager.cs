using Engine;

namespace Game;

/// <summary>The result of a mission or a daily challenge. It shows stars, score and coins, and has buttons to continue.</summary>
public sealed partial class MissionEndManager : Component
{
    /// <summary>Whether new leaderboards have arrived from the server, so that their rows have to be created again.</summary>
    public static bool OnetimeCall;

    /// <summary>The seconds from the opening of the result until all its stars have landed in their places.</summary>
    internal const float SecondsUntilStarsLanded = 1.8f;

    private const float StarInterval = 0.4f, HintStartDelay = 3, HintEndDelay = 6, AlertDelayAfterLoss = 0.8f;
    private const int SkipPrice = 1000, FailuresBeforeSkip = 5;

    /// <summary>Progress of the animation in which the displayed score counts up from 0. It runs from 0 to 1.</summary>
    public static float scoreCalcTime;

    private readonly CachedText<int> score = new(), total = new();
    private RunCoins coins = null!;

    // Whether the retry button has the place of the button for the next level.
    private bool isRetryFirst;

    private static QEL_Hero Hero => QEL_GameView.pHero;
    private static bool HasWon => QEL_GameView.CurrentScreen == ScreenModes.Screen_MissionCompleted;
    private static bool HasWonBefore => Hero.pMissionData.nLevelStarCount != -1;

    // ---- Opening

    public override void OnShown()
    {
        if (!QEL_GameView.Inst_Canvas || QEL_GameView.strDeviceID is null) return;

        QEL_GameView.requestLeaderboards(GameModeType.GMT_Missions, Hero.nTotScore_Mission, "msnEnd_");
        GetFriendsallData();
        board.SelectTab(World);
        if (Hero.OnMap && Hero.nMissionID == Lesson.Chase) scheduleHint();
        scoreCalcTime = 0;
        score.Show(Msn_MissionScoreNumber, 0); // otherwise the score of the last run would be visible for a moment
        if (!HasWon && HasWonBefore) QEL_GameView.bCoinWatchVideoEnable = false;
        Hero.playEnvironmentSound(0, 1, default, 0, false, false, 0, 0);
        QEL_GameView.attachToFigureCamera(Object);

        showOutcome();
        arrangeButtons();
        Msn_SkipBtn.IsActive = CanSkip;
        InviteNReward.IsActive = !CanSkip;
        NotEnoughCoinToSkip.IsActive = false;
        CallAfter(HasWon ? SecondsUntilStarsLanded : AlertDelayAfterLoss, showAlertAfterRun);
        writeCounters();
    }

    private void scheduleHint()
    {
        CallAfter(HintStartDelay, activateNxtAnim);
        CallAfter(HintEndDelay, deactivateNxtAnim);
        Hero.post_Analytics_GameUI_Tap("Level1", "gameOver");
    }

    public void activateNxtAnim() => Msn_GreyLay.IsActive = Msn_TapNextBtnAnim.IsActive = true;
    public void deactivateNxtAnim() => Msn_GreyLay.IsActive = false;

    private void showOutcome()
    {
        title.Value = QEL_Hero.InDailyChallenge ? QEL_Constants.DailyChallenges : $"{QEL_Constants.Level} {Hero.nMissionID + 1}";
        Msn_MissionFailed.Value = QEL_GameView.bIsEnglishLanguage ? "Mission\n\t\tFailed" : QEL_Constants.MissionFailed;
        GreyThreeStars.IsActive = Msn_MissionScoreNumber.IsEnabled = HasWon;
        Msn_MissionFailed.IsEnabled = !HasWon;
        Star1.IsActive = Star2.IsActive = Star3.IsActive = false;
        if (HasWon && Hero.nStar_Current > 0) playOneStar();
    }

    private void playOneStar()
    {
        Star1.IsActive = true;
        if (Hero.nStar_Current > 1) CallAfter(StarInterval, playTwoStar);
    }

    public void playTwoStar()
    {
        Star2.IsActive = true;
        if (Hero.nStar_Current > 2) CallAfter(StarInterval, playThreeStar);
    }

    public void playThreeStar() => Star3.IsActive = true;

    /// <summary>Called by the animation of a star when it lands in its place.</summary>
    public void starLands() => Hero.playSound(SoundIdx.Sound_PowerPick, 0.7f);

    // A level that has never been won has no button for the next level. The retry button then takes the place of that button, and the home button takes
    // the place of the retry button.
    private void arrangeButtons()
    {
        bool mayGoOn = HasWon || HasWonBefore;
        Msn_NextBtn.IsEnabled = mayGoOn;
        if (!mayGoOn) nextLabel.Value = "";
        else nextLabel.Value = QEL_Hero.InDailyChallenge ? QEL_Constants.DailyChallenges : $"{QEL_Constants.Level} {Hero.nMissionID + 2}";
        if (isRetryFirst == !mayGoOn) return;

        isRetryFirst = !mayGoOn;
        // Two swaps move all three buttons. The opposite order restores their usual places.
        Widget[] buttons = isRetryFirst ? [Msn_RetryBtn, Msn_HomeBtn] : [Msn_HomeBtn, Msn_RetryBtn];
        foreach (Widget button in buttons) button.SwapPlaceWith(Msn_NextBtn);
    }

    private static bool CanSkip => !HasWon && Hero.OnMap && Hero.nMissionID + 1 >= QEL_GameView.pMapObj.getUnlockedLevel()
        && Hero.pMissionData.nRetryCount >= FailuresBeforeSkip;

    // Opens a dialog with a suggestion, after the player has had time to see the result. After some levels there is none, because the player gets other questions.
    private void showAlertAfterRun()
    {
        int level = Hero.nMissionID + 1;
        if (QEL_Hero.InDailyChallenge || level % 10 == 5 && Hero.isConnectedInternet() || QEL_GameView.shouldAskForName(level)) return;
        if (!QEL_GameView.CanOpenDialog) return;

        if (HasWon) ChooseAndShowGameOverAlert();
        else QEL_GameView.ShowGameOverTypeInappAlert();
    }

    // ---- While it is open

    public override void FrameStep()
    {
        if (!IsScheduled(nameof(showAlertAfterRun))) QEL_GameView.announceNextAchievement();
        Alt_missionCompletedScrollDataSel();
        if (HasWon) score.Show(Msn_MissionScoreNumber, ScoreAnimation.Advance(ref scoreCalcTime, Hero.nScore_Current));
        writeCounters();
    }

    private void writeCounters()
    {
        coins.Update();
        total.Show(Msn_TotalScoreTxt, Hero.nTotScore_Mission);
    }

    /// <summary>Closes the result. Called by the back key. Does nothing until the stars have landed.</summary>
    public void GoBack()
    {
        if (Star1Anim.Playing || Star2Anim.Playing || Star3Anim.Playing) return;

        if (QEL_Hero.InDailyChallenge) homeScreenButtonEvents();
        else
        {
            QEL_Hero.leaveResult();
            QEL_GameView.openMap();
        }
        Object.IsActive = false;
    }

    /// <summary>Returns to the list of daily challenges.</summary>
    public static void homeScreenButtonEvents()
    {
        QEL_GameView.setScreenMode(ScreenModes.Screen_DailyChallenge);
        QEL_GameView.resetToHomeSquare();
    }

    public override void OnHidden()
    {
        CancelAllCalls();
        QEL_GameView.show(QEL_GameView.GameEndAlertCanvas, false);
        Msn_SkipBtn.IsActive = InviteNReward.IsActive = Msn_GreyLay.IsActive = Msn_TapNextBtnAnim.IsActive = NotEnoughCoinToSkip.IsActive = false;
    }

    // ---- Buttons

    public void MsnHomeBtn()
    {
        Hero.playSound(SoundIdx.Sound_ButtonClick);
        Object.IsActive = false;
        QEL_GameView.homeScreenButtonEvents();
    }

    public void MsnNextBtn()
    {
        Hero.playSound(SoundIdx.Sound_ButtonClick);
        if (Hero.nMissionID == Lesson.Chase) Hero.post_Analytics_GameUI_Tap("Level1", "nextBtn");
        if (!QEL_Hero.InDailyChallenge && QEL_GameView.warnIfLifeMissing(Hero.nMissionID + 1)) return;
        Object.IsActive = false;
        QEL_GameView.Msn_NextBtnEvent();
    }

    public void MsnRetryBtn()
    {
        Hero.playSound(SoundIdx.Sound_ButtonClick);
        if (!QEL_Hero.InDailyChallenge && QEL_GameView.warnIfLifeMissing(Hero.nMissionID)) return;
        Hero.StopMusicWithFade();
        Hero.bRestart = true;
        QEL_GameView.mission_ButtonEvents(QEL_Hero.InDailyChallenge ? QEL_GameView.nDailyChallengeCurIndex : Hero.nMissionID);
        Object.IsActive = false;
    }

    public void MsnSkipBtn()
    {
        if (QEL_GameView.warnIfLifeMissing(Hero.nMissionID + 1)) return;
        if (!Wallet.TryPay(Currency.Coin, SkipPrice, static () => QEL_GameView.pMapObj.insertLevelStarData(Hero.nMissionID + 1, -1)))
        {
            showMissingCoins();
            return;
        }
        Object.IsActive = false;
        Hero.StopMusicWithFade();
        QEL_GameView.Msn_SkipBtnEvent();
    }

    private void showMissingCoins()
    {
        SkipnotEnoughAlert_Heading.Value = NotEnoughDialog.FormatMissing(Currency.Coin, Wallet.GetMissing(Currency.Coin, SkipPrice));
        SkipnotEnoughAlert_Description.Value = NotEnoughDialog.Question;
        NotEnoughCoinToSkip.IsActive = true;
    }

    public void CloseSkipNotEnoughAlert() => NotEnoughCoinToSkip.IsActive = false;

    public void StoreSkipNotEnoughAlert()
    {
        Object.IsActive = false;
        ShopScreenManager.open(ShopScreenTab.FREETAB);
    }

    public void HS_WatchVideo() => RunCoins.PlayVideo();

    public void AllShareEvent()
    {
        Hero.playSound(SoundIdx.Sound_ButtonClick);
        QEL_GameView.show(QEL_GameView.AllShareAlert, true);
    }

    public void CloseAllShare() => QEL_GameView.show(QEL_GameView.AllShareAlert, false);
}
