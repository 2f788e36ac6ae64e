using System.Diagnostics;

namespace Racing;

/// <summary>A server for this process alone, as the game has one.</summary>
internal sealed class ServerProcess : IDisposable
{
    private readonly Process process;

    private ServerProcess(Process process) => (this.process, Address) = (process, process.StandardOutput.ReadLine() ?? throw new InvalidOperationException("the server doesn't start"));

    internal string Address { get; }

    internal static ServerProcess Start(string data, params string[] more)
    {
        string program = Path.Combine(AppContext.BaseDirectory, "pelloran-server.dll");
        return new(Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [program, "--own", "--data", data, .. more]) { RedirectStandardInput = true, RedirectStandardOutput = true })!);
    }

    internal void Kill() => process.Kill();

    public void Dispose()
    {
        process.StandardInput.Close();
        process.WaitForExit();
        process.Dispose();
    }
}

/// <summary>A folder that is gone afterwards.</summary>
internal sealed class Scratch : IDisposable
{
    internal string Path { get; } = Directory.CreateTempSubdirectory("racing-").FullName;

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
