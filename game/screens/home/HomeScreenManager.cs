using Engine;

namespace Game;

/// <summary>
/// The home screen. It shows what the player owns, and has buttons to everything else. One badge and one hand at a time point out what is new.
/// </summary>
public sealed partial class HomeScreenManager : Component
{
    private const double HandDelay = 5, MailInterval = 20;

    /// <summary>When the buttons appeared, in seconds since the start of the game.</summary>
    public static double AnimStartTime;

    /// <summary>
    /// 0 if the player has started the game with a reminder about this button. The hand then points at it until he leaves the screen.
    /// </summary>
    public static int Notification_Mission = 1, Notification_Chase = 1, Notification_Multiplayer = 1, Notification_DailyChal = 1, Notification_LuckyWheel = 1;

    public bool ranStartupCheck, bFetchData, canShowLuckyWheelCount;

    private readonly CachedText<int> mailCountText = new();
    private int challengesLeft;
    private Deadline nextMailRequest;

    private static QEL_Hero Hero => QEL_GameView.pHero;
    private static QEL_Preference Store => QEL_Preference.getInstance();

    /// <summary>Whether the player's progress has been loaded. The panel is created earlier.</summary>
    private static bool IsReady => QEL_GameView.Inst_Canvas && Hero.pQEl_LifeCalc is not null;

    // ---- Showing and hiding

    public override void OnCreated()
    {
        findWidgets();
        hands = [HandTapObjMission, HandTapObjChase, HandTapObjMultiPlayer, HandTapObjDailyChal, HandTapObjLuckyWheel, OfferbtnHandTap];
    }

    public override void OnShown()
    {
        if (!IsReady) return;

        QEL_GameView.show(QEL_GameView.terrianObj, true);
        if (!ranStartupCheck) readReminder();
        IsThereAnyAlertToDisplay();
        Hide8Buttons(false);
        foreach (SceneObject hand in hands) hand.IsActive = false;
        showUnlockDialog();
        countChallenges();
        if (QEL_Hero.calculatedFPS) Hero.requestMail("home_"); // before that, the game hasn't sent any request
        nextMailRequest = Deadline.FromNow(MailInterval);
        CallAfter(1, EnableLuckyWheelNo);
        if (!StartUpAlerts.HasCurrentOffers) OffersNowBtn.IsActive = false;
        showState();
    }

    public override void FrameStep()
    {
        if (!QEL_Hero.calculatedFPS) return; // the first second is needed to measure the speed of the machine
        if (!ranStartupCheck) runStartUpChecks();
        if (!MissionBtn.IsActive && Dialogs.Topmost == Object) Hide8Buttons(false); // the dialog over the buttons has been closed
        refreshOffer();
        requestMailRegularly();
        showState();
        updateWheelFlight();
        updateHand();
        fadeToast();
    }

    public override void OnHidden()
    {
        CancelAllCalls();
        canShowLuckyWheelCount = false;
        LuckyWheelCount.IsActive = UnlockToast.IsActive = false;
        endWheelFlight();
        if (IsReady) setReminder(HomeButton.None);
    }

    // Requests new mail at regular intervals. Two friends may be playing side by side, and what one
    // of them sends should arrive without changing the screen.
    private void requestMailRegularly()
    {
        if (!nextMailRequest.HasPassed || Server.IsLocal) return;
        nextMailRequest = Deadline.FromNow(MailInterval);
        Hero.requestMail("home_");
    }

    // ---- Updating the widgets

    private void showState()
    {
        int level = QEL_GameView.pMapObj.getUnlockedLevel(), mail = QEL_GameView.listAskSend.Count;
        (chaseLock.IsActive, racesLock.IsActive, challengesLock.IsActive) = (Hero.nTutorial != 1, level < MapAPI.RacesUnlockLevel, level < MapAPI.ChallengesUnlockLevel);
        MailBoxBGImage.IsActive = mail > 0;
        mailCountText.Show(MailBoxCount, mail);
        showBadges();
        LuckyWheelCount.IsActive = canShowLuckyWheelCount && LuckyWheelBtn.IsActive && Hero.nLuckyWheel_SpinCount > 0;
    }

