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
    private const int MaxRequestBytes = 64 << 10, MaxRoomMessageBytes = 4096;
    private const int MillisecondsBetweenErrors = 10_000;

    // A race takes three minutes, plus the time in which the players wait for others.
    private static readonly TimeSpan maxRaceDuration = TimeSpan.FromMinutes(4);
    private static readonly TimeSpan shutdownTimeout = TimeSpan.FromSeconds(10);
    private static long nextErrorAt;

    private readonly WebApplication site;

    private GameServer(WebApplication site, Store store, string fingerprint)
    {
        this.site = site;
        Store = store;
        Fingerprint = fingerprint;
    }

    internal Store Store { get; }

    /// <summary>The fingerprint of the certificate. Empty if the server accepts connections from this machine only, without encryption.</summary>
    internal string Fingerprint { get; }

    internal int Port => new Uri(site.Services.GetRequiredService<IServer>().Features.GetRequiredFeature<IServerAddressesFeature>().Addresses.First()).Port;

    /// <exception cref="IOException">The port is in use, or the folder isn't writable.</exception>
    internal static async Task<GameServer> Start(Options options, ICluster? cluster = null)
    {
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(options.Data);
        else Directory.CreateDirectory(options.Data, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        string databaseFile = Path.Combine(options.Data, "players.db");
        X509Certificate2? certificate = options.IsLocal ? null : await LoadCertificate(options.Data, databaseFile, cluster);
        string fingerprint = certificate is null ? "" : Wire.Fingerprint.Compute(certificate);

        WebApplicationBuilder builder = WebApplication.CreateEmptyBuilder(new() { ContentRootPath = options.Data });
        ConfigureLogging(builder);
        ConfigureConnections(builder, options, certificate);
        AddServices(builder, options, cluster);

        Store store = cluster?.Store ?? Store.Open(databaseFile);
        WebApplication site = builder.Build();
        site.UseRateLimiter();
        MapEndpoints(site, store, options, fingerprint);
        try { await site.StartAsync(); }
        catch (Exception exception)
        {
            store.Dispose();
            if (exception is SocketException) throw new IOException($"port {options.Port} is not available: {exception.Message}", exception);
            throw;
        }
        return new(site, store, fingerprint);
    }

    /// <summary>
    /// Waits until <see cref="Stop"/> is called, and then shuts the server down. The shutdown has a time-out, because it would take minutes
    /// if Redis or PostgreSQL didn't respond.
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
        if (rooms.HasPlayers)
            Console.WriteLine($"The server accepts no new players for races. It stops after the last race, in {maxRaceDuration.TotalMinutes} minutes at most.");
        var stopwatch = Stopwatch.StartNew();
        while (rooms.HasPlayers && stopwatch.Elapsed < maxRaceDuration) await Task.Delay(200);
        Stop();
    }

    public async ValueTask DisposeAsync()
    {
        await site.StopAsync();
        await site.DisposeAsync();
        Store.Dispose();
    }

    private static async Task<X509Certificate2> LoadCertificate(string folder, string databaseFile, ICluster? cluster)
    {
        byte[] LoadOwnCertificate() => Certificate.LoadOrCreate(Path.Combine(folder, "certificate.pfx"), databaseFile);
        return X509CertificateLoader.LoadPkcs12(cluster is null ? LoadOwnCertificate() : await cluster.GetCertificate(LoadOwnCertificate), null);
    }

    private static void ConfigureLogging(WebApplicationBuilder builder)
    {
        builder.Logging.SetMinimumLevel(LogLevel.Warning).AddSimpleConsole(static consoleOptions =>
        {
            consoleOptions.SingleLine = true;
            consoleOptions.TimestampFormat = "HH:mm:ss ";
        });
        // If the start fails, the caller prints a short message. Without this filter the host would log a whole stack trace first.
        builder.Logging.AddFilter("Microsoft.Extensions.Hosting.Internal.Host", LogLevel.Critical);
    }

    private static void ConfigureConnections(WebApplicationBuilder builder, Options options, X509Certificate2? certificate)
    {
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrelOptions =>
        {
            kestrelOptions.AddServerHeader = false;
            kestrelOptions.Limits.MaxRequestBodySize = MaxRequestBytes;
            if (certificate is null) kestrelOptions.Listen(IPAddress.Loopback, options.Port);
            else kestrelOptions.ListenAnyIP(options.Port, listenOptions =>
            {
                // With HTTP/2 one connection could carry a hundred requests at once, which would bypass the limit on connections.
                listenOptions.Protocols = HttpProtocols.Http1;
                listenOptions.Use(AddressLimits.LimitConnections(options.MaxConnections));
                listenOptions.UseHttps(certificate);
            });
        });
        if (certificate is not null) builder.WebHost.UseKestrelHttpsConfiguration();
    }

    private static void AddServices(WebApplicationBuilder builder, Options options, ICluster? cluster)
    {
        if (!options.IsLocal) builder.Services.AddSingleton<IHostLifetime, NoSignalHandling>();
        builder.Services.AddRouting();
        builder.Services.AddRateLimiter(limiterOptions => SetRequestLimits(limiterOptions, options.MaxRequests));
        builder.Services.AddSingleton(options);
        if (cluster is null) builder.Services.AddSingleton<RoomService, LocalRooms>();
        else cluster.AddServices(builder);
        builder.Services.AddSignalR(static hubOptions =>
        {
            hubOptions.ClientTimeoutInterval = ConnectionTimeout.Limit;
            hubOptions.KeepAliveInterval = ConnectionTimeout.KeepAliveInterval;
            hubOptions.HandshakeTimeout = ConnectionTimeout.Limit;
            hubOptions.MaximumReceiveMessageSize = MaxRoomMessageBytes;
        }).AddMessagePackProtocol();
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
            bool isForRooms = call.Request.Path.StartsWithSegments(Paths.Rooms);
            if (!isForRooms || await callers.Authenticate(call, call.Request.Headers[Paths.PlayerHeader])) await next(call);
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

    // Middleware that refuses posts without a valid form, because all posts to this server are forms. The log gets no entry, because clients
    // could fill the disk with them.
    private static async Task ReadForm(HttpContext call, RequestDelegate next)
    {
        try
        {
            if (HttpMethods.IsPost(call.Request.Method)) await call.Request.ReadFormAsync();
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException or InvalidOperationException or NotSupportedException)
        {
            call.Response.StatusCode = (exception as Microsoft.AspNetCore.Http.BadHttpRequestException)?.StatusCode ?? StatusCodes.Status400BadRequest;
            return;
        }
        await next(call);
    }

    private static async Task HandleStoreErrors(HttpContext call, RequestDelegate next)
    {
        try { await next(call); }
        catch (StoreBusyException) { call.Response.StatusCode = StatusCodes.Status503ServiceUnavailable; }
        catch (DbException exception)
        {
            call.Response.StatusCode = StatusCodes.Status503ServiceUnavailable;
            LogStoreError(exception.Message);
        }
    }

    // Logs that the disk is full or PostgreSQL is unavailable, but not for every failed request, because the log may be on the same disk.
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
