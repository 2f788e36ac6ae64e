using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// Connects the game to the terminal from which it was started, if any. On Windows this doesn't happen automatically for programs with a window.
/// </summary>
internal static partial class ParentConsole
{
    private const int ParentProcessId = -1, AlreadyAttachedErrorCode = 5;
    private const uint ErrorIcon = 0x10;

    private static bool isMissing;

    internal static void Attach()
    {
        isMissing = OperatingSystem.IsWindows() && AttachConsole(ParentProcessId) == 0 && Marshal.GetLastPInvokeError() != AlreadyAttachedErrorCode;
    }

    /// <summary>
    /// Shows an error in a dialog if the player has started the game by a double click on Windows. Without a terminal, its text would be invisible.
    /// </summary>
    internal static void ShowErrorIfMissing(string message)
    {
        if (isMissing) _ = ShowMessageBox(0, message, "Pelloran", ErrorIcon);
    }

    [LibraryImport("kernel32", SetLastError = true)]
    private static partial int AttachConsole(int processId);

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int ShowMessageBox(nint ownerWindow, string text, string title, uint style);
}
