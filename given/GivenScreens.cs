using System.Globalization;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine;
using Wire;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;
using static Game.RunTimeConversion;

namespace Game;

public static class GivenScreens
{
    private static RaceManager RaceManager => PelloranGame.CurrentOrUnused.RaceManager;
    private static void ReadRemoteChaseFactors() =>
        PelloranGame.CurrentOrUnused.Levels.RemoteDifficulty.ReadChaseFactors(PelloranGame.CurrentOrUnused.Online.RemoteSettings.GetText("chase_factor"));

    private static void ReadRemoteDifficultySteps() =>
        PelloranGame.CurrentOrUnused.Levels.RemoteDifficulty.ReadDifficultySteps(PelloranGame.CurrentOrUnused.Online.RemoteSettings.GetText("mission_difficulty"));

    private static PauseDialogControl PauseDialogControl => PelloranGame.CurrentOrUnused.Screens.PauseDialogControl;
    private static RunStarter RunStarter => PelloranGame.CurrentOrUnused.RunStarter;
    private static Screens Screens => PelloranGame.CurrentOrUnused.Screens;

    // Before the panel is loaded, programs get a bar without widgets.
    private static readonly EnergyBar unusedEnergyBar = (EnergyBar)RuntimeHelpers.GetUninitializedObject(typeof(EnergyBar));
    private static ChaseDisplay ChaseDisplay => UnusedComponents.OrUnused<ChaseDisplay>(RunPanels.FindPanel(RunPanel.Chase));
    private static BringBackDisplay BringBackDisplay => UnusedComponents.OrUnused<BringBackDisplay>(RunPanels.FindPanel(RunPanel.BringBack));
    private static EnergyBar HeroEnergyBar => Private.heroEnergyBar(ChaseDisplay) ?? unusedEnergyBar;
    private static EnergyBar RobberEnergyBar => Private.robberEnergyBar(ChaseDisplay) ?? unusedEnergyBar;

    extension(Screens view)
    {
        // ---- profile/AchievementAnnouncements.cs

        public static ref Text? A_DescriptionTxt => ref Private.description(UnusedComponents.PanelOrUnused<AchievementDialog>())!;
        public static void start_AchievementAlert(string achievement_name) => PelloranGame.CurrentOrUnused.Profile.AchievementAnnouncements.Add(AchievementType.None, achievement_name);

        // ---- screens/Screens.cs, Screens.Panels.cs

        internal static ref SceneObject GetPanelReference<T>() where T : PanelComponent =>
            ref CollectionsMarshal.GetValueRefOrAddDefault(Screens.PanelsByComponentType, typeof(T), out _)!;

        public static ref SceneObject NoMoreLivesCanvas => ref Screens.GetPanelReference<LivesDialog>();
        public static ref SceneObject PauseAlertCanvas => ref Screens.GetPanelReference<PauseDialog>();
        public static ref SceneObject MissionInfoCanvas => ref Screens.GetPanelReference<MissionGoalDialog>();
        public static ref SceneObject SaveMeAlertCanvas => ref Screens.GetPanelReference<ReviveOfferDialog>();
        public static ref SceneObject MissionEndCanvas => ref Screens.GetPanelReference<MissionResultScreen>();
        public static ref SceneObject ChaseEndCanvas => ref Screens.GetPanelReference<ChaseResultScreen>();
        public static ref SceneObject ChaseTapToContinue => ref Screens.GetPanelReference<RobberCaughtScreen>();
        public static ref SceneObject DistanceExceedCanvas => ref Screens.GetPanelReference<LossReasonPanel>();
        public static ref SceneObject RateItAlertCanvas => ref Screens.GetPanelReference<RatingDialog>();
        public static ref SceneObject GameEndAlertCanvas => ref Screens.GetPanelReference<ActivitySuggestionDialog>();
        public static ref SceneObject GameEndTypeInappCanvas => ref Screens.GetPanelReference<UpgradeSuggestionDialog>();
        public static ref SceneObject AchievementAlertCanvas => ref Screens.GetPanelReference<AchievementDialog>();
        public static ref GreetingScreen pStartUpAlert
        {
            get
            {
                greetingScreen = Screens.FindPanel<GreetingScreen>()!;
                return ref greetingScreen;
            }
        }
        public static ref RatingRequest pRateit => ref Screens.RatingRequest;
        public static ref Tween pAnim_MissionCompleted_star1 => ref Private.startAcceleration(PelloranGame.CurrentOrUnused.Run.Speed);
        public static ref Tween pAnim_MissionCompleted_star3 => ref pAnim_MissionCompleted_star3;
        public static ref bool bShowMissionTapToContinue
        {
            get
            {
                FrameSteps.Start();
                if (runOfRequestedTap != PelloranGame.Current?.Run) (runOfRequestedTap, isTapRequested) = (PelloranGame.Current?.Run, false);
                return ref isTapRequested;
            }
        }
        public static float tapToContinueTime { get => ToSceneTime(Private.lastChaseContinuedTime(PelloranGame.CurrentOrUnused.Run.BagReturn)); set => Private.lastChaseContinuedTime(PelloranGame.CurrentOrUnused.Run.BagReturn) = ToRunTime(value); }
        public static ref string MissionInfo => ref Private.Text(PelloranGame.CurrentOrUnused.Screens.GoalDescription);
        public static ref string pMissionInfo_TextureName => ref Private.picturePath(PelloranGame.CurrentOrUnused.Screens.GoalDescription);
        public static ref bool bAchievementAlert => ref Private.IsAnyPending(PelloranGame.CurrentOrUnused.Profile.AchievementAnnouncements);
        public static ref bool bUpdateAlertOnce => ref Private.canRecommendGameUpdate(RaceLobbyScreen.Lobby);
        public static ref bool bGameUpdateAlert => ref ExternalControl.IsUpdateDialogOpen;
        public static ref bool bInappAlert => ref ExternalControl.IsOfferOpen;
        public static string sAlertText
        {
            get => PelloranGame.Current is null ? null! : PelloranGame.Current.Run.RunEnd.LossReason?.Text ?? " Time's Up ";
            set => Private.LossReason(PelloranGame.CurrentOrUnused.Run.RunEnd) = value == Texts.OutOfEnergy ? LossReason.OutOfEnergy : new(() => value);
        }
        public static bool bOutOfEnergyTextAlert
        {
            get => PelloranGame.CurrentOrUnused.Run.LossStage == LossStage.ReasonShown;
            set => PelloranGame.CurrentOrUnused.Run.SetLossStage(value, LossStage.ReasonShown, LossStage.Initial);
        }
        public static ref float fSaveMeTextFillingCurTime =>
            ref Private.secondsSinceOffer(UnusedComponents.PanelOrUnused<ReviveOfferDialog>());
        public static ref double GOAlertLastShownTime => ref Private.lastActivitySuggestionTime(Screens.Suggestions);
        public static int nGameOverTypeInappIndex
        {
            get => Private.hasRunOutOfEnergyInLastRun(Screens.Suggestions) ? 1 : 0;
            set => Private.hasRunOutOfEnergyInLastRun(Screens.Suggestions) = value != 0;
        }
        public static ref int GameOverTypeInappLastShownTym => ref Private.lastUpgradeSuggestionTime(Screens.Suggestions);
        public static ref int nChaseRetryCountOnEveryLaunch => ref Private.chaseRetryCount(Screens.Suggestions);

        public static SceneObject RetrieveDataAlertCanvas =>
            RetrieveDataAlertCanvas ??= Screens.LoadPanel("RetrieveDataRedirectAlert", "RetrieveDataRedirectAlert1");
        public static ref bool bAbortAlert => ref bAbortAlert;
        public static ref bool bAppNotInstalledAlert => ref bAppNotInstalledAlert;
        public static ref bool bChaseLockedAlert => ref bChaseLockedAlert;
        public static ref int nSizeAlertText => ref nSizeAlertText;
        public static ref int nSizeOutOfEnergy => ref nSizeOutOfEnergy;
        public static ref int nSizeTimeUp => ref nSizeTimeUp;
        public static ref int nSizeDistanceExceeded => ref nSizeDistanceExceeded;

        // Both messages appear when a run ends.
        public static float fChaseLockAlert_StartTime => Screens.fOutOfEnergyTextAlert_StrtTime;
        public static float fOutOfEnergyTextAlert_StrtTime =>
            PelloranGame.Current is { Run.IsOver: true } ? (float)ToSceneTime(PelloranGame.Current.Run.StartTime + PelloranGame.Current.Run.ElapsedRunSeconds) : 0;

        public static Text AchievementTitleTxt => Screens.AchievementDialog.Object.GetWidget<Text>("ParentObj/AchievementBg/AchievementTitle");
        public static int nAlertWin => GreetingScreen.CurrentAlert;

        // ---- screens/dialogs/Suggestions.cs

        public static SceneObject? LuckyWheelAlertOBJ => Screens.ActivitySuggestionDialog.Object.GetWidget("MasterObj/LuckyWheel");
        public static SceneObject? DailyChallAlertOBJ => Screens.ActivitySuggestionDialog.Object.GetWidget("MasterObj/DailyChallenges");
        public static SceneObject? OffersAlertOBJ => Screens.ActivitySuggestionDialog.Object.GetWidget("MasterObj/Offers");
        public static SceneObject? MultiplayerAlertOBJ => Screens.ActivitySuggestionDialog.Object.GetWidget("MasterObj/Races");
        public static void ShowGameEndAlert(int AlertID) => Screens.ActivitySuggestionDialog.Open((SuggestedActivity)AlertID);
        public void CloseGameEndAlert() => ButtonHandler.Call(Screens.ActivitySuggestionDialog.Close);
        public static void ShowGameOverTypeInappAlert() => Screens.Suggestions.SuggestUpgrade(PelloranGame.Current.Run);

        // ---- screens/results/ResultScreenCharacters.cs

        public static ref SceneObject pOnGUI_3dObj_Camera => ref Private.cameraObject(Screens.ResultScreenCharacters)!;
        public static ref SceneObject[] pOnGui_3dObj_Hero => ref Private.figures(Screens.ResultScreenCharacters)!;
        public static ref bool is3dObjNeeded => ref Private.areFiguresCreated(Screens.ResultScreenCharacters);
        public static void Instantiate_3DGUIcharacters() => Screens.ResultScreenCharacters.CreateFiguresAndPanels();

        // ---- run/HeroRevive.cs

        public static void UsekeyButEvent(bool bKey) => PelloranGame.Current.Run.Revive.BeginRevive(bKey);
        public static void surviveCloseButEvents() => PelloranGame.Current?.Run.MakeLossFinal();

        // ---- screens/dialogs/GreetingDialogs.cs

        public static ref SceneObject StartupAlertCanvas => ref Screens.GetPanelReference<GreetingScreen>();
        public static bool CanShowStartUpAlerts() => GreetingDialogs.TryStartGreetingCooldown(PelloranGame.Current.Online.Adverts);
        public static int Select_startupAlertWinType() => (int)GreetingDialogs.ChooseGreeting(PelloranGame.Current.Online);

        // ---- profile/Lives.cs, screens/dialogs/LivesDialog.cs and

        public static bool canPlayGameUsingLife() => Wallet.Lives.HasLife;
        public static void NoMoLiveAlertScreen() => Game.LivesDialog.Open();

        public static bool bNoMoreLiveAlert => Screens.FindPanel<LivesDialog>() is { IsVisible: true };

        // ---- screens/shop/LuckyWheel.cs, profile/WheelSpins.cs and

        public static ref LuckyWheel pLuckyWheel => ref Screens.LuckyWheel;
        public static ref bool bLuckyWheel => ref Private.IsOpen((Screens.LuckyWheel ?? UnusedComponents.OrUnused<LuckyWheel>(null)));
        public static ref bool bLuckywheelAddingAnimEnabled => ref Private.IsFreeSpinAnnounced(PelloranGame.CurrentOrUnused.Profile.WheelSpins);
        public static ref Tween pAnim_NoSpin => ref Private.coinCountAnimation(PelloranGame.CurrentOrUnused.Online.CoinDoubling);
        public static void LuckyWheel_Setup(bool bShow)
        {
            if (bShow) Screens.LuckyWheel.Show();
            else Screens.LuckyWheel.Hide();
        }
        public static ref float fLuckyWheel_HandTap_StrtTime => ref fLuckyWheel_HandTap_StrtTime;

        // ---- profile/OwnedUpgrades.cs

        /// <summary>The amount that was missing at the last call of <see cref="canUpgrade"/>, and its currency.</summary>
        public static ref string sUpgradeAlertItemCount => ref sUpgradeAlertItemCount;
        public static ref string sUpgradeAlertItemName => ref sUpgradeAlertItemName;

        public static bool canUpgrade(int idx)
        {
            if (Upgrade.All.ElementAtOrDefault(idx) is { } upgrade && Private.levelsByKind(PelloranGame.Current.Profile.OwnedUpgrades)[idx] < upgrade.LevelCount)
            {
                int price = upgrade.GetNextLevelPrice(Private.levelsByKind(PelloranGame.Current.Profile.OwnedUpgrades)[idx]);
                Screens.sUpgradeAlertItemCount = Wallet.GetMissingAmount(upgrade.Currency, price).ToString(CultureInfo.InvariantCulture);
                Screens.sUpgradeAlertItemName = upgrade.Currency switch { Currency.Coin => "Coins", Currency.Key => "Keys", _ => "Lives" };
            }
            return PelloranGame.Current.Profile.OwnedUpgrades.canUpgrade(idx);
        }

        // ---- screens/shop/ShopScreen.cs

        public static ref SceneObject ShopScreenCanvas => ref Screens.GetPanelReference<ShopScreen>();
        public static ref bool bPurchaseWindow_LifeAdd => ref bPurchaseWindow_LifeAdd;
        public static ref bool bPurchaseWindow_KeyAdd => ref bPurchaseWindow_KeyAdd;
        public static ref bool bPurchaseWindow_coinAdd => ref bPurchaseWindow_coinAdd;
        public static ref int nPurchaseWindow_Anim_Life_Src => ref nPurchaseWindow_Anim_Life_Src;
        public static ref int nPurchaseWindow_Anim_Life_Des => ref nPurchaseWindow_Anim_Life_Des;
        public static ref int nPurchaseWindow_Anim_Key_Src => ref nPurchaseWindow_Anim_Key_Src;
        public static ref int nPurchaseWindow_Anim_Key_Des => ref nPurchaseWindow_Anim_Key_Des;
        public static ref int nPurchaseWindow_Anim_Coin_Src => ref nPurchaseWindow_Anim_Coin_Src;
        public static ref int nPurchaseWindow_Anim_Coin_Des => ref nPurchaseWindow_Anim_Coin_Des;

        // ---- levels/DailyChallengeList.cs

        public static ref SceneObject DailyChallengeScreenCanvas => ref Screens.GetPanelReference<DailyChallengesScreen>();
        public static bool bDailyChallenge
        {
            get => PelloranGame.CurrentOrUnused.IsDailyChallengeState;
            set => PelloranGame.CurrentOrUnused.IsDailyChallengeState = value;
        }
        public static ref int nDailyChallengeCurIndex => ref Private.LastPlayedChallengeIndex(PelloranGame.CurrentOrUnused.Levels.DailyChallenges);

        /// <summary>The number of daily challenges, including the next one. It is calculated from the list, so setting it has no effect.</summary>
        public static int nDailyChallengeCount { get => PelloranGame.Current is { } game ? game.Levels.DailyChallenges.All.Count + 1 : 0; set { } }
        public static ref int nDailyChallenge_GiftIdx => ref nDailyChallenge_GiftIdx;

        // ---- levels/RemoteDifficulty.cs

        public static void AssignChaseDiffFactorFromRemote() => ReadRemoteChaseFactors();
        public static void AssignMissionDiffFactorFromRemote() => ReadRemoteDifficultySteps();

        public static void AssignChaseDiffFactorFromRemoteConfig() => ReadRemoteChaseFactors();
        public static void AssignChaseDiffFactorFromFirebase() => ReadRemoteChaseFactors();
        public static void AssignMissionDiffFactorFromFirebase() => ReadRemoteDifficultySteps();

        // ---- placement/RequestedThrowables.cs

        public static ref int nBottleTypeIndex => ref Private.BottleKindIndex(PelloranGame.CurrentOrUnused.Run.RequestedThrowables);
        public static ref int nBallTypeIndex => ref Private.BallKindIndex(PelloranGame.CurrentOrUnused.Run.RequestedThrowables);
        public static ref bool bChooseMissionBasedBottleType => ref Private.HasOnlyRequestedBottles(PelloranGame.CurrentOrUnused.Run.RequestedThrowables);
        public static ref bool bChooseMissionBasedBallType => ref Private.hasOnlyRequestedBalls(PelloranGame.CurrentOrUnused.Run.RequestedThrowables);

        /// <summary>The mission text for each kind of bottle. There are ten texts, and the last three are empty.</summary>
        public static string[] ThrowObjectType => [.. RequestedThrowables.BottleGoalTexts, "", "", ""];

        // ---- screens/Screens.cs

        public static RaceManager pMultiplayerManager => RaceManager;

        // ---- screens/race/RaceManager.cs

