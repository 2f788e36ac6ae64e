namespace Wire;

/// <summary>How one guest is reached: over a hub, or in the same process.</summary>
public interface IGuestLine
{
    /// <summary>To him alone.</summary>
    IRoomReports Own { get; }

    /// <summary>From now on he hears what this room tells.</summary>
    void LetIn(string room);

    void LetOut(string room);
}

/// <summary>Somebody connected, and the seat that he has or hasn't. What he asks for goes to his room.</summary>
public sealed class Guest(Lobby lobby, IGuestLine line, Greeting greeting) : IRoomRequests
{
    // Requests come one after another, but a master may throw him out meanwhile.
    private (Room Room, int Number)? seat;

    public Task<Greeting> Greet() => Task.FromResult(greeting);

    public Task<double> Time() => Task.FromResult(lobby.Now);

    public Task<bool> Join(string version, int size, string filter, Dictionary<string, Value> mine)
    {
        Leave();
        if (!greeting.Full) seat = lobby.Join(version, size, filter, mine, line);
        return Task.FromResult(seat is not null);
    }

    public Task<bool> Create(string version, int size, Dictionary<string, Value> room, Dictionary<string, Value> mine)
    {
        Leave();
        if (!greeting.Full) seat = lobby.Create(version, size, room, mine, line);
        return Task.FromResult(seat is not null);
    }

    /// <summary>Also when his connection has ended.</summary>
    public Task Leave()
    {
        if (seat is var (room, number)) lobby.Leave(room, number, line);
        seat = null;
        return Task.CompletedTask;
    }

    public Task WriteRoom(Dictionary<string, Value> changes) => InRoom((room, me) => room.Write(me, changes));

    public Task WritePlayer(int who, Dictionary<string, Value> changes) => InRoom((room, me) => room.Write(me, who, changes));

    public Task SetDoor(bool? open, bool? visible) => InRoom((room, me) => room.SetDoor(me, open, visible));

    public Task MakeMaster(int who) => InRoom((room, me) => room.MakeMaster(me, who));

    public Task ThrowOut(int who) => InRoom((room, me) => room.ThrowOut(me, who));

    // Whoever has no room any more may still be trying things in it.
    private Task InRoom(Action<Room, int> what)
    {
        if (seat is var (room, number))
            lock (room) what(room, number);
        return Task.CompletedTask;
    }
}
