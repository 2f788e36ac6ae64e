using System.Diagnostics;
using Serve;

namespace Racing;

/// <summary>Measures how long a player waits for the own row and its neighbours on a leaderboard with a million players.</summary>
internal static class LargeLeaderboard
{
    private const int Players = 1_000_000, Asks = 200, Rows = 10;

    /// <summary>Returns the 99th percentile of the response times in milliseconds.</summary>
    internal static async Task<double> Ask()
    {
        using var scratch = new TemporaryFolder();
        using PlayerDatabase store = PlayerDatabase.Open(Path.Combine(scratch.Path, "players.db"));
        var boards = new Leaderboards(store);
        var draw = new Random(1);
        for (int i = 0; i < Players; i += 10_000)
            await store.RunAsync(_ =>
            {
                // Most players are beginners, and many of them have the same low score.
                for (int j = i; j < i + 10_000; j++) boards.PostScore(Leaderboards.ChaseBoard, Code(j), (long)Math.Pow(10, 1 + 6 * draw.NextDouble() * draw.NextDouble()));
                return true;
            });

        List<double> times = [];
        for (int i = 0; i < Asks; i++)
        {
            string player = Code(draw.Next(Players));
            long began = Stopwatch.GetTimestamp();
            await boards.GetWindow(Leaderboards.ChaseBoard, player, aroundPlayer: true, Rows);
            times.Add(Stopwatch.GetElapsedTime(began).TotalMilliseconds);
        }
        return times.Order().ElementAt(Asks * 99 / 100);
    }

    private static string Code(int number) => $"P{number:D9}".Replace('0', 'A');
}
