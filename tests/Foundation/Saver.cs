using System.Diagnostics;
using System.Globalization;
using Engine;
using Game;

namespace Tests.Foundation;

/// <summary>A separate process that saves continuously and reports each save, so that a test can kill it.</summary>
public static class Saver
{
    public static void Main(string[] arguments)
    {
        PlayerFiles.FolderPath = arguments[0];
        Log.LineWritten += static (_, line) => Console.WriteLine(line);
        QEL_Preference store = QEL_Preference.getInstance();
        var levels = new QEL_saveLevelData();
        string ballast = new('x', 50_000);
        for (int i = store._Get("round", 0) + 1; ; i++)
        {
            store._Set("round", i);
            store._Set("ballast", i + ballast);
            levels.insertTableInfo(i, 1, QEL_EncodeDecode.encrypt(new byte[5000]));
            if (Preferences.Save()) Console.WriteLine(i);
        }
    }

    /// <summary>Starts the process, kills it after some time, and returns the last save that it had reported.</summary>
    internal static int KilledAfter(int milliseconds, string folder)
    {
        using var process = Process.Start(new ProcessStartInfo("dotnet", ["exec", typeof(Saver).Assembly.Location, folder])
        {
            RedirectStandardOutput = true,
        })!;
        string? last = process.StandardOutput.ReadLine();
        Thread.Sleep(milliseconds);
        process.Kill();
        while (process.StandardOutput.ReadLine() is { } line)
            if (line.Length > 0) last = line;
        return int.Parse(last!, CultureInfo.InvariantCulture);
    }
}
