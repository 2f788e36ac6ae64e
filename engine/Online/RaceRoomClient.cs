using Wire;

namespace Engine;

/// <summary>
/// Connects one player, the local player, to the race rooms, and represents the player's current room. Requests take effect later, between two frames
/// and in the same order for all players of the room. They never throw. Requests that the player isn't allowed to make are ignored.
/// </summary>
public sealed class RaceRoomClient
{
    // The game repeats some requests in every frame until they have taken effect. They aren't sent again before this time has passed.
    private const double SecondsUntilResend = 0.5;

    private readonly IRoomService service;
    private readonly List<IRoomEvents> listeners = [];
    private readonly List<RoomPlayer> players = [];
    private readonly Dictionary<string, (object Value, double Time)> lastRequests = [];
    private readonly Dictionary<string, Value> roomProperties = [];
    private Dictionary<string, Value> sentPlayerProperties = [];
    private Connection? currentConnection;

    public RaceRoomClient(IRoomService way)
    {
        service = way;
        Me = new(this, local: true);
    }

    public bool IsConnected => currentConnection is { IsOpen: true };

    /// <summary>The version of the game. Only players of the same version meet. A change takes effect with the next search for a room.</summary>
    public string Version { get; set; } = "";

    /// <summary>The location of the service, such as the name of the server's machine.</summary>
    public string Region => currentConnection?.Region ?? "";

    /// <summary>The round trip time to the service, in milliseconds.</summary>
    public int PingMilliseconds => currentConnection?.Channel?.PingMilliseconds ?? 0;

    /// <summary>The clock that all players share, in seconds. 0 until it is known.</summary>
    public double SharedTime => currentConnection?.Channel?.SharedTime ?? 0;

    /// <summary>The local player. Also exists while the player isn't in a room.</summary>
    public RoomPlayer Me { get; }

    // ---- The current room

    public bool IsInRoom { get; private set; }

    /// <summary>The number of players for which the room has space.</summary>
    public int PlaceCount { get; private set; }

    /// <summary>All players of the room in the order of entry, which is the same for everyone.</summary>
    public IReadOnlyList<RoomPlayer> Players => players;

    /// <summary>The player whose game controls the clock of the room.</summary>
    public RoomPlayer? Master { get; private set; }

    public bool IsMaster => Master is { IsLocal: true };

    public IReadOnlyDictionary<string, Value> Properties => roomProperties;

    /// <summary>Whether the room accepts new players.</summary>
    public bool IsOpen { get; private set; }

    /// <summary>Whether players who search for a room can find this one.</summary>
    public bool IsVisible { get; private set; }

    // ---- Requests

    public void AddListener(IRoomEvents listener) => listeners.Add(listener);

    public void RemoveListener(IRoomEvents listener) => listeners.Remove(listener);

    /// <summary>Connects to the service. Has no effect if the player is already connected or connecting.</summary>
    public void Connect()
    {
        if (currentConnection is not null) return;
        currentConnection = new(this);
        _ = currentConnection.ConnectToService(service);
    }

    /// <summary>Ends the connection. Earlier requests still reach the room.</summary>
    public void Disconnect()
    {
        if (currentConnection is not { IsEnding: false } current) return;
        current.IsEnding = true;
        current.Channel?.EndConnection();
        current.Later(() => EndConnection(DisconnectReason.Requested));
    }

    /// <summary>
    /// Searches for a room of this size with a free seat. The filter selects rooms by their properties, such as the league: "C0=3 OR C0=4".
    /// </summary>
    public void JoinRandomRoom(int size, string filter = "") =>
        RequestRoom(line => line.Join(Version, size, filter, sentPlayerProperties), static listener => listener.RoomJoinFailed());

    public void CreateRoom(int size, IReadOnlyDictionary<string, Value> room) =>
        RequestRoom(line => line.Create(Version, size, new(room), sentPlayerProperties), static listener => listener.RoomCreationFailed());

    public void LeaveRoom()
    {
        if (!IsInRoom) return;
        Send(static line => line.Leave());
        currentConnection!.Later(() =>
        {
            if (!IsInRoom) return;
            ClearRoom();
            NotifyListeners(static listener => listener.LeftRoom());
        });
    }

    /// <summary>Changes properties of the room, all of them at once.</summary>
    public void SetProperties(params ReadOnlySpan<(string Key, Value Value)> changes)
    {
        if (!IsInRoom) return;
        var all = new Dictionary<string, Value>();
        foreach ((string key, Value value) in changes) all[key] = value;
        Send(line => line.WriteRoom(all));
    }

    public void SetOpen(bool open) => SendOnce("open", open, line => line.SetDoor(open, null));

