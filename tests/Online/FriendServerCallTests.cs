/*
 * Runs the online part of the game against simulated replies and checks which calls go out, in
 * which order, and what the game keeps. Replies maps the name of a call to its answer, and
 * ServerCalls lists the calls made. Friend calls have numbers: "1" adds a friend, "2" posts the
 * outbox, "3" gets the list and the mail, "4" the friends' leaderboard. "score" and "world" are
 * followed by 0 for chase or 1 for missions. Replies take effect while StepFrames runs, and
 * KillAndStart shows what was stored. One test uses a real local socket to control the order of
 * replies.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Engine;
using Game;
using Wire;
using static Game.RequestStatus;

namespace Tests.Online;

public sealed class FriendServerCallTests : FriendsGame
{
    /// <summary>
    /// The status is read anew at each use, so a test can compare it before and after stepping
    /// frames.
    /// </summary>
    private static (RequestStatus Chase, RequestStatus Missions, RequestStatus Friends, RequestStatus List) CallStatus =>
        (Online.ServerRequests.GetStatus(ServerRequestKind.ChaseLeaderboard), Online.ServerRequests.GetStatus(ServerRequestKind.MissionLeaderboard),
            Online.ServerRequests.GetStatus(ServerRequestKind.FriendsLeaderboard), Online.ServerRequests.GetStatus(ServerRequestKind.FriendsList));

    /// <summary>
    /// The children include inactive rows, so a test that wants the visible ones must filter them.
    /// </summary>
    private static IReadOnlyList<SceneObject> FriendListRows => Screens.FriendListDialog.Object.GetWidget("FL_BackGround/Scroll View/Content").Children;

    [Fact]
    public void Scores_are_sent_to_a_new_server_before_friends_are_requested()
    {
        UseNewServer();
        Replies["score 0"] = Replies["score 1"] = "";
        Replies["world 0"] = Replies["world 1"] = WorldLeaderboard.Serialize([new(Ana, 10, 1, "Ana")]);
        Replies["3"] = CreateFriendsReply(Ana, "1");
        Replies["4"] = CreateLeaderboard(Ana, Me);
        Profile.Records.AddChaseScore(300);
        Profile.Records.AddMissionScore(40);

        Online.FriendsClient.RequestFriendsAndMail("");
        // Both friend requests count as busy from the start, though their calls come last, after
        // the scores and the world leaderboards.
        Assert.Equal((Done, Done, Busy, Busy), CallStatus);
        StepFrames(5);
        Assert.Equal(["score 0", "score 1", "world 0", "world 1", "3", "4"], ServerCalls);
        Assert.Equal((Done, Done, Done, Done), CallStatus);
        Assert.Equal([Ana, Me], Online.Friends.ByChaseScore.Select(static f => f.Id));
        // The 40 is the player's own record, set above, and not a score from the friends'
        // leaderboard.
        Assert.Equal("40", Online.Friends.ByMissionScore.Single(static f => f.Id == Me).Score);
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, true)]
    [InlineData(true, false)]
    public void Waiting_for_friends_always_ends(bool isPlayerKnown, bool hasNetwork)
    {
        // A new server would first need the scores. No reply is set for them either, so this case
        // checks that a failure there also ends the wait for friends.
        if (!isPlayerKnown) UseNewServer();
        Web.RequestHandler? simulatedNetwork = Web.NetworkOverride;
        if (!hasNetwork)
        {
            Web.NetworkOverride = null;
            Server.RemoveCurrent();
        }
        Online.FriendsClient.RequestFriendsAndMail(""); // the connection is lost
        StepFrames(5);
        Assert.Equal((Failed, Failed), (CallStatus.Friends, CallStatus.List));
        Web.NetworkOverride = simulatedNetwork;

        Online.ServerRequests.MarkPlayerKnownToServer();
        Replies["3"] = CreateFriendsReply("", "1");
        Online.Friends.ReceiveFriendsList(FriendsReply.Parse(Replies["3"])!); // the next reply is the same, so that the leaderboard isn't requested
        Online.FriendsClient.RequestFriendsAndMail("");
        StepFrames(5);
        // The list has arrived, but call "4" was not made, so the leaderboard keeps the failure of
        // the first attempt. It must not stay busy.
        Assert.Equal((Failed, Done), (CallStatus.Friends, CallStatus.List));
    }

    /// <summary>
    /// The limit is exclusive: after exactly 60 seconds a call is still refused. Suspending the
    /// limit allows it after one second.
    /// </summary>
    [Theory]
    [InlineData(59.9, false, false)]
    [InlineData(60, false, false)]
    [InlineData(60.1, false, true)]
    [InlineData(1, true, true)]
    public void Calls_of_the_same_kind_are_at_least_a_minute_apart(double seconds, bool isForced, bool isExpected)
    {
        Assert.True(Online.ServerRequests.CanSendRequest(ServerRequestKind.FriendsLeaderboard));
        Online.ServerRequests.RecordSuccess(ServerRequestKind.FriendsLeaderboard);
        if (isForced) Online.ServerRequests.SuspendRateLimit(ServerRequestKind.FriendsLeaderboard);
        SystemTime.Now += TimeSpan.FromSeconds(seconds);
        Assert.Equal(isExpected, Online.ServerRequests.CanSendRequest(ServerRequestKind.FriendsLeaderboard));
    }

    [Fact]
    public void First_score_of_the_player_appears_on_the_leaderboard_at_once()
    {
        (int AddedPoints, string[] LeaderboardIds)[] replies = [(0, []), (50, [Me]), (40, [Ana])];
        // Round one has no points and gets an empty leaderboard. Round two brings the first 50
        // points and must fetch the leaderboard again, although the last request has only just
        // succeeded. The leaderboard of round three, with Ana alone, must not replace the one that
        // shows the player.
        foreach ((int addedPoints, string[] leaderboardIds) in replies)
        {
            Replies["world 1"] = WorldLeaderboard.Serialize(leaderboardIds.Select(static id => new WorldLeaderboardRow(id, 50, 1, "Name")));
            Profile.Records.AddMissionScore(addedPoints);
            Online.Leaderboards.RequestGlobalPlayers(RunMode.Mission, "");
            StepFrames(5);
        }
        Assert.Equal([Me], Online.Leaderboards.Missions.GlobalPlayers.Select(static row => row.Id));
    }

    [Fact]
    public void Leaderboards_are_requested_after_the_score_was_sent()
    {
        Replies["3"] = CreateFriendsReply(Ana, "1");
        Replies["4"] = CreateLeaderboard(Ana, Me);
        Online.FriendsClient.RequestFriendsAndMail("");
        StepFrames(5);
        Assert.True(Online.Friends.HaveFriendsChangedSinceLastCall());
        // More than a minute must pass, or the friends' leaderboard would not be requested a
        // second time.
        SystemTime.Now += TimeSpan.FromSeconds(61);
        ServerCalls.Clear();

        Replies["score 1"] = "";
        Replies["world 1"] = WorldLeaderboard.Serialize([new(Me, 50, 1, "Name")]);
        Online.ReportScoreAndRequestLeaderboards(RunMode.Mission, "");
        // Only the score goes out at once. The leaderboards wait for its reply, as they could
        // otherwise show the old score.
        Assert.Equal(["score 1"], ServerCalls);
        StepFrames(5);
        Assert.Equal(["score 1", "world 1", "4"], ServerCalls);
    }

    [Fact]
    public void Clock_set_back_delays_no_call_for_more_than_a_minute()
    {
        Online.ServerRequests.RecordSuccess(ServerRequestKind.Mail);
        // The last success now lies two years in the future. Waiting until the clock is a minute
        // past it would block mail for two years, so the wait has to start again from the new
        // time.
        SystemTime.Now = SystemTime.Now.AddYears(-2);
        Assert.False(Online.ServerRequests.CanSendRequest(ServerRequestKind.Mail));
        SystemTime.Now += TimeSpan.FromSeconds(61);
        Assert.True(Online.ServerRequests.CanSendRequest(ServerRequestKind.Mail));
    }

    [Fact]
    public void New_friends_are_rewarded_once_even_if_their_leaderboard_fails()
    {
        // Ana is listed twice but pays 100 coins once, and Bo pays nothing as a former friend. No
        // reply is set for call "4", so the leaderboard fails.
        Replies["3"] = CreateFriendsReply($"{Ana},{Ana},{Bo}", "1", formerFriendIds: $"\"{Bo}\"");
        Online.FriendsClient.RequestFriendsAndMail("");
        StepFrames(5);
        Assert.Equal((100, "+1 friend joined, you get 100 coins"), (Wallet.GetAmount(Currency.Coin), ToastText));
        Assert.Equal([Ana], Online.Mail.NewFriendIds);

        KillAndStart();
        // Ana is missing from this leaderboard, so only the stored list of friends can show that
        // she was already rewarded.
        Online.Friends.ReadLeaderboard(CreateLeaderboard(Me, Di)); // an old leaderboard, without both friends
        Online.FriendsClient.RequestFriendsAndMail("");
        StepFrames(5);
        Assert.Equal(100, Wallet.GetAmount(Currency.Coin));

        Replies["4"] = CreateLeaderboard(Ana, Bo, Me);
        Online.FriendsClient.RequestFriendScores(Online.Friends.FriendIds, "");
        StepFrames(2);
        // Cy and Di are new, which adds 200 to the 100 coins. Di was on the old leaderboard, but
        // that has been replaced by one without Di.
        Replies["3"] = CreateFriendsReply($"{Ana},{Bo},{Cy},{Di}", "2");
        Online.FriendsClient.RequestFriendsAndMail("");
        StepFrames(5);
        Assert.Equal((300, "2 friends joined, you get 200 coins"), (Wallet.GetAmount(Currency.Coin), ToastText));
    }

    [Fact]
    public void Friends_list_is_received_unless_a_later_request_was_answered_first()
    {
        // Port 0 lets the system choose a free port, which LocalEndpoint then reports.
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        Web.NetworkOverride = null;
        Server.SetCurrent($"http://{server.LocalEndpoint}", "https://town", isLocal: true);
        using TcpClient first = SendRequest(), second = SendRequest(), third = SendRequest();

        SendReply(first, CreateFriendsReply(Ana, "1"), expectedFriendCount: 1);
        Assert.Equal([Ana], Online.Friends.FriendIds);
        SendReply(third, CreateFriendsReply($"{Ana},{Bo}", "3"), expectedFriendCount: 2);
        // The second reply comes after the third and must be ignored, so two friends are still
        // expected.
        SendReply(second, CreateFriendsReply(Ana, "2"), expectedFriendCount: 2);
        Assert.Equal([Ana, Bo], Online.Friends.FriendIds);

        // Accepting blocks until the game connects, so the three requests are open together and in
        // a known order.
        TcpClient SendRequest()
        {
            Online.FriendsClient.RequestFriendsAndMail("");
            TcpClient request = server.AcceptTcpClient();
            request.GetStream().ReadByte(); // before, the client could still send the request over another connection
            return request;
        }

        // Waits for half a second, or up to ten seconds on a busy machine.
        static void SendReply(TcpClient request, string text, int expectedFriendCount)
        {
            // Content-Length is counted in characters but the body is written as UTF-8 bytes, so
            // the text must be plain ASCII.
            request.GetStream().Write(Encoding.UTF8.GetBytes($"HTTP/1.1 200 OK\r\nContent-Length: {text.Length}\r\n\r\n{text}"));
            // At least 100 rounds of 5 ms are run even if the count is already right. The outdated
            // reply needs this, because its expected count of 2 holds from the start and a shorter
            // wait could miss a wrong change.
            for (int i = 0; i < 2000 && (i < 100 || Online.Friends.FriendIds.Count != expectedFriendCount); i++, Thread.Sleep(5)) StepFrames();
        }
    }

    [Fact]
    public void Changes_in_an_open_list_of_friends_are_sent_at_the_next_start()
    {
        Online.Outbox.AddCoinRequest(Ana);
        // The request must be stored before the game is killed, since the restarted game can only
        // find it there.
        Online.Outbox.Save();
        KillAndStart();
        Replies["3"] = CreateFriendsReply(Ana, "1");
        Online.FriendsClient.RequestFriendsAndMail("");
        StepFrames(5);
        Assert.Contains("2", ServerCalls);

        // Later replies cause no such call, because the player may have the mailbox open.
        Replies["2"] = new PendingFriendActionsReply(0, 1, 1, 1).Serialize();
        // The reply set above reports the request for coins as processed and the other three lists
        // as empty, which clears the outbox before the second half.
        Online.FriendsClient.PostOutbox("");
        StepFrames(5);
        ServerCalls.Clear();
        Online.Outbox.AddGiftClaim(Ana);
        Online.FriendsClient.RequestFriendsAndMail("");
        StepFrames(5);
        Assert.Equal(["3"], ServerCalls);
    }

    [Fact]
    public void Answered_request_for_coins_does_not_return_with_an_older_reply()
    {
        Replies["2"] = new PendingFriendActionsReply(1, 0, 1, 1).Serialize();
        // This reply still names Ana as asking for coins, as if the server had written it before
        // the gift reached it.
        Replies["3"] = new FriendsReply(Ana, "1", FriendsReply.QuoteIds([Ana]), "", "1", "").Serialize();
        Replies["4"] = CreateLeaderboard(Ana, Me);
        Online.Outbox.AddCoinGift(Ana);
        Online.FriendsClient.RequestFriendsAndMail("");
        // Both calls are started before a frame runs, so the list is requested while the gift is
        // still unanswered. Once the gift is confirmed it leaves the outbox, and the older list
        // must not bring Ana's request back.
        Online.FriendsClient.PostOutbox("");
        StepFrames(5);
        Online.Mail.UpdateMailBoxLists();
        Assert.Empty(Online.Outbox.GiftReceiverIds);
        Assert.Empty(Online.Mail.CoinRequesters);
    }

    [Fact]
    public void Gift_stays_on_the_server_while_the_disk_is_full()
    {
        // A folder with the name of the file to be written makes saving fail.
        string blockingFolder = Directory.CreateDirectory(Path.Combine(PlayerFiles.FolderPath, "preferences.json.new")).FullName; // simulates a full disk
        Online.Outbox.AddGiftClaim(Ana);
        Online.FriendsClient.PostOutbox("");
        StepFrames();
        // If the outbox can't be saved, nothing may be posted. Otherwise the server could hand
        // over a gift that the game then fails to store.
        Assert.Empty(ServerCalls);
        LoggedErrors.Clear();

        Directory.Delete(blockingFolder);
        Online.FriendsClient.PostOutbox("");
        StepFrames();
        Assert.Equal(["2"], ServerCalls);
    }

    [Fact]
    public void Player_without_lives_asks_only_the_selected_friends()
    {
        // The list of friends is loaded too, because its rows are checked at the end for the time
        // of the request.
        Screens.LoadPanel<FriendListDialog>("FriendListCanvas");
        Online.Friends.ReadLeaderboard(CreateLeaderboard(Ana, Bo, Me));
        SceneObject dialog = Panel.Load("CanvasPrefabs/AskFriendsCanvas");
        dialog.Get<AskFriendsDialog>()!.OpenWithAllFriends();
        StepFrames();
        // All friends start out selected, and the last toggle is Ana's. The tap deselects her and
        // leaves Bo.
        TapWidget(dialog.FindAllInChildren<Toggle>().Last().Object);
        dialog.Get<AskFriendsDialog>()!.AskSelectedFriends();
        Assert.Equal([Bo], Online.Outbox.AskedFriendIds);
        Assert.Equal(["Name B"], FriendListRows
            .Where(static row => row.GetWidget("AskTime").IsActive).Select(static row => row.GetWidget<Text>("Name").Value));
    }

    [Fact]
    public void Removed_friend_is_the_one_in_the_question_even_if_the_list_has_changed()
    {
        Screens.LoadPanel<FriendListDialog>("FriendListCanvas");
        Online.Friends.ReadLeaderboard(CreateLeaderboard(Ana, Bo, Me));
        FriendListDialog list = Screens.FriendListDialog;
        list.Show();
        StepFrames();
        list.EnterRemoveMode();
        StepFrames();
        TapWidget(FriendListRows.Single(static row => row.GetWidget<Text>("Name").Value == "Name B"));
        Assert.EndsWith("NAME B", list.Object.GetWidget<Text>("SureToRemove/Who").Value);
        // Two more friends change the rows while the question is open. The removal must follow the
        // friend named in it and not the position of the tapped row.
        Online.Friends.ReadLeaderboard(CreateLeaderboard(Ana, Bo, Di, Cy, Me));
        StepFrames();
        list.ConfirmRemoval();
        Assert.Equal([Bo], Online.Outbox.RemovedFriendIds);
        StepFrames();
        // Bo disappears from the list at once, before any reply to the removal, and the player
        // isn't listed.
        Assert.Equal(["Name C", "Name D", "Name A"],
            FriendListRows.Where(static row => row.IsActive).Select(static row => row.GetWidget<Text>("Name").Value));
    }

    [Theory]
    [InlineData("{\"res_code\":0}", "", true)]
    [InlineData("{\"res_code\":1}", "This friend is on your list already", false)]
    [InlineData("{\"res_code\":3}", "This friend has joined before", true)]
    [InlineData("{\"res_code\":5}", "Please check the code", false)]
    [InlineData("<html>", "CONNECTION FAILED", false)]
    [InlineData(null, "CONNECTION FAILED", false)]
    public void Result_of_entering_a_friend_code_is_shown(string? reply, string expectedToast, bool asksForFriends)
    {
        // Without an entry in Replies the call gets no answer, which must look the same to the
        // player as an unreadable one.
        if (reply is not null) Replies["1"] = reply;
        Online.FriendsClient.AddFriend(Ana, "");
        StepFrames(2);
        // The list is requested again only for the codes 0 and 3, the cases in which a friend was
        // added.
        Assert.Equal((expectedToast, asksForFriends), (ToastText, ServerCalls.Contains("3")));
    }

    // The numbers are seconds since June 2017. The player can ask each friend again after a day.
    [Fact]
    public void Times_of_an_older_version_at_which_friends_were_asked_are_kept()
    {
        // On the stored scale this moment is 172800, two days after zero. Ana was asked 100
        // seconds ago and Bo two days ago. Cy's time lies in the future and is too large for a
        // 32-bit integer, and Di's can't be read.
        SystemTime.Now = new(2017, 6, 22, 0, 0, 0, TimeSpan.Zero);
        string storedTimes = $"{Ana},172700~{Bo},0~{Cy},9000000000~{Di},never~";
        SaveData.Set(ScreenConstants.CoinRequestTimesByFriendKey, storedTimes);
        Online.Mail.LoadCoinRequestTimes();
        Assert.Equal([true, false, true, false], ((string[])[Ana, Bo, Cy, Di]).Select(Online.Mail.HasRecentlyAskedForCoins));

        Online.Mail.AskForCoins(Me);
        // Saving drops Di's unreadable entry. The check above has left the times of Bo and Cy as
        // they were.
        Assert.Equal($"{Ana},172700~{Bo},0~{Cy},9000000000~{Me},172800~", SaveData.Get(ScreenConstants.CoinRequestTimesByFriendKey, ""));
        // Reading the seconds also tidies the stored times, as the next line shows. Bo's entry is
        // over a day old and is removed. Cy's future time is set to now, giving 0 seconds, so a
        // wrong clock can't block a request for longer than a day.
        Assert.Equal([100, null, 0, null], ((string[])[Ana, Bo, Cy, Di]).Select(Online.Mail.GetSecondsSinceCoinRequest));
        Assert.Equal($"{Ana},172700~{Cy},172800~{Me},172800~", SaveData.Get(ScreenConstants.CoinRequestTimesByFriendKey, ""));
    }

    [Fact]
    public void Last_leaderboards_are_available_without_a_network()
    {
        Replies["world 0"] = WorldLeaderboard.Serialize([new(Ana, 10, 1, "Ana"), new(Bo, 5, 2, "Bo")]);
        Replies["3"] = CreateFriendsReply(Ana, "1");
        Replies["4"] = CreateLeaderboard(Ana, Me);
        Online.Leaderboards.RequestGlobalPlayers(RunMode.Chase, "");
        Online.FriendsClient.RequestFriendsAndMail("");
        StepFrames(5);
        // These replies look like the login page of a public network. They arrive as successful
        // answers but must not overwrite the stored leaderboards.
        foreach (string call in (string[])["world 0", "4"]) Replies[call] = "<html>Please log in</html>";
        // Two minutes are beyond the limit of one call a minute, so the requests really go out and
        // receive the bad replies.
        SystemTime.Now += TimeSpan.FromMinutes(2);
        Online.Leaderboards.RequestGlobalPlayers(RunMode.Chase, "");
        Online.FriendsClient.RequestFriendScores([Ana], "");
        StepFrames(5);
        SaveData.Save();

        KillAndStart();
        Online.Leaderboards.ReadStoredLeaderboards();
        Assert.Equal([Ana, Bo], Online.Leaderboards.Chase.GlobalPlayers.Select(static row => row.Id));
        // The order is reversed before comparing, so Ana ranks above the player.
        Assert.Equal([Me, Ana], Online.Friends.ByMissionScore.Select(static friend => friend.Id).Reverse());
    }
}
