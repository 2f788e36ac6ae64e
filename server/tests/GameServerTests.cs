/*
 * Runs a real GameServer for each test and drives it mostly with the game's own client code: web
 * requests through Web, race rooms through RaceRoomClient. InitializeAsync starts the server on a
 * port that the system chooses and makes it the client's current server; DisposeAsync stops it and
 * deletes its folder. The current server and Server.PlayerId are static, so PostForm and
 * ConnectToRooms set the player before they send anything. Replies arrive later, so the tests wait
 * with the helpers of Waiting before they compare.
 */
using System.Net;
using Engine;
using Serve;
using Wire;
using static ServerTests.Waiting;

namespace ServerTests;

/// <summary>Tests the game's network code against a running server.</summary>
public sealed class GameServerTests : IAsyncLifetime
{
    /// <summary>
    /// Both IDs have ten characters. The first three serve as player names in some tests, which is
    /// where "AAA" and "BBB" come from.
    /// </summary>
    private const string Ana = "AAAAAAAAAA", Ben = "BBBBBBBBBB";

    /// <summary>
    /// The value 3 for "C0" is what Ben's filter "C0=3" looks for when he joins a random room.
    /// </summary>
    private static readonly Dictionary<string, Value> roomProperties = new() { ["C0"] = 3, ["C1"] = 0, ["C4"] = 2, ["mt"] = 0.0, ["dis"] = 0 };

    private static readonly string[] languages = ["en", "es", "pt", "fr", "de", "ja"];

    /// <summary>
    /// Holds the server's data and, in the subfolder "player", the client's files. Each test gets
    /// its own folder, because xUnit creates a new instance of the class for each test.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory("pelloran-server-").FullName;
    /// <summary>
    /// Set by InitializeAsync before a test begins. The certificate test puts a second server here,
    /// so that DisposeAsync stops that one.
    /// </summary>
    private GameServer server = null!;

    public async Task InitializeAsync()
    {
        Engine.PlayerFiles.FolderPath = Path.Combine(folder, "player");
        Frame.ResetEngine();
        server = await GameServer.Start(new() { DataFolder = folder, Port = 0 });
        // The address can be built only now, because port and fingerprint are known once the
        // server runs. The fingerprint stands where a URL has its user name, and tells the client
        // which certificate to accept.
        Server.SetCurrent(ServerAddress.Parse($"https://{server.CertificateFingerprint}@localhost:{server.Port}")!);
    }

