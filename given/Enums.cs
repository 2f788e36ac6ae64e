/*
 * Declares enums whose numbers matter more than their names, since many of them mirror another
 * enum of the game value by value. Members without an explicit number count up from the one
 * before, starting at 0, so inserting, removing or reordering one shifts all that follow it up to
 * the next explicit number. Some enums leave gaps or start above 0, so not every integer cast to
 * them has a name. The enums do not refer to one another, but a few share prefixes or item names
 * while using different numbers, so convert between them by meaning and not by cast.
 */
namespace Game;

// The same numbers as the enums of the game that are named above each of them.

// AchievementType
public enum Achivements_Type
{
    None, AchiveMissionsCmplt, AchiveChaseScore, AchiveMissionsScore, AchiveChaseCatchRobber, AchiveMissionsStars, AchiveGameObjectsUsed,
    /// <summary>
    /// The explicit 8 leaves 7 without a name, because AchiveGameObjectsUsed is 6.
    /// </summary>
    AchiveBoosters = 8,
}

// CatchState
public enum ActionState_AI
{
    /// <summary>
    /// ActionState_None is 0, so a field that was never set means no catching is under way.
    /// </summary>
    ActionState_None, Catching, Caught,
}

// MusicTrack
public enum BGM
{
    BG_Matrix, BG_ChaseAction, BG_HybridTension, BG_Chase, BG_Menu,
}

// BringBackItemType
public enum BringBackItems
{
    /// <summary>
    /// These numbers differ from CollectionItemTypes for the same items: Hat is 0 here but Hats is
    /// 4 there, and Ring is 2 against 3. A cast between the two picks the wrong item.
    /// </summary>
    Hat, Cooler, Ring, Pendant, Carcanet, Torc, Necklace,
}

// RunPanel
public enum CanvasName
{
    ChaseGameCanvas, CountDownCanvas, SingleCollectionMissionCanvas, DoubleCollectionMissionCanvas, TripleCollectionMissionCanvas,
    /// <summary>
    /// Continues the count from the line above, so BringBackItemMissionCanvas is 5 and FPSCanvas is
    /// 11.
    /// </summary>
    BringBackItemMissionCanvas, ChallengeMissionCanvas, WordFindingCanvas, SpecialPowerShowingCanvas, PauseButtonCanvas, HandTapCanvas, FPSCanvas,
}

// CatchingMode
public enum CatchingModeTypes
{
    CT_Time, CT_Dist, CT_Energy,
}

// ChallengeType
public enum ChallengesTypes
{
    /// <summary>
    /// Kick, throw, jump and slide have the same numbers, 0 to 3, in MP_Modes, but 4 is
    /// CT_Jump_Slide here and Coin_Mode there.
    /// </summary>
    CT_Kick, CT_Throw, CT_Jump, CT_Slide, CT_Jump_Slide,
}

// CollectionItemType
public enum CollectionItemTypes
{
    Coins, Diamonds, Pendants, Rings, Hats, Coolers, Carcanets, Torcs, Necklaces,
}

// StreetObjectKind
public enum Collision_Based_Anim_Type
{
    /// <summary>
    /// The three lines form one run from 0 to 13: Collision_Type_Throw is 6 and Collision_Type_Push
    /// is 12.
    /// </summary>
    Collision_Type_Jump, Collision_Type_Slide, Collision_Type_Pit, Collision_Type_Vehicle, Collision_Type_Kick, Collision_Type_Blocked,
    Collision_Type_Throw, Collision_Type_Coins, Collision_Type_EnergyItems, Collision_Type_SpcialObj, Collision_Type_Hit, Collision_Type_Escape,
    Collision_Type_Push, Collision_Type_PassingObstacle,
}

// DailyPrizeType
public enum DailyChallenge_RewardType
{
    Coin, Life, Spin,
}

/// <summary>The easing functions that <see cref="GivenTween.easeFunctions"/> uses.</summary>
public enum EASE_ANIMATION_TYPES
{
    /// <summary>
    /// Linear is 0, and ten curves follow with three members each, always In, Out, InOut, up to
    /// Back_easeInOut at 30. The order of the curves differs from that of the methods in
    /// GivenEasingFunctions, so position there says nothing about the number here.
    /// </summary>
    Linear, Cubic_easeIn, Cubic_easeOut, Cubic_easeInOut, Expo_easeIn, Expo_easeOut, Expo_easeInOut, Circle_easeIn, Circle_easeOut,
    Circle_easeInOut, Quad_easeIn, Quad_easeOut, Quad_easeInOut, Bounce_easeIn, Bounce_easeOut, Bounce_easeInOut, Elastic_easeIn, Elastic_easeOut,
    Elastic_easeInOut, Quart_easeIn, Quart_easeOut, Quart_easeInOut, Quint_easeIn, Quint_easeOut, Quint_easeInOut, Sine_easeIn, Sine_easeOut,
    Sine_easeInOut, Back_easeIn, Back_easeOut, Back_easeInOut,
}

