using Engine;

namespace Game;

/// <summary>
/// The home screen. It shows what the player owns, and has buttons to everything else. One badge and one hand at a time point out what is new.
/// </summary>
public sealed partial class HomeScreenManager : Component
{
    private const double HandWaits = 5, LooksEvery = 20;

    /// <summary>When the buttons appeared, in seconds since the start of the game.</summary>
    public static double AnimStartTime;

    /// <summary>
    /// 0 if the player has started the game with a reminder about this button. The hand then points at it until he leaves the screen.
    /// </summary>
    public static int Notification_Mission = 1, Notification_Chase = 1, Notification_Multiplayer = 1, Notification_DailyChal = 1, Notification_LuckyWheel = 1;

    public bool ranStartupCheck, bFetchData, canShowLuckyWheelCount;

    private readonly Readout<int> mails = new();
    private int challengesLeft;
    private Deadline looksAgain;

    private static QEL_Hero Hero => QEL_GameView.pHero;
    private static QEL_Preference Store => QEL_Preference.getInstance();

    /// <summary>Whether the player's progress has been loaded. The panel is created earlier.</summary>
    private static bool Awake => QEL_GameView.Inst_Canvas && Hero.pQEl_LifeCalc is not null;

    // ---- Showing and hiding

    public override void Created()
    {
        findWidgets();
        hands = [HandTapObjMission, HandTapObjChase, HandTapObjMultiPlayer, HandTapObjDailyChal, HandTapObjLuckyWheel, OfferbtnHandTap];
    }

    public override void Shown()
    {
        if (!Awake) return;

        QEL_GameView.show(QEL_GameView.terrianObj, true);
        if (!ranStartupCheck) takeReminder();
        IsThereAnyAlertToDisplay();
        Hide8Buttons(false);
        foreach (SceneObject hand in hands) hand.Active = false;
        tellWhatIsUnlocked();
        countChallenges();
        if (QEL_Hero.calculatedFPS) Hero.lookForMail("home_"); // before that, the game hasn't sent any request
        looksAgain = Deadline.In(LooksEvery);
        After(1, EnableLuckyWheelNo);
        if (!StartUpAlerts.OffersRun) OffersNowBtn.Active = false;
        showState();
    }

    public override void FrameStep()
    {
        if (!QEL_Hero.calculatedFPS) return; // the first second is needed to measure the speed of the machine
        if (!ranStartupCheck) greet();
        if (!MissionBtn.Active && Cards.Top == Object) Hide8Buttons(false); // the dialog over the buttons has been closed
        refreshOffer();
        lookForNews();
        showState();
        flyWheel();
        pointAtNews();
        fadeToast();
    }

    public override void Hidden()
    {
        CancelAll();
        canShowLuckyWheelCount = false;
        LuckyWheelCount.Active = UnlockToast.Active = false;
        endWheelFlight();
        if (Awake) remind(Hint.None);
    }

    // Requests new mail at regular intervals. Two friends may be playing side by side, and what one
    // of them sends should arrive without changing the screen.
    private void lookForNews()
    {
        if (!looksAgain.Passed || Server.OnlyHere) return;
        looksAgain = Deadline.In(LooksEvery);
        Hero.lookForMail("home_");
    }

    // ---- Updating the widgets

    private void showState()
    {
        int level = QEL_GameView.pMapObj.getUnlockedLevel(), mail = QEL_GameView.listAskSend.Count;
        (chaseLock.Active, racesLock.Active, challengesLock.Active) = (Hero.nTutorial != 1, level < MapAPI.RacesOpenAt, level < MapAPI.ChallengesOpenAt);
        MailBoxBGImage.Active = mail > 0;
        mails.Write(MailBoxCount, mail);
        showBadges();
        LuckyWheelCount.Active = canShowLuckyWheelCount && LuckyWheelBtn.Active && Hero.nLuckyWheel_SpinCount > 0;
    }

    private void showBadges()
    {
        Hint badge = News.Badge;
        ChaseBtnNew.Active = badge == Hint.Chase;
        MpBtnNew.Active = badge == Hint.MultiPlayer;
        DcBtnNew.Active = badge == Hint.DailyChallenge;
        DC_NotifyImg.Active = challengesLeft > 0 && badge != Hint.DailyChallenge;
        MoreGamesNew.Active = badge == Hint.None && QEL_GameView.bNewBadgeInMoreGames && QEL_GameView.FireBaseGetIntValue("more_games") > 0;
    }

