using Wire;

namespace Engine;

/// <summary>
/// Connects one player to the race rooms, and represents the room that he is in. Requests take effect later, between two frames and in the same
/// order for all players of the room. They never throw. Requests that the player isn't allowed to make are ignored.
/// </summary>
public sealed class Rooms
{
    // The game repeats some requests in every frame until they have taken effect. They are sent again after this time only, as the first may be lost.
    private const double SecondsUntilResend = 0.5;

    private readonly IRoomService way;
    private readonly List<IRoomEvents> listeners = [];
    private readonly List<RoomPlayer> players = [];
    private readonly Dictionary<string, (object What, double At)> lastRequests = [];
    private readonly Dictionary<string, Value> properties = [];
    private Dictionary<string, Value> sentValues = [];
    private Connection? connection;

    public Rooms(IRoomService way) => (this.way, Me) = (way, new(this, local: true));

    public bool IsConnected => connection is { Open: true };

    /// <summary>The version of the game. Only players of the same version meet. A change takes effect with the next search for a room.</summary>
    public string Version { get; set; } = "";

    /// <summary>The location of the service, such as the name of the server's machine.</summary>
    public string Region => connection?.Region ?? "";

    /// <summary>The round trip time to the service, in milliseconds.</summary>
    public int Ping => connection?.Line?.Ping ?? 0;

    /// <summary>The clock that all players share, in seconds. 0 until it is known.</summary>
    public double Now => connection?.Line?.Now ?? 0;

    /// <summary>The local player, with or without a room.</summary>
    public RoomPlayer Me { get; }

    // ---- The current room

    public bool InRoom { get; private set; }

    /// <summary>The number of places, including free ones.</summary>
    public int Size { get; private set; }

    /// <summary>All players of the room in the order of entry, which is the same for everyone.</summary>
    public IReadOnlyList<RoomPlayer> Players => players;

    /// <summary>The player whose game controls the clock of the room.</summary>
    public RoomPlayer? Master { get; private set; }

    public bool IsMaster => Master is { IsLocal: true };

    public IReadOnlyDictionary<string, Value> Properties => properties;

    /// <summary>Whether the room accepts new players, and whether it can be found. Both change when the room reports it.</summary>
    public bool IsOpen { get; private set; }
    public bool IsVisible { get; private set; }

    // ---- Requests

    public void AddListener(IRoomEvents listener) => listeners.Add(listener);

    public void RemoveListener(IRoomEvents listener) => listeners.Remove(listener);

    /// <summary>Connects to the service. Has no effect if there is a connection, or an attempt to connect.</summary>
    public void Connect()
    {
        if (connection is not null) return;
        connection = new(this);
        _ = connection.Begin(way);
    }

    /// <summary>Ends the connection. Earlier requests still reach the room.</summary>
    public void Disconnect()
    {
        if (connection is not { Ending: false } current) return;
        current.Ending = true;
        current.Line?.End();
        current.Later(() => End(DisconnectReason.Requested));
    }

    /// <summary>
    /// Searches for a room of this size with a free place. The filter selects rooms by league (C0), and by whether they are open to everyone (C1):
    /// "C0=3 OR C0=4".
    /// </summary>
    public void JoinRandom(int size, string filter = "") =>
        Search(line => line.Join(Version, size, filter, sentValues), static listener => listener.JoinFailed());

    public void Create(int size, IReadOnlyDictionary<string, Value> room) =>
        Search(line => line.Create(Version, size, new(room), sentValues), static listener => listener.CreateFailed());

    public void Leave()
    {
        if (!InRoom) return;
        Send(static line => line.Leave());
        connection!.Later(() =>
        {
            if (!InRoom) return;
            Empty();
            Notify(static listener => listener.LeftRoom());
        });
    }

    /// <summary>Changes properties of the room, all of them at once.</summary>
    public void Set(params ReadOnlySpan<(string Key, Value Value)> changes)
    {
        if (!InRoom) return;
        var all = new Dictionary<string, Value>();
        foreach ((string key, Value value) in changes) all[key] = value;
        Send(line => line.WriteRoom(all));
    }

