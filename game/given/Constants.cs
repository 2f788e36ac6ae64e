using Engine;

namespace Game;

public static partial class Constants
{
    // ---- foundation/Constants.Keys.cs

    public static string[] playerPref_Upgrade_CurStateKey = [.. UpgradeStateKeys];
    public const string PlayerPref_PlayerID = FriendCodeKey;
    public const string playerPref_Identifier = PlayerIdentifierKey;
    public const string PlayerPref_DefaultName = DefaultPlayerNameKey;
    public const string playerPref_NickNameAlert = NickNameAskedKey;
    public const string playerPref_Language_Idx = LanguageIndexKey;
    public const string playerPref_Music = MusicKey;
    public const string playerPref_Sound = SoundKey;
    public const string playerPref_Notification = RemindersKey;
    public const string playerPref_ForcedLowMode = SlowMachineReportedKey;
    public const string GDPR_String = AnalyticsConsentKey;
    public const string playerPref_Game_Version_Php = NewestVersionKey;
    public const string playerPref_Game_Updatae_LastShownTime = LastUpdateNoticeTimeKey;
    public const string PlayerPref_CloudDataFirstLoad = CloudDataLoadedKey;
    public const string playerPref_TotCoins = CoinBalanceKey;
    public const string playerPref_TotKeyCount = KeyBalanceKey;
    public const string playerPref_currentLifeCount = LifeCountKey;
    public const string playerPref_LifeLastAddedTime = LastLifeAddedTimeKey;
    public const string playerPref_hero_purchase = OwnedCharactersKey;
    public const string playerPref_hero_menu = SelectedCharacterKey;
    public const string playerPref_OfferBtnEnableCheckAvatar = SeenOfferEndTimeKey;
    public const string playerPref_LevelGeneration = LevelGeneratorStateKey;
    public const string playerPref_Tutorial = LessonsCompletedKey;
    public const string playerPref_HighScore_Mission = MissionHighScoreKey;
    public const string playerPref_TotScore_Mission = MissionTotalScoreKey;
    public const string playerPref_Tot3StarCount = ThreeStarLevelCountKey;
    public const string playerPref_Mission_NewBadge = MissionBadgeKey;
    public const string playerPref_HighScore_Chase = ChaseHighScoreKey;
    public const string playerPref_TotScore_Chase = ChaseTotalScoreKey;
    public const string playerPref_CaugthDatas = CaughtRobbersKey;
    public const string playerPref_chaseTotAttempts = ChaseCountKey;
    public const string playerPref_ThrowCount = BottleHitCountKey;
    public const string playerPref_KickCount = BallHitCountKey;
    public const string playerPref_ChaseUnlockAlert = ChaseUnlockDialogKey;
    public const string playerPref_chaseNewBadge = ChaseBadgeKey;
    public const string playerPref_DailyChallengeDatas = OldDailyChallengesKey;
    public const string playerPref_DailyChallengeDatas_New = DailyChallengesKey;
    public const string playerPref_DailyChallengeDatas_v111 = OldDailyChallengesCopiedKey;
    public const string playerPref_DailyChallenge_LastAddedTime = LastDailyChallengeTimeKey;
    public const string playerPref_LevelGeneration_DailyChallenge = DailyChallengeGeneratorStateKey;
    public const string playerPref_DailyChallenge_PreFilledLev = PredefinedDailyChallengesKey;
    public const string playerPref_DailyChallenge_HandAnim = DailyChallengeHandHintKey;
    public const string playerPref_DailyChallengeUnlockAlert = DailyChallengeUnlockDialogKey;
    public const string playerPref_DailyChallengeNewbadge = DailyChallengeBadgeKey;
    public const string playerPref_SpinCount = SpinCountKey;
    public const string playerPref_SpinTime = LastSpinTimeKey;
    public const string playerPref_LW_HandAnim = LuckyWheelHandHintKey;
    public const string playerPref_WheelPrize = WheelPrizeKey;
    public const string playerPref_MP_Points = LeaguePointsKey;
    public const string playerPref_MP_LevelNum = LeagueLevelKey;
    public const string playerPref_MP_LeagueNum = LeagueKey;
    public const string playerPref_MP_Prev_LeagueNum = PreviousLeagueKey;
    public const string playerPref_MPAttempts = RaceCountKey;
    public const string playerPref_MP_FreeTrialCount = FreeRaceCountKey;
    public const string playerPref_MP_LastShownUpdateGAmeTime = LastRaceUpdateNoticeTimeKey;
    public const string playerPref_MP_ShowGoSignAlert = LastSignInRequestTimeKey;
    public const string playerPref_MultiPlayerLockAlert = RaceUnlockDialogKey;
    public const string playerPref_MultiPlayerNewbadge = RaceBadgeKey;
    public const string playerPref_MultiPlayerPlayBtnHandTapAnim = RaceHandHintKey;
    public const string pref_mp_totalpoints = RaceTotalPointsKey;
    public const string pref_mp_rank = RaceRankKey;
    public const string playerPref_AdsIgonreFirstInstall = AdvertsAllowedKey;
    public const string playerPref_AdsIgonreFirstInstall_StrtTime = FirstLaunchTimeKey;
    public const string playerPref_RewardedVideoLastShow = LastVideoTimeKey;
    public const string playerPref_RewardedVideoLastShow_Shop = LastShopVideoTimeKey;
    public const string playerPref_rewardedTimeInterVal = VideoWaitMinutesKey;
    public const string playerPref_rewardvidstatus = ShopVideoWatchedKey;
    public const string playerPref_CoinWatchvideo_HandAnim = VideoHandHintKey;
    public const string playerPref_startUpAlert = LastGreetingTimeKey;
    public const string RemoteConfig_startupalert_alert_prob_v5 = GreetingPercentagesSettingKey;
    public const string playerPref_GOAlertsLastShow = LastActivitySuggestionTimeKey;
    public const string playerPref_GOAlerts_currInterval = ActivitySuggestionIntervalKey;
    public const string playerPref_GOAlerts_luckywheelCnt = LuckyWheelSuggestionCountKey;
    public const string playerPref_GOAlerts_dailychallCnt = DailyChallengeSuggestionCountKey;
    public const string playerPref_GOAlerts_offersCnt = OfferSuggestionCountKey;
    public const string playerPref_GOAlerts_multiplayerCnt = RaceSuggestionCountKey;
    public const string playerPref_GameOverEndTypeLastShown = LastUpgradeSuggestionTimeKey;
    public const string playerPref_MoregamesLastShow = LastMoreGamesVisitTimeKey;
    public const string playerPref_didClickMoreGames = MoreGamesVisitedKey;
    public const string playerPref_NewBadgeMoreGamesHomeScreen_Time = LastMoreGamesBadgeTimeKey;
    public const string playerPref_isNewBadgeMoreGamesHomeScreenShown = MoreGamesBadgeSeenKey;
    public const string playerPref_FriendsUpdate = InvitationShownKey;
    public const string playerPref_oldFriendstoFindNew = PreviousFriendIdsKey;
    public const string playerPref_WaitingForServer = OutboxKey;
    public const string playerPref_AskTimeString = CoinRequestTimesKey;
    public const string PlyerPref_FriendListFromServer = FriendListKey;
    public const string PlyerPref_LeaderBoardListFromServer = LeaderboardKey;
    public const string playerPref_FirstServerPostCall = PlayerKnownToServerKey;
    public const string playerPref_GSignInOnGameFirstOpen = FirstStartDoneKey;
    public const string playerPref_CreatedDynamicLink = InvitationLinkKey;
    public const string whatsAppLastShare = WhatsAppShareTimeKey;
    public const string smsLastShare = MessageShareTimeKey;
    public const string mailLastShare = MailShareTimeKey;
    public const string twitterLastShare = TwitterShareTimeKey;
    public const string pendingFBShare = FacebookSharePendingKey;
    public const string pendingwhatsAppShare = WhatsAppSharePendingKey;
    public const string pendingSMSShare = MessageSharePendingKey;
    public const string pendingMailShare = MailSharePendingKey;
    public const string pendingTwitterShare = TwitterSharePendingKey;
    public const string pendingInstaShare = InstagramSharePendingKey;

