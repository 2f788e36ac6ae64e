using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Text;
using Engine;
using Microsoft.AspNetCore.SignalR.Client;
using Microsoft.Extensions.DependencyInjection;
using Serve;
using Wire;

namespace ServerTests;

/// <summary>Tests that malicious or faulty clients don't disturb the others.</summary>
public sealed class FaultyClientTests : IAsyncLifetime
{
    private readonly string folder = Directory.CreateTempSubdirectory("pelloran-server-").FullName;
    private readonly CancellationToken timeout = new CancellationTokenSource(TimeSpan.FromSeconds(30)).Token;
    private GameServer site = null!;
    private RaceRoomClient goodClient = null!;

    public async Task InitializeAsync()
    {
        Engine.PlayerFiles.FolderPath = Path.Combine(folder, "player");
        Frame.Reset();
        site = await GameServer.Start(new() { Data = folder, IsLocal = true, Port = 0, MaxBytesPerSecond = 1000, MaxPlayers = 2 });
        Server.SetCurrent($"http://127.0.0.1:{site.Port}", mark: "", onlyHere: true);
        Server.Player = "AAAAAAAAAA";
        goodClient = Server.CreateRaceRoomClient();
        goodClient.Connect();
        WaitUntil(() => goodClient.IsConnected);
        goodClient.CreateRoom(2, new Dictionary<string, Value> { ["mt"] = 0.0 });
        WaitUntil(() => goodClient.IsInRoom);
    }

    public async Task DisposeAsync()
    {
        Frame.Reset();
        await site.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }

    [Theory]
    [InlineData("flood")]
    [InlineData("searches")]
    [InlineData("garbage")]
    [InlineData("huge text")]
    [InlineData("silence")]
    public async Task Only_the_faulty_client_is_disconnected(string trouble)
    {
        using ClientWebSocket bad = await Open("BBBBBBBBBB");
        Task<bool> cut = WaitForClose(bad);
        try
        {
            // A call of an unknown method in the MessagePack format: [1, {}, null, "Nonsense", []]
            byte[] misnamed = [14, 0x95, 1, 0x80, 0xc0, 0xa8, .. "Nonsense"u8, 0x90];
            // A search for a room: [1, {}, null, "Join", ["", 2, "", {}]]
            byte[] search = [14, 0x95, 1, 0x80, 0xc0, 0xa4, .. "Join"u8, 0x94, 0xa0, 2, 0xa0, 0x80];
            byte[] message = trouble switch
            {
                "flood" => [.. Enumerable.Repeat(misnamed, 100).SelectMany(static bytes => bytes)],
                "searches" => [.. Enumerable.Repeat(search, 10).SelectMany(static bytes => bytes)],
                "garbage" => [5, 0xc1, 0xc1, 0xc1, 0xc1, 0xc1],
                "silence" => [],
                _ => [0xff, 0xff, 0xff, 0x7f, .. new byte[20_000]],
            };
            for (int i = 0; !cut.IsCompleted && (i == 0 || trouble is "flood" or "searches"); i++)
            {
                await bad.SendAsync(message, WebSocketMessageType.Binary, true, timeout);
                if (trouble == "searches") await Task.Delay(200, timeout); // otherwise the limit for bytes would disconnect the client
            }
        }
        catch (Exception exception) when (exception is WebSocketException or OperationCanceledException) { /* disconnected while sending */ }
        Assert.True(await cut);

        var time = Stopwatch.StartNew();
        goodClient.SetProperties(("mt", 5.0));
        WaitUntil(() => goodClient.Properties.GetDouble("mt") == 5);
        Assert.InRange(time.Elapsed.TotalSeconds, 0, 2);
    }

    [Theory]
    [InlineData("")]
    [InlineData("/")]
    public async Task Players_without_a_secret_cannot_connect_to_rooms(string end)
    {
        using var socket = new ClientWebSocket { Options = { CollectHttpResponseDetails = true } };
        await Assert.ThrowsAsync<WebSocketException>(() => socket.ConnectAsync(new($"ws://127.0.0.1:{site.Port}{Paths.Rooms}{end}"), timeout));
        Assert.Equal(HttpStatusCode.Unauthorized, socket.HttpStatusCode);
    }

