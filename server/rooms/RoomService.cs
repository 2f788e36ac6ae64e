using System.Diagnostics;
using Microsoft.AspNetCore.SignalR;
using Wire;

namespace Serve;

/// <summary>All rooms of this process, and the clock that their racers share.</summary>
internal sealed class RoomService
{
    private static readonly DateTime epoch = new(2025, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    private readonly IHubContext<RoomsHub, IRoomReports> hub;
    private readonly Options options;
    private readonly Lobby lobby;
    private readonly double started = (DateTime.UtcNow - epoch).TotalSeconds;
    private readonly long startedAt = Stopwatch.GetTimestamp();
    private int guests;

    public RoomService(IHubContext<RoomsHub, IRoomReports> hub, Options options)
    {
        (this.hub, this.options) = (hub, options);
        // A group for each room: to send to a list of connections would look through all there are.
        lobby = new(Now, room => hub.Clients.Group(room));
    }

    internal Guest Welcome(string connection) =>
        new(lobby, new Line(hub, connection), new(options.Region, Full: Interlocked.Increment(ref guests) > options.MostRacers));

    internal void Farewell(Guest guest)
    {
        Interlocked.Decrement(ref guests);
        guest.Leave();
    }

    // It goes on evenly, whatever happens to the machine's calendar.
    private double Now() => started + Stopwatch.GetElapsedTime(startedAt).TotalSeconds;

    // Whatever is sent here is sent while the room is locked, so all of its members hear it in one order.
    private sealed class Line(IHubContext<RoomsHub, IRoomReports> hub, string connection) : IGuestLine
    {
        public IRoomReports Own { get; } = hub.Clients.Client(connection);
        public void LetIn(string room) => hub.Groups.AddToGroupAsync(connection, room);
        public void LetOut(string room) => hub.Groups.RemoveFromGroupAsync(connection, room);
    }
}