    /// <summary>
    /// The folder goes last, because files that the server still has open can't be deleted on every
    /// system.
    /// </summary>
    public async Task DisposeAsync()
    {
        Frame.ResetEngine();
        // A test may have stopped the server already, as the certificate test does when no new one
        // can start, so a second DisposeAsync has to be harmless.
        await server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Two_players_become_friends_and_appear_on_the_leaderboards()
    {
        foreach ((string player, int score) in new[] { (Ana, 120), (Ben, 300) })
        {
            // The signature covers the player and then game type and score without a separator:
            // "0120" for Ana's 120 points. It has to agree with the form fields.
            WebReply scoreReply = PostForm(
                ServerPaths.ScoreRequests, player, ("method", "1"), ("uid", player), ("gametype", "0"), ("score", $"{score}"), ("name", player[..3]),
                CreateSignature(player, $"0{score}"));
            Assert.True(scoreReply.IsSuccess);
        }
        WebReply friendReply = PostForm(ServerPaths.FriendsRequests, Ana, ("m", "1"), ("u_id", Ana), ("f_id", Ben), CreateSignature(Ana, Ben));
        Assert.Equal(AddFriendResult.Added, AddFriendReply.Parse(friendReply.Text));
        // Ana sent the request, but Ben asks for his friends here, so this proves that one request
        // makes both players friends.
        Assert.Equal(Ana,
            FriendsReply.Parse(PostForm(ServerPaths.FriendsRequests, Ben, ("m", "3"), ("u_id", Ben), ("lft", ""), ("lmt", "")).Text)!.FriendIds);
        WebReply leaderboardReply = PostForm(ServerPaths.ScoreRequests, Ana, ("method", "2"), ("uid", Ana), ("gametype", "0"));
        Assert.Equal([new(Ben, 300, 1, "BBB"), new(Ana, 120, 2, "AAA")], WorldLeaderboard.Parse(leaderboardReply.Text)!);

        // The same request was accepted above with a real signature, so only the wrong "check"
        // value can make it fail.
        Assert.False(PostForm(ServerPaths.FriendsRequests, Ana, ("m", "1"), ("u_id", Ana), ("f_id", Ben), ("check", "1")).IsSuccess);
        Assert.Contains("BBB wants to race you", WaitForReply(Web.Get(Server.Address + ServerPaths.ShortInvitationLinkPrefix + Ben)).Text);
        // The comparison ends before the value of "offer_avatars", because that value changes with
        // the current week.
        Assert.StartsWith("""{"back_method":1,"mp_room_prob":"100~0~0","shop_video_coins":1000,"shop_video_interval":8,"offer_avatars":""",
            WaitForReply(Web.Get(Server.Address + ServerPaths.RemoteSettings)).Text);
    }

    [Fact]
    public void Player_who_is_missing_in_a_restored_backup_gets_the_name_back()
    {
        // This request makes the player known by ID only, as it carries no name. The name then
        // comes with the leaderboard request, which needs no signature.
        PostForm(ServerPaths.FriendsRequests, Ana, ("m", "3"), ("u_id", Ana), ("lft", ""), ("lmt", ""));
        PostForm(ServerPaths.ScoreRequests, Ana, ("method", "2"), ("uid", Ana), ("gametype", "0"), ("score", "120"), ("name", "Ana"));
        Assert.Contains("<title>Ana wants to race you</title>", WaitForReply(Web.Get(Server.Address + ServerPaths.ShortInvitationLinkPrefix + Ana)).Text);
    }

    [Theory]
    [InlineData("{{link}}")]
    [InlineData("{{page}}")]
    public void The_page_behind_a_link_shows_a_name_that_looks_like_a_placeholder(string name)
    {
        // The name must come out unchanged. If the server filled in placeholders one after another
        // in the same text, it would replace the name as well. The signed payload "01" is game
        // type 0 followed by score 1.
        PostForm(
            ServerPaths.ScoreRequests, Ana, ("method", "1"), ("uid", Ana), ("gametype", "0"), ("score", "1"), ("name", name),
            CreateSignature(Ana, "01"));
        Assert.Contains($"<title>{name} wants to race you</title>",
            WaitForReply(Web.Get(Server.Address + ServerPaths.ShortInvitationLinkPrefix + Ana)).Text);
    }

    [Theory]
    [InlineData("players.db")] // the database can't be opened
    [InlineData("")] // the folder can't be created
    public async Task The_server_exits_with_an_error_if_it_cannot_write(string blockedFile)
    {
        string dataFolder = Path.Combine(folder, "barred");
        // A file where the data folder belongs stops the folder from being created, and a folder
        // named players.db stops the database from being opened. Unlike missing write permission,
        // both also work if the tests run as an administrator.
        if (blockedFile == "") await File.WriteAllTextAsync(dataFolder, "");
        else Directory.CreateDirectory(Path.Combine(dataFolder, blockedFile));
        // The failure has to come back as exit code 1; an exception that leaves RunServer would
        // fail the test.
        Assert.Equal(1, await ServerLauncher.RunServer(["--own", "--data", dataFolder], static options => GameServer.Start(options)));
    }

    [Fact]
    public async Task The_server_names_the_option_for_another_port_if_its_port_is_in_use()
    {
        // The server from InitializeAsync still listens on this port, so the second one can't have
        // it.
        IOException exception = await Assert.ThrowsAsync<IOException>(() => GameServer.Start(new() { DataFolder = folder, Port = server.Port }));
        Assert.StartsWith($"port {server.Port} is not available", exception.Message);
        Assert.EndsWith("--port", exception.Message);
    }

    [Fact]
    public void The_server_stores_ratings_and_events_and_provides_the_picture_between_screens()
    {
        Assert.Contains("stars", WaitForReply(Web.Get(Server.Address + ServerPaths.InstallPage)).Text);
        Assert.Contains("Thank you", PostForm(ServerPaths.InstallPage, Ana, ("stars", "4"), ("text", "50% more <b>dogs</b>")).Text);
        // Six stars are out of range. The reply isn't checked here, only that the feedback file
        // has no such line.
        PostForm(ServerPaths.InstallPage, Ana, ("stars", "6"));
        // The text is escaped here in addition to the form's own encoding, so the server has to
        // decode it twice. The percent sign, the "#" and the plus sign would come out wrong if it
        // decoded once too often or too rarely.
        PostForm(
            ServerPaths.FeedbackForm, Ana, ("fdbk", Uri.EscapeDataString("50% #1 + more")), ("versn", "1.0"), ("os", "Linux"), ("model", "X64"),
            ("dID", "17"));
        string feedback = File.ReadAllText(Path.Combine(folder, "feedback.txt"));
        Assert.Contains("4 of 5 stars: 50% more <b>dogs</b>", feedback);
        Assert.DoesNotContain("6 of", feedback);
        Assert.Contains("17: version 1.0, Linux, X64: 50% #1 + more", feedback);

        // An emoji takes two UTF-16 units. 199 letters and its first unit make 200, and half a
        // pair can't be written as UTF-8, so U+FFFD takes its place.
        string longLine = new('x', 199); // the maximum length cuts the emoji after it in half
        Assert.True(PostForm(ServerPaths.AnalyticsEvents, Ana, ("events", $"Buttons ScreenName=Pause\n\nPopup\tName=RateIt\n{longLine}\U0001F600")).IsSuccess);
        // The empty line between the events is dropped, and the tab is removed from "Popup\tName".
        // The first 11 characters of each stored line come from the server and aren't compared.
        Assert.Equal(
            ["Buttons ScreenName=Pause", "PopupName=RateIt", longLine + "\uFFFD"],
            File.ReadLines(Path.Combine(folder, "events.txt")).Select(static line => line[11..]));
        Assert.EndsWith("1", WaitForReply(Web.Get(Server.Address + ServerPaths.AdvertSettings)).Text);

        // A missing picture gives an empty reply and not an error. Once the file exists, the
        // running server sends it as Base64 without a restart: the bytes 1, 2, 3 split into the
        // 6-bit values 0, 16, 8, 3, which are "AQID".
        Assert.Equal("", WaitForReply(Web.Get(Server.Address + ServerPaths.TransitionPicture)).Text);
        File.WriteAllBytes(Path.Combine(folder, "picture.png"), [1, 2, 3]);
        Assert.Equal("AQID", WaitForReply(Web.Get(Server.Address + ServerPaths.TransitionPicture)).Text);
    }

    /// <summary>
    /// One readable copy is enough to start. If both are readable but differ, the first one wins:
    /// with "another" as the spare, the fingerprint stays the same and the spare is overwritten.
    /// </summary>
    [Theory]
    [InlineData("whole", "whole", true)]
    [InlineData("gone", "whole", true)]
    [InlineData("empty", "whole", true)]
    [InlineData("whole", "damaged", true)]
    [InlineData("whole", "another", true)]
    [InlineData("damaged", "damaged", false)]
    [InlineData("gone", "gone", false)] // a new certificate wouldn't match the secrets of its players
    public async Task The_server_keeps_its_certificate_as_long_as_one_copy_is_intact(string firstCopyState, string spareCopyState, bool canStart)
    {
        // The server has to stop before its files are changed, and it must not be running when the
        // next one opens the same data folder.
        await server.DisposeAsync();
        string certificateFile = Path.Combine(folder, "certificate.pfx");
        ChangeCertificateFile(certificateFile, firstCopyState);
        ChangeCertificateFile(certificateFile + ".spare", spareCopyState);
        if (!canStart)
        {
            IOException exception = await Assert.ThrowsAsync<IOException>(() => GameServer.Start(new() { DataFolder = folder, Port = 0 }));
            Assert.Contains(certificateFile, exception.Message);
            return;
        }
        // Read from the stopped server, before the field gets the new one.
        string previousFingerprint = server.CertificateFingerprint;
        server = await GameServer.Start(new() { DataFolder = folder, Port = 0 });
        Assert.Equal(previousFingerprint, server.CertificateFingerprint);
        // Equal files show that the server has also replaced the copy that was gone, empty,
        // damaged or different.
        Assert.Equal(File.ReadAllBytes(certificateFile), File.ReadAllBytes(certificateFile + ".spare"));
    }

    /// <summary>
    /// Loopback addresses and link-local ones such as fe80::1%2 are left out, and "localhost" is
    /// the answer if nothing remains. An IPv6 address gets brackets, and appears only if there is
    /// no IPv4 address to show.
    /// </summary>
    [Theory]
    [InlineData("127.0.0.1 ::1 fe80::1%2", "localhost")]
    [InlineData("127.0.0.1 fd00::2", "[fd00::2]")]
    [InlineData("127.0.0.1 fd00::2 192.168.1.5 10.0.0.7", "192.168.1.5 10.0.0.7")]
    public void Only_addresses_that_other_machines_can_reach_are_shown(string ownAddresses, string shownHosts)
    {
        string[] hosts = [.. ServerLauncher.GetPublicHostNames(ownAddresses.Split(' ').Select(System.Net.IPAddress.Parse))];
        Assert.Equal(shownHosts, string.Join(' ', hosts));
        // Each host must also fit into an address that the game can parse, which is why IPv6 needs
        // the brackets.
        Assert.All(hosts, host => Assert.NotNull(ServerAddress.Parse($"https://{server.CertificateFingerprint}@{host}:{server.Port}")));
    }

    [Fact]
    public async Task Connections_use_HTTP_1()
    {
        // The server creates its certificate itself, so the usual validation would refuse it. The
        // game's own client compares the fingerprint instead.
        using var handler = new HttpClientHandler { ServerCertificateCustomValidationCallback = static (_, _, _, _) => true };
        // The client offers HTTP/2 but accepts lower versions by default, so the version of the
        // reply is the server's choice.
        using var client = new HttpClient(handler) { DefaultRequestVersion = System.Net.HttpVersion.Version20 };
        using HttpResponseMessage response = await client.GetAsync($"https://localhost:{server.Port}{ServerPaths.LatestVersion}");
        Assert.Equal(System.Net.HttpVersion.Version11, response.Version);
    }

    /// <summary>
    /// The cases are a type that isn't a form, a multipart body that ends too early, a player ID
    /// with a null character, and an encoding that .NET no longer supports by default. Each must
    /// give status 400 and not a server error.
    /// </summary>
    [Theory]
    [InlineData("application/json", "{}")]
    [InlineData("multipart/form-data; boundary=x", "--x\r\nnothing")]
    [InlineData("application/x-www-form-urlencoded", "u_id=AAAAA%00AAAA&m=3")]
    [InlineData("application/x-www-form-urlencoded; charset=utf-7", "m=3")]
    public async Task Invalid_forms_are_refused_as_bad_requests(string contentType, string text)
    {
        using var handler = new HttpClientHandler { ServerCertificateCustomValidationCallback = static (_, _, _, _) => true };
        using var client = new HttpClient(handler);
        using var content = new StringContent(text);
        // StringContent has set a plain text type, which is replaced here by the one under test.
        content.Headers.ContentType = System.Net.Http.Headers.MediaTypeHeaderValue.Parse(contentType);
        using HttpResponseMessage response = await client.PostAsync($"https://localhost:{server.Port}{ServerPaths.FriendsRequests}", content);
        Assert.Equal(System.Net.HttpStatusCode.BadRequest, response.StatusCode);
    }

    /// <summary>
    /// The reader's preferences decide: Finnish isn't available, so "pt-BR" with 0.7 wins over "es"
    /// with 0.2 and is served as "pt". Without a match or a header, the page is in English.
    /// </summary>
    [Theory]
    [InlineData("de", "Mehr Spiele")]
    [InlineData("fi, pt-BR;q=0.7, es;q=0.2", "Mais jogos")]
    [InlineData("fi", "More games")]
    [InlineData(null, "More games")]
    public void A_page_is_sent_in_the_readers_language_only(string? acceptedLanguages, string expectedTitle)
    {
        string page = WaitForReply(Web.Get(Server.Address + ServerPaths.MoreGamesPage, replyLanguageCode: acceptedLanguages)).Text;
        Assert.Contains($"<h1>{expectedTitle}</h1>", page);
        // Splitting gives one part more than there are headings, so 2 parts mean one heading: the
        // other languages were removed.
        Assert.Equal(2, page.Split("<h1>").Length);
    }

    [Theory]
    [InlineData(ServerPaths.InstallPage, HttpStatusCode.OK)]
    [InlineData(ServerPaths.ShortInvitationLinkPrefix + Ana, HttpStatusCode.NotFound)] // nobody has this friend code
    public async Task Other_programs_can_check_whether_a_page_exists(string path, HttpStatusCode expectedStatus)
    {
        using var handler = new HttpClientHandler { ServerCertificateCustomValidationCallback = static (_, _, _, _) => true };
        using var client = new HttpClient(handler);
        // A HEAD request gets only status and headers, so the status alone has to tell whether the
        // page exists.
        using var request = new HttpRequestMessage(HttpMethod.Head, $"https://localhost:{server.Port}{path}");
        using HttpResponseMessage response = await client.SendAsync(request);
        Assert.Equal(expectedStatus, response.StatusCode);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // the player whose game has started this server has the game already
    public async Task The_install_page_explains_how_to_get_the_game_only_on_a_shared_server(bool isForLocalPlayer)
    {
        // A folder of its own keeps the second server away from the first one's data. It lies
        // inside the test's folder and is deleted with it.
        string localFolder = Path.Combine(folder, "local");
        await using GameServer localServer = await GameServer.Start(new() { DataFolder = localFolder, IsForLocalPlayer = true, Port = 0 });
        // The local server is reached over plain HTTP. The other address belongs to the server
        // from InitializeAsync, which was started without IsForLocalPlayer.
        string address = isForLocalPlayer ? $"http://localhost:{localServer.Port}" : Server.Address!;
        string page = WaitForReply(Web.Get(address + ServerPaths.InstallPage)).Text;
        Assert.Equal(!isForLocalPlayer, page.Contains("--server"));
        Assert.Contains("name=\"stars\"", page);
    }

    [Fact]
    public void Every_page_exists_in_all_languages()
    {
        IEnumerable<string> pages = typeof(GameServer).Assembly.GetManifestResourceNames()
            .Where(static name => name.EndsWith(".html", StringComparison.Ordinal) && name != "frame.html");
        foreach (string page in pages)
        {
            using var reader = new StreamReader(typeof(GameServer).Assembly.GetManifestResourceStream(page)!);
            string text = reader.ReadToEnd();
            // Counts the sections per language. A page may have several, but the number must be
            // the same in all languages: 2 2 2 2 2 1 fails, and the message shows these counts.
            // English comes first, so a page without any section fails too.
            int[] sections = [.. languages.Select(language => text.Split($"<section lang=\"{language}\">").Length - 1)];
            Assert.True(sections[0] > 0 && sections.Distinct().Count() == 1, $"{page}: {string.Join(' ', sections)}");
        }
    }

    [Fact]
    public void Leaderboards_and_achievements_need_no_sign_in()
    {
        var gamePlatform = new ServerGamePlatform(static _ => { }, static () => { });
        for (int i = 1; i <= 9; i++)
        {
            // Gives the IDs "BBBBBBBBBB" to "JJJJJJJJJJ" the scores 100 to 900. The first of them
            // is Ben, who therefore comes last with rank 9. Each answer is awaited before the
            // static player ID changes again.
            Server.PlayerId = new((char)('A' + i), 10);
            WaitForAnswer<bool>(onDone => gamePlatform.ReportScore("board_race_points", i * 100, onDone));
        }
        Server.PlayerId = Ben;
        LeaderboardSection window =
            WaitForAnswer<LeaderboardSection?>(onDone => gamePlatform.LoadScores("board_race_points", onlyRowsAroundPlayer: true, 3, onDone))!;
        Assert.Equal(new(Ben, 9, 100), window.OwnRow);
        // Nobody ranks below Ben, so the three rows around him move up to 7, 8 and 9 instead of
        // being cut off.
        Assert.Equal([7, 8, 9], window.Rows.Select(static row => row.Rank));
        // An ID that the server doesn't know is left out of the answer and doesn't make the
        // request fail.
        var players = WaitForAnswer<IReadOnlyList<(string Id, string Name)>?>(onDone => gamePlatform.LoadPlayerNames([Ben, "nobody"], onDone));
        Assert.Equal(Ben, Assert.Single(players!).Id);

        // There is no callback to wait for, so the next line asks for the list again and again
        // until the achievement is in it.
        gamePlatform.ReportAchievement("ach_throw_50", 100);
        WaitUntil(() => WaitForAnswer<IReadOnlyList<string>?>(gamePlatform.LoadCompletedAchievementIds)!.Contains("ach_throw_50"));
    }

    [Fact]
    public void Requests_with_a_wrong_secret_or_certificate_are_refused()
    {
        (string, string)[] form = [("m", "3"), ("u_id", Ana)];
        Assert.True(PostForm(ServerPaths.FriendsRequests, Ana, form).IsSuccess);

        // With another folder for the player's files and a reset engine, the client no longer has
        // the secret that it used as Ana, so her ID now comes with a different one.
        Engine.PlayerFiles.FolderPath = Path.Combine(folder, "thief");
        // Kept before the reset, because the client has to be pointed at the same server again
        // afterwards.
        string address = Server.Address!;
        Frame.ResetEngine();
        Server.SetCurrent(ServerAddress.Parse(address)!);
        Assert.Contains("doesn't recognize this player", PostForm(ServerPaths.FriendsRequests, Ana, form).ErrorMessage);

        // Plain HTTP to another machine isn't accepted as a server address.
        Assert.Null(ServerAddress.Parse(address.Replace("https", "http").Replace("localhost", "example.org")));
        // An address with another fingerprint can still be parsed; the request fails only when the
        // server's certificate doesn't match it. The reply then has no text, just a message for
        // the player.
        Server.SetCurrent(ServerAddress.Parse(address.Replace(server.CertificateFingerprint, new string('0', 32)))!);
        WebReply reply = PostForm(ServerPaths.FriendsRequests, Ben, form);
        Assert.Equal(("", false), (reply.Text, reply.IsSuccess));
        Assert.Contains("perhaps because the address isn't exactly", reply.ErrorMessage);
    }

    // A proxy on another machine would look for "localhost" on itself. Nothing listens on port 9, so requests through this test's proxy fail.
    [Fact]
    public void The_system_proxy_is_used_for_other_machines_but_never_for_this_one()
    {
        IWebProxy systemProxy = HttpClient.DefaultProxy;
        var proxy = new ProxyRecorder();
        // The default proxy applies to the whole process, so the previous one has to be put back
        // even if an assertion fails.
        HttpClient.DefaultProxy = proxy;
        try
        {
            Assert.True(WaitForReply(Web.Get(Server.Address + ServerPaths.LatestVersion)).IsSuccess);
            // Race rooms have a connection of their own, which must avoid the proxy just as web
            // requests do.
            ConnectToRooms(Ana).Disconnect();
            Assert.Empty(proxy.RequestedHosts);
            Assert.False(WaitForReply(Web.Get("https://far.example/page")).IsSuccess);
            // One request may ask for its proxy more than once, hence the Distinct.
            Assert.Equal(["far.example"], proxy.RequestedHosts.Distinct());
        }
        finally { HttpClient.DefaultProxy = systemProxy; }
    }

    [Fact]
    public void Requests_wait_until_the_server_has_started()
    {
        // Stands for a server that is still starting. The real one is running already, so nothing
        // but this task can hold the requests back.
        var serverStart = new TaskCompletionSource();
        Server.SetCurrent(Server.Address!, serverId: "", isLocal: true, serverStart.Task);
        Server.PlayerId = Ana;
        WebReply reply = Web.Get(Server.Address + ServerPaths.LatestVersion);
        RaceRoomClient roomClient = Server.CreateRaceRoomClient();
        roomClient.Connect();
        // Gives a request that didn't wait enough time to finish, and the next line delivers its
        // result. Without both, the check below could pass by mere haste.
        Thread.Sleep(200);
        MainThread.RunPostedActions();
        Assert.Equal((false, false), (reply.IsDone, roomClient.IsConnected));

        serverStart.SetResult();
        WaitUntil(() => reply.IsSuccess && roomClient.IsConnected);
    }

    [Fact]
    public void Two_games_in_one_room_see_the_same_properties()
    {
        RaceRoomClient ana = ConnectToRooms(Ana), ben = ConnectToRooms(Ben);
        Assert.Equal(Environment.MachineName, ana.ServerRegion);
        Assert.InRange(ana.SharedClockTime, ben.SharedClockTime - 0.1, ben.SharedClockTime + 0.1);

        ana.CreateRoom(2, roomProperties);
        WaitUntil(() => ana.IsInRoom);
        ben.JoinRandomRoom(2, "C0=3");
        // Ben can be in the room before Ana hears of him, and the code below needs him as her
        // second player.
        WaitUntil(() => ben.IsInRoom && ana.Players.Count == 2);
        ana.SetRoomProperties(("st", ana.SharedClockTime + 25), ("SeedNum", 7));
        ben.LocalPlayer.SetProperty("score", 12);
        // Also waits until the sender sees her own change, because the next line compares the
        // complete properties of both sides.
        WaitUntil(() => ana.Players[1].Properties.GetInt("score") == 12
            && ana.RoomProperties.GetInt("SeedNum") == 7 && ben.RoomProperties.GetInt("SeedNum") == 7);
        Assert.Equal(ana.RoomProperties, ben.RoomProperties);

        ana.MakeMaster(ana.Players[1]);
        ana.Disconnect();
        WaitUntil(() => ben.IsLocalPlayerMaster && ben.Players.Count == 1);
        WaitUntil(() => !ana.IsConnected);
    }

    /// <summary>
    /// Allows five attempts: after the fifth failure retryCount is 4, which is out of range.
    /// </summary>
    [Fact]
    public void Both_sides_detect_a_lost_connection()
    {
        // If the machine is too busy for several seconds, the other player's connection counts as lost too, and the test begins again.
        for (int retryCount = 0; !TryBreakOneConnection(); retryCount++) Assert.InRange(retryCount, 0, 3);
    }

    // Breaks the connection of one of two players, and waits until both sides have detected it. Returns false if the other player is disconnected too.
    private bool TryBreakOneConnection()
    {
        string address = Server.Address!;
        using var unreliableProxy = new UnreliableProxy(server.Port);
        // Only Ana's connection runs through the proxy. The direct address is set again before Ben
        // connects, so that breaking hers leaves his alone.
        Server.SetCurrent(ServerAddress.Parse(address.Replace($":{server.Port}", $":{unreliableProxy.Port}"))!);
        RaceRoomClient ana = ConnectToRooms(Ana);
        Server.SetCurrent(ServerAddress.Parse(address)!);
        RaceRoomClient ben = ConnectToRooms(Ben);
        ana.CreateRoom(2, roomProperties);
        WaitUntil(() => ana.IsInRoom);
        ben.JoinRandomRoom(2);
        WaitUntil(() => ben.IsInRoom);

        unreliableProxy.StopForwarding();
        // Ana's side has to notice the loss itself. Ben learns of it from the server, which makes
        // him master and the only player. The wait also ends if he is cut off, and the result is
        // then false.
        WaitUntil(() => !ana.IsConnected && (!ben.IsConnected || ben.IsLocalPlayerMaster && ben.Players.Count == 1));
        return ben.IsConnected;
    }

    /// <summary>
    /// Puts a copy of the certificate into the state named by the test; "whole" leaves it as it is.
    /// The file must exist, since it is read first in every case.
    /// </summary>
    private static void ChangeCertificateFile(string certificateFile, string newState)
    {
        byte[] content = File.ReadAllBytes(certificateFile);
        // Flips one bit in the middle, so the file keeps its length. Only the state "damaged"
        // writes this content.
        content[content.Length / 2] ^= 4;
        if (newState == "gone") File.Delete(certificateFile);
        else if (newState == "another")
            File.WriteAllBytes(certificateFile, ServerCertificate.LoadOrCreate(certificateFile + ".of-another-server", ""));
        else if (newState != "whole") File.WriteAllBytes(certificateFile, newState == "empty" ? [] : content);
    }

    /// <summary>
    /// Connects a new room client as the given player. The player ID and the current server are
    /// static, so both have to be right before the client is created.
    /// </summary>
    private static RaceRoomClient ConnectToRooms(string playerId)
    {
        Server.PlayerId = playerId;
        RaceRoomClient roomClient = Server.CreateRaceRoomClient();
        roomClient.GameVersion = "4.0";
        roomClient.Connect();
        WaitUntil(() => roomClient.IsConnected);
        return roomClient;
    }

    /// <summary>
    /// Sends a form as the given player and waits for the reply. The player is separate from the
    /// IDs in the form, so a test can let the two differ. A field name that occurs twice throws in
    /// ToDictionary.
    /// </summary>
    private static WebReply PostForm(string path, string playerId, params (string Key, string Value)[] formFields)
    {
        Server.PlayerId = playerId;
        return WaitForReply(Web.PostForm(Server.Address + path, formFields.ToDictionary(static pair => pair.Key, static pair => pair.Value)));
    }

    /// <summary>
    /// Turns a callback into a return value. The flag is separate from the value, because null or
    /// false can be a valid answer and would otherwise look like none.
    /// </summary>
    private static T WaitForAnswer<T>(Action<Action<T>> request)
    {
        (bool Done, T? Value) result = default;
        request(value => result = (true, value));
        WaitUntil(() => result.Done);
        return result.Value!;
    }

    private static (string, string) CreateSignature(string playerId, string payload) =>
        ("check", Checksum.CreateSignature(playerId, payload, BuildSettings.RequestSigningKey));

    /// <summary>
    /// Notes each host for which a proxy is requested, and names a proxy that can't be reached.
    /// IsBypassed returns false for every host, so it exempts none from being recorded.
    /// </summary>
    private sealed class ProxyRecorder : IWebProxy
    {
        public List<string> RequestedHosts { get; } = [];
        public ICredentials? Credentials { get; set; }

        public bool IsBypassed(Uri host) => false;

        public Uri GetProxy(Uri destination)
        {
            RequestedHosts.Add(destination.Host);
            return new("http://127.0.0.1:9");
        }
    }
}
