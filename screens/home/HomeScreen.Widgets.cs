/*
 * FindWidgets looks up the widgets by their names in the scene and keeps them in fields, which the
 * rest of the class uses without null checks. It therefore has to run before any code that touches
 * these fields. Renaming an object in the scene requires the same change here.
 */
using Engine;

namespace Game;

// Widgets of the home screen that the code changes.
public sealed partial class HomeScreen
{
#nullable disable annotations
    /// <summary>
    /// Nullable annotations are off for these fields because FindWidgets assigns them, not a
    /// constructor. Until then they are null, and the compiler gives no warning.
    /// </summary>
    private Canvas canvas;
    private SceneObject missionsButton, chaseButton, dailyChallengesButton, racesButton;
    private SceneObject moreGamesButton, inviteButton, achievementsButton, luckyWheelButton, freeLivesButton, offersButton;
    private SceneObject chaseLock, racesLock, dailyChallengesLock;
    private SceneObject spinCountLabel, mailCounter, challengeCounter;
    private SceneObject moreGamesBadge, chaseBadge, racesBadge, dailyChallengesBadge;
    private Text remainingOfferTimeText, mailCounterText, challengeCounterText;
    private HomeScreenDialogs homeScreenDialogs;
#nullable restore annotations
    /// <summary>
    /// These two helpers exist from construction on, but get their widgets only at the end of
    /// FindWidgets.
    /// </summary>
    private readonly LockedButtonToast lockedButtonToast = new();
    private readonly WheelIconFlight wheelIconFlight = new();

    private void FindWidgets()
    {
        canvas = Object.Get<Canvas>()!;
        dailyChallengesButton = Object.GetWidget("DailyChallengeBtn");
        racesButton = Object.GetWidget("MultiPlayerBtn");
        missionsButton = Object.GetWidget("Missions");
        chaseButton = Object.GetWidget("ChaseBtn");
        moreGamesButton = Object.GetWidget("MoreGames");
        inviteButton = Object.GetWidget("AllShare");
        achievementsButton = Object.GetWidget("Achievement");
        luckyWheelButton = Object.GetWidget("LuckyWheel_Icon");
        freeLivesButton = Object.GetWidget("WatchVideo");
        offersButton = Object.GetWidget("OffersNow");
        spinCountLabel = Object.GetWidget("LuckyWheelCnt");
        // The search starts at offersButton, so that button must be found first.
        remainingOfferTimeText = offersButton.GetWidget<Text>("TimeVal");

        // All three locks have the same name, "Lock", so each is looked up from its own button; a
        // search from the screen object couldn't tell them apart.
        chaseLock = chaseButton.GetWidget("Lock");
        racesLock = racesButton.GetWidget("Lock");
        dailyChallengesLock = dailyChallengesButton.GetWidget("Lock");
        moreGamesBadge = moreGamesButton.GetWidget("MoreGamesNewIMG");
        chaseBadge = chaseButton.GetWidget("ChaseNewIMG");
        racesBadge = racesButton.GetWidget("MpNewIMG");
        dailyChallengesBadge = dailyChallengesButton.GetWidget("DcNewIMG");
        mailCounter = Object.GetWidget("mailbox/MailBoxBGImage");
        mailCounterText = mailCounter.GetWidget<Text>("MailBoxCount");
        challengeCounter = dailyChallengesButton.GetWidget("NotifyImg");
        // The text is looked up from the counter found just before, so these two lines can't be
        // swapped.
        challengeCounterText = challengeCounter.GetWidget<Text>("NotifyTxt");

        PointingHands.FindWidgets(Object);
        lockedButtonToast.FindWidgets(Object);
        wheelIconFlight.FindWidgets(Object);
        homeScreenDialogs = Object.Get<HomeScreenDialogs>()!;
    }
}