// QualityLevel
public enum Game3dModelUsageMode
{
    /// <summary>
    /// High is 0, so larger numbers mean lower quality and an unset value means the highest.
    /// </summary>
    High, Medium, Low,
}

// RunMode
public enum GameModeType
{
    GMT_EndlessRun, GMT_Missions,
}

// SuggestedActivity
public enum GameOverAlert
{
    LuckyWheelAlert, DailyChallAlert, OffersAlert, MultiplayerAlert,
}

// PorterAction
public enum HandBoxState
{
    /// <summary>
    /// The default value 0 is Lift; Idle is 3 and has to be set explicitly.
    /// </summary>
    Lift, Lift_1, Drop, Idle,
}

// CharacterAnimation
public enum Human_Animation_Types
{
    Human_Anim_Idle, Human_Anim_Running, Human_Anim_Jumping, Human_Anim_Sliding, Human_Anim_Picking, Human_Anim_GameOver, Human_Anim_slightlyHit,
    Human_Anim_Hit, Human_Anim_Pit, Human_Anim_Rkick, Human_Anim_LeftLane, Human_Anim_RightLane, Human_Anim_Lkick, Human_Anim_Throw,
    Human_Anim_Attacked, Human_Anim_UTurn, Human_Anim_LevelUp, Human_Anim_FallThrow, Human_Anim_Walking, Human_Anim_LeftTurn, Human_Anim_RightTurn,
    Human_Anim_Blocking, Human_Anim_SlideTackling, Human_Anim_Peek, Human_Anim_MissionSucces, Human_Anim_Distraction, Human_Anim_Distract_punch,
    /// <summary>
    /// Human_Anim_None is 32, not 0, so an unset value means Human_Anim_Idle and not the absence of
    /// an animation.
    /// </summary>
    Human_Anim_Distract_UpperKick, Human_Anim_Distract_legSweep, Human_Anim_Grab, Human_Anim_GonnaDie, Human_Anim_Looser, Human_Anim_None,
    /// <summary>
    /// The explicit number skips 33 to 44, which have no names here. A new member placed before
    /// this one does not move it, but one placed after it becomes 46.
    /// </summary>
    Human_Anim_GrabObstacle = 45,
}

// RaceLeague
public enum LeagueName
{
    ROOKIE, SEMI_PRO, PRO, STAGE4, STAGE5, VETERAN, MASTER, LEGEND, WORLDCHAMPION,
}

// LocationType
public enum LOCATIONS_TYPE
{
    LT_City, LT_Forest, LT_Market, LT_Bridge,
}

// LevelColumn
public enum MissionParams
{
    /// <summary>
    /// Each number is the position of a value in a level's data, counted from 0 to 46. A member
    /// added in the middle would make every later one read its neighbour's value.
    /// </summary>
    MP_ZoneIDx, MP_HeroIDx, MP_isAiAvail, MP_AI_StartIndex, MP_AI_EndIndex, MP_Catch_HeroStartEnergy, MP_Catch_EnemyStartEnergy,
    MP_StaticObjEnabVal, MP_StaticObj_PlacingProb, MP_DynamicObj_PlacingProb, MP_Kick_Throw_AdjFactor, MP_Vehicle_SelProb,
    MP_SurprisePlayer_SelProb, MP_SplPowers_PlacingProb, MP_SplPow_Pos_AdjFact, MP_SplPow_Neg_AdjFact, MP_Coin_PlacingProb, MP_BB_AbsDist,
    MP_WF_WordLength, MP_WF_OringinalCharPlacingProb, MP_WF_NoOfCharPer_20Mtr, MP_ChallengeInnerType, MP_Challenge_BaseProb, MP_Challenge_DiffProb,
    MP_CatchingInnerType, MP_Target, MP_CollInnerType_Interval, MP_CollObjMinDist, MP_CollObjPlacingProb, MP_MultiColl_NoOfitems,
    /// <summary>
    /// Three groups of five columns start here at 30, 35 and 40, each in the order of
    /// MultipleCollectionDetails. A column is therefore 30 + 5 * (item - 1) + detail: the target of
    /// item 2 is 30 + 5 + 2 = 37, which is MP_MultiColl_Target_2.
    /// </summary>
    MP_MultiColl_ObjTyp_1, MP_MultiColl_ObjSelProb_1, MP_MultiColl_Target_1, MP_MultiColl_MinDist_1, MP_MultiColl_placingProb_1,
    MP_MultiColl_ObjTyp_2, MP_MultiColl_ObjSelProb_2, MP_MultiColl_Target_2, MP_MultiColl_MinDist_2, MP_MultiColl_placingProb_2,
    MP_MultiColl_ObjTyp_3, MP_MultiColl_ObjSelProb_3, MP_MultiColl_Target_3, MP_MultiColl_MinDist_3, MP_MultiColl_placingProb_3,
    MP_CollectionItems_MissingProb, MP_Challenge_CrossedProb,
}

