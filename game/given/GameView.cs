using Engine;
using System.Globalization;
using System.Numerics;
using Wire;

namespace Game;

public sealed partial class GameView
{
    // ---- alerts/AchievementAnnouncements.cs

    public static ref Text? A_DescriptionTxt => ref PanelComponent.OrUnused<AchievementDialog>(AchievementDialog).Description;
    public static void start_AchievementAlert(string achievement_name) => Achievements.Add(AchievementType.None, achievement_name);

    // ---- shell/GameView.cs, GameView.Panels.cs

    public static ref SceneObject NoMoreLivesCanvas => ref LivesDialog;
    public static ref SceneObject PauseAlertCanvas => ref PauseDialog;
    public static ref SceneObject MissionInfoCanvas => ref MissionDialog;
    public static ref SceneObject SaveMeAlertCanvas => ref ReviveDialog;
    public static ref SceneObject MissionEndCanvas => ref MissionResultPanel;
    public static ref SceneObject ChaseEndCanvas => ref ChaseResultPanel;
    public static ref SceneObject ChaseTapToContinue => ref RobberCaughtPanel;
    public static ref SceneObject DistanceExceedCanvas => ref LossReasonPanel;
    public static ref SceneObject RateItAlertCanvas => ref RatingDialog;
    public static ref SceneObject GameEndAlertCanvas => ref ActivitySuggestionDialog;
    public static ref SceneObject GameEndTypeInappCanvas => ref UpgradeSuggestionDialog;
    public static ref SceneObject AchievementAlertCanvas => ref AchievementDialog;
    public static ref GreetingScreen pStartUpAlert => ref Greetings;
    public static ref RatingRequest pRateit => ref Rating;
    public static ref Tween pAnim_MissionCompleted_star1 => ref Hero.Current.Speed.StartAcceleration;
    public static Tween pAnim_MissionCompleted_star3 = new();
    public static ref bool bShowMissionTapToContinue => ref IsMissionDialogWaiting;
    public static ref float tapToContinueTime => ref Hero.Current.BagReturn.ChaseContinuedTime;
    public static ref string MissionInfo => ref Hero.Current.GoalDescription.CurrentText;
    public static ref string pMissionInfo_TextureName => ref Hero.Current.GoalDescription.CurrentPicturePath;
    public static ref bool bAchievementAlert => ref Achievements.HasPending;
    public static ref bool bUpdateAlertOnce => ref PanelComponent.OrUnused<RaceLobbyScreen>(Multiplayer.Lobby?.Object).CanRecommendUpdate;
    public static ref bool bGameUpdateAlert => ref IsNewVersionDialogOpen;
    public static ref bool bInappAlert => ref IsPurchaseDialogOpen;
    public static ref string sAlertText => ref Hero.Current.RunEnd.LossReasonState;
    public static ref bool bOutOfEnergyTextAlert => ref Hero.Current.RunEnd.IsLossReasonShownState;
    public static ref float fSaveMeTextFillingCurTime => ref PanelComponent.OrUnused<ReviveOfferDialog>(ReviveDialog).SecondsSinceOffer;
    public static ref double GOAlertLastShownTime => ref Suggestions.LastActivityTime;
    public static int nGameOverTypeInappIndex { get => Suggestions.HasRunOutOfEnergy ? 1 : 0; set => Suggestions.HasRunOutOfEnergy = value != 0; }
    public static ref int GameOverTypeInappLastShownTym => ref Suggestions.LastUpgradeTime;
    public static ref int nChaseRetryCountOnEveryLaunch => ref Suggestions.ChaseRetryCount;

    public static SceneObject RetrieveDataAlertCanvas => field ??= LoadPanel("RetrieveDataRedirectAlert", "RetrieveDataRedirectAlert1");
    public static bool bAbortAlert, bAppNotInstalledAlert, bChaseLockedAlert;
    public static int nSizeAlertText, nSizeOutOfEnergy, nSizeTimeUp, nSizeDistanceExceeded;

    // Both messages appear when a run ends.
    public static float fChaseLockAlert_StartTime => fOutOfEnergyTextAlert_StrtTime;
    public static float fOutOfEnergyTextAlert_StrtTime =>
        Hero is { IsRunOver: true } ? (float)(Hero.CurrentRun.StartTime + Hero.CurrentRun.SecondsRun) : 0;

    public static Text AchievementTitleTxt => AchievementDialog.GetWidget<Text>("ParentObj/AchievementBg/AchievementTitle");
    public static int nAlertWin => GreetingScreen.CurrentAlert;

    // ---- alerts/Suggestions.cs

    public static SceneObject? LuckyWheelAlertOBJ => ActivitySuggestionDialog.GetWidget("MasterObj/LuckyWheel");
    public static SceneObject? DailyChallAlertOBJ => ActivitySuggestionDialog.GetWidget("MasterObj/DailyChallenges");
    public static SceneObject? OffersAlertOBJ => ActivitySuggestionDialog.GetWidget("MasterObj/Offers");
    public static SceneObject? MultiplayerAlertOBJ => ActivitySuggestionDialog.GetWidget("MasterObj/Races");
    public static void ShowGameEndAlert(int AlertID) => Suggestions.ShowActivity((SuggestedActivity)AlertID);
    public void CloseGameEndAlert() => ActivitySuggestionDialog.Get<ActivitySuggestionDialog>()!.Close(true);
    public static void ShowGameOverTypeInappAlert() => Suggestions.SuggestUpgrade();

    // ---- alerts/ResultFigures.cs

    public static ref SceneObject pOnGUI_3dObj_Camera => ref ResultFigures.CameraObject;
    public static ref SceneObject[] pOnGui_3dObj_Hero => ref ResultFigures.Figures;
    public static ref bool is3dObjNeeded => ref ResultFigures.AreShown;
    public static void Instantiate_3DGUIcharacters() => ResultFigures.Create();

    // ---- run/HeroRevive.cs

    public static void UsekeyButEvent(bool bKey) => Hero.Revive.Begin(bKey);
    public static void surviveCloseButEvents() => Hero.RunEnd.EndWithoutRevive();

    // ---- alerts/GreetingDialogs.cs

    public static ref SceneObject StartupAlertCanvas => ref GreetingPanel;
    public static bool CanShowStartUpAlerts() => GreetingDialogs.CheckGreetingDue();
    public static int Select_startupAlertWinType() => (int)GreetingDialogs.ChooseGreeting();

    // ---- economy/Lives.cs and alerts/LivesDialog.cs

    public static bool canPlayGameUsingLife() => Hero.Lives.HasLife;
    public static void NoMoLiveAlertScreen() => Game.LivesDialog.Open();

    public static bool bNoMoreLiveAlert => LivesDialog is { IsActive: true };

    // ---- economy/LuckyWheel.cs and economy/WheelSpins.cs

    public static ref LuckyWheel pLuckyWheel => ref LuckyWheel;
    public static ref bool bLuckyWheel => ref LuckyWheel.Current.IsOpenFlag;
    public static ref bool bLuckywheelAddingAnimEnabled => ref Hero.Current.WheelSpins.bLuckywheelAddingAnimEnabled;
    public static ref Tween pAnim_NoSpin => ref Hero.Current.CoinDoubling.pAnim_NoSpin;
    public static void LuckyWheel_Setup(bool bShow) => LuckyWheel.SetVisible(bShow);

    public static float fLuckyWheel_HandTap_StrtTime;

    // ---- economy/Upgrades.cs

    /// <summary>The amount that was missing at the last call of <see cref="canUpgrade"/>, and its currency.</summary>
    public static string sUpgradeAlertItemCount = "", sUpgradeAlertItemName = "";

    public static bool canUpgrade(int idx)
    {
        if (Upgrade.All.ElementAtOrDefault(idx) is { } upgrade && Hero.Upgrades.Levels[idx] < upgrade.LevelCount)
        {
            int price = upgrade.GetNextLevelPrice(Hero.Upgrades.Levels[idx]);
            sUpgradeAlertItemCount = Wallet.GetMissingAmount(upgrade.Currency, price).ToString(CultureInfo.InvariantCulture);
            sUpgradeAlertItemName = upgrade.Currency switch { Currency.Coin => "Coins", Currency.Key => "Keys", _ => "Lives" };
        }
        return Hero.Upgrades.canUpgrade(idx);
    }

    // ---- economy/ShopScreen.cs

    public static ref SceneObject ShopScreenCanvas => ref shopPanel;

    public static bool bPurchaseWindow_LifeAdd, bPurchaseWindow_KeyAdd, bPurchaseWindow_coinAdd;
    public static int nPurchaseWindow_Anim_Life_Src, nPurchaseWindow_Anim_Life_Des, nPurchaseWindow_Anim_Key_Src, nPurchaseWindow_Anim_Key_Des;
    public static int nPurchaseWindow_Anim_Coin_Src, nPurchaseWindow_Anim_Coin_Des;

    // ---- levels/DailyChallengeList.cs

    public static ref SceneObject DailyChallengeScreenCanvas => ref DailyChallengesPanel;
    public static ref bool bDailyChallenge => ref Hero.Current.DailyChallenges.IsPlayingFlag;
    public static ref int nDailyChallengeCurIndex => ref Hero.Current.DailyChallenges.LastPlayedIndex;

    /// <summary>The number of daily challenges, including the next one. It is calculated from the list, so setting it has no effect.</summary>
    public static int nDailyChallengeCount { get => Hero.DailyChallenges.All.Count + 1; set { } }
    public static int nDailyChallenge_GiftIdx;

    // ---- levels/RemoteDifficulty.cs

    public static void AssignChaseDiffFactorFromRemote() => Hero.RemoteDifficulty.AssignChaseDiffFactorFromRemote();
    public static void AssignMissionDiffFactorFromRemote() => Hero.RemoteDifficulty.AssignMissionDiffFactorFromRemote();

    public static void AssignChaseDiffFactorFromRemoteConfig() => Hero.RemoteDifficulty.AssignChaseDiffFactorFromRemote();
    public static void AssignChaseDiffFactorFromFirebase() => Hero.RemoteDifficulty.AssignChaseDiffFactorFromRemote();
    public static void AssignMissionDiffFactorFromFirebase() => Hero.RemoteDifficulty.AssignMissionDiffFactorFromRemote();

