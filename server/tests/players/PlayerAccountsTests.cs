using Serve;
using Wire;

namespace ServerTests;

public sealed class PlayerAccountsTests : IDisposable
{
    private const string Ana = "AAAAAAAAAA", Ben = "BBBBBBBBBB", Cleo = "CCCCCCCCCC";

    private readonly string folder = Directory.CreateTempSubdirectory("pelloran-server-").FullName;
    private readonly PlayerDatabase database;
    private readonly PlayerAccounts players;
    private long lastPostNumber;

    public PlayerAccountsTests()
    {
        database = TestDatabase.Open(folder);
        players = new(database);
        foreach (string code in new[] { Ana, Ben, Cleo }) players.TryAuthenticate(code, $"the secret of {code}").Wait();
    }

    public void Dispose()
    {
        database.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Theory]
    [InlineData(Ana, "the secret of AAAAAAAAAA", true)]
    [InlineData(Ana, "the secret of BBBBBBBBBB", false)]
    [InlineData("DDDDDDDDDD", "somebody new comes", true)]
    [InlineData("DDDDDDDDDD", "short", false)]
    [InlineData("DDDDD'DDDD", "somebody new comes", false)]
    [InlineData(null, null, false)]
    public async Task A_friend_code_belongs_to_the_first_secret_that_came_with_it(string? playerId, string? secret, bool isAccepted) =>
        Assert.Equal(isAccepted, await new PlayerAccounts(database).TryAuthenticate(playerId, secret));

    [Fact]
    public async Task Known_players_are_authenticated_without_the_database()
    {
        using var databaseRelease = new ManualResetEventSlim();
        Task<bool> blockingOperation = database.RunAsync(_ => databaseRelease.Wait(TimeSpan.FromSeconds(30)));
        Task<bool> rightSecret = players.TryAuthenticate(Ana, $"the secret of {Ana}"), wrongSecret = players.TryAuthenticate(Ana, $"the secret of {Ben}");
        Assert.Equal((true, true, false), (rightSecret.IsCompleted && wrongSecret.IsCompleted, await rightSecret, await wrongSecret));
        databaseRelease.Set();
        Assert.True(await blockingOperation);
    }

    [Fact]
    public async Task Friendships_are_mutual_and_new_only_once()
    {
        Assert.Equal(AddFriendResult.Refused, await players.AddFriend(Ana, Ana));
        Assert.Equal(AddFriendResult.Refused, await players.AddFriend(Ana, "ZZZZZZZZZZ"));
        Assert.Equal(AddFriendResult.Added, await players.AddFriend(Ana, Ben));
        Assert.Equal(AddFriendResult.AlreadyFriends, await players.AddFriend(Ben, Ana));
        Assert.Equal((Ana, ""), ((await players.GetFriendsAndMail(Ben)).FriendIds, (await players.GetFriendsAndMail(Ben)).RestoredFriendIds));

        Assert.Equal(new(1, 1, 1, 0), await PostLists(Ben, removals: Ana));
        Assert.Equal(("", ""), ((await players.GetFriendsAndMail(Ana)).FriendIds, (await players.GetFriendsAndMail(Ben)).FriendIds));

        Assert.Equal(AddFriendResult.AddedAgain, await players.AddFriend(Ana, Ben));
        Assert.Equal((Ben, $"\"{Ben}\""), ((await players.GetFriendsAndMail(Ana)).FriendIds, (await players.GetFriendsAndMail(Ana)).RestoredFriendIds));
        Assert.Equal($"\"{Ana}\"", (await players.GetFriendsAndMail(Ben)).RestoredFriendIds);
    }

    [Fact]
    public async Task Player_can_store_all_achievements_of_the_game_but_no_invented_ones()
    {
        var achievements = new Achievements(database);
        string[] gameAchievementIds = [.. Game.AchievementReporter.AllAchievements.Select(static achievement => achievement.Id)];
        foreach (string id in gameAchievementIds) await achievements.AddAndGetAchievements(Ana, id);
        Assert.Equal(gameAchievementIds.ToHashSet(), [.. await achievements.AddAndGetAchievements(Ana, "ach_invented")]);
    }

