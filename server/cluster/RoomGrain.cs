using Orleans.Placement;
using Wire;

namespace Serve;

/// <summary>
/// Holds a race room in one process of the cluster. Orleans processes the requests to a room one after another, so its reports are sent in order too.
/// </summary>
[RandomPlacement]
internal sealed class RoomGrain(SharedClock clusterClock, ClusterRoomService roomService) : Grain, IRoomGrain, IRoomReports
{
    // A process that hasn't checked this room for longer than this time counts as dead, and its players are removed from the room.
    internal const double ProcessCheckTimeoutSeconds = 8;

    private readonly Dictionary<IRoomObserver, ProcessMembers> membersByProcess = [];
    private Room? room;
    private LobbyEntry? lastLobbyEntry;

    public Task<LobbyEntry?> Open(
        string gameVersion, int maxPlayerCount, Dictionary<string, Value> roomProperties, Dictionary<string, Value> playerProperties, Newcomer player)
    {
        room = new(this.GetPrimaryKeyString(), gameVersion, maxPlayerCount, roomProperties, () => clusterClock.SharedTime, _ => this);
        return Join(playerProperties, player);
    }

    public async Task<LobbyEntry?> Join(Dictionary<string, Value> playerProperties, Newcomer player)
    {
        if (room is null) return null;
        RemoveSilentProcesses();
        int playerNumber = 0; // set below, before the room can call ReportThrownOut
        if (room.TryAddPlayer(playerProperties, () => ReportThrownOut(playerNumber, player)) is not { } roomState) return null;

        playerNumber = roomState.OwnNumber;
        if (!membersByProcess.TryGetValue(player.Process, out ProcessMembers? processMembers))
            membersByProcess.Add(player.Process, processMembers = new(player.Process));
        if (processMembers.PlayerNumbers.Count == 0) RecordProcessCheck(processMembers);
        processMembers.PlayerNumbers.Add(playerNumber);
        // The room waits here, so that the new member receives its state before any other report.
        await SendReport(processMembers, new(player.ConnectionId, nameof(Joined), roomState));
        return lastLobbyEntry = CreateLobbyEntry(room);
    }

    public Task Leave(int playerNumber) => ChangeRoomAndUpdateLobby(_ => RemoveMember(playerNumber));
    public Task WriteRoom(int senderPlayerNumber, Dictionary<string, Value> changedProperties) =>
        ChangeRoomAndUpdateLobby(room => room.TrySetRoomProperties(senderPlayerNumber, changedProperties));
    public Task WritePlayer(int senderPlayerNumber, int changedPlayerNumber, Dictionary<string, Value> changedProperties) =>
        ChangeRoomAndUpdateLobby(room => room.TrySetPlayerProperties(senderPlayerNumber, changedPlayerNumber, changedProperties));
    public Task SetDoor(int senderPlayerNumber, bool? isRoomOpen, bool? isRoomVisible) =>
        ChangeRoomAndUpdateLobby(room => room.TrySetRoomAccess(senderPlayerNumber, isRoomOpen, isRoomVisible));
    public Task MakeMaster(int senderPlayerNumber, int newMasterPlayerNumber) =>
        ChangeRoomAndUpdateLobby(room => room.TryMakeMaster(senderPlayerNumber, newMasterPlayerNumber));
    public Task ThrowOut(int senderPlayerNumber, int removedPlayerNumber) =>
        ChangeRoomAndUpdateLobby(room => room.TryThrowOutPlayer(senderPlayerNumber, removedPlayerNumber));

    public Task<bool> HasMembersOf(IRoomObserver process)
    {
        if (room is null || membersByProcess.GetValueOrDefault(process) is not { PlayerNumbers.Count: > 0 } processMembers)
            return Task.FromResult(false);
        RecordProcessCheck(processMembers);
        RemoveSilentProcesses();
        UpdateLobbyEntry(evenIfUnchanged: true);
        return Task.FromResult(true);
    }

    private Task ChangeRoomAndUpdateLobby(Action<Room> roomChange)
    {
        if (room is null) return Task.CompletedTask;
        roomChange(room);
        UpdateLobbyEntry();
        return Task.CompletedTask;
    }

    // ---- Reports of the room: each is sent once to every process that has members

