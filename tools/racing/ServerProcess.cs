using System.Diagnostics;

namespace Racing;

/// <summary>A local server for this process, like the one that the game starts.</summary>
internal sealed class ServerProcess : IDisposable
{
    private readonly Process process;

    private ServerProcess(Process process) =>
        (this.process, Address) = (process, process.StandardOutput.ReadLine() ?? throw new InvalidOperationException("The server can't start"));

    internal string Address { get; }

    internal static ServerProcess Start(string dataFolder, params string[] arguments) =>
        new(ChildProcess.StartProgram(Path.Combine(AppContext.BaseDirectory, "pelloran-server.dll"), ["--own", "--data", dataFolder, .. arguments]));

    internal void Kill() => process.Kill();

    public void Dispose()
    {
        process.StandardInput.Close();
        process.WaitForExit();
        process.Dispose();
    }
}

/// <summary>A temporary folder that is deleted in the end.</summary>
internal sealed class TemporaryFolder : IDisposable
{
    internal string Path { get; } = Directory.CreateTempSubdirectory("racing-").FullName;

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
