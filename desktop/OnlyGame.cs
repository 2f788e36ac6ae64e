using System.Diagnostics;
using Engine;

namespace Desktop;

/// <summary>Two games at once would overwrite each other's progress: the second one ends before it has read anything.</summary>
internal static class OnlyGame
{
    // "Used by another process", as Windows, Linux and macOS number it.
    private const int OnWindows = unchecked((int)0x80070020), OnLinux = 11, OnMac = 35;

    // Who closes the game and starts it again at once meets the old one on its way out.
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(2);

    /// <summary>Holds the player's folder until it is disposed of. Nothing when a game holds it already, and goes on holding it.</summary>
    internal static IDisposable? Begin()
    {
        var waiting = Stopwatch.StartNew();
        while (true)
        {
            if (Hold() is { } held) return held;
            if (waiting.Elapsed > patience) return null;
            Thread.Sleep(50);
        }
    }

    private static IDisposable? Hold()
    {
        try
        {
            Directory.CreateDirectory(Store.Folder);
            return new FileStream(Path.Combine(Store.Folder, "playing"), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
        }
        catch (IOException slip) when (slip.HResult is OnWindows or OnLinux or OnMac)
        {
            return null;
        }
        // Where nothing can be written, nothing can be overwritten.
        catch (Exception slip) when (WholeFile.Refused(slip))
        {
            return new MemoryStream();
        }
    }
}
