using System.Data.Common;
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography.X509Certificates;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Connections;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.RateLimiting;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.SignalR;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;
using Wire;

namespace Serve;

/// <summary>The running server: everything it answers, put together.</summary>
internal sealed class Site : IAsyncDisposable
{
    private const int LargestRequest = 64 << 10, MillisecondsBetweenComplaints = 10_000;

    // Three minutes, and before them the wait for others.
    private static readonly TimeSpan longestRace = TimeSpan.FromMinutes(4);
    private static readonly TimeSpan longestGoodBye = TimeSpan.FromSeconds(10);
    private static long silentUntil;

    private readonly WebApplication site;

    private Site(WebApplication site, Store store, string fingerprint) => (this.site, Store, Fingerprint) = (site, store, fingerprint);

    internal Store Store { get; }

    /// <summary>Of its certificate; empty when only this machine can reach it.</summary>
    internal string Fingerprint { get; }

    internal int Port => new Uri(site.Services.GetRequiredService<IServer>().Features.GetRequiredFeature<IServerAddressesFeature>().Addresses.First()).Port;

    /// <exception cref="IOException">The port is taken, or the folder can't be written.</exception>
    internal static async Task<Site> Start(Options options, ICluster? cluster = null)
    {
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(options.Data);
        else Directory.CreateDirectory(options.Data, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        string database = Path.Combine(options.Data, "players.db");
        byte[] OwnCertificate() => Certificate.Find(Path.Combine(options.Data, "certificate.pfx"), database);
        X509Certificate2? certificate = options.Own ? null
            : X509CertificateLoader.LoadPkcs12(cluster is null ? OwnCertificate() : await cluster.Certificate(OwnCertificate), null);
        string fingerprint = certificate is null ? "" : Wire.Fingerprint.Of(certificate);

        WebApplicationBuilder builder = WebApplication.CreateEmptyBuilder(new() { ContentRootPath = options.Data });
        builder.Logging.AddSimpleConsole(static console => (console.SingleLine, console.TimestampFormat) = (true, "HH:mm:ss ")).SetMinimumLevel(LogLevel.Warning);
        // What keeps it from starting is told in a sentence. Else this would say it first, on a page.
        builder.Logging.AddFilter("Microsoft.Extensions.Hosting.Internal.Host", LogLevel.Critical);
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            (kestrel.AddServerHeader, kestrel.Limits.MaxRequestBodySize) = (false, LargestRequest);
            if (certificate is null) kestrel.Listen(IPAddress.Loopback, options.Port);
            else kestrel.ListenAnyIP(options.Port, listen =>
            {
                // One connection is one conversation: with the next protocol it would carry a hundred, past everybody's share.
                listen.Protocols = HttpProtocols.Http1;
                listen.Use(Neighbours.AtMost(options.Connections));
                listen.UseHttps(certificate);
            });
        });
        if (certificate is not null) builder.WebHost.UseKestrelHttpsConfiguration();
        if (!options.Own) builder.Services.AddSingleton<IHostLifetime, HeardByLaunch>();
        builder.Services.AddRouting();
        builder.Services.AddRateLimiter(limiter => Slow(limiter, options.CallsAtOnce));
        builder.Services.AddSingleton(options);
        if (cluster is null) builder.Services.AddSingleton<RoomService, OwnRooms>();
        else cluster.Join(builder);
        builder.Services.AddSignalR(static hub =>
        {
            (hub.ClientTimeoutInterval, hub.KeepAliveInterval, hub.HandshakeTimeout) = (Silence.Longest, Silence.BetweenSigns, Silence.Longest);
            hub.MaximumReceiveMessageSize = 4096;
        }).AddMessagePackProtocol();

