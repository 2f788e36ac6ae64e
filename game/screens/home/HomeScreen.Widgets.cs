using Engine;

namespace Game;

// Widgets of the home screen. Those that other screens use are static.
#nullable disable annotations
public sealed partial class HomeScreen
{
    internal static Canvas Canvas;
    public static SceneObject MissionsButton, ChaseButton;
    private static SceneObject dailyChallengesButton, racesButton;
    internal static SceneObject InviteButton, LuckyWheelButton;
    private static SceneObject moreGamesButton, achievementsButton, freeLivesButton, offersButton;
    public static SceneObject FlyingWheelIcon, UnlockToast;
    private static SceneObject spinCountLabel;
    private static Text offerTimeText, unlockToastText;
    private static Image unlockToastBackground;

    internal static SceneObject MissionsHand, ChaseHand, OffersHand;
    private static SceneObject dailyChallengesHand, luckyWheelHand, racesHand;

    internal static SceneObject LeaderboardDialog, NewVersionDialog, ChaseUnlockedDialog;
    private static SceneObject backdrop, quitDialog;

    public SceneObject RacesUnlockedDialog, ChallengesUnlockedDialog;
    public SceneObject MailCounter;
    private SceneObject moreGamesBadge, chaseBadge, racesBadge, dailyChallengesBadge, challengeCounter;
    private Text mailCounterText, challengeCounterText;

    // The counter of lives, the button of the lucky wheel, and the icon that flies between them.
    private static Widget lifeCounterWidget, luckyWheelButtonWidget, flyingWheelWidget;

    private void FindWidgets()
    {
        Canvas = Object.Get<Canvas>();
        dailyChallengesButton = Object.GetWidget("DailyChallengeBtn");
        racesButton = Object.GetWidget("MultiPlayerBtn");
        MissionsButton = Object.GetWidget("Missions");
        ChaseButton = Object.GetWidget("ChaseBtn");
        moreGamesButton = Object.GetWidget("MoreGames");
        InviteButton = Object.GetWidget("AllShare");
        achievementsButton = Object.GetWidget("Achievement");
        LuckyWheelButton = Object.GetWidget("LuckyWheel_Icon");
        freeLivesButton = Object.GetWidget("WatchVideo");
        offersButton = Object.GetWidget("OffersNow");
        spinCountLabel = Object.GetWidget("LuckyWheelCnt");
        offerTimeText = offersButton.GetWidget<Text>("TimeVal");

        moreGamesBadge = moreGamesButton.GetWidget("MoreGamesNewIMG");
        chaseBadge = ChaseButton.GetWidget("ChaseNewIMG");
        racesBadge = racesButton.GetWidget("MpNewIMG");
        dailyChallengesBadge = dailyChallengesButton.GetWidget("DcNewIMG");
        MailCounter = Object.GetWidget("mailbox/MailBoxBGImage");
        mailCounterText = MailCounter.GetWidget<Text>("MailBoxCount");
        challengeCounter = dailyChallengesButton.GetWidget("NotifyImg");
        challengeCounterText = challengeCounter.GetWidget<Text>("NotifyTxt");

        FlyingWheelIcon = Object.GetWidget("LuckyWheenAnimImg");
        lifeCounterWidget = Object.GetWidget<Widget>("LifeIcon");
        luckyWheelButtonWidget = LuckyWheelButton.Get<Widget>();
        flyingWheelWidget = FlyingWheelIcon.Get<Widget>();

        UnlockToast = Object.GetWidget("UnlockToast");
        unlockToastBackground = UnlockToast.Get<Image>();
        unlockToastText = UnlockToast.GetWidget<Text>("Message");
        dailyChallengesHand = Object.GetWidget("HandTapAnimationDailyChal");
        MissionsHand = Object.GetWidget("HandTapAnimationMission");
        ChaseHand = Object.GetWidget("HandTapAnimationChase");
        luckyWheelHand = Object.GetWidget("HandTapAnimationLuckyWheel");
        racesHand = Object.GetWidget("HandTapAnimationMultiPlayer");
        OffersHand = Object.GetWidget("OffersNow/HandTapAnimationOfferBtn");

        backdrop = Object.GetWidget("LeaderBoardTint");
        LeaderboardDialog = Object.GetWidget("LeaderBoardAnimObj");
        NewVersionDialog = Object.GetWidget("UpdateAlert");
        quitDialog = Object.GetWidget("ExitAlert");
        ChaseUnlockedDialog = Object.GetWidget("ChaseUnlockedAlert");
        RacesUnlockedDialog = Object.GetWidget("MultiPlayerUnlockedAlert");
        ChallengesUnlockedDialog = Object.GetWidget("DailyChallengeUnlockedAlert");
    }
}