    [Fact]
    public async Task The_game_disconnects_from_a_server_that_sends_an_endless_message()
    {
        int port;
        using (var any = new TcpListener(IPAddress.Loopback, 0))
        {
            any.Start();
            port = ((IPEndPoint)any.LocalEndpoint).Port;
        }
        using var strange = new HttpListener();
        strange.Prefixes.Add($"http://127.0.0.1:{port}/");
        strange.Start();
        Server.SetCurrent($"http://127.0.0.1:{port}", mark: "strange", onlyHere: true);
        RaceRoomClient rooms = Server.CreateRaceRoomClient();
        rooms.Connect();

        using WebSocket line = (await (await strange.GetContextAsync()).AcceptWebSocketAsync(null)).WebSocket;
        await line.SendAsync("{}\u001e"u8.ToArray(), WebSocketMessageType.Binary, true, timeout);
        await line.SendAsync(new byte[] { 0xff, 0xff, 0xff, 0xff, 0x07 }, WebSocketMessageType.Binary, false, timeout);
        int sent = 0;
        Task<bool> cut = WaitForClose(line);
        try
        {
            for (; sent < 64 && !cut.IsCompleted; sent++) await line.SendAsync(new byte[1 << 20], WebSocketMessageType.Binary, false, timeout);
        }
        catch (Exception exception) when (exception is WebSocketException or IOException or HttpListenerException or ObjectDisposedException) { /* the game has disconnected */ }
        Assert.InRange(sent, 4, 16);
    }

    [Fact]
    public async Task A_full_server_refuses_new_players()
    {
        using ClientWebSocket second = await Open("BBBBBBBBBB");
        var third = new Newcomer();
        WaitUntil(() => third.End is not null);
        Assert.Equal(DisconnectReason.Full, third.End);

        // Another program may ignore that reply and send requests anyway.
        await using HubConnection modified = new HubConnectionBuilder().WithUrl(Server.Address + Paths.Rooms, static options =>
        {
            options.SkipNegotiation = true;
            options.Transports = Microsoft.AspNetCore.Http.Connections.HttpTransportType.WebSockets;
            options.Headers.Add(Paths.PlayerHeader, "DDDDDDDDDD");
            options.Headers.Add(Paths.SecretHeader, "the secret of somebody bold");
        }).AddMessagePackProtocol().Build();
        await modified.StartAsync(timeout);
        Dictionary<string, Value> none = [];
        Assert.False(await modified.InvokeAsync<bool>("Create", "4.0", 2, none, none, timeout));
    }

    [Fact]
    public async Task A_stopping_server_lets_races_finish_and_refuses_new_players()
    {
        Task end = site.StopAfterRaces();
        var late = new Newcomer();
        WaitUntil(() => late.End is not null);
        goodClient.SetProperties(("mt", 7.0));
        WaitUntil(() => goodClient.Properties.GetDouble("mt") == 7);
        Assert.Equal((DisconnectReason.Full, false), (late.End, end.IsCompleted));

        goodClient.Disconnect();
        WaitUntil(() => end.IsCompleted);
        await site.WaitForEnd();
    }

    [Fact]
    public async Task Requests_get_status_503_if_the_database_fails()
    {
        await site.Store.RunAsync(static work => { work.ExecuteText("drop table Friend"); return true; });
        WebReply reply = Ask();
        WaitUntil(() => reply.IsDone);
        Assert.StartsWith("503", reply.Error);
    }

    [Fact]
    public async Task A_slow_disk_does_not_delay_races()
    {
        using var disk = new ManualResetEventSlim();
        Task step = site.Store.RunAsync(_ => disk.Wait(TimeSpan.FromSeconds(30), timeout));
        try
        {
            WebReply[] waiting = [.. Enumerable.Range(0, 150).Select(static _ => Ask())];
            var time = Stopwatch.StartNew();
            goodClient.SetProperties(("mt", 7.0));
            WaitUntil(() => goodClient.Properties.GetDouble("mt") == 7);
            Assert.InRange(time.Elapsed.TotalSeconds, 0, 2);
            Assert.All(waiting, static reply => Assert.False(reply.IsDone));

            // More requests than the queue can hold.
            for (int i = 0; i < 5000; i++) _ = site.Store.RunAsync(static _ => true);
            WebReply late = Ask();
            WaitUntil(() => late.IsDone);
            Assert.StartsWith("503", late.Error);

            disk.Set();
            await step;
            WaitUntil(() => Array.TrueForAll(waiting, static reply => reply.IsDone));
            WebReply next = Ask();
            WaitUntil(() => next.IsSuccess);
        }
        finally { disk.Set(); }
    }

