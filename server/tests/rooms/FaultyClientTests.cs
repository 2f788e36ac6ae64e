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
using static ServerTests.Waiting;

namespace ServerTests;

/// <summary>Tests that malicious or faulty clients don't disturb the others.</summary>
public sealed class FaultyClientTests : IAsyncLifetime
{
    private readonly string folder = Directory.CreateTempSubdirectory("pelloran-server-").FullName;
    private readonly CancellationToken timeout = new CancellationTokenSource(TimeSpan.FromMinutes(2)).Token;
    private GameServer server = null!;
    private RaceRoomClient goodClient = null!;

    public async Task InitializeAsync()
    {
        Engine.PlayerFiles.FolderPath = Path.Combine(folder, "player");
        Frame.ResetEngine();
        server = await GameServer.Start(new() { DataFolder = folder, IsForLocalPlayer = true, Port = 0, MaxBytesPerSecondPerPlayer = 1000, MaxRacingPlayers = 2 });
        Server.SetCurrent($"http://127.0.0.1:{server.Port}", serverId: "", isLocal: true);
        Server.PlayerId = "AAAAAAAAAA";
        goodClient = Server.CreateRaceRoomClient();
        goodClient.Connect();
        WaitUntil(() => goodClient.IsConnected);
        goodClient.CreateRoom(2, new Dictionary<string, Value> { ["mt"] = 0.0 });
        WaitUntil(() => goodClient.IsInRoom);
    }

    public async Task DisposeAsync()
    {
        Frame.ResetEngine();
        await server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }

    [Theory]
    [InlineData("flood")]
    [InlineData("searches")]
    [InlineData("garbage")]
    [InlineData("huge text")]
    [InlineData("silence")]
    public async Task Only_the_faulty_client_is_disconnected(string fault)
    {
        using ClientWebSocket faultyClient = await ConnectRawClient("BBBBBBBBBB");
        Task<bool> disconnection = WaitForClose(faultyClient);
        try
        {
            // A call of an unknown method in the MessagePack format: [1, {}, null, "Nonsense", []]
            byte[] unknownCall = [14, 0x95, 1, 0x80, 0xc0, 0xa8, .. "Nonsense"u8, 0x90];
            // A search for a room: [1, {}, null, "Join", ["", 2, "", {}]]
            byte[] roomSearch = [14, 0x95, 1, 0x80, 0xc0, 0xa4, .. "Join"u8, 0x94, 0xa0, 2, 0xa0, 0x80];
            byte[] message = fault switch
            {
                "flood" => [.. Enumerable.Repeat(unknownCall, 100).SelectMany(static bytes => bytes)],
                "searches" => [.. Enumerable.Repeat(roomSearch, 10).SelectMany(static bytes => bytes)],
                "garbage" => [5, 0xc1, 0xc1, 0xc1, 0xc1, 0xc1],
                "silence" => [],
                _ => [0xff, 0xff, 0xff, 0x7f, .. new byte[20_000]],
            };
            for (int i = 0; !disconnection.IsCompleted && (i == 0 || fault is "flood" or "searches"); i++)
            {
                await faultyClient.SendAsync(message, WebSocketMessageType.Binary, true, timeout);
                if (fault == "searches") await Task.Delay(200, timeout); // otherwise the limit for bytes would disconnect the client
            }
        }
        catch (Exception exception) when (exception is WebSocketException or OperationCanceledException) { /* disconnected while sending */ }
        Assert.True(await disconnection);

        // If the machine is too busy for several seconds while the test waits for the end of the silent client, the good client may be disconnected too.
        // Both_sides_detect_a_lost_connection in GameServerTests checks that only the silent client is disconnected.
        goodClient.SetRoomProperties(("mt", 5.0));
        WaitUntil(() => goodClient.RoomProperties.GetDouble("mt") == 5 || fault == "silence" && !goodClient.IsConnected);
    }

    [Theory]
    [InlineData("")]
    [InlineData("/")]
    public async Task Players_without_a_secret_cannot_connect_to_rooms(string pathSuffix)
    {
        using var socket = new ClientWebSocket { Options = { CollectHttpResponseDetails = true } };
        var address = new Uri($"ws://127.0.0.1:{server.Port}{ServerPaths.RaceRooms}{pathSuffix}");
        await Assert.ThrowsAsync<WebSocketException>(() => socket.ConnectAsync(address, timeout));
        Assert.Equal(HttpStatusCode.Unauthorized, socket.HttpStatusCode);
    }

