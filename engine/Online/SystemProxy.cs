using System.Net;

namespace Engine;

/// <summary>
/// The system's proxy, but never for connections to this machine. A proxy on another machine couldn't reach the local server that the game has started,
/// and could read the player's secret.
/// </summary>
internal sealed class SystemProxy : IWebProxy
{
    internal static SystemProxy Instance { get; } = new();

    public ICredentials? Credentials { get => HttpClient.DefaultProxy.Credentials; set => HttpClient.DefaultProxy.Credentials = value; }

    public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);

    public Uri? GetProxy(Uri destination) => destination.IsLoopback ? null : HttpClient.DefaultProxy.GetProxy(destination);
}
