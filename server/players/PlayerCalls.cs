using System.Globalization;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Wire;

namespace Serve;

/// <summary>The two places where the game asks about friends and scores. What it asks for stands in a number of the form.</summary>
internal sealed class PlayerCalls(Callers callers, Players players, Boards boards)
{
    internal void Map(WebApplication site)
    {
        site.MapPost(Paths.Friends, call => Answer(call, "u_id", Friends));
        site.MapPost(Paths.Scores, call => Answer(call, "uid", Scores));
    }

    private async Task Answer(HttpContext call, string who, Func<HttpContext, string, IFormCollection, string?> answer)
    {
        IFormCollection form = await call.Request.ReadFormAsync();
        string player = form[who].ToString();
        if (!callers.Know(call, player)) call.Response.StatusCode = StatusCodes.Status401Unauthorized;
        else if (answer(call, player, form) is { } text) await call.Response.WriteAsync(text);
        else call.Response.StatusCode = StatusCodes.Status400BadRequest;
    }

    private string? Friends(HttpContext call, string player, IFormCollection form)
    {
        switch (form["m"].ToString())
        {
            case "1":
                string friend = form["f_id"].ToString();
                return Signed(player, friend, form) ? AddFriendReply.Write(players.Befriend(player, friend)) : null;
            case "2":
                if (PendingLists.Read(form["req"].ToString()) is not { } lists || !Signed(player, lists.Payload, form)) return null;
                long? number = long.TryParse(call.Request.Headers[PendingLists.NumberHeader], NumberStyles.None, CultureInfo.InvariantCulture, out long n) ? n : null;
                return players.Post(player, number, lists).Write();
            case "3": return players.Friends(player).Write();
            case "4": return FriendsBoard.Write(players.Board(player));
            default: return null;
        }
    }

    private string? Scores(HttpContext call, string player, IFormCollection form)
    {
        string game = form["gametype"].ToString(), score = form["score"].ToString();
        string? board = game switch { "0" => Boards.Chase, "1" => Boards.Missions, _ => null };
        if (board is null) return null;
        switch (form["method"].ToString())
        {
            case "1":
                if (!long.TryParse(score, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long points) || !Signed(player, game + score, form)) return null;
                players.Rename(player, form["name"].ToString());
                boards.Post(board, player, points);
                return "0";
            case "2": return WorldBoard.Write(boards.World(board, player));
            default: return null;
        }
    }

    private static bool Signed(string player, string payload, IFormCollection form) => form["check"] == Checksum.For(player, payload, BuildSettings.CommonKey);
}
