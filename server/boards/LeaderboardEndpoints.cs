using System.Globalization;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Wire;

namespace Serve;

/// <summary>Handles the requests for leaderboards and achievements. Players don't sign in, because each request is authenticated.</summary>
internal sealed class GameEndpoints(Authentication callers, Boards boards, Achievements achievements)
{
    private const int MaxRows = 50;

    internal void Map(WebApplication site)
    {
        site.MapPost(Paths.Games + "score", context => Answer(context, async (playerId, form) =>
        {
            if (!Boards.Exists(form["board"]) || !long.TryParse(form["score"], CultureInfo.InvariantCulture, out long score)) return null;
            await boards.Post(form["board"]!, playerId, score);
            return "0";
        }));
        site.MapPost(Paths.Games + "rows", context => Answer(context, async (playerId, form) =>
            Boards.Exists(form["board"]) && int.TryParse(form["count"], CultureInfo.InvariantCulture, out int count)
                ? GameReplies.Write(await boards.GetWindow(form["board"]!, playerId, form["around"] == "1", Math.Clamp(count, 1, MaxRows))) : null));
        site.MapPost(Paths.Games + "names", context => Answer(context, async (_, form) =>
            GameReplies.Write(await boards.GetNames(form["ids"].ToString().Split(',').Take(MaxRows)))));
        site.MapPost(Paths.Games + "achieved", context => Answer(context, async (playerId, form) =>
            string.Join(',', await achievements.Add(playerId, form["id"].ToString()))));
    }

    // Authenticates a request and sends the reply. The callback returns null if the request is invalid.
    private async Task Answer(HttpContext call, Func<string, IFormCollection, Task<string?>> answer)
    {
        IFormCollection form = await call.Request.ReadFormAsync();
        string player = call.Request.Headers[Paths.PlayerHeader].ToString();
        if (!await callers.Authenticate(call, player)) call.Response.StatusCode = StatusCodes.Status401Unauthorized;
        else if (await answer(player, form) is { } text) await call.Response.WriteAsync(text);
        else call.Response.StatusCode = StatusCodes.Status400BadRequest;
    }
}
