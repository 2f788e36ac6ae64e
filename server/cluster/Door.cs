using System.Net;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging;
using Microsoft.Extensions.Options;

namespace Serve;

/// <summary>Where players come in. Once it is closed, their way leads to another process; whoever is inside stays.</summary>
internal sealed class Door(IOptions<SocketTransportOptions> options, ILoggerFactory log) : IConnectionListenerFactory
{
    private readonly SocketTransportFactory doors = new(options, log);
    private IConnectionListener? open;

    public async ValueTask<IConnectionListener> BindAsync(EndPoint endpoint, CancellationToken cancellationToken = default) =>
        open = await doors.BindAsync(endpoint, cancellationToken);

    internal async Task Close() => await open!.UnbindAsync();
}
