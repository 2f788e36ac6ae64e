using Engine;

namespace Desktop;

/// <summary>Writes the log to standard error and to a file in the player's folder. Each start of the game replaces the file.</summary>
internal sealed class LogFile : IDisposable
{
    private const int MaxRepetitions = 3;

    private readonly Lock writeLock = new();
    private readonly Dictionary<string, int> repetitionsByLine = [];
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
            // An exception in a frame usually occurs again in every frame. Without a limit, its lines would fill the disk within hours.
            int repetitions = repetitionsByLine[line] = repetitionsByLine.GetValueOrDefault(line) + 1;
            if (repetitions > MaxRepetitions) return;
            if (repetitions == MaxRepetitions) line = $"(will not be logged again) {line}";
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
