namespace Wire;

/// <summary>
/// Decides which member may change which properties of a room. Members can replace a master that no longer responds, but can't disturb the others.
/// </summary>
internal static class RoomRights
{
    /// <summary>Seconds without a heartbeat after which the master can be replaced.</summary>
    internal const double HeartbeatTimeoutSeconds = 2;

    // How long before the start time the players' games begin the race.
    private const double EarlyStartSeconds = 1;

    // How long before the start of a race its start phase begins.
    private const double RaceStartPhaseSeconds = 3;

    // How long after the end of a race players can still report their scores.
    private const double LateScoreSecondsAfterRaceEnd = 3;

    // How long before the end of a race any member can begin to report that other members have finished.
    private const double FinishReportSecondsBeforeRaceEnd = 1;

    // Tolerance for the players' clocks, which differ a little from the room's clock.
    private const double ClockToleranceSeconds = 0.5;

    internal static bool CanSetRoomProperties(Room room, int requestingPlayerNumber, IReadOnlyDictionary<string, Value> changedProperties) =>
        requestingPlayerNumber == room.MasterPlayerNumber && !IsRaceRunning(room)
        // Any member can dissolve the room if the master has failed to choose a level.
        || changedProperties.Keys.All(static key => key == RoomPropertyKeys.RoomDissolution) && IsRaceStarting(room) && !HasChosenLevel(room);

    internal static bool CanSetPlayerProperties(
        Room room, int requestingPlayerNumber, int playerNumber, IReadOnlyDictionary<string, Value> changedProperties) =>
        changedProperties.Keys.All(key => requestingPlayerNumber == playerNumber ? CanSetOwnProperty(room, key) : key switch
        {
            RoomPropertyKeys.PlayerSeatNumber => IsRaceStarting(room),
            RoomPropertyKeys.IsPlayerRacing or RoomPropertyKeys.HasPlayerFinished =>
                GetSecondsSinceRaceEnd(room) >= -FinishReportSecondsBeforeRaceEnd - ClockToleranceSeconds,
            _ => false,
        });

    internal static bool CanSetRoomAccess(Room room, int requestingPlayerNumber, bool opensOrShowsRoom) =>
        requestingPlayerNumber == room.MasterPlayerNumber || !opensOrShowsRoom && (IsRaceStarting(room) || !HasHeartbeat(room));

    // The master can choose the next master. Other members can only make themselves master: the next member if the master's heartbeat has stopped,
    // and any member if the room has never had a heartbeat.
    internal static bool CanMakeMaster(Room room, int requestingPlayerNumber, int playerNumber)
    {
        if (requestingPlayerNumber == room.MasterPlayerNumber) return true;
        if (playerNumber != requestingPlayerNumber) return false;
        return !HasHeartbeat(room)
            || requestingPlayerNumber == room.GetNextMemberNumber(room.MasterPlayerNumber) && room.SecondsSinceHeartbeat >= HeartbeatTimeoutSeconds;
    }

    internal static bool CanThrowOutPlayer(Room room, int requestingPlayerNumber, int playerNumber) =>
        requestingPlayerNumber == room.MasterPlayerNumber && playerNumber != requestingPlayerNumber && !IsRaceRunning(room);

    private static bool CanSetOwnProperty(Room room, string propertyKey) =>
        propertyKey != RoomPropertyKeys.PlayerScore
            || GetSecondsSinceRaceEnd(room) is null or <= LateScoreSecondsAfterRaceEnd + ClockToleranceSeconds;

    private static bool IsRaceStarting(Room room) => HasReachedStart(room, secondsBeforeStart: RaceStartPhaseSeconds);

    // Whether the players have paid for the race and are running it. From then on, the master can't change it or remove players. Otherwise a malicious
    // master could end the race for all others and win. A master who is alone can prepare the room for new players.
    private static bool IsRaceRunning(Room room) =>
        room.Members.Count > 1 && HasHeartbeat(room) && HasChosenLevel(room) && HasReachedStart(room, secondsBeforeStart: EarlyStartSeconds);

    private static bool HasReachedStart(Room room, double secondsBeforeStart) =>
        room.Properties.GetDouble(RoomPropertyKeys.RaceStartTime) is > 0 and var startTime
        && room.SharedClockTime >= startTime - secondsBeforeStart - ClockToleranceSeconds;

    private static double? GetSecondsSinceRaceEnd(Room room) =>
        room.Properties.GetDouble(RoomPropertyKeys.RaceEndTime) is > 0 and var endTime ? room.SharedClockTime - endTime : null;

    private static bool HasHeartbeat(Room room) => room.Properties.ContainsKey(RoomPropertyKeys.MasterHeartbeatTime);

    private static bool HasChosenLevel(Room room) =>
        room.Properties.ContainsKey(RoomPropertyKeys.RaceLevelNumber)
        && room.Properties.ContainsKey(RoomPropertyKeys.RaceDurationSeconds)
        && room.Properties.ContainsKey(RoomPropertyKeys.StreetSeed);
}
