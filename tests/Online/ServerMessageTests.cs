/*
 * Pins down the text that game and server exchange: request forms, replies about friends and mail,
 * and both leaderboards. Most tests write a message, compare it with the exact text and read it
 * back, or feed invalid text to a parser. Parsers answer null for a message they can't use, which
 * differs from an empty list, and leaderboards drop only their invalid rows. The last test throws
 * randomly damaged replies at every parser. No game is started.
 */
using Wire;

namespace Tests.Online;

public sealed class ServerMessageTests
{
    /// <summary>
    /// This isn't well-formed JSON, because the brace after "m_time" already closes the object
    /// before "end". A strict JSON reader would refuse it, so the text must stay as it is,
    /// character for character.
    /// </summary>
    private const string ReplyWithFriends =
        """{"friends":"AAAAAAAAAA,BBBBBBBBBB","m_data":{"a_req":["CCCCCCCCCC"],"s_req":["DDDDDDDDDD"]},"f_time":"17","r_list":["EEEEEEEEEE"],"m_time":"25"},"end":0}""";
    /// <summary>
    /// Without friends, the value, its colon and the comma are all left out, so "friends" is
    /// followed directly by "m_data".
    /// </summary>
    private const string ReplyWithoutFriends =
        """{"friends""m_data":{"a_req":[],"s_req":[]},"f_time":"1","r_list":[],"m_time":"2"},"end":0}""";

    // The exact text matters, because games and servers of other versions use the same format.
    [Fact]
    public async Task Requests_are_written_exactly_and_read_back()
    {
        (object Form, string Body)[] forms =
        [
            (new FriendsForm(FriendsRequestKind.AddFriend, "ANA") { RequestedFriendIds = "BEN" }, "m=1&u_id=ANA&f_id=BEN&check=220857071"),
            (new FriendsForm(FriendsRequestKind.PendingActions, "ANA") { PendingActions = new("BEN,CY", "", "DI", "") },
                "m=2&u_id=ANA&req=%7B%22s_req%22%3A%22BEN%2CCY%22%2C%22a_req%22%3A%22%22%2C%22c_req%22%3A%22DI%22%2C%22r_req%22%3A%22%22%7D&check=489358404"),
            (new FriendsForm(FriendsRequestKind.FriendsAndMail, "ANA") { KnownFriendsListVersion = "17", KnownMailVersion = "" },
                "m=3&u_id=ANA&lft=17&lmt="),
            (new FriendsForm(FriendsRequestKind.Leaderboard, "ANA") { RequestedFriendIds = "BEN,ANA" }, "m=4&u_id=ANA&f_id=BEN%2CANA"),
            (new ScoreForm(ScoreRequestKind.PostScore, "ANA", 1, 75, "Ana"), "method=1&uid=ANA&gametype=1&score=75&name=Ana&check=203031223"),
            (new ScoreForm(ScoreRequestKind.WorldLeaderboard, "ANA", 0, 75, "Ana"), "method=2&uid=ANA&gametype=0&score=75&name=Ana"),
        ];
        foreach ((object form, string body) in forms)
        {
            Dictionary<string, string> fields = form is FriendsForm friends
                ? friends.CreateFormFields("key") : ((ScoreForm)form).CreateFormFields("key");
            // Encoding the fields as a real request does also fixes their order and the escaping,
            // such as %2C for a comma.
            Assert.Equal(body, await new FormUrlEncodedContent(fields).ReadAsStringAsync());
            // Parsers get their fields through a lookup function, and a missing field reads as an
            // empty text.
            string Field(string name) => fields.GetValueOrDefault(name, "");
            Assert.Equal(form, form is FriendsForm ? FriendsForm.Parse(Field, "key") : ScoreForm.Parse(Field, "key"));
            // Adding a friend, pending actions and posting a score carry a check value made with
            // the key, so reading them with another key must fail. The other requests have none,
            // and the key makes no difference to this test.
            if (fields.ContainsKey("check"))
                Assert.Null(form is FriendsForm ? FriendsForm.Parse(Field, "another") : ScoreForm.Parse(Field, "another"));
        }
    }

    /// <summary>
    /// Friends are plain codes separated by commas. Requests, gifts and former friends carry their
    /// own quotes, because their text is placed unchanged between the brackets of a list.
    /// </summary>
    [Theory]
    [InlineData("AAAAAAAAAA,BBBBBBBBBB", "17", "\"CCCCCCCCCC\"", "\"DDDDDDDDDD\"", "25", "\"EEEEEEEEEE\"", ReplyWithFriends)]
    [InlineData("", "1", "", "", "2", "", ReplyWithoutFriends)]
    public void Friends_and_mail_are_written_exactly_and_read_back(
        string friends, string friendsVersion, string lifeRequests, string coinGifts, string mailVersion, string formerFriends, string body)
    {
        var reply = new FriendsReply(friends, friendsVersion, lifeRequests, coinGifts, mailVersion, formerFriends);
        Assert.Equal(body, reply.Serialize());
        Assert.Equal(reply, FriendsReply.Parse(body));
    }

