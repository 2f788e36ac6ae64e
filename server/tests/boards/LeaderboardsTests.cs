using Serve;
using Wire;

namespace ServerTests;

public sealed class LeaderboardsTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("pelloran-server-").FullName;
    private readonly PlayerDatabase database;
    private readonly Leaderboards leaderboards;

    public LeaderboardsTests()
    {
        database = TestDatabase.Open(folder);
        leaderboards = new(database);
    }

    public void Dispose()
    {
        database.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task The_world_board_shows_the_best_players_and_the_player()
    {
        foreach ((string id, int score) in new[] { ("a", 50), ("b", 70), ("c", 50), ("d", 10), ("e", 5), ("f", 5), ("d", 8), ("b", 71) })
            await leaderboards.StoreScoreIfHighest(LeaderboardIds.Chase, CreatePlayerId(id), score);

        Assert.Equal("b1 a2 c3 d4 e5", await FormatWorldBoard("b"));
        Assert.Equal("b1 a2 c3 d4 f6", await FormatWorldBoard("f"));
        Assert.Equal("b1 a2 c3 d4 e5", await FormatWorldBoard("x"));
        Assert.Empty(await leaderboards.GetWorldLeaderboard(LeaderboardIds.Mission, CreatePlayerId("a")));

        async Task<string> FormatWorldBoard(string player)
        {
            List<WorldLeaderboardRow> rows = await leaderboards.GetWorldLeaderboard(LeaderboardIds.Chase, CreatePlayerId(player));
            return string.Join(' ', rows.Select(static row => $"{char.ToLowerInvariant(row.Id[0])}{row.Rank}"));
        }
    }

    [Fact]
    public async Task Ranks_are_correct_for_every_distribution_of_scores()
    {
        var random = new Random(5);
        var bestScores = new Dictionary<string, (long Score, int At)>();
        for (int postNumber = 0; postNumber < 3000; postNumber++)
        {
            string playerId = $"{1000000000 + random.Next(400) + 111111111}".Replace('0', 'A');
            long score = (long)Math.Pow(10, random.NextDouble() * 8) / (random.Next(2) * 9 + 1);
            await leaderboards.StoreScoreIfHighest(LeaderboardIds.Race, playerId, score);
            if (score > bestScores.GetValueOrDefault(playerId).Score) bestScores[playerId] = (score, postNumber);
        }
        // The owner of the server may delete players and scores.
        string[] deletedPlayerIds = [.. bestScores.Keys.Where(static playerId => playerId[^1] is '1' or '2')];
        foreach (string playerId in deletedPlayerIds)
        {
            await database.RunAsync(transaction => transaction.Execute($"delete from Score where player = {playerId}"));
            bestScores.Remove(playerId);
        }
        string[] rankedPlayerIds =
            [.. bestScores.OrderByDescending(static pair => pair.Value.Score).ThenBy(static pair => pair.Value.At).Select(static pair => pair.Key)];
        for (int i = 0; i < rankedPlayerIds.Length; i++)
        {
            LeaderboardReply window = await leaderboards.GetLeaderboard(LeaderboardIds.Race, rankedPlayerIds[i], isAroundPlayer: true, 5);
            Assert.Equal(i + 1, window.OwnRow.Rank);
            int firstRowIndex = Math.Clamp(i - 2, 0, rankedPlayerIds.Length - 5);
            Assert.Equal(rankedPlayerIds[firstRowIndex..(firstRowIndex + 5)], window.Rows.Select(static row => row.Id));
            Assert.Equal(Enumerable.Range(firstRowIndex + 1, 5), window.Rows.Select(static row => row.Rank));
        }
    }

    private static string CreatePlayerId(string letter) => new(char.ToUpperInvariant(letter[0]), 10);

    [Fact]
    public async Task Scores_count_once_if_several_processes_write_at_the_same_time()
    {
        const int playerCount = 20;
        static string CreatePlayerId(int number) => $"{1111111111 + number}".Replace('0', 'A');
        await Parallel.ForAsync(0, 4, async (process, _) =>
        {
            using PlayerDatabase database = TestDatabase.Open(folder);
            for (int i = 0; i < playerCount * 5; i++)
            {
                string playerId = CreatePlayerId(i % playerCount);
                await new PlayerAccounts(database).TryAuthenticate(playerId, $"a secret from process {process}");
                await new Leaderboards(database).StoreScoreIfHighest(LeaderboardIds.Chase, playerId, 100 + i);
            }
        });

        Assert.Equal(playerCount, (await leaderboards.GetLeaderboard(LeaderboardIds.Chase, CreatePlayerId(0), isAroundPlayer: false, 1)).OwnRow.Rank);
        bool[] authenticated = await Task.WhenAll(Enumerable.Range(0, 4).Select(
            process => new PlayerAccounts(database).TryAuthenticate(CreatePlayerId(0), $"a secret from process {process}")));
        Assert.Single(authenticated, true);
    }
}
