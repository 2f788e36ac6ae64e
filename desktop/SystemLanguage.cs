using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>Which language the system speaks to its owner. The runtime runs without knowledge of cultures, so it cannot say.</summary>
internal static partial class SystemLanguage
{
    /// <summary>A code such as "de_AT.UTF-8" or "pt".</summary>
    internal static string? Code() => OperatingSystem.IsWindows() ? OfWindows() : OfTerminal();

    private static string? OfTerminal() => ((string[])["LC_ALL", "LC_MESSAGES", "LANG"])
        .Select(Environment.GetEnvironmentVariable).FirstOrDefault(static code => !string.IsNullOrEmpty(code));

    // Such as "de-AT".
    private static string OfWindows()
    {
        char[] name = new char[85];
        return new(name, 0, Math.Max(0, LCIDToLocaleName(GetUserDefaultUILanguage(), name, name.Length, 0) - 1)); // it counts the zero at the end
    }

    [LibraryImport("kernel32")]
    private static partial ushort GetUserDefaultUILanguage();

    [LibraryImport("kernel32", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int LCIDToLocaleName(uint language, [Out] char[] name, int length, uint flags);
}
