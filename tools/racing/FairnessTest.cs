using System.Diagnostics;
using System.Globalization;
using Engine;
using Game;

namespace Racing;

/// <summary>
/// Lets several whole games with different settings race against each other. On the same streets all players must find the same objects, and all
/// must see the same result.
/// </summary>
internal static class FairnessTest
{
    private const int MostGames = 8;

    internal static bool AreFair(string[] arguments)
    {
        int count = 2, seconds = 30;
        int[] kinds = [.. Enumerable.Range(0, 8)];
        string? address = null;
        for (int i = 0; i < arguments.Length; i++)
            switch (arguments[i])
            {
                case "--length": seconds = int.Parse(arguments[++i], CultureInfo.InvariantCulture); break;
                case "--kind": kinds = [(int)Enum.Parse<MP_Modes>(arguments[++i] + "_Mode", ignoreCase: true)]; break;
                case var argument when int.TryParse(argument, out int number): count = Math.Clamp(number, 2, MostGames); break;
                case var argument: address = argument; break;
            }
        using var scratch = new TemporaryFolder();
        using ServerProcess? server = address is null ? ServerProcess.Start(Path.Combine(scratch.Path, "server")) : null;
        address ??= server!.Address;

        Process[] games = [.. Enumerable.Range(0, count).Select(i => Begin(i, count, seconds, address, scratch.Path, kinds))];
        try
        {
            string[][] output = [.. games.Select(static game => game.StandardOutput.ReadToEndAsync()).ToArray().Select(static all => all.Result.Split('\n', StringSplitOptions.RemoveEmptyEntries))];
            foreach (Process game in games) game.WaitForExit();
            bool fair = Array.TrueForAll(games, static game => game.ExitCode == 0);
            foreach (int kind in kinds) fair &= IsFair((MP_Modes)kind, [.. output.Select(lines => Of(lines, kind, "met"))], [.. output.SelectMany(lines => Of(lines, kind, "ended"))]);
            return fair;
        }
        finally
        {
            foreach (Process game in games)
            {
                if (!game.HasExited) game.Kill();
                game.Dispose();
            }
        }
    }

    /// <summary>Runs in the process of each game.</summary>
    internal static void Play(int number, int count, int seconds, string address, string folder, IEnumerable<int> kinds)
    {
        PlayerFiles.FolderPath = folder;
        new SimulatedGame(number, count, seconds).Play(address, kinds);
    }

    private static Process Begin(int number, int count, int seconds, string address, string folder, int[] kinds) =>
        Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [Environment.GetCommandLineArgs()[0], "game", $"{number}", $"{count}", $"{seconds}", address,
            Path.Combine(folder, $"racer{number}"), string.Join(',', kinds)])
        { RedirectStandardOutput = true })!;

    private static string[] Of(string[] lines, int kind, string what)
    {
        string begins = $"{kind}|{what}|";
        return [.. lines.Where(line => line.StartsWith(begins, StringComparison.Ordinal)).Select(line => line[begins.Length..])];
    }

    private static bool IsFair(MP_Modes kind, string[][] met, string[] ends)
    {
        (int shared, string? fault) = (0, null);
        for (int i = 1; i < met.Length; i++)
            foreach ((string first, string other) in met[0].Zip(met[i]))
            {
                if (Street(first) != Street(other)) break; // from here on they take different streets
                shared++;
                if (first != other) fault ??= $"racer 1 found {first}\n  racer {i + 1} found {other}";
            }
        if (ends.Length < met.Length) fault ??= $"only {ends.Length} of {met.Length} players have a result";
        else if (ends.Distinct().Count() > 1) fault ??= "the players see different results:\n  " + string.Join("\n  ", ends.Distinct());
        Console.WriteLine($"{kind}: {(fault is null ? "fair" : "NOT FAIR")}, {shared} streets compared, {ends.FirstOrDefault()}");
        if (fault is not null) Console.WriteLine("  " + fault);
        return fault is null;

        static string Street(string line) => line[..line.IndexOf(':', StringComparison.Ordinal)];
    }
}
