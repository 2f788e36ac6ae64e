using Wire;

namespace Engine;

/// <summary>
/// Connects the local player to the race rooms, and represents the current room. Requests take effect later, between two frames, and in the same
/// order for all players. They never throw. Requests without permission are ignored.
/// </summary>
public sealed class RaceRoomClient
{
    // The game repeats some requests in every frame until they take effect. Each is sent only once during this time.
    private const double MinSecondsBetweenResends = 0.5;

    private readonly IRoomService roomService;
    private readonly List<IRoomListener> listeners = [];
    private readonly List<RoomPlayer> players = [];
    private readonly Dictionary<string, (object Value, double Time)> lastRequestsByName = [];
    private readonly Dictionary<string, Value> roomProperties = [];
    private Dictionary<string, Value> sentPlayerProperties = [];
    private ServiceConnection? currentConnection;

    public RaceRoomClient(IRoomService roomService)
    {
        this.roomService = roomService;
        LocalPlayer = new(this, isLocal: true);
    }

    public bool IsConnected => currentConnection is { IsEstablished: true };

    /// <summary>The version of the game. Only players with the same version meet. Takes effect with the next search for a room.</summary>
    public string GameVersion { get; set; } = "";

    /// <summary>The location of the service, such as the name of the server's machine.</summary>
    public string ServerRegion => currentConnection?.ServerRegion ?? "";

    /// <summary>The round trip time to the service, in milliseconds.</summary>
    public int PingMilliseconds => currentConnection?.RoomConnection?.PingMilliseconds ?? 0;

    /// <summary>The clock that all players share, in seconds. 0 until it is known.</summary>
    public double SharedClockTime => currentConnection?.RoomConnection?.SharedClockTime ?? 0;

    /// <summary>The local player. This object also exists outside of a room.</summary>
    public RoomPlayer LocalPlayer { get; }

    // ---- The current room

    public bool IsInRoom { get; private set; }

    /// <summary>The maximum number of players in the room.</summary>
    public int MaxPlayerCount { get; private set; }

    /// <summary>All players of the room in the order of entry, which is the same for everyone.</summary>
    public IReadOnlyList<RoomPlayer> Players => players;

    /// <summary>The player whose game controls the clock of the room.</summary>
    public RoomPlayer? Master { get; private set; }

    public bool IsLocalPlayerMaster => Master is { IsLocal: true };

    public IReadOnlyDictionary<string, Value> RoomProperties => roomProperties;

    /// <summary>Whether the room accepts new players.</summary>
    public bool IsRoomOpen { get; private set; }

    /// <summary>Whether players can find this room when they search for one.</summary>
    public bool IsRoomVisible { get; private set; }

    // ---- Requests

    public void AddListener(IRoomListener listener) => listeners.Add(listener);

    public void RemoveListener(IRoomListener listener) => listeners.Remove(listener);

    /// <summary>Connects to the service, unless the player is already connected or connecting.</summary>
    public void Connect()
    {
        if (currentConnection is not null) return;
        currentConnection = new(this);
        _ = currentConnection.ConnectToService(roomService);
    }

    /// <summary>Ends the connection. Earlier requests still reach the room.</summary>
    public void Disconnect()
    {
        if (currentConnection is not { IsEnding: false } connection) return;
        connection.IsEnding = true;
        connection.RoomConnection?.EndConnection();
        MainThread.Post(() => OnConnectionEnded(DisconnectReason.RequestedByGame));
    }

    /// <summary>
    /// Searches for a room of this size with a free place. The filter selects rooms by their properties, for example by league: "C0=3 OR C0=4".
    /// </summary>
    public void JoinRandomRoom(int maxPlayerCount, string propertyFilter = "") =>
        RequestToEnterRoom(
            connection => connection.TryJoinRoom(GameVersion, maxPlayerCount, propertyFilter, sentPlayerProperties),
            static listener => listener.OnRoomJoinFailed());

    public void CreateRoom(int maxPlayerCount, IReadOnlyDictionary<string, Value> roomProperties) =>
        RequestToEnterRoom(
            connection => connection.TryCreateOrJoinRoom(GameVersion, maxPlayerCount, new(roomProperties), sentPlayerProperties),
            static listener => listener.OnRoomCreationFailed());

