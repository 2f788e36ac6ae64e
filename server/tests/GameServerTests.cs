using System.Diagnostics;
using System.Net;
using Engine;
using Serve;
using Wire;

namespace ServerTests;

/// <summary>Tests the game's network code against a running server.</summary>
public sealed class GameServerTests : IAsyncLifetime
{
    private const string Ana = "AAAAAAAAAA", Ben = "BBBBBBBBBB";

    private static readonly Dictionary<string, Value> roomProperties = new() { ["C0"] = 3, ["C1"] = 0, ["C4"] = 2, ["mt"] = 0.0, ["dis"] = 0 };

    private static readonly string[] languages = ["en", "es", "pt", "fr", "de", "ja"];

    private readonly string folder = Directory.CreateTempSubdirectory("pelloran-server-").FullName;
    private GameServer server = null!;

    public async Task InitializeAsync()
    {
        Engine.PlayerFiles.FolderPath = Path.Combine(folder, "player");
        Frame.Reset();
        server = await GameServer.Start(new() { Data = folder, Port = 0 });
        Server.SetCurrent(ServerAddress.Parse($"https://{server.Fingerprint}@localhost:{server.Port}")!);
    }

    public async Task DisposeAsync()
    {
        Frame.Reset();
        await server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Two_players_become_friends_and_appear_on_the_leaderboards()
    {
        foreach ((string player, int score) in new[] { (Ana, 120), (Ben, 300) })
            Assert.True(Post(Paths.Scores, player, ("method", "1"), ("uid", player), ("gametype", "0"), ("score", $"{score}"), ("name", player[..3]), Check(player, $"0{score}")).IsSuccess);
        Assert.Equal(AddFriendResult.Added, AddFriendReply.Read(Post(Paths.Friends, Ana, ("m", "1"), ("u_id", Ana), ("f_id", Ben), Check(Ana, Ben)).Text));
        Assert.Equal(Ana, FriendsReply.Read(Post(Paths.Friends, Ben, ("m", "3"), ("u_id", Ben), ("lft", ""), ("lmt", "")).Text)!.Friends);
        Assert.Equal([new(Ben, 300, 1, "BBB"), new(Ana, 120, 2, "AAA")], WorldBoard.Read(Post(Paths.Scores, Ana, ("method", "2"), ("uid", Ana), ("gametype", "0")).Text)!);

        Assert.False(Post(Paths.Friends, Ana, ("m", "1"), ("u_id", Ana), ("f_id", Ben), ("check", "1")).IsSuccess);
        Assert.Contains("BBB wants to race you", WaitForReply(Web.Get(Server.Address + Paths.ShortLink + Ben)).Text);
        Assert.StartsWith("""{"back_method":1,"mp_room_prob":"100~0~0","shop_video_coins":1000,"shop_video_interval":8,"offer_avatars":""", WaitForReply(Web.Get(Server.Address + Paths.Settings)).Text);
    }

    [Theory]
    [InlineData("{{link}}")]
    [InlineData("{{page}}")]
    public void The_page_behind_a_link_shows_a_name_that_looks_like_a_placeholder(string name)
    {
        Post(Paths.Scores, Ana, ("method", "1"), ("uid", Ana), ("gametype", "0"), ("score", "1"), ("name", name), Check(Ana, "01"));
        Assert.Contains($"<title>{name} wants to race you</title>", WaitForReply(Web.Get(Server.Address + Paths.ShortLink + Ana)).Text);
    }

    [Theory]
    [InlineData("players.db")] // the database can't be opened
    [InlineData("")] // the folder can't be created
    public async Task The_server_exits_with_an_error_if_it_cannot_write(string barred)
    {
        string place = Path.Combine(folder, "barred");
        if (barred == "") await File.WriteAllTextAsync(place, "");
        else Directory.CreateDirectory(Path.Combine(place, barred));
        Assert.Equal(1, await ServerLauncher.Run(["--own", "--data", place], static options => GameServer.Start(options)));
    }

    [Fact]
    public void The_server_stores_ratings_and_events_and_provides_the_picture_between_screens()
    {
        Assert.Contains("stars", WaitForReply(Web.Get(Server.Address + Paths.Install)).Text);
        Assert.Contains("Thank you", Post(Paths.Install, Ana, ("stars", "4"), ("text", "50% more <b>dogs</b>")).Text);
        Post(Paths.Install, Ana, ("stars", "6"));
        Post(Paths.Feedback, Ana, ("fdbk", Uri.EscapeDataString("50% #1 + more")), ("versn", "1.0"), ("os", "Linux"), ("model", "X64"), ("dID", "17"));
        string letters = File.ReadAllText(Path.Combine(folder, "feedback.txt"));
        Assert.Contains("4 of 5 stars: 50% more <b>dogs</b>", letters);
        Assert.DoesNotContain("6 of", letters);
        Assert.Contains("17: version 1.0, Linux, X64: 50% #1 + more", letters);

        Assert.True(Post(Paths.Events, Ana, ("events", "Buttons ScreenName=Pause\n\nPopup\tName=RateIt")).IsSuccess);
        Assert.Equal(["Buttons ScreenName=Pause", "PopupName=RateIt"], File.ReadLines(Path.Combine(folder, "events.txt")).Select(static line => line[11..]));
        Assert.EndsWith("1", WaitForReply(Web.Get(Server.Address + Paths.Adverts)).Text);

        Assert.Equal("", WaitForReply(Web.Get(Server.Address + Paths.Picture)).Text);
        File.WriteAllBytes(Path.Combine(folder, "picture.png"), [1, 2, 3]);
        Assert.Equal("AQID", WaitForReply(Web.Get(Server.Address + Paths.Picture)).Text);
    }

    [Theory]
    [InlineData("whole", "whole", true)]
    [InlineData("gone", "whole", true)]
    [InlineData("empty", "whole", true)]
    [InlineData("whole", "damaged", true)]
    [InlineData("whole", "another", true)]
    [InlineData("damaged", "damaged", false)]
    [InlineData("gone", "gone", false)] // a new certificate wouldn't match the secrets of its players
    public async Task The_server_keeps_its_certificate_as_long_as_one_copy_is_intact(string first, string spare, bool again)
    {
        await server.DisposeAsync();
        string file = Path.Combine(folder, "certificate.pfx");
        Damage(file, first);
        Damage(file + ".spare", spare);
        if (!again)
        {
            IOException exception = await Assert.ThrowsAsync<IOException>(() => GameServer.Start(new() { Data = folder, Port = 0 }));
            Assert.Contains(file, exception.Message);
            return;
        }
        string known = server.Fingerprint;
        server = await GameServer.Start(new() { Data = folder, Port = 0 });
        Assert.Equal(known, server.Fingerprint);
        Assert.Equal(File.ReadAllBytes(file), File.ReadAllBytes(file + ".spare"));
    }

    [Theory]
    [InlineData("127.0.0.1 ::1 fe80::1%2", "localhost")]
    [InlineData("127.0.0.1 fd00::2 192.168.1.5", "192.168.1.5 [fd00::2]")]
    public void Only_addresses_that_other_machines_can_reach_are_shown(string own, string told)
    {
        string[] hosts = [.. ServerLauncher.GetPublicHosts(own.Split(' ').Select(System.Net.IPAddress.Parse))];
        Assert.Equal(told, string.Join(' ', hosts));
        Assert.All(hosts, host => Assert.NotNull(ServerAddress.Parse($"https://{server.Fingerprint}@{host}:{server.Port}")));
    }

    [Fact]
    public async Task Connections_use_HTTP_1()
    {
        using var handler = new HttpClientHandler { ServerCertificateCustomValidationCallback = static (_, _, _, _) => true };
        using var client = new HttpClient(handler) { DefaultRequestVersion = System.Net.HttpVersion.Version20 };
        using HttpResponseMessage answer = await client.GetAsync($"https://localhost:{server.Port}{Paths.Version}");
        Assert.Equal(System.Net.HttpVersion.Version11, answer.Version);
    }

    [Theory]
    [InlineData("application/json", "{}")]
    [InlineData("multipart/form-data; boundary=x", "--x\r\nnothing")]
    [InlineData("application/x-www-form-urlencoded", "u_id=AAAAA%00AAAA&m=3")]
    [InlineData("application/x-www-form-urlencoded; charset=utf-7", "m=3")]
    public async Task Invalid_forms_are_refused_as_bad_requests(string kind, string text)
    {
        using var handler = new HttpClientHandler { ServerCertificateCustomValidationCallback = static (_, _, _, _) => true };
        using var client = new HttpClient(handler);
        using var content = new StringContent(text);
        content.Headers.ContentType = System.Net.Http.Headers.MediaTypeHeaderValue.Parse(kind);
        using HttpResponseMessage answer = await client.PostAsync($"https://localhost:{server.Port}{Paths.Friends}", content);
        Assert.Equal(System.Net.HttpStatusCode.BadRequest, answer.StatusCode);
    }

    [Theory]
    [InlineData("de", "Mehr Spiele")]
    [InlineData("fi, pt-BR;q=0.7, es;q=0.2", "Mais jogos")]
    [InlineData("fi", "More games")]
    [InlineData(null, "More games")]
    public void A_page_is_sent_in_the_readers_language_only(string? wanted, string title)
    {
        string page = WaitForReply(Web.Get(Server.Address + Paths.MoreGames, language: wanted)).Text;
        Assert.Contains($"<h1>{title}</h1>", page);
        Assert.Equal(2, page.Split("<h1>").Length);
    }

    [Fact]
    public void Every_page_exists_in_all_languages()
    {
        foreach (string page in typeof(GameServer).Assembly.GetManifestResourceNames().Where(static name => name.EndsWith(".html", StringComparison.Ordinal) && name != "frame.html"))
        {
            using var reader = new StreamReader(typeof(GameServer).Assembly.GetManifestResourceStream(page)!);
            string text = reader.ReadToEnd();
            int[] sections = [.. languages.Select(language => text.Split($"<section lang=\"{language}\">").Length - 1)];
            Assert.True(sections[0] > 0 && sections.Distinct().Count() == 1, $"{page}: {string.Join(' ', sections)}");
        }
    }

    [Fact]
    public void Leaderboards_and_achievements_need_no_sign_in()
    {
        var games = new ServerGamePlatform(static _ => { }, static () => { });
        for (int i = 1; i <= 9; i++)
        {
            Server.Player = new((char)('A' + i), 10);
            WaitForAnswer<bool>(onDone => games.ReportScore("board_race_points", i * 100, onDone));
        }
        Server.Player = Ben;
        ScoreWindow window = WaitForAnswer<ScoreWindow?>(onDone => games.LoadScores("board_race_points", aroundPlayer: true, 3, onDone))!;
        Assert.Equal(new(Ben, 9, 100), window.OwnRow);
        Assert.Equal([7, 8, 9], window.Rows.Select(static row => row.Rank));
        Assert.Equal(Ben, Assert.Single(WaitForAnswer<IReadOnlyList<(string Id, string Name)>?>(onDone => games.LoadPlayerNames([Ben, "nobody"], onDone))!).Id);

        games.ReportAchievement("ach_throw_50", 100);
        WaitUntil(() => WaitForAnswer<IReadOnlyList<string>?>(games.LoadAchievementIds)!.Contains("ach_throw_50"));
    }

    [Fact]
    public void Requests_with_a_wrong_secret_or_certificate_are_refused()
    {
        (string, string)[] form = [("m", "3"), ("u_id", Ana)];
        Assert.True(Post(Paths.Friends, Ana, form).IsSuccess);

        Engine.PlayerFiles.FolderPath = Path.Combine(folder, "thief");
        string address = Server.Address!;
        Frame.Reset();
        Server.SetCurrent(ServerAddress.Parse(address)!);
        Assert.StartsWith("401", Post(Paths.Friends, Ana, form).Error);

        Assert.Null(ServerAddress.Parse(address.Replace("https", "http").Replace("localhost", "example.org")));
        Server.SetCurrent(ServerAddress.Parse(address.Replace(server.Fingerprint, new string('0', 32)))!);
        WebReply reply = Post(Paths.Friends, Ben, form);
        Assert.Equal(("", false), (reply.Text, reply.IsSuccess));
    }

    // A proxy on another machine would look for "localhost" on itself. Nothing listens on port 9, so requests through this test's proxy fail.
    [Fact]
    public void The_system_proxy_is_used_for_other_machines_but_never_for_this_one()
    {
        IWebProxy system = HttpClient.DefaultProxy;
        var proxy = new Proxy();
        HttpClient.DefaultProxy = proxy;
        try
        {
            Assert.True(WaitForReply(Web.Get(Server.Address + Paths.Version)).IsSuccess);
            Connect(Ana).Disconnect();
            Assert.Empty(proxy.AskedFor);
            Assert.False(WaitForReply(Web.Get("https://far.example/page")).IsSuccess);
            Assert.Equal(["far.example"], proxy.AskedFor.Distinct());
        }
        finally { HttpClient.DefaultProxy = system; }
    }

    [Fact]
    public void Requests_wait_until_the_server_has_started()
    {
        var ready = new TaskCompletionSource();
        Server.SetCurrent(Server.Address!, mark: "", onlyHere: true, ready.Task);
        Server.Player = Ana;
        WebReply reply = Web.Get(Server.Address + Paths.Version);
        RaceRoomClient rooms = Server.CreateRaceRoomClient();
        rooms.Connect();
        Thread.Sleep(200);
        MainThread.RunPostedActions();
        Assert.Equal((false, false), (reply.IsDone, rooms.IsConnected));

        ready.SetResult();
        WaitUntil(() => reply.IsSuccess && rooms.IsConnected);
    }

    [Fact]
    public void Two_games_in_one_room_see_the_same_properties()
    {
        RaceRoomClient ana = Connect(Ana), ben = Connect(Ben);
        Assert.Equal(Environment.MachineName, ana.Region);
        Assert.InRange(ana.SharedTime, ben.SharedTime - 0.1, ben.SharedTime + 0.1);

        ana.CreateRoom(2, roomProperties);
        WaitUntil(() => ana.IsInRoom);
        ben.JoinRandomRoom(2, "C0=3");
        WaitUntil(() => ben.IsInRoom && ana.Players.Count == 2);
        ana.SetProperties(("st", ana.SharedTime + 25), ("SeedNum", 7));
        ben.Me.SetProperty("score", 12);
        WaitUntil(() => ana.Players[1].Properties.GetInt("score") == 12 && ana.Properties.GetInt("SeedNum") == 7 && ben.Properties.GetInt("SeedNum") == 7);
        Assert.Equal(ana.Properties, ben.Properties);

        ana.MakeMaster(ana.Players[1]);
        ana.Disconnect();
        WaitUntil(() => ben.IsMaster && ben.Players.Count == 1);
        WaitUntil(() => !ana.IsConnected);
    }

    [Fact]
    public void Both_sides_detect_a_lost_connection()
    {
        string address = Server.Address!;
        using var cable = new UnreliableProxy(server.Port);
        Server.SetCurrent(ServerAddress.Parse(address.Replace($":{server.Port}", $":{cable.Port}"))!);
        RaceRoomClient ana = Connect(Ana);
        Server.SetCurrent(ServerAddress.Parse(address)!);
        RaceRoomClient ben = Connect(Ben);
        ana.CreateRoom(2, roomProperties);
        WaitUntil(() => ana.IsInRoom);
        ben.JoinRandomRoom(2);
        WaitUntil(() => ben.IsInRoom);

        cable.StopForwarding();
        WaitUntil(() => ben.IsMaster && ben.Players.Count == 1 && !ana.IsConnected);
    }

    private static void Damage(string file, string how)
    {
        byte[] content = File.ReadAllBytes(file);
        content[content.Length / 2] ^= 4;
        if (how == "gone") File.Delete(file);
        else if (how == "another")
            File.WriteAllBytes(file, Certificate.LoadOrCreate(file + ".of-another-server", ""));
        else if (how != "whole") File.WriteAllBytes(file, how == "empty" ? [] : content);
    }

    private static RaceRoomClient Connect(string player)
    {
        Server.Player = player;
        RaceRoomClient rooms = Server.CreateRaceRoomClient();
        rooms.Version = "4.0";
        rooms.Connect();
        WaitUntil(() => rooms.IsConnected);
        return rooms;
    }

    private static WebReply Post(string path, string player, params (string Key, string Value)[] form)
    {
        Server.Player = player;
        return WaitForReply(Web.PostForm(Server.Address + path, form.ToDictionary(static pair => pair.Key, static pair => pair.Value)));
    }

    private static WebReply WaitForReply(WebReply reply)
    {
        WaitUntil(() => reply.IsDone);
        return reply;
    }

    private static T WaitForAnswer<T>(Action<Action<T>> request)
    {
        (bool Done, T? Value) result = default;
        request(value => result = (true, value));
        WaitUntil(() => result.Done);
        return result.Value!;
    }

    private static (string, string) Check(string player, string payload) =>
        ("check", Checksum.Sign(player, payload, BuildSettings.CommonKey));

    private static void WaitUntil(Func<bool> condition)
    {
        var waited = Stopwatch.StartNew();
        while (!condition())
        {
            Assert.True(waited.Elapsed.TotalSeconds < 20, "the condition was not met in time");
            MainThread.RunPostedActions();
            Thread.Sleep(1);
        }
    }

    private sealed class Proxy : IWebProxy
    {
        public List<string> AskedFor { get; } = [];
        public ICredentials? Credentials { get; set; }

        public bool IsBypassed(Uri host) => false;

        public Uri GetProxy(Uri destination)
        {
            AskedFor.Add(destination.Host);
            return new("http://127.0.0.1:9");
        }
    }
}