    public void SetOpen(bool open) => Once("open", open, line => line.SetDoor(open, null));

    public void SetVisible(bool visible) => Once("visible", visible, line => line.SetDoor(null, visible));

    public void MakeMaster(RoomPlayer player) => Once("master", player.Number, line => line.MakeMaster(player.Number));

    public void ThrowOut(RoomPlayer player) => Send(line => line.ThrowOut(player.Number));

    /// <summary>Returns the player who follows the given one in the order of entry. The first player follows the last one.</summary>
    public RoomPlayer? GetNextPlayer(RoomPlayer? player) => player is not null && players.IndexOf(player) is >= 0 and var index ? players[(index + 1) % players.Count] : null;

    internal void Write(RoomPlayer player, string key, Value value)
    {
        if (player.IsLocal && !InRoom) player.Update(new Dictionary<string, Value> { [key] = value });
        else if (players.Contains(player)) Send(line => line.WritePlayer(player.Number, new() { [key] = value }));
    }

    private void Search(Func<IRoomConnection, Task<bool>> request, Action<IRoomEvents> failed)
    {
        if (connection is not { Open: true, Ending: false } current || InRoom) return;
        sentValues = new(Me.Properties);
        _ = Ask();

        async Task Ask()
        {
            bool found = false;
            try { found = await request(current.Line!).ConfigureAwait(false); }
            catch (Exception exception) when (Refused(exception)) { Log.Warning($"no room: {exception.Message}"); }
            if (!found) current.Later(() => Notify(failed));
        }
    }

    private void Once(string subject, object value, Func<IRoomConnection, Task> request)
    {
        if (!InRoom || lastRequests.TryGetValue(subject, out var last) && last.What.Equals(value) && Now - last.At < SecondsUntilResend) return;
        lastRequests[subject] = (value, Now);
        Send(request);
    }

    private void Send(Func<IRoomConnection, Task> request)
    {
        if (connection is not { Open: true, Ending: false, Line: { } line }) return;
        _ = Sent();

        async Task Sent()
        {
            // If the connection is broken, this will be reported separately.
            try { await request(line).ConfigureAwait(false); }
            catch (Exception exception) when (Refused(exception)) { Log.Warning($"not sent to the room: {exception.Message}"); }
        }
    }

    private static bool Refused(Exception exception) => exception is IOException or InvalidOperationException or OperationCanceledException;

    // ---- Reports of the room

    private void Enter(RoomState room)
    {
        // Values that the player has set since the request for a place are sent to the new room.
        KeyValuePair<string, Value>[] late = [.. Me.Properties.Except(sentValues)];
        Empty();
        foreach (Member member in room.Members) players.Add(Player(member, room.At, local: member.Number == room.You));
        foreach ((string key, Value value) in room.Properties) properties[key] = value;
        (InRoom, Size, IsOpen, IsVisible, Master) = (true, room.Size, room.Open, room.Visible, Find(room.Master));
        foreach ((string key, Value value) in late) Me.Set(key, value);
        Notify(static listener => listener.Joined());
    }

    private RoomPlayer Player(Member member, double came, bool local)
    {
        RoomPlayer player = local ? Me : new(this, local: false);
        (player.Number, player.EnteredAt) = (member.Number, came);
        player.Replace(member.Properties);
        return player;
    }

    private void AddPlayer(Member who, double at)
    {
        RoomPlayer newcomer = Player(who, at, local: false);
        players.Add(newcomer);
        Notify(listener => listener.PlayerEntered(newcomer));
    }

    private void RemovePlayer(int who, Dictionary<string, Value> last, int master, double at)
    {
        if (Find(who) is not { IsLocal: false } leaver) return;
        leaver.Replace(last);
        leaver.LeftAt = at;
        players.Remove(leaver);
        bool followed = Master == leaver;
        Master = Find(master);
        Notify(listener => listener.PlayerLeft(leaver));
        if (followed && Master is { } next) Notify(listener => listener.MasterChanged(next));
    }

