namespace Wire;

/// <summary>All race rooms of one room service. Finds a free seat for each player. Thread-safe.</summary>
/// <param name="clock">Returns the time in seconds of the clock that all players share.</param>
/// <param name="getGroup">Returns the object that sends reports to all members of a room. It receives the id of the room.</param>
public sealed class Lobby(Func<double> clock, Func<string, IRoomReports> getGroup)
{
    private readonly Lock roomsLock = new();
    private readonly List<Room> rooms = [];

    public double Now => clock();

    public int Count { get { lock (roomsLock) return rooms.Count; } }

    /// <summary>
    /// Adds a player to the fullest room that has this version and size and matches the filter. Returns null if there is none.
    /// </summary>
    internal (Room Room, int PlayerNumber)? Join(
        string version, int size, string filter, IReadOnlyDictionary<string, Value> playerProperties, IClientChannel line)
    {
        if (LobbyFilter.Read(filter) is not { } lobbyFilter) return null;

        Room[] matching;
        lock (roomsLock)
            matching = [.. rooms.Where(room => room.HasFreeSeat && room.Size == size && room.Version == version && lobbyFilter.Matches(room.LobbyProperties))];
        foreach (Room room in matching.OrderByDescending(static room => room.Members.Count))
            if (Enter(room, playerProperties, line) is { } number) return (room, number);
        return null;
    }

    /// <summary>
    /// Creates a room for a player who has found none. If another player has created one meanwhile, the player joins that one.
    /// Otherwise two players who search at the same moment would both wait alone.
    /// </summary>
    internal (Room Room, int PlayerNumber)? Create(
        string version, int size, IReadOnlyDictionary<string, Value> values, IReadOnlyDictionary<string, Value> playerProperties, IClientChannel line)
    {
        if (!Room.CanCreate(size, values)) return null;

        lock (roomsLock)
        {
            if (Join(version, size, "", playerProperties, line) is { } seat) return seat;
            var room = new Room(Guid.NewGuid().ToString("N"), version, size, values, clock, getGroup);
            if (Enter(room, playerProperties, line) is not { } number) return null;
            rooms.Add(room);
            return (room, number);
        }
    }

    internal void Leave(Room room, int number, IClientChannel line)
    {
        lock (room)
        {
            // The client is unsubscribed first, so that it receives no report about its own departure.
            line.Unsubscribe(room.Id);
            room.Leave(number);
        }
        if (room.HasEnded)
            lock (roomsLock) rooms.Remove(room);
    }

    // Adds a player to a room. Returns the number of the player, or null if the room has no free seat. The client is subscribed while the room is
    // locked, so that it receives the state of the room before the first change.
    private static int? Enter(Room room, IReadOnlyDictionary<string, Value> playerProperties, IClientChannel line)
    {
        lock (room)
        {
            if (room.Join(playerProperties, () => ThrowOut(room, line)) is not { } state) return null;
            line.Reports.Joined(state);
            line.Subscribe(room.Id);
            return state.You;
        }
    }

    private static void ThrowOut(Room room, IClientChannel line)
    {
        line.Unsubscribe(room.Id);
        line.Reports.ThrownOut();
    }
}
