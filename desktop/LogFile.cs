using Engine;

namespace Desktop;

/// <summary>Writes the log to standard error and into the player's folder, the last start's only.</summary>
internal sealed class LogFile : IDisposable
{
    private readonly Lock writing = new();
    private readonly StreamWriter? file;

    internal LogFile()
    {
        try
        {
            Directory.CreateDirectory(Store.Folder);
            file = new(Path.Combine(Store.Folder, "log.txt")) { AutoFlush = true };
        }
        catch (Exception slip) when (WholeFile.Refused(slip))
        {
            Console.Error.WriteLine($"no log file: {slip.Message}");
        }
        Log.Written += Write;
    }

    public void Dispose()
    {
        Log.Written -= Write;
        file?.Dispose();
    }

    private void Write(LogLevel level, string line)
    {
        lock (writing)
        {
            file?.WriteLine(FormattableString.Invariant($"{DateTime.UtcNow:HH:mm:ss.fff} {level}: {line}"));
            try { Console.Error.WriteLine($"{level}: {line}"); }
            catch (IOException) { } // the terminal has been closed
        }
    }
}