// MissionType
public enum MissionTypes
{
    /// <summary>
    /// The endless run is 6 here, while in GameModeType it is 0.
    /// </summary>
    MT_Collection, MT_Challenges, MT_Catching, MT_WordFinding, MT_BringBackHere, MT_MultipleCollection, MP_MT_EndlessRun,
}

// RaceEndReason
public enum MP_GameOverOpt
{
    Times_Up, Level_Failed, Player_Left,
}

// RaceKind
public enum MP_Modes
{
    Kick_Mode, Throw_Mode, Jump_Mode, Slide_Mode, Coin_Mode, CollectionObj_Mode, Chase_Mode, Word_Mode,
}

/// <summary>The events that networkManagerDelegate receives.</summary>
public enum MP_NetworkManager
{
    ConnectedToMaster, JoinedLobby, RandomJoinFailed, FailedToConnect, JoinedRoom, PlayerConnected, Disconnected, MaxCcuReached,
}

// ItemDetail
public enum MultipleCollectionDetails
{
    /// <summary>
    /// The order must stay that of the MP_MultiColl columns in MissionParams, where each item has
    /// these five values in a row.
    /// </summary>
    MCD_ObjType, MCD_ObjProb, MCD_Target, MCD_MinDist, MCD_PlacingProb,
}

// ReminderKind
public enum NOTIFICATION_ID
{
    /// <summary>
    /// The numbers are set by hand, 100 apart, so a new member can go anywhere without moving the
    /// others.
    /// </summary>
    LuckyWheel_Added_Notification = 100, LuckyWheel_Available_Notification = 200, DailyChallenge_Notification = 300, Mission_Notification = 400,
    Chase_Notification = 500, Multiplayer_Notification = 600,
}

// PlacementStep
public enum Object_Placement_Techniques
{
    /// <summary>
    /// After the first step, the static objects, vehicles, dynamic objects and energy objects each
    /// take three steps in the same order: remove old information, select new, draw. They start at
    /// 1, 4, 7 and 10.
    /// </summary>
    OPT_ObjDiffculty_AdjPathInfoSelection, OPT_StaticObj_RemovingOldObjInfo, OPT_StaticObj_InfoSel, OPT_StaticObj_Draw,
    OPT_Vehicle_RemovingOldObjInfo, OPT_Vehicle_InfoSel, OPT_Vehicle_DestructionOfOldObj_Draw, OPT_DynamicObj_RemovingOldObjInfo,
    OPT_DynamicObj_InfoSel, OPT_DynamicObj_DestructionOfOldObj_Draw, OPT_EnergyObj_RemovingOldObjInfo, OPT_EnergyObj_InfoSel,
    OPT_EnergyObj_DestructionOfOldObj_Draw, OPT_SpecialPowerSel, OPT_SurpriseAIplayerSelection,
}

// PlacementKind
public enum OBJECT_PLACING_TYPE
{
    OPT_Static, OPT_Dynamic,
}

// StreetShape
public enum Path_Shape
{
    PS_Curved, PS_Straight, PS_Ramp,
}

// PatternParameter
public enum PatternDetails
{
    PD_NumOfRows, PD_RecomendedDist, PD_MinDist, PD_MaxDist, PD_MinDistBtwPatterns,
}

// PatternMark
public enum PatternTrapIDx
{
    /// <summary>
    /// There is no member for 0, so an unset value is neither of these marks.
    /// </summary>
    PTI_Collection = 10, PTI_Special = 20,
}

// StoredDataType
public enum SavingDataType
{
    SDT_ObjPlacedInfo, SDT_LevelInfo,
}

// GameScreen
public enum ScreenModes
{
    Screen_HomeScreen, Screen_GameScreen, Screen_PauseScreen, Screen_SurviveScreen, Screen_LevelupScreen, Screen_GameOverScreen,
    Screen_PurchaseScreen, Screen_MissionInfoScreen, Screen_CountDownScreen, Screen_MapScreen, Screen_MissionCompleted, Screen_Settings,
    Screen_Menu, Screen_Moregame, Screen_About, Screen_AllShare, Screen_NotEnoughKeys, Screen_MailBox, Screen_SendLife, Screen_AskLife,
    /// <summary>
    /// Screen_None is 20, so it must be set explicitly; an unset value means Screen_HomeScreen.
    /// </summary>
    Screen_None, Screen_Tutorial, Screen_DailyChallenge, Screen_MultiPlayer, Screen_MultiPlayerGameOver,
}

