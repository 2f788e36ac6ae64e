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
/// Several processes that are one server. Redis tells them of each other, Orleans places the rooms among them, PostgreSQL keeps what players do.
/// </summary>
internal sealed class Cluster : ICluster
{
    // Who doesn't answer for so long is taken for dead, and his rooms are lost. A busy machine may be silent for a while.
    private static readonly TimeSpan probe = TimeSpan.FromSeconds(1);
    private const int MissedProbes = 5;
    private static readonly TimeSpan signOfLife = TimeSpan.FromSeconds(4);
    private const int MissedSigns = 3;

    private static readonly TimeSpan longestAnswer = TimeSpan.FromSeconds(8);

    private readonly ConfigurationOptions redis;
    private readonly IPEndPoint here;
    private readonly RoomClock clock;

    private Cluster(ConfigurationOptions redis, IPEndPoint here, RoomClock clock, Store store) => (this.redis, this.here, this.clock, Store) = (redis, here, clock, store);

    public Store Store { get; }

    /// <exception cref="IOException">Redis or PostgreSQL is out of reach.</exception>
    internal static async Task<Cluster> Begin(Options options)
    {
        if (options.Cluster is null) throw new IOException("several machines need --cluster REDIS --database POSTGRES");
        string asked = "Redis";
        try
        {
            var redis = ConfigurationOptions.Parse(options.Cluster);
            // The clocks of two machines differ; racers who meet need the same one. It goes from the answer on, whatever else takes its time.
            await using ConnectionMultiplexer members = await ConnectionMultiplexer.ConnectAsync(redis);
            var clock = new RoomClock(await members.GetServers()[0].TimeAsync());
            var here = new IPEndPoint(WayTo(redis.EndPoints[0]), FreePort(options.Port > 0 ? options.Port + 1 : 0));
            asked = "PostgreSQL";
            var database = new NpgsqlConnection(options.Database);
            await database.OpenAsync();
            return new(redis, here, clock, new(database));
        }
        catch (Exception slip) when (slip is RedisException or DbException or SocketException or ArgumentException) { throw new IOException($"{asked} can't be had: {slip.Message}", slip); }
    }

    public async Task<byte[]> Certificate(Func<byte[]> own) => Convert.FromBase64String(await Store.Do(work =>
    {
        work.Make("create table if not exists Shared (name text primary key, value text not null)");
        if (Shared() is { } there) return there;
        work.Run($"insert into Shared (name, value) values ('certificate', {Convert.ToBase64String(own())})");
        return Shared()!;

        string? Shared() => work.First($"select value from Shared where name = 'certificate'", static row => row.GetString(0));
    }));

    public void Join(WebApplicationBuilder builder)
    {
        builder.UseOrleans(silo =>
        {
            silo.UseRedisClustering(members => members.ConfigurationOptions = redis);
            // Rooms stay where they are when another process dies; Orleans' own directory would forget some with it.
            silo.UseRedisGrainDirectoryAsDefault(places => places.ConfigurationOptions = redis);
            silo.Configure<ClusterOptions>(static cluster => cluster.ClusterId = cluster.ServiceId = "pelloran");
            silo.Configure<EndpointOptions>(ends => (ends.AdvertisedIPAddress, ends.SiloPort, ends.GatewayPort) = (here.Address, here.Port, 0));
            silo.Configure<ClusterMembershipOptions>(static members =>
            {
                (members.ProbeTimeout, members.NumMissedProbesLimit) = (probe, MissedProbes);
                // After a power cut the first one to start waits until these signs of the former ones are old.
                (members.IAmAliveTablePublishTimeout, members.NumMissedTableIAmAliveLimit) = (signOfLife, MissedSigns);
            });
            silo.Configure<SiloMessagingOptions>(static messages => messages.ResponseTimeout = longestAnswer);
        });
        // When a process dies, the others say so a hundred times.
        builder.Logging.AddFilter("Orleans", LogLevel.Error).AddFilter("Polly", LogLevel.Critical);
        builder.Services.AddKeyedSingleton<TimeProvider>(TimeProviderNames.ActivationManagement, clock);
        builder.Services.AddSingleton<Door>().AddSingleton<IConnectionListenerFactory>(static services => services.GetRequiredService<Door>());
        builder.Services.AddSingleton(clock).AddSingleton<ClusterRooms>()
            .AddSingleton<RoomService>(static services => services.GetRequiredService<ClusterRooms>())
            .AddHostedService(static services => services.GetRequiredService<ClusterRooms>())
            .AddHostedService<Membership>();
    }

    // This machine's address there, for the others reach it by the same net. Where Redis is here too, but has a name that others know,
    // the way there tells nothing.
    private static IPAddress WayTo(EndPoint redis)
    {
        using var way = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        way.Connect(redis);
        IPAddress here = ((IPEndPoint)way.LocalEndPoint!).Address;
        return IPAddress.IsLoopback(here) && redis is DnsEndPoint { Host: not "localhost" }
            ? Launch.OwnAddresses().FirstOrDefault(static own => own.AddressFamily == AddressFamily.InterNetwork && !IPAddress.IsLoopback(own), here) : here;
    }

    private static int FreePort(int wanted)
    {
        using var any = new TcpListener(IPAddress.Any, wanted);
        try { any.Start(); }
        catch (SocketException slip) { throw new IOException($"port {wanted}, by which it would talk to the others, can't be had: {slip.Message}", slip); }
        return ((IPEndPoint)any.LocalEndpoint).Port;
    }
}
