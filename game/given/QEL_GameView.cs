/*
 * Offers static names for the game view's state, widgets and button actions, and passes many of
 * them on to the objects that hold the data, such as characterRing, pHero or the ShareState of a
 * channel. Widget properties search their canvas at each read, so that canvas has to exist first.
 * Several button methods only set a flag or change the screen mode and leave the rest to other
 * code. The static fields are shared by the whole program and keep their values until something
 * resets them. Members that use pHero or inst need those to be set beforehand.
 */
using Engine;
using System.Globalization;
using System.Numerics;
using Wire;

namespace Game;

public sealed partial class QEL_GameView
{
    // ---- alerts/QEL_GameView.Cards.cs

    public static SceneObject RetrieveDataAlertCanvas => field ??= LoadPanel("RetrieveDataRedirectAlert", "RetrieveDataRedirectAlert1");
    public static bool bAbortAlert, bAppNotInstalledAlert, bChaseLockedAlert;
    public static int nSizeAlertText, nSizeOutOfEnergy, nSizeTimeUp, nSizeDistanceExceeded;

    // Both messages appear when a run ends.
    public static float fChaseLockAlert_StartTime => fOutOfEnergyTextAlert_StrtTime;
    /// <summary>
    /// Gives 0 until the run is over, and then the moment at which it ended: a run that started at
    /// 100 and took 45 seconds gives 145.
    /// </summary>
    public static float fOutOfEnergyTextAlert_StrtTime => QEL_Hero.bGameOver ? (float)(pHero.RunStartTime + pHero.SecondsRun) : 0;

    /// <summary>
    /// The path leads through the children of the canvas by name, so renaming one of these objects
    /// breaks the lookup.
    /// </summary>
    public static Text AchievementTitleTxt => AchievementAlertCanvas.GetWidget<Text>("ParentObj/AchievementBg/AchievementTitle");
    public static int nAlertWin => StartUpAlerts.CurrentAlert;

    // ---- economy/QEL_GameView.Lives.cs

    public static bool bNoMoreLiveAlert => NoMoreLivesCanvas is { IsActive: true };

    // ---- economy/QEL_GameView.LuckyWheel.cs

    public static float fLuckyWheel_HandTap_StrtTime;

    // ---- economy/QEL_GameView.Shop.cs

    public static bool bPurchaseWindow_LifeAdd, bPurchaseWindow_KeyAdd, bPurchaseWindow_coinAdd;
    public static int nPurchaseWindow_Anim_Life_Src, nPurchaseWindow_Anim_Life_Des, nPurchaseWindow_Anim_Key_Src, nPurchaseWindow_Anim_Key_Des;
    public static int nPurchaseWindow_Anim_Coin_Src, nPurchaseWindow_Anim_Coin_Des;

    // ---- levels/QEL_GameView.DailyChallenges.cs

    /// <summary>The number of daily challenges, including the next one. It is calculated from the list, so setting it has no effect.</summary>
    public static int nDailyChallengeCount { get => pHero.pQEL_DailyChallenge.Count + 1; set { } }
    public static int nDailyChallenge_GiftIdx;

    // ---- levels/QEL_GameView.RemoteDifficulty.cs

    public static void AssignChaseDiffFactorFromRemoteConfig() => AssignChaseDiffFactorFromRemote();
    public static void AssignChaseDiffFactorFromFirebase() => AssignChaseDiffFactorFromRemote();
    /// <summary>
    /// The mission counterpart of the two chase methods above, which share one target. Calling both
    /// of those repeats the same work.
    /// </summary>
    public static void AssignMissionDiffFactorFromFirebase() => AssignMissionDiffFactorFromRemote();

    // ---- race/QEL_GameView.Race.cs

    public static MP_ScoreManager scoreManger = new();
    public static SceneObject? MP_GOver_LevelImage, LeagueImage;
    public static string[] sMultiplayerStatus = ["Ready..", "Updating.."];
    public static bool bNetWorkConnection, bMP_GameOverFinishedBtnClick, bPlayerMoveGOverAnim, bLevelProgress, bStageProgress;
    /// <summary>
    /// The 5 belongs to waitTime alone; the two fill sizes start at 0.
    /// </summary>
    public static float nProgressfillSize_Level, nProgressfillSize_Stage, waitTime = 5;
    public static int nCurrentStage = 1;

