using Engine;

namespace Game;

// The panels and what code moves on them. The build of the panels sets them all before anybody asks.
#nullable disable annotations
public sealed partial class QEL_GameView
{
    // ---- Panels

    public static SceneObject GameCanvas, Msn_SingleCollection, Msn_DoubleCollection, Msn_TripleCollection, BBCanvas;
    public static SceneObject ChallengeMsnCanvas, WordFindingCanvas, SplPowerShowingCanvas, PauseButtonCanvas, HandTapCanvas;
    public static SceneObject MapScreenCanvas, MenuScreenCanvas, HomeScreenCanvas, ShopScreenCanvas, DailyChallengeScreenCanvas;
    public static SceneObject NoInternetConnectionAlert, NoMoreLivesCanvas, AskFriendsCanvas, ToastCanvas, AchievementAlertCanvas;
    public static SceneObject PauseAlertCanvas, CanMultiPlayerGameQuitCanvas, MissionInfoCanvas, TutorialHandTapCanvas, RateItAlertCanvas;
    public static SceneObject SaveMeAlertCanvas, GameEndAlertCanvas, MissionEndCanvas, ChaseEndCanvas, ChaseTapToContinue;
    public static SceneObject DistanceExceedCanvas, PickupAnimCanvas, EnergyReducingCanvas, GameEndTypeInappCanvas;
    public static SceneObject AllShareAlert, EditNickNameCanvas, FriendListCanvas;

    // ---- Chase

    public static Text headingTxt, scoreTxt, nickNameTxt, robberNameTxt, lifebarHeroTxt, lifebarRobberTxt, distanceBetweenTxt, coinCount;
    public static Text ChallengeCountTxt;
    public static Widget EnemyFace;
    public static Image heroLifeBar, heroLifeRedBar, EnemyLifeRedBar, EnemyLifeBar, HeroFaceImg, EnemyFaceImg;
    public static Image ChallengeImg, ChaseTintImg, ChaseCoinImg;

    // ---- What a mission collects

    public static Text Single_CountVsTarget, Double_CountVsTarget1, Double_CountVsTarget2;
    public static Text Triple_CountVsTarget1, Triple_CountVsTarget2, Triple_CountVsTarget3;
    public static Image Single_TargetImg, Double_TargetImg1, Double_TargetImg2, Double_Tick1, Double_Tick2;
    public static Image Triple_TargetImg1, Triple_TargetImg2, Triple_TargetImg3, Triple_Tick1, Triple_Tick2, Triple_Tick3;

    // ---- Something to bring back

    public static Text BB_Timer, BB_HeroNameText, BB_MapDistance, BB_HeroLifePercent, SeeMaptxt, BBDemo_TapToContinueTxt, TalkingTxt;
    public static Image BB_header, BB_heroGreenBar, BB_heroRedBar, BB_CollectionImg, BB_MapDock, BB_Arrow, BB_HeroineFace;
    public static Image BB_MapCollection, BB_HeroFace, BB_Tick, TalkCloud;
    public static Widget BB_ItemRect, BB_heroineFaceRect, BB_mapArrowRect;

    /// <summary>The lesson on bringing things back: a light on what is meant, the rest of the screen in grey.</summary>
    public static Image GreyLayForDemo, ArrowPicForDemo, BringBackDemoBlue;

    // ---- Jumps and slides

    public static Text ChallengeCoinCount, ChallengeMsnCount;
    public static Image ChallengeMsnTag, ChallengeMsnImg, ChallengeCoinTintImg, ChallengeCoinImage;

    // ---- A word to find

    public static SceneObject[] WordFindingPickupText = new SceneObject[5];
    public static Image WF_Header, WF_LifeBarHero, WF_LifeBarHeroRed;
    public static Widget WordDocksParentRect;
    public static Text WF_HeroLifePercent, WF_NickName, WF_Heading, WF_TimeCount;
    public static Image[] WordDocks = [];
    public static Text[] YellowTextAry = [];

    // ---- Over every run

    public static Image SplPowerIcon1, SplPowerIcon2, SplPowerIcon3;
    public static Text SplPowerTimeText1, SplPowerTimeText2, SplPowerTimeText3;
    public static Widget SplPowerIcon1Rect, SplPowerIcon2Rect, SplPowerIcon3Rect;
    public static Button PauseBtnInGameScreen;
    public static Widget HandTapParent;
    public static SceneObject ReducedEnergyValue, TwoReducedEnergyValue, ThreeReducedEnergyValue;
    public static ClipPlayer AnimEnergyValue1, AnimEnergyValue2, AnimEnergyValue3;
    public static SceneObject count3, count2, count1;

    // ---- Notices

    public static Text Tst_Text, noInternetAlert_Heading, noInternetAlert_Description;
    public static SceneObject CoinupMove;
    public static ClipPlayer noInternetAnim;
}
