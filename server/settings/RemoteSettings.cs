using System.Globalization;
using System.Text.Json;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Wire;

namespace Serve;

/// <summary>
/// Settings of the game that the owner of the server can change in a text file. Each line contains a key and a value. The game requests them when it
/// starts.
/// </summary>
internal sealed class RemoteSettings(string settingsFile)
{
    private const int CoinsPerShopVideo = 1000, MinutesBetweenShopVideos = 8;

    private static readonly string defaultFileContent = $"""
        # Settings of the game. Each line holds a key, a space and a value. Settings without a line have their default value.
        # Changes take effect when a player starts the game the next time.

        # 1: the back key on the home screen asks whether to quit the game.
        back_method 1
        # The chances in percent of rooms for eight, four and two players. With rooms for eight only, players meet even if few of them play at the same time.
        mp_room_prob 100~0~0
        # The coins that a video in the shop gives, at most 1000, and the minutes until the next one, at least 5.
        shop_video_coins {CoinsPerShopVideo}
        shop_video_interval {MinutesBetweenShopVideos}
        # Each week three other characters are on offer for about a tenth of their price. You can replace these offers: enter their end in seconds since 1970,
        # followed by characters and prices, such as 1893456000~3,20000~7,60000. A character is its position in the menu, counted from 0.
        # Without a value there are no offers.
        # offer_avatars
        # The newest version of the game, such as 1.2.0. Players with an older version are informed about it.
        # game_version 1.2.0

        """;

    // Default values for settings that are missing in the file, for example because it was created by an older version.
    private static readonly (string Key, object Value)[] defaultSettings =
    [
        ("shop_video_coins", CoinsPerShopVideo), ("shop_video_interval", MinutesBetweenShopVideos),
        ("friends_refreshtime", 10), ("friendlist_refreshtime", 10), // short, so that new requests and new friends appear when the player looks again
        // Hours from the last game until each reminder, so that it appears at about the time of day at which the player has played. The first day is
        // left to the reminder of the free spin, which the game itself plans.
        ("notify_chase_time", 47), ("notify_mission_time", 71), ("notify_luckywheel_time", 71), ("notify_multiplayer_time", 119),
        ("notify_dailychallenge_time", 0),
        ("startupalert_alert_prob_v5", "10~10~10~10~0~20~5~0~35"), // the offers of the week greet the player at every fifth start
        ("more_games", 0), // the page of other games is empty
    ];

    private Dictionary<string, object> lastReadSettings = [];

    internal void MapEndpoints(WebApplication application)
    {
        // The file is empty if the disk was full when the server created it.
        if (new FileInfo(settingsFile) is not { Exists: true, Length: > 0 }) File.WriteAllText(settingsFile, defaultFileContent);
        if (ReadSettingsFile().Count == 0)
            Console.Error.WriteLine($"{settingsFile} contains no settings or can't be read, so all settings have their default values.");
        application.MapGet(ServerPaths.RemoteSettings, context =>
            context.Response.WriteAsync(JsonSerializer.Serialize(AddMissingSettings(ReadSettingsFile(), DateTime.UtcNow))));
    }

    /// <summary>
    /// Returns the settings that the game receives: the settings in the file, the offers of this week, and default values for settings that are
    /// missing in the file.
    /// </summary>
    internal static Dictionary<string, object> AddMissingSettings(Dictionary<string, object> fileSettings, DateTime currentTime)
    {
        var settings = new Dictionary<string, object>(fileSettings);
        settings.TryAdd("offer_avatars", WeeklyOffers.FormatOffers(currentTime));
        foreach ((string key, object value) in defaultSettings) settings.TryAdd(key, value);
        return settings;
    }

    internal string? GetText(string key) => ReadSettingsFile().GetValueOrDefault(key)?.ToString();

    // Returns the last known settings if the file can't be read. It may be locked or missing for a moment while the owner saves it.
    private Dictionary<string, object> ReadSettingsFile()
    {
        try { return lastReadSettings = ParseSettings(File.ReadLines(settingsFile)); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException) { return lastReadSettings; }
    }

    internal static Dictionary<string, object> ParseSettings(IEnumerable<string> lines)
    {
        var settings = new Dictionary<string, object>();
        foreach (string line in lines)
        {
            string[] keyAndValue = line.Trim().Split((char[]?)null, 2, StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
            if (keyAndValue.Length == 0 || keyAndValue[0].StartsWith('#')) continue;
            string value = keyAndValue.Length > 1 ? keyAndValue[1] : "";
            settings[keyAndValue[0]] = int.TryParse(value, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number) ? number : value;
        }
        return settings;
    }
}
