using System.Collections.Concurrent;
using System.Diagnostics;
using Microsoft.AspNetCore.SignalR;
using Microsoft.Extensions.Hosting;
using Orleans;
using Orleans.Runtime;
using Orleans.Runtime.Placement;
using StackExchange.Redis;
using Wire;

namespace Serve;

/// <summary>
/// The room service of one process in a cluster. The rooms of its players may be in any process. Each room sends its reports to this service,
/// which forwards them to the players.
/// </summary>
internal sealed class ClusterRooms(
    Options options, RoomClock clock, IGrainFactory grains, ILocalSiloDetails here, ClosableListenerFactory door, IHubContext<RoomsHub> hub,
    IHostApplicationLifetime process)
    : RoomService(options), IRoomObserver, IHostedService
{
    private static readonly TimeSpan checkInterval = TimeSpan.FromSeconds(2), lostRoomTimeout = TimeSpan.FromSeconds(6);

    private readonly RoomClock clock = clock;
    private readonly ILocalSiloDetails silo = here;
    private readonly IGrainFactory grains = grains;
    private readonly ConcurrentDictionary<string, ConnectedPlayer> players = new();
    // The rooms that have players of this process, by the id of the room. Locked while reports are forwarded, so that a player who changes the room
    // receives no reports of the previous one.
    private readonly Dictionary<string, ObservedRoom> rooms = [];
    private IRoomObserver ownObserver = null!;
    private double lastRemoteCheck;

    internal override bool HasPlayers => base.HasPlayers || clock.Now - lastRemoteCheck < RoomGrain.CheckTimeout;

    internal override void RefuseNewPlayers()
    {
        base.RefuseNewPlayers();
        _ = door.Close();
    }

    /// <summary>
    /// Records that a process has members in a room of this process. Called when that process joins or checks the room. This process doesn't stop
    /// while players of other processes are in its rooms.
    /// </summary>
    internal void RecordCheck(IRoomObserver process)
    {
        if (!process.Equals(ownObserver)) lastRemoteCheck = clock.Now;
    }

    /// <summary>
    /// Whether the exception means that another process of the cluster, or Redis with its directory of rooms, has ended or is too busy to answer.
    /// The libraries throw many kinds of exceptions for this.
    /// </summary>
    internal static bool IsConnectionError(Exception exception) =>
        exception is OrleansException or TimeoutException or RedisException or OperationCanceledException or InvalidOperationException;

    public Task StartAsync(CancellationToken cancellationToken)
    {
        ownObserver = grains.CreateObjectReference<IRoomObserver>(this);
        _ = CheckRoomsRegularly();
        return Task.CompletedTask;
    }

    public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    protected override IRoomRequests CreateClient(HubCallerContext connection, Handshake greeting) =>
        players[connection.ConnectionId] = new(this, connection, greeting);

    protected override Task DisconnectClient(IRoomRequests guest)
    {
        players.TryRemove(((ConnectedPlayer)guest).Connection, out _);
        return guest.Leave();
    }

    // ---- Reports of the rooms

    public Task ForwardReports(string room, List<Report> reports)
    {
        lock (rooms)
            foreach (Report report in reports) ForwardReport(room, report);
        return Task.CompletedTask;
    }

    private void ForwardReport(string room, Report report)
    {
        if (report.To is null)
        {
            hub.Clients.Group(room).SendCoreAsync(report.Method, report.Values);
            return;
        }
        // There are two reports to a single player: the state of the room that the player joins, and that the master has removed the player.
        bool concernsPlayer = report.Values is [RoomState state]
            ? AddToRoom(report.To, room, state.You)
            : players.TryGetValue(report.To, out ConnectedPlayer? removedPlayer) && RemoveFromRoom(removedPlayer, room);
        if (concernsPlayer) hub.Clients.Client(report.To).SendCoreAsync(report.Method, report.Values);
    }

    // Returns false if the player has disconnected meanwhile.
    private bool AddToRoom(string connection, string room, int number)
    {
        IRoomGrain grain = grains.GetGrain<IRoomGrain>(room);
        if (!players.TryGetValue(connection, out ConnectedPlayer? player))
        {
            grain.Leave(number).Ignore();
            return false;
        }
        if (!rooms.TryGetValue(room, out ObservedRoom? followed))
        {
            rooms.Add(room, followed = new(grain));
            // The first call caches the location of the room in this process, so that the room can be reached even while Redis doesn't respond.
            _ = CheckRoom(room, followed);
        }
        followed.Members.Add(player);
        player.Seat = (room, grain, number);
        hub.Groups.AddToGroupAsync(connection, room);
        return true;
    }

    // Returns false if the player isn't in this room.
    private bool RemoveFromRoom(ConnectedPlayer player, string room)
    {
        lock (rooms)
        {
            if (player.Seat?.RoomId != room) return false;
            player.Seat = null;
            hub.Groups.RemoveFromGroupAsync(player.Connection, room);
            if (rooms.TryGetValue(room, out ObservedRoom? followed) && followed.Members.Remove(player) && followed.Members.Count == 0)
                rooms.Remove(room);
            return true;
        }
    }

    // ---- Detection of lost rooms: if the process of a room crashes, its reports stop without an error

    private async Task CheckRoomsRegularly()
    {
        using var timer = new PeriodicTimer(checkInterval);
        try
        {
            while (await timer.WaitForNextTickAsync(process.ApplicationStopping))
            {
                KeyValuePair<string, ObservedRoom>[] all;
                lock (rooms) all = [.. rooms];
                foreach ((string room, ObservedRoom followed) in all) _ = CheckRoom(room, followed);
            }
        }
        catch (OperationCanceledException) { /* the server is stopping */ }
    }

    private async Task CheckRoom(string room, ObservedRoom followed)
    {
        try
        {
            if (await followed.Grain.HasMembersOf(ownObserver))
            {
                followed.LastCheckAt = Stopwatch.GetTimestamp();
                return;
            }
        }
        catch (Exception exception) when (IsConnectionError(exception))
        {
            if (Stopwatch.GetElapsedTime(followed.LastCheckAt) < lostRoomTimeout) return;
        }
        lock (rooms) DisconnectMembers(room, followed);
    }

    // Disconnects the members of a lost room. Their games then look for another one.
    private void DisconnectMembers(string room, ObservedRoom followed)
    {
        foreach (ConnectedPlayer member in followed.Members) member.Disconnect();
        followed.Members.Clear();
        if (rooms.GetValueOrDefault(room) == followed) rooms.Remove(room);
    }

    private void DisconnectRoom(string room)
    {
        lock (rooms)
            if (rooms.TryGetValue(room, out ObservedRoom? followed)) DisconnectMembers(room, followed);
    }

    /// <summary>A room with members who are connected to this process.</summary>
    private sealed class ObservedRoom(IRoomGrain grain)
    {
        internal IRoomGrain Grain => grain;
        internal HashSet<ConnectedPlayer> Members { get; } = [];
        internal long LastCheckAt { get; set; } = Stopwatch.GetTimestamp();
    }

    /// <summary>
    /// A connected player. Forwards requests to the player's room in any process. Properties are copied, because Orleans can't serialize the received
    /// dictionaries.
    /// </summary>
    private sealed class ConnectedPlayer(ClusterRooms service, HubCallerContext connection, Handshake greeting) : IRoomRequests
    {
        internal string Connection => connection.ConnectionId;

        /// <summary>The player's room, and the number of the player in it. Null without a room.</summary>
        internal (string RoomId, IRoomGrain Grain, int PlayerNumber)? Seat { get; set; }

        internal void Disconnect() => connection.Abort();

        public Task<Handshake> Greet() => Task.FromResult(greeting);

        public Task<double> Time() => Task.FromResult(service.clock.Now);

        public Task<bool> Join(string version, int size, string filter, Dictionary<string, Value> playerProperties) =>
            FindRoom(size, playerProperties, (lobby, properties, me) => lobby.Join(version, filter, properties, me));

        public Task<bool> Create(string version, int size, Dictionary<string, Value> roomProperties, Dictionary<string, Value> playerProperties) =>
            Room.CanCreate(size, roomProperties)
                ? FindRoom(size, playerProperties, (lobby, properties, me) => lobby.Create(version, size, new(roomProperties), properties, me))
                : Task.FromResult(false);

        public async Task Leave()
        {
            if (Seat is not var (room, grain, number)) return;
            service.RemoveFromRoom(this, room);
            // A room that can't be reached would keep the seat as long as this process has other members in it. So these are disconnected too.
            if (!await TrySend(() => grain.Leave(number))) service.DisconnectRoom(room);
        }

        public Task WriteRoom(Dictionary<string, Value> changes) => SendToRoom((room, me) => room.WriteRoom(me, new(changes)));

        public Task WritePlayer(int player, Dictionary<string, Value> changes) =>
            SendToRoom((room, me) => room.WritePlayer(me, player, new(changes)));

        public Task SetDoor(bool? open, bool? visible) => SendToRoom((room, me) => room.SetDoor(me, open, visible));

        public Task MakeMaster(int player) => SendToRoom((room, me) => room.MakeMaster(me, player));

        public Task ThrowOut(int player) => SendToRoom((room, me) => room.ThrowOut(me, player));

        // Asks the lobby for a room, with the given call of one of its methods.
        private async Task<bool> FindRoom(
            int size, Dictionary<string, Value> playerProperties, Func<ILobbyGrain, Dictionary<string, Value>, Newcomer, Task> request)
        {
            await Leave();
            if (greeting.Full || size is < 1 or > Wire.Room.MaxSize || !RoomKeys.AreValidForPlayer(playerProperties)) return false;
            // A new room is placed in the process of its first player.
            RequestContext.Set(IPlacementDirector.PlacementHintKey, service.silo.SiloAddress);
            // The lobby returns nothing. If the player gets a seat, the room reports it directly to this process, and TryAddToRoom sets the seat.
            ILobbyGrain lobby = service.grains.GetGrain<ILobbyGrain>(LobbyGrain.KeyFor(size));
            await TrySend(() => request(lobby, new(playerProperties), new(service.ownObserver, Connection)));
            return Seat is not null;
        }

        private Task SendToRoom(Func<IRoomGrain, int, Task> request) =>
            Seat is var (_, grain, number) ? TrySend(() => request(grain, number)) : Task.CompletedTask;

        // Returns false if the room or the lobby can't be reached. The regular checks detect whether the room is lost.
        private static async Task<bool> TrySend(Func<Task> request)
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
