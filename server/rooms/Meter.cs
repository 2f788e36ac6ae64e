using System.IO.Pipelines;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Connections.Features;

namespace Serve;

/// <summary>
/// Counts the bytes that come in on one connection, before anything reads what they mean.
/// Who sends more than any race needs is read more slowly, and cut off if he goes on; and so is who says nothing.
/// </summary>
internal sealed class Meter(ConnectionContext connection, int bytesPerSecond, TimeSpan silence) : PipeReader
{
    private const int BurstSeconds = 8;
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(5);

    private readonly PipeReader inner = connection.Transport.Input;
    private ReadResult last;
    private double spent;
    private long at = Environment.TickCount64;
    private TimeSpan slowed;

    // Since when he is waited for; never while something of his is being done.
    private long waitsSince = long.MaxValue;

    internal static Func<ConnectionDelegate, ConnectionDelegate> Of(int bytesPerSecond, TimeSpan silence) => next => connection =>
    {
        var meter = new Meter(connection, bytesPerSecond, silence);
        connection.Transport = new Pipes(meter, new Backlog(connection.Transport.Output, patience, () => connection.Abort(new ConnectionAbortedException("reads too slowly"))));
        // The hub itself only misses those who have once told it that they are still there.
        connection.Features.Get<IConnectionHeartbeatFeature>()!.OnHeartbeat(static meter => ((Meter)meter).MissSilent(), meter);
        return next(connection);
    };

    public override async ValueTask<ReadResult> ReadAsync(CancellationToken cancellationToken = default)
    {
        await Wait(cancellationToken);
        Volatile.Write(ref waitsSince, Environment.TickCount64);
        last = await inner.ReadAsync(cancellationToken);
        Volatile.Write(ref waitsSince, long.MaxValue);
        return last;
    }

    public override bool TryRead(out ReadResult result)
    {
        result = default;
        if (Debt() > TimeSpan.Zero || !inner.TryRead(out result)) return false;
        last = result;
        return true;
    }

    public override void AdvanceTo(SequencePosition consumed) => AdvanceTo(consumed, consumed);

    public override void AdvanceTo(SequencePosition consumed, SequencePosition examined)
    {
        spent += last.Buffer.Slice(last.Buffer.Start, consumed).Length;
        inner.AdvanceTo(consumed, examined);
    }

    public override void CancelPendingRead() => inner.CancelPendingRead();

    public override void Complete(Exception? exception = null) => inner.Complete(exception);

    private async Task Wait(CancellationToken cancelled)
    {
        if (Debt() is var wait && wait <= TimeSpan.Zero)
        {
            slowed = TimeSpan.Zero;
            return;
        }
        slowed += wait;
        if (slowed > patience) connection.Abort(new ConnectionAbortedException("flooded"));
        else await Task.Delay(wait, cancelled);
    }

    private void MissSilent()
    {
        if (Environment.TickCount64 - Volatile.Read(ref waitsSince) > silence.TotalMilliseconds) connection.Abort(new ConnectionAbortedException("silent"));
    }

    // How long it takes until what he has sent too much is forgotten.
    private TimeSpan Debt()
    {
        long now = Environment.TickCount64;
        spent = Math.Max(0, spent - (now - at) / 1000.0 * bytesPerSecond);
        at = now;
        return TimeSpan.FromSeconds(spent / bytesPerSecond - BurstSeconds);
    }

    private sealed class Pipes(PipeReader input, PipeWriter output) : IDuplexPipe
    {
        public PipeReader Input => input;
        public PipeWriter Output => output;
    }
}
