/*
 * Runs race rooms inside the process: connections of one service share a lobby and a table of
 * broadcasters, one for each room id. A request goes from LocalConnection through its
 * ClientSession, which is built on the shared lobby. Reports come back through the room's
 * RoomBroadcaster, which calls the receivers that were subscribed to that room. The lobby's
 * callback must have registered a room's broadcaster before a connection subscribes to that room.
 */
using Wire;

namespace Engine;

/// <summary>Race rooms in this process, with the same rules as on a server. Several players may connect.</summary>
/// <param name="getSharedClockTime">Returns the time of the clock that all players share.</param>
public sealed class LocalRoomService(Func<double> getSharedClockTime) : IRoomService
{
    private readonly Dictionary<string, RoomBroadcaster> broadcastersByRoomId = [];
    private Lobby? lobby;

    /// <summary>
    /// Created on first use, because a field initializer can't refer to the instance's dictionary.
    /// The assignment in the callback also yields the new broadcaster, so the lobby gets the same
    /// object that Subscribe later looks up.
    /// </summary>
    private Lobby Lobby => lobby ??= new(getSharedClockTime, roomId => broadcastersByRoomId[roomId] = new());

    /// <summary>
    /// The task is already complete when it is returned. onConnectionLost is never called, as there
    /// is no network link that could break.
    /// </summary>
    public Task<IRoomConnection> Connect(IRoomReports reportReceiver, Action onConnectionLost) =>
        Task.FromResult<IRoomConnection>(new LocalConnection(this, reportReceiver));

    /// <summary>Forwards the reports of one room to all its members.</summary>
    private sealed class RoomBroadcaster : IRoomReports
    {
        internal List<IRoomReports> ReportReceivers { get; } = [];

        public Task Joined(RoomState room) => SendToAllMembers(r => r.Joined(room));
        public Task Entered(Member member, double entryTime) => SendToAllMembers(r => r.Entered(member, entryTime));
        public Task Left(int playerNumber, Dictionary<string, Value> lastProperties, int masterPlayerNumber, double leavingTime) =>
            SendToAllMembers(r => r.Left(playerNumber, lastProperties, masterPlayerNumber, leavingTime));
        /// <summary>
        /// All receivers get the same dictionary instance, so none of them may modify it.
        /// </summary>
        public Task RoomChanged(Dictionary<string, Value> changedProperties) => SendToAllMembers(r => r.RoomChanged(changedProperties));
        public Task PlayerChanged(int playerNumber, Dictionary<string, Value> changedProperties) =>
            SendToAllMembers(r => r.PlayerChanged(playerNumber, changedProperties));
        public Task MasterChanged(int masterPlayerNumber) => SendToAllMembers(r => r.MasterChanged(masterPlayerNumber));
        public Task DoorChanged(bool isRoomOpen, bool isRoomVisible) => SendToAllMembers(r => r.DoorChanged(isRoomOpen, isRoomVisible));
        public Task ThrownOut() => SendToAllMembers(static r => r.ThrownOut());

        private Task SendToAllMembers(Func<IRoomReports, Task> sendReport)
        {
            // Iterates over a copy, because changing the list during the loop, for example by
            // unsubscribing in response to a report, would make the enumeration throw. The
            // receivers' tasks aren't awaited.
            foreach (IRoomReports reports in ReportReceivers.ToArray()) sendReport(reports);
            return Task.CompletedTask;
        }
    }

    private sealed class LocalConnection : IRoomConnection, IClientChannel
    {
        private readonly LocalRoomService service;
        private readonly ClientSession session;

        internal LocalConnection(LocalRoomService service, IRoomReports reportReceiver)
        {
            this.service = service;
            ReportReceiver = reportReceiver;
            // The session is handed this object during construction, so the service and the
            // receiver are set first.
            session = new(service.Lobby, this, new(Region: "here", IsServerFull: false));
        }

        public double SharedClockTime => service.Lobby.SharedClockTime;
        public int PingMilliseconds => 0;
        /// <summary>
        /// There is no link to close, so ending the connection only means leaving the room.
        /// </summary>
        public void EndConnection() => session.LeaveRoom();

        public IRoomReports ReportReceiver { get; }
        /// <summary>
        /// Throws KeyNotFoundException if no broadcaster is registered for the room id.
        /// </summary>
        public void Subscribe(string roomId) => service.broadcastersByRoomId[roomId].ReportReceivers.Add(ReportReceiver);
        /// <summary>
        /// Finds the entry because ReportReceiver has no setter and is still the instance that
        /// Subscribe added.
        /// </summary>
        public void Unsubscribe(string roomId) => service.broadcastersByRoomId[roomId].ReportReceivers.Remove(ReportReceiver);

        public Task<Handshake> GetHandshake() => session.GetHandshake();
        public Task<double> GetSharedClockTime() => session.GetSharedClockTime();
        public Task<bool> TryJoinRoom(string gameVersion, int maxPlayerCount, string propertyFilter, Dictionary<string, Value> playerProperties) =>
            session.TryJoinRoom(gameVersion, maxPlayerCount, propertyFilter, playerProperties);
        public Task<bool> TryCreateOrJoinRoom(string gameVersion, int maxPlayerCount, Dictionary<string, Value> roomProperties, Dictionary<string, Value> playerProperties) =>
            session.TryCreateOrJoinRoom(gameVersion, maxPlayerCount, roomProperties, playerProperties);
        public Task LeaveRoom() => session.LeaveRoom();
        public Task SetRoomProperties(Dictionary<string, Value> changedProperties) => session.SetRoomProperties(changedProperties);
        public Task SetPlayerProperties(int playerNumber, Dictionary<string, Value> changedProperties) => session.SetPlayerProperties(playerNumber, changedProperties);
        /// <summary>
        /// RaceRoomClient passes null for the setting that it doesn't want to change.
        /// </summary>
        public Task SetRoomAccess(bool? isRoomOpen, bool? isRoomVisible) => session.SetRoomAccess(isRoomOpen, isRoomVisible);
        public Task MakeMaster(int playerNumber) => session.MakeMaster(playerNumber);
        public Task ThrowOutPlayer(int playerNumber) => session.ThrowOutPlayer(playerNumber);
    }
}