    [Fact]
    public async Task The_game_disconnects_from_a_server_that_sends_an_endless_message()
    {
        int port;
        using (var listener = new TcpListener(IPAddress.Loopback, 0))
        {
            listener.Start();
            port = ((IPEndPoint)listener.LocalEndpoint).Port;
        }
        using var maliciousServer = new HttpListener();
        maliciousServer.Prefixes.Add($"http://127.0.0.1:{port}/");
        maliciousServer.Start();
        Server.SetCurrent($"http://127.0.0.1:{port}", serverId: "strange", isLocal: true);
        RaceRoomClient roomClient = Server.CreateRaceRoomClient();
        roomClient.Connect();

        using WebSocket connection = (await (await maliciousServer.GetContextAsync()).AcceptWebSocketAsync(null)).WebSocket;
        await connection.SendAsync("{}\u001e"u8.ToArray(), WebSocketMessageType.Binary, true, timeout);
        await connection.SendAsync(new byte[] { 0xff, 0xff, 0xff, 0xff, 0x07 }, WebSocketMessageType.Binary, false, timeout);
        int sentMegabytes = 0;
        Task<bool> disconnection = WaitForClose(connection);
        try
        {
            for (; sentMegabytes < 64 && !disconnection.IsCompleted; sentMegabytes++)
                await connection.SendAsync(new byte[1 << 20], WebSocketMessageType.Binary, false, timeout);
        }
        catch (Exception exception) when (exception is WebSocketException or IOException or HttpListenerException or ObjectDisposedException)
        {
            // The game has disconnected.
        }
        Assert.InRange(sentMegabytes, 4, 16);
    }

    [Fact]
    public async Task A_full_server_refuses_new_players()
    {
        using ClientWebSocket secondClient = await ConnectRawClient("BBBBBBBBBB");
        var thirdClient = new NewRoomClient();
        WaitUntil(() => thirdClient.ReportedReason is not null);
        Assert.Equal(DisconnectReason.ServerFull, thirdClient.ReportedReason);

        // Another program may ignore that reply and send requests anyway.
        await using HubConnection modifiedClient = new HubConnectionBuilder().WithUrl(Server.Address + ServerPaths.RaceRooms, static options =>
        {
            options.SkipNegotiation = true;
            options.Transports = Microsoft.AspNetCore.Http.Connections.HttpTransportType.WebSockets;
            options.Headers.Add(ServerPaths.PlayerIdHeader, "DDDDDDDDDD");
            options.Headers.Add(ServerPaths.PlayerSecretHeader, "the secret of somebody bold");
        }).AddMessagePackProtocol().Build();
        await modifiedClient.StartAsync(timeout);
        Dictionary<string, Value> noProperties = [];
        Assert.False(await modifiedClient.InvokeAsync<bool>("Create", "4.0", 2, noProperties, noProperties, timeout));
    }

    [Fact]
    public async Task A_stopping_server_lets_races_finish_and_refuses_new_players()
    {
        TextWriter console = Console.Out;
        Console.SetOut(new WriterOnFullDisk());
        Task stopTask = server.StopAfterRaces();
        Console.SetOut(console);
        var lateClient = new NewRoomClient();
        WaitUntil(() => lateClient.ReportedReason is not null);
        goodClient.SetRoomProperties(("mt", 7.0));
        WaitUntil(() => goodClient.RoomProperties.GetDouble("mt") == 7);
        Assert.Equal((DisconnectReason.ServerFull, false), (lateClient.ReportedReason, stopTask.IsCompleted));

        goodClient.Disconnect();
        WaitUntil(() => stopTask.IsCompleted);
        await server.RunUntilStopped();
    }

    [Fact]
    public async Task Requests_get_status_503_if_the_database_fails()
    {
        await server.Database.RunAsync(static transaction => { transaction.ExecuteWithoutParameters("drop table Friend"); return true; });
        Assert.StartsWith("503", WaitForReply(RequestFriends()).ErrorMessage);
    }

    [Fact]
    public async Task A_slow_disk_does_not_delay_races()
    {
        using var diskRelease = new ManualResetEventSlim();
        Task blockingOperation = server.Database.RunAsync(_ => diskRelease.Wait(TimeSpan.FromSeconds(30), timeout));
        try
        {
            WebReply[] waitingReplies = [.. Enumerable.Range(0, 150).Select(static _ => RequestFriends())];
            var stopwatch = Stopwatch.StartNew();
            goodClient.SetRoomProperties(("mt", 7.0));
            WaitUntil(() => goodClient.RoomProperties.GetDouble("mt") == 7);
            Assert.InRange(stopwatch.Elapsed.TotalSeconds, 0, 2);
            Assert.All(waitingReplies, static reply => Assert.False(reply.IsDone));

            // More requests than the queue can hold.
            for (int i = 0; i < 5000; i++) _ = server.Database.RunAsync(static _ => true);
            Assert.StartsWith("503", WaitForReply(RequestFriends()).ErrorMessage);

            diskRelease.Set();
            await blockingOperation;
            WaitUntil(() => Array.TrueForAll(waitingReplies, static reply => reply.IsDone));
            WebReply nextReply = RequestFriends();
            WaitUntil(() => nextReply.IsSuccess);
        }
        finally { diskRelease.Set(); }
    }

