using System.Globalization;
using System.Text.Json;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Wire;

namespace Serve;

/// <summary>
/// The game's tuning, in a text file that its owner edits: a key and its value on a line. A change counts from a player's next start on.
/// </summary>
internal sealed class RemoteSettings(string file)
{
    private const int CoinsOfFilm = 1000, MinutesBetweenFilms = 8;

    private static readonly string first = $"""
        # Settings of the game, read by players at their next start. A key, a blank, its value; without a line the usual value holds.

        # The back key on the home screen asks whether to end the game.
        back_method 1
        # All races in rooms for eight, so that the few who play at the same time meet.
        mp_room_prob 100~0~0
        # The coins of a film in the shop, and the minutes until the next one.
        shop_video_coins {CoinsOfFilm}
        shop_video_interval {MinutesBetweenFilms}
        # Every week three other runners cost a tenth. Your own offers take their place: an end in seconds since 1970, then places in the
        # menu's circle with their prices, such as 1893456000~3,20000~7,60000. The key without a value: nobody is on offer.
        # offer_avatars
        # The newest version of the game, such as 1.2.0. Who has an older one is told so.
        # game_version 1.2.0

        """;

    // Where the owner says nothing of them, perhaps in a file that is older than some keys.
    private static readonly (string Key, object Value)[] usual =
    [
        ("shop_video_coins", CoinsOfFilm), ("shop_video_interval", MinutesBetweenFilms),
        ("friends_refreshtime", 10), ("friendlist_refreshtime", 10), // who looks again finds what a friend has just asked for, and who has just added him
        // One reminder a day, at about the hour at which he played. The free spin calls first.
        ("notify_chase_time", 47), ("notify_mission_time", 71), ("notify_luckywheel_time", 71), ("notify_multiplayer_time", 119), ("notify_dailychallenge_time", 0),
        ("startupalert_alert_prob_v5", "10~10~10~10~0~40~5~0~15"), // mostly of the week's offers
        ("more_games", 0), // the page of other games is empty
    ];

    private Dictionary<string, object> last = [];

    internal void Map(WebApplication site)
    {
        if (!File.Exists(file)) File.WriteAllText(file, first);
        site.MapGet(Paths.Settings, call => call.Response.WriteAsync(JsonSerializer.Serialize(Answer(Now(), DateTime.UtcNow))));
    }

    /// <summary>What the owner has written, this week's offers, and what is usual here.</summary>
    internal static Dictionary<string, object> Answer(Dictionary<string, object> written, DateTime now)
    {
        var settings = new Dictionary<string, object>(written);
        settings.TryAdd("offer_avatars", WeeklyOffers.At(now));
        foreach ((string key, object value) in usual) settings.TryAdd(key, value);
        return settings;
    }

    internal string? Value(string key) => Now().GetValueOrDefault(key)?.ToString();

    // While its owner saves the file it may be locked, or not be there.
    private Dictionary<string, object> Now()
    {
        try { return last = Read(File.ReadLines(file)); }
        catch (Exception slip) when (slip is IOException or UnauthorizedAccessException) { return last; }
    }

    internal static Dictionary<string, object> Read(IEnumerable<string> lines)
    {
        var settings = new Dictionary<string, object>();
        foreach (string line in lines)
        {
            string[] parts = line.Trim().Split((char[]?)null, 2, StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
            if (parts.Length == 0 || parts[0].StartsWith('#')) continue;
            string value = parts.Length > 1 ? parts[1] : "";
            settings[parts[0]] = int.TryParse(value, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number) ? number : value;
        }
        return settings;
    }
}
