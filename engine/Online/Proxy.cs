using System.Net;

namespace Engine;

/// <summary>
/// The system's proxy, for all but this machine: it would look for the game's own server at itself, and read the player's secret.
/// </summary>
internal sealed class Proxy : IWebProxy
{
    internal static Proxy OfSystem { get; } = new();

    public ICredentials? Credentials { get => HttpClient.DefaultProxy.Credentials; set => HttpClient.DefaultProxy.Credentials = value; }

    public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);

    public Uri? GetProxy(Uri destination) => destination.IsLoopback ? null : HttpClient.DefaultProxy.GetProxy(destination);
}
