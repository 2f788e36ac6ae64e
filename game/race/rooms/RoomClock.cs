using Engine;
using Wire;

namespace Game;

/// <summary>Times of a race room, in seconds. Remote settings can change them.</summary>
/// <param name="HeartbeatIntervalSeconds">The time between two heartbeats of the master.</param>
/// <param name="HeartbeatTimeoutSeconds">The time without a heartbeat after which another player becomes the master.</param>
/// <param name="EightSeatWaitSeconds">The waiting time before the start in a room with eight seats.</param>
/// <param name="FourSeatWaitSeconds">The waiting time before the start in a room with four seats.</param>
internal sealed record RoomTimes(int HeartbeatIntervalSeconds = 1, int HeartbeatTimeoutSeconds = 2, int EightSeatWaitSeconds = 25, int FourSeatWaitSeconds = 20)
{
    public const int TwoSeatWaitSeconds = 20;

    public int GetWaitSeconds(int seatCount) => seatCount switch { 8 => EightSeatWaitSeconds, 4 => FourSeatWaitSeconds, _ => TwoSeatWaitSeconds };
}

/// <summary>What has happened in a race room.</summary>
internal enum RoomEvent
{
    None,
    RaceStarted,

    /// <summary>The player has been alone in the room for too long.</summary>
    NoOpponents,

    /// <summary>The player can't take part: the race is over already, or the room has no valid level.</summary>
    MissedStart,
}

/// <summary>
/// Makes the games of all players in a room start and end the race at the same time, measured by a clock that they share. The game of one
/// player, the master, sets these times. They are stored in the room, so that another player can become the master at any time.
/// </summary>
internal sealed class RoomClock(RaceRoomClient room, RoomTimes times)
{
    private const double FullRoomStartDelaySeconds = 5, MinShortenableWaitSeconds = 7, EarlyStartSeconds = 1;
    private const double RoomClosingSecondsBeforeStart = 5, RacerSelectionSecondsBeforeStart = 3;
    private const double MaxSecondsAlone = 20, StartDelaySecondsWhenAlone = 25, SmallRoomOpenToAllDelaySeconds = 10, LargeRoomOpenToAllDelaySeconds = 15;

    private double roomCreationTime, lastHeartbeatSentTime, lastHeartbeatReceivedTime, aloneSinceTime, storedEndTime;
    private int raceDurationSeconds = room.GetRaceDurationSeconds();
    private bool mustRescheduleStart, isOpenToAllLeagues, isRoomDissolved;

    /// <summary>The time at which the race starts, or 0 if it isn't known yet.</summary>
    public double StartTime { get; private set; }

    public double EndTime => StartTime > 0 ? StartTime + raceDurationSeconds : 0;

    public bool HasRaceStarted { get; private set; }

    public double SecondsUntilStart => StartTime > 0 ? Math.Max(0, StartTime - room.SharedTime) : 0;
    public double SecondsUntilEnd => EndTime > 0 ? Math.Max(0, EndTime - room.SharedTime) : 0;

    /// <summary>Whether the race starts so soon that the player shouldn't leave any more.</summary>
    public bool IsStartImminent => StartTime > 0 && HasOtherPlayers && SecondsUntilStart <= RoomClosingSecondsBeforeStart;

    public bool IsStartDue => StartTime > 0 && room.SharedTime + EarlyStartSeconds >= StartTime;

    public bool IsRaceOver => EndTime > 0 && room.SharedTime + EarlyStartSeconds > EndTime;

    /// <summary>The time that decides who takes part in the race: everybody who is in the room at this time.</summary>
    public double RacerSelectionTime => StartTime - RacerSelectionSecondsBeforeStart;

    public bool IsRacerSelectionDue => StartTime > 0 && HasOtherPlayers && room.SharedTime >= RacerSelectionTime;

    private bool HasOtherPlayers => room.Players.Count > 1;

    // ---- Events of the room

