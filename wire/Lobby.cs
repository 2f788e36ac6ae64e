namespace Wire;

/// <summary>All race rooms of one room service. Finds a free seat for each player. Thread-safe.</summary>
/// <param name="getSharedClockTime">Returns the time in seconds of the clock that all players share.</param>
/// <param name="getBroadcaster">Returns the object that sends reports to all members of a room. It receives the id of the room.</param>
public sealed class Lobby(Func<double> getSharedClockTime, Func<string, IRoomReports> getBroadcaster)
{
    private readonly Lock roomsLock = new();
    private readonly List<Room> rooms = [];

    public double SharedClockTime => getSharedClockTime();

    /// <summary>
    /// Adds a player to the fullest room that has this version and size and matches the filter. Returns null if there is none.
    /// </summary>
    internal (Room Room, int PlayerNumber)? TryJoinRoom(
        string gameVersion, int seatCount, string filterText, IReadOnlyDictionary<string, Value> playerProperties, IClientChannel clientChannel)
    {
        if (LobbyFilter.Parse(filterText) is not { } filter) return null;

        Room[] matchingRooms;
        lock (roomsLock)
            matchingRooms = [.. rooms.Where(room =>
                room.HasFreeSeat && room.SeatCount == seatCount && room.GameVersion == gameVersion && filter.Matches(room.LobbyProperties))];
        foreach (Room room in matchingRooms.OrderByDescending(static room => room.Members.Count))
            if (TryEnterRoom(room, playerProperties, clientChannel) is { } playerNumber) return (room, playerNumber);
        return null;
    }

    /// <summary>
    /// Creates a room for a player who has found none, or joins a room that another player has created in the meantime. Otherwise two players who
    /// search at the same moment would both wait alone.
    /// </summary>
    internal (Room Room, int PlayerNumber)? TryCreateOrJoin(
        string gameVersion, int seatCount, IReadOnlyDictionary<string, Value> roomProperties, IReadOnlyDictionary<string, Value> playerProperties,
        IClientChannel clientChannel)
    {
        if (!Room.CanCreateRoom(seatCount, roomProperties)) return null;

        lock (roomsLock)
        {
            if (TryJoinRoom(gameVersion, seatCount, "", playerProperties, clientChannel) is { } seat) return seat;
            var room = new Room(Guid.NewGuid().ToString("N"), gameVersion, seatCount, roomProperties, getSharedClockTime, getBroadcaster);
            if (TryEnterRoom(room, playerProperties, clientChannel) is not { } playerNumber) return null;
            rooms.Add(room);
            return (room, playerNumber);
        }
    }

    internal void LeaveRoom(Room room, int playerNumber, IClientChannel clientChannel)
    {
        lock (room)
        {
            // The client is unsubscribed first, so that it receives no report about its own departure.
            clientChannel.Unsubscribe(room.Id);
            room.RemovePlayer(playerNumber);
        }
        if (room.HasEnded)
            lock (roomsLock) rooms.Remove(room);
    }

    // Adds a player to a room. Returns the player's number, or null if there is no free seat. The client is subscribed while the room is locked, so
    // that it receives the state of the room first and then misses no change.
    private static int? TryEnterRoom(Room room, IReadOnlyDictionary<string, Value> playerProperties, IClientChannel clientChannel)
    {
        lock (room)
        {
            if (room.TryAddPlayer(playerProperties, () => NotifyThrownOutPlayer(room, clientChannel)) is not { } state) return null;
            clientChannel.ReportReceiver.Joined(state);
            clientChannel.Subscribe(room.Id);
            return state.OwnNumber;
        }
    }

    private static void NotifyThrownOutPlayer(Room room, IClientChannel clientChannel)
    {
        clientChannel.Unsubscribe(room.Id);
        clientChannel.ReportReceiver.ThrownOut();
    }
}
