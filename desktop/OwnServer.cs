using System.Diagnostics;
using Engine;

namespace Desktop;

/// <summary>
/// The server that the game brings for itself, so that friends, boards and races can be tried at once. Only this machine reaches it.
/// It ends when the line to it ends, however the game does. Without it the game goes on as without network.
/// </summary>
internal sealed class OwnServer : IDisposable
{
    private Process? process;

    /// <summary>Returns at once; the server is there a moment later.</summary>
    internal static OwnServer Begin()
    {
        var server = new OwnServer();
        _ = Task.Run(server.Start);
        return server;
    }

    public void Dispose() => process?.StandardInput.Close();

    private async Task Start()
    {
        try
        {
            process = Process.Start(Command()) ?? throw new InvalidOperationException("the system starts nothing");
            // The game itself comes first, above all while it starts.
            process.PriorityClass = ProcessPriorityClass.BelowNormal;
            process.ErrorDataReceived += static (_, line) =>
            {
                if (line.Data is { Length: > 0 } words) Log.Warning($"own server: {words}");
            };
            process.BeginErrorReadLine();
            if (await process.StandardOutput.ReadLineAsync() is not { } line || ServerAddress.Read(line) is not { } address)
                throw new InvalidOperationException("it tells no address");

            MainThread.Post(() => Server.Use(address.Base, mark: "", onlyHere: true));
            await process.WaitForExitAsync();
            MainThread.Post(Server.Leave);
        }
        catch (Exception slip) when (slip is InvalidOperationException or System.ComponentModel.Win32Exception || WholeFile.Refused(slip))
        {
            Log.Warning($"the game goes on without its own server: {slip.Message}");
        }
    }

    private static ProcessStartInfo Command()
    {
        string folder = Path.Combine(AppContext.BaseDirectory, "server"), program = Path.Combine(folder, "pelloran-server");
        // Whoever runs the game runs the server: the .NET beside the game's source, or the program's own start file.
        bool byDotnet = Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet";
        return new(byDotnet ? Environment.ProcessPath! : program + (OperatingSystem.IsWindows() ? ".exe" : ""),
            [.. byDotnet ? [program + ".dll"] : Array.Empty<string>(), "--own", "--data", Path.Combine(Store.Folder, "server")])
        {
            RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true, CreateNoWindow = true,
        };
    }
}