    // ---- placement/RequestedThrowables.cs

    public static ref int nBottleTypeIndex => ref Hero.Current.RequestedThrowables.BottleKindIndex;
    public static ref int nBallTypeIndex => ref Hero.Current.RequestedThrowables.BallKindIndex;
    public static ref bool bChooseMissionBasedBottleType => ref Hero.Current.RequestedThrowables.IsBottleRestricted;
    public static ref bool bChooseMissionBasedBallType => ref Hero.Current.RequestedThrowables.IsBallRestricted;
    public static string[] ThrowObjectType => RequestedThrowables.BottleGoalTexts;

    // ---- shell/GameView.cs

    public static ref RaceManager pMultiplayerManager => ref Multiplayer;

    // ---- race/rooms/RaceManager.cs

    public static ref RaceController pMP_timer => ref Multiplayer.RaceTimer!;
    public static ref SceneObject CanMultiPlayerGameQuitCanvas => ref Multiplayer.QuitDialog;
    public static int nMP_ModeGameType { get => Multiplayer.ChosenKind; set => Multiplayer.ChosenKind = value; }
    public static int MP_ModeProbData() => Multiplayer.ChooseRaceLevel();
    public static void MP_updateGameOverLevelData() => Multiplayer.PayReward();
    public static void MultiplayerGameoverEvent(int nScore, int type) => Multiplayer.FinishRace(nScore == -1 ? null : nScore, (RaceEndReason)type);
    public static void resetHeroAndAIPlayer() => ResetTownSquare();

    // ---- race/RaceSettings.cs

    public static ref int[] nArrModeProb => ref RaceSettings.Current.ValidRaceKindChances;
    public static int nMp_ButtonState { get => RaceSettings.Current.ButtonState; set => RaceSettings.Current.ButtonState = value; }
    public static int nMp_VersionCtrl { get => RaceSettings.Current.VersionControl; set => RaceSettings.Current.VersionControl = value; }
    public static ref int nMP_FreeTrialcount => ref RaceSettings.Current.FreeTrialCount;
    public static ref string sMP_RoomProb => ref RaceSettings.Current.RoomSizes;
    public static ref string sMP_GameTimeProb => ref RaceSettings.Current.DurationChances;
    public static ref string sMP_GameTime => ref RaceSettings.Current.Durations;
    public static ref string sMp_LeagueCoin => ref RaceSettings.Current.EntryFees;
    public static ref string sMp_RoomWaitingTime => ref RaceSettings.Current.WaitingTimes;
    public static ref string sMastercheckTime => ref RaceSettings.Current.HeartbeatTimes;
    public static ref string sMP_Coin_GameTime => ref RaceSettings.Current.CoinRaceDurations;
    public static ref string sMp_ModeProbData => ref RaceSettings.Current.RaceKinds;
    public static ref string sMp_BtnPlacements_Prob => ref RaceSettings.Current.SideButtons;
    public static ref string sMp_FirebaseGameVersion => ref RaceSettings.Current.LatestVersion;
    public static ref string sMpGameVersion => ref RaceSettings.Current.InstalledVersion;

    public static MP_ScoreManager scoreManger = new();
    public static SceneObject? MP_GOver_LevelImage, LeagueImage;
    public static string[] sMultiplayerStatus = ["Ready..", "Updating.."];
    public static bool bNetWorkConnection, bMP_GameOverFinishedBtnClick, bPlayerMoveGOverAnim, bLevelProgress, bStageProgress;
    public static float nProgressfillSize_Level, nProgressfillSize_Stage, waitTime = 5;
    public static int nCurrentStage = 1;
    public static int nTimeInter = Constants.SecondsPerDay;

    /// <summary>The version that races require, split into its numbers.</summary>
    public static int[] nFireBaseGameVersionArray => [.. NumbersOf(sMp_FirebaseGameVersion)];
    public static int[] nRemoteGameVersionArray => nFireBaseGameVersionArray;
    public static int[] nMpGameVersionArray => [.. nFireBaseGameVersionArray.Select(static (_, place) => NumbersOf(sMpGameVersion).ElementAtOrDefault(place))];
    private static IEnumerable<int> NumbersOf(string version) => version.Split('.').Select(static part => int.TryParse(part, out int number) ? number : 0);

    // ---- race/screens/EntryFeeAnimation.cs

    private static EntryFeeAnimation EntryFeeAnimation => RaceLobbyScreen.Lobby.FeeAnimation;

    public static ref bool bDecreaseCoinAnim => ref EntryFeeAnimation.IsRunning;
    public static ref float fDecreaseCoinTime => ref EntryFeeAnimation.ElapsedSeconds;
    public static ref float fDecreaseCoinTotTime => ref EntryFeeAnimation.DurationSeconds;
    public static ref float nTempCoinCount => ref EntryFeeAnimation.DisplayedCoinCount;
    public static ref int nReduceCoin => ref EntryFeeAnimation.CoinCountAfter;
    public static ref int nTotalCoin => ref EntryFeeAnimation.CoinCountBefore;
    public static void DecreaseCoinAnim() => EntryFeeAnimation.Update(RaceLobbyScreen.txtCoinCount);
    public static void Set_DecreaseCoinAnim(int nTotalCount, int nReducecount, float fAnimTime) =>
        EntryFeeAnimation.Start(nTotalCount, nReducecount, fAnimTime);

    /// <summary>The object that flies over the lobby. It moves by itself.</summary>
    public static RewardAnimation? pCollectionAnim => Multiplayer?.Lobby?.CoinAnimation;

    // ---- race/screens/LeagueProgressDisplay.cs

    public static void updateLevelProgress() => Multiplayer.Lobby.drawLevProgress();
    public static void updateStageProgress() => Multiplayer.Lobby.drawLeagueProgress();

    // ---- race/rooms/RaceData.cs

    public static int Calc_MP_TotalPoints() => League.GetTotalPoints(RaceData.LeagueProgress);
    public static void Decrease_Coin_SavePref() => RaceData.PayEntryFee();

    // ---- race/rooms/RaceLeaderboard.cs

    public static void Startup_Leaderboard_FetchData() => RaceLeaderboard.LoadOnFirstVisit();
    public static void MP_LeaderBoardPointCalc() => RaceLeaderboard.ReportPoints();
    public static void Leaderboard_FetchData() => RaceLeaderboard.Load();
    public static void Leaderboard_FetchData_Completed() => RaceLeaderboard.OnLoaded();

    // ---- race/rooms/QuitRaceDialog.cs

    public static void MP_PauseEvent() => Multiplayer.QuitDialog.Get<QuitRaceDialog>()!.Open();
    public static void MP_ResumeButtonEvents() => Multiplayer.QuitDialog.Get<QuitRaceDialog>()!.Resume(false);

    // ---- race/screens/LeaveResultDialog.cs

    private static bool hasConfirmedLeavingResult;
    public static ref bool bMP_ExitAlertClicked => ref hasConfirmedLeavingResult;
    public static void canvas_MP_ExitAlert_Yes() => Multiplayer.MP_ExitAlert_canvas.Get<LeaveResultDialog>()!.ConfirmLeaving();
    public static void canvas_MP_ExitAlert_No() => Multiplayer.MP_ExitAlert_canvas.Get<LeaveResultDialog>()!.CancelLeaving();

    public static void MP_ConnectionLostButtonEvents() => Hero.Continuation.SetRunPaused(true);
    public static void MP_CloseNoInternetAlert() => NoInternetDialog.Close();

    // ---- race/screens/RaceDisplay.cs

    private static SceneObject[] noLetters = [];
    public static ref SceneObject[] MP_WordFindingPickupText => ref (Multiplayer.Display is { } display ? ref display.FlyingLetterArray : ref noLetters);
    public static void MP_draw_GameScreen() => Multiplayer.Display.Update();

    // ---- race/screens/RaceLobbyScreen.cs

    public static void MultiplayerButtonEvent() => Multiplayer.Lobby.Open();
    public static void canvas_Multiplayer_PlayEvent() => Multiplayer.Lobby.PlayRace();
    public static void MultiplayerPlayBtn_Event() => Multiplayer.Lobby.SearchRace();
    public static void canvas_Multiplayer_CancelEvent() => Multiplayer.Lobby.CancelSearch();
    public static void canvas_MP_NotEnoughAlert_StoreEvent() => Multiplayer.Lobby.OpenShopForCoins();
    public static void canvas_MP_NotEnoughAlert_LaterEvent() => Multiplayer.Lobby.CloseNotEnoughCoinsDialog(true);
    public static void Decrease_Coin(int count) => Multiplayer.Lobby.ShowEntryFee(count);
    public static void canvas_MultiplayerBackButtonEvent() => Multiplayer.Lobby.LeaveLobby();
    public static void MultiplayerBackButtonEvent() => Multiplayer.Lobby.GoHome();
    public static void GameInterfaceBackButtonEvent() => Multiplayer.Lobby.GoHome();
    public static void canvas_MP_InterfaceBackBtnEvent() => Multiplayer.Lobby.GoHome();
    public static void MP_ClearData() => Multiplayer.Lobby.CloseLobby();

    // ---- race/rooms/RaceRun.cs

    public static int getMP_MissionType(int buttonID) => (int)Hero.RaceRun.GetMissionType(buttonID);
    public static void MP_mission_ButtonEvents(int buttonID) => Hero.RaceRun.StartRaceLevel(buttonID);
    public static void AddCoinsToPref() => Hero.RunScore.PayRaceCoins();

    // ---- race/screens/RaceResultScreen.cs

    public static void GameInterfaceButtonEvent() => RaceResultScreen.OpenLobby();
    public static void canvas_MultiplayerGameoverBackButtonEvent() => Multiplayer.ResultScreen.ReturnToLobby();
    public static void canvas_GameOver_PlayEvent() => Multiplayer.ResultScreen.PlayAgain();
    public static void MP_GameoverPlayEvent() => Multiplayer.ResultScreen.SearchRace();
    public static void MP_RewardCoinAnim() => Multiplayer.ResultScreen.FlyRewardCoins();
    public void MP_Gameover_AddCoinRewardAnim() => Multiplayer.ResultScreen.FlyNextRewardCoin();

