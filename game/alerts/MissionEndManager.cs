using System.Numerics;
using Engine;

namespace Game;

/// <summary>The result of a mission or a daily challenge. It shows stars, score and coins, and has buttons to continue.</summary>
public sealed partial class MissionEndManager : Component
{
    /// <summary>Whether new leaderboards have arrived, so that the rows have to be created again.</summary>
    public static bool OnetimeCall;

    /// <summary>Seconds until all stars have landed.</summary>
    internal const float StarsLand = 1.8f;

    private const float BetweenStars = 0.4f, HintFrom = 3, HintUntil = 6, LossIsSeen = 0.8f;
    private const int PriceOfSkip = 1000, FailuresBeforeSkip = 5;

    /// <summary>Progress of the animation in which the score counts up, from 0 to 1.</summary>
    public static float scoreCalcTime;

    private readonly Readout<int> score = new(), total = new();
    private RunCoins coins = null!;
    private Spot way, lowerCorner, aboveCorner;

    private static QEL_Hero Hero => QEL_GameView.pHero;
    private static bool Won => QEL_GameView.OnScreen == ScreenModes.Screen_MissionCompleted;
    private static bool WonBefore => Hero.pMissionData.nLevelStarCount != -1;

    // ---- Opening

    public override void Shown()
    {
        if (!QEL_GameView.Inst_Canvas || QEL_GameView.strDeviceID is null) return;

        QEL_GameView.refreshBoards(GameModeType.GMT_Missions, Hero.nTotScore_Mission, "msnEnd_");
        GetFriendsallData();
        board.Turn(World);
        if (Hero.OnMap && Hero.nMissionID == Lesson.Chase) pointAtNext();
        scoreCalcTime = 0;
        score.Write(Msn_MissionScoreNumber, 0); // otherwise the score of the last run would be visible for a moment
        if (!Won && WonBefore) QEL_GameView.bCoinWatchVideoEnable = false;
        Hero.playEnvironmentSound(0, 1, default, 0, false, false, 0, 0);
        QEL_GameView.hangBeforeFigureCamera(Object);

        tellOutcome();
        layButtons();
        Msn_SkipBtn.Active = MaySkip;
        InviteNReward.Active = !MaySkip;
        NotEnoughCoinToSkip.Active = false;
        After(Won ? StarsLand : LossIsSeen, showAlertAfterRun);
        writeCounters();
    }

    private void pointAtNext()
    {
        After(HintFrom, activateNxtAnim);
        After(HintUntil, deactivateNxtAnim);
        Hero.post_Analytics_GameUI_Tap("Level1", "gameOver");
    }

    public void activateNxtAnim() => Msn_GreyLay.Active = Msn_TapNextBtnAnim.Active = true;
    public void deactivateNxtAnim() => Msn_GreyLay.Active = false;

    private void tellOutcome()
    {
        title.Words = QEL_Hero.InDailyChallenge ? QEL_Constants.DailyChallenges : $"{QEL_Constants.Level} {Hero.nMissionID + 1}";
        Msn_MissionFailed.Words = QEL_GameView.bIsEnglishLanguage ? "Mission\n\t\tFailed" : QEL_Constants.MissionFailed;
        GreyThreeStars.Active = Msn_MissionScoreNumber.On = Won;
        Msn_MissionFailed.On = !Won;
        Star1.Active = Star2.Active = Star3.Active = false;
        if (Won && Hero.nStar_Current > 0) playOneStar();
    }

    private void playOneStar()
    {
        Star1.Active = true;
        if (Hero.nStar_Current > 1) After(BetweenStars, playTwoStar);
    }

    public void playTwoStar()
    {
        Star2.Active = true;
        if (Hero.nStar_Current > 2) After(BetweenStars, playThreeStar);
    }

    public void playThreeStar() => Star3.Active = true;

    /// <summary>Called by the animation of a star when it lands in its place.</summary>
    public void starLands() => Hero.playSound(SoundIdx.Sound_PowerPick, 0.7f);

    // Arranges the buttons. As long as the level has never been won, there is no button for the next one, and the retry button takes its place.
    private void layButtons()
    {
        bool mayGoOn = Won || WonBefore;
        Msn_NextBtn.On = mayGoOn;
        (mayGoOn ? lowerCorner : way).Take(Msn_RetryBtn);
        (mayGoOn ? aboveCorner : lowerCorner).Take(Msn_HomeBtn);
    }

    // The place and size of a button.
    private readonly record struct Spot(Vector2 Anchor, Vector2 Aside, Vector2 Size)
    {
        internal static Spot Of(Widget button) => new(button.Anchor, button.Aside, button.Size);

        internal void Take(Widget button) => (button.Anchor, button.Aside, button.Size, button.Place) = (Anchor, Aside, Size, Vector2.Zero);
    }