    public Task Joined(RoomState room) => throw new NotSupportedException("Join sends this report");
    public Task Entered(Member member, double entryTime) => SendReport(nameof(Entered), member, entryTime);
    public Task Left(int playerNumber, Dictionary<string, Value> lastProperties, int masterPlayerNumber, double leavingTime) =>
        SendReport(nameof(Left), playerNumber, lastProperties, masterPlayerNumber, leavingTime);
    public Task RoomChanged(Dictionary<string, Value> changedProperties) => SendReport(nameof(RoomChanged), changedProperties);
    public Task PlayerChanged(int playerNumber, Dictionary<string, Value> changedProperties) =>
        SendReport(nameof(PlayerChanged), playerNumber, changedProperties);
    public Task MasterChanged(int masterPlayerNumber) => SendReport(nameof(MasterChanged), masterPlayerNumber);
    public Task DoorChanged(bool isRoomOpen, bool isRoomVisible) => SendReport(nameof(DoorChanged), isRoomOpen, isRoomVisible);
    public Task ThrownOut() => throw new NotSupportedException("ReportThrownOut sends this report");

    private Task SendReport(string methodName, params object[] arguments)
    {
        var report = new Report(null, methodName, arguments);
        foreach (ProcessMembers processMembers in membersByProcess.Values.Where(static process => process.PlayerNumbers.Count > 0))
            _ = SendReport(processMembers, report);
        return Task.CompletedTask;
    }

    // Sends a report to one process. Reports that are added during a call are sent together in the next call, because parallel calls could arrive in
    // a different order.
    private async Task SendReport(ProcessMembers processMembers, Report report)
    {
        processMembers.PendingReports.Add(report);
        if (processMembers.SendTask is not { IsCompleted: false }) processMembers.SendTask = SendPendingReports();
        await processMembers.SendTask;

        async Task SendPendingReports()
        {
            while (processMembers.PendingReports is { Count: > 0 } reports)
            {
                processMembers.PendingReports = [];
                try { await processMembers.Process.ForwardReports(room!.Id, reports); }
                catch (Exception exception) when (ClusterRoomService.IsConnectionError(exception)) { RemoveMembersOfProcess(processMembers); }
            }
        }
    }

    private void ReportThrownOut(int playerNumber, Newcomer player)
    {
        ForgetPlayerNumber(playerNumber);
        _ = SendReport(membersByProcess[player.Process], new(player.ConnectionId, nameof(ThrownOut)));
    }

    private void RemoveMember(int playerNumber)
    {
        ForgetPlayerNumber(playerNumber);
        room!.RemovePlayer(playerNumber);
    }

    private void ForgetPlayerNumber(int playerNumber)
    {
        foreach (ProcessMembers processMembers in membersByProcess.Values) processMembers.PlayerNumbers.Remove(playerNumber);
    }

    private void RecordProcessCheck(ProcessMembers processMembers)
    {
        processMembers.LastCheckTime = clusterClock.SharedTime;
        roomService.RecordRoomCheck(processMembers.Process);
    }

    private void RemoveSilentProcesses()
    {
        foreach (ProcessMembers silentProcess in membersByProcess.Values
            .Where(process => clusterClock.SharedTime - process.LastCheckTime > ProcessCheckTimeoutSeconds))
            RemoveMembersOfProcess(silentProcess);
    }

    // Removes all members of a process that doesn't respond. If the process still runs, its next call of HasMembersOf returns false, and it
    // disconnects its players.
    private void RemoveMembersOfProcess(ProcessMembers processMembers)
    {
        int[] playerNumbers = [.. processMembers.PlayerNumbers];
        processMembers.PlayerNumbers.Clear();
        processMembers.PendingReports.Clear();
        foreach (int playerNumber in playerNumbers) room!.RemovePlayer(playerNumber);
        UpdateLobbyEntry();
    }

    private void UpdateLobbyEntry(bool evenIfUnchanged = false)
    {
        LobbyEntry entry = CreateLobbyEntry(room!);
        bool isUnchanged = entry.HasFreeSeat == lastLobbyEntry?.HasFreeSeat && entry.MemberCount == lastLobbyEntry.MemberCount;
        if (isUnchanged && !evenIfUnchanged) return;
        lastLobbyEntry = entry;
        GrainFactory.GetGrain<ILobbyGrain>(LobbyGrain.GetLobbyKey(room!.SeatCount)).UpdateEntry(room.Id, entry);
        if (room.HasEnded) DeactivateOnIdle();
    }

    private static LobbyEntry CreateLobbyEntry(Room room) => new(room.GameVersion, room.HasFreeSeat, room.Members.Count, new(room.LobbyProperties));

    /// <summary>The members of the room who are connected to one process, and the reports that are still to be sent to it.</summary>
    private sealed class ProcessMembers(IRoomObserver process)
    {
        internal IRoomObserver Process => process;
        internal HashSet<int> PlayerNumbers { get; } = [];
        internal List<Report> PendingReports { get; set; } = [];
        internal Task? SendTask { get; set; }
        internal double LastCheckTime { get; set; }
    }
}