    public void LeaveRoom()
    {
        if (!IsInRoom) return;
        SendRequest(static connection => connection.LeaveRoom());
        currentConnection!.PostUnlessConnectionEnded(() =>
        {
            if (!IsInRoom) return;
            ClearRoomState();
            NotifyListeners(static listener => listener.OnRoomLeft());
        });
    }

    /// <summary>Changes several properties of the room at the same time.</summary>
    public void SetRoomProperties(params ReadOnlySpan<(string Key, Value Value)> changes)
    {
        if (!IsInRoom) return;
        var changedProperties = new Dictionary<string, Value>();
        foreach ((string key, Value value) in changes) changedProperties[key] = value;
        SendRequest(connection => connection.SetRoomProperties(changedProperties));
    }

    public void SetRoomOpen(bool isOpen) => SendUnlessRepeated("open", isOpen, connection => connection.SetRoomAccess(isOpen, null));

    public void SetRoomVisible(bool isVisible) => SendUnlessRepeated("visible", isVisible, connection => connection.SetRoomAccess(null, isVisible));

    public void MakeMaster(RoomPlayer player) =>
        SendUnlessRepeated("master", player.PlayerNumber, connection => connection.MakeMaster(player.PlayerNumber));

    public void ThrowOutPlayer(RoomPlayer player) => SendRequest(connection => connection.ThrowOutPlayer(player.PlayerNumber));

    /// <summary>
    /// Returns the player who entered the room after the given one, or the first player if the given one entered last. Returns null if the given
    /// player isn't in the room.
    /// </summary>
    public RoomPlayer? GetNextPlayer(RoomPlayer? player)
    {
        int playerIndex = player is null ? -1 : players.IndexOf(player);
        return playerIndex < 0 ? null : players[(playerIndex + 1) % players.Count];
    }

    internal void SetPlayerProperty(RoomPlayer player, string key, Value value)
    {
        if (player.IsLocal && !IsInRoom) player.UpdateProperties(new Dictionary<string, Value> { [key] = value });
        else if (players.Contains(player)) SendRequest(connection => connection.SetPlayerProperties(player.PlayerNumber, new() { [key] = value }));
    }

    // Requests to join or to create a room. If this fails, the listeners receive the failure notification. If it succeeds, the room's first report
    // leads to EnterRoom.
    private void RequestToEnterRoom(Func<IRoomConnection, Task<bool>> joinOrCreateRoom, Action<IRoomListener> notifyOfFailure)
    {
        if (currentConnection is not { IsEstablished: true, IsEnding: false } connection || IsInRoom) return;
        sentPlayerProperties = new(LocalPlayer.Properties);
        _ = SendAndCheck();

        async Task SendAndCheck()
        {
            bool hasFoundRoom = false;
            try { hasFoundRoom = await joinOrCreateRoom(connection.RoomConnection!).ConfigureAwait(false); }
            catch (Exception exception) when (IRoomConnection.IsConnectionError(exception))
            {
                Log.Warning($"The search for a race room has failed: {exception.Message}");
            }
            if (!hasFoundRoom) connection.PostUnlessConnectionEnded(() => NotifyListeners(notifyOfFailure));
        }
    }

    // Sends a request, unless the same one was sent a moment ago.
    private void SendUnlessRepeated(string requestName, object requestValue, Func<IRoomConnection, Task> sendRequest)
    {
        if (!IsInRoom) return;
        bool wasSentBefore = lastRequestsByName.TryGetValue(requestName, out var lastRequest);
        if (wasSentBefore && lastRequest.Value.Equals(requestValue) && SharedClockTime - lastRequest.Time < MinSecondsBetweenResends) return;
        lastRequestsByName[requestName] = (requestValue, SharedClockTime);
        SendRequest(sendRequest);
    }

