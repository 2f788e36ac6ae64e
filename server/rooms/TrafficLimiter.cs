using System.IO.Pipelines;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Connections.Features;

namespace Serve;

/// <summary>
/// Slows down clients that send more data than any race needs, and disconnects them if they continue. Clients that send nothing at all are
/// disconnected too.
/// </summary>
internal sealed class TrafficLimiter(ConnectionContext connection, int maxBytesPerSecond, TimeSpan maxSilence) : PipeReader
{
    private const int MaxBurstSeconds = 8, RoomSearchesPerSecond = 3;
    private static readonly TimeSpan maxTotalDelay = TimeSpan.FromSeconds(5);

    private readonly PipeReader input = connection.Transport.Input;
    private ReadResult lastReadResult;

    // The level of the leaky bucket that limits the data rate.
    private double leakyBucketBytes;
    private long lastBucketUpdateTime = Environment.TickCount64;
    private TimeSpan totalDelay;

    // The time at which the server has begun to wait for data from the client, or MaxValue while it isn't waiting.
    private long silenceStartTime = long.MaxValue;

    internal static Func<ConnectionDelegate, ConnectionDelegate> CreateMiddleware(int maxBytesPerSecond, TimeSpan maxSilence) => next => connection =>
    {
        var limiter = new TrafficLimiter(connection, maxBytesPerSecond, maxSilence);
        connection.Features.Set(limiter);
        var output = new SlowReaderLimiter(
            connection.Transport.Output, maxTotalDelay, () => connection.Abort(new ConnectionAbortedException("the client reads too slowly")));
        connection.Transport = new DuplexPipe(limiter, output);
        // SignalR's own time-out only applies to clients that have already sent a keep-alive message.
        connection.Features.Get<IConnectionHeartbeatFeature>()!.OnHeartbeat(static limiter => ((TrafficLimiter)limiter).DisconnectIfSilent(), limiter);
        return next(connection);
    };

    /// <summary>
    /// Counts a search for a room like a message of many bytes, because it costs the server more than other requests. Returns false if the client has
    /// sent so many searches that it will be disconnected.
    /// </summary>
    internal bool TryBeginRoomSearch()
    {
        leakyBucketBytes += (double)maxBytesPerSecond / RoomSearchesPerSecond;
        return CalculateReadDelay() <= maxTotalDelay;
    }

    public override async ValueTask<ReadResult> ReadAsync(CancellationToken cancellationToken = default)
    {
        await DelayIfTooFast(cancellationToken);
        Volatile.Write(ref silenceStartTime, Environment.TickCount64);
        lastReadResult = await input.ReadAsync(cancellationToken);
        Volatile.Write(ref silenceStartTime, long.MaxValue);
        return lastReadResult;
    }

    public override bool TryRead(out ReadResult result)
    {
        result = default;
        if (CalculateReadDelay() > TimeSpan.Zero || !input.TryRead(out result)) return false;
        lastReadResult = result;
        return true;
    }

    public override void AdvanceTo(SequencePosition consumed) => AdvanceTo(consumed, consumed);

    public override void AdvanceTo(SequencePosition consumed, SequencePosition examined)
    {
        leakyBucketBytes += lastReadResult.Buffer.Slice(lastReadResult.Buffer.Start, consumed).Length;
        input.AdvanceTo(consumed, examined);
    }

    public override void CancelPendingRead() => input.CancelPendingRead();

    public override void Complete(Exception? exception = null) => input.Complete(exception);

    private async Task DelayIfTooFast(CancellationToken cancellationToken)
    {
        TimeSpan delay = CalculateReadDelay();
        if (delay <= TimeSpan.Zero)
        {
            totalDelay = TimeSpan.Zero;
            return;
        }
        totalDelay += delay;
        if (totalDelay > maxTotalDelay) connection.Abort(new ConnectionAbortedException("the client sends too much"));
        else await Task.Delay(delay, cancellationToken);
    }

    private void DisconnectIfSilent()
    {
        if (Environment.TickCount64 - Volatile.Read(ref silenceStartTime) > maxSilence.TotalMilliseconds)
            connection.Abort(new ConnectionAbortedException("the client is silent"));
    }

    // Returns how long the next read has to be delayed to keep the allowed rate. Negative if the client may send more.
    private TimeSpan CalculateReadDelay()
    {
        long currentTime = Environment.TickCount64;
        leakyBucketBytes = Math.Max(0, leakyBucketBytes - (currentTime - lastBucketUpdateTime) / 1000.0 * maxBytesPerSecond);
        lastBucketUpdateTime = currentTime;
        return TimeSpan.FromSeconds(leakyBucketBytes / maxBytesPerSecond - MaxBurstSeconds);
    }

    private sealed class DuplexPipe(PipeReader input, PipeWriter output) : IDuplexPipe
    {
        public PipeReader Input => input;
        public PipeWriter Output => output;
    }
}
