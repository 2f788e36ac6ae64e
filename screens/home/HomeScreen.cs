using Engine;

namespace Game;

/// <summary>The home screen. It shows the player's coins, keys and lives, and has buttons that open the other screens.</summary>
public sealed partial class HomeScreen : PanelComponent
{
    private const double MailRequestIntervalSeconds = 20;

    private bool hasOpenedDialogsAfterStartUp, hasRequestedRaceLeaderboard, canShowSpinCount, isCoveredByDialog;

    private readonly CachedText<int> cachedMailCountText = new();
    private int unfinishedChallengeCount;
    private Deadline mailRequestDeadline;

    internal PointingHands PointingHands { get; } = new();

    // ---- Showing and hiding

    public override void OnCreated()
    {
        lastGarbageCollectionTime = Clock.SceneSeconds;
        FindWidgets();
    }

    protected override void OnOpened()
    {
        Screens.TownObject.IsActive = true;
        if (!hasOpenedDialogsAfterStartUp) PointHandAtClickedReminder();
        Profile.UnlockedFeatures.UnlockFeatureOnHomeScreen(Run.Kind);
        SetButtonsHidden(false);
        PointingHands.Hide();
        homeScreenDialogs.AnnounceUnlockedFeature();
        UpdateUnfinishedChallengeCount();
        if (Town.GraphicsQuality.IsFrameRateMeasured) Online.FriendsClient.RequestMailIfOutdated("home_"); // until then, the game sends no requests
        mailRequestDeadline = Deadline.FromNow(MailRequestIntervalSeconds);
        CallAfter(1, ShowSpinCount);
        if (!Screens.SpecialOffers.HasActiveOffers) offersButton.IsActive = false;
        UpdateLocksAndCounters();
        CollectGarbageIfDue();
    }

    private float lastGarbageCollectionTime;

    // Collects garbage and returns unused memory to the operating system, at most every 50 seconds. A short delay isn't noticeable on this screen.
    private void CollectGarbageIfDue()
    {
        const float MinSecondsBetweenCollections = 50;

        if (!App.ReturnsUnusedMemory || Clock.SceneSeconds - lastGarbageCollectionTime <= MinSecondsBetweenCollections) return;
        lastGarbageCollectionTime = Clock.SceneSeconds;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
    }

    public override void FrameStep()
    {
        if (!Town.GraphicsQuality.IsFrameRateMeasured) return; // the first second after the start is used to measure the frame rate
        if (!hasOpenedDialogsAfterStartUp) OpenDialogsAfterStartUp();
        if (isCoveredByDialog && Dialogs.Topmost == Object) SetButtonsHidden(false); // the dialog has been closed
        UpdateOfferButton();
        RequestMailRegularly();
        if (Levels.DailyChallenges.IsNewChallengeDue) UpdateUnfinishedChallengeCount(); // the screen may stay open overnight
        UpdateLocksAndCounters();
        wheelIconFlight.Update(isHomeScreenCovered: Dialogs.Topmost != Object);
        PointHandAtNewButton();
        lockedButtonToast.Update();
    }

    protected override void OnClosed()
    {
        CancelAllCalls();
        canShowSpinCount = false;
        spinCountLabel.IsActive = false;
        lockedButtonToast.Hide();
        wheelIconFlight.End();
        PointingHands.OnHomeScreenLeft();
    }

    // Polls for new mail, so that mail from friends arrives while this screen is open.
    private void RequestMailRegularly()
    {
        if (!mailRequestDeadline.HasPassed || Server.IsLocal) return;
        mailRequestDeadline = Deadline.FromNow(MailRequestIntervalSeconds);
        Online.FriendsClient.RequestMailIfOutdated("home_");
    }

    // ---- Updating the widgets

    private void UpdateLocksAndCounters()
    {
        int unlockedLevel = Profile.MapProgress.HighestUnlockedLevel, mailCount = Online.Mail.UnreadCount;
        chaseLock.IsActive = !Profile.UnlockedFeatures.AreLessonsFinished;
        racesLock.IsActive = unlockedLevel < UnlockedFeatures.RacesUnlockLevel;
        dailyChallengesLock.IsActive = unlockedLevel < UnlockedFeatures.ChallengesUnlockLevel;
        mailCounter.IsActive = mailCount > 0;
        cachedMailCountText.ShowIfChanged(mailCounterText, mailCount);
        UpdateBadges();
        spinCountLabel.IsActive = canShowSpinCount && luckyWheelButton.IsActive && Profile.WheelSpins.Count > 0;
    }

