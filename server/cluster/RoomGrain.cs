using Orleans;
using Orleans.Placement;
using Wire;

namespace Serve;

/// <summary>
/// Holds a race room in one process of the cluster. Orleans processes the requests to a room one after another, so its reports are sent in order too.
/// </summary>
[RandomPlacement]
internal sealed class RoomGrain(RoomClock clock, ClusterRooms here) : Grain, IRoomGrain, IRoomReports
{
    // In seconds. Every process checks regularly whether the rooms of its players still exist. If a process hasn't checked this room for longer, it
    // counts as dead, and its players are removed.
    internal const double CheckTimeout = 8;

    private readonly Dictionary<IRoomObserver, ProcessMembers> processes = [];
    private Room? room;
    private LobbyEntry? lastEntry;

    public Task<LobbyEntry?> Open(string version, int size, Dictionary<string, Value> roomProperties, Dictionary<string, Value> playerProperties, Newcomer player)
    {
        room = new(this.GetPrimaryKeyString(), version, size, roomProperties, () => clock.Now, _ => this);
        return Join(playerProperties, player);
    }

    public async Task<LobbyEntry?> Join(Dictionary<string, Value> playerProperties, Newcomer player)
    {
        if (room is null) return null;
        RemoveSilentProcesses();
        int number = 0; // set below, before the room can call ReportThrownOut
        if (room.Join(playerProperties, () => ReportThrownOut(number, player)) is not { } state) return null;

        number = state.You;
        if (!processes.TryGetValue(player.Process, out ProcessMembers? seats))
            processes.Add(player.Process, seats = new(player.Process));
        if (seats.Numbers.Count == 0) RecordCheck(seats);
        seats.Numbers.Add(number);
        // The room processes no other request before the new member has received its state.
        await SendReport(seats, new(player.Connection, nameof(Joined), state));
        return lastEntry = CreateLobbyEntry(room);
    }

    public Task Leave(int player) => RunAndUpdateLobby(_ => RemoveMember(player));
    public Task WriteRoom(int sender, Dictionary<string, Value> changes) => RunAndUpdateLobby(room => room.WriteRoom(sender, changes));
    public Task WritePlayer(int sender, int player, Dictionary<string, Value> changes) =>
        RunAndUpdateLobby(room => room.WritePlayer(sender, player, changes));
    public Task SetDoor(int sender, bool? open, bool? visible) => RunAndUpdateLobby(room => room.SetDoor(sender, open, visible));
    public Task MakeMaster(int sender, int player) => RunAndUpdateLobby(room => room.MakeMaster(sender, player));
    public Task ThrowOut(int sender, int player) => RunAndUpdateLobby(room => room.ThrowOut(sender, player));

    public Task<bool> HasMembersOf(IRoomObserver process)
    {
        if (room is null || processes.GetValueOrDefault(process) is not { Numbers.Count: > 0 } seats)
            return Task.FromResult(false);
        RecordCheck(seats);
        RemoveSilentProcesses();
        UpdateLobbyEntry(always: true);
        return Task.FromResult(true);
    }

    private Task RunAndUpdateLobby(Action<Room> action)
    {
        if (room is null) return Task.CompletedTask;
        action(room);
        UpdateLobbyEntry();
        return Task.CompletedTask;
    }

    // ---- Reports of the room: each is sent once to every process that has members

    public Task Joined(RoomState room) => throw new NotSupportedException("Join sends this report");
    public Task Entered(Member player, double at) => SendReport(nameof(Entered), player, at);
    public Task Left(int player, Dictionary<string, Value> last, int master, double at) =>
        SendReport(nameof(Left), player, last, master, at);
    public Task RoomChanged(Dictionary<string, Value> changed) => SendReport(nameof(RoomChanged), changed);
    public Task PlayerChanged(int player, Dictionary<string, Value> changed) =>
        SendReport(nameof(PlayerChanged), player, changed);
    public Task MasterChanged(int master) => SendReport(nameof(MasterChanged), master);
    public Task DoorChanged(bool open, bool visible) => SendReport(nameof(DoorChanged), open, visible);
    public Task ThrownOut() => throw new NotSupportedException("ReportThrownOut sends this report");

    private Task SendReport(string method, params object[] values)
    {
        var report = new Report(null, method, values);
        foreach (ProcessMembers seats in processes.Values.Where(static process => process.Numbers.Count > 0))
            _ = SendReport(seats, report);
        return Task.CompletedTask;
    }

    // Sends a report to one process. Waits until earlier calls to the same process have ended, because parallel calls could arrive in a different
    // order. All reports that are added during a call are sent together in the next one.
    private async Task SendReport(ProcessMembers seats, Report report)
    {
        seats.PendingReports.Add(report);
        if (seats.SendTask is not { IsCompleted: false }) seats.SendTask = TellAll();
        await seats.SendTask;

        async Task TellAll()
        {
            while (seats.PendingReports is { Count: > 0 } reports)
            {
                seats.PendingReports = [];
                try { await seats.Process.ForwardReports(room!.Id, reports); }
                catch (Exception exception) when (ClusterRooms.IsConnectionError(exception)) { RemoveMembersOf(seats); }
            }
        }
    }

    private void ReportThrownOut(int number, Newcomer player)
    {
        Free(number);
        _ = SendReport(processes[player.Process], new(player.Connection, nameof(ThrownOut)));
    }

    private void RemoveMember(int number)
    {
        Free(number);
        room!.Leave(number);
    }

    private void Free(int number)
    {
        foreach (ProcessMembers seats in processes.Values) seats.Numbers.Remove(number);
    }

    private void RecordCheck(ProcessMembers seats)
    {
        seats.LastCheckAt = clock.Now;
        here.RecordCheck(seats.Process);
    }

    private void RemoveSilentProcesses()
    {
        foreach (ProcessMembers silent in processes.Values.Where(process => clock.Now - process.LastCheckAt > CheckTimeout))
            RemoveMembersOf(silent);
    }

    // Removes all members of a process that doesn't respond. If that process still runs, its next call of HasMembersOf returns false, and it
    // disconnects its players.
    private void RemoveMembersOf(ProcessMembers seats)
    {
        int[] numbers = [.. seats.Numbers];
        seats.Numbers.Clear();
        seats.PendingReports.Clear();
        foreach (int number in numbers) room!.Leave(number);
        UpdateLobbyEntry();
    }

    private void UpdateLobbyEntry(bool always = false)
    {
        LobbyEntry entry = CreateLobbyEntry(room!);
        if (!always && lastEntry is not null && (entry.HasSeat, entry.Members) == (lastEntry.HasSeat, lastEntry.Members))
            return;
        lastEntry = entry;
        GrainFactory.GetGrain<ILobbyGrain>(LobbyGrain.KeyFor(room!.Size)).UpdateEntry(room.Id, entry);
        if (room.HasEnded) DeactivateOnIdle();
    }

    private static LobbyEntry CreateLobbyEntry(Room room) => new(room.Version, room.HasFreeSeat, room.Members.Count, new(room.LobbyProperties));

    /// <summary>The members of the room who are connected to one process, and the reports that are still to be sent to it.</summary>
    private sealed class ProcessMembers(IRoomObserver process)
    {
        internal IRoomObserver Process => process;
        internal HashSet<int> Numbers { get; } = [];
        internal List<Report> PendingReports { get; set; } = [];
        internal Task? SendTask { get; set; }
        internal double LastCheckAt { get; set; }
    }
}
