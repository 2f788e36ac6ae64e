namespace Game;

// The language step fills them all before the first screen asks; until then they are null.
#nullable disable annotations

/// <summary>The texts of the screens in the player's language, each named after its key.</summary>
public static partial class QEL_Constants
{
    // ---- Home, menu, map

    public static string
        HomeScreen_MissionLableName, HomeScreen_ChaseLableName, MultiPlayer, ChallengesHomeScreenLableAlone,
        HS_Shop_Name, HS_Menu_Name, HS_Fconnect_Name, StoreLableName, New, Complete5Levels, Complete10Mission,
        Complete99MissionToPlayMP, ChaseUnlock, MultiPlayerGameUnlocked, DailyChallengesUnlocked, AreYouLeave,
        Achievement, Leaderboard, Share, MoreGames, About, NewVersion, Update, PlayerNotSignedIn;

    // ---- Common buttons and messages

    public static string
        Yes, No, OK, Cancel, Later, Play, Retry, Skip, Send, Claim, Accept, Ask, Visit, Wait, Exit, Quit,
        Resume, Loading, Processing, Completed, Reward, Recommended, NoInternet, CheckConnection,
        ConnectionFailed, ConnectedInternet, NoVideoAvailable, AreYouSure, Tap, Need, GetMore, NotEnoughCoins,
        NotEnoughKeys, Coins, CoinTxt, Key, Keys, Life, Lives, Me;

    // ---- Settings, name, languages

    public static string
        Settings, Music, Sound, Notification, Languages, EditName, FbConnect, FbLogOut, Facebook, NickName,
        GiveNickName, PlayerNameNick, Click, SorryNotAdequate, ChangeToLow;

    // ---- Mission goals

    public static string
        LearnChase, CatchRobber, ThrowBottle, ThrowPins, ThrowFlowerPots, ThrowPlungers, ThrowHammers, KickBall,
        JumpHurdles, SlideObstacles, CollectObjects, CollectBelowObjects, FindWord;

    // ---- During a run

    public static string
        Time, Distance, Score, Meters, SwipeLeft, SwipeRight, SwipeUp, SwipeDown, DownSwipe, DemoTap, GoForIt,
        MapToItem, ComeBack, MapToCompanion, OutOfEnergy, TimeUp, DistanceExceed, Paused, SaveMe, WatchVideo,
        MissionAborted, GOT_RecommendedForYou, GOT_UpgradeStamina, GOT_UseKeyChase, GOT_UseKeyMission;

    // ---- Results and boards

    public static string
        MissionFailed, TotalScore, HighScore, Friends, World, Topchase, Caught, Attempt, Attempts, AllShare,
        ShareOnFB, PleaseWaitForCollect;

    // ---- Lives

    public static string
        NoMoreLives, RemainingLives, LifeFull, LifeAdded, AskFriends, GetFree, GetFreeLives, Get1Life,
        Get2Lives, SendLife, AskLife, AskedLife, SentLife, Youwillget, InviteAndAsk, Tst_FreeLives;

    // ---- Shop and lucky wheel

    public static string
        BoostLableName, FreeLableName, GetXCoins, CoinAdded, Like, Mail, BottleAvailability, BallAvailability,
        IncreasesByPercent, HealthBooster, MegaHealthBooster, HealthIncreases, ScoreMultiplier, ScoreMultiply,
        Coin2XDuration, Coins2X_Duration, Coin3XDuration, Coins3X_Duration, MagnetDuration,
        MagnetDurationIncreases, ShieldDuration, ShieldDurationIncreases, LuckyWheel, Spin, SpinsAvailable,
        WrongDirection, Slow, GetLuckyWheelSpins;

    // ---- Characters and offers

    public static string
        Ready, Avatars, SwiftSuzy, bigBob, SuperAgile, Mercurial, MoreStamina, Gifted, ThiefBuster, Classic,
        Athletic, RoboChaser, Champion, SpecialOne, MenuHeroPower, MenuHeroStamina, CollectAvatars, GrabOffer,
        SuperValueOffers, MoreOffer, MailGrabOffer, OffersHead, CheckOutAmazingOff, OfferEndsIn, Off99Days,
        Days99Left, LimitedTimeOffer;

