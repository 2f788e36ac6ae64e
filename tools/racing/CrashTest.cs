using System.Globalization;
using Wire;

namespace Racing;

/// <summary>
/// Kills servers again and again while players send posts. As in the game, a post without an answer is sent again. In the end the data of every
/// answered post must be there exactly once.
/// </summary>
internal static class CrashTest
{
    private const int ServerCount = 4, PairsPerServer = 4, MaxServerMilliseconds = 400;

    /// <summary>Returns whether nothing was lost or stored twice, and the number of posts.</summary>
    internal static async Task<(bool IsComplete, int PostCount)> RunServers(int killCount)
    {
        (bool IsComplete, int PostCount)[] results = await Task.WhenAll(Enumerable.Range(0, ServerCount)
            .Select(_ => Task.Run(() => KillServerRepeatedly(killCount / ServerCount))));
        return (results.All(static result => result.IsComplete), results.Sum(static result => result.PostCount));
    }

    private static async Task<(bool IsComplete, int PostCount)> KillServerRepeatedly(int killCount)
    {
        using var folder = new TemporaryFolder();
        List<FriendPair> pairs = [.. Enumerable.Range(0, PairsPerServer).Select(static i => new FriendPair(i))];
        for (int i = 0; i < killCount; i++)
        {
            using ServerProcess server = ServerProcess.Start(folder.Path);
            using var cancellation = new CancellationTokenSource();
            var firstAnswer = new TaskCompletionSource();
            Task posting = Task.WhenAll(pairs.Select(pair => pair.SendPosts(server.Address, firstAnswer, cancellation.Token)));
            // Waits for the first answer, which can take long on a busy machine.
            await Task.WhenAny(firstAnswer.Task, posting);
            await Task.Delay(Random.Shared.Next(MaxServerMilliseconds));
            server.Kill();
            await cancellation.CancelAsync();
            await posting;
        }

        using ServerProcess lastServer = ServerProcess.Start(folder.Path);
        bool isComplete = true;
        int postCount = pairs.Sum(static pair => pair.PostCount);
        foreach (FriendPair pair in pairs)
        {
            isComplete &= await pair.HasAllData(lastServer.Address);
            pair.Dispose();
        }
        return (isComplete, postCount);
    }

    /// <summary>Two friends. One asks for coins and the other one sends them, again and again.</summary>
    private sealed class FriendPair(int number) : IDisposable
    {
        private readonly string asker = LoadTest.GetFriendCode(number * 2), giver = LoadTest.GetFriendCode(number * 2 + 1);
        private readonly HttpClient httpClient = new() { Timeout = TimeSpan.FromSeconds(10) };
        private int nextStep, lastScore;

        internal int PostCount { get; private set; }

        public void Dispose() => httpClient.Dispose();

        internal async Task SendPosts(string address, TaskCompletionSource firstAnswer, CancellationToken cancellationToken)
        {
            try
            {
                while (!cancellationToken.IsCancellationRequested)
                {
                    // The next step only follows after an answer.
                    PostCount++;
                    await SendPost(address, nextStep);
                    nextStep++;
                    firstAnswer.TrySetResult();
                }
            }
            catch (Exception exception) when (exception is HttpRequestException or IOException or OperationCanceledException)
            {
                // The server was killed. The next one gets the same post again.
            }
        }

        internal async Task<bool> HasAllData(string address)
        {
            // Completes the current round of three steps.
            while (nextStep % 3 != 0 || nextStep < 6) await SendPost(address, nextStep++);

            int foundGifts = 0;
            var mailForm = new FriendsForm(FriendsRequestKind.FriendsAndMail, asker);
            for (int post = 1_000_000; FriendsReply.Parse(await Request(address, mailForm))!.CoinSenderIds.Length > 0; post++, foundGifts++)
                await SendFriendActions(address, asker, post, new("", "", giver, ""));
            string leaderboard = await Request(address, new ScoreForm(ScoreRequestKind.WorldLeaderboard, asker, 0, 0, ""));
            int foundScore = WorldLeaderboard.Parse(leaderboard)!.Find(row => row.Id == asker)?.Score ?? 0;
            // The first three steps register the players and make them friends.
            int expectedGifts = nextStep / 3 - 1;
            Console.Error.WriteLine($"{expectedGifts} gifts answered, {foundGifts} there; score {lastScore} answered, {foundScore} there");
            return foundGifts == expectedGifts && foundScore == lastScore;
        }

        // The first three steps make the two players friends. Then one asks for coins, the other one sends them, and a score follows.
        private async Task SendPost(string address, int step)
        {
            if (step == 0) await SetScore(address, asker, 1);
            else if (step == 1) await SetScore(address, giver, 1);
            else if (step == 2) await Request(address, new FriendsForm(FriendsRequestKind.AddFriend, asker) { RequestedFriendIds = giver });
            else if (step % 3 == 0) await SendFriendActions(address, asker, step, new("", giver, "", ""));
            else if (step % 3 == 1) await SendFriendActions(address, giver, step, new(asker, "", "", ""));
            else
            {
                await SetScore(address, asker, step);
                lastScore = step;
            }
        }

        private Task<string> SetScore(string address, string player, int points) =>
            Request(address, new ScoreForm(ScoreRequestKind.PostScore, player, 0, points, "Somebody"));

        private Task<string> SendFriendActions(string address, string player, int postNumber, PendingFriendActions actions) =>
            Request(address, new FriendsForm(FriendsRequestKind.PendingActions, player) { PendingActions = actions }, postNumber);

        private Task<string> Request(string address, ScoreForm form) =>
            Request(address + ServerPaths.ScoreRequests, form.PlayerId, form.CreateFormFields(BuildSettings.RequestSigningKey));

        private Task<string> Request(string address, FriendsForm form, int postNumber = 0) =>
            Request(address + ServerPaths.FriendsRequests, form.PlayerId, form.CreateFormFields(BuildSettings.RequestSigningKey), postNumber);

        private async Task<string> Request(string address, string player, Dictionary<string, string> form, int postNumber = 0)
        {
            using var request = new HttpRequestMessage(HttpMethod.Post, address) { Content = new FormUrlEncodedContent(form) };
            request.Headers.Add(ServerPaths.PlayerSecretHeader, $"the secret of {player}");
            if (postNumber > 0) request.Headers.Add(PendingFriendActions.PostNumberHeaderName, postNumber.ToString(CultureInfo.InvariantCulture));
            using HttpResponseMessage response = await httpClient.SendAsync(request);
            return await response.EnsureSuccessStatusCode().Content.ReadAsStringAsync();
        }
    }
}