    public const string playerPref_MissionStarCountString = "starcountkeycloud123"; // text, stored without encoding
    public const string PlayerPref_MissionLevelHighScore = "HighScrSavePerMission123"; // text, stored without encoding
    public const string playerPref_firstMissionFbConnect = "dknfuer3j4b534nsdmfnhasg7634rwe";
    public const string playerPref_feedShareCount = "kfahf3rbnkndf";
    public const string playerPref_feedLastShareTime = "f38t5u4tbfksnfd;"; // float
    public const string fbLastShare = "fbLastShare"; // float
    public const string instaLastShare = "instaLastShare"; // float

    // ---- foundation/Constants.Names.cs

    public const string Path_AIPlayerWrist_Left = LeftHandBonePath;
    public const string Path_AIPlayerWrist_Right = RightHandBonePath;
    public const string Path_AIPlayer_Head = HeadEndBonePath;
    public const string Path_Hero_Wrist = RightHandEndBonePath;
    public const string Path_Hero_Wrist_Left = LeftHandEndBonePath;
    public const string Path_Hero_Chest = ChestBonePath;
    public const string Path_Hero_thingR = RightThighBonePath;
    public const string Path_Hero_thingL = LeftThighBonePath;
    public const string Path_HeroFace = HeroFacePathPrefix;
    public const string Path_HeroMaterials = HeroMaterialPathPrefix;
    public const string Path_HeroMat_Transparent = TransparentHeroMaterialPath;
    public const string Path_Hero_Prefab = HeroPrefabPathPrefix;
    public const string Path_Hero_Prefab_Low = LowDetailHeroPrefabPathPrefix;
    public const string Path_Controller_Hero = HeroControllerPath;
    public const string Path_Controller_Heroine = HeroineControllerPath;
    public const string Path_Controller_Menu = MenuControllerPath;
    public const string Path_Controller_3DUI = ResultFigureControllerPath;
    public const string Path_Controller_AIPlayer = RobberControllerPath;
    public const string Path_Controller_SurpriseAIPlayer = AttackerControllerPath;
    public const string Path_AIPlayerModels_Low = RobberPrefabFolder;
    public const string Path_AIPlayerFace = RobberFacePathPrefix;
    public const string Path_SingleLanePlayerModels = PorterPrefabFolder;
    public const string Path_StaticObjString = FixedObjectsPath;
    public const string Path_Alphabetics = LetterPrefabFolder;
    public const string Path_CollectionItemsImages = CollectionItemPictureFolder;
    public const string Path_ObjTextures = ObjectTextureFolder;
    public const string AudioClipsPath = SoundFolder;
    public const string AudioClipsPath_Coins = CoinSoundPathPrefix;
    public const string defaultFB = DefaultProfilePicturePath;
    public const string _Bottle = BottlePicturePath;
    public const string _Ball = BallPicturePath;
    public const string _Jump = JumpPicturePath;
    public const string _Slide = SlidePicturePath;
    public const string Font_TitanOne = TitanOneFontPath;
    public const string Font_Nunito_Bold = NunitoBoldFontPath;
    public const string Tag_Hero = HeroTagPrefix;
    public const string Tag_BB_Item = BringBackItemTag;
    public const string Tag_Player = PlayerTag;
    public const string Tag_MissionFailedGate = EndGateTag;
    public const string Tag_ThrowObj = BottleTag;
    public const string Tag_DynamicObj = ObstacleTag;
    public const string Tag_KickObj = BallTag;
    public const string Tag_Coin = CoinTag;
    public const string Tag_Letter = LetterTag;
    public const string Tag_Glow = GlowTag;
    public const string Tag_SplPowers = PowerUpTag;
    public const string Tag_Bag = BagTag;
    public const string Tag_Finish = FinishTag;
    public const string Tag_SingleLaneAIObj = WallObjectTag;
    public const string Tag_CollectionObj = CollectionItemTag;
    public const string Tag_SingleLaneHeroObj = AlleyObstacleTag;
    public const string Tag_SingleLanePassingObj = PorterTag;
    public const string Tag_SingleLaneAIPassingObj = CarriedBoxTriggerTag;
    public const string layer_CollisionCheck = CollisionLayer;
    public const string layer_3DUI = ResultFigureLayer;
    public const string layer_Characters = CharacterLayer;
    public const string layer_selection = CharacterMenuLayer;
    public const string Hero_String = HeroNamePrefix;
    public const string Heroine_String = HeroineName;
    public const string Cap = PitLidSuffix;
    public const string AIPlayerString = RobberNamePrefix;
    public const string SurpriseAIplayer = AttackerTag;
    public const string AI_AttackedState = RobberHitStateName;
    public const string CamIntroTarget = IntroCameraTargetName;
    public const string EndlessBag = BagName;
    public const string String_AIWrist = WristName;
    public const string SingleLaneChar = PorterNamePrefix;

    public const string Path_Hero_Head = "Body/hip/spine/chest/neck/head/head_end";

