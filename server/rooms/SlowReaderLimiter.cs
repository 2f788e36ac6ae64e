using System.IO.Pipelines;

namespace Serve;

/// <summary>
/// Disconnects clients that read too slowly, because the server would have to buffer more and more data for them. The waiting times are added up, so
/// that a client can't stay connected by reading a little now and then.
/// </summary>
internal sealed class SlowReaderLimiter(PipeWriter output, TimeSpan maxTotalWait, Action disconnectAction) : PipeWriter
{
    // The sum of the waiting times decreases by this many seconds in each second.
    private const double WaitDecaySecondsPerSecond = 0.25;

    private double totalWaitMilliseconds;
    private long lastWaitUpdateTime = Environment.TickCount64;

    public override ValueTask<FlushResult> WriteAsync(ReadOnlyMemory<byte> source, CancellationToken cancellationToken = default) =>
        MeasureFlushWait(output.WriteAsync(source, cancellationToken));

    public override ValueTask<FlushResult> FlushAsync(CancellationToken cancellationToken = default) => MeasureFlushWait(output.FlushAsync(cancellationToken));

    public override bool CanGetUnflushedBytes => output.CanGetUnflushedBytes;
    public override long UnflushedBytes => output.UnflushedBytes;
    public override void Advance(int bytes) => output.Advance(bytes);
    public override Memory<byte> GetMemory(int sizeHint = 0) => output.GetMemory(sizeHint);
    public override Span<byte> GetSpan(int sizeHint = 0) => output.GetSpan(sizeHint);
    public override void CancelPendingFlush() => output.CancelPendingFlush();
    public override void Complete(Exception? exception = null) => output.Complete(exception);

    private ValueTask<FlushResult> MeasureFlushWait(ValueTask<FlushResult> flushTask) =>
        flushTask.IsCompleted ? flushTask : MeasurePendingFlushWait(flushTask);

    private async ValueTask<FlushResult> MeasurePendingFlushWait(ValueTask<FlushResult> flushTask)
    {
        long startTime = Environment.TickCount64;
        FlushResult result = await flushTask;
        long endTime = Environment.TickCount64;
        totalWaitMilliseconds = Math.Max(0, totalWaitMilliseconds - (endTime - lastWaitUpdateTime) * WaitDecaySecondsPerSecond) + (endTime - startTime);
        lastWaitUpdateTime = endTime;
        if (totalWaitMilliseconds > maxTotalWait.TotalMilliseconds) disconnectAction();
        return result;
    }
}
