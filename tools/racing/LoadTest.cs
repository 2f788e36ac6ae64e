/*
 * Steps many racers in a single loop at up to about 60 frames per second, against a given server
 * on this machine or one started here. RunRaces reads the arguments, selects the server before it
 * creates the racers, prints a summary every few seconds, and lets all racers leave at the end.
 * Their finished races and failures then decide the result. Other tests use GetFriendCode for
 * their players too.
 */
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
    /// <summary>
    /// Larger arguments are cut to these limits without a message: 3000 racers become 2000.
    /// </summary>
    private const int MaxRacers = 2000, MaxTestSeconds = 600;
    private const double FrameSeconds = 1 / 60.0, ReportSeconds = 5;

    /// <summary>Returns whether at least one race was finished, and no player has lost the room without a reason.</summary>
    internal static bool RunRaces(string[] arguments)
    {
        int racerCount = 0, testSeconds = 60, raceSeconds = 20, roomSize = 8;
        string? address = null;
        for (int i = 0; i < arguments.Length; i++)
        {
            // Moves the i of the loop, so that the value isn't read again as the number of racers.
            int ReadNumber() => int.Parse(arguments[++i], CultureInfo.InvariantCulture);
            switch (arguments[i])
            {
                case "--seconds": testSeconds = ReadNumber(); break;
                case "--length": raceSeconds = ReadNumber(); break;
                case "--size": roomSize = ReadNumber(); break;
                case var argument when int.TryParse(argument, out int number): racerCount = number; break;
                case var argument: address = argument; break;
            }
        }
        // Only servers on this machine are allowed, so that nobody else's server gets the load.
        if (address is not null && !IsOnThisMachine(new(address))) throw new ArgumentException($"{address} is not on this machine");

        using ServerProcess? server = address is null ? ServerProcess.Start(Path.Combine(PlayerFiles.FolderPath, "server")) : null;
        // The server is null only if an address was given, so the other branch always has one.
        if (server is not null) Server.SetCurrent(server.Address, serverId: "", isLocal: true);
        else Server.SetCurrent(ServerAddress.Parse(address!) ?? throw new ArgumentException($"{address} is not a server address"));
        var loggedLines = new HashSet<string>();
        Log.LineWritten += (_, line) =>
        {
            // The lock lets several threads log at once. The set prints equal lines only once,
            // however many racers cause them.
            lock (loggedLines)
                if (loggedLines.Add(line)) Console.Error.WriteLine(line);
        };

        List<Racer> racers = [.. Enumerable.Range(0, Math.Min(racerCount, MaxRacers))
            .Select(i => new Racer(GetFriendCode(i), roomSize, raceSeconds))];
        var stopwatch = Stopwatch.StartNew();
        double reportedAt = 0;
        while (stopwatch.Elapsed.TotalSeconds < Math.Min(testSeconds, MaxTestSeconds))
        {
            // Read once per frame, so that all racers step with the same time.
            double frameStart = stopwatch.Elapsed.TotalSeconds;
            MainThread.RunPostedActions();
            foreach (Racer racer in racers) racer.Step(frameStart);
            if (frameStart - reportedAt > ReportSeconds)
            {
                reportedAt = frameStart;
                int inRoomCount = racers.Count(static racer => racer.IsInRoom), racingCount = racers.Count(static racer => racer.IsRacing);
                Console.WriteLine($"{frameStart:f0} s: {inRoomCount} in rooms, {racingCount} racing, {Summarize(racers)}");
            }
            // Sleeps for the rest of the frame: about 11.7 ms after 5 ms of work. After 30 ms of
            // work the rest is negative, which Sleep doesn't accept, so it sleeps 1 ms and the
            // lost time isn't caught up.
            Thread.Sleep(TimeSpan.FromSeconds(Math.Max(0.001, frameStart + FrameSeconds - stopwatch.Elapsed.TotalSeconds)));
        }
        racers.ForEach(static racer => racer.Leave());
        Console.WriteLine($"{racers.Count} racers: {Summarize(racers)}");
        // A racer who found no opponents doesn't fail the test, but any other failure of a single
        // racer does.
        return racers.Sum(static racer => racer.FinishedRaceCount) > 0
            && !racers.Exists(static racer => racer.Failures.Exists(static failure => failure != RaceFailure.NoOpponents));
    }

    /// <summary>
    /// Accepts loopback addresses and the IP addresses of this machine. Other host names aren't
    /// resolved, so they are refused even if they lead here.
    /// </summary>
    private static bool IsOnThisMachine(Uri address) =>
        address.IsLoopback || IPAddress.TryParse(address.DnsSafeHost, out IPAddress? host) && Serve.ServerLauncher.GetOwnAddresses().Contains(host);

    /// <summary>
    /// Adds up races, so a racer with two finished races counts twice. Failures follow by kind, as
    /// in "3 have finished a race, 2 NoOpponents".
    /// </summary>
    private static string Summarize(List<Racer> racers) =>
        $"{racers.Sum(static racer => racer.FinishedRaceCount)} have finished a race"
        + string.Concat(racers.SelectMany(static racer => racer.Failures).CountBy(static failure => failure)
            .Select(static pair => $", {pair.Value} {pair.Key}"));

    // Returns the friend code of a simulated player. It is always the same, so that a server doesn't collect thousands of players.
    internal static string GetFriendCode(int number)
    {
        // These 34 characters leave out 0 and O. A byte of 43 gives 43 % 34 = 9, which is A.
        const string letters = "123456789ABCDEFGHIJKLMNPQRSTUVWXYZ";
        // The user name gives different users different players on the same server.
        byte[] hash = SHA256.HashData(System.Text.Encoding.UTF8.GetBytes($"racer {number} of {Environment.UserName}"));
        return string.Concat(hash.Take(10).Select(static value => letters[value % letters.Length]));
    }
}
