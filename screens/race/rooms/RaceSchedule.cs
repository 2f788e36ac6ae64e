using Engine;
using Wire;

namespace Game;

/// <summary>
/// Time settings of a race room. Remote settings can change them. The master is the player whose game sets the start and the end of the race.
/// </summary>
/// <param name="HeartbeatIntervalSeconds">The time between two heartbeats of the master.</param>
/// <param name="HeartbeatTimeoutSeconds">The time without a heartbeat of the master after which another player becomes the master.</param>
/// <param name="EightSeatRoomWaitSeconds">The waiting time before the start in a room with eight seats.</param>
/// <param name="FourSeatRoomWaitSeconds">The waiting time before the start in a room with four seats.</param>
internal sealed record RoomTimeSettings(
    int HeartbeatIntervalSeconds = 1, int HeartbeatTimeoutSeconds = 2, int EightSeatRoomWaitSeconds = 25, int FourSeatRoomWaitSeconds = 20)
{
    public const int TwoSeatRoomWaitSeconds = 20;

    public int GetStartDelaySeconds(int seatCount) => seatCount switch
    {
        8 => EightSeatRoomWaitSeconds,
        4 => FourSeatRoomWaitSeconds,
        _ => TwoSeatRoomWaitSeconds,
    };
}

/// <summary>An event in a race room.</summary>
internal enum RaceScheduleEvent
{
    None,
    RaceStarted,

    /// <summary>The player has been alone in the room for too long.</summary>
    NoOpponents,

    /// <summary>The player can't take part, because the race is over already or the room has no valid level.</summary>
    MissedStart,
}

/// <summary>
/// Synchronises the start and the end of the race for all players in a room. One player, the master, sets both times. They are stored in the room, so
/// that another player can become the master at any time.
/// </summary>
internal sealed class RaceSchedule(RaceRoomClient room, RoomTimeSettings timeSettings)
{
    private const double FullRoomStartDelaySeconds = 5, MinShortenableWaitSeconds = 7, EarlyStartSeconds = 1;
    private const double RoomClosingSecondsBeforeStart = 5, RacerSelectionSecondsBeforeStart = 3;
    private const double MaxSecondsAloneInRoom = 20, StartDelaySecondsWhenAlone = 25;
    private const double SmallRoomOpenToAllLeaguesDelaySeconds = 10, LargeRoomOpenToAllLeaguesDelaySeconds = 15;

    private double roomCreationTime, lastHeartbeatSentTime, lastHeartbeatReceivedTime, aloneStartTime, endTimeStoredInRoom;
    private int raceDurationSeconds = room.GetRaceDurationSeconds();
    private bool mustRescheduleStart, isOpenToAllLeagues, isRoomDissolved;

    /// <summary>When the race starts, on the clock that all players share. 0 if this isn't known yet.</summary>
    public double StartTime { get; private set; }

    public double EndTime => StartTime > 0 ? StartTime + raceDurationSeconds : 0;

    public bool HasRaceStarted { get; private set; }

    public double SecondsUntilStart => StartTime > 0 ? Math.Max(0, StartTime - room.SharedClockTime) : 0;
    public double SecondsUntilEnd => EndTime > 0 ? Math.Max(0, EndTime - room.SharedClockTime) : 0;

    /// <summary>Whether the race starts so soon that the player shouldn't leave any more.</summary>
    public bool IsStartImminent => StartTime > 0 && HasOtherPlayers && SecondsUntilStart <= RoomClosingSecondsBeforeStart;

    public bool IsStartDue => StartTime > 0 && room.SharedClockTime + EarlyStartSeconds >= StartTime;

    public bool IsRaceOver => EndTime > 0 && IsRaceOverAt(room.SharedClockTime);

    /// <summary>The time at which the racers are determined: all players who are then in the room take part in the race.</summary>
    public double RacerSelectionTime => StartTime - RacerSelectionSecondsBeforeStart;

    public bool IsRacerSelectionDue => StartTime > 0 && HasOtherPlayers && room.SharedClockTime >= RacerSelectionTime;

    private bool HasOtherPlayers => room.Players.Count > 1;

    /// <summary>Whether the race is over at the given time of the shared clock.</summary>
    public bool IsRaceOverAt(double time) => time + EarlyStartSeconds > EndTime;