    public static void MP_FreeBtnEvent()
    {
        if (IsRaceResultShown) Multiplayer.ResultScreen.OpenFreeRewards();
        else Multiplayer.Lobby.OpenFreeRewards();
    }

    public static void canvas_MenuBtnEvent()
    {
        if (IsRaceResultShown) Multiplayer.ResultScreen.OpenCharacterMenu();
        else Multiplayer.Lobby.OpenCharacterMenu();
    }

    public void finalScoreUpdate() => Multiplayer.Scores.ReadScores();

    /// <summary>Lets a coin fly up to the counter at the top of the screen.</summary>
    public static void MP_Interface_AddCoinAnim()
    {
        if (CurrentScreenProperties.IsRaceScreen) RaceResultScreen.ShowFlyingCoin(new(251, 430, 0), new(168.1f, 71, 0));
    }

    // ---- race/screens/RaceRanking.cs

    public static ref bool bUpdateInterval => ref Multiplayer.Ranking.IsRefreshDue;
    public static ref bool bGameOverPlayerListAnim => ref Multiplayer.Ranking.AreRowsDropping;
    public static ref bool bSetActivePlayerPre => ref Multiplayer.Ranking.MustStartRowDrop;
    public static ref float fPlayerMoveAnimTime => ref Multiplayer.Ranking.SecondsSinceRefresh;
    public static ref float fPlayerMoveAnimTotTime => ref Multiplayer.Ranking.RefreshIntervalSeconds;
    public static void MP_SplitRewardsLogic() => Multiplayer.Ranking.CalculateRewards();
    public static void MP_Player_GameOverStartingAnim() => Multiplayer.Ranking.DropRows();
    public static void MP_playerGroupSwapLogic() => Multiplayer.Ranking.UpdateRanks();
    public static void MP_Player_MoveAnim() => Multiplayer.Ranking.Update();
    public static void MP_playerGame_SwapAnim()
    {
        Multiplayer.Ranking.MoveAllRows();
        if (IsRaceResultShown) Multiplayer.Racers.ForEach(static racer => Multiplayer.ResultScreen.ShowIfNotPlaying(racer, racer.SeatNumber));
    }

    public static void MP_PlayerRankAnim() => Multiplayer.Ranking.MoveScores();
    public static string QEL_MP_DrawConnectionDots() => WaitingRoomDisplay.Dashes;

    public static void MP_PlayerListSorting() => Multiplayer.Ranking.UpdateRanks();
    public static void MP_setPlayerAnimData() => Multiplayer.Ranking.UpdateRanks();
    public static void MP_setGroupRankDataLogic() => Multiplayer.Ranking.UpdateRanks();
    public static void MP_setPlayerGroupRank() => Multiplayer.Ranking.UpdateRanks();

    // ---- rules/PowerUps.cs, TimedPower.cs

    public static ref List<ActivePowerUp> pQelDispProp => ref Hero.Current.PowerUps.pQelDispProp;
    public static ref float fUpdateInvisiblePowerValueOnHitonly => ref Hero.Current.PowerUps.Shield.DurationSecondsState;
    public static ref float fUpdateMagnetPowerOnHitonly => ref Hero.Current.PowerUps.Magnet.DurationSecondsState;
    public static ref float fUpdateCoinTwo_XOnHitonly => ref Hero.Current.PowerUps.DoubleCoins.DurationSecondsState;
    public static ref float fUpdateCoinThree_XOnHitonly => ref Hero.Current.PowerUps.TripleCoins.DurationSecondsState;

    // ---- screens/GameTexts.cs

    public static string[] sLanguages => GameTexts.Languages;
    public static ref int selectedLanguage => ref Hero.Current.Texts.selectedLanguage;
    public static ref int previousLanguageIdx => ref SettingsScreen.previousLanguageIdx;
    public static ref bool bIsEnglishLanguage => ref Hero.Current.Texts.bIsEnglishLanguage;

    public static int ChangedLanguageIdx => Hero.Current.Texts.LanguageIndex;
    public static bool bShowLanguageWindow, bCanLanguageWindowLoadingDraw;
    public static float fLanguageWindowLoadCircleAngle;

    public IEnumerator<Wait> LoadLangugaeDatas(Action IsLoaded) => SettingsScreen.LoadLanguage(IsLoaded);

    public void LanguageLoadedSuccess()
    {
        bShowLanguageWindow = bCanLanguageWindowLoadingDraw = false;
        fLanguageWindowLoadCircleAngle = 0;
    }

    /// <summary>Checks which ways of sharing pay again. The shop calls the same method in every frame.</summary>
    public static void setFreeTabLanguageSwitching()
    {
        Hero.Current.ShareRewards.MakeChannelsAvailable(ShareChannel.Message, ShareChannel.WhatsApp, ShareChannel.Mail);
        canfbShare = cantwitterShare = false;
    }

    // ---- screens/MoreGamesPage.cs

    public static void HS_CloseMoreGames(bool withSound) => MoreGamesPage.Close(withSound);
    public static ref bool bHS_moregames => ref PanelComponent.OrUnused<MoreGamesPage>(MoreGamesPanel).bHS_moregames;

    // ---- screens/home/HomeScreen.cs

    public static ref SceneObject HomeScreenCanvas => ref HomePanel;
    public static bool bLeaderBoardbtnClick;
    public static bool bGoogleLbbtnClick;
    public static bool bHS_allshare;

    public static bool bleaderboardHSbtnClick, bFBLBglobal, bHS_FBbtnClick, bHS_mailbox, bHS_sendlife, bHS_asklife, bHS_like, bHS_settings;

    // ---- screens/map/LevelMap.cs, LevelMap.Touch.cs

    private Vector2 unusedTouchPosition;
    private TouchPhase unusedTouchPhase;

    public static ref LevelMap pMapObj => ref Map;
    public static ref SceneObject MapScreenCanvas => ref MapPanel;
    public static ref Action<int, int, int, int> pMissionLevelComplitedInfo => ref HeroFields.RunResultHandler(Hero.Current);
    public static void loadMapButtons() => Map.loadMapButtons();
    public void ButtonTouchChecking() => Map.ButtonTouchChecking();
    public ref Vector2 pTouchPositon => ref (Map is { } map ? ref map.pTouchPositon : ref unusedTouchPosition);
    public ref TouchPhase pTouchPhase => ref (Map is { } map ? ref map.pTouchPhase : ref unusedTouchPhase);

    // ---- screens/map/NextLevelAnimation.cs

    private static NextLevelAnimation? unusedNextLevelAnimation;
    private static NextLevelAnimation NextLevelAnimation => Map?.NextLevelAnimation ?? (unusedNextLevelAnimation ??= new(null!));

    public static ref bool bMapButtonAnim => ref NextLevelAnimation.bMapButtonAnim;
    public static ref bool bStartAnimMapBtn => ref NextLevelAnimation.bStartAnimMapBtn;
    public static ref float fMapBtnAnimTimeInter => ref NextLevelAnimation.fMapBtnAnimTimeInter;
    public static IEnumerator<Wait> loadMapNextLevelAnim(int nMapPointIndex) => NextLevelAnimation.loadMapNextLevelAnim(nMapPointIndex);
    public static IEnumerator<Wait> animScaleButton(int nButtonIndex) => NextLevelAnimation.animScaleButton(nButtonIndex);

    // ---- screens/menu/CharacterCarousel.cs

    private static CharacterCarousel Carousel => Hero.Current.Carousel;
    private static CharacterRing CharacterRing => Carousel.Ring;

    public static ref SceneObject MenuScreenCanvas => ref CharacterMenuPanel;
    public static ref SceneObject[] characters_List => ref Carousel.characters_List;
    public static ref Animator[] CS_hero_anim => ref Carousel.CS_hero_anim;
    public static ref SceneObject? heroSelection_onGUICam => ref Carousel.heroSelection_onGUICam;
    public static ref Camera? HS_selectionCamera => ref Carousel.HS_selectionCamera;
    public static ref int array_size => ref Carousel.array_size;
    public static ref float characters_circle_radius => ref Carousel.characters_circle_radius;
    public static ref float camera_circle_radius => ref Carousel.camera_circle_radius;
    public static ref int centre_character => ref Carousel.centre_character;
    public static ref int selected_character => ref Carousel.selected_character;
    public static ref int playing_character => ref Carousel.playing_character;
    public static ref bool canScrollInMenuScreen => ref Carousel.canScrollInMenuScreen;
    public static ref bool bFBbtnClick => ref Carousel.bFBbtnClick;
    public static ref bool bHS_about => ref Carousel.bHS_about;
    public ref Vector2 CS_touchPosition => ref Carousel.CS_touchPosition;
    public ref TouchPhase CS_touchPhase => ref Carousel.CS_touchPhase;
    public static void InstantiateCharacter_select() => Carousel.Create();
    public static int character_Selection_movement(float selectX, float selectY, int touchPhase) =>
        Carousel.character_Selection_movement(selectX, selectY, touchPhase);

    public static ref int[] Character_Buy_Coins => ref PanelComponent.OrUnused<CharacterMenuScreen>(CharacterMenuPanel).Character_Buy_Coins;

    // ---- screens/menu/OwnedCharacters.cs, CharacterRing.cs

    public static int[] ready_character_idx
    {
        get => Hero.Current.OwnedCharacters.ready_character_idx;
        set => Hero.Current.OwnedCharacters.ready_character_idx = value;
    }
    public static ref string[] Character_DisplayString => ref Hero.Current.Characters.Character_DisplayString;
    public static ref bool canUpgradeCharPref => ref Hero.Current.OwnedCharacters.canUpgradeCharPref;
    public static int charDisplayMapping(int position) => OwnedCharacters.ModelNumbersByRingIndex[position];
    public static void CloudCharacter_Update() => Hero.Current.OwnedCharacters.Load();