        public static ref RaceController pMP_timer => ref Private.controller(RaceManager)!;
        public static ref SceneObject CanMultiPlayerGameQuitCanvas => ref Screens.GetPanelReference<QuitRaceDialog>();
        public static int nMP_ModeGameType { get => RaceManager.ChosenKind; set => RaceManager.ChosenKind = value; }
        public static int MP_ModeProbData() => RaceManager.RaceChoice.ChooseLevelNumber();
        public static void MP_updateGameOverLevelData()
        {
            RaceManager.PlayerLeague.SaveReward();
            RaceManager.GlobalLeaderboard.ReportTotalPoints();
            RaceManager.Lobby.OnRewardPaid();
            RaceManager.ResultScreen.OnRewardPaid();
        }

        public static void MultiplayerGameoverEvent(int nScore, int type) =>
            RaceManager.FinishRace(nScore == -1 ? null : nScore, (RaceEndReason)type);
        public static void resetHeroAndAIPlayer()
        {
            PelloranGame.Current.ForgetGivenKind();
            Screens.ResetTownSquare();
            PelloranGame.Current.nAIPlayerIndex = -1;
        }

        // ---- screens/race/RaceSettings.cs

        public static ref int[] nArrModeProb => ref Private.lastValidRaceKindChances(RaceSettings.Current);
        public static int nMp_ButtonState { get => RaceSettings.Current.ButtonState; set => RaceSettings.Current.ButtonState = value; }
        public static int nMp_VersionCtrl { get => RaceSettings.Current.VersionControl; set => RaceSettings.Current.VersionControl = value; }
        public static ref int nMP_FreeTrialcount => ref Private.InitialFreeRaceCount(RaceSettings.Current);
        public static ref string sMP_RoomProb => ref Private.roomSizeChancesSetting(RaceSettings.Current);
        public static ref string sMP_GameTimeProb => ref Private.raceDurationChancesSetting(RaceSettings.Current);
        public static ref string sMP_GameTime => ref Private.raceDurationsSetting(RaceSettings.Current);
        public static ref string sMp_LeagueCoin => ref Private.entryFeesSetting(RaceSettings.Current);
        public static ref string sMp_RoomWaitingTime => ref Private.roomWaitingSecondsSetting(RaceSettings.Current);
        public static ref string sMastercheckTime => ref Private.roomHeartbeatSecondsSetting(RaceSettings.Current);
        public static ref string sMP_Coin_GameTime => ref Private.coinRaceDurationsSetting(RaceSettings.Current);
        public static ref string sMp_ModeProbData => ref Private.raceKindChancesSetting(RaceSettings.Current);
        public static ref string sMp_BtnPlacements_Prob => ref Private.lobbySideButtonChancesSetting(RaceSettings.Current);
        public static ref string sMp_FirebaseGameVersion => ref Private.latestGameVersion(RaceSettings.Current);
        public static ref string sMpGameVersion => ref Private.installedGameVersion(RaceSettings.Current);
        public static ref MP_ScoreManager scoreManger => ref scoreManger;
        public static ref SceneObject? MP_GOver_LevelImage => ref MP_GOver_LevelImage;
        public static ref SceneObject? LeagueImage => ref LeagueImage;
        public static ref string[] sMultiplayerStatus => ref sMultiplayerStatus;
        public static ref bool bNetWorkConnection => ref bNetWorkConnection;
        public static ref bool bMP_GameOverFinishedBtnClick => ref bMP_GameOverFinishedBtnClick;
        public static ref bool bPlayerMoveGOverAnim => ref bPlayerMoveGOverAnim;
        public static ref bool bLevelProgress => ref bLevelProgress;
        public static ref bool bStageProgress => ref bStageProgress;
        public static ref float nProgressfillSize_Level => ref nProgressfillSize_Level;
        public static ref float nProgressfillSize_Stage => ref nProgressfillSize_Stage;
        public static ref float waitTime => ref waitTime;
        public static ref int nCurrentStage => ref nCurrentStage;
        public static ref int nTimeInter => ref nTimeInter;

        /// <summary>The version that races require, split into its numbers.</summary>
        public static int[] nFireBaseGameVersionArray => [.. NumbersOf(Screens.sMp_FirebaseGameVersion)];
        public static int[] nRemoteGameVersionArray => Screens.nFireBaseGameVersionArray;
        public static int[] nMpGameVersionArray =>
            [.. Screens.nFireBaseGameVersionArray.Select(static (_, place) => NumbersOf(Screens.sMpGameVersion).ElementAtOrDefault(place))];

        // ---- screens/race/lobby/EntryFeeAnimation.cs

        public static ref bool bDecreaseCoinAnim => ref Private.isRunning(EntryFeeAnimation);
        public static ref float fDecreaseCoinTime => ref Private.elapsedSeconds(EntryFeeAnimation);
        public static ref float fDecreaseCoinTotTime => ref Private.durationSeconds(EntryFeeAnimation);
        public static ref float nTempCoinCount => ref Private.displayedCoinCount(EntryFeeAnimation);
        public static ref int nReduceCoin => ref Private.coinCountAfter(EntryFeeAnimation);
        public static ref int nTotalCoin => ref Private.coinCountBefore(EntryFeeAnimation);
        public static void DecreaseCoinAnim() => EntryFeeAnimation.Update(RaceLobbyScreen.txtCoinCount);

        /// <summary>Starts the animation, which always takes a second. <paramref name="fAnimTime"/> has no effect.</summary>
        public static void Set_DecreaseCoinAnim(int nTotalCount, int nReducecount, float fAnimTime) =>
            EntryFeeAnimation.Start(nTotalCount, nReducecount);

        /// <summary>The object that flies over the lobby. It moves by itself.</summary>
        public static RewardAnimation? pCollectionAnim => RaceManager?.Lobby?.CoinAnimation;

        // ---- screens/race/lobby/LeagueProgressDisplay.cs

        public static void updateLevelProgress() => RaceManager.Lobby.drawLevProgress();
        public static void updateStageProgress() => RaceManager.Lobby.drawLeagueProgress();

        // ---- race/League.cs, PlayerLeague.EntryFee.cs

        public static int Calc_MP_TotalPoints() => League.GetTotalPoints(RaceManager.PlayerLeague.LeagueProgress);
        public static void Decrease_Coin_SavePref() => RaceManager.PlayerLeague.PayEntryFee();

        // ---- screens/race/GlobalRaceLeaderboard.cs

        public static void Startup_Leaderboard_FetchData() => RaceManager.GlobalLeaderboard.LoadOnFirstVisit();
        public static void MP_LeaderBoardPointCalc() => RaceManager.GlobalLeaderboard.ReportTotalPoints();
        public static void Leaderboard_FetchData() => RaceManager.GlobalLeaderboard.Load();
        public static void Leaderboard_FetchData_Completed() => RaceManager.GlobalLeaderboard.OnLeaderboardLoaded();

        // ---- screens/race/run/QuitRaceDialog.cs

        public static void MP_PauseEvent() => Screens.Pause();
        public static void MP_ResumeButtonEvents() => Screens.QuitRaceDialog.Resume();

        // ---- screens/race/result/LeaveResultDialog.cs

        public static ref bool bMP_ExitAlertClicked => ref hasConfirmedLeavingResult;
        public static void canvas_MP_ExitAlert_Yes() => ButtonHandler.Call(RaceManager.MP_ExitAlert_canvas.Get<LeaveResultDialog>()!.ConfirmLeaving);
        public static void canvas_MP_ExitAlert_No() => ButtonHandler.Call(RaceManager.MP_ExitAlert_canvas.Get<LeaveResultDialog>()!.CancelLeaving);

        public static void MP_ConnectionLostButtonEvents() => PelloranGame.Current.Run.PauseControl.SetRunAndSoundsPaused(true);
        public static void MP_CloseNoInternetAlert() => ButtonHandler.CallToClose(Screens.NoInternetDialog.Close);

        // ---- screens/race/run/RaceDisplay.cs

        public static ref SceneObject[] MP_WordFindingPickupText =>
            ref (RaceManager.Display is { } display ? ref Private.flyingLetters(display) : ref noLetters);
        public static void MP_draw_GameScreen() => RaceManager.Display.Update();

        // ---- screens/race/lobby/RaceLobbyScreen.cs

        public static void MultiplayerButtonEvent() => RaceManager.Lobby.Open();
        public static void canvas_Multiplayer_PlayEvent() => ButtonHandler.Call(RaceManager.Lobby.PlayRace);
        public static void MultiplayerPlayBtn_Event() => RaceManager.Lobby.SearchRace();
        public static void canvas_Multiplayer_CancelEvent() => ButtonHandler.Call(RaceManager.Lobby.CancelSearch);
        public static void canvas_MP_NotEnoughAlert_StoreEvent() => ButtonHandler.Call(RaceManager.Lobby.OpenShopForCoins);
        public static void canvas_MP_NotEnoughAlert_LaterEvent() => ButtonHandler.CallToClose(RaceManager.Lobby.CloseNotEnoughCoinsDialog);
        public static void Decrease_Coin(int count)
        {
            SceneObject panel = Screens.IsRaceResultShown ? RaceManager.MP_GameOver_canvas : RaceManager.MP_Leaderboard_canvas;
            if (panel.IsActive) panel.GetWidget<Text>("TopBar/Image_coin/count").Value = $"{Wallet.GetAmount(Currency.Coin) - count}";
        }

        public static void canvas_MultiplayerBackButtonEvent() => RaceManager.Lobby.LeaveLobby();
        public static void MultiplayerBackButtonEvent() => RaceManager.Lobby.GoHome();
        public static void GameInterfaceBackButtonEvent() => RaceManager.Lobby.GoHome();
        public static void canvas_MP_InterfaceBackBtnEvent() => RaceManager.Lobby.GoHome();
        public static void MP_ClearData()
        {
            Private.Close(RaceManager.Lobby);
            RaceManager.setGameCanvas(false);
            RaceManager.Lobby.Hide();
        }

        // ---- screens/race/run/RaceRun.cs

        public static int getMP_MissionType(int buttonID) => (int)PelloranGame.Current.Levels.LevelSequence.GetRaceMissionType(buttonID);
        public static void MP_mission_ButtonEvents(int buttonID) => RunStarter.StartRaceLevel(buttonID);
        public static void AddCoinsToPref() => PelloranGame.Current.Run.Score.PayRaceCoins();

        // ---- screens/race/result/RaceResultScreen.cs

        public static void GameInterfaceButtonEvent() => RaceResultScreen.OpenLobby();
        public static void canvas_MultiplayerGameoverBackButtonEvent() => RaceManager.ResultScreen.ReturnToLobby();
        public static void canvas_GameOver_PlayEvent() => ButtonHandler.Call(RaceManager.ResultScreen.PlayAgain);
        public static void MP_GameoverPlayEvent() => RaceManager.ResultScreen.PlayAgain();
        public static void MP_RewardCoinAnim() => Private.ShowRewardCoins(RaceManager.ResultScreen);
        public void MP_Gameover_AddCoinRewardAnim() => Private.ShowNextRewardCoin(RaceManager.ResultScreen);

        public static void MP_FreeBtnEvent()
        {
            if (Screens.IsRaceResultShown) ButtonHandler.Call(RaceManager.ResultScreen.OpenFreeRewards);
            else ButtonHandler.Call(RaceManager.Lobby.OpenFreeRewards);
        }

        public static void canvas_MenuBtnEvent()
        {
            if (Screens.IsRaceResultShown) ButtonHandler.Call(RaceManager.ResultScreen.OpenCharacterMenu);
            else ButtonHandler.Call(RaceManager.Lobby.OpenCharacterMenu);
        }

        public void finalScoreUpdate() => Private.ReadRacerStatesFromRoom(RaceManager.Standings);

        /// <summary>Lets a coin fly up to the counter at the top of the screen.</summary>
        public static void MP_Interface_AddCoinAnim()
        {
            if (Screens.CurrentScreenProperties.IsRaceScreen) RaceResultScreen.ShowFlyingCoin(new(251, 430, 0), new(168.1f, 71, 0));
        }

        // ---- screens/race/run/RacerListDisplay.cs

        public static ref bool bGameOverPlayerListAnim => ref Private.AreRowsDropping(RaceManager.RacerListDisplay);
        public static ref bool bSetActivePlayerPre => ref Private.mustStartRowDrops(RaceManager.RacerListDisplay);
        public static void MP_SplitRewardsLogic() => RaceManager.Standings.CalculateRewards();
        public static void MP_Player_GameOverStartingAnim() => RaceManager.RacerListDisplay.DropRows();
        public static void MP_playerGroupSwapLogic() => RaceManager.Standings.UpdateRanks();
        public static void MP_playerGame_SwapAnim()
        {
            RaceManager.RacerListDisplay.MoveRacerRows();
            if (Screens.IsRaceResultShown) RaceManager.Racers.ForEach(static racer => RaceManager.ResultScreen.ShowIfNotPlaying(racer, racer.SeatNumber));
        }

        public static void MP_PlayerRankAnim() => Private.AnimateGroupScores(RaceManager.RacerListDisplay);
        public static string QEL_MP_DrawConnectionDots() => Private.GetWaitingDashes(null);

        // ---- screens/race/RaceStandings.cs

        /// <summary>Whether the ranks have been updated in this frame.</summary>
        public static ref bool bUpdateInterval
        {
            get
            {
                wereRanksUpdated = RaceManager.Racers.Count > 0 && Private.secondsSinceUpdate(RaceManager.Standings) == 0;
                return ref wereRanksUpdated;
            }
        }

        public static ref float fPlayerMoveAnimTime => ref Private.secondsSinceUpdate(RaceManager.Standings);
        public static ref float fPlayerMoveAnimTotTime => ref Private.updateIntervalSeconds(RaceManager.Standings);

        public static void MP_Player_MoveAnim()
        {
            bool wereRanksUpdated = RaceManager.Standings.UpdateIfDue();
            if (Screens.IsRaceResultShown) RaceManager.RacerListDisplay.MoveRacerRows();
            else if (!wereRanksUpdated) RaceManager.RacerListDisplay.MoveNamesAndGroupScores();
        }

        public static void MP_PlayerListSorting() => RaceManager.Standings.UpdateRanks();
        public static void MP_setPlayerAnimData() => RaceManager.Standings.UpdateRanks();
        public static void MP_setGroupRankDataLogic() => RaceManager.Standings.UpdateRanks();
        public static void MP_setPlayerGroupRank() => RaceManager.Standings.UpdateRanks();

        // ---- rules/ActivePowerUps.cs, TimedPowerUp.cs

        public static ref List<ActivePowerUp> pQelDispProp => ref Private.activePowerUps(PelloranGame.CurrentOrUnused.Run.ActivePowerUps);
        public static ref float fUpdateInvisiblePowerValueOnHitonly => ref Private.TimedPower_DurationSeconds(PelloranGame.CurrentOrUnused.Run.ActivePowerUps[PowerUpKind.Shield]);
        public static ref float fUpdateMagnetPowerOnHitonly => ref Private.TimedPower_DurationSeconds(PelloranGame.CurrentOrUnused.Run.ActivePowerUps[PowerUpKind.Magnet]);
        public static ref float fUpdateCoinTwo_XOnHitonly => ref Private.TimedPower_DurationSeconds(PelloranGame.CurrentOrUnused.Run.ActivePowerUps[PowerUpKind.DoubleCoins]);
        public static ref float fUpdateCoinThree_XOnHitonly => ref Private.TimedPower_DurationSeconds(PelloranGame.CurrentOrUnused.Run.ActivePowerUps[PowerUpKind.TripleCoins]);

        // ---- foundation/GameLanguage.cs

        public static string[] sLanguages => GameLanguage.LanguageNames;
        public static ref int selectedLanguage => ref Private.LanguageIndex(PelloranGame.CurrentOrUnused.Language);
        public static ref int previousLanguageIdx => ref SettingsScreen.previousLanguageIdx;
        public static ref bool bIsEnglishLanguage => ref Private.IsEnglish(PelloranGame.CurrentOrUnused.Language);

        public static int ChangedLanguageIdx => PelloranGame.CurrentOrUnused.Language.Index;
        public static ref bool bShowLanguageWindow => ref bShowLanguageWindow;
        public static ref bool bCanLanguageWindowLoadingDraw => ref bCanLanguageWindowLoadingDraw;
        public static ref float fLanguageWindowLoadCircleAngle => ref fLanguageWindowLoadCircleAngle;

        public IEnumerator<Wait> LoadLangugaeDatas(Action IsLoaded) => SettingsScreen.LoadLanguage(IsLoaded);

        public void LanguageLoadedSuccess()
        {
            Screens.bShowLanguageWindow = Screens.bCanLanguageWindowLoadingDraw = false;
            Screens.fLanguageWindowLoadCircleAngle = 0;
        }

        /// <summary>Checks which ways of sharing pay again. The shop calls the same method in every frame.</summary>
        public static void setFreeTabLanguageSwitching()
        {
            PelloranGame.CurrentOrUnused.Online.ShareRewards.ReopenChannelsAfterCooldown(ShareChannel.Message, ShareChannel.WhatsApp, ShareChannel.Mail);
            Screens.canfbShare = Screens.cantwitterShare = false;
        }

        // ---- screens/online/MoreGamesPage.cs

        public static void HS_CloseMoreGames(bool withSound) => ButtonHandler.Call(Screens.MoreGamesPage.Close, withSound);
        public static ref bool bHS_moregames => ref Private.MoreGamesPage_IsOpen(UnusedComponents.PanelOrUnused<MoreGamesPage>());

