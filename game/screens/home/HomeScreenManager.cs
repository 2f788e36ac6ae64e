using Engine;

namespace Game;

/// <summary>The home screen. It shows the player's coins, keys and lives, and has buttons that open the other screens.</summary>
public sealed partial class HomeScreenManager : Component
{
    private const double PointingHandDelaySeconds = 5, MailRequestIntervalSeconds = 20;

    /// <summary>The time at which the screen opened, or a dialog over its buttons opened or closed, as <see cref="QEL_Hero.GameTime"/>.</summary>
    public static double AnimStartTime;

    /// <summary>
    /// For each button: 0 if the player has started the game with a reminder for it, otherwise 1. The animated hand points at a button with 0
    /// until the player leaves the home screen.
    /// </summary>
    public static int Notification_Mission = 1, Notification_Chase = 1, Notification_Multiplayer = 1, Notification_DailyChal = 1, Notification_LuckyWheel = 1;

    public bool ranStartupCheck, bFetchData, canShowLuckyWheelCount;

    private readonly CachedText<int> mailCountText = new();
    private int unfinishedChallengeCount;
    private Deadline mailRequestDeadline;

    private static QEL_Hero Hero => QEL_GameView.pHero;
    private static QEL_Preference StoredPreferences => QEL_Preference.getInstance();

    /// <summary>Whether all panels have been created and the player's progress has been loaded.</summary>
    private static bool IsGameLoaded => QEL_GameView.Inst_Canvas && Hero.pQEl_LifeCalc is not null;

    // ---- Showing and hiding

    public override void OnCreated()
    {
        FindWidgets();
        pointingHands = [HandTapObjMission, HandTapObjChase, HandTapObjMultiPlayer, HandTapObjDailyChal, HandTapObjLuckyWheel, OfferbtnHandTap];
    }

    public override void OnShown()
    {
        if (!IsGameLoaded) return;

        QEL_GameView.SetVisible(QEL_GameView.terrianObj, true);
        if (!ranStartupCheck) PointAtClickedReminder();
        IsThereAnyAlertToDisplay();
        Hide8Buttons(false);
        foreach (SceneObject hand in pointingHands) hand.IsActive = false;
        ShowUnlockedFeatureDialog();
        UpdateUnfinishedChallengeCount();
        if (QEL_Hero.calculatedFPS) Hero.RequestNewMail("home_"); // until then, the game sends no requests
        mailRequestDeadline = Deadline.FromNow(MailRequestIntervalSeconds);
        CallAfter(1, EnableLuckyWheelNo);
        if (!StartUpAlerts.HasCurrentOffers) OffersNowBtn.IsActive = false;
        UpdateLocksAndCounters();
    }

    public override void FrameStep()
    {
        if (!QEL_Hero.calculatedFPS) return; // the first second after the start is used to measure the frame rate
        if (!ranStartupCheck) RunStartUpChecks();
        if (isCoveredByDialog && Dialogs.Topmost == Object) Hide8Buttons(false); // the dialog has been closed
        UpdateOfferButton();
        RequestMailRegularly();
        UpdateLocksAndCounters();
        UpdateWheelIconFlight();
        PointHandAtNewButton();
        FadeUnlockToast();
    }

    public override void OnHidden()
    {
        CancelAllCalls();
        canShowLuckyWheelCount = false;
        LuckyWheelCount.IsActive = UnlockToast.IsActive = false;
        EndWheelIconFlight();
        if (IsGameLoaded) SetReminderButton(HomeButton.None);
    }

    // Polls for new mail, so that mail from friends arrives while this screen is open.
    private void RequestMailRegularly()
    {
        if (!mailRequestDeadline.HasPassed || Server.IsLocal) return;
        mailRequestDeadline = Deadline.FromNow(MailRequestIntervalSeconds);
        Hero.RequestNewMail("home_");
    }

    // ---- Updating the widgets

    private void UpdateLocksAndCounters()
    {
        int unlockedLevel = QEL_GameView.pMapObj.getUnlockedLevel(), mailCount = QEL_GameView.listAskSend.Count;
        ChaseBtn.GetWidget("Lock").IsActive = Hero.nTutorial != 1;
        MultiplayerBtn.GetWidget("Lock").IsActive = unlockedLevel < MapAPI.RacesUnlockLevel;
        DailyChallengeBtn.GetWidget("Lock").IsActive = unlockedLevel < MapAPI.ChallengesUnlockLevel;
        MailBoxBGImage.IsActive = mailCount > 0;
        mailCountText.ShowIfChanged(MailBoxCount, mailCount);
        UpdateBadges();
        LuckyWheelCount.IsActive = canShowLuckyWheelCount && LuckyWheelBtn.IsActive && Hero.nLuckyWheel_SpinCount > 0;
    }