    public static float ang_btwn_Characters = CharacterRing.DegreesBetweenCharacters, HScam_start_angle = CharacterRing.FirstCharacterAngle;
    public static int[] Character_DisplayOrder => [.. OwnedCharacters.ModelNumbersByRingIndex];
    public static bool coins_fission;
    public static float menu_btn_rotAng, coin_move_tym, coin_tmp_tym;
    public static int coins_ary;
    public static Tween coin_curve = new(), coin_move = new();

    public static bool mov_btn
    {
        get => CharacterRing.mov_btn;
        set => CharacterRing.mov_btn = value;
    }

    public static float HScam_cur_angle
    {
        get => CharacterRing.dest_angle;
        set => CharacterRing.dest_angle = value;
    }

    // The movement of the ring of characters.
    public static float character_angle => CharacterRing.FirstCharacterAngle;

    public static float source_angle { get => CharacterRing.source_angle; set => CharacterRing.source_angle = value; }
    public static float dest_angle { get => CharacterRing.dest_angle; set => CharacterRing.dest_angle = value; }
    public static float fling_dest_angle { get => CharacterRing.fling_dest_angle; set => CharacterRing.fling_dest_angle = value; }
    public static float HScam_move_tym { get => CharacterRing.HScam_move_tym; set => CharacterRing.HScam_move_tym = value; }
    public static float btn_SourceAngle { get => CharacterRing.btn_SourceAngle; set => CharacterRing.btn_SourceAngle = value; }
    public static float btn_DestinationAngle { get => CharacterRing.btn_DestinationAngle; set => CharacterRing.btn_DestinationAngle = value; }
    public static float HSbtn_start_tym { get => CharacterRing.HSbtn_start_tym; set => CharacterRing.HSbtn_start_tym = value; }

    // ---- Buttons of the character menu

    public void HS_MenuAboutBtn()
    {
        Hero.PlayClickSound();
        bHS_about = true;
#if DEBUG
        GrantDeveloperCoins();
#endif
    }

    /// <summary>Returns from the character menu to the home screen, with the character that the player has selected.</summary>
    public static void menubackbtnevent()
    {
        Carousel.TurnToPlayersCharacter();
        ChangeScreen(GameScreen.Home);
        SetVisible(HomePanel, true);
        SetVisible(CharacterMenuPanel, false);
    }

    public void HS_MenuHomeBtn()
    {
        Hero.PlayClickSound();
        menubackbtnevent();
    }

    public void HS_MenuLeaderBoardBtn()
    {
        Hero.PlayClickSound();
        bLeaderBoardbtnClick = true;
    }

    // ---- screens/settings/NickName.cs

    public static ref SceneObject SettingsCanvas => ref SettingsDialog;
    public static ref SceneObject EditNickNameCanvas => ref NickNameDialog;
    public static ref string strNickName => ref Hero.Current.NickName.strNickName;
    public static ref string newPlayerName => ref Hero.Current.NickName.newPlayerName;
    public static ref string kNickNameAvailable => ref NickName.kNickNameAvailable;
    public static ref string kGetNickName => ref NickName.kGetNickName;
    public static int nNickNameAlert { get => Hero.Current.NickName.WasAsked ? 1 : 0; set => Hero.Current.NickName.WasAsked = value != 0; }
    public static void showNickNameAlert(int nMsnIdx) => Hero.Current.NickName.AskAfterLevel(nMsnIdx);

    /// <summary>Stores the chosen name. After the first name, the map opens.</summary>
    public static void nickNameOkEvent()
    {
        NickName name = Hero.Current.NickName;
        if (name.ChosenName.Length == 0) return;

        bool first = !NickName.IsStored;
        name.Store(NickName.Clean(name.ChosenName, name.DefaultName));
        if (!first) return;
        Hero.ChooseRunMode(RunMode.Mission);
        ChangeScreen(GameScreen.Map);
        Analytics.ReportScreen("NickNameSuccess");
    }

    // ---- services/MoreGames.cs

    public static ref WebPageView pMoregame => ref Hero.Current.PageViewState;
    public static ref SceneObject MoreGamesCanvas => ref MoreGamesPanel;
    public static ref double dMoregamesLastShownIntervalTimeSec => ref Hero.Current.MoreGames.dMoregamesLastShownIntervalTimeSec;
    public static int didClickMoreGames { get => Hero.Current.MoreGames.didClickMoreGames ? 1 : 0; set => Hero.Current.MoreGames.didClickMoreGames = value != 0; }
    public static ref bool bMoreGameEnableInPurchaseWindow => ref Hero.Current.MoreGames.bMoreGameEnableInPurchaseWindow;
    public static ref bool bNewBadgeInMoreGames => ref Hero.Current.MoreGames.bNewBadgeInMoreGames;
    public static bool canEnableMoreGamesButtonInPurchaseWindow() => Hero.Current.MoreGames.canEnableMoreGamesButtonInPurchaseWindow();
    public static string getMoreGamesIntervalinFreeTab() => Hero.Current.MoreGames.GetTimeUntilReward();
    public static bool canEnable_NewBadge_in_MoreGames_HomeScreen() => MoreGames.canEnable_NewBadge_in_MoreGames_HomeScreen();

    public static double dMoregamesLastShownTimeHrs = 24, dMoregamesLastShownTimeMins = 60, dMoregamesLastShownTimeSecs = 60;
    public static float fNewBadgeAnimStrtTime, fMoreGamesClickedTime;

    // ---- services/RemoteSettings.cs

    public static ref bool firebaseFetched => ref Hero.Current.RemoteSettings.firebaseFetched;
    public static ref bool FireBaseStarted => ref Hero.Current.RemoteSettings.FireBaseStarted;
    public static ref Dictionary<string, object> FirebaseDefaults => ref Hero is null ? ref defaultsBeforeStart : ref Hero.RemoteSettings.FirebaseDefaults;
    private static Dictionary<string, object> defaultsBeforeStart = null!;
    public static ref List<int> difficultyLevels => ref Hero.Current.RemoteDifficulty.difficultyLevels;
    public static ref List<int> difficultyFactor => ref Hero.Current.RemoteDifficulty.difficultyFactor;
    public static ref List<int> rateitLevels => ref Rating is null ? ref ratingLevelsBeforeStart : ref Rating.rateitLevels;
    private static List<int> ratingLevelsBeforeStart = null!;
    public static ref float chaseSpeedFactor => ref Hero.Current.RemoteDifficulty.chaseSpeedFactor;
    public static ref float chaseObstacleFactor => ref Hero.Current.RemoteDifficulty.chaseObstacleFactor;
    public static ref float chaseBallBottleDistFactor => ref Hero.Current.RemoteDifficulty.chaseBallBottleDistFactor;
    public static ref int chaseAdditionBallBottle => ref Hero.Current.RemoteDifficulty.chaseAdditionBallBottle;
    public static void SetFireBaseValues() => Hero.RemoteSettings.Load();
    public static IEnumerator<Wait> FetchDataAsync() => Hero.RemoteSettings.FetchDataAsync();
    public static void fetchComplete(WebReply reply) => Hero.RemoteSettings.fetchComplete(reply);
    public static void AssignRateitLevels() => Rating.ApplyRemoteSettings();

    public static int nReviewDefault => Hero.Current.RemoteSettings.GetInt("rateit_method");

    /// <summary>The screens without adverts of their own, separated by ",".</summary>
    public string sNativeAdData { get => field ?? Hero.Current.RemoteSettings.GetText("ad_native_disable"); set; }

    public static List<string> NativeAdDataArray => [.. Instance.sNativeAdData.Split(',')];

    public static void NativeAd_FirebaseDataProcess() { }

    public static void SetRemoteConfigValues() => Hero.RemoteSettings.Load();

    public static int FireBaseGetIntValue(string key) => Hero.Current.RemoteSettings.GetInt(key);
    public static double FireBaseGetDoubleValue(string key) => Hero.Current.RemoteSettings.FireBaseGetDoubleValue(key);
    public static string FireBaseGetStringValue(string key) => Hero.Current.RemoteSettings.GetText(key);

    // ---- services/RewardedVideos.cs

    public static ref Adverts pAds => ref Hero.Current.pAds;
    public string iosAppID = "", andAppID = "", sIOSInterID = "", sIOSRewardID = "";
    public ref string sAndInterID => ref interstitialAdUnitId;
    public ref string sAndRewardID => ref rewardedVideoAdUnitId;
    public static ref double dRewardedVideoLastShowTimeIntervelMin => ref Hero.Current.RewardedVideos.dRewardedVideoLastShowTimeIntervelMin;
    public static double dRewardedVideoLastShowTimeIntervelSec = 60;
    public static ref double dRewardedVideoLastShowIntervelSec => ref Hero.Current.RewardedVideos.dRewardedVideoLastShowIntervelSec;
    public static ref double dRewardedVideoLastShowIntervelSecShop => ref Hero.Current.ShopVideo.dRewardedVideoLastShowIntervelSecShop;
    public static ref bool bCoinWatchVideoEnable => ref Hero.Current.CoinDoubling.bCoinWatchVideoEnable;
    public static ref bool bCoinWatchVideo_Sound => ref Hero.Current.CoinDoubling.bCoinWatchVideo_Sound;
    public static ref bool bRewardedVideoTimeUp => ref Hero.Current.RewardedVideos.bRewardedVideoTimeUp;
    public static ref bool bSuriviveRewardedVideoAvailable => ref Hero.Current.RewardedVideos.bSuriviveRewardedVideoAvailable;
    public static ref float fCoinWatchVideoPrevVal => ref Hero.Current.CoinDoubling.fCoinWatchVideoPrevVal;
    public static bool CanIgnoreAdOnFirstInstall() => AdvertRules.CheckAdvertsAllowed();
    public void ShowInterAd() => RaceResultScreen.ShowRaceAdvert();
    public static void delegateAdView(bool shown) => Instance.StartCoroutine(_delegateAdView(shown));
    public static IEnumerator<Wait> _delegateAdView(bool shown) => Hero._delegateAdView(shown);
    public static void delegateRewardedVideoAd(string rewardType, double amount) => Hero.RewardedVideos.OnVideoWatched();
    public static void delegateRewardedVideoAd_CloseBut(bool completed) => Hero.RewardedVideos.OnVideoClosed(completed);
    public static IEnumerator<Wait> _delegateRewardedVideoAd_CloseBut()
    {
        Hero.RewardedVideos.GiveReward();
        yield break;
    }

