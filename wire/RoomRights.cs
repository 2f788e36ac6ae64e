namespace Wire;

/// <summary>
/// The rules for who may change what in a room. They are few, because all players run the same program. They allow the members to repair
/// a room whose master is gone, and prevent everything else that would disturb the others.
/// </summary>
internal static class RoomRights
{
    /// <summary>Seconds without a heartbeat after which the master can be replaced.</summary>
    internal const double HeartbeatTimeout = 2;

    // All in seconds.
    private const double PreparationBeforeStart = 3;
    private const double LateScoresAfterEnd = 3;
    private const double ResultsBeforeEnd = 1;

    // The players' clocks differ a little from the room's.
    private const double Tolerance = 0.5;

    internal static bool CanWriteRoom(Room room, int sender, IReadOnlyDictionary<string, Value> changes) =>
        sender == room.Master || changes.Keys.All(static key => key == RoomKeys.Dissolved) && IsStarting(room) && !HasLevel(room);

    internal static bool CanWritePlayer(Room room, int sender, int player, IReadOnlyDictionary<string, Value> changes) =>
        changes.Keys.All(key => sender == player ? CanWriteOwnKey(room, key) : key switch
        {
            RoomKeys.Seat => IsStarting(room),
            RoomKeys.Playing or RoomKeys.Complete => SecondsSinceEnd(room) >= -ResultsBeforeEnd - Tolerance,
            _ => false,
        });

    internal static bool CanSetDoor(Room room, int sender, bool opens) =>
        sender == room.Master || !opens && (IsStarting(room) || !HasHeartbeat(room));

    internal static bool CanMakeMaster(Room room, int sender, int player) =>
        sender == room.Master || player == sender && (!HasHeartbeat(room) || sender == room.GetNextMember(room.Master) && room.SecondsSinceHeartbeat >= HeartbeatTimeout);

    private static bool CanWriteOwnKey(Room room, string key) => key != RoomKeys.Score || SecondsSinceEnd(room) is null or <= LateScoresAfterEnd + Tolerance;

    private static bool IsStarting(Room room) => room.Properties.GetDouble(RoomKeys.Start) is > 0 and var start && room.Now >= start - PreparationBeforeStart - Tolerance;

    private static double? SecondsSinceEnd(Room room) => room.Properties.GetDouble(RoomKeys.End) is > 0 and var end ? room.Now - end : null;

    private static bool HasHeartbeat(Room room) => room.Properties.ContainsKey(RoomKeys.Heartbeat);

    private static bool HasLevel(Room room) =>
        room.Properties.ContainsKey(RoomKeys.Level) && room.Properties.ContainsKey(RoomKeys.Duration) && room.Properties.ContainsKey(RoomKeys.Seed);
}
