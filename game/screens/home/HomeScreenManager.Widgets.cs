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

    // Assigned in the panel file: the counter of lives, the button of the lucky wheel, and the icon that flies between them.
    public static Widget heartTransform, luckyWheelTransform, animWheelTransform;

    private SceneObject chaseLockIcon, racesLockIcon, challengesLockIcon;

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
        chaseLockIcon = ChaseBtn.GetWidget("Lock");
        racesLockIcon = MultiplayerBtn.GetWidget("Lock");
        challengesLockIcon = DailyChallengeBtn.GetWidget("Lock");

        LuckyWheenAnimImg = FindAndHide("LuckyWheenAnimImg");
        UnlockToast = FindAndHide("UnlockToast");
        UnlockToastImg = UnlockToast.Get<Image>();
        UnlockToastText = UnlockToast.GetWidget<Text>("Message");
        HandTapObjDailyChal = FindAndHide("HandTapAnimationDailyChal");
        HandTapObjMission = FindAndHide("HandTapAnimationMission");
        HandTapObjChase = FindAndHide("HandTapAnimationChase");
        HandTapObjLuckyWheel = FindAndHide("HandTapAnimationLuckyWheel");
        HandTapObjMultiPlayer = FindAndHide("HandTapAnimationMultiPlayer");
        OfferbtnHandTap = FindAndHide("OffersNow/HandTapAnimationOfferBtn");

        LeaderBoardTint = FindAndHide("LeaderBoardTint");
        LeaderBoardAnimOBJ = FindAndHide("LeaderBoardAnimObj");
        UpdateAlert = FindAndHide("UpdateAlert");
        ExitAlert = FindAndHide("ExitAlert");
        ChaseUnlockedAlert = FindAndHide("ChaseUnlockedAlert");
        Go_MultiPlayerUnlocked = FindAndHide("MultiPlayerUnlockedAlert");
        Go_DailyChallengeUnlocked = FindAndHide("DailyChallengeUnlockedAlert");

        SceneObject FindAndHide(string name)
        {
            SceneObject widget = Object.GetWidget(name);
            widget.IsActive = false;
            return widget;
        }
    }
}
