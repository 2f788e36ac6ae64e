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
    private const int IPv6PrefixBytes = 8;

    /// <summary>
    /// Returns the address under which a client's connections and requests are counted. IPv6 addresses with the same first 64 bits count as one,
    /// because one machine may have all of them.
    /// </summary>
    internal static IPAddress GetAddressForLimits(IPAddress? address)
    {
        if (address is null) return IPAddress.None;
        if (address.IsIPv4MappedToIPv6) return address.MapToIPv4();
        return address.AddressFamily == AddressFamily.InterNetworkV6 && !IPAddress.IsLoopback(address)
            ? new([.. address.GetAddressBytes().Take(IPv6PrefixBytes), .. new byte[IPv6PrefixBytes]]) : address;
    }

    /// <summary>Creates middleware that closes a new connection at once if its address already has the maximum number of connections.</summary>
    internal static Func<ConnectionDelegate, ConnectionDelegate> CreateConnectionLimiter(int maxConnectionsPerAddress)
    {
        var connectionCounts = new Dictionary<IPAddress, int>();
        return next => async connection =>
        {
            IPAddress address = GetAddressForLimits((connection.RemoteEndPoint as IPEndPoint)?.Address);
            lock (connectionCounts)
            {
                int connectionCount = connectionCounts.GetValueOrDefault(address);
                if (connectionCount >= maxConnectionsPerAddress) return;
                connectionCounts[address] = connectionCount + 1;
            }
            try { await next(connection); }
            finally
            {
                lock (connectionCounts)
                    if (--connectionCounts[address] == 0) connectionCounts.Remove(address);
            }
        };
    }

    /// <summary>Creates a rate limiter with a token bucket for each address.</summary>
    /// <param name="maxRequestsAtOnce">The size of the bucket: the requests that an address may send at once.</param>
    /// <param name="refillCount">The number of requests that are added to the bucket in each interval.</param>
    /// <param name="maxQueuedRequests">How many requests wait in a queue while the bucket is empty, before further ones are refused.</param>
    internal static PartitionedRateLimiter<HttpContext> CreateRequestLimiter(
        int maxRequestsAtOnce, int refillCount, TimeSpan refillInterval, int maxQueuedRequests = 0)
    {
        return PartitionedRateLimiter.Create<HttpContext, IPAddress>(context =>
            RateLimitPartition.GetTokenBucketLimiter(GetAddressForLimits(context.Connection.RemoteIpAddress), _ => CreateBucketOptions()));

        TokenBucketRateLimiterOptions CreateBucketOptions() => new()
        {
            TokenLimit = maxRequestsAtOnce, TokensPerPeriod = refillCount, ReplenishmentPeriod = refillInterval, QueueLimit = maxQueuedRequests,
        };
    }
}