    private void Change(Dictionary<string, Value> changed)
    {
        foreach ((string key, Value value) in changed) properties[key] = value;
        Notify(listener => listener.RoomChanged(changed));
    }

    private void Change(int who, Dictionary<string, Value> changed)
    {
        if (Find(who) is not { } player) return;
        player.Update(changed);
        Notify(listener => listener.PlayerChanged(player, changed));
    }

    private void ChangeMaster(int master)
    {
        if (Find(master) is not { } next) return;
        Master = next;
        Notify(listener => listener.MasterChanged(next));
    }

    private void End(DisconnectReason cause)
    {
        connection = null;
        Empty();
        Notify(listener => listener.Disconnected(cause));
    }

    private void Empty()
    {
        (InRoom, Size, IsOpen, IsVisible, Master) = (false, 0, false, false, null);
        Me.Number = 0;
        players.Clear();
        properties.Clear();
        lastRequests.Clear();
    }

    private RoomPlayer? Find(int number) => players.Find(player => player.Number == number);

    // A listener may remove another one, which must not be called any more then.
    private void Notify(Action<IRoomEvents> notify)
    {
        foreach (IRoomEvents listener in listeners.ToArray())
        {
            if (!listeners.Contains(listener)) continue;
            try { notify(listener); }
            catch (Exception exception) { Log.Error($"{listener.GetType().Name} hears of its room", exception); }
        }
    }

    /// <summary>One connection, from the attempt to connect to its end. Reports of an earlier connection are ignored.</summary>
    private sealed class Connection(Rooms rooms) : IRoomReports
    {
        internal IRoomConnection? Line { get; private set; }
        internal string Region { get; private set; } = "";
        internal bool Open { get; private set; }
        internal bool Ending { get; set; }

        internal async Task Begin(IRoomService way)
        {
            try
            {
                IRoomConnection line = await way.Connect(this, () => Later(() => rooms.End(DisconnectReason.Lost))).ConfigureAwait(false);
                Handshake greeting = await line.Greet().ConfigureAwait(false);
                MainThread.Post(() => Complete(line, greeting));
            }
            catch (Exception exception) when (Refused(exception))
            {
                Log.Warning($"no connection to the race rooms: {exception.Message}");
                Later(() => rooms.End(DisconnectReason.Lost));
            }
        }

        /// <summary>Runs an action between two frames, if this is still the player's connection.</summary>
        internal void Later(Action action) => MainThread.Post(() =>
        {
            if (rooms.connection == this) action();
        });

        public Task Joined(RoomState room)
        {
            Later(() => rooms.Enter(room));
            return Task.CompletedTask;
        }

        public Task Entered(Member who, double at) => IfInRoom(() => rooms.AddPlayer(who, at));
        public Task Left(int who, Dictionary<string, Value> last, int master, double at) => IfInRoom(() => rooms.RemovePlayer(who, last, master, at));
        public Task RoomChanged(Dictionary<string, Value> changed) => IfInRoom(() => rooms.Change(changed));
        public Task PlayerChanged(int who, Dictionary<string, Value> changed) => IfInRoom(() => rooms.Change(who, changed));
        public Task MasterChanged(int master) => IfInRoom(() => rooms.ChangeMaster(master));
        public Task DoorChanged(bool open, bool visible) => IfInRoom(() => (rooms.IsOpen, rooms.IsVisible) = (open, visible));

        public Task ThrownOut()
        {
            Later(() =>
            {
                Line?.End();
                rooms.End(DisconnectReason.ThrownOut);
            });
            return Task.CompletedTask;
        }

        private void Complete(IRoomConnection line, Handshake greeting)
        {
            (Line, Region) = (line, greeting.Region);
            if (rooms.connection != this) line.End();
            else if (greeting.Full)
            {
                line.End();
                rooms.End(DisconnectReason.Full);
            }
            else
            {
                Open = true;
                rooms.Notify(static listener => listener.Connected());
            }
        }

        // Reports that arrive after the player has left the room are ignored.
        private Task IfInRoom(Action action)
        {
            Later(() =>
            {
                if (rooms.InRoom) action();
            });
            return Task.CompletedTask;
        }
    }
}