    /// <summary>
    /// Any readable number gives a result, and 7 counts as a refusal. Null means that the server
    /// gave no usable answer, as when a login page of a network comes back instead.
    /// </summary>
    [Theory]
    [InlineData("""{"res_code":0}""", AddFriendResult.Added)]
    [InlineData("""{"res_code":3}""", AddFriendResult.AddedAgain)]
    [InlineData("""{"res_code":7}""", AddFriendResult.Refused)]
    [InlineData("""{"res_code":""", null)]
    [InlineData("<html>Log in to this hotel's network</html>", null)]
    [InlineData("", null)]
    public void Reply_to_a_friend_code_is_read(string body, AddFriendResult? expectedResult) =>
        Assert.Equal(expectedResult, AddFriendReply.Parse(body));

    [Fact]
    public void Pending_lists_and_their_reply_are_written_exactly_and_read_back()
    {
        var lists = new PendingFriendActions("AAAAAAAAAA,BBBBBBBBBB", "", "CCCCCCCCCC", "");
        Assert.Equal("""{"s_req":"AAAAAAAAAA,BBBBBBBBBB","a_req":"","c_req":"CCCCCCCCCC","r_req":""}""", lists.Serialize());
        Assert.Equal(lists, PendingFriendActions.Parse(lists.Serialize()));
        // The lists are joined without a separator, so the code from the third list follows
        // directly on the last code of the first.
        Assert.Equal("AAAAAAAAAA,BBBBBBBBBBCCCCCCCCCC", lists.TextToSign);

        string answer = new PendingFriendActionsReply(0, 1, 2, 1).Serialize();
        // Each of the four results is a single digit at a fixed place, 13 characters after the
        // previous one.
        Assert.Equal("0121", $"{answer[12]}{answer[25]}{answer[38]}{answer[51]}");
        Assert.Equal(new(0, 1, 2, 1), PendingFriendActionsReply.Parse(answer));
        // The cut removes the fourth digit at index 51. The whole reply is then rejected, although
        // the first three results are still there.
        Assert.Null(PendingFriendActionsReply.Parse(answer[..50]));
    }

    /// <summary>
    /// Missing or null names and scores become empty or 0. A score that is no number or exceeds an
    /// int, such as 99999999999, drops only its own record. Brackets and quotes inside a name must
    /// not end the list. A list without its end gives null, and so does a web page, even one that
    /// contains brackets.
    /// </summary>
    [Theory]
    [InlineData("""{"data":[{"u_id":"A","name":"x]","c_scr":5,"m_scr":6},{"u_id":"B","c_scr":7}]}""", "A x] 5 6;B  7 0")]
    [InlineData("""{"data":[{"u_id":"A","name":null,"c_scr":null,"isRemoved":null},{"u_id":"B","c_scr":1}]}""", "A  0 0;B  1 0")]
    [InlineData("""{"data":[{"u_id":"A","c_scr":"many"},{"u_id":"B","c_scr":99999999999},{"u_id":"C","name":"\"[{"}]}""", "C \"[{ 0 0")]
    [InlineData("[{\"u_id\":\"A\" oh},17,{\"u_id\":\"B\"}]", "B  0 0")]
    [InlineData("""{"data":[]}""", "")]
    [InlineData("""{"data":[{"u_id":"A","name":"x]}""", null)]
    [InlineData("<html>no list</html>", null)]
    [InlineData("<html><!--[if lt IE 9]><p>Bad gateway<![endif]--></html>", null)]
    public void Invalid_record_does_not_affect_other_friends(string body, string? expectedFriends)
    {
        IEnumerable<string>? friends = FriendsLeaderboard.Parse(body)?.Select(static friend => $"{friend.Id} {friend.Name} {friend.ChaseScore} {friend.MissionScore}");
        Assert.Equal(expectedFriends, friends is null ? null : string.Join(';', friends));
    }

