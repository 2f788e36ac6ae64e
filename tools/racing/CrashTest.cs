using System.Globalization;
using Wire;

namespace Racing;

/// <summary>
/// Kills servers again and again while players send posts. As in the game, a post without an answer is sent again. In the end the data of every
/// answered post must be there exactly once.
/// </summary>
internal static class CrashTest
{
    private const int Servers = 4, Pairs = 4, LongestLife = 400;

    /// <summary>Returns whether nothing was lost or stored twice, and the number of posts.</summary>
    internal static async Task<(bool Good, int Posts)> Survive(int kills)
    {
        (bool Good, int Posts)[] all = await Task.WhenAll(Enumerable.Range(0, Servers).Select(_ => Task.Run(() => KillOne(kills / Servers))));
        return (all.All(static one => one.Good), all.Sum(static one => one.Posts));
    }

    private static async Task<(bool Good, int Posts)> KillOne(int kills)
    {
        using var scratch = new TemporaryFolder();
        List<Pair> pairs = [.. Enumerable.Range(0, Pairs).Select(static i => new Pair(i))];
        for (int i = 0; i < kills; i++)
        {
            using ServerProcess server = ServerProcess.Start(scratch.Path);
            using var life = new CancellationTokenSource();
            var answered = new TaskCompletionSource();
            Task work = Task.WhenAll(pairs.Select(pair => pair.Post(server.Address, answered, life.Token)));
            // Waits for the first answer, which can take long on a busy machine.
            await Task.WhenAny(answered.Task, work);
            await Task.Delay(Random.Shared.Next(LongestLife));
            server.Kill();
            await life.CancelAsync();
            await work;
        }

        using ServerProcess last = ServerProcess.Start(scratch.Path);
        (bool good, int posts) = (true, pairs.Sum(static pair => pair.Posts));
        foreach (Pair pair in pairs)
        {
            good &= await pair.Check(last.Address);
            pair.Dispose();
        }
        return (good, posts);
    }

    /// <summary>Two friends. One asks for coins and the other one sends them, again and again.</summary>
    private sealed class Pair(int number) : IDisposable
    {
        private readonly string asker = LoadTest.GetFriendCode(number * 2), giver = LoadTest.GetFriendCode(number * 2 + 1);
        private readonly HttpClient web = new() { Timeout = TimeSpan.FromSeconds(10) };
        private int step, score;

        internal int Posts { get; private set; }

        public void Dispose() => web.Dispose();

        internal async Task Post(string address, TaskCompletionSource answered, CancellationToken end)
        {
            try
            {
                while (!end.IsCancellationRequested)
                {
                    // The next step only follows after an answer.
                    Posts++;
                    await Step(address, step);
                    step++;
                    answered.TrySetResult();
                }
            }
            catch (Exception slip) when (slip is HttpRequestException or IOException or OperationCanceledException) { /* the server was killed, and the next one gets the same post again */ }
        }

        internal async Task<bool> Check(string address)
        {
            while (step % 3 != 0 || step < 6) await Step(address, step++);
            int gifts = 0;
            for (int post = 1_000_000; FriendsReply.Parse(await Ask(address, new FriendsForm(FriendsRequestKind.FriendsAndMail, asker)))!.CoinGifts.Length > 0; post++, gifts++)
                await Lists(address, asker, post, new("", "", giver, ""));
            string board = await Ask(address, new ScoreForm(ScoreRequestKind.WorldLeaderboard, asker, 0, 0, ""));
            int kept = WorldLeaderboard.Parse(board)!.Find(row => row.Id == asker)?.Score ?? 0;
            // The first three steps register the players and make them friends.
            int given = step / 3 - 1;
            Console.Error.WriteLine($"{given} gifts answered, {gifts} there; score {score} answered, {kept} there");
            return gifts == given && kept == score;
        }

        private async Task Step(string address, int at)
        {
            if (at < 3)
            {
                if (at < 2) await Score(address, at == 0 ? asker : giver, 1);
                else await Ask(address, new FriendsForm(FriendsRequestKind.AddFriend, asker) { FriendIds = giver });
            }
            else if (at % 3 == 0) await Lists(address, asker, at, new("", giver, "", ""));
            else if (at % 3 == 1) await Lists(address, giver, at, new(asker, "", "", ""));
            else
            {
                await Score(address, asker, at);
                score = at;
            }
        }

        private Task<string> Score(string address, string player, int points) => Ask(address, new ScoreForm(ScoreRequestKind.PostScore, player, 0, points, "Somebody"));

        private Task<string> Lists(string address, string player, int post, PendingFriendActions lists) =>
            Ask(address, new FriendsForm(FriendsRequestKind.PendingActions, player) { PendingActions = lists }, post);

        private Task<string> Ask(string address, ScoreForm form) => Ask(address + ServerPaths.Scores, form.PlayerId, form.CreateFields(BuildSettings.CommonKey));

        private Task<string> Ask(string address, FriendsForm form, int post = 0) => Ask(address + ServerPaths.Friends, form.PlayerId, form.CreateFields(BuildSettings.CommonKey), post);

        private async Task<string> Ask(string address, string player, Dictionary<string, string> form, int post = 0)
        {
            using var request = new HttpRequestMessage(HttpMethod.Post, address) { Content = new FormUrlEncodedContent(form) };
            request.Headers.Add(ServerPaths.PlayerSecretHeader, $"the secret of {player}");
            if (post > 0) request.Headers.Add(PendingFriendActions.PostNumberHeader, post.ToString(CultureInfo.InvariantCulture));
            using HttpResponseMessage answer = await web.SendAsync(request);
            return await answer.EnsureSuccessStatusCode().Content.ReadAsStringAsync();
        }
    }
}
