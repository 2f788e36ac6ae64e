using static Game.Texts;

namespace Game;

/// <summary>
/// The translated texts that only the screens show, by subject. The rules use the texts in <see cref="Texts"/>. Panels show further texts, which their
/// files in `content/panels` name with `key=`.
/// </summary>
internal static class ScreenTexts
{
    // ---- Home, menu, map

    public static string CompleteLevelsToUnlockChase => Get("Complete5Levels");
    public static string CompleteMissionsToUnlockChallenges => Get("Complete10Mission");
    public static string CompleteMissionsToUnlockRacesTemplate => Get("Complete99MissionToPlayMP");
    public static string Achievements => GetUpperCase("Achievement");
    public static string Leaderboard => GetUpperCase("Leaderboard");
    public static string PlayerNotSignedIn => Get("PlayerNotSignedIn");

    // ---- Common buttons and messages

    public static string Loading => Get("Loading");
    public static string Processing => Get("Processing");
    public static string NoInternet => Get("NoInternet");
    public static string CheckConnection => Get("CheckConnection");
    public static string ConnectionFailed => GetUpperCase("ConnectionFailed");
    public static string NoVideoAvailable => Get("NoVideoAvailable");
    public static string ProgressNotSaved => Get("NotSaved");
    public static string SavedProgressChanged => Get("SavedProgressChanged");
    public static string TapToContinue => Get("Tap") + "...";
    public static string MissingAmountPrefix => Get("Need");
    public static string MissingOnePrefix => Get("NeedOne");
    public static string GetMore => Get("GetMore");
    public static string Me => Get("Me");

    // ---- Punctuation, with the spaces of each language: French has one before a question mark

    public static string DecimalSeparator => Get("DecimalSeparator");
    public static string Colon => Get("Colon");
    public static string Comma => Get("Comma");
    public static string QuestionMark => Get("QuestionMark");

    // ---- The name of the player

    public static string PlayerNameLabel => GetUpperCase("PlayerNameTxt");
    public static string EnterName => Get("Click");

    // ---- During a run

    public static string Time => GetUpperCase("Time");
    public static string Distance => GetUpperCase("Distance");
    public static string Score => GetUpperCase("Score");
    public static string SwipeLeft => Get("SwipeLeft");
    public static string SwipeRight => Get("SwipeRight");
    public static string SwipeUp => Get("SwipeUp");
    public static string SwipeDown => Get("SwipeDown");
    public static string TapToHitRobber => Get("DemoTap");
    public static string GoForIt => Get("GoForIt");
    public static string FollowMapToItem => Get("MapToItem");
    public static string ComeBack => Get("ComeBack");
    public static string FollowMapToCompanion => Get("MapToCompanion");
    public static string WatchVideo => GetUpperCase("WatchVideo");

    // ---- Results and leaderboards

    public static string MissionFailed => Get("MissionFailed");
    public static string CaughtLabel => GetUpperCase("Caught");
    public static string AttemptLabel => Get("Attempt");
    public static string AttemptsLabel => Get("Attempts");

    // ---- Lives

    public static string NoMoreLives => GetUpperCase("NoMoreLives");
    public static string RemainingLives => GetUpperCase("RemainingLives");

    // ---- Shop and lucky wheel

    public static string CoinsAddedTemplate => Get("CoinAdded");
    public static string LikeGame => Get("Like");
    public static string LuckyWheel => Get("LuckyWheel");
    public static string SpinsAvailable => GetUpperCase("SpinsAvailable");
    public static string WrongDirection => Get("WrongDirection");
    public static string SpinFaster => Get("Slow");

    // ---- Characters and offers

    public static string CharacterReady => GetUpperCase("Ready");
    public static string CollectCharacters => Get("CollectAvatars");
    public static string GrabOffer => GetUpperCase("GrabOffer");
    public static string SuperValueOffers => GetUpperCase("SuperValueOffers");
    public static string OfferEndsIn => Get("OfferEndsIn");
    public static string DaysTemplate => Get("Off99Days");
    public static string DaysLeftTemplate => Get("Days99Left");

    // ---- Daily challenges

    public static string DailyChallenges => Get("DailyChallenges");
    public static string Day => Get("Day");
    public static string DailyChallengeDescription => Get("DailychallengeDesc");

    // ---- Multiplayer races