        // ---- screens/home/HomeScreen.cs

        public static ref float fGcCollectStrtTime => ref Private.lastGarbageCollectionTime(UnusedComponents.PanelOrUnused<HomeScreen>());
        public static ref SceneObject HomeScreenCanvas => ref Screens.GetPanelReference<HomeScreen>();
        public static ref bool bLeaderBoardbtnClick => ref StartFrameSteps(ref bLeaderBoardbtnClick);
        public static ref bool bGoogleLbbtnClick => ref StartFrameSteps(ref bGoogleLbbtnClick);
        public static ref bool bHS_allshare => ref StartFrameSteps(ref bHS_allshare);
        public static ref bool bleaderboardHSbtnClick => ref bleaderboardHSbtnClick;
        public static ref bool bFBLBglobal => ref bFBLBglobal;
        public static ref bool bHS_FBbtnClick => ref bHS_FBbtnClick;
        public static ref bool bHS_mailbox => ref bHS_mailbox;
        public static ref bool bHS_sendlife => ref bHS_sendlife;
        public static ref bool bHS_asklife => ref bHS_asklife;
        public static ref bool bHS_like => ref bHS_like;
        public static ref bool bHS_settings => ref StartFrameSteps(ref bHS_settings);

        // ---- screens/map/LevelMap.cs, LevelMap.Touch.cs

        public static ref LevelMap pMapObj => ref Screens.LevelMap;
        public static ref SceneObject MapScreenCanvas => ref Screens.GetPanelReference<MapScreen>();

        /// <summary>Receives the index of the level or robber, the stars, the score, and the mode of each run that ends.</summary>
        public static Action<int, int, int, int>? pMissionLevelComplitedInfo
        {
            get => ExternalControl.ResultHandler is null ? Screens.gameMissionsLeveUpItems : resultHandler;
            set
            {
                resultHandler = value;
                ExternalControl.ResultHandler = static (run, starCount, score) =>
                    resultHandler?.Invoke(run.IsMission ? run.LevelIndex : run.RobberIndex, starCount, score, (int)run.Mode);
            }
        }

        public static void loadMapButtons()
        {
            Private.RecreateSigns(Screens.LevelMap, PelloranGame.Current.Run);
            PelloranGame.Current.Town.StolenBag.Remove();
        }

        public void ButtonTouchChecking() => Private.HandleCurrentTouch(Screens.LevelMap);
        public ref Vector2 pTouchPositon => ref (Screens.LevelMap is { } map ? ref Private.touchPosition(map) : ref GetState(view).unusedTouchPosition);
        public ref TouchPhase pTouchPhase => ref (Screens.LevelMap is { } map ? ref Private.touchPhase(map) : ref GetState(view).unusedTouchPhase);

        // ---- screens/map/NextLevelAnimation.cs

        public static ref bool bMapButtonAnim => ref Private.NextLevelAnimation_IsRunning(NextLevelAnimation);
        public static ref bool bStartAnimMapBtn => ref Private.isSignMoving(NextLevelAnimation);
        public static ref float fMapBtnAnimTimeInter => ref Private.secondsBeforeMissionStart(NextLevelAnimation);
        public static IEnumerator<Wait> loadMapNextLevelAnim(int nMapPointIndex) =>
            Private.AnimateSignAndStartMission(NextLevelAnimation, nMapPointIndex);
        public static IEnumerator<Wait> animScaleButton(int nButtonIndex) => Private.LightUpAndShrinkSign(NextLevelAnimation, nButtonIndex + 1);

        // ---- screens/menu/CharacterCarousel.cs

        public static ref SceneObject MenuScreenCanvas => ref Screens.GetPanelReference<CharacterMenuScreen>();
        public static ref SceneObject[] characters_List => ref Private.characters(Carousel);
        public static ref Animator[] CS_hero_anim => ref Private.animators(Carousel);
        public static ref SceneObject? heroSelection_onGUICam => ref Private.CharacterCarousel_cameraObject(Carousel);
        public static ref Camera? HS_selectionCamera => ref Private.Camera(Carousel);
        public static ref int array_size => ref Private.characterCount(Carousel);
        public static ref float characters_circle_radius => ref Private.ringRadius(Carousel);
        public static ref float camera_circle_radius => ref Private.cameraDistance(Carousel);
        public static ref int centre_character => ref Private.FrontCharacterIndex(Carousel);
        public static ref int selected_character => ref Private.lastOwnedFrontCharacterIndex(Carousel);
        public static ref int playing_character => ref Private.PlayersCharacterIndex(Carousel);
        public static ref bool canScrollInMenuScreen => ref Private.CanPlayerTurnRing(Carousel);
        public static ref bool bFBbtnClick => ref StartFrameSteps(ref bFBbtnClick);
        public static ref bool bHS_about => ref StartFrameSteps(ref bHS_about);
        public ref Vector2 CS_touchPosition => ref Private.CharacterCarousel_touchPosition(Carousel);
        public ref TouchPhase CS_touchPhase => ref Private.CharacterCarousel_touchPhase(Carousel);
        public static void InstantiateCharacter_select() => Carousel.CreateCharactersAndCamera();
        public static int character_Selection_movement(float selectX, float selectY, int touchPhase)
        {
            // The page with more games prevents turning in the same way as a program's dialog.
            ref bool isTurningBlocked = ref Private.MoreGamesPage_IsOpen(Screens.MoreGamesPage);
            bool isPageOpen = isTurningBlocked;
            isTurningBlocked |= IsDialogOverCharacterRing;
            try { return Private.FollowTouchAndGetOwnedCharacter(Carousel, selectX, selectY, (TouchPhase)touchPhase); }
            finally { isTurningBlocked = isPageOpen; }
        }

        public static ref int[] Character_Buy_Coins =>
            ref Private.currentPricesByModelNumber(UnusedComponents.PanelOrUnused<CharacterMenuScreen>());

        // ---- profile/OwnedCharacters.cs, screens/menu/CharacterRingRotation.cs

        public static int[] ready_character_idx
        {
            get => PelloranGame.CurrentOrUnused.Profile.OwnedCharacters.ready_character_idx;
            set => PelloranGame.CurrentOrUnused.Profile.OwnedCharacters.ready_character_idx = value;
        }
        public static ref string[] Character_DisplayString => ref Private.names(PelloranGame.CurrentOrUnused.Hero.Characters);
        public static ref bool canUpgradeCharPref => ref Private.isStoredListInOldFormat(PelloranGame.CurrentOrUnused.Profile.OwnedCharacters);
        public static int charDisplayMapping(int position) => PlayableCharacter.All[position].ModelNumber;
        public static void CloudCharacter_Update() => PelloranGame.CurrentOrUnused.Profile.OwnedCharacters.Load();
        public static ref float ang_btwn_Characters => ref ang_btwn_Characters;
        public static ref float HScam_start_angle => ref HScam_start_angle;
        public static int[] Character_DisplayOrder => Array.ConvertAll(PlayableCharacter.All, static character => character.ModelNumber);
        public static ref bool coins_fission => ref coins_fission;
        public static ref float menu_btn_rotAng => ref menu_btn_rotAng;
        public static ref float coin_move_tym => ref coin_move_tym;
        public static ref float coin_tmp_tym => ref coin_tmp_tym;
        public static ref int coins_ary => ref coins_ary;
        public static ref Tween coin_curve => ref coin_curve;
        public static ref Tween coin_move => ref coin_move;

        public static bool mov_btn
        {
            get => Private.IsTurningAutomatically(CharacterRing);
            set => Private.IsTurningAutomatically(CharacterRing) = value;
        }

        public static float HScam_cur_angle
        {
            get => Private.CameraAngleDegrees(CharacterRing);
            set => Private.CameraAngleDegrees(CharacterRing) = value;
        }

        // The movement of the ring of characters.
        public static float character_angle => CharacterRingRotation.FirstCharacterAngleDegrees;

        public static float source_angle
        {
            get => Private.cameraAngleAtDragStart(CharacterRing);
            set => Private.cameraAngleAtDragStart(CharacterRing) = value;
        }
        public static float dest_angle { get => Private.CameraAngleDegrees(CharacterRing); set => Private.CameraAngleDegrees(CharacterRing) = value; }
        public static float fling_dest_angle
        {
            get => Private.swipeTargetAngle(CharacterRing);
            set => Private.swipeTargetAngle(CharacterRing) = value;
        }
        public static float HScam_move_tym { get => Private.turnedFractionInNextFrame(CharacterRing); set => Private.turnedFractionInNextFrame(CharacterRing) = value; }
        public static float btn_SourceAngle { get => Private.automaticTurnStartAngle(CharacterRing); set => Private.automaticTurnStartAngle(CharacterRing) = value; }
        public static float btn_DestinationAngle
        {
            get => Private.automaticTurnTargetAngle(CharacterRing);
            set => Private.automaticTurnTargetAngle(CharacterRing) = value;
        }
        public static float HSbtn_start_tym { get => (float)Private.automaticTurnStartTime(CharacterRing); set => Private.automaticTurnStartTime(CharacterRing) = value; }

        // ---- Buttons of the character menu

        public void HS_MenuAboutBtn()
        {
            PelloranGame.Current.Sounds.PlayClick();
            Screens.bHS_about = true;
#if DEBUG
            Screens.GrantDeveloperCoins();
#endif
        }

        /// <summary>Returns from the character menu to the home screen, with the character that the player has selected.</summary>
        public static void menubackbtnevent()
        {
            Screens.bleaderboardHSbtnClick = false;
            Carousel.TurnToPlayersCharacter();
            Screens.ChangeScreen(GameScreen.Home);
            Screens.FindPanel<HomeScreen>()?.Show();
            Screens.FindPanel<CharacterMenuScreen>()?.Hide();
        }

        public void HS_MenuHomeBtn()
        {
            PelloranGame.Current.Sounds.PlayClick();
            Screens.menubackbtnevent();
        }

        public void HS_MenuLeaderBoardBtn()
        {
            PelloranGame.Current.Sounds.PlayClick();
            Screens.bLeaderBoardbtnClick = true;
        }

        // ---- profile/NickName.cs

        public static ref SceneObject SettingsCanvas => ref Screens.GetPanelReference<SettingsScreen>();
        public static ref SceneObject EditNickNameCanvas => ref Screens.GetPanelReference<NickNameDialog>();
        public static ref string strNickName => ref Private.ChosenName(PelloranGame.CurrentOrUnused.Profile.NickName);
        public static ref string newPlayerName => ref Private.DefaultName(PelloranGame.CurrentOrUnused.Profile.NickName);
        public static ref string kNickNameAvailable => ref Private.hasChosenNameKey();
        public static ref string kGetNickName => ref Private.nickNameKey();
        public static int nNickNameAlert
        {
            get => Private.hasAskedForName(PelloranGame.CurrentOrUnused.Profile.NickName) ? 1 : 0;
            set => Private.hasAskedForName(PelloranGame.CurrentOrUnused.Profile.NickName) = value != 0;
        }
        public static void showNickNameAlert(int nMsnIdx)
        {
            if (PelloranGame.CurrentOrUnused.Profile.NickName.TryBeginNameQuestion(nMsnIdx)) Screens.NickNameDialog.Show();
        }

        /// <summary>Stores the chosen name. After the first name, the map opens.</summary>
        public static void nickNameOkEvent()
        {
            NickName name = PelloranGame.CurrentOrUnused.Profile.NickName;
            if (name.ChosenName.Length == 0) return;

            bool first = !NickName.IsStored;
            name.SaveChosenName(NickName.Clean(name.ChosenName, name.DefaultName));
            if (!first) return;
            PelloranGame.Current.nGameMode = (int)RunMode.Mission;
            Screens.ChangeScreen(GameScreen.Map);
            Analytics.ReportScreen("NickNameSuccess");
        }

        // ---- screens/online/MoreGamesVisits.cs

        public static ref WebPageView pMoregame => ref PelloranGame.CurrentOrUnused.PageViewState;
        public static ref SceneObject MoreGamesCanvas => ref Screens.GetPanelReference<MoreGamesPage>();
        public static ref double dMoregamesLastShownIntervalTimeSec => ref Private.lastPageVisitTime(PelloranGame.CurrentOrUnused.Online.MoreGamesVisits);
        public static int didClickMoreGames
        {
            get => Private.hasVisitedPage(PelloranGame.CurrentOrUnused.Online.MoreGamesVisits) ? 1 : 0;
            set => Private.hasVisitedPage(PelloranGame.CurrentOrUnused.Online.MoreGamesVisits) = value != 0;
        }
        public static ref bool bMoreGameEnableInPurchaseWindow => ref Private.IsVisitRewardAvailable(PelloranGame.CurrentOrUnused.Online.MoreGamesVisits);
        public static ref bool bNewBadgeInMoreGames => ref Private.IsButtonMarkedAsNew(PelloranGame.CurrentOrUnused.Online.MoreGamesVisits);
        public static bool canEnableMoreGamesButtonInPurchaseWindow() => Private.get_IsVisitRewardDue(PelloranGame.CurrentOrUnused.Online.MoreGamesVisits);

        /// <summary>Returns the time with spaces, such as "23 : 59 : 30". Only the full time, "24:00:00", has none.</summary>
        public static string getMoreGamesIntervalinFreeTab()
        {
            string remainingTime = PelloranGame.CurrentOrUnused.Online.MoreGamesVisits.FormatTimeUntilVisitReward();
            return remainingTime == "24:00:00" ? remainingTime : remainingTime.Replace(":", " : ", StringComparison.Ordinal);
        }

        public static bool canEnable_NewBadge_in_MoreGames_HomeScreen() => Private.TryMarkButtonAsNew(null);
        public static ref double dMoregamesLastShownTimeHrs => ref dMoregamesLastShownTimeHrs;
        public static ref double dMoregamesLastShownTimeMins => ref dMoregamesLastShownTimeMins;
        public static ref double dMoregamesLastShownTimeSecs => ref dMoregamesLastShownTimeSecs;
        public static ref float fNewBadgeAnimStrtTime => ref fNewBadgeAnimStrtTime;
        public static ref float fMoreGamesClickedTime => ref fMoreGamesClickedTime;

        // ---- screens/online/RemoteSettings.cs

        public static ref bool firebaseFetched => ref Private.AreReceived(PelloranGame.CurrentOrUnused.Online.RemoteSettings);
        public static ref bool FireBaseStarted => ref Private.areValuesRequested(PelloranGame.CurrentOrUnused.Online.RemoteSettings);
        public static ref Dictionary<string, object> FirebaseDefaults =>
            ref PelloranGame.Current is null ? ref defaultsBeforeStart : ref Private.defaultValues(PelloranGame.Current.Online.RemoteSettings);
        public static ref List<int> difficultyLevels => ref Private.adjustedLevelIndices(PelloranGame.CurrentOrUnused.Levels.RemoteDifficulty);
        public static ref List<int> difficultyFactor => ref Private.difficultyStepsOfLevels(PelloranGame.CurrentOrUnused.Levels.RemoteDifficulty);
        public static ref List<int> rateitLevels =>
            ref Screens.RatingRequest is null ? ref ratingLevelsBeforeStart : ref Private.missionNumbersFollowedByRequest(Screens.RatingRequest);
        public static ref float chaseSpeedFactor => ref Private.heroSpeedFactorInChase(PelloranGame.CurrentOrUnused.Levels.RemoteDifficulty);
        public static ref float chaseObstacleFactor => ref Private.obstacleFactorInChase(PelloranGame.CurrentOrUnused.Levels.RemoteDifficulty);
        public static ref float chaseBallBottleDistFactor => ref Private.throwableGapFactorInChase(PelloranGame.CurrentOrUnused.Levels.RemoteDifficulty);
        public static ref int chaseAdditionBallBottle => ref Private.ExtraHitsPerRobberInChase(PelloranGame.CurrentOrUnused.Levels.RemoteDifficulty);
        public static void SetFireBaseValues() => PelloranGame.Current.Online.RemoteSettings.Load();
        public static IEnumerator<Wait> FetchDataAsync() => Private.RequestValues(PelloranGame.CurrentOrUnused.Online.RemoteSettings);
        public static void fetchComplete(WebReply reply)
        {
            Private.OnSettingsReply(PelloranGame.Current.Online.RemoteSettings, reply);
            PelloranGame.Current.RaceManager.LoadEntryFees();
        }

        public static void AssignRateitLevels() => Screens.RatingRequest?.ApplyRemoteSettings(PelloranGame.CurrentOrUnused.Online.RemoteSettings);

        public static int nReviewDefault => PelloranGame.CurrentOrUnused.Online.RemoteSettings.GetInt("rateit_method");

        /// <summary>The screens without adverts of their own, separated by ",".</summary>
        public string sNativeAdData
        {
            get => GetState(view).sNativeAdData ?? PelloranGame.CurrentOrUnused.Online.RemoteSettings.GetText("ad_native_disable");
            set => GetState(view).sNativeAdData = value;
        }

        public static List<string> NativeAdDataArray => [.. Screens.sNativeAdData.Split(',')];

        public static void NativeAd_FirebaseDataProcess() { }

        public static void SetRemoteConfigValues() => PelloranGame.Current.Online.RemoteSettings.Load();

