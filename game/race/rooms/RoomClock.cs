using Engine;
using Wire;

namespace Game;

/// <summary>Times of a race room, in seconds. The server can change them.</summary>
/// <param name="HeartbeatInterval">Between two heartbeats of the master.</param>
/// <param name="HeartbeatTimeout">Without a heartbeat, until another player becomes the master.</param>
/// <param name="WaitWithEightSeats">Before the start, in a room with eight seats.</param>
/// <param name="WaitWithFourSeats">Before the start, in a room with four seats.</param>
internal sealed record RoomTimes(int HeartbeatInterval = 1, int HeartbeatTimeout = 2, int WaitWithEightSeats = 25, int WaitWithFourSeats = 20)
{
    public const int WaitWithTwoSeats = 20;

    public int Wait(int size) => size switch { 8 => WaitWithEightSeats, 4 => WaitWithFourSeats, _ => WaitWithTwoSeats };
}

internal enum RoomAction
{
    None,

    /// <summary>The race starts.</summary>
    Start,

    /// <summary>Nobody else has entered the room for too long.</summary>
    Alone,

    /// <summary>The player can't take part: the race is over already, or the room has no valid level.</summary>
    Missed,
}

/// <summary>
/// Makes all players of a room start and end their race at the same time, measured by the clock that they share. One of them,
/// the master, sets these times. They are stored in the room, so that a new master can continue from there, and a player who
/// is late for a step can still do it.
/// </summary>
internal sealed class RoomClock(RaceRoomClient room, RoomTimes times)
{
    private const double FullRoomStartDelay = 5, MinSecondsToShorten = 7, ClosedSecondsBeforeStart = 5, RosterSecondsBeforeStart = 3, EarlyStartSeconds = 1;
    private const double MaxSecondsAlone = 20, SecondsToStartAfterLeave = 25, SmallRoomOpenToAllDelay = 10, LargeRoomOpenToAllDelay = 15;

    private double foundedAt, lastHeartbeatSent, lastHeartbeatReceived, aloneSince, storedEnd;
    private int length = room.Length();
    private bool mustRestartWaiting, isOpenToAll, isDissolved;

    /// <summary>The time at which the race starts, or 0 if it isn't known yet.</summary>
    public double Start { get; private set; }

    public double End => Start > 0 ? Start + length : 0;

    public bool HasStarted { get; private set; }

    public double SecondsUntilStart => Start > 0 ? Math.Max(0, Start - room.SharedTime) : 0;
    public double SecondsUntilEnd => End > 0 ? Math.Max(0, End - room.SharedTime) : 0;

    /// <summary>Whether the race starts so soon that the player shouldn't leave any more.</summary>
    public bool IsStartImminent => Start > 0 && HasOtherPlayers && SecondsUntilStart <= ClosedSecondsBeforeStart;

    public bool IsStartDue => Start > 0 && room.SharedTime + EarlyStartSeconds >= Start;

    public bool IsOver => End > 0 && room.SharedTime + EarlyStartSeconds > End;

    /// <summary>The time that decides who takes part in the race: all players who are in the room then.</summary>
    public double RosterTime => Start - RosterSecondsBeforeStart;

    public bool IsRosterDue => Start > 0 && HasOtherPlayers && room.SharedTime >= RosterTime;

    private bool HasOtherPlayers => room.Players.Count > 1;

    // ---- Events of the room

    public void OnJoined()
    {
        (Start, storedEnd) = (room.Time(RoomKeys.Start), room.Time(RoomKeys.End));
        (foundedAt, length) = (room.Time(RoomKeys.CreatedAt), room.Length());
        lastHeartbeatReceived = aloneSince = room.SharedTime;
        isOpenToAll = room.Properties.GetInt(RoomKeys.OpenToAll) == 1;
    }

    public void OnRoomChanged(IReadOnlyDictionary<string, Value> changed)
    {
        if (changed.ContainsKey(RoomKeys.Start)) Start = room.Time(RoomKeys.Start);
        if (changed.ContainsKey(RoomKeys.End)) storedEnd = room.Time(RoomKeys.End);
        if (changed.ContainsKey(RoomKeys.CreatedAt)) foundedAt = room.Time(RoomKeys.CreatedAt);
        if (changed.ContainsKey(RoomKeys.Duration)) length = room.Length();
        if (changed.ContainsKey(RoomKeys.Heartbeat)) lastHeartbeatReceived = room.SharedTime;
    }

    /// <summary>
    /// Called when the room has a new master. He gets some time for his first heartbeat before another player takes over. The
    /// former master may have set a start that the room didn't accept any more. He then returns to the one that the others know.
    /// </summary>
    public void OnMasterChanged()
    {
        lastHeartbeatReceived = lastHeartbeatSent = room.SharedTime;
        if (!HasStarted && !room.IsMaster) Start = room.Time(RoomKeys.Start);
    }

