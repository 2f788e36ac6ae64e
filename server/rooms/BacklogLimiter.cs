using System.IO.Pipelines;

namespace Serve;

/// <summary>
/// Wraps the output of a connection, and disconnects clients that read too slowly, because the server would have to buffer more and more data for them.
/// The times during which the server waits for the client are added up, so that a client can't stay connected by reading a little now and then.
/// </summary>
internal sealed class BacklogLimiter(PipeWriter inner, TimeSpan patience, Action cutOff) : PipeWriter
{
    // The seconds by which the sum of waiting times decreases in each second.
    private const double DecayPerSecond = 0.25;

    private double totalWait;
    private long lastUpdate = Environment.TickCount64;

    public override ValueTask<FlushResult> WriteAsync(ReadOnlyMemory<byte> source, CancellationToken cancellationToken = default) => MeasureWait(inner.WriteAsync(source, cancellationToken));

    public override ValueTask<FlushResult> FlushAsync(CancellationToken cancellationToken = default) => MeasureWait(inner.FlushAsync(cancellationToken));

    public override bool CanGetUnflushedBytes => inner.CanGetUnflushedBytes;
    public override long UnflushedBytes => inner.UnflushedBytes;
    public override void Advance(int bytes) => inner.Advance(bytes);
    public override Memory<byte> GetMemory(int sizeHint = 0) => inner.GetMemory(sizeHint);
    public override Span<byte> GetSpan(int sizeHint = 0) => inner.GetSpan(sizeHint);
    public override void CancelPendingFlush() => inner.CancelPendingFlush();
    public override void Complete(Exception? exception = null) => inner.Complete(exception);

    private ValueTask<FlushResult> MeasureWait(ValueTask<FlushResult> sent) =>
        sent.IsCompleted ? sent : Wait(sent);

    private async ValueTask<FlushResult> Wait(ValueTask<FlushResult> sent)
    {
        long began = Environment.TickCount64;
        FlushResult result = await sent;
        long now = Environment.TickCount64;
        totalWait = Math.Max(0, totalWait - (now - lastUpdate) * DecayPerSecond) + (now - began);
        lastUpdate = now;
        if (totalWait > patience.TotalMilliseconds) cutOff();
        return result;
    }
}