    public static void setRewardVideoTimeFromPhp(int val) => Hero.Current.RewardedVideos.SetWaitMinutes(val);
    public static string getRewardedVideoTimeIntervel() => Hero.RewardedVideos.GetTimeUntilVideo();

    public static float fCoinWatchVideo_HandTap_StrtTime;

    /// <summary>Returns true, because no screen has adverts of its own.</summary>
    public static bool RemoveAds() => true;

    // ---- foundation/CurrentTime.cs

    public static ref DateTime June2017 => ref CurrentTime.June2017;
    public static ref DateTime Jan1970 => ref CurrentTime.Jan1970;
    public static long currentTimeSecs() => CurrentTime.GetSecondsSince2017();
    public static long currentTimeMilliSecs() => CurrentTime.GetMillisecondsSince2017();
    public static long currentTimeSecsFromUTC1970() => CurrentTime.GetUnixSeconds();
    public static string GetTimeIntervelFormat(double nTimeInSec) => RemainingTime.FormatMinutesAndSeconds(nTimeInSec);

    public static float currentTimeMins() => (float)(Clock.UtcNow - June2017).TotalMinutes;

    /// <summary>Parses a duration of the form "mm:ss" or "ss". Returns seconds.</summary>
    public static double GetTimeIntervelFormattoSec(string nTimeInFormat)
    {
        string[] parts = nTimeInFormat.Split(':');
        int first = int.Parse(parts[0], CultureInfo.InvariantCulture);
        return parts.Length == 1 ? first : first * 60 + int.Parse(parts[1], CultureInfo.InvariantCulture);
    }

    // ---- shell/RunStarter.cs

    public static void Chase_ButtonEvents() => RunStarter.StartChase();
    public static void mission_ButtonEvents(int buttonID) => RunStarter.StartMission(buttonID);
    public static void set_MissionInfoScreenData() => RunStarter.OpenMissionDialog();
    public void buttonClickPoint(int clickedLevelPoint) => RunStarter.StartMapLevel(clickedLevelPoint);
    public static void mapBackButtonEvents()
    {
        if (!bMapButtonAnim) OpenHomeScreen();
    }
    public static void Msn_NextBtnEvent() => RunStarter.ContinueAfterMission();
    public static void Msn_SkipBtnEvent() => RunStarter.GoToNextLevel();

    public void frstMissionFbalertCloseButEvents()
    {
        bFirstMissionFbAlert = false;
        SaveData.GetInstance().Set(Constants.playerPref_firstMissionFbConnect, 1);
        if (CurrentScreen == GameScreen.Map) RunStarter.StartMapLevel(1);
    }

    /// <summary>Marks a level as won with all stars. For developers.</summary>
    public static void MapPointChecking(int clickedLevelPoint)
    {
        Map.StoreStarCount(clickedLevelPoint, 3);
        mapBackButtonEvents();
    }

    // ---- shell/MusicPlayer.cs

    public static ref float audioclipLength => ref Hero.Current.Music.TrackSeconds;
    public static ref float audioclipstartTime => ref Hero.Current.Music.TrackStartTime;

    // ---- shell/Toast.cs

    public static ref SceneObject ToastCanvas => ref toastPanel;
    public static ref Text Tst_Text => ref Toast.Current.ToastText;
    public static ref SceneObject CoinupMove => ref Toast.Current.Coins;
    public static void Start_Toast(string text) => Toast.ShowText(text);
    public static void Start_ToastwithCoin(string text, string coinAmt) => Toast.ShowCoins(text, coinAmt);
    public static void RemoveToast() => SetVisible(ToastCanvas, false);

    public static string ReplaceWord(string text, string placeholder, string replacement) =>
        text.Replace(placeholder, replacement, StringComparison.Ordinal);

    // ---- shell/NoInternetDialog.cs

    public static ref SceneObject NoInternetConnectionAlert => ref noInternetPanel;
    public static void HS_ShowNoInternetAlert() => NoInternetDialog.Open();
    public void HS_CloseNoInternetAlert() => NoInternetDialog.Close();
    public void closeNoInternetAlertAfterTime() => SetVisible(NoInternetConnectionAlert, false);

    public static Text noInternetAlert_Heading => NoInternetConnectionAlert.GetWidget<Text>("MasterObj/Heading1");
    public static Text noInternetAlert_Description => NoInternetConnectionAlert.GetWidget<Text>("MasterObj/Heading2");
    public static ClipPlayer noInternetAnim => NoInternetConnectionAlert.GetWidget<ClipPlayer>("MasterObj");
    public static bool bNoInternetAlert { get => field || NoInternetConnectionAlert is { IsActive: true }; set; }

    public static void setNoInternetAlert() => bNoInternetAlert = true;

    // ---- Struck out prices

    private const string Strike = "Srike"; // spelled like this, because other code may search for it
    private const float StrikeHeight = 0.9f;

    /// <summary>Strikes out a price. Has to be called again when the price changes, so that the line gets the right length.</summary>
    public static void DrawStrikeWidthGameObj(SceneObject label, Color textColor)
    {
        Text price = label.Get<Text>()!;
        Image line = label.FindChild(Strike)?.Get<Image>() ?? MakeLine(label, textColor);
        line.Size = new(MathF.Min(price.Size.X, price.Size.Y * 0.5f * price.Value.Length), StrikeHeight);
        line.AnchoredPosition = Vector2.Zero;
    }

    private static Image MakeLine(SceneObject label, Color color)
    {
        Image line = new SceneObject(Strike, label).Add<Image>();
        (line.Picture, line.Color) = (Picture.White, color);
        return line;
    }

    public static Vector2 getStrikeWidth(float strLen, float fHeight) => new(strLen * 7, fHeight);

    // ---- shell/RunPause.cs, PauseButtonPanel.cs

    public void HS_Pause() => Pause();
    public void Pause() => RunPanels.GetPanel(RunPanel.PauseButton)?.Get<PauseButtonPanel>()?.Pause();
    public static void pauseButtonEvents() => RunPause.OpenPauseOrQuitDialog();
    public static void ResumeButtonEvents() => RunPause.StartResumeCountdown();
    public static void freezeGame(bool flag) => Hero.Continuation.SetRunPaused(flag);

    // ---- shell/RunResults.cs

    public static float fLoadingStrtTime;
    public void gameMissionsLeveUpItems(int levelId, int starCount, int score, int gameType) =>
        RunResults.SaveStarsAndReportScore(levelId, starCount, score, gameType);

    // ---- shell/GameView.Screens.cs

    public static int nScreenMode { get => (int)CurrentScreen; set => CurrentScreen = (GameScreen)value; }
    public static int nPrevScreenMode { get => (int)PreviousScreen; set => PreviousScreen = (GameScreen)value; }
    public static int nBeforePrevScreenMode { get => (int)ScreenBeforePrevious; set => ScreenBeforePrevious = (GameScreen)value; }
    public static ref bool bHandTapAnimEnabledPrevScr => ref HomeScreen.bHandTapAnimEnabledPrevScr;
    public static void setScreenMode(int screenIDx) => ChangeScreen((GameScreen)screenIDx);
    public static void reSetAnimationsInCurScreen(int screenID) => PrepareScreen((GameScreen)screenID);
    public static void homeScreenButtonEvents() => OpenHomeScreen();

    /// <summary>Continues a race without waiting for the player: after a catch at once, and before a mission with its dialog.</summary>
    public static void MP_ScreenInfoUpdates()
    {
        if (CurrentScreen == GameScreen.RobberCaught)
        {
            ChangeScreen(GameScreen.None);
            Hero.CurrentRun.ContinueAfterCatch();
        }
        else if (CurrentScreen == GameScreen.MissionInfo) SetVisible(MissionDialog, true);
    }

    // ---- shell/GameView.cs

    public static ref GameView inst => ref Instance;
    public static ref Hero pHero => ref Hero;
    public static ref SceneObject terrianObj => ref Town;
    public static ref string strDeviceID => ref Hero.Current.Identity.strDeviceID!;
    public static ref bool Inst_Canvas => ref ArePanelsLoaded;
    public static ref float fGcCollectStrtTime => ref lastGarbageCollectionTime;
    public static void _Start() { }

    public SceneObject? CountDownCanvas => RunPanels.GetPanel(RunPanel.Countdown);
    public SceneObject? GlowImg => CountDownCanvas?.GetWidget("Glow");
    public int nReqLimitLifeCount = 25;
    public bool bFirstMissionFbAlert;

    /// <summary>Returns the platform for web services. They only know this one.</summary>
    public static int nGetCurrentPlatform() => (int)CurrentPlatform.Android;

    public static void tmpWriteData(string ObjName, string data) { }

    // ---- shell/display/BringBackDisplay.cs