    /// <summary>
    /// Called when a player has left. If only one player is left before the start, he waits for others again. The room is opened
    /// at once, because the player who has left may return in a moment.
    /// </summary>
    public void OnPlayerLeft()
    {
        if (HasStarted || HasOtherPlayers) return;
        (aloneSince, mustRestartWaiting) = (room.SharedTime, true);
        Start = 0;
        room.SetProperties((RoomKeys.Start, room.SharedTime + SecondsToStartAfterLeave));
        AllowJoining();
    }

    // ---- Each frame

    public RoomAction Step()
    {
        double now = room.SharedTime;
        if (HasStarted || now <= 0) return RoomAction.None;

        if (room.IsMaster)
        {
            if (foundedAt <= 0) InitializeRoom();
            if (now - lastHeartbeatSent > times.HeartbeatInterval) sendHeartbeat(now);
            if (!isOpenToAll && now - foundedAt > OpenToAllDelay) OpenToAll();
            if (HasOtherPlayers) UpdateAsMaster();
            else if (now - aloneSince > MaxSecondsAlone) return RoomAction.Alone;
        }
        else if (now - lastHeartbeatReceived >= times.HeartbeatTimeout && room.GetNextPlayer(room.Master) is { IsLocal: true } next) room.MakeMaster(next);
        return getDueAction(now);
    }

    /// <summary>
    /// Stores the time at which the room was founded, and sends the first heartbeat. Called by the first master, and by a player who resets
    /// a broken room.
    /// </summary>
    public void InitializeRoom()
    {
        double now = room.SharedTime;
        (foundedAt, aloneSince, Start, isOpenToAll) = (now, now, 0, false);
        room.SetProperties((RoomKeys.CreatedAt, now));
        sendHeartbeat(now);
    }

    private void sendHeartbeat(double now)
    {
        lastHeartbeatSent = now;
        room.SetProperties((RoomKeys.Heartbeat, now));
    }

    /// <summary>The work of the master: sets the times at which all start and end, and closes the room before the start.</summary>
    internal void UpdateAsMaster()
    {
        if (Start <= 0 || mustRestartWaiting) RestartWaiting();
        else StartSoonIfFull();
        mustRestartWaiting = false;

        if (SecondsUntilStart <= ClosedSecondsBeforeStart) StopJoining();
        // The end is sent again if it has changed, because the length of the race may become known after the start has been set.
        if (storedEnd == End) return;
        storedEnd = End;
        room.SetProperties((RoomKeys.End, End));
    }

    /// <summary>Lets the race start soon if the room is full, because there is nobody to wait for.</summary>
    internal void StartSoonIfFull()
    {
        if (room.Players.Count == room.PlaceCount && SecondsUntilStart >= MinSecondsToShorten) scheduleStart(FullRoomStartDelay, room.SharedTime);
    }

    /// <summary>Sets the start after the usual waiting time for a room of this size.</summary>
    internal void RestartWaiting() => scheduleStart(Math.Max(FullRoomStartDelay, times.Wait(room.PlaceCount)), room.SharedTime);

    private void scheduleStart(double seconds, double now)
    {
        Start = now + seconds;
        storedEnd = End;
        room.SetProperties((RoomKeys.Start, Start), (RoomKeys.End, End));
    }

    internal void AllowJoining()
    {
        room.SetVisible(true);
        room.SetOpen(true);
    }

    internal void StopJoining()
    {
        if (room.IsVisible) room.SetVisible(false);
        if (room.IsOpen) room.SetOpen(false);
    }

    internal double OpenToAllDelay => room.PlaceCount == 8 ? LargeRoomOpenToAllDelay : SmallRoomOpenToAllDelay;
    internal double Wait => times.Wait(room.PlaceCount);

    /// <summary>Lets players of all leagues find the room.</summary>
    internal void OpenToAll()
    {
        isOpenToAll = true;
        room.SetProperties((RoomKeys.OpenToAll, 1));
    }

    private RoomAction getDueAction(double now)
    {
        if (!IsRosterDue) return RoomAction.None;
        if (!room.HasLevel())
        {
            // Without a common level, each player would run another race. So the room is dissolved.
            if (!isDissolved) room.SetProperties((RoomKeys.Dissolved, 1));
            isDissolved = true;
            return now < Start ? RoomAction.None : RoomAction.Missed; // the master may be another program that has written invalid values
        }
        if (!IsStartDue) return RoomAction.None;
        if (IsOver) return RoomAction.Missed;
        if (room.IsOpen)
        {
            room.SetOpen(false);
            return RoomAction.None;
        }
        HasStarted = true;
        return RoomAction.Start;
    }
}
