using System.Threading.RateLimiting;
using Microsoft.AspNetCore.Http;
using Wire;

namespace Serve;

/// <summary>Authenticates the requests of players.</summary>
/// <param name="newPlayerLimiter">Limits the number of new players from one IP address, because each of them is stored permanently.</param>
internal sealed class Authentication(PlayerAccounts players, PartitionedRateLimiter<HttpContext> newPlayerLimiter)
{
    /// <summary>
    /// Returns whether the request comes from the given player. Otherwise sets the status code of the response to 401, and the caller must not process
    /// the request.
    /// </summary>
    internal async Task<bool> TryAuthenticate(HttpContext context, string? playerId)
    {
        string? secret = context.Request.Headers[ServerPaths.PlayerSecretHeader];
        if (await players.TryAuthenticate(playerId, secret, () => newPlayerLimiter.AttemptAcquire(context).IsAcquired)) return true;
        context.Response.StatusCode = StatusCodes.Status401Unauthorized;
        return false;
    }
}
