using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Wire;

namespace Serve;

/// <summary>
/// The web pages of the server, and some short replies to the game. A new page needs a file in this folder and a line in <see cref="Map"/>.
/// </summary>
internal sealed class WebPages(Boards boards, RemoteSettings settings, Feedback feedback, Options options, string fingerprint)
{
    private const int MaxPictureBytes = 2 << 20;

    // Settings of the game, separated by blanks: whether a picture advert appears at the start (1 = yes), minutes between picture adverts, minutes between
    // videos, whether the game asks a question at the first mission, asks before it opens the page for ratings, and asks for consent to usage statistics.
    // A server that the game has started for its player needs no consent, because it receives no statistics.
    private string AdvertSettings => options.IsLocal ? "1 3 3 0 1 0" : "1 3 3 0 1 1";

    internal void Map(WebApplication site)
    {
        site.MapGet(Paths.Privacy, PageTemplate.CreateHandler("privacy"));
        site.MapGet(Paths.MoreGames, PageTemplate.CreateHandler("more-games"));
        // The page explains how to install the game, because visitors who follow a link or enter the server's address may not have it yet.
        foreach (string path in new[] { "/", Paths.Share, Paths.Install })
            site.MapGet(path, context => PageTemplate.Show(context, "install", ("address", GetAddress(context))));
        site.MapGet(Paths.Referral + "{code}", ShowReferral);
        site.MapGet(Paths.ShortLink + "{code}", ShowReferral);

        site.MapGet(Paths.Version, context => context.Response.WriteAsync(settings.Value("game_version") ?? "0"));
        site.MapGet(Paths.Adverts, context => context.Response.WriteAsync(AdvertSettings));
        site.MapGet("/pelloran.jpg", static async context =>
        {
            context.Response.ContentType = "image/jpeg";
            context.Response.Headers.CacheControl = "max-age=86400";
            await using Stream picture = typeof(WebPages).Assembly.GetManifestResourceStream("pelloran.jpg")!;
            await picture.CopyToAsync(context.Response.Body);
        });
        site.MapPost(Paths.Install, async context =>
        {
            await feedback.AddRating(await context.Request.ReadFormAsync());
            // If the game has started the server, nobody else reads the feedback, so the page tells the player where it is stored.
            if (options.IsLocal) await PageTemplate.Show(context, "kept", ("file", Path.Combine(options.Data, "feedback.txt")));
            else await PageTemplate.Show(context, "thanks");
        });
        var events = new UsageEvents(Path.Combine(options.Data, "events.txt"));
        site.MapPost(Paths.Events, async context => await events.Add((await context.Request.ReadFormAsync())["events"].ToString()));
        site.MapGet(Paths.Picture, context => context.Response.WriteAsync(ReadPicture()));
        site.MapPost(Paths.Feedback, async context => await feedback.Add(await context.Request.ReadFormAsync()));

        site.MapFallback("{*path}", context =>
        {
            context.Response.StatusCode = StatusCodes.Status404NotFound;
            return PageTemplate.Show(context, "missing");
        });
    }

    // Returns the picture that the game shows between two screens, as base64, or an empty text. The owner of the server can provide it as picture.png or
    // picture.jpg in the server's folder.
    private string ReadPicture()
    {
        string? file = Array.Find([Path.Combine(options.Data, "picture.png"), Path.Combine(options.Data, "picture.jpg")], File.Exists);
        return file is null || new FileInfo(file).Length > MaxPictureBytes ? "" : Convert.ToBase64String(File.ReadAllBytes(file));
    }

    // Shows the page behind an invitation link.
    private async Task ShowReferral(HttpContext call)
    {
        string code = (string?)call.Request.RouteValues["code"] ?? "";
        if (await boards.GetNames([code]) is not [var player])
        {
            call.Response.StatusCode = StatusCodes.Status404NotFound;
            await PageTemplate.Show(call, "missing");
            return;
        }
        string name = player.Name.Length > 0 ? player.Name : code;
        await PageTemplate.Show(call, "referral", ("name", name), ("code", code), ("link", GetAddress(call) + Paths.ShortLink + code));
    }

    // Returns the address under which players can reach the server. Without the option --address the server doesn't know it, and returns the one that the
    // reader of the page has used.
    private string GetAddress(HttpContext call)
    {
        string userInfo = fingerprint.Length > 0 ? fingerprint + "@" : "";
        return options.PublicAddress ?? $"{call.Request.Scheme}://{userInfo}{call.Request.Host}";
    }
}
