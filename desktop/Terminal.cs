using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>The terminal that the game was started from, if any. On Windows a program with a window has to ask for it.</summary>
internal static partial class Terminal
{
    private const int OfParent = -1;

    internal static void Join()
    {
        if (OperatingSystem.IsWindows()) _ = AttachConsole(OfParent);
    }

    [LibraryImport("kernel32")]
    private static partial int AttachConsole(int process);
}
