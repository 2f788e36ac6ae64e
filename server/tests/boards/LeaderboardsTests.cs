using Serve;
using Wire;

namespace ServerTests;

public sealed class LeaderboardsTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("pelloran-server-").FullName;
    private readonly Store store;
    private readonly Boards boards;

    public LeaderboardsTests()
    {
        store = TestDatabase.Open(folder);
        boards = new(store);
    }

    public void Dispose()
    {
        store.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task The_world_board_shows_the_best_players_and_the_player()
    {
        foreach ((string id, int score) in new[] { ("a", 50), ("b", 70), ("c", 50), ("d", 10), ("e", 5), ("f", 5), ("d", 8), ("b", 71) })
            await boards.Post(Boards.Chase, Code(id), score);

        Assert.Equal("b1 a2 c3 d4 e5", await World("b"));
        Assert.Equal("b1 a2 c3 d4 f6", await World("f"));
        Assert.Equal("b1 a2 c3 d4 e5", await World("x"));
        Assert.Empty(await boards.World(Boards.Missions, Code("a")));

        async Task<string> World(string player) =>
            string.Join(' ', (await boards.World(Boards.Chase, Code(player))).Select(static row => $"{char.ToLowerInvariant(row.Id[0])}{row.Rank}"));
    }

    [Fact]
    public async Task Ranks_are_correct_for_every_distribution_of_scores()
    {
        var draw = new Random(5);
        var best = new Dictionary<string, (long Score, int At)>();
        for (int post = 0; post < 3000; post++)
        {
            string player = $"{1000000000 + draw.Next(400) + 111111111}".Replace('0', 'A');
            long score = (long)Math.Pow(10, draw.NextDouble() * 8) / (draw.Next(2) * 9 + 1);
            await boards.Post(Boards.Races, player, score);
            if (score > best.GetValueOrDefault(player).Score) best[player] = (score, post);
        }
        string[] order = [.. best.OrderByDescending(static pair => pair.Value.Score).ThenBy(static pair => pair.Value.At).Select(static pair => pair.Key)];
        for (int i = 0; i < order.Length; i++)
        {
            BoardWindow window = await boards.GetWindow(Boards.Races, order[i], around: true, 5);
            Assert.Equal(i + 1, window.Own.Rank);
            int first = Math.Clamp(i - 2, 0, order.Length - 5);
            Assert.Equal(order[first..(first + 5)], window.Rows.Select(static row => row.Id));
            Assert.Equal(Enumerable.Range(first + 1, 5), window.Rows.Select(static row => row.Rank));
        }
    }

    private static string Code(string letter) => new(char.ToUpperInvariant(letter[0]), 10);

    [Fact]
    public async Task Scores_count_once_if_several_processes_write_at_the_same_time()
    {
        const int players = 20;
        static string Code(int number) => $"{1111111111 + number}".Replace('0', 'A');
        await Parallel.ForAsync(0, 4, async (process, _) =>
        {
            using Store same = TestDatabase.Open(folder);
            for (int i = 0; i < players * 5; i++)
            {
                string player = Code(i % players);
                await new Players(same).Authenticate(player, $"a secret from process {process}");
                await new Boards(same).Post(Boards.Chase, player, 100 + i);
            }
        });

        Assert.Equal(players, (await boards.GetWindow(Boards.Chase, Code(0), around: false, 1)).Own.Rank);
        bool[] known = await Task.WhenAll(Enumerable.Range(0, 4).Select(process => new Players(store).Authenticate(Code(0), $"a secret from process {process}")));
        Assert.Single(known, true);
    }
}
