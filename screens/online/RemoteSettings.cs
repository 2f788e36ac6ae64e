using System.Globalization;
using System.Text.Json;
using Engine;
using Wire;

namespace Game;

/// <summary>
/// Texts and numbers that the server can change, by their keys. The last valid answer of the server is stored for the next launch. A missing value is
/// replaced by its default value, or by 0 or an empty text.
/// </summary>
internal sealed class RemoteSettings(Screens screens, RaceManager raceManager)
{
    public const int MaxRewardCoins = 1000, MinRewardIntervalSeconds = 3600, MaxRewardIntervalSeconds = 604_800;

    internal const string PreferenceKey = "remoteSettings";

    // Limits the length of the server's answer, so that a faulty or malicious server can't fill the player's disk.
    private const int MaxAnswerCharacters = 64 << 10;

    // Several values in one text are separated by "~". Some keys aren't used by this game any more.
    private static readonly (string Key, object Value)[] initialDefaultValues =
    [
        // Races. RaceSettings explains the numbers.
        ("mp_button", 1), // whether the races are open
        ("mp_room_wait", "25~20"), // seconds before the start in rooms with eight and with four seats
        ("mp_master_check", "1~2"), // seconds between heartbeats of the master, and until another player replaces a silent one
        ("mp_game_time", "90~120~180"), ("mp_game_time_prob", "35~50~15"), // durations of a race in seconds, and their probabilities
        ("mp_room_prob", "50~30~20"), ("mp_mode_prob", "17~22~8~7~8~7~18~13"), // probabilities of the room sizes and of the kinds of races
        ("mp_leag_coin", "100~250~300~300~400~400~500~500~500"), ("mp_freetrial", "3"), // entry fee in each league, and races without a fee
        ("mp_scrbtn_prob", "20~30~50"), // probabilities of the buttons beside the Play button
        ("mp_version", GameVersion.InstalledVersionText), ("mp_v4_matching", "1"),

        // Rewards: coins, and minutes until the next reward.
        ("shop_video_coins", 50), ("shop_video_interval", 60), ("shop_video_cancel_interval", 1),
        ("shop_whatsapp_coins", 100), ("shop_whatsapp_interval", 1440), ("shop_mail_coins", 100), ("shop_mail_interval", 1440),
        ("shop_msg_coins", 100), ("shop_msg_interval", 1440), ("shop_twitter_coins", 100), ("shop_twitter_interval", 1440),
        ("shop_moregames_coins", 100), ("shop_moregames_interval", 1440),
        ("friends_installcoins", "100"), ("friends_askcoins", "100"),

        // Difficulty of chases and of single levels.
        ("chase_factor", "1~1~1~2"), ("mission_difficulty", ""),

        // Dialogs: their probabilities at the start of the game, special offers, and the levels after which the game asks for a rating.
        (ScreenConstants.GreetingDialogPercentagesSettingKey, "10~10~10~10~10~15~10~5~20"), ("offer_avatars", ""), ("rateit_levels", "6~10"),

        // Reminders: how many hours after the player has left the game they appear.
        ("notify_mission_time", "3~21"), ("notify_chase_time", "5"), ("notify_luckywheel_time", "14"), ("notify_dailychallenge_time", "9"),
        ("notify_multiplayer_time", "1~21"),

        // Requests to the server: the seconds until they may be repeated.
        ("leaderboard_refreshtime", 60), ("friends_refreshtime", 60), ("friendlist_refreshtime", 60),
        ("fb_record_servercalls", 0), // whether requests are reported to analytics

        ("fps_low", 32), ("fps_medium", 50), // frame rates below which the graphics get simpler
        ("back_method", 0), ("more_games", 1), ("share_link", ""), ("ad_native_type", "1"), ("fbPostPercentage", "100"),
    ];

    private Dictionary<string, string>? serverValues;
    private readonly Dictionary<string, object> defaultValues = [];
    private bool areValuesRequested, hasRequestFailed;

    /// <summary>Called when the server has sent its settings.</summary>
    public event Action? SettingsReceived;

    /// <summary>Whether the settings can be used. Before their default values are loaded, all numbers are 0.</summary>
    public bool AreLoaded => areValuesRequested;

    /// <summary>Whether the server has sent its settings since the launch.</summary>
    public bool AreReceived { get; private set; }

    // ---- Values

    public int GetInt(string key) => (int)GetDouble(key);

    private double GetDouble(string key) => ParseNumber(FindServerValue(key)) ?? ParseNumber(GetDefaultValue(key)) ?? 0;

    public string GetText(string key) => FindServerValue(key) ?? GetDefaultValue(key);

    /// <summary>Returns a number, multiplied by the factor. Limits it to the given range, because the server could send any number.</summary>
    public int GetNumberInRange(string key, int min, int max, int multiplier = 1) => (int)Math.Clamp(GetInt(key) * (long)multiplier, min, max);