    public static Text BB_Timer => BBCanvas.GetWidget<Text>("BB_Time");
    public static Text BB_HeroNameText => BBCanvas.GetWidget<Text>("BB_NickName");
    public static Text BB_MapDistance => BBCanvas.GetWidget<Text>("BB_MapDistanceText");
    public static Text BB_HeroLifePercent => BBCanvas.GetWidget<Text>("BB_HeroLifePercent");
    public static Text SeeMaptxt => BBCanvas.GetWidget<Text>("BringBackDemo/SeeMap");
    public static Text BBDemo_TapToContinueTxt => BBCanvas.GetWidget<Text>("GreyLay/TapToContinue");
    public static Text TalkingTxt => BBCanvas.GetWidget<Text>("TalkCloud/TalkTxt");
    public static Image BB_heroGreenBar => BBCanvas.GetWidget<Image>("BB_LifeBarHero");
    public static Image BB_heroRedBar => BBCanvas.GetWidget<Image>("BB_LifeBarHeroRed");
    public static Image BB_CollectionImg => BBCanvas.GetWidget<Image>("BB_Item");
    public static Image BB_Arrow => BBCanvas.GetWidget<Image>("BB_Arrow");
    public static Image BB_HeroineFace => BBCanvas.GetWidget<Image>("BB_HeroineFace");
    public static Image BB_MapCollection => BBCanvas.GetWidget<Image>("BB_CollectionItem");
    public static Image BB_HeroFace => BBCanvas.GetWidget<Image>("BB_HeroFace");
    public static Image BB_Tick => BBCanvas.GetWidget<Image>("BB_TickMark");
    public static Image TalkCloud => BBCanvas.GetWidget<Image>("TalkCloud");
    public static Widget BB_ItemRect => BB_MapCollection;
    public static Widget BB_heroineFaceRect => BB_HeroineFace;
    public static Widget BB_mapArrowRect => BB_Arrow;
    public static Image GreyLayForDemo => BBCanvas.GetWidget<Image>("GreyLay");
    public static Image ArrowPicForDemo => BBCanvas.GetWidget<Image>("ArrowPic");
    public static Image BringBackDemoBlue => BBCanvas.GetWidget<Image>("BringBackDemo");
    public static float BB_mapItem { get => Hero.SmallMap.GoalDegrees; set { } }
    public static float fBringBack_Alert_TotTime { get => BringBackDisplay.SpeechLength; set { } }
    public static ref float fBringBack_Alert_StrtTime => ref BringBackDisplay.MessageStartTime;
    public static ref float fBringBack_Alert_Alpha_StartTime => ref BringBackDisplay.MessageStartTime;
    public static ref float fBringBack_Demo__TaptoContinue_StartTime => ref BringBackDisplay.MessageStartTime;
    public static bool bBringBackAlert { get => BringBackDisplay.IsHeroineSpeaking; set => BringBackDisplay.IsHeroineSpeaking = value; }
    public static bool bBringBackAlert_Alpha { get => BringBackDisplay.IsSpeechFading; set => BringBackDisplay.IsSpeechFading = value; }
    public static bool bBringBackDemoTapToContinueAlert { get => BringBackDisplay.IsExplainingMap; set => BringBackDisplay.IsExplainingMap = value; }
    public static string sBringBackAlertText { get => TalkingTxt.Value; set => TalkingTxt.Value = value; }
    public static string sBringBackDemoText { get => SeeMaptxt.Value; set => SeeMaptxt.Value = value; }

    /// <summary>The direction of the goal on a circle, for a screen of 320 by 480 units.</summary>
    public static Rect rect_BB_DirMapEnemy
    {
        get
        {
            (float sin, float cos) = MathF.SinCos(Hero.fBB_DirMapAngle * SmallMap.RadiansPerDegreeOnMap);
            return new(LayoutUnits.ScaleX(25 * sin), LayoutUnits.ScaleY(25 * cos), 0, 0);
        }
        set { }
    }

    public void HS_BringBackDemoTapToCont() => BringBackDisplay.CloseMapExplanation();

    public static SceneObject BBCanvas => RunPanels.GetPanel(RunPanel.BringBack)!;
    public static Image BB_header => BBCanvas.GetWidget<Image>("BringbackHeader");
    public static Image BB_MapDock => BBCanvas.GetWidget<Image>("BB_MapDock");

    // ---- shell/display/CollectionDisplay.cs

    public static ref Text Single_CountVsTarget => ref CollectionDisplay.GetCurrent(1).GetText(0);
    public static ref Image Single_TargetImg => ref CollectionDisplay.GetCurrent(1).GetPicture(0);
    public static Text Double_CountVsTarget1 => CollectionDisplay.GetCurrent(2).GetText(0);
    public static Text Double_CountVsTarget2 => CollectionDisplay.GetCurrent(2).GetText(1);
    public static Text Triple_CountVsTarget1 => CollectionDisplay.GetCurrent(3).GetText(0);
    public static Text Triple_CountVsTarget2 => CollectionDisplay.GetCurrent(3).GetText(1);
    public static Text Triple_CountVsTarget3 => CollectionDisplay.GetCurrent(3).GetText(2);
    public static Image Double_TargetImg1 => CollectionDisplay.GetCurrent(2).GetPicture(0);
    public static Image Double_TargetImg2 => CollectionDisplay.GetCurrent(2).GetPicture(1);
    public static Image Triple_TargetImg1 => CollectionDisplay.GetCurrent(3).GetPicture(0);
    public static Image Triple_TargetImg2 => CollectionDisplay.GetCurrent(3).GetPicture(1);
    public static Image Triple_TargetImg3 => CollectionDisplay.GetCurrent(3).GetPicture(2);
    public static Image Double_Tick1 => CollectionDisplay.GetCurrent(2).GetTick(0);
    public static Image Double_Tick2 => CollectionDisplay.GetCurrent(2).GetTick(1);
    public static Image Triple_Tick1 => CollectionDisplay.GetCurrent(3).GetTick(0);
    public static Image Triple_Tick2 => CollectionDisplay.GetCurrent(3).GetTick(1);
    public static Image Triple_Tick3 => CollectionDisplay.GetCurrent(3).GetTick(2);

    /// <summary>The places of the counters for one, two and three kinds of items.</summary>
    public static ref Rect[] rect_MultipleCollectionItemImg => ref CalculateOnce(ref counterAreas, static () =>
    [
        new(80, 0, 52, 52), new(LayoutUnits.ScaleX(15), 0, 52, 52), new(LayoutUnits.ScaleX(185), 0, 52, 52),
        GetScaledRect(0, 0, 50, 42), GetScaledRect(113, 0, 50, 42), GetScaledRect(225, 0, 50, 42),
    ]);

    // The game calculates these areas from the size of the window whenever it needs them, so changing them has no effect.
    private static Rect[] counterAreas = null!;
    private static Rect energyBarArea, chaseHeaderArea;

    private static ref T CalculateOnce<T>(ref T value, Func<T> calculate)
    {
        if (ArePanelsLoaded && EqualityComparer<T>.Default.Equals(value, default)) value = calculate();
        return ref value;
    }

    private static Rect GetScaledRect(float x, float y, float width, float height) =>
        new(LayoutUnits.ScaleX(x), LayoutUnits.ScaleY(y), LayoutUnits.ScaleX(width), LayoutUnits.ScaleY(height));

    public static SceneObject Msn_SingleCollection => RunPanels.GetPanel(RunPanel.SingleCollection)!;
    public static SceneObject Msn_DoubleCollection => RunPanels.GetPanel(RunPanel.DoubleCollection)!;
    public static SceneObject Msn_TripleCollection => RunPanels.GetPanel(RunPanel.TripleCollection)!;

    // ---- shell/display/ChallengeDisplay.cs

    public static ref Text ChallengeCoinCount => ref ChallengeDisplay.Current.CoinText;
    public static ref Text ChallengeMsnCount => ref ChallengeDisplay.Current.ProgressText;
    public static ref Image ChallengeMsnImg => ref ChallengeDisplay.Current.Icon;

    public static SceneObject ChallengeMsnCanvas => RunPanels.GetPanel(RunPanel.Challenge)!;
    public static Image ChallengeMsnTag => ChallengeMsnCanvas.GetWidget<Image>("ChallengeTag");
    public static Image ChallengeCoinTintImg => ChallengeMsnCanvas.GetWidget<Image>("TintImage");
    public static Image ChallengeCoinImage => ChallengeMsnCanvas.GetWidget<Image>("CoinImage");

    // ---- shell/RunPanels.cs

    public static ref SceneObject PauseButtonCanvas => ref RunPanels.GetPanelReference(RunPanel.PauseButton);
    public static Button PauseBtnInGameScreen => PauseButtonCanvas.GetWidget<Button>("PauseBtn");
    public static ref SceneObject HandTapCanvas => ref RunPanels.GetPanelReference(RunPanel.MapHint);
    public static ref Widget HandTapParent => ref PanelComponent.OrUnused<MapScreen>(MapPanel).HandTapParent;
    public static ref SceneObject GameCanvas => ref RunPanels.GetPanelReference(RunPanel.Chase);

    // ---- shell/GestureHint.cs

    public static ref SceneObject TutorialHandTapCanvas => ref gestureHintPanel;

    public static int nArrowAnimType
    {
        get => (int)(GestureHint?.RequestedGesture ?? default);
        set => GestureHint?.RequestGesture((LessonGesture)value);
    }

    // ---- shell/PickupIcons.cs

    public static ref SceneObject PickupAnimCanvas => ref pickupIconPanel;

    // ---- run/GraphicsQuality.cs, rules/MissionRun.cs, shell/RunPanels.cs

    public static ref string pFps => ref Hero.Current.GraphicsQuality.pFps;
    public static ref string pSpdParams => ref Hero.Current.GraphicsQuality.pSpdParams;

    public static ref int nTimeValueForTimeBasedMsn
    {
        get
        {
            MissionType mission = Hero?.CurrentMissionType ?? MissionType.None;
            if (mission == MissionType.Word) return ref Hero!.WordMission.RemainingSeconds;
            if (mission == MissionType.BringBack) return ref Hero!.BringBackMission.RemainingSeconds;
            catchSecondsLeft = mission == MissionType.Catch ? Hero!.MissionRun.CatchSecondsLeft : 0;
            return ref catchSecondsLeft;
        }
    }

    private static int catchSecondsLeft; // calculated in each frame, so changing it has no effect

    public void draw_GameScreen() => RunPanels.GoalDisplay?.FrameStep();

    public static double nCountDownNum = 3;
    public static SceneObject count3 => RunPanels.GetPanel(RunPanel.Countdown)!.GetWidget("3");
    public static SceneObject count2 => RunPanels.GetPanel(RunPanel.Countdown)!.GetWidget("2");
    public static SceneObject count1 => RunPanels.GetPanel(RunPanel.Countdown)!.GetWidget("1");

    // ---- shell/display/EnergyLossDisplay.cs

