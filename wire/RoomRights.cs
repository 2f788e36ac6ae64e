namespace Wire;

/// <summary>
/// The rules that decide which member may change which properties of a room. They let the members replace a master that no longer responds, and
/// prevent changes that would disturb the others.
/// </summary>
internal static class RoomRights
{
    /// <summary>Seconds without a heartbeat after which the master can be replaced.</summary>
    internal const double HeartbeatTimeoutSeconds = 2;

    // A race counts as starting from this time before its start.
    private const double StartPhaseSeconds = 3;

    // Players can still report their scores during this time after the end of a race.
    private const double LateScoreSecondsAfterEnd = 3;

    // From this time before the end of a race, any member can report that other members have finished.
    private const double ResultSecondsBeforeEnd = 1;

    // Extends the start phase and both limits at the end of a race, because the players' clocks differ a little from the room's clock.
    private const double ClockToleranceSeconds = 0.5;

    internal static bool CanSetRoomProperties(Room room, int senderNumber, IReadOnlyDictionary<string, Value> changes) =>
        senderNumber == room.MasterNumber
        // Any member can dissolve the room if the master has failed to choose a level.
        || changes.Keys.All(static key => key == RoomPropertyKeys.IsDissolved) && IsStarting(room) && !HasChosenLevel(room);

    internal static bool CanSetPlayerProperties(Room room, int senderNumber, int playerNumber, IReadOnlyDictionary<string, Value> changes) =>
        changes.Keys.All(key => senderNumber == playerNumber ? CanSetOwnProperty(room, key) : key switch
        {
            RoomPropertyKeys.SeatNumber => IsStarting(room),
            RoomPropertyKeys.IsPlaying or RoomPropertyKeys.IsComplete => GetSecondsSinceEnd(room) >= -ResultSecondsBeforeEnd - ClockToleranceSeconds,
            _ => false,
        });

    internal static bool CanSetOpenAndVisible(Room room, int senderNumber, bool opensOrShows) =>
        senderNumber == room.MasterNumber || !opensOrShows && (IsStarting(room) || !HasHeartbeat(room));

    // The master can choose the next master. Other members can only choose themselves: each of them if the room has no heartbeat, otherwise only the member
    // after the master, if the master's heartbeat has stopped.
    internal static bool CanMakeMaster(Room room, int senderNumber, int playerNumber)
    {
        if (senderNumber == room.MasterNumber) return true;
        if (playerNumber != senderNumber) return false;
        return !HasHeartbeat(room) || senderNumber == room.GetNextMemberNumber(room.MasterNumber) && room.SecondsSinceHeartbeat >= HeartbeatTimeoutSeconds;
    }

    private static bool CanSetOwnProperty(Room room, string propertyKey) =>
        propertyKey != RoomPropertyKeys.Score || GetSecondsSinceEnd(room) is null or <= LateScoreSecondsAfterEnd + ClockToleranceSeconds;

    private static bool IsStarting(Room room) =>
        room.Properties.GetDouble(RoomPropertyKeys.StartTime) is > 0 and var startTime
        && room.SecondsNow >= startTime - StartPhaseSeconds - ClockToleranceSeconds;

    private static double? GetSecondsSinceEnd(Room room) =>
        room.Properties.GetDouble(RoomPropertyKeys.EndTime) is > 0 and var endTime ? room.SecondsNow - endTime : null;

    private static bool HasHeartbeat(Room room) => room.Properties.ContainsKey(RoomPropertyKeys.HeartbeatTime);

    private static bool HasChosenLevel(Room room) =>
        room.Properties.ContainsKey(RoomPropertyKeys.Level)
        && room.Properties.ContainsKey(RoomPropertyKeys.Duration)
        && room.Properties.ContainsKey(RoomPropertyKeys.Seed);
}
