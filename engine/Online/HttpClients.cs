using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Engine;

/// <summary>The HTTP clients for web requests and for the connections to race rooms.</summary>
public static class HttpClients
{
    // When the player changes from cable to wireless, old connections stop working without an error, and a request on them waits in vain. So connections
    // are closed soon after their last request.
    private static readonly TimeSpan maxIdleTime = TimeSpan.FromSeconds(2);

    private static readonly TimeSpan delayBeforeNextAddress = TimeSpan.FromSeconds(0.3);

    // One client for each self-signed certificate, and one for all other servers.
    private static readonly ConcurrentDictionary<string, HttpClient> clientsByFingerprint = new();

    /// <summary>Returns the client for web requests to servers with this certificate, or with an official one if the fingerprint is empty.</summary>
    internal static HttpClient GetOrCreate(string certificateFingerprint) => clientsByFingerprint.GetOrAdd(certificateFingerprint, Create);

    /// <summary>Creates a client that doesn't share its connections.</summary>
    internal static HttpClient Create(string certificateFingerprint)
    {
        var handler = new SocketsHttpHandler
        {
            PooledConnectionIdleTimeout = maxIdleTime,
            Proxy = SystemProxy.Instance,
            ConnectCallback = ConnectToHost,
            // The server never redirects. A proxy may redirect to its login page, which must not receive the player's secret.
            AllowAutoRedirect = false,
        };
        if (certificateFingerprint.Length > 0)
            handler.SslOptions.RemoteCertificateValidationCallback = CertificatePinning.CreateFingerprintCheck(certificateFingerprint);
        return new(handler) { Timeout = Timeout.InfiniteTimeSpan };
    }

    private static async ValueTask<Stream> ConnectToHost(SocketsHttpConnectionContext context, CancellationToken cancellationToken)
    {
        IPAddress[] addresses = await Dns.GetHostAddressesAsync(context.DnsEndPoint.Host, cancellationToken).ConfigureAwait(false);
        Socket socket = await ConnectToFirstResponding(addresses, context.DnsEndPoint.Port, cancellationToken).ConfigureAwait(false);
        return new NetworkStream(socket, ownsSocket: true);
    }

    /// <summary>
    /// Connects to one of a host's addresses. If an address doesn't respond at once, also tries the next one. Otherwise a host with an IPv6 address that
    /// the player's network can't reach would never be reached by its IPv4 address either.
    /// </summary>
    public static async Task<Socket> ConnectToFirstResponding(ArraySegment<IPAddress> addresses, int port, CancellationToken cancellationToken)
    {
        if (addresses.Count == 0) throw new SocketException((int)SocketError.HostNotFound);
        using var loserCancellation = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken);
        Task<Socket> first = Connect(addresses[0], port, loserCancellation.Token);
        if (addresses.Count == 1) return await first.ConfigureAwait(false);
        await Task.WhenAny(first, Task.Delay(delayBeforeNextAddress, cancellationToken)).ConfigureAwait(false);
        if (first.IsCompletedSuccessfully) return await first.ConfigureAwait(false);

        Task<Socket> others = ConnectToFirstResponding(addresses[1..], port, loserCancellation.Token);
        Task<Socket> winner = await Task.WhenAny(first, others).ConfigureAwait(false), loser = winner == first ? others : first;
        if (!winner.IsCompletedSuccessfully) (winner, loser) = (loser, winner);
        try { return await winner.ConfigureAwait(false); }
        finally
        {
            await loserCancellation.CancelAsync().ConfigureAwait(false);
            _ = CloseWhenConnected(loser);
        }
    }

    private static async Task<Socket> Connect(IPAddress address, int port, CancellationToken cancellationToken)
    {
        var socket = new Socket(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        try
        {
            await socket.ConnectAsync(address, port, cancellationToken).ConfigureAwait(false);
            return socket;
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    private static async Task CloseWhenConnected(Task<Socket> connection)
    {
        await ((Task)connection).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        if (connection.IsCompletedSuccessfully) connection.Result.Dispose();
    }
}
