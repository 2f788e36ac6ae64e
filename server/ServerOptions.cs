using System.Globalization;
using System.Net;

namespace Serve;

/// <summary>The options on the server's command line.</summary>
internal sealed class ServerOptions
{
    internal const string HelpText = """
        Starts a server for friends, leaderboards and races.
          --port N              the port on which it listens (4711)
          --data DIR            the folder for its files
          --address ADDRESS     the https address for the players, if they use a domain name or a proxy
          --racers N            how many players may race at the same time (8000)
          --connections N       how many connections one IP address may have (2000)
          --calls N             how many requests one IP address may send at once (600)
          --region NAME         a name for this server, which games report in their statistics (the name of the machine)
        """;

    /// <summary>Describes the options that only the cluster program has.</summary>
    internal const string ClusterHelpText = """
        Several processes form one server if each of them is started with both of these options:
          --cluster REDIS       the Redis by which they find each other
          --database POSTGRES   the PostgreSQL database that they share
        """;

    internal string DataFolder { get; set; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "pelloran-server");

    internal int Port { get; set; } = 4711;

    /// <summary>The address that players receive. Needed for a domain name or a proxy, because the server can't find out their addresses.</summary>
    internal string? PublicAddress { get; set; }

    /// <summary>
    /// Whether the game has started this server for its player. It then accepts connections from this machine only, and ends with the game.
    /// </summary>
    internal bool IsForLocalPlayer { get; set; }

    internal int MaxRacingPlayers { get; set; } = 8000;

    internal string Region { get; set; } = Environment.MachineName;

    /// <summary>How many bytes each player in a room may send per second, on average. A race needs a tenth of them.</summary>
    internal int MaxBytesPerSecondPerPlayer { get; set; } = 8192;

    /// <summary>
    /// The number of requests, including new connections to race rooms, that one IP address may send at once. Afterwards it may send a quarter of this
    /// number per second. Each game sends 14 requests when it starts for the first time, and the games of several classes may start at the same moment.
    /// </summary>
    internal int MaxRequestsPerAddress { get; set; } = 600;

    /// <summary>The maximum number of connections of one IP address. Each game needs two.</summary>
    internal int MaxConnectionsPerAddress { get; set; } = 2000;

    /// <summary>The address of the Redis server that connects the processes of a cluster, or null if there is only one process.</summary>
    internal string? RedisAddress { get; set; }

    /// <summary>The connection string of the PostgreSQL database that all processes of a cluster share.</summary>
    internal string? PostgresConnectionString { get; set; }

    /// <param name="supportsCluster">Whether this program can form one server with other processes.</param>
    internal static ServerOptions Parse(string[] arguments, bool supportsCluster = false)
    {
        var options = new ServerOptions();
        for (int i = 0; i < arguments.Length; i++)
        {
            // Another option isn't a value. Otherwise `--data --port 80` would create a folder "--port".
            string ReadValue() => i + 1 < arguments.Length && !arguments[i + 1].StartsWith("--", StringComparison.Ordinal)
                ? arguments[++i] : throw new ArgumentException($"{arguments[i]} needs a value");
            int ReadNumber(int minNumber, int maxNumber = 1_000_000)
            {
                string option = arguments[i], text = ReadValue();
                return int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int number) && number >= minNumber && number <= maxNumber
                    ? number : throw new ArgumentException($"{option} needs a number from {minNumber} to {maxNumber}, not {text}");
            }
            switch (arguments[i])
            {
                case "--data":
                    string folder = ReadValue();
                    options.DataFolder = folder.Length > 0 ? Path.GetFullPath(folder) : throw new ArgumentException("--data needs the name of a folder");
                    break;
                case "--port": options.Port = ReadNumber(0, IPEndPoint.MaxPort); break;
                case "--address": options.PublicAddress = ParseHttpsAddress(ReadValue()); break;
                case "--racers": options.MaxRacingPlayers = ReadNumber(0); break;
                case "--region": options.Region = ReadValue(); break;
                case "--calls": options.MaxRequestsPerAddress = ReadNumber(1); break;
                case "--connections": options.MaxConnectionsPerAddress = ReadNumber(1); break;
                case "--cluster" when supportsCluster: options.RedisAddress = ReadValue(); break;
                case "--database" when supportsCluster: options.PostgresConnectionString = ReadValue(); break;
                case "--own":
                    options.IsForLocalPlayer = true;
                    options.Port = 0;
                    break;
                default: throw new ArgumentException($"Unknown option {arguments[i]}. --help lists the options.");
            }
        }
        if (options.RedisAddress is null != options.PostgresConnectionString is null)
            throw new ArgumentException("--cluster and --database can only be used together");
        return options;
    }

    private static string ParseHttpsAddress(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) && uri.Scheme == Uri.UriSchemeHttps ? address.TrimEnd('/')
            : throw new ArgumentException($"--address needs an address such as https://play.example.org, not {address}");
}
