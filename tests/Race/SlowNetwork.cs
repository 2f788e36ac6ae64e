using Engine;
using Wire;

namespace Tests.Race;

/// <summary>A clock that only the test advances, and the actions that are scheduled on it.</summary>
internal sealed class Timeline
{
    private readonly PriorityQueue<Action, (double At, long Order)> ahead = new();
    private long order;

    public double Now { get; private set; } = 1000;

    public void At(double when, Action what) => ahead.Enqueue(what, (when, order++));

    public bool Step(double until)
    {
        if (!ahead.TryPeek(out _, out var next) || next.At > until) return false;
        Now = Math.Max(Now, next.At);
        ahead.Dequeue()();
        return true;
    }
}

/// <summary>
/// A player's connection to the race rooms over a slow network. Messages wait for the player's
/// next frame. If no frame comes for too long, the player is disconnected, as the server would do.
/// </summary>
internal sealed class SlowConnection(Timeline time, IRoomService rooms, Random dice) : IRoomService
{
    private const double Silence = 8;

    private readonly double skew = dice.NextDouble() * 0.04 - 0.02;
    private readonly Queue<(double At, Action What)> inbox = new();
    private double lastIn, lastOut, lastFrame = time.Now;
    private Line? line;

    public void Frame()
    {
        lastFrame = time.Now;
        while (inbox.TryPeek(out var next) && next.At <= time.Now) inbox.Dequeue().What();
        MainThread.RunPostedActions();
    }

    public void Cut()
    {
        line?.Break();
        line = null;
    }

    public void CutIfSilent()
    {
        if (time.Now - lastFrame > Silence) Cut();
    }

    public Task<IRoomConnection> Connect(IRoomReports reports, Action lost)
    {
        var connected = new TaskCompletionSource<IRoomConnection>();
        Out(() =>
        {
            Line made = line = new(this, lost);
            made.Rooms = rooms.Connect(new DelayedReports(this, made, reports), () => In(lost)).Result;
            In(() => connected.SetResult(made));
        });
        return connected.Task;
    }

    private double Delay => 0.02 + 0.28 * dice.NextDouble();

    private void In(Action what)
    {
        lastIn = Math.Max(lastIn, time.Now + Delay);
        inbox.Enqueue((lastIn, what));
    }

    private void Out(Action what)
    {
        lastOut = Math.Max(lastOut, time.Now + Delay);
        time.At(lastOut, what);
    }

    private sealed class DelayedReports(SlowConnection way, Line line, IRoomReports reports) : IRoomReports
    {
        public Task Joined(RoomState room) => Later(r => r.Joined(room));
        public Task Entered(Member who, double at) => Later(r => r.Entered(who, at));
        public Task Left(int who, Dictionary<string, Value> last, int master, double at) => Later(r => r.Left(who, last, master, at));
        public Task RoomChanged(Dictionary<string, Value> changed) => Later(r => r.RoomChanged(changed));
        public Task PlayerChanged(int who, Dictionary<string, Value> changed) => Later(r => r.PlayerChanged(who, changed));
        public Task MasterChanged(int master) => Later(r => r.MasterChanged(master));
        public Task DoorChanged(bool open, bool visible) => Later(r => r.DoorChanged(open, visible));
        public Task ThrownOut() => Later(static r => r.ThrownOut());

        private Task Later(Action<IRoomReports> what)
        {
            if (line.Works) way.In(() => what(reports));
            return Task.CompletedTask;
        }
    }

    private sealed class Line(SlowConnection way, Action lost) : IRoomConnection
    {
        public IRoomConnection Rooms { get; set; } = null!;
        public bool Works { get; private set; } = true;
        public double SharedTime => way.Time.Now + way.skew;
        public int PingMilliseconds => 160;
        public void EndConnection() => Do(static line => line.EndConnection());

        public void Break()
        {
            if (!Works) return;
            Works = false;
            Rooms.EndConnection();
            way.In(lost);
        }

        public Task<Handshake> Greet() => Ask(static line => line.Greet());
        public Task<double> Time() => Ask(static line => line.Time());
        public Task<bool> Join(string version, int size, string filter, Dictionary<string, Value> mine) => Ask(line => line.Join(version, size, filter, new(mine)));
        public Task<bool> Create(string version, int size, Dictionary<string, Value> room, Dictionary<string, Value> mine) => Ask(line => line.Create(version, size, room, new(mine)));
        public Task Leave() => Do(static line => line.Leave());
        public Task WriteRoom(Dictionary<string, Value> changes) => Do(line => line.WriteRoom(changes));
        public Task WritePlayer(int who, Dictionary<string, Value> changes) => Do(line => line.WritePlayer(who, changes));
        public Task SetDoor(bool? open, bool? visible) => Do(line => line.SetDoor(open, visible));
        public Task MakeMaster(int who) => Do(line => line.MakeMaster(who));
        public Task ThrowOut(int who) => Do(line => line.ThrowOut(who));

        private Task Do(Action<IRoomConnection> what)
        {
            way.Out(() =>
            {
                if (Works) what(Rooms);
            });
            return Task.CompletedTask;
        }

        private Task<T> Ask<T>(Func<IRoomConnection, Task<T>> what)
        {
            var answered = new TaskCompletionSource<T>();
            Do(line =>
            {
                T answer = what(line).Result;
                way.In(() => answered.SetResult(answer));
            });
            return answered.Task;
        }
    }

    private Timeline Time => time;
}
