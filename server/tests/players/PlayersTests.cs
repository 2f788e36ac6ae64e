using Serve;
using Wire;

namespace ServerTests;

public sealed class PlayersTests : IDisposable
{
    private const string Ana = "AAAAAAAAAA", Ben = "BBBBBBBBBB", Cleo = "CCCCCCCCCC";

    private readonly string folder = Directory.CreateTempSubdirectory("pelloran-server-").FullName;
    private readonly Store store;
    private readonly Players players;
    private long posts;

    public PlayersTests()
    {
        store = Books.Open(folder);
        players = new(store);
        foreach (string code in new[] { Ana, Ben, Cleo }) players.Knows(code, $"the secret of {code}");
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
    public void A_code_belongs_to_who_came_with_it_first(string? code, string? secret, bool known) => Assert.Equal(known, players.Knows(code, secret));

    [Fact]
    public void Friends_are_friends_on_both_sides_and_new_only_once()
    {
        Assert.Equal(AddFriendResult.Refused, players.Befriend(Ana, Ana));
        Assert.Equal(AddFriendResult.Refused, players.Befriend(Ana, "ZZZZZZZZZZ"));
        Assert.Equal(AddFriendResult.Added, players.Befriend(Ana, Ben));
        Assert.Equal(AddFriendResult.OnListAlready, players.Befriend(Ben, Ana));
        Assert.Equal((Ana, ""), (players.Friends(Ben).Friends, players.Friends(Ben).Before));

        Assert.Equal(new(1, 1, 1, 0), Post(Ben, removals: Ana));
        Assert.Equal(("", ""), (players.Friends(Ana).Friends, players.Friends(Ben).Friends));

        Assert.Equal(AddFriendResult.JoinedBefore, players.Befriend(Ana, Ben));
        Assert.Equal((Ben, $"\"{Ben}\""), (players.Friends(Ana).Friends, players.Friends(Ana).Before));
        Assert.Equal($"\"{Ana}\"", players.Friends(Ben).Before);
    }

    [Fact]
    public void A_gift_answers_an_ask_and_waits_until_it_is_claimed()
    {
        players.Befriend(Ana, Ben);
        Post(Ben, sends: Ana);
        Assert.Equal("", players.Friends(Ana).Sent);        // she has not asked

        Post(Ana, asks: $"{Ben},{Cleo},{Ben}");             // Cleo is no friend
        Post(Ana, asks: Ben);
        Assert.Equal($"\"{Ana}\"", players.Friends(Ben).Asked);
        Assert.Equal("", players.Friends(Cleo).Asked);

        Assert.Equal(new(1, 0, 1, 1), Post(Ben, sends: Ana));
        Assert.Equal(("", $"\"{Ben}\""), (players.Friends(Ben).Asked, players.Friends(Ana).Sent));

        Post(Ana, asks: Ben);
        Post(Ben, sends: Ana);                              // a second one, before the first is claimed
        Post(Ana, claims: Ben);
        Assert.Equal($"\"{Ben}\"", players.Friends(Ana).Sent);
        Post(Ana, claims: Ben);
        Post(Ana, claims: Ben);
        Assert.Equal("", players.Friends(Ana).Sent);
    }

    [Fact]
    public void A_post_that_comes_again_is_answered_again_and_done_once()
    {
        players.Befriend(Ana, Ben);
        for (int i = 0; i < 2; i++)
        {
            Post(Ana, asks: Ben);
            Post(Ben, sends: Ana);
        }
        var claim = new PendingLists("", "", Ben, "");
        Assert.Equal(players.Post(Ana, 100, claim), players.Post(Ana, 100, claim));
        Assert.Equal($"\"{Ben}\"", players.Friends(Ana).Sent);      // one of the two is left

        players.Post(Ana, 100, claim with { Asks = Ben });          // a game that counts anew after it was wiped
        Assert.Equal("", players.Friends(Ana).Sent);
    }

    [Fact]
    public void The_time_of_a_list_changes_with_the_list_alone()
    {
        (string friends, string mail) = Times(Ana);
        players.Befriend(Ana, Ben);
        Assert.Equal((true, false), Changed());
        Post(Ben, asks: Ana);
        Assert.Equal((false, true), Changed());
        Post(Ana, sends: Ben);
        Assert.Equal((false, true), Changed());
        Post(Ana, sends: Ben);
        Assert.Equal((false, false), Changed());
        Post(Ben, removals: Ana);
        Assert.True(Changed().Item1);

        (bool, bool) Changed()
        {
            (string, string) before = (friends, mail);
            (friends, mail) = Times(Ana);
            return (friends != before.Item1, mail != before.Item2);
        }
    }

    [Fact]
    public void The_friends_board_shows_friends_and_himself()
    {
        var boards = new Boards(store);
        players.Befriend(Ana, Ben);
        players.Rename(Ben, "Ben' or 1=1");
        boards.Post(Boards.Chase, Ben, 500);
        boards.Post(Boards.Chase, Cleo, 900);
        Assert.Equal([new(Ana, "", 0, 0), new(Ben, "Ben", 500, 0)], players.Board(Ana));
    }

    [Fact]
    public void The_friends_board_comes_at_once_however_many_others_play()
    {
        store.Do(static work => work.Run($"""
            insert into Player (id, secret)
            with recursive Crowd (number) as (select 1 union all select number + 1 from Crowd where number < 200000) select 'crowd' || number, '' from Crowd
            """));
        var time = System.Diagnostics.Stopwatch.StartNew();
        for (int i = 0; i < 500; i++) Assert.Single(players.Board(Ana));
        Assert.InRange(time.Elapsed.TotalSeconds, 0, 2);
    }

    private (string, string) Times(string player) => (players.Friends(player).FriendsTime, players.Friends(player).MailTime);

    private PendingReply Post(string player, string sends = "", string asks = "", string claims = "", string removals = "") =>
        players.Post(player, ++posts, new(sends, asks, claims, removals));
}
