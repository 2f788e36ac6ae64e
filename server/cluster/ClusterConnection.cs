using System.Data.Common;
using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;
using Npgsql;
using Orleans.Configuration;
using StackExchange.Redis;

namespace Serve;

/// <summary>
/// Connects this process to others, so that they form one server. The processes find each other through Redis, Orleans distributes the race rooms
/// among them, and PostgreSQL stores players, friends and scores.
/// </summary>
internal sealed class ClusterConnection : IClusterConnection
{
    // A process that doesn't answer several probes in a row counts as dead, and its rooms are lost. The maximum isn't lower, because a busy machine may
    // not respond for a few seconds.
    private static readonly TimeSpan processProbeTimeout = TimeSpan.FromSeconds(1);
    private const int MaxMissedProcessProbes = 5;

    // Each process also writes heartbeats to Redis, so that a new process can recognize which others are still running.
    private static readonly TimeSpan processHeartbeatInterval = TimeSpan.FromSeconds(4);
    private const int MaxMissedProcessHeartbeats = 3;

    private static readonly TimeSpan grainResponseTimeout = TimeSpan.FromSeconds(8);

    // Each process caches which process a room belongs to. Orleans keeps these entries when the room has ended, and its default limit of a million entries
    // would take 300 MB. Active rooms stay in the cache, because they are checked regularly.
    private const int MaxCachedRoomLocations = 50_000;

    private readonly ConfigurationOptions redisOptions;
    private readonly IPEndPoint ownEndpoint;
    private readonly SharedClock clusterClock;

    private ClusterConnection(ConfigurationOptions redisOptions, IPEndPoint ownEndpoint, SharedClock clusterClock, PlayerDatabase database)
    {
        this.redisOptions = redisOptions;
        this.ownEndpoint = ownEndpoint;
        this.clusterClock = clusterClock;
        Database = database;
    }

    public PlayerDatabase Database { get; }

    /// <summary>Connects to Redis and PostgreSQL.</summary>
    /// <exception cref="IOException">Redis or PostgreSQL is not available.</exception>
    internal static async Task<ClusterConnection> Connect(ServerOptions options)
    {
        if (options.RedisAddress is null)
            throw new IOException("a server of several processes needs the options --cluster REDIS and --database POSTGRES");
        string serviceName = "Redis";
        try
        {
            var redisOptions = ConfigurationOptions.Parse(options.RedisAddress);
            // All processes take their time from Redis, because the clocks of their machines differ. The clock is created immediately after Redis has
            // returned the time, because it would otherwise be late.
            await using ConnectionMultiplexer redisConnection = await ConnectionMultiplexer.ConnectAsync(redisOptions);
            var clusterClock = new SharedClock(await redisConnection.GetServers()[0].TimeAsync());
            var ownEndpoint = new IPEndPoint(GetOwnAddressInNetworkOf(redisOptions.EndPoints[0]), GetFreePort(options.Port > 0 ? options.Port + 1 : 0));
            serviceName = "PostgreSQL";
            var databaseConnection = new NpgsqlConnection(options.PostgresConnectionString);
            await databaseConnection.OpenAsync();
            return new(redisOptions, ownEndpoint, clusterClock, new(databaseConnection));
        }
        // The message of this exception names neither the address nor the reason, and recommends an option that doesn't help.
        catch (RedisConnectionException exception) when (exception.InnerException is null)
        {
            IEnumerable<string> addresses = options.RedisAddress.Split(',').Where(static part => !part.Contains('=')); // without options such as the password
            throw new IOException($"Redis is not available: no connection to {string.Join(", ", addresses)}", exception);
        }
        // An empty or invalid connection string causes an InvalidOperationException or an ArgumentException.
        catch (Exception exception) when (
            exception is RedisException or DbException or SocketException or ArgumentException or InvalidOperationException)
        {
            throw new IOException($"{serviceName} is not available: {exception.Message}", exception);
        }
    }

    public async Task<byte[]> GetSharedCertificate(Func<byte[]> ownCertificateLoader) => Convert.FromBase64String(await Database.RunAsync(transaction =>
    {
        transaction.ExecuteWithoutParameters("create table if not exists Shared (name text primary key, value text not null)");
        if (ReadSharedCertificate() is { } existingCertificate) return existingCertificate;
        transaction.Execute($"insert into Shared (name, value) values ('certificate', {Convert.ToBase64String(ownCertificateLoader())})");
        return ReadSharedCertificate()!;

        string? ReadSharedCertificate() => transaction.SelectFirst($"select value from Shared where name = 'certificate'", static row => row.GetString(0));
    }));