    public static ref SceneObject EnergyReducingCanvas => ref energyLossPanel;
    public static ref SceneObject ReducedEnergyValue => ref EnergyLossDisplay.Current.GetValue(0);
    public static ref SceneObject TwoReducedEnergyValue => ref EnergyLossDisplay.Current.GetValue(1);
    public static ref SceneObject ThreeReducedEnergyValue => ref EnergyLossDisplay.Current.GetValue(2);
    public static ref ClipPlayer AnimEnergyValue1 => ref EnergyLossDisplay.Current.GetAnimation(0);
    public static ref ClipPlayer AnimEnergyValue2 => ref EnergyLossDisplay.Current.GetAnimation(1);
    public static ref ClipPlayer AnimEnergyValue3 => ref EnergyLossDisplay.Current.GetAnimation(2);
    public static ref string[] AnimationClipName => ref EnergyLossDisplay.Current.ClipNames;
    public static void ShowEnergyReducedValue(int Value, string BottleName) => EnergyLossDisplay.ShowLoss(Value, BottleName);
    public static void DestroyEnergyReducingCanvas() => EnergyLossDisplay?.Hide();

    public static void ShowEnergyCode(int value, string BottleName) => SetVisible(EnergyReducingCanvas, true);

    // ---- shell/display/PowerUpDisplay.cs

    public static ref Image SplPowerIcon1 => ref PowerUpDisplay.Current.GetIcon(0);
    public static ref Image SplPowerIcon2 => ref PowerUpDisplay.Current.GetIcon(1);
    public static ref Image SplPowerIcon3 => ref PowerUpDisplay.Current.GetIcon(2);
    public static ref Text SplPowerTimeText1 => ref PowerUpDisplay.Current.GetSecondsText(0);
    public static ref Text SplPowerTimeText2 => ref PowerUpDisplay.Current.GetSecondsText(1);
    public static ref Text SplPowerTimeText3 => ref PowerUpDisplay.Current.GetSecondsText(2);
    public static Widget SplPowerIcon1Rect => SplPowerIcon1;
    public static Widget SplPowerIcon2Rect => SplPowerIcon2;
    public static Widget SplPowerIcon3Rect => SplPowerIcon3;

    public static SceneObject SplPowerShowingCanvas => RunPanels.GetPanel(RunPanel.PowerUps)!;
    public static ref Rect rect_Game_ChaseHeader => ref CalculateOnce(ref chaseHeaderArea, static () => GetScaledRect(0, 0, 320, 42));

    // ---- shell/display/ChaseDisplay.cs

    public static ref Text headingTxt => ref ChaseDisplay.Current.GoalHeading;
    public static ref Text scoreTxt => ref ChaseDisplay.Current.GoalValue;
    public static ref Text nickNameTxt => ref ChaseDisplay.Current.HeroName;
    public static ref Text robberNameTxt => ref ChaseDisplay.Current.RobberName;
    public static ref Text lifebarHeroTxt => ref ChaseDisplay.Current.HeroPercentage;
    public static ref Text lifebarRobberTxt => ref ChaseDisplay.Current.RobberPercentage;
    public static ref Text distanceBetweenTxt => ref ChaseDisplay.Current.DistanceText;
    public static ref Text coinCount => ref ChaseDisplay.Current.CoinText;
    public static ref Text ChallengeCountTxt => ref ChaseDisplay.Current.ChallengeProgress;
    public static ref Image heroLifeBar => ref ChaseDisplay.Current.HeroBar;
    public static ref Image heroLifeRedBar => ref ChaseDisplay.Current.HeroRedBar;
    public static ref Image EnemyLifeBar => ref ChaseDisplay.Current.RobberBar;
    public static ref Image EnemyLifeRedBar => ref ChaseDisplay.Current.RobberRedBar;
    public static ref Image HeroFaceImg => ref ChaseDisplay.Current.HeroFace;
    public static ref Image EnemyFaceImg => ref ChaseDisplay.Current.RobberFace;
    public static ref Image ChallengeImg => ref ChaseDisplay.Current.ChallengeIcon;
    public static ref Image ChaseTintImg => ref ChaseDisplay.Current.CoinBackground;
    public static ref Image ChaseCoinImg => ref ChaseDisplay.Current.CoinIcon;
    public static Widget EnemyFace => EnemyFaceImg;
    public static ref float nHealth_hero => ref Hero.Current.Energy.LevelState;
    public static ref float nHelath_Enemy
    {
        get
        {
            displayedRobberEnergy = Hero?.Robber.EnergyLevel ?? 0;
            return ref displayedRobberEnergy;
        }
    }

    private static float displayedRobberEnergy; // updated in each frame, so changing it has no effect

    public static ref float fDirMapDist => ref Hero.Current.SmallMap.fDirMapDist;
    public static ref float enemyAngle => ref Hero.Current.SmallMap.enemyAngle;
    public static ref bool bLowEnergy_Hero => ref Hero.Current.Energy.IsBlinkingState;
    public static ref bool bLowEnergy_Enemy => ref Hero.Current.Robber.Pace.EnergyWarning.IsShown;
    public static ref bool bCatchMode_End => ref Hero.Current.MissionRun.LimitWarning.IsShown;
    public static ref float fLowEnergy_Hero_StrtTime => ref Hero.Current.Energy.BlinkingStartTimeState;
    public static ref float fLowEnergy_Enemy_StrtTime => ref Hero.Current.Robber.Pace.EnergyWarning.StartTime;
    public static ref float fCatchMode_StartTime => ref Hero.Current.MissionRun.LimitWarning.StartTime;
    public static ref Rect rect_HeroHealthBar => ref CalculateOnce(ref energyBarArea, static () => HeroEnergyBar.Area);

    public static bool bDirMapBlink;
    public static float fDirMapBlink_StartTime;

    // ---- shell/display/WordDisplay.cs

    public static SceneObject[] WordFindingPickupText => [.. WordDisplay.FlyingLetters, null!];
    public static Image WF_LifeBarHero => WordFindingCanvas.GetWidget<Image>("WF_LifeBarHero");
    public static Image WF_LifeBarHeroRed => WordFindingCanvas.GetWidget<Image>("WF_LifeBarHeroRed");
    public static Widget WordDocksParentRect => WordFindingCanvas.GetWidget<Widget>("WordDocksGroup");
    public static Text WF_HeroLifePercent => WordFindingCanvas.GetWidget<Text>("WF_HeroLifePercent");
    public static Text WF_NickName => WordFindingCanvas.GetWidget<Text>("WF_NickName");
    public static Text WF_TimeCount => WordFindingCanvas.GetWidget<Text>("WF_TimeCount");
    public static Image[] WordDocks => [.. Enumerable.Range(1, 7).Select(static i => WordFindingCanvas.GetWidget<Image>($"WordDocksGroup/WordDock{i}"))];
    public static Text[] YellowTextAry => [.. Enumerable.Range(0, 7).Select(WordDisplay.GetLetter)];

    public static SceneObject WordFindingCanvas => RunPanels.GetPanel(RunPanel.Word)!;
    public static Text WF_Heading => WordFindingCanvas.GetWidget<Text>("WF_Heading");
    public static Image WF_Header => WordFindingCanvas.GetWidget<Image>("WF_Header");
    public static Image wd1 => WordDocks[0];
    public static Image wd2 => WordDocks[1];
    public static Image wd3 => WordDocks[2];
    public static Image wd4 => WordDocks[3];
    public static Image wd5 => WordDocks[4];
    public static Image wd6 => WordDocks[5];
    public static Image wd7 => WordDocks[6];
    public static Text YellowWord1 => YellowTextAry[0];
    public static Text YellowWord2 => YellowTextAry[1];
    public static Text YellowWord3 => YellowTextAry[2];
    public static Text YellowWord4 => YellowTextAry[3];
    public static Text YellowWord5 => YellowTextAry[4];
    public static Text YellowWord6 => YellowTextAry[5];
    public static Text YellowWord7 => YellowTextAry[6];

    // ---- Drawing in immediate mode

    public static PictureDrawer pQel_Textures = new();
    public static TextDrawer pQel_Lable = new();

    private static readonly string[] fonts =
    [
        Constants.TitanOneFontPath, Constants.Font_Nunito, Constants.Font_Jellee_Roman, Constants.Font_nulshock,
        Constants.NunitoBoldFontPath, Constants.Font_TakeYour, Constants.Font_alpha_echo, Constants.Font_alpha_echo_1,
        Constants.Font_TTMasters, Constants.Font_chelaOne, Constants.Font_SevenSegment, Constants.Font_LemonR,
    ];

    public static void loadFonts()
    {
        pQel_Lable = new();
        foreach (string font in fonts) pQel_Lable.LoadFont(font);
    }

    // ---- social/boards/Leaderboard.cs

    public static ref SceneObject LeaderBoardCanvasAlert => ref LeaderboardDialog;
    public static ref GamesService pLeaderBoard => ref GamesService;
    public static int nGetMaxStagePointCheck
    {
        get => SaveData.GetInstance().Get(Constants.AllLeaguesWonKey, 0);
        set => SaveData.GetInstance().Set(Constants.AllLeaguesWonKey, value);
    }

    public static ref List<ScoreRow> pQEL_ScrollData_GameOver_Fb => ref Hero.Current.Leaderboards.Chase.ScrollData_Fb;
    public static ref List<ScoreRow> pQEL_ScrollData_GameOver_Topchase => ref Hero.Current.Leaderboards.Chase.ScrollData_Global;
    public static ref List<ScoreRow> pQEL_ScrollData_MC_FbFriends => ref Hero.Current.Leaderboards.Missions.ScrollData_Fb;
    public static ref List<ScoreRow> pQEL_ScrollData_MC_FbGlobal => ref Hero.Current.Leaderboards.Missions.ScrollData_Global;

    public static Picture[] tex = new Picture[6];
    public static bool[] feedElementLoading = [false, false, false, false, false, true];
    public static bool showLoading = true, showNetworkError, showFriendListError, showPartialLoading;
    public static float feedLoadingTime;
    public static int currentPage = 1, feedType, feedLeveld;
    public static string? feedString;
    public static bool bShowfeedStoryOnFirstMsnSuccess => Hero.IsInMission && Hero.Mission.StarCount == -1;
    public static bool canpostFeedStory, bDrawInvite_Chase, bDrawInvite_Mission, bCanGetScoreFrmInternet;
    public static float fLeaderBoard_Chase_LastUpdatedTime, fLeaderBoard_Mission_LastUpdatedTime, fLoadingTotTime = 30;
    public static Tween pAnim_permission = new();

