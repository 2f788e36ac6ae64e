using System.Net;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging;
using Microsoft.Extensions.Options;

namespace Serve;

/// <summary>
/// Accepts the connections of players. After <see cref="Close"/> new players reach another process of the cluster, and existing connections stay
/// open.
/// </summary>
internal sealed class ClosableListenerFactory(IOptions<SocketTransportOptions> options, ILoggerFactory log) : IConnectionListenerFactory
{
    private readonly SocketTransportFactory factory = new(options, log);
    private IConnectionListener? listener;

    public async ValueTask<IConnectionListener> BindAsync(EndPoint endpoint, CancellationToken cancellationToken = default) =>
        listener = await factory.BindAsync(endpoint, cancellationToken);

    internal async Task Close() => await listener!.UnbindAsync();
}
