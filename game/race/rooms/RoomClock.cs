using Engine;
using Wire;

namespace Game;

/// <summary>Times of a race room, in seconds. The server can change them.</summary>
/// <param name="Beat">Between two heartbeats of the master.</param>
/// <param name="Silence">Without a heartbeat, until another player becomes the master.</param>
/// <param name="WaitOfEight">Before the start, in a room with eight seats.</param>
/// <param name="WaitOfFour">Before the start, in a room with four seats.</param>
internal sealed record RoomTimes(int Beat = 1, int Silence = 2, int WaitOfEight = 25, int WaitOfFour = 20)
{
    public const int WaitOfTwo = 20;

    public int Wait(int size) => size switch { 8 => WaitOfEight, 4 => WaitOfFour, _ => WaitOfTwo };
}

internal enum RoomCall
{
    None,

    /// <summary>The race starts.</summary>
    Go,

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

    public bool Started { get; private set; }

    public double UntilStart => Start > 0 ? Math.Max(0, Start - room.Now) : 0;
    public double UntilEnd => End > 0 ? Math.Max(0, End - room.Now) : 0;

    /// <summary>Whether the race starts so soon that the player shouldn't leave any more.</summary>
    public bool Imminent => Start > 0 && HasOtherPlayers && UntilStart <= ClosesBeforeStart;

    public bool Due => Start > 0 && room.Now + EarlyStart >= Start;

    public bool Over => End > 0 && room.Now + EarlyStart > End;

    /// <summary>The time that decides who takes part in the race: all players who are in the room then.</summary>
    public double RosterTime => Start - RosterBeforeStart;

    public bool RosterDue => Start > 0 && HasOtherPlayers && room.Now >= RosterTime;

    private bool HasOtherPlayers => room.Players.Count > 1;

    // ---- Events of the room

    public void Join()
    {
        (Start, endInRoom) = (room.Time(RoomKeys.Start), room.Time(RoomKeys.End));
        (foundedAt, length) = (room.Time(RoomKeys.Founded), room.Length());
        lastBeatReceived = aloneSince = room.Now;
        openedToAll = room.Properties.Int(RoomKeys.OpenToAll) == 1;
    }

    public void Change(IReadOnlyDictionary<string, Value> changed)
    {
        if (changed.ContainsKey(RoomKeys.Start)) Start = room.Time(RoomKeys.Start);
        if (changed.ContainsKey(RoomKeys.End)) endInRoom = room.Time(RoomKeys.End);
        if (changed.ContainsKey(RoomKeys.Founded)) foundedAt = room.Time(RoomKeys.Founded);
        if (changed.ContainsKey(RoomKeys.Length)) length = room.Length();
        if (changed.ContainsKey(RoomKeys.Heartbeat)) lastBeatReceived = room.Now;
    }

    /// <summary>
    /// Called when the room has a new master. He gets some time for his first heartbeat before another player takes over. The
    /// former master may have set a start that the room didn't accept any more. He then returns to the one that the others know.
    /// </summary>
    public void ChangeMaster()
    {
        lastBeatReceived = lastBeatSent = room.Now;
        if (!Started && !room.IsMaster) Start = room.Time(RoomKeys.Start);
    }

    /// <summary>
    /// Called when a player has left. If only one player is left before the start, he waits for others again. The room is opened
    /// at once, because the player who has left may return in a moment.
    /// </summary>
    public void SeeLeave()
    {
        if (Started || HasOtherPlayers) return;
        (aloneSince, startsAnew) = (room.Now, true);
        Start = 0;
        room.Set((RoomKeys.Start, room.Now + WaitAfterLeave));
        OpenDoor();
    }

    // ---- Each frame

    public RoomCall Step()
    {
        double now = room.Now;
        if (Started || now <= 0) return RoomCall.None;

        if (room.IsMaster)
        {
            if (foundedAt <= 0) Found();
            if (now - lastBeatSent > times.Beat) sendBeat(now);
            if (!openedToAll && now - foundedAt > OpensToAllAfter) OpenToAll();
            if (HasOtherPlayers) Lead();
            else if (now - aloneSince > MaxSecondsAlone) return RoomCall.Alone;
        }
        else if (now - lastBeatReceived >= times.Silence && room.After(room.Master) is { IsLocal: true } next) room.MakeMaster(next);
        return follow(now);
    }

    /// <summary>
    /// Stores the time at which the room was founded, and sends the first heartbeat. Called by the first master, and by a player who resets
    /// a broken room.
    /// </summary>
    public void Found()
    {
        double now = room.Now;
        (foundedAt, aloneSince, Start, openedToAll) = (now, now, 0, false);
        room.Set((RoomKeys.Founded, now));
        sendBeat(now);
    }

    private void sendBeat(double now)
    {
        lastBeatSent = now;
        room.Set((RoomKeys.Heartbeat, now));
    }

    /// <summary>The work of the master: sets the times at which all start and end, and closes the room before the start.</summary>
    internal void Lead()
    {
        if (Start <= 0 || startsAnew) StartAnew();
        else Hurry();
        startsAnew = false;

        if (UntilStart <= ClosesBeforeStart) CloseDoor();
        // The end is sent again if it has changed, because the length of the race may become known after the start has been set.
        if (endInRoom == End) return;
        endInRoom = End;
        room.Set((RoomKeys.End, End));
    }

    /// <summary>Lets the race start soon if the room is full, because there is nobody to wait for.</summary>
    internal void Hurry()
    {
        if (room.Players.Count == room.Size && UntilStart >= MinSecondsToShorten) startIn(FullRoomStartsIn, room.Now);
    }

    /// <summary>Sets the start after the usual waiting time for a room of this size.</summary>
    internal void StartAnew() => startIn(Math.Max(FullRoomStartsIn, times.Wait(room.Size)), room.Now);

    private void startIn(double seconds, double now)
    {
        Start = now + seconds;
        endInRoom = End;
        room.Set((RoomKeys.Start, Start), (RoomKeys.End, End));
    }

    internal void OpenDoor()
    {
        room.SetVisible(true);
        room.SetOpen(true);
    }

    internal void CloseDoor()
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

    private RoomCall follow(double now)
    {
        if (!RosterDue) return RoomCall.None;
        if (!room.HasLevel())
        {
            // Without a common level, each player would run another race. So the room is dissolved.
            if (!dissolved) room.Set((RoomKeys.Reset, 1));
            dissolved = true;
            return now < Start ? RoomCall.None : RoomCall.Missed; // the master may be another program that has written invalid values
        }
        if (!Due) return RoomCall.None;
        if (Over) return RoomCall.Missed;
        if (room.IsOpen)
        {
            room.SetOpen(false);
            return RoomCall.None;
        }
        Started = true;
        return RoomCall.Go;
    }
}