    private void UpdateBadges()
    {
        HomeButton buttonWithBadge = CurrentNews.ButtonWithBadge;
        ChaseBtnNew.IsActive = buttonWithBadge == HomeButton.Chase;
        MpBtnNew.IsActive = buttonWithBadge == HomeButton.MultiPlayer;
        DcBtnNew.IsActive = buttonWithBadge == HomeButton.DailyChallenge;
        DC_NotifyImg.IsActive = unfinishedChallengeCount > 0 && buttonWithBadge != HomeButton.DailyChallenge;
        MoreGamesNew.IsActive = buttonWithBadge == HomeButton.None && QEL_GameView.bNewBadgeInMoreGames && QEL_GameView.FireBaseGetIntValue("more_games") > 0;
    }

    // Counts the unfinished daily challenges for the number on their button. Only called when the screen opens, because the list is long.
    private void UpdateUnfinishedChallengeCount()
    {
        unfinishedChallengeCount = Hero.bCanPlayDailyChallenges() ? Hero.pQEL_DailyChallenge.Count(static challenge => !challenge.bFinished) : 0;
        DcNotifyTxt.Value = unfinishedChallengeCount >= 100 ? "99+" : $"{unfinishedChallengeCount}";
    }

    /// <summary>Shows the number of spins on the button of the lucky wheel. Called one second after the screen has opened.</summary>
    public void EnableLuckyWheelNo() => canShowLuckyWheelCount = true;

    // ---- Pointing out what is new

    private HomeScreenNews CurrentNews => new()
    {
        AreMissionsNew = Hero.nMissionNewBadge == 0,
        IsChaseNew = Hero.nChaseNewBadge == 0,
        IsMultiPlayerNew = Hero.nMpNewBadge == 0,
        IsDailyChallengeNew = Hero.nDcNewBadge == 0,
        IsLuckyWheelNew = Hero is { nLuckyWheel_SpinCount: > 0, nLuckyWheelHandAnim: 0 } && LuckyWheelBtn.IsActive && !bLuckyWheelAnim,
        IsOfferNew = QEL_Hero.nOfferBtnHandTap == 0 && OffersNowBtn.IsActive && canShowOfferBtnHandTabEnableWithTime(),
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

    // The animated hands that point at the buttons, in the order of the values of HomeButton, without None.
    private SceneObject[] pointingHands = [];

    private void PointHandAtNewButton()
    {
        bool canShowHand = QEL_Hero.GameTime - AnimStartTime > PointingHandDelaySeconds && Dialogs.Topmost == Object;
        HomeButton buttonWithHand = canShowHand ? CurrentNews.ButtonWithHand : HomeButton.None;
        for (int i = 0; i < pointingHands.Length; i++) pointingHands[i].IsActive = i + 1 == (int)buttonWithHand;
        if (OffersNowBtn.IsActive) QEL_Hero.nOfferBtnHandTap = 0; // the suggestion after a run sets this to 1 if it recommends something else
    }

    // Points the hand at the button for the reminder that the player has clicked. Buttons for new parts of the game have priority.
    private static void PointAtClickedReminder()
    {
        bool hasTriedEverything = Hero is { nChaseNewBadge: 1, nDcNewBadge: 1, nMpNewBadge: 1, nLuckyWheelHandAnim: 1 };
        if (hasTriedEverything) SetReminderButton(HomeScreenNews.GetButtonForReminder(Services.Reminders.ClickedReminderCode));
    }

    private static void SetReminderButton(HomeButton reminderButton)
    {
        Notification_Mission = GetReminderFlag(HomeButton.Missions);
        Notification_Chase = GetReminderFlag(HomeButton.Chase);
        Notification_Multiplayer = GetReminderFlag(HomeButton.MultiPlayer);
        Notification_DailyChal = GetReminderFlag(HomeButton.DailyChallenge);
        Notification_LuckyWheel = GetReminderFlag(HomeButton.LuckyWheel);

        int GetReminderFlag(HomeButton button) => button == reminderButton ? 0 : 1;
    }

    // ---- Hiding the buttons behind dialogs

    private static bool isCoveredByDialog;

    /// <summary>
    /// Hides the buttons behind a dialog, or shows them again. In a wide window they stay visible, because most of them are beside the dialog.
    /// </summary>
    public static void Hide8Buttons(bool isHidden)
    {
        if (QEL_GameView.HomeScreenCanvas is not { IsDestroyed: false }) return;

        Hide3Buttons(isHidden);
        isHidden &= !Canvas.IsWindowWide;
        foreach (SceneObject button in (ReadOnlySpan<SceneObject>)[MoreGamesBtn, AllShareBtn, AchievementBtn, LuckyWheelBtn, FreeLivesBtn])
            button.IsActive = !isHidden;
        if (isHidden) OffersNowBtn.IsActive = false;
        else if (HasCurrentOffer && OffersNow_TimeValTxt.Value.Length > 0) OffersNowBtn.IsActive = true;
    }

    public static void Hide3Buttons(bool isHidden)
    {
        if (QEL_GameView.HomeScreenCanvas is not { IsDestroyed: false }) return;

        isCoveredByDialog = isHidden;
        isHidden &= !Canvas.IsWindowWide;
        MultiplayerBtn.IsActive = MissionBtn.IsActive = ChaseBtn.IsActive = DailyChallengeBtn.IsActive = !isHidden;
        AnimStartTime = QEL_Hero.GameTime;
    }
}