    public void OnRoomJoined()
    {
        StartTime = room.GetTimeProperty(RoomPropertyKeys.StartTime);
        storedEndTime = room.GetTimeProperty(RoomPropertyKeys.EndTime);
        roomCreationTime = room.GetTimeProperty(RoomPropertyKeys.CreationTime);
        raceDurationSeconds = room.GetRaceDurationSeconds();
        lastHeartbeatReceivedTime = aloneSinceTime = room.SharedTime;
        isOpenToAllLeagues = room.RoomProperties.GetInt(RoomPropertyKeys.OpenToAllLeagues) == 1;
    }

    public void OnRoomPropertiesChanged(IReadOnlyDictionary<string, Value> changedProperties)
    {
        if (changedProperties.ContainsKey(RoomPropertyKeys.StartTime)) StartTime = room.GetTimeProperty(RoomPropertyKeys.StartTime);
        if (changedProperties.ContainsKey(RoomPropertyKeys.EndTime)) storedEndTime = room.GetTimeProperty(RoomPropertyKeys.EndTime);
        if (changedProperties.ContainsKey(RoomPropertyKeys.CreationTime)) roomCreationTime = room.GetTimeProperty(RoomPropertyKeys.CreationTime);
        if (changedProperties.ContainsKey(RoomPropertyKeys.Duration)) raceDurationSeconds = room.GetRaceDurationSeconds();
        if (changedProperties.ContainsKey(RoomPropertyKeys.HeartbeatTime)) lastHeartbeatReceivedTime = room.SharedTime;
    }

    /// <summary>
    /// Called when the room has a new master. If the player was the master until now, the room may have rejected the last start time that his game
    /// has set. So his game returns to the start time in the room, which the others use too.
    /// </summary>
    public void OnMasterChanged()
    {
        lastHeartbeatReceivedTime = lastHeartbeatSentTime = room.SharedTime; // gives the new master time for the first heartbeat
        if (!HasRaceStarted && !room.IsLocalPlayerMaster) StartTime = room.GetTimeProperty(RoomPropertyKeys.StartTime);
    }

    /// <summary>
    /// Called when another player has left. If this player is now alone before the start, the waiting time begins again. The room is opened
    /// at once, because the player who has left may return in a moment.
    /// </summary>
    public void OnPlayerLeft()
    {
        if (HasRaceStarted || HasOtherPlayers) return;
        aloneSinceTime = room.SharedTime;
        mustRescheduleStart = true;
        StartTime = 0;
        room.SetRoomProperties((RoomPropertyKeys.StartTime, room.SharedTime + StartDelaySecondsWhenAlone));
        AllowJoining();
    }

    // ---- Each frame

    /// <summary>Does the work of the master if the player is the master, and returns what has happened in the room.</summary>
    public RoomEvent UpdateAndGetDueEvent()
    {
        double currentTime = room.SharedTime;
        if (HasRaceStarted || currentTime <= 0) return RoomEvent.None;

        if (room.IsLocalPlayerMaster)
        {
            if (roomCreationTime <= 0) InitializeRoom();
            if (currentTime - lastHeartbeatSentTime > times.HeartbeatIntervalSeconds) SendHeartbeat(currentTime);
            if (!isOpenToAllLeagues && currentTime - roomCreationTime > OpenToAllDelaySeconds) OpenToAllLeagues();
            if (HasOtherPlayers) UpdateRaceTimes();
            else if (currentTime - aloneSinceTime > MaxSecondsAlone) return RoomEvent.NoOpponents;
        }
        else if (currentTime - lastHeartbeatReceivedTime >= times.HeartbeatTimeoutSeconds) BecomeMasterIfNext();
        return GetDueEvent(currentTime);
    }

    // Makes the player the master if he is the next one in the order of the players. The games of all others do nothing.
    private void BecomeMasterIfNext()
    {
        if (room.GetNextPlayer(room.Master) is { IsLocal: true } player) room.MakeMaster(player);
    }

