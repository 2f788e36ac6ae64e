using Engine;
using Wire;

namespace Game;

/// <summary>Reads properties of a race room that other players may have written. A value that is out of range counts as missing.</summary>
internal static class RoomValues
{
    internal const int MaxRaceLength = 600;

    private const int DefaultRaceLength = 120;

    public static int? Level(this RaceRoomClient room) => room.ReadInt(RoomKeys.Level, 0, int.MaxValue);

    public static int? Seed(this RaceRoomClient room) => room.ReadInt(RoomKeys.Seed, int.MinValue, int.MaxValue);

    /// <summary>Returns the length of the race in seconds.</summary>
    public static int Length(this RaceRoomClient room) => room.ReadInt(RoomKeys.Duration, 1, MaxRaceLength) ?? DefaultRaceLength;

    /// <summary>Whether the room has all values that the game needs to create the race: level, seed and length.</summary>
    public static bool HasLevel(this RaceRoomClient room) =>
        room.Level() is not null && room.Seed() is not null && room.ReadInt(RoomKeys.Duration, 1, MaxRaceLength) is not null;

    public static int? League(this RaceRoomClient room) => room.ReadInt(RoomKeys.League, 0, Game.League.Count);

    /// <summary>Returns the time that is stored under this key, measured by the clock that all players share. Returns 0 if there is none.</summary>
    public static double Time(this RaceRoomClient room, string key) => Math.Max(0, room.Properties.GetDouble(key));

    /// <summary>Returns the league of a player in the room.</summary>
    public static int? League(this RoomPlayer player) =>
        player.Properties.GetValueOrDefault(RoomKeys.PlayerLeague).Int is >= 0 and var league && league <= Game.League.Count ? league : null;

    private static int? ReadInt(this RaceRoomClient room, string key, int min, int max) =>
        room.Properties.GetValueOrDefault(key).Int is { } number && number >= min && number <= max ? number : null;
}
