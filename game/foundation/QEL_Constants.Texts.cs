namespace Game;

// The texts are null until the language is loaded, before the first screen opens.
#nullable disable annotations

/// <summary>The translated texts of the screens. Each field is named after its key.</summary>
public static partial class QEL_Constants
{
    // ---- Home, menu, map

    public static string
        Complete5Levels, Complete10Mission, Complete99MissionToPlayMP, Achievement, Leaderboard,
        PlayerNotSignedIn;

    // ---- Common buttons and messages

    public static string
        OK, Later, Retry, Send, Claim, Loading, Processing, NoInternet, CheckConnection, ConnectionFailed,
        NoVideoAvailable, Tap, Need, GetMore, NotEnoughKeys, Coins, Key, Keys, Life, Lives, Me;

    // ---- Settings, name, languages

    public static string Settings, Languages, EditName, GiveNickName, PlayerNameNick, Click;

    // ---- Mission goals

    public static string
        LearnChase, CatchRobber, ThrowBottle, ThrowPins, ThrowFlowerPots, ThrowPlungers, ThrowHammers, KickBall,
        JumpHurdles, SlideObstacles, CollectObjects, CollectBelowObjects, FindWord;

    // ---- During a run

    public static string
        Time, Distance, Score, SwipeLeft, SwipeRight, SwipeUp, SwipeDown, DownSwipe, DemoTap, GoForIt,
        MapToItem, ComeBack, MapToCompanion, OutOfEnergy, TimeUp, DistanceExceed, SaveMe, WatchVideo;

    // ---- Results and leaderboards

    public static string MissionFailed, Caught, Attempt, Attempts, AllShare;

    // ---- Lives

    public static string NoMoreLives, RemainingLives;

    // ---- Shop and lucky wheel

    public static string
        BoostLableName, FreeLableName, CoinAdded, Like, LuckyWheel, SpinsAvailable, WrongDirection, Slow;

    // ---- Characters and offers

    public static string
        Ready, Avatars, SwiftSuzy, bigBob, SuperAgile, Mercurial, MoreStamina, Gifted, ThiefBuster, Classic,
        Athletic, RoboChaser, Champion, SpecialOne, CollectAvatars, GrabOffer, SuperValueOffers, OfferEndsIn,
        Off99Days, Days99Left;

    // ---- Daily challenges

    public static string DailyChallenges, Day, DailyChallengeDesc;

    // ---- Multiplayer races

    public static string
        NoPlayerFound, AllRoomsFilled, MP_Joined, MP_Left, Playing, GameEndsIn, GameFinished,
        MP_FetchingResults, Winner, RunnerUp, Rewarded, MP_Name, MP_Points, Points, Rank, HundredToPlay,
        Freetrial, Level, Complete, LevelsFor, OnlineLeague, OnTrial, Rookie, RunnerTrainee, ProRunner,
        AgileSprinter, VeteranCatcher, ThiefBuster_MP, MasterChaser, ChaseLegend, WorldChampion,
        MP_DisconnectedPleaseCheck, MP_ServiceUnderMaintenance;

    // ---- Friends, mail box, sharing

    public static string
        AddMoreFriendsTxt, Copy_Link, PleaseCheckCode, AlreadyAdd, OldFriendJoined, AskTxt, RemoveTxt,
        unfollowTxt, RemoveSucess, AskToast, AskedYou, SentYou, joinedYou, SentSuccessToast,
        ReceivedToastSingle, ReceivedToastMany, JoinToastSingle, JoinToastMany, ReqSent, WhatsAppNotInstall,
        AwesomeGameLetsPlay, MultiplayerDesc, LuckyWheelDesc;

    // ---- Notifications and promotions

    public static string
        ExcitingMission, mission99Awaits, mission99AwaitsCompleteIt, ChaseNextRobber, PlayChase99,
        PlayChase99XXXX, OnlineMissions, PlayOnlineMission, PlayOnlineMissionGet9999Points, LuckyWheelSpins,
        LuckyWheelFreeSpinAdd, LuckyWheelFreeSpinAddSpinNow, LuckyWheelSpinAvailable,
        LuckyWheelSpinAvailableSpinNow, DailyChallengeUnlocked, DailyChallengeUnlockedCompleteThem;

    // ---- Rating and feedback

    public static string ThanksForPlaying, MomentToRateUs, AppreciateYourReviews, ImprovingThisGame, Feedback;

    // ---- English until a language is loaded

    public static string sMatchDraw = "Match Draw";
    public static string str_YouName = "*You*";

    public const string leaderBoardFails = "Loading Leaderboard Failed. Please check your connection.";

    /// <summary>The name of each league, by its number.</summary>
    public static string[] sLeagueName = new string[10];
}
