namespace Wire;

/// <summary>
/// Who may do what in a room. Everybody runs the same program, so its rules are few: they let honest members repair a room
/// whose master is gone, and keep the others from spoiling it.
/// </summary>
internal static class RoomRights
{
    /// <summary>A master who hasn't written his heartbeat for so long can be replaced.</summary>
    internal const double Silence = 2;

    private const double LastSteps = 3;
    private const double LateScores = 3;
    private const double RunsOut = 1;

    // The members' clocks differ a little from the room's.
    private const double Slack = 0.5;

    internal static bool WriteRoom(Room room, int by, IReadOnlyDictionary<string, Value> changes) =>
        by == room.Master || changes.Keys.All(static key => key == RoomKeys.Reset) && Starts(room) && !HasLevel(room);

    internal static bool WritePlayer(Room room, int by, int whose, IReadOnlyDictionary<string, Value> changes) =>
        changes.Keys.All(key => by == whose ? OwnKey(room, key) : key switch
        {
            RoomKeys.Seat => Starts(room),
            RoomKeys.Playing or RoomKeys.Complete => SinceEnd(room) >= -RunsOut - Slack,
            _ => false,
        });

    internal static bool SetDoor(Room room, int by, bool opens) =>
        by == room.Master || !opens && (Starts(room) || !HasHeartbeat(room));

    internal static bool MakeMaster(Room room, int by, int whom) =>
        by == room.Master || whom == by && (!HasHeartbeat(room) || by == room.After(room.Master) && room.SinceHeartbeat >= Silence);

    private static bool OwnKey(Room room, string key) => key != RoomKeys.Score || SinceEnd(room) is null or <= LateScores + Slack;

    private static bool Starts(Room room) => room.Properties.Double(RoomKeys.Start) is > 0 and var start && room.Now >= start - LastSteps - Slack;

    private static double? SinceEnd(Room room) => room.Properties.Double(RoomKeys.End) is > 0 and var end ? room.Now - end : null;

    private static bool HasHeartbeat(Room room) => room.Properties.ContainsKey(RoomKeys.Heartbeat);

    private static bool HasLevel(Room room) =>
        room.Properties.ContainsKey(RoomKeys.Level) && room.Properties.ContainsKey(RoomKeys.Length) && room.Properties.ContainsKey(RoomKeys.Seed);
}
