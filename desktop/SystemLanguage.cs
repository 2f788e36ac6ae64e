using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>Finds the language of the operating system. .NET doesn't provide it, because the game runs in globalization-invariant mode.</summary>
internal static partial class SystemLanguage
{
    /// <summary>Returns a code such as "de_AT.UTF-8" or "pt", or null if it is unknown.</summary>
    internal static string? GetLanguageCode() => OperatingSystem.IsWindows() ? GetWindowsLanguageCode() : GetLanguageCodeFromEnvironment();

    private static string? GetLanguageCodeFromEnvironment() => ((string[])["LC_ALL", "LC_MESSAGES", "LANG"])
        .Select(Environment.GetEnvironmentVariable).FirstOrDefault(static code => !string.IsNullOrEmpty(code));

    // Returns a code such as "de-AT".
    private static string GetWindowsLanguageCode()
    {
        char[] name = new char[85];
        return new(name, 0, Math.Max(0, LCIDToLocaleName(GetUserDefaultUILanguage(), name, name.Length, 0) - 1)); // the length includes the terminating zero
    }

    [LibraryImport("kernel32")]
    private static partial ushort GetUserDefaultUILanguage();

    [LibraryImport("kernel32", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int LCIDToLocaleName(uint language, [Out] char[] name, int length, uint flags);
}
