using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Engine;

namespace Desktop;

/// <summary>
/// The server process that the game starts on the same machine, so that friends, leaderboards and races work without any setup. It exits with the
/// game, even after a crash. If it can't start, the game continues offline.
/// </summary>
internal sealed class LocalServer : IDisposable
{
    private readonly TaskCompletionSource serverReadySource = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private Process? serverProcess;
    private volatile bool isDisposed;

    /// <summary>Starts the server and returns at once. Requests of the game wait until the server is ready.</summary>
    internal static LocalServer Start()
    {
        var server = new LocalServer();
        int port = FindFreePort();
        Server.SetCurrent($"http://127.0.0.1:{port}", serverId: "", isLocal: true, server.serverReadySource.Task);
        _ = Task.Run(() => server.RunServerProcess(port));
        return server;
    }

    public void Dispose()
    {
        isDisposed = true;
        serverProcess?.StandardInput.Close();
    }

    private static int FindFreePort()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }

    private async Task RunServerProcess(int port)
    {
        try
        {
            serverProcess = Process.Start(CreateServerStartInfo(port)) ?? throw new InvalidOperationException("the process didn't start");
            // The server gets a lower priority, because it would otherwise slow down the start of the game.
            serverProcess.PriorityClass = ProcessPriorityClass.BelowNormal;
            serverProcess.ErrorDataReceived += static (_, line) => LogServerLine(line.Data);
            serverProcess.BeginErrorReadLine();
            // The server prints its address when it is ready. All other lines are warnings and errors.
            while (await serverProcess.StandardOutput.ReadLineAsync() is { } line)
            {
                if (line.StartsWith("http://", StringComparison.Ordinal)) serverReadySource.TrySetResult();
                else LogServerLine(line);
            }
            // Ctrl+C and the end of the desktop session stop both the server and the game. Without this delay, the game would then log the warning below.
            await Task.Delay(1000);
            if (!isDisposed) Log.Warning("The local server has stopped unexpectedly. The game continues without it.");
        }
        catch (Exception exception) when (exception is InvalidOperationException or System.ComponentModel.Win32Exception
            || AtomicFile.IsFileAccessError(exception))
        {
            Log.Warning($"The local server can't start, so the game continues without it: {exception.Message}");
        }
        MainThread.Post(Server.RemoveCurrent);
        serverReadySource.TrySetResult();
    }

    private static void LogServerLine(string? line)
    {
        if (!string.IsNullOrEmpty(line)) Log.Warning($"Local server: {line}");
    }

    private static ProcessStartInfo CreateServerStartInfo(int port)
    {
        string server = Path.Combine(AppContext.BaseDirectory, "pelloran-server");
        string program = server + (OperatingSystem.IsWindows() ? ".exe" : "");
        List<string> arguments = ["--own", "--port", $"{port}", "--data", Path.Combine(PlayerFiles.FolderPath, "server")];
        // If the game was started by the command "dotnet", as in the source tree, the server is started in the same way.
        if (Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet")
        {
            program = Environment.ProcessPath!;
            arguments.Insert(0, server + ".dll");
        }
        return new(program, arguments)
        {
            RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true, CreateNoWindow = true,
        };
    }
}
