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
internal sealed class RoomClock(Rooms room, RoomTimes times)
{
    private const double FullRoomStartsIn = 5, MinSecondsToShorten = 7, ClosesBeforeStart = 5, RosterBeforeStart = 3, EarlyStart = 1;
    private const double MaxSecondsAlone = 20, WaitAfterLeave = 25, OpensToAllIn = 10, LargeRoomOpensToAllIn = 15;

    private double foundedAt, lastBeatSent, lastBeatReceived, aloneSince, endInRoom;
    private int length = room.Length();
    private bool startsAnew, openedToAll, dissolved;

    /// <summary>The time at which the race starts, or 0 if it isn't known yet.</summary>
    public double Start { get; private set; }

    public double End => Start > 0 ? Start + length : 0;

    public bool HasStarted { get; private set; }

    public double UntilStart => Start > 0 ? Math.Max(0, Start - room.Now) : 0;
    public double UntilEnd => End > 0 ? Math.Max(0, End - room.Now) : 0;

    /// <summary>Whether the race starts so soon that the player shouldn't leave any more.</summary>
    public bool IsStartImminent => Start > 0 && HasOtherPlayers && UntilStart <= ClosesBeforeStart;

    public bool IsStartDue => Start > 0 && room.Now + EarlyStart >= Start;

    public bool IsOver => End > 0 && room.Now + EarlyStart > End;

    /// <summary>The time that decides who takes part in the race: all players who are in the room then.</summary>
    public double RosterTime => Start - RosterBeforeStart;

    public bool IsRosterDue => Start > 0 && HasOtherPlayers && room.Now >= RosterTime;

    private bool HasOtherPlayers => room.Players.Count > 1;

    // ---- Events of the room

    public void OnJoined()
    {
        (Start, endInRoom) = (room.Time(RoomKeys.Start), room.Time(RoomKeys.End));
        (foundedAt, length) = (room.Time(RoomKeys.CreatedAt), room.Length());
        lastBeatReceived = aloneSince = room.Now;
        openedToAll = room.Properties.Int(RoomKeys.OpenToAll) == 1;
    }

    public void OnRoomChanged(IReadOnlyDictionary<string, Value> changed)
    {
        if (changed.ContainsKey(RoomKeys.Start)) Start = room.Time(RoomKeys.Start);
        if (changed.ContainsKey(RoomKeys.End)) endInRoom = room.Time(RoomKeys.End);
        if (changed.ContainsKey(RoomKeys.CreatedAt)) foundedAt = room.Time(RoomKeys.CreatedAt);
        if (changed.ContainsKey(RoomKeys.Length)) length = room.Length();
        if (changed.ContainsKey(RoomKeys.Heartbeat)) lastBeatReceived = room.Now;
    }

    /// <summary>
    /// Called when the room has a new master. He gets some time for his first heartbeat before another player takes over. The
    /// former master may have set a start that the room didn't accept any more. He then returns to the one that the others know.
    /// </summary>
    public void OnMasterChanged()
    {
        lastBeatReceived = lastBeatSent = room.Now;
        if (!HasStarted && !room.IsMaster) Start = room.Time(RoomKeys.Start);
    }

    /// <summary>
    /// Called when a player has left. If only one player is left before the start, he waits for others again. The room is opened
    /// at once, because the player who has left may return in a moment.
    /// </summary>
    public void OnPlayerLeft()
    {
        if (HasStarted || HasOtherPlayers) return;
        (aloneSince, startsAnew) = (room.Now, true);
        Start = 0;
        room.Set((RoomKeys.Start, room.Now + WaitAfterLeave));
        AllowJoining();
    }

    // ---- Each frame

    public RoomAction Step()
    {
        double now = room.Now;
        if (HasStarted || now <= 0) return RoomAction.None;

        if (room.IsMaster)
        {
            if (foundedAt <= 0) InitializeRoom();
            if (now - lastBeatSent > times.HeartbeatInterval) sendBeat(now);
            if (!openedToAll && now - foundedAt > OpensToAllAfter) OpenToAll();
            if (HasOtherPlayers) UpdateAsMaster();
            else if (now - aloneSince > MaxSecondsAlone) return RoomAction.Alone;
        }
        else if (now - lastBeatReceived >= times.HeartbeatTimeout && room.GetNextPlayer(room.Master) is { IsLocal: true } next) room.MakeMaster(next);
        return follow(now);
    }

    /// <summary>
    /// Stores the time at which the room was founded, and sends the first heartbeat. Called by the first master, and by a player who resets
    /// a broken room.
    /// </summary>
    public void InitializeRoom()
    {
        double now = room.Now;
        (foundedAt, aloneSince, Start, openedToAll) = (now, now, 0, false);
        room.Set((RoomKeys.CreatedAt, now));
        sendBeat(now);
    }

    private void sendBeat(double now)
    {
        lastBeatSent = now;
        room.Set((RoomKeys.Heartbeat, now));
    }

    /// <summary>The work of the master: sets the times at which all start and end, and closes the room before the start.</summary>
    internal void UpdateAsMaster()
    {
        if (Start <= 0 || startsAnew) RestartWaiting();
        else StartSoonIfFull();
        startsAnew = false;

        if (UntilStart <= ClosesBeforeStart) StopJoining();
        // The end is sent again if it has changed, because the length of the race may become known after the start has been set.
        if (endInRoom == End) return;
        endInRoom = End;
        room.Set((RoomKeys.End, End));
    }

    /// <summary>Lets the race start soon if the room is full, because there is nobody to wait for.</summary>
    internal void StartSoonIfFull()
    {
        if (room.Players.Count == room.Size && UntilStart >= MinSecondsToShorten) startIn(FullRoomStartsIn, room.Now);
    }

    /// <summary>Sets the start after the usual waiting time for a room of this size.</summary>
    internal void RestartWaiting() => startIn(Math.Max(FullRoomStartsIn, times.Wait(room.Size)), room.Now);

    private void startIn(double seconds, double now)
    {
        Start = now + seconds;
        endInRoom = End;
        room.Set((RoomKeys.Start, Start), (RoomKeys.End, End));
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

    internal double OpensToAllAfter => room.Size == 8 ? LargeRoomOpensToAllIn : OpensToAllIn;
    internal double Wait => times.Wait(room.Size);

    /// <summary>Lets players of all leagues find the room.</summary>
    internal void OpenToAll()
    {
        openedToAll = true;
        room.Set((RoomKeys.OpenToAll, 1));
    }

    private RoomAction follow(double now)
    {
        if (!IsRosterDue) return RoomAction.None;
        if (!room.HasLevel())
        {
            // Without a common level, each player would run another race. So the room is dissolved.
            if (!dissolved) room.Set((RoomKeys.Reset, 1));
            dissolved = true;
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
