using System.Net;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging;
using Microsoft.Extensions.Options;

namespace Serve;

/// <summary>
/// Accepts the connections of players until <see cref="StopListening"/> is called. Existing connections then stay open, and the load balancer sends
/// new players to another process of the cluster.
/// </summary>
internal sealed class ClosableListenerFactory(IOptions<SocketTransportOptions> options, ILoggerFactory loggerFactory) : IConnectionListenerFactory
{
    private readonly SocketTransportFactory socketFactory = new(options, loggerFactory);
    private IConnectionListener? listener;

    public async ValueTask<IConnectionListener> BindAsync(EndPoint endpoint, CancellationToken cancellationToken = default) =>
        listener = await socketFactory.BindAsync(endpoint, cancellationToken);

    internal async Task StopListening() => await listener!.UnbindAsync();
}
