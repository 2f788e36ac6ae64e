using Engine;

namespace Game;

/// <summary>
/// The home screen. It shows what the player owns, and has buttons that open all other screens.
/// A badge on one button and an animated hand point out what is new.
/// </summary>
public sealed partial class HomeScreenManager : Component
{
    private const double HandDelay = 5, MailInterval = 20;

    /// <summary>When the buttons were shown or hidden last, in seconds since the start of the game.</summary>
    public static double AnimStartTime;

    /// <summary>
    /// 0 if the player has started the game by clicking a reminder that belongs to this button, otherwise 1.
    /// With 0, the hand points at the button until the player leaves the screen.
    /// </summary>
    public static int Notification_Mission = 1, Notification_Chase = 1, Notification_Multiplayer = 1, Notification_DailyChal = 1, Notification_LuckyWheel = 1;

    public bool ranStartupCheck, bFetchData, canShowLuckyWheelCount;

    private readonly CachedText<int> mailCountText = new();
    private int challengesLeft;
    private Deadline nextMailRequest;

    private static QEL_Hero Hero => QEL_GameView.pHero;
    private static QEL_Preference Store => QEL_Preference.getInstance();

    /// <summary>Whether all panels have been created and the player's progress has been loaded. This panel is created earlier.</summary>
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
        if (QEL_Hero.calculatedFPS) Hero.requestMail("home_"); // until then, the game sends no requests
        nextMailRequest = Deadline.FromNow(MailInterval);
        CallAfter(1, EnableLuckyWheelNo);
        if (!StartUpAlerts.HasCurrentOffers) OffersNowBtn.IsActive = false;
        showState();
    }

    public override void FrameStep()
    {
        if (!QEL_Hero.calculatedFPS) return; // the first second after the start is used to measure the frame rate
        if (!ranStartupCheck) runStartUpChecks();
        if (!MissionBtn.IsActive && Dialogs.Topmost == Object) Hide8Buttons(false); // the dialog that covered the buttons has been closed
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

    // Requests new mail at regular intervals, so that the mail of a friend who is playing at the same time arrives while this screen is open.
    private void requestMailRegularly()
    {
        if (!nextMailRequest.HasPassed || Server.IsLocal) return;
        nextMailRequest = Deadline.FromNow(MailInterval);
        Hero.requestMail("home_");
    }

    // ---- Updating the widgets

    private void showState()
    {
        int unlockedLevel = QEL_GameView.pMapObj.getUnlockedLevel(), mailCount = QEL_GameView.listAskSend.Count;
        chaseLock.IsActive = Hero.nTutorial != 1;
        racesLock.IsActive = unlockedLevel < MapAPI.RacesUnlockLevel;
        challengesLock.IsActive = unlockedLevel < MapAPI.ChallengesUnlockLevel;
        MailBoxBGImage.IsActive = mailCount > 0;
        mailCountText.Show(MailBoxCount, mailCount);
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

    // Counts the daily challenges that aren't finished yet, and shows their number. Called only when the screen opens, because it goes through the whole list.
    private void countChallenges()
    {
        challengesLeft = Hero.bCanPlayDailyChallenges() ? Hero.pQEL_DailyChallenge.Count(static challenge => !challenge.bFinished) : 0;
        DcNotifyTxt.Value = challengesLeft >= 100 ? "99+" : $"{challengesLeft}";
    }

    /// <summary>Allows the display of the number of spins. Called one second after the wheel has appeared.</summary>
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
        ReminderButton = GetReminderButton(),
    };

    private static HomeButton GetReminderButton()
    {
        if (Notification_Mission == 0) return HomeButton.Missions;
        if (Notification_Chase == 0) return HomeButton.Chase;
        if (Notification_Multiplayer == 0) return HomeButton.MultiPlayer;
        if (Notification_DailyChal == 0) return HomeButton.DailyChallenge;
        bool isWheelReminder = Notification_LuckyWheel == 0 && Hero.nLuckyWheel_SpinCount > 0;
        return isWheelReminder ? HomeButton.LuckyWheel : HomeButton.None;
    }

    // One hand for each value of HomeButton except None, in the same order.
    private SceneObject[] hands = [];

    private void updateHand()
    {
        bool waits = QEL_Hero.Now - AnimStartTime > HandDelay && Dialogs.Topmost == Object;
        HomeButton hint = waits ? News.ButtonWithHand : HomeButton.None;
        for (int i = 0; i < hands.Length; i++) hands[i].IsActive = i + 1 == (int)hint;
        if (OffersNowBtn.IsActive) QEL_Hero.nOfferBtnHandTap = 0; // the suggestion after a run sets this to 1 if it recommends something else
    }

    // Lets the hand point at the button that belongs to the reminder which the player has clicked. Does nothing if there is something new to try.
    private static void readReminder()
    {
        bool hasTriedEverything = Hero is { nChaseNewBadge: 1, nDcNewBadge: 1, nMpNewBadge: 1, nLuckyWheelHandAnim: 1 };
        if (hasTriedEverything) setReminder(HomeNews.ButtonForReminder(Services.Reminders.ClickedReminder));
    }

    private static void setReminder(HomeButton of)
    {
        Notification_Mission = mark(HomeButton.Missions);
        Notification_Chase = mark(HomeButton.Chase);
        Notification_Multiplayer = mark(HomeButton.MultiPlayer);
        Notification_DailyChal = mark(HomeButton.DailyChallenge);
        Notification_LuckyWheel = mark(HomeButton.LuckyWheel);

        int mark(HomeButton button) => button == of ? 0 : 1;
    }

    // ---- Hiding the buttons behind dialogs

    /// <summary>Hides the buttons while a dialog covers them, or shows them again. In a wide window they stay, because most of them lie beside the dialog.</summary>
    public static void Hide8Buttons(bool isHidden)
    {
        if (QEL_GameView.HomeScreenCanvas is not { IsDestroyed: false } home) return;

        isHidden &= !home.Get<Canvas>()!.HasSideRoom;
        Hide3Buttons(isHidden);
        foreach (SceneObject button in (ReadOnlySpan<SceneObject>)[MoreGamesBtn, AllShareBtn, AchievementBtn, LuckyWheelBtn, FreeLivesBtn])
            button.IsActive = !isHidden;
        if (isHidden) OffersNowBtn.IsActive = false;
        else if (HasCurrentOffer && OffersNow_TimeValTxt.Value.Length > 0) OffersNowBtn.IsActive = true;
    }

    public static void Hide3Buttons(bool isHidden)
    {
        if (QEL_GameView.HomeScreenCanvas is not { IsDestroyed: false } home) return;

        isHidden &= !home.Get<Canvas>()!.HasSideRoom;
        MultiplayerBtn.IsActive = MissionBtn.IsActive = ChaseBtn.IsActive = DailyChallengeBtn.IsActive = !isHidden;
        AnimStartTime = QEL_Hero.Now;
    }

    private static void playClickSound() => Hero.playSound(SoundIdx.Sound_ButtonClick);
}
