using Engine;
using Wire;

namespace Tests.Race;

/// <summary>A clock that only the test advances, and the actions that are scheduled on it.</summary>
internal sealed class Timeline
{
    private readonly PriorityQueue<Action, (double Time, long Order)> scheduledActions = new();
    private long nextOrder;

    public double Now { get; private set; } = 1000;

    public void Schedule(double time, Action action) => scheduledActions.Enqueue(action, (time, nextOrder++));

    /// <summary>Advances the clock to the next action and runs it. Returns false if none is due until the latest time.</summary>
    public bool TryRunNextAction(double latestTime)
    {
        if (!scheduledActions.TryPeek(out _, out var nextAction) || nextAction.Time > latestTime) return false;
        Now = Math.Max(Now, nextAction.Time);
        scheduledActions.Dequeue()();
        return true;
    }
}

/// <summary>
/// A player's connection to the race rooms over a slow network. Messages wait for the player's
/// next frame. If no frame comes for too long, the player is disconnected, as the server would do.
/// </summary>
internal sealed class SlowConnection(Timeline timeline, IRoomService rooms, Random random, double minDelaySeconds) : IRoomService
{
    private const double MaxSecondsBetweenFrames = 8;

    private Timeline Timeline => timeline;

    private readonly double clockError = random.NextDouble() * 0.04 - 0.02;
    private readonly Queue<(double ArrivalTime, Action Deliver)> inbox = new();
    private double lastArrivalTime, lastDeliveryTime, lastFrameTime = timeline.Now;
    private DelayedConnection? currentConnection;

    public void RunFrame()
    {
        lastFrameTime = timeline.Now;
        while (inbox.TryPeek(out var message) && message.ArrivalTime <= timeline.Now) inbox.Dequeue().Deliver();
        MainThread.RunPostedActions();
    }

    public void Disconnect()
    {
        currentConnection?.Close();
        currentConnection = null;
    }

    public void DisconnectIfHanging()
    {
        if (timeline.Now - lastFrameTime > MaxSecondsBetweenFrames) Disconnect();
    }

    public Task<IRoomConnection> Connect(IRoomReports reportReceiver, Action lost)
    {
        var connected = new TaskCompletionSource<IRoomConnection>();
        SendLater(() =>
        {
            DelayedConnection newConnection = currentConnection = new(this, lost);
            newConnection.ServerConnection = rooms.Connect(new DelayedReports(this, newConnection, reportReceiver), () => ReceiveLater(lost)).Result;
            ReceiveLater(() => connected.SetResult(newConnection));
        });
        return connected.Task;
    }

    // Each call returns another delay.
    private double RandomDelay => minDelaySeconds + 0.28 * random.NextDouble();

    /// <summary>Delays all messages in both directions for some seconds. The game continues meanwhile.</summary>
    public void Interrupt(double seconds) => lastArrivalTime = lastDeliveryTime = timeline.Now + seconds;

    private void ReceiveLater(Action action)
    {
        lastArrivalTime = Math.Max(lastArrivalTime, timeline.Now + RandomDelay);
        inbox.Enqueue((lastArrivalTime, action));
    }

    private void SendLater(Action action)
    {
        lastDeliveryTime = Math.Max(lastDeliveryTime, timeline.Now + RandomDelay);
        timeline.Schedule(lastDeliveryTime, action);
    }

    private sealed class DelayedReports(SlowConnection network, DelayedConnection connection, IRoomReports reports) : IRoomReports
    {
        public Task Joined(RoomState room) => ForwardLater(r => r.Joined(room));
        public Task Entered(Member member, double time) => ForwardLater(r => r.Entered(member, time));
        public Task Left(int playerNumber, Dictionary<string, Value> lastProperties, int masterPlayerNumber, double time) =>
            ForwardLater(r => r.Left(playerNumber, lastProperties, masterPlayerNumber, time));
        public Task RoomChanged(Dictionary<string, Value> changedProperties) => ForwardLater(r => r.RoomChanged(changedProperties));
        public Task PlayerChanged(int playerNumber, Dictionary<string, Value> changedProperties) =>
            ForwardLater(r => r.PlayerChanged(playerNumber, changedProperties));
        public Task MasterChanged(int masterPlayerNumber) => ForwardLater(r => r.MasterChanged(masterPlayerNumber));
        public Task DoorChanged(bool isOpen, bool isVisible) => ForwardLater(r => r.DoorChanged(isOpen, isVisible));
        public Task ThrownOut() => ForwardLater(static r => r.ThrownOut());

        private Task ForwardLater(Action<IRoomReports> report)
        {
            if (connection.IsOpen) network.ReceiveLater(() => report(reports));
            return Task.CompletedTask;
        }
    }

    private sealed class DelayedConnection(SlowConnection network, Action onLost) : IRoomConnection
    {
        public IRoomConnection ServerConnection { get; set; } = null!;
        public bool IsOpen { get; private set; } = true;
        public double SharedClockTime => network.Timeline.Now + network.clockError;
        public int PingMilliseconds => 160;
        public void EndConnection() => SendRequest(static line => line.EndConnection());

        public void Close()
        {
            if (!IsOpen) return;
            IsOpen = false;
            ServerConnection.EndConnection();
            network.ReceiveLater(onLost);
        }

        public Task<Handshake> GetHandshake() => SendRequestAndReceive(static line => line.GetHandshake());
        public Task<double> GetSharedClockTime() => SendRequestAndReceive(static line => line.GetSharedClockTime());
        public Task<bool> TryJoinRoom(string version, int size, string filter, Dictionary<string, Value> mine) =>
            SendRequestAndReceive(line => line.TryJoinRoom(version, size, filter, new(mine)));
        public Task<bool> TryCreateOrJoinRoom(string version, int size, Dictionary<string, Value> room, Dictionary<string, Value> mine) =>
            SendRequestAndReceive(line => line.TryCreateOrJoinRoom(version, size, room, new(mine)));
        public Task LeaveRoom() => SendRequest(static line => line.LeaveRoom());
        public Task SetRoomProperties(Dictionary<string, Value> changes) => SendRequest(line => line.SetRoomProperties(changes));
        public Task SetPlayerProperties(int playerNumber, Dictionary<string, Value> changes) => SendRequest(line => line.SetPlayerProperties(playerNumber, changes));
        public Task SetRoomAccess(bool? open, bool? visible) => SendRequest(line => line.SetRoomAccess(open, visible));
        public Task MakeMaster(int playerNumber) => SendRequest(line => line.MakeMaster(playerNumber));
        public Task ThrowOutPlayer(int playerNumber) => SendRequest(line => line.ThrowOutPlayer(playerNumber));

        private Task SendRequest(Action<IRoomConnection> request)
        {
            network.SendLater(() =>
            {
                if (IsOpen) request(ServerConnection);
            });
            return Task.CompletedTask;
        }

        private Task<T> SendRequestAndReceive<T>(Func<IRoomConnection, Task<T>> request)
        {
            var reply = new TaskCompletionSource<T>();
            SendRequest(line =>
            {
                T result = request(line).Result;
                network.ReceiveLater(() => reply.SetResult(result));
            });
            return reply.Task;
        }
    }
}