    public const string Path_AIPlayer_HeadforShadow = "Body/hip/spine/chest/neck/head";
    public const string Path_AIPlayerMaterials = "AIPlayer/Materials/";
    public const string Path_AIPlayerWoundedTexures = "AIPlayer/Materials/WoundedTextures/";
    public const string MoregamesTitle = "Images/MoregameTitle";
    public const string _HandTap = "Images/UI/hand_Tap";
    public const string Ball = BallPicturePath, Bottle = BottlePicturePath;
    public const string Font_Nunito = "Fonts/Nunito-Regular";
    public const string Font_Jellee_Roman = "Fonts/Jellee-Roman";
    public const string Font_nulshock = "Fonts/DelaGothicOne-Regular";
    public const string Font_TakeYour = "Fonts/TakeYourClothesOffWhenYouDance";
    public const string Font_alpha_echo = "Fonts/alpha_echo";
    public const string Font_alpha_echo_1 = "Fonts/alpha_echo_1";
    public const string Font_TTMasters = "Fonts/CarterOne-Regular";
    public const string Font_chelaOne = "Fonts/ChelaOne-Regular";
    public const string Font_SevenSegment = "Fonts/E1234";
    public const string Font_LemonR = "Fonts/Lemon-Regular";
    public const string playerString = "PLAYER";

    // ---- Objects on the streets

    public static int PartialObjPlacement_MaxStep => StreetFiller.StepCount;
    public const int OBJMAXSIZE = 250;
    public const float BottleDistance = RegularObjectPlacer.BottleDistance;
    public const float BallDistance = RegularObjectPlacer.BallDistance;
    public const int SmallHealthDistance = RegularObjectPlacer.SmallHealthDistance;
    public const int MP_BottleDistance = RegularObjectPlacer.RaceBottleDistance;
    public const int MP_BallDistance = RegularObjectPlacer.RaceBallDistance;
    public const int nBallPlacingLastPoint = SpawnScheduler.FreeDistanceBehindBall;
    public const int NormalHealthDistance = RegularObjectPlacer.HealthKitDistance;
    public const int LowHealth_NormalHealthDistance = SpawnScheduler.LowEnergyHealthKitDistance;
    public const int LowHealth_SmallHealthDistance = SpawnScheduler.LowEnergySmallHealthDistance;
    public const float singleLaneDistBtwPassingObj = Porters.MinDistanceToOtherObjects;
    public const float Mission_CoinProbFactor = CoinPlacer.MissionCoinChanceFactor;
    public const float DailyChallenge_CoinProbFactor = CoinPlacer.DailyChallengeCoinChanceFactor;
    public const float Chase_CoinProbFactor = CoinPlacer.ChaseCoinChanceFactor;
    public const float MP_CoinProbFactor = CoinPlacer.RaceCoinChanceFactor;
    public static ref int nDynamicObj_PlacingProb => ref Hero.Current.SpawnChances.Obstacle;
    public static ref int nSurpriseAI_SelProb => ref Hero.Current.SpawnChances.Attacker;
    public static ref int nSplPowers_PlacingProb => ref Hero.Current.SpawnChances.PowerUp;
    public static ref int nCoin_PlacingProb => ref Hero.Current.SpawnChances.Coin;
    public static ref int nCollItemPlacingProb => ref Hero.Current.SpawnChances.Item;
    public static ref float nKick_Throw_AdjFactor => ref Hero.Current.SpawnChances.ThrowableWeightFactor;
    public static ref int nSplPow_Pos_AdjFactor => ref Hero.Current.SpawnChances.HelpfulPowerUpFactor;
    public static ref int nSplPow_Neg_AdjFactor => ref Hero.Current.SpawnChances.HarmfulPowerUpFactor;
    public static ref float fMinDistBtwCollectionItems => ref Hero.Current.SpawnChances.ItemGap;
    public static ref float fMissionItemMissingProb => ref Hero.Current.MissionRun.MissableItemFraction;
    public static ref float fChallengeItemCrossedProb => ref Hero.Current.MissionRun.MissableObstacleFraction;
    public static ref int nValfrStaticObjEnablingInPath => ref Hero.Current.SpawnChances.SiteStreet;
    public static ref int[] nValArrForEachStaticObjEnableProbability => ref Hero.Current.SpawnChances.SitePercents;
    public static ref float fRandValFrObjPlacing => ref Hero.Current.SpawnChances.RandomGap;
    public const float fInitRandValfrObjPlacing = SpawnChances.RandomGapScale;
    public const int nConsValFrRandValSelection = SpawnChances.RandomGapBase;

    /// <summary>For magnet, coins and shield: whether the power-up has appeared in a chase (0 or 1), and when.</summary>
    public static float[,] splPowers_Chase_placedObj
    {
        get
        {
            var table = new float[3, 3];
            for (int i = 0; i < 3; i++) (table[i, 0], table[i, 1]) = (PowerUpPlacer.ChaseKinds[i].HasAppeared ? 1 : 0, PowerUpPlacer.ChaseKinds[i].LastTime);
            return table;
        }
        set
        {
            for (int i = 0; i < 3; i++) PowerUpPlacer.ChaseKinds[i] = (value[i, 0] != 0, value[i, 1]);
        }
    }

    private static PowerUpPlacer PowerUpPlacer => Hero.Current.StreetFiller.PowerUps;

    public static ref float splPowers_Chase_LastPlacedTime => ref PowerUpPlacer.LastChaseTime;
    public const float splPowers_Chase_Interval = PowerUpPlacer.ChasePowerUpIntervalSeconds;
    public const float Interval_Magnet = PowerUpPlacer.MagnetIntervalSeconds;
    public const float Interval_Shield = PowerUpPlacer.ShieldIntervalSeconds;
    public static ref float Interval_Coin => ref PowerUpPlacer.CoinIntervalLength;
    public static ref int nSeed_ObjCount => ref GameView.RandomNumbers.ObjectCount;
    public static ref int nSeed_RandGenObjCount => ref GameView.RandomNumbers.MainCount;
    public static ref int nSeed_WordObjCount => ref GameView.RandomNumbers.LetterCount;

    public const int nNoOfMovingObj = 4, nNoOfEnergyItems = 2, nNoOfSplPowers = 10;

