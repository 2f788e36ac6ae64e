namespace Game;

// The texts are null until the language is loaded, before the first screen opens.
#nullable disable annotations

/// <summary>The translated texts of the screens. Each field is named after its key.</summary>
public static partial class Constants
{
    // ---- Home, menu, map

    public static string
        Complete5Levels, Complete10Missions, Complete99MissionsToRace, Achievements, Leaderboard,
        PlayerNotSignedIn;

    // ---- Common buttons and messages

    public static string
        OK, Later, Retry, Send, Claim, Loading, Processing, NoInternet, CheckConnection, ConnectionFailed,
        NoVideoAvailable, TapToContinue, Need, GetMore, NotEnoughKeys, Coins, Key, Keys, Life, Lives, Me;

    // ---- Settings, name, languages

    public static string Settings, Languages, EditName, GiveNickName, PlayerNameLabel, EnterName;

    // ---- Mission goals

    public static string
        LearnChase, CatchRobber, ThrowBottles, ThrowPins, ThrowFlowerPots, ThrowPlungers, ThrowHammers, KickBalls,
        JumpHurdles, SlideObstacles, CollectObjects, CollectTheseObjects, FindWord;

    // ---- During a run

    public static string
        Time, Distance, Score, SwipeLeft, SwipeRight, SwipeUp, SwipeDown, TapToHitRobber, GoForIt,
        FollowMapToItem, ComeBack, FollowMapToCompanion, OutOfEnergy, TimeUp, RobberEscaped, SaveMe, WatchVideo;

    // ---- Results and leaderboards

    public static string MissionFailed, Caught, Attempt, Attempts, InviteFriends;

    // ---- Lives

    public static string NoMoreLives, RemainingLives;

    // ---- Shop and lucky wheel

    public static string
        Boost, Free, CoinsAdded, Like, LuckyWheel, SpinsAvailable, WrongDirection, SpinFaster;

    // ---- Characters and offers

    public static string
        Ready, Characters, SwiftSuzy, BigBob, SuperAgile, Mercurial, MoreStamina, Gifted, ThiefBuster, Classic,
        Athletic, RoboChaser, Champion, SpecialOne, CollectCharacters, GrabOffer, SuperValueOffers, OfferEndsIn,
        Days, DaysLeft;

    // ---- Daily challenges

    public static string DailyChallenges, Day, DailyChallengeDescription;

    // ---- Multiplayer races

    public static string
        NoPlayerFound, AllRoomsFilled, JoinedRace, LeftRace, Playing, RaceEndsIn, RaceFinished,
        FetchingResults, Winner, RunnerUp, CoinsWon, RacerName, RacerPoints, Points, Rank, EntryFee,
        FreeRaces, Level, Complete, LevelsToMoveUp, OnlineLeague, Qualifying, Rookie, RunnerTrainee, ProRunner,
        AgileSprinter, VeteranCatcher, ThiefBusterLeague, MasterChaser, ChaseLegend, WorldChampion,
        Disconnected, RacesUnderMaintenance;

    // ---- Friends, mail box, sharing

    public static string
        AddMoreFriends, LinkCopied, PleaseCheckCode, FriendAlreadyAdded, OldFriendJoined, AskForCoins, RemoveFriend,
        Remove, FriendRemoved, CoinsRequested, AsksYouForCoins, SentYouCoins, NowYourFriend, Sent,
        CoinsReceivedFromFriend, CoinsReceivedFromFriends, FriendJoined, FriendsJoined, CoinsForEachFriend, WhatsAppNotInstalled,
        InvitationMessage, RaceDescription, LuckyWheelDescription;

    // ---- Notifications and promotions

    public static string
        ExcitingMission, MissionAwaits, MissionAwaitsCompleteIt, ChaseNextRobber, NextRobber,
        RobberGettingAway, OnlineRaces, PlayOnlineRace, WinRacePoints, LuckyWheelSpins,
        LuckyWheelFreeSpinAdded, LuckyWheelFreeSpinAddedSpinNow, LuckyWheelSpinAvailable,
        LuckyWheelSpinAvailableSpinNow, DailyChallengeUnlocked, DailyChallengeUnlockedCompleteThem;

    // ---- Rating and feedback

    public static string ThanksForPlaying, MomentToRateUs, AppreciateYourReviews, ImprovingThisGame, Feedback;

    // ---- English until a language is loaded

    public static string MatchDraw = "Match Draw";
    public static string You = "*You*";

    internal const string LeaderboardFailed = "Loading Leaderboard Failed. Please check your connection.";

    /// <summary>The name of each league, by its number.</summary>
    public static string[] LeagueNames = new string[10];
}
