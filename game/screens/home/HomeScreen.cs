using Engine;

namespace Game;

/// <summary>The home screen. It shows the player's coins, keys and lives, and has buttons that open the other screens.</summary>
public sealed partial class HomeScreen : Component
{
    private const double PointingHandDelaySeconds = 5, MailRequestIntervalSeconds = 20;

    /// <summary>The time at which the screen opened, or a dialog over its buttons opened or closed, as <see cref="Hero.GameTime"/>.</summary>
    private static double lastDialogChangeTime;

    /// <summary>
    /// The button for the reminder with which the player has started the game. The animated hand points at it until the player leaves the home screen.
    /// </summary>
    private static HomeButton reminderButton;

    private bool hasRunStartUpChecks, hasRequestedRaceLeaderboard, canShowSpinCount;

    private readonly CachedText<int> mailCountText = new();
    private int unfinishedChallengeCount;
    private Deadline mailRequestDeadline;

    private static Hero Hero => GameView.Hero;
    private static SaveData StoredPreferences => SaveData.GetInstance();

    /// <summary>Whether all panels have been created and the player's progress has been loaded.</summary>
    private static bool IsGameLoaded => GameView.ArePanelsLoaded && Hero.Lives is not null;

    // ---- Showing and hiding

    public override void OnCreated()
    {
        FindWidgets();
        pointingHands = [MissionsHand, ChaseHand, racesHand, dailyChallengesHand, luckyWheelHand, OffersHand];
    }

    public override void OnShown()
    {
        if (!IsGameLoaded) return;

        GameView.SetVisible(GameView.Town, true);
        if (!hasRunStartUpChecks) PointAtClickedReminder();
        Hero.UnlockedFeatures.UnlockOnHomeScreen();
        SetButtonsHidden(false);
        foreach (SceneObject hand in pointingHands) hand.IsActive = false;
        ShowUnlockedFeatureDialog();
        UpdateUnfinishedChallengeCount();
        if (Hero.GraphicsQuality.IsFrameRateMeasured) Hero.Mail.RequestNewMail("home_"); // until then, the game sends no requests
        mailRequestDeadline = Deadline.FromNow(MailRequestIntervalSeconds);
        CallAfter(1, ShowSpinCount);
        if (!GameView.SpecialOffers.HasCurrent) offersButton.IsActive = false;
        UpdateLocksAndCounters();
    }

    public override void FrameStep()
    {
        if (!Hero.GraphicsQuality.IsFrameRateMeasured) return; // the first second after the start is used to measure the frame rate
        if (!hasRunStartUpChecks) RunStartUpChecks();
        if (isCoveredByDialog && Dialogs.Topmost == Object) SetButtonsHidden(false); // the dialog has been closed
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
        canShowSpinCount = false;
        spinCountLabel.IsActive = UnlockToast.IsActive = false;
        EndWheelIconFlight();
        if (IsGameLoaded) reminderButton = HomeButton.None;
    }

    // Polls for new mail, so that mail from friends arrives while this screen is open.
    private void RequestMailRegularly()
    {
        if (!mailRequestDeadline.HasPassed || Server.IsLocal) return;
        mailRequestDeadline = Deadline.FromNow(MailRequestIntervalSeconds);
        Hero.Mail.RequestNewMail("home_");
    }

    // ---- Updating the widgets

    private void UpdateLocksAndCounters()
    {
        int unlockedLevel = GameView.Map.GetUnlockedLevel(), mailCount = Hero.Mail.UnreadCount;
        ChaseButton.GetWidget("Lock").IsActive = !Hero.UnlockedFeatures.AreLessonsFinished;
        racesButton.GetWidget("Lock").IsActive = unlockedLevel < LevelMap.RacesUnlockLevel;
        dailyChallengesButton.GetWidget("Lock").IsActive = unlockedLevel < LevelMap.ChallengesUnlockLevel;
        MailCounter.IsActive = mailCount > 0;
        mailCountText.ShowIfChanged(mailCounterText, mailCount);
        UpdateBadges();
        spinCountLabel.IsActive = canShowSpinCount && LuckyWheelButton.IsActive && Hero.SpinCount > 0;
    }

