using Engine;

namespace Game;

public enum CurrentPlatform { Android, Ios, Editor, Others }

/// <summary>The screen controller: which screen is on, and what the screens share. It sits beside the hero component.</summary>
public sealed partial class QEL_GameView : Component
{
    public SceneObject? CountDownCanvas, GlowImg;
    public int nReqLimitLifeCount = 25;
    public bool bFirstMissionFbAlert;
    public string sNativeAdData = "";

    /// <summary>The town stands and the game has started in it.</summary>
    public static bool Ready { get; private set; }

    public override void Created()
    {
        resetSettings();
        inst = this;
        pHero = Object.Get<QEL_Hero>()!;
        readNickName();
        InstantiateCanvasPrefabs();
        pAds = new();
        nameFacePictures();
        pHero.loadFaces();
        pQel_Textures = new();
        loadAllCollectionImages();
        Instantiate_3DGUIcharacters();
        setScreenMode(ScreenModes.Screen_None);
        (pAnim_MissionCompleted_star1, pAnim_MissionCompleted_star3) = (new(), new());
        resetDisplay();
        resetFriends();
        pMapObj = new();
        fGcCollectStrtTime = QEL_Hero.Now;
        readStoredTimes();
        pMoregame = new();
        pRateit = new();
        LuckyWheel_Setup(false);
        pAnim_NoSpin = new();
        nDailyChallengeCurIndex = -1;
        strDeviceID = getDeviceID();
        shareTitle = "Pelloran";
        shareMsg = QEL_Constants.AwesomeGameLetsPlay;
        terrianObj = Scene.Find("Terrian");
        pMissionLevelComplitedInfo = gameMissionsLeveUpItems;
        Ready = true;
    }

    /// <summary>Everything is made in <see cref="Created"/>.</summary>
    public static void _Start() { }

    /// <summary>Web services know one kind of device only.</summary>
    public static int nGetCurrentPlatform() => (int)CurrentPlatform.Android;

    public static void tmpWriteData(string ObjName, string data) { }

    private void resetSettings()
    {
        Inst_Canvas = false;
        (difficultyLevels, difficultyFactor, rateitLevels) = ([], [], []);
        (FirebaseDefaults, NativeAdDataArray) = (new() { ["chase_factor"] = "1~1~1~2", ["mission_difficulty"] = "" }, []);
        nMp_VersionCtrl = 1;
        sNativeAdData = "";
        sMP_RoomProb = "50~30~20";
        sMP_GameTimeProb = "35~50~15";
        sMp_LeagueCoin = "100~250~300~300~400~400~500~500~500";
        sMp_RoomWaitingTime = "25~20";
        sMp_ModeProbData = "17~22~8~7~5~7~21~13";
        sMastercheckTime = "1~2";
        sMP_GameTime = "90~120~180";
        sMP_Coin_GameTime = "60~90~120";
        sMp_BtnPlacements_Prob = "20~30~50";
        sMp_FirebaseGameVersion = sMpGameVersion = Version;
        nMP_FreeTrialcount = 3;
        nReviewDefault = 0;
        Friends_askCoinCount = Friends_ConnectCoinCount = "100";
    }

    internal static string Version => typeof(QEL_GameView).Assembly.GetName().Version!.ToString(3);

    private static void readNickName()
    {
        if (QEL_Preference.getInstance()._Get(kNickNameAvailable, 0) == 1 && Preferences.Has(kGetNickName))
            strNickName = Preferences.Text(kGetNickName, "");
    }

    private static void readStoredTimes()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        dRewardedVideoLastShowTimeIntervelMin = QEL_Constants.REWARD_VIDEO_TOTAL_TIME =
            store.GetOrBegin(QEL_Constants.playerPref_rewardedTimeInterVal, QEL_Constants.REWARD_VIDEO_TOTAL_TIME);
        dRewardedVideoLastShowIntervelSec = store.GetOrBegin(QEL_Constants.playerPref_RewardedVideoLastShow, 0);
        dRewardedVideoLastShowIntervelSecShop = store.GetOrBegin(QEL_Constants.playerPref_RewardedVideoLastShow_Shop, 0);
        dMoregamesLastShownIntervalTimeSec = store.GetOrBegin(QEL_Constants.playerPref_MoregamesLastShow, (float)currentTimeSecs());
        GOAlertLastShownTime = store.GetOrBegin(QEL_Constants.playerPref_GOAlertsLastShow, (float)currentTimeSecs());
        didClickMoreGames = store._Get(QEL_Constants.playerPref_didClickMoreGames, 0);
        nGetMaxStagePointCheck = store._Get("getworldchamppoint", 0);
        timeTorRefreshFBlistDict = currentTimeSecs();
    }

    private static void resetFriends()
    {
        (userProfilePicDict, taggableFriendsString) = ([], []);
        (tex, feedElementLoading) = (new Picture[6], [false, false, false, false, false, true]);
        (pQEL_ScrollData_GameOver_Fb, pQEL_ScrollData_GameOver_Topchase) = ([], []);
        (pQEL_ScrollData_MC_FbFriends, pQEL_ScrollData_MC_FbGlobal) = ([], []);
        pAnim_permission = new();
    }

    private static void nameFacePictures()
    {
        for (int i = 0; i < QEL_Constants.AIPlayer_FacePicx.Length; i++)
            QEL_Constants.AIPlayer_FacePicx[i] = QEL_Constants.Path_AIPlayerFace + i;
        for (int i = 0; i < QEL_Constants.Hero_FacePicx.Length; i++)
            QEL_Constants.Hero_FacePicx[i] = QEL_Constants.Path_HeroFace + QEL_Hero.charDisplayMapping(i);
    }

    private static void loadAllCollectionImages()
    {
        string[] items = [.. Enumerable.Range(0, 9).Select(kind => QEL_Constants.Path_CollectionItemsImages + kind)];
        int[] toBringBack = [4, 5, 3, 2, 6, 7, 8];
        QEL_Constants.collectionItemsImg = items;
        QEL_Constants.BringBackItemsImg = Array.ConvertAll(toBringBack, kind => items[kind]);
        QEL_Constants.CanvasBringBack = Array.ConvertAll(QEL_Constants.BringBackItemsImg, path => Content.Picture(path)!);
    }

    private static void resetDisplay()
    {
        bSuriviveRewardedVideoAvailable = true;
        rect_Game_ChaseHeader = Scaled(0, 0, 320, 42);
        nHealth_hero = nHelath_Enemy = 1;
        rect_HeroHealthBar = Scaled(0, 10, 112, 13);
        fDirMapDist = 0.2f;
        nCountDownNum = 3;
        rect_MultipleCollectionItemImg =
        [
            new(80, 0, 52, 52),
            new(QEL_UIcommonFunc.ScaleX(15), 0, 52, 52), new(QEL_UIcommonFunc.ScaleX(185), 0, 52, 52),
            Scaled(0, 0, 50, 42), Scaled(113, 0, 50, 42), Scaled(225, 0, 50, 42),
        ];
        (pFps, pSpdParams) = ("60", "null");
        pQelDispProp = [];
        nArrowAnimType = -1;
        sAlertText = " Time's Up ";

        static Rect Scaled(float x, float y, float width, float height) => new(
            QEL_UIcommonFunc.ScaleX(x), QEL_UIcommonFunc.ScaleY(y), QEL_UIcommonFunc.ScaleX(width), QEL_UIcommonFunc.ScaleY(height));
    }
}
