using System.Diagnostics;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>Writes the log. Each line says what went wrong and how the game continues.</summary>
public static class Log
{
    /// <summary>Raised for every line. The window writes the lines to a file, and tests fail on errors.</summary>
    public static event Action<LogLevel, string>? LineWritten;

    /// <summary>Lines below this level are discarded.</summary>
    public static LogLevel MinLevel { get; set; } = LogLevel.Info;

    public static void Info(string line) => Write(LogLevel.Info, line);

    public static void Warning(string line) => Write(LogLevel.Warning, line);

    public static void Error(string line) => Write(LogLevel.Error, line);

    public static void Error(string failedPart, Exception exception) => Write(LogLevel.Error, $"{failedPart}: {exception}");

    /// <summary>Writes a line for developers. Published games don't contain these calls.</summary>
    [Conditional("DEBUG")]
    internal static void Debug(string line) => LineWritten?.Invoke(LogLevel.Info, line);

    internal static void ResetMinLevel() => MinLevel = LogLevel.Info;

    private static void Write(LogLevel level, string line)
    {
        if (level < MinLevel) return;
        // The line may contain a text from a server. Its control characters could change the terminal's title, colours or clipboard.
        line = Regex.Replace(line, @"[\p{Cc}-[\t\r\n]]", "?");
        // An error while writing the log, such as a full disk, must not stop the caller.
        try { LineWritten?.Invoke(level, line); }
        catch (Exception exception) when (AtomicFile.IsFileAccessError(exception)) { }
    }
}

public enum LogLevel { Info, Warning, Error }
