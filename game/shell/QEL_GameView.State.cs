using Engine;

namespace Game;

// What the screens share. Everybody reads it; the subject that owns a value writes it.
#nullable disable annotations
public sealed partial class QEL_GameView
{
    // ---- Who serves the screens

    public static QEL_GameView inst;
    public static QEL_Hero pHero;
    public static MapAPI pMapObj;
    public static QEL_AdManager pAds;
    public static QEL_LeaderboardAchievements pLeaderBoard;
    public static StartUpAlerts pStartUpAlert;
    public static QEL_RateIt pRateit;
    public static webView pMoregame;
    public static QEL_LuckyWheel pLuckyWheel;
    public static QEL_Textures pQel_Textures;
    public static QEL_Lable pQel_Lable;
    public static QEL_CollectionAnim pCollectionAnim;
    public static QEL_MP_Timer pMP_timer;
    public static MP_ScoreManager scoreManger = new();
    public static SceneObject terrianObj;
    public static Action<int, int, int, int> pMissionLevelComplitedInfo;
    public static Action<int> CallGetScoreFunction_Action;
    public static Action<Action, Action, Action, Action> pRefreshFBlistAction;
    public static Action pGetCompleted;

    // ---- Which screen is on, and which alert

    public static int nScreenMode, nPrevScreenMode, nBeforePrevScreenMode;
    public static bool Inst_Canvas, bDailyChallenge, bLuckyWheel;
    public static int nDailyChallengeCount, nDailyChallengeCurIndex;
    public static float tapToContinueTime;
    public static bool bMapButtonAnim, bStartAnimMapBtn;
    public static float fMapBtnAnimTimeInter = 0.8f;
    public static bool bHandTapAnimEnabledPrevScr, bShowMissionTapToContinue, bBringBackDemoTapToContinueAlert, bChaseFromMailBox;
    public static bool bNoInternetAlert, bAbortAlert, bAchievementAlert, bAppNotInstalledAlert, bUpdateAlertOnce;
    public static int nAlertWin, nNickNameAlert;

    // ---- Who plays

    public static string strNickName = "", newPlayerName = "Guest", strDeviceID;
    public static string kNickNameAvailable = "knicknameavailable", kGetNickName = "kgetnickname";

    // ---- Stored times, in seconds since June 2017 unless the name says otherwise

    public static double dRewardedVideoLastShowTimeIntervelMin, dRewardedVideoLastShowTimeIntervelSec = 60;
    public static double dRewardedVideoLastShowIntervelSec, dRewardedVideoLastShowIntervelSecShop;
    public static double dMoregamesLastShownTimeHrs = 24, dMoregamesLastShownTimeMins = 60, dMoregamesLastShownTimeSecs = 60;
    public static double dMoregamesLastShownIntervalTimeSec, GOAlertLastShownTime, timeTorRefreshFBlistDict;
    public static int didClickMoreGames, nGetMaxStagePointCheck;
    public static bool bMoreGameEnableInPurchaseWindow, bNewBadgeInMoreGames;
    public static float fNewBadgeAnimStrtTime, fMoreGamesClickedTime, fGcCollectStrtTime;

    // ---- What remote settings replace

    public static bool firebaseFetched, FireBaseStarted;
    public static Dictionary<string, object> FirebaseDefaults;
    public static float chaseSpeedFactor = 1, chaseObstacleFactor = 1, chaseBallBottleDistFactor = 1;
    public static int chaseAdditionBallBottle = 2;
    public static List<int> difficultyLevels, difficultyFactor, rateitLevels;
    public static int nMp_ButtonState, nMp_VersionCtrl, nMP_FreeTrialcount, nReviewDefault;
    public static List<string> NativeAdDataArray;
    public static string sShareLink, sMP_RoomProb, sMP_GameTimeProb, sMP_GameTime, sMp_LeagueCoin, sMp_RoomWaitingTime;
    public static string sMastercheckTime, sMP_Coin_GameTime, sMp_ModeProbData, sMp_BtnPlacements_Prob;
    public static string sMp_FirebaseGameVersion, sMpGameVersion = "", Friends_askCoinCount, Friends_ConnectCoinCount;
    public static int[] nFireBaseGameVersionArray, nMpGameVersionArray;

    // ---- Sharing