        public static int FireBaseGetIntValue(string key) => PelloranGame.CurrentOrUnused.Online.RemoteSettings.GetInt(key);
        public static double FireBaseGetDoubleValue(string key) => Private.GetDouble(PelloranGame.CurrentOrUnused.Online.RemoteSettings, key);
        public static string FireBaseGetStringValue(string key) => PelloranGame.CurrentOrUnused.Online.RemoteSettings.GetText(key);

        // ---- screens/online/adverts/RewardedVideos.cs

        public static ref Adverts pAds => ref Private.Adverts(PelloranGame.CurrentOrUnused.Online);
        public ref string iosAppID => ref GetState(view).iosAppID;
        public ref string andAppID => ref GetState(view).andAppID;
        public ref string sIOSInterID => ref GetState(view).sIOSInterID;
        public ref string sIOSRewardID => ref GetState(view).sIOSRewardID;
        public ref string sAndInterID => ref ExternalControl.InterstitialAdUnitId;
        public ref string sAndRewardID => ref ExternalControl.RewardedVideoAdUnitId;
        public static ref double dRewardedVideoLastShowTimeIntervelMin => ref Private.currentCooldownMinutes(PelloranGame.CurrentOrUnused.Online.RewardedVideos);
        public static ref double dRewardedVideoLastShowTimeIntervelSec => ref dRewardedVideoLastShowTimeIntervelSec;
        public static ref double dRewardedVideoLastShowIntervelSec => ref Private.lastVideoTime(PelloranGame.CurrentOrUnused.Online.RewardedVideos);
        public static ref double dRewardedVideoLastShowIntervelSecShop => ref Private.ShopVideo_lastVideoTime(PelloranGame.CurrentOrUnused.Online.ShopVideo);
        public static ref bool bCoinWatchVideoEnable => ref Private.IsOffered(PelloranGame.CurrentOrUnused.Online.CoinDoubling);
        public static ref bool bCoinWatchVideo_Sound => ref Private.playsCountingSound(PelloranGame.CurrentOrUnused.Online.CoinDoubling);
        public static ref bool bRewardedVideoTimeUp => ref Private.isCooldownOver(PelloranGame.CurrentOrUnused.Online.RewardedVideos);
        public static ref bool bSuriviveRewardedVideoAvailable => ref Private.isReviveVideoLoaded(PelloranGame.CurrentOrUnused.Online.RewardedVideos);
        public static ref float fCoinWatchVideoPrevVal => ref Private.CoinDoubling_coinCountBefore(PelloranGame.CurrentOrUnused.Online.CoinDoubling);
        public static bool CanIgnoreAdOnFirstInstall() => AdvertRules.IsAdvertFreePeriodOver();
        public void ShowInterAd() => Private.ShowAdvert(null);
        public static void delegateAdView(bool shown)
        {
            Screens.bRewardedVideoTimeUp = false;
            Screens.StartCoroutine(Screens._delegateAdView(shown));
        }
        public static IEnumerator<Wait> _delegateAdView(bool shown) => PelloranGame.Current.Sounds.PauseOrResumeForAdvert(shown);
        public static void delegateRewardedVideoAd(string rewardType, double amount)
        {
            Screens.bRewardedVideoTimeUp = false;
            PelloranGame.Current.Online.RewardedVideos.OnVideoWatched();
        }
        public static void delegateRewardedVideoAd_CloseBut(bool completed) => PelloranGame.Current.Online.RewardedVideos.OnVideoClosed(completed, PelloranGame.Current.Run);
        public static IEnumerator<Wait> _delegateRewardedVideoAd_CloseBut()
        {
            Private.ReviveOrDoubleCoins(PelloranGame.Current.Online.RewardedVideos, PelloranGame.Current.Run);
            yield break;
        }

        public static void setRewardVideoTimeFromPhp(int val) => PelloranGame.CurrentOrUnused.Online.RewardedVideos.SetCooldownMinutes(val);
        public static string getRewardedVideoTimeIntervel() => PelloranGame.Current.Online.RewardedVideos.FormatTimeUntilNextVideo();
        public static ref float fCoinWatchVideo_HandTap_StrtTime => ref fCoinWatchVideo_HandTap_StrtTime;

        /// <summary>Returns true, because no screen has adverts of its own.</summary>
        public static bool RemoveAds() => true;

        // ---- foundation/CurrentTime.cs

        public static ref DateTime June2017 => ref Private.june2017();
        public static ref DateTime Jan1970 => ref Private.january1970();
        public static long currentTimeSecs() => CurrentTime.GetSecondsSince2017();
        public static long currentTimeMilliSecs() => CurrentTime.GetMillisecondsSince2017();
        public static long currentTimeSecsFromUTC1970() => CurrentTime.GetUnixSeconds();
        public static string GetTimeIntervelFormat(double nTimeInSec) => RemainingTime.FormatMinutesAndSecondsWithoutHours(nTimeInSec);

        public static float currentTimeMins() => (float)(Clock.UtcNow - Screens.June2017).TotalMinutes;

        /// <summary>Parses a duration of the form "mm:ss" or "ss". Returns seconds.</summary>
        public static double GetTimeIntervelFormattoSec(string nTimeInFormat)
        {
            string[] parts = nTimeInFormat.Split(':');
            int first = int.Parse(parts[0], CultureInfo.InvariantCulture);
            return parts.Length == 1 ? first : first * 60 + int.Parse(parts[1], CultureInfo.InvariantCulture);
        }

        // ---- screens/RunStarter.cs

        public static void Chase_ButtonEvents() => RunStarter.Start(PelloranGame.Current.CreateRunKind(RunMode.Chase, -1));
        public static void mission_ButtonEvents(int buttonID)
        {
            RunStarter.Start(PelloranGame.Current.CreateRunKind(RunMode.Mission, buttonID));
            PelloranGame.Current.bRestart = false;
        }
        public static void set_MissionInfoScreenData()
        {
            Screens.ChangeScreen(GameScreen.MissionInfo);
            isTapRequested = false;
        }
        public void buttonClickPoint(int clickedLevelPoint) => RunStarter.StartTappedMapLevel(clickedLevelPoint);
        public static void mapBackButtonEvents()
        {
            if (!Screens.bMapButtonAnim) Screens.OpenHomeScreen();
        }
        public static void Msn_NextBtnEvent() => RunStarter.ContinueAfterMission();
        public static void Msn_SkipBtnEvent() => RunStarter.GoToNextLevel();

        public void frstMissionFbalertCloseButEvents()
        {
            view.bFirstMissionFbAlert = false;
            SaveData.Set(QEL_Constants.playerPref_firstMissionFbConnect, 1);
            if (Screens.CurrentScreen == GameScreen.Map) RunStarter.StartTappedMapLevel(1);
        }

        /// <summary>Marks a level as won with all stars. For developers.</summary>
        public static void MapPointChecking(int clickedLevelPoint)
        {
            PelloranGame.Current.Profile.MapProgress.StoreStarCount(clickedLevelPoint, 3);
            Screens.mapBackButtonEvents();
        }

        // ---- sound/MusicPlayer.cs

        public static ref float audioclipLength => ref Private.chaseTrackDurationSeconds(PelloranGame.CurrentOrUnused.Sounds.Music);
        public static float audioclipstartTime { get => ToSceneTime(Private.chaseTrackStartTime(PelloranGame.CurrentOrUnused.Sounds.Music)); set => Private.chaseTrackStartTime(PelloranGame.CurrentOrUnused.Sounds.Music) = ToRunTime(value); }

        // ---- screens/common/Toast.cs

        public static ref SceneObject ToastCanvas => ref Screens.GetPanelReference<Toast>();
        public static ref Text Tst_Text => ref Private.Toast_text(UnusedComponents.PanelOrUnused<Toast>());
        public static ref SceneObject CoinupMove => ref Private.coinAmountWidget(UnusedComponents.PanelOrUnused<Toast>());
        public static void Start_Toast(string text) => Screens.Toast.ShowText(text);
        public static void Start_ToastwithCoin(string text, string coinAmt) => Screens.Toast.ShowTextWithCoinAmount(text, coinAmt);
        public static void RemoveToast() => Screens.ToastCanvas?.IsActive = false;

        public static string ReplaceWord(string text, string placeholder, string replacement) =>
            text.Replace(placeholder, replacement, StringComparison.Ordinal);

        // ---- screens/dialogs/NoInternetDialog.cs

        public static ref SceneObject NoInternetConnectionAlert => ref Screens.GetPanelReference<NoInternetDialog>();
        public static void HS_ShowNoInternetAlert()
        {
            if (Screens.FindPanel<NoInternetDialog>() is not { } dialog) return;
            (Screens.noInternetAlert_Heading.Value, Screens.noInternetAlert_Description.Value) = (QEL_Constants.NoInternet, QEL_Constants.CheckConnection);
            dialog.Show();
        }
        public void HS_CloseNoInternetAlert() => ButtonHandler.CallToClose(Screens.NoInternetDialog.Close);
        public void closeNoInternetAlertAfterTime() => Screens.NoInternetConnectionAlert?.IsActive = false;

        public static Text noInternetAlert_Heading => Screens.NoInternetConnectionAlert.GetWidget<Text>("MasterObj/Heading1");
        public static Text noInternetAlert_Description => Screens.NoInternetConnectionAlert.GetWidget<Text>("MasterObj/Heading2");
        public static ClipPlayer noInternetAnim => Screens.NoInternetConnectionAlert.GetWidget<ClipPlayer>("MasterObj");
        public static bool bNoInternetAlert
        {
            get => bNoInternetAlert || Screens.NoInternetConnectionAlert is { IsActive: true };
            set => bNoInternetAlert = value;
        }

        public static void setNoInternetAlert() => Screens.bNoInternetAlert = true;

        // ---- Struck out prices

        /// <summary>Strikes out a price. Has to be called again when the price changes, so that the line gets the right length.</summary>
        public static void DrawStrikeWidthGameObj(SceneObject label, Color textColor)
        {
            Text price = label.Get<Text>()!;
            Image line = label.FindChild(Strike)?.Get<Image>() ?? MakeLine(label, textColor);
            line.Size = new(MathF.Min(price.Size.X, price.Size.Y * 0.5f * price.Value.Length), StrikeHeight);
            line.AnchoredPosition = Vector2.Zero;
        }

        public static Vector2 getStrikeWidth(float strLen, float fHeight) => new(strLen * 7, fHeight);

        // ---- screens/PauseDialogControl.cs, screens/display/PauseButtonPanel.cs

        public void HS_Pause() => view.Pause();
        public void Pause() => ButtonHandler.Call(() => RunPanels.FindPanel(RunPanel.PauseButton)?.Get<PauseButtonPanel>()?.Pause(), Screens.IsInRun);
        public static void pauseButtonEvents() => PauseDialogControl.OpenPauseDialog();
        public static void ResumeButtonEvents()
        {
            (Screens.nCountDownNum, QEL_Constants.fResumeCountDownStartTime) = (3, Clock.SceneSeconds);
            PauseDialogControl.StartResumeCountdown();
        }
        public static void freezeGame(bool flag) => PelloranGame.Current.Run.PauseControl.SetRunAndSoundsPaused(flag);

        // ---- run/RunResults.cs

        public static ref float fLoadingStrtTime => ref fLoadingStrtTime;
        public void gameMissionsLeveUpItems(int levelId, int starCount, int score, int gameType)
        {
            if (gameType == (int)RunMode.Mission) RunResults.SaveStars(PelloranGame.Current.Run, levelId, starCount);
            RunResults.ReportScore((RunMode)gameType, score);
        }

        // ---- screens/Screens.Changes.cs

        public static int nScreenMode
        {
            get => (int)Screens.CurrentScreen;
            set
            {
                Private.CurrentScreen(Screens) = (GameScreen)value;
                Screens.TellRulesWhatIsVisible();
            }
        }
        public static int nPrevScreenMode { get => (int)Screens.PreviousScreen; set => Private.PreviousScreen(Screens) = (GameScreen)value; }
        public static int nBeforePrevScreenMode
        {
            get => (int)Screens.ScreenBeforePrevious;
            set => Private.ScreenBeforePrevious(Screens) = (GameScreen)value;
        }
        public static ref bool bHandTapAnimEnabledPrevScr => ref HomeScreen.bHandTapAnimEnabledPrevScr;
        public static void setScreenMode(int screenIDx)
        {
            if (!Screens.TryContinueRaceAfterCatch((GameScreen)screenIDx)) Screens.ChangeScreen((GameScreen)screenIDx);
            else (Screens.nBeforePrevScreenMode, Screens.nPrevScreenMode) = (Screens.nPrevScreenMode, screenIDx);
        }

        /// <summary>Continues a race at once if the given screen is the one after a catch, because races don't show it. Returns whether it was.</summary>
        internal static bool TryContinueRaceAfterCatch(GameScreen screen)
        {
            if (!RaceManager.CurrentRace.IsInRace || screen != GameScreen.RobberCaught) return false;
            Screens.ChangeScreen(GameScreen.None);
            PelloranGame.Current.Run.ContinueAfterCatch();
            return true;
        }
        public static void reSetAnimationsInCurScreen(int screenID) => Private.PrepareStateForScreen(Screens, (GameScreen)screenID);
        public static void homeScreenButtonEvents()
        {
            PelloranGame.Current.ForgetGivenKind();
            Screens.OpenHomeScreen();
            PelloranGame.Current.nAIPlayerIndex = -1;
        }

        /// <summary>Continues a race without waiting for the player: after a catch at once, and before a mission with its dialog.</summary>
        public static void MP_ScreenInfoUpdates()
        {
            if (Screens.CurrentScreen == GameScreen.RobberCaught)
            {
                Screens.ChangeScreen(GameScreen.None);
                PelloranGame.Current.Run.ContinueAfterCatch();
            }
            else if (Screens.CurrentScreen == GameScreen.MissionInfo) Screens.FindPanel<MissionGoalDialog>()?.Show();
        }

        // ---- screens/Screens.cs

        public static Screens inst => PelloranGame.Current?.Screens!;
        public static ref PelloranGame pHero => ref PelloranGame.CurrentReference;
        public static ref SceneObject terrianObj => ref Screens.TownObject;
        public static ref string strDeviceID => ref PelloranGame.CurrentOrUnused.Online.Identity.strDeviceID!;
        public static ref bool Inst_Canvas
        {
            get
            {
                arePanelsLoaded = PelloranGame.IsLoaded;
                return ref arePanelsLoaded;
            }
        }

        public static void _Start() { }

        public SceneObject? CountDownCanvas => RunPanels.FindPanel(RunPanel.Countdown);
        public SceneObject? GlowImg => view.CountDownCanvas?.GetWidget("Glow");
        public ref int nReqLimitLifeCount => ref GetState(view).nReqLimitLifeCount;
        public ref bool bFirstMissionFbAlert => ref GetState(view).bFirstMissionFbAlert;

        /// <summary>Returns the platform for web services. They only know this one.</summary>
        public static int nGetCurrentPlatform() => (int)CurrentPlatform.Android;

        public static void tmpWriteData(string ObjName, string data) { }

        // ---- screens/display/BringBackDisplay.cs

        public static Text BB_Timer => Screens.BBCanvas.GetWidget<Text>("BB_Time");
        public static Text BB_HeroNameText => Screens.BBCanvas.GetWidget<Text>("BB_NickName");
        public static Text BB_MapDistance => Screens.BBCanvas.GetWidget<Text>("BB_MapDistanceText");
        public static Text BB_HeroLifePercent => Screens.BBCanvas.GetWidget<Text>("BB_HeroLifePercent");
        public static Text SeeMaptxt => Screens.BBCanvas.GetWidget<Text>("BringBackDemo/SeeMap");
        public static Text BBDemo_TapToContinueTxt => Screens.BBCanvas.GetWidget<Text>("GreyLay/TapToContinue");
        public static Text TalkingTxt => Screens.BBCanvas.GetWidget<Text>("TalkCloud/TalkTxt");
        public static Image BB_heroGreenBar => Screens.BBCanvas.GetWidget<Image>("BB_LifeBarHero");
        public static Image BB_heroRedBar => Screens.BBCanvas.GetWidget<Image>("BB_LifeBarHeroRed");
        public static Image BB_CollectionImg => Screens.BBCanvas.GetWidget<Image>("BB_Item");
        public static Image BB_Arrow => Screens.BBCanvas.GetWidget<Image>("BB_Arrow");
        public static Image BB_HeroineFace => Screens.BBCanvas.GetWidget<Image>("BB_HeroineFace");
        public static Image BB_MapCollection => Screens.BBCanvas.GetWidget<Image>("BB_CollectionItem");
        public static Image BB_HeroFace => Screens.BBCanvas.GetWidget<Image>("BB_HeroFace");
        public static Image BB_Tick => Screens.BBCanvas.GetWidget<Image>("BB_TickMark");
        public static Image TalkCloud => Screens.BBCanvas.GetWidget<Image>("TalkCloud");
        public static Widget BB_ItemRect => Screens.BB_MapCollection;
        public static Widget BB_heroineFaceRect => Screens.BB_HeroineFace;
        public static Widget BB_mapArrowRect => Screens.BB_Arrow;
        public static Image GreyLayForDemo => Screens.BBCanvas.GetWidget<Image>("GreyLay");
        public static Image ArrowPicForDemo => Screens.BBCanvas.GetWidget<Image>("ArrowPic");
        public static Image BringBackDemoBlue => Screens.BBCanvas.GetWidget<Image>("BringBackDemo");
        public static float BB_mapItem { get => Private.goalDirectionDegrees(PelloranGame.CurrentOrUnused.Run.TargetDirection); set { } }
        public static float fBringBack_Alert_TotTime { get => BringBackDisplay.SpeechLength; set { } }
        public static ref float fBringBack_Alert_StrtTime => ref Private.message(BringBackDisplay).StartTime;
        public static ref float fBringBack_Alert_Alpha_StartTime => ref Private.message(BringBackDisplay).StartTime;
        public static ref float fBringBack_Demo__TaptoContinue_StartTime => ref Private.message(BringBackDisplay).StartTime;
        public static bool bBringBackAlert
        {
            get => BringBackDisplay.IsHeroineSpeaking;
            set => BringBackDisplay.IsHeroineSpeaking = value;
        }
        public static bool bBringBackAlert_Alpha
        {
            get => BringBackDisplay.IsSpeechFading;
            set => BringBackDisplay.IsSpeechFading = value;
        }
        public static bool bBringBackDemoTapToContinueAlert
        {
            get => BringBackDisplay.IsExplainingMap;
            set => BringBackDisplay.IsExplainingMap = value;
        }
        public static string sBringBackAlertText { get => Screens.TalkingTxt.Value; set => Screens.TalkingTxt.Value = value; }
        public static string sBringBackDemoText { get => Screens.SeeMaptxt.Value; set => Screens.SeeMaptxt.Value = value; }

