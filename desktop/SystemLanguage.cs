using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>Which language the system speaks to its owner. The runtime runs without knowledge of cultures, so it cannot say.</summary>
internal static partial class SystemLanguage
{
    /// <summary>A code such as "de_AT.UTF-8" or "pt".</summary>
    internal static string? Code() => OperatingSystem.IsWindows() ? OfWindows() : OfTerminal();

    private static string? OfTerminal() => ((string[])["LC_ALL", "LC_MESSAGES", "LANG"])
        .Select(Environment.GetEnvironmentVariable).FirstOrDefault(static code => !string.IsNullOrEmpty(code));

    // The lower ten bits are the language, the rest its country.
    private static string OfWindows() => (GetUserDefaultUILanguage() & 0x3FF) switch
    {
        0x07 => "de",
        0x0A => "es",
        0x0C => "fr",
        0x11 => "ja",
        0x16 => "pt",
        _ => "en",
    };

    [LibraryImport("kernel32")]
    private static partial ushort GetUserDefaultUILanguage();
}
