using System.Diagnostics;
using System.Globalization;
using System.Net;
using System.Security.Cryptography;
using Engine;
using Game;

namespace Racing;

/// <summary>Many simulated players who race, in one process but with a connection each.</summary>
internal static class LoadTest
{
    private const int MostRacers = 2000, LongestTime = 600;
    private const double FrameSeconds = 1 / 60.0, ReportSeconds = 5;

    /// <summary>Returns whether at least one race was finished, and no player has lost the room without a reason.</summary>
    internal static bool Race(string[] arguments)
    {
        int count = 0, seconds = 60, length = 20, size = 8;
        string? address = null;
        for (int i = 0; i < arguments.Length; i++)
        {
            int Number() => int.Parse(arguments[++i], CultureInfo.InvariantCulture);
            switch (arguments[i])
            {
                case "--seconds": seconds = Number(); break;
                case "--length": length = Number(); break;
                case "--size": size = Number(); break;
                case var argument when int.TryParse(argument, out int number): count = number; break;
                case var argument: address = argument; break;
            }
        }
        // Only servers on this machine are allowed, so that nobody else's server gets the load.
        if (address is not null && !IsHere(new(address))) throw new ArgumentException($"{address} is not on this machine");

        PlayerFiles.FolderPath = Path.Combine(Path.GetTempPath(), "pelloran-racers");
        using ServerProcess? server = address is null ? ServerProcess.Start(Path.Combine(PlayerFiles.FolderPath, "server")) : null;
        if (server is not null) Server.SetCurrent(server.Address, serverId: "", isLocal: true);
        else Server.SetCurrent(ServerAddress.Parse(address!) ?? throw new ArgumentException($"{address} is not a server address"));
        var loggedLines = new HashSet<string>();
        Log.LineWritten += (_, line) =>
        {
            lock (loggedLines)
                if (loggedLines.Add(line)) Console.Error.WriteLine(line);
        };

        List<Racer> racers = [.. Enumerable.Range(0, Math.Min(count, MostRacers)).Select(i => new Racer(GetFriendCode(i), size, length))];
        var time = Stopwatch.StartNew();
        double reportedAt = 0;
        while (time.Elapsed.TotalSeconds < Math.Min(seconds, LongestTime))
        {
            double frame = time.Elapsed.TotalSeconds;
            MainThread.RunPostedActions();
            foreach (Racer racer in racers) racer.Step(frame);
            if (frame - reportedAt > ReportSeconds)
            {
                reportedAt = frame;
                Console.WriteLine($"{frame:f0} s: {racers.Count(static r => r.InRoom)} in rooms, {racers.Count(static r => r.Racing)} racing, {Summary(racers)}");
            }
            Thread.Sleep(TimeSpan.FromSeconds(Math.Max(0.001, frame + FrameSeconds - time.Elapsed.TotalSeconds)));
        }
        racers.ForEach(static racer => racer.Leave());
        Console.WriteLine($"{racers.Count} racers: {Summary(racers)}");
        return racers.Sum(static r => r.Races) > 0 && !racers.Exists(static r => r.Failures.Exists(static why => why != RaceFailure.NoOpponents));
    }

    private static bool IsHere(Uri address) => address.IsLoopback || IPAddress.TryParse(address.DnsSafeHost, out IPAddress? host) && Serve.ServerLauncher.GetOwnAddresses().Contains(host);

    private static string Summary(List<Racer> racers) =>
        $"{racers.Sum(static r => r.Races)} have finished a race"
        + string.Concat(racers.SelectMany(static r => r.Failures).CountBy(static why => why).Select(static pair => $", {pair.Value} {pair.Key}"));

    // Returns the friend code of a simulated player. It is always the same, so that a server doesn't collect thousands of players.
    internal static string GetFriendCode(int number)
    {
        const string letters = "123456789ABCDEFGHIJKLMNPQRSTUVWXYZ";
        byte[] draw = SHA256.HashData(System.Text.Encoding.UTF8.GetBytes($"racer {number} of {Environment.UserName}"));
        return string.Concat(draw.Take(10).Select(static one => letters[one % letters.Length]));
    }
}
