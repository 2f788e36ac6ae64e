using System.Diagnostics;

namespace Engine;

/// <summary>What went wrong and what was made of it, a line each.</summary>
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

    /// <summary>For who starts the game with the developers' tools. A published one doesn't say it.</summary>
    [Conditional("DEBUG")]
    internal static void ForTools(string line) => Written?.Invoke(LogLevel.Info, line);

    internal static void Fresh() => Lowest = LogLevel.Info;

    private static void Write(LogLevel level, string line)
    {
        if (level < Lowest) return;
        // The disk may be full. Who has something to tell has troubles enough, and goes on.
        try { Written?.Invoke(level, line); }
        catch (Exception slip) when (WholeFile.Refused(slip)) { }
    }
}

public enum LogLevel { Info, Warning, Error }