        Store store = cluster?.Store ?? Store.Open(database);
        WebApplication site = builder.Build();
        site.UseRateLimiter();
        Map(site, store, options, fingerprint);
        try { await site.StartAsync(); }
        catch (Exception slip)
        {
            store.Dispose();
            if (slip is SocketException) throw new IOException($"port {options.Port} can't be had: {slip.Message}", slip);
            throw;
        }
        return new(site, store, fingerprint);
    }

    /// <summary>Until it has been asked to end, and has. Where Redis or PostgreSQL stands still, to say good-bye to them would take minutes.</summary>
    internal async Task Ended()
    {
        await Task.Delay(Timeout.Infinite, site.Lifetime.ApplicationStopping).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        await Task.WhenAny(DisposeAsync().AsTask(), Task.Delay(longestGoodBye));
    }

    internal void End() => site.Lifetime.StopApplication();

    /// <summary>Who races may do so to the end. Nobody new comes in.</summary>
    internal async Task EndAfterRaces()
    {
        RoomService rooms = site.Services.GetRequiredService<RoomService>();
        rooms.Shut();
        if (rooms.Busy) Console.WriteLine($"Nobody new races here. It ends with the last race, after {longestRace.TotalMinutes} minutes at most.");
        for (var time = Stopwatch.StartNew(); rooms.Busy && time.Elapsed < longestRace;) await Task.Delay(200);
        End();
    }

    public async ValueTask DisposeAsync()
    {
        await site.StopAsync();
        await site.DisposeAsync();
        Store.Dispose();
    }

    private static void Map(WebApplication site, Store store, Options options, string fingerprint)
    {
        var players = new Players(store);
        var boards = new Boards(store);
        // The first lesson of a school brings hundreds.
        var callers = new Callers(players, Neighbours.Share(options.Connections, again: 1, TimeSpan.FromSeconds(10)));
        site.Use(SayBusy);
        site.Use(ReadForm);
        site.Use(async (call, next) =>
        {
            if (!call.Request.Path.StartsWithSegments(Paths.Rooms) || await callers.Know(call, call.Request.Headers[Paths.PlayerHeader])) await next(call);
            else call.Response.StatusCode = StatusCodes.Status401Unauthorized;
        });

        var settings = new RemoteSettings(Path.Combine(options.Data, "settings.txt"));
        new PlayerCalls(callers, players, boards).Map(site);
        new GameCalls(callers, boards, new(store)).Map(site);
        settings.Map(site);
        new Pages(boards, settings, new(Path.Combine(options.Data, "feedback.txt")), options, fingerprint).Map(site);

        site.MapConnections(Paths.Rooms, new HttpConnectionDispatcherOptions { Transports = HttpTransportType.WebSockets }, connection =>
            connection.Use(Meter.Of(options.BytesPerSecond, Silence.Longest)).UseHub<RoomsHub>());
    }

    // Everything that is posted here is a form. What else somebody sends is his own mistake, and the log needn't hear of it.
    private static async Task ReadForm(HttpContext call, RequestDelegate next)
    {
        try
        {
            if (HttpMethods.IsPost(call.Request.Method)) await call.Request.ReadFormAsync();
        }
        catch (Exception slip) when (slip is IOException or InvalidDataException or InvalidOperationException or NotSupportedException)
        {
            call.Response.StatusCode = (slip as Microsoft.AspNetCore.Http.BadHttpRequestException)?.StatusCode ?? StatusCodes.Status400BadRequest;
            return;
        }
        await next(call);
    }

    private static async Task SayBusy(HttpContext call, RequestDelegate next)
    {
        try { await next(call); }
        catch (StoreBusyException) { call.Response.StatusCode = StatusCodes.Status503ServiceUnavailable; }
        catch (DbException slip)
        {
            call.Response.StatusCode = StatusCodes.Status503ServiceUnavailable;
            Complain(slip.Message);
        }
    }

    // The disk is full, or PostgreSQL away. Each request would fill a page of the log, which may lie on that disk.
    private static void Complain(string why)
    {
        if (Environment.TickCount64 < silentUntil) return;
        silentUntil = Environment.TickCount64 + MillisecondsBetweenComplaints;
        Console.Error.WriteLine($"{DateTime.Now:HH:mm:ss} Friends and scores can't be read or kept: {why}");
    }

    // Nobody waits for somebody else's flood.
    private static void Slow(RateLimiterOptions limiter, int callsAtOnce)
    {
        limiter.RejectionStatusCode = StatusCodes.Status429TooManyRequests;
        limiter.GlobalLimiter = Neighbours.Share(callsAtOnce, Math.Max(1, callsAtOnce / 40), TimeSpan.FromSeconds(0.1), callsAtOnce / 2);
    }

    // The host's own one would end at once, whoever asks.
    private sealed class HeardByLaunch : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;
        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