    [Fact]
    public async Task One_address_cannot_use_all_connections()
    {
        await using GameServer small = await GameServer.Start(new() { Data = Path.Combine(folder, "small"), Port = 0, MaxConnections = 2 });
        async Task<TcpClient> Call()
        {
            var caller = new TcpClient();
            await caller.ConnectAsync(IPAddress.Loopback, small.Port, timeout);
            return caller;
        }
        async Task<bool> TurnedAway(TcpClient caller)
        {
            try { return await caller.GetStream().ReadAsync(new byte[1], timeout).AsTask().WaitAsync(TimeSpan.FromSeconds(1), timeout) == 0; }
            catch (TimeoutException) { return false; }
            catch (IOException) { return true; }
        }

        using TcpClient first = await Call(), second = await Call();
        Assert.Equal((false, false), (await TurnedAway(first), await TurnedAway(second)));
        using TcpClient third = await Call();
        Assert.True(await TurnedAway(third));

        first.Close();
        WebReply reply;
        do
        {
            reply = Web.Get($"https://{small.Fingerprint}@localhost:{small.Port}{Paths.Version}");
            WaitUntil(() => reply.IsDone);
        }
        while (!reply.IsSuccess);
    }

    [Theory]
    [InlineData("1.2.3.4", "::ffff:1.2.3.4", true)]
    [InlineData("1.2.3.4", "1.2.3.5", false)]
    [InlineData("2001:db8:1:2:3::4", "2001:db8:1:2:ffff::9", true)] // one machine may have all addresses with the same first half
    [InlineData("2001:db8:1:2::4", "2001:db8:1:3::4", false)]
    public void Addresses_of_one_network_share_their_limits(string one, string other, bool share) =>
        Assert.Equal(share, AddressLimits.GetClientAddress(IPAddress.Parse(one)).Equals(AddressLimits.GetClientAddress(IPAddress.Parse(other))));

    private async Task<ClientWebSocket> Open(string code)
    {
        var socket = new ClientWebSocket();
        socket.Options.SetRequestHeader(Paths.PlayerHeader, code);
        socket.Options.SetRequestHeader(Paths.SecretHeader, "the secret of somebody bad");
        await socket.ConnectAsync(new($"ws://127.0.0.1:{site.Port}{Paths.Rooms}"), timeout);
        await socket.SendAsync(Encoding.UTF8.GetBytes("{\"protocol\":\"messagepack\",\"version\":1}\u001e"), WebSocketMessageType.Text, true, timeout);
        await socket.ReceiveAsync(new byte[100], timeout);
        return socket;
    }

    private async Task<bool> WaitForClose(WebSocket socket)
    {
        try
        {
            while ((await socket.ReceiveAsync(new byte[1000], timeout)).MessageType != WebSocketMessageType.Close) { }
            return true;
        }
        catch (Exception exception) when (exception is WebSocketException or OperationCanceledException) { return !timeout.IsCancellationRequested; }
    }

    private static WebReply Ask() =>
        Web.PostForm(Server.Address + Paths.Friends, new FriendsForm(FriendsCall.FriendsAndMail, Server.Player).Write(BuildSettings.CommonKey));

    private void WaitUntil(Func<bool> condition)
    {
        while (!condition())
        {
            Assert.False(timeout.IsCancellationRequested, "the condition was not met in time");
            MainThread.RunPostedActions();
            Thread.Sleep(1);
        }
    }

    private sealed class Newcomer : IRoomEvents
    {
        internal Newcomer()
        {
            Server.Player = "CCCCCCCCCC";
            RaceRoomClient rooms = Server.CreateRaceRoomClient();
            rooms.AddListener(this);
            rooms.Connect();
        }

        internal DisconnectReason? End { get; private set; }

        public void Disconnected(DisconnectReason cause) => End = cause;
    }
}