        /// <summary>The direction of the goal on a circle, for a screen of 320 by 480 units.</summary>
        public static Rect rect_BB_DirMapEnemy
        {
            get
            {
                (float sin, float cos) = MathF.SinCos(PelloranGame.CurrentOrUnused.fBB_DirMapAngle * SmallMap.RadiansPerDegreeOnMap);
                return new(LayoutUnits.ScaleX(25 * sin), LayoutUnits.ScaleY(25 * cos), 0, 0);
            }
            set { }
        }

        public void HS_BringBackDemoTapToCont() => BringBackDisplay.CloseMapExplanation();

        public static SceneObject BBCanvas => RunPanels.FindPanel(RunPanel.BringBack)!;
        public static Image BB_header => Screens.BBCanvas.GetWidget<Image>("BringbackHeader");
        public static Image BB_MapDock => Screens.BBCanvas.GetWidget<Image>("BB_MapDock");

        // ---- screens/display/CollectionDisplay.cs

        public static ref Text Single_CountVsTarget =>
            ref UnusedComponents.OrUnused<CollectionDisplay>(RunPanels.FindPanel(RunPanel.SingleCollection + 1 - 1)).GetText(0);
        public static ref Image Single_TargetImg =>
            ref UnusedComponents.OrUnused<CollectionDisplay>(RunPanels.FindPanel(RunPanel.SingleCollection + 1 - 1)).GetPicture(0);
        public static Text Double_CountVsTarget1 =>
            UnusedComponents.OrUnused<CollectionDisplay>(RunPanels.FindPanel(RunPanel.SingleCollection + 2 - 1)).GetText(0);
        public static Text Double_CountVsTarget2 =>
            UnusedComponents.OrUnused<CollectionDisplay>(RunPanels.FindPanel(RunPanel.SingleCollection + 2 - 1)).GetText(1);
        public static Text Triple_CountVsTarget1 =>
            UnusedComponents.OrUnused<CollectionDisplay>(RunPanels.FindPanel(RunPanel.SingleCollection + 3 - 1)).GetText(0);
        public static Text Triple_CountVsTarget2 =>
            UnusedComponents.OrUnused<CollectionDisplay>(RunPanels.FindPanel(RunPanel.SingleCollection + 3 - 1)).GetText(1);
        public static Text Triple_CountVsTarget3 =>
            UnusedComponents.OrUnused<CollectionDisplay>(RunPanels.FindPanel(RunPanel.SingleCollection + 3 - 1)).GetText(2);
        public static Image Double_TargetImg1 =>
            UnusedComponents.OrUnused<CollectionDisplay>(RunPanels.FindPanel(RunPanel.SingleCollection + 2 - 1)).GetPicture(0);
        public static Image Double_TargetImg2 =>
            UnusedComponents.OrUnused<CollectionDisplay>(RunPanels.FindPanel(RunPanel.SingleCollection + 2 - 1)).GetPicture(1);
        public static Image Triple_TargetImg1 =>
            UnusedComponents.OrUnused<CollectionDisplay>(RunPanels.FindPanel(RunPanel.SingleCollection + 3 - 1)).GetPicture(0);
        public static Image Triple_TargetImg2 =>
            UnusedComponents.OrUnused<CollectionDisplay>(RunPanels.FindPanel(RunPanel.SingleCollection + 3 - 1)).GetPicture(1);
        public static Image Triple_TargetImg3 =>
            UnusedComponents.OrUnused<CollectionDisplay>(RunPanels.FindPanel(RunPanel.SingleCollection + 3 - 1)).GetPicture(2);
        public static Image Double_Tick1 =>
            UnusedComponents.OrUnused<CollectionDisplay>(RunPanels.FindPanel(RunPanel.SingleCollection + 2 - 1)).GetTick(0);
        public static Image Double_Tick2 =>
            UnusedComponents.OrUnused<CollectionDisplay>(RunPanels.FindPanel(RunPanel.SingleCollection + 2 - 1)).GetTick(1);
        public static Image Triple_Tick1 =>
            UnusedComponents.OrUnused<CollectionDisplay>(RunPanels.FindPanel(RunPanel.SingleCollection + 3 - 1)).GetTick(0);
        public static Image Triple_Tick2 =>
            UnusedComponents.OrUnused<CollectionDisplay>(RunPanels.FindPanel(RunPanel.SingleCollection + 3 - 1)).GetTick(1);
        public static Image Triple_Tick3 =>
            UnusedComponents.OrUnused<CollectionDisplay>(RunPanels.FindPanel(RunPanel.SingleCollection + 3 - 1)).GetTick(2);

        /// <summary>The places of the counters for one, two and three kinds of items.</summary>
        public static ref Rect[] rect_MultipleCollectionItemImg => ref CalculateOnce(ref counterAreas, static () =>
        [
            new(80, 0, 52, 52), new(LayoutUnits.ScaleX(15), 0, 52, 52), new(LayoutUnits.ScaleX(185), 0, 52, 52),
            GetScaledRect(0, 0, 50, 42), GetScaledRect(113, 0, 50, 42), GetScaledRect(225, 0, 50, 42),
        ]);

        public static SceneObject Msn_SingleCollection => RunPanels.FindPanel(RunPanel.SingleCollection)!;
        public static SceneObject Msn_DoubleCollection => RunPanels.FindPanel(RunPanel.DoubleCollection)!;
        public static SceneObject Msn_TripleCollection => RunPanels.FindPanel(RunPanel.TripleCollection)!;

        // ---- screens/display/ChallengeDisplay.cs

        public static ref Text ChallengeCoinCount =>
            ref Private.coinText(UnusedComponents.OrUnused<ChallengeDisplay>(RunPanels.FindPanel(RunPanel.Challenge)));
        public static ref Text ChallengeMsnCount =>
            ref Private.progressText(UnusedComponents.OrUnused<ChallengeDisplay>(RunPanels.FindPanel(RunPanel.Challenge)));
        public static ref Image ChallengeMsnImg =>
            ref Private.icon(UnusedComponents.OrUnused<ChallengeDisplay>(RunPanels.FindPanel(RunPanel.Challenge)));

        public static SceneObject ChallengeMsnCanvas => RunPanels.FindPanel(RunPanel.Challenge)!;
        public static Image ChallengeMsnTag => Screens.ChallengeMsnCanvas.GetWidget<Image>("ChallengeTag");
        public static Image ChallengeCoinTintImg => Screens.ChallengeMsnCanvas.GetWidget<Image>("TintImage");
        public static Image ChallengeCoinImage => Screens.ChallengeMsnCanvas.GetWidget<Image>("CoinImage");

        // ---- screens/display/RunPanels.cs

        public static ref SceneObject PauseButtonCanvas => ref RunPanels.GetPanelReference(RunPanel.PauseButton);
        public static Button PauseBtnInGameScreen => Screens.PauseButtonCanvas.GetWidget<Button>("PauseBtn");
        public static ref SceneObject HandTapCanvas => ref RunPanels.GetPanelReference(RunPanel.MapHint);
        public static ref Widget HandTapParent => ref UnusedComponents.PanelOrUnused<MapScreen>().HandTapParent;
        public static ref SceneObject GameCanvas => ref RunPanels.GetPanelReference(RunPanel.Chase);

        // ---- screens/display/GestureHint.cs

        public static ref SceneObject TutorialHandTapCanvas => ref Screens.GetPanelReference<GestureHint>();

        // ---- levels/GestureLessons.cs

        public static int nArrowAnimType
        {
            get => (int)PelloranGame.CurrentOrUnused.Run.Lessons.RequestedGesture;
            set => PelloranGame.CurrentOrUnused.Run.Lessons.RequestGesture((LessonGesture)value);
        }

        // ---- screens/display/PickupIcons.cs

        public static ref SceneObject PickupAnimCanvas => ref Screens.GetPanelReference<PickupIcons>();

        // ---- town/GraphicsQuality.cs, rules/MissionProgress.cs, screens/display/RunPanels.cs

        public static ref string pFps => ref Private.FrameRateText(PelloranGame.CurrentOrUnused.Town.GraphicsQuality);
        public static ref string pSpdParams => ref Private.QualityText(PelloranGame.CurrentOrUnused.Town.GraphicsQuality);

        public static ref int nTimeValueForTimeBasedMsn
        {
            get
            {
                MissionType mission = PelloranGame.Current?.Run.MissionType ?? MissionType.None;
                if (mission == MissionType.Word) return ref Private.SecondsLeft(PelloranGame.Current!.Run.WordMission);
                if (mission == MissionType.BringBack) return ref Private.BringBackMission_SecondsLeft(PelloranGame.Current!.Run.BringBackMission);
                catchSecondsLeft = mission == MissionType.Catch ? PelloranGame.Current!.Run.MissionProgress.SecondsLeftToCatchRobber : 0;
                return ref catchSecondsLeft;
            }
        }

        public void draw_GameScreen() => RunPanels.FindGoalDisplay(PelloranGame.Current.Run)?.FrameStep();
        public static ref double nCountDownNum => ref nCountDownNum;
        public static SceneObject count3 => RunPanels.FindPanel(RunPanel.Countdown)!.GetWidget("3");
        public static SceneObject count2 => RunPanels.FindPanel(RunPanel.Countdown)!.GetWidget("2");
        public static SceneObject count1 => RunPanels.FindPanel(RunPanel.Countdown)!.GetWidget("1");

        // ---- screens/display/EnergyLossDisplay.cs

        public static ref SceneObject EnergyReducingCanvas => ref Screens.GetPanelReference<EnergyLossDisplay>();
        public static ref SceneObject ReducedEnergyValue =>
            ref Private.lossTexts(UnusedComponents.PanelOrUnused<EnergyLossDisplay>())[0];
        public static ref SceneObject TwoReducedEnergyValue =>
            ref Private.lossTexts(UnusedComponents.PanelOrUnused<EnergyLossDisplay>())[1];
        public static ref SceneObject ThreeReducedEnergyValue =>
            ref Private.lossTexts(UnusedComponents.PanelOrUnused<EnergyLossDisplay>())[2];
        public static ref ClipPlayer AnimEnergyValue1 =>
            ref Private.fadeAnimations(UnusedComponents.PanelOrUnused<EnergyLossDisplay>())[0];
        public static ref ClipPlayer AnimEnergyValue2 =>
            ref Private.fadeAnimations(UnusedComponents.PanelOrUnused<EnergyLossDisplay>())[1];
        public static ref ClipPlayer AnimEnergyValue3 =>
            ref Private.fadeAnimations(UnusedComponents.PanelOrUnused<EnergyLossDisplay>())[2];
        public static ref string[] AnimationClipName =>
            ref Private.fadeClipNamesByColor(UnusedComponents.PanelOrUnused<EnergyLossDisplay>());
        public static void ShowEnergyReducedValue(int Value, string BottleName) =>
            Screens.EnergyLossDisplay.ShowEnergyLoss(Value, ThrowableKind.WithName(BottleName).EnergyLossColor);
        public static void DestroyEnergyReducingCanvas() => Screens.FindPanel<EnergyLossDisplay>()?.Hide();

        public static void ShowEnergyCode(int value, string BottleName) => Screens.EnergyReducingCanvas?.IsActive = true;

        // ---- screens/display/PowerUpDisplay.cs

        public static ref Image SplPowerIcon1 =>
            ref Private.powerUpSlots(UnusedComponents.OrUnused<PowerUpDisplay>(RunPanels.FindPanel(RunPanel.PowerUps)))[0].Icon;
        public static ref Image SplPowerIcon2 =>
            ref Private.powerUpSlots(UnusedComponents.OrUnused<PowerUpDisplay>(RunPanels.FindPanel(RunPanel.PowerUps)))[1].Icon;
        public static ref Image SplPowerIcon3 =>
            ref Private.powerUpSlots(UnusedComponents.OrUnused<PowerUpDisplay>(RunPanels.FindPanel(RunPanel.PowerUps)))[2].Icon;
        public static ref Text SplPowerTimeText1 =>
            ref Private.powerUpSlots(UnusedComponents.OrUnused<PowerUpDisplay>(RunPanels.FindPanel(RunPanel.PowerUps)))[0].Seconds;
        public static ref Text SplPowerTimeText2 =>
            ref Private.powerUpSlots(UnusedComponents.OrUnused<PowerUpDisplay>(RunPanels.FindPanel(RunPanel.PowerUps)))[1].Seconds;
        public static ref Text SplPowerTimeText3 =>
            ref Private.powerUpSlots(UnusedComponents.OrUnused<PowerUpDisplay>(RunPanels.FindPanel(RunPanel.PowerUps)))[2].Seconds;
        public static Widget SplPowerIcon1Rect => Screens.SplPowerIcon1;
        public static Widget SplPowerIcon2Rect => Screens.SplPowerIcon2;
        public static Widget SplPowerIcon3Rect => Screens.SplPowerIcon3;

        public static SceneObject SplPowerShowingCanvas => RunPanels.FindPanel(RunPanel.PowerUps)!;
        public static ref Rect rect_Game_ChaseHeader => ref CalculateOnce(ref chaseHeaderArea, static () => GetScaledRect(0, 0, 320, 42));

        // ---- screens/display/ChaseDisplay.cs

        public static ref Text headingTxt => ref Private.goalHeading(ChaseDisplay);
        public static ref Text scoreTxt => ref Private.goalValue(ChaseDisplay);
        public static ref Text nickNameTxt => ref Private.nameText(HeroEnergyBar);
        public static ref Text robberNameTxt => ref Private.nameText(RobberEnergyBar);
        public static ref Text lifebarHeroTxt => ref Private.percentageText(HeroEnergyBar);
        public static ref Text lifebarRobberTxt => ref Private.percentageText(RobberEnergyBar);
        public static ref Text distanceBetweenTxt => ref Private.distanceText(ChaseDisplay);
        public static ref Text coinCount => ref Private.ChaseDisplay_coinText(ChaseDisplay);
        public static ref Text ChallengeCountTxt => ref Private.challengeProgress(ChaseDisplay);
        public static ref Image heroLifeBar => ref Private.remainingEnergy(HeroEnergyBar);
        public static ref Image heroLifeRedBar => ref Private.lostEnergy(HeroEnergyBar);
        public static ref Image EnemyLifeBar => ref Private.remainingEnergy(RobberEnergyBar);
        public static ref Image EnemyLifeRedBar => ref Private.lostEnergy(RobberEnergyBar);
        public static ref Image HeroFaceImg => ref Private.heroFace(ChaseDisplay);
        public static ref Image EnemyFaceImg => ref Private.robberFace(ChaseDisplay);
        public static ref Image ChallengeImg => ref Private.challengeIcon(ChaseDisplay);
        public static ref Image ChaseTintImg => ref Private.coinBackground(ChaseDisplay);
        public static ref Image ChaseCoinImg => ref Private.coinIcon(ChaseDisplay);
        public static Widget EnemyFace => Screens.EnemyFaceImg;
        public static ref float nHealth_hero => ref Private.DisplayedLevel(PelloranGame.CurrentOrUnused.Run.Energy);
        public static ref float nHelath_Enemy
        {
            get
            {
                displayedRobberEnergy = PelloranGame.Current?.Run.Robber.EnergyLevel ?? 0;
                return ref displayedRobberEnergy;
            }
        }

        public static ref float fDirMapDist => ref Private.shownDistance(PelloranGame.CurrentOrUnused.Run.TargetDirection);
        public static ref float enemyAngle => ref Private.robberDirectionDegrees(PelloranGame.CurrentOrUnused.Run.TargetDirection);
        public static ref bool bLowEnergy_Hero => ref Private.IsActive(PelloranGame.CurrentOrUnused.Run.Energy.EnergyWarning);
        public static ref bool bLowEnergy_Enemy => ref Private.IsActive(PelloranGame.CurrentOrUnused.Run.Robber.Pace.EnergyWarning);
        public static ref bool bCatchMode_End => ref Private.IsActive(PelloranGame.CurrentOrUnused.Run.MissionProgress.LimitWarning);
        public static ref float fLowEnergy_Hero_StrtTime => ref Private.startTime(PelloranGame.CurrentOrUnused.Run.Energy.EnergyWarning);
        public static ref float fLowEnergy_Enemy_StrtTime => ref Private.startTime(PelloranGame.CurrentOrUnused.Run.Robber.Pace.EnergyWarning);
        public static ref float fCatchMode_StartTime => ref Private.startTime(PelloranGame.CurrentOrUnused.Run.MissionProgress.LimitWarning);
        public static ref Rect rect_HeroHealthBar => ref CalculateOnce(ref energyBarArea, static () => EnergyBar.HeroBarScreenArea);
        public static ref bool bDirMapBlink => ref bDirMapBlink;
        public static ref float fDirMapBlink_StartTime => ref fDirMapBlink_StartTime;

