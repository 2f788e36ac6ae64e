using System.Globalization;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Wire;

namespace Serve;

/// <summary>Handles the game's requests about friends and scores.</summary>
internal sealed class PlayerEndpoints(Authentication authentication, PlayerAccounts players, Leaderboards leaderboards)
{
    internal void MapEndpoints(WebApplication application)
    {
        application.MapPost(ServerPaths.FriendsRequests, HandleFriendsRequest);
        application.MapPost(ServerPaths.ScoreRequests, HandleScoreRequest);
    }

    private async Task HandleFriendsRequest(HttpContext context)
    {
        if (FriendsForm.Parse(await CreateFormFieldReader(context), BuildSettings.RequestSigningKey) is not { } form)
            context.Response.StatusCode = StatusCodes.Status400BadRequest;
        else if (await authentication.TryAuthenticate(context, form.PlayerId))
            await context.Response.WriteAsync(await CreateReply(form, context.Request.Headers[PendingFriendActions.PostNumberHeaderName]));
    }

    private async Task HandleScoreRequest(HttpContext context)
    {
        if (ScoreForm.Parse(await CreateFormFieldReader(context), BuildSettings.RequestSigningKey) is not { } form)
            context.Response.StatusCode = StatusCodes.Status400BadRequest;
        else if (await authentication.TryAuthenticate(context, form.PlayerId)) await context.Response.WriteAsync(await CreateReply(form));
    }

    private static async Task<Func<string, string>> CreateFormFieldReader(HttpContext context)
    {
        IFormCollection form = await context.Request.ReadFormAsync();
        return fieldName => form[fieldName].ToString();
    }

    private async Task<string> CreateReply(FriendsForm form, string? postNumberHeader)
    {
        long? postNumber = long.TryParse(postNumberHeader, NumberStyles.None, CultureInfo.InvariantCulture, out long number) ? number : null;
        return form.RequestKind switch
        {
            FriendsRequestKind.AddFriend => AddFriendReply.Serialize(await players.AddFriend(form.PlayerId, form.RequestedFriendIds)),
            FriendsRequestKind.PendingActions => (await players.ProcessPendingActions(form.PlayerId, postNumber, form.PendingActions)).Serialize(),
            FriendsRequestKind.FriendsAndMail => (await players.GetFriendsAndMail(form.PlayerId)).Serialize(),
            _ => FriendsLeaderboard.Serialize(await players.GetFriendsLeaderboard(form.PlayerId, form.RequestedFriendIds)),
        };
    }

    private async Task<string> CreateReply(ScoreForm form)
    {
        string boardId = form.GameMode == 0 ? LeaderboardIds.Chase : LeaderboardIds.Mission;
        // Also with a request for the leaderboard, because the game doesn't post its scores again after the owner of the server has restored a backup.
        await players.SetPlayerName(form.PlayerId, form.Name);
        if (form.RequestKind == ScoreRequestKind.WorldLeaderboard)
            return WorldLeaderboard.Serialize(await leaderboards.GetWorldLeaderboard(boardId, form.PlayerId));
        await leaderboards.StoreScoreIfHighest(boardId, form.PlayerId, form.Score);
        return "0";
    }
}