    /// <summary>
    /// Stores the creation time of the room, and sends the first heartbeat. Called by the first master, and by a player who resets a broken room.
    /// </summary>
    public void InitializeRoom()
    {
        double currentTime = room.SharedTime;
        roomCreationTime = aloneSinceTime = currentTime;
        StartTime = 0;
        isOpenToAllLeagues = false;
        room.SetRoomProperties((RoomPropertyKeys.CreationTime, currentTime));
        SendHeartbeat(currentTime);
    }

    private void SendHeartbeat(double currentTime)
    {
        lastHeartbeatSentTime = currentTime;
        room.SetRoomProperties((RoomPropertyKeys.HeartbeatTime, currentTime));
    }

    /// <summary>
    /// Sets the start and the end of the race for all players, and closes the room shortly before the start. Only the master does this.
    /// </summary>
    internal void UpdateRaceTimes()
    {
        if (StartTime <= 0 || mustRescheduleStart) ScheduleNormalStart();
        else ScheduleEarlierStartIfFull();
        mustRescheduleStart = false;

        if (SecondsUntilStart <= RoomClosingSecondsBeforeStart) StopJoining();
        // Send the end again if it has changed, because the length of the race may become known after the start has been set.
        if (storedEndTime == EndTime) return;
        storedEndTime = EndTime;
        room.SetRoomProperties((RoomPropertyKeys.EndTime, EndTime));
    }

    /// <summary>Lets the race start sooner if the room is full, because nobody else can enter.</summary>
    internal void ScheduleEarlierStartIfFull()
    {
        bool isRoomFull = room.Players.Count == room.MaxPlayerCount;
        if (isRoomFull && SecondsUntilStart >= MinShortenableWaitSeconds) ScheduleStart(FullRoomStartDelaySeconds, room.SharedTime);
    }

    /// <summary>Sets the start after the usual waiting time for a room of this size.</summary>
    internal void ScheduleNormalStart() => ScheduleStart(Math.Max(FullRoomStartDelaySeconds, times.GetWaitSeconds(room.MaxPlayerCount)), room.SharedTime);

    private void ScheduleStart(double delaySeconds, double currentTime)
    {
        StartTime = currentTime + delaySeconds;
        storedEndTime = EndTime;
        room.SetRoomProperties((RoomPropertyKeys.StartTime, StartTime), (RoomPropertyKeys.EndTime, EndTime));
    }

    internal void AllowJoining()
    {
        room.SetRoomVisible(true);
        room.SetRoomOpen(true);
    }

    internal void StopJoining()
    {
        if (room.IsRoomVisible) room.SetRoomVisible(false);
        if (room.IsRoomOpen) room.SetRoomOpen(false);
    }

    internal double OpenToAllDelaySeconds => room.MaxPlayerCount == 8 ? LargeRoomOpenToAllDelaySeconds : SmallRoomOpenToAllDelaySeconds;
    internal double NormalStartDelaySeconds => times.GetWaitSeconds(room.MaxPlayerCount);

    /// <summary>Lets players of all leagues find the room.</summary>
    internal void OpenToAllLeagues()
    {
        isOpenToAllLeagues = true;
        room.SetRoomProperties((RoomPropertyKeys.OpenToAllLeagues, 1));
    }

    private RoomEvent GetDueEvent(double currentTime)
    {
        if (!IsRacerSelectionDue) return RoomEvent.None;
        if (!room.HasRaceData())
        {
            // Dissolve the room, because without a common level each player would run a different race. There may be none
            // because the master is another program that has written invalid values.
            if (!isRoomDissolved) room.SetRoomProperties((RoomPropertyKeys.IsDissolved, 1));
            isRoomDissolved = true;
            return currentTime < StartTime ? RoomEvent.None : RoomEvent.MissedStart;
        }
        if (!IsStartDue) return RoomEvent.None;
        if (IsRaceOver) return RoomEvent.MissedStart;
        if (room.IsRoomOpen)
        {
            room.SetRoomOpen(false);
            return RoomEvent.None;
        }
        HasRaceStarted = true;
        return RoomEvent.RaceStarted;
    }
}
