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
/// The room service of one process in a cluster. The rooms of its players may be in any process. Forwards their reports to the players.
/// </summary>
internal sealed class ClusterRooms(
    Options options, RoomClock clock, IGrainFactory grains, ILocalSiloDetails here, Admission door, IHubContext<RoomsHub> hub, IHostApplicationLifetime process)
    : RoomService(options), IRoomObserver, IHostedService
{
    private static readonly TimeSpan checkInterval = TimeSpan.FromSeconds(2), patience = TimeSpan.FromSeconds(6);

    private readonly RoomClock clock = clock;
    private readonly ILocalSiloDetails here = here;
    private readonly IGrainFactory grains = grains;
    private readonly ConcurrentDictionary<string, ConnectedPlayer> racers = new();
    // The rooms in which players of this process are. Locked while reports are forwarded, so that a player who changes the room receives no reports
    // of the previous one.
    private readonly Dictionary<string, ObservedRoom> rooms = [];
    private IRoomObserver self = null!;
    private double lastRemoteCheck;

    internal override bool HasPlayers => base.HasPlayers || clock.Now - lastRemoteCheck < RoomGrain.CheckTimeout;

    internal override void RefuseNewPlayers()
    {
        base.RefuseNewPlayers();
        _ = door.Close();
    }

    /// <summary>
    /// Called by a room in this process when a process joins or checks it. This process doesn't stop while players of other processes are in its
    /// rooms.
    /// </summary>
    internal void NoteCheck(IRoomObserver process)
    {
        if (!process.Equals(self)) lastRemoteCheck = clock.Now;
    }

    /// <summary>
    /// Whether a call has failed because a process of the cluster, or Redis with the directory of rooms, is gone or too busy to answer.
    /// The libraries throw many kinds of exceptions for this.
    /// </summary>
    internal static bool IsConnectionError(Exception slip) => slip is OrleansException or TimeoutException or RedisException or OperationCanceledException or InvalidOperationException;

    public Task StartAsync(CancellationToken cancellationToken)
    {
        self = grains.CreateObjectReference<IRoomObserver>(this);
        _ = CheckRoomsRegularly();
        return Task.CompletedTask;
    }

    public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    protected override IRoomRequests CreateClient(HubCallerContext connection, Handshake greeting) => racers[connection.ConnectionId] = new(this, connection, greeting);

    protected override Task DisconnectClient(IRoomRequests guest)
    {
        racers.TryRemove(((ConnectedPlayer)guest).Connection, out _);
        return guest.Leave();
    }

    // ---- Reports of the rooms

    public Task ForwardReports(string room, List<Report> reports)
    {
        lock (rooms)
            foreach (Report report in reports)
            {
                if (report.To is null) hub.Clients.Group(room).SendCoreAsync(report.Method, report.Values);
                else if (report.Values is [RoomState state] ? LetIn(report.To, room, state.You) : racers.TryGetValue(report.To, out ConnectedPlayer? racer) && LetOut(racer, room))
                    hub.Clients.Client(report.To).SendCoreAsync(report.Method, report.Values);
            }
        return Task.CompletedTask;
    }

    private bool LetIn(string connection, string room, int number)
    {
        IRoomGrain grain = grains.GetGrain<IRoomGrain>(room);
        if (!racers.TryGetValue(connection, out ConnectedPlayer? player))
        {
            // The player has disconnected meanwhile.
            grain.Leave(number).Ignore();
            return false;
        }
        if (!rooms.TryGetValue(room, out ObservedRoom? followed))
        {
            rooms.Add(room, followed = new(grain));
            _ = Check(room, followed); // caches the room's location in this process, so that it can be reached even while Redis doesn't respond
        }
        followed.Members.Add(player);
        player.Seat = (room, grain, number);
        hub.Groups.AddToGroupAsync(connection, room);
        return true;
    }

    /// <summary>Returns false if the player isn't in this room.</summary>
    private bool LetOut(ConnectedPlayer player, string room)
    {
        lock (rooms)
        {
            if (player.Seat?.Room != room) return false;
            player.Seat = null;
            hub.Groups.RemoveFromGroupAsync(player.Connection, room);
            if (rooms.TryGetValue(room, out ObservedRoom? followed) && followed.Members.Remove(player) && followed.Members.Count == 0) rooms.Remove(room);
            return true;
        }
    }

    // ---- Detection of lost rooms: if the process of a room dies, its reports stop without an error

    private async Task CheckRoomsRegularly()
    {
        using var timer = new PeriodicTimer(checkInterval);
        try
        {
            while (await timer.WaitForNextTickAsync(process.ApplicationStopping))
            {
                KeyValuePair<string, ObservedRoom>[] all;
                lock (rooms) all = [.. rooms];
                foreach ((string room, ObservedRoom followed) in all) _ = Check(room, followed);
            }
        }
        catch (OperationCanceledException) { /* the server is stopping */ }
    }

    private async Task Check(string room, ObservedRoom followed)
    {
        try
        {
            if (await followed.Grain.HasMembersOf(self))
            {
                followed.LastCheckAt = Stopwatch.GetTimestamp();
                return;
            }
        }
        catch (Exception slip) when (IsConnectionError(slip))
        {
            if (Stopwatch.GetElapsedTime(followed.LastCheckAt) < patience) return;
        }
        lock (rooms) Lose(room, followed);
    }

    // Disconnects the members of a lost room. Their games then look for another one.
    private void Lose(string room, ObservedRoom followed)
    {
        foreach (ConnectedPlayer member in followed.Members) member.CutOff();
        followed.Members.Clear();
        if (rooms.GetValueOrDefault(room) == followed) rooms.Remove(room);
    }

    private void Forget(string room)
    {
        lock (rooms)
            if (rooms.TryGetValue(room, out ObservedRoom? followed)) Lose(room, followed);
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
        internal (string Room, IRoomGrain Grain, int Number)? Seat { get; set; }

        internal void CutOff() => connection.Abort();

        public Task<Handshake> Greet() => Task.FromResult(greeting);

        public Task<double> Time() => Task.FromResult(service.clock.Now);

        public Task<bool> Join(string version, int size, string filter, Dictionary<string, Value> playerProperties) =>
            Find(size, playerProperties, (lobby, properties, me) => lobby.Join(version, filter, properties, me));

        public Task<bool> Create(string version, int size, Dictionary<string, Value> roomProperties, Dictionary<string, Value> playerProperties) =>
            Room.CanCreate(size, roomProperties)
                ? Find(size, playerProperties, (lobby, properties, me) => lobby.Create(version, size, new(roomProperties), properties, me)) : Task.FromResult(false);

        public async Task Leave()
        {
            if (Seat is not var (room, grain, number)) return;
            service.LetOut(this, room);
            // If the room can't be reached, it would keep the seat as long as this process has other members in it. So they all have to leave it.
            if (!await Reach(() => grain.Leave(number))) service.Forget(room);
        }

        public Task WriteRoom(Dictionary<string, Value> changes) => InRoom((room, me) => room.WriteRoom(me, new(changes)));

        public Task WritePlayer(int player, Dictionary<string, Value> changes) => InRoom((room, me) => room.WritePlayer(me, player, new(changes)));

        public Task SetDoor(bool? open, bool? visible) => InRoom((room, me) => room.SetDoor(me, open, visible));

        public Task MakeMaster(int player) => InRoom((room, me) => room.MakeMaster(me, player));

        public Task ThrowOut(int player) => InRoom((room, me) => room.ThrowOut(me, player));

        private async Task<bool> Find(int size, Dictionary<string, Value> playerProperties, Func<ILobbyGrain, Dictionary<string, Value>, Newcomer, Task> request)
        {
            await Leave();
            if (greeting.Full || size is < 1 or > Wire.Room.MaxSize || !RoomKeys.AreValidForPlayer(playerProperties)) return false;
            // A new room is placed in the process of its first player.
            RequestContext.Set(IPlacementDirector.PlacementHintKey, service.here.SiloAddress);
            // If there is a seat, the room reports it directly to this process, which then sets Seat.
            await Reach(() => request(service.grains.GetGrain<ILobbyGrain>(LobbyGrain.KeyFor(size)), new(playerProperties), new(service.self, Connection)));
            return Seat is not null;
        }

        private Task InRoom(Func<IRoomGrain, int, Task> request) => Seat is var (_, grain, number) ? Reach(() => request(grain, number)) : Task.CompletedTask;

        // Returns false if the room can't be reached. Lost rooms are handled by the regular checks.
        private static async Task<bool> Reach(Func<Task> request)
        {
            try
            {
                await request();
                return true;
            }
            catch (Exception slip) when (IsConnectionError(slip)) { return false; }
        }
    }
}
