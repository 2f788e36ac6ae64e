using Engine;
using Wire;

namespace Game;

/// <summary>What the others have written, as far as the game can use it. What is out of range counts as absent.</summary>
internal static class RoomValues
{
    internal const int LongestRace = 600;

    private const int UsualLength = 120;

    public static int? Level(this Rooms room) => room.Whole(RoomKeys.Level, 0, int.MaxValue);

    public static int? Seed(this Rooms room) => room.Whole(RoomKeys.Seed, int.MinValue, int.MaxValue);

    /// <summary>Seconds from the start of the race to its end.</summary>
    public static int Length(this Rooms room) => room.Whole(RoomKeys.Length, 1, LongestRace) ?? UsualLength;

    /// <summary>Everything is there that a race is made from.</summary>
    public static bool HasLevel(this Rooms room) =>
        room.Level() is not null && room.Seed() is not null && room.Whole(RoomKeys.Length, 1, LongestRace) is not null;

    public static int? League(this Rooms room) => room.Whole(RoomKeys.League, 0, Game.League.Count);

    /// <summary>A moment of the shared clock, or 0.</summary>
    public static double Time(this Rooms room, string key) => Math.Max(0, room.Properties.Double(key));

    /// <summary>The league in which a player races.</summary>
    public static int? League(this RoomPlayer player) =>
        player.Properties.GetValueOrDefault(RoomKeys.Stage).Int is >= 0 and var league && league <= Game.League.Count ? league : null;

    private static int? Whole(this Rooms room, string key, int from, int to) =>
        room.Properties.GetValueOrDefault(key).Int is { } number && number >= from && number <= to ? number : null;
}