    private void SendRequest(Func<IRoomConnection, Task> sendRequest)
    {
        if (currentConnection is not { IsEstablished: true, IsEnding: false, RoomConnection: { } connection }) return;
        _ = SendAndCatch();

        async Task SendAndCatch()
        {
            // Connection errors are only logged here, because the listeners are notified separately when the connection breaks.
            try { await sendRequest(connection).ConfigureAwait(false); }
            catch (Exception exception) when (IRoomConnection.IsConnectionError(exception))
            {
                Log.Warning($"A request to the race room couldn't be sent: {exception.Message}");
            }
        }
    }

    // ---- Reports of the room

    private void EnterRoom(RoomState roomState)
    {
        // The request for the room already contained the player's properties. Only later changes have to be sent.
        KeyValuePair<string, Value>[] unsentProperties = [.. LocalPlayer.Properties.Except(sentPlayerProperties)];
        ClearRoomState();
        foreach (Member member in roomState.Members) players.Add(CreatePlayer(member, roomState.Time, isLocal: member.Number == roomState.OwnNumber));
        foreach ((string key, Value value) in roomState.Properties) roomProperties[key] = value;
        IsInRoom = true;
        MaxPlayerCount = roomState.SeatCount;
        IsRoomOpen = roomState.IsOpen;
        IsRoomVisible = roomState.IsVisible;
        Master = FindPlayer(roomState.MasterNumber);
        foreach ((string key, Value value) in unsentProperties) LocalPlayer.SetProperty(key, value);
        NotifyListeners(static listener => listener.OnRoomJoined());
    }

    private RoomPlayer CreatePlayer(Member member, double entryTime, bool isLocal)
    {
        RoomPlayer player = isLocal ? LocalPlayer : new(this, isLocal: false);
        player.PlayerNumber = member.Number;
        player.EntryTime = entryTime;
        player.ReplaceProperties(member.Properties);
        return player;
    }

    private void AddPlayer(Member member, double entryTime)
    {
        RoomPlayer newPlayer = CreatePlayer(member, entryTime, isLocal: false);
        players.Add(newPlayer);
        NotifyListeners(listener => listener.OnPlayerEntered(newPlayer));
    }

    private void RemovePlayer(int playerNumber, Dictionary<string, Value> lastProperties, int masterPlayerNumber, double leavingTime)
    {
        if (FindPlayer(playerNumber) is not { IsLocal: false } leavingPlayer) return;
        leavingPlayer.ReplaceProperties(lastProperties);
        leavingPlayer.LeavingTime = leavingTime;
        players.Remove(leavingPlayer);
        bool wasMaster = Master == leavingPlayer;
        Master = FindPlayer(masterPlayerNumber);
        NotifyListeners(listener => listener.OnPlayerLeft(leavingPlayer));
        if (wasMaster && Master is { } newMaster) NotifyListeners(listener => listener.OnMasterChanged(newMaster));
    }

    private void ApplyRoomChanges(Dictionary<string, Value> changedProperties)
    {
        foreach ((string key, Value value) in changedProperties) roomProperties[key] = value;
        NotifyListeners(listener => listener.OnRoomPropertiesChanged(changedProperties));
    }

    private void ApplyPlayerChanges(int playerNumber, Dictionary<string, Value> changedProperties)
    {
        if (FindPlayer(playerNumber) is not { } player) return;
        player.UpdateProperties(changedProperties);
        NotifyListeners(listener => listener.OnPlayerPropertiesChanged(player, changedProperties));
    }

    private void UpdateMaster(int masterPlayerNumber)
    {
        if (FindPlayer(masterPlayerNumber) is not { } newMaster) return;
        Master = newMaster;
        NotifyListeners(listener => listener.OnMasterChanged(newMaster));
    }

    private void OnConnectionEnded(DisconnectReason reason)
    {
        currentConnection = null;
        ClearRoomState();
        NotifyListeners(listener => listener.OnDisconnected(reason));
    }

    private void ClearRoomState()
    {
        IsInRoom = false;
        MaxPlayerCount = 0;
        IsRoomOpen = false;
        IsRoomVisible = false;
        Master = null;
        LocalPlayer.PlayerNumber = 0;
        players.Clear();
        roomProperties.Clear();
        lastRequestsByName.Clear();
    }

    private RoomPlayer? FindPlayer(int playerNumber) => players.Find(player => player.PlayerNumber == playerNumber);

