using System.Diagnostics;

namespace Racing;

/// <summary>A server for this process alone, as the game has one.</summary>
internal sealed class ServerProcess : IDisposable
{
    private readonly Process process;

    private ServerProcess(Process process) => (this.process, Address) = (process, process.StandardOutput.ReadLine() ?? throw new InvalidOperationException("the server doesn't start"));

    internal string Address { get; }

    internal static ServerProcess Start(string data)
    {
        string program = Path.Combine(AppContext.BaseDirectory, "pelloran-server.dll");
        return new(Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [program, "--own", "--data", data]) { RedirectStandardInput = true, RedirectStandardOutput = true })!);
    }

    internal void Kill()
    {
        process.Kill();
        process.WaitForExit();
    }

    public void Dispose()
    {
        process.StandardInput.Close();
        process.WaitForExit();
        process.Dispose();
    }
}
