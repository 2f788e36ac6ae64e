using Engine;

namespace Game;

// The widgets of the home screen. Those that other screens use are static.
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

    // Set by the panel.
    public static Widget heartTransform, luckyWheelTransform, animWheelTransform;

    private SceneObject chaseLock, racesLock, challengesLock;

    private void findWidgets()
    {
        cameraCanvas = Object.Get<Canvas>();
        (DailyChallengeBtn, MultiplayerBtn) = (Object.GetWidget("DailyChallengeBtn"), Object.GetWidget("MultiPlayerBtn"));
        (MissionBtn, ChaseBtn) = (Object.GetWidget("Missions"), Object.GetWidget("ChaseBtn"));
        (MoreGamesBtn, AllShareBtn, AchievementBtn) = (Object.GetWidget("MoreGames"), Object.GetWidget("AllShare"), Object.GetWidget("Achievement"));
        (LuckyWheelBtn, FreeLivesBtn, OffersNowBtn) = (Object.GetWidget("LuckyWheel_Icon"), Object.GetWidget("WatchVideo"), Object.GetWidget("OffersNow"));
        LuckyWheelCount = Object.GetWidget("LuckyWheelCnt");
        OffersNow_TimeValTxt = OffersNowBtn.GetWidget<Text>("TimeVal");
        (MoreGamesNew, ChaseBtnNew) = (MoreGamesBtn.GetWidget("MoreGamesNewIMG"), ChaseBtn.GetWidget("ChaseNewIMG"));
        (MpBtnNew, DcBtnNew) = (MultiplayerBtn.GetWidget("MpNewIMG"), DailyChallengeBtn.GetWidget("DcNewIMG"));
        (MailBoxBGImage, MailBoxCount) = (Object.GetWidget("mailbox/MailBoxBGImage"), Object.GetWidget<Text>("mailbox/MailBoxBGImage/MailBoxCount"));
        (DC_NotifyImg, DcNotifyTxt) = (DailyChallengeBtn.GetWidget("NotifyImg"), DailyChallengeBtn.GetWidget<Text>("NotifyImg/NotifyTxt"));
        (chaseLock, racesLock, challengesLock) = (ChaseBtn.GetWidget("Lock"), MultiplayerBtn.GetWidget("Lock"), DailyChallengeBtn.GetWidget("Lock"));

        LuckyWheenAnimImg = switchedOff("LuckyWheenAnimImg");
        UnlockToast = switchedOff("UnlockToast");
        (UnlockToastImg, UnlockToastText) = (UnlockToast.Get<Image>(), UnlockToast.GetWidget<Text>("Message"));
        HandTapObjDailyChal = switchedOff("HandTapAnimationDailyChal");
        HandTapObjMission = switchedOff("HandTapAnimationMission");
        HandTapObjChase = switchedOff("HandTapAnimationChase");
        HandTapObjLuckyWheel = switchedOff("HandTapAnimationLuckyWheel");
        HandTapObjMultiPlayer = switchedOff("HandTapAnimationMultiPlayer");
        OfferbtnHandTap = switchedOff("OffersNow/HandTapAnimationOfferBtn");

        LeaderBoardTint = switchedOff("LeaderBoardTint");
        LeaderBoardAnimOBJ = switchedOff("LeaderBoardAnimObj");
        UpdateAlert = switchedOff("UpdateAlert");
        ExitAlert = switchedOff("ExitAlert");
        ChaseUnlockedAlert = switchedOff("ChaseUnlockedAlert");
        Go_MultiPlayerUnlocked = switchedOff("MultiPlayerUnlockedAlert");
        Go_DailyChallengeUnlocked = switchedOff("DailyChallengeUnlockedAlert");

        SceneObject switchedOff(string name)
        {
            SceneObject widget = Object.GetWidget(name);
            widget.IsActive = false;
            return widget;
        }
    }
}