    public static string shareTitle, shareMsg, whatappShareUrl, twitterShareUrl, smsShareUrl, mailShareUrl;
    public static bool canfbShare, canwhatsappShare, cansmsShare, canmailShare, caninstaShare, cantwitterShare, bLikeReGamePage;
    public static int isPendingfbShare, isPendingwhatsappShare, isPendingsmsShare, isPendingmailShare, isPendinginstaShare, isPendingtwitterShare;
    public static float fbShareTime, instaShareTime;
    public static long whatsappShareTime, smsShareTime, mailShareTime, twitterShareTime;

    // ---- Language

    public static string[] sLanguages = ["English", "Spanish", "Portuguese", "French", "German", "Japanese"];
    public static int selectedLanguage, previousLanguageIdx, ChangedLanguageIdx;
    public static bool bIsEnglishLanguage, bShowLanguageWindow, bCanLanguageWindowLoadingDraw;
    public static float fLanguageWindowLoadCircleAngle;

    // ---- The display of a run

    public static float nHealth_hero, nHelath_Enemy, fDirMapDist, enemyAngle, BB_mapItem;
    public static bool bDirMapBlink, bLowEnergy_Hero, bLowEnergy_Enemy, bCatchMode_End;
    public static float fDirMapBlink_StartTime, fLowEnergy_Hero_StrtTime, fLowEnergy_Enemy_StrtTime;
    public static double nCountDownNum;
    public static Rect rect_Game_ChaseHeader, rect_HeroHealthBar;
    public static Rect[] rect_MultipleCollectionItemImg;
    public static List<QEL_DisplayProperties> pQelDispProp = [];
    public static int nArrowAnimType;
    public static bool bOutOfEnergyTextAlert, bBringBackAlert, bBringBackAlert_Alpha;
    public static Rect rect_BB_DirMapEnemy;
    public static int nSizeDistanceExceeded;
    public static bool bChaseLockedAlert, bGameUpdateAlert, bInappAlert;
    public static float fCatchMode_StartTime, fChaseLockAlert_StartTime, fBringBack_Alert_TotTime = 1.5f;
    public static float fOutOfEnergyTextAlert_StrtTime, fBringBack_Alert_StrtTime, fBringBack_Alert_Alpha_StartTime, fBringBack_Demo__TaptoContinue_StartTime;
    public static string sAlertText, sBringBackAlertText, sBringBackDemoText;
    public static int nSizeOutOfEnergy, nSizeTimeUp, nSizeAlertText;
    public static string MissionInfo, pMissionInfo_TextureName, feedString;
    public static int nBottleTypeIndex, nBallTypeIndex, nTimeValueForTimeBasedMsn;
    public static string[] ThrowObjectType = new string[10];
    public static bool bChooseMissionBasedBottleType, bChooseMissionBasedBallType, bShowfeedStoryOnFirstMsnSuccess, canpostFeedStory;
    public static float fUpdateInvisiblePowerValueOnHitonly = 10, fUpdateMagnetPowerOnHitonly = 10;
    public static float fUpdateCoinTwo_XOnHitonly = 10, fUpdateCoinThree_XOnHitonly = 10;
    public static string pFps, pSpdParams;
    public static string[] AnimationClipName = ["ColorFading", "ColorFadingCyan", "ColorFadingGreen"];
    public static QEL_Animator pAnim_MissionCompleted_star1 = new(), pAnim_MissionCompleted_star3 = new();
    public static float audioclipLength, audioclipstartTime;

    // ---- Home and menus

    public static bool bleaderboardHSbtnClick, bLeaderBoardbtnClick, bGoogleLbbtnClick, bFBbtnClick, bFBLBglobal, bHS_FBbtnClick;
    public static bool bHS_mailbox, bHS_sendlife, bHS_asklife, bHS_allshare, bHS_moregames, bHS_about, bHS_like, canScrollInMenuScreen;
    public static float menu_btn_rotAng;
    public static int array_size = 13;

    // ---- The characters of the menu stand in a circle, the camera outside it

