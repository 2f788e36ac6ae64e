using Engine;

namespace Game;

// Widgets of the home screen. Those that other screens use are static.
#nullable disable annotations
public sealed partial class HomeScreenManager
{
    public static Canvas cameraCanvas;
    public static SceneObject DailyChallengeBtn, MultiplayerBtn, MissionBtn, ChaseBtn;
    public static SceneObject MoreGamesBtn, AllShareBtn, AchievementBtn, LuckyWheelBtn, FreeLivesBtn, OffersNowBtn;
    public static SceneObject LuckyWheelCount, LuckyWheenAnimImg, UnlockToast;
    public static Text OffersNow_TimeValTxt, UnlockToastText;
    public static Image UnlockToastImg;

    public static SceneObject HandTapObjDailyChal, HandTapObjMission, HandTapObjChase, HandTapObjLuckyWheel, HandTapObjMultiPlayer, OfferbtnHandTap;

    public static SceneObject LeaderBoardAnimOBJ, LeaderBoardTint, UpdateAlert, ExitAlert, ChaseUnlockedAlert;

    public SceneObject Go_MultiPlayerUnlocked, Go_DailyChallengeUnlocked;
    public SceneObject MoreGamesNew, ChaseBtnNew, MpBtnNew, DcBtnNew, MailBoxBGImage, DC_NotifyImg;
    public Text MailBoxCount, DcNotifyTxt;

    // The counter of lives, the button of the lucky wheel, and the icon that flies between them.
    public static Widget heartTransform, luckyWheelTransform, animWheelTransform;

    private void FindWidgets()
    {
        cameraCanvas = Object.Get<Canvas>();
        DailyChallengeBtn = Object.GetWidget("DailyChallengeBtn");
        MultiplayerBtn = Object.GetWidget("MultiPlayerBtn");
        MissionBtn = Object.GetWidget("Missions");
        ChaseBtn = Object.GetWidget("ChaseBtn");
        MoreGamesBtn = Object.GetWidget("MoreGames");
        AllShareBtn = Object.GetWidget("AllShare");
        AchievementBtn = Object.GetWidget("Achievement");
        LuckyWheelBtn = Object.GetWidget("LuckyWheel_Icon");
        FreeLivesBtn = Object.GetWidget("WatchVideo");
        OffersNowBtn = Object.GetWidget("OffersNow");
        LuckyWheelCount = Object.GetWidget("LuckyWheelCnt");
        OffersNow_TimeValTxt = OffersNowBtn.GetWidget<Text>("TimeVal");

        MoreGamesNew = MoreGamesBtn.GetWidget("MoreGamesNewIMG");
        ChaseBtnNew = ChaseBtn.GetWidget("ChaseNewIMG");
        MpBtnNew = MultiplayerBtn.GetWidget("MpNewIMG");
        DcBtnNew = DailyChallengeBtn.GetWidget("DcNewIMG");
        MailBoxBGImage = Object.GetWidget("mailbox/MailBoxBGImage");
        MailBoxCount = MailBoxBGImage.GetWidget<Text>("MailBoxCount");
        DC_NotifyImg = DailyChallengeBtn.GetWidget("NotifyImg");
        DcNotifyTxt = DC_NotifyImg.GetWidget<Text>("NotifyTxt");

        LuckyWheenAnimImg = Object.GetWidget("LuckyWheenAnimImg");
        heartTransform = Object.GetWidget<Widget>("LifeIcon");
        luckyWheelTransform = LuckyWheelBtn.Get<Widget>();
        animWheelTransform = LuckyWheenAnimImg.Get<Widget>();

        UnlockToast = Object.GetWidget("UnlockToast");
        UnlockToastImg = UnlockToast.Get<Image>();
        UnlockToastText = UnlockToast.GetWidget<Text>("Message");
        HandTapObjDailyChal = Object.GetWidget("HandTapAnimationDailyChal");
        HandTapObjMission = Object.GetWidget("HandTapAnimationMission");
        HandTapObjChase = Object.GetWidget("HandTapAnimationChase");
        HandTapObjLuckyWheel = Object.GetWidget("HandTapAnimationLuckyWheel");
        HandTapObjMultiPlayer = Object.GetWidget("HandTapAnimationMultiPlayer");
        OfferbtnHandTap = Object.GetWidget("OffersNow/HandTapAnimationOfferBtn");

        LeaderBoardTint = Object.GetWidget("LeaderBoardTint");
        LeaderBoardAnimOBJ = Object.GetWidget("LeaderBoardAnimObj");
        UpdateAlert = Object.GetWidget("UpdateAlert");
        ExitAlert = Object.GetWidget("ExitAlert");
        ChaseUnlockedAlert = Object.GetWidget("ChaseUnlockedAlert");
        Go_MultiPlayerUnlocked = Object.GetWidget("MultiPlayerUnlockedAlert");
        Go_DailyChallengeUnlocked = Object.GetWidget("DailyChallengeUnlockedAlert");
    }
}
