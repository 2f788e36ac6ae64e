using Engine;

namespace Desktop;

/// <summary>
/// Writes the log to standard error and to a file in the player's folder. The file also contains the previous starts, because players often start the
/// game again before they report a fault.
/// </summary>
internal sealed class LogFile : IDisposable
{
    private const int MaxRepetitions = 3, MaxFileBytes = 1 << 20;
    private const string LastLine = "The game has ended.";

    private static readonly string homeFolder = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);

    private readonly Lock writeLock = new();
    private readonly Dictionary<string, int> repetitionsByLine = [];
    private StreamWriter? writer;

    internal static string FilePath => Path.Combine(PlayerFiles.FolderPath, "log.txt");

    internal LogFile()
    {
        try
        {
            Directory.CreateDirectory(PlayerFiles.FolderPath);
            string previousLastLine = File.Exists(FilePath) ? File.ReadLines(FilePath).LastOrDefault(LastLine) : LastLine;
            if (File.Exists(FilePath) && new FileInfo(FilePath).Length > MaxFileBytes / 2)
                File.Move(FilePath, Path.Combine(PlayerFiles.FolderPath, "log-old.txt"), overwrite: true);
            writer = new(FilePath, append: true) { AutoFlush = true };
            if (!previousLastLine.EndsWith(LastLine, StringComparison.Ordinal))
                WriteToFile(LogLevel.Warning, "The previous game hasn't ended normally. If its last lines contain no error, it has crashed in a native "
                    + "library, or the system or the player has killed it, for example because the memory was full.");
        }
        catch (Exception exception) when (AtomicFile.IsFileAccessError(exception))
        {
            Console.Error.WriteLine($"Can't write the log file, so the log only appears here: {exception.Message}");
        }
        Log.LineWritten += WriteLine;
        AppDomain.CurrentDomain.UnhandledException += static (_, crash) => Log.Error($"The game has crashed: {crash.ExceptionObject}");
        TaskScheduler.UnobservedTaskException += static (_, failure) => Log.Error("A background task has failed", failure.Exception);
    }

    public void Dispose()
    {
        Log.LineWritten -= WriteLine;
        lock (writeLock) // another thread may be writing a line
        {
            WriteToFile(LogLevel.Info, LastLine);
            TryWrite(() => writer?.Dispose());
            writer = null;
        }
    }

    private void WriteLine(LogLevel level, string line)
    {
        lock (writeLock)
        {
            // An exception in a frame usually occurs again in every frame. Without these limits, its lines would fill the disk within hours.
            if (writer?.BaseStream.Length >= MaxFileBytes) return;
            int repetitions = repetitionsByLine[line] = repetitionsByLine.GetValueOrDefault(line) + 1;
            if (repetitions > MaxRepetitions) return;
            if (repetitions == MaxRepetitions) line = $"(will not be logged again) {line}";
            WriteToFile(level, line);
            TryWrite(() => Console.Error.WriteLine($"{level}: {line}"));
        }
    }

    private void WriteToFile(LogLevel level, string line)
    {
        // Players publish the log, and this path often contains their name.
        if (homeFolder.Length > 1) line = line.Replace(homeFolder, "~", StringComparison.Ordinal);
        TryWrite(() => writer?.WriteLine(FormattableString.Invariant($"{DateTimeOffset.Now:yyyy-MM-dd HH:mm:ss zzz} {level}: {line}")));
    }

    // Ignores write errors, which occur if the disk is full or the terminal was closed.
    private static void TryWrite(Action writeAction)
    {
        try { writeAction(); }
        catch (IOException) { }
    }
}