    public void SetVisible(bool visible) => SendOnce("visible", visible, line => line.SetDoor(null, visible));

    public void MakeMaster(RoomPlayer player) => SendOnce("master", player.Number, line => line.MakeMaster(player.Number));

    public void ThrowOut(RoomPlayer player) => Send(line => line.ThrowOut(player.Number));

    /// <summary>
    /// Returns the player who follows the given one in the order of entry. The first player follows the last one. Returns null if the given player isn't
    /// in the room.
    /// </summary>
    public RoomPlayer? GetNextPlayer(RoomPlayer? player)
    {
        int index = player is null ? -1 : players.IndexOf(player);
        return index < 0 ? null : players[(index + 1) % players.Count];
    }

    internal void WriteProperty(RoomPlayer player, string key, Value value)
    {
        if (player.IsLocal && !IsInRoom) player.Update(new Dictionary<string, Value> { [key] = value });
        else if (players.Contains(player)) Send(line => line.WritePlayer(player.Number, new() { [key] = value }));
    }

    // Sends a search for a room, or the creation of one. If it fails, the listeners are notified with the given action. If it succeeds, the room reports
    // its state, and EnterRoom is called.
    private void RequestRoom(Func<IRoomConnection, Task<bool>> request, Action<IRoomEvents> failed)
    {
        if (currentConnection is not { IsOpen: true, IsEnding: false } current || IsInRoom) return;
        sentPlayerProperties = new(Me.Properties);
        _ = Ask();

        async Task Ask()
        {
            bool found = false;
            try { found = await request(current.Channel!).ConfigureAwait(false); }
            catch (Exception exception) when (IsConnectionError(exception))
            {
                Log.Warning($"The search for a race room has failed: {exception.Message}");
            }
            if (!found) current.Later(() => NotifyListeners(failed));
        }
    }

    // Sends a request, unless the same one was sent a moment ago.
    private void SendOnce(string subject, object value, Func<IRoomConnection, Task> request)
    {
        if (!IsInRoom) return;
        bool isKnown = lastRequests.TryGetValue(subject, out var last);
        if (isKnown && last.Value.Equals(value) && SharedTime - last.Time < SecondsUntilResend) return;
        lastRequests[subject] = (value, SharedTime);
        Send(request);
    }

    private void Send(Func<IRoomConnection, Task> request)
    {
        if (currentConnection is not { IsOpen: true, IsEnding: false, Channel: { } line }) return;
        _ = Sent();

        async Task Sent()
        {
            // Nothing else has to be done here, because a broken connection is reported to the listeners anyway.
            try { await request(line).ConfigureAwait(false); }
            catch (Exception exception) when (IsConnectionError(exception))
            {
                Log.Warning($"A request to the race room couldn't be sent: {exception.Message}");
            }
        }
    }

    private static bool IsConnectionError(Exception exception) => exception is IOException or InvalidOperationException or OperationCanceledException;

    // ---- Reports of the room

    private void EnterRoom(RoomState room)
    {
        // The request for the room contained the player's properties. Those that have changed since then are sent now.
        KeyValuePair<string, Value>[] late = [.. Me.Properties.Except(sentPlayerProperties)];
        ClearRoom();
        foreach (Member member in room.Members) players.Add(Player(member, room.At, local: member.Number == room.You));
        foreach ((string key, Value value) in room.Properties) roomProperties[key] = value;
        IsInRoom = true;
        PlaceCount = room.Size;
        IsOpen = room.Open;
        IsVisible = room.Visible;
        Master = FindPlayer(room.Master);
        foreach ((string key, Value value) in late) Me.SetProperty(key, value);
        NotifyListeners(static listener => listener.RoomJoined());
    }

    private RoomPlayer Player(Member member, double came, bool local)
    {
        RoomPlayer player = local ? Me : new(this, local: false);
        player.Number = member.Number;
        player.EntryTime = came;
        player.ReplaceProperties(member.Properties);
        return player;
    }

    private void AddPlayer(Member who, double at)
    {
        RoomPlayer newcomer = Player(who, at, local: false);
        players.Add(newcomer);
        NotifyListeners(listener => listener.PlayerEntered(newcomer));
    }

    private void RemovePlayer(int who, Dictionary<string, Value> last, int master, double at)
    {
        if (FindPlayer(who) is not { IsLocal: false } leaver) return;
        leaver.ReplaceProperties(last);
        leaver.LeavingTime = at;
        players.Remove(leaver);
        bool followed = Master == leaver;
        Master = FindPlayer(master);
        NotifyListeners(listener => listener.PlayerLeft(leaver));
        if (followed && Master is { } next) NotifyListeners(listener => listener.MasterChanged(next));
    }