    public static int nNoOfStaticObj => GameTables.ObjectRows is null ? 0 : ObjectTable.Current.FixedObjectCount;
    public static int nSumOfProb_StaticObj => GameTables.ObjectRows is null ? 0
        : ObjectTable.Current.Rows[..ObjectTable.Current.FixedObjectCount].Sum(static row => row.SpawnWeight * row.SpawnWeightFactor);
    public static int nNoOfDynamicObj { get => Hero.Current.SpawnChances.ObstacleWeights.Length; set { } }
    public static int nSumOfProb_DynamicObj { get => Hero.Current.SpawnChances.ObstacleWeights.Sum(static entry => entry.Weight); set { } }
    public static int nSumOfProb_SplPowersObj { get => Hero.Current.SpawnChances.PowerUpWeights.Sum(static entry => entry.Weight); set { } }
    public static int nSumOfProb_CoinObj =>
        GameTables.ObjectRows is null ? 0 : ObjectTable.Current.CoinRow.SpawnWeight * ObjectTable.Current.CoinRow.SpawnWeightFactor;

    public static int nVehicle_SelProb =>
        GameView.Hero is { IsInMission: true } hero ? hero.Mission.VehiclePercent : CurrentRobber?.VehiclePercent ?? 50;

    private static RobberProfile? CurrentRobber =>
        GameView.Hero is { } hero ? hero.Robbers.Profiles.ElementAtOrDefault(hero.RobberIndex) : null;

    // ---- Rewards

    public const int RemoteConfig_shop_video_coins_min = 0;
    public const int RemoteConfig_shop_video_coins_max = RemoteSettings.MaxRewardCoins;
    public const int RemoteConfig_shop_video_interval_min = ShopVideo.MinCooldownMinutes;
    public const int RemoteConfig_shop_video_interval_max = ShopVideo.MaxCooldownMinutes;
    public const int RemoteConfig_shop_video_cancel_interval_min = ShopVideo.MinCancelledCooldownMinutes;
    public const int RemoteConfig_shop_video_cancel_interval_max = ShopVideo.MaxCancelledCooldownMinutes;
    public const int RemoteConfig_shop_whatsapp_coins_min = 0;
    public const int RemoteConfig_shop_whatsapp_coins_max = RemoteSettings.MaxRewardCoins;
    public const int RemoteConfig_shop_whatsapp_interval_min = RemoteSettings.MinRewardIntervalSeconds;
    public const int RemoteConfig_shop_whatsapp_interval_max = RemoteSettings.MaxRewardIntervalSeconds;
    public const int RemoteConfig_shop_twitter_coins_min = 0;
    public const int RemoteConfig_shop_twitter_coins_max = RemoteSettings.MaxRewardCoins;
    public const int RemoteConfig_shop_twitter_interval_min = RemoteSettings.MinRewardIntervalSeconds;
    public const int RemoteConfig_shop_twitter_interval_max = RemoteSettings.MaxRewardIntervalSeconds;
    public const int RemoteConfig_shop_mail_coins_min = 0;
    public const int RemoteConfig_shop_mail_coins_max = RemoteSettings.MaxRewardCoins;
    public const int RemoteConfig_shop_mail_interval_min = RemoteSettings.MinRewardIntervalSeconds;
    public const int RemoteConfig_shop_mail_interval_max = RemoteSettings.MaxRewardIntervalSeconds;
    public const int RemoteConfig_shop_msg_coins_min = 0;
    public const int RemoteConfig_shop_msg_coins_max = RemoteSettings.MaxRewardCoins;
    public const int RemoteConfig_shop_msg_interval_min = RemoteSettings.MinRewardIntervalSeconds;
    public const int RemoteConfig_shop_msg_interval_max = RemoteSettings.MaxRewardIntervalSeconds;
    public const int RemoteConfig_shop_moregames_coins_min = 0;
    public const int RemoteConfig_shop_moregames_coins_max = RemoteSettings.MaxRewardCoins;
    public const int RemoteConfig_shop_moregames_interval_min = RemoteSettings.MinRewardIntervalSeconds;
    public const int RemoteConfig_shop_moregames_interval_max = RemoteSettings.MaxRewardIntervalSeconds;
    public const int nFBShareLife = ShareRewards.FacebookLives;
    public const int nWhatsappShareLife = 1;
    public const int nInstaShareLife = ShareRewards.InstagramLives;
    public const int nSMSShareLife = 1;
    public const int nMailShareLife = 1;
    public const int nTwitterShareLife = 1;

    // The state of the last share in each channel, in the player's language.
    public static string fbText
    {
        get => GetShareStatus(nFBShareLife, GameView.fbShareTime, GameView.isPendingfbShare != 0);
        set { }
    }

    public static string instaText
    {
        get => GetShareStatus(nInstaShareLife, GameView.instaShareTime, GameView.isPendinginstaShare != 0);
        set { }
    }

    public static string whatsAppText { get => GetShareStatus(ShareChannel.WhatsApp); set { } }
    public static string smsText { get => GetShareStatus(ShareChannel.Message); set { } }
    public static string mailText { get => GetShareStatus(ShareChannel.Mail); set { } }
    public static string twitterText { get => GetShareStatus(ShareChannel.Twitter); set { } }

    private static string GetShareStatus(ShareChannel channel) =>
        GetShareStatus(1, Hero.Current.ShareRewards.GetChannelState(channel).LastShareTime, Hero.Current.ShareRewards.GetChannelState(channel).IsRewardPending);

    private static string GetShareStatus(int lives, double shareTime, bool isRewardPending) =>
        isRewardPending ? Processing : shareTime == 0 ? $"Get {lives} Lives" : CoinsAdded;

    // Second names of the same values.
    public const int FireBase_shop_video_coins_min = 0, FireBase_shop_video_coins_max = RemoteSettings.MaxRewardCoins;
    public const int FireBase_shop_video_interval_min = ShopVideo.MinCooldownMinutes, FireBase_shop_video_interval_max = ShopVideo.MaxCooldownMinutes;
    public const int FireBase_shop_video_cancel_interval_min = ShopVideo.MinCancelledCooldownMinutes, FireBase_shop_video_cancel_interval_max = ShopVideo.MaxCancelledCooldownMinutes;
    public const int FireBase_shop_whatsapp_coins_min = 0, FireBase_shop_whatsapp_coins_max = RemoteSettings.MaxRewardCoins;
    public const int FireBase_shop_whatsapp_interval_min = RemoteSettings.MinRewardIntervalSeconds, FireBase_shop_whatsapp_interval_max = RemoteSettings.MaxRewardIntervalSeconds;
    public const int FireBase_shop_twitter_coins_min = 0, FireBase_shop_twitter_coins_max = RemoteSettings.MaxRewardCoins;
    public const int FireBase_shop_twitter_interval_min = RemoteSettings.MinRewardIntervalSeconds, FireBase_shop_twitter_interval_max = RemoteSettings.MaxRewardIntervalSeconds;
    public const int FireBase_shop_mail_coins_min = 0, FireBase_shop_mail_coins_max = RemoteSettings.MaxRewardCoins;
    public const int FireBase_shop_mail_interval_min = RemoteSettings.MinRewardIntervalSeconds, FireBase_shop_mail_interval_max = RemoteSettings.MaxRewardIntervalSeconds;
    public const int FireBase_shop_msg_coins_min = 0, FireBase_shop_msg_coins_max = RemoteSettings.MaxRewardCoins;
    public const int FireBase_shop_msg_interval_min = RemoteSettings.MinRewardIntervalSeconds, FireBase_shop_msg_interval_max = RemoteSettings.MaxRewardIntervalSeconds;
    public const int FireBase_shop_moregames_coins_min = 0, FireBase_shop_moregames_coins_max = RemoteSettings.MaxRewardCoins;
    public const int FireBase_shop_moregames_interval_min = RemoteSettings.MinRewardIntervalSeconds, FireBase_shop_moregames_interval_max = RemoteSettings.MaxRewardIntervalSeconds;

