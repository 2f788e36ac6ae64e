using System.Net;
using System.Net.Sockets;

namespace ServerTests;

/// <summary>
/// A TCP proxy that can simulate a broken network: after <see cref="Cut"/> no data passes, but the connections stay open.
/// If there are several ports, the connections are distributed over those that accept them.
/// </summary>
internal sealed class Cable : IDisposable
{
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly CancellationTokenSource cut = new();
    private readonly List<TcpClient> ends = [];
    private readonly int[] ports;

    internal Cable(params int[] ports)
    {
        this.ports = ports;
        listener.Start();
        _ = Accept();
    }

    internal int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    internal void Cut() => cut.Cancel();

    public void Dispose()
    {
        listener.Stop();
        lock (ends) ends.ForEach(static end => end.Dispose());
        cut.Dispose();
    }

    private async Task Accept()
    {
        try
        {
            while (true)
            {
                TcpClient near = await listener.AcceptTcpClientAsync(), far = await ConnectToServer();
                lock (ends) ends.AddRange([near, far]);
                _ = Forward(near, far);
                _ = Forward(far, near);
            }
        }
        catch (SocketException) { /* the listener was stopped */ }
    }

    private async Task<TcpClient> ConnectToServer()
    {
        int first = Random.Shared.Next(ports.Length);
        for (int tries = 1; ; tries++)
        {
            var far = new TcpClient();
            try
            {
                await far.ConnectAsync(IPAddress.Loopback, ports[(first + tries) % ports.Length]);
                return far;
            }
            catch (SocketException) when (tries < ports.Length) { far.Dispose(); }
        }
    }

    private async Task Forward(TcpClient from, TcpClient to)
    {
        try
        {
            await from.GetStream().CopyToAsync(to.GetStream(), cut.Token);
            to.Close();
        }
        catch (OperationCanceledException) { /* both connections stay open without data */ }
        catch (Exception exception) when (exception is IOException or ObjectDisposedException or InvalidOperationException) { to.Close(); }
    }
}