    /// <summary>The version that races require, split into its numbers.</summary>
    public static int[] nFireBaseGameVersionArray => [.. NumbersOf(sMp_FirebaseGameVersion)];
    /// <summary>
    /// Reads the same required version as nFireBaseGameVersionArray, so the two can't differ.
    /// </summary>
    public static int[] nRemoteGameVersionArray => nFireBaseGameVersionArray;
    public static int[] nMpGameVersionArray => [.. nFireBaseGameVersionArray.Select(static (_, place) => NumbersOf(sMpGameVersion).ElementAtOrDefault(place))];
    /// <summary>
    /// A part that isn't a whole number counts as 0 instead of throwing, so 2.x.5 gives 2, 0, 5.
    /// </summary>
    private static IEnumerable<int> NumbersOf(string version) => version.Split('.').Select(static part => int.TryParse(part, out int number) ? number : 0);

    // ---- race/screens/MP_LeaderboardCanvasScript.Progress.cs

    /// <summary>The object that flies over the lobby. It moves by itself.</summary>
    public static QEL_CollectionAnim? pCollectionAnim => pMultiplayerManager?.MP_Leaderboard_canvas?.Get<QEL_CollectionAnim>();

    /// <summary>
    /// Needs the multiplayer manager and its leaderboard script. Unlike pCollectionAnim, which
    /// gives null without a manager, this call and the next one throw.
    /// </summary>
    public static void updateLevelProgress() => pMultiplayerManager.pMP_LeaderboardScript.drawLevProgress();
    public static void updateStageProgress() => pMultiplayerManager.pMP_LeaderboardScript.drawLeagueProgress();

    // ---- race/screens/QEL_GameView.RaceAlerts.cs

    public static void GameInterfaceBackButtonEvent() => MultiplayerBackButtonEvent();
    public static void canvas_MP_InterfaceBackBtnEvent() => MultiplayerBackButtonEvent();
    /// <summary>
    /// A lost connection pauses the run; this method doesn't end the race.
    /// </summary>
    public static void MP_ConnectionLostButtonEvents() => pHero.SetRunPaused(true);
    public static void MP_CloseNoInternetAlert() => inst.HS_CloseNoInternetAlert();

    // ---- race/screens/QEL_GameView.RaceResult.cs

    public void finalScoreUpdate() => QEL_MP_NetworkManager.finalUpdateGameOverData();

    /// <summary>Lets a coin fly up to the counter at the top of the screen.</summary>
    public static void MP_Interface_AddCoinAnim()
    {
        // The first position is the start and the second is the end near the counter. On other
        // screens no coin is shown.
        if (CurrentScreenProperties.IsRaceScreen) pHero.ShowFlyingCoin(new(251, 430, 0), new(168.1f, 71, 0));
    }

    // ---- race/screens/QEL_GameView.Standings.cs

    public static void MP_PlayerListSorting() => MP_playerGroupSwapLogic();
    /// <summary>
    /// The four names here run the same method, so calling them in a row repeats the complete work.
    /// </summary>
    public static void MP_setPlayerAnimData() => MP_playerGroupSwapLogic();
    public static void MP_setGroupRankDataLogic() => MP_playerGroupSwapLogic();
    public static void MP_setPlayerGroupRank() => MP_playerGroupSwapLogic();

    // ---- screens/QEL_GameView.Language.cs

    public static int ChangedLanguageIdx => selectedLanguage;
    /// <summary>
    /// LanguageLoadedSuccess clears both flags again when the texts are there.
    /// </summary>
    public static bool bShowLanguageWindow, bCanLanguageWindowLoadingDraw;
    public static float fLanguageWindowLoadCircleAngle;

    /// <summary>
    /// Hands the enumerator to the caller, who has to step through it. Nothing in this method
    /// advances the loading or calls IsLoaded.
    /// </summary>
    public IEnumerator<Wait> LoadLangugaeDatas(Action IsLoaded) => SettingsScreenManager.LoadLangugaeDatas(IsLoaded);

    public void LanguageLoadedSuccess()
    {
        // Window and loading circle are switched off together, and the angle goes back to 0 so
        // that the next loading starts from the same position.
        bShowLanguageWindow = bCanLanguageWindowLoadingDraw = false;
        fLanguageWindowLoadCircleAngle = 0;
    }

    /// <summary>Checks which ways of sharing pay again. The shop calls the same method in every frame.</summary>
    public static void setFreeTabLanguageSwitching()
    {
        // These three channels are checked for whether they may pay again; the two on the next
        // line are closed whatever their state was.
        ReopenShareChannels(ShareChannel.Message, ShareChannel.WhatsApp, ShareChannel.Mail);
        canfbShare = cantwitterShare = false;
    }