    [Fact]
    public async Task One_address_cannot_use_all_connections()
    {
        var options = new ServerOptions { DataFolder = Path.Combine(folder, "small"), Port = 0, MaxConnectionsPerAddress = 2 };
        await using GameServer limitedServer = await GameServer.Start(options);
        async Task<TcpClient> OpenConnection()
        {
            var connection = new TcpClient();
            await connection.ConnectAsync(IPAddress.Loopback, limitedServer.Port, timeout);
            return connection;
        }
        async Task<bool> IsRefused(TcpClient connection)
        {
            try { return await connection.GetStream().ReadAsync(new byte[1], timeout).AsTask().WaitAsync(TimeSpan.FromSeconds(1), timeout) == 0; }
            catch (TimeoutException) { return false; }
            catch (IOException) { return true; }
        }

        using TcpClient firstConnection = await OpenConnection(), secondConnection = await OpenConnection();
        Assert.Equal((false, false), (await IsRefused(firstConnection), await IsRefused(secondConnection)));
        using TcpClient thirdConnection = await OpenConnection();
        Assert.True(await IsRefused(thirdConnection));

        firstConnection.Close();
        WebReply reply;
        do reply = WaitForReply(Web.Get($"https://{limitedServer.CertificateFingerprint}@localhost:{limitedServer.Port}{ServerPaths.LatestVersion}"));
        while (!reply.IsSuccess);
    }

    [Fact]
    public async Task One_address_cannot_register_any_number_of_players()
    {
        const int maxNewPlayers = 4;
        var options = new ServerOptions { DataFolder = Path.Combine(folder, "small"), IsForLocalPlayer = true, Port = 0, MaxConnectionsPerAddress = maxNewPlayers };
        await using GameServer limitedServer = await GameServer.Start(options);
        Server.SetCurrent($"http://127.0.0.1:{limitedServer.Port}", serverId: "", isLocal: true);
        bool IsPlayerAccepted(char letter)
        {
            Server.PlayerId = new(letter, 10);
            return WaitForReply(RequestFriends()).IsSuccess;
        }

        bool[] areNewPlayersAccepted = [.. "ABCDEFGHIJKL".Select(IsPlayerAccepted)];
        Assert.Equal([true, true, true, true], areNewPlayersAccepted[..maxNewPlayers]);
        Assert.Contains(false, areNewPlayersAccepted);
        Assert.True(IsPlayerAccepted('A')); // a known player isn't affected
    }

    [Fact]
    public async Task Two_classes_behind_one_address_can_start_their_games_at_the_same_moment()
    {
        const int gameCount = 60, requestsPerGame = 14, connectionsPerGame = 4;
        using var httpClient = new HttpClient(new SocketsHttpHandler { MaxConnectionsPerServer = gameCount * connectionsPerGame });
        HttpResponseMessage[] responses = await Task.WhenAll(Enumerable.Range(0, gameCount * requestsPerGame)
            .Select(_ => httpClient.GetAsync(Server.Address + ServerPaths.LatestVersion, timeout)));
        Assert.All(responses, static response => Assert.Equal(HttpStatusCode.OK, response.StatusCode));
    }

    [Theory]
    [InlineData("1.2.3.4", "::ffff:1.2.3.4", true)]
    [InlineData("1.2.3.4", "1.2.3.5", false)]
    [InlineData("2001:db8:1:2:3::4", "2001:db8:1:2:ffff::9", true)] // one machine may have all addresses with the same first half
    [InlineData("2001:db8:1:2::4", "2001:db8:1:3::4", false)]
    public void Addresses_of_one_network_share_their_limits(string firstAddress, string secondAddress, bool shareLimits)
    {
        IPAddress firstLimited = AddressLimits.GetAddressForLimits(IPAddress.Parse(firstAddress));
        IPAddress secondLimited = AddressLimits.GetAddressForLimits(IPAddress.Parse(secondAddress));
        Assert.Equal(shareLimits, firstLimited.Equals(secondLimited));
    }

    private async Task<ClientWebSocket> ConnectRawClient(string playerId)
    {
        var socket = new ClientWebSocket();
        socket.Options.SetRequestHeader(ServerPaths.PlayerIdHeader, playerId);
        socket.Options.SetRequestHeader(ServerPaths.PlayerSecretHeader, "the secret of somebody bad");
        await socket.ConnectAsync(new($"ws://127.0.0.1:{server.Port}{ServerPaths.RaceRooms}"), timeout);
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

    private static WebReply RequestFriends()
    {
        var form = new FriendsForm(FriendsRequestKind.FriendsAndMail, Server.PlayerId);
        return Web.PostForm(Server.Address + ServerPaths.FriendsRequests, form.CreateFormFields(BuildSettings.RequestSigningKey));
    }

    private sealed class NewRoomClient : IRoomListener
    {
        internal NewRoomClient()
        {
            Server.PlayerId = "CCCCCCCCCC";
            RaceRoomClient roomClient = Server.CreateRaceRoomClient();
            roomClient.AddListener(this);
            roomClient.Connect();
        }

        internal DisconnectReason? ReportedReason { get; private set; }

        public void OnDisconnected(DisconnectReason cause) => ReportedReason = cause;
    }

    private sealed class WriterOnFullDisk : TextWriter
    {
        public override Encoding Encoding => Encoding.UTF8;
        public override void Write(char value) => throw new IOException("No space left on device");
    }
}
