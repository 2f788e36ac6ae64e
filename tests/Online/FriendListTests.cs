/*
 * Checks the parts of the friends feature that work on plain data, without screens or a server.
 * These are the codes and names derived from an identifier, the ranking, the search for new
 * friends, and the outbox that holds actions until the server has answered. The outbox test is one
 * sequence in which each step builds on the lists and the post number left by the step before.
 */
using Game;
using Wire;

namespace Tests.Online;

public sealed class FriendListTests
{
    private const string A = "AAAAAAAAAA", B = "BBBBBBBBBB", C = "CCCCCCCCCC";

    /// <summary>
    /// The first two identifiers differ only in the eleventh digit, 7 against 0, and must give the
    /// same code and name.
    /// </summary>
    [Theory]
    [InlineData("6f1c2e9a0b7d4c3e8a5f2b1d9c0e7a64", "H6GWMWWB6K", "Gamer47721")]
    [InlineData("6f1c2e9a0b0d4c3e8a5f2b1d9c0e7a64", "H6GWMWWB6K", "Gamer47721")] // one digit doesn't count
    [InlineData("00000000017ffffffffff00000000000", "AAAAA3YHVQ", "Gamer1")]
    public void Friend_code_is_derived_from_the_identifier(string identifier, string expectedCode, string expectedName) =>
        Assert.Equal((expectedCode, expectedName), (FriendCode.CreateFromPlayerIdentifier(identifier), FriendCode.CreateDefaultPlayerName(identifier)));

    [Fact]
    public void Letters_of_a_friend_code_are_calculated_from_a_number() => Assert.Equal("4GAAA", FriendCode.EncodeAsLetters(5, 1234567890));

    [Fact]
    public void Friends_are_ranked_by_score_and_the_player_by_the_current_score()
    {
        List<FriendEntry.JsonFriendList> friends =
            [new() { Id = A, ChaseScore = 5, MissionScore = 70 }, new() { Id = B, ChaseScore = 9, MissionScore = 90 }, new() { Id = C, ChaseScore = 9, MissionScore = 1 }];

        // B and C both have 9 points. They get different ranks, 1 and 2, in the order of the
        // input.
        Assert.Equal([(B, "9", 1), (C, "9", 2), (A, "5", 3)], GetRows(FriendRanking.RankByChaseScore(friends)));
        // The stored mission score of C, 1, is replaced by the current 80, which puts C between 90
        // and 70.
        Assert.Equal([(B, "90", 1), (C, "80", 2), (A, "70", 3)], GetRows(FriendRanking.RankByMissionScore(friends, playerId: C, playerScore: 80)));

        static IEnumerable<(string, string, int)> GetRows(List<FriendEntry> list) => list.Select(static f => (f.Id, f.Score, f.Rank));
    }

    /// <summary>
    /// An empty leaderboard differs from one with the player M alone. If A was known before, the
    /// empty one still lets B and C count as new, but with M alone B does not. The entry "short" is
    /// never reported, as it isn't an identifier of ten letters.
    /// </summary>
    [Theory]
    // No leaderboard is known yet: all friends are new, except former ones.
    [InlineData("A,B,C", "", "B", "", "A,C")]
    [InlineData("A,B,C", "A", "", "", "B,C")]
    // A leaderboard with the player alone.
    [InlineData("A", "", "", "M", "A")]
    [InlineData("A,B", "A", "", "M", "")]
    // A leaderboard with friends: a friend is new who is neither there nor on the last list. The leaderboard may be older than the list.
    [InlineData("A,B,C", "A,B", "", "M,A,B", "C")]
    [InlineData("A,B,C", "A,B", "C", "M,A,B", "")]
    [InlineData("A,B,C", "A,B", "", "M,A", "C")]
    [InlineData("A,short,", "", "", "M,B", "A")]
    public void New_friends_are_recognized(
        string currentFriends, string knownFriends, string formerFriends, string leaderboardPlayers, string expectedNewFriends)
    {
        var newIds = FriendIdLists.FindNewFriendIds(
            ExpandIds(currentFriends), ExpandIds(knownFriends), ExpandIds(formerFriends), ExpandIds(leaderboardPlayers));
        Assert.Equal(expectedNewFriends, string.Join(',', newIds.Select(static id => id[0])));
    }

    // Replaces each letter, as in "A,B", by an identifier of ten letters.
    private static List<string> ExpandIds(string letters) =>
        FriendIdLists.ParseIds(letters).ConvertAll(static letter => letter.Length == 1 ? new string(letter[0], 10) : letter);

    [Fact]
    public void Outbox_repeats_a_request_unchanged_until_it_is_answered()
    {
        var outbox = new Outbox { GiftReceiverIds = [A], RemovedFriendIds = [B] };
        PendingFriendActions firstPost = outbox.GetNextPost(1000)!;
        // The list is now A, A, C, while the pending post still holds a single A.
        outbox.GiftReceiverIds.AddRange([A, C]); // another gift to the same friend
        outbox.AskedFriendIds.Add(C);

        outbox = Outbox.Deserialize(outbox.Serialize()); // the game was killed
        // The pending post keeps its content and its number 1000, although 2000 is offered and the
        // lists have grown.
        Assert.Equal((firstPost, 1000), (outbox.GetNextPost(2000), outbox.PostNumber));
        Assert.True(outbox.HasNewActions);

        // The reply gives its results in another order than the post: requests for coins come
        // first and gifts second. Here gifts and removals were processed. Only what was posted is
        // taken out, so one A of A, A, C goes and the later gift to A remains.
        outbox.RemoveAnsweredPost(new(
            PendingFriendActionsReply.EmptyListResultCode, PendingFriendActionsReply.ProcessedResultCode,
            PendingFriendActionsReply.EmptyListResultCode, PendingFriendActionsReply.ProcessedResultCode));
        Assert.Equal([A, C], outbox.GiftReceiverIds);
        Assert.Equal([C], outbox.AskedFriendIds);
        Assert.Empty(outbox.RemovedFriendIds);
        // A new post takes everything left in the lists. Its number must exceed the last one, so
        // 500 is raised to 1000 + 1.
        Assert.Equal(new PendingFriendActions($"{A},{C}", C, "", ""), outbox.GetNextPost(500));
        Assert.Equal(1001, outbox.PostNumber); // the clock was set back
        Assert.False(outbox.HasNewActions);
    }

    /// <summary>
    /// The cases are no text, JSON that breaks off, a post with one part instead of four, and a
    /// number where a text belongs. Each must load without an exception and leave nothing to post.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("{\"CoinGifts\":")]
    [InlineData("{\"Posted\":[\"x\"],\"Number\":3}")]
    [InlineData("{\"Sends\":5}")]
    public void Damaged_outbox_counts_as_empty(string storedText) => Assert.Null(Outbox.Deserialize(storedText).GetNextPost(1));

    /// <summary>
    /// Identifiers in the lists end with a comma, those in "Posted" don't, and "Posted" is absent
    /// while no post is pending. Duplicates are kept.
    /// </summary>
    [Theory]
    [InlineData("""{"Sends":"AAAAAAAAAA,BBBBBBBBBB,","Asks":"","Claims":"CCCCCCCCCC,","Removals":"","Posted":["AAAAAAAAAA","","",""],"Number":12}""")]
    [InlineData("""{"Sends":"","Asks":"AAAAAAAAAA,AAAAAAAAAA,","Claims":"","Removals":"BBBBBBBBBB,","Number":0}""")]
    public void Outbox_of_an_older_version_is_stored_in_the_same_format(string storedText) =>
        Assert.Equal(storedText, Outbox.Deserialize(storedText).Serialize());
}
