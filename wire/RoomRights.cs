namespace Wire;

/// <summary>
/// Decides which member may change which properties of a room. Members can replace a master that no longer responds, but can't disturb the others.
/// </summary>
internal static class RoomRights
{
    /// <summary>Seconds without a heartbeat after which the master can be replaced.</summary>
    internal const double HeartbeatTimeoutSeconds = 2;

    // How long before the start of a race its start phase begins.
    private const double StartPhaseSeconds = 3;

    // How long after the end of a race players can still report their scores.
    private const double LateScoreSecondsAfterRaceEnd = 3;

    // How long before the end of a race any member can begin to report that other members have finished.
    private const double FinishReportSecondsBeforeRaceEnd = 1;

    // Tolerance for the players' clocks, which differ a little from the room's clock.
    private const double ClockToleranceSeconds = 0.5;

    internal static bool CanSetRoomProperties(Room room, int senderNumber, IReadOnlyDictionary<string, Value> changes) =>
        senderNumber == room.MasterPlayerNumber
        // Any member can dissolve the room if the master has failed to choose a level.
        || changes.Keys.All(static key => key == RoomPropertyKeys.IsDissolved) && IsRaceStarting(room) && !HasChosenLevel(room);

    internal static bool CanSetPlayerProperties(Room room, int senderNumber, int playerNumber, IReadOnlyDictionary<string, Value> changes) =>
        changes.Keys.All(key => senderNumber == playerNumber ? CanSetOwnProperty(room, key) : key switch
        {
            RoomPropertyKeys.SeatNumber => IsRaceStarting(room),
            RoomPropertyKeys.IsPlaying or RoomPropertyKeys.HasFinished => GetSecondsSinceRaceEnd(room) >= -FinishReportSecondsBeforeRaceEnd - ClockToleranceSeconds,
            _ => false,
        });

    internal static bool CanSetRoomAccess(Room room, int senderNumber, bool opensOrShows) =>
        senderNumber == room.MasterPlayerNumber || !opensOrShows && (IsRaceStarting(room) || !HasHeartbeat(room));

    // The master can choose the next master. Other members can only make themselves master: the next member if the master's heartbeat has stopped,
    // and any member if the room has never had a heartbeat.
    internal static bool CanMakeMaster(Room room, int senderNumber, int playerNumber)
    {
        if (senderNumber == room.MasterPlayerNumber) return true;
        if (playerNumber != senderNumber) return false;
        return !HasHeartbeat(room)
            || senderNumber == room.GetNextMemberNumber(room.MasterPlayerNumber) && room.SecondsSinceHeartbeat >= HeartbeatTimeoutSeconds;
    }

    private static bool CanSetOwnProperty(Room room, string propertyKey) =>
        propertyKey != RoomPropertyKeys.Score || GetSecondsSinceRaceEnd(room) is null or <= LateScoreSecondsAfterRaceEnd + ClockToleranceSeconds;

    private static bool IsRaceStarting(Room room) =>
        room.Properties.GetDouble(RoomPropertyKeys.StartTime) is > 0 and var startTime
        && room.SharedClockTime >= startTime - StartPhaseSeconds - ClockToleranceSeconds;

    private static double? GetSecondsSinceRaceEnd(Room room) =>
        room.Properties.GetDouble(RoomPropertyKeys.EndTime) is > 0 and var endTime ? room.SharedClockTime - endTime : null;

    private static bool HasHeartbeat(Room room) => room.Properties.ContainsKey(RoomPropertyKeys.HeartbeatTime);

    private static bool HasChosenLevel(Room room) =>
        room.Properties.ContainsKey(RoomPropertyKeys.Level)
        && room.Properties.ContainsKey(RoomPropertyKeys.RaceDuration)
        && room.Properties.ContainsKey(RoomPropertyKeys.StreetSeed);
}
