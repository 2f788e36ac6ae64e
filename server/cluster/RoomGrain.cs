using Orleans;
using Orleans.Placement;
using Wire;

namespace Serve;

/// <summary>Holds a room, somewhere in the cluster. Requests come one after another, and so does what it tells.</summary>
[RandomPlacement]
internal sealed class RoomGrain(RoomClock clock, ClusterRooms here) : Grain, IRoomGrain, IRoomReports
{
    // A process that hasn't asked for so long is gone, and its racers with it.
    internal const double Silence = 8;

    private readonly Dictionary<IHerald, Seats> processes = [];
    private Room? room;
    private Listing? shown;

    public Task<Listing?> Open(string version, int size, Dictionary<string, Value> room, Dictionary<string, Value> mine, Newcomer who)
    {
        this.room = new(this.GetPrimaryKeyString(), version, size, room, () => clock.Now, _ => this);
        return Join(mine, who);
    }

    public async Task<Listing?> Join(Dictionary<string, Value> mine, Newcomer who)
    {
        if (room is null) return null;
        MissSilent();
        int number = 0;
        if (room.Join(mine, () => SendAway(number, who)) is not { } state) return null;

        number = state.You;
        if (!processes.TryGetValue(who.Process, out Seats? seats)) processes.Add(who.Process, seats = new(who.Process));
        if (seats.Taken.Count == 0) Hear(seats);
        seats.Taken.Add(number);
        // Nobody asks for anything else in the room before he has heard how it is.
        await Tell(seats, new(who.Connection, nameof(Joined), state));
        return shown = Listing(room);
    }

    public Task Leave(int who) => Do(_ => Part(who));
    public Task WriteRoom(int by, Dictionary<string, Value> changes) => Do(room => room.Write(by, changes));
    public Task WritePlayer(int by, int whose, Dictionary<string, Value> changes) => Do(room => room.Write(by, whose, changes));
    public Task SetDoor(int by, bool? open, bool? visible) => Do(room => room.SetDoor(by, open, visible));
    public Task MakeMaster(int by, int whom) => Do(room => room.MakeMaster(by, whom));
    public Task ThrowOut(int by, int whom) => Do(room => room.ThrowOut(by, whom));

    public Task<bool> Holds(IHerald process)
    {
        if (room is null || processes.GetValueOrDefault(process) is not { Taken.Count: > 0 } seats) return Task.FromResult(false);
        Hear(seats);
        MissSilent();
        Show(again: true);
        return Task.FromResult(true);
    }

    private Task Do(Action<Room> what)
    {
        if (room is null) return Task.CompletedTask;
        what(room);
        Show();
        return Task.CompletedTask;
    }

    // ---- What the room tells goes once to each process that has members in it

    public Task Joined(RoomState room) => throw new NotSupportedException("who comes in is told by his process");
    public Task Entered(Member who, double at) => Tell(nameof(Entered), who, at);
    public Task Left(int who, Dictionary<string, Value> last, int master, double at) => Tell(nameof(Left), who, last, master, at);
    public Task RoomChanged(Dictionary<string, Value> changed) => Tell(nameof(RoomChanged), changed);
    public Task PlayerChanged(int who, Dictionary<string, Value> changed) => Tell(nameof(PlayerChanged), who, changed);
    public Task MasterChanged(int master) => Tell(nameof(MasterChanged), master);
    public Task DoorChanged(bool open, bool visible) => Tell(nameof(DoorChanged), open, visible);
    public Task ThrownOut() => throw new NotSupportedException("who is sent away is told alone");

    private Task Tell(string what, params object[] values)
    {
        var report = new Report(null, what, values);
        foreach (Seats seats in processes.Values.Where(static seats => seats.Taken.Count > 0)) _ = Tell(seats, report);
        return Task.CompletedTask;
    }

    // One call after another, for they could overtake each other. What comes meanwhile goes together.
    private async Task Tell(Seats seats, Report report)
    {
        seats.Untold.Add(report);
        if (seats.Telling is not { IsCompleted: false }) seats.Telling = TellAll();
        await seats.Telling;

        async Task TellAll()
        {
            while (seats.Untold is { Count: > 0 } reports)
            {
                seats.Untold = [];
                try { await seats.Process.Tell(room!.Id, reports); }
                catch (Exception slip) when (ClusterRooms.OutOfReach(slip)) { Miss(seats); }
            }
        }
    }

    private void SendAway(int number, Newcomer who)
    {
        Free(number);
        _ = Tell(processes[who.Process], new(who.Connection, nameof(ThrownOut)));
    }

    private void Part(int number)
    {
        Free(number);
        room!.Leave(number);
    }

    private void Free(int number)
    {
        foreach (Seats seats in processes.Values) seats.Taken.Remove(number);
    }

    private void Hear(Seats seats)
    {
        seats.AskedAt = clock.Now;
        here.HearFrom(seats.Process);
    }

    private void MissSilent()
    {
        foreach (Seats silent in processes.Values.Where(seats => clock.Now - seats.AskedAt > Silence)) Miss(silent);
    }

    // If their process is still there, it hears at its next question that it has nobody here any more, and cuts them off.
    private void Miss(Seats gone)
    {
        int[] numbers = [.. gone.Taken];
        gone.Taken.Clear();
        gone.Untold.Clear();
        foreach (int number in numbers) room!.Leave(number);
        Show();
    }

    private void Show(bool again = false)
    {
        Listing now = Listing(room!);
        if (!again && shown is not null && (now.HasSeat, now.Members) == (shown.HasSeat, shown.Members)) return;
        shown = now;
        GrainFactory.GetGrain<ILobbyGrain>(LobbyGrain.For(room!.Size)).Show(room.Id, now);
        if (room.Over) DeactivateOnIdle();
    }

    private static Listing Listing(Room room) => new(room.Version, room.HasSeat, room.Members.Count, new(room.Shown));

    /// <summary>Those of one process.</summary>
    private sealed class Seats(IHerald process)
    {
        internal IHerald Process => process;
        internal HashSet<int> Taken { get; } = [];
        internal List<Report> Untold { get; set; } = [];
        internal Task? Telling { get; set; }
        internal double AskedAt { get; set; }
    }
}
