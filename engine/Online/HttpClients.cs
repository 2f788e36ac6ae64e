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

    private static readonly TimeSpan delayBetweenAddresses = TimeSpan.FromSeconds(0.3);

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
        return await ConnectToFirstResponding(addresses, context.DnsEndPoint.Port, cancellationToken).ConfigureAwait(false);
    }

    /// <summary>
    /// Connects to the first of a host's addresses that responds. Tries the next address a moment later, without giving up the earlier ones. Otherwise a
    /// host with an IPv6 address that the player's network can't reach would never be reached by its IPv4 address either.
    /// </summary>
    public static async Task<NetworkStream> ConnectToFirstResponding(IPAddress[] addresses, int port, CancellationToken cancellationToken)
    {
        using var cancellation = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken);
        Task<NetworkStream>[] attempts = [.. addresses.Select((address, i) => Connect(address, port, i * delayBetweenAddresses, cancellation.Token))];
        Task<NetworkStream>? firstConnection = null;
        await foreach (Task<NetworkStream> attempt in Task.WhenEach(attempts).ConfigureAwait(false))
        {
            // Reading the exception marks it as handled. Otherwise the log would later report it as an error.
            if (attempt.IsCanceled || attempt.Exception is not null) continue;
            if (firstConnection is null) await cancellation.CancelAsync().ConfigureAwait(false); // ends the other attempts
            else await attempt.Result.DisposeAsync().ConfigureAwait(false);
            firstConnection ??= attempt;
        }
        return await (firstConnection ?? attempts[0]).ConfigureAwait(false);
    }

    private static async Task<NetworkStream> Connect(IPAddress address, int port, TimeSpan delay, CancellationToken cancellationToken)
    {
        await Task.Delay(delay, cancellationToken).ConfigureAwait(false);
        var socket = new Socket(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        try
        {
            await socket.ConnectAsync(address, port, cancellationToken).ConfigureAwait(false);
            return new(socket, ownsSocket: true);
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }
}
