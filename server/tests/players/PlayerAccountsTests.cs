using Serve;
using Wire;

namespace ServerTests;

public sealed class PlayerAccountsTests : IDisposable
{
    private const string Ana = "AAAAAAAAAA", Ben = "BBBBBBBBBB", Cleo = "CCCCCCCCCC";

    private readonly string folder = Directory.CreateTempSubdirectory("pelloran-server-").FullName;
    private readonly Store store;
    private readonly Players players;
    private long posts;

    public PlayerAccountsTests()
    {
        store = TestDatabase.Open(folder);
        players = new(store);
        foreach (string code in new[] { Ana, Ben, Cleo }) players.Authenticate(code, $"the secret of {code}").Wait();
    }

    public void Dispose()
    {
        store.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Theory]
    [InlineData(Ana, "the secret of AAAAAAAAAA", true)]
    [InlineData(Ana, "the secret of BBBBBBBBBB", false)]
    [InlineData("DDDDDDDDDD", "somebody new comes", true)]
    [InlineData("DDDDDDDDDD", "short", false)]
    [InlineData("DDDDD'DDDD", "somebody new comes", false)]
    [InlineData(null, null, false)]
    public async Task A_friend_code_belongs_to_the_first_secret_that_came_with_it(string? code, string? secret, bool known) =>
        Assert.Equal(known, await new Players(store).Authenticate(code, secret));

    [Fact]
    public async Task Known_players_are_authenticated_without_the_database()
    {
        using var release = new ManualResetEventSlim();
        Task<bool> task = store.RunAsync(_ => release.Wait(TimeSpan.FromSeconds(30)));
        Task<bool> known = players.Authenticate(Ana, $"the secret of {Ana}"), other = players.Authenticate(Ana, $"the secret of {Ben}");
        Assert.Equal((true, true, false), (known.IsCompleted && other.IsCompleted, await known, await other));
        release.Set();
        Assert.True(await task);
    }

    [Fact]
    public async Task Friendships_are_mutual_and_new_only_once()
    {
        Assert.Equal(AddFriendResult.Refused, await players.AddFriend(Ana, Ana));
        Assert.Equal(AddFriendResult.Refused, await players.AddFriend(Ana, "ZZZZZZZZZZ"));
        Assert.Equal(AddFriendResult.Added, await players.AddFriend(Ana, Ben));
        Assert.Equal(AddFriendResult.AlreadyFriends, await players.AddFriend(Ben, Ana));
        Assert.Equal((Ana, ""), ((await players.Friends(Ben)).Friends, (await players.Friends(Ben)).Restored));

        Assert.Equal(new(1, 1, 1, 0), await Post(Ben, removals: Ana));
        Assert.Equal(("", ""), ((await players.Friends(Ana)).Friends, (await players.Friends(Ben)).Friends));

        Assert.Equal(AddFriendResult.AddedAgain, await players.AddFriend(Ana, Ben));
        Assert.Equal((Ben, $"\"{Ben}\""), ((await players.Friends(Ana)).Friends, (await players.Friends(Ana)).Restored));
        Assert.Equal($"\"{Ana}\"", (await players.Friends(Ben)).Restored);
    }

    [Fact]
    public async Task Coins_can_be_sent_after_a_request_and_wait_until_they_are_claimed()
    {
        await players.AddFriend(Ana, Ben);
        await Post(Ben, sends: Ana);
        Assert.Equal("", (await players.Friends(Ana)).CoinGifts); // she has not asked

        await Post(Ana, asks: $"{Ben},{Cleo},{Ben}"); // Cleo is no friend
        await Post(Ana, asks: Ben);
        Assert.Equal($"\"{Ana}\"", (await players.Friends(Ben)).CoinRequests);
        Assert.Equal("", (await players.Friends(Cleo)).CoinRequests);

        Assert.Equal(new(1, 0, 1, 1), await Post(Ben, sends: Ana));
        Assert.Equal(("", $"\"{Ben}\""), ((await players.Friends(Ben)).CoinRequests, (await players.Friends(Ana)).CoinGifts));

        await Post(Ana, asks: Ben);
        await Post(Ben, sends: Ana); // a second one, before the first is claimed
        await Post(Ana, claims: Ben);
        Assert.Equal($"\"{Ben}\"", (await players.Friends(Ana)).CoinGifts);
        await Post(Ana, claims: Ben);
        await Post(Ana, claims: Ben);
        Assert.Equal("", (await players.Friends(Ana)).CoinGifts);
    }