    private void showBadges()
    {
        HomeButton badge = News.ButtonWithBadge;
        ChaseBtnNew.IsActive = badge == HomeButton.Chase;
        MpBtnNew.IsActive = badge == HomeButton.MultiPlayer;
        DcBtnNew.IsActive = badge == HomeButton.DailyChallenge;
        DC_NotifyImg.IsActive = challengesLeft > 0 && badge != HomeButton.DailyChallenge;
        MoreGamesNew.IsActive = badge == HomeButton.None && QEL_GameView.bNewBadgeInMoreGames && QEL_GameView.FireBaseGetIntValue("more_games") > 0;
    }

    // Counts the open challenges. This reads the whole list, so it is done only when the screen opens.
    private void countChallenges()
    {
        challengesLeft = Hero.bCanPlayDailyChallenges() ? Hero.pQEL_DailyChallenge.Count(static one => !one.bFinished) : 0;
        DcNotifyTxt.Value = challengesLeft >= 100 ? "99+" : $"{challengesLeft}";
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
        LuckyWheel = Hero is { nLuckyWheel_SpinCount: > 0, nLuckyWheelHandAnim: 0 } && LuckyWheelBtn.IsActive && !bLuckyWheelAnim,
        Offer = QEL_Hero.nOfferBtnHandTap == 0 && OffersNowBtn.IsActive && canShowOfferBtnHandTabEnableWithTime(),
        ReminderButton = Notification_Mission == 0 ? HomeButton.Missions : Notification_Chase == 0 ? HomeButton.Chase : Notification_Multiplayer == 0 ? HomeButton.MultiPlayer
            : Notification_DailyChal == 0 ? HomeButton.DailyChallenge : Notification_LuckyWheel == 0 && Hero.nLuckyWheel_SpinCount > 0 ? HomeButton.LuckyWheel : HomeButton.None,
    };

    // The hands, in the order of the values of Hint.
    private SceneObject[] hands = [];

    private void updateHand()
    {
        bool waits = QEL_Hero.Now - AnimStartTime > HandDelay && Dialogs.Topmost == Object;
        HomeButton hint = waits ? News.ButtonWithHand : HomeButton.None;
        for (int i = 0; i < hands.Length; i++) hands[i].IsActive = i + 1 == (int)hint;
        if (OffersNowBtn.IsActive) QEL_Hero.nOfferBtnHandTap = 0; // a dialog after a run sets this to 1 when it leads elsewhere
    }

    // If the player has started the game with a reminder, the hand points at its subject, unless the player still has to try something new.
    private static void readReminder()
    {
        if (Hero is { nChaseNewBadge: 1, nDcNewBadge: 1, nMpNewBadge: 1, nLuckyWheelHandAnim: 1 }) setReminder(HomeNews.ButtonForReminder(Services.Reminders.ClickedReminder));
    }

    private static void setReminder(HomeButton of)
    {
        (Notification_Mission, Notification_Chase, Notification_Multiplayer) = (mark(HomeButton.Missions), mark(HomeButton.Chase), mark(HomeButton.MultiPlayer));
        (Notification_DailyChal, Notification_LuckyWheel) = (mark(HomeButton.DailyChallenge), mark(HomeButton.LuckyWheel));

        int mark(HomeButton button) => button == of ? 0 : 1;
    }

    // ---- Hiding the buttons behind dialogs

    /// <summary>Hides the buttons while something lies over them, or shows them again.</summary>
    public static void Hide8Buttons(bool isHidden)
    {
        if (QEL_GameView.HomeScreenCanvas is not { IsDestroyed: false }) return;

        Hide3Buttons(isHidden);
        foreach (SceneObject button in (ReadOnlySpan<SceneObject>)[MoreGamesBtn, AllShareBtn, AchievementBtn, LuckyWheelBtn, FreeLivesBtn])
            button.IsActive = !isHidden;
        if (isHidden) OffersNowBtn.IsActive = false;
        else if (HasCurrentOffer && OffersNow_TimeValTxt.Value.Length > 0) OffersNowBtn.IsActive = true;
    }

    public static void Hide3Buttons(bool isHidden)
    {
        if (QEL_GameView.HomeScreenCanvas is not { IsDestroyed: false }) return;

        MultiplayerBtn.IsActive = MissionBtn.IsActive = ChaseBtn.IsActive = DailyChallengeBtn.IsActive = !isHidden;
        AnimStartTime = QEL_Hero.Now;
    }

    private static void playClickSound() => Hero.playSound(SoundIdx.Sound_ButtonClick);
}
