using System.Net;
using System.Net.Sockets;
using System.Text;
using Engine;

namespace Tests.Online;

public sealed class WebTests : TestGame
{
    /// <summary>Accepts one request on a free local port. Sends the given answer, or none if it is null.</summary>
    private static (string Address, Task<string> Request) StartServer(string? response)
    {
        var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return ($"http://localhost:{((IPEndPoint)listener.LocalEndpoint).Port}/call.php", Task.Run(async () =>
        {
            using TcpClient client = await listener.AcceptTcpClientAsync();
            byte[] request = new byte[4096];
            int length = await client.GetStream().ReadAsync(request);
            while (!Encoding.UTF8.GetString(request, 0, length).Contains("name=", StringComparison.Ordinal))
                length += await client.GetStream().ReadAsync(request.AsMemory(length));
            if (response is null) await Task.Delay(1000);
            else await client.GetStream().WriteAsync(Encoding.UTF8.GetBytes(response));
            listener.Stop();
            return Encoding.UTF8.GetString(request, 0, length);
        }));
    }

    private static void WaitForReply(WebReply reply)
    {
        for (DateTime endTime = DateTime.UtcNow.AddSeconds(5); !reply.IsDone && DateTime.UtcNow < endTime; Thread.Sleep(1)) StepFrames();
        Assert.True(reply.IsDone);
    }

    private static readonly Dictionary<string, string> formFields = new() { ["name"] = "Zoë & co" };

    [Theory]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 5\r\n\r\nhello", "hello", null)]
    [InlineData("HTTP/1.1 503 Busy\r\nContent-Length: 5\r\n\r\nlater", "later", "503 Busy")]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 500\r\n\r\ntorn", "", "")]
    [InlineData("nonsense\r\n\r\n", "", "")]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Type: text/plain; charset=utf-7\r\nContent-Length: 5\r\n\r\nhello", "", "")] // .NET refuses this charset
    [InlineData("HTTP/1.1 200 OK\r\nContent-Type: text/html\r\nContent-Length: 6\r\n\r\nlog in", "log in", "")] // the login page of a public network
    [InlineData("HTTP/1.1 302 Found\r\nLocation: /login\r\nContent-Length: 0\r\n\r\n", "", "302 Found")]
    public async Task Form_gets_its_reply_or_an_error(string response, string expectedText, string? expectedError)
    {
        (string address, Task<string> request) = StartServer(response);
        WebReply reply = Web.PostForm(address, formFields);
        Assert.False(reply.IsDone);
        WaitForReply(reply);
        Assert.Equal(expectedText, reply.Text);
        if (expectedError == "") Assert.NotNull(reply.ErrorMessage);
        else Assert.Equal(expectedError, reply.ErrorMessage);
        Assert.EndsWith("name=Zo%C3%AB+%26+co", await request, StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(100_000, true)]
    [InlineData(200_000, false)]
    public void Reply_that_is_too_long_is_an_error(int responseLength, bool isAccepted)
    {
        WebReply reply = Web.PostForm(StartServer($"HTTP/1.1 200 OK\r\n\r\n{new string('x', responseLength)}").Address, formFields);
        WaitForReply(reply);
        Assert.Equal(isAccepted, reply.IsSuccess);
        Assert.Equal(isAccepted ? responseLength : 0, reply.Text.Length);
    }

    [Fact]
    public void Text_of_a_server_in_the_log_cannot_control_the_terminal()
    {
        string loggedLine = "";
        void Record(LogLevel level, string line) => loggedLine = line;
        Log.LineWritten += Record;
        Log.Warning("500 \e]0;title\a\n\u009b2J");
        Log.LineWritten -= Record;
        Assert.Equal("500 ?]0;title?\n?2J", loggedLine);
    }

    [Fact]
    public void Request_without_an_answer_times_out()
    {
        WebReply reply = Web.PostForm(StartServer(null).Address, formFields, timeoutSeconds: 0.05);
        WaitForReply(reply);
        Assert.Contains("no answer", reply.ErrorMessage, StringComparison.Ordinal);
    }

    [Theory]
    [InlineData("http://example.org/")] // not encrypted
    [InlineData("no address")]
    [InlineData("https://localhost:1/")]
    public void Request_that_cannot_be_sent_fails_without_an_exception(string address)
    {
        WebReply reply = Web.Get(address);
        WaitForReply(reply);
        Assert.False(reply.IsSuccess);
    }

    [Theory]
    [InlineData("192.168.1.5", true)]
    [InlineData("172.31.0.9", true)]
    [InlineData("172.32.0.9", false)]
    [InlineData("10.0.0.7", true)]
    [InlineData("11.0.0.7", false)]
    [InlineData("[fd00::2]", true)]
    [InlineData("[2001:db8::2]", false)]
    [InlineData("pelloran.example", false)]
    public void Servers_in_the_local_network_are_reached_without_the_system_proxy(string host, bool isDirect)
    {
        IWebProxy systemProxy = HttpClient.DefaultProxy;
        HttpClient.DefaultProxy = new WebProxy("http://127.0.0.1:9");
        try { Assert.Equal(isDirect, SystemProxy.Instance.IsBypassed(new($"https://{host}:4711"))); }
        finally { HttpClient.DefaultProxy = systemProxy; }
    }

    [Theory]
    [InlineData("127.0.0.2 127.0.0.1", "127.0.0.1")]
    [InlineData("127.0.0.2 127.0.0.3", "127.0.0.2")] // responds after more than a second, as on a slow network, and nothing listens on the other address
    public async Task Host_is_reached_although_its_first_address_does_not_respond_at_once(string addresses, string expectedAddress)
    {
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        int port = ((IPEndPoint)server.LocalEndpoint).Port;
        var busyAddress = IPAddress.Parse("127.0.0.2");
        using var busyServer = new TcpListener(busyAddress, port);
        busyServer.Start(backlog: 0);
        using var waitingClient = new TcpClient();
        await waitingClient.ConnectAsync(busyAddress, port); // fills the server's queue, so that it ignores all other clients

        Task<NetworkStream> connection = HttpClients.ConnectToFirstResponding([.. addresses.Split(' ').Select(IPAddress.Parse)], port, default);
        if (await Task.WhenAny(connection, Task.Delay(1500)) != connection) (await busyServer.AcceptTcpClientAsync()).Dispose();
        using NetworkStream stream = await connection.WaitAsync(TimeSpan.FromSeconds(10));
        Assert.Equal(expectedAddress, ((IPEndPoint)stream.Socket.RemoteEndPoint!).Address.ToString());
    }

    [Fact]
    public void Simulated_network_answers_between_two_frames()
    {
        Web.NetworkOverride = static (address, formFields, _) => address == "lost" ? null : formFields["name"];
        WebReply successfulReply = Web.PostForm("any", formFields), failedReply = Web.PostForm("lost", formFields);
        Assert.False(successfulReply.IsDone);
        StepFrames();
        Assert.True(successfulReply.IsSuccess);
        Assert.Equal("Zoë & co", successfulReply.Text);
        Assert.False(failedReply.IsSuccess);
    }
}
