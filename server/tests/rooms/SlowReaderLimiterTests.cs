/*
 * Sends through a SlowReaderLimiter into a small pipe and checks that it calls its disconnect
 * action for a reader that never catches up, but not for one that keeps pace.
 */
using System.Diagnostics;
using System.IO.Pipelines;
using Serve;

namespace ServerTests;

public sealed class SlowReaderLimiterTests
{
    [Theory]
    [InlineData(10, true)]      // reads a little now and then, but never catches up
    [InlineData(100_000, false)]
    public async Task Clients_that_read_too_slowly_are_disconnected(int bytesPerRead, bool isDisconnected)
    {
        var pipe = new Pipe(new(pauseWriterThreshold: 100, resumeWriterThreshold: 50));
        using var disconnection = new CancellationTokenSource();
        var limiter = new SlowReaderLimiter(pipe.Writer, TimeSpan.FromSeconds(0.5), disconnection.Cancel);
        Task reader = Task.Run(async () =>
        {
            while (true)
            {
                ReadResult readResult = await pipe.Reader.ReadAsync();
                if (readResult.IsCompleted) return;
                // Min keeps the position inside the buffer. The slow reader takes 10 bytes before
                // each pause of 5 ms, while writes of 20 bytes refill the pipe, so it moves on
                // without catching up.
                pipe.Reader.AdvanceTo(readResult.Buffer.GetPosition(Math.Min(bytesPerRead, readResult.Buffer.Length)));
                await Task.Delay(5);
            }
        });

        var stopwatch = Stopwatch.StartNew();
        // The slow case runs until the disconnection, with 20 s as the limit if none comes; the
        // fast case ends after 100 writes.
        for (int sentCount = 0; !disconnection.IsCancellationRequested && (isDisconnected ? stopwatch.Elapsed.TotalSeconds < 20 : sentCount < 100); sentCount++)
        {
            await limiter.WriteAsync(new byte[20]);
            if (!isDisconnected) await Task.Delay(5);
        }
        Assert.Equal(isDisconnected, disconnection.IsCancellationRequested);
        await limiter.CompleteAsync();
        if (!isDisconnected) await reader;
    }
}