    // ---- Runs

    public const float GAME_TO_REAL_WORLD_DIST_MULTIPLIER = DisplayedMetersPerUnit;
    public const int singleLanePathStartID = StreetMap.FirstAlleyIndex;
    public const int nWAY_SEARCH_RADIUS = StreetMap.MaxStreetConnectionDistance;
    public const int nZoneCount = StartStreets.ZoneCount;
    public const float AIPlayerWidth = RobberWidth;
    public const float fDist_GroundTo_HeroHead = FollowCamera.HeroHeadHeight;
    public const float nAnimation_Default_Spd = DefaultAnimationSpeed;
    public static ref float fGlobal_Spd_Multiplier => ref Hero.Current.Speed.ChaseMultiplierState;
    public const float fGlobal_Spd_Multiplier_Min = RunSpeed.MinChaseSpeedMultiplier;
    public const float fGlobal_Spd_Multiplier_Max = RunSpeed.MaxChaseSpeedMultiplier;
    public const float fGlobal_Spd_Multiplier_Interval = RunSpeed.ChaseSpeedIncreaseSeconds;
    public static ref float fDiffSpd_CurVal_Mission => ref Hero.Current.Speed.MissionFactorState;
    public static ref float fDiffSpd_MinVal_Mission => ref Hero.Current.Speed.MinMissionFactorState;
    public static ref float fDiffSpd_MaxVal_Mission => ref Hero.Current.Speed.MaxMissionFactorState;
    public static ref float fMission_Spd_Multiplier => ref Hero.Current.Speed.CatchMissionFactorState;
    public static ref float INITIAL_DISTGAP_BTW_HERO_ENEMY => ref Hero.Current.Robber.Pace.INITIAL_DISTGAP_BTW_HERO_ENEMY;
    public const float fRadius_heroStrtToChaseNewAiPlayer = BagReturn.NextRobberHeadStartDistance;
    public const float fLevelUpOuterRadius = RobberCatch.GrabAttemptDistance;
    public const float fLevelUpInnerRadius = RobberCatch.CatchDistance;
    public const float fLevelUpAnimTotTime = RobberCatch.AnimationSeconds;
    public static ref float fLevelUpStartTime => ref Hero.Current.RobberCatch.fLevelUpStartTime;
    public const double AI_dOffsetSwitchingTime = Robber.MinSecondsInLane;
    public static ref double AI_dStrtTimefrOffsetSwitchng => ref Hero.Current.Robber.AI_dStrtTimefrOffsetSwitchng;
    public static ref int[] Wanted_Kick_Count => ref Hero.Current.Robbers.Wanted_Kick_Count;
    public static ref int[] Wanted_Throw_Count => ref Hero.Current.Robbers.Wanted_Throw_Count;
    public const int nBB_Demo_LevelID = BringBackLessonIndex;
    public const int nDistBtwHero_MissionEndGate = EndGateDistance;
    public const float WF_ORIGINAL_CHAR_ELAPSE_TIME = LetterPlacer.MaxNeededLetterDelaySeconds;
    public static ref float fWF_OriginalCharPlacedTime => ref Hero.Current.StreetFiller.Letters.LastNeededLetterTime;
    public const float LIFE_DECREASE_MIN_TIME = Hero.MinSecondsToLoseLife;
    public static ref float useKeyLifeStartTime => ref Hero.Current.Continuation.ReviveTimerStartTimeState;
    public const float useKeyTotLifeTime = RunContinuation.ReviveProtectionSeconds;
    public static ref float fUseKeyCountDownStrtTime => ref Hero.Current.Continuation.ReviveCountdownStartTime;
    public static float fResumeCountDownStartTime;
    public static ref float fSurviveScreenStrtTime => ref Hero.Current.Continuation.ReviveOfferStartTime;
    public static ref float fPauseScreenStrtTime => ref Hero.Current.Continuation.PauseStartTime;
    public static ref float fMagnetPowerStartTime => ref Hero.Current.PowerUps.Magnet.StartTimeState;
    public static ref float fMagnetPowerTotTime => ref Hero.Current.Upgrades.MagnetSecondsNow;
    public const float fMagnetPowerRadius = Magnet.PullRadius;
    public static ref float fCoin_2x_StartTime => ref Hero.Current.PowerUps.DoubleCoins.StartTimeState;
    public static ref float fCoin_2x_TotTime => ref Hero.Current.Upgrades.DoubleCoinsSecondsNow;
    public static ref float fCoin_3x_StartTime => ref Hero.Current.PowerUps.TripleCoins.StartTimeState;
    public static ref float fCoin_3x_TotTime => ref Hero.Current.Upgrades.TripleCoinsSecondsNow;
    public static ref float fInvisbleMode_StartTime => ref Hero.Current.PowerUps.Shield.StartTimeState;
    public static ref float fInvisbleMode_TotTime => ref Hero.Current.Upgrades.ShieldSecondsNow;
    public static ref float fSpdInc_StartTime => ref Hero.Current.PowerUps.SpeedUp.StartTimeState;
    public const float fSpdInc_TotTime = SpeedPower.SecondsPerPowerUp;
    public static ref float fSpdDec_StartTime => ref Hero.Current.PowerUps.SlowDown.StartTimeState;
    public const float fSpdDec_TotTime = SpeedPower.SecondsPerPowerUp;

    public static float ChasingRadius => CurrentRobber?.LeadDistance ?? 2.5f;
    public static float ChasingTime => CurrentRobber?.ChaseSeconds ?? 30;
    public const double AI_dTotHiddingTime = 5;
    public static double AI_dStrtTimeFrAIPlayerHiding;

