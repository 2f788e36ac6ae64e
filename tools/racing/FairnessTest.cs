/*
 * Starts several game processes on one server and compares the lines that they print. AreRacesFair
 * reads the arguments, starts a server if no address is given, and passes each game its settings
 * on the command line, which RunGame receives in the new process. When all games have ended,
 * FindRecords picks the lines of one race mode and IsFair compares them. A race mode passes only
 * if no difference is found, and the whole test only if each game also exits with code 0.
 */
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
    private const int MaxGames = 8;

    internal static bool AreRacesFair(string[] arguments)
    {
        int gameCount = 2, raceSeconds = 30;
        int[] raceModes = [.. Enumerable.Range(0, 8)];
        string? address = null;
        // An option takes the argument after it by moving i. A bare number is the count of games,
        // limited to 2 to 8, so 20 becomes 8. What matches nothing else is the address.
        for (int i = 0; i < arguments.Length; i++)
            switch (arguments[i])
            {
                case "--length": raceSeconds = int.Parse(arguments[++i], CultureInfo.InvariantCulture); break;
                case "--kind": raceModes = [(int)Enum.Parse<RaceKind>(arguments[++i], ignoreCase: true)]; break;
                case var argument when int.TryParse(argument, out int number): gameCount = Math.Clamp(number, 2, MaxGames); break;
                case var argument: address = argument; break;
            }
        using var folder = new TemporaryFolder();
        using ServerProcess? server = address is null ? ServerProcess.Start(Path.Combine(folder.Path, "server")) : null;
        // The server is null only if an address was given, so it is never read here when null.
        address ??= server!.Address;

        Process[] games = [.. Enumerable.Range(0, gameCount).Select(i => StartGameProcess(i, gameCount, raceSeconds, address, folder.Path, raceModes))];
        try
        {
            // Reads all outputs at the same time, because a game waits while nobody reads its output.
            Task<string>[] outputs = [.. games.Select(static game => game.StandardOutput.ReadToEndAsync())];
            string[][] linesByGame = [.. outputs.Select(static output => output.Result.Split('\n', StringSplitOptions.RemoveEmptyEntries))];
            // A process can close its output shortly before it ends, and ExitCode throws until it
            // has ended.
            foreach (Process game in games) game.WaitForExit();
            bool isFair = Array.TrueForAll(games, static game => game.ExitCode == 0);
            foreach (int raceMode in raceModes)
            {
                string[][] streetsByGame = [.. linesByGame.Select(lines => FindRecords(lines, raceMode, "met"))];
                string[] results = [.. linesByGame.SelectMany(lines => FindRecords(lines, raceMode, "ended"))];
                // The operator &= still calls IsFair after a failure, so each race mode prints its
                // line.
                isFair &= IsFair((RaceKind)raceMode, streetsByGame, results);
            }
            return isFair;
        }
        finally
        {
            foreach (Process game in games)
            {
                // Games still run here if an exception has left the block above early.
                if (!game.HasExited) game.Kill();
                game.Dispose();
            }
        }
    }

    /// <summary>Runs in the process of each game.</summary>
    internal static void RunGame(int gameIndex, int gameCount, int raceSeconds, string address, string folder, IEnumerable<int> raceModes)
    {
        PlayerFiles.FolderPath = folder;
        new SimulatedGame(gameIndex, gameCount, raceSeconds).RunRaces(address, raceModes);
    }

    /// <summary>
    /// Each game has its own folder, such as racer0, so that the games don't share player files.
    /// The race modes travel as one argument, such as "0,1,2".
    /// </summary>
    private static Process StartGameProcess(int gameIndex, int gameCount, int raceSeconds, string address, string folder, int[] raceModes) =>
        ChildProcess.StartCommand(
            "game", $"{gameIndex}", $"{gameCount}", $"{raceSeconds}", address, Path.Combine(folder, $"racer{gameIndex}"), string.Join(',', raceModes));

    // Returns the lines that a game has printed about a race: "met" for the objects on each street, "ended" for the result.
    private static string[] FindRecords(string[] lines, int raceMode, string recordType)
    {
        // For mode 3, "3|met|X: a" becomes "X: a". The bar after the number keeps mode 1 apart
        // from a mode 10.
        string prefix = $"{raceMode}|{recordType}|";
        return [.. lines.Where(line => line.StartsWith(prefix, StringComparison.Ordinal)).Select(line => line[prefix.Length..])];
    }

    /// <summary>
    /// Compares the first game with each other game, street by street in the order they were met.
    /// If one met A, B, C and the other A, B, D, two streets are compared. Zip ends with the
    /// shorter list, so a game that got less far is no difference. Only the first difference is
    /// kept, because ??= ignores later ones.
    /// </summary>
    private static bool IsFair(RaceKind raceMode, string[][] streetsByGame, string[] results)
    {
        int comparedStreets = 0;
        string? difference = null;
        for (int i = 1; i < streetsByGame.Length; i++)
            foreach ((string firstStreet, string otherStreet) in streetsByGame[0].Zip(streetsByGame[i]))
            {
                if (GetStreetName(firstStreet) != GetStreetName(otherStreet)) break; // from here on they take different streets
                comparedStreets++;
                if (firstStreet != otherStreet) difference ??= $"racer 1 found {firstStreet}\n  racer {i + 1} found {otherStreet}";
            }
        // Missing results are checked first, since equal results prove nothing if a player has
        // none.
        if (results.Length < streetsByGame.Length) difference ??= $"only {results.Length} of {streetsByGame.Length} players have a result";
        else if (results.Distinct().Count() > 1) difference ??= "the players see different results:\n  " + string.Join("\n  ", results.Distinct());
        Console.WriteLine($"{raceMode}: {(difference is null ? "fair" : "NOT FAIR")}, {comparedStreets} streets compared, {results.FirstOrDefault()}");
        if (difference is not null) Console.WriteLine("  " + difference);
        return difference is null;

        // Each "met" record needs a colon after the street name, otherwise the slice throws.
        static string GetStreetName(string line) => line[..line.IndexOf(':', StringComparison.Ordinal)];
    }
}
