using System.Net;

namespace Engine;

/// <summary>
/// The system's proxy, except for connections to this machine. A remote proxy couldn't reach the local server, and could read the player's secret.
/// </summary>
internal sealed class SystemProxy : IWebProxy
{
    internal static SystemProxy Instance { get; } = new();

    public ICredentials? Credentials { get => HttpClient.DefaultProxy.Credentials; set => HttpClient.DefaultProxy.Credentials = value; }

    public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);

    public Uri? GetProxy(Uri destination) => destination.IsLoopback ? null : HttpClient.DefaultProxy.GetProxy(destination);
}
