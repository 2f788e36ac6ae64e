using System.Diagnostics;

namespace Bench;

/// <summary>Plays the <see cref="RecordedRuns"/> with two versions of the game, side by side, and prints the first difference in each run.</summary>
internal static class Comparison
{
    private const int MaxPrintedLines = 3;

    // What is printed if a part of the reports differs. The first part describes the run, the second one everything that the player sees and hears.
    private static readonly string[] differenceNames = ["PLAYS DIFFERENTLY", "looks different"];

    /// <summary>Compares all runs, and returns whether they are the same.</summary>
    /// <param name="oldProgram">The path of this program, built with the older version of the game.</param>
    internal static bool CompareAllRuns(string oldProgram)
    {
        int differentCount = 0;
        Parallel.ForEachAsync(RecordedRuns.All.Keys, async (run, _) =>
        {
            string differences = await FindDifferences(run, oldProgram);
            if (differences.Length > 0) Interlocked.Increment(ref differentCount);
            Console.WriteLine(differences.Length > 0 ? differences : $"{"same",-18} {run}");
        }).Wait();
        Console.WriteLine(differentCount == 0 ? "All runs are the same." : $"{differentCount} of {RecordedRuns.All.Count} runs differ.");
        return differentCount == 0;
    }

    // Plays a run with both versions, and describes the first difference of each part. Returns an empty text if there is none. If only the look differs, the
    // comparison continues, because the run itself may differ later.
    private static async Task<string> FindDifferences(string run, string oldProgram)
    {
        using Process oldGame = StartGame(oldProgram, run), newGame = StartGame(Environment.GetCommandLineArgs()[0], run);
        string differences = "", seconds = "0";
        bool[] isDifferent = new bool[differenceNames.Length];
        while (!isDifferent[0])
        {
            string[]? oldReport = await ReadReport(oldGame), newReport = await ReadReport(newGame);
            if (oldReport is null && newReport is null && await HasEndedNormally(oldGame) && await HasEndedNormally(newGame)) return differences.TrimEnd();
            if (oldReport is null || newReport is null)
            {
                string end = seconds == "0" ? "this run doesn't exist or can't start" : "the run ends here";
                differences += $"{differenceNames[0],-18} {run}, after {seconds} s\n" + Format(oldReport is null ? "before" : "now", [end]);
                break;
            }
            seconds = newReport[0];
            for (int part = 0; part < isDifferent.Length; part++)
            {
                if (isDifferent[part] || oldReport[part + 1] == newReport[part + 1]) continue;
                isDifferent[part] = true;
                string[] oldLines = await RequestDescription(oldGame, part), newLines = await RequestDescription(newGame, part);
                differences += $"{differenceNames[part],-18} {run}, after {seconds} s\n"
                    + Format("before", oldLines.Except(newLines)) + Format("now", newLines.Except(oldLines));
                if (part == 0) break; // the look then differs too
            }
            oldGame.StandardInput.WriteLine();
            newGame.StandardInput.WriteLine();
        }
        oldGame.Kill();
        newGame.Kill();
        return differences.TrimEnd();
    }

    private static string Format(string version, IEnumerable<string> lines) =>
        string.Concat(lines.Take(MaxPrintedLines).Select(line => $"    {version,-7} {line}\n"));

    private static Process StartGame(string program, string run) =>
        Process.Start(new ProcessStartInfo(Environment.ProcessPath!, ["exec", program, "record", run])
        {
            RedirectStandardInput = true, RedirectStandardOutput = true,
        })!;

    // Otherwise two games that both fail to start would count as the same.
    private static async Task<bool> HasEndedNormally(Process game)
    {
        await game.WaitForExitAsync();
        return game.ExitCode == 0;
    }

    // Returns the time and the checksum of each part, or null at the end of the run.
    private static async Task<string[]?> ReadReport(Process game) => (await game.StandardOutput.ReadLineAsync())?.Split(' ');

    private static async Task<string[]> RequestDescription(Process game, int part)
    {
        game.StandardInput.WriteLine(part);
        List<string> lines = [];
        while (await game.StandardOutput.ReadLineAsync() is { Length: > 0 } line) lines.Add(line);
        return [.. lines];
    }
}
