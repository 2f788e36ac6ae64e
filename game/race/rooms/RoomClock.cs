using Engine;
using Wire;

namespace Game;

/// <summary>Seconds that the server's settings may change.</summary>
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

    /// <summary>Nobody has come for too long.</summary>
    Alone,

    /// <summary>The others have raced without him.</summary>
    Missed,
}

/// <summary>
/// Lets all who are in a room start and end their race at the same moments of the clock that they share. One of them, the
/// master, sets these moments. All that matters stands in the room: whoever becomes master goes on from there, and whoever
/// comes late to a step does it then.
/// </summary>
internal sealed class RoomClock(Rooms room, RoomTimes times)
{
    private const double FullRoomStarts = 5, NotWorthHurrying = 7, DoorCloses = 5, LastSteps = 3, StartsBefore = 1;
    private const double LongestAlone = 20, NextCompany = 25, OpensToAll = 10, LargeOpensToAll = 15;

    private double founded, beat, heard, alone, endInRoom;
    private int length = room.Length();
    private bool startsAnew, openedToAll, dissolved;

    /// <summary>When the race starts; 0 as long as nobody knows.</summary>
    public double Start { get; private set; }

    public double End => Start > 0 ? Start + length : 0;

    public bool Started { get; private set; }

    public double UntilStart => Start > 0 ? Math.Max(0, Start - room.Now) : 0;
    public double UntilEnd => End > 0 ? Math.Max(0, End - room.Now) : 0;

    /// <summary>The start is so near that nobody should leave any more.</summary>
    public bool Imminent => Start > 0 && Company && UntilStart <= DoorCloses;

    public bool Due => Start > 0 && room.Now + StartsBefore >= Start;

    public bool Over => End > 0 && room.Now + StartsBefore > End;

    /// <summary>Who was in the room at this moment takes part.</summary>
    public double RosterTime => Start - LastSteps;

    public bool RosterDue => Start > 0 && Company && room.Now >= RosterTime;

    private bool Company => room.Players.Count > 1;

    // ---- What the room reports

    public void Join()
    {
        (Start, endInRoom) = (room.Time(RoomKeys.Start), room.Time(RoomKeys.End));
        (founded, length) = (room.Time(RoomKeys.Founded), room.Length());
        heard = alone = room.Now;
        openedToAll = room.Properties.Int(RoomKeys.OpenToAll) == 1;
    }

    public void Change(IReadOnlyDictionary<string, Value> changed)
    {
        if (changed.ContainsKey(RoomKeys.Start)) Start = room.Time(RoomKeys.Start);
        if (changed.ContainsKey(RoomKeys.End)) endInRoom = room.Time(RoomKeys.End);
        if (changed.ContainsKey(RoomKeys.Founded)) founded = room.Time(RoomKeys.Founded);
        if (changed.ContainsKey(RoomKeys.Length)) length = room.Length();
        if (changed.ContainsKey(RoomKeys.Heartbeat)) heard = room.Now;
    }

    /// <summary>A new master has a while before somebody else takes his place. A start that the former one set too late counts for nobody.</summary>
    public void ChangeMaster()
    {
        heard = beat = room.Now;
        if (!Started && !room.IsMaster) Start = room.Time(RoomKeys.Start);
    }

    /// <summary>Who is left alone before the start waits for others once more. The door opens at once: whoever has gone may be back in a moment.</summary>
    public void SeeLeave()
    {
        if (Started || Company) return;
        (alone, startsAnew) = (room.Now, true);
        Start = 0;
        room.Set((RoomKeys.Start, room.Now + NextCompany));
        OpenDoor();
    }

    // ---- Each frame

    public RoomCall Step()
    {
        double now = room.Now;
        if (Started || now <= 0) return RoomCall.None;

        if (room.IsMaster)
        {
            if (founded <= 0) Found();
            if (now - beat > times.Beat) sendBeat(now);
            if (!openedToAll && now - founded > OpensToAllAfter) OpenToAll();
            if (Company) Lead();
            else if (now - alone > LongestAlone) return RoomCall.Alone;
        }
        else if (now - heard >= times.Silence && room.After(room.Master) is { IsLocal: true } next) room.MakeMaster(next);
        return follow(now);
    }

    /// <summary>The first master does so, and one who builds a broken room anew.</summary>
    public void Found()
    {
        double now = room.Now;
        (founded, alone, Start, openedToAll) = (now, now, 0, false);
        room.Set((RoomKeys.Founded, now));
        sendBeat(now);
    }

    private void sendBeat(double now)
    {
        beat = now;
        room.Set((RoomKeys.Heartbeat, now));
    }

    /// <summary>The master sees to it that all start and end together.</summary>
    internal void Lead()
    {
        if (Start <= 0 || startsAnew) StartAnew();
        else Hurry();
        startsAnew = false;

        if (UntilStart <= DoorCloses) CloseDoor();
        // How long the race is may be known only after its start.
        if (endInRoom == End) return;
        endInRoom = End;
        room.Set((RoomKeys.End, End));
    }

    /// <summary>In a full room nobody waits for others.</summary>
    internal void Hurry()
    {
        if (room.Players.Count == room.Size && UntilStart >= NotWorthHurrying) startIn(FullRoomStarts, room.Now);
    }

    /// <summary>All wait for others as long as such a room does.</summary>
    internal void StartAnew() => startIn(Math.Max(FullRoomStarts, times.Wait(room.Size)), room.Now);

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

    internal double OpensToAllAfter => room.Size == 8 ? LargeOpensToAll : OpensToAll;
    internal double Wait => times.Wait(room.Size);

    /// <summary>Players of other leagues may find the room too.</summary>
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
            // Without it each would run another race.
            if (!dissolved) room.Set((RoomKeys.Reset, 1));
            dissolved = true;
            return now < Start ? RoomCall.None : RoomCall.Missed; // a foreign master may have written one that nobody can use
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