    private void UpdateBadges()
    {
        HomeButton buttonWithBadge = CurrentNews.ButtonWithBadge;
        chaseBadge.IsActive = buttonWithBadge == HomeButton.Chase;
        racesBadge.IsActive = buttonWithBadge == HomeButton.Races;
        dailyChallengesBadge.IsActive = buttonWithBadge == HomeButton.DailyChallenges;
        challengeCounter.IsActive = unfinishedChallengeCount > 0 && buttonWithBadge != HomeButton.DailyChallenges;
        moreGamesBadge.IsActive = buttonWithBadge == HomeButton.None && Hero.MoreGames.HasBadge && Hero.RemoteSettings.GetInt("more_games") > 0;
    }

    // Counts the unfinished daily challenges for the number on their button. Only called when the screen opens, because the list is long.
    private void UpdateUnfinishedChallengeCount()
    {
        unfinishedChallengeCount = Hero.DailyChallenges.TryLoad() ? Hero.DailyChallenges.UnfinishedCount : 0;
        challengeCounterText.Value = unfinishedChallengeCount >= 100 ? "99+" : $"{unfinishedChallengeCount}";
    }

    /// <summary>Shows the number of spins on the button of the lucky wheel. Called one second after the screen has opened.</summary>
    private void ShowSpinCount() => canShowSpinCount = true;

    // ---- Pointing out what is new

    private HomeScreenNews CurrentNews => new()
    {
        AreMissionsNew = Hero.AreMissionsNew,
        IsChaseNew = Hero.UnlockedFeatures.Chase.IsNew,
        AreRacesNew = Hero.UnlockedFeatures.Races.IsNew,
        AreDailyChallengesNew = Hero.UnlockedFeatures.DailyChallenges.IsNew,
        IsLuckyWheelNew = Hero is { SpinCount: > 0, IsLuckyWheelNew: true } && LuckyWheelButton.IsActive && !isWheelIconFlying,
        AreOffersNew = CanPointAtOffers && offersButton.IsActive && HasUnseenOffer(),
        ReminderButton = reminderButton == HomeButton.LuckyWheel && Hero.SpinCount <= 0 ? HomeButton.None : reminderButton,
    };

    // The animated hands that point at the buttons, in the order of the values of HomeButton, without None.
    private SceneObject[] pointingHands = [];

    private void PointHandAtNewButton()
    {
        bool canShowHand = Hero.GameTime - lastDialogChangeTime > PointingHandDelaySeconds && Dialogs.Topmost == Object;
        HomeButton buttonWithHand = canShowHand ? CurrentNews.ButtonWithHand : HomeButton.None;
        for (int i = 0; i < pointingHands.Length; i++) pointingHands[i].IsActive = i + 1 == (int)buttonWithHand;
        if (offersButton.IsActive) CanPointAtOffers = true; // the suggestion after a run sets this to false if it recommends something else
    }

    // Points the hand at the button for the reminder that the player has clicked. Buttons for new parts of the game have priority.
    private static void PointAtClickedReminder()
    {
        bool hasTriedEverything = !Hero.UnlockedFeatures.IsAnyNew && !Hero.IsLuckyWheelNew;
        if (hasTriedEverything) reminderButton = HomeScreenNews.GetButtonForReminder(Services.Reminders.ClickedReminderCode);
    }

    // ---- Hiding the buttons behind dialogs

    private static bool isCoveredByDialog;

    /// <summary>
    /// Hides the buttons behind a dialog, or shows them again. In a wide window they stay visible, because most of them are beside the dialog.
    /// </summary>
    internal static void SetButtonsHidden(bool isHidden)
    {
        if (GameView.HomePanel is not { IsDestroyed: false }) return;

        SetRunButtonsHidden(isHidden);
        isHidden &= !Canvas.IsWindowWide;
        foreach (SceneObject button in (ReadOnlySpan<SceneObject>)[moreGamesButton, InviteButton, achievementsButton, LuckyWheelButton, freeLivesButton])
            button.IsActive = !isHidden;
        if (isHidden) offersButton.IsActive = false;
        else if (GameView.SpecialOffers.HasCurrent && offerTimeText.Value.Length > 0) offersButton.IsActive = true;
    }

    internal static void SetRunButtonsHidden(bool isHidden)
    {
        if (GameView.HomePanel is not { IsDestroyed: false }) return;

        isCoveredByDialog = isHidden;
        isHidden &= !Canvas.IsWindowWide;
        racesButton.IsActive = MissionsButton.IsActive = ChaseButton.IsActive = dailyChallengesButton.IsActive = !isHidden;
        lastDialogChangeTime = Hero.GameTime;
    }
}
