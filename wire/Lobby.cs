namespace Wire;

/// <summary>All rooms of one service, and who finds which. Safe to use from any thread.</summary>
public sealed class Lobby(Func<double> clock, Func<string, IRoomReports> wayTo)
{
    private readonly Lock door = new();
    private readonly List<Room> rooms = [];

    public double Now => clock();

    public int Count { get { lock (door) return rooms.Count; } }

    /// <summary>Takes a seat in the fullest room that fits.</summary>
    internal (Room Room, int Number)? Join(
        string version, int size, string filter, IReadOnlyDictionary<string, Value> mine, IGuestLine line)
    {
        if (LobbyFilter.Read(filter) is not { } wanted) return null;

        Room[] fitting;
        lock (door)
            fitting = [.. rooms.Where(room => room.HasSeat && room.Size == size && room.Version == version && wanted.Fits(room.Shown))];
        foreach (Room room in fitting.OrderByDescending(static room => room.Members.Count))
            if (Enter(room, mine, line) is { } number) return (room, number);
        return null;
    }

    /// <summary>
    /// Opens a room, for somebody who has found none. If another one has done so meanwhile, he takes a seat there:
    /// two who look for each other at the same moment would both wait alone.
    /// </summary>
    internal (Room Room, int Number)? Create(
        string version, int size, IReadOnlyDictionary<string, Value> values, IReadOnlyDictionary<string, Value> mine, IGuestLine line)
    {
        if (!Room.Allows(size, values)) return null;

        lock (door)
        {
            if (Join(version, size, "", mine, line) is { } seat) return seat;
            var room = new Room(Guid.NewGuid().ToString("N"), version, size, values, clock, wayTo);
            if (Enter(room, mine, line) is not { } number) return null;
            rooms.Add(room);
            return (room, number);
        }
    }

    internal void Leave(Room room, int number, IGuestLine line)
    {
        lock (room)
        {
            // First, so that nothing of the room reaches him any more.
            line.LetOut(room.Id);
            room.Leave(number);
        }
        if (room.Over)
            lock (door) rooms.Remove(room);
    }

    // He is let in while the room is locked: what happens in it next, he hears after what he is told at his entry.
    private static int? Enter(Room room, IReadOnlyDictionary<string, Value> mine, IGuestLine line)
    {
        lock (room)
        {
            if (room.Join(mine, () => ThrowOut(room, line)) is not { } state) return null;
            line.Own.Joined(state);
            line.LetIn(room.Id);
            return state.You;
        }
    }

    private static void ThrowOut(Room room, IGuestLine line)
    {
        line.LetOut(room.Id);
        line.Own.ThrownOut();
    }
}
