using System.Net;
using System.Net.Sockets;
using System.Text;
using Engine;

namespace Tests.Foundation;

public sealed class WebTests : TestGame
{
    /// <summary>Listens once on a free port of this machine and answers what it is told; null: not at all.</summary>
    private static (string Address, Task<string> Heard) Serve(string? answer)
    {
        var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return ($"http://localhost:{((IPEndPoint)listener.LocalEndpoint).Port}/call.php", Task.Run(async () =>
        {
            using TcpClient caller = await listener.AcceptTcpClientAsync();
            byte[] heard = new byte[4096];
            int length = await caller.GetStream().ReadAsync(heard);
            while (!Encoding.UTF8.GetString(heard, 0, length).Contains("name=", StringComparison.Ordinal))
                length += await caller.GetStream().ReadAsync(heard.AsMemory(length));
            if (answer is null) await Task.Delay(1000);
            else await caller.GetStream().WriteAsync(Encoding.UTF8.GetBytes(answer));
            listener.Stop();
            return Encoding.UTF8.GetString(heard, 0, length);
        }));
    }

    private static void Await(WebReply reply)
    {
        for (DateTime end = DateTime.UtcNow.AddSeconds(5); !reply.Done && DateTime.UtcNow < end; Thread.Sleep(1)) Step();
        Assert.True(reply.Done);
    }

    private static readonly Dictionary<string, string> form = new() { ["name"] = "Zoë & co" };

    [Theory]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 5\r\n\r\nhello", "hello", null)]
    [InlineData("HTTP/1.1 503 Busy\r\nContent-Length: 5\r\n\r\nlater", "later", "503 Busy")]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 500\r\n\r\ntorn", "", "")]
    [InlineData("nonsense\r\n\r\n", "", "")]
    public async Task A_form_gets_its_reply_or_an_error(string answer, string text, string? error)
    {
        (string address, Task<string> heard) = Serve(answer);
        WebReply reply = Web.Post(address, form);
        Assert.False(reply.Done);
        Await(reply);
        Assert.Equal(text, reply.Text);
        if (error == "") Assert.NotNull(reply.Error);
        else Assert.Equal(error, reply.Error);
        Assert.EndsWith("name=Zo%C3%AB+%26+co", await heard, StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(100_000, true)]
    [InlineData(200_000, false)]
    public void No_answer_to_a_form_is_endless(int length, bool good)
    {
        WebReply reply = Web.Post(Serve($"HTTP/1.1 200 OK\r\n\r\n{new string('x', length)}").Address, form);
        Await(reply);
        Assert.Equal((good, good ? length : 0), (reply.Good, reply.Text.Length));
    }

    [Fact]
    public void Patience_ends()
    {
        WebReply reply = Web.Post(Serve(null).Address, form, seconds: 0.05);
        Await(reply);
        Assert.Contains("no answer", reply.Error, StringComparison.Ordinal);
    }

    [Theory]
    [InlineData("http://example.org/")] // unencrypted
    [InlineData("no address")]
    [InlineData("https://localhost:1/")]
    public void A_call_that_cannot_be_made_fails_without_a_throw(string address)
    {
        WebReply reply = Web.Get(address);
        Await(reply);
        Assert.False(reply.Good);
    }

    [Fact]
    public void A_stand_in_answers_like_the_network_between_two_frames()
    {
        Web.StandIn = static (address, form, _) => address == "lost" ? null : form["name"];
        WebReply good = Web.Post("any", form), lost = Web.Post("lost", form);
        Assert.False(good.Done);
        Step();
        Assert.Equal((true, "Zoë & co", false), (good.Good, good.Text, lost.Good));
    }
}
