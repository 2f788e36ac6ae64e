using System.Diagnostics;
using System.IO.Pipelines;
using Serve;

namespace ServerTests;

public sealed class BacklogLimiterTests
{
    [Theory]
    [InlineData(10, true)]      // reads a little now and then, but never catches up
    [InlineData(100_000, false)]
    public async Task Clients_that_read_too_slowly_are_disconnected(int bytesAtOnce, bool cut)
    {
        var pipe = new Pipe(new(pauseWriterThreshold: 100, resumeWriterThreshold: 50));
        using var over = new CancellationTokenSource();
        var backlog = new BacklogLimiter(pipe.Writer, TimeSpan.FromSeconds(0.5), over.Cancel);
        Task reader = Task.Run(async () =>
        {
            while (true)
            {
                ReadResult some = await pipe.Reader.ReadAsync();
                if (some.IsCompleted) return;
                pipe.Reader.AdvanceTo(some.Buffer.GetPosition(Math.Min(bytesAtOnce, some.Buffer.Length)));
                await Task.Delay(5);
            }
        });

        var time = Stopwatch.StartNew();
        for (int sent = 0; !over.IsCancellationRequested && (cut ? time.Elapsed.TotalSeconds < 20 : sent < 100); sent++)
        {
            await backlog.WriteAsync(new byte[20]);
            if (!cut) await Task.Delay(5);
        }
        Assert.Equal(cut, over.IsCancellationRequested);
        await backlog.CompleteAsync();
        if (!cut) await reader;
    }
}
