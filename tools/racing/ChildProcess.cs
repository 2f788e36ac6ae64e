using System.Diagnostics;

namespace Racing;

/// <summary>Starts .NET programs in other processes. This process controls their input and reads their output.</summary>
internal static class ChildProcess
{
    /// <summary>Starts this program again, with another one of the commands in Program.cs.</summary>
    internal static Process StartCommand(params string[] arguments) => StartProgram(Environment.GetCommandLineArgs()[0], arguments);

    internal static Process StartProgram(string programPath, params string[] arguments) =>
        Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [programPath, .. arguments])
        {
            RedirectStandardInput = true, RedirectStandardOutput = true,
        })!;
}
