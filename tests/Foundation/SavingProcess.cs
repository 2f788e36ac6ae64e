using System.Diagnostics;
using System.Globalization;
using Engine;
using Game;

namespace Tests.Foundation;

/// <summary>A separate process that saves continuously and reports each save, so that a test can kill it.</summary>
public static class SavingProcess
{
    public static void Main(string[] arguments)
    {
        PlayerFiles.FolderPath = arguments[0];
        Log.LineWritten += static (_, line) => Console.WriteLine(line);
        var levelData = new MapLevelStore();
        string ballast = new('x', 50_000);
        for (int round = SaveData.Get("round", 0) + 1; ; round++)
        {
            SaveData.Set("round", round);
            SaveData.Set("ballast", round + ballast);
            levelData.InsertRow(round, StoredDataType.Level, ByteObfuscation.EncodeInPlace(new byte[5000]));
            if (Preferences.Save()) Console.WriteLine(round);
        }
    }

    /// <summary>Starts the process, kills it after some time, and returns the last save that it had reported.</summary>
    internal static int GetLastRoundBeforeKill(int milliseconds, string folderPath)
    {
        using var process = Process.Start(new ProcessStartInfo("dotnet", ["exec", typeof(SavingProcess).Assembly.Location, folderPath])
        {
            RedirectStandardOutput = true,
        })!;
        string? lastLine = process.StandardOutput.ReadLine();
        Thread.Sleep(milliseconds);
        process.Kill();
        while (process.StandardOutput.ReadLine() is { } line)
            if (line.Length > 0) lastLine = line;
        return int.Parse(lastLine!, CultureInfo.InvariantCulture);
    }
}