    // ---- screens/home/QEL_GameView.Home.cs

    public static bool bleaderboardHSbtnClick, bFBLBglobal, bHS_FBbtnClick, bHS_mailbox, bHS_sendlife, bHS_asklife, bHS_like, bHS_settings;

    // ---- screens/menu/QEL_GameView.Carousel.cs

    public static float ang_btwn_Characters = CharacterRing.DegreesBetweenCharacters, HScam_start_angle = CharacterRing.FirstCharacterAngle;
    /// <summary>
    /// Builds a new array at each read. Changing it doesn't reorder the ring, and a loop should
    /// read it once and keep it.
    /// </summary>
    public static int[] Character_DisplayOrder => [.. OwnedCharacters.ModelNumbersByRingIndex];
    public static bool coins_fission;
    public static float menu_btn_rotAng, coin_move_tym, coin_tmp_tym;
    public static int coins_ary;
    public static QEL_Animator coin_curve = new(), coin_move = new();

    /// <summary>
    /// The state lives in characterRing, so setting this starts or stops the automatic turning for
    /// every reader of the ring.
    /// </summary>
    public static bool mov_btn
    {
        get => characterRing.IsTurningAutomatically;
        set => characterRing.IsTurningAutomatically = value;
    }

    /// <summary>
    /// Has the same target as dest_angle below. A write through either name is visible through the
    /// other at once.
    /// </summary>
    public static float HScam_cur_angle
    {
        get => characterRing.CameraAngle;
        set => characterRing.CameraAngle = value;
    }

    // The movement of the ring of characters.
    public static float character_angle => CharacterRing.FirstCharacterAngle;

    public static float source_angle { get => characterRing.CameraAngleAtTouch; set => characterRing.CameraAngleAtTouch = value; }
    /// <summary>
    /// Despite its name this isn't a separate target: writing it moves the camera angle itself. The
    /// targets of a swipe and of an automatic turn are fling_dest_angle and btn_DestinationAngle.
    /// </summary>
    public static float dest_angle { get => characterRing.CameraAngle; set => characterRing.CameraAngle = value; }
    public static float fling_dest_angle { get => characterRing.SwipeTargetAngle; set => characterRing.SwipeTargetAngle = value; }
    /// <summary>
    /// A fraction of the turn and not a number of seconds; the start time is in HSbtn_start_tym.
    /// </summary>
    public static float HScam_move_tym { get => characterRing.TurnFraction; set => characterRing.TurnFraction = value; }
    public static float btn_SourceAngle { get => characterRing.TurnStartAngle; set => characterRing.TurnStartAngle = value; }
    public static float btn_DestinationAngle { get => characterRing.TurnTargetAngle; set => characterRing.TurnTargetAngle = value; }
    public static float HSbtn_start_tym { get => characterRing.TurnStartTime; set => characterRing.TurnStartTime = value; }

    // ---- Buttons of the character menu

    public void HS_MenuAboutBtn()
    {
        pHero.PlayClickSound();
        bHS_about = true;
        GrantDeveloperCoins();
    }

    /// <summary>
    /// A partial void method needs no body. In a build without one, the compiler leaves out the
    /// call in HS_MenuAboutBtn, so the button then just plays its sound and sets its flag.
    /// </summary>
    partial void GrantDeveloperCoins(); // for developers only

    /// <summary>Returns from the character menu to the home screen, with the character that the player has selected.</summary>
    public static void menubackbtnevent()
    {
        // Comes before the change of screen, so that a character who was merely looked at doesn't
        // stay in front on the home screen.
        TurnToPlayersCharacter();
        setScreenMode(ScreenModes.Screen_HomeScreen);
        SetVisible(HomeScreenCanvas, true);
        SetVisible(MenuScreenCanvas, false);
    }

    public void HS_MenuHomeBtn()
    {
        pHero.PlayClickSound();
        // The sound is played here because menubackbtnevent makes none, so other callers can go
        // back silently.
        menubackbtnevent();
    }

    public void HS_MenuLeaderBoardBtn()
    {
        pHero.PlayClickSound();
        // Marks the click and nothing more; this method doesn't open the leaderboard itself.
        bLeaderBoardbtnClick = true;
    }

    // ---- screens/settings/QEL_GameView.NickName.cs

