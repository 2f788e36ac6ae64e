using Microsoft.AspNetCore.SignalR;
using Wire;

namespace Serve;

/// <summary>Takes in all racers who are connected to this process.</summary>
internal abstract class RoomService(Options options)
{
    private int guests;
    private volatile bool shut;

    /// <summary>Somebody is in a room, or looks for one.</summary>
    internal virtual bool Busy => guests > 0;

    /// <summary>The server ends soon and takes in nobody new.</summary>
    internal virtual void Shut() => shut = true;

    internal IRoomRequests Welcome(HubCallerContext who)
    {
        bool full = Interlocked.Increment(ref guests) > options.MostRacers || shut;
        if (full) Interlocked.Decrement(ref guests);
        return Seek(who, new(options.Region, full));
    }

    internal async Task Farewell(IRoomRequests guest)
    {
        await Part(guest);
        if (!(await guest.Greet()).Full) Interlocked.Decrement(ref guests);
    }

    protected abstract IRoomRequests Seek(HubCallerContext who, Greeting greeting);

    protected virtual Task Part(IRoomRequests guest) => guest.Leave();
}

/// <summary>The rooms of a server that is one process.</summary>
internal sealed class OwnRooms : RoomService
{
    private readonly IHubContext<RoomsHub, IRoomReports> hub;
    private readonly Lobby lobby;

    public OwnRooms(IHubContext<RoomsHub, IRoomReports> hub, Options options) : base(options)
    {
        this.hub = hub;
        var clock = new RoomClock(DateTimeOffset.UtcNow);
        // A group for each room: to send to a list of connections would look through all there are.
        lobby = new(() => clock.Now, room => hub.Clients.Group(room));
    }

    protected override IRoomRequests Seek(HubCallerContext who, Greeting greeting) => new Guest(lobby, new Line(hub, who.ConnectionId), greeting);

    // Whatever is sent here is sent while the room is locked, so all of its members hear it in one order.
    private sealed class Line(IHubContext<RoomsHub, IRoomReports> hub, string connection) : IGuestLine
    {
        public IRoomReports Own { get; } = hub.Clients.Client(connection);
        public void LetIn(string room) => hub.Groups.AddToGroupAsync(connection, room);
        public void LetOut(string room) => hub.Groups.RemoveFromGroupAsync(connection, room);
    }
}