    // Skips listeners that another listener has removed during the same notification.
    private void NotifyListeners(Action<IRoomListener> notify)
    {
        foreach (IRoomListener listener in listeners.ToArray())
        {
            if (!listeners.Contains(listener)) continue;
            try { notify(listener); }
            catch (Exception exception) { Log.Error($"{listener.GetType().Name} has failed to handle an event of the race room", exception); }
        }
    }

    /// <summary>
    /// A single connection to the service. Its reports are ignored as soon as the game ends it, because the player may already be searching for another
    /// room.
    /// </summary>
    private sealed class ServiceConnection(RaceRoomClient client) : IRoomReports
    {
        internal IRoomConnection? RoomConnection { get; private set; }
        internal string ServerRegion { get; private set; } = "";
        internal bool IsEstablished { get; private set; }
        internal bool IsEnding { get; set; }

        internal async Task ConnectToService(IRoomService roomService)
        {
            try
            {
                IRoomConnection connection = await roomService.Connect(this, ReportLostConnection).ConfigureAwait(false);
                Handshake handshake = await connection.GetHandshake().ConfigureAwait(false);
                MainThread.Post(() => OnConnected(connection, handshake));
            }
            catch (Exception exception) when (IRoomConnection.IsConnectionError(exception))
            {
                Log.Warning($"Can't connect to the race rooms: {exception.Message}");
                ReportLostConnection();
            }
        }

        private void ReportLostConnection() => PostUnlessConnectionEnded(() => client.OnConnectionEnded(DisconnectReason.ConnectionLost));

        private bool HasEnded => IsEnding || client.currentConnection != this;

        /// <summary>Runs an action between two frames, unless this connection has ended by then.</summary>
        internal void PostUnlessConnectionEnded(Action action) => MainThread.Post(() =>
        {
            if (!HasEnded) action();
        });

        public Task Joined(RoomState roomState)
        {
            PostUnlessConnectionEnded(() => client.EnterRoom(roomState));
            return Task.CompletedTask;
        }

        public Task Entered(Member member, double entryTime) => PostIfInRoom(() => client.AddPlayer(member, entryTime));
        public Task Left(int playerNumber, Dictionary<string, Value> lastProperties, int masterPlayerNumber, double leavingTime) =>
            PostIfInRoom(() => client.RemovePlayer(playerNumber, lastProperties, masterPlayerNumber, leavingTime));
        public Task RoomChanged(Dictionary<string, Value> changedProperties) => PostIfInRoom(() => client.ApplyRoomChanges(changedProperties));
        public Task PlayerChanged(int playerNumber, Dictionary<string, Value> changedProperties) =>
            PostIfInRoom(() => client.ApplyPlayerChanges(playerNumber, changedProperties));
        public Task MasterChanged(int masterPlayerNumber) => PostIfInRoom(() => client.UpdateMaster(masterPlayerNumber));
        public Task DoorChanged(bool isRoomOpen, bool isRoomVisible) => PostIfInRoom(() =>
        {
            client.IsRoomOpen = isRoomOpen;
            client.IsRoomVisible = isRoomVisible;
        });

        public Task ThrownOut()
        {
            PostUnlessConnectionEnded(() =>
            {
                RoomConnection?.EndConnection();
                client.OnConnectionEnded(DisconnectReason.RemovedByMaster);
            });
            return Task.CompletedTask;
        }

        private void OnConnected(IRoomConnection connection, Handshake handshake)
        {
            RoomConnection = connection;
            ServerRegion = handshake.Region;
            if (HasEnded) connection.EndConnection();
            else if (handshake.IsServerFull)
            {
                connection.EndConnection();
                client.OnConnectionEnded(DisconnectReason.ServerFull);
            }
            else
            {
                IsEstablished = true;
                client.NotifyListeners(static listener => listener.OnConnected());
            }
        }

        // Runs an action between two frames, unless the player has left the room by then.
        private Task PostIfInRoom(Action action)
        {
            PostUnlessConnectionEnded(() =>
            {
                if (client.IsInRoom) action();
            });
            return Task.CompletedTask;
        }
    }
}