    private void ApplyChanges(Dictionary<string, Value> changed)
    {
        foreach ((string key, Value value) in changed) roomProperties[key] = value;
        NotifyListeners(listener => listener.RoomChanged(changed));
    }

    private void ApplyPlayerChanges(int who, Dictionary<string, Value> changed)
    {
        if (FindPlayer(who) is not { } player) return;
        player.Update(changed);
        NotifyListeners(listener => listener.PlayerChanged(player, changed));
    }

    private void ChangeMaster(int master)
    {
        if (FindPlayer(master) is not { } next) return;
        Master = next;
        NotifyListeners(listener => listener.MasterChanged(next));
    }

    private void EndConnection(DisconnectReason cause)
    {
        currentConnection = null;
        ClearRoom();
        NotifyListeners(listener => listener.Disconnected(cause));
    }

    private void ClearRoom()
    {
        IsInRoom = false;
        PlaceCount = 0;
        IsOpen = false;
        IsVisible = false;
        Master = null;
        Me.Number = 0;
        players.Clear();
        roomProperties.Clear();
        lastRequests.Clear();
    }

    private RoomPlayer? FindPlayer(int number) => players.Find(player => player.Number == number);

    // A listener may remove other listeners while it is notified. These aren't called any more.
    private void NotifyListeners(Action<IRoomEvents> notify)
    {
        foreach (IRoomEvents listener in listeners.ToArray())
        {
            if (!listeners.Contains(listener)) continue;
            try { notify(listener); }
            catch (Exception exception) { Log.Error($"{listener.GetType().Name} has failed to handle an event of the race room", exception); }
        }
    }

    /// <summary>
    /// A connection to the service, from the attempt to connect until its end. After the end its reports are ignored, because the player may already have
    /// a new connection.
    /// </summary>
    private sealed class Connection(RaceRoomClient rooms) : IRoomReports
    {
        internal IRoomConnection? Channel { get; private set; }
        internal string Region { get; private set; } = "";
        internal bool IsOpen { get; private set; }
        internal bool IsEnding { get; set; }

        internal async Task ConnectToService(IRoomService way)
        {
            try
            {
                IRoomConnection line = await way.Connect(this, () => Later(() => rooms.EndConnection(DisconnectReason.Lost))).ConfigureAwait(false);
                Handshake greeting = await line.Greet().ConfigureAwait(false);
                MainThread.Post(() => Complete(line, greeting));
            }
            catch (Exception exception) when (IsConnectionError(exception))
            {
                Log.Warning($"Can't connect to the race rooms: {exception.Message}");
                Later(() => rooms.EndConnection(DisconnectReason.Lost));
            }
        }

        /// <summary>Runs an action between two frames. Does nothing if the player has another connection by then, or none.</summary>
        internal void Later(Action action) => MainThread.Post(() =>
        {
            if (rooms.currentConnection == this) action();
        });

        public Task Joined(RoomState room)
        {
            Later(() => rooms.EnterRoom(room));
            return Task.CompletedTask;
        }

        public Task Entered(Member who, double at) => PostIfInRoom(() => rooms.AddPlayer(who, at));
        public Task Left(int who, Dictionary<string, Value> last, int master, double at) =>
            PostIfInRoom(() => rooms.RemovePlayer(who, last, master, at));
        public Task RoomChanged(Dictionary<string, Value> changed) => PostIfInRoom(() => rooms.ApplyChanges(changed));
        public Task PlayerChanged(int who, Dictionary<string, Value> changed) =>
            PostIfInRoom(() => rooms.ApplyPlayerChanges(who, changed));
        public Task MasterChanged(int master) => PostIfInRoom(() => rooms.ChangeMaster(master));
        public Task DoorChanged(bool open, bool visible) => PostIfInRoom(() =>
        {
            rooms.IsOpen = open;
            rooms.IsVisible = visible;
        });

        public Task ThrownOut()
        {
            Later(() =>
            {
                Channel?.EndConnection();
                rooms.EndConnection(DisconnectReason.ThrownOut);
            });
            return Task.CompletedTask;
        }

        private void Complete(IRoomConnection line, Handshake greeting)
        {
            Channel = line;
            Region = greeting.Region;
            if (rooms.currentConnection != this) line.EndConnection();
            else if (greeting.Full)
            {
                line.EndConnection();
                rooms.EndConnection(DisconnectReason.Full);
            }
            else
            {
                IsOpen = true;
                rooms.NotifyListeners(static listener => listener.Connected());
            }
        }

        // Runs an action between two frames. Does nothing if the player has left the room by then.
        private Task PostIfInRoom(Action action)
        {
            Later(() =>
            {
                if (rooms.IsInRoom) action();
            });
            return Task.CompletedTask;
        }
    }
}