    [Fact]
    public async Task Only_fifty_others_can_add_a_player_within_a_day()
    {
        string[] others = [.. Enumerable.Range(1111111111, 60).Select(static number => $"{number}".Replace('0', 'X'))];
        foreach (string other in others) await players.TryAuthenticate(other, $"the secret of {other}");
        await players.AddFriend(Ana, Ben); // what the player does herself doesn't count

        AddFriendResult[] results = await Task.WhenAll(others.Select(other => players.AddFriend(other, Ana)));
        Assert.Equal(50, results.Count(static result => result == AddFriendResult.Added));
        Assert.Equal(10, results.Count(static result => result == AddFriendResult.Refused));
        string known = others[Array.IndexOf(results, AddFriendResult.Added)], refused = others[Array.IndexOf(results, AddFriendResult.Refused)];

        await PostLists(known, removals: Ana);
        Assert.Equal(AddFriendResult.Refused, await players.AddFriend(Cleo, Ana)); // the removed friend leaves no room for another one
        Assert.Equal(AddFriendResult.AddedAgain, await players.AddFriend(known, Ana));
        Assert.Equal(AddFriendResult.Added, await players.AddFriend(Ana, refused));

        await database.RunAsync(static transaction => transaction.Execute($"update Friend set since = since - {TimeSpan.TicksPerDay}"));
        Assert.Equal(AddFriendResult.Added, await players.AddFriend(Cleo, Ana));
    }

    [Fact]
    public async Task Coins_can_be_sent_after_a_request_and_wait_until_they_are_claimed()
    {
        await players.AddFriend(Ana, Ben);
        await PostLists(Ben, coinGifts: Ana);
        Assert.Equal("", (await players.GetFriendsAndMail(Ana)).CoinSenderIds); // she has not asked

        await PostLists(Ana, coinRequests: $"{Ben},{Cleo},{Ben}"); // Cleo is no friend
        await PostLists(Ana, coinRequests: Ben);
        Assert.Equal($"\"{Ana}\"", (await players.GetFriendsAndMail(Ben)).CoinRequesterIds);
        Assert.Equal("", (await players.GetFriendsAndMail(Cleo)).CoinRequesterIds);

        Assert.Equal(new(1, 0, 1, 1), await PostLists(Ben, coinGifts: Ana));
        Assert.Equal(("", $"\"{Ben}\""), ((await players.GetFriendsAndMail(Ben)).CoinRequesterIds, (await players.GetFriendsAndMail(Ana)).CoinSenderIds));

        await PostLists(Ana, coinRequests: Ben);
        await PostLists(Ben, coinGifts: Ana); // a second one, before the first is claimed
        await PostLists(Ana, claims: Ben);
        Assert.Equal($"\"{Ben}\"", (await players.GetFriendsAndMail(Ana)).CoinSenderIds);
        await PostLists(Ana, claims: Ben);
        await PostLists(Ana, claims: Ben);
        Assert.Equal("", (await players.GetFriendsAndMail(Ana)).CoinSenderIds);
    }

    [Fact]
    public async Task A_deleted_player_leaves_nothing_behind()
    {
        await players.AddFriend(Ana, Ben);
        await players.AddFriend(Cleo, Ben);
        await new Leaderboards(database).StoreScoreIfHighest(LeaderboardIds.Chase, Ana, 5);
        await new Achievements(database).AddAndGetAchievements(Ana, "ach_stars_30");
        FriendsReply earlierReply = await players.GetFriendsAndMail(Ben);

        await database.RunAsync(static transaction => transaction.Execute($"delete from Player where id = {Ana}"));
        FriendsReply reply = await players.GetFriendsAndMail(Ben);
        Assert.Equal(Cleo, reply.FriendIds);
        Assert.NotEqual(earlierReply.FriendsListVersion, reply.FriendsListVersion);
        Assert.Equal(2, await database.RunAsync(static transaction => transaction.SelectNumber($"""
            select (select count(*) from Friend) + (select count(*) from Score) + (select count(*) from Achievement) + (select sum(players) from Band)
            """)));
    }

    [Fact]
    public async Task A_list_may_contain_more_players_than_a_player_can_have_friends()
    {
        await players.AddFriend(Ana, Ben);
        string formerFriends = string.Join(',', Enumerable.Range(1111111111, 600));
        await PostLists(Ana, coinRequests: $"{formerFriends},{Ben}");
        Assert.Equal($"\"{Ana}\"", (await players.GetFriendsAndMail(Ben)).CoinRequesterIds);
    }

    [Fact]
    public async Task A_repeated_post_gets_the_same_answer_and_is_processed_once()
    {
        await players.AddFriend(Ana, Ben);
        for (int i = 0; i < 2; i++)
        {
            await PostLists(Ana, coinRequests: Ben);
            await PostLists(Ben, coinGifts: Ana);
        }
        var claimLists = new PendingFriendActions("", "", Ben, "");
        PendingFriendActionsReply reply = await players.ProcessPendingActions(Ana, 100, claimLists);
        Assert.Equal(reply, await players.ProcessPendingActions(Ana, 100, claimLists));
        // Older servers have stored the text of the post instead of its hash.
        await database.RunAsync(transaction => transaction.Execute($"update Player set posted = {claimLists.Serialize()} where id = {Ana}"));
        Assert.Equal(reply, await players.ProcessPendingActions(Ana, 100, claimLists));
        Assert.Equal($"\"{Ben}\"", (await players.GetFriendsAndMail(Ana)).CoinSenderIds); // one of the two is left

        await players.ProcessPendingActions(Ana, 100, claimLists with { CoinRequestReceiverIds = Ben }); // a game that starts counting again after its data was deleted
        Assert.Equal("", (await players.GetFriendsAndMail(Ana)).CoinSenderIds);
    }

