using Engine;
using Wire;

namespace Game;

// Remote settings: values of the game that the server can change. Contains their default values, and requests the server's values once per launch.
public sealed partial class GameView
{
    private static readonly (string Key, object Value)[] defaultRemoteValues =
    [
        ("back_method", 0),
        ("shop_video_coins", 50), ("shop_video_interval", 60), ("shop_video_cancel_interval", 1),
        ("shop_whatsapp_coins", 100), ("shop_whatsapp_interval", 1440), ("shop_mail_coins", 100), ("shop_mail_interval", 1440),
        ("shop_msg_coins", 100), ("shop_msg_interval", 1440), ("shop_twitter_coins", 100), ("shop_twitter_interval", 1440),
        ("shop_moregames_coins", 100), ("shop_moregames_interval", 1440),
        ("fps_low", 32), ("fps_medium", 50),
        (Constants.GreetingPercentagesSettingKey, "10~10~10~10~10~15~10~5~20"), ("offer_avatars", ""), ("chase_factor", "1~1~1~2"),
        ("mp_button", 1), ("mp_room_prob", "50~30~20"), ("mp_leag_coin", "100~250~300~300~400~400~500~500~500"), ("mp_room_wait", "25~20"),
        ("mp_mode_prob", "17~22~8~7~8~7~18~13"), ("mp_master_check", "1~2"), ("mp_version", GameVersionText), ("mp_scrbtn_prob", "20~30~50"),
        ("mp_game_time_prob", "35~50~15"), ("mp_game_time", "90~120~180"),
        ("notify_mission_time", "3~21"), ("notify_chase_time", "5"), ("notify_luckywheel_time", "14"), ("notify_dailychallenge_time", "9"),
        ("notify_multiplayer_time", "1~21"), ("share_link", ""), ("mission_difficulty", ""), ("mp_freetrial", "3"), ("ad_native_type", "1"),
        ("mp_v4_matching", "1"), ("rateit_levels", "6~10"), ("fbPostPercentage", "100"),
        ("leaderboard_refreshtime", 60), ("friends_refreshtime", 60), ("friendlist_refreshtime", 60),
        ("friends_installcoins", "100"), ("friends_askcoins", "100"), ("fb_record_servercalls", 0),
        ("more_games", 1),
    ];

    internal static bool HasReceivedRemoteSettings;
    private static bool hasRequestedRemoteSettings;
#nullable disable annotations
    internal static Dictionary<string, object> RemoteSettingDefaults;
    internal static List<int> AdjustedLevels, AdjustedLevelFactors, RatingLevels;
#nullable restore annotations
    internal static float ChaseSpeedFactor = 1, ChaseObstacleFactor = 1, ChaseThrowableGapFactor = 1;
    internal static int ChaseExtraHits = 2;

    private static void ClearRemoteSettings()
    {
        AdjustedLevels = [];
        AdjustedLevelFactors = [];
        RatingLevels = [];
        RemoteSettingDefaults = [];
    }

    /// <summary>Sets the default values of the remote settings, and requests the server's values once per launch.</summary>
    internal static void LoadRemoteSettings()
    {
        if (hasRequestedRemoteSettings) return;
        foreach ((string key, object value) in defaultRemoteValues) RemoteSettingDefaults[key] = value;
        Hero.LowQualityFrameRate = 32;
        Hero.MediumQualityFrameRate = 50;
        CoroutineRunner.StartCoroutine(FetchRemoteSettings());
    }

    private static IEnumerator<Wait> FetchRemoteSettings()
    {
        hasRequestedRemoteSettings = true;
        yield return Wait.For(static () => Server.Address is not null); // null if there is no server
        RemoteSettingDefaults["share_link"] = Server.GetPageLink(ServerPaths.InstallPage);
        WebReply reply = Web.Get(Server.Address + ServerPaths.RemoteSettings);
        yield return reply.WaitUntilDone;
        OnRemoteSettingsReply(reply);
    }

    /// <summary>
    /// Applies the settings in the server's answer. If the request has failed, the game uses the stored settings until the next launch.
    /// </summary>
    private static void OnRemoteSettingsReply(WebReply reply)
    {
        if (!reply.IsSuccess && !Server.IsLocal)
        {
            Log.Warning($"The server {Server.Address} doesn't answer ({reply.Error}). The game continues with the stored settings.");
            CoroutineRunner.StartCoroutine(ShowConnectionFailure());
        }
        if (reply.IsSuccess && RemoteSettings.TryApplyAnswer(reply.Text)) ApplyRemoteSettings();
        Multiplayer.RaceData.LoadRemoteSettings();
    }

    // Tells the player that the server can't be reached. Waits for the end of the opening camera flight, which could hide the message.
    private static IEnumerator<Wait> ShowConnectionFailure()
    {
        yield return Wait.For(static () => GameIntro.IsOver);
        ShowTextToast(Constants.ConnectionFailed);
    }

    private static void ApplyRemoteSettings()
    {
        Hero.LowQualityFrameRate = GetRemoteInt("fps_low");
        Hero.MediumQualityFrameRate = GetRemoteInt("fps_medium");
        Multiplayer.Settings.ApplyRemoteValues();
        Hero.Invitations.ApplyRemoteSettings();
        Hero.ServerRequests.ApplyRemoteSettings();
        Hero.Friends.ApplyRemoteSettings();
        ApplyChaseDifficulty();
        ApplyLevelDifficulty();
        ApplyRatingLevels();
        Greetings?.UpdateOffers();
        HasReceivedRemoteSettings = true; // the game itself doesn't read it
    }

    /// <summary>Reads the levels after which the game may ask for a rating, such as "6~10". Stops at the first invalid entry.</summary>
    private static void ApplyRatingLevels()
    {
        string text = GetRemoteText("rateit_levels");
        if (text.Length == 0) return;
        foreach (string entry in text.Split('~'))
        {
            if (!TableCell.TryParseInt(entry, out int level)) return;
            RatingLevels.Add(level);
        }
    }
}

public sealed partial class Hero
{
    /// <summary>
    /// Loads the remote settings and the special offers for characters. Called again and again during the camera flight at the start of the game.
    /// </summary>
    internal void LoadRemoteSettings()
    {
        GameView.LoadRemoteSettings();
        GameView.Greetings?.UpdateOffers();
    }
}
