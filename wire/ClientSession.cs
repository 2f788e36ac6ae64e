namespace Wire;

/// <summary>The connection to one client: over a SignalR hub, or within the same process.</summary>
public interface IClientChannel
{
    /// <summary>Sends reports to this client only.</summary>
    IRoomReports ReportReceiver { get; }

    /// <summary>Sends all reports of a room to this client too, until <see cref="Unsubscribe"/> is called.</summary>
    void Subscribe(string roomId);

    void Unsubscribe(string roomId);
}

/// <summary>
/// The server's side of the connection to a client. Stores the room that the client has joined, and forwards the client's requests to it.
/// </summary>
public sealed class ClientSession(Lobby lobby, IClientChannel channel, Handshake handshake) : IRoomRequests
{
    // May be outdated, because the master of the room can remove the client at any time. The room then ignores the client's requests.
    private (Room Room, int PlayerNumber)? seat;

    public Task<Handshake> GetHandshake() => Task.FromResult(handshake);

    public Task<double> GetSharedClockTime() => Task.FromResult(lobby.SharedClockTime);

    public Task<bool> TryJoinRoom(string gameVersion, int maxPlayerCount, string propertyFilter, Dictionary<string, Value> playerProperties)
    {
        LeaveRoom();
        if (!handshake.IsServerFull) seat = lobby.TryJoinRoom(gameVersion, maxPlayerCount, propertyFilter, playerProperties, channel);
        return Task.FromResult(seat is not null);
    }

    public Task<bool> TryCreateOrJoinRoom(string gameVersion, int maxPlayerCount, Dictionary<string, Value> roomProperties, Dictionary<string, Value> playerProperties)
    {
        LeaveRoom();
        if (!handshake.IsServerFull) seat = lobby.TryCreateOrJoin(gameVersion, maxPlayerCount, roomProperties, playerProperties, channel);
        return Task.FromResult(seat is not null);
    }

    /// <summary>Removes the player from the room. Must also be called when the connection has ended.</summary>
    public Task LeaveRoom()
    {
        if (seat is var (room, playerNumber)) lobby.LeaveRoom(room, playerNumber, channel);
        seat = null;
        return Task.CompletedTask;
    }

    public Task SetRoomProperties(Dictionary<string, Value> changedProperties) =>
        ForwardToRoom((room, ownNumber) => room.TrySetRoomProperties(ownNumber, changedProperties));

    public Task SetPlayerProperties(int playerNumber, Dictionary<string, Value> changedProperties) =>
        ForwardToRoom((room, ownNumber) => room.TrySetPlayerProperties(ownNumber, playerNumber, changedProperties));

    public Task SetRoomAccess(bool? isRoomOpen, bool? isRoomVisible) =>
        ForwardToRoom((room, ownNumber) => room.TrySetRoomAccess(ownNumber, isRoomOpen, isRoomVisible));

    public Task MakeMaster(int playerNumber) => ForwardToRoom((room, ownNumber) => room.TryMakeMaster(ownNumber, playerNumber));

    public Task ThrowOutPlayer(int playerNumber) => ForwardToRoom((room, ownNumber) => room.TryThrowOutPlayer(ownNumber, playerNumber));

    // Does nothing if the client isn't in a room.
    private Task ForwardToRoom(Action<Room, int> request)
    {
        if (seat is var (room, playerNumber))
            lock (room) request(room, playerNumber);
        return Task.CompletedTask;
    }
}
