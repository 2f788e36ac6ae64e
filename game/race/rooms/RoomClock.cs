using Engine;
using Wire;

namespace Game;

/// <summary>Times of a race room, in seconds. Remote settings can change them.</summary>
/// <param name="HeartbeatInterval">The time between two heartbeats of the master.</param>
/// <param name="HeartbeatTimeout">The time without a heartbeat after which another player becomes the master.</param>
/// <param name="WaitWithEightSeats">The waiting time before the start in a room with eight seats.</param>
/// <param name="WaitWithFourSeats">The waiting time before the start in a room with four seats.</param>
internal sealed record RoomTimes(int HeartbeatInterval = 1, int HeartbeatTimeout = 2, int WaitWithEightSeats = 25, int WaitWithFourSeats = 20)
{
    public const int WaitWithTwoSeats = 20;

    public int Wait(int size) => size switch { 8 => WaitWithEightSeats, 4 => WaitWithFourSeats, _ => WaitWithTwoSeats };
}

/// <summary>What has happened in a race room.</summary>
internal enum RoomAction
{
    None,
    Start,

    /// <summary>The player has been alone in the room for too long.</summary>
    Alone,

    /// <summary>The player can't take part: the race is over already, or the room has no valid level.</summary>
    Missed,
}

/// <summary>
/// Makes the games of all players in a room start and end the race at the same time, measured by a clock that they share. The game of one
/// player, the master, sets these times. They are stored in the room, so that another player can become the master at any time.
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

    /// <summary>The time that decides who takes part in the race: everybody who is in the room at this time.</summary>
    public double RosterTime => Start - RosterSecondsBeforeStart;

    public bool IsRosterDue => Start > 0 && HasOtherPlayers && room.SharedTime >= RosterTime;

    private bool HasOtherPlayers => room.Players.Count > 1;

    // ---- Events of the room

    public void OnJoined()
    {
        Start = room.Time(RoomKeys.Start);
        storedEnd = room.Time(RoomKeys.End);
        foundedAt = room.Time(RoomKeys.CreatedAt);
        length = room.Length();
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
    /// Called when the room has a new master. If the player was the master until now, the room may have rejected the last start time that his game
    /// has set. So his game returns to the start time in the room, which the others use too.
    /// </summary>
    public void OnMasterChanged()
    {
        lastHeartbeatReceived = lastHeartbeatSent = room.SharedTime; // gives the new master time for the first heartbeat
        if (!HasStarted && !room.IsMaster) Start = room.Time(RoomKeys.Start);
    }

    /// <summary>
    /// Called when another player has left. If this player is now alone before the start, the waiting time begins again. The room is opened
    /// at once, because the player who has left may return in a moment.
    /// </summary>
    public void OnPlayerLeft()
    {
        if (HasStarted || HasOtherPlayers) return;
        aloneSince = room.SharedTime;
        mustRestartWaiting = true;
        Start = 0;
        room.SetProperties((RoomKeys.Start, room.SharedTime + SecondsToStartAfterLeave));
        AllowJoining();
    }

    // ---- Each frame

    /// <summary>Does the work of the master if the player is the master, and returns what has happened in the room.</summary>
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
        else if (now - lastHeartbeatReceived >= times.HeartbeatTimeout) replaceMasterIfNext();
        return getDueAction(now);
    }

    // Makes the player the master if he is the next one in the order of the players. The games of all others do nothing.
    private void replaceMasterIfNext()
    {
        if (room.GetNextPlayer(room.Master) is { IsLocal: true } player) room.MakeMaster(player);
    }

    /// <summary>
    /// Stores the creation time of the room, and sends the first heartbeat. Called by the first master, and by a player who resets a broken room.
    /// </summary>
    public void InitializeRoom()
    {
        double now = room.SharedTime;
        foundedAt = aloneSince = now;
        Start = 0;
        isOpenToAll = false;
        room.SetProperties((RoomKeys.CreatedAt, now));
        sendHeartbeat(now);
    }

    private void sendHeartbeat(double now)
    {
        lastHeartbeatSent = now;
        room.SetProperties((RoomKeys.Heartbeat, now));
    }

    /// <summary>
    /// Sets the start and the end of the race for all players, and closes the room shortly before the start. Only the master does this.
    /// </summary>
    internal void UpdateAsMaster()
    {
        if (Start <= 0 || mustRestartWaiting) RestartWaiting();
        else StartSoonIfFull();
        mustRestartWaiting = false;

        if (SecondsUntilStart <= ClosedSecondsBeforeStart) StopJoining();
        // Send the end again if it has changed, because the length of the race may become known after the start has been set.
        if (storedEnd == End) return;
        storedEnd = End;
        room.SetProperties((RoomKeys.End, End));
    }

    /// <summary>Lets the race start sooner if the room is full, because nobody else can enter.</summary>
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
            // Dissolve the room, because without a common level each player would run a different race. There may be none
            // because the master is another program that has written invalid values.
            if (!isDissolved) room.SetProperties((RoomKeys.Dissolved, 1));
            isDissolved = true;
            return now < Start ? RoomAction.None : RoomAction.Missed;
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
