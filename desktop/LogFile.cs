using Engine;

namespace Desktop;

/// <summary>Writes the log to standard error and to a file in the player's folder. Each start of the game replaces the file.</summary>
internal sealed class LogFile : IDisposable
{
    private readonly Lock writeLock = new();
    private readonly StreamWriter? file;

    internal LogFile()
    {
        try
        {
            Directory.CreateDirectory(PlayerFiles.FolderPath);
            file = new(Path.Combine(PlayerFiles.FolderPath, "log.txt")) { AutoFlush = true };
        }
        catch (Exception slip) when (AtomicFile.IsAccessError(slip))
        {
            Console.Error.WriteLine($"Can't write the log file, so the log only appears here: {slip.Message}");
        }
        Log.LineWritten += Write;
    }

    public void Dispose()
    {
        Log.LineWritten -= Write;
        TryWrite(() => file?.Dispose());
    }

    private void Write(LogLevel level, string line)
    {
        lock (writeLock)
        {
            TryWrite(() => file?.WriteLine(FormattableString.Invariant($"{DateTime.UtcNow:HH:mm:ss.fff} {level}: {line}")));
            TryWrite(() => Console.Error.WriteLine($"{level}: {line}"));
        }
    }

    // Ignores errors, for example because the disk is full or the terminal was closed.
    private static void TryWrite(Action write)
    {
        try { write(); }
        catch (IOException) { }
    }
}
