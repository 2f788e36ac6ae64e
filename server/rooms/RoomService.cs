using System.Threading.RateLimiting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.SignalR;
using Wire;

namespace Serve;

/// <summary>Provides the race rooms for all players who are connected to this process.</summary>
internal abstract class RoomService(ServerOptions options)
{
    // Limits the searches for rooms from each IP address. A game sends up to five searches per connection, so this limit is five times as high as the
    // limit for new connections.
    private readonly PartitionedRateLimiter<HttpContext> roomSearchLimiter =
        AddressLimits.CreateRequestLimiter(5 * options.MaxRequestsPerAddress, Math.Max(1, options.MaxRequestsPerAddress / 8), TimeSpan.FromSeconds(0.1));

    private int playerCount;
    private volatile bool refusesNewPlayers;

    /// <summary>Whether any player is connected to the race rooms.</summary>
    internal virtual bool HasPlayers => playerCount > 0;

    /// <summary>Refuses new players from now on, because the server will stop soon.</summary>
    internal virtual void RefuseNewPlayers() => refusesNewPlayers = true;

    internal IRoomRequests AddPlayer(HubCallerContext connection)
    {
        bool isFull = Interlocked.Increment(ref playerCount) > options.MaxRacingPlayers || refusesNewPlayers;
        if (isFull) Interlocked.Decrement(ref playerCount);
        return CreateSession(connection, new(options.Region, isFull)); // a client that is told that the server is full can't join any room
    }

    /// <summary>
    /// Counts a search for a room, or the creation of one. Returns false if the client has to wait before the next one, because too many searches
    /// would delay all races.
    /// </summary>
    internal bool TryBeginRoomSearch(HubCallerContext connection)
    {
        if (!connection.Features.Get<TrafficLimiter>()!.TryBeginRoomSearch()) return false;
        using RateLimitLease lease = roomSearchLimiter.AttemptAcquire(connection.GetHttpContext()!);
        return lease.IsAcquired;
    }

    internal async Task RemovePlayer(IRoomRequests client)
    {
        await ReleaseClient(client);
        if (!(await client.GetHandshake()).IsServerFull) Interlocked.Decrement(ref playerCount);
    }

    protected abstract IRoomRequests CreateSession(HubCallerContext connection, Handshake handshake);

    protected virtual Task ReleaseClient(IRoomRequests client) => client.LeaveRoom();
}

/// <summary>The rooms of a server that consists of one process.</summary>
internal sealed class SingleProcessRoomService : RoomService
{
    private readonly IHubContext<RoomsHub, IRoomReports> hubContext;
    private readonly Lobby lobby;

    public SingleProcessRoomService(IHubContext<RoomsHub, IRoomReports> hubContext, ServerOptions options) : base(options)
    {
        this.hubContext = hubContext;
        var clock = new SharedClock(DateTimeOffset.UtcNow);
        // Each room is a SignalR group, because sending to a list of connections would search all connections.
        lobby = new(() => clock.SharedTime, roomId => hubContext.Clients.Group(roomId));
    }

    protected override IRoomRequests CreateSession(HubCallerContext connection, Handshake handshake) =>
        new ClientSession(lobby, new HubChannel(hubContext, connection.ConnectionId), handshake);

    // Sends the reports of a room to one client. All methods are called while the room is locked, so that its members receive the reports in the same
    // order.
    private sealed class HubChannel(IHubContext<RoomsHub, IRoomReports> hubContext, string connectionId) : IClientChannel
    {
        public IRoomReports ReportReceiver { get; } = hubContext.Clients.Client(connectionId);
        public void Subscribe(string roomId) => hubContext.Groups.AddToGroupAsync(connectionId, roomId);
        public void Unsubscribe(string roomId) => hubContext.Groups.RemoveFromGroupAsync(connectionId, roomId);
    }
}
