using System.IO.Pipelines;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Connections.Features;

namespace Serve;

/// <summary>
/// Limits the incoming data of a connection, before it is parsed. If a client sends more than any race needs, the server reads its data more slowly,
/// and disconnects the client if it continues. Clients that send nothing at all are disconnected too.
/// </summary>
internal sealed class TrafficLimiter(ConnectionContext connection, int bytesPerSecond, TimeSpan silence) : PipeReader
{
    private const int BurstSeconds = 8, SearchesPerSecond = 3;
    private static readonly TimeSpan maxTotalDelay = TimeSpan.FromSeconds(5);

    private readonly PipeReader inner = connection.Transport.Input;
    private ReadResult lastRead;

    // The received bytes, less those that the client was allowed to send since then (leaky bucket).
    private double receivedBytes;
    private long lastUpdate = Environment.TickCount64;
    private TimeSpan totalDelay;

    // When the server has begun to wait for data of this client, or MaxValue while it processes data.
    private long waitingSince = long.MaxValue;

    internal static Func<ConnectionDelegate, ConnectionDelegate> CreateMiddleware(int bytesPerSecond, TimeSpan silence) => next => connection =>
    {
        var limiter = new TrafficLimiter(connection, bytesPerSecond, silence);
        connection.Features.Set(limiter);
        var output = new BacklogLimiter(
            connection.Transport.Output, maxTotalDelay, () => connection.Abort(new ConnectionAbortedException("the client reads too slowly")));
        connection.Transport = new DuplexPipe(limiter, output);
        // SignalR has a time-out of its own, but it only applies to clients that have sent a keep-alive message before.
        connection.Features.Get<IConnectionHeartbeatFeature>()!.OnHeartbeat(static limiter => ((TrafficLimiter)limiter).CutOffIfSilent(), limiter);
        return next(connection);
    };

    /// <summary>
    /// Counts a search for a room like a message of many bytes, because it costs the server more than other requests. Returns false if the client has
    /// sent so many searches that it will be disconnected.
    /// </summary>
    internal bool AllowsSearch()
    {
        receivedBytes += (double)bytesPerSecond / SearchesPerSecond;
        return GetDelay() <= maxTotalDelay;
    }

    public override async ValueTask<ReadResult> ReadAsync(CancellationToken cancellationToken = default)
    {
        await Wait(cancellationToken);
        Volatile.Write(ref waitingSince, Environment.TickCount64);
        lastRead = await inner.ReadAsync(cancellationToken);
        Volatile.Write(ref waitingSince, long.MaxValue);
        return lastRead;
    }

    public override bool TryRead(out ReadResult result)
    {
        result = default;
        if (GetDelay() > TimeSpan.Zero || !inner.TryRead(out result)) return false;
        lastRead = result;
        return true;
    }

    public override void AdvanceTo(SequencePosition consumed) => AdvanceTo(consumed, consumed);

    public override void AdvanceTo(SequencePosition consumed, SequencePosition examined)
    {
        receivedBytes += lastRead.Buffer.Slice(lastRead.Buffer.Start, consumed).Length;
        inner.AdvanceTo(consumed, examined);
    }

    public override void CancelPendingRead() => inner.CancelPendingRead();

    public override void Complete(Exception? exception = null) => inner.Complete(exception);

    private async Task Wait(CancellationToken cancelled)
    {
        TimeSpan delay = GetDelay();
        if (delay <= TimeSpan.Zero)
        {
            totalDelay = TimeSpan.Zero;
            return;
        }
        totalDelay += delay;
        if (totalDelay > maxTotalDelay) connection.Abort(new ConnectionAbortedException("the client sends too much"));
        else await Task.Delay(delay, cancelled);
    }

    private void CutOffIfSilent()
    {
        if (Environment.TickCount64 - Volatile.Read(ref waitingSince) > silence.TotalMilliseconds)
            connection.Abort(new ConnectionAbortedException("the client is silent"));
    }

    // Returns how long the next read has to be delayed to keep the allowed rate. Negative if the client may send more.
    private TimeSpan GetDelay()
    {
        long now = Environment.TickCount64;
        receivedBytes = Math.Max(0, receivedBytes - (now - lastUpdate) / 1000.0 * bytesPerSecond);
        lastUpdate = now;
        return TimeSpan.FromSeconds(receivedBytes / bytesPerSecond - BurstSeconds);
    }

    private sealed class DuplexPipe(PipeReader input, PipeWriter output) : IDuplexPipe
    {
        public PipeReader Input => input;
        public PipeWriter Output => output;
    }
}