    // Counts the open challenges. This reads the whole list, so it is done only when the screen opens.
    private void countChallenges()
    {
        challengesLeft = Hero.bCanPlayDailyChallenges() ? Hero.pQEL_DailyChallenge.Count(static one => !one.bFinished) : 0;
        DcNotifyTxt.Words = challengesLeft >= 100 ? "99+" : $"{challengesLeft}";
    }

    /// <summary>Shows the number of spins, one second after the wheel.</summary>
    public void EnableLuckyWheelNo() => canShowLuckyWheelCount = true;

    // ---- Pointing out what is new

    private HomeNews News => new()
    {
        Missions = Hero.nMissionNewBadge == 0,
        Chase = Hero.nChaseNewBadge == 0,
        MultiPlayer = Hero.nMpNewBadge == 0,
        DailyChallenge = Hero.nDcNewBadge == 0,
        LuckyWheel = Hero is { nLuckyWheel_SpinCount: > 0, nLuckyWheelHandAnim: 0 } && LuckyWheelBtn.Active && !bLuckyWheelAnim,
        Offer = QEL_Hero.nOfferBtnHandTap == 0 && OffersNowBtn.Active && canShowOfferBtnHandTabEnableWithTime(),
        Reminder = Notification_Mission == 0 ? Hint.Missions : Notification_Chase == 0 ? Hint.Chase : Notification_Multiplayer == 0 ? Hint.MultiPlayer
            : Notification_DailyChal == 0 ? Hint.DailyChallenge : Notification_LuckyWheel == 0 && Hero.nLuckyWheel_SpinCount > 0 ? Hint.LuckyWheel : Hint.None,
    };

    // The hands, in the order of the values of Hint.
    private SceneObject[] hands = [];

    private void pointAtNews()
    {
        bool waits = QEL_Hero.Now - AnimStartTime > HandWaits && Cards.Top == Object;
        Hint hint = waits ? News.Hand : Hint.None;
        for (int i = 0; i < hands.Length; i++) hands[i].Active = i + 1 == (int)hint;
        if (OffersNowBtn.Active) QEL_Hero.nOfferBtnHandTap = 0; // a dialog after a run sets this to 1 when it leads elsewhere
    }

    // If the player has started the game with a reminder, the hand points at its subject, unless the player still has to try something new.
    private static void takeReminder()
    {
        if (Hero is { nChaseNewBadge: 1, nDcNewBadge: 1, nMpNewBadge: 1, nLuckyWheelHandAnim: 1 }) remind(HomeNews.Reminds(Services.Reminders.StartedBy));
    }

    private static void remind(Hint of)
    {
        (Notification_Mission, Notification_Chase, Notification_Multiplayer) = (mark(Hint.Missions), mark(Hint.Chase), mark(Hint.MultiPlayer));
        (Notification_DailyChal, Notification_LuckyWheel) = (mark(Hint.DailyChallenge), mark(Hint.LuckyWheel));

        int mark(Hint button) => button == of ? 0 : 1;
    }

    // ---- Hiding the buttons behind dialogs

    /// <summary>Hides the buttons while something lies over them, or shows them again.</summary>
    public static void Hide8Buttons(bool isHidden)
    {
        if (QEL_GameView.HomeScreenCanvas is not { Gone: false }) return;

        Hide3Buttons(isHidden);
        foreach (SceneObject button in (ReadOnlySpan<SceneObject>)[MoreGamesBtn, AllShareBtn, AchievementBtn, LuckyWheelBtn, FreeLivesBtn])
            button.Active = !isHidden;
        if (isHidden) OffersNowBtn.Active = false;
        else if (OfferRuns && OffersNow_TimeValTxt.Words.Length > 0) OffersNowBtn.Active = true;
    }

    public static void Hide3Buttons(bool isHidden)
    {
        if (QEL_GameView.HomeScreenCanvas is not { Gone: false }) return;

        MultiplayerBtn.Active = MissionBtn.Active = ChaseBtn.Active = DailyChallengeBtn.Active = !isHidden;
        AnimStartTime = QEL_Hero.Now;
    }

    private static void click() => Hero.playSound(SoundIdx.Sound_ButtonClick);
}
