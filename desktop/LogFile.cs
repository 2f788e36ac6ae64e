using Engine;

namespace Desktop;

/// <summary>Writes the log to standard error and to a file in the player's folder. Each start of the game replaces the file.</summary>
internal sealed class LogFile : IDisposable
{
    private readonly Lock writeLock = new();
    private readonly StreamWriter? writer;

    internal LogFile()
    {
        try
        {
            Directory.CreateDirectory(PlayerFiles.FolderPath);
            writer = new(Path.Combine(PlayerFiles.FolderPath, "log.txt")) { AutoFlush = true };
        }
        catch (Exception exception) when (AtomicFile.IsFileAccessError(exception))
        {
            Console.Error.WriteLine($"Can't write the log file, so the log only appears here: {exception.Message}");
        }
        Log.LineWritten += WriteLine;
    }

    public void Dispose()
    {
        Log.LineWritten -= WriteLine;
        TryWrite(() => writer?.Dispose());
    }

    private void WriteLine(LogLevel level, string line)
    {
        lock (writeLock)
        {
            TryWrite(() => writer?.WriteLine(FormattableString.Invariant($"{DateTime.UtcNow:HH:mm:ss.fff} {level}: {line}")));
            TryWrite(() => Console.Error.WriteLine($"{level}: {line}"));
        }
    }

    // Ignores write errors, which occur if the disk is full or the terminal was closed.
    private static void TryWrite(Action writeAction)
    {
        try { writeAction(); }
        catch (IOException) { }
    }
}
