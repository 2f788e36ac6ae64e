namespace Wire;

/// <summary>Where a server answers what.</summary>
public static class Paths
{
    public const string Friends = "/fb/android/qel_fbinfo_pelloran/friends_manager/qel_brm_req_func.php";
    public const string Scores = "/fb/android/qel_fbinfo_pelloran/new/qel_brm_req_manager.php";

    public const string Settings = "/settings";
    public const string Adverts = "/mobileads/php/qel_intadinfo_un_pelloran_v5.php";

    /// <summary>The newest version of the game, or 0 when the asking one is the newest. Query: src.</summary>
    public const string Version = "/version";
    public const string Feedback = "/fb/android/qel_feedback/test.php";

    /// <summary>How to get the game, and a box to rate it.</summary>
    public const string Install = "/install";

    /// <summary>A picture between the screens as base64; empty when there is none.</summary>
    public const string Picture = "/picture";

    /// <summary>What players do who have agreed to it: a form whose field "events" has a line for each.</summary>
    public const string Events = "/events";

    public const string MoreGames = "/mobileads/moregames/an/an_moregames_v2.php";
    public const string Privacy = "/fb/app_privacy_policy_noscores.html";
    public const string Share = "/fb/games/comm/pelloran/share/share.php";

    /// <summary>A player's code follows.</summary>
    public const string Referral = "/fb/pelloran/referral/";

    /// <summary>The same in short. A player's code follows here too, so nobody has to ask for it.</summary>
    public const string ShortLink = "/l/";

    /// <summary>Boards and achievements: score, rows, names, achieved.</summary>
    public const string Games = "/games/";

    public const string Rooms = "/rooms";

    /// <summary>Proves who a player is, in each request and connection; his code stands beside it where no form names him.</summary>
    public const string SecretHeader = "Player-Secret";
    public const string PlayerHeader = "Player-Code";
}