    // ---- Events of the room

    public void OnRoomJoined()
    {
        StartTime = room.GetTimeProperty(RoomPropertyKeys.RaceStartTime);
        endTimeStoredInRoom = room.GetTimeProperty(RoomPropertyKeys.RaceEndTime);
        roomCreationTime = room.GetTimeProperty(RoomPropertyKeys.RoomCreationTime);
        raceDurationSeconds = room.GetRaceDurationSeconds();
        lastHeartbeatReceivedTime = aloneStartTime = room.SharedClockTime;
        isOpenToAllLeagues = room.RoomProperties.GetInt(RoomPropertyKeys.IsOpenToAllLeagues) == 1;
    }

    public void OnRoomPropertiesChanged(IReadOnlyDictionary<string, Value> changedProperties)
    {
        if (changedProperties.ContainsKey(RoomPropertyKeys.RaceStartTime)) StartTime = room.GetTimeProperty(RoomPropertyKeys.RaceStartTime);
        if (changedProperties.ContainsKey(RoomPropertyKeys.RaceEndTime)) endTimeStoredInRoom = room.GetTimeProperty(RoomPropertyKeys.RaceEndTime);
        if (changedProperties.ContainsKey(RoomPropertyKeys.RoomCreationTime))
            roomCreationTime = room.GetTimeProperty(RoomPropertyKeys.RoomCreationTime);
        if (changedProperties.ContainsKey(RoomPropertyKeys.RaceDurationSeconds)) raceDurationSeconds = room.GetRaceDurationSeconds();
        if (changedProperties.ContainsKey(RoomPropertyKeys.MasterHeartbeatTime)) lastHeartbeatReceivedTime = room.SharedClockTime;
    }

    /// <summary>
    /// Called when the room has a new master. All other games then read the start time from the room again, because the room may have rejected
    /// a change by the old master.
    /// </summary>
    public void OnMasterChanged()
    {
        lastHeartbeatReceivedTime = lastHeartbeatSentTime = room.SharedClockTime; // gives the new master time for the first heartbeat
        if (!HasRaceStarted && !room.IsLocalPlayerMaster) StartTime = room.GetTimeProperty(RoomPropertyKeys.RaceStartTime);
    }

    /// <summary>
    /// Called when another player has left. If nobody else is left before the start, the room is opened again and the waiting time begins anew.
    /// </summary>
    public void OnPlayerLeft()
    {
        if (HasRaceStarted || HasOtherPlayers) return;
        aloneStartTime = room.SharedClockTime;
        mustRescheduleStart = true;
        StartTime = 0;
        room.SetRoomProperties((RoomPropertyKeys.RaceStartTime, room.SharedClockTime + StartDelaySecondsWhenAlone));
        OpenRoomForNewPlayers();
    }

    // ---- Each frame

    /// <summary>Sends heartbeats and sets the start time if the player is the master. Returns the event that is due now.</summary>
    public RaceScheduleEvent UpdateAndGetDueEvent()
    {
        double currentTime = room.SharedClockTime;
        if (HasRaceStarted || currentTime <= 0) return RaceScheduleEvent.None;

        if (room.IsLocalPlayerMaster)
        {
            if (roomCreationTime <= 0) InitializeRoomTimes();
            if (currentTime - lastHeartbeatSentTime > timeSettings.HeartbeatIntervalSeconds) SendHeartbeat(currentTime);
            if (!isOpenToAllLeagues && currentTime - roomCreationTime > OpenToAllLeaguesDelaySeconds) OpenRoomToAllLeagues();
            if (HasOtherPlayers) UpdateRaceTimes();
            else if (currentTime - aloneStartTime > MaxSecondsAloneInRoom) return RaceScheduleEvent.NoOpponents;
        }
        else if (currentTime - lastHeartbeatReceivedTime >= timeSettings.HeartbeatTimeoutSeconds) BecomeRoomMasterIfNext();
        return GetDueEvent(currentTime);
    }

    // Replaces a master who sends no heartbeats. Only the game of the next player does this, so that there is one new master.
    private void BecomeRoomMasterIfNext()
    {
        if (room.GetNextPlayer(room.Master) is { IsLocal: true } player) room.MakeMaster(player);
    }

