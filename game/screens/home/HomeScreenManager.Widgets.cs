using Engine;

namespace Game;

// Widgets of the home screen. Those that other screens use are static.
#nullable disable annotations
public sealed partial class HomeScreenManager
{
    internal static Canvas Canvas;
    public static SceneObject DailyChallengesButton, RacesButton, MissionsButton, ChaseButton;
    internal static SceneObject MoreGamesButton, InviteButton, AchievementsButton, LuckyWheelButton, FreeLivesButton, OffersButton;
    public static SceneObject SpinCountLabel, FlyingWheelIcon, UnlockToast;
    public static Text OfferTimeText, UnlockToastText;
    private static Image unlockToastBackground;

    internal static SceneObject DailyChallengesHand, MissionsHand, ChaseHand, LuckyWheelHand, RacesHand, OffersHand;

    internal static SceneObject LeaderboardDialog, Backdrop, NewVersionDialog, QuitDialog, ChaseUnlockedDialog;

    public SceneObject RacesUnlockedDialog, ChallengesUnlockedDialog;
    public SceneObject MoreGamesBadge, ChaseBadge, RacesBadge, DailyChallengesBadge, MailCounter, ChallengeCounter;
    public Text MailCounterText, ChallengeCounterText;

    // The counter of lives, the button of the lucky wheel, and the icon that flies between them.
    private static Widget lifeCounterWidget, luckyWheelButtonWidget, flyingWheelWidget;

    private void FindWidgets()
    {
        Canvas = Object.Get<Canvas>();
        DailyChallengesButton = Object.GetWidget("DailyChallengeBtn");
        RacesButton = Object.GetWidget("MultiPlayerBtn");
        MissionsButton = Object.GetWidget("Missions");
        ChaseButton = Object.GetWidget("ChaseBtn");
        MoreGamesButton = Object.GetWidget("MoreGames");
        InviteButton = Object.GetWidget("AllShare");
        AchievementsButton = Object.GetWidget("Achievement");
        LuckyWheelButton = Object.GetWidget("LuckyWheel_Icon");
        FreeLivesButton = Object.GetWidget("WatchVideo");
        OffersButton = Object.GetWidget("OffersNow");
        SpinCountLabel = Object.GetWidget("LuckyWheelCnt");
        OfferTimeText = OffersButton.GetWidget<Text>("TimeVal");

        MoreGamesBadge = MoreGamesButton.GetWidget("MoreGamesNewIMG");
        ChaseBadge = ChaseButton.GetWidget("ChaseNewIMG");
        RacesBadge = RacesButton.GetWidget("MpNewIMG");
        DailyChallengesBadge = DailyChallengesButton.GetWidget("DcNewIMG");
        MailCounter = Object.GetWidget("mailbox/MailBoxBGImage");
        MailCounterText = MailCounter.GetWidget<Text>("MailBoxCount");
        ChallengeCounter = DailyChallengesButton.GetWidget("NotifyImg");
        ChallengeCounterText = ChallengeCounter.GetWidget<Text>("NotifyTxt");

        FlyingWheelIcon = Object.GetWidget("LuckyWheenAnimImg");
        lifeCounterWidget = Object.GetWidget<Widget>("LifeIcon");
        luckyWheelButtonWidget = LuckyWheelButton.Get<Widget>();
        flyingWheelWidget = FlyingWheelIcon.Get<Widget>();

        UnlockToast = Object.GetWidget("UnlockToast");
        unlockToastBackground = UnlockToast.Get<Image>();
        UnlockToastText = UnlockToast.GetWidget<Text>("Message");
        DailyChallengesHand = Object.GetWidget("HandTapAnimationDailyChal");
        MissionsHand = Object.GetWidget("HandTapAnimationMission");
        ChaseHand = Object.GetWidget("HandTapAnimationChase");
        LuckyWheelHand = Object.GetWidget("HandTapAnimationLuckyWheel");
        RacesHand = Object.GetWidget("HandTapAnimationMultiPlayer");
        OffersHand = Object.GetWidget("OffersNow/HandTapAnimationOfferBtn");

        Backdrop = Object.GetWidget("LeaderBoardTint");
        LeaderboardDialog = Object.GetWidget("LeaderBoardAnimObj");
        NewVersionDialog = Object.GetWidget("UpdateAlert");
        QuitDialog = Object.GetWidget("ExitAlert");
        ChaseUnlockedDialog = Object.GetWidget("ChaseUnlockedAlert");
        RacesUnlockedDialog = Object.GetWidget("MultiPlayerUnlockedAlert");
        ChallengesUnlockedDialog = Object.GetWidget("DailyChallengeUnlockedAlert");
    }
}