/// <summary>The names of requests in analytics.</summary>
public enum Server_Calls { ChsMsnLB, Friends, MoreGames, PrivacyPolicy }

// ServerRequestKind
public enum Server_CallTypes
{
    Chase_WorldLB, Mission_WorldLB, FriendsLB, MailBoxCall, FriendsList,
}

// ShopTab
public enum ShopScreenTab
{
    /// <summary>
    /// The tabs start at 2, so 0 and 1 match no member.
    /// </summary>
    BOOSTTAB = 2, FREETAB = 3,
}

// AlleyObjectKind
public enum SingeLaneObj_SceneName
{
    /// <summary>
    /// The numbers have gaps, for example from 1901 to 1905, so looping over the range would hit
    /// values without a name.
    /// </summary>
    Pipe_Ladder = 1901, Box = 1905, Pipe_Plank = 1910, Pipe_Bamboo = 1911, Barrel = 1912, HandBox_Drop = 1913, HandBox_Lift = 1914,
}

// SoundEffect
public enum SoundIdx
{
    /// <summary>
    /// Sound_None is 0, and the count runs without a gap to Sud_Obj_PlasticBallHit at 63.
    /// </summary>
    Sound_None, Sound_SmokeBomb, Sound_Coin, Sound_LevelUp, Sound_GlassBreak, Sound_Slap, Sound_ButtonClick, Sound_PowerPick, Sound_Slide,
    Sound_Jump, Sound_GlassFalling, Sound_Kick, Sound_Throw, Sound_Water, Sound_Forest, Sound_Wind, Sound_ScoreUp, Sound_CarIdle, Sound_Market,
    Sound_IceCreamTruck, Sound_PoliceVehicle, Sound_BarrelHit, Sound_AIHit, Sound_Collision_Wood1, Sound_Collision_Wood3, Sound_Swipe,
    Sound_HumanRoll, Sound_Footstep, Sound_PitFall, Sound_EnemyShout, Sound_Countdown, Sound_BallBounce, Sound_Construction, Sound_BallMiss,
    Sound_GateClose, Sound_Invinsible, Sound_CarHit, Sound_HeartSound, Sound_Spin, Sound_MP_PlayerUp, Sound_MP_PlayerDown, Sound_CratePush,
    Sound_BarrelPush, Sound_BambooFall, Sound_WoodFall, Sound_ShortScream, Sound_HammerHit, Sound_BowlingPinHit, Sound_PlungerHit,
    Sound_FlowerVaseHit, Sound_MissedHammer, Sound_MissedBowling, Sound_PlasticHit, Sound_BallHit, Sound_SteelFall, Sound_TyreHit,
    /// <summary>
    /// The Sud_Obj members are separate sounds from those with similar names above:
    /// Sud_Obj_Hammerhit is 58, Sound_HammerHit is 46.
    /// </summary>
    Sound_Dividerhit, Sud_Obj_BottleHit, Sud_Obj_Hammerhit, Sud_Obj_BowlingPinHit, Sud_Obj_PlungerHit, Sud_Obj_FlowerVaseHit, Sud_Obj_Ballhit,
    Sud_Obj_PlasticBallHit,
}

// PowerUpKind
public enum SplPowerId
{
    /// <summary>
    /// Only the first number is given and the rest count up from it, so Bomb is 905 and SpeedDown
    /// is 909. Subtract Magnet to get an index from 0.
    /// </summary>
    Magnet = 900, SmallHealth, HealthKit, DoubleCoins, TripleCoins, Bomb, Trap, Shield, SpeedUp, SpeedDown,
}

// GreetingDialog
public enum StartupAlertWin
{
    /// <summary>
    /// The gaps are part of the numbering; 1 to 4, 7 and 9 have no name.
    /// </summary>
    Alert_None = 0, Alert_FaceBook = 5, Alert_GDPR = 6, Alert_AvatarSelect = 8, Alert_AllShare = 10, Alert_GooglePlay = 11,
}

// AttackKind
public enum SurpriseAIplayerActions
{
    Idle_Distraction, stand_Throw, Run_Slide,
}

// The values of nSound, nMusic and nGameNotification in Hero
public enum Toggles
{
    /// <summary>
    /// On is 0 and off is 1, the reverse of a usual flag, so an unset setting counts as on and a
    /// test for non-zero finds the ones turned off.
    /// </summary>
    Toggle_On, Toggle_Off,
}

// PlayerAction
public enum Touch_Swipe_Action
{
    /// <summary>
    /// The default value 0 is Swipe_Straight, and the taps are numbered after the four directions.
    /// </summary>
    Swipe_Straight, Swipe_Left, Swipe_Right, Swipe_Up, Swipe_Down, Swipe_Tap, Swipe_DoubleTap,
}

// WheelState
public enum WHEEL_STATE
{
    none, move, reverse, slow, correct, animation,
}
