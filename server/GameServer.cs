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

/// <summary>The running server with all its services.</summary>
internal sealed class GameServer : IAsyncDisposable
{
    private const int MaxRequestBytes = 64 << 10, MillisecondsBetweenErrors = 10_000;

    // A race takes three minutes, plus the time in which the players wait for others.
    private static readonly TimeSpan maxRaceDuration = TimeSpan.FromMinutes(4);
    private static readonly TimeSpan shutdownTimeout = TimeSpan.FromSeconds(10);
    private static long nextErrorAt;

    private readonly WebApplication site;

    private GameServer(WebApplication site, Store store, string fingerprint) => (this.site, Store, Fingerprint) = (site, store, fingerprint);

    internal Store Store { get; }

    /// <summary>The fingerprint of the certificate. Empty if the server accepts connections from this machine only, without encryption.</summary>
    internal string Fingerprint { get; }

    internal int Port => new Uri(site.Services.GetRequiredService<IServer>().Features.GetRequiredFeature<IServerAddressesFeature>().Addresses.First()).Port;

    /// <exception cref="IOException">The port is in use, or the folder isn't writable.</exception>
    internal static async Task<GameServer> Start(Options options, ICluster? cluster = null)
    {
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(options.Data);
        else Directory.CreateDirectory(options.Data, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        string database = Path.Combine(options.Data, "players.db");
        byte[] OwnCertificate() => Certificate.LoadOrCreate(Path.Combine(options.Data, "certificate.pfx"), database);
        X509Certificate2? certificate = options.IsLocal ? null
            : X509CertificateLoader.LoadPkcs12(cluster is null ? OwnCertificate() : await cluster.GetCertificate(OwnCertificate), null);
        string fingerprint = certificate is null ? "" : Wire.Fingerprint.Compute(certificate);

        WebApplicationBuilder builder = WebApplication.CreateEmptyBuilder(new() { ContentRootPath = options.Data });
        builder.Logging.AddSimpleConsole(static console => (console.SingleLine, console.TimestampFormat) = (true, "HH:mm:ss ")).SetMinimumLevel(LogLevel.Warning);
        // If the start fails, the caller prints a short message. Without this filter the host would log a whole stack trace first.
        builder.Logging.AddFilter("Microsoft.Extensions.Hosting.Internal.Host", LogLevel.Critical);
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            (kestrel.AddServerHeader, kestrel.Limits.MaxRequestBodySize) = (false, MaxRequestBytes);
            if (certificate is null) kestrel.Listen(IPAddress.Loopback, options.Port);
            else kestrel.ListenAnyIP(options.Port, listen =>
            {
                // With HTTP/2 one connection could carry a hundred requests at once, which would bypass the limit on connections.
                listen.Protocols = HttpProtocols.Http1;
                listen.Use(AddressLimits.LimitConnections(options.MaxConnections));
                listen.UseHttps(certificate);
            });
        });
        if (certificate is not null) builder.WebHost.UseKestrelHttpsConfiguration();
        if (!options.IsLocal) builder.Services.AddSingleton<IHostLifetime, NoSignalHandling>();
        builder.Services.AddRouting();
        builder.Services.AddRateLimiter(limiter => SetRequestLimits(limiter, options.MaxRequests));
        builder.Services.AddSingleton(options);
        if (cluster is null) builder.Services.AddSingleton<RoomService, LocalRooms>();
        else cluster.AddServices(builder);
        builder.Services.AddSignalR(static hub =>
        {
            (hub.ClientTimeoutInterval, hub.KeepAliveInterval, hub.HandshakeTimeout) = (ConnectionTimeout.Limit, ConnectionTimeout.KeepAliveInterval, ConnectionTimeout.Limit);
            hub.MaximumReceiveMessageSize = 4096;
        }).AddMessagePackProtocol();