    public int GetRewardCoins(string key) => GetNumberInRange(key, 0, MaxRewardCoins);

    /// <summary>Returns the minimum time between two rewards. The remote setting contains it in minutes.</summary>
    public int GetRewardIntervalSeconds(string key) => GetNumberInRange(key, MinRewardIntervalSeconds, MaxRewardIntervalSeconds, multiplier: 60);

    private string? FindServerValue(string key)
    {
        serverValues ??= ParseSettings(Preferences.GetText(PreferenceKey, "{}")) ?? [];
        return serverValues.GetValueOrDefault(key);
    }

    private string GetDefaultValue(string key) => Convert.ToString(defaultValues.GetValueOrDefault(key), CultureInfo.InvariantCulture) ?? "";

    // ---- The request to the server

    /// <summary>Sets the default values, and requests the server's values. Does nothing if this has already been done since the launch.</summary>
    public void Load()
    {
        if (areValuesRequested) return;
        areValuesRequested = true;
        foreach ((string key, object value) in initialDefaultValues) defaultValues[key] = value;
        CoroutineRunner.StartCoroutine(RequestValues());
    }

    /// <summary>
    /// Requests the server's values again if no request has succeeded yet, for example because the server has started after the game, or because the
    /// player had to log in to the network first.
    /// </summary>
    public void RetryAfterFailure()
    {
        if (hasRequestFailed) CoroutineRunner.StartCoroutine(RequestValues());
    }

    private IEnumerator<Wait> RequestValues()
    {
        yield return Wait.For(static () => Server.Address is not null); // null if there is no server
        defaultValues["share_link"] = Server.GetPageLink(ServerPaths.InstallPage);
        WebReply reply = Web.Get(Server.Address + ServerPaths.RemoteSettings);
        yield return reply.WaitUntilDone;
        OnSettingsReply(reply);
        // The entry fee doesn't change while the race lobby is open. Otherwise the player would pay another fee than the lobby shows.
        if (screens.CurrentScreen == GameScreen.RaceLobby) yield return Wait.For(() => screens.CurrentScreen != GameScreen.RaceLobby);
        raceManager.LoadEntryFees();
    }

    /// <summary>
    /// Applies the settings in the server's answer. If the request has failed, the game uses the stored settings.
    /// </summary>
    private void OnSettingsReply(WebReply reply)
    {
        if (!reply.IsSuccess && !Server.IsLocal && !hasRequestFailed)
        {
            Log.Warning($"The server {Server.Address} doesn't answer ({reply.ErrorMessage}). The game continues with the stored settings.");
            CoroutineRunner.StartCoroutine(ShowConnectionFailure());
        }
        if (reply.IsSuccess && TryStoreAnswer(reply.Text))
        {
            SettingsReceived?.Invoke();
            AreReceived = true;
        }
        hasRequestFailed = !AreReceived;
        raceManager.RaceChoice.LoadRoomSizeChances();
    }

    // Tells the player that the server can't be reached. Waits for the end of the opening camera flight, which could hide the message.
    private IEnumerator<Wait> ShowConnectionFailure()
    {
        yield return Wait.For(static () => GameIntro.IsOver);
        screens.Toast.ShowText(ScreenTexts.ConnectionFailed);
    }

    /// <summary>
    /// Stores the server's settings. Returns false if the answer contains none, for example because a public network sent its login page.
    /// </summary>
    internal bool TryStoreAnswer(string answer)
    {
        if (answer.Length > MaxAnswerCharacters || ParseSettings(answer) is not { } newValues) return false;
        serverValues = newValues;
        Preferences.Set(PreferenceKey, answer);
        return true;
    }

    /// <summary>Parses a JSON object with texts and numbers, and ignores all other values. Returns null if the text isn't a JSON object.</summary>
    private static Dictionary<string, string>? ParseSettings(string json)
    {
        try
        {
            using JsonDocument document = JsonDocument.Parse(json);
            if (document.RootElement.ValueKind != JsonValueKind.Object) return null;
            var settings = new Dictionary<string, string>();
            foreach (JsonProperty property in document.RootElement.EnumerateObject())
                if (property.Value.ValueKind is JsonValueKind.String or JsonValueKind.Number) settings[property.Name] = property.Value.ToString();
            return settings;
        }
        catch (Exception exception) when (exception is JsonException or InvalidOperationException) // the latter for half a surrogate pair
        {
            Log.Warning($"The settings from the server can't be read ({exception.Message}). The game continues without them.");
            return null;
        }
    }

    /// <summary>Parses a number with a decimal point, such as "60.5". Returns null if the text isn't a number.</summary>
    private static double? ParseNumber(string? text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double number) && double.IsFinite(number) ? number : null;
}
