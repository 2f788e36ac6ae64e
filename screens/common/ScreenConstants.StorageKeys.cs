namespace Game;

/// <summary>
/// The keys of stored values that only the screens use. Like those in <see cref="Constants"/>, they must never change. A value is an int, unless the
/// comment behind its key names another type.
/// </summary>
internal static partial class ScreenConstants
{
    // ---- Player and settings

    internal const string FriendCodeKey = "nplayeridandrdfrmjava"; // string
    internal const string PlayerIdentifierKey = "hexdigitsofthisplayer"; // string
    internal const string AnalyticsConsentKey = "bbnnmmfdertupoddssss";
    internal const string NewestGameVersionKey = "lkjif8er4wegyhvahhjvordfg"; // string
    internal const string LastGameUpdateNoticeTimeKey = "dkfhksdbf34u5h478egsydvfd"; // float

    // ---- Characters

    internal const string LastSeenOfferEndTimeKey = "playerprefofferbtnenabletimevalavatar"; // string

    // ---- Daily challenges

    internal const string DailyChallengesOpenedKey = "sdfuwe23atrb4websf";

    // ---- Adverts and rewarded videos

    internal const string AdvertsAllowedKey = "mfoicjwaef3485esldjfcb";
    internal const string FirstLaunchTimeKey = "kerfq739r283wtbelfsdlifu834r"; // float
    internal const string LastRewardedVideoTimeKey = "lkvnuf7634mnffb6235nkdf";
    internal const string LastShopVideoTimeKey = "asdasdascxcccvcbnhjhg";
    internal const string RewardedVideoCooldownMinutesKey = "rewbmnnnbnbnbnnbbnbcxzzzzz";
    internal const string ShopVideoWatchedKey = "jkukuyi7y6iyiirdhdg";
    internal const string CoinDoublingVideoWatchedKey = "khfuewibvjdvjb4rr435u23br";

    // ---- Pop-ups and promotions

    internal const string LastGreetingDialogTimeKey = "gbverw3r2afcFgwnfh76wer6t3wn"; // float
    internal const string GreetingDialogPercentagesSettingKey = "startupalert_alert_prob_v5"; // string
    internal const string LastActivitySuggestionTimeKey = "lgerdyasdasdgtghktktkktktttt"; // float
    internal const string ActivitySuggestionIntervalSecondsKey = "ffffffffffffgggggggggsdfs";
    internal const string LuckyWheelSuggestionCountKey = "sdkfsdfweuhrwieewurioitowewxc";
    internal const string DailyChallengeSuggestionCountKey = "asdwtwrwetretyjghnbmbfgjfklf";
    internal const string OfferSuggestionCountKey = "orturytewetryweuiweirwioerowo";
    internal const string RaceSuggestionCountKey = "ppooruyryhfhhfhfhjsnfdjhwerkw";
    internal const string LastUpgradeSuggestionTimeKey = "XXCliuoLeaveOveRemQwetyLastShowEndTypezz";
    internal const string LastMoreGamesPageVisitTimeKey = "asdryetrezzzzsxsswwqwgmrme"; // float
    internal const string MoreGamesPageVisitedKey = "didclick";
    internal const string LastMoreGamesButtonBadgeTimeKey = "uiugjabeasrksr2a83rybzsfqe"; // float
    internal const string MoreGamesButtonBadgeSeenKey = "nvknalihg76sdfu53knbncb";

    // ---- Friends, leaderboards and sign-in

    internal const string InviteFriendsDialogShownKey = "FriendsUpdateFirst";
    internal const string KnownFriendIdsKey = "0ldfriends2findnew"; // string
    internal const string FriendActionOutboxKey = "waitingforserver"; // string
    internal const string CoinRequestTimesByFriendKey = "asktime7stringask1"; // string
    internal const string FriendListKey = "friendlisttoAddServer"; // string
    internal const string GlobalLeaderboardKeyPrefix = "LeaderBoardlisttoAddServer"; // string
    internal const string PlayerKnownToServerKey = "frdtjsjpohrtcajulfl";
    internal const string HasStartedGameBeforeKey = "mdfljcnf7r87m3m2b4bkm";
    internal const string InvitationLinkKey = "ppcdynlinkoncreation12345"; // string

    // ---- Sharing

    internal const string LastWhatsAppShareTimeKey = "whatsAppLastShare"; // double
    internal const string LastTextMessageShareTimeKey = "smsLastShare"; // double
    internal const string LastMailShareTimeKey = "mailLastShare"; // double
    internal const string LastTwitterShareTimeKey = "twitterLastShare"; // double
    internal const string WhatsAppSharePendingKey = "pendingwhatsAppShare";
    internal const string TextMessageSharePendingKey = "pendingSMSShare";
    internal const string MailSharePendingKey = "pendingMailShare";
    internal const string TwitterSharePendingKey = "pendingTwitterShare";
}