    /// <summary>The distance at which the gate at the end of an alley stands.</summary>
    public static int nDistBtwHero_SingleLane_MissionEndGate =>
        GameView.Hero is { HeroPath: { IsInAlley: true } p } hero && hero.EndGates.AlleyGate is { IsDestroyed: false }
            ? (int)(p.StreetLengths[p.CurrentStreetIndex] - 2) : 12;

    public const float fResumeCountDownTotTime = 3;
    public const int singleLaneCavePathStartID = 40; // streets from this number on are caves

    // ---- foundation/Constants.Texts.cs

    public static ref string DownSwipe => ref SwipeDown;
    public static ref string Complete10Mission => ref Complete10Missions;
    public static ref string Complete99MissionToPlayMP => ref Complete99MissionsToRace;
    public static ref string Achievement => ref Achievements;
    public static ref string Tap => ref TapToContinue;
    public static ref string PlayerNameNick => ref PlayerNameLabel;
    public static ref string Click => ref EnterName;
    public static ref string ThrowBottle => ref ThrowBottles;
    public static ref string KickBall => ref KickBalls;
    public static ref string CollectBelowObjects => ref CollectTheseObjects;
    public static ref string DemoTap => ref TapToHitRobber;
    public static ref string MapToItem => ref FollowMapToItem;
    public static ref string MapToCompanion => ref FollowMapToCompanion;
    public static ref string DistanceExceed => ref RobberEscaped;
    public static ref string AllShare => ref InviteFriends;
    public static ref string BoostLableName => ref Boost;
    public static ref string FreeLableName => ref Free;
    public static ref string CoinAdded => ref CoinsAdded;
    public static ref string Slow => ref SpinFaster;
    public static ref string Avatars => ref Characters;
    public static ref string bigBob => ref BigBob;
    public static ref string CollectAvatars => ref CollectCharacters;
    public static ref string Off99Days => ref Days;
    public static ref string Days99Left => ref DaysLeft;
    public static ref string DailyChallengeDesc => ref DailyChallengeDescription;
    public static ref string MP_Joined => ref JoinedRace;
    public static ref string MP_Left => ref LeftRace;
    public static ref string GameEndsIn => ref RaceEndsIn;
    public static ref string GameFinished => ref RaceFinished;
    public static ref string MP_FetchingResults => ref FetchingResults;
    public static ref string Rewarded => ref CoinsWon;
    public static ref string MP_Name => ref RacerName;
    public static ref string MP_Points => ref RacerPoints;
    public static ref string HundredToPlay => ref EntryFee;
    public static ref string Freetrial => ref FreeRaces;
    public static ref string LevelsFor => ref LevelsToMoveUp;
    public static ref string OnTrial => ref Qualifying;
    public static ref string ThiefBuster_MP => ref ThiefBusterLeague;
    public static ref string MP_DisconnectedPleaseCheck => ref Disconnected;
    public static ref string MP_ServiceUnderMaintenance => ref RacesUnderMaintenance;
    public static ref string AddMoreFriendsTxt => ref AddMoreFriends;
    public static ref string Copy_Link => ref LinkCopied;
    public static ref string AlreadyAdd => ref FriendAlreadyAdded;
    public static ref string AskTxt => ref AskForCoins;
    public static ref string RemoveTxt => ref RemoveFriend;
    public static ref string unfollowTxt => ref Remove;
    public static ref string RemoveSucess => ref FriendRemoved;
    public static ref string AskToast => ref CoinsRequested;
    public static ref string AskedYou => ref AsksYouForCoins;
    public static ref string SentYou => ref SentYouCoins;
    public static ref string joinedYou => ref NowYourFriend;
    public static ref string SentSuccessToast => ref Sent;
    public static ref string ReceivedToastSingle => ref CoinsReceivedFromFriend;
    public static ref string ReceivedToastMany => ref CoinsReceivedFromFriends;
    public static ref string JoinToastSingle => ref FriendJoined;
    public static ref string JoinToastMany => ref FriendsJoined;
    public static ref string ReqSent => ref CoinsForEachFriend;
    public static ref string WhatsAppNotInstall => ref WhatsAppNotInstalled;
    public static ref string AwesomeGameLetsPlay => ref InvitationMessage;
    public static ref string MultiplayerDesc => ref RaceDescription;
    public static ref string LuckyWheelDesc => ref LuckyWheelDescription;
    public static ref string mission99Awaits => ref MissionAwaits;
    public static ref string mission99AwaitsCompleteIt => ref MissionAwaitsCompleteIt;
    public static ref string PlayChase99 => ref NextRobber;
    public static ref string PlayChase99XXXX => ref RobberGettingAway;
    public static ref string OnlineMissions => ref OnlineRaces;
    public static ref string PlayOnlineMission => ref PlayOnlineRace;
    public static ref string PlayOnlineMissionGet9999Points => ref WinRacePoints;
    public static ref string LuckyWheelFreeSpinAdd => ref LuckyWheelFreeSpinAdded;
    public static ref string LuckyWheelFreeSpinAddSpinNow => ref LuckyWheelFreeSpinAddedSpinNow;
    public static ref string sMatchDraw => ref MatchDraw;
    public static ref string str_YouName => ref You;
    public const string leaderBoardFails = LeaderboardFailed;
    public static ref string[] sLeagueName => ref LeagueNames;

