using System.Collections.Concurrent;
using System.Diagnostics;
using Microsoft.AspNetCore.SignalR;
using Microsoft.Extensions.Hosting;
using Orleans.Runtime.Placement;
using StackExchange.Redis;
using Wire;

namespace Serve;

/// <summary>
/// The room service of one process in a cluster. The rooms of its players may be in any process. Each room sends its reports to this service,
/// which forwards them to the players.
/// </summary>
internal sealed class ClusterRoomService(
    ServerOptions options, SharedClock clusterClock, IGrainFactory grainFactory, ILocalSiloDetails localSilo, ClosableListenerFactory listenerFactory,
    IHubContext<RoomsHub> hub, IHostApplicationLifetime applicationLifetime)
    : RoomService(options), IRoomObserver, IHostedService
{
    private static readonly TimeSpan roomCheckInterval = TimeSpan.FromSeconds(2), lostRoomTimeout = TimeSpan.FromSeconds(6);

    private readonly SharedClock clusterClock = clusterClock;
    private readonly ILocalSiloDetails localSilo = localSilo;
    private readonly IGrainFactory grainFactory = grainFactory;
    private readonly ConcurrentDictionary<string, ConnectedPlayer> playersByConnection = new();

    // The rooms with players of this process, by room id. Locked while reports are forwarded, so that a player who changes the room receives no
    // reports of the previous one.
    private readonly Dictionary<string, ObservedRoom> observedRooms = [];
    private IRoomObserver thisProcess = null!;
    private double lastRoomCheckTimeByOtherProcess;

    internal override bool HasPlayers => base.HasPlayers || clusterClock.SharedTime - lastRoomCheckTimeByOtherProcess < RoomGrain.ProcessCheckTimeoutSeconds;

    internal override void RefuseNewPlayers()
    {
        base.RefuseNewPlayers();
        _ = listenerFactory.StopListening();
    }

    /// <summary>
    /// Must be called when a process joins or checks a room of this process. Records the time if it is another process, because this process must not
    /// stop while players of other processes are in its rooms.
    /// </summary>
    internal void RecordRoomCheck(IRoomObserver checkingProcess)
    {
        if (!checkingProcess.Equals(thisProcess)) lastRoomCheckTimeByOtherProcess = clusterClock.SharedTime;
    }

    /// <summary>
    /// Whether the exception means that Redis or another process of the cluster isn't available. The libraries throw many kinds of exceptions in
    /// these cases.
    /// </summary>
    internal static bool IsConnectionError(Exception exception) =>
        exception is OrleansException or TimeoutException or RedisException or OperationCanceledException or InvalidOperationException;

    public Task StartAsync(CancellationToken cancellationToken)
    {
        thisProcess = grainFactory.CreateObjectReference<IRoomObserver>(this);
        _ = CheckRoomsRegularly();
        return Task.CompletedTask;
    }

    public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    protected override IRoomRequests CreateSession(HubCallerContext connection, Handshake handshake) =>
        playersByConnection[connection.ConnectionId] = new(this, connection, handshake);

    protected override Task ReleaseClient(IRoomRequests client)
    {
        playersByConnection.TryRemove(((ConnectedPlayer)client).ConnectionId, out _);
        return client.LeaveRoom();
    }

    // ---- Reports of the rooms

    public Task ForwardReports(string roomId, List<Report> reports)
    {
        lock (observedRooms)
            foreach (Report report in reports) ForwardReport(roomId, report);
        return Task.CompletedTask;
    }

    private void ForwardReport(string roomId, Report report)
    {
        if (report.TargetConnectionId is null)
        {
            hub.Clients.Group(roomId).SendCoreAsync(report.MethodName, report.Arguments);
            return;
        }
        // Only two reports are sent to a single player: that the player has joined a room, and that the master has removed the player.
        bool concernsPlayer = report.Arguments is [RoomState roomState]
            ? TryAddPlayerToRoom(report.TargetConnectionId, roomId, roomState.OwnNumber)
            : playersByConnection.TryGetValue(report.TargetConnectionId, out ConnectedPlayer? removedPlayer) && TryRemovePlayerFromRoom(removedPlayer, roomId);
        if (concernsPlayer) hub.Clients.Client(report.TargetConnectionId).SendCoreAsync(report.MethodName, report.Arguments);
    }

    // Returns false if the player has disconnected in the meantime.
    private bool TryAddPlayerToRoom(string connectionId, string roomId, int playerNumber)
    {
        IRoomGrain grain = grainFactory.GetGrain<IRoomGrain>(roomId);
        if (!playersByConnection.TryGetValue(connectionId, out ConnectedPlayer? player))
        {
            grain.Leave(playerNumber).Ignore();
            return false;
        }
        if (!observedRooms.TryGetValue(roomId, out ObservedRoom? observedRoom))
        {
            observedRooms.Add(roomId, observedRoom = new(grain));
            // The first call caches the room's location in the cluster, so that the room can be reached even while Redis doesn't respond.
            _ = CheckRoom(roomId, observedRoom);
        }
        observedRoom.Members.Add(player);
        player.CurrentSeat = (roomId, grain, playerNumber);
        hub.Groups.AddToGroupAsync(connectionId, roomId);
        return true;
    }

    // Returns false if the player isn't in this room.
    private bool TryRemovePlayerFromRoom(ConnectedPlayer player, string roomId)
    {
        lock (observedRooms)
        {
            if (player.CurrentSeat?.RoomId != roomId) return false;
            player.CurrentSeat = null;
            hub.Groups.RemoveFromGroupAsync(player.ConnectionId, roomId);
            if (observedRooms.TryGetValue(roomId, out ObservedRoom? observedRoom) && observedRoom.Members.Remove(player) && observedRoom.Members.Count == 0)
                observedRooms.Remove(roomId);
            return true;
        }
    }

    // ---- Detection of lost rooms: if the process of a room crashes, its reports stop without an error

    private async Task CheckRoomsRegularly()
    {
        using var timer = new PeriodicTimer(roomCheckInterval);
        try
        {
            while (await timer.WaitForNextTickAsync(applicationLifetime.ApplicationStopping))
            {
                KeyValuePair<string, ObservedRoom>[] roomsToCheck;
                lock (observedRooms) roomsToCheck = [.. observedRooms];
                foreach ((string roomId, ObservedRoom observedRoom) in roomsToCheck) _ = CheckRoom(roomId, observedRoom);
            }
        }
        catch (OperationCanceledException) { /* the server is stopping */ }
    }

    private async Task CheckRoom(string roomId, ObservedRoom observedRoom)
    {
        try
        {
            if (await observedRoom.Grain.HasMembersOf(thisProcess))
            {
                observedRoom.LastCheckTimestamp = Stopwatch.GetTimestamp();
                return;
            }
        }
        catch (Exception exception) when (IsConnectionError(exception))
        {
            if (Stopwatch.GetElapsedTime(observedRoom.LastCheckTimestamp) < lostRoomTimeout) return;
        }
        lock (observedRooms) DisconnectMembers(roomId, observedRoom);
    }

    // Disconnects the members of a lost room. Their games then look for another room.
    private void DisconnectMembers(string roomId, ObservedRoom observedRoom)
    {
        foreach (ConnectedPlayer member in observedRoom.Members) member.Disconnect();
        observedRoom.Members.Clear();
        if (observedRooms.GetValueOrDefault(roomId) == observedRoom) observedRooms.Remove(roomId);
    }

    private void DisconnectAllInRoom(string roomId)
    {
        lock (observedRooms)
            if (observedRooms.TryGetValue(roomId, out ObservedRoom? observedRoom)) DisconnectMembers(roomId, observedRoom);
    }

    /// <summary>A room with members who are connected to this process.</summary>
    private sealed class ObservedRoom(IRoomGrain grain)
    {
        internal IRoomGrain Grain => grain;
        internal HashSet<ConnectedPlayer> Members { get; } = [];
        internal long LastCheckTimestamp { get; set; } = Stopwatch.GetTimestamp();
    }

    /// <summary>
    /// A connected player. Forwards requests to the player's room in any process. Properties are copied, because Orleans can't serialize the received
    /// dictionaries.
    /// </summary>
    private sealed class ConnectedPlayer(ClusterRoomService roomService, HubCallerContext connection, Handshake handshake) : IRoomRequests
    {
        internal string ConnectionId => connection.ConnectionId;

        /// <summary>The player's room and number in it, or null if the player isn't in a room.</summary>
        internal (string RoomId, IRoomGrain Grain, int PlayerNumber)? CurrentSeat { get; set; }

        internal void Disconnect() => connection.Abort();

        public Task<Handshake> GetHandshake() => Task.FromResult(handshake);

        public Task<double> GetSharedClockTime() => Task.FromResult(roomService.clusterClock.SharedTime);

        public Task<bool> TryJoinRoom(string gameVersion, int maxPlayerCount, string propertyFilter, Dictionary<string, Value> playerProperties) =>
            TryFindRoom(
                maxPlayerCount, playerProperties, (lobby, copiedProperties, player) => lobby.Join(gameVersion, propertyFilter, copiedProperties, player));

        public Task<bool> TryCreateOrJoinRoom(
            string gameVersion, int maxPlayerCount, Dictionary<string, Value> roomProperties, Dictionary<string, Value> playerProperties) =>
            Room.CanCreateRoom(maxPlayerCount, roomProperties)
                ? TryFindRoom(
                    maxPlayerCount, playerProperties, (lobby, copiedProperties, player) =>
                        lobby.Create(gameVersion, maxPlayerCount, new(roomProperties), copiedProperties, player))
                : Task.FromResult(false);

        public async Task LeaveRoom()
        {
            if (CurrentSeat is not var (roomId, grain, playerNumber)) return;
            roomService.TryRemovePlayerFromRoom(this, roomId);
            // If the room can't be reached, all its members in this process are disconnected, because the room would otherwise keep the player's
            // seat.
            if (!await TrySendRequest(() => grain.Leave(playerNumber))) roomService.DisconnectAllInRoom(roomId);
        }

        public Task SetRoomProperties(Dictionary<string, Value> changedProperties) =>
            SendToRoom((room, playerNumber) => room.WriteRoom(playerNumber, new(changedProperties)));

        public Task SetPlayerProperties(int changedPlayerNumber, Dictionary<string, Value> changedProperties) =>
            SendToRoom((room, playerNumber) => room.WritePlayer(playerNumber, changedPlayerNumber, new(changedProperties)));

        public Task SetRoomAccess(bool? isRoomOpen, bool? isRoomVisible) =>
            SendToRoom((room, playerNumber) => room.SetDoor(playerNumber, isRoomOpen, isRoomVisible));

        public Task MakeMaster(int newMasterPlayerNumber) => SendToRoom((room, playerNumber) => room.MakeMaster(playerNumber, newMasterPlayerNumber));

        public Task ThrowOutPlayer(int removedPlayerNumber) => SendToRoom((room, playerNumber) => room.ThrowOut(playerNumber, removedPlayerNumber));

        // Requests a seat from the lobby for this room size. Returns whether the player has got a seat.
        private async Task<bool> TryFindRoom(
            int maxPlayerCount, Dictionary<string, Value> playerProperties, Func<ILobbyGrain, Dictionary<string, Value>, Newcomer, Task> lobbyRequest)
        {
            await LeaveRoom();
            if (handshake.IsServerFull || maxPlayerCount is < 1 or > Wire.Room.MaxSeatCount) return false;
            if (!RoomPropertyKeys.AreValidPlayerProperties(playerProperties)) return false;
            // A new room is placed in the process of its first player.
            RequestContext.Set(IPlacementDirector.PlacementHintKey, roomService.localSilo.SiloAddress);
            // The lobby returns nothing. If it finds a seat, the room reports this directly to this process, and TryAddPlayerToRoom sets CurrentSeat.
            await TrySendRequest(() =>
            {
                ILobbyGrain lobby = roomService.grainFactory.GetGrain<ILobbyGrain>(LobbyGrain.GetLobbyKey(maxPlayerCount));
                return lobbyRequest(lobby, new(playerProperties), new(roomService.thisProcess, ConnectionId));
            });
            return CurrentSeat is not null;
        }

        private Task SendToRoom(Func<IRoomGrain, int, Task> request) =>
            CurrentSeat is var (_, grain, playerNumber) ? TrySendRequest(() => request(grain, playerNumber)) : Task.CompletedTask;

        // Returns false if the room or the lobby can't be reached.
        private static async Task<bool> TrySendRequest(Func<Task> request)
        {
            try
            {
                await request();
                return true;
            }
            catch (Exception exception) when (IsConnectionError(exception)) { return false; }
        }
    }
}
