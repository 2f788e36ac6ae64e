/*
 * Exposes the game's storage keys, asset paths, tuning numbers, live run state and translated
 * texts under a second set of names that work on the same values as the game's own classes.
 * Constants forward to constants. Live values are properties that find the owning object through
 * PelloranGame on each access and mostly return a reference to its field, which the nested Private
 * class obtains with UnsafeAccessor. Moments in a run are converted between run time and scene
 * time, so they have a getter and a setter instead of a reference. A few fields, such as
 * fResumeCountDownStartTime, hold state of their own here.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;
using static Game.CharacterAnimation;
using static Game.RunTimeConversion;

namespace Game;

public static partial class QEL_Constants
{
    /// <summary>
    /// The property has the same name as its type, which C# allows; inside this class the plain
    /// name can stand for either. It is evaluated on each use, so the race limits further down
    /// follow whichever game is current.
    /// </summary>
    private static RaceManager RaceManager => PelloranGame.CurrentOrUnused.RaceManager;

    /// <summary>
    /// Entry i is the level key of Upgrade.All[i], because ConvertAll keeps the order. The array is
    /// built once, when this class is initialized, so later changes to Upgrade.All would not show
    /// up here.
    /// </summary>
    public static string[] playerPref_Upgrade_CurStateKey = Array.ConvertAll(Upgrade.All, static upgrade => upgrade.LevelKey);
    /// <summary>
    /// The keys from here on are aliases, so both names address the same stored entry. Changing the
    /// text behind one makes values already saved under the old text unreachable. A const is also
    /// copied into the code that uses it when that code is built, so another assembly has to be
    /// rebuilt to see a new value.
    /// </summary>
    public const string PlayerPref_PlayerID = ScreenConstants.FriendCodeKey;
    public const string playerPref_Identifier = ScreenConstants.PlayerIdentifierKey;
    public const string PlayerPref_DefaultName = Constants.DefaultPlayerNameKey;
    public const string playerPref_NickNameAlert = Constants.HasAskedForNickNameKey;
    public const string playerPref_Language_Idx = Constants.LanguageIndexKey;
    /// <summary>
    /// This key and the next two forward to constants named for the disabled state, although their
    /// own names sound like the enabled one. Check the meaning of the stored value before treating
    /// nonzero as "on".
    /// </summary>
    public const string playerPref_Music = Constants.MusicDisabledKey;
    public const string playerPref_Sound = Constants.SoundDisabledKey;
    public const string playerPref_Notification = Constants.RemindersDisabledKey;
    public const string playerPref_ForcedLowMode = Constants.SlowMachineReportedKey;
    public const string GDPR_String = ScreenConstants.AnalyticsConsentKey;
    public const string playerPref_Game_Version_Php = ScreenConstants.NewestGameVersionKey;
    public const string playerPref_Game_Updatae_LastShownTime = ScreenConstants.LastGameUpdateNoticeTimeKey;
    public const string PlayerPref_CloudDataFirstLoad = Constants.CloudDataLoadedKey;
    public const string playerPref_TotCoins = Constants.CoinBalanceKey;
    public const string playerPref_TotKeyCount = Constants.KeyBalanceKey;
    public const string playerPref_currentLifeCount = Constants.LifeCountKey;
    public const string playerPref_LifeLastAddedTime = Constants.LastLifeAddedTimeKey;
    public const string playerPref_hero_purchase = Constants.OwnedCharactersKey;
    public const string playerPref_hero_menu = Constants.SelectedCharacterKey;
    public const string playerPref_OfferBtnEnableCheckAvatar = ScreenConstants.LastSeenOfferEndTimeKey;
    public const string playerPref_LevelGeneration = Constants.LevelGeneratorStateKey;
    public const string playerPref_Tutorial = Constants.LessonsCompletedKey;
    public const string playerPref_HighScore_Mission = Constants.MissionHighScoreKey;
    public const string playerPref_TotScore_Mission = Constants.TotalMissionScoreKey;
    public const string playerPref_Tot3StarCount = Constants.ThreeStarLevelCountKey;
    public const string playerPref_Mission_NewBadge = Constants.HasPlayedMissionsKey;
    public const string playerPref_HighScore_Chase = Constants.ChaseHighScoreKey;
    public const string playerPref_TotScore_Chase = Constants.TotalChaseScoreKey;
    public const string playerPref_CaugthDatas = Constants.CatchStatisticsKey;
    public const string playerPref_chaseTotAttempts = Constants.ChaseCountKey;
    public const string playerPref_ThrowCount = Constants.BottleHitCountKey;
    public const string playerPref_KickCount = Constants.BallHitCountKey;
    public const string playerPref_ChaseUnlockAlert = Constants.ChaseAnnouncedKey;
    public const string playerPref_chaseNewBadge = Constants.HasPlayedChaseKey;
    /// <summary>
    /// This name leads to the entry for the old version's challenges, not to the current ones. The
    /// current list is under playerPref_DailyChallengeDatas_New, and the key ending in v111 is a
    /// third, separate entry.
    /// </summary>
    public const string playerPref_DailyChallengeDatas = Constants.OldVersionDailyChallengesKey;
    public const string playerPref_DailyChallengeDatas_New = Constants.DailyChallengesKey;
    public const string playerPref_DailyChallengeDatas_v111 = Constants.OldVersionDailyChallengesCopiedKey;
    public const string playerPref_DailyChallenge_LastAddedTime = Constants.LastDailyChallengeAddedTimeKey;
    public const string playerPref_LevelGeneration_DailyChallenge = Constants.DailyChallengeGeneratorStateKey;
    public const string playerPref_DailyChallenge_PreFilledLev = Constants.UsesPredefinedDailyChallengesKey;
    public const string playerPref_DailyChallenge_HandAnim = ScreenConstants.DailyChallengesOpenedKey;
    public const string playerPref_DailyChallengeUnlockAlert = Constants.DailyChallengeAnnouncementPendingKey;
    public const string playerPref_DailyChallengeNewbadge = Constants.DailyChallengesUsedKey;
    public const string playerPref_SpinCount = Constants.WheelSpinCountKey;
    public const string playerPref_SpinTime = Constants.LastWheelSpinTimeKey;
    public const string playerPref_LW_HandAnim = Constants.HasSpunLuckyWheelKey;
    public const string playerPref_WheelPrize = Constants.UnpaidWheelPrizeKey;
    public const string playerPref_MP_Points = Constants.PointsTowardsNextLeagueLevelKey;
    public const string playerPref_MP_LevelNum = Constants.CurrentLeagueLevelKey;
    public const string playerPref_MP_LeagueNum = Constants.CurrentLeagueKey;
    public const string playerPref_MP_Prev_LeagueNum = Constants.PreviousLeagueKey;
    public const string playerPref_MPAttempts = Constants.FinishedRaceCountKey;
    public const string playerPref_MP_FreeTrialCount = Constants.RemainingFreeRaceCountKey;
    public const string playerPref_MP_LastShownUpdateGAmeTime = Constants.LastRaceLobbyUpdateNoticeTimeKey;
    public const string playerPref_MP_ShowGoSignAlert = Constants.LastSignInRequestTimeKey;
    public const string playerPref_MultiPlayerLockAlert = Constants.RaceAnnouncementPendingKey;
    public const string playerPref_MultiPlayerNewbadge = Constants.HasOpenedRacesKey;
    public const string playerPref_MultiPlayerPlayBtnHandTapAnim = Constants.RacePlayButtonHintNeededKey;
    public const string pref_mp_totalpoints = Constants.TotalRacePointsKey;
    public const string pref_mp_rank = Constants.GlobalRaceRankKey;
    public const string playerPref_AdsIgonreFirstInstall = ScreenConstants.AdvertsAllowedKey;
    public const string playerPref_AdsIgonreFirstInstall_StrtTime = ScreenConstants.FirstLaunchTimeKey;
    public const string playerPref_RewardedVideoLastShow = ScreenConstants.LastRewardedVideoTimeKey;
    public const string playerPref_RewardedVideoLastShow_Shop = ScreenConstants.LastShopVideoTimeKey;
    public const string playerPref_rewardedTimeInterVal = ScreenConstants.RewardedVideoCooldownMinutesKey;
    public const string playerPref_rewardvidstatus = ScreenConstants.ShopVideoWatchedKey;
    public const string playerPref_CoinWatchvideo_HandAnim = ScreenConstants.CoinDoublingVideoWatchedKey;
    public const string playerPref_startUpAlert = ScreenConstants.LastGreetingDialogTimeKey;
    public const string RemoteConfig_startupalert_alert_prob_v5 = ScreenConstants.GreetingDialogPercentagesSettingKey;
    public const string playerPref_GOAlertsLastShow = ScreenConstants.LastActivitySuggestionTimeKey;
    public const string playerPref_GOAlerts_currInterval = ScreenConstants.ActivitySuggestionIntervalSecondsKey;
    public const string playerPref_GOAlerts_luckywheelCnt = ScreenConstants.LuckyWheelSuggestionCountKey;
    public const string playerPref_GOAlerts_dailychallCnt = ScreenConstants.DailyChallengeSuggestionCountKey;
    public const string playerPref_GOAlerts_offersCnt = ScreenConstants.OfferSuggestionCountKey;
    public const string playerPref_GOAlerts_multiplayerCnt = ScreenConstants.RaceSuggestionCountKey;
    public const string playerPref_GameOverEndTypeLastShown = ScreenConstants.LastUpgradeSuggestionTimeKey;
    public const string playerPref_MoregamesLastShow = ScreenConstants.LastMoreGamesPageVisitTimeKey;
    public const string playerPref_didClickMoreGames = ScreenConstants.MoreGamesPageVisitedKey;
    public const string playerPref_NewBadgeMoreGamesHomeScreen_Time = ScreenConstants.LastMoreGamesButtonBadgeTimeKey;
    public const string playerPref_isNewBadgeMoreGamesHomeScreenShown = ScreenConstants.MoreGamesButtonBadgeSeenKey;
    public const string playerPref_FriendsUpdate = ScreenConstants.InviteFriendsDialogShownKey;
    public const string playerPref_oldFriendstoFindNew = ScreenConstants.KnownFriendIdsKey;
    public const string playerPref_WaitingForServer = ScreenConstants.FriendActionOutboxKey;
    public const string playerPref_AskTimeString = ScreenConstants.CoinRequestTimesByFriendKey;
    public const string PlyerPref_FriendListFromServer = ScreenConstants.FriendListKey;
    /// <summary>
    /// Unlike its neighbours this is a key prefix, so it needs a suffix before it names a single
    /// stored entry.
    /// </summary>
    public const string PlyerPref_LeaderBoardListFromServer = ScreenConstants.GlobalLeaderboardKeyPrefix;
    public const string playerPref_FirstServerPostCall = ScreenConstants.PlayerKnownToServerKey;
    public const string playerPref_GSignInOnGameFirstOpen = ScreenConstants.HasStartedGameBeforeKey;
    public const string playerPref_CreatedDynamicLink = ScreenConstants.InvitationLinkKey;
    public const string whatsAppLastShare = ScreenConstants.LastWhatsAppShareTimeKey;
    public const string smsLastShare = ScreenConstants.LastTextMessageShareTimeKey;
    public const string mailLastShare = ScreenConstants.LastMailShareTimeKey;
    public const string twitterLastShare = ScreenConstants.LastTwitterShareTimeKey;
    /// <summary>
    /// Spelled out here instead of forwarding to ScreenConstants, as the keys for the other share
    /// channels around it do. The same holds for pendingInstaShare.
    /// </summary>
    public const string pendingFBShare = "pendingFBShare";
    public const string pendingwhatsAppShare = ScreenConstants.WhatsAppSharePendingKey;
    public const string pendingSMSShare = ScreenConstants.TextMessageSharePendingKey;
    public const string pendingMailShare = ScreenConstants.MailSharePendingKey;
    public const string pendingTwitterShare = ScreenConstants.TwitterSharePendingKey;
    public const string pendingInstaShare = "pendingInstaShare";

    public const string playerPref_MissionStarCountString = "starcountkeycloud123"; // text, stored without encoding
    public const string PlayerPref_MissionLevelHighScore = "HighScrSavePerMission123"; // text, stored without encoding
    /// <summary>
    /// The key is opaque text that has to match character for character; any edit, even to
    /// punctuation, addresses a different entry. The same applies to the two keys after it.
    /// </summary>
    public const string playerPref_firstMissionFbConnect = "dknfuer3j4b534nsdmfnhasg7634rwe";
    public const string playerPref_feedShareCount = "kfahf3rbnkndf";
    public const string playerPref_feedLastShareTime = "f38t5u4tbfksnfd;"; // float
    public const string fbLastShare = "fbLastShare"; // float
    public const string instaLastShare = "instaLastShare"; // float

    public const string Path_AIPlayerWrist_Left = Constants.LeftHandBonePath;
    public const string Path_AIPlayerWrist_Right = Constants.RightHandBonePath;
    public const string Path_AIPlayer_Head = Constants.HeadTopBonePath;
    public const string Path_Hero_Wrist = Constants.RightHandEndBonePath;
    public const string Path_Hero_Wrist_Left = Constants.LeftHandEndBonePath;
    public const string Path_Hero_Chest = Constants.ChestBonePath;
    public const string Path_Hero_thingR = Constants.RightThighBonePath;
    public const string Path_Hero_thingL = Constants.LeftThighBonePath;
    /// <summary>
    /// This is the start of a path, not a whole one. Hero_FacePicx completes it with the
    /// character's model number.
    /// </summary>
    public const string Path_HeroFace = Constants.HeroFacePathPrefix;
    public const string Path_HeroMaterials = Constants.HeroMaterialPathPrefix;
    public const string Path_HeroMat_Transparent = Constants.TransparentHeroMaterialPath;
    public const string Path_Hero_Prefab = Constants.HeroPrefabPathPrefix;
    public const string Path_Hero_Prefab_Low = Constants.LowDetailHeroPrefabPathPrefix;
    public const string Path_Controller_Hero = Constants.HeroAnimationControllerPath;
    public const string Path_Controller_Heroine = Constants.CompanionAnimationControllerPath;
    public const string Path_Controller_Menu = ScreenConstants.MenuCharacterAnimationControllerPath;
    public const string Path_Controller_3DUI = ScreenConstants.ResultScreenCharacterAnimationControllerPath;
    public const string Path_Controller_AIPlayer = Constants.RobberAnimationControllerPath;
    public const string Path_Controller_SurpriseAIPlayer = Constants.AttackerAnimationControllerPath;
    public const string Path_AIPlayerModels_Low = Constants.RobberPrefabFolder;
    /// <summary>
    /// Also only the start of a path: AIPlayer_FacePicx appends the numbers 0 to 9 to get one
    /// picture for each robber face.
    /// </summary>
    public const string Path_AIPlayerFace = Constants.RobberFacePathPrefix;
    public const string Path_SingleLanePlayerModels = Constants.PorterPrefabFolder;
    public const string Path_StaticObjString = Constants.StaticObjectScenePathPrefix;
    public const string Path_Alphabetics = Constants.LetterPrefabFolder;
    public const string Path_CollectionItemsImages = ScreenConstants.CollectionItemPictureFolder;
    public const string Path_ObjTextures = Constants.ObjectTextureFolder;
    public const string AudioClipsPath = Constants.SoundFolder;
    public const string AudioClipsPath_Coins = Constants.CoinSoundPathPrefix;
    public const string defaultFB = ScreenConstants.DefaultProfilePicturePath;
    public const string _Bottle = ScreenConstants.BottlePicturePath;
    public const string _Ball = ScreenConstants.BallPicturePath;
    public const string _Jump = ScreenConstants.JumpPicturePath;
    public const string _Slide = ScreenConstants.SlidePicturePath;
    public const string Font_TitanOne = ScreenConstants.TitanOneFontPath;
    public const string Font_Nunito_Bold = "Fonts/Nunito-Bold";
    /// <summary>
    /// The tag is a prefix, so a comparison for equality with a complete tag would fail where more
    /// text follows it. Hero_String and AIPlayerString are name prefixes in the same way.
    /// </summary>
    public const string Tag_Hero = Constants.HeroTagPrefix;
    public const string Tag_BB_Item = Constants.BringBackItemTag;
    public const string Tag_Player = Constants.PlayerTag;
    public const string Tag_MissionFailedGate = Constants.EndGateTag;
    public const string Tag_ThrowObj = Constants.BottleTag;
    public const string Tag_DynamicObj = Constants.ObstacleTag;
    public const string Tag_KickObj = Constants.BallTag;
    public const string Tag_Coin = Constants.CoinTag;
    public const string Tag_Letter = Constants.LetterTag;
    public const string Tag_Glow = Constants.PickupGlowTag;
    public const string Tag_SplPowers = Constants.PowerUpTag;
    public const string Tag_Bag = Constants.StolenBagTag;
    public const string Tag_Finish = Constants.FinishTag;
    public const string Tag_SingleLaneAIObj = Constants.AlleyWallObjectTag;
    public const string Tag_CollectionObj = Constants.CollectionItemTag;
    public const string Tag_SingleLaneHeroObj = Constants.AlleyObstacleTag;
    public const string Tag_SingleLanePassingObj = Constants.PorterTag;
    public const string Tag_SingleLaneAIPassingObj = Constants.CarriedBoxTriggerTag;
    public const string layer_CollisionCheck = Constants.CollisionLayerName;
    public const string layer_3DUI = ScreenConstants.ResultScreenCharacterLayerName;
    public const string layer_Characters = Constants.CharacterLayerName;
    public const string layer_selection = ScreenConstants.CharacterMenuLayerName;
    public const string Hero_String = Constants.HeroNamePrefix;
    public const string Heroine_String = Constants.CompanionObjectName;
    public const string Cap = Constants.PitLidNameSuffix;
    public const string AIPlayerString = Constants.RobberNamePrefix;
    public const string SurpriseAIplayer = Constants.AttackerTag;
    public const string AI_AttackedState = Constants.RobberHitAnimationStateName;
    public const string CamIntroTarget = Constants.IntroCameraTargetName;
    public const string EndlessBag = Constants.StolenBagObjectName;
    public const string String_AIWrist = Constants.WristObjectName;
    public const string SingleLaneChar = Constants.PorterNamePrefix;

    public const string Path_Hero_Head = "Body/hip/spine/chest/neck/head/head_end";

    /// <summary>
    /// Stops one level above Path_Hero_Head: it ends at the head node itself, while the other path
    /// goes on to its child head_end. The two are not interchangeable.
    /// </summary>
    public const string Path_AIPlayer_HeadforShadow = "Body/hip/spine/chest/neck/head";
    public const string Path_AIPlayerMaterials = "AIPlayer/Materials/";
    public const string Path_AIPlayerWoundedTexures = "AIPlayer/Materials/WoundedTextures/";
    public const string MoregamesTitle = "Images/MoregameTitle";
    public const string _HandTap = "Images/UI/hand_Tap";
    /// <summary>
    /// Ball and Bottle have the same values as _Ball and _Bottle above, so either spelling loads
    /// the same picture.
    /// </summary>
    public const string Ball = ScreenConstants.BallPicturePath, Bottle = ScreenConstants.BottlePicturePath;
    public const string Font_Nunito = "Fonts/Nunito-Regular";
    public const string Font_Jellee_Roman = "Fonts/Jellee-Roman";
    /// <summary>
    /// The constant's name does not match the font it loads: the path leads to Dela Gothic One.
    /// Font_TTMasters likewise leads to Carter One. Go by the path when replacing a font.
    /// </summary>
    public const string Font_nulshock = "Fonts/DelaGothicOne-Regular";
    public const string Font_TakeYour = "Fonts/TakeYourClothesOffWhenYouDance";
    public const string Font_alpha_echo = "Fonts/alpha_echo";
    public const string Font_alpha_echo_1 = "Fonts/alpha_echo_1";
    public const string Font_TTMasters = "Fonts/CarterOne-Regular";
    public const string Font_chelaOne = "Fonts/ChelaOne-Regular";
    public const string Font_SevenSegment = "Fonts/E1234";
    public const string Font_LemonR = "Fonts/Lemon-Regular";
    public const string playerString = "PLAYER";

    /// <summary>
    /// A property and not a const, so the step count is read from StreetFiller at each call and
    /// cannot be used where C# demands a constant, such as in a case label.
    /// </summary>
    public static int PartialObjPlacement_MaxStep => StreetFiller.PlacementStepCount;
    public const int OBJMAXSIZE = 250;
    public const float BottleDistance = RegularObjectPlacer.BottleGap;
    public const float BallDistance = RegularObjectPlacer.BallGap;
    public const int SmallHealthDistance = RegularObjectPlacer.SmallHealthItemGap;
    /// <summary>
    /// The gaps for races are separate constants from BottleDistance and BallDistance, so tuning
    /// one mode leaves the other as it is. These two are int while the normal gaps are float, which
    /// matters when dividing: int by int drops the fraction.
    /// </summary>
    public const int MP_BottleDistance = RegularObjectPlacer.RaceBottleGap;
    public const int MP_BallDistance = RegularObjectPlacer.RaceBallGap;
    public const int nBallPlacingLastPoint = SpawnScheduler.FreeDistanceBehindBall;
    public const int NormalHealthDistance = RegularObjectPlacer.HealthKitGap;
    /// <summary>
    /// This gap and the next come from SpawnScheduler, while the normal health gaps come from
    /// RegularObjectPlacer. Changing the normal spacing therefore does not change the spacing used
    /// at low energy.
    /// </summary>
    public const int LowHealth_NormalHealthDistance = SpawnScheduler.LowEnergyHealthKitGap;
    public const int LowHealth_SmallHealthDistance = SpawnScheduler.LowEnergySmallHealthItemGap;
    public const float singleLaneDistBtwPassingObj = Porters.MinDistanceToOtherObjects;
    public const float Mission_CoinProbFactor = CoinPlacer.MissionCoinChanceFactor;
    public const float DailyChallenge_CoinProbFactor = CoinPlacer.DailyChallengeCoinChanceFactor;
    public const float Chase_CoinProbFactor = CoinPlacer.ChaseCoinChanceFactor;
    public const float MP_CoinProbFactor = CoinPlacer.RaceCoinChanceFactor;
    /// <summary>
    /// Returns a reference to the field inside the current run's SpawnChances, so callers can
    /// assign to it, increment it or pass it by ref, and the game sees the new value at once. The
    /// write goes straight to the field: no property setter runs and no range is checked. Read the
    /// property again instead of keeping the reference, because it stays tied to the object that
    /// was current when it was obtained.
    /// </summary>
    public static ref int nDynamicObj_PlacingProb => ref Private.ObstacleChancePercent(PelloranGame.CurrentOrUnused.Run.SpawnChances);
    public static ref int nSurpriseAI_SelProb => ref Private.AttackerChancePercent(PelloranGame.CurrentOrUnused.Run.SpawnChances);
    public static ref int nSplPowers_PlacingProb => ref Private.PowerUpChancePercent(PelloranGame.CurrentOrUnused.Run.SpawnChances);
    public static ref int nCoin_PlacingProb => ref Private.CoinChancePercent(PelloranGame.CurrentOrUnused.Run.SpawnChances);
    public static ref int nCollItemPlacingProb => ref Private.ItemChancePercent(PelloranGame.CurrentOrUnused.Run.SpawnChances);
    /// <summary>
    /// This factor is a float, whereas the two power-up factors after it are int. A ref has to
    /// match the field's type exactly, so the types here cannot be changed independently of
    /// SpawnChances.
    /// </summary>
    public static ref float nKick_Throw_AdjFactor => ref Private.throwableWeightFactor(PelloranGame.CurrentOrUnused.Run.SpawnChances);
    public static ref int nSplPow_Pos_AdjFactor => ref Private.helpfulPowerUpWeightFactor(PelloranGame.CurrentOrUnused.Run.SpawnChances);
    public static ref int nSplPow_Neg_AdjFactor => ref Private.harmfulPowerUpWeightFactor(PelloranGame.CurrentOrUnused.Run.SpawnChances);
    public static ref float fMinDistBtwCollectionItems => ref Private.MinItemGap(PelloranGame.CurrentOrUnused.Run.SpawnChances);
    /// <summary>
    /// This and the next value live in MissionProgress, not in SpawnChances like the surrounding
    /// ones. Both fields are named as fractions, while the neighbouring chances are named as
    /// percentages.
    /// </summary>
    public static ref float fMissionItemMissingProb => ref Private.missableItemFraction(PelloranGame.CurrentOrUnused.Run.MissionProgress);
    public static ref float fChallengeItemCrossedProb => ref Private.missableObstacleFraction(PelloranGame.CurrentOrUnused.Run.MissionProgress);
    public static ref int nValfrStaticObjEnablingInPath => ref Private.BuildingSiteStreetPercent(PelloranGame.CurrentOrUnused.Run.SpawnChances);
    /// <summary>
    /// The reference is to the field that holds the array. Assigning a new array replaces the
    /// game's table, and assigning one element changes the table in place.
    /// </summary>
    public static ref int[] nValArrForEachStaticObjEnableProbability => ref Private.buildingSitePercents(PelloranGame.CurrentOrUnused.Run.SpawnChances);
    public static ref float fRandValFrObjPlacing => ref Private.MaxRandomGap(PelloranGame.CurrentOrUnused.Run.SpawnChances);
    public const float fInitRandValfrObjPlacing = SpawnChances.RandomGapAtOnePercentObstacles;
    public const int nConsValFrRandValSelection = SpawnChances.SmallestMaxRandomGap;

    /// <summary>For magnet, coins and shield: whether the power-up has appeared in a chase (0 or 1), and when.</summary>
    public static float[,] splPowers_Chase_placedObj
    {
        // Builds a new table at each read, so changing an element of the result does not reach the
        // game; assign a whole table to the property for that. Row i is a power-up, column 0 the
        // flag as 0 or 1, and column 1 the scene time. Column 2 is not filled and stays 0.
        get
        {
            // For example, if power-up 1 has appeared, row 1 becomes { 1, its scene time, 0 }; if
            // it has not, the row starts with 0 but still carries whatever time is stored.
            var table = new float[3, 3];
            for (int i = 0; i < 3; i++) (table[i, 0], table[i, 1]) = (Private.chasePowerUpStates(PowerUpPlacer)[i].HasAppeared ? 1 : 0, ToSceneTime(Private.chasePowerUpStates(PowerUpPlacer)[i].LastTime));
            return table;
        }
        set
        {
            // Copies the table back: a nonzero column 0 counts as appeared, and column 1 is
            // converted to run time. The value needs at least three rows and two columns, or the
            // indexing throws partway through, after earlier rows have already been written.
            // Column 2 is ignored.
            for (int i = 0; i < 3; i++) Private.chasePowerUpStates(PowerUpPlacer)[i] = (value[i, 0] != 0, ToRunTime(value[i, 1]));
        }
    }

    /// <summary>
    /// Shares its name with its type, so PowerUpPlacer means the current run's instance when it is
    /// passed to an accessor, and the type when a constant such as
    /// PowerUpPlacer.MagnetIntervalSeconds is read. Both uses occur in the lines below.
    /// </summary>
    private static PowerUpPlacer PowerUpPlacer => PelloranGame.CurrentOrUnused.Run.StreetFiller.PowerUps;

    /// <summary>
    /// The field holds run time but callers work in scene time, so both directions convert. That is
    /// why this is not a ref property: a reference would hand out the unconverted number, and
    /// arithmetic with scene times would be wrong.
    /// </summary>
    public static float splPowers_Chase_LastPlacedTime { get => ToSceneTime(Private.lastChasePowerUpTime(PowerUpPlacer)); set => Private.lastChasePowerUpTime(PowerUpPlacer) = ToRunTime(value); }
    public const float splPowers_Chase_Interval = PowerUpPlacer.ChasePowerUpIntervalSeconds;
    public const float Interval_Magnet = PowerUpPlacer.MagnetIntervalSeconds;
    public const float Interval_Shield = PowerUpPlacer.ShieldIntervalSeconds;
    /// <summary>
    /// The coin interval can be changed, because it comes from a field of the current
    /// PowerUpPlacer. The magnet and shield intervals above are constants.
    /// </summary>
    public static ref float Interval_Coin => ref Private.coinPowerUpIntervalSeconds(PowerUpPlacer);
    /// <summary>
    /// Each of these three counters belongs to its own random stream, for objects, the main
    /// sequence and letters. They count the numbers taken on the present street. Writing a counter
    /// changes the state its synchronizer works with, so keep the three apart. They hang on
    /// PelloranGame.RandomNumbers, not on the current run.
    /// </summary>
    public static ref int nSeed_ObjCount => ref Private.objectStreamSynchronizer(PelloranGame.RandomNumbers).TakenNumberCountOnStreet;
    public static ref int nSeed_RandGenObjCount => ref Private.mainStreamSynchronizer(PelloranGame.RandomNumbers).TakenNumberCountOnStreet;
    public static ref int nSeed_WordObjCount => ref Private.letterStreamSynchronizer(PelloranGame.RandomNumbers).TakenNumberCountOnStreet;

    /// <summary>
    /// These counts are literals, unlike the counts below, which are taken from the loaded tables.
    /// Adding rows to a table does not change them.
    /// </summary>
    public const int nNoOfMovingObj = 4, nNoOfEnergyItems = 2, nNoOfSplPowers = 10;

    /// <summary>
    /// Gives 0 until the object table has been loaded, so that early callers do not touch
    /// ObjectTable.Current. The checks in the two other table-based properties below have the same
    /// purpose.
    /// </summary>
    public static int nNoOfStaticObj => GameTables.ObjectRows is null ? 0 : ObjectTable.Current.FixedObjectCount;
    /// <summary>
    /// Adds weight times factor over the first FixedObjectCount rows, which relies on the fixed
    /// objects standing at the start of the table. Two fixed rows with weight 3 and factor 2, and
    /// weight 5 and factor 1, give 3 * 2 + 5 * 1 = 11.
    /// </summary>
    public static int nSumOfProb_StaticObj => GameTables.ObjectRows is null ? 0
        : ObjectTable.Current.Rows[..ObjectTable.Current.FixedObjectCount].Sum(static row => row.SpawnWeight * row.SpawnWeightFactor);
    /// <summary>
    /// The number is taken from the live weight list at each read. The empty setter lets
    /// assignments compile and drops the value, since the count follows from the list.
    /// </summary>
    public static int nNoOfDynamicObj { get => PelloranGame.CurrentOrUnused.Run.SpawnChances.ObstacleWeights.Length; set { } }
    /// <summary>
    /// Sums the weights as they are, with no factor multiplied in as for the fixed objects: weights
    /// 10, 20 and 5 give 35. A random pick over these entries has to use this total for the chances
    /// to add up. An empty list gives 0. Assignments are ignored.
    /// </summary>
    public static int nSumOfProb_DynamicObj { get => PelloranGame.CurrentOrUnused.Run.SpawnChances.ObstacleWeights.Sum(static entry => entry.Weight); set { } }
    /// <summary>
    /// Summed afresh at each read, like the obstacle total, so it follows changes to the power-up
    /// weights during the run. Assignments are ignored.
    /// </summary>
    public static int nSumOfProb_SplPowersObj { get => PelloranGame.CurrentOrUnused.Run.SpawnChances.PowerUpWeights.Sum(static entry => entry.Weight); set { } }
    /// <summary>
    /// Coins have a single row, so the total is one product: weight 4 with factor 3 gives 12. It is
    /// 0 before the table is loaded.
    /// </summary>
    public static int nSumOfProb_CoinObj =>
        GameTables.ObjectRows is null ? 0 : ObjectTable.Current.CoinRow.SpawnWeight * ObjectTable.Current.CoinRow.SpawnWeightFactor;

    /// <summary>
    /// In a mission the mission decides the percentage. Otherwise the current robber's value
    /// applies, and 50 is used when there is no robber to ask, which includes the time before a
    /// game exists. The pattern checks for a null game and for the mission in one step, so
    /// Run.Mission is read only when the run is a mission.
    /// </summary>
    public static int nVehicle_SelProb =>
        PelloranGame.Current is { Run.IsMission: true } hero ? hero.Run.Mission.VehiclePercent : CurrentRobber?.VehicleChancePercent ?? 50;

    /// <summary>
    /// Looks up the profile by the run's robber index. Without a game the result is null.
    /// ElementAtOrDefault keeps an index outside the list, including a negative one, from throwing.
    /// Callers therefore use ?. and supply a fallback: 50 percent for vehicles, 2.5 for the
    /// distance and 30 for the time.
    /// </summary>
    private static RobberProfile? CurrentRobber =>
        PelloranGame.Current is { } hero ? hero.Town.Robbers.Profiles.ElementAtOrDefault(hero.Run.RobberIndex) : null;

    /// <summary>
    /// From here on come lower and upper limits for remotely set rewards. The coin limits run from
    /// 0 to the shared RemoteSettings.MaxRewardCoins, so raising that constant raises the limit in
    /// each shop channel.
    /// </summary>
    public const int RemoteConfig_shop_video_coins_min = 0;
    public const int RemoteConfig_shop_video_coins_max = RemoteSettings.MaxRewardCoins;
    /// <summary>
    /// The intervals for shop videos are in minutes, whereas those for the share channels and the
    /// other games page are in seconds. Convert before comparing them: 5 minutes correspond to 300
    /// in the other unit.
    /// </summary>
    public const int RemoteConfig_shop_video_interval_min = ShopVideo.MinCooldownMinutes;
    public const int RemoteConfig_shop_video_interval_max = ShopVideo.MaxCooldownMinutes;
    public const int RemoteConfig_shop_video_cancel_interval_min = ShopVideo.MinCancelledVideoCooldownMinutes;
    public const int RemoteConfig_shop_video_cancel_interval_max = ShopVideo.MaxCancelledVideoCooldownMinutes;
    public const int RemoteConfig_shop_whatsapp_coins_min = 0;
    public const int RemoteConfig_shop_whatsapp_coins_max = RemoteSettings.MaxRewardCoins;
    /// <summary>
    /// The share channels and the other games page use the same two interval limits, so a different
    /// limit for one channel needs a constant of its own.
    /// </summary>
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
    /// <summary>
    /// fbText passes this number on, so it is the 2 in "Get 2 Lives". nInstaShareLife plays the
    /// same part for instaText.
    /// </summary>
    public const int nFBShareLife = 2;
    public const int nWhatsappShareLife = 1;
    public const int nInstaShareLife = 1;
    public const int nSMSShareLife = 1;
    public const int nMailShareLife = 1;
    public const int nTwitterShareLife = 1;

    // The state of the last share in each channel, in the player's language.
    public static string fbText
    {
        // Unlike the four channels below, this one takes its time and pending flag from Screens,
        // not from the game's ShareRewards. The flag is a number there, so any nonzero value
        // counts as pending.
        get => GetShareStatus(nFBShareLife, Screens.fbShareTime, Screens.isPendingfbShare != 0);
        // Assigned text is dropped, because the status is worked out anew at each read. The
        // setters of the other share texts do the same.
        set { }
    }

    public static string instaText
    {
        // Works like fbText but with its own time and pending flag in Screens, so the two channels
        // can show different states at the same moment.
        get => GetShareStatus(nInstaShareLife, Screens.instaShareTime, Screens.isPendinginstaShare != 0);
        set { }
    }

    /// <summary>
    /// Uses the overload that takes a channel, which asks ShareRewards for the time and the flag.
    /// The result can change between two reads as soon as the share goes through.
    /// </summary>
    public static string whatsAppText { get => GetShareStatus(ShareChannel.WhatsApp); set { } }
    public static string smsText { get => GetShareStatus(ShareChannel.Message); set { } }
    public static string mailText { get => GetShareStatus(ShareChannel.Mail); set { } }
    public static string twitterText { get => GetShareStatus(ShareChannel.Twitter); set { } }

    /// <summary>
    /// Fetches the channel's state through an accessor, once for the time of the last share and
    /// once for the pending flag, and hands both to the overload below. The number of lives is
    /// fixed at 1 for these channels.
    /// </summary>
    private static string GetShareStatus(ShareChannel channel) =>
        GetShareStatus(1, Private.GetShareState(PelloranGame.CurrentOrUnused.Online.ShareRewards, channel).LastShareTime, Private.GetShareState(PelloranGame.CurrentOrUnused.Online.ShareRewards, channel).IsRewardPending);

    /// <summary>
    /// The order of the tests matters. A pending reward wins even when a time is set; after that, a
    /// time of exactly 0 means that nothing has been shared yet. With 2 lives, nothing pending and
    /// time 0 the text is "Get 2 Lives"; with time 1234.5 it is the text about added coins; with a
    /// pending reward it is the processing text in both cases.
    /// </summary>
    private static string GetShareStatus(int lives, double shareTime, bool isRewardPending) =>
        isRewardPending ? ScreenTexts.Processing : shareTime == 0 ? $"Get {lives} Lives" : ScreenTexts.CoinsAddedTemplate;

    // Second names of the same values.
    public const int FireBase_shop_video_coins_min = 0, FireBase_shop_video_coins_max = RemoteSettings.MaxRewardCoins;
    /// <summary>
    /// Take these from the same source constants as the RemoteConfig names above, so that a changed
    /// limit reaches both sets. The units also agree: minutes for videos, seconds for the rest.
    /// </summary>
    public const int FireBase_shop_video_interval_min = ShopVideo.MinCooldownMinutes, FireBase_shop_video_interval_max = ShopVideo.MaxCooldownMinutes;
    public const int FireBase_shop_video_cancel_interval_min = ShopVideo.MinCancelledVideoCooldownMinutes, FireBase_shop_video_cancel_interval_max = ShopVideo.MaxCancelledVideoCooldownMinutes;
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

    public const float GAME_TO_REAL_WORLD_DIST_MULTIPLIER = Constants.DisplayedMetersPerUnit;
    public const int singleLanePathStartID = StreetMap.FirstAlleyIndex;
    public const int nWAY_SEARCH_RADIUS = StreetMap.MaxStreetConnectionDistance;
    public const int nZoneCount = StartStreets.TownZoneCount;
    public const float AIPlayerWidth = Constants.RobberWidth;
    public const float fDist_GroundTo_HeroHead = FollowCamera.HeroHeadHeight;
    public const float nAnimation_Default_Spd = Constants.DefaultCharacterAnimationSpeed;
    /// <summary>
    /// The chase multiplier itself can be written, while its minimum, maximum and the seconds
    /// between increases are constants below. A write through this reference is not clamped to
    /// those bounds, so the caller has to keep within them.
    /// </summary>
    public static ref float fGlobal_Spd_Multiplier => ref Private.ChaseSpeedMultiplier(PelloranGame.CurrentOrUnused.Run.Speed);
    public const float fGlobal_Spd_Multiplier_Min = HeroSpeed.MinChaseSpeedMultiplier;
    public const float fGlobal_Spd_Multiplier_Max = HeroSpeed.MaxChaseSpeedMultiplier;
    public const float fGlobal_Spd_Multiplier_Interval = HeroSpeed.ChaseSpeedIncreaseSeconds;
    /// <summary>
    /// Speed factors for missions and chases are separate fields of the same HeroSpeed object.
    /// Setting this one does not touch fGlobal_Spd_Multiplier or fMission_Spd_Multiplier.
    /// </summary>
    public static ref float fDiffSpd_CurVal_Mission => ref Private.MissionSpeedFactor(PelloranGame.CurrentOrUnused.Run.Speed);
    /// <summary>
    /// Chooses the variable, not just the value: in a race reads and writes go to the private field
    /// below, outside a race to MissionSpeed. A value written during a race therefore does not
    /// carry over into missions. The choice is made at the call, so a reference kept across the
    /// start or end of a race points to the wrong one.
    /// </summary>
    public static ref float fDiffSpd_MinVal_Mission => ref RaceManager.CurrentRace.IsInRace ? ref minSpeedFactorInRace : ref MissionSpeed.MinSpeedFactor;
    /// <summary>
    /// Follows the same rule as the minimum. Both properties have to test the same condition, or a
    /// minimum from one mode could be combined with a maximum from the other.
    /// </summary>
    public static ref float fDiffSpd_MaxVal_Mission => ref RaceManager.CurrentRace.IsInRace ? ref maxSpeedFactorInRace : ref MissionSpeed.MaxSpeedFactor;
    /// <summary>
    /// With these starting values, code that clamps a factor during a race keeps it between 0.85
    /// and 1.4, so 1.6 would become 1.4. The fields are static, so a changed limit stays in force
    /// for later races until it is written again.
    /// </summary>
    private static float minSpeedFactorInRace = 0.85f, maxSpeedFactorInRace = 1.4f; // the game itself has no limits in races
    public static ref float fMission_Spd_Multiplier => ref Private.CatchMissionSpeedFactor(PelloranGame.CurrentOrUnused.Run.Speed);
    /// <summary>
    /// The distance belongs to the pace of the current run's robber. It is the intended lead, so
    /// writing it changes the goal and does not move the robber.
    /// </summary>
    public static ref float INITIAL_DISTGAP_BTW_HERO_ENEMY => ref Private.IntendedLeadDistance(PelloranGame.CurrentOrUnused.Run.Robber.Pace);
    public const float fRadius_heroStrtToChaseNewAiPlayer = BagReturn.NextRobberHeadStartDistance;
    public const float fLevelUpOuterRadius = RobberCatch.MaxDistanceToReachForRobber;
    public const float fLevelUpInnerRadius = RobberCatch.MaxDistanceToCatchRobber;
    public const float fLevelUpAnimTotTime = RobberCatch.CatchAnimationSeconds;
    /// <summary>
    /// Exposes the start of the catch in scene time and stores it in run time. Together with
    /// fLevelUpAnimTotTime it tells how far the catch animation has got, so compare it with scene
    /// time only.
    /// </summary>
    public static float fLevelUpStartTime { get => ToSceneTime(Private.catchStartTime(PelloranGame.CurrentOrUnused.Run.RobberCatch)); set => Private.catchStartTime(PelloranGame.CurrentOrUnused.Run.RobberCatch) = ToRunTime(value); }
    public const double AI_dOffsetSwitchingTime = Robber.MinSecondsInLane;
    /// <summary>
    /// The field is a double, as is the constant before it, so this property keeps double precision
    /// where most other times here are float.
    /// </summary>
    public static double AI_dStrtTimefrOffsetSwitchng { get => ToSceneTime(Private.lastLaneChangeTime(PelloranGame.CurrentOrUnused.Run.Robber)); set => Private.lastLaneChangeTime(PelloranGame.CurrentOrUnused.Run.Robber) = ToRunTime(value); }
    /// <summary>
    /// The required hits belong to the town's robbers, not to the run. The reference leads to the
    /// array field itself, so both the array and its elements can be replaced. The ball and
    /// thrown-object counts are two separate arrays.
    /// </summary>
    public static ref int[] Wanted_Kick_Count => ref Private.requiredBallHits(PelloranGame.CurrentOrUnused.Town.Robbers);
    public static ref int[] Wanted_Throw_Count => ref Private.requiredThrownObjectHits(PelloranGame.CurrentOrUnused.Town.Robbers);
    public const int nBB_Demo_LevelID = Constants.BringBackLessonLevelIndex;
    public const int nDistBtwHero_MissionEndGate = Constants.EndGateDistanceOnStreet;
    public const float WF_ORIGINAL_CHAR_ELAPSE_TIME = LetterPlacer.MaxSecondsUntilNeededLetter;
    /// <summary>
    /// Goes with WF_ORIGINAL_CHAR_ELAPSE_TIME, the longest wait for a needed letter. Setting it to
    /// the present scene time restarts that wait. The value is kept in run time by the letter
    /// placer of the current run.
    /// </summary>
    public static float fWF_OriginalCharPlacedTime { get => ToSceneTime(Private.LastNeededLetterTime(PelloranGame.CurrentOrUnused.Run.StreetFiller.Letters)); set => Private.LastNeededLetterTime(PelloranGame.CurrentOrUnused.Run.StreetFiller.Letters) = ToRunTime(value); }
    public const float LIFE_DECREASE_MIN_TIME = LifeLoss.MinRunSecondsToLoseLife;

    // The start of the offer of a revive and, later, of the protection after the revive.
    public static float useKeyLifeStartTime
    {
        // One name covers two moments that the game stores separately. The later one is returned:
        // with the offer timer started at 10 and the revive at 14, both in run time, the result is
        // 14 converted to scene time. The maximum is taken before the conversion, while both
        // values are still on the same clock.
        get => ToSceneTime(Math.Max(Private.offerTimerStartTime(PelloranGame.CurrentOrUnused.Run.Revive), Private.reviveTime(PelloranGame.CurrentOrUnused.Run.Protection)));
        // Writes the same converted time to both fields. If only one were set, the getter could
        // still return an older but larger value from the other, and the caller would not read
        // back the time it had written.
        set => Private.offerTimerStartTime(PelloranGame.CurrentOrUnused.Run.Revive) = Private.reviveTime(PelloranGame.CurrentOrUnused.Run.Protection) = ToRunTime(value);
    }

    public const float useKeyTotLifeTime = HeroRevive.OfferDurationSeconds;
    /// <summary>
    /// The revive has three start times in the game: this one for the countdown, another for the
    /// offer's timer and a third for the offer as a whole. Each is a different field, so setting
    /// one does not restart the others.
    /// </summary>
    public static float fUseKeyCountDownStrtTime { get => ToSceneTime(Private.countdownStartTime(PelloranGame.CurrentOrUnused.Run.Revive)); set => Private.countdownStartTime(PelloranGame.CurrentOrUnused.Run.Revive) = ToRunTime(value); }
    /// <summary>
    /// Stored here and not in any run object, so it does not change when a new run starts. It has
    /// no conversion either; the value read is the one last written. Its length is
    /// fResumeCountDownTotTime.
    /// </summary>
    public static float fResumeCountDownStartTime;
    /// <summary>
    /// Start of the whole offer, held by HeroRevive as offerStartTime. It is not the value behind
    /// useKeyLifeStartTime, which uses offerTimerStartTime.
    /// </summary>
    public static float fSurviveScreenStrtTime { get => ToSceneTime(Private.offerStartTime(PelloranGame.CurrentOrUnused.Run.Revive)); set => Private.offerStartTime(PelloranGame.CurrentOrUnused.Run.Revive) = ToRunTime(value); }
    public static float fPauseScreenStrtTime
    {
        // The pause start is passed on without the conversion that the neighbouring times go
        // through, so do not compare it with them directly. The field is a double; the cast to
        // float rounds large values, and a time read here and written back can differ slightly
        // from the stored one.
        get => (float)Private.pauseStartTime(PelloranGame.CurrentOrUnused.Run.RunClock);
        set => Private.pauseStartTime(PelloranGame.CurrentOrUnused.Run.RunClock) = value;
    }
    /// <summary>
    /// Start times belong to the active power-ups of the run and are looked up by kind, so the
    /// magnet and, for example, the shield run independently. One accessor, StartTime, serves all
    /// the kinds used here.
    /// </summary>
    public static float fMagnetPowerStartTime { get => ToSceneTime(Private.StartTime(PelloranGame.CurrentOrUnused.Run.ActivePowerUps[PowerUpKind.Magnet])); set => Private.StartTime(PelloranGame.CurrentOrUnused.Run.ActivePowerUps[PowerUpKind.Magnet]) = ToRunTime(value); }
    /// <summary>
    /// The duration comes from the player's owned upgrades, not from the run, and is therefore
    /// shared by later runs of the same profile. The start time above is converted, but a duration
    /// is a plain number of seconds and needs no conversion.
    /// </summary>
    public static ref float fMagnetPowerTotTime => ref Private.MagnetSeconds(PelloranGame.CurrentOrUnused.Profile.OwnedUpgrades);
    public const float fMagnetPowerRadius = CoinMagnet.PullRadius;
    public static float fCoin_2x_StartTime { get => ToSceneTime(Private.StartTime(PelloranGame.CurrentOrUnused.Run.ActivePowerUps[PowerUpKind.DoubleCoins])); set => Private.StartTime(PelloranGame.CurrentOrUnused.Run.ActivePowerUps[PowerUpKind.DoubleCoins]) = ToRunTime(value); }
    public static ref float fCoin_2x_TotTime => ref Private.DoubleCoinsSeconds(PelloranGame.CurrentOrUnused.Profile.OwnedUpgrades);
    public static float fCoin_3x_StartTime { get => ToSceneTime(Private.StartTime(PelloranGame.CurrentOrUnused.Run.ActivePowerUps[PowerUpKind.TripleCoins])); set => Private.StartTime(PelloranGame.CurrentOrUnused.Run.ActivePowerUps[PowerUpKind.TripleCoins]) = ToRunTime(value); }
    public static ref float fCoin_3x_TotTime => ref Private.TripleCoinsSeconds(PelloranGame.CurrentOrUnused.Profile.OwnedUpgrades);
    /// <summary>
    /// The name speaks of a mode of its own, but the value is the start time of the shield
    /// power-up. fInvisbleMode_TotTime correspondingly is the shield's duration.
    /// </summary>
    public static float fInvisbleMode_StartTime { get => ToSceneTime(Private.StartTime(PelloranGame.CurrentOrUnused.Run.ActivePowerUps[PowerUpKind.Shield])); set => Private.StartTime(PelloranGame.CurrentOrUnused.Run.ActivePowerUps[PowerUpKind.Shield]) = ToRunTime(value); }
    public static ref float fInvisbleMode_TotTime => ref Private.ShieldSeconds(PelloranGame.CurrentOrUnused.Profile.OwnedUpgrades);
    public static float fSpdInc_StartTime { get => ToSceneTime(Private.StartTime(PelloranGame.CurrentOrUnused.Run.ActivePowerUps[PowerUpKind.SpeedUp])); set => Private.StartTime(PelloranGame.CurrentOrUnused.Run.ActivePowerUps[PowerUpKind.SpeedUp]) = ToRunTime(value); }
    /// <summary>
    /// Speeding up and slowing down last equally long because both names forward to the same
    /// constant. Unlike the magnet, coin and shield durations, it does not depend on the upgrades.
    /// </summary>
    public const float fSpdInc_TotTime = PowerUp.SpeedChangeSeconds;
    public static float fSpdDec_StartTime { get => ToSceneTime(Private.StartTime(PelloranGame.CurrentOrUnused.Run.ActivePowerUps[PowerUpKind.SlowDown])); set => Private.StartTime(PelloranGame.CurrentOrUnused.Run.ActivePowerUps[PowerUpKind.SlowDown]) = ToRunTime(value); }
    public const float fSpdDec_TotTime = PowerUp.SpeedChangeSeconds;

    /// <summary>
    /// Depends on the current robber, so it can change when the run moves on to the next one. The
    /// 2.5 here and the 30 for the time apply when there is no profile.
    /// </summary>
    public static float ChasingRadius => CurrentRobber?.LeadDistance ?? 2.5f;
    public static float ChasingTime => CurrentRobber?.ChaseSeconds ?? 30;
    public const double AI_dTotHiddingTime = 5;
    /// <summary>
    /// Plain storage of this class with no counterpart in the run. It pairs with the length of 5
    /// above, and its value survives the end of a run until it is overwritten.
    /// </summary>
    public static double AI_dStrtTimeFrAIPlayerHiding;

    /// <summary>The distance at which the gate at the end of an alley stands.</summary>
    public static int nDistBtwHero_SingleLane_MissionEndGate =>
        PelloranGame.Current is { Hero.Path: { IsInAlley: true } p } hero && Private.alleyGate(hero.Run.EndGates) is { IsDestroyed: false }
            ? (int)(p.StreetLengths[p.CurrentStreetIndex] - 2) : 12;

    public const float fResumeCountDownTotTime = 3;
    public const int singleLaneCavePathStartID = 40; // streets from this number on are caves

    public const string leaderBoardFails = LeaderboardDialog.LoadingFailedText;

    /// <summary>
    /// The texts below are looked up by key at each read, so they follow a change of language
    /// without being refreshed. Most keys equal the property's name; renaming a property must not
    /// change the key. Reading one needs the translator to be available, which only MP_Failed
    /// checks.
    /// </summary>
    public static string HomeScreen_MissionLableName => Panel.Translator("HomeScreen_MissionLableName");
    public static string HomeScreen_ChaseLableName => Panel.Translator("HomeScreen_ChaseLableName");
    public static string MultiPlayer => Panel.Translator("MultiPlayer");
    public static string ChallengesHomeScreenLableAlone => Panel.Translator("ChallengesHomeScreenLableAlone").ToUpperInvariant();
    public static string HS_Shop_Name => Panel.Translator("HS_Shop_Name").ToUpperInvariant();
    public static string HS_Menu_Name => Panel.Translator("HS_Menu_Name").ToUpperInvariant();
    public static string HS_Fconnect_Name => Panel.Translator("HS_Fconnect_Name");
    public static string StoreLableName => Panel.Translator("StoreLableName").ToUpperInvariant();
    public static string New => Panel.Translator("New");
    public static string ChaseUnlock => Panel.Translator("ChaseUnlock").ToUpperInvariant();
    public static string MultiPlayerGameUnlocked => Panel.Translator("MultiPlayerGameUnlocked").ToUpperInvariant();
    public static string DailyChallengesUnlocked => Panel.Translator("DailyChallengesUnlocked").ToUpperInvariant();
    public static string AreYouLeave => Panel.Translator("AreYouLeave");
    public static string Share => Panel.Translator("Share").ToUpperInvariant();
    public static string MoreGames => Panel.Translator("MoreGames").ToUpperInvariant();
    public static string About => Panel.Translator("About").ToUpperInvariant();
    public static string NewVersion => Panel.Translator("NewVersion").ToUpperInvariant();
    public static string Update => Panel.Translator("Update").ToUpperInvariant();
    public static string Yes => Panel.Translator("Yes").ToUpperInvariant();
    public static string No => Panel.Translator("No").ToUpperInvariant();
    public static string Cancel => Panel.Translator("Cancel").ToUpperInvariant();
    public static string Play => Panel.Translator("Play");
    public static string Skip => Panel.Translator("Skip");
    public static string Accept => Panel.Translator("Accept");
    public static string Ask => Panel.Translator("Ask");
    public static string Visit => Panel.Translator("Visit").ToUpperInvariant();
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
    /// <summary>
    /// Has the same name as the game's NickName type, which is why nNickNameLevels below writes
    /// Game.NickName in full: without the namespace the name would mean this text.
    /// </summary>
    public static string NickName => Panel.Translator("NickName");
    public static string SorryNotAdequate => Panel.Translator("SorryNotAdequate");
    public static string ChangeToLow => Panel.Translator("ChangeToLow");
    public static string Meters => Panel.Translator("Meters");
    public static string Paused => Panel.Translator("Paused").ToUpperInvariant();
    public static string MissionAborted => Panel.Translator("MissionAborted");
    public static string GOT_RecommendedForYou => Panel.Translator("GOT_RecommendedForYou").ToUpperInvariant();
    public static string GOT_UpgradeStamina => Panel.Translator("GOT_UpgradeStamina");
    public static string GOT_UseKeyChase => Panel.Translator("GOT_UseKeyChase");
    public static string GOT_UseKeyMission => Panel.Translator("GOT_UseKeyMission");
    public static string TotalScore => Panel.Translator("TotalScore");
    public static string HighScore => Panel.Translator("HighScore");
    public static string Friends => Panel.Translator("Friends");
    public static string World => Panel.Translator("World").ToUpperInvariant();
    public static string Topchase => Panel.Translator("Topchase").ToUpperInvariant();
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
    /// <summary>
    /// The key differs from the property's name in its capitals. Keep the key as written, since a
    /// lookup that distinguishes capitals would not find the other spelling.
    /// </summary>
    public static string MailGrabOffer => Panel.Translator("Mailgraboffer");
    public static string OffersHead => Panel.Translator("OffersHead").ToUpperInvariant();
    public static string CheckOutAmazingOff => Panel.Translator("CheckOutAmazingOff");
    public static string ComeLaterDailyChallenge => Panel.Translator("ComeLaterDailyChallenge");
    public static string WaitingForPlayers => Panel.Translator("WaitingForPlayers");
    public static string WaitingForOtherScore => Panel.Translator("WaitingForOtherScore");
    public static string Mp_Points => Panel.Translator("Mp_Points");
    public static string StageUp => Panel.Translator("StageUp").ToUpperInvariant();
    public static string Complete99LevelsFor => Panel.Translator("Complete99LevelsFor");
    public static string ConnectionLost => Panel.Translator("ConnectionLost").ToUpperInvariant();
    public static string SignIn => Panel.Translator("SignIn");
    /// <summary>
    /// A key of its own, separate from SignIn, so the two places can have different wording in a
    /// translation.
    /// </summary>
    public static string Hs_SignIn => Panel.Translator("Hs_SignIn");
    public static string MultiPlayerSignIntoCompete => Panel.Translator("MultiPlayerSignIntoCompete");
    public static string Const_SignInToSeeRank => Panel.Translator("Const_SignInToSeeRank");
    public static string MailBox => Panel.Translator("MailBox");
    public static string Message => Panel.Translator("Message").ToUpperInvariant();
    public static string NoNewMsgs => Panel.Translator("NoNewMsgs");
    public static string CheckAll => Panel.Translator("CheckAll");
    public static string EmptyFriendList => Panel.Translator("EmptyFriendList");
    public static string LoginFBContinue => Panel.Translator("LoginFBContinue");
    public static string AcceptNextScreen => Panel.Translator("AcceptNextScreen");
    public static string ConnectAndEarn => Panel.Translator("ConnectAndEarn");
    public static string Invite => Panel.Translator("Invite");
    public static string InviteMore => Panel.Translator("InviteMore");
    public static string AddFriendsTxt => Panel.Translator("AddFriendsTxt");
    public static string FindFriendsTxt => Panel.Translator("FindFriendsTxt").ToUpperInvariant();
    /// <summary>
    /// The key is EnterCode, not the property's name; search for that when editing the
    /// translations.
    /// </summary>
    public static string placeHolderTxt => Panel.Translator("EnterCode");
    public static string Addtxt => Panel.Translator("Addtxt");
    public static string YourShareCodeTxt => Panel.Translator("YourShareCodeTxt").ToUpperInvariant();
    public static string CopyTxt => Panel.Translator("CopyTxt").ToUpperInvariant();
    public static string ShareCodeTxt => Panel.Translator("ShareCodeTxt").ToUpperInvariant();
    public static string AddFriendUseCodeTxt => Panel.Translator("AddFriendUseCodeTxt").ToUpperInvariant();
    public static string InvitebyShareTxt => Panel.Translator("InvitebyShareTxt").ToUpperInvariant();
    /// <summary>
    /// Here and in the next property the key has "bt" where the property name has "button", so
    /// neither can be derived with nameof.
    /// </summary>
    public static string AskbuttonTxt => Panel.Translator("AskbtTxt").ToUpperInvariant();
    public static string RemovebuttonTxt => Panel.Translator("RemovebtTxt").ToUpperInvariant();
    /// <summary>
    /// Looks up SureRemoveTitle, so the key is longer than the name.
    /// </summary>
    public static string SureRemove => Panel.Translator("SureRemoveTitle");
    public static string Tst_SendFailed => Panel.Translator("Tst_SendFailed");
    public static string Tst_SendSuccess => Panel.Translator("Tst_SendSuccess");
    public static string Tst_RequestSent => Panel.Translator("Tst_RequestSent");
    public static string Tst_RequestFailed => Panel.Translator("Tst_RequestFailed");
    public static string Tst_ConnectedFB => Panel.Translator("Tst_ConnectedFB");
    public static string Tst_LogoutSuccess => Panel.Translator("Tst_LogoutSuccess");
    public static string Tst_LoginFailed => Panel.Translator("Tst_LoginFailed");
    public static string Notify_MultiplayerLeague => Panel.Translator("Notify_MultiplayerLeague").ToUpperInvariant();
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
    /// <summary>
    /// A field among properties: it holds null until something assigns a text, and it does not
    /// follow a change of language. Readers have to allow for null.
    /// </summary>
    public static string? LimitedTimeOffer;
    /// <summary>
    /// Can be needed before the texts are loaded, so it falls back to a fixed English word then
    /// instead of going to the translator.
    /// </summary>
    public static string MP_Failed => !Texts.AreLoaded ? "Failed" : Panel.Translator("MP_Failed");

    /// <summary>
    /// Refers directly to the wallet's static balance, so no running game is needed. Assigning to
    /// it changes the number in memory only; nothing here stores it under playerPref_TotCoins. The
    /// same holds for the keys in the next property.
    /// </summary>
    public static ref int nTotNoOfCoins => ref Private.coinBalance();
    public static ref int nTotKeysCount => ref Private.keyBalance();
    /// <summary>
    /// Coins counted in the score of the current run, separate from the balance in nTotNoOfCoins.
    /// Adding to one does not change the other.
    /// </summary>
    public static ref int nNoOfCollectedCoins => ref Private.CoinCount(PelloranGame.CurrentOrUnused.Run.Score);
    /// <summary>
    /// The price belongs to the current run's revive, so it can differ from one run to the next and
    /// is not a fixed constant.
    /// </summary>
    public static ref int nNoOfKeysToRevive => ref Private.PriceInKeys(PelloranGame.CurrentOrUnused.Run.Revive);
    /// <summary>
    /// The array of levels that the owned upgrades use. Changing an element does not recompute the
    /// values derived from upgrades, such as fMagnetPowerTotTime or Multiplier_Score; those are
    /// separate fields with properties of their own.
    /// </summary>
    public static ref int[] nUpgrade_CurState => ref Private.levelsByKind(PelloranGame.CurrentOrUnused.Profile.OwnedUpgrades);
    public static ref int Multiplier_Score => ref Private.ChaseScoreFactor(PelloranGame.CurrentOrUnused.Profile.OwnedUpgrades);
    /// <summary>
    /// Despite the name this is the energy of a small health item and not a factor;
    /// Multiplier_MedKit is the same for the health kit. The bottle and ball values after them are
    /// true factors, applied to spawn weights.
    /// </summary>
    public static ref float Multiplier_MedPlus => ref Private.SmallHealthItemEnergy(PelloranGame.CurrentOrUnused.Profile.OwnedUpgrades);
    public static ref float Multiplier_MedKit => ref Private.HealthKitEnergy(PelloranGame.CurrentOrUnused.Profile.OwnedUpgrades);
    public static ref float Multiplier_Bottle => ref Private.BottleSpawnWeightFactor(PelloranGame.CurrentOrUnused.Profile.OwnedUpgrades);
    public static ref float Multiplier_Ball => ref Private.BallSpawnWeightFactor(PelloranGame.CurrentOrUnused.Profile.OwnedUpgrades);
    public const int SECONDS_PER_DAY = Constants.SecondsPerDay;
    public const int initialGameEndAlertInterval = Suggestions.SecondsBeforeFirstActivitySuggestion;
    public const int GameEndAlertInterval = Suggestions.SecondsBetweenActivitySuggestions;
    public const int GameOverAlertInappTypeInterval = Suggestions.SecondsBetweenUpgradeSuggestions;
    public const int nGameOverAlertTypeShowOnChaseRetryCount = Suggestions.ChaseRetriesBeforeUpgradeSuggestion;
    /// <summary>
    /// The value is in minutes, as the field's name tells, so it must not be compared directly with
    /// a time in seconds.
    /// </summary>
    public static ref int REWARD_VIDEO_TOTAL_TIME => ref Private.normalCooldownMinutes(PelloranGame.CurrentOrUnused.Online.RewardedVideos);
    public static int[] nNickNameLevels => Game.NickName.LevelsFollowedByNameQuestion;
    public static bool isButtonClicked;

    // The game loads the pictures of all faces when it starts, so changing these paths has no effect.
    private static string[] robberFacePaths = new string[10], heroFacePaths = new string[13];
    /// <summary>
    /// Returns a reference to this class's own array and fills it on first use after loading.
    /// Before that, the caller gets ten null entries. Entry i is the robber prefix followed by i,
    /// so entry 4 ends in 4.
    /// </summary>
    public static ref string[] AIPlayer_FacePicx => ref FillOnce(ref robberFacePaths, static i => Constants.RobberFacePathPrefix + i);
    /// <summary>
    /// The number in the path is the character's model number, not the index: if character 3 has
    /// model number 7, entry 3 ends in 7. The lookup needs the game's characters, which is why it
    /// waits inside FillOnce until the game is loaded.
    /// </summary>
    public static ref string[] Hero_FacePicx =>
        ref FillOnce(ref heroFacePaths, static i => Constants.HeroFacePathPrefix + PelloranGame.Current.Hero.Characters.GetModelNumber(i));

    /// <summary>
    /// After loading, this is the game's own array of picture paths. Before, it is a spare variable
    /// that is null until written. A path array written that early stays in the spare variable and
    /// does not reach the game.
    /// </summary>
    public static ref string[] collectionItemsImg => ref PelloranGame.IsLoaded ? ref Private.collectionItemPicturePaths() : ref pathsBeforeStart;
    /// <summary>
    /// Uses the same spare variable as collectionItemsImg before loading, so until then a write
    /// through either property is visible in both.
    /// </summary>
    public static ref string[] BringBackItemsImg => ref PelloranGame.IsLoaded ? ref Private.lostItemPicturePaths() : ref pathsBeforeStart;
    private static string[] pathsBeforeStart = null!;

    /// <summary>
    /// Pictures belong to a game object, so the test is for a current game and not for IsLoaded as
    /// with the paths. The reference to the field lets callers replace the whole array as well as
    /// single pictures.
    /// </summary>
    public static ref Picture[] CanvasBringBack =>
        ref PelloranGame.Current is null ? ref picturesBeforeStart : ref Private.lostItemPictures(PelloranGame.Current.Pictures);
    private static Picture[] picturesBeforeStart = null!;

    private static ref string[] FillOnce(ref string[] paths, Func<int, string> getPath)
    {
        // Fills the array only once the game is loaded and while its first entry is still null.
        // The first entry stands for all of them, because the array is replaced as a whole. An
        // empty array does not match the pattern and is left alone. If a caller sets entry 0 to
        // null, the next read rebuilds everything and overwrites other changes.
        if (PelloranGame.IsLoaded && paths is [null, ..]) paths = [.. Enumerable.Range(0, paths.Length).Select(getPath)];
        // Because paths is itself a reference to the static field, the new array is kept there and
        // the caller can assign to the field through the result.
        return ref paths;
    }

    /// <summary>
    /// Read from the owned characters at each access and without a setter, so ownership cannot be
    /// changed through this name.
    /// </summary>
    public static string hero_purchase_id => OwnedCharacters.GetStoredList();
    public static int play_hero_idx; // the character that the menu shows

    /// <summary>
    /// Gives access to members that C# would not let this class reach. The runtime binds each
    /// extern method to a member by name, type and kind, and the kinds Field, StaticField and
    /// Method come from the static using at the top. Nothing checks this at build time: if a field
    /// is renamed or its type changes, the code still compiles, and the first call throws. Update
    /// these declarations together with the classes they name.
    /// </summary>
    private static class Private
    {
        /// <summary>
        /// Without a Name the method's own name is the field's name, capitals included, so renaming
        /// the method breaks the binding. The result is null when the run has no such gate.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref SceneObject? alleyGate(EndGates owner);
        /// <summary>
        /// For an auto-property the value sits in a field with this special name, so the name has
        /// to be given explicitly. If the property gets a hand-written body, that field disappears
        /// and the accessor fails.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<AttackerChancePercent>k__BackingField")] public static extern ref int AttackerChancePercent(SpawnChances owner);
        [UnsafeAccessor(Field, Name = "<BallSpawnWeightFactor>k__BackingField")] public static extern ref float BallSpawnWeightFactor(OwnedUpgrades owner);
        [UnsafeAccessor(Field, Name = "<BottleSpawnWeightFactor>k__BackingField")] public static extern ref float BottleSpawnWeightFactor(OwnedUpgrades owner);
        /// <summary>
        /// The first parameter only tells the runtime which type holds the static field; its value
        /// is not used, so it can be left out. The attribute names the type as text, with namespace
        /// and assembly, because a static class cannot be a parameter type. The text has to follow
        /// any renaming of the class or the assembly.
        /// </summary>
        [UnsafeAccessor(StaticField)]
        public static extern ref Dictionary<string, string> upperCaseTextsByKey([UnsafeAccessorType("Game.Texts, Game")] object? type = null);
        [UnsafeAccessor(Field, Name = "<CatchMissionSpeedFactor>k__BackingField")]
        public static extern ref float CatchMissionSpeedFactor(HeroSpeed owner);
        [UnsafeAccessor(Field)] public static extern ref float catchStartTime(RobberCatch owner);
        /// <summary>
        /// The element type has to be a tuple of bool and float in this order. The names
        /// HasAppeared and LastTime are only for the reader and play no part in finding the field.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref (bool HasAppeared, float LastTime)[] chasePowerUpStates(PowerUpPlacer owner);
        [UnsafeAccessor(Field, Name = "<ChaseSpeedMultiplier>k__BackingField")] public static extern ref float ChaseSpeedMultiplier(HeroSpeed owner);
        /// <summary>
        /// Wallet is named as text for the same reason as Texts, and the parameter's value is again
        /// irrelevant. The returned reference stays valid because a static field does not belong to
        /// an object that could be replaced.
        /// </summary>
        [UnsafeAccessor(StaticField)] public static extern ref int coinBalance([UnsafeAccessorType("Game.Wallet, Game")] object? type = null);
        [UnsafeAccessor(Field, Name = "<CoinCount>k__BackingField")] public static extern ref int CoinCount(RunScore owner);
        [UnsafeAccessor(Field, Name = "<CoinChancePercent>k__BackingField")] public static extern ref int CoinChancePercent(SpawnChances owner);
        [UnsafeAccessor(Field)] public static extern ref float coinPowerUpIntervalSeconds(PowerUpPlacer owner);
        [UnsafeAccessor(Field, Name = "<DoubleCoinsSeconds>k__BackingField")] public static extern ref float DoubleCoinsSeconds(OwnedUpgrades owner);
        /// <summary>
        /// Calls a method instead of reaching a field, so the parameter list and return type have
        /// to match it exactly. The owner comes first and is the object it is called on.
        /// </summary>
        [UnsafeAccessor(Method)] public static extern ShareRewards.ShareState GetShareState(ShareRewards owner, ShareChannel channel);
        [UnsafeAccessor(Field)] public static extern ref int harmfulPowerUpWeightFactor(SpawnChances owner);
        [UnsafeAccessor(Field, Name = "<HealthKitEnergy>k__BackingField")] public static extern ref float HealthKitEnergy(OwnedUpgrades owner);
        [UnsafeAccessor(Field)] public static extern ref int helpfulPowerUpWeightFactor(SpawnChances owner);
        [UnsafeAccessor(Field, Name = "<IntendedLeadDistance>k__BackingField")] public static extern ref float IntendedLeadDistance(RobberPace owner);
        /// <summary>
        /// GamePictures can be written as a parameter type, so no type name in text is needed here.
        /// Passing null is enough, since only the declared type selects the static field.
        /// </summary>
        [UnsafeAccessor(StaticField)] public static extern ref string[] collectionItemPicturePaths(GamePictures? type = null);
        [UnsafeAccessor(Field, Name = "<ItemChancePercent>k__BackingField")] public static extern ref int ItemChancePercent(SpawnChances owner);
        [UnsafeAccessor(StaticField)] public static extern ref int keyBalance([UnsafeAccessorType("Game.Wallet, Game")] object? type = null);
        [UnsafeAccessor(Field, Name = "<PriceInKeys>k__BackingField")] public static extern ref int PriceInKeys(HeroRevive owner);
        [UnsafeAccessor(Field)] public static extern ref float lastChasePowerUpTime(PowerUpPlacer owner);
        [UnsafeAccessor(StaticField, Name = "<LeagueNames>k__BackingField")]
        public static extern ref string[] LeagueNames([UnsafeAccessorType("Game.Texts, Game")] object? type = null);
        /// <summary>
        /// Declared as ref double because the field is a double; a ref float would not bind. The
        /// same goes for pauseStartTime, whose property casts the value itself.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref double lastLaneChangeTime(Robber owner);
        [UnsafeAccessor(Field, Name = "<LastNeededLetterTime>k__BackingField")] public static extern ref float LastNeededLetterTime(LetterPlacer owner);
        [UnsafeAccessor(Field)] public static extern ref RandomStreamSynchronizer letterStreamSynchronizer(RandomNumbers owner);
        [UnsafeAccessor(Field)] public static extern ref int[] levelsByKind(OwnedUpgrades owner);
        [UnsafeAccessor(StaticField)] public static extern ref string[] lostItemPicturePaths(GamePictures? type = null);
        [UnsafeAccessor(Field)] public static extern ref Picture[] lostItemPictures(GamePictures owner);
        [UnsafeAccessor(Field, Name = "<MagnetSeconds>k__BackingField")] public static extern ref float MagnetSeconds(OwnedUpgrades owner);
        [UnsafeAccessor(Field)] public static extern ref RandomStreamSynchronizer mainStreamSynchronizer(RandomNumbers owner);
        [UnsafeAccessor(Field, Name = "<MaxRandomGap>k__BackingField")] public static extern ref float MaxRandomGap(SpawnChances owner);
        [UnsafeAccessor(Field, Name = "<MinItemGap>k__BackingField")] public static extern ref float MinItemGap(SpawnChances owner);
        [UnsafeAccessor(Field)] public static extern ref float missableItemFraction(MissionProgress owner);
        [UnsafeAccessor(Field)] public static extern ref float missableObstacleFraction(MissionProgress owner);
        [UnsafeAccessor(Field, Name = "<MissionSpeedFactor>k__BackingField")] public static extern ref float MissionSpeedFactor(HeroSpeed owner);
        [UnsafeAccessor(Field)] public static extern ref RandomStreamSynchronizer objectStreamSynchronizer(RandomNumbers owner);
        [UnsafeAccessor(Field, Name = "<ObstacleChancePercent>k__BackingField")] public static extern ref int ObstacleChancePercent(SpawnChances owner);
        [UnsafeAccessor(Field)] public static extern ref double pauseStartTime(RunClock owner);
        [UnsafeAccessor(Field, Name = "<PowerUpChancePercent>k__BackingField")] public static extern ref int PowerUpChancePercent(SpawnChances owner);
        [UnsafeAccessor(Field)] public static extern ref int[] requiredBallHits(Robbers owner);
        [UnsafeAccessor(Field)] public static extern ref int[] requiredThrownObjectHits(Robbers owner);
        /// <summary>
        /// This field, offerStartTime and offerTimerStartTime are three different moments of the
        /// same HeroRevive. Mixing them up compiles without complaint, since they have the same
        /// type and owner.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref float countdownStartTime(HeroRevive owner);
        [UnsafeAccessor(Field)] public static extern ref float offerStartTime(HeroRevive owner);
        [UnsafeAccessor(Field)] public static extern ref float offerTimerStartTime(HeroRevive owner);
        /// <summary>
        /// Belongs to HeroProtection and not to HeroRevive. Together with offerTimerStartTime it
        /// makes up useKeyLifeStartTime.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref float reviveTime(HeroProtection owner);
        [UnsafeAccessor(Field, Name = "<ChaseScoreFactor>k__BackingField")] public static extern ref int ChaseScoreFactor(OwnedUpgrades owner);
        [UnsafeAccessor(Field, Name = "<ShieldSeconds>k__BackingField")] public static extern ref float ShieldSeconds(OwnedUpgrades owner);
        [UnsafeAccessor(Field)] public static extern ref int[] buildingSitePercents(SpawnChances owner);
        [UnsafeAccessor(Field, Name = "<BuildingSiteStreetPercent>k__BackingField")]
        public static extern ref int BuildingSiteStreetPercent(SpawnChances owner);
        [UnsafeAccessor(Field, Name = "<SmallHealthItemEnergy>k__BackingField")] public static extern ref float SmallHealthItemEnergy(OwnedUpgrades owner);
        /// <summary>
        /// The owner is the individual power-up, so the accessor needs the right one from
        /// ActivePowerUps; the run itself does not have this field.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<StartTime>k__BackingField")] public static extern ref float StartTime(TimedPowerUp owner);
        [UnsafeAccessor(Field)] public static extern ref float throwableWeightFactor(SpawnChances owner);
        [UnsafeAccessor(StaticField)] public static extern ref Translator? translator([UnsafeAccessorType("Game.Texts, Game")] object? type = null);
        [UnsafeAccessor(Field, Name = "<TripleCoinsSeconds>k__BackingField")] public static extern ref float TripleCoinsSeconds(OwnedUpgrades owner);
        /// <summary>
        /// The owner is the object for rewarded videos, and the unit is minutes, as
        /// REWARD_VIDEO_TOTAL_TIME passes it on unchanged.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref int normalCooldownMinutes(RewardedVideos owner);
    }
}
