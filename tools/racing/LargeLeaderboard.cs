using System.Diagnostics;
using Serve;
using Wire;

namespace Racing;

/// <summary>Measures how long a player waits for the own row and its neighbours on a leaderboard with a million players.</summary>
internal static class LargeLeaderboard
{
    private const int PlayerCount = 1_000_000, RequestCount = 200, RowCount = 10;
    private const int PlayersPerGroup = 4000; // the database refuses operations while more than 5,000 are waiting

    /// <summary>Returns the 99th percentile of the response times in milliseconds.</summary>
    internal static async Task<double> MeasureRequests()
    {
        using var folder = new TemporaryFolder();
        using PlayerDatabase database = PlayerDatabase.Open(Path.Combine(folder.Path, "players.db"));
        var leaderboards = new Leaderboards(database);
        var random = new Random(1);
        for (int i = 0; i < PlayerCount; i += PlayersPerGroup)
        {
            // Most players are beginners, and many of them have the same low score.
            await Task.WhenAll(Enumerable.Range(i, PlayersPerGroup).Select(j => leaderboards.StoreScoreIfHighest(
                LeaderboardIds.Chase, GetFriendCode(j), (long)Math.Pow(10, 1 + 6 * random.NextDouble() * random.NextDouble()))));
        }

        List<double> milliseconds = [];
        for (int i = 0; i < RequestCount; i++)
        {
            string player = GetFriendCode(random.Next(PlayerCount));
            long startTime = Stopwatch.GetTimestamp();
            await leaderboards.GetLeaderboard(LeaderboardIds.Chase, player, isAroundPlayer: true, RowCount);
            milliseconds.Add(Stopwatch.GetElapsedTime(startTime).TotalMilliseconds);
        }
        return milliseconds.Order().ElementAt(RequestCount * 99 / 100);
    }

    private static string GetFriendCode(int number) => $"P{number:D9}".Replace('0', 'A');
}