    // ---- Daily challenges

    public static string
        DailyChallenges, Day, ComeLaterDailyChallenge, DailyChallengeDesc;

    // ---- Multiplayer races

    public static string
        WaitingForPlayers, NoPlayerFound, AllRoomsFilled, MP_Joined, MP_Left, Playing, GameEndsIn, GameFinished,
        MP_FetchingResults, WaitingForOtherScore, Winner, RunnerUp, Rewarded, MP_Name, MP_Points, Mp_Points,
        Points, Rank, HundredToPlay, Freetrial, Level, StageUp, Complete, LevelsFor, Complete99LevelsFor,
        OnlineLeague, OnTrial, Rookie, RunnerTrainee, ProRunner, AgileSprinter, VeteranCatcher, ThiefBuster_MP,
        MasterChaser, ChaseLegend, WorldChampion, ConnectionLost, MP_DisconnectedPleaseCheck,
        MP_ServiceUnderMaintenance, SignIn, Hs_SignIn, MultiPlayerSignIntoCompete, Const_SignInToSeeRank;

    // ---- Friends, mail box, sharing

    public static string
        MailBox, Message, NoNewMsgs, CheckAll, EmptyFriendList, LoginFBContinue, AcceptNextScreen,
        ConnectAndEarn, Invite, InviteMore, AddFriendsTxt, AddMoreFriendsTxt, FindFriendsTxt, placeHolderTxt,
        Addtxt, YourShareCodeTxt, CopyTxt, ShareCodeTxt, AddFriendUseCodeTxt, InvitebyShareTxt, Copy_Link,
        PleaseCheckCode, AlreadyAdd, OldFriendJoined, AskTxt, AskbuttonTxt, RemoveTxt, RemovebuttonTxt,
        SureRemove, unfollowTxt, RemoveSucess, AskToast, AskedYou, SentYou, joinedYou, SentSuccessToast,
        ReceivedToastSingle, ReceivedToastMany, JoinToastSingle, JoinToastMany, ReqSent, WhatsAppNotInstall,
        AwesomeGameLetsPlay, MultiplayerDesc, LuckyWheelDesc, Tst_SendFailed, Tst_SendSuccess, Tst_RequestSent,
        Tst_RequestFailed, Tst_ConnectedFB, Tst_LogoutSuccess, Tst_LoginFailed;

    // ---- Notifications and promotions

    public static string
        ExcitingMission, mission99Awaits, mission99AwaitsCompleteIt, ChaseNextRobber, PlayChase99,
        PlayChase99XXXX, OnlineMissions, PlayOnlineMission, PlayOnlineMissionGet9999Points, LuckyWheelSpins,
        LuckyWheelFreeSpinAdd, LuckyWheelFreeSpinAddSpinNow, LuckyWheelSpinAvailable,
        LuckyWheelSpinAvailableSpinNow, DailyChallengeUnlocked, DailyChallengeUnlockedCompleteThem,
        Notify_MultiplayerLeague, OnlineMpUnlocked, onlineMpUnlockedCompeteOnline, RobbersEscapedJail,
        RobbersEscapedCatchThem, NewMissionsAwaitingYou, PlayUniqueMissionByExploringTown, LivesRefilledPlayNow;

    // ---- Rating and feedback

    public static string
        RateYourExp, RateIt, ThanksForPlaying, MomentToRateUs, AppreciateYourReviews, ImprovingThisGame,
        Feedback, ProvideReason, To, Subject;

    // ---- English until a language is loaded

    public static string sMatchDraw = "Match Draw";
    public static string str_YouName = "*You*";
    public static string MP_Failed = "Failed";

    public const string leaderBoardFails = "Loading Leaderboard Failed. Please check your connection.";

    /// <summary>The name of each league, by its number.</summary>
    public static string[] sLeagueName = new string[10];
}
