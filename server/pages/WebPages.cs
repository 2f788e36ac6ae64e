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

    // The fields are: a picture advert at the start (1 = yes), minutes between picture adverts, minutes between videos, a question at the first
    // mission, the question for a rating, and the question for consent to usage statistics. A server that the game has started receives no
    // statistics, so it needs no consent.
    private string AdvertSettings => options.IsLocal ? "1 3 3 0 1 0" : "1 3 3 0 1 1";

    internal void Map(WebApplication site)
    {
        site.MapGet(Paths.Privacy, PageTemplate.CreateHandler("privacy"));
        site.MapGet(Paths.MoreGames, PageTemplate.CreateHandler("more-games"));
        // Visitors who follow a link, or enter the address of the server, may not have the game yet.
        foreach (string path in new[] { "/", Paths.Share, Paths.Install }) site.MapGet(path, call => PageTemplate.Show(call, "install", ("address", GetAddress(call))));
        site.MapGet(Paths.Referral + "{code}", ShowReferral);
        site.MapGet(Paths.ShortLink + "{code}", ShowReferral);

        site.MapGet(Paths.Version, call => call.Response.WriteAsync(settings.Value("game_version") ?? "0"));
        site.MapGet(Paths.Adverts, call => call.Response.WriteAsync(AdvertSettings));
        site.MapGet("/pelloran.jpg", static async call =>
        {
            (call.Response.ContentType, call.Response.Headers.CacheControl) = ("image/jpeg", "max-age=86400");
            await using Stream picture = typeof(WebPages).Assembly.GetManifestResourceStream("pelloran.jpg")!;
            await picture.CopyToAsync(call.Response.Body);
        });
        site.MapPost(Paths.Install, async call =>
        {
            await feedback.AddRating(await call.Request.ReadFormAsync());
            // If the game has started the server, nobody else reads the feedback, so the page tells the player where it is stored.
            if (options.IsLocal) await PageTemplate.Show(call, "kept", ("file", Path.Combine(options.Data, "feedback.txt")));
            else await PageTemplate.Show(call, "thanks");
        });
        var events = new UsageEvents(Path.Combine(options.Data, "events.txt"));
        site.MapPost(Paths.Events, async call => await events.Add((await call.Request.ReadFormAsync())["events"].ToString()));
        site.MapGet(Paths.Picture, call => call.Response.WriteAsync(ReadPicture()));
        site.MapPost(Paths.Feedback, async call => await feedback.Add(await call.Request.ReadFormAsync()));

        site.MapFallback("{*path}", call =>
        {
            call.Response.StatusCode = StatusCodes.Status404NotFound;
            return PageTemplate.Show(call, "missing");
        });
    }

    // The owner of the server can put a file picture.png or picture.jpg into its folder.
    private string ReadPicture()
    {
        string? file = Array.Find([Path.Combine(options.Data, "picture.png"), Path.Combine(options.Data, "picture.jpg")], File.Exists);
        return file is null || new FileInfo(file).Length > MaxPictureBytes ? "" : Convert.ToBase64String(File.ReadAllBytes(file));
    }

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

    // Without the option --address this is the address that the reader has used, because the server doesn't know how others can reach it.
    private string GetAddress(HttpContext call) => options.PublicAddress ?? $"{call.Request.Scheme}://{(fingerprint.Length > 0 ? fingerprint + "@" : "")}{call.Request.Host}";
}
