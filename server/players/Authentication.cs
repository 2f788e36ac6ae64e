using System.Threading.RateLimiting;
using Microsoft.AspNetCore.Http;
using Wire;

namespace Serve;

/// <summary>Authenticates the requests of players.</summary>
/// <param name="newcomers">Limits the number of new players from one IP address, because each of them is stored permanently.</param>
internal sealed class Authentication(Players players, PartitionedRateLimiter<HttpContext> newcomers)
{
    internal Task<bool> Authenticate(HttpContext call, string? player) =>
        players.Authenticate(player, call.Request.Headers[Paths.SecretHeader], () => newcomers.AttemptAcquire(call).IsAcquired);
}
