using Engine;
using Wire;

namespace Game;

/// <summary>Reads properties of a race room that other players may have written. A value that is out of range counts as missing.</summary>
internal static class RoomPropertyReader
{
    internal const int MaxRaceDurationSeconds = 600;

    private const int DefaultRaceDurationSeconds = 120;

    public static int? GetLevelNumber(this RaceRoomClient room) => room.GetIntInRange(RoomPropertyKeys.Level, 0, int.MaxValue);

    public static int? GetStreetSeed(this RaceRoomClient room) => room.GetIntInRange(RoomPropertyKeys.Seed, int.MinValue, int.MaxValue);

    /// <summary>Returns the length of the race in seconds.</summary>
    public static int GetRaceDurationSeconds(this RaceRoomClient room) =>
        room.GetIntInRange(RoomPropertyKeys.Duration, 1, MaxRaceDurationSeconds) ?? DefaultRaceDurationSeconds;

    /// <summary>Whether the room has all values that the game needs to create the race: level, seed and length.</summary>
    public static bool HasRaceData(this RaceRoomClient room) =>
        room.GetLevelNumber() is not null && room.GetStreetSeed() is not null
        && room.GetIntInRange(RoomPropertyKeys.Duration, 1, MaxRaceDurationSeconds) is not null;

    public static int? GetLeague(this RaceRoomClient room) => room.GetIntInRange(RoomPropertyKeys.League, 0, Game.League.Count);

    /// <summary>Returns the time that is stored under this key, measured by the clock that all players share. Returns 0 if there is none.</summary>
    public static double GetTimeProperty(this RaceRoomClient room, string key) => Math.Max(0, room.RoomProperties.GetDouble(key));

    /// <summary>Returns the league of a player in the room.</summary>
    public static int? GetLeague(this RoomPlayer player) =>
        player.Properties.GetValueOrDefault(RoomPropertyKeys.PlayerLeague).Int is >= 0 and var league && league <= Game.League.Count ? league : null;

    private static int? GetIntInRange(this RaceRoomClient room, string key, int min, int max) =>
        room.RoomProperties.GetValueOrDefault(key).Int is { } number && number >= min && number <= max ? number : null;
}
