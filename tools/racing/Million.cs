using System.Diagnostics;
using Serve;

namespace Racing;

/// <summary>How long a player waits for his own place and the rows around it among a million others.</summary>
internal static class Million
{
    private const int Players = 1_000_000, Asks = 200, Rows = 10;

    /// <summary>The slowest answer but 1 %, in milliseconds.</summary>
    internal static async Task<double> Ask()
    {
        using var scratch = new Scratch();
        using Store store = Store.Open(Path.Combine(scratch.Path, "players.db"));
        var boards = new Boards(store);
        var draw = new Random(1);
        for (int i = 0; i < Players; i += 10_000)
            await store.Do(_ =>
            {
                // Most are beginners, and many of them have the same few points.
                for (int j = i; j < i + 10_000; j++) boards.Post(Boards.Chase, Code(j), (long)Math.Pow(10, 1 + 6 * draw.NextDouble() * draw.NextDouble()));
                return true;
            });

        List<double> times = [];
        for (int i = 0; i < Asks; i++)
        {
            string player = Code(draw.Next(Players));
            long began = Stopwatch.GetTimestamp();
            await boards.Window(Boards.Chase, player, around: true, Rows);
            times.Add(Stopwatch.GetElapsedTime(began).TotalMilliseconds);
        }
        return times.Order().ElementAt(Asks * 99 / 100);
    }

    private static string Code(int number) => $"P{number:D9}".Replace('0', 'A');
}
