using Engine;
using Wire;

namespace Game;

/// <summary>Why somebody has no race after all.</summary>
internal enum RaceFailure
{
    /// <summary>No room could be joined or opened.</summary>
    NoRoom,

    /// <summary>The service takes nobody in.</summary>
    Full,

    /// <summary>Nobody else has come.</summary>
    Alone,

    /// <summary>The connection has broken.</summary>
    Lost,

    /// <summary>The room's master has sent him away.</summary>
    ThrownOut,

    /// <summary>The room was dissolved, or the others have started without him.</summary>
    Missed,
}

/// <summary>The player's game, as his race sees it.</summary>
internal interface IRaceGame
{
    /// <summary>The room is his: he chooses what is raced in it.</summary>
    void ChooseRace();

    /// <summary>Somebody has come or gone; the player himself has come when it is he.</summary>
    void SeeGuest(RoomPlayer who, bool came);

    /// <summary>The race starts, now, for all of these.</summary>
    void Go(IReadOnlyList<RoomPlayer> racers);

    /// <summary>It is over for him, and no longer heard of.</summary>
    void Fail(RaceFailure why);
}

/// <summary>
/// A player's way through one race, from Play on: he looks for a room, waits in it and starts with the others. Each Play
/// begins a new one, and nothing of a former one reaches it.
/// </summary>
internal sealed class RaceEntry : IRoomEvents
{
    private const double SearchSeconds = 15, LastScores = 3;

    private readonly Rooms rooms;
    private readonly IRaceGame game;
    private readonly int league, size;
    private readonly Roster roster;

    private double? searching;
    private bool seeks, secondTry, rebuilds;

    public RaceEntry(Rooms rooms, IRaceGame game, int league, int size, RoomTimes times)
    {
        (this.rooms, this.game, this.league, this.size) = (rooms, game, league, size);
        (Search, Clock, roster) = (new(league), new(rooms, times), new(rooms));
        rooms.Disconnect(); // from the room of the last race
        rooms.Listen(this);
    }

    public Search Search { get; private set; }
    public RoomClock Clock { get; }
    public bool InRoom { get; private set; }
    public bool Ended { get; private set; }

    /// <summary>The race is over, and the last scores have come in.</summary>
    public bool ScoresAreIn => Clock.End > 0 && rooms.Now >= Clock.End + LastScores;

    /// <summary>Whether a racer runs no more: he has said so, or left, or nobody waits for him any longer.</summary>
    public bool Complete(RoomPlayer racer) => ScoresAreIn || !rooms.Players.Contains(racer) || racer.Properties.Bool(RoomKeys.Complete);

    /// <summary>Connects from now on.</summary>
    public void Seek() => seeks = true;

    /// <summary>Leaves. From now on he hears nothing of it.</summary>
    public void End()
    {
        if (Ended) return;
        Ended = true;
        rooms.Ignore(this);
        rooms.Disconnect();
    }

    /// <summary>Each frame, with the seconds that have passed for him.</summary>
    public void Step(double now)
    {
        if (Ended) return;
        if (!InRoom)
        {
            lookForRoom(now);
            return;
        }
        switch (Clock.Step())
        {
            case RoomCall.Go: start(); break;
            case RoomCall.Alone: fail(RaceFailure.Alone); break;
            case RoomCall.Missed: fail(RaceFailure.Missed); break;
        }
    }

    private void lookForRoom(double now)
    {
        searching ??= now;
        if (now - searching <= SearchSeconds)
        {
            if (seeks) rooms.Connect();
        }
        else if (secondTry) fail(RaceFailure.NoRoom);
        else
        {
            (secondTry, searching, Search) = (true, now, new(league));
            rooms.Disconnect();
        }
    }

    // Who came while the door was closing was too late for the others.
    private void start()
    {
        List<RoomPlayer> racers = roster.At(Clock.RosterTime);
        if (racers.Contains(rooms.Me)) game.Go(racers);
        else fail(RaceFailure.Missed);
    }

    private void fail(RaceFailure why)
    {
        End();
        game.Fail(why);
    }

    // ---- What the rooms report

    void IRoomEvents.Connected() => ask();

    void IRoomEvents.JoinFailed() => ask();

    void IRoomEvents.CreateFailed() => fail(RaceFailure.NoRoom);

    private void ask()
    {
        if (Search.Next() is { } filter) rooms.JoinRandom(size, filter);
        else Create();
    }

    /// <summary>Opens a room of his own.</summary>
    internal void Create() => rooms.Create(size, new Dictionary<string, Value>
    {
        [RoomKeys.League] = league, [RoomKeys.OpenToAll] = 0, [RoomKeys.Size] = size, [RoomKeys.Heartbeat] = 0.0, [RoomKeys.Reset] = 0,
    });

    void IRoomEvents.Joined()
    {
        InRoom = true;
        roster.Join();
        Clock.Join();
        if (rooms.IsMaster) game.ChooseRace();
        else if (!rooms.Properties.ContainsKey(RoomKeys.Heartbeat))
        {
            // A room that nobody keeps. He builds it anew.
            rebuilds = true;
            rooms.SetOpen(false);
            rooms.MakeMaster(rooms.Me);
        }
        game.SeeGuest(rooms.Me, came: true);
    }

    void IRoomEvents.PlayerEntered(RoomPlayer who)
    {
        roster.Enter(who);
        game.SeeGuest(who, came: true);
    }

    void IRoomEvents.PlayerLeft(RoomPlayer who)
    {
        Clock.SeeLeave();
        game.SeeGuest(who, came: false);
    }

    void IRoomEvents.MasterChanged(RoomPlayer master)
    {
        if (!rebuilds || !rooms.IsMaster)
        {
            Clock.ChangeMaster();
            if (rooms.IsMaster && !rooms.HasLevel()) game.ChooseRace(); // who opened the room left before he had
            return;
        }
        rebuilds = false;
        foreach (RoomPlayer other in rooms.Players.Where(static player => !player.IsLocal).ToArray()) rooms.ThrowOut(other);
        game.ChooseRace();
        rooms.SetOpen(true);
        Clock.Found();
    }

    void IRoomEvents.RoomChanged(IReadOnlyDictionary<string, Value> changed)
    {
        Clock.Change(changed);
        if (changed.GetValueOrDefault(RoomKeys.Reset).Int is 1 or 2) fail(RaceFailure.Missed);
    }

    // His own wish ends the connection of a former race, or the first of two tries.
    void IRoomEvents.Disconnected(RoomsEnd cause)
    {
        if (cause != RoomsEnd.Asked) fail(cause switch { RoomsEnd.Full => RaceFailure.Full, RoomsEnd.ThrownOut => RaceFailure.ThrownOut, _ => RaceFailure.Lost });
    }
}
