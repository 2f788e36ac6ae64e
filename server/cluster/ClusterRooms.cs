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

/// <summary>The racers of this process. Their rooms live anywhere in the cluster; what those tell is passed on here.</summary>
internal sealed class ClusterRooms(
    Options options, RoomClock clock, IGrainFactory grains, ILocalSiloDetails here, Door door, IHubContext<RoomsHub> hub, IHostApplicationLifetime process)
    : RoomService(options), IHerald, IHostedService
{
    private static readonly TimeSpan betweenQuestions = TimeSpan.FromSeconds(2), patience = TimeSpan.FromSeconds(6);

    private readonly RoomClock clock = clock;
    private readonly ILocalSiloDetails here = here;
    private readonly IGrainFactory grains = grains;
    private readonly ConcurrentDictionary<string, Racer> racers = new();
    // Locked while something is told, so that nobody who leaves hears of it in his next room.
    private readonly Dictionary<string, Followed> rooms = [];
    private IHerald me = null!;
    private double othersAskedAt;

    internal override bool Busy => base.Busy || clock.Now - othersAskedAt < RoomGrain.Silence;

    internal override void Shut()
    {
        base.Shut();
        _ = door.Close();
    }

    /// <summary>This process has racers in a room that lives here.</summary>
    internal void HearFrom(IHerald process)
    {
        if (!process.Equals(me)) othersAskedAt = clock.Now;
    }

    /// <summary>
    /// Whether a call has failed because a process of the cluster is gone, or too busy to answer. Or Redis is, which knows where rooms are:
    /// its library tells so in many ways.
    /// </summary>
    internal static bool OutOfReach(Exception slip) => slip is OrleansException or TimeoutException or RedisException or OperationCanceledException or InvalidOperationException;

    public Task StartAsync(CancellationToken cancellationToken)
    {
        me = grains.CreateObjectReference<IHerald>(this);
        _ = AskOnAndOn();
        return Task.CompletedTask;
    }

    public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    protected override IRoomRequests Seek(HubCallerContext who, Greeting greeting) => racers[who.ConnectionId] = new(this, who, greeting);

    protected override Task Part(IRoomRequests guest)
    {
        racers.TryRemove(((Racer)guest).Connection, out _);
        return guest.Leave();
    }

    // ---- What the rooms tell

    public Task Tell(string room, List<Report> reports)
    {
        lock (rooms)
            foreach (Report report in reports)
            {
                if (report.To is null) hub.Clients.Group(room).SendCoreAsync(report.What, report.Values);
                else if (report.Values is [RoomState state] ? LetIn(report.To, room, state.You) : racers.TryGetValue(report.To, out Racer? racer) && LetOut(racer, room))
                    hub.Clients.Client(report.To).SendCoreAsync(report.What, report.Values);
            }
        return Task.CompletedTask;
    }

    private bool LetIn(string connection, string room, int number)
    {
        IRoomGrain grain = grains.GetGrain<IRoomGrain>(room);
        if (!racers.TryGetValue(connection, out Racer? racer))
        {
            // He has gone meanwhile.
            grain.Leave(number).Ignore();
            return false;
        }
        if (!rooms.TryGetValue(room, out Followed? followed))
        {
            rooms.Add(room, followed = new(grain));
            _ = Ask(room, followed); // from now on this process knows where it is, also while Redis stands still
        }
        followed.Members.Add(racer);
        racer.Seat = (room, grain, number);
        hub.Groups.AddToGroupAsync(connection, room);
        return true;
    }

    /// <summary>False if he isn't in this room.</summary>
    private bool LetOut(Racer racer, string room)
    {
        lock (rooms)
        {
            if (racer.Seat?.Room != room) return false;
            racer.Seat = null;
            hub.Groups.RemoveFromGroupAsync(racer.Connection, room);
            if (rooms.TryGetValue(room, out Followed? followed) && followed.Members.Remove(racer) && followed.Members.Count == 0) rooms.Remove(room);
            return true;
        }
    }

    // ---- A room that went down with its process falls silent without an error

    private async Task AskOnAndOn()
    {
        using var timer = new PeriodicTimer(betweenQuestions);
        try
        {
            while (await timer.WaitForNextTickAsync(process.ApplicationStopping))
            {
                KeyValuePair<string, Followed>[] all;
                lock (rooms) all = [.. rooms];
                foreach ((string room, Followed followed) in all) _ = Ask(room, followed);
            }
        }
        catch (OperationCanceledException) { /* the server ends */ }
    }

    private async Task Ask(string room, Followed followed)
    {
        try
        {
            if (await followed.Grain.Holds(me))
            {
                followed.HeldAt = Stopwatch.GetTimestamp();
                return;
            }
        }
        catch (Exception slip) when (OutOfReach(slip))
        {
            if (Stopwatch.GetElapsedTime(followed.HeldAt) < patience) return;
        }
        lock (rooms) Lose(room, followed);
    }

    // The game looks for another room as soon as it is cut off.
    private void Lose(string room, Followed followed)
    {
        foreach (Racer member in followed.Members) member.CutOff();
        followed.Members.Clear();
        if (rooms.GetValueOrDefault(room) == followed) rooms.Remove(room);
    }

    private void Forget(string room)
    {
        lock (rooms)
            if (rooms.TryGetValue(room, out Followed? followed)) Lose(room, followed);
    }

    /// <summary>A room in which this process has members.</summary>
    private sealed class Followed(IRoomGrain grain)
    {
        internal IRoomGrain Grain => grain;
        internal HashSet<Racer> Members { get; } = [];
        internal long HeldAt { get; set; } = Stopwatch.GetTimestamp();
    }

    /// <summary>Somebody connected. What he asks for goes to his room, wherever that is; copied, for what came over his line can't travel on.</summary>
    private sealed class Racer(ClusterRooms service, HubCallerContext who, Greeting greeting) : IRoomRequests
    {
        internal string Connection => who.ConnectionId;
        internal (string Room, IRoomGrain Grain, int Number)? Seat { get; set; }

        internal void CutOff() => who.Abort();

        public Task<Greeting> Greet() => Task.FromResult(greeting);

        public Task<double> Time() => Task.FromResult(service.clock.Now);

        public Task<bool> Join(string version, int size, string filter, Dictionary<string, Value> mine) =>
            Find(size, mine, (lobby, mine, me) => lobby.Join(version, filter, mine, me));

        public Task<bool> Create(string version, int size, Dictionary<string, Value> room, Dictionary<string, Value> mine) =>
            Room.Allows(size, room) ? Find(size, mine, (lobby, mine, me) => lobby.Create(version, size, new(room), mine, me)) : Task.FromResult(false);

        public async Task Leave()
        {
            if (Seat is not var (room, grain, number)) return;
            service.LetOut(this, room);
            // If it doesn't hear him, it would keep his seat for as long as this process asks for the others.
            if (!await Reach(() => grain.Leave(number))) service.Forget(room);
        }

        public Task WriteRoom(Dictionary<string, Value> changes) => InRoom((room, me) => room.WriteRoom(me, new(changes)));

        public Task WritePlayer(int who, Dictionary<string, Value> changes) => InRoom((room, me) => room.WritePlayer(me, who, new(changes)));

        public Task SetDoor(bool? open, bool? visible) => InRoom((room, me) => room.SetDoor(me, open, visible));

        public Task MakeMaster(int who) => InRoom((room, me) => room.MakeMaster(me, who));

        public Task ThrowOut(int who) => InRoom((room, me) => room.ThrowOut(me, who));

        private async Task<bool> Find(int size, Dictionary<string, Value> mine, Func<ILobbyGrain, Dictionary<string, Value>, Newcomer, Task> ask)
        {
            await Leave();
            if (greeting.Full || size is < 1 or > Wire.Room.Largest || !RoomKeys.OfPlayer(mine)) return false;
            // A new room lives where its first racer is.
            RequestContext.Set(IPlacementDirector.PlacementHintKey, service.here.SiloAddress);
            // The room itself tells that he is in, and what he hears from then on.
            await Reach(() => ask(service.grains.GetGrain<ILobbyGrain>(LobbyGrain.For(size)), new(mine), new(service.me, Connection)));
            return Seat is not null;
        }

        private Task InRoom(Func<IRoomGrain, int, Task> what) => Seat is var (_, grain, number) ? Reach(() => what(grain, number)) : Task.CompletedTask;

        // A room that is lost is noticed elsewhere.
        private static async Task<bool> Reach(Func<Task> what)
        {
            try
            {
                await what();
                return true;
            }
            catch (Exception slip) when (OutOfReach(slip)) { return false; }
        }
    }
}
