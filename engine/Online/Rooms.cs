using Wire;

namespace Engine;

/// <summary>
/// One player's way into race rooms, and the room that he is in. Everything is asked for and comes true later, between two frames,
/// in the same order for all who are in the room. Requests never throw; what a player may not do is simply not done.
/// </summary>
public sealed class Rooms
{
    // What the game asks for in every frame until it has happened is sent again only when it seems to be lost.
    private const double Patience = 0.5;

    private readonly IRoomWay way;
    private readonly List<IRoomEvents> listeners = [];
    private readonly List<RoomPlayer> players = [];
    private readonly Dictionary<string, (object What, double At)> asked = [];
    private readonly Dictionary<string, Value> properties = [];
    private Dictionary<string, Value> brought = [];
    private Connection? connection;

    public Rooms(IRoomWay way) => (this.way, Me) = (way, new(this, local: true));

    public bool IsConnected => connection is { Open: true };

    /// <summary>Only players of the same version meet. It counts from the next search for a room on.</summary>
    public string Version { get; set; } = "";

    /// <summary>Such as the name of the server's machine.</summary>
    public string Region => connection?.Region ?? "";

    /// <summary>Milliseconds to the service and back.</summary>
    public int Ping => connection?.Line?.Ping ?? 0;

    /// <summary>The clock that all racers share, in seconds; 0 before it is known.</summary>
    public double Now => connection?.Line?.Now ?? 0;

    /// <summary>The player himself, in a room or not.</summary>
    public RoomPlayer Me { get; }

    // ---- The room that he is in

    public bool InRoom { get; private set; }

    /// <summary>Seats, free ones included.</summary>
    public int Size { get; private set; }

    /// <summary>Everybody in the room in the order of entry, the same one for all.</summary>
    public IReadOnlyList<RoomPlayer> Players => players;

    /// <summary>The one who keeps the room's clock.</summary>
    public RoomPlayer? Master { get; private set; }

    public bool IsMaster => Master is { IsLocal: true };

    public IReadOnlyDictionary<string, Value> Properties => properties;

    /// <summary>Whether it takes newcomers in, and whether it can be found. Both change when the room reports it.</summary>
    public bool IsOpen { get; private set; }
    public bool IsVisible { get; private set; }

    // ---- Requests

    public void Listen(IRoomEvents listener) => listeners.Add(listener);

    public void Ignore(IRoomEvents listener) => listeners.Remove(listener);

    /// <summary>Nothing happens while there is a connection, or one on its way.</summary>
    public void Connect()
    {
        if (connection is not null) return;
        connection = new(this);
        _ = connection.Begin(way);
    }

    /// <summary>What was asked for before still reaches the room.</summary>
    public void Disconnect()
    {
        if (connection is not { Ending: false } current) return;
        current.Ending = true;
        current.Line?.End();
        current.Later(() => End(RoomsEnd.Asked));
    }

    /// <summary>Looks for a free seat in a room of this size, by its league (C0) and whether it is open to all (C1): "C0=3 OR C0=4".</summary>
    public void JoinRandom(int size, string filter = "") =>
        Seek(line => line.Join(Version, size, filter, brought), static listener => listener.JoinFailed());

    public void Create(int size, IReadOnlyDictionary<string, Value> room) =>
        Seek(line => line.Create(Version, size, new(room), brought), static listener => listener.CreateFailed());

    public void Leave()
    {
        if (!InRoom) return;
        Send(static line => line.Leave());
        connection!.Later(() =>
        {
            if (!InRoom) return;
            Empty();
            Tell(static listener => listener.LeftRoom());
        });
    }

    /// <summary>Changes what the whole room shares, all of it at once.</summary>
    public void Set(params ReadOnlySpan<(string Key, Value Value)> changes)
    {
        if (!InRoom) return;
        var all = new Dictionary<string, Value>();
        foreach ((string key, Value value) in changes) all[key] = value;
        Send(line => line.WriteRoom(all));
    }

