using System.Globalization;
using System.Net;

namespace Serve;

/// <summary>The options on the server's command line.</summary>
internal sealed class Options
{
    internal const string Known = "--port N, --data DIR, --address ADDRESS, --racers N, --calls N, --connections N, --region NAME, --cluster REDIS, --database POSTGRES";

    internal string Data { get; set; } = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "pelloran-server");

    internal int Port { get; set; } = 4711;

    /// <summary>What players are told, where only whoever runs the server knows how they reach it.</summary>
    internal string? Address { get; set; }

    /// <summary>The game has started it for its player: only this machine can reach it, and it ends with the game.</summary>
    internal bool Own { get; set; }

    internal int MostRacers { get; set; } = 8000;

    internal string Region { get; set; } = Environment.MachineName;

    /// <summary>What one racer may send in the long run. A race needs a tenth of it.</summary>
    internal int BytesPerSecond { get; set; } = 8192;

    /// <summary>Requests and new connections that one address has at once; a second brings back a quarter of them.</summary>
    internal int CallsAtOnce { get; set; } = 200;

    /// <summary>Connections that one address has at once. Half as many racers, for a game has two.</summary>
    internal int Connections { get; set; } = 2000;

    /// <summary>Several processes are one server: they know each other by Redis, and keep what players do in PostgreSQL.</summary>
    internal string? Cluster { get; set; }
    internal string? Database { get; set; }

    internal static Options Read(string[] words)
    {
        var options = new Options();
        for (int i = 0; i < words.Length; i++)
        {
            string Next() => ++i < words.Length ? words[i] : throw new ArgumentException($"{words[^1]} needs a value");
            int Number(int most = 1_000_000)
            {
                string option = words[i], value = Next();
                return int.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out int number) && number <= most ? number
                    : throw new ArgumentException($"{option} needs a number up to {most}, not {value}");
            }
            switch (words[i])
            {
                case "--data": options.Data = Path.GetFullPath(Next()); break;
                case "--port": options.Port = Number(IPEndPoint.MaxPort); break;
                case "--address": options.Address = Encrypted(Next()); break;
                case "--racers": options.MostRacers = Number(); break;
                case "--region": options.Region = Next(); break;
                case "--calls": options.CallsAtOnce = Number(); break;
                case "--connections": options.Connections = Number(); break;
                case "--cluster": options.Cluster = Next(); break;
                case "--database": options.Database = Next(); break;
                case "--own": (options.Own, options.Port) = (true, 0); break;
                default: throw new ArgumentException($"unknown option {words[i]}; known are {Known}");
            }
        }
        if (options.Cluster is null != options.Database is null) throw new ArgumentException("--cluster REDIS and --database POSTGRES belong together");
        return options;
    }

    private static string Encrypted(string address) =>
        address.StartsWith("https://", StringComparison.Ordinal) ? address.TrimEnd('/') : throw new ArgumentException($"--address needs one that begins with https://, not {address}");
}
