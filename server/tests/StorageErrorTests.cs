/*
 * Makes the server's files or database unusable and checks three things: the status and text that
 * the game gets, the page that a browser gets, and the log. The constructor's fields hold one HTTP
 * client for each kind of visitor, and InitializeAsync sends the console output to a StringWriter
 * before it starts the server. AssertLogHasOneLineAbout has to come last in a test, because it
 * stops the server.
 */
using System.Net;
using Serve;
using Wire;

namespace ServerTests;

/// <summary>Tests what players and the operator learn while the server can't write its data, for example because the disk is full.</summary>
public sealed class StorageErrorTests : IAsyncLifetime, IDisposable
{
    /// <summary>
    /// 4 &lt;&lt; 20 is 4,194,304 bytes. A feedback file of this length has to be refused as full,
    /// so the number depends on the server's own limit.
    /// </summary>
    private const int MaxFeedbackBytes = 4 << 20;

    private readonly string folder = Directory.CreateTempSubdirectory("pelloran-server-").FullName;
    /// <summary>
    /// The headers set in InitializeAsync tell them apart: the browser accepts HTML and gets a page
    /// with an error, the game sends a player's ID and secret and gets an empty text.
    /// </summary>
    private readonly HttpClient browser = new(), game = new();
    private readonly TextWriter previousOutput = Console.Out, previousErrorOutput = Console.Error;
    private readonly StringWriter log = new();
    private GameServer server = null!;

    public async Task InitializeAsync()
    {
        // The console belongs to the whole process, so DisposeAsync has to put the previous
        // writers back.
        Console.SetOut(log);
        Console.SetError(log);
        // The settings file is empty, as after a full disk or a power failure at the first start.
        await File.WriteAllTextAsync(Path.Combine(folder, "settings.txt"), "");
        server = await GameServer.Start(new() { DataFolder = folder, Port = 0, IsForLocalPlayer = true });
        browser.BaseAddress = game.BaseAddress = new($"http://localhost:{server.Port}");
        browser.DefaultRequestHeaders.Add("Accept", "text/html,application/xhtml+xml,*/*;q=0.8");
        game.DefaultRequestHeaders.Add(ServerPaths.PlayerIdHeader, "AAAAAAAAAA");
        game.DefaultRequestHeaders.Add(ServerPaths.PlayerSecretHeader, "the secret of this player");
    }

    public async Task DisposeAsync()
    {
        // Stops the server while the console still leads to the log, so that its last lines don't
        // end up in the real output.
        await server.DisposeAsync();
        Console.SetOut(previousOutput);
        Console.SetError(previousErrorOutput);
        Directory.Delete(folder, recursive: true);
    }

    public void Dispose()
    {
        browser.Dispose();
        game.Dispose();
        log.Dispose();
    }

    [Theory]
    [InlineData("too long")]
    [InlineData("locked")] // fails with the same exception as a full disk
    [InlineData("a folder")] // fails like a file without write permission
    public async Task Players_learn_that_their_feedback_was_not_saved(string fileState)
    {
        string feedbackFile = Path.Combine(folder, "feedback.txt");
        FileStream? openFile = null;
        if (fileState == "a folder") Directory.CreateDirectory(feedbackFile);
        else openFile = new(feedbackFile, FileMode.Create, FileAccess.Write, FileShare.None);
        // Only the length may cause the refusal in this case, so the file is closed again. In the
        // case "locked" it stays open, and FileShare.None keeps the server out.
        if (fileState == "too long")
        {
            openFile!.SetLength(MaxFeedbackBytes);
            openFile.Dispose();
        }

        // Repeats the failure, because the log must have one line at the end and not three.
        for (int i = 0; i < 3; i++)
        {
            (HttpStatusCode status, string page) = await PostForm(browser, ServerPaths.InstallPage, ("stars", "5"), ("text", "more dogs"));
            Assert.Equal(HttpStatusCode.ServiceUnavailable, status);
            Assert.Contains("<h1>Your feedback wasn't saved</h1>", page);
        }
        Assert.Equal((HttpStatusCode.ServiceUnavailable, ""), await PostForm(game, ServerPaths.FeedbackForm, ("fdbk", "more dogs")));

        // Removes whichever obstacle the case has set up. The lock must go before the file is
        // deleted; closing the stream a second time does nothing.
        if (fileState == "a folder") Directory.Delete(feedbackFile);
        openFile?.Dispose();
        File.Delete(feedbackFile);
        // The same server saves feedback again as soon as the file can be written, without a
        // restart.
        Assert.Contains("<h1>Thank you!</h1>", (await PostForm(browser, ServerPaths.InstallPage, ("stars", "5"), ("text", "more dogs"))).Text);
        Assert.EndsWith("5 of 5 stars: more dogs\n", await File.ReadAllTextAsync(feedbackFile));
        await AssertLogHasOneLineAbout(feedbackFile);
    }

