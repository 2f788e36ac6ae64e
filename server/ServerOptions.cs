using System.Globalization;
using System.Net;

namespace Serve;

/// <summary>The options on the server's command line.</summary>
internal sealed class Options
{
    internal const string Help = """
        Starts a server for friends, leaderboards and races.
          --port N              the port on which it listens (4711)
          --data DIR            the folder for its files
          --address ADDRESS     the address that players receive, if the server is behind a proxy
          --racers N            how many players may race at the same time (8000)
          --connections N       how many connections one IP address may have (2000)
          --calls N             how many requests one IP address may send at once (200)
          --region NAME         a name for this server, which games report in their statistics (the name of the machine)
        """;

    /// <summary>Describes the options that only the program for several processes has.</summary>
    internal const string ClusterHelp = """
        Several processes form one server if each of them is started with both of these options:
          --cluster REDIS       the Redis by which they find each other
          --database POSTGRES   the PostgreSQL database that they share
        """;

    internal string Data { get; set; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "pelloran-server");

    internal int Port { get; set; } = 4711;

    /// <summary>The address that players receive. Needed behind a proxy, because the server can't find out the address of the proxy.</summary>
    internal string? PublicAddress { get; set; }

    /// <summary>
    /// Whether the game has started this server for its player. It then accepts connections from this machine only, and ends with the game.
    /// </summary>
    internal bool IsLocal { get; set; }

    internal int MaxPlayers { get; set; } = 8000;

    internal string Region { get; set; } = Environment.MachineName;

    /// <summary>How many bytes each player in a room may send per second, on average. A race needs a tenth of it.</summary>
    internal int MaxBytesPerSecond { get; set; } = 8192;

    /// <summary>
    /// The number of requests, including new connections to race rooms, that one IP address may send at once. It may send a quarter of this
    /// number again after each second.
    /// </summary>
    internal int MaxRequests { get; set; } = 200;

    /// <summary>The maximum number of connections of one IP address. Each game needs two.</summary>
    internal int MaxConnections { get; set; } = 2000;

    /// <summary>The address of the Redis by which several processes of one server find each other, or null if there is only one process.</summary>
    internal string? RedisAddress { get; set; }

    /// <summary>The connection string of the PostgreSQL database that these processes share.</summary>
    internal string? PostgresConnection { get; set; }

    /// <param name="inCluster">Whether this program can form one server with other processes.</param>
    internal static Options Read(string[] arguments, bool inCluster = false)
    {
        var options = new Options();
        for (int i = 0; i < arguments.Length; i++)
        {
            string Next() => ++i < arguments.Length ? arguments[i] : throw new ArgumentException($"{arguments[^1]} needs a value");
            int Number(int max = 1_000_000)
            {
                string option = arguments[i], value = Next();
                return int.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out int number) && number <= max ? number
                    : throw new ArgumentException($"{option} needs a number up to {max}, not {value}");
            }
            switch (arguments[i])
            {
                case "--data": options.Data = Path.GetFullPath(Next()); break;
                case "--port": options.Port = Number(IPEndPoint.MaxPort); break;
                case "--address": options.PublicAddress = RequireHttps(Next()); break;
                case "--racers": options.MaxPlayers = Number(); break;
                case "--region": options.Region = Next(); break;
                case "--calls": options.MaxRequests = Number(); break;
                case "--connections": options.MaxConnections = Number(); break;
                case "--cluster" when inCluster: options.RedisAddress = Next(); break;
                case "--database" when inCluster: options.PostgresConnection = Next(); break;
                case "--own":
                    options.IsLocal = true;
                    options.Port = 0;
                    break;
                default: throw new ArgumentException($"Unknown option {arguments[i]}. --help lists the options.");
            }
        }
        if (options.RedisAddress is null != options.PostgresConnection is null)
            throw new ArgumentException("--cluster and --database can only be used together");
        return options;
    }

    private static string RequireHttps(string address) =>
        address.StartsWith("https://", StringComparison.Ordinal) ? address.TrimEnd('/')
            : throw new ArgumentException($"--address needs an address that begins with https://, not {address}");
}
