/*
 * Tests web requests against a tiny server on the local machine, and against a simulated network.
 * Serve returns the address at once and handles one caller in the background, while the test
 * starts a request and calls Await. Await runs frames until the reply is done, so the tests also
 * show that a request does not block the game.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Engine;

namespace Tests.Foundation;

public sealed class WebTests : TestGame
{
    /// <summary>Accepts one request on a free local port. Sends the given answer, or none if it is null.</summary>
    private static (string Address, Task<string> Request) Serve(string? answer)
    {
        // Port 0 lets the system pick a free port. Listening starts before the address is
        // returned, so a caller can connect even if the task does not run yet.
        var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return ($"http://localhost:{((IPEndPoint)listener.LocalEndpoint).Port}/call.php", Task.Run(async () =>
        {
            using TcpClient caller = await listener.AcceptTcpClientAsync();
            byte[] request = new byte[4096];
            int length = await caller.GetStream().ReadAsync(request);
            // TCP may deliver the headers and the form in separate pieces, so one read is not
            // enough.
            while (!Encoding.UTF8.GetString(request, 0, length).Contains("name=", StringComparison.Ordinal))
                length += await caller.GetStream().ReadAsync(request.AsMemory(length));
            // The second of silence is far longer than the timeout of 0.05 seconds in the test
            // that passes null.
            if (answer is null) await Task.Delay(1000);
            else await caller.GetStream().WriteAsync(Encoding.UTF8.GetBytes(answer));
            listener.Stop();
            return Encoding.UTF8.GetString(request, 0, length);
        }));
    }

    private static void Await(WebReply reply)
    {
        // Gives up after 5 seconds, so that a lost reply fails the test instead of hanging it.
        for (DateTime end = DateTime.UtcNow.AddSeconds(5); !reply.IsDone && DateTime.UtcNow < end; Thread.Sleep(1)) Step();
        Assert.True(reply.IsDone);
    }

    private static readonly Dictionary<string, string> form = new() { ["name"] = "Zoë & co" };

    [Theory]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 5\r\n\r\nhello", "hello", null)]
    [InlineData("HTTP/1.1 503 Busy\r\nContent-Length: 5\r\n\r\nlater", "later", "503 Busy")]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 500\r\n\r\ntorn", "", "")]
    [InlineData("nonsense\r\n\r\n", "", "")]
    public async Task Form_gets_its_reply_or_an_error(string answer, string text, string? error)
    {
        (string address, Task<string> request) = Serve(answer);
        WebReply reply = Web.PostForm(address, form);
        Assert.False(reply.IsDone);
        Await(reply);
        Assert.Equal(text, reply.Text);
        // An empty string in the test data means that there must be some error, whatever its
        // words. Null means no error.
        if (error == "") Assert.NotNull(reply.Error);
        else Assert.Equal(error, reply.Error);
        // "ë" is two bytes in UTF-8, hence %C3%AB. The space becomes "+", and "&" must be escaped
        // because it would separate two fields.
        Assert.EndsWith("name=Zo%C3%AB+%26+co", await request, StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(100_000, true)]
    [InlineData(200_000, false)]
    public void Reply_that_is_too_long_is_an_error(int length, bool good)
    {
        // Without a Content-Length, the reply ends when the server closes the connection. The
        // accepted length thus has to be checked against what really arrives.
        WebReply reply = Web.PostForm(Serve($"HTTP/1.1 200 OK\r\n\r\n{new string('x', length)}").Address, form);
        Await(reply);
        Assert.Equal((good, good ? length : 0), (reply.IsSuccess, reply.Text.Length));
    }

    [Fact]
    public void Request_without_an_answer_times_out()
    {
        WebReply reply = Web.PostForm(Serve(null).Address, form, timeoutSeconds: 0.05);
        Await(reply);
        Assert.Contains("no answer", reply.Error, StringComparison.Ordinal);
    }

    [Theory]
    [InlineData("http://example.org/")] // not encrypted
    [InlineData("no address")]
    [InlineData("https://localhost:1/")]
    public void Request_that_cannot_be_sent_fails_without_an_exception(string address)
    {
        WebReply reply = Web.Get(address);
        Await(reply);
        Assert.False(reply.IsSuccess);
    }

    [Fact]
    public void Simulated_network_answers_between_two_frames()
    {
        // Null stands for a request without an answer, and other addresses get the name from the
        // form back.
        Web.NetworkOverride = static (address, form, _) => address == "lost" ? null : form["name"];
        WebReply good = Web.PostForm("any", form), lost = Web.PostForm("lost", form);
        Assert.False(good.IsDone);
        Step();
        Assert.Equal((true, "Zoë & co", false), (good.IsSuccess, good.Text, lost.IsSuccess));
    }
}
