using Engine;

namespace Game;

// Creates everything that the game needs in the town. The order matters, because later steps use the results of earlier steps.
public sealed partial class QEL_Hero
{
    private const float BallRestHeight = 0.04f;

    // Pairs of numbers: a runner's speed relative to his base speed, and the speed of his leg animation.
    private static readonly float[] legAnimationSpeeds = [1, 1, 0.75f, 0.97f, 0.5f, 0.9f, 0.25f, 0.75f, 0.1f, 0.65f, 0, 0.6f];

    public override void OnCreated()
    {
        Log.MinLevel = LogLevel.Warning;
        prevFrnd = QEL_Preference.getInstance()._Get(ServerKeys.GetKeyForCurrentServer(QEL_Constants.playerPref_oldFriendstoFindNew), "");
        FriendToAdd = "";
        QEL_AndroidLocalNotificationManager.getInstance();
        cancelAllNotification();
        _MainCam = Scene.FindTagged("MainCamera")!;
        _MainCam_Component = MainCam_Component = _MainCam.Get<Camera>()!;
        nTargetFrameRate = Clock.TargetFrameRate = 60;
        n3dModelUsageMode = n3dModelUsageMode_Prev = (int)Game3dModelUsageMode.High;
        AI_Player_Shadow = Scene.Find("AI_Shadow");
        Physics.GroundHeight = BallRestHeight;
        LoadOrCreatePlayerId();
        QEL_GameView.generateDefaultName();
    }

    public override void OnStarted()
    {
        ResetFriendRequests();
        gate1 = Scene.Find("Temp_Gate1");
        gate2 = Scene.Find("Temp_Gate2");
        sysRandom = SeededRandom.WithRandomSeed;
        Character_DisplayOrder = [.. OwnedCharacters.ModelNumbersByRingIndex];
        CoinYellow = LoadCoinPicture("Coin");
        CoinOrange_2X = LoadCoinPicture("Coin_2x");
        CoinBlue_3X = LoadCoinPicture("Coin_3x");
        fLastFPSTick = Clock.SceneTime;

        PlayerObj = new();
        TchObj = new();
        _ = new QEL_FileReading(); // reads the tables of objects, robbers and heroes
        pQEl_LifeCalc = new(25, 3, QEL_Constants.playerPref_currentLifeCount, QEL_Constants.playerPref_LifeLastAddedTime);
        pQEL_LevGenerator = new();
        pQelSavelevelData = new();
        pSaveDC_Datas = new();
        pMissionData = new();
        PlayerObj.Load_StreetReferences();
        loadPredefinedMissionLevelInfo();
        pQelCamControl = _MainCam.Get<QEL_CamControl>()!;
        MultiLanguageDataSel();
        pQelCamControl._Start();
        _MainCam_Component.FieldOfView = GetFieldOfViewDegrees(Screen.AspectRatio);
        _LuckywheelCam = Scene.Find("Luckywheel");
        pLegrangeInterPolation_AI = new();
        pLegrangeInterPolation_AI.addReferenceValues(legAnimationSpeeds);

        QEL_ObjPlacing.objInstantiating();
        splPowers_Instantiation();
        pickupSparks = new("Objects/Sparks", 6);
        PlayerObj.SelectStaticObjectsDetailsFromFile();
        _AudioSource = new SceneObject("AudioSource_1").Add<SoundSource>();
        _AudioSource.Loops = true;
        _AudioSource5 = new SceneObject("AudioSource_5").Add<SoundSource>();
        AI_AudioSource = new SceneObject("AI_AudioObject").Add<SoundSource>();
        Surprise_CharInstantiation();
        SingleLane_CharInstantiation();
        Panel.Load("RainCanvas"); // the game itself never shows this panel, but other code may use it
        HeroDataSelection();
        HeroCharInstantiation();
        AIPlayerDataSelfrmFile();
        Load_ZoneDatas();
        getSavedDatas();
        QEL_GameView.PrizeGivenAtStart = QEL_GameView.GiveStoredPrize();
        PurchaseItemsDataSelectionFromFile();
        loadAudios();
        Game_Notification();
        bCanAdd_Spin();

        LeaveRun();
        nPixelFrTouchCalc = GetSwipeThresholdPixels(Screen.Width, Screen.Height);
        bFpsBased3dModelUsage_FirstTime = true;
        nAIPlayerIndex = -1;
        bCanShowAdOnForeGround = true;
        pGetMissionInfo = getMissionModeInfo;
        bDontShowAdOnAppPause = true;
        post_Analytics_Screen_Button_Datas("GameStart", "", false);
        nLastLoadedLevel = 0;
        ResetFriendLists();
        updateFriendsAndGlobalLBlistsNoInternet();
    }

    private static Picture? LoadCoinPicture(string name) => Content.LoadPicture(QEL_Constants.Path_ObjTextures + name);

    /// <summary>Returns the vertical field of view. It is larger on narrow screens, so that all three lanes stay visible.</summary>
    internal static float GetFieldOfViewDegrees(float aspectRatio) => aspectRatio switch
    {
        <= 0.55f => 92,
        > 0.7f and < 0.8f => 76,
        _ => 80,
    };

    /// <summary>Returns how far a finger has to move to count as a swipe, in pixels.</summary>
    internal static int GetSwipeThresholdPixels(int screenWidth, int screenHeight) => screenHeight / 480 * 11 / 2 + screenWidth / 320 * 11 / 2;

    public int nLastLoadedLevel;
}