    public void AddRoomServices(WebApplicationBuilder builder)
    {
        builder.UseOrleans(silo =>
        {
            silo.UseRedisClustering(clustering => clustering.ConfigurationOptions = redisOptions);
            // The directory of all rooms is stored in Redis. Otherwise Orleans would distribute it over the processes, and a process that dies would
            // also lose the rooms of others.
            silo.UseRedisGrainDirectoryAsDefault(directory => directory.ConfigurationOptions = redisOptions);
            silo.Configure<ClusterOptions>(static cluster => cluster.ClusterId = cluster.ServiceId = "pelloran");
            silo.Configure<EndpointOptions>(endpointOptions =>
            {
                endpointOptions.AdvertisedIPAddress = ownEndpoint.Address;
                endpointOptions.SiloPort = ownEndpoint.Port;
                endpointOptions.GatewayPort = 0;
            });
            silo.Configure<ClusterMembershipOptions>(static membership =>
            {
                membership.ProbeTimeout = processProbeTimeout;
                membership.NumMissedProbesLimit = MaxMissedProcessProbes;
                // The interval is short, because after a power failure the first process has to wait until all old heartbeats have expired.
                membership.IAmAliveTablePublishTimeout = processHeartbeatInterval;
                membership.NumMissedTableIAmAliveLimit = MaxMissedProcessHeartbeats;
            });
            silo.Configure<GrainDirectoryOptions>(static directory => directory.CacheSize = MaxCachedRoomLocations);
            silo.Configure<SiloMessagingOptions>(static messaging => messaging.ResponseTimeout = grainResponseTimeout);
        });
        // When a process dies, the others would log about a hundred warnings.
        builder.Logging.AddFilter("Orleans", LogLevel.Error).AddFilter("Polly", LogLevel.Critical);
        // While Redis isn't available, these two would log a stack trace for each search for a room. ClusterMembershipCheck reports the cause once.
        builder.Logging.AddFilter("Orleans.GrainDirectory.Redis", LogLevel.None).AddFilter("Orleans.Messaging", LogLevel.None);
        builder.Services.AddKeyedSingleton<TimeProvider>(TimeProviderNames.ActivationManagement, clusterClock);
        builder.Services.AddSingleton<ClosableListenerFactory>()
            .AddSingleton<IConnectionListenerFactory>(static services => services.GetRequiredService<ClosableListenerFactory>());
        builder.Services.AddSingleton(clusterClock).AddSingleton<ClusterRoomService>()
            .AddSingleton<RoomService>(static services => services.GetRequiredService<ClusterRoomService>())
            .AddHostedService(static services => services.GetRequiredService<ClusterRoomService>())
            .AddHostedService<ClusterMembershipCheck>();
    }

    // Returns the address of this machine in the network of the Redis server, which the other processes use too. If this is a loopback
    // address, which other machines can't reach, returns another address of this machine, unless Redis was given as "localhost" or 127.0.0.1.
    private static IPAddress GetOwnAddressInNetworkOf(EndPoint redisEndpoint)
    {
        using var socket = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        socket.Connect(redisEndpoint);
        IPAddress address = ((IPEndPoint)socket.LocalEndPoint!).Address;
        if (!IPAddress.IsLoopback(address) || redisEndpoint is not DnsEndPoint { Host: not "localhost" }) return address;
        return ServerLauncher.GetOwnAddresses().FirstOrDefault(
            static ownAddress => ownAddress.AddressFamily == AddressFamily.InterNetwork && !IPAddress.IsLoopback(ownAddress), address);
    }

    // Returns the given port, or any free port if it is 0. Throws an exception if the given port is in use.
    private static int GetFreePort(int preferredPort)
    {
        using var listener = new TcpListener(IPAddress.Any, preferredPort);
        try { listener.Start(); }
        catch (SocketException exception)
        {
            throw new IOException(
                $"port {preferredPort}, which the processes of the server use among themselves, is not available: {exception.Message}", exception);
        }
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }
}
