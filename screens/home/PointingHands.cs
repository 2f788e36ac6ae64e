using Engine;

namespace Game;

/// <summary>The animated hands of the home screen. One of them points at a button that is new to the player.</summary>
internal sealed class PointingHands
{
    private const double MinSecondsAfterDialogChange = 5;

    // The paths of the hands, in the order of the values of HomeButton, without None.
    private static readonly string[] handWidgetPaths =
    [
        "HandTapAnimationMission", "HandTapAnimationChase", "HandTapAnimationMultiPlayer", "HandTapAnimationDailyChal", "HandTapAnimationLuckyWheel",
        "OffersNow/HandTapAnimationOfferBtn",
    ];

    private readonly SceneObject[] handWidgets = new SceneObject[handWidgetPaths.Length];

    /// <summary>The time at which the home screen opened, or a dialog over its buttons opened or closed, as <see cref="Clock.SceneSeconds"/>.</summary>
    private double lastDialogChangeTime;

    // Only the first event of a hand after each change of the screen is handled.
    private bool isNextHandEventFirstOnScreen;

    /// <summary>
    /// The button for the reminder with which the player has started the game. The hand points at it until the player leaves the home screen.
    /// </summary>
    public HomeButton ReminderButton { get; private set; }
    public bool CanPointAtOffers { get; private set; } = true;

    /// <summary>Whether a hand has pointed at the missions on the current screen. If so, no advert is shown when the next screen opens.</summary>
    public bool WasMissionsHandShown { get; private set; }

    public void FindWidgets(SceneObject homePanel)
    {
        for (int i = 0; i < handWidgets.Length; i++) handWidgets[i] = homePanel.GetWidget(handWidgetPaths[i]);
    }

    public void Hide() => PointAt(HomeButton.None);

    /// <summary>Whether a hand may be shown: only if no dialog has changed for a few seconds.</summary>
    public bool CanShowHand => Clock.SceneSeconds - lastDialogChangeTime > MinSecondsAfterDialogChange;

    public void PointAt(HomeButton button)
    {
        for (int i = 0; i < handWidgets.Length; i++) handWidgets[i].IsActive = i + 1 == (int)button;
    }

    // ---- Events

    public void OnDialogChanged() => lastDialogChangeTime = Clock.SceneSeconds;

    public void OnReminderClicked(HomeButton button) => ReminderButton = button;

    public void OnHomeScreenLeft() => ReminderButton = HomeButton.None;

    /// <summary>Called when the player opens an activity that the game has suggested. The hand only points at the offers if it was them.</summary>
    public void OnSuggestedActivityOpened(bool isOffer) => CanPointAtOffers = isOffer;

    public void OnOffersShown() => CanPointAtOffers = true;

    public void OnScreenChanged()
    {
        WasMissionsHandShown = false;
        isNextHandEventFirstOnScreen = true;
    }

    /// <summary>Called by the animation of a hand.</summary>
    public void OnHandShown(SceneObject hand)
    {
        if (isNextHandEventFirstOnScreen && hand == handWidgets[0]) WasMissionsHandShown = true;
        isNextHandEventFirstOnScreen = false;
    }
}