    public static string HomeScreen_MissionLableName => Panel.Translator("HomeScreen_MissionLableName");
    public static string HomeScreen_ChaseLableName => Panel.Translator("HomeScreen_ChaseLableName");
    public static string MultiPlayer => Panel.Translator("MultiPlayer");
    public static string ChallengesHomeScreenLableAlone => Panel.Translator("ChallengesHomeScreenLableAlone");
    public static string HS_Shop_Name => Panel.Translator("HS_Shop_Name");
    public static string HS_Menu_Name => Panel.Translator("HS_Menu_Name");
    public static string HS_Fconnect_Name => Panel.Translator("HS_Fconnect_Name");
    public static string StoreLableName => Panel.Translator("StoreLableName");
    public static string New => Panel.Translator("New");
    public static string ChaseUnlock => Panel.Translator("ChaseUnlock");
    public static string MultiPlayerGameUnlocked => Panel.Translator("MultiPlayerGameUnlocked");
    public static string DailyChallengesUnlocked => Panel.Translator("DailyChallengesUnlocked");
    public static string AreYouLeave => Panel.Translator("AreYouLeave");
    public static string Share => Panel.Translator("Share");
    public static string MoreGames => Panel.Translator("MoreGames");
    public static string About => Panel.Translator("About");
    public static string NewVersion => Panel.Translator("NewVersion");
    public static string Update => Panel.Translator("Update");
    public static string Yes => Panel.Translator("Yes");
    public static string No => Panel.Translator("No");
    public static string Cancel => Panel.Translator("Cancel");
    public static string Play => Panel.Translator("Play");
    public static string Skip => Panel.Translator("Skip");
    public static string Accept => Panel.Translator("Accept");
    public static string Ask => Panel.Translator("Ask");
    public static string Visit => Panel.Translator("Visit");
    public static string Wait => Panel.Translator("Wait");
    public static string Exit => Panel.Translator("Exit");
    public static string Quit => Panel.Translator("Quit");
    public static string Resume => Panel.Translator("Resume");
    public static string Completed => Panel.Translator("Completed");
    public static string Reward => Panel.Translator("Reward");
    public static string Recommended => Panel.Translator("Recommended");
    public static string ConnectedInternet => Panel.Translator("ConnectedInternet").ToUpperInvariant();
    public static string AreYouSure => Panel.Translator("AreYouSure");
    public static string NotEnoughCoins => Panel.Translator("NotEnoughCoins");
    public static string CoinTxt => Panel.Translator("CoinTxt");
    public static string Music => Panel.Translator("Music");
    public static string Sound => Panel.Translator("Sound");
    public static string Notification => Panel.Translator("Notification");
    public static string FbConnect => Panel.Translator("FbConnect");
    public static string FbLogOut => Panel.Translator("FbLogOut");
    public static string Facebook => Panel.Translator("Facebook");
    public static string NickName => Panel.Translator("NickName");
    public static string SorryNotAdequate => Panel.Translator("SorryNotAdequate");
    public static string ChangeToLow => Panel.Translator("ChangeToLow");
    public static string Meters => Panel.Translator("Meters");
    public static string Paused => Panel.Translator("Paused");
    public static string MissionAborted => Panel.Translator("MissionAborted");
    public static string GOT_RecommendedForYou => Panel.Translator("GOT_RecommendedForYou");
    public static string GOT_UpgradeStamina => Panel.Translator("GOT_UpgradeStamina");
    public static string GOT_UseKeyChase => Panel.Translator("GOT_UseKeyChase");
    public static string GOT_UseKeyMission => Panel.Translator("GOT_UseKeyMission");
    public static string TotalScore => Panel.Translator("TotalScore");
    public static string HighScore => Panel.Translator("HighScore");
    public static string Friends => Panel.Translator("Friends");
    public static string World => Panel.Translator("World");
    public static string Topchase => Panel.Translator("Topchase");
    public static string ShareOnFB => Panel.Translator("ShareOnFB");
    public static string PleaseWaitForCollect => Panel.Translator("PleaseWaitForCollect");
    public static string LifeFull => Panel.Translator("LifeFull");
    public static string LifeAdded => Panel.Translator("LifeAdded");
    public static string AskFriends => Panel.Translator("AskFriends");
    public static string GetFree => Panel.Translator("GetFree");
    public static string GetFreeLives => Panel.Translator("GetFreeLives");
    public static string Get1Life => Panel.Translator("Get1Life");
    public static string Get2Lives => Panel.Translator("Get2Lives");
    public static string SendLife => Panel.Translator("SendLife");
    public static string AskLife => Panel.Translator("AskLife");
    public static string AskedLife => Panel.Translator("AskedLife");
    public static string SentLife => Panel.Translator("SentLife");
    public static string Youwillget => Panel.Translator("Youwillget");
    public static string InviteAndAsk => Panel.Translator("InviteAndAsk");
    public static string Tst_FreeLives => Panel.Translator("Tst_FreeLives");
    public static string GetXCoins => Panel.Translator("GetXCoins");
    public static string Mail => Panel.Translator("Mail");
    public static string BottleAvailability => Panel.Translator("BottleAvailability");
    public static string BallAvailability => Panel.Translator("BallAvailability");
    public static string IncreasesByPercent => Panel.Translator("IncreasesByPercent");
    public static string HealthBooster => Panel.Translator("HealthBooster");
    public static string MegaHealthBooster => Panel.Translator("MegaHealthBooster");
    public static string HealthIncreases => Panel.Translator("HealthIncreases");
    public static string ScoreMultiplier => Panel.Translator("ScoreMultiplier");
    public static string ScoreMultiply => Panel.Translator("ScoreMultiply");
    public static string Coin2XDuration => Panel.Translator("Coin2XDuration");
    public static string Coins2X_Duration => Panel.Translator("Coins2X_Duration");
    public static string Coin3XDuration => Panel.Translator("Coin3XDuration");
    public static string Coins3X_Duration => Panel.Translator("Coins3X_Duration");
    public static string MagnetDuration => Panel.Translator("MagnetDuration");
    public static string MagnetDurationIncreases => Panel.Translator("MagnetDurationIncreases");
    public static string ShieldDuration => Panel.Translator("ShieldDuration");
    public static string ShieldDurationIncreases => Panel.Translator("ShieldDurationIncreases");
    public static string Spin => Panel.Translator("Spin");
    public static string GetLuckyWheelSpins => Panel.Translator("GetLuckyWheelSpins").ToUpperInvariant();
    public static string MenuHeroPower => Panel.Translator("MenuHeroPower");
    public static string MenuHeroStamina => Panel.Translator("MenuHeroStamina");
    public static string MoreOffer => Panel.Translator("MoreOffer");
    public static string MailGrabOffer => Panel.Translator("Mailgraboffer");
    public static string OffersHead => Panel.Translator("OffersHead");
    public static string CheckOutAmazingOff => Panel.Translator("CheckOutAmazingOff");
    public static string ComeLaterDailyChallenge => Panel.Translator("ComeLaterDailyChallenge");
    public static string WaitingForPlayers => Panel.Translator("WaitingForPlayers");
    public static string WaitingForOtherScore => Panel.Translator("WaitingForOtherScore");
    public static string Mp_Points => Panel.Translator("Mp_Points");
    public static string StageUp => Panel.Translator("StageUp");
    public static string Complete99LevelsFor => Panel.Translator("Complete99LevelsFor");
    public static string ConnectionLost => Panel.Translator("ConnectionLost");
    public static string SignIn => Panel.Translator("SignIn");
    public static string Hs_SignIn => Panel.Translator("Hs_SignIn");
    public static string MultiPlayerSignIntoCompete => Panel.Translator("MultiPlayerSignIntoCompete");
    public static string Const_SignInToSeeRank => Panel.Translator("Const_SignInToSeeRank");
    public static string MailBox => Panel.Translator("MailBox");
    public static string Message => Panel.Translator("Message");
    public static string NoNewMsgs => Panel.Translator("NoNewMsgs");
    public static string CheckAll => Panel.Translator("CheckAll");
    public static string EmptyFriendList => Panel.Translator("EmptyFriendList");
    public static string LoginFBContinue => Panel.Translator("LoginFBContinue");
    public static string AcceptNextScreen => Panel.Translator("AcceptNextScreen");
    public static string ConnectAndEarn => Panel.Translator("ConnectAndEarn");
    public static string Invite => Panel.Translator("Invite");
    public static string InviteMore => Panel.Translator("InviteMore");
    public static string AddFriendsTxt => Panel.Translator("AddFriendsTxt");
    public static string FindFriendsTxt => Panel.Translator("FindFriendsTxt");
    public static string placeHolderTxt => Panel.Translator("EnterCode");
    public static string Addtxt => Panel.Translator("Addtxt");
    public static string YourShareCodeTxt => Panel.Translator("YourShareCodeTxt");
    public static string CopyTxt => Panel.Translator("CopyTxt");
    public static string ShareCodeTxt => Panel.Translator("ShareCodeTxt");
    public static string AddFriendUseCodeTxt => Panel.Translator("AddFriendUseCodeTxt");
    public static string InvitebyShareTxt => Panel.Translator("InvitebyShareTxt");
    public static string AskbuttonTxt => Panel.Translator("AskbtTxt");
    public static string RemovebuttonTxt => Panel.Translator("RemovebtTxt");
    public static string SureRemove => Panel.Translator("SureRemoveTitle");
    public static string Tst_SendFailed => Panel.Translator("Tst_SendFailed");
    public static string Tst_SendSuccess => Panel.Translator("Tst_SendSuccess");
    public static string Tst_RequestSent => Panel.Translator("Tst_RequestSent");
    public static string Tst_RequestFailed => Panel.Translator("Tst_RequestFailed");
    public static string Tst_ConnectedFB => Panel.Translator("Tst_ConnectedFB");
    public static string Tst_LogoutSuccess => Panel.Translator("Tst_LogoutSuccess");
    public static string Tst_LoginFailed => Panel.Translator("Tst_LoginFailed");
    public static string Notify_MultiplayerLeague => Panel.Translator("Notify_MultiplayerLeague");
    public static string OnlineMpUnlocked => Panel.Translator("OnlineMpUnlocked");
    public static string onlineMpUnlockedCompeteOnline => Panel.Translator("onlineMpUnlockedCompeteOnline");
    public static string RobbersEscapedJail => Panel.Translator("RobbersEscapedJail");
    public static string RobbersEscapedCatchThem => Panel.Translator("RobbersEscapedCatchThem");
    public static string NewMissionsAwaitingYou => Panel.Translator("NewMissionsAwaitingYou");
    public static string PlayUniqueMissionByExploringTown => Panel.Translator("PlayUniqueMissionByExploringTown");
    public static string LivesRefilledPlayNow => Panel.Translator("LivesRefilledPlayNow");
    public static string RateYourExp => Panel.Translator("RateYourExp");
    public static string RateIt => Panel.Translator("RateIt");
    public static string ProvideReason => Panel.Translator("ProvideReason");
    public static string To => Panel.Translator("To");
    public static string Subject => Panel.Translator("Subject");
    public static string? LimitedTimeOffer;
    public static string MP_Failed => !Hero.Current.Texts.AreLoaded ? "Failed" : Panel.Translator("MP_Failed");