    [Fact]
    public async Task Requests_that_cannot_be_stored_do_not_fill_the_log()
    {
        string eventsFile = Path.Combine(folder, "events.txt");
        // A folder with the name of the events file makes every attempt to write to that file
        // fail.
        Directory.CreateDirectory(eventsFile);
        for (int i = 0; i < 3; i++)
            Assert.Equal((HttpStatusCode.ServiceUnavailable, ""), await PostForm(game, ServerPaths.AnalyticsEvents, ("events", "Buttons")));
        await AssertLogHasOneLineAbout(eventsFile);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // the log is on the same full disk
    public async Task Without_the_database_games_get_an_error_and_visitors_a_page(bool isLogFull)
    {
        // Without its table the query fails, although the database itself is still open.
        await server.Database.RunAsync(static transaction =>
        {
            transaction.ExecuteWithoutParameters("drop table Player");
            return true;
        });
        // From here on, writing a line to the error output throws. The replies must be the same as
        // with a working log.
        if (isLogFull) Console.SetError(new FullLog());
        Assert.Equal((HttpStatusCode.ServiceUnavailable, ""), await PostForm(game, ServerPaths.LeaderboardsAndAchievements + "names", ("ids", "")));
        using HttpResponseMessage response = await browser.GetAsync(ServerPaths.ShortInvitationLinkPrefix + "AAAAAAAAAA");
        Assert.Equal(HttpStatusCode.ServiceUnavailable, response.StatusCode);
        Assert.Contains("<h1>Please try again later</h1>", await response.Content.ReadAsStringAsync());
        if (!isLogFull) await AssertLogHasOneLineAbout("no such table: Player");
    }

    [Fact]
    public async Task An_empty_settings_file_gets_the_default_settings() =>
        Assert.Contains("\"mp_room_prob\":\"100~0~0\"", await game.GetStringAsync(ServerPaths.RemoteSettings));

    private static async Task<(HttpStatusCode Status, string Text)> PostForm(HttpClient client, string path, params (string Key, string Value)[] formFields)
    {
        using var form = new FormUrlEncodedContent(formFields.ToDictionary(static field => field.Key, static field => field.Value));
        using HttpResponseMessage response = await client.PostAsync(path, form);
        return (response.StatusCode, await response.Content.ReadAsStringAsync());
    }

    // Stops the server first, because it writes a part of its log in the background.
    private async Task AssertLogHasOneLineAbout(string cause)
    {
        await server.DisposeAsync();
        // Single fails on any further line, so the server may not write anything else to the
        // console during the test. The empty part after the last line break doesn't count.
        Assert.Contains(cause, Assert.Single(log.ToString().Split('\n', StringSplitOptions.RemoveEmptyEntries)));
    }

    private sealed class FullLog : StringWriter
    {
        public override void WriteLine(string? value) => throw new IOException("No space left on device");
    }
}