    /// <summary>Stores the name in <see cref="strNickName"/>. After the first name, the map opens.</summary>
    public static void nickNameOkEvent()
    {
        // With an empty name nothing is stored and no screen changes, so the player can try again.
        if (strNickName.Length == 0) return;

        // Has to be asked before StoreNickName runs. Once a name is stored, this would no longer
        // look like the first time, and the map wouldn't open.
        bool first = !Preferences.HasValue(kGetNickName);
        StoreNickName(NickName.Clean(strNickName, newPlayerName));
        // A later change of name ends here, without a new game mode, a change of screen or an
        // analytics entry.
        if (!first) return;
        // The mode is set before the map opens, so that code reacting to the new screen already
        // finds missions selected.
        pHero.nGameMode = (int)GameModeType.GMT_Missions;
        setScreenMode(ScreenModes.Screen_MapScreen);
        pHero.post_Analytics_Screen_Button_Datas("NickNameSuccess", "", false);
    }

    // ---- services/QEL_GameView.MoreGames.cs

    public static double dMoregamesLastShownTimeHrs = 24, dMoregamesLastShownTimeMins = 60, dMoregamesLastShownTimeSecs = 60;
    public static float fNewBadgeAnimStrtTime, fMoreGamesClickedTime;

    // ---- services/QEL_GameView.RemoteSettings.cs

    public static int nReviewDefault => FireBaseGetIntValue("rateit_method");

    /// <summary>The screens without adverts of their own, separated by ",".</summary>
    public string sNativeAdData { get => field ?? FireBaseGetStringValue("ad_native_disable"); set; }

    /// <summary>
    /// Splits the text again at each read and returns a new list, so adding to it changes nothing.
    /// Spaces are kept: "a, b" gives "a" and " b". An empty text gives one empty entry, not an
    /// empty list.
    /// </summary>
    public static List<string> NativeAdDataArray => [.. inst.sNativeAdData.Split(',')];

    /// <summary>
    /// Nothing has to be prepared, because NativeAdDataArray splits the text itself.
    /// </summary>
    public static void NativeAd_FirebaseDataProcess() { }

    public static void SetRemoteConfigValues() => SetFireBaseValues();

    // ---- services/QEL_GameView.Videos.cs

    public static float fCoinWatchVideo_HandTap_StrtTime;

    /// <summary>Returns true, because no screen has adverts of its own.</summary>
    public static bool RemoveAds() => true;

    // ---- shell/QEL_GameView.Clock.cs

    public static float currentTimeMins() => (float)(Clock.UtcNow - June2017).TotalMinutes;

    /// <summary>Parses a duration of the form "mm:ss" or "ss". Returns seconds.</summary>
    public static double GetTimeIntervelFormattoSec(string nTimeInFormat)
    {
        // Without a colon there is one part, which is already the number of seconds.
        string[] parts = nTimeInFormat.Split(':');
        int first = int.Parse(parts[0], CultureInfo.InvariantCulture);
        // "2:05" gives 2 * 60 + 5 = 125, and "45" gives 45. A part that isn't a number throws a
        // FormatException.
        return parts.Length == 1 ? first : first * 60 + int.Parse(parts[1], CultureInfo.InvariantCulture);
    }

    // ---- shell/QEL_GameView.Commands.cs