    [Fact]
    public async Task A_list_may_contain_more_players_than_a_player_can_have_friends()
    {
        await players.AddFriend(Ana, Ben);
        string formerFriends = string.Join(',', Enumerable.Range(1111111111, 600));
        await Post(Ana, asks: $"{formerFriends},{Ben}");
        Assert.Equal($"\"{Ana}\"", (await players.Friends(Ben)).CoinRequests);
    }

    [Fact]
    public async Task A_repeated_post_gets_the_same_answer_and_is_processed_once()
    {
        await players.AddFriend(Ana, Ben);
        for (int i = 0; i < 2; i++)
        {
            await Post(Ana, asks: Ben);
            await Post(Ben, sends: Ana);
        }
        var claim = new PendingLists("", "", Ben, "");
        PendingReply answer = await players.ProcessPendingLists(Ana, 100, claim);
        Assert.Equal(answer, await players.ProcessPendingLists(Ana, 100, claim));
        await store.RunAsync(work => work.Execute($"update Player set posted = {claim.Write()} where id = {Ana}")); // as older servers have stored it
        Assert.Equal(answer, await players.ProcessPendingLists(Ana, 100, claim));
        Assert.Equal($"\"{Ben}\"", (await players.Friends(Ana)).CoinGifts); // one of the two is left

        await players.ProcessPendingLists(Ana, 100, claim with { CoinRequests = Ben }); // a game that starts counting again after its data was deleted
        Assert.Equal("", (await players.Friends(Ana)).CoinGifts);
    }

    [Fact]
    public async Task The_time_of_a_list_only_changes_with_the_list()
    {
        (string friends, string mail) = await Times(Ana);
        await players.AddFriend(Ben, Ana);
        Assert.Equal((true, false), await Changed());
        await Post(Ben, asks: Ana);
        Assert.Equal((false, true), await Changed());
        await Post(Ana, sends: Ben);
        Assert.Equal((false, true), await Changed());
        await Post(Ana, sends: Ben);
        Assert.Equal((false, false), await Changed());
        await Post(Ben, removals: Ana);
        Assert.True((await Changed()).Item1);

        // The coins that Ana had sent are available again.
        string alone = (await players.Friends(Ben)).MailTime;
        await players.AddFriend(Ana, Ben);
        Assert.NotEqual(alone, (await players.Friends(Ben)).MailTime);

        async Task<(bool, bool)> Changed()
        {
            (string, string) before = (friends, mail);
            (friends, mail) = await Times(Ana);
            return (friends != before.Item1, mail != before.Item2);
        }
    }

    [Fact]
    public async Task The_friends_board_shows_the_friends_and_the_player()
    {
        var boards = new Boards(store);
        await players.AddFriend(Ana, Ben);
        await players.Rename(Ben, "Ben' or 1=1");
        await boards.Post(Boards.Chase, Ben, 500);
        await boards.Post(Boards.Chase, Cleo, 900);
        Assert.Equal([new(Ana, "", 0, 0), new(Ben, "Ben", 500, 0)], await players.GetFriendsBoard(Ana));
    }

    [Fact]
    public async Task The_friends_board_is_fast_with_many_players()
    {
        await store.RunAsync(static work => work.Execute($"""
            insert into Player (id, secret)
            with recursive Crowd (number) as (select 1 union all select number + 1 from Crowd where number < 200000) select 'crowd' || number, '' from Crowd
            """));
        var time = System.Diagnostics.Stopwatch.StartNew();
        for (int i = 0; i < 500; i++) Assert.Single(await players.GetFriendsBoard(Ana));
        Assert.InRange(time.Elapsed.TotalSeconds, 0, 2);
    }

    private async Task<(string, string)> Times(string player)
    {
        FriendsReply reply = await players.Friends(player);
        return (reply.FriendsTime, reply.MailTime);
    }

    private Task<PendingReply> Post(string player, string sends = "", string asks = "", string claims = "", string removals = "") =>
        players.ProcessPendingLists(player, ++posts, new(sends, asks, claims, removals));
}