    private void UpdateBadges()
    {
        HomeButton buttonWithBadge = CurrentNews.ButtonWithBadge;
        chaseBadge.IsActive = buttonWithBadge == HomeButton.Chase;
        racesBadge.IsActive = buttonWithBadge == HomeButton.Races;
        dailyChallengesBadge.IsActive = buttonWithBadge == HomeButton.DailyChallenges;
        challengeCounter.IsActive = unfinishedChallengeCount > 0 && buttonWithBadge != HomeButton.DailyChallenges;
        moreGamesBadge.IsActive = buttonWithBadge == HomeButton.None && Online.MoreGamesVisits.IsButtonMarkedAsNew
            && Online.RemoteSettings.GetInt("more_games") > 0;
    }

    // Counts the unfinished daily challenges for the number on their button. Isn't called in each frame, because loading the long list takes time.
    private void UpdateUnfinishedChallengeCount()
    {
        unfinishedChallengeCount = Levels.DailyChallenges.CountUnfinished();
        challengeCounterText.Value = unfinishedChallengeCount >= 100 ? "99+" : $"{unfinishedChallengeCount}";
    }

    /// <summary>Shows the number of spins on the button of the lucky wheel. Called one second after the screen has opened.</summary>
    private void ShowSpinCount() => canShowSpinCount = true;

    // ---- Pointing out what is new

    private HomeScreenNews CurrentNews => new()
    {
        AreMissionsNew = Profile.UnlockedFeatures.AreMissionsMarkedAsNew,
        IsChaseMarkedAsNew = Profile.UnlockedFeatures.Chase.IsMarkedAsNew,
        AreRacesNew = Profile.UnlockedFeatures.Races.IsMarkedAsNew,
        AreDailyChallengesNew = Profile.UnlockedFeatures.DailyChallenges.IsMarkedAsNew,
        IsLuckyWheelNew = Profile.WheelSpins is { Count: > 0, IsWheelMarkedAsNew: true } && luckyWheelButton.IsActive && !wheelIconFlight.IsFlying,
        AreOffersNew = PointingHands.CanPointAtOffers && offersButton.IsActive && HasUnseenOffer(),
        ReminderButton = PointingHands.ReminderButton == HomeButton.LuckyWheel && Profile.WheelSpins.Count <= 0
            ? HomeButton.None
            : PointingHands.ReminderButton,
    };

    private void PointHandAtNewButton()
    {
        if (PointingHands.CanShowHand && Dialogs.Topmost == Object) PointingHands.PointAt(CurrentNews.ButtonWithHand);
        else PointingHands.Hide();
        if (offersButton.IsActive) PointingHands.OnOffersShown();
    }

    // Points the hand at the button for the reminder that the player has clicked. Buttons for new parts of the game have priority.
    private void PointHandAtClickedReminder()
    {
        bool hasTriedEverything = !Profile.UnlockedFeatures.IsAnyFeatureMarkedAsNew && !Profile.WheelSpins.IsWheelMarkedAsNew;
        if (hasTriedEverything) PointingHands.OnReminderClicked(HomeScreenNews.GetButtonForReminder(Services.Reminders.ClickedReminderCode));
    }

    // ---- Hiding the buttons behind dialogs

    /// <summary>
    /// Hides the buttons behind a dialog, or shows them again. In a wide window they stay visible, because most of them are beside the dialog.
    /// </summary>
    internal void SetButtonsHidden(bool isHidden)
    {
        SetRunStartButtonsHidden(isHidden);
        isHidden &= !Canvas.IsWindowWide;
        ReadOnlySpan<SceneObject> smallButtons = [moreGamesButton, inviteButton, achievementsButton, luckyWheelButton, freeLivesButton];
        foreach (SceneObject button in smallButtons) button.IsActive = !isHidden;
        if (isHidden) offersButton.IsActive = false;
        else if (Screens.SpecialOffers.HasActiveOffers && remainingOfferTimeText.Value.Length > 0) offersButton.IsActive = true;
    }

    internal void SetRunStartButtonsHidden(bool isHidden)
    {
        isCoveredByDialog = isHidden;
        isHidden &= !Canvas.IsWindowWide;
        racesButton.IsActive = missionsButton.IsActive = chaseButton.IsActive = dailyChallengesButton.IsActive = !isHidden;
        PointingHands.OnDialogChanged();
    }

    /// <summary>Draws the screen with another camera, so that figures can stand in front of it. Null restores the normal drawing.</summary>
    internal void DrawWithCamera(Camera? camera, float distanceFromCamera)
    {
        canvas.Camera = camera;
        canvas.DistanceFromCamera = distanceFromCamera;
    }

    /// <summary>Shows that the player has got a new spin of the lucky wheel.</summary>
    internal void AnnounceNewSpin() => wheelIconFlight.Start();
}
