using System.Threading.RateLimiting;
using Microsoft.AspNetCore.Http;
using Wire;

namespace Serve;

/// <summary>Who asks for something, and whether he is who he says.</summary>
/// <param name="newcomers">How many players may come to this server from one address: each of them is kept for good.</param>
internal sealed class Callers(Players players, PartitionedRateLimiter<HttpContext> newcomers)
{
    internal Task<bool> Know(HttpContext call, string? player) =>
        players.Knows(player, call.Request.Headers[Paths.SecretHeader], () => newcomers.AttemptAcquire(call).IsAcquired);
}
