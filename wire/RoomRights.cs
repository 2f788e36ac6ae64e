namespace Wire;

/// <summary>
/// The rules that decide which member may change which properties of a room. They let the members replace a master that no longer responds, and
/// prevent changes that would disturb the others.
/// </summary>
internal static class RoomRights
{
    /// <summary>Seconds without a heartbeat after which the master can be replaced.</summary>
    internal const double HeartbeatTimeoutSeconds = 2;

    // The race counts as starting from so many seconds before its start.
    private const double StartPhaseSeconds = 3;

    // Players can still report their scores for so many seconds after the end of the race.
    private const double LateScoreSecondsAfterEnd = 3;

    // The results of all players can be written from so many seconds before the end of the race.
    private const double ResultSecondsBeforeEnd = 1;

    // Added to all these times, because the players' clocks differ a little from the room's clock.
    private const double ClockToleranceSeconds = 0.5;

    internal static bool CanSetRoomProperties(Room room, int senderNumber, IReadOnlyDictionary<string, Value> changes) =>
        senderNumber == room.MasterNumber
        || changes.Keys.All(static key => key == RoomPropertyKeys.Dissolved) && IsStarting(room) && !HasLevel(room); // the master has failed to choose a level

    internal static bool CanSetPlayerProperties(Room room, int senderNumber, int playerNumber, IReadOnlyDictionary<string, Value> changes) =>
        changes.Keys.All(key => senderNumber == playerNumber ? CanSetOwnProperty(room, key) : key switch
        {
            RoomPropertyKeys.SeatNumber => IsStarting(room),
            RoomPropertyKeys.Playing or RoomPropertyKeys.Complete => GetSecondsSinceEnd(room) >= -ResultSecondsBeforeEnd - ClockToleranceSeconds,
            _ => false,
        });

    internal static bool CanSetOpenAndVisible(Room room, int senderNumber, bool opens) =>
        senderNumber == room.MasterNumber || !opens && (IsStarting(room) || !HasHeartbeat(room));

    // Without a heartbeat property any member can take over. Otherwise only the member after the master can, when the heartbeat has stopped.
    internal static bool CanMakeMaster(Room room, int senderNumber, int playerNumber)
    {
        if (senderNumber == room.MasterNumber) return true;
        if (playerNumber != senderNumber) return false;
        return !HasHeartbeat(room) || senderNumber == room.GetNextMemberNumber(room.MasterNumber) && room.SecondsSinceHeartbeat >= HeartbeatTimeoutSeconds;
    }

    private static bool CanSetOwnProperty(Room room, string key) => key != RoomPropertyKeys.Score || GetSecondsSinceEnd(room) is null or <= LateScoreSecondsAfterEnd + ClockToleranceSeconds;

    private static bool IsStarting(Room room) => room.Properties.GetDouble(RoomPropertyKeys.StartTime) is > 0 and var startTime && room.Now >= startTime - StartPhaseSeconds - ClockToleranceSeconds;

    private static double? GetSecondsSinceEnd(Room room) => room.Properties.GetDouble(RoomPropertyKeys.EndTime) is > 0 and var endTime ? room.Now - endTime : null;

    private static bool HasHeartbeat(Room room) => room.Properties.ContainsKey(RoomPropertyKeys.HeartbeatTime);

    private static bool HasLevel(Room room) =>
        room.Properties.ContainsKey(RoomPropertyKeys.Level) && room.Properties.ContainsKey(RoomPropertyKeys.Duration) && room.Properties.ContainsKey(RoomPropertyKeys.Seed);
}
