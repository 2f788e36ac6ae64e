using System.Net;
using System.Net.NetworkInformation;
using System.Security.Authentication;
using Wire;

namespace Engine;

/// <summary>Sends web requests. They never block a frame and never throw.</summary>
public static class Web
{
    // The limit for replies to forms is lower, because they are stored on disk, which a malicious server could fill.
    private const int MaxPageBytes = 4 << 20, MaxFormReplyBytes = 128 << 10;

    private const double DefaultTimeoutSeconds = 20;

    private static readonly Dictionary<string, string> emptyFields = [];

    /// <summary>Answers a request. Returns the reply, or null for a lost connection.</summary>
    public delegate string? RequestHandler(string address, IReadOnlyDictionary<string, string> form, IReadOnlyDictionary<string, string> headers);

    /// <summary>Replaces the network in tests and during development.</summary>
    public static RequestHandler? NetworkOverride { get; set; }

    /// <summary>Whether requests can be sent. A server on this machine can be reached without a network.</summary>
    public static bool IsConnected
    {
        get
        {
            if (NetworkOverride is not null) return true;
            return Server.Address is { } address && (Server.IsLocal || NetworkInterface.GetIsNetworkAvailable() || new Uri(address).IsLoopback);
        }
    }

    /// <param name="replyLanguageCode">The language of the reply, such as "de".</param>
    public static WebReply Get(string address, string? replyLanguageCode = null) =>
        StartRequest(
            address, null, replyLanguageCode is null ? emptyFields : new Dictionary<string, string> { ["Accept-Language"] = replyLanguageCode },
            DefaultTimeoutSeconds);

    /// <summary>Sends a form like a web page does.</summary>
    /// <param name="isAnonymous">Whether to leave out the player's friend code and secret, which the game's server otherwise receives.</param>
    public static WebReply PostForm(
        string address, IReadOnlyDictionary<string, string> form, IReadOnlyDictionary<string, string>? headers = null,
        double timeoutSeconds = DefaultTimeoutSeconds, bool isAnonymous = false) =>
        StartRequest(address, form, headers ?? emptyFields, timeoutSeconds, isAnonymous);

    internal static void RemoveNetworkOverride() => NetworkOverride = null;

    private static WebReply StartRequest(
        string address, IReadOnlyDictionary<string, string>? form, IReadOnlyDictionary<string, string> headers, double timeoutSeconds,
        bool isAnonymous = false)
    {
        var reply = new WebReply();
        if (NetworkOverride is { } networkOverride)
        {
            string? replyText = networkOverride(address, form ?? emptyFields, headers);
            MainThread.Post(() => reply.Complete(replyText ?? "", replyText is null ? "no connection" : null));
        }
        else _ = SendRequest(reply, address, form, headers, timeoutSeconds, isAnonymous);
        return reply;
    }

    private static async Task SendRequest(
        WebReply reply, string address, IReadOnlyDictionary<string, string>? form, IReadOnlyDictionary<string, string> headers, double timeoutSeconds,
        bool isAnonymous)
    {
        string? currentServerUrl = Server.Address;
        string playerId = Server.PlayerId;
        string playerSecret = Server.PlayerSecret;
        Task serverReadyTask = Server.ReadyTask;
        // Continues on another thread, because the first request of a process loads many classes, which would delay the frame.
        await Task.CompletedTask.ConfigureAwait(ConfigureAwaitOptions.ForceYielding);

        string replyText = "";
        string? errorMessage = null;
        try
        {
            using var timeout = new CancellationTokenSource(TimeSpan.FromSeconds(timeoutSeconds));
            ServerAddress serverAddress = ServerAddress.Parse(address) ?? throw new UriFormatException($"{address} is not encrypted");
            using var request = new HttpRequestMessage(form is null ? HttpMethod.Get : HttpMethod.Post, new UriBuilder(address) { UserName = "" }.Uri);
            if (form is not null) request.Content = new FormUrlEncodedContent(form);
            foreach ((string name, string value) in headers) request.Headers.Add(name, value);
            if (serverAddress.Url == currentServerUrl && !isAnonymous)
            {
                request.Headers.Add(ServerPaths.PlayerIdHeader, playerId);
                request.Headers.Add(ServerPaths.PlayerSecretHeader, playerSecret);
                await serverReadyTask.WaitAsync(timeout.Token).ConfigureAwait(false);
            }
            HttpClient client = HttpClients.GetOrCreate(serverAddress.CertificateFingerprint);
            using HttpResponseMessage response = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, timeout.Token).ConfigureAwait(false);
            await response.Content.LoadIntoBufferAsync(form is null ? MaxPageBytes : MaxFormReplyBytes, timeout.Token).ConfigureAwait(false);
            replyText = await response.Content.ReadAsStringAsync(timeout.Token).ConfigureAwait(false);
            if (response.StatusCode == HttpStatusCode.Unauthorized)
                errorMessage = "the server doesn't recognize this player. If you have played there with another address before, start the game with that address";
            else if (!response.IsSuccessStatusCode) errorMessage = $"{(int)response.StatusCode} {response.ReasonPhrase}";
            // The server answers the game's forms with data. If a web page arrives instead, the network has sent it, for example to request a login.
            else if (form is not null && response.Content.Headers.ContentType?.MediaType == "text/html")
                errorMessage = "a web page instead of the server's answer, perhaps because the network requires a login";
        }
        catch (OperationCanceledException) { errorMessage = $"no answer within {timeoutSeconds} seconds"; }
        catch (Exception exception)
        {
            errorMessage = exception.InnerException is AuthenticationException cause
                ? "no secure connection, perhaps because the address isn't exactly the one that the server shows, or because the network requires a login or "
                    + $"decrypts connections: {cause.Message}" : exception.Message;
        }
        if (errorMessage is not null) Log.Warning($"A request to the server has failed: {errorMessage}");
        MainThread.Post(() => reply.Complete(replyText, errorMessage));
    }
}
