using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Engine;

namespace Desktop;

/// <summary>
/// The server that the game brings for itself, so that friends, boards and races can be tried at once. Only this machine reaches it.
/// It ends when the line to it ends, however the game does. Without it the game goes on as without network.
/// </summary>
internal sealed class OwnServer : IDisposable
{
    private readonly TaskCompletionSource ready = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private Process? process;
    private volatile bool over;

    /// <summary>Returns at once. The server is there a moment later, and what the game asks it before waits.</summary>
    internal static OwnServer Begin()
    {
        var server = new OwnServer();
        int port = FreePort();
        Server.Use($"http://127.0.0.1:{port}", mark: "", onlyHere: true, server.ready.Task);
        _ = Task.Run(() => server.Run(port));
        return server;
    }

    public void Dispose()
    {
        over = true;
        process?.StandardInput.Close();
    }

    private static int FreePort()
    {
        using var any = new TcpListener(IPAddress.Loopback, 0);
        any.Start();
        return ((IPEndPoint)any.LocalEndpoint).Port;
    }

    private async Task Run(int port)
    {
        try
        {
            process = Process.Start(Command(port)) ?? throw new InvalidOperationException("the system starts nothing");
            // The game itself comes first, above all while it starts.
            process.PriorityClass = ProcessPriorityClass.BelowNormal;
            process.ErrorDataReceived += static (_, line) => Tell(line.Data);
            process.BeginErrorReadLine();
            // Its first line is its address. It says more only when something is wrong.
            if (await process.StandardOutput.ReadLineAsync() is not null) ready.SetResult();
            while (await process.StandardOutput.ReadLineAsync() is { } line) Tell(line);
            if (!over) Log.Warning("the game's own server has ended");
        }
        catch (Exception slip) when (slip is InvalidOperationException or System.ComponentModel.Win32Exception || WholeFile.Refused(slip))
        {
            Log.Warning($"the game goes on without its own server: {slip.Message}");
        }
        MainThread.Post(Server.Leave);
        ready.TrySetResult();
    }

    private static void Tell(string? line)
    {
        if (!string.IsNullOrEmpty(line)) Log.Warning($"own server: {line}");
    }

    private static ProcessStartInfo Command(int port)
    {
        string folder = Path.Combine(AppContext.BaseDirectory, "server"), program = Path.Combine(folder, "pelloran-server");
        // The server is started as the game was: by .NET from the source, or by the start file of a published folder.
        bool byDotnet = Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet";
        return new(byDotnet ? Environment.ProcessPath! : program + (OperatingSystem.IsWindows() ? ".exe" : ""),
            [.. byDotnet ? [program + ".dll"] : Array.Empty<string>(), "--own", "--port", $"{port}", "--data", Path.Combine(Store.Folder, "server")])
        {
            RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true, CreateNoWindow = true,
        };
    }
}
