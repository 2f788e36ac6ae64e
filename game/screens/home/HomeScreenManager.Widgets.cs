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
        (DailyChallengeBtn, MultiplayerBtn) = (Object.Widget("DailyChallengeBtn"), Object.Widget("MultiPlayerBtn"));
        (MissionBtn, ChaseBtn) = (Object.Widget("Missions"), Object.Widget("ChaseBtn"));
        (MoreGamesBtn, AllShareBtn, AchievementBtn) = (Object.Widget("MoreGames"), Object.Widget("AllShare"), Object.Widget("Achievement"));
        (LuckyWheelBtn, FreeLivesBtn, OffersNowBtn) = (Object.Widget("LuckyWheel_Icon"), Object.Widget("WatchVideo"), Object.Widget("OffersNow"));
        LuckyWheelCount = Object.Widget("LuckyWheelCnt");
        OffersNow_TimeValTxt = OffersNowBtn.Widget<Text>("TimeVal");
        (MoreGamesNew, ChaseBtnNew) = (MoreGamesBtn.Widget("MoreGamesNewIMG"), ChaseBtn.Widget("ChaseNewIMG"));
        (MpBtnNew, DcBtnNew) = (MultiplayerBtn.Widget("MpNewIMG"), DailyChallengeBtn.Widget("DcNewIMG"));
        (MailBoxBGImage, MailBoxCount) = (Object.Widget("mailbox/MailBoxBGImage"), Object.Widget<Text>("mailbox/MailBoxBGImage/MailBoxCount"));
        (DC_NotifyImg, DcNotifyTxt) = (DailyChallengeBtn.Widget("NotifyImg"), DailyChallengeBtn.Widget<Text>("NotifyImg/NotifyTxt"));
        (chaseLock, racesLock, challengesLock) = (ChaseBtn.Widget("Lock"), MultiplayerBtn.Widget("Lock"), DailyChallengeBtn.Widget("Lock"));

        LuckyWheenAnimImg = switchedOff("LuckyWheenAnimImg");
        UnlockToast = switchedOff("UnlockToast");
        (UnlockToastImg, UnlockToastText) = (UnlockToast.Get<Image>(), UnlockToast.Widget<Text>("Message"));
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
            SceneObject widget = Object.Widget(name);
            widget.IsActive = false;
            return widget;
        }
    }
}
