using System.IO.Pipelines;

namespace Serve;

/// <summary>
/// What is on its way to one connection. Whoever reads more slowly than his room talks would make the server keep ever more for him:
/// he is cut off once it has waited for him too long, even if he takes a little now and then.
/// </summary>
internal sealed class Backlog(PipeWriter inner, TimeSpan patience, Action cutOff) : PipeWriter
{
    // Each second that passes takes this much off the time that the server has waited for him.
    private const double Forgiven = 0.25;

    private double waited;
    private long at = Environment.TickCount64;

    public override ValueTask<FlushResult> WriteAsync(ReadOnlyMemory<byte> source, CancellationToken cancellationToken = default) => Watch(inner.WriteAsync(source, cancellationToken));

    public override ValueTask<FlushResult> FlushAsync(CancellationToken cancellationToken = default) => Watch(inner.FlushAsync(cancellationToken));

    public override bool CanGetUnflushedBytes => inner.CanGetUnflushedBytes;
    public override long UnflushedBytes => inner.UnflushedBytes;
    public override void Advance(int bytes) => inner.Advance(bytes);
    public override Memory<byte> GetMemory(int sizeHint = 0) => inner.GetMemory(sizeHint);
    public override Span<byte> GetSpan(int sizeHint = 0) => inner.GetSpan(sizeHint);
    public override void CancelPendingFlush() => inner.CancelPendingFlush();
    public override void Complete(Exception? exception = null) => inner.Complete(exception);

    private ValueTask<FlushResult> Watch(ValueTask<FlushResult> sent) => sent.IsCompleted ? sent : Wait(sent);

    private async ValueTask<FlushResult> Wait(ValueTask<FlushResult> sent)
    {
        long began = Environment.TickCount64;
        FlushResult result = await sent;
        long now = Environment.TickCount64;
        waited = Math.Max(0, waited - (now - at) * Forgiven) + (now - began);
        at = now;
        if (waited > patience.TotalMilliseconds) cutOff();
        return result;
    }
}
