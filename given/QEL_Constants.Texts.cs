using System.Runtime.InteropServices;

namespace Game;

// The translated texts. Programs can also write them. The game then shows the new text until it loads another language.
public static partial class QEL_Constants
{
    public static ref string Complete5Levels => ref Text("Complete5Levels");
    public static ref string Achievements => ref Capitals("Achievement");
    public static ref string Leaderboard => ref Capitals("Leaderboard");
    public static ref string PlayerNotSignedIn => ref Text("PlayerNotSignedIn");
    public static ref string OK => ref Capitals("OK");
    public static ref string Later => ref Capitals("Later");
    public static ref string Retry => ref Text("Retry");
    public static ref string Send => ref Text("Send");
    public static ref string Claim => ref Text("Claim");
    public static ref string Loading => ref Text("Loading");
    public static ref string Processing => ref Text("Processing");
    public static ref string NoInternet => ref Text("NoInternet");
    public static ref string CheckConnection => ref Text("CheckConnection");
    public static ref string ConnectionFailed => ref Capitals("ConnectionFailed");
    public static ref string NoVideoAvailable => ref Text("NoVideoAvailable");
    public static ref string TapToContinue => ref Text("Tap");
    public static ref string Need => ref Text("Need");
    public static ref string GetMore => ref Text("GetMore");
    public static ref string NotEnoughKeys => ref Capitals("NotEnoughKeys");
    public static ref string Coins => ref Text("Coins");
    public static ref string Key => ref Capitals("Key");
    public static ref string Keys => ref Capitals("Keys");
    public static ref string Life => ref Capitals("Life");
    public static ref string Lives => ref Capitals("Lives");
    public static ref string Me => ref Text("Me");
    public static ref string Settings => ref Capitals("Settings");
    public static ref string Languages => ref Text("Languages");
    public static ref string EditName => ref Text("EditNickName");
    public static ref string GiveNickName => ref Capitals("GiveNickName");
    public static ref string LearnChase => ref Text("LearnChase");
    public static ref string CatchRobber => ref Text("CatchRobber");
    public static ref string ThrowPins => ref Text("ThrowPins");
    public static ref string ThrowFlowerPots => ref Text("ThrowFlowerPots");
    public static ref string ThrowPlungers => ref Text("ThrowPlungers");
    public static ref string ThrowHammers => ref Text("ThrowHammers");
    public static ref string JumpHurdles => ref Text("JumpHurdles");
    public static ref string SlideObstacles => ref Text("SlideObstacles");
    public static ref string CollectObjects => ref Text("CollectObjects");
    public static ref string FindWord => ref Text("FindWord");
    public static ref string Time => ref Capitals("Time");
    public static ref string Distance => ref Capitals("Distance");
    public static ref string Score => ref Capitals("Score");
    public static ref string SwipeLeft => ref Text("SwipeLeft");
    public static ref string SwipeRight => ref Text("SwipeRight");
    public static ref string SwipeUp => ref Text("SwipeUp");
    public static ref string SwipeDown => ref Text("SwipeDown");
    public static ref string GoForIt => ref Text("GoForIt");
    public static ref string ComeBack => ref Text("ComeBack");
    public static ref string OutOfEnergy => ref Text("OutOfEnergy");
    public static ref string TimeUp => ref Text("TimeUp");
    public static ref string SaveMe => ref Capitals("SaveMe");
    public static ref string WatchVideo => ref Capitals("WatchVideo");
    public static ref string MissionFailed => ref Text("MissionFailed");
    public static ref string Caught => ref Capitals("Caught");
    public static ref string Attempt => ref Text("Attempt");
    public static ref string Attempts => ref Text("Attempts");
    public static ref string NoMoreLives => ref Capitals("NoMoreLives");
    public static ref string RemainingLives => ref Capitals("RemainingLives");
    public static ref string Boost => ref Text("BoostLableName");
    public static ref string Free => ref Capitals("FreeLableName");
    public static ref string Like => ref Text("Like");
    public static ref string LuckyWheel => ref Text("LuckyWheel");
    public static ref string SpinsAvailable => ref Capitals("SpinsAvailable");
    public static ref string WrongDirection => ref Text("WrongDirection");
    public static ref string Ready => ref Capitals("Ready");
    public static ref string Characters => ref Capitals("Avatars");
    public static ref string SwiftSuzy => ref Text("SwiftSuzy");
    public static ref string SuperAgile => ref Text("SuperAgile");
    public static ref string Mercurial => ref Text("Mercurial");
    public static ref string MoreStamina => ref Text("MoreStamina");
    public static ref string Gifted => ref Text("Gifted");
    public static ref string ThiefBuster => ref Text("ThiefBuster");
    public static ref string Classic => ref Text("Classic");
    public static ref string Athletic => ref Text("Athletic");
    public static ref string RoboChaser => ref Text("RoboChaser");
    public static ref string Champion => ref Text("Champion");
    public static ref string SpecialOne => ref Text("SpecialOne");
    public static ref string GrabOffer => ref Capitals("GrabOffer");
    public static ref string SuperValueOffers => ref Capitals("SuperValueOffers");
    public static ref string OfferEndsIn => ref Text("OfferEndsIn");
    public static ref string Days => ref Text("Off99Days");
    public static ref string DailyChallenges => ref Text("DailyChallenges");
    public static ref string Day => ref Text("Day");
    public static ref string NoPlayerFound => ref Text("NoPlayerFound");
    public static ref string AllRoomsFilled => ref Text("AllRoomsFilled");
    public static ref string Playing => ref Text("Playing");
    public static ref string Winner => ref Text("Winner");
    public static ref string RunnerUp => ref Text("RunnerUp");
    public static ref string CoinsWon => ref Text("Rewarded");
    public static ref string Points => ref Text("Points");
    public static ref string Rank => ref Text("Rank");
    public static ref string Level => ref Text("Level");
    public static ref string Complete => ref Capitals("Complete");
    public static ref string OnlineLeague => ref Text("OnlineLeague");
    public static ref string Rookie => ref Text("Rookie");
    public static ref string RunnerTrainee => ref Text("RunnerTrainee");
    public static ref string ProRunner => ref Text("ProRunner");
    public static ref string AgileSprinter => ref Text("AgileSprinter");
    public static ref string VeteranCatcher => ref Text("VeteranCatcher");
    public static ref string MasterChaser => ref Text("MasterChaser");
    public static ref string ChaseLegend => ref Text("ChaseLegend");
    public static ref string WorldChampion => ref Text("WorldChampion");
    public static ref string Disconnected => ref Text("MP_DisconnectedPleaseCheck");
    public static ref string PleaseCheckCode => ref Text("PleasechackCode");
    public static ref string OldFriendJoined => ref Text("OldFriendJoin");
    public static ref string Remove => ref Text("unfollowTxt");
    public static ref string ExcitingMission => ref Text("ExcitingMission");
    public static ref string ChaseNextRobber => ref Text("ChaseNextRobber");
    public static ref string LuckyWheelSpins => ref Text("LuckyWheelSpins");
    public static ref string LuckyWheelSpinAvailable => ref Capitals("LuckyWheelSpinAvailable");
    public static ref string LuckyWheelSpinAvailableSpinNow => ref Text("LuckyWheelSpinAvailableSpinNow");
    public static ref string DailyChallengeUnlocked => ref Text("DailyChallengeUnlocked");
    public static ref string DailyChallengeUnlockedCompleteThem => ref Text("DailyChallengeUnlockedCompleteThem");
    public static ref string ThanksForPlaying => ref Text("ThanksForPlaying");
    public static ref string MomentToRateUs => ref Text("MomentToRateUs");
    public static ref string AppreciateYourReviews => ref Text("AppreciateYourReviews");
    public static ref string ImprovingThisGame => ref Text("ImprovingThisGame");
    public static ref string Feedback => ref Text("Feedback");
    public static ref string You => ref Text("str_YouName");
    public static ref string DownSwipe => ref Text("SwipeDown");
    public static ref string Complete10Mission => ref Text("Complete10Mission");
    public static ref string Complete99MissionToPlayMP => ref Text("Complete99MissionToPlayMP");
    public static ref string Achievement => ref Capitals("Achievement");
    public static ref string Tap => ref Text("Tap");
    public static ref string PlayerNameNick => ref Capitals("PlayerNameTxt");
    public static ref string Click => ref Text("Click");
    public static ref string ThrowBottle => ref Text("ThrowBottle");
    public static ref string KickBall => ref Text("KickBall");
    public static ref string CollectBelowObjects => ref Text("CollectBelowObjects");
    public static ref string DemoTap => ref Text("DemoTap");
    public static ref string MapToItem => ref Text("MapToItem");
    public static ref string MapToCompanion => ref Text("MapToCompanion");
    public static ref string DistanceExceed => ref Text("DistanceExceed");
    public static ref string AllShare => ref Text("AllShare");
    public static ref string BoostLableName => ref Text("BoostLableName");
    public static ref string FreeLableName => ref Capitals("FreeLableName");
    public static ref string CoinAdded => ref Text("CoinAdded");
    public static ref string Slow => ref Text("Slow");
    public static ref string Avatars => ref Capitals("Avatars");
    public static ref string bigBob => ref Text("bigBob");
    public static ref string CollectAvatars => ref Text("CollectAvatars");
    public static ref string Off99Days => ref Text("Off99Days");
    public static ref string Days99Left => ref Text("Days99Left");
    public static ref string DailyChallengeDesc => ref Text("DailychallengeDesc");
    public static ref string MP_Joined => ref Text("MP_Joined");
    public static ref string MP_Left => ref Text("MP_Left");
    public static ref string GameEndsIn => ref Text("GameEndsIn");
    public static ref string GameFinished => ref Text("GameFinished");
    public static ref string MP_FetchingResults => ref Text("MP_FetchingResults");
    public static ref string Rewarded => ref Text("Rewarded");
    public static ref string MP_Name => ref Text("MP_Name");
    public static ref string MP_Points => ref Text("MP_Points");
    public static ref string HundredToPlay => ref Text("HundredToPlay");
    public static ref string Freetrial => ref Text("Freetrial");
    public static ref string LevelsFor => ref Capitals("LevelsFor");
    public static ref string OnTrial => ref Capitals("OnTrial");
    public static ref string ThiefBuster_MP => ref Text("ThiefBuster_MP");
    public static ref string MP_DisconnectedPleaseCheck => ref Text("MP_DisconnectedPleaseCheck");
    public static ref string MP_ServiceUnderMaintenance => ref Text("MP_ServiceUnderMaintenance");
    public static ref string AddMoreFriendsTxt => ref Text("AddMoreFriendsTxt");
    public static ref string Copy_Link => ref Text("LinkCopy");
    public static ref string AlreadyAdd => ref Text("AlreadyAdd");
    public static ref string AskTxt => ref Text("AskTxt");
    public static ref string RemoveTxt => ref Text("RemoveTxt");
    public static ref string unfollowTxt => ref Text("unfollowTxt");
    public static ref string RemoveSucess => ref Text("RemoveSuccess");
    public static ref string AskToast => ref Text("AskToast");
    public static ref string AskedYou => ref Text("AskedYou");
    public static ref string SentYou => ref Text("SentYou");
    public static ref string joinedYou => ref Text("HasJoinedYou");
    public static ref string SentSuccessToast => ref Text("SentSuccesfully");
    public static ref string ReceivedToastSingle => ref Text("RecToastSingle");
    public static ref string ReceivedToastMany => ref Text("RecToastMany");
    public static ref string JoinToastSingle => ref Text("JoinToastSingle");
    public static ref string JoinToastMany => ref Text("JoinToastMany");
    public static ref string ReqSent => ref Text("ReqSent");
    public static ref string WhatsAppNotInstall => ref Text("WhatsAppNotInstall");
    public static ref string AwesomeGameLetsPlay => ref Text("AwesomeGameLetsPlay");
    public static ref string MultiplayerDesc => ref Text("MultiplayerDesc");
    public static ref string LuckyWheelDesc => ref Text("LuckywheelDesc");
    public static ref string mission99Awaits => ref Text("mission99Awaits");
    public static ref string mission99AwaitsCompleteIt => ref Text("mission99AwaitsCompleteIt");
    public static ref string PlayChase99 => ref Text("PlayChase99");
    public static ref string PlayChase99XXXX => ref Text("PlayChase99XXXX");
    public static ref string OnlineMissions => ref Text("OnlineMissions");
    public static ref string PlayOnlineMission => ref Text("PlayOnlineMission");
    public static ref string PlayOnlineMissionGet9999Points => ref Text("PlayOnlineMissionGet9999Points");
    public static ref string LuckyWheelFreeSpinAdd => ref Text("LuckyWheelFreeSpinAdd");
    public static ref string LuckyWheelFreeSpinAddSpinNow => ref Text("LuckyWheelFreeSpinAddSpinNow");
    public static ref string sMatchDraw => ref Text("sMatchDraw");
    public static ref string str_YouName => ref Text("str_YouName");

    public static ref string[] sLeagueName
    {
        get
        {
            ref string[] names = ref Private.LeagueNames();
            if (names.Length < 10) Array.Resize(ref names, 10); // programs expect ten entries, although there are nine leagues
            return ref names;
        }
    }

    private static Dictionary<string, string> textsBeforeStart = new() { ["sMatchDraw"] = "Match Draw", ["str_YouName"] = "*You*" };

    private static ref string Text(string key) => ref GetEntry(Private.translator()?.Strings ?? textsBeforeStart, key);

    private static ref string Capitals(string key)
    {
        if (!Texts.AreLoaded) return ref GetEntry(textsBeforeStart, key);
        ref string text = ref GetEntry(Private.upperCaseTextsByKey(), key);
        text ??= Texts.Get(key).ToUpperInvariant();
        return ref text;
    }

    // Until the language is loaded, most texts are null.
    private static ref string GetEntry(Dictionary<string, string> texts, string key) =>
        ref CollectionsMarshal.GetValueRefOrAddDefault(texts, key, out _)!;
}
