namespace Wire;

/// <summary>The connection to one client: over a SignalR hub, or within the same process.</summary>
public interface IClientChannel
{
    /// <summary>Sends reports to this client only.</summary>
    IRoomReports Reports { get; }

    /// <summary>Sends all reports of a room to this client too, until <see cref="Unsubscribe"/> is called.</summary>
    void Subscribe(string room);

    void Unsubscribe(string room);
}

/// <summary>A connected client and its seat in a room, if it has one. Forwards the client's requests to that room.</summary>
public sealed class RoomClient(Lobby lobby, IClientChannel line, Handshake greeting) : IRoomRequests
{
    // The seat may be outdated, because the master of the room can remove the client at any time. The room then ignores the client's requests.
    private (Room Room, int PlayerNumber)? seat;

    public Task<Handshake> Greet() => Task.FromResult(greeting);

    public Task<double> Time() => Task.FromResult(lobby.Now);

    public Task<bool> Join(string version, int size, string filter, Dictionary<string, Value> playerProperties)
    {
        Leave();
        if (!greeting.Full) seat = lobby.Join(version, size, filter, playerProperties, line);
        return Task.FromResult(seat is not null);
    }

    public Task<bool> Create(string version, int size, Dictionary<string, Value> roomProperties, Dictionary<string, Value> playerProperties)
    {
        Leave();
        if (!greeting.Full) seat = lobby.Create(version, size, roomProperties, playerProperties, line);
        return Task.FromResult(seat is not null);
    }

    /// <summary>Removes the player from the room. Must also be called when the connection has ended.</summary>
    public Task Leave()
    {
        if (seat is var (room, number)) lobby.Leave(room, number, line);
        seat = null;
        return Task.CompletedTask;
    }

    public Task WriteRoom(Dictionary<string, Value> changes) => RunInRoom((room, me) => room.WriteRoom(me, changes));

    public Task WritePlayer(int player, Dictionary<string, Value> changes) => RunInRoom((room, me) => room.WritePlayer(me, player, changes));

    public Task SetDoor(bool? open, bool? visible) => RunInRoom((room, me) => room.SetDoor(me, open, visible));

    public Task MakeMaster(int player) => RunInRoom((room, me) => room.MakeMaster(me, player));

    public Task ThrowOut(int player) => RunInRoom((room, me) => room.ThrowOut(me, player));

    // Ignores requests that arrive when the client has already left the room.
    private Task RunInRoom(Action<Room, int> request)
    {
        if (seat is var (room, number))
            lock (room) request(room, number);
        return Task.CompletedTask;
    }
}