        // ---- screens/display/WordDisplay.cs

        public static SceneObject[] WordFindingPickupText => [.. Screens.WordDisplay.FlyingLetters, null!];
        public static Image WF_LifeBarHero => Screens.WordFindingCanvas.GetWidget<Image>("WF_LifeBarHero");
        public static Image WF_LifeBarHeroRed => Screens.WordFindingCanvas.GetWidget<Image>("WF_LifeBarHeroRed");
        public static Widget WordDocksParentRect => Screens.WordFindingCanvas.GetWidget<Widget>("WordDocksGroup");
        public static Text WF_HeroLifePercent => Screens.WordFindingCanvas.GetWidget<Text>("WF_HeroLifePercent");
        public static Text WF_NickName => Screens.WordFindingCanvas.GetWidget<Text>("WF_NickName");
        public static Text WF_TimeCount => Screens.WordFindingCanvas.GetWidget<Text>("WF_TimeCount");
        public static Image[] WordDocks =>
            [.. Enumerable.Range(1, 7).Select(static i => Screens.WordFindingCanvas.GetWidget<Image>($"WordDocksGroup/WordDock{i}"))];
        public static Text[] YellowTextAry => [.. Enumerable.Range(0, 7).Select(Screens.WordDisplay.GetLetterText)];

        public static SceneObject WordFindingCanvas => RunPanels.FindPanel(RunPanel.Word)!;
        public static Text WF_Heading => Screens.WordFindingCanvas.GetWidget<Text>("WF_Heading");
        public static Image WF_Header => Screens.WordFindingCanvas.GetWidget<Image>("WF_Header");
        public static Image wd1 => Screens.WordDocks[0];
        public static Image wd2 => Screens.WordDocks[1];
        public static Image wd3 => Screens.WordDocks[2];
        public static Image wd4 => Screens.WordDocks[3];
        public static Image wd5 => Screens.WordDocks[4];
        public static Image wd6 => Screens.WordDocks[5];
        public static Image wd7 => Screens.WordDocks[6];
        public static Text YellowWord1 => Screens.YellowTextAry[0];
        public static Text YellowWord2 => Screens.YellowTextAry[1];
        public static Text YellowWord3 => Screens.YellowTextAry[2];
        public static Text YellowWord4 => Screens.YellowTextAry[3];
        public static Text YellowWord5 => Screens.YellowTextAry[4];
        public static Text YellowWord6 => Screens.YellowTextAry[5];
        public static Text YellowWord7 => Screens.YellowTextAry[6];

        // ---- Drawing in immediate mode

        public static ref QEL_Textures pQel_Textures => ref pQel_Textures;
        public static ref QEL_Lable pQel_Lable => ref pQel_Lable;

        public static void loadFonts()
        {
            Screens.pQel_Lable = new();
            foreach (string font in fonts) Screens.pQel_Lable.LoadFont(font);
        }

        // ---- screens/online/boards/Leaderboard.cs

        public static ref SceneObject LeaderBoardCanvasAlert => ref Screens.GetPanelReference<LeaderboardDialog>();
        public static ref QEL_LeaderboardAchievements? pLeaderBoard => ref QEL_LeaderboardAchievements.ScreensInstance;
        public static int nGetMaxStagePointCheck
        {
            get => SaveData.Get(Constants.AllLeaguesWonKey, 0);
            set => SaveData.Set(Constants.AllLeaguesWonKey, value);
        }

        public static ref List<ScoreRow> pQEL_ScrollData_GameOver_Fb => ref Private.FriendRows(PelloranGame.CurrentOrUnused.Online.Leaderboards.Chase);
        public static ref List<ScoreRow> pQEL_ScrollData_GameOver_Topchase => ref Private.GlobalRows(PelloranGame.CurrentOrUnused.Online.Leaderboards.Chase);
        public static ref List<ScoreRow> pQEL_ScrollData_MC_FbFriends => ref Private.FriendRows(PelloranGame.CurrentOrUnused.Online.Leaderboards.Missions);
        public static ref List<ScoreRow> pQEL_ScrollData_MC_FbGlobal => ref Private.GlobalRows(PelloranGame.CurrentOrUnused.Online.Leaderboards.Missions);
        public static ref Picture[] tex => ref tex;
        public static ref bool[] feedElementLoading => ref feedElementLoading;
        public static ref bool showLoading => ref showLoading;
        public static ref bool showNetworkError => ref showNetworkError;
        public static ref bool showFriendListError => ref showFriendListError;
        public static ref bool showPartialLoading => ref showPartialLoading;
        public static ref float feedLoadingTime => ref feedLoadingTime;
        public static ref int currentPage => ref currentPage;
        public static ref int feedType => ref feedType;
        public static ref int feedLeveld => ref feedLeveld;
        public static ref string? feedString => ref feedString;
        public static bool bShowfeedStoryOnFirstMsnSuccess => PelloranGame.Current is { Run: { IsMission: true, Mission.StarCount: -1 } };
        public static ref bool canpostFeedStory => ref canpostFeedStory;
        public static ref bool bDrawInvite_Chase => ref bDrawInvite_Chase;
        public static ref bool bDrawInvite_Mission => ref bDrawInvite_Mission;
        public static ref bool bCanGetScoreFrmInternet => ref bCanGetScoreFrmInternet;
        public static ref float fLeaderBoard_Chase_LastUpdatedTime => ref fLeaderBoard_Chase_LastUpdatedTime;
        public static ref float fLeaderBoard_Mission_LastUpdatedTime => ref fLeaderBoard_Mission_LastUpdatedTime;
        public static ref float fLoadingTotTime => ref fLoadingTotTime;
        public static ref Tween pAnim_permission => ref pAnim_permission;

        /// <summary>The open list beside the result of a chase (0 friends, 1 all players, 2 robbers) and of a mission (0 friends, 1 all players).</summary>
        public static int nGameoverScrollType => Screens.FindPanel<ChaseResultScreen>()?.Object.FindInChildren<ResultLists>(includeHidden: true)?.SelectedTabIndex ?? 0;
        public static int nMC_ScrollType => Screens.FindPanel<MissionResultScreen>()?.Object.FindInChildren<ResultLists>(includeHidden: true)?.SelectedTabIndex ?? 0;

        /// <summary>1 if there is no network connection to load the leaderboards, otherwise 0.</summary>
        public static int nLeaderBoard_Mission_DispState => Web.IsConnected ? 0 : 1;

        /// <summary>The number of robbers, out of ten, who are crossed out so far.</summary>
        public static int nCurBustedBadgeIdx =>
            Screens.FindPanel<ChaseResultScreen>()?.Object.GetWidget<RobberFaceAnimation>("AI_Faces").Chs_AI_FacesCaught.Count(static cross => cross.IsEnabled) ?? 0;

        /// <summary>Does nothing, because the leaderboards load their content themselves.</summary>
        public static Action<int> CallGetScoreFunction_Action
        {
            get => CallGetScoreFunction_Action ??= Screens.callGetScoreFunction;
            set => CallGetScoreFunction_Action = value;
        }
        public void callGetScoreFunction(int type) { }
        public static void getScoreFromInternet(int flag) { }

        /// <summary>Tells the player once that he isn't signed in, if signing in has taken more than two seconds.</summary>
        public void showGameCenterAlert()
        {
            if (QEL_LeaderboardAchievements.ScreensInstance is not { isGameCenterProcessed: false } board || Screens.CurrentScreen == GameScreen.InRun || Clock.SceneTime - board.gameCenterProcessStartTime <= 2) return;
            Screens.Toast.ShowText(ScreenTexts.PlayerNotSignedIn);
            board.isGameCenterProcessed = true;
        }

        // ---- screens/online/friends/Friends.cs

        public static ref SceneObject AskFriendsCanvas => ref Screens.GetPanelReference<AskFriendsDialog>();
        public static ref SceneObject FriendListCanvas => ref Screens.GetPanelReference<FriendListDialog>();
        public static ref SceneObject AllShareAlert => ref Screens.GetPanelReference<InviteDialog>();
        public static ref SceneObject MailBoxCanvas => ref Screens.GetPanelReference<MailBoxDialog>();
        public static ref List<SelectableFriend> listAskSend => ref Private.unreadMailSenders(PelloranGame.CurrentOrUnused.Online.Mail);
        public static ref List<SelectableFriend> listAskLife =>
            ref Private.selectableFriends(UnusedComponents.PanelOrUnused<AskFriendsDialog>());
        public static ref double timeTorRefreshFBlistDict => ref StartFrameSteps(ref PelloranGame.CurrentOrUnused.Online.Friends.LastRefreshTime);

        /// <summary>Called every six hours when the player returns to the game.</summary>
        public static ref Action<Action, Action, Action, Action> pRefreshFBlistAction =>
            ref StartFrameSteps(ref PelloranGame.CurrentOrUnused.Online.Friends.RefreshHandler!);

        public static ref Action pGetCompleted => ref PelloranGame.CurrentOrUnused.Online.Friends.LoadedHandler!;
        public static ref string Friends_askCoinCount => ref Private.giftCoinsText(PelloranGame.CurrentOrUnused.Online.Friends);
        public static ref string Friends_ConnectCoinCount => ref Private.newFriendCoinsText(PelloranGame.CurrentOrUnused.Online.Friends);

        public static SceneObject SendLifeCanvas =>
            SendLifeCanvas ??= new("SendLifeCanvas") { IsActive = false }; // unused, because friends send coins instead of lives
        public static ref List<SelectableFriend> listSendLife => ref listSendLife;
        public static ref Dictionary<string, FBFriendInfoList> fbList => ref fbList;
        public static ref Dictionary<string, Picture> userProfilePicDict => ref userProfilePicDict;
        public static ref List<string> taggableFriendsString => ref taggableFriendsString;
        public static ref List<string>? fbTagableFriends => ref fbTagableFriends;
        public static ref List<string>? feedTagkeys => ref feedTagkeys;
        public static ref bool bChaseFromMailBox => ref bChaseFromMailBox;
        public static ref bool dMailBoxisLoading => ref dMailBoxisLoading;
        public static ref bool bProcessDeleteAppReqCall => ref bProcessDeleteAppReqCall;
        public static ref bool bRefreshCode => ref bRefreshCode;
        public static ref bool isFbFriendListCompleted => ref isFbFriendListCompleted;

        // ---- screens/online/share/ShareRewards.cs

        public static void setSocialShareValues()
        {
            PelloranGame.CurrentOrUnused.Online.ShareRewards.LoadShareStates();
            Screens.isPendingfbShare = SaveData.Get(QEL_Constants.pendingFBShare, Screens.isPendingfbShare);
            Screens.isPendinginstaShare = SaveData.Get(QEL_Constants.pendingInstaShare, Screens.isPendinginstaShare);
            Screens.fbShareTime = SaveData.Get(QEL_Constants.fbLastShare, Screens.fbShareTime);
            Screens.instaShareTime = SaveData.Get(QEL_Constants.instaLastShare, Screens.instaShareTime);
        }
        public static void shareWhatsAppSucess() => PelloranGame.CurrentOrUnused.Online.ShareRewards.OnGameShared(ShareChannel.WhatsApp);
        public static void shareTwitterSucess() => PelloranGame.CurrentOrUnused.Online.ShareRewards.OnGameShared(ShareChannel.Twitter);
        public static void shareSMSSucess() => PelloranGame.CurrentOrUnused.Online.ShareRewards.OnGameShared(ShareChannel.Message);
        public static void shareMailSucess() => PelloranGame.CurrentOrUnused.Online.ShareRewards.OnGameShared(ShareChannel.Mail);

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

        // ---- screens/online/share/Invitations.cs

        public static ref string sShareLink => ref Private.TextMessageLink(PelloranGame.CurrentOrUnused.Online.Invitations);
        public static ref string shareTitle => ref Private.InvitationTitle(PelloranGame.CurrentOrUnused.Online.Invitations);
        public static ref string shareMsg => ref Private.Invitations_InvitationText(PelloranGame.CurrentOrUnused.Online.Invitations);
        public static ref string mailShareUrl => ref Private.InvitationLink(PelloranGame.CurrentOrUnused.Online.Invitations);

        // The game has no buttons for these two channels. They bring lives instead of coins.
        public static int isPendingfbShare { get => facebookShare.IsRewardPending ? 1 : 0; set => SetRewardPending(ref facebookShare, value); }
        public static int isPendinginstaShare { get => instagramShare.IsRewardPending ? 1 : 0; set => SetRewardPending(ref instagramShare, value); }
        public static ref float fbShareTime => ref facebookShare.Time;
        public static ref float instaShareTime => ref instagramShare.Time;
        public ref TextSharing pSocialShare => ref GetState(view).sharing;
        public static ref bool canfbShare => ref canfbShare;
        public static ref bool caninstaShare => ref caninstaShare;
        public static ref bool bLikeReGamePage => ref bLikeReGamePage;

        public static string whatappShareUrl
        {
            get => whatappShareUrl ?? (PelloranGame.Current is null || Screens.sShareLink == Server.GetPageLink($"{ServerPaths.InstallPage}?{PelloranGame.Current.Online.Identity.PlayerId}") ? Server.GetPageLink(ServerPaths.SharePage + "?type=0") : Screens.sShareLink);
            set => whatappShareUrl = value;
        }

        public static string twitterShareUrl { get => twitterShareUrl ?? installLink; set => twitterShareUrl = value; }
        public static string smsShareUrl { get => smsShareUrl ?? installLink; set => smsShareUrl = value; }

        public static void AssignShareUrl(string link) => Screens.whatappShareUrl = Screens.twitterShareUrl = Screens.smsShareUrl = link;

        // ---- foundation/RandomNumbers.cs

        public static int RandomValueGen(int min, int max) => PelloranGame.RandomNumbers.Next(min, max);
        public static float RandomValueGen(float min, float max) => PelloranGame.RandomNumbers.Next(min, max);
        public static int RandomValueGen_Obj(int min, int max, SeededRandom? sharedStream, string name) =>
            PelloranGame.RandomNumbers.GetGenerator(sharedStream, name).Next(min, max);

        public static float RandomValueGen_Obj(double min, double max, SeededRandom? sharedStream, string name) =>
            (float)(min + (max - min) * PelloranGame.RandomNumbers.GetGenerator(sharedStream, name).NextDouble());

        // Programs can also pass the generator by reference.
        public static int RandomValueGen_Obj(int min, int max, ref SeededRandom? sharedStream, string name) => Screens.RandomValueGen_Obj(min, max, sharedStream, name);
        public static float RandomValueGen_Obj(double min, double max, ref SeededRandom? sharedStream, string name) => Screens.RandomValueGen_Obj(min, max, sharedStream, name);

        public void postScoreURL_New(int GameType, int CurrentScore, string pathTrace) =>
            Private.PostScore(PelloranGame.Current.Online.Leaderboards, (RunMode)GameType, CurrentScore, pathTrace);
        public void getLeaderBoardData(int GameType, int CurrentScore, string pathTrace) =>
            Private.RequestGlobalPlayers(PelloranGame.Current.Online.Leaderboards, (RunMode)GameType, CurrentScore, pathTrace);
        public IEnumerator<Wait> GetDataFromURL(int _Method, string _URL, Dictionary<string, string> _DataToAdd, string gameType, string pathTrace) =>
            Private.PostForm(PelloranGame.Current.Online.Leaderboards, (ScoreRequestKind)_Method, _URL, _DataToAdd, gameType == "0" ? RunMode.Chase : RunMode.Mission, pathTrace);

        // ---- screens/online/web/PlayerIdentity.cs

        public static string getDeviceID() => Private.CalculateDeviceId(null);
        public static string generateShareID_New(int NumofDigit) => PlayerIdentity.CreateFriendCode();
        public static string getShareCode(int digits, long nCrc) => FriendCode.EncodeAsLetters(digits, nCrc);
        public static void generateDefaultName() => PelloranGame.CurrentOrUnused.Online.Identity.CreateDefaultPlayerName();
        public static long CRC(string str) => Checksum.Compute(str);
    }

