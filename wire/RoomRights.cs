namespace Wire;

/// <summary>
/// The rules that decide which member may change which properties of a room. They let the members replace a master that no longer responds, and
/// prevent changes that would disturb the others.
/// </summary>
internal static class RoomRights
{
    /// <summary>Seconds without a heartbeat after which the master can be replaced.</summary>
    internal const double HeartbeatTimeout = 2;

    // The race counts as starting from so many seconds before its start.
    private const double PreparationBeforeStart = 3;

    // Players can still report their scores for so many seconds after the end of the race.
    private const double LateScoresAfterEnd = 3;

    // The results of all players can be written from so many seconds before the end of the race.
    private const double ResultsBeforeEnd = 1;

    // Added to all these times, because the players' clocks differ a little from the room's clock.
    private const double Tolerance = 0.5;

    internal static bool CanWriteRoom(Room room, int sender, IReadOnlyDictionary<string, Value> changes) =>
        sender == room.Master
        || changes.Keys.All(static key => key == RoomKeys.Dissolved) && IsStarting(room) && !HasLevel(room); // the master has failed to choose a level

    internal static bool CanWritePlayer(Room room, int sender, int player, IReadOnlyDictionary<string, Value> changes) =>
        changes.Keys.All(key => sender == player ? CanWriteOwnKey(room, key) : key switch
        {
            RoomKeys.Seat => IsStarting(room),
            RoomKeys.Playing or RoomKeys.Complete => SecondsSinceEnd(room) >= -ResultsBeforeEnd - Tolerance,
            _ => false,
        });

    internal static bool CanSetDoor(Room room, int sender, bool opens) =>
        sender == room.Master || !opens && (IsStarting(room) || !HasHeartbeat(room));

    // Without a heartbeat property any member can take over. Otherwise only the member after the master can, when the heartbeat has stopped.
    internal static bool CanMakeMaster(Room room, int sender, int player)
    {
        if (sender == room.Master) return true;
        if (player != sender) return false;
        return !HasHeartbeat(room) || sender == room.GetNextMember(room.Master) && room.SecondsSinceHeartbeat >= HeartbeatTimeout;
    }

    private static bool CanWriteOwnKey(Room room, string key) => key != RoomKeys.Score || SecondsSinceEnd(room) is null or <= LateScoresAfterEnd + Tolerance;

    private static bool IsStarting(Room room) => room.Properties.GetDouble(RoomKeys.Start) is > 0 and var start && room.Now >= start - PreparationBeforeStart - Tolerance;

    private static double? SecondsSinceEnd(Room room) => room.Properties.GetDouble(RoomKeys.End) is > 0 and var end ? room.Now - end : null;

    private static bool HasHeartbeat(Room room) => room.Properties.ContainsKey(RoomKeys.Heartbeat);

    private static bool HasLevel(Room room) =>
        room.Properties.ContainsKey(RoomKeys.Level) && room.Properties.ContainsKey(RoomKeys.Duration) && room.Properties.ContainsKey(RoomKeys.Seed);
}
