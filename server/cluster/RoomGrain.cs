using Orleans;
using Orleans.Placement;
using Wire;

namespace Serve;

/// <summary>Holds a room in one process of the cluster. Orleans processes its requests one after another, so reports are sent in order too.</summary>
[RandomPlacement]
internal sealed class RoomGrain(RoomClock clock, ClusterRooms here) : Grain, IRoomGrain, IRoomReports
{
    // Seconds without a check by a process after which that process counts as dead. Its players are then removed.
    internal const double Silence = 8;

    private readonly Dictionary<IHerald, Seats> processes = [];
    private Room? room;
    private Listing? lastEntry;

    public Task<Listing?> Open(string version, int size, Dictionary<string, Value> roomProperties, Dictionary<string, Value> playerProperties, Newcomer player)
    {
        room = new(this.GetPrimaryKeyString(), version, size, roomProperties, () => clock.Now, _ => this);
        return Join(playerProperties, player);
    }

    public async Task<Listing?> Join(Dictionary<string, Value> playerProperties, Newcomer player)
    {
        if (room is null) return null;
        RemoveSilentProcesses();
        int number = 0;
        if (room.Join(playerProperties, () => SendAway(number, player)) is not { } state) return null;

        number = state.You;
        if (!processes.TryGetValue(player.Process, out Seats? seats)) processes.Add(player.Process, seats = new(player.Process));
        if (seats.Taken.Count == 0) Hear(seats);
        seats.Taken.Add(number);
        // The room processes no other request before the new member has received its state.
        await Tell(seats, new(player.Connection, nameof(Joined), state));
        return lastEntry = Listing(room);
    }

    public Task Leave(int player) => Do(_ => Part(player));
    public Task WriteRoom(int sender, Dictionary<string, Value> changes) => Do(room => room.Write(sender, changes));
    public Task WritePlayer(int sender, int player, Dictionary<string, Value> changes) => Do(room => room.Write(sender, player, changes));
    public Task SetDoor(int sender, bool? open, bool? visible) => Do(room => room.SetDoor(sender, open, visible));
    public Task MakeMaster(int sender, int player) => Do(room => room.MakeMaster(sender, player));
    public Task ThrowOut(int sender, int player) => Do(room => room.ThrowOut(sender, player));

    public Task<bool> Holds(IHerald process)
    {
        if (room is null || processes.GetValueOrDefault(process) is not { Taken.Count: > 0 } seats) return Task.FromResult(false);
        Hear(seats);
        RemoveSilentProcesses();
        Show(always: true);
        return Task.FromResult(true);
    }

    private Task Do(Action<Room> action)
    {
        if (room is null) return Task.CompletedTask;
        action(room);
        Show();
        return Task.CompletedTask;
    }

    // ---- Reports of the room: each is sent once to every process that has members

    public Task Joined(RoomState room) => throw new NotSupportedException("Join sends this report");
    public Task Entered(Member player, double at) => Tell(nameof(Entered), player, at);
    public Task Left(int player, Dictionary<string, Value> last, int master, double at) => Tell(nameof(Left), player, last, master, at);
    public Task RoomChanged(Dictionary<string, Value> changed) => Tell(nameof(RoomChanged), changed);
    public Task PlayerChanged(int player, Dictionary<string, Value> changed) => Tell(nameof(PlayerChanged), player, changed);
    public Task MasterChanged(int master) => Tell(nameof(MasterChanged), master);
    public Task DoorChanged(bool open, bool visible) => Tell(nameof(DoorChanged), open, visible);
    public Task ThrownOut() => throw new NotSupportedException("SendAway sends this report");

    private Task Tell(string method, params object[] values)
    {
        var report = new Report(null, method, values);
        foreach (Seats seats in processes.Values.Where(static seats => seats.Taken.Count > 0)) _ = Tell(seats, report);
        return Task.CompletedTask;
    }

    // Sends the reports to one process with one call after another, because parallel calls could arrive in a different order. Reports that are added
    // during a call are sent together in the next one.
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
                catch (Exception slip) when (ClusterRooms.OutOfReach(slip)) { RemoveAll(seats); }
            }
        }
    }

    private void SendAway(int number, Newcomer player)
    {
        Free(number);
        _ = Tell(processes[player.Process], new(player.Connection, nameof(ThrownOut)));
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

    private void RemoveSilentProcesses()
    {
        foreach (Seats silent in processes.Values.Where(seats => clock.Now - seats.AskedAt > Silence)) RemoveAll(silent);
    }

    // Removes all members of a process that doesn't respond. If the process still exists, its next check returns false, and it disconnects its
    // players.
    private void RemoveAll(Seats seats)
    {
        int[] numbers = [.. seats.Taken];
        seats.Taken.Clear();
        seats.Untold.Clear();
        foreach (int number in numbers) room!.Leave(number);
        Show();
    }

    private void Show(bool always = false)
    {
        Listing entry = Listing(room!);
        if (!always && lastEntry is not null && (entry.HasSeat, entry.Members) == (lastEntry.HasSeat, lastEntry.Members)) return;
        lastEntry = entry;
        GrainFactory.GetGrain<ILobbyGrain>(LobbyGrain.For(room!.Size)).Show(room.Id, entry);
        if (room.Over) DeactivateOnIdle();
    }

    private static Listing Listing(Room room) => new(room.Version, room.HasSeat, room.Members.Count, new(room.Shown));

    /// <summary>The members of the room who are connected to one process, and the reports that are still to be sent to it.</summary>
    private sealed class Seats(IHerald process)
    {
        internal IHerald Process => process;
        internal HashSet<int> Taken { get; } = [];
        internal List<Report> Untold { get; set; } = [];
        internal Task? Telling { get; set; }
        internal double AskedAt { get; set; }
    }
}
