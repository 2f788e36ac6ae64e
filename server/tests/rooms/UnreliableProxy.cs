using System.Net;
using System.Net.Sockets;

namespace ServerTests;

/// <summary>
/// A TCP proxy that can simulate a broken network: after <see cref="StopForwarding"/> no data passes, but the connections stay open.
/// If there are several ports, the connections are distributed over those that accept them.
/// </summary>
internal sealed class UnreliableProxy : IDisposable
{
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly CancellationTokenSource interruption = new();
    private readonly List<TcpClient> connections = [];
    private readonly int[] serverPorts;

    internal UnreliableProxy(params int[] serverPorts)
    {
        this.serverPorts = serverPorts;
        listener.Start();
        _ = AcceptConnections();
    }

    internal int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    internal void StopForwarding() => interruption.Cancel();

    public void Dispose()
    {
        listener.Stop();
        lock (connections) connections.ForEach(static connection => connection.Dispose());
        interruption.Dispose();
    }

    private async Task AcceptConnections()
    {
        try
        {
            while (true)
            {
                TcpClient clientConnection = await listener.AcceptTcpClientAsync(), serverConnection = await ConnectToServer();
                lock (connections) connections.AddRange([clientConnection, serverConnection]);
                _ = Forward(clientConnection, serverConnection);
                _ = Forward(serverConnection, clientConnection);
            }
        }
        catch (SocketException) { /* the listener was stopped */ }
    }

    private async Task<TcpClient> ConnectToServer()
    {
        int firstPortIndex = Random.Shared.Next(serverPorts.Length);
        for (int attempt = 1; ; attempt++)
        {
            var serverConnection = new TcpClient();
            try
            {
                await serverConnection.ConnectAsync(IPAddress.Loopback, serverPorts[(firstPortIndex + attempt) % serverPorts.Length]);
                return serverConnection;
            }
            catch (SocketException) when (attempt < serverPorts.Length) { serverConnection.Dispose(); }
        }
    }

    private async Task Forward(TcpClient source, TcpClient target)
    {
        try
        {
            await source.GetStream().CopyToAsync(target.GetStream(), interruption.Token);
            target.Close();
        }
        catch (OperationCanceledException) { /* both connections stay open without data */ }
        catch (Exception exception) when (exception is IOException or ObjectDisposedException or InvalidOperationException) { target.Close(); }
    }
}