    /// <summary>The open list beside the result of a chase (0 friends, 1 all players, 2 robbers) and of a mission (0 friends, 1 all players).</summary>
    public static int nGameoverScrollType => ChaseResultPanel?.FindInChildren<ResultLists>(includeHidden: true)?.OpenTabIndex ?? 0;
    public static int nMC_ScrollType => MissionResultPanel?.FindInChildren<ResultLists>(includeHidden: true)?.OpenTabIndex ?? 0;

    /// <summary>1 if there is no network connection to load the leaderboards, otherwise 0.</summary>
    public static int nLeaderBoard_Mission_DispState => Web.IsConnected ? 0 : 1;

    /// <summary>The number of robbers, out of ten, who are crossed out so far.</summary>
    public static int nCurBustedBadgeIdx => ChaseResultPanel?.GetWidget<RobberFaceAnimation>("AI_Faces").Chs_AI_FacesCaught.Count(static cross => cross.IsEnabled) ?? 0;

    /// <summary>Does nothing, because the leaderboards load their content themselves.</summary>
    public static Action<int> CallGetScoreFunction_Action { get => field ??= Instance.callGetScoreFunction; set; }
    public void callGetScoreFunction(int type) { }
    public static void getScoreFromInternet(int flag) { }

    /// <summary>Tells the player once that he isn't signed in, if signing in has taken more than two seconds.</summary>
    public void showGameCenterAlert()
    {
        if (GamesService is not { isGameCenterProcessed: false } board || CurrentScreen == GameScreen.InRun || Clock.SceneTime - board.gameCenterProcessStartTime <= 2) return;
        Toast.ShowText(Constants.PlayerNotSignedIn);
        board.isGameCenterProcessed = true;
    }

    // ---- social/friends/Friends.cs

    public static ref SceneObject AskFriendsCanvas => ref AskFriendsPanel;
    public static ref SceneObject FriendListCanvas => ref FriendListDialog;
    public static ref SceneObject AllShareAlert => ref InviteDialog;
    public static ref SceneObject MailBoxCanvas => ref MailBoxDialog;
    public static ref List<SelectableFriend> listAskSend => ref Hero.Current.Mail.listAskSend;
    public static ref List<SelectableFriend> listAskLife => ref PanelComponent.OrUnused<AskFriendsDialog>(AskFriendsPanel).listAskLife;
    public static ref double timeTorRefreshFBlistDict => ref Hero.Current.Friends.LastRefreshTime;
    public static ref Action<Action, Action, Action, Action> pRefreshFBlistAction => ref Hero.Current.Friends.RefreshHandler!;
    public static ref Action pGetCompleted => ref Hero.Current.Friends.LoadedHandler!;
    public static ref string Friends_askCoinCount => ref Hero.Current.Friends.Friends_askCoinCount;
    public static ref string Friends_ConnectCoinCount => ref Hero.Current.Friends.Friends_ConnectCoinCount;

    public static SceneObject SendLifeCanvas => field ??= new("SendLifeCanvas") { IsActive = false }; // unused, because friends send coins instead of lives
    public static List<SelectableFriend> listSendLife = [];
    public static Dictionary<string, FBFriendInfoList> fbList = [];
    public static Dictionary<string, Picture> userProfilePicDict = [];
    public static List<string> taggableFriendsString = [];
    public static List<string>? fbTagableFriends, feedTagkeys;
    public static bool bChaseFromMailBox, dMailBoxisLoading, bProcessDeleteAppReqCall, bRefreshCode, isFbFriendListCompleted;

    // ---- social/share/ShareRewards.cs

    public static void setSocialShareValues() => Hero.Current.ShareRewards.Load();
    public static void shareWhatsAppSucess() => Hero.Current.ShareRewards.OnShared(ShareChannel.WhatsApp);
    public static void shareTwitterSucess() => Hero.Current.ShareRewards.OnShared(ShareChannel.Twitter);
    public static void shareSMSSucess() => Hero.Current.ShareRewards.OnShared(ShareChannel.Message);
    public static void shareMailSucess() => Hero.Current.ShareRewards.OnShared(ShareChannel.Mail);

    private static ShareRewards.ShareState whatsappState => Hero.Current.ShareRewards.GetChannelState(ShareChannel.WhatsApp);
    private static ShareRewards.ShareState smsState => Hero.Current.ShareRewards.GetChannelState(ShareChannel.Message);
    private static ShareRewards.ShareState mailState => Hero.Current.ShareRewards.GetChannelState(ShareChannel.Mail);
    private static ShareRewards.ShareState twitterState => Hero.Current.ShareRewards.GetChannelState(ShareChannel.Twitter);

    // Whether the player can use a channel now.
    public static bool canwhatsappShare { get => whatsappState.IsAvailable; set => whatsappState.IsAvailable = value; }
    public static bool cansmsShare { get => smsState.IsAvailable; set => smsState.IsAvailable = value; }
    public static bool canmailShare { get => mailState.IsAvailable; set => mailState.IsAvailable = value; }
    public static bool cantwitterShare { get => twitterState.IsAvailable; set => twitterState.IsAvailable = value; }

    // 1 if the reward for the last share still has to be paid, otherwise 0.
    public static int isPendingwhatsappShare { get => whatsappState.IsRewardPending ? 1 : 0; set => whatsappState.IsRewardPending = value != 0; }
    public static int isPendingsmsShare { get => smsState.IsRewardPending ? 1 : 0; set => smsState.IsRewardPending = value != 0; }
    public static int isPendingmailShare { get => mailState.IsRewardPending ? 1 : 0; set => mailState.IsRewardPending = value != 0; }
    public static int isPendingtwitterShare { get => twitterState.IsRewardPending ? 1 : 0; set => twitterState.IsRewardPending = value != 0; }

    // The times of the last shares, in seconds since June 2017.
    public static long whatsappShareTime { get => (long)whatsappState.LastShareTime; set => whatsappState.LastShareTime = value; }
    public static long smsShareTime { get => (long)smsState.LastShareTime; set => smsState.LastShareTime = value; }
    public static long mailShareTime { get => (long)mailState.LastShareTime; set => mailState.LastShareTime = value; }
    public static long twitterShareTime { get => (long)twitterState.LastShareTime; set => twitterState.LastShareTime = value; }

    // ---- social/share/Invitations.cs

    public static ref string sShareLink => ref Hero.Current.Invitations.sShareLink;
    public static ref string shareTitle => ref Hero.Current.Invitations.shareTitle;
    public static ref string shareMsg => ref Hero.Current.Invitations.shareMsg;
    public static ref string mailShareUrl => ref Hero.Current.Invitations.mailShareUrl;
    private static ref (bool IsRewardPending, float Time) facebookShare => ref Hero.Current.ShareRewards.FacebookShare;
    private static ref (bool IsRewardPending, float Time) instagramShare => ref Hero.Current.ShareRewards.InstagramShare;

    public static int isPendingfbShare { get => facebookShare.IsRewardPending ? 1 : 0; set => facebookShare.IsRewardPending = value != 0; }
    public static int isPendinginstaShare { get => instagramShare.IsRewardPending ? 1 : 0; set => instagramShare.IsRewardPending = value != 0; }
    public static ref float fbShareTime => ref facebookShare.Time;
    public static ref float instaShareTime => ref instagramShare.Time;

    private TextSharing sharing = new();
    public ref TextSharing pSocialShare => ref sharing;

    public static bool canfbShare, caninstaShare, bLikeReGamePage;

    public static string whatappShareUrl
    {
        get => field ?? (sShareLink == Server.GetPageLink($"{ServerPaths.InstallPage}?{Hero.Identity.PlayerId}") ? Server.GetPageLink(ServerPaths.SharePage + "?type=0") : sShareLink);
        set;
    }

    public static string twitterShareUrl { get => field ?? installLink; set; }
    public static string smsShareUrl { get => field ?? installLink; set; }
    private static string installLink => Hero.Current.RemoteSettings.GetText("share_link") is { Length: > 0 } told ? told : Server.GetPageLink(ServerPaths.InstallPage);

    public static void AssignShareUrl(string link) => whatappShareUrl = twitterShareUrl = smsShareUrl = link;

    // ---- foundation/RandomNumbers.cs

    public static int RandomValueGen(int min, int max) => RandomNumbers.Next(min, max);
    public static float RandomValueGen(float min, float max) => RandomNumbers.Next(min, max);
    public static int RandomValueGen_Obj(int min, int max, SeededRandom? sharedStream, string name) =>
        RandomNumbers.GetGenerator(sharedStream, name).Next(min, max);

    public static float RandomValueGen_Obj(double min, double max, SeededRandom? sharedStream, string name) =>
        (float)(min + (max - min) * RandomNumbers.GetGenerator(sharedStream, name).NextDouble());

    public void postScoreURL_New(int GameType, int CurrentScore, string pathTrace) =>
        Hero.Leaderboards.postScoreURL_New(GameType, CurrentScore, pathTrace);
    public void getLeaderBoardData(int GameType, int CurrentScore, string pathTrace) =>
        Hero.Leaderboards.getLeaderBoardData(GameType, CurrentScore, pathTrace);
    public IEnumerator<Wait> GetDataFromURL(int _Method, string _URL, Dictionary<string, string> _DataToAdd, string gameType, string pathTrace) =>
        Hero.Leaderboards.GetDataFromURL(_Method, _URL, _DataToAdd, gameType, pathTrace);

    // ---- social/web/PlayerIdentity.cs

    public static string getDeviceID() => PlayerIdentity.getDeviceID();
    public static string generateShareID_New(int NumofDigit) => PlayerIdentity.CreateFriendCode();
    public static string getShareCode(int digits, long nCrc) => FriendCode.Encode(digits, nCrc);
    public static void generateDefaultName() => Hero.Current.Identity.CreateDefaultName();
    public static long CRC(string str) => Checksum.Compute(str);
}
