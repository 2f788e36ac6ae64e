namespace Wire;

/// <summary>The paths of the server's web addresses, and the names of the HTTP headers that the game sends.</summary>
public static class ServerPaths
{
    public const string FriendsRequests = "/fb/android/qel_fbinfo_pelloran/friends_manager/qel_brm_req_func.php";
    public const string ScoreRequests = "/fb/android/qel_fbinfo_pelloran/new/qel_brm_req_manager.php";

    public const string RemoteSettings = "/settings";
    public const string AdvertSettings = "/mobileads/php/qel_intadinfo_un_pelloran_v5.php";

    /// <summary>
    /// The newest version of the game, or 0 if the owner of the server has set none. The query parameter "src" names the game and its platform.
    /// </summary>
    public const string LatestVersion = "/version";
    public const string FeedbackForm = "/fb/android/qel_feedback/test.php";

    /// <summary>A page with installation instructions and a form to rate the game.</summary>
    public const string InstallPage = "/install";

    /// <summary>The picture that is shown between two screens, as base64. Empty if there is none.</summary>
    public const string TransitionPicture = "/picture";

    /// <summary>Receives usage statistics of players who have agreed to it: a form with a field "events" that has one event per line.</summary>
    public const string AnalyticsEvents = "/events";

    public const string MoreGamesPage = "/mobileads/moregames/an/an_moregames_v2.php";
    public const string PrivacyPage = "/fb/app_privacy_policy_noscores.html";
    public const string SharePage = "/fb/games/comm/pelloran/share/share.php";

    /// <summary>The path of invitation links. The friend code of the inviting player follows.</summary>
    public const string InvitationLinkPrefix = "/fb/pelloran/referral/";

    /// <summary>A shorter path for the same invitation links. The friend code follows too, so that the game can build the link without a request.</summary>
    public const string ShortInvitationLinkPrefix = "/l/";

    /// <summary>Leaderboards and achievements. The path continues with one of these words: score, rows, names, achieved.</summary>
    public const string LeaderboardsAndAchievements = "/games/";

    public const string RaceRooms = "/rooms";

    /// <summary>The header with the player's secret, which authenticates each request and connection.</summary>
    public const string PlayerSecretHeader = "Player-Secret";

    /// <summary>The header with the player's friend code, for requests without a form that contains it.</summary>
    public const string PlayerIdHeader = "Player-Code";
}
