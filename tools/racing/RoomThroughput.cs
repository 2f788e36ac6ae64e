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
    private const int Rooms = 250, Size = 8, Rounds = 5, Turns = 4;
    private static readonly TimeSpan warmUp = TimeSpan.FromSeconds(3), turn = TimeSpan.FromSeconds(1);

    /// <summary>Returns the rate of changes and their delay (99th percentile), both divided by those of the empty hub.</summary>
    internal static async Task<(double Rate, double Delay)> Compare()
    {
        using var ours = new Side("serve-rooms");
        using var empty = new Side("serve-empty");
        await ours.Connect();
        await empty.Connect();
        await ours.Race(warmUp);
        await empty.Race(warmUp);

        List<double> rates = [], delays = [];
        for (int i = 0; i < Rounds; i++)
        {
            // The two servers take turns after a short time, so that other load of the machine affects both in the same way.
            List<double> heard = [], heardEmpty = [];
            for (int j = 0; j < Turns; j++)
            {
                heard.AddRange(await ours.Race(turn));
                heardEmpty.AddRange(await empty.Race(turn));
            }
            (double rate, double delay) = Sum(heard);
            (double emptyRate, double emptyDelay) = Sum(heardEmpty);
            rates.Add(rate / emptyRate);
            delays.Add(delay / emptyDelay);
            Console.Error.WriteLine($"rooms {rate:f0}/s {delay * 1000:f1} ms, empty hub {emptyRate:f0}/s {emptyDelay * 1000:f1} ms");
        }
        return (rates.Order().ElementAt(Rounds / 2), delays.Order().ElementAt(Rounds / 2));
    }

    private static (double Rate, double Delay) Sum(List<double> delays)
    {
        delays.Sort();
        return (delays.Count / (turn.TotalSeconds * Turns), delays[delays.Count * 99 / 100]);
    }

    /// <summary>Runs in the process of one server, until its standard input closes.</summary>
    internal static async Task Serve(bool empty)
    {
        using var scratch = new TemporaryFolder();
        int port = empty ? await EmptyHub.Start()
            : (await GameServer.Start(new() { IsForLocalPlayer = true, Port = 0, DataFolder = scratch.Path, MaxBytesPerPlayerSecond = int.MaxValue / 16, MaxRequestsPerAddress = Rooms * Size })).Port;
        Console.WriteLine($"http://127.0.0.1:{port}");
        while (Console.In.Read() >= 0) { }
    }

    private sealed class Side(string role) : IDisposable
    {
        private readonly Process server = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [Environment.GetCommandLineArgs()[0], role])
        {
            RedirectStandardInput = true, RedirectStandardOutput = true,
        })!;

        private readonly List<Runner> runners = [];

        internal async Task Connect()
        {
            string address = (await server.StandardOutput.ReadLineAsync())!;
            for (int i = 0; i < Rooms * Size; i++) runners.Add(new(address, $"{111111111 + i}1".Replace('0', 'A')));
            foreach (Runner[] some in runners.Chunk(50)) await Task.WhenAll(some.Select(static runner => runner.Join()));
        }

        /// <summary>Each player sends the next score as soon as the last one has come back. Returns the delay of each score.</summary>
        internal async Task<double[]> Race(TimeSpan time)
        {
            runners.ForEach(static runner => runner.Begin());
            await Task.Delay(time);
            runners.ForEach(static runner => runner.Stop());
            await Task.Delay(500);
            return [.. runners.SelectMany(static runner => runner.Delays)];
        }

        public void Dispose()
        {
            server.StandardInput.Close();
            server.WaitForExit();
        }
    }

    private sealed class Runner
    {
        private readonly HubConnection hub;
        private readonly TaskCompletionSource joined = new();
        private int me, score;
        private long sent;
        private volatile bool runs, waits;

        internal Runner(string address, string code)
        {
            hub = new HubConnectionBuilder().WithUrl(address + ServerPaths.RaceRooms, options =>
            {
                (options.SkipNegotiation, options.Transports) = (true, HttpTransportType.WebSockets);
                options.Headers.Add(ServerPaths.PlayerIdHeader, code);
                options.Headers.Add(ServerPaths.PlayerSecretHeader, "the secret of a runner");
            }).AddMessagePackProtocol().Build();
            // The same interval as in the game. Otherwise the server would disconnect players who wait, which can take a while on a busy machine.
            hub.KeepAliveInterval = TimeSpan.FromSeconds(2);
            hub.On<RoomState>(nameof(IRoomReports.Joined), room =>
            {
                me = room.OwnNumber;
                joined.SetResult();
            });
            hub.On<int, Dictionary<string, Value>>(nameof(IRoomReports.PlayerChanged), (who, _) =>
            {
                if (who == me) Hear();
            });
        }

        internal List<double> Delays { get; } = [];

        internal async Task Join()
        {
            await hub.StartAsync();
            await hub.InvokeAsync<bool>("Create", "4.0", Size, new Dictionary<string, Value> { ["C0"] = 1 }, new Dictionary<string, Value>());
            await joined.Task;
        }

        internal void Begin()
        {
            Delays.Clear();
            sent = Stopwatch.GetTimestamp();
            runs = true;
            if (!waits) Write();
        }

        internal void Stop() => runs = false;

        private void Hear()
        {
            waits = false;
            if (!runs) return;
            Delays.Add(Stopwatch.GetElapsedTime(sent).TotalSeconds);
            Write();
        }

        private void Write()
        {
            (sent, waits) = (Stopwatch.GetTimestamp(), true);
            _ = hub.SendAsync("WritePlayer", me, new Dictionary<string, Value> { ["score"] = ++score });
        }
    }
}
