using Engine;
using Wire;

namespace Game;

/// <summary>Why the player can't take part in a race.</summary>
internal enum RaceFailure
{
    /// <summary>The game could neither join nor create a room.</summary>
    NoRoom,

    /// <summary>The server accepts no more players.</summary>
    Full,

    /// <summary>Nobody else has entered the room.</summary>
    Alone,

    /// <summary>The connection was lost.</summary>
    Lost,

    /// <summary>The master of the room has removed the player.</summary>
    ThrownOut,

    /// <summary>The room was dissolved, or the others have started without the player.</summary>
    Missed,
}

/// <summary>Receives the events of a <see cref="RaceSession"/>.</summary>
internal interface IRaceSessionEvents
{
    /// <summary>Called when the player has become the master of a room that has no race yet. Has to choose a race and write it to the room.</summary>
    void ChooseRace();

    /// <summary>Called when the player himself has entered the room, and whenever another player enters or leaves it.</summary>
    void OnPlayersChanged(RoomPlayer player, bool came);

    /// <summary>Called when the race starts, with all racers.</summary>
    void OnStarted(IReadOnlyList<RoomPlayer> racers);

    /// <summary>Called when the player can't take part in the race any more. No other event follows.</summary>
    void OnFailed(RaceFailure reason);
}

/// <summary>
/// Brings the player into one race: searches for a room, waits there for other players, and starts the race at the same time as their games.
/// Each press of Play creates a new session, so that events of an earlier race can't reach it.
/// </summary>
internal sealed class RaceSession : IRoomEvents
{
    private const double SearchSeconds = 15, LastScoresSeconds = 3;

    private readonly RaceRoomClient rooms;
    private readonly IRaceSessionEvents events;
    private readonly int league, size;
    private readonly Roster roster;

    private double? searchStart;
    private bool hasSearchBegun, isSecondTry, isResettingRoom;

    public RaceSession(RaceRoomClient rooms, IRaceSessionEvents events, int league, int size, RoomTimes times)
    {
        this.rooms = rooms;
        this.events = events;
        this.league = league;
        this.size = size;
        Search = new(league);
        Clock = new(rooms, times);
        roster = new(rooms);
        rooms.Disconnect(); // leaves the room of the last race
        rooms.AddListener(this);
    }

    public RoomSearch Search { get; private set; }
    public RoomClock Clock { get; }
    public bool InRoom { get; private set; }
    public bool HasEnded { get; private set; }

    /// <summary>Whether the race is over and the last scores have had enough time to arrive.</summary>
    public bool HaveScoresArrived => Clock.End > 0 && rooms.SharedTime >= Clock.End + LastScoresSeconds;

    /// <summary>
    /// Whether a racer counts as finished: his game has reported it, he has left the room, or the time for the last scores is over.
    /// </summary>
    public bool Complete(RoomPlayer racer) => HaveScoresArrived || !rooms.Players.Contains(racer) || racer.Properties.GetBool(RoomKeys.Complete);

    /// <summary>Begins the search for a room. <see cref="Step"/> then connects to the server.</summary>
    public void BeginSearch() => hasSearchBegun = true;

    /// <summary>Leaves the race. The session raises no more events.</summary>
    public void End()
    {
        if (HasEnded) return;
        HasEnded = true;
        rooms.RemoveListener(this);
        rooms.Disconnect();
    }

    /// <summary>Has to be called in each frame, with the time of the local clock in seconds.</summary>
    public void Step(double now)
    {
        if (HasEnded) return;
        if (!InRoom)
        {
            lookForRoom(now);
            return;
        }
        switch (Clock.Step())
        {
            case RoomAction.Start: start(); break;
            case RoomAction.Alone: fail(RaceFailure.Alone); break;
            case RoomAction.Missed: fail(RaceFailure.Missed); break;
        }
    }

    private void lookForRoom(double now)
    {
        searchStart ??= now;
        if (now - searchStart <= SearchSeconds)
        {
            if (hasSearchBegun) rooms.Connect();
            return;
        }
        if (isSecondTry)
        {
            fail(RaceFailure.NoRoom);
            return;
        }
        isSecondTry = true;
        searchStart = now;
        Search = new(league);
        rooms.Disconnect();
    }

    // A player who has entered the room while it was being closed can't take part, because the games of the others start without him.
    private void start()
    {
        List<RoomPlayer> racers = roster.GetPlayersAt(Clock.RosterTime);
        if (racers.Contains(rooms.Me)) events.OnStarted(racers);
        else fail(RaceFailure.Missed);
    }

    private void fail(RaceFailure reason)
    {
        End();
        events.OnFailed(reason);
    }

    // ---- Events of the room

    void IRoomEvents.Connected() => joinOrCreateRoom();

    void IRoomEvents.RoomJoinFailed() => joinOrCreateRoom();

    void IRoomEvents.RoomCreationFailed() => fail(RaceFailure.NoRoom);

    private void joinOrCreateRoom()
    {
        if (Search.NextFilter() is { } filter) rooms.JoinRandomRoom(size, filter);
        else CreateRoom();
    }

    /// <summary>Creates a room, in which the player is the master.</summary>
    internal void CreateRoom() => rooms.CreateRoom(size, new Dictionary<string, Value>
    {
        [RoomKeys.League] = league, [RoomKeys.OpenToAll] = 0, [RoomKeys.Size] = size, [RoomKeys.Heartbeat] = 0.0, [RoomKeys.Dissolved] = 0,
    });

    void IRoomEvents.RoomJoined()
    {
        InRoom = true;
        roster.Reset();
        Clock.OnJoined();
        if (rooms.IsMaster) events.ChooseRace();
        else if (!rooms.Properties.ContainsKey(RoomKeys.Heartbeat))
        {
            // The room has never had a heartbeat, so it has no working master. The player becomes the master and resets the room.
            isResettingRoom = true;
            rooms.SetOpen(false);
            rooms.MakeMaster(rooms.Me);
        }
        events.OnPlayersChanged(rooms.Me, came: true);
    }

    void IRoomEvents.PlayerEntered(RoomPlayer player)
    {
        roster.Add(player);
        events.OnPlayersChanged(player, came: true);
    }

    void IRoomEvents.PlayerLeft(RoomPlayer player)
    {
        Clock.OnPlayerLeft();
        events.OnPlayersChanged(player, came: false);
    }

    void IRoomEvents.MasterChanged(RoomPlayer master)
    {
        if (!isResettingRoom || !rooms.IsMaster)
        {
            Clock.OnMasterChanged();
            if (rooms.IsMaster && !rooms.HasLevel()) events.ChooseRace(); // the former master has left before choosing a race
            return;
        }
        isResettingRoom = false;
        foreach (RoomPlayer other in rooms.Players.Where(static player => !player.IsLocal).ToArray()) rooms.ThrowOut(other);
        events.ChooseRace();
        rooms.SetOpen(true);
        Clock.InitializeRoom();
    }

    void IRoomEvents.RoomChanged(IReadOnlyDictionary<string, Value> changed)
    {
        Clock.OnRoomChanged(changed);
        if (changed.GetValueOrDefault(RoomKeys.Dissolved).Int is 1 or 2) fail(RaceFailure.Missed);
    }

    void IRoomEvents.Disconnected(DisconnectReason cause)
    {
        // The game itself ends the connection to the room of an earlier race, and after the first of two searches. This is no failure.
        if (cause == DisconnectReason.Requested) return;
        fail(cause switch { DisconnectReason.Full => RaceFailure.Full, DisconnectReason.ThrownOut => RaceFailure.ThrownOut, _ => RaceFailure.Lost });
    }
}
