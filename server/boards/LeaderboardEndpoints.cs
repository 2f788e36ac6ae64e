using System.Globalization;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Wire;

namespace Serve;

/// <summary>Handles the game's requests about leaderboards and achievements.</summary>
internal sealed class LeaderboardEndpoints(Authentication authentication, Leaderboards leaderboards, Achievements achievements)
{
    private const int MaxRowCount = 50;

    internal void MapEndpoints(WebApplication application)
    {
        application.MapPost(ServerPaths.LeaderboardsAndAchievements + "score", context => AuthenticateAndReply(context, async (playerId, form) =>
        {
            if (!LeaderboardIds.Contains(form["board"]) || !long.TryParse(form["score"], CultureInfo.InvariantCulture, out long score)) return null;
            await leaderboards.StoreScoreIfHighest(form["board"]!, playerId, score);
            return "0";
        }));
        application.MapPost(ServerPaths.LeaderboardsAndAchievements + "rows", context => AuthenticateAndReply(context, async (playerId, form) =>
        {
            if (!LeaderboardIds.Contains(form["board"]) || !int.TryParse(form["count"], CultureInfo.InvariantCulture, out int rowCount)) return null;
            bool aroundPlayer = form["around"] == "1";
            rowCount = Math.Clamp(rowCount, 1, MaxRowCount);
            return LeaderboardSerializer.Serialize(await leaderboards.GetLeaderboard(form["board"]!, playerId, aroundPlayer, rowCount));
        }));
        application.MapPost(ServerPaths.LeaderboardsAndAchievements + "names", context => AuthenticateAndReply(context, async (_, form) =>
            LeaderboardSerializer.Serialize(await leaderboards.GetPlayerNames(form["ids"].ToString().Split(',').Take(MaxRowCount)))));
        application.MapPost(ServerPaths.LeaderboardsAndAchievements + "achieved", context => AuthenticateAndReply(context, async (playerId, form) =>
            string.Join(',', await achievements.AddAndGetAchievements(playerId, form["id"].ToString()))));
    }

    // Authenticates a request and sends the reply. The callback returns null if the request is invalid.
    private async Task AuthenticateAndReply(HttpContext context, Func<string, IFormCollection, Task<string?>> createReply)
    {
        IFormCollection form = await context.Request.ReadFormAsync();
        string playerId = context.Request.Headers[ServerPaths.PlayerIdHeader].ToString();
        if (!await authentication.TryAuthenticate(context, playerId)) return;
        if (await createReply(playerId, form) is { } reply) await context.Response.WriteAsync(reply);
        else context.Response.StatusCode = StatusCodes.Status400BadRequest;
    }
}