    public void SetOpen(bool open) => Once("open", open, line => line.SetDoor(open, null));

    public void SetVisible(bool visible) => Once("visible", visible, line => line.SetDoor(null, visible));

    public void MakeMaster(RoomPlayer who) => Once("master", who.Number, line => line.MakeMaster(who.Number));

    public void ThrowOut(RoomPlayer who) => Send(line => line.ThrowOut(who.Number));

    /// <summary>Who comes after somebody in the order of entry; after the last comes the first.</summary>
    public RoomPlayer? After(RoomPlayer? who) => who is not null && players.IndexOf(who) is >= 0 and var at ? players[(at + 1) % players.Count] : null;

    internal void Write(RoomPlayer who, string key, Value value)
    {
        if (who.IsLocal && !InRoom) who.Take(new Dictionary<string, Value> { [key] = value });
        else if (players.Contains(who)) Send(line => line.WritePlayer(who.Number, new() { [key] = value }));
    }

    private void Seek(Func<IRoomLine, Task<bool>> request, Action<IRoomEvents> failed)
    {
        if (connection is not { Open: true, Ending: false } current || InRoom) return;
        brought = new(Me.Properties);
        _ = Ask();

        async Task Ask()
        {
            bool found = false;
            try { found = await request(current.Line!).ConfigureAwait(false); }
            catch (Exception slip) when (Refused(slip)) { Log.Warning($"no room: {slip.Message}"); }
            if (!found) current.Later(() => Tell(failed));
        }
    }

    private void Once(string subject, object what, Func<IRoomLine, Task> request)
    {
        if (!InRoom || asked.TryGetValue(subject, out var last) && last.What.Equals(what) && Now - last.At < Patience) return;
        asked[subject] = (what, Now);
        Send(request);
    }

    private void Send(Func<IRoomLine, Task> request)
    {
        if (connection is not { Open: true, Ending: false, Line: { } line }) return;
        _ = Sent();

        async Task Sent()
        {
            // If the connection is broken, its end is on the way.
            try { await request(line).ConfigureAwait(false); }
            catch (Exception slip) when (Refused(slip)) { Log.Warning($"not sent to the room: {slip.Message}"); }
        }
    }

    private static bool Refused(Exception slip) => slip is IOException or InvalidOperationException or OperationCanceledException;

    // ---- What the room reports

    private void Enter(RoomState room)
    {
        // What he has set since he asked for the seat comes after him.
        KeyValuePair<string, Value>[] late = [.. Me.Properties.Except(brought)];
        Empty();
        foreach (Member member in room.Members) players.Add(Player(member, room.At, local: member.Number == room.You));
        foreach ((string key, Value value) in room.Properties) properties[key] = value;
        (InRoom, Size, IsOpen, IsVisible, Master) = (true, room.Size, room.Open, room.Visible, Find(room.Master));
        foreach ((string key, Value value) in late) Me.Set(key, value);
        Tell(static listener => listener.Joined());
    }

    private RoomPlayer Player(Member member, double came, bool local)
    {
        RoomPlayer player = local ? Me : new(this, local: false);
        (player.Number, player.Came) = (member.Number, came);
        player.Replace(member.Properties);
        return player;
    }

    private void Greet(Member who, double at)
    {
        RoomPlayer newcomer = Player(who, at, local: false);
        players.Add(newcomer);
        Tell(listener => listener.PlayerEntered(newcomer));
    }

    private void Part(int who, Dictionary<string, Value> last, int master, double at)
    {
        if (Find(who) is not { IsLocal: false } leaver) return;
        leaver.Replace(last);
        leaver.Went = at;
        players.Remove(leaver);
        bool followed = Master == leaver;
        Master = Find(master);
        Tell(listener => listener.PlayerLeft(leaver));
        if (followed && Master is { } next) Tell(listener => listener.MasterChanged(next));
    }