    public void frstMissionFbalertCloseButEvents()
    {
        bFirstMissionFbAlert = false;
        // Stored in the preferences, so that it outlasts the flag above, which is lost when the
        // game closes.
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_firstMissionFbConnect, 1);
        // On the map the closed alert leads straight on to buttonClickPoint(1). On other screens
        // it just closes.
        if (CurrentScreen == ScreenModes.Screen_MapScreen) buttonClickPoint(1);
    }

    /// <summary>Marks a level as won with all stars. For developers.</summary>
    public static void MapPointChecking(int clickedLevelPoint)
    {
        // 3 is the full number of stars. The entry is made before leaving the map, so that the
        // next screen can already count it.
        pMapObj.insertLevelStarData(clickedLevelPoint, 3);
        mapBackButtonEvents();
    }

    // ---- shell/QEL_GameView.Notices.cs

    public static Text noInternetAlert_Heading => NoInternetConnectionAlert.GetWidget<Text>("MasterObj/Heading1");
    public static Text noInternetAlert_Description => NoInternetConnectionAlert.GetWidget<Text>("MasterObj/Heading2");
    public static ClipPlayer noInternetAnim => NoInternetConnectionAlert.GetWidget<ClipPlayer>("MasterObj");
    /// <summary>
    /// True if the flag is set or the panel is visible. Setting it to false therefore doesn't hide
    /// the panel, and the property stays true until the panel is inactive.
    /// </summary>
    public static bool bNoInternetAlert { get => field || NoInternetConnectionAlert is { IsActive: true }; set; }

    /// <summary>
    /// Sets the flag without showing the panel itself.
    /// </summary>
    public static void setNoInternetAlert() => bNoInternetAlert = true;
    public static void RemoveToast() => SetVisible(ToastCanvas, false);

    // ---- Struck out prices

    private const string Strike = "Srike"; // spelled like this, because other code may search for it
    private const float StrikeHeight = 0.9f;

    /// <summary>Strikes out a price. Has to be called again when the price changes, so that the line gets the right length.</summary>
    public static void DrawStrikeWidthGameObj(SceneObject label, Color textColor)
    {
        // The label has to carry a Text; without one, the next use of price throws.
        Text price = label.Get<Text>()!;
        // An existing line is reused, so repeated calls don't pile up lines. The colour is applied
        // only when the line is made, so a later call with another colour keeps the first one.
        Image line = label.FindChild(Strike)?.Get<Image>() ?? MakeLine(label, textColor);
        // Allows half the label's height per character, but no more than the label's width. A
        // label of 100 x 20 gives 4 * 10 = 40 for four characters, and 100 instead of 150 for
        // fifteen.
        line.Size = new(MathF.Min(price.Size.X, price.Size.Y * 0.5f * price.Value.Length), StrikeHeight);
        line.AnchoredPosition = Vector2.Zero;
    }

    private static Image MakeLine(SceneObject label, Color color)
    {
        // The object must get the name in Strike, because DrawStrikeWidthGameObj looks for it by
        // that name and would otherwise add a new line at each call.
        Image line = new SceneObject(Strike, label).Add<Image>();
        (line.Picture, line.Color) = (Picture.White, color);
        return line;
    }

    /// <summary>
    /// Counts 7 units per character, so a length of 4 gives a width of 28. Unlike
    /// DrawStrikeWidthGameObj, it has no upper limit.
    /// </summary>
    public static Vector2 getStrikeWidth(float strLen, float fHeight) => new(strLen * 7, fHeight);

    // ---- shell/QEL_GameView.Screens.cs

    /// <summary>Continues a race without waiting for the player: after a catch at once, and before a mission with its dialog.</summary>
    public static void MP_ScreenInfoUpdates()
    {
        if (CurrentScreen == ScreenModes.Screen_LevelupScreen)
        {
            // The result screen is left first, so that the run continues without a screen in front
            // of it.
            setScreenMode(ScreenModes.Screen_None);
            pHero.ContinueAfterCatch();
        }
        else if (CurrentScreen == ScreenModes.Screen_MissionInfoScreen) SetVisible(MissionInfoCanvas, true);
    }

    // ---- shell/QEL_GameView.cs

    public SceneObject? CountDownCanvas => CanvasManager.getCanvas((int)CanvasName.CountDownCanvas);
    /// <summary>
    /// Gives null without a canvas, where count3, count2 and count1 throw.
    /// </summary>
    public SceneObject? GlowImg => CountDownCanvas?.GetWidget("Glow");
    public int nReqLimitLifeCount = 25;
    public bool bFirstMissionFbAlert;

    /// <summary>Returns the platform for web services. They only know this one.</summary>
    public static int nGetCurrentPlatform() => (int)CurrentPlatform.Android;

    public static void tmpWriteData(string ObjName, string data) { }

    // ---- shell/display/QEL_GameView.BringBack.cs

    public static SceneObject BBCanvas => CanvasManager.getCanvas((int)CanvasName.BringBackItemMissionCanvas)!;
    /// <summary>
    /// The canvas has to exist: the ! in BBCanvas silences the compiler, but doesn't test anything.
    /// </summary>
    public static Image BB_header => BBCanvas.GetWidget<Image>("BringbackHeader");
    public static Image BB_MapDock => BBCanvas.GetWidget<Image>("BB_MapDock");

    // ---- shell/display/QEL_GameView.Collecting.cs

    public static SceneObject Msn_SingleCollection => CanvasManager.getCanvas((int)CanvasName.SingleCollectionMissionCanvas)!;
    public static SceneObject Msn_DoubleCollection => CanvasManager.getCanvas((int)CanvasName.DoubleCollectionMissionCanvas)!;
    public static SceneObject Msn_TripleCollection => CanvasManager.getCanvas((int)CanvasName.TripleCollectionMissionCanvas)!;
    public static SceneObject ChallengeMsnCanvas => CanvasManager.getCanvas((int)CanvasName.ChallengeMissionCanvas)!;
    public static Image ChallengeMsnTag => ChallengeMsnCanvas.GetWidget<Image>("ChallengeTag");
    public static Image ChallengeCoinTintImg => ChallengeMsnCanvas.GetWidget<Image>("TintImage");
    public static Image ChallengeCoinImage => ChallengeMsnCanvas.GetWidget<Image>("CoinImage");

    // ---- shell/display/QEL_GameView.Display.cs

    public static double nCountDownNum = 3;
    /// <summary>
    /// The child objects are named after the digit they show, so the names "3", "2" and "1" have to
    /// stay as they are.
    /// </summary>
    public static SceneObject count3 => CanvasManager.getCanvas((int)CanvasName.CountDownCanvas)!.GetWidget("3");
    public static SceneObject count2 => CanvasManager.getCanvas((int)CanvasName.CountDownCanvas)!.GetWidget("2");
    public static SceneObject count1 => CanvasManager.getCanvas((int)CanvasName.CountDownCanvas)!.GetWidget("1");

    public static Button PauseBtnInGameScreen => PauseButtonCanvas.GetWidget<Button>("PauseBtn");

    // ---- shell/display/QEL_GameView.EnergyLosses.cs

    public static void ShowEnergyCode(int value, string BottleName) => SetVisible(EnergyReducingCanvas, true);

    // ---- shell/display/QEL_GameView.Powers.cs

    public static SceneObject SplPowerShowingCanvas => CanvasManager.getCanvas((int)CanvasName.SpecialPowerShowingCanvas)!;

    // ---- shell/display/QEL_GameView.Rivals.cs

    public static bool bDirMapBlink;
    public static float fDirMapBlink_StartTime;

    // ---- shell/display/QEL_GameView.Word.cs

    public static SceneObject WordFindingCanvas => CanvasManager.getCanvas((int)CanvasName.WordFindingCanvas)!;
    public static Text WF_Heading => WordFindingCanvas.GetWidget<Text>("WF_Heading");
    public static Image WF_Header => WordFindingCanvas.GetWidget<Image>("WF_Header");
    /// <summary>
    /// The names count from 1 and the array from 0, so wd7 is index 6 and needs at least seven
    /// docks.
    /// </summary>
    public static Image wd1 => WordDocks[0];
    public static Image wd2 => WordDocks[1];
    public static Image wd3 => WordDocks[2];
    public static Image wd4 => WordDocks[3];
    public static Image wd5 => WordDocks[4];
    public static Image wd6 => WordDocks[5];
    public static Image wd7 => WordDocks[6];
    /// <summary>
    /// Shifted by one in the same way as the docks, so YellowWord1 and wd1 share index 0.
    /// </summary>
    public static Text YellowWord1 => YellowTextAry[0];
    public static Text YellowWord2 => YellowTextAry[1];
    public static Text YellowWord3 => YellowTextAry[2];
    public static Text YellowWord4 => YellowTextAry[3];
    public static Text YellowWord5 => YellowTextAry[4];
    public static Text YellowWord6 => YellowTextAry[5];
    public static Text YellowWord7 => YellowTextAry[6];

    // ---- Drawing in immediate mode

    public static QEL_Textures pQel_Textures = new();
    public static QEL_Lable pQel_Lable = new();

    /// <summary>
    /// The paths that loadFonts goes through. A font constant that isn't listed here isn't loaded
    /// by it.
    /// </summary>
    private static readonly string[] fonts =
    [
        QEL_Constants.Font_TitanOne, QEL_Constants.Font_Nunito, QEL_Constants.Font_Jellee_Roman, QEL_Constants.Font_nulshock,
        QEL_Constants.Font_Nunito_Bold, QEL_Constants.Font_TakeYour, QEL_Constants.Font_alpha_echo, QEL_Constants.Font_alpha_echo_1,
        QEL_Constants.Font_TTMasters, QEL_Constants.Font_chelaOne, QEL_Constants.Font_SevenSegment, QEL_Constants.Font_LemonR,
    ];

    public static void loadFonts()
    {
        // Starts with an empty object, so a second call doesn't load the fonts twice into the same
        // one. Code that kept the old object goes on using that one, so read the field again after
        // loading.
        pQel_Lable = new();
        foreach (string font in fonts) pQel_Lable.LoadFont(font);
    }

    // ---- social/boards/QEL_GameView.Boards.cs

    public static Picture[] tex = new Picture[6];
    /// <summary>
    /// Six places, as many as in tex; the last one starts as true.
    /// </summary>
    public static bool[] feedElementLoading = [false, false, false, false, false, true];
    /// <summary>
    /// Only showLoading starts as true; the other three start as false.
    /// </summary>
    public static bool showLoading = true, showNetworkError, showFriendListError, showPartialLoading;
    public static float feedLoadingTime;
    public static int currentPage = 1, feedType, feedLeveld;
    public static string? feedString;
    /// <summary>
    /// The mission data is read only during a mission, because &amp;&amp; stops at the first false.
    /// A star count of -1 is required in addition.
    /// </summary>
    public static bool bShowfeedStoryOnFirstMsnSuccess => pHero.IsInMission && pHero.pMissionData.nLevelStarCount == -1;
    public static bool canpostFeedStory, bDrawInvite_Chase, bDrawInvite_Mission, bCanGetScoreFrmInternet;
    /// <summary>
    /// The 30 belongs to fLoadingTotTime alone; both update times start at 0.
    /// </summary>
    public static float fLeaderBoard_Chase_LastUpdatedTime, fLeaderBoard_Mission_LastUpdatedTime, fLoadingTotTime = 30;
    public static QEL_Animator pAnim_permission = new();

    /// <summary>The open list beside the result of a chase (0 friends, 1 all players, 2 robbers) and of a mission (0 friends, 1 all players).</summary>
    public static int nGameoverScrollType => ChaseEndCanvas?.FindInChildren<ResultLists>(includeHidden: true)?.OpenTabIndex ?? 0;
    /// <summary>
    /// Hidden lists are searched too, so the open tab is known while the result isn't visible.
    /// Without a canvas or lists the answer is 0.
    /// </summary>
    public static int nMC_ScrollType => MissionEndCanvas?.FindInChildren<ResultLists>(includeHidden: true)?.OpenTabIndex ?? 0;

    /// <summary>1 if there is no network connection to load the leaderboards, otherwise 0.</summary>
    public static int nLeaderBoard_Mission_DispState => pHero.isConnectedInternet() ? 0 : 1;

    /// <summary>The number of robbers, out of ten, who are crossed out so far.</summary>
    public static int nCurBustedBadgeIdx => ChaseEndCanvas?.GetWidget<AiFacesAnim>("AI_Faces").Chs_AI_FacesCaught.Count(static cross => cross.IsEnabled) ?? 0;

    /// <summary>Does nothing, because the leaderboards load their content themselves.</summary>
    public static Action<int> CallGetScoreFunction_Action { get => field ??= inst.callGetScoreFunction; set; }
    /// <summary>
    /// The default behind CallGetScoreFunction_Action. Callers can invoke that action without a
    /// test for null, and another method can be assigned to it.
    /// </summary>
    public void callGetScoreFunction(int type) { }
    public static void getScoreFromInternet(int flag) { }

    /// <summary>Tells the player once that he isn't signed in, if signing in has taken more than two seconds.</summary>
    public void showGameCenterAlert()
    {
        // Leaves if there is no leaderboard, if the sign-in is already settled, during a game, or
        // in the first two seconds. A start at 10 still returns at 12 and shows the message at
        // 12.1. During a game the message is merely put off, because the flag stays false.
        if (pLeaderBoard is not { isGameCenterProcessed: false } board || CurrentScreen == ScreenModes.Screen_GameScreen || Clock.SceneTime - board.gameCenterProcessStartTime <= 2) return;
        Start_Toast(QEL_Constants.PlayerNotSignedIn);
        // Stops the message from returning when this method is called again.
        board.isGameCenterProcessed = true;
    }

    // ---- social/friends/QEL_GameView.Friends.cs

    public static SceneObject SendLifeCanvas => field ??= new("SendLifeCanvas") { IsActive = false }; // unused, because friends send coins instead of lives
    public static List<MailBoxAskSendInfo> listSendLife = [];
    public static Dictionary<string, FBFriendInfoList> fbList = [];
    public static Dictionary<string, Picture> userProfilePicDict = [];
    public static List<string> taggableFriendsString = [];
    /// <summary>
    /// Both lists are null until something assigns them, unlike the collections above, which start
    /// empty.
    /// </summary>
    public static List<string>? fbTagableFriends, feedTagkeys;
    public static bool bChaseFromMailBox, dMailBoxisLoading, bProcessDeleteAppReqCall, bRefreshCode, isFbFriendListCompleted;

    // ---- social/share/QEL_GameView.ShareRewards.cs

    private static ShareState whatsappState => GetShareState(ShareChannel.WhatsApp);
    /// <summary>
    /// The state is fetched at each read, and the properties below change that object and keep no
    /// copy of their own.
    /// </summary>
    private static ShareState smsState => GetShareState(ShareChannel.Message);
    private static ShareState mailState => GetShareState(ShareChannel.Mail);
    private static ShareState twitterState => GetShareState(ShareChannel.Twitter);

    // Whether the player can use a channel now.
    public static bool canwhatsappShare { get => whatsappState.IsOpen; set => whatsappState.IsOpen = value; }
    public static bool cansmsShare { get => smsState.IsOpen; set => smsState.IsOpen = value; }
    public static bool canmailShare { get => mailState.IsOpen; set => mailState.IsOpen = value; }
    public static bool cantwitterShare { get => twitterState.IsOpen; set => twitterState.IsOpen = value; }

    // 1 if the reward for the last share still has to be paid, otherwise 0.
    public static int isPendingwhatsappShare { get => whatsappState.IsRewardPending ? 1 : 0; set => whatsappState.IsRewardPending = value != 0; }
    /// <summary>
    /// Any number but 0 means that a reward is pending, and it reads back as 1: after setting 7,
    /// the value is 1.
    /// </summary>
    public static int isPendingsmsShare { get => smsState.IsRewardPending ? 1 : 0; set => smsState.IsRewardPending = value != 0; }
    public static int isPendingmailShare { get => mailState.IsRewardPending ? 1 : 0; set => mailState.IsRewardPending = value != 0; }
    public static int isPendingtwitterShare { get => twitterState.IsRewardPending ? 1 : 0; set => twitterState.IsRewardPending = value != 0; }

    // The times of the last shares, in seconds since June 2017.
    public static long whatsappShareTime { get => (long)whatsappState.LastShareTime; set => whatsappState.LastShareTime = value; }
    /// <summary>
    /// Reading cuts off the fraction, so 12.9 becomes 12. Writing back a value read here therefore
    /// loses that part.
    /// </summary>
    public static long smsShareTime { get => (long)smsState.LastShareTime; set => smsState.LastShareTime = value; }
    public static long mailShareTime { get => (long)mailState.LastShareTime; set => mailState.LastShareTime = value; }
    public static long twitterShareTime { get => (long)twitterState.LastShareTime; set => twitterState.LastShareTime = value; }

    // ---- social/share/QEL_GameView.Sharing.cs

    public static bool canfbShare, caninstaShare, bLikeReGamePage;

    public static string whatappShareUrl
    {
        // An assigned address wins. Otherwise sShareLink is used, unless it is exactly the install
        // page with this player's ID; then the share page with type 0 takes its place. The result
        // isn't stored, so it follows later changes to sShareLink.
        get => field ?? (sShareLink == Server.GetPageLink($"{ServerPaths.InstallPage}?{pHero.playerID}") ? Server.GetPageLink(ServerPaths.SharePage + "?type=0") : sShareLink);
        set;
    }

    /// <summary>
    /// Falls back to installLink until an address is assigned, and so does smsShareUrl.
    /// </summary>
    public static string twitterShareUrl { get => field ?? installLink; set; }
    public static string smsShareUrl { get => field ?? installLink; set; }
    /// <summary>
    /// The remote setting counts only if it has at least one character. A null or empty text leads
    /// to the server's install page instead.
    /// </summary>
    private static string installLink => FireBaseGetStringValue("share_link") is { Length: > 0 } told ? told : Server.GetPageLink(ServerPaths.InstallPage);

    /// <summary>
    /// Sets the three addresses together. From then on their fallbacks no longer apply, and later
    /// changes to the remote setting don't reach them.
    /// </summary>
    public static void AssignShareUrl(string link) => whatappShareUrl = twitterShareUrl = smsShareUrl = link;

    // ---- foundation/QEL_GameView.Random.cs

    public static float RandomValueGen_Obj(double min, double max, SeededRandom? sharedStream, string name) =>
        (float)(min + (max - min) * GetSharedOrHeroRandom(sharedStream, name).NextDouble());
}
