using System.Diagnostics;
using Microsoft.AspNetCore.Http.Connections;
using Microsoft.AspNetCore.SignalR.Client;
using Microsoft.Extensions.DependencyInjection;
using Serve;
using Wire;

namespace Racing;

/// <summary>
/// Measures how fast the rooms forward the changes of players, compared to a hub that does nothing else. Each of the two servers has its own process.
/// </summary>
internal static class RoomThroughput
{
    private const int RoomCount = 250, RoomSize = 8, Rounds = 5, TurnsPerRound = 4;
    private static readonly TimeSpan warmUpTime = TimeSpan.FromSeconds(3), turnTime = TimeSpan.FromSeconds(1);

    /// <summary>Returns the rate of changes and their delay (99th percentile), both divided by those of the empty hub.</summary>
    internal static async Task<(double Rate, double Delay)> Compare()
    {
        using var gameRooms = new ServerUnderTest("serve-rooms");
        using var emptyHub = new ServerUnderTest("serve-empty");
        await gameRooms.ConnectPlayers();
        await emptyHub.ConnectPlayers();
        await gameRooms.SendScores(warmUpTime);
        await emptyHub.SendScores(warmUpTime);

        List<double> rates = [], delays = [];
        for (int i = 0; i < Rounds; i++)
        {
            // The two servers take turns after a short time, so that other load of the machine affects both in the same way.
            List<double> delaysOfRooms = [], delaysOfEmptyHub = [];
            for (int j = 0; j < TurnsPerRound; j++)
            {
                delaysOfRooms.AddRange(await gameRooms.SendScores(turnTime));
                delaysOfEmptyHub.AddRange(await emptyHub.SendScores(turnTime));
            }
            (double rate, double delay) = Summarize(delaysOfRooms);
            (double emptyRate, double emptyDelay) = Summarize(delaysOfEmptyHub);
            rates.Add(rate / emptyRate);
            delays.Add(delay / emptyDelay);
            Console.Error.WriteLine($"rooms {rate:f0}/s {delay * 1000:f1} ms, empty hub {emptyRate:f0}/s {emptyDelay * 1000:f1} ms");
        }
        return (rates.Order().ElementAt(Rounds / 2), delays.Order().ElementAt(Rounds / 2));
    }

    private static (double Rate, double Delay) Summarize(List<double> delays)
    {
        delays.Sort();
        return (delays.Count / (turnTime.TotalSeconds * TurnsPerRound), delays[delays.Count * 99 / 100]);
    }

    /// <summary>Runs in the process of one server, until its standard input closes.</summary>
    internal static async Task RunServer(bool isEmptyHub)
    {
        using var folder = new TemporaryFolder();
        int port = isEmptyHub ? await EmptyHub.Start()
            : (await GameServer.Start(new()
            {
                IsForLocalPlayer = true, Port = 0, DataFolder = folder.Path,
                MaxBytesPerSecondPerPlayer = int.MaxValue / 16, MaxRequestsPerAddress = RoomCount * RoomSize,
            })).Port;
        Console.WriteLine($"http://127.0.0.1:{port}");
        while (Console.In.Read() >= 0) { }
    }

    private sealed class ServerUnderTest(string command) : IDisposable
    {
        private readonly Process server = ChildProcess.StartCommand(command);
        private readonly List<ScorePlayer> players = [];

        internal async Task ConnectPlayers()
        {
            string address = (await server.StandardOutput.ReadLineAsync())!;
            for (int i = 0; i < RoomCount * RoomSize; i++) players.Add(new(address, $"{111111111 + i}1".Replace('0', 'A')));
            foreach (ScorePlayer[] group in players.Chunk(50)) await Task.WhenAll(group.Select(static player => player.JoinRoom()));
        }

        /// <summary>Each player sends the next score as soon as the last one has come back. Returns the delay of each score.</summary>
        internal async Task<double[]> SendScores(TimeSpan duration)
        {
            players.ForEach(static player => player.StartSending());
            await Task.Delay(duration);
            players.ForEach(static runner => runner.StopSending());
            await Task.Delay(500);
            return [.. players.SelectMany(static runner => runner.Delays)];
        }

        public void Dispose()
        {
            server.StandardInput.Close();
            server.WaitForExit();
        }
    }

    private sealed class ScorePlayer
    {
        private readonly HubConnection connection;
        private readonly TaskCompletionSource joined = new();
        private int playerNumber, lastScore;
        private long sendTime;
        private volatile bool isSending, isWaiting;

        internal ScorePlayer(string address, string code)
        {
            connection = new HubConnectionBuilder().WithUrl(address + ServerPaths.RaceRooms, options =>
            {
                options.SkipNegotiation = true;
                options.Transports = HttpTransportType.WebSockets;
                options.Headers.Add(ServerPaths.PlayerIdHeader, code);
                options.Headers.Add(ServerPaths.PlayerSecretHeader, "the secret of a runner");
            }).AddMessagePackProtocol().Build();
            // The same interval as in the game. Otherwise the server would disconnect players who wait, which can take a while on a busy machine.
            connection.KeepAliveInterval = TimeSpan.FromSeconds(2);
            connection.On<RoomState>(nameof(IRoomReports.Joined), room =>
            {
                playerNumber = room.OwnNumber;
                joined.SetResult();
            });
            connection.On<int, Dictionary<string, Value>>(nameof(IRoomReports.PlayerChanged), (changedPlayer, _) =>
            {
                if (changedPlayer == playerNumber) OnScoreReturned();
            });
        }

        internal List<double> Delays { get; } = [];

        internal async Task JoinRoom()
        {
            await connection.StartAsync();
            await connection.InvokeAsync<bool>("Create", "4.0", RoomSize, new Dictionary<string, Value> { ["C0"] = 1 }, new Dictionary<string, Value>());
            await joined.Task;
        }

        internal void StartSending()
        {
            Delays.Clear();
            sendTime = Stopwatch.GetTimestamp();
            isSending = true;
            if (!isWaiting) SendNextScore();
        }

        internal void StopSending() => isSending = false;

        private void OnScoreReturned()
        {
            isWaiting = false;
            if (!isSending) return;
            Delays.Add(Stopwatch.GetElapsedTime(sendTime).TotalSeconds);
            SendNextScore();
        }

        private void SendNextScore()
        {
            sendTime = Stopwatch.GetTimestamp();
            isWaiting = true;
            _ = connection.SendAsync("WritePlayer", playerNumber, new Dictionary<string, Value> { ["score"] = ++lastScore });
        }
    }
}