        Store store = cluster?.Store ?? Store.Open(database);
        WebApplication site = builder.Build();
        site.UseRateLimiter();
        MapEndpoints(site, store, options, fingerprint);
        try { await site.StartAsync(); }
        catch (Exception slip)
        {
            store.Dispose();
            if (slip is SocketException) throw new IOException($"port {options.Port} is not available: {slip.Message}", slip);
            throw;
        }
        return new(site, store, fingerprint);
    }

    /// <summary>
    /// Waits until the server is requested to stop, and stops it. This has a time-out, because it would take minutes if Redis or PostgreSQL
    /// doesn't respond.
    /// </summary>
    internal async Task WaitForEnd()
    {
        await Task.Delay(Timeout.Infinite, site.Lifetime.ApplicationStopping).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        await Task.WhenAny(DisposeAsync().AsTask(), Task.Delay(shutdownTimeout));
    }

    internal void Stop() => site.Lifetime.StopApplication();

    /// <summary>Stops the server when all running races have ended. New players are refused meanwhile.</summary>
    internal async Task StopAfterRaces()
    {
        RoomService rooms = site.Services.GetRequiredService<RoomService>();
        rooms.RefuseNewPlayers();
        if (rooms.HasPlayers) Console.WriteLine($"The server accepts no new players for races. It stops after the last race, in {maxRaceDuration.TotalMinutes} minutes at most.");
        for (var time = Stopwatch.StartNew(); rooms.HasPlayers && time.Elapsed < maxRaceDuration;) await Task.Delay(200);
        Stop();
    }

    public async ValueTask DisposeAsync()
    {
        await site.StopAsync();
        await site.DisposeAsync();
        Store.Dispose();
    }

    private static void MapEndpoints(WebApplication site, Store store, Options options, string fingerprint)
    {
        var players = new Players(store);
        var boards = new Boards(store);
        // The limit on new players is high, because hundreds may come from one school at the same time.
        var callers = new Authentication(players, AddressLimits.CreateRequestLimiter(options.MaxConnections, again: 1, TimeSpan.FromSeconds(10)));
        site.Use(HandleStoreErrors);
        site.Use(ReadForm);
        site.Use(async (call, next) =>
        {
            if (!call.Request.Path.StartsWithSegments(Paths.Rooms) || await callers.Authenticate(call, call.Request.Headers[Paths.PlayerHeader])) await next(call);
            else call.Response.StatusCode = StatusCodes.Status401Unauthorized;
        });

        var settings = new RemoteSettings(Path.Combine(options.Data, "settings.txt"));
        new PlayerEndpoints(callers, players, boards).Map(site);
        new GameEndpoints(callers, boards, new(store)).Map(site);
        settings.Map(site);
        new WebPages(boards, settings, new(Path.Combine(options.Data, "feedback.txt")), options, fingerprint).Map(site);

        site.MapConnections(Paths.Rooms, new HttpConnectionDispatcherOptions { Transports = HttpTransportType.WebSockets }, connection =>
            connection.Use(TrafficLimiter.CreateMiddleware(options.MaxBytesPerSecond, ConnectionTimeout.Limit)).UseHub<RoomsHub>());
    }

    // All posts to this server are forms. Anything else is an error of the client, and is refused without an entry in the log.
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

    private static async Task HandleStoreErrors(HttpContext call, RequestDelegate next)
    {
        try { await next(call); }
        catch (StoreBusyException) { call.Response.StatusCode = StatusCodes.Status503ServiceUnavailable; }
        catch (DbException slip)
        {
            call.Response.StatusCode = StatusCodes.Status503ServiceUnavailable;
            LogStoreError(slip.Message);
        }
    }

    // The disk is full, or PostgreSQL is unavailable. Not every failed request is logged, because the log may be on the same disk.
    private static void LogStoreError(string cause)
    {
        if (Environment.TickCount64 < nextErrorAt) return;
        nextErrorAt = Environment.TickCount64 + MillisecondsBetweenErrors;
        Console.Error.WriteLine($"{DateTime.Now:HH:mm:ss} The database of friends and scores is not available, so their requests fail. Races continue. Cause: {cause}");
    }

    // Each IP address has its own limit, so that too many requests of one client don't delay the others.
    private static void SetRequestLimits(RateLimiterOptions limiter, int callsAtOnce)
    {
        limiter.RejectionStatusCode = StatusCodes.Status429TooManyRequests;
        limiter.GlobalLimiter = AddressLimits.CreateRequestLimiter(callsAtOnce, Math.Max(1, callsAtOnce / 40), TimeSpan.FromSeconds(0.1), callsAtOnce / 2);
    }

    // Replaces the host's default lifetime, which would stop the server at once on any signal. ServerLauncher handles the signals instead.
    private sealed class NoSignalHandling : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;
        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