    private static Tween pAnim_MissionCompleted_star3 = new();
    private static SceneObject? RetrieveDataAlertCanvas;
    private static GreetingScreen greetingScreen = null!;
    private static bool bAbortAlert, bAppNotInstalledAlert, bChaseLockedAlert;
    private static int nSizeAlertText, nSizeOutOfEnergy, nSizeTimeUp, nSizeDistanceExceeded;
    private static float fLuckyWheel_HandTap_StrtTime;
    private static string sUpgradeAlertItemCount = "", sUpgradeAlertItemName = "";
    private static bool bPurchaseWindow_LifeAdd, bPurchaseWindow_KeyAdd, bPurchaseWindow_coinAdd;
    private static int nPurchaseWindow_Anim_Life_Src, nPurchaseWindow_Anim_Life_Des, nPurchaseWindow_Anim_Key_Src, nPurchaseWindow_Anim_Key_Des;
    private static int nPurchaseWindow_Anim_Coin_Src, nPurchaseWindow_Anim_Coin_Des;
    private static int nDailyChallenge_GiftIdx;
    private static MP_ScoreManager scoreManger = new();
    private static SceneObject? MP_GOver_LevelImage, LeagueImage;
    private static string[] sMultiplayerStatus = ["Ready..", "Updating.."];
    private static bool bNetWorkConnection, bMP_GameOverFinishedBtnClick, bPlayerMoveGOverAnim, bLevelProgress, bStageProgress;
    private static float nProgressfillSize_Level, nProgressfillSize_Stage, waitTime = 5;
    private static int nCurrentStage = 1;
    private static int nTimeInter = Constants.SecondsPerDay;
    private static IEnumerable<int> NumbersOf(string? version) =>
        version?.Split('.').Select(static part => int.TryParse(part, out int number) ? number : 0) ?? [];

    private static EntryFeeAnimation EntryFeeAnimation => Private.entryFeeAnimation(RaceLobbyScreen.Lobby);

    private static bool hasConfirmedLeavingResult, wereRanksUpdated;

    private static SceneObject[] noLetters = [];
    private static bool bShowLanguageWindow, bCanLanguageWindowLoadingDraw;
    private static float fLanguageWindowLoadCircleAngle;
    private static bool bLeaderBoardbtnClick;
    private static bool bGoogleLbbtnClick;
    private static bool bHS_allshare;
    private static bool bleaderboardHSbtnClick, bFBLBglobal, bHS_FBbtnClick, bHS_mailbox, bHS_sendlife, bHS_asklife, bHS_like, bHS_settings;

    private static Action<int, int, int, int>? resultHandler;

    private static NextLevelAnimation? unusedNextLevelAnimation;
    private static NextLevelAnimation NextLevelAnimation => Screens.LevelMap?.NextLevelAnimation ?? (unusedNextLevelAnimation ??= new(null!, null!, null!, null!, null!));

    private static CharacterCarousel? unusedCarousel;
    private static CharacterCarousel Carousel => Screens.CharacterCarousel ?? (unusedCarousel ??= new(
        PelloranGame.CurrentOrUnused.Hero.Characters, PelloranGame.CurrentOrUnused.Profile.OwnedCharacters, PelloranGame.CurrentOrUnused.Sounds, Screens));
    private static CharacterRingRotation CharacterRing => Private.ringRotation(Carousel);
    private static float ang_btwn_Characters = CharacterRingRotation.DegreesBetweenCharacters, HScam_start_angle = CharacterRingRotation.FirstCharacterAngleDegrees;
    private static bool coins_fission;
    private static float menu_btn_rotAng, coin_move_tym, coin_tmp_tym;
    private static int coins_ary;
    private static Tween coin_curve = new(), coin_move = new();
    private static double dMoregamesLastShownTimeHrs = 24, dMoregamesLastShownTimeMins = 60, dMoregamesLastShownTimeSecs = 60;
    private static float fNewBadgeAnimStrtTime, fMoreGamesClickedTime;
    private static Dictionary<string, object> defaultsBeforeStart = null!;
    private static List<int> ratingLevelsBeforeStart = null!;
    private static double dRewardedVideoLastShowTimeIntervelSec = 60;
    private static float fCoinWatchVideo_HandTap_StrtTime;
    private static bool isTapRequested, bFBbtnClick, bHS_about;
    private static Run? runOfRequestedTap; // each run begins without a request
    private static bool bNoInternetAlert;

    private const string Strike = "Srike"; // spelled like this, because other code may search for it
    private const float StrikeHeight = 0.9f;

    private static Image MakeLine(SceneObject label, Color color)
    {
        Image line = new SceneObject(Strike, label).Add<Image>();
        (line.Picture, line.Color) = (Picture.WhitePixel, color);
        return line;
    }
    private static float fLoadingStrtTime;

    // The game calculates these areas from the size of the window whenever it needs them, so changing them has no effect.
    private static Rect[] counterAreas = null!;
    private static Rect energyBarArea, chaseHeaderArea;

    private static ref T CalculateOnce<T>(ref T value, Func<T> calculate)
    {
        if (PelloranGame.IsLoaded && EqualityComparer<T>.Default.Equals(value, default)) value = calculate();
        return ref value;
    }

    private static Rect GetScaledRect(float x, float y, float width, float height) =>
        new(LayoutUnits.ScaleX(x), LayoutUnits.ScaleY(y), LayoutUnits.ScaleX(width), LayoutUnits.ScaleY(height));

    private static bool arePanelsLoaded; // updated whenever it is read, so changing it has no effect
    private static int catchSecondsLeft; // calculated in each frame, so changing it has no effect
    private static double nCountDownNum = 3;

    private static float displayedRobberEnergy; // updated in each frame, so changing it has no effect
    private static bool bDirMapBlink;
    private static float fDirMapBlink_StartTime;
    private static QEL_Textures pQel_Textures = new();
    private static QEL_Lable pQel_Lable = new();

    private static readonly string[] fonts =
    [
        ScreenConstants.TitanOneFontPath, QEL_Constants.Font_Nunito, QEL_Constants.Font_Jellee_Roman, QEL_Constants.Font_nulshock,
        QEL_Constants.Font_Nunito_Bold, QEL_Constants.Font_TakeYour, QEL_Constants.Font_alpha_echo, QEL_Constants.Font_alpha_echo_1,
        QEL_Constants.Font_TTMasters, QEL_Constants.Font_chelaOne, QEL_Constants.Font_SevenSegment, QEL_Constants.Font_LemonR,
    ];
    private static Picture[] tex = new Picture[6];
    private static bool[] feedElementLoading = [false, false, false, false, false, true];
    private static bool showLoading = true, showNetworkError, showFriendListError, showPartialLoading;
    private static float feedLoadingTime;
    private static int currentPage = 1, feedType, feedLeveld;
    private static string? feedString;
    private static bool canpostFeedStory, bDrawInvite_Chase, bDrawInvite_Mission, bCanGetScoreFrmInternet;
    private static float fLeaderBoard_Chase_LastUpdatedTime, fLeaderBoard_Mission_LastUpdatedTime, fLoadingTotTime = 30;
    private static Tween pAnim_permission = new();
    private static Action<int>? CallGetScoreFunction_Action;
    private static SceneObject? SendLifeCanvas;
    private static List<SelectableFriend> listSendLife = [];
    private static Dictionary<string, FBFriendInfoList> fbList = [];
    private static Dictionary<string, Picture> userProfilePicDict = [];
    private static List<string> taggableFriendsString = [];
    private static List<string>? fbTagableFriends, feedTagkeys;
    private static bool bChaseFromMailBox, dMailBoxisLoading, bProcessDeleteAppReqCall, bRefreshCode, isFbFriendListCompleted;

    private static ShareRewards.ShareState whatsappState => Private.GetShareState(PelloranGame.CurrentOrUnused.Online.ShareRewards, ShareChannel.WhatsApp);
    private static ShareRewards.ShareState smsState => Private.GetShareState(PelloranGame.CurrentOrUnused.Online.ShareRewards, ShareChannel.Message);
    private static ShareRewards.ShareState mailState => Private.GetShareState(PelloranGame.CurrentOrUnused.Online.ShareRewards, ShareChannel.Mail);
    private static ShareRewards.ShareState twitterState => Private.GetShareState(PelloranGame.CurrentOrUnused.Online.ShareRewards, ShareChannel.Twitter);
    private static (bool IsRewardPending, float Time) facebookShare, instagramShare;
    private static bool canfbShare, caninstaShare, bLikeReGamePage;
    private static string? whatappShareUrl;
    private static string? twitterShareUrl;
    private static string? smsShareUrl;
    private static string installLink =>
        PelloranGame.CurrentOrUnused.Online.RemoteSettings.GetText("share_link") is { Length: > 0 } told ? told : Server.GetPageLink(ServerPaths.InstallPage);

    /// <summary>Adds the screen of the settings, which the game itself shows as a dialog over other screens.</summary>
    internal static void AddSettingsScreen() =>
        Private.propertiesByScreen()[(GameScreen)ScreenModes.Screen_Settings] = new() { Music = ScreenMusic.Menu };

    // ---- In each frame: see FrameSteps

    /// <summary>
    /// Resets bShowMissionTapToContinue when the player taps the screen during the dialog before a mission. A program has set it to wait for this tap.
    /// </summary>
    internal static void TakeRequestedTap()
    {
        if (!Screens.bShowMissionTapToContinue || Screens.CurrentScreen != GameScreen.MissionInfo || !runOfRequestedTap!.PlayerInput.TryTakeTap()) return;

        isTapRequested = false;
        bool hasTapClosedDialog = Screens.MissionGoalDialog.IsScheduled("StartRun"); // this has played the sound already
        if (!hasTapClosedDialog) PelloranGame.Current.Sounds.PlayClick();
    }

    /// <summary>Prevents the player from turning the ring of characters behind a program's dialog. The game's own dialogs cover the whole menu.</summary>
    internal static void BlockCharacterRingBehindDialogs()
    {
        if (Screens.CurrentScreen != GameScreen.CharacterMenu) bLeaderBoardbtnClick = bFBbtnClick = bHS_about = false;
        else if (IsDialogOverCharacterRing) Screens.canScrollInMenuScreen = false;
    }

    private static bool IsDialogOverCharacterRing =>
        bLeaderBoardbtnClick || bFBbtnClick || bGoogleLbbtnClick || bHS_allshare || bHS_settings || bHS_about;

    private static ref T StartFrameSteps<T>(ref T value)
    {
        FrameSteps.Start();
        return ref value;
    }

    internal static void PayLivesForSharing()
    {
        if (IsRewardDue(facebookShare)) PayLives(ref facebookShare, QEL_Constants.nFBShareLife, QEL_Constants.pendingFBShare);
        else if (IsRewardDue(instagramShare)) PayLives(ref instagramShare, QEL_Constants.nInstaShareLife, QEL_Constants.pendingInstaShare);
    }

    private static SceneObject? spinner;
    private static bool wasShopOpen;

    /// <summary>Shows or hides a spinner that tells the player to wait. It is also hidden when the player leaves the shop.</summary>
    internal static void SetSpinnerVisible(bool isVisible)
    {
        FrameSteps.Start();
        if (isVisible && spinner is not { IsDestroyed: false }) spinner = Panel.Load("Busy");
        spinner?.IsActive = isVisible;
    }

    internal static void HideSpinnerAfterShop()
    {
        if (wasShopOpen && Screens.CurrentScreen != GameScreen.Shop) spinner?.IsActive = false;
        wasShopOpen = Screens.CurrentScreen == GameScreen.Shop;
    }

    private static void SetRewardPending(ref (bool IsRewardPending, float Time) share, int value)
    {
        FrameSteps.Start();
        share.IsRewardPending = value != 0;
    }

    private static bool IsRewardDue((bool IsRewardPending, float Time) share) =>
        share.IsRewardPending && CurrentTime.GetSecondsSince2017() - share.Time >= ShareRewards.RewardDelaySeconds;

    private static void PayLives(ref (bool IsRewardPending, float Time) share, int lives, string pendingKey)
    {
        share.IsRewardPending = false;
        SaveData.SaveTogether(() =>
        {
            Wallet.Add(Currency.Life, lives);
            SaveData.Set(pendingKey, 0);
        });
    }

    private sealed class State
    {
        public Vector2 unusedTouchPosition;
        public TouchPhase unusedTouchPhase;
        public string? sNativeAdData;
        public string iosAppID = "", andAppID = "", sIOSInterID = "", sIOSRewardID = "";
        public int nReqLimitLifeCount = 25;
        public bool bFirstMissionFbAlert;
        public TextSharing sharing = new();
    }