    private static bool MaySkip => !Won && Hero.OnMap && Hero.nMissionID + 1 >= QEL_GameView.pMapObj.getUnlockedLevel()
        && Hero.pMissionData.nRetryCount >= FailuresBeforeSkip;

    // Shows a suggestion. Called when the player has had time to see the result.
    private void showAlertAfterRun()
    {
        int level = Hero.nMissionID + 1;
        bool leavesInPeace = QEL_Hero.InDailyChallenge || level % 10 == 5 && Hero.isConnectedInternet() || QEL_GameView.nameIsDue(level);
        if (leavesInPeace || !QEL_GameView.CardMayCome) return;

        if (Won) ChooseAndShowGameOverAlert();
        else QEL_GameView.ShowGameOverTypeInappAlert();
    }

    // ---- While it is open

    public override void FrameStep()
    {
        if (!Waiting(nameof(showAlertAfterRun))) QEL_GameView.tellNextAchieved();
        Alt_missionCompletedScrollDataSel();
        if (Won) score.Write(Msn_MissionScoreNumber, ScoreCount.Step(ref scoreCalcTime, Hero.nScore_Current));
        writeCounters();
    }

    private void writeCounters()
    {
        coins.Step();
        total.Write(Msn_TotalScoreTxt, Hero.nTotScore_Mission);
    }

    /// <summary>Called by the back key. Does nothing until the stars have landed.</summary>
    public void GoBack()
    {
        if (Star1Anim.Playing || Star2Anim.Playing || Star3Anim.Playing) return;

        if (QEL_Hero.InDailyChallenge) homeScreenButtonEvents();
        else
        {
            QEL_Hero.leaveResult();
            QEL_GameView.openMap();
        }
        Object.Active = false;
    }

    /// <summary>Returns to the list of daily challenges.</summary>
    public static void homeScreenButtonEvents()
    {
        QEL_GameView.setScreenMode(ScreenModes.Screen_DailyChallenge);
        QEL_GameView.waitOnSquare();
    }

    public override void Hidden()
    {
        CancelAll();
        QEL_GameView.show(QEL_GameView.GameEndAlertCanvas, false);
        Msn_SkipBtn.Active = InviteNReward.Active = Msn_GreyLay.Active = Msn_TapNextBtnAnim.Active = NotEnoughCoinToSkip.Active = false;
    }

    // ---- Buttons

    public void MsnHomeBtn()
    {
        Hero.playSound(SoundIdx.Sound_ButtonClick);
        Object.Active = false;
        QEL_GameView.homeScreenButtonEvents();
    }

    public void MsnNextBtn()
    {
        Hero.playSound(SoundIdx.Sound_ButtonClick);
        if (Hero.nMissionID == Lesson.Chase) Hero.post_Analytics_GameUI_Tap("Level1", "nextBtn");
        if (!QEL_Hero.InDailyChallenge && QEL_GameView.lacksLife(Hero.nMissionID + 1)) return;
        Object.Active = false;
        QEL_GameView.Msn_NextBtnEvent();
    }

    public void MsnRetryBtn()
    {
        Hero.playSound(SoundIdx.Sound_ButtonClick);
        if (!QEL_Hero.InDailyChallenge && QEL_GameView.lacksLife(Hero.nMissionID)) return;
        Hero.StopMusicWithFade();
        Hero.bRestart = true;
        QEL_GameView.mission_ButtonEvents(QEL_Hero.InDailyChallenge ? QEL_GameView.nDailyChallengeCurIndex : Hero.nMissionID);
        Object.Active = false;
    }

    public void MsnSkipBtn()
    {
        if (QEL_GameView.lacksLife(Hero.nMissionID + 1)) return;
        if (!Purse.Pay(Currency.Coin, PriceOfSkip, static () => QEL_GameView.pMapObj.insertLevelStarData(Hero.nMissionID + 1, -1)))
        {
            tellMissingCoins();
            return;
        }
        Object.Active = false;
        Hero.StopMusicWithFade();
        QEL_GameView.Msn_SkipBtnEvent();
    }

    private void tellMissingCoins()
    {
        SkipnotEnoughAlert_Heading.Words = NotEnough.Needs(Currency.Coin, Purse.Missing(Currency.Coin, PriceOfSkip));
        SkipnotEnoughAlert_Description.Words = NotEnough.Question;
        NotEnoughCoinToSkip.Active = true;
    }

    public void CloseSkipNotEnoughAlert() => NotEnoughCoinToSkip.Active = false;

    public void StoreSkipNotEnoughAlert()
    {
        Object.Active = false;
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
