using System.Net;
using System.Net.Sockets;

namespace Engine;

/// <summary>
/// The system's proxy, except for connections to this machine and within the local network. The proxies of schools and companies only lead to the
/// internet, and a remote proxy could read the secret that the player sends to the server on this machine.
/// </summary>
public sealed class SystemProxy : IWebProxy
{
    public static SystemProxy Instance { get; } = new();

    public ICredentials? Credentials { get => HttpClient.DefaultProxy.Credentials; set => HttpClient.DefaultProxy.Credentials = value; }

    public bool IsBypassed(Uri host) => IsInLocalNetwork(host) || HttpClient.DefaultProxy.IsBypassed(host);

    public Uri? GetProxy(Uri destination) => IsInLocalNetwork(destination) ? null : HttpClient.DefaultProxy.GetProxy(destination);

    // Whether the host is this machine, or has an address that is only valid in private networks.
    private static bool IsInLocalNetwork(Uri host)
    {
        if (host.IsLoopback) return true;
        if (!IPAddress.TryParse(host.DnsSafeHost, out IPAddress? address)) return false;
        if (address.AddressFamily == AddressFamily.InterNetworkV6) return address.IsIPv6UniqueLocal || address.IsIPv6LinkLocal;
        return address.GetAddressBytes() is [10, ..] or [172, >= 16 and < 32, ..] or [192, 168, ..] or [169, 254, ..];
    }
}