    public static SceneObject[] pOnGui_3dObj_Hero, characters_List;
    public static SceneObject pOnGUI_3dObj_Camera, heroSelection_onGUICam, HS_selectionCamera;
    public static bool is3dObjNeeded;
    public static float characters_circle_radius = 1, camera_circle_radius = 3;
    public static float HScam_cur_angle = 270, HScam_start_angle = 270, character_angle = 270, source_angle = 270;
    public static float fling_dest_angle, dest_angle, btn_SourceAngle, btn_DestinationAngle, ang_btwn_Characters;
    public static int selected_character, centre_character, playing_character;
    public static float HSbtn_start_tym, HScam_move_tym;
    public static int[] Character_Buy_Coins, ready_character_idx, Character_DisplayOrder;
    public static string[] Character_DisplayString;
    public static bool mov_btn, coins_fission, canUpgradeCharPref;
    public static Animator[] CS_hero_anim;
    public static QEL_Animator coin_curve, coin_move;
    public static float coin_move_tym, coin_tmp_tym;
    public static int coins_ary;

    // ---- Friends, mail and boards

    public static List<MailBoxAskSendInfo> listAskSend = [], listSendLife = [], listAskLife = [];
    public static Dictionary<string, FBFriendInfoList> fbList = [];
    public static Dictionary<string, Picture> userProfilePicDict;
    public static List<string> taggableFriendsString, fbTagableFriends, feedTagkeys;
    public static Picture[] tex;
    public static bool[] feedElementLoading;
    public static List<QEL_ScrollData> pQEL_ScrollData_GameOver_Fb, pQEL_ScrollData_GameOver_Topchase;
    public static List<QEL_ScrollData> pQEL_ScrollData_MC_FbFriends, pQEL_ScrollData_MC_FbGlobal;
    public static bool showLoading = true, showNetworkError, showFriendListError, showPartialLoading;
    public static float feedLoadingTime;
    public static int currentPage = 1, feedType, feedLeveld;
    public static bool dMailBoxisLoading, bProcessDeleteAppReqCall, bRefreshCode, isFbFriendListCompleted;
    public static bool bDrawInvite_Chase, bDrawInvite_Mission, bCanGetScoreFrmInternet;
    public static int nGameoverScrollType, nMC_ScrollType, nCurBustedBadgeIdx, nLeaderBoard_Mission_DispState;
    public static float fLeaderBoard_Chase_LastUpdatedTime, fLeaderBoard_Mission_LastUpdatedTime, fLoadingStrtTime, fLoadingTotTime = 30;
    public static QEL_Animator pAnim_permission;

    // ---- Races

    public static string[] sMultiplayerStatus = ["Ready..", "Updating.."];
    public static bool bUpdateInterval, bNetWorkConnection, bMP_ExitAlertClicked, bMP_GameOverFinishedBtnClick, bDecreaseCoinAnim;
    public static bool bPlayerMoveGOverAnim, bGameOverPlayerListAnim, bSetActivePlayerPre, bLevelProgress, bStageProgress;
    public static float fPlayerMoveAnimTime, fPlayerMoveAnimTotTime, fDecreaseCoinTime, fDecreaseCoinTotTime, nTempCoinCount;
    public static float nProgressfillSize_Level, nProgressfillSize_Stage, waitTime = 5;
    public static int nReduceCoin, nTotalCoin, nTimeInter, nMP_ModeGameType = -1, nLevelnum = 5, nCurrentStage = 1;
    public static int[] nArrModeProb = new int[10];
    public static SceneObject MP_GOver_LevelImage, LeagueImage;

    // ---- Wheel, videos, shop counters, offers after a run

    public static bool bLuckywheelAddingAnimEnabled, bCoinWatchVideoEnable, bCoinWatchVideo_Sound, bRewardedVideoTimeUp, bSuriviveRewardedVideoAvailable;
    public static float fLuckyWheel_HandTap_StrtTime, fCoinWatchVideo_HandTap_StrtTime, fCoinWatchVideoPrevVal, fSaveMeTextFillingCurTime;
    public static QEL_Animator pAnim_NoSpin;
    public static int nDailyChallenge_GiftIdx;
    public static bool bPurchaseWindow_LifeAdd, bPurchaseWindow_KeyAdd, bPurchaseWindow_coinAdd;
    public static int nPurchaseWindow_Anim_Life_Src, nPurchaseWindow_Anim_Life_Des, nPurchaseWindow_Anim_Key_Src, nPurchaseWindow_Anim_Key_Des;
    public static int nPurchaseWindow_Anim_Coin_Src, nPurchaseWindow_Anim_Coin_Des;
    public static int nGameOverTypeInappIndex, GameOverTypeInappLastShownTym, nChaseRetryCountOnEveryLaunch;
}
