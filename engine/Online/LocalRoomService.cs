using Wire;

namespace Engine;

/// <summary>Race rooms inside this process, with the same rules and reports as those of a server. Several players may connect.</summary>
/// <param name="clock">The clock that all players share, in seconds.</param>
public sealed class LocalRoomService(Func<double> clock) : IRoomService
{
    private readonly Dictionary<string, RoomMembers> membersByRoom = [];
    private Lobby? lobby;

    private Lobby Lobby => lobby ??= new(clock, room => membersByRoom[room] = new());

    public Task<IRoomConnection> Connect(IRoomReports reports, Action lost) =>
        Task.FromResult<IRoomConnection>(new LocalConnection(this, reports));

    /// <summary>Forwards the reports of one room to all its members.</summary>
    private sealed class RoomMembers : IRoomReports
    {
        internal List<IRoomReports> Members { get; } = [];

        public Task Joined(RoomState room) => Notify(r => r.Joined(room));
        public Task Entered(Member who, double at) => Notify(r => r.Entered(who, at));
        public Task Left(int who, Dictionary<string, Value> last, int master, double at) =>
            Notify(r => r.Left(who, last, master, at));
        public Task RoomChanged(Dictionary<string, Value> changed) => Notify(r => r.RoomChanged(changed));
        public Task PlayerChanged(int who, Dictionary<string, Value> changed) =>
            Notify(r => r.PlayerChanged(who, changed));
        public Task MasterChanged(int master) => Notify(r => r.MasterChanged(master));
        public Task DoorChanged(bool open, bool visible) => Notify(r => r.DoorChanged(open, visible));
        public Task ThrownOut() => Notify(static r => r.ThrownOut());

        private Task Notify(Func<IRoomReports, Task> report)
        {
            foreach (IRoomReports member in Members.ToArray()) report(member);
            return Task.CompletedTask;
        }
    }

    private sealed class LocalConnection : IRoomConnection, IClientChannel
    {
        private readonly LocalRoomService service;
        private readonly RoomClient client;

        internal LocalConnection(LocalRoomService here, IRoomReports reports)
        {
            this.service = here;
            Reports = reports;
            client = new(here.Lobby, this, new(Region: "here", Full: false));
        }

        public double SharedTime => service.Lobby.Now;
        public int PingMilliseconds => 0;
        public void EndConnection() => client.Leave();

        public IRoomReports Reports { get; }
        public void Subscribe(string room) => service.membersByRoom[room].Members.Add(Reports);
        public void Unsubscribe(string room) => service.membersByRoom[room].Members.Remove(Reports);

        public Task<Handshake> Greet() => client.Greet();
        public Task<double> Time() => client.Time();
        public Task<bool> Join(string version, int size, string filter, Dictionary<string, Value> mine) =>
            client.Join(version, size, filter, mine);
        public Task<bool> Create(string version, int size, Dictionary<string, Value> room, Dictionary<string, Value> mine) =>
            client.Create(version, size, room, mine);
        public Task Leave() => client.Leave();
        public Task WriteRoom(Dictionary<string, Value> changes) => client.WriteRoom(changes);
        public Task WritePlayer(int who, Dictionary<string, Value> changes) => client.WritePlayer(who, changes);
        public Task SetDoor(bool? open, bool? visible) => client.SetDoor(open, visible);
        public Task MakeMaster(int who) => client.MakeMaster(who);
        public Task ThrowOut(int who) => client.ThrowOut(who);
    }
}