    // ---- Currencies, upgrades, suggestions and pictures

    public static ref int nTotNoOfCoins => ref Wallet.CoinBalance;
    public static ref int nTotKeysCount => ref Wallet.KeyBalance;
    public static ref int nNoOfCollectedCoins => ref Hero.Current.RunScore.CurrentCoinCount;
    public static ref int nNoOfKeysToRevive => ref Hero.Current.Revive.Price;
    public static ref int[] nUpgrade_CurState => ref Hero.Current.Upgrades.Levels;
    public static ref int Multiplier_Score => ref Hero.Current.Upgrades.Multiplier_Score;
    public static ref float Multiplier_MedPlus => ref Hero.Current.Upgrades.Multiplier_MedPlus;
    public static ref float Multiplier_MedKit => ref Hero.Current.Upgrades.Multiplier_MedKit;
    public static ref float Multiplier_Bottle => ref Hero.Current.Upgrades.Multiplier_Bottle;
    public static ref float Multiplier_Ball => ref Hero.Current.Upgrades.Multiplier_Ball;
    public const int SECONDS_PER_DAY = SecondsPerDay;
    public const int initialGameEndAlertInterval = Suggestions.FirstActivityIntervalSeconds;
    public const int GameEndAlertInterval = Suggestions.ActivityIntervalSeconds;
    public const int GameOverAlertInappTypeInterval = Suggestions.UpgradeIntervalSeconds;
    public const int nGameOverAlertTypeShowOnChaseRetryCount = Suggestions.ChaseRetriesBeforeUpgrade;
    public static ref int REWARD_VIDEO_TOTAL_TIME => ref Hero.Current.RewardedVideos.REWARD_VIDEO_TOTAL_TIME;
    public static int[] nNickNameLevels => Game.NickName.LevelsBeforeQuestion;
    public static ref bool isButtonClicked => ref ImmediateButton.IsButtonHeld;

    // The game loads the pictures of all faces when it starts, so changing these paths has no effect.
    private static string[] robberFacePaths = new string[10], heroFacePaths = new string[13];
    public static ref string[] AIPlayer_FacePicx => ref FillOnce(ref robberFacePaths, static i => RobberFacePathPrefix + i);
    public static ref string[] Hero_FacePicx => ref FillOnce(ref heroFacePaths, static i => HeroFacePathPrefix + GameView.Hero.Characters.GetModelNumber(i));

    public static ref string[] collectionItemsImg => ref GameView.ArePanelsLoaded ? ref GamePictures.ItemPaths : ref pathsBeforeStart;
    public static ref string[] BringBackItemsImg => ref GameView.ArePanelsLoaded ? ref GamePictures.BringBackItemPaths : ref pathsBeforeStart;
    private static string[] pathsBeforeStart = null!;

    public static ref Picture[] CanvasBringBack => ref GameView.Hero is null ? ref picturesBeforeStart : ref GameView.Hero.Pictures.CanvasBringBack;
    private static Picture[] picturesBeforeStart = null!;

    private static ref string[] FillOnce(ref string[] paths, Func<int, string> getPath)
    {
        if (GameView.ArePanelsLoaded && paths is [null, ..]) paths = [.. Enumerable.Range(0, paths.Length).Select(getPath)];
        return ref paths;
    }

    public static string hero_purchase_id => OwnedCharacters.GetStoredList();
    public static int play_hero_idx; // the character that the menu shows
}
