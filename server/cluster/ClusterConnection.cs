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
using Orleans.Hosting;
using StackExchange.Redis;

namespace Serve;

/// <summary>
/// Connects this process to others, so that they form one server. They find each other through Redis, Orleans distributes the race rooms among
/// them, and PostgreSQL stores players, friends and scores.
/// </summary>
internal sealed class Cluster : ICluster
{
    // The other processes send probes to each process. One that doesn't answer this many in a row counts as dead, and its rooms are lost.
    // The limit isn't lower, because a busy machine may not respond for a few seconds.
    private static readonly TimeSpan probeTimeout = TimeSpan.FromSeconds(1);
    private const int MissedProbes = 5;

    // Each process also writes heartbeats to Redis.
    private static readonly TimeSpan heartbeatInterval = TimeSpan.FromSeconds(4);
    private const int MissedHeartbeats = 3;

    private static readonly TimeSpan responseTimeout = TimeSpan.FromSeconds(8);

    private readonly ConfigurationOptions redis;
    private readonly IPEndPoint endpoint;
    private readonly RoomClock clock;

    private Cluster(ConfigurationOptions redis, IPEndPoint endpoint, RoomClock clock, Store store)
    {
        this.redis = redis;
        this.endpoint = endpoint;
        this.clock = clock;
        Store = store;
    }

    public Store Store { get; }

    /// <summary>Connects to Redis and PostgreSQL.</summary>
    /// <exception cref="IOException">One of them is not available.</exception>
    internal static async Task<Cluster> Connect(Options options)
    {
        if (options.RedisAddress is null)
            throw new IOException("a server of several processes needs the options --cluster REDIS and --database POSTGRES");
        string service = "Redis";
        try
        {
            var redis = ConfigurationOptions.Parse(options.RedisAddress);
            // All processes take their time from Redis, because the clocks of two machines differ and players of one race need the same time.
            // The clock is created immediately after Redis has returned its time. Otherwise it would be late by the duration of the steps between.
            await using ConnectionMultiplexer connection = await ConnectionMultiplexer.ConnectAsync(redis);
            var clock = new RoomClock(await connection.GetServers()[0].TimeAsync());
            var endpoint = new IPEndPoint(GetAddressTowards(redis.EndPoints[0]), FindFreePort(options.Port > 0 ? options.Port + 1 : 0));
            service = "PostgreSQL";
            var database = new NpgsqlConnection(options.PostgresConnection);
            await database.OpenAsync();
            return new(redis, endpoint, clock, new(database));
        }
        catch (Exception exception) when (exception is RedisException or DbException or SocketException or ArgumentException)
        {
            throw new IOException($"{service} is not available: {exception.Message}", exception);
        }
    }

    public async Task<byte[]> GetCertificate(Func<byte[]> own) => Convert.FromBase64String(await Store.RunAsync(work =>
    {
        work.ExecuteText("create table if not exists Shared (name text primary key, value text not null)");
        if (Shared() is { } existing) return existing;
        work.Execute($"insert into Shared (name, value) values ('certificate', {Convert.ToBase64String(own())})");
        return Shared()!;

        string? Shared() => work.SelectFirst($"select value from Shared where name = 'certificate'", static row => row.GetString(0));
    }));

    public void AddServices(WebApplicationBuilder builder)
    {
        builder.UseOrleans(silo =>
        {
            silo.UseRedisClustering(clustering => clustering.ConfigurationOptions = redis);
            // The directory of all rooms is stored in Redis. Orleans' default directory is distributed over the processes, so if one of them dies,
            // rooms of the others would be lost as well.
            silo.UseRedisGrainDirectoryAsDefault(places => places.ConfigurationOptions = redis);
            silo.Configure<ClusterOptions>(static cluster => cluster.ClusterId = cluster.ServiceId = "pelloran");
            silo.Configure<EndpointOptions>(endpoints =>
            {
                endpoints.AdvertisedIPAddress = endpoint.Address;
                endpoints.SiloPort = endpoint.Port;
                endpoints.GatewayPort = 0;
            });
            silo.Configure<ClusterMembershipOptions>(static members =>
            {
                members.ProbeTimeout = probeTimeout;
                members.NumMissedProbesLimit = MissedProbes;
                // After a power failure the first process that starts waits until the heartbeats of the previous processes have expired.
                members.IAmAliveTablePublishTimeout = heartbeatInterval;
                members.NumMissedTableIAmAliveLimit = MissedHeartbeats;
            });
            silo.Configure<SiloMessagingOptions>(static messages => messages.ResponseTimeout = responseTimeout);
        });
        // When a process dies, the others would log about a hundred warnings.
        builder.Logging.AddFilter("Orleans", LogLevel.Error).AddFilter("Polly", LogLevel.Critical);
        builder.Services.AddKeyedSingleton<TimeProvider>(TimeProviderNames.ActivationManagement, clock);
        builder.Services.AddSingleton<ClosableListenerFactory>().AddSingleton<IConnectionListenerFactory>(static services => services.GetRequiredService<ClosableListenerFactory>());
        builder.Services.AddSingleton(clock).AddSingleton<ClusterRooms>()
            .AddSingleton<RoomService>(static services => services.GetRequiredService<ClusterRooms>())
            .AddHostedService(static services => services.GetRequiredService<ClusterRooms>())
            .AddHostedService<MembershipCheck>();
    }

    // Returns the address of this machine in the network of the Redis server, because the other processes use the same network.
    // If Redis runs on this machine, the connection uses the loopback address, which other machines can't reach. Another address of this machine
    // is returned then, unless Redis was given as "localhost".
    private static IPAddress GetAddressTowards(EndPoint redis)
    {
        using var socket = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        socket.Connect(redis);
        IPAddress address = ((IPEndPoint)socket.LocalEndPoint!).Address;
        if (!IPAddress.IsLoopback(address) || redis is not DnsEndPoint { Host: not "localhost" }) return address;
        return ServerLauncher.GetOwnAddresses().FirstOrDefault(static own => own.AddressFamily == AddressFamily.InterNetwork && !IPAddress.IsLoopback(own), address);
    }

    // Returns the given port if it is free, or any free port for 0.
    private static int FindFreePort(int wanted)
    {
        using var listener = new TcpListener(IPAddress.Any, wanted);
        try { listener.Start(); }
        catch (SocketException exception)
        {
            throw new IOException($"port {wanted}, which the processes of the server use among themselves, is not available: {exception.Message}", exception);
        }
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }
}
