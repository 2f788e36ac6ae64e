using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Wire;

namespace Serve;

/// <summary>
/// The web pages of the server, and some short replies to the game. A new page needs a file in this folder and a line in <see cref="MapEndpoints"/>.
/// </summary>
internal sealed class WebPages(
    Leaderboards leaderboards, RemoteSettings remoteSettings, FeedbackFile feedback, ServerOptions options, string certificateFingerprint)
{
    private const int MaxPictureBytes = 2 << 20;

    // Several settings of the game, separated by blanks: whether a picture advert appears at the start (1 = yes), minutes between picture adverts, minutes
    // between videos, whether the game asks a question at the first mission, asks before it opens the page for ratings, and asks for consent to usage
    // statistics.
    // A server that the game has started for its player needs no consent, because it receives no statistics.
    private string AdvertSettings => options.IsForLocalPlayer ? "1 3 3 0 1 0" : "1 3 3 0 1 1";

    internal void MapEndpoints(WebApplication application)
    {
        MapPage(application, ServerPaths.PrivacyPage, PageTemplate.CreatePageHandler("privacy"));
        MapPage(application, ServerPaths.MoreGamesPage, PageTemplate.CreatePageHandler("more-games"));
        foreach (string path in new[] { "/", ServerPaths.SharePage, ServerPaths.InstallPage }) MapPage(application, path, SendInstallPage);
        MapPage(application, ServerPaths.InvitationLinkPrefix + "{code}", SendInvitationPage);
        MapPage(application, ServerPaths.ShortInvitationLinkPrefix + "{code}", SendInvitationPage);
        MapPage(application, "/pelloran.jpg", static context => SendPicture(context, "pelloran.jpg", "image/jpeg"));
        MapPage(application, "/icon.png", static context => SendPicture(context, "icon.png", "image/png"));

        application.MapGet(ServerPaths.LatestVersion, context => context.Response.WriteAsync(remoteSettings.GetText("game_version") ?? "0"));
        application.MapGet(ServerPaths.AdvertSettings, context => context.Response.WriteAsync(AdvertSettings));
        application.MapPost(ServerPaths.InstallPage, async context =>
        {
            await feedback.AddRating(await context.Request.ReadFormAsync());
            // On a server that the game has started, nobody else reads the feedback, so the page tells the player where it is stored.
            if (options.IsForLocalPlayer) await PageTemplate.SendPage(context, "kept", ("file", feedback.FilePath));
            else await PageTemplate.SendPage(context, "thanks");
        });
        var usageEvents = new UsageEventsFile(Path.Combine(options.DataFolder, "events.txt"));
        application.MapPost(ServerPaths.AnalyticsEvents, async context =>
        {
            IFormCollection form = await context.Request.ReadFormAsync();
            await usageEvents.AddEvents(form["events"].ToString());
        });
        application.MapGet(ServerPaths.TransitionPicture, context => context.Response.WriteAsync(ReadAdvertPictureAsBase64()));
        application.MapPost(ServerPaths.FeedbackForm, async context => await feedback.AddGameFeedback(await context.Request.ReadFormAsync()));

        application.MapFallback("{*path}", context =>
        {
            context.Response.StatusCode = StatusCodes.Status404NotFound;
            return PageTemplate.SendPage(context, "missing");
        });
    }

    // Answers GET requests and also HEAD requests, with which other programs check whether a page exists.
    private static void MapPage(WebApplication application, string path, RequestDelegate handler) =>
        application.MapMethods(path, [HttpMethods.Get, HttpMethods.Head], handler);

    private static async Task SendPicture(HttpContext context, string fileName, string contentType)
    {
        context.Response.ContentType = contentType;
        context.Response.Headers.CacheControl = "max-age=86400";
        await using Stream picture = typeof(WebPages).Assembly.GetManifestResourceStream(fileName)!;
        await picture.CopyToAsync(context.Response.Body);
    }

    // Sends the page where visitors can install and rate the game. It explains how to get the game, because visitors who follow a link may not have it
    // yet. A player whose game has started this server already has the game, so he only sees the form for the rating.
    private Task SendInstallPage(HttpContext context) => options.IsForLocalPlayer
        ? PageTemplate.SendPage(context, "rating")
        : PageTemplate.SendPages(context, ["install", "rating"], ("address", GetPublicAddress(context)));

    // Returns the picture that the game shows between two screens, as base64, or an empty text. The owner of the server can provide it as picture.png or
    // picture.jpg in the server's folder.
    private string ReadAdvertPictureAsBase64()
    {
        string? pictureFile = Array.Find([Path.Combine(options.DataFolder, "picture.png"), Path.Combine(options.DataFolder, "picture.jpg")], File.Exists);
        return pictureFile is null || new FileInfo(pictureFile).Length > MaxPictureBytes ? "" : Convert.ToBase64String(File.ReadAllBytes(pictureFile));
    }

    // Sends the page that an invitation link opens.
    private async Task SendInvitationPage(HttpContext context)
    {
        string friendCode = (string?)context.Request.RouteValues["code"] ?? "";
        if (await leaderboards.GetPlayerNames([friendCode]) is not [var player])
        {
            context.Response.StatusCode = StatusCodes.Status404NotFound;
            await PageTemplate.SendPage(context, "missing");
            return;
        }
        string playerName = player.Name.Length > 0 ? player.Name : friendCode;
        string link = GetPublicAddress(context) + ServerPaths.ShortInvitationLinkPrefix + friendCode;
        await PageTemplate.SendPage(context, "referral", ("name", playerName), ("code", friendCode), ("link", link));
    }

    // Returns the address under which players can reach the server. Without the option --address, this is the address that the reader of the page has
    // used.
    private string GetPublicAddress(HttpContext context)
    {
        string userInfo = certificateFingerprint.Length > 0 ? certificateFingerprint + "@" : "";
        return options.PublicAddress ?? $"{context.Request.Scheme}://{userInfo}{context.Request.Host}";
    }
}
