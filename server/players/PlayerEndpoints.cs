using System.Globalization;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Wire;

namespace Serve;

/// <summary>Handles the game's requests about friends and scores.</summary>
internal sealed class PlayerEndpoints(Authentication callers, Players players, Boards boards)
{
    internal void Map(WebApplication site)
    {
        site.MapPost(Paths.Friends, Friends);
        site.MapPost(Paths.Scores, HandleScores);
    }

    private async Task Friends(HttpContext call)
    {
        if (FriendsForm.Read(await ReadFields(call), BuildSettings.CommonKey) is not { } form)
            call.Response.StatusCode = StatusCodes.Status400BadRequest;
        else if (await Authenticate(call, form.Player))
            await call.Response.WriteAsync(await Answer(form, call.Request.Headers[PendingLists.NumberHeader]));
    }

    private async Task HandleScores(HttpContext call)
    {
        if (ScoreForm.Read(await ReadFields(call), BuildSettings.CommonKey) is not { } form)
            call.Response.StatusCode = StatusCodes.Status400BadRequest;
        else if (await Authenticate(call, form.Player)) await call.Response.WriteAsync(await Answer(form));
    }

    private static async Task<Func<string, string>> ReadFields(HttpContext call)
    {
        IFormCollection form = await call.Request.ReadFormAsync();
        return name => form[name].ToString();
    }

    private async Task<bool> Authenticate(HttpContext call, string player)
    {
        if (await callers.Authenticate(call, player)) return true;
        call.Response.StatusCode = StatusCodes.Status401Unauthorized;
        return false;
    }

    private async Task<string> Answer(FriendsForm form, string? postNumberHeader)
    {
        bool hasNumber = long.TryParse(postNumberHeader, NumberStyles.None, CultureInfo.InvariantCulture, out long postNumber);
        return form.Call switch
        {
            FriendsCall.AddFriend => AddFriendReply.Write(await players.AddFriend(form.Player, form.Friends)),
            FriendsCall.PendingLists => (await players.ProcessPendingLists(form.Player, hasNumber ? postNumber : null, form.Lists)).Write(),
            FriendsCall.FriendsAndMail => (await players.Friends(form.Player)).Write(),
            _ => FriendsBoard.Write(await players.GetFriendsBoard(form.Player)),
        };
    }

    private async Task<string> Answer(ScoreForm form)
    {
        string board = form.Game == 0 ? Boards.Chase : Boards.Missions;
        if (form.Call == ScoreCall.WorldBoard) return WorldBoard.Write(await boards.World(board, form.Player));
        await players.Rename(form.Player, form.Name);
        await boards.Post(board, form.Player, form.Score);
        return "0";
    }
}
