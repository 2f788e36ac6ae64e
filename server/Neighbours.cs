using System.Net;
using System.Net.Sockets;
using System.Threading.RateLimiting;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Http;

namespace Serve;

/// <summary>
/// All who come from one address. Together they have a share of what there is, so that one machine can't take everything from the others.
/// The shares are large, for a whole school may sit behind one address.
/// </summary>
internal static class Neighbours
{
    private const int PartOfNet = 8;

    /// <summary>Where somebody comes from. Whoever has one of the long addresses has all that begin like it.</summary>
    internal static IPAddress Of(IPAddress? address)
    {
        if (address is null) return IPAddress.None;
        if (address.IsIPv4MappedToIPv6) return address.MapToIPv4();
        return address.AddressFamily == AddressFamily.InterNetworkV6 && !IPAddress.IsLoopback(address)
            ? new([.. address.GetAddressBytes().Take(PartOfNet), .. new byte[PartOfNet]]) : address;
    }

    /// <summary>Who connects while his neighbours have all they may have is turned away before he has said a word.</summary>
    internal static Func<ConnectionDelegate, ConnectionDelegate> AtMost(int connections)
    {
        var inside = new Dictionary<IPAddress, int>();
        return next => async connection =>
        {
            IPAddress from = Of((connection.RemoteEndPoint as IPEndPoint)?.Address);
            lock (inside)
            {
                int others = inside.GetValueOrDefault(from);
                if (others >= connections) return;
                inside[from] = others + 1;
            }
            try { await next(connection); }
            finally
            {
                lock (inside)
                    if (--inside[from] == 0) inside.Remove(from);
            }
        };
    }

    /// <summary>A share for each address: so much at once, and so much again in each period.</summary>
    internal static PartitionedRateLimiter<HttpContext> Share(int atOnce, int again, TimeSpan period, int waiting = 0) =>
        PartitionedRateLimiter.Create<HttpContext, IPAddress>(call => RateLimitPartition.GetTokenBucketLimiter(Of(call.Connection.RemoteIpAddress), _ => new()
        {
            TokenLimit = atOnce, TokensPerPeriod = again, ReplenishmentPeriod = period, QueueLimit = waiting,
        }));
}