    private void Change(Dictionary<string, Value> changed)
    {
        foreach ((string key, Value value) in changed) properties[key] = value;
        Tell(listener => listener.RoomChanged(changed));
    }

    private void Change(int who, Dictionary<string, Value> changed)
    {
        if (Find(who) is not { } player) return;
        player.Take(changed);
        Tell(listener => listener.PlayerChanged(player, changed));
    }

    private void Follow(int master)
    {
        if (Find(master) is not { } next) return;
        Master = next;
        Tell(listener => listener.MasterChanged(next));
    }

    private void End(RoomsEnd cause)
    {
        connection = null;
        Empty();
        Tell(listener => listener.Disconnected(cause));
    }

    private void Empty()
    {
        (InRoom, Size, IsOpen, IsVisible, Master) = (false, 0, false, false, null);
        Me.Number = 0;
        players.Clear();
        properties.Clear();
        asked.Clear();
    }

    private RoomPlayer? Find(int number) => players.Find(player => player.Number == number);

    // One listener may remove another, who then hears nothing more.
    private void Tell(Action<IRoomEvents> what)
    {
        foreach (IRoomEvents listener in listeners.ToArray())
        {
            if (!listeners.Contains(listener)) continue;
            try { what(listener); }
            catch (Exception slip) { Log.Error($"{listener.GetType().Name} hears of its room", slip); }
        }
    }

    /// <summary>One connection from its first moment to its end. What a former one still reports is not heard.</summary>
    private sealed class Connection(Rooms rooms) : IRoomReports
    {
        internal IRoomLine? Line { get; private set; }
        internal string Region { get; private set; } = "";
        internal bool Open { get; private set; }
        internal bool Ending { get; set; }

        internal async Task Begin(IRoomWay way)
        {
            try
            {
                IRoomLine line = await way.Connect(this, () => Later(() => rooms.End(RoomsEnd.Lost))).ConfigureAwait(false);
                Greeting greeting = await line.Greet().ConfigureAwait(false);
                MainThread.Post(() => Begun(line, greeting));
            }
            catch (Exception slip) when (Refused(slip))
            {
                Log.Warning($"no connection to the race rooms: {slip.Message}");
                Later(() => rooms.End(RoomsEnd.Lost));
            }
        }

        /// <summary>Between two frames, if this is still the player's connection.</summary>
        internal void Later(Action what) => MainThread.Post(() =>
        {
            if (rooms.connection == this) what();
        });

        public Task Joined(RoomState room)
        {
            Later(() => rooms.Enter(room));
            return Task.CompletedTask;
        }

        public Task Entered(Member who, double at) => Heard(() => rooms.Greet(who, at));
        public Task Left(int who, Dictionary<string, Value> last, int master, double at) => Heard(() => rooms.Part(who, last, master, at));
        public Task RoomChanged(Dictionary<string, Value> changed) => Heard(() => rooms.Change(changed));
        public Task PlayerChanged(int who, Dictionary<string, Value> changed) => Heard(() => rooms.Change(who, changed));
        public Task MasterChanged(int master) => Heard(() => rooms.Follow(master));
        public Task DoorChanged(bool open, bool visible) => Heard(() => (rooms.IsOpen, rooms.IsVisible) = (open, visible));

        public Task ThrownOut()
        {
            Later(() =>
            {
                Line?.End();
                rooms.End(RoomsEnd.ThrownOut);
            });
            return Task.CompletedTask;
        }

        private void Begun(IRoomLine line, Greeting greeting)
        {
            (Line, Region) = (line, greeting.Region);
            if (rooms.connection != this) line.End();
            else if (greeting.Full)
            {
                line.End();
                rooms.End(RoomsEnd.Full);
            }
            else
            {
                Open = true;
                rooms.Tell(static listener => listener.Connected());
            }
        }

        // What a room still tells while the player leaves it is no longer his business.
        private Task Heard(Action what)
        {
            Later(() =>
            {
                if (rooms.InRoom) what();
            });
            return Task.CompletedTask;
        }
    }
}
