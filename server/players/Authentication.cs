using System.Threading.RateLimiting;
using Microsoft.AspNetCore.Http;
using Wire;

namespace Serve;

/// <summary>Authenticates the requests of players.</summary>
/// <param name="newPlayerLimiter">Limits the number of new players from one IP address, because each of them is stored permanently.</param>
internal sealed class Authentication(PlayerAccounts players, PartitionedRateLimiter<HttpContext> newPlayerLimiter)
{
    internal Task<bool> TryAuthenticate(HttpContext context, string? playerId) =>
        players.TryAuthenticate(playerId, context.Request.Headers[ServerPaths.PlayerSecretHeader], () => newPlayerLimiter.AttemptAcquire(context).IsAcquired);
}