    private static readonly ConditionalWeakTable<Screens, State> states = [];
    private static State GetState(Screens view) => states.GetOrCreateValue(view);

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref List<int> adjustedLevelIndices(RemoteDifficulty owner);
        [UnsafeAccessor(StaticField)]
        public static extern ref Dictionary<GameScreen, ScreenProperties> propertiesByScreen(ScreenProperties? type = null);
        [UnsafeAccessor(Field, Name = "<Adverts>k__BackingField")] public static extern ref Adverts Adverts(Online online);
        [UnsafeAccessor(Method)] public static extern void AnimateGroupScores(RacerListDisplay owner);
        [UnsafeAccessor(Method)] public static extern IEnumerator<Wait> AnimateSignAndStartMission(NextLevelAnimation owner, int missionIndex);
        [UnsafeAccessor(Field)] public static extern ref ClipPlayer[] fadeAnimations(EnergyLossDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref Animator[] animators(CharacterCarousel owner);
        [UnsafeAccessor(Field, Name = "<AreReceived>k__BackingField")] public static extern ref bool AreReceived(RemoteSettings owner);
        [UnsafeAccessor(Field, Name = "<AreRowsDropping>k__BackingField")] public static extern ref bool AreRowsDropping(RacerListDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref bool areFiguresCreated(ResultScreenCharacters owner);
        [UnsafeAccessor(Field, Name = "<BallKindIndex>k__BackingField")] public static extern ref int BallKindIndex(RequestedThrowables owner);
        [UnsafeAccessor(Field, Name = "<BottleKindIndex>k__BackingField")] public static extern ref int BottleKindIndex(RequestedThrowables owner);
        [UnsafeAccessor(Field, Name = "<SecondsLeft>k__BackingField")]
        public static extern ref int BringBackMission_SecondsLeft(BringBackMission owner);
        [UnsafeAccessor(StaticMethod)] public static extern string CalculateDeviceId(PlayerIdentity? type);
        [UnsafeAccessor(Field, Name = "<Camera>k__BackingField")] public static extern ref Camera? Camera(CharacterCarousel owner);
        [UnsafeAccessor(Field, Name = "<CameraAngleDegrees>k__BackingField")] public static extern ref float CameraAngleDegrees(CharacterRingRotation owner);
        [UnsafeAccessor(Field)] public static extern ref float cameraAngleAtDragStart(CharacterRingRotation owner);
        [UnsafeAccessor(Field)] public static extern ref float cameraDistance(CharacterCarousel owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject? cameraObject(ResultScreenCharacters owner);
        [UnsafeAccessor(Field)] public static extern ref bool canRecommendGameUpdate(RaceLobbyScreen owner);
        [UnsafeAccessor(Field, Name = "<CanPlayerTurnRing>k__BackingField")] public static extern ref bool CanPlayerTurnRing(CharacterCarousel owner);
        [UnsafeAccessor(Field)] public static extern ref Image challengeIcon(ChaseDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref Text challengeProgress(ChaseDisplay owner);
        [UnsafeAccessor(Field, Name = "cameraObject")] public static extern ref SceneObject? CharacterCarousel_cameraObject(CharacterCarousel owner);
        [UnsafeAccessor(Field, Name = "touchPhase")] public static extern ref TouchPhase CharacterCarousel_touchPhase(CharacterCarousel owner);
        [UnsafeAccessor(Field, Name = "touchPosition")] public static extern ref Vector2 CharacterCarousel_touchPosition(CharacterCarousel owner);
        [UnsafeAccessor(Field)] public static extern ref int characterCount(CharacterCarousel owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject[] characters(CharacterCarousel owner);
        [UnsafeAccessor(Field)] public static extern ref float lastChaseContinuedTime(BagReturn owner);
        [UnsafeAccessor(Field, Name = "coinText")] public static extern ref Text ChaseDisplay_coinText(ChaseDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref int chaseRetryCount(Suggestions owner);
        [UnsafeAccessor(Field)] public static extern ref float chaseTrackDurationSeconds(MusicPlayer owner);
        [UnsafeAccessor(Field)] public static extern ref float chaseTrackStartTime(MusicPlayer owner);
        [UnsafeAccessor(Field, Name = "<ChosenName>k__BackingField")] public static extern ref string ChosenName(NickName owner);
        [UnsafeAccessor(Field)] public static extern ref string[] fadeClipNamesByColor(EnergyLossDisplay owner);
        [UnsafeAccessor(Method)] public static extern void Close(RaceLobbyScreen owner);
        [UnsafeAccessor(Field)] public static extern ref Image coinBackground(ChaseDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref int coinCountAfter(EntryFeeAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref Tween coinCountAnimation(CoinDoubling owner);
        [UnsafeAccessor(Field)] public static extern ref int coinCountBefore(EntryFeeAnimation owner);
        [UnsafeAccessor(Field, Name = "coinCountBeforeDoubling")] public static extern ref float CoinDoubling_coinCountBefore(CoinDoubling owner);
        [UnsafeAccessor(Field)] public static extern ref Image coinIcon(ChaseDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref string coinRaceDurationsSetting(RaceSettings owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject coinAmountWidget(Toast owner);
        [UnsafeAccessor(Field)] public static extern ref Text coinText(ChallengeDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref RaceController? controller(RaceManager owner);
        [UnsafeAccessor(Field)] public static extern ref double currentCooldownMinutes(RewardedVideos owner);
        [UnsafeAccessor(Field)] public static extern ref int[] currentPricesByModelNumber(CharacterMenuScreen owner);
        [UnsafeAccessor(Field, Name = "<CurrentScreen>k__BackingField")]
        public static extern ref GameScreen CurrentScreen(Screens owner);
        [UnsafeAccessor(Field, Name = "<DefaultName>k__BackingField")] public static extern ref string DefaultName(NickName owner);
        [UnsafeAccessor(Field)] public static extern ref Dictionary<string, object> defaultValues(RemoteSettings owner);
        [UnsafeAccessor(Field)] public static extern ref Text description(AchievementDialog owner);
        [UnsafeAccessor(Field)] public static extern ref float displayedCoinCount(EntryFeeAnimation owner);
        [UnsafeAccessor(Field, Name = "<DisplayedLevel>k__BackingField")] public static extern ref float DisplayedLevel(HeroEnergy owner);
        [UnsafeAccessor(Field)] public static extern ref Text distanceText(ChaseDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref string raceDurationsSetting(RaceSettings owner);
        [UnsafeAccessor(Field)] public static extern ref float durationSeconds(EntryFeeAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref float elapsedSeconds(EntryFeeAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref EntryFeeAnimation entryFeeAnimation(RaceLobbyScreen owner);
        [UnsafeAccessor(Field)] public static extern ref string entryFeesSetting(RaceSettings owner);
        [UnsafeAccessor(Field, Name = "<ExtraHitsPerRobberInChase>k__BackingField")] public static extern ref int ExtraHitsPerRobberInChase(RemoteDifficulty owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject[]? figures(ResultScreenCharacters owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject[] flyingLetters(RaceDisplay owner);
        [UnsafeAccessor(Method)] public static extern int FollowTouchAndGetOwnedCharacter(CharacterCarousel owner, float touchX, float touchY, TouchPhase phase);
        [UnsafeAccessor(Field, Name = "<FrameRateText>k__BackingField")] public static extern ref string FrameRateText(GraphicsQuality owner);
        [UnsafeAccessor(Field, Name = "<FriendRows>k__BackingField")] public static extern ref List<ScoreRow> FriendRows(Leaderboard owner);
        [UnsafeAccessor(Field)] public static extern ref List<SelectableFriend> selectableFriends(AskFriendsDialog owner);
        [UnsafeAccessor(Field, Name = "<FrontCharacterIndex>k__BackingField")] public static extern ref int FrontCharacterIndex(CharacterCarousel owner);
        [UnsafeAccessor(Method)] public static extern bool get_IsVisitRewardDue(MoreGamesVisits owner);
        [UnsafeAccessor(Method)] public static extern double GetDouble(RemoteSettings owner, string key);
        [UnsafeAccessor(Method)] public static extern ShareRewards.ShareState GetShareState(ShareRewards owner, ShareChannel channel);
        [UnsafeAccessor(StaticMethod)] public static extern string GetWaitingDashes(WaitingRoomDisplay? type);
        [UnsafeAccessor(Field)] public static extern ref string giftCoinsText(Friends owner);
        [UnsafeAccessor(Method)] public static extern void ReviveOrDoubleCoins(RewardedVideos owner, Run run);
        [UnsafeAccessor(Field, Name = "<GoalDegrees>k__BackingField")] public static extern ref float goalDirectionDegrees(TargetDirection owner);
        [UnsafeAccessor(Field)] public static extern ref Text goalHeading(ChaseDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref Text goalValue(ChaseDisplay owner);
        [UnsafeAccessor(Method)] public static extern void HandleCurrentTouch(LevelMap owner);
        [UnsafeAccessor(StaticField)] public static extern ref string hasChosenNameKey(NickName? type = null);
        [UnsafeAccessor(Field)] public static extern ref bool isStoredListInOldFormat(OwnedCharacters owner);
        [UnsafeAccessor(Field)] public static extern ref bool hasOnlyRequestedBalls(RequestedThrowables owner);
        [UnsafeAccessor(Field, Name = "<HasOnlyRequestedBottles>k__BackingField")]
        public static extern ref bool HasOnlyRequestedBottles(RequestedThrowables owner);
        [UnsafeAccessor(Field)] public static extern ref bool hasRunOutOfEnergyInLastRun(Suggestions owner);
        [UnsafeAccessor(Field)] public static extern ref bool hasVisitedPage(MoreGamesVisits owner);
        [UnsafeAccessor(Field)] public static extern ref string roomHeartbeatSecondsSetting(RaceSettings owner);
        [UnsafeAccessor(Field)] public static extern ref EnergyBar? heroEnergyBar(ChaseDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref Image heroFace(ChaseDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref float heroSpeedFactorInChase(RemoteDifficulty owner);
        [UnsafeAccessor(Field)] public static extern ref Image icon(ChallengeDisplay owner);
        [UnsafeAccessor(Field, Name = "active")] public static extern ref List<ActivePowerUp> activePowerUps(ActivePowerUps owner);
        [UnsafeAccessor(Field, Name = "<InitialFreeRaceCount>k__BackingField")]
        public static extern ref int InitialFreeRaceCount(RaceSettings owner);
        [UnsafeAccessor(Field)] public static extern ref string installedGameVersion(RaceSettings owner);
        [UnsafeAccessor(Field, Name = "<InvitationLink>k__BackingField")] public static extern ref string InvitationLink(Invitations owner);
        [UnsafeAccessor(Field, Name = "<InvitationText>k__BackingField")]
        public static extern ref string Invitations_InvitationText(Invitations owner);
        [UnsafeAccessor(Field, Name = "<InvitationTitle>k__BackingField")] public static extern ref string InvitationTitle(Invitations owner);
        [UnsafeAccessor(Field, Name = "<IsActive>k__BackingField")] public static extern ref bool IsActive(Warning owner);
        [UnsafeAccessor(Field, Name = "<IsAnyPending>k__BackingField")] public static extern ref bool IsAnyPending(AchievementAnnouncements owner);
        [UnsafeAccessor(Field, Name = "<IsButtonMarkedAsNew>k__BackingField")] public static extern ref bool IsButtonMarkedAsNew(MoreGamesVisits owner);
        [UnsafeAccessor(Field, Name = "<IsEnglish>k__BackingField")] public static extern ref bool IsEnglish(GameLanguage owner);
        [UnsafeAccessor(Field, Name = "<IsFreeSpinAnnounced>k__BackingField")] public static extern ref bool IsFreeSpinAnnounced(WheelSpins owner);
        [UnsafeAccessor(Field, Name = "<IsOffered>k__BackingField")] public static extern ref bool IsOffered(CoinDoubling owner);
        [UnsafeAccessor(Field, Name = "<IsOpen>k__BackingField")] public static extern ref bool IsOpen(LuckyWheel owner);
        [UnsafeAccessor(Field)] public static extern ref bool areValuesRequested(RemoteSettings owner);
        [UnsafeAccessor(Field)] public static extern ref bool isReviveVideoLoaded(RewardedVideos owner);
        [UnsafeAccessor(Field, Name = "<IsVisitRewardAvailable>k__BackingField")] public static extern ref bool IsVisitRewardAvailable(MoreGamesVisits owner);
        [UnsafeAccessor(Field)] public static extern ref bool isRunning(EntryFeeAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref bool isSignMoving(NextLevelAnimation owner);
        [UnsafeAccessor(Field, Name = "<IsTurningAutomatically>k__BackingField")]
        public static extern ref bool IsTurningAutomatically(CharacterRingRotation owner);
        [UnsafeAccessor(Field)] public static extern ref bool isCooldownOver(RewardedVideos owner);
        [UnsafeAccessor(StaticField)]
        public static extern ref DateTime january1970([UnsafeAccessorType("Game.CurrentTime, Game")] object? type = null);
        [UnsafeAccessor(StaticField)] public static extern ref DateTime june2017([UnsafeAccessorType("Game.CurrentTime, Game")] object? type = null);
        [UnsafeAccessor(Field, Name = "<Index>k__BackingField")] public static extern ref int LanguageIndex(GameLanguage owner);
        [UnsafeAccessor(Field)] public static extern ref double lastActivitySuggestionTime(Suggestions owner);
        [UnsafeAccessor(Field)] public static extern ref float lastGarbageCollectionTime(HomeScreen owner);
        [UnsafeAccessor(Field)] public static extern ref int lastUpgradeSuggestionTime(Suggestions owner);
        [UnsafeAccessor(Field)] public static extern ref double lastVideoTime(RewardedVideos owner);
        [UnsafeAccessor(Field)] public static extern ref double lastPageVisitTime(MoreGamesVisits owner);
        [UnsafeAccessor(Field)] public static extern ref string latestGameVersion(RaceSettings owner);
        [UnsafeAccessor(Field)] public static extern ref List<int> difficultyStepsOfLevels(RemoteDifficulty owner);
        [UnsafeAccessor(Field)] public static extern ref int[] levelsByKind(OwnedUpgrades owner);
        [UnsafeAccessor(Method)] public static extern IEnumerator<Wait> LightUpAndShrinkSign(NextLevelAnimation owner, int level);
        [UnsafeAccessor(Field, Name = "<LossReason>k__BackingField")] public static extern ref LossReason? LossReason(RunEnd owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject[] lossTexts(EnergyLossDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref (BringBackDisplay.Message Kind, float StartTime) message(BringBackDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref List<int> missionNumbersFollowedByRequest(RatingRequest owner);
        [UnsafeAccessor(Field, Name = "<IsOpen>k__BackingField")] public static extern ref bool MoreGamesPage_IsOpen(MoreGamesPage owner);
        [UnsafeAccessor(Field)] public static extern ref bool mustStartRowDrops(RacerListDisplay owner);
        [UnsafeAccessor(StaticField)] public static extern ref string nickNameKey(NickName? type = null);
        [UnsafeAccessor(Field)] public static extern ref string[] names(PlayableCharacters owner);
        [UnsafeAccessor(Field)] public static extern ref string newFriendCoinsText(Friends owner);
        [UnsafeAccessor(Field, Name = "<IsRunning>k__BackingField")]
        public static extern ref bool NextLevelAnimation_IsRunning(NextLevelAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref float obstacleFactorInChase(RemoteDifficulty owner);
        [UnsafeAccessor(Method)] public static extern void OnSettingsReply(RemoteSettings owner, WebReply reply);
        [UnsafeAccessor(Field)] public static extern ref string picturePath(GoalDescription owner);
        [UnsafeAccessor(Field, Name = "<LastPlayedChallengeIndex>k__BackingField")] public static extern ref int LastPlayedChallengeIndex(DailyChallengeList owner);
        [UnsafeAccessor(Field, Name = "<PlayersCharacterIndex>k__BackingField")] public static extern ref int PlayersCharacterIndex(CharacterCarousel owner);
        [UnsafeAccessor(Field, Name = "<GlobalRows>k__BackingField")] public static extern ref List<ScoreRow> GlobalRows(Leaderboard owner);
        [UnsafeAccessor(Field)] public static extern ref bool playsCountingSound(CoinDoubling owner);
        [UnsafeAccessor(Method)]
        public static extern IEnumerator<Wait> PostForm(Leaderboards owner, ScoreRequestKind requestKind, string address, Dictionary<string, string> fields, RunMode mode, string requestOrigin);
        [UnsafeAccessor(Method)] public static extern void PostScore(Leaderboards owner, RunMode mode, int score, string requestOrigin);
        [UnsafeAccessor(Method)] public static extern void PrepareStateForScreen(Screens owner, GameScreen screen);
        [UnsafeAccessor(Field, Name = "<PreviousScreen>k__BackingField")]
        public static extern ref GameScreen PreviousScreen(Screens owner);
        [UnsafeAccessor(Field)] public static extern ref Text progressText(ChallengeDisplay owner);
        [UnsafeAccessor(Field, Name = "<QualityText>k__BackingField")] public static extern ref string QualityText(GraphicsQuality owner);
        [UnsafeAccessor(Field)] public static extern ref string raceDurationChancesSetting(RaceSettings owner);
        [UnsafeAccessor(Field)] public static extern ref string raceKindChancesSetting(RaceSettings owner);
        [UnsafeAccessor(Method)] public static extern void ReadRacerStatesFromRoom(RaceStandings owner);
        [UnsafeAccessor(Method)] public static extern void RecreateSigns(LevelMap owner, Run lastRun);
        [UnsafeAccessor(Method)] public static extern void RequestGlobalPlayers(Leaderboards owner, RunMode mode, int score, string requestOrigin);
        [UnsafeAccessor(Method)] public static extern IEnumerator<Wait> RequestValues(RemoteSettings owner);
        [UnsafeAccessor(Field)] public static extern ref CharacterRingRotation ringRotation(CharacterCarousel owner);
        [UnsafeAccessor(Field)] public static extern ref float ringRadius(CharacterCarousel owner);
        [UnsafeAccessor(Field)] public static extern ref EnergyBar? robberEnergyBar(ChaseDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref Text nameText(EnergyBar owner);
        [UnsafeAccessor(Field)] public static extern ref Text percentageText(EnergyBar owner);
        [UnsafeAccessor(Field)] public static extern ref Image remainingEnergy(EnergyBar owner);
        [UnsafeAccessor(Field)] public static extern ref Image lostEnergy(EnergyBar owner);
        [UnsafeAccessor(Field, Name = "<RobberDegrees>k__BackingField")] public static extern ref float robberDirectionDegrees(TargetDirection owner);
        [UnsafeAccessor(Field)] public static extern ref Image robberFace(ChaseDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref string roomSizeChancesSetting(RaceSettings owner);
        [UnsafeAccessor(Field)] public static extern ref string roomWaitingSecondsSetting(RaceSettings owner);
        [UnsafeAccessor(Field, Name = "<ScreenBeforePrevious>k__BackingField")]
        public static extern ref GameScreen ScreenBeforePrevious(Screens owner);
        [UnsafeAccessor(Field)] public static extern ref float secondsBeforeMissionStart(NextLevelAnimation owner);
        [UnsafeAccessor(Field, Name = "<SecondsLeft>k__BackingField")] public static extern ref int SecondsLeft(WordMission owner);
        [UnsafeAccessor(Field)] public static extern ref float secondsSinceOffer(ReviveOfferDialog owner);
        [UnsafeAccessor(Field)] public static extern ref float secondsSinceUpdate(RaceStandings owner);
        [UnsafeAccessor(Field)] public static extern ref int lastOwnedFrontCharacterIndex(CharacterCarousel owner);
        [UnsafeAccessor(Field, Name = "<TextMessageLink>k__BackingField")] public static extern ref string TextMessageLink(Invitations owner);
        [UnsafeAccessor(Field, Name = "lastVideoTime")] public static extern ref double ShopVideo_lastVideoTime(ShopVideo owner);
        [UnsafeAccessor(StaticMethod)] public static extern void ShowAdvert(RaceResultScreen? type);
        [UnsafeAccessor(Field)] public static extern ref float shownDistance(TargetDirection owner);
        [UnsafeAccessor(Method)] public static extern void ShowNextRewardCoin(RaceResultScreen owner);
        [UnsafeAccessor(Method)] public static extern void ShowRewardCoins(RaceResultScreen owner);
        [UnsafeAccessor(Field)] public static extern ref string lobbySideButtonChancesSetting(RaceSettings owner);
        [UnsafeAccessor(Field)] public static extern ref (Image Icon, Text Seconds)[] powerUpSlots(PowerUpDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref Tween startAcceleration(HeroSpeed owner);
        [UnsafeAccessor(Field, Name = "<StartTime>k__BackingField")] public static extern ref float startTime(Warning owner);
        [UnsafeAccessor(Field)] public static extern ref float swipeTargetAngle(CharacterRingRotation owner);
        [UnsafeAccessor(Field, Name = "<Text>k__BackingField")] public static extern ref string Text(GoalDescription owner);
        [UnsafeAccessor(Field)] public static extern ref float throwableGapFactorInChase(RemoteDifficulty owner);
        [UnsafeAccessor(Field, Name = "<DurationSeconds>k__BackingField")]
        public static extern ref float TimedPower_DurationSeconds(TimedPowerUp owner);
        [UnsafeAccessor(Field, Name = "text")] public static extern ref Text Toast_text(Toast owner);
        [UnsafeAccessor(Field)] public static extern ref TouchPhase touchPhase(LevelMap owner);
        [UnsafeAccessor(Field)] public static extern ref Vector2 touchPosition(LevelMap owner);
        [UnsafeAccessor(StaticMethod)] public static extern bool TryMarkButtonAsNew(MoreGamesVisits? type);
        [UnsafeAccessor(Field)] public static extern ref float turnedFractionInNextFrame(CharacterRingRotation owner);
        [UnsafeAccessor(Field)] public static extern ref float automaticTurnStartAngle(CharacterRingRotation owner);
        [UnsafeAccessor(Field)] public static extern ref double automaticTurnStartTime(CharacterRingRotation owner);
        [UnsafeAccessor(Field)] public static extern ref float automaticTurnTargetAngle(CharacterRingRotation owner);
        [UnsafeAccessor(Field)] public static extern ref List<SelectableFriend> unreadMailSenders(Mail owner);
        [UnsafeAccessor(Field)] public static extern ref float updateIntervalSeconds(RaceStandings owner);
        [UnsafeAccessor(Field)] public static extern ref int[] lastValidRaceKindChances(RaceSettings owner);
        [UnsafeAccessor(Field)] public static extern ref bool hasAskedForName(NickName owner);
    }
}
