using Engine;
using Wire;

namespace Game;

/// <summary>Reads and checks the properties of a race room, because other players may have written them. An invalid value counts as missing.</summary>
internal static class RoomPropertyReader
{
    internal const int MaxRaceDurationSeconds = 600;

    private const int DefaultRaceDurationSeconds = 120;

    public static int? GetLevelNumber(this RaceRoomClient room) => room.GetIntInRange(RoomPropertyKeys.RaceLevelNumber, 0, int.MaxValue);

    public static int? GetStreetSeed(this RaceRoomClient room) => room.GetIntInRange(RoomPropertyKeys.StreetSeed, int.MinValue, int.MaxValue);

    public static int GetRaceDurationSeconds(this RaceRoomClient room) =>
        room.GetIntInRange(RoomPropertyKeys.RaceDurationSeconds, 1, MaxRaceDurationSeconds) ?? DefaultRaceDurationSeconds;

    /// <summary>Whether the room contains everything that defines the race: level, seed and duration.</summary>
    public static bool HasRaceData(this RaceRoomClient room) =>
        room.GetLevelNumber() is not null && room.GetStreetSeed() is not null
        && room.GetIntInRange(RoomPropertyKeys.RaceDurationSeconds, 1, MaxRaceDurationSeconds) is not null;

    public static int? GetLeagueIndex(this RaceRoomClient room) => room.GetIntInRange(RoomPropertyKeys.RoomLeague, 0, League.LeagueCount);

    /// <summary>Returns a time from the room, measured by the clock that all players share. Returns 0 if there is none.</summary>
    public static double GetTimeProperty(this RaceRoomClient room, string propertyKey) => Math.Max(0, room.RoomProperties.GetDouble(propertyKey));

    /// <summary>Returns the player's league, or null if it isn't valid.</summary>
    public static int? GetLeagueIndex(this RoomPlayer player) =>
        player.Properties.GetValueOrDefault(RoomPropertyKeys.PlayerLeague).AsInt is >= 0 and var league && league <= League.LeagueCount
            ? league : null;

    private static int? GetIntInRange(this RaceRoomClient room, string key, int min, int max) =>
        room.RoomProperties.GetValueOrDefault(key).AsInt is { } number && number >= min && number <= max ? number : null;
}