    public static string NoPlayerFound => Get("NoPlayerFound");
    public static string AllRoomsFilled => Get("AllRoomsFilled");
    public static string JoinedRace => Get("MP_Joined");
    public static string LeftRace => Get("MP_Left");
    public static string Playing => Get("Playing");
    public static string RaceEndsIn => Get("GameEndsIn");
    public static string RaceFinished => Get("GameFinished");
    public static string FetchingResults => Get("MP_FetchingResults");
    public static string MatchDraw => Get("sMatchDraw");
    public static string Winner => Get("Winner");
    public static string RunnerUp => Get("RunnerUp");
    public static string CoinsWon => Get("Rewarded");
    public static string Points => Get("Points");
    public static string Level => Get("Level");
    public static string CompletePrefix => GetUpperCase("Complete");
    public static string LevelsToMoveUpSuffix => GetUpperCase("LevelsFor");
    public static string OnlineLeague => Get("OnlineLeague");
    public static string Disconnected => Get("MP_DisconnectedPleaseCheck");
    public static string RacesUnderMaintenance => Get("MP_ServiceUnderMaintenance");

    // ---- Friends, mail box, sharing

    public static string AddMoreFriends => Get("AddMoreFriendsTxt");
    public static string LinkCopied => Get("LinkCopy");
    public static string FriendsCannotReachServer => Get("OnlyHere");
    public static string BrowserWarnsOfCertificate => Get("BrowserWarns");
    public static string FriendsNeedNewCode => Get("NewShareCode");
    public static string PleaseCheckCode => Get("PleasechackCode");
    public static string FriendAlreadyAdded => Get("AlreadyAdd");
    public static string FriendHasJoinedBefore => Get("OldFriendJoin");
    public static string AskForCoins => Get("AskTxt");
    public static string RemoveFriend => Get("RemoveTxt");
    public static string Remove => Get("unfollowTxt");
    public static string FriendRemoved => Get("RemoveSuccess");
    public static string CoinsRequestedTemplate => Get("AskToast");
    public static string AsksYouForCoinsTemplate => Get("AskedYou");
    public static string SentYouCoinsTemplate => Get("SentYou");
    public static string IsYourFriendNow => Get("HasJoinedYou");
    public static string Sent => Get("SentSuccesfully");
    public static string SendingFailed => Get("Tst_SendFailed");
    public static string CoinsReceivedFromFriendTemplate => Get("RecToastSingle");
    public static string CoinsReceivedFromFriendsTemplate => Get("RecToastMany");
    public static string FriendJoinedRewardTemplate => Get("JoinToastSingle");
    public static string FriendsJoinedRewardTemplate => Get("JoinToastMany");
    public static string CoinsForEachFriendTemplate => Get("ReqSent");
    public static string WhatsAppNotInstalled => Get("WhatsAppNotInstall");
    public static string InvitationMessage => Get("AwesomeGameLetsPlay");
    public static string RaceDescription => Get("MultiplayerDesc");
    public static string LuckyWheelDescription => Get("LuckywheelDesc");

    // ---- Notifications and promotions

    public static string MissionReminderTitle => Get("ExcitingMission");
    public static string MissionAwaitsTemplate => Get("mission99Awaits");
    public static string MissionAwaitsCompleteItTemplate => Get("mission99AwaitsCompleteIt");
    public static string ChaseReminderTitle => Get("ChaseNextRobber");
    public static string NextRobberTemplate => Get("PlayChase99");
    public static string RobberIsGettingAwayTemplate => Get("PlayChase99XXXX");
    public static string RaceReminderTitle => Get("OnlineMissions");
    public static string PlayOnlineRace => Get("PlayOnlineMission");
    public static string WinRacePointsTemplate => Get("PlayOnlineMissionGet9999Points");
    public static string LuckyWheelReminderTitle => Get("LuckyWheelSpins");
    public static string LuckyWheelFreeSpinAdded => Get("LuckyWheelFreeSpinAdd");
    public static string SpinLuckyWheelNow => Get("LuckyWheelFreeSpinAddSpinNow");
    public static string LuckyWheelSpinsAvailable => GetUpperCase("LuckyWheelSpinAvailable");
    public static string LuckyWheelSpinsAreWaiting => Get("LuckyWheelSpinAvailableSpinNow");
    public static string DailyChallengeUnlocked => Get("DailyChallengeUnlocked");
    public static string CompleteDailyChallengeForReward => Get("DailyChallengeUnlockedCompleteThem");

    // ---- Rating and feedback

    public static string ThanksForPlaying => Get("ThanksForPlaying");
    public static string PleaseRateUs => Get("MomentToRateUs");
    public static string WeValueYourReviews => Get("AppreciateYourReviews");
    public static string ReviewsImproveTheGame => Get("ImprovingThisGame");
    public static string Feedback => Get("Feedback");
}