    /// <summary>Stores the creation time of the room, and sends the first heartbeat. Only the master calls this.</summary>
    public void InitializeRoomTimes()
    {
        double currentTime = room.SharedClockTime;
        roomCreationTime = aloneStartTime = currentTime;
        StartTime = 0;
        isOpenToAllLeagues = false;
        room.SetRoomProperties((RoomPropertyKeys.RoomCreationTime, currentTime));
        SendHeartbeat(currentTime);
    }

    private void SendHeartbeat(double currentTime)
    {
        lastHeartbeatSentTime = currentTime;
        room.SetRoomProperties((RoomPropertyKeys.MasterHeartbeatTime, currentTime));
    }

    /// <summary>Sets the start and the end of the race, and closes the room shortly before the start. Only the master calls this.</summary>
    internal void UpdateRaceTimes()
    {
        if (StartTime <= 0 || mustRescheduleStart) ScheduleNormalStart();
        else ScheduleEarlierStartIfFull();
        mustRescheduleStart = false;

        if (SecondsUntilStart <= RoomClosingSecondsBeforeStart) CloseRoomForNewPlayers();
        // The end can change after the start has been set, because the duration of the race may become known later.
        if (endTimeStoredInRoom == EndTime) return;
        endTimeStoredInRoom = EndTime;
        room.SetRoomProperties((RoomPropertyKeys.RaceEndTime, EndTime));
    }

    internal void ScheduleEarlierStartIfFull()
    {
        bool isRoomFull = room.Players.Count == room.MaxPlayerCount;
        if (isRoomFull && SecondsUntilStart >= MinShortenableWaitSeconds) ScheduleStart(FullRoomStartDelaySeconds);
    }

    /// <summary>Schedules the start of the race after the usual waiting time, which depends on the number of seats in the room.</summary>
    internal void ScheduleNormalStart() => ScheduleStart(Math.Max(FullRoomStartDelaySeconds, NormalStartDelaySeconds));

    private void ScheduleStart(double delaySeconds)
    {
        StartTime = room.SharedClockTime + delaySeconds;
        endTimeStoredInRoom = EndTime;
        room.SetRoomProperties((RoomPropertyKeys.RaceStartTime, StartTime), (RoomPropertyKeys.RaceEndTime, EndTime));
    }

    internal void OpenRoomForNewPlayers()
    {
        room.SetRoomVisible(true);
        room.SetRoomOpen(true);
    }

    internal void CloseRoomForNewPlayers()
    {
        if (room.IsRoomVisible) room.SetRoomVisible(false);
        if (room.IsRoomOpen) room.SetRoomOpen(false);
    }

    internal double OpenToAllLeaguesDelaySeconds => room.MaxPlayerCount == 8 ? LargeRoomOpenToAllLeaguesDelaySeconds : SmallRoomOpenToAllLeaguesDelaySeconds;
    internal double NormalStartDelaySeconds => timeSettings.GetStartDelaySeconds(room.MaxPlayerCount);

    /// <summary>Lets players of all leagues find the room.</summary>
    internal void OpenRoomToAllLeagues()
    {
        isOpenToAllLeagues = true;
        room.SetRoomProperties((RoomPropertyKeys.IsOpenToAllLeagues, 1));
    }

    private RaceScheduleEvent GetDueEvent(double currentTime)
    {
        if (!IsRacerSelectionDue) return RaceScheduleEvent.None;
        if (!room.HasRaceData())
        {
            // Dissolve a room without a valid level, because each player would run a different race.
            if (!isRoomDissolved) room.SetRoomProperties((RoomPropertyKeys.RoomDissolution, 1));
            isRoomDissolved = true;
            return currentTime < StartTime ? RaceScheduleEvent.None : RaceScheduleEvent.MissedStart;
        }
        if (!IsStartDue) return RaceScheduleEvent.None;
        if (IsRaceOver) return RaceScheduleEvent.MissedStart;
        if (room.IsRoomOpen)
        {
            room.SetRoomOpen(false);
            return RaceScheduleEvent.None;
        }
        HasRaceStarted = true;
        return RaceScheduleEvent.RaceStarted;
    }
}
