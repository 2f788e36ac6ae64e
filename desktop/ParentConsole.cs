using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// Connects the game to the terminal from which it was started, if any. On Windows this doesn't happen automatically for programs with a window.
/// </summary>
internal static partial class ParentConsole
{
    private const int ParentProcessId = -1;

    internal static void Attach()
    {
        if (OperatingSystem.IsWindows()) _ = AttachConsole(ParentProcessId);
    }

    [LibraryImport("kernel32")]
    private static partial int AttachConsole(int processId);
}