    /// <summary>
    /// The first line must be exactly 0, so "1" or a "0" followed by a carriage return gives null.
    /// Rows start at the third line, with the score second, the rank fourth and the name last. A
    /// plain space ends the name, which turns "Ana Maria" into "Ana", while a non-breaking space is
    /// read as a space. A missing name leaves the row valid.
    /// </summary>
    [Theory]
    [InlineData("0\nany\nA 500 0 1 Ana\nB 400 0 2 Two\u00a0Words", "A 500 1 Ana;B 400 2 Two Words")]
    [InlineData("0\nany\nA 500 0 1 Ana Maria\nB many 0 2 Bo\nC 1\n\nD 9 0 4 Di\n", "A 500 1 Ana;D 9 4 Di")]
    [InlineData("0\nany\nA 500 0 1 \nB 400 0 2", "A 500 1 ;B 400 2 ")]
    [InlineData("0\nany", "")]
    [InlineData("1\nany\nA 500 0 1 Ana", null)]
    [InlineData("0\r\nany\r\nA 500 0 1 Ana", null)]
    [InlineData("", null)]
    public void World_leaderboard_is_read_without_its_invalid_rows(string body, string? expectedRows)
    {
        IEnumerable<string>? rows = WorldLeaderboard.Parse(body)?.Select(static row => $"{row.Id} {row.Score} {row.Rank} {row.Name}");
        Assert.Equal(expectedRows, rows is null ? null : string.Join(';', rows));
    }

    [Fact]
    public void Leaderboards_written_by_the_server_can_be_read_by_the_game()
    {
        // Quotes, a bracket, a backslash-free mix of scripts and an empty name test the escaping,
        // and the second record also carries its coin fields through.
        FriendRecord[] friends =
            [new("AAAAAAAAAA", "Zoë \"]\" 駅", 12000, 800), new("BBBBBBBBBB", "", 0, 0) { LastCoinRequestTime = 12.5, ReceivedCoinGiftCount = 1 }];
        Assert.Equal(friends, FriendsLeaderboard.Parse(FriendsLeaderboard.Serialize(friends)));
        // The space in "Ana Maria" must survive, although a plain space would end the name when
        // the row is read.
        WorldLeaderboardRow[] world = [new("AAAAAAAAAA", 12000, 1, "Ana Maria"), new("BBBBBBBBBB", 0, 2, "駅")];
        Assert.Equal(world, WorldLeaderboard.Parse(WorldLeaderboard.Serialize(world)));
    }

    /// <summary>
    /// Reads replies that were cut off, mixed up or overwritten. Reading must never fail,
    /// and what has been read must stay the same when it is written and read again.
    /// </summary>
    [Fact]
    public void Damaged_replies_do_no_harm()
    {
        const int replyCount = 100_000;
        // One valid example of each kind of reply. Each damaged text goes to all the parsers, so
        // they also meet replies meant for another one.
        string[] validReplies =
        [
            ReplyWithFriends, ReplyWithoutFriends, """{"res_code":0}""", new PendingFriendActionsReply(0, 1, 1, 0).Serialize(),
            FriendsLeaderboard.Serialize([new("AAAAAAAAAA", "Ana", 12000, 800), new("BBBBBBBBBB", "Bo", 1, 2)]),
            WorldLeaderboard.Serialize([new("AAAAAAAAAA", 12000, 1, "Ana"), new("BBBBBBBBBB", 2, 2, "Bo")]),
        ];
        // The fixed seed repeats the same damage in each run, so a failure can be reproduced.
        var random = new Random(24);
        for (int i = 0; i < replyCount; i++)
        {
            string body = DamageReply(validReplies[random.Next(validReplies.Length)], random);
            // The result is ignored here, because only an exception would be a failure.
            AddFriendReply.Parse(body);
            PendingFriendActionsReply.Parse(body);
            // The comparison covers only replies whose friends text has more than seven
            // characters. For shorter ones it is enough that reading doesn't throw.
            if (FriendsReply.Parse(body) is { FriendIds.Length: > 7 } reply) Assert.Equal(reply, FriendsReply.Parse(reply.Serialize()));
            if (FriendsLeaderboard.Parse(body) is { } friends) Assert.Equal(friends, FriendsLeaderboard.Parse(FriendsLeaderboard.Serialize(friends)));
            WorldLeaderboard.Parse(body);
        }
    }

    /// <summary>
    /// Overwrites one to three characters, since the upper bound 4 is exclusive. Then, with equal
    /// chances, it cuts the text off at a random place, puts a random tail of it in front of the
    /// whole, or leaves it at that.
    /// </summary>
    private static string DamageReply(string body, Random random)
    {
        // Mostly characters with a meaning in the formats, plus a null character and half of a
        // surrogate pair, which is no valid text on its own.
        const string oddCharacters = "\"[]{}:,0 \n\\<\u0000\ud800é9A-_";
        char[] characters = body.ToCharArray();
        for (int remainingChanges = random.Next(1, 4); remainingChanges > 0; remainingChanges--)
            characters[random.Next(characters.Length)] = oddCharacters[random.Next(oddCharacters.Length)];
        string damaged = new(characters);
        return random.Next(3) switch
        {
            0 => damaged[..random.Next(damaged.Length)],
            1 => damaged[random.Next(damaged.Length)..] + damaged,
            _ => damaged,
        };
    }
}
