using System.Net;
using System.Net.Sockets;
using System.Threading.RateLimiting;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Http;

namespace Serve;

/// <summary>
/// Limits the connections and requests of each IP address, so that one machine can't use all resources of the server.
/// The limits are high, because a whole school may share one address.
/// </summary>
internal static class AddressLimits
{
    private const int NetworkPrefixBytes = 8;

    /// <summary>
    /// Returns the address under which a client's connections and requests are counted. IPv6 addresses with the same first 64 bits count as one,
    /// because one machine may have all of them.
    /// </summary>
    internal static IPAddress GetClientAddress(IPAddress? address)
    {
        if (address is null) return IPAddress.None;
        if (address.IsIPv4MappedToIPv6) return address.MapToIPv4();
        return address.AddressFamily == AddressFamily.InterNetworkV6 && !IPAddress.IsLoopback(address)
            ? new([.. address.GetAddressBytes().Take(NetworkPrefixBytes), .. new byte[NetworkPrefixBytes]]) : address;
    }

    /// <summary>Creates middleware that closes a new connection at once if its address already has the maximum number of connections.</summary>
    internal static Func<ConnectionDelegate, ConnectionDelegate> LimitConnections(int connections)
    {
        var counts = new Dictionary<IPAddress, int>();
        return next => async connection =>
        {
            IPAddress address = GetClientAddress((connection.RemoteEndPoint as IPEndPoint)?.Address);
            lock (counts)
            {
                int count = counts.GetValueOrDefault(address);
                if (count >= connections) return;
                counts[address] = count + 1;
            }
            try { await next(connection); }
            finally
            {
                lock (counts)
                    if (--counts[address] == 0) counts.Remove(address);
            }
        };
    }

    /// <summary>Creates a rate limiter with a token bucket for each address.</summary>
    /// <param name="atOnce">The size of the bucket: the requests that an address may send at once.</param>
    /// <param name="again">The number of requests by which the bucket is refilled in each period.</param>
    /// <param name="waiting">How many requests wait in a queue while the bucket is empty, before further ones are refused.</param>
    internal static PartitionedRateLimiter<HttpContext> CreateRequestLimiter(int atOnce, int again, TimeSpan period, int waiting = 0) =>
        PartitionedRateLimiter.Create<HttpContext, IPAddress>(call => RateLimitPartition.GetTokenBucketLimiter(GetClientAddress(call.Connection.RemoteIpAddress), _ => new()
        {
            TokenLimit = atOnce, TokensPerPeriod = again, ReplenishmentPeriod = period, QueueLimit = waiting,
        }));
}
