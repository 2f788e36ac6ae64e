using System.Diagnostics;

namespace Engine;

/// <summary>The log: what went wrong and how the game goes on, a line each.</summary>
public static class Log
{
    /// <summary>Hears every line: the window writes them to a file, a test fails on errors.</summary>
    public static event Action<LogLevel, string>? Written;

    /// <summary>Lines below this level are dropped.</summary>
    public static LogLevel Lowest { get; set; } = LogLevel.Info;

    public static void Info(string line) => Write(LogLevel.Info, line);

    public static void Warning(string line) => Write(LogLevel.Warning, line);

    public static void Error(string line) => Write(LogLevel.Error, line);

    public static void Error(string where, Exception slip) => Write(LogLevel.Error, $"{where}: {slip}");

    /// <summary>For developers. A published game leaves it out.</summary>
    [Conditional("DEBUG")]
    internal static void ForTools(string line) => Written?.Invoke(LogLevel.Info, line);

    internal static void Fresh() => Lowest = LogLevel.Info;

    private static void Write(LogLevel level, string line)
    {
        if (level < Lowest) return;
        // The disk may be full. A line that can't be written must not stop whoever logs it.
        try { Written?.Invoke(level, line); }
        catch (Exception slip) when (WholeFile.Refused(slip)) { }
    }
}

public enum LogLevel { Info, Warning, Error }