    [Fact]
    public async Task A_post_that_arrives_again_after_a_newer_one_is_ignored()
    {
        await players.AddFriend(Ana, Ben);
        var removal = new PendingFriendActions("", "", "", Ben);
        await players.ProcessPendingActions(Ana, 1000, removal);
        await players.AddFriend(Ana, Ben);
        await players.ProcessPendingActions(Ana, 1000 + TimeSpan.MillisecondsPerDay, new("", Ben, "", ""));
        await players.ProcessPendingActions(Ana, 1000, removal);
        Assert.Equal(Ben, (await players.GetFriendsAndMail(Ana)).FriendIds);
    }

    [Fact]
    public async Task The_time_of_a_list_only_changes_with_the_list()
    {
        (string friendsTime, string mailTime) = await GetListTimes(Ana);
        await players.AddFriend(Ben, Ana);
        Assert.Equal((true, false), await GetChanges());
        await PostLists(Ben, coinRequests: Ana);
        Assert.Equal((false, true), await GetChanges());
        await PostLists(Ana, coinGifts: Ben);
        Assert.Equal((false, true), await GetChanges());
        await PostLists(Ana, coinGifts: Ben);
        Assert.Equal((false, false), await GetChanges());
        await players.SetPlayerName(Ben, "Benjamin");
        Assert.Equal((true, false), await GetChanges());
        await players.SetPlayerName(Ben, "Benjamin");
        Assert.Equal((false, false), await GetChanges());
        await PostLists(Ben, removals: Ana);
        Assert.True((await GetChanges()).Item1);

        // The coins that Ana had sent are available again.
        string mailTimeBefore = (await players.GetFriendsAndMail(Ben)).MailVersion;
        await players.AddFriend(Ana, Ben);
        Assert.NotEqual(mailTimeBefore, (await players.GetFriendsAndMail(Ben)).MailVersion);

        async Task<(bool, bool)> GetChanges()
        {
            (string, string) timesBefore = (friendsTime, mailTime);
            (friendsTime, mailTime) = await GetListTimes(Ana);
            return (friendsTime != timesBefore.Item1, mailTime != timesBefore.Item2);
        }
    }

    [Fact]
    public async Task The_friends_board_shows_the_friends_and_the_player()
    {
        var leaderboards = new Leaderboards(database);
        await players.AddFriend(Ana, Ben);
        await players.SetPlayerName(Ben, "Ben' or 1=1");
        await leaderboards.StoreScoreIfHighest(LeaderboardIds.Chase, Ben, 500);
        await leaderboards.StoreScoreIfHighest(LeaderboardIds.Chase, Cleo, 900);
        Assert.Equal([new(Ana, "", 0, 0), new(Ben, "Ben", 500, 0)], await players.GetFriendsLeaderboard(Ana, $"{Ben},{Ana}"));
    }

    [Fact]
    public async Task The_friends_board_is_not_much_slower_with_many_players()
    {
        TimeSpan timeWithFewPlayers = await MeasureFriendsBoard();
        await database.RunAsync(static transaction => transaction.Execute($"""
            insert into Player (id, secret)
            with recursive Crowd (number) as (select 1 union all select number + 1 from Crowd where number < 200000) select 'crowd' || number, '' from Crowd
            """));
        Assert.InRange(await MeasureFriendsBoard() / timeWithFewPlayers, 0, 10);

        // Measures the processor time, because it hardly depends on what else the machine does.
        async Task<TimeSpan> MeasureFriendsBoard()
        {
            TimeSpan startTime = Environment.CpuUsage.TotalTime;
            for (int i = 0; i < 500; i++) Assert.Single(await players.GetFriendsLeaderboard(Ana, Ana));
            return Environment.CpuUsage.TotalTime - startTime;
        }
    }

    private async Task<(string, string)> GetListTimes(string playerId)
    {
        FriendsReply reply = await players.GetFriendsAndMail(playerId);
        return (reply.FriendsListVersion, reply.MailVersion);
    }

    private Task<PendingFriendActionsReply> PostLists(
        string playerId, string coinGifts = "", string coinRequests = "", string claims = "", string removals = "") =>
        players.ProcessPendingActions(playerId, ++lastPostNumber, new(coinGifts, coinRequests, claims, removals));
}
