using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography.X509Certificates;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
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

    // A race takes three minutes, plus the time in which the players wait for others.
    private static readonly TimeSpan maxRaceDuration = TimeSpan.FromMinutes(4);
    private static readonly TimeSpan shutdownTimeout = TimeSpan.FromSeconds(10);

    private readonly WebApplication application;

    private GameServer(WebApplication application, PlayerDatabase database, string certificateFingerprint)
    {
        this.application = application;
        Database = database;
        CertificateFingerprint = certificateFingerprint;
    }

    internal PlayerDatabase Database { get; }

    /// <summary>The fingerprint of the certificate. Empty if the server accepts connections from this machine only, without encryption.</summary>
    internal string CertificateFingerprint { get; }

    internal int Port
    {
        get
        {
            var addresses = application.Services.GetRequiredService<IServer>().Features.GetRequiredFeature<IServerAddressesFeature>();
            return new Uri(addresses.Addresses.First()).Port;
        }
    }

    /// <exception cref="IOException">The port is in use, or the folder isn't writable.</exception>
    internal static async Task<GameServer> Start(ServerOptions options, IClusterConnection? cluster = null)
    {
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(options.DataFolder);
        else Directory.CreateDirectory(options.DataFolder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        string databaseFile = Path.Combine(options.DataFolder, "players.db");
        X509Certificate2? certificate = options.IsForLocalPlayer ? null : await LoadCertificate(options.DataFolder, databaseFile, cluster);
        string fingerprint = certificate is null ? "" : Wire.Fingerprint.Compute(certificate);

        WebApplicationBuilder builder = WebApplication.CreateEmptyBuilder(new() { ContentRootPath = options.DataFolder });
        ConfigureLogging(builder);
        ConfigureConnections(builder, options, certificate);
        AddServices(builder, options, cluster);

        PlayerDatabase database = cluster?.Database ?? PlayerDatabase.Open(databaseFile);
        WebApplication application = builder.Build();
        application.UseRateLimiter();
        MapEndpoints(application, database, options, fingerprint);
        try { await application.StartAsync(); }
        catch (Exception exception)
        {
            database.Dispose();
            // If the port is in use, Kestrel throws an exception that contains an AddressInUseException. For other reasons, such as a missing permission, it
            // throws a SocketException.
            if (exception is SocketException || exception.InnerException is AddressInUseException)
                throw new IOException(
                    $"port {options.Port} is not available ({exception.GetBaseException().Message}). Choose another one with --port", exception);
            throw;
        }
        return new(application, database, fingerprint);
    }

    /// <summary>
    /// Waits until <see cref="Stop"/> is called, and then shuts the server down. The shutdown has a time-out, because Redis or PostgreSQL may not
    /// respond.
    /// </summary>
    internal async Task RunUntilStopped()
    {
        await Task.Delay(Timeout.Infinite, application.Lifetime.ApplicationStopping).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        await Task.WhenAny(DisposeAsync().AsTask(), Task.Delay(shutdownTimeout));
    }

    internal void Stop() => application.Lifetime.StopApplication();

    /// <summary>Stops the server when all running races have ended. Until then, new players are refused.</summary>
    internal async Task StopAfterRaces()
    {
        RoomService roomService = application.Services.GetRequiredService<RoomService>();
        roomService.RefuseNewPlayers();
        try
        {
            if (roomService.HasPlayers)
                Console.WriteLine($"The server accepts no new players for races. It stops after the last race, in {maxRaceDuration.TotalMinutes} minutes at most.");
        }
        catch (IOException) { /* the log is on a full disk. The server has to stop nevertheless */ }
        var stopwatch = Stopwatch.StartNew();
        while (roomService.HasPlayers && stopwatch.Elapsed < maxRaceDuration) await Task.Delay(200);
        Stop();
    }

    public async ValueTask DisposeAsync()
    {
        await application.StopAsync();
        await application.DisposeAsync();
        Database.Dispose();
    }

    private static async Task<X509Certificate2> LoadCertificate(string dataFolder, string databaseFile, IClusterConnection? cluster)
    {
        byte[] LoadOwnCertificate() => ServerCertificate.LoadOrCreate(Path.Combine(dataFolder, "certificate.pfx"), databaseFile);
        return X509CertificateLoader.LoadPkcs12(cluster is null ? LoadOwnCertificate() : await cluster.GetSharedCertificate(LoadOwnCertificate), null);
    }

    private static void ConfigureLogging(WebApplicationBuilder builder)
    {
        builder.Logging.SetMinimumLevel(LogLevel.Warning).AddSimpleConsole(static consoleOptions =>
        {
            consoleOptions.SingleLine = true;
            consoleOptions.TimestampFormat = "yyyy-MM-dd HH:mm:ss ";
        });
        // If the start fails, the caller prints a short message. Without this filter the host would log a whole stack trace first.
        builder.Logging.AddFilter("Microsoft.Extensions.Hosting.Internal.Host", LogLevel.Critical);
    }

    private static void ConfigureConnections(WebApplicationBuilder builder, ServerOptions options, X509Certificate2? certificate)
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
                listenOptions.Use(AddressLimits.CreateConnectionLimiter(options.MaxConnectionsPerAddress));
                listenOptions.UseHttps(certificate);
            });
        });
        if (certificate is not null) builder.WebHost.UseKestrelHttpsConfiguration();
    }

    private static void AddServices(WebApplicationBuilder builder, ServerOptions options, IClusterConnection? cluster)
    {
        if (!options.IsForLocalPlayer) builder.Services.AddSingleton<IHostLifetime, NoSignalHandling>();
        builder.Services.AddRouting();
        builder.Services.AddRateLimiter(limiterOptions => SetRequestLimits(limiterOptions, options.MaxRequestsPerAddress));
        builder.Services.AddSingleton(options);
        if (cluster is null) builder.Services.AddSingleton<RoomService, SingleProcessRoomService>();
        else cluster.AddRoomServices(builder);
        builder.Services.AddSignalR(static hubOptions =>
        {
            hubOptions.ClientTimeoutInterval = ConnectionTimeout.MaxSilence;
            hubOptions.KeepAliveInterval = ConnectionTimeout.KeepAliveInterval;
            hubOptions.HandshakeTimeout = ConnectionTimeout.MaxSilence;
            hubOptions.MaximumReceiveMessageSize = MaxRoomMessageBytes;
        }).AddMessagePackProtocol();
    }

    private static void MapEndpoints(WebApplication application, PlayerDatabase database, ServerOptions options, string certificateFingerprint)
    {
        var players = new PlayerAccounts(database);
        var leaderboards = new Leaderboards(database);
        // The limit on new players is high, because hundreds may come from one school at the same time.
        var newPlayerLimiter = AddressLimits.CreateRequestLimiter(options.MaxConnectionsPerAddress, refillCount: 1, TimeSpan.FromSeconds(10));
        var authentication = new Authentication(players, newPlayerLimiter);
        application.Use(new StorageErrorHandler().HandleErrors);
        application.Use(RefuseInvalidForms);
        application.Use(async (context, next) =>
        {
            bool isForRooms = context.Request.Path.StartsWithSegments(ServerPaths.RaceRooms);
            if (!isForRooms || await authentication.TryAuthenticate(context, context.Request.Headers[ServerPaths.PlayerIdHeader])) await next(context);
        });

        var remoteSettings = new RemoteSettings(Path.Combine(options.DataFolder, "settings.txt"));
        new PlayerEndpoints(authentication, players, leaderboards).MapEndpoints(application);
        new LeaderboardEndpoints(authentication, leaderboards, new(database)).MapEndpoints(application);
        remoteSettings.MapEndpoints(application);
        var feedback = new FeedbackFile(Path.Combine(options.DataFolder, "feedback.txt"));
        new WebPages(leaderboards, remoteSettings, feedback, options, certificateFingerprint).MapEndpoints(application);

        application.MapConnections(ServerPaths.RaceRooms, new HttpConnectionDispatcherOptions { Transports = HttpTransportType.WebSockets }, connection =>
            connection.Use(TrafficLimiter.CreateMiddleware(options.MaxBytesPerSecondPerPlayer, ConnectionTimeout.MaxSilence)).UseHub<RoomsHub>());
    }

    // Middleware that refuses posts without a valid form. Refused posts aren't logged, because clients could fill the disk with log entries.
    private static async Task RefuseInvalidForms(HttpContext context, RequestDelegate next)
    {
        try
        {
            if (HttpMethods.IsPost(context.Request.Method)) await context.Request.ReadFormAsync();
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException or InvalidOperationException or NotSupportedException)
        {
            context.Response.StatusCode = (exception as Microsoft.AspNetCore.Http.BadHttpRequestException)?.StatusCode ?? StatusCodes.Status400BadRequest;
            return;
        }
        await next(context);
    }

    // Each IP address has its own limit, so that too many requests of one client don't delay the others.
    private static void SetRequestLimits(RateLimiterOptions limiterOptions, int maxRequestsPerAddress)
    {
        limiterOptions.RejectionStatusCode = StatusCodes.Status429TooManyRequests;
        limiterOptions.GlobalLimiter = AddressLimits.CreateRequestLimiter(
            maxRequestsPerAddress, refillCount: Math.Max(1, maxRequestsPerAddress / 40), TimeSpan.FromSeconds(0.1),
            maxQueuedRequests: maxRequestsPerAddress / 2);
    }

    // Replaces the host's default lifetime, which would stop the server at once on any signal. ServerLauncher handles the signals instead.
    private sealed class NoSignalHandling : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;
        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
