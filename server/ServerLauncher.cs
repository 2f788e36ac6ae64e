using System.Data.Common;
using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Runtime.InteropServices;

namespace Serve;

/// <summary>Runs the server process: reads its options, starts it, and waits until it ends.</summary>
internal static class ServerLauncher
{
    /// <param name="inCluster">Whether this program can form one server with other processes.</param>
    /// <returns>The exit code of the process.</returns>
    internal static async Task<int> Run(string[] arguments, Func<Options, Task<GameServer>> start, bool inCluster = false)
    {
        if (arguments is ["--help" or "-h"])
        {
            Console.WriteLine(Options.Help);
            if (inCluster) Console.WriteLine(Options.ClusterHelp);
            return 0;
        }
        Options options;
        try { options = Options.Read(arguments, inCluster); }
        catch (ArgumentException exception)
        {
            Console.Error.WriteLine(exception.Message);
            return 2;
        }

        try
        {
            GameServer site = await start(options);
            if (options.IsLocal)
            {
                Console.WriteLine($"http://127.0.0.1:{site.Port}");
                _ = Task.Run(() => StopWhenGameEnds(site));
            }
            else if (options.PublicAddress is { } address) PrintAddresses([address], options.Data);
            else PrintAddresses([.. GetPublicHosts(GetOwnAddresses()).Select(host => $"https://{site.Fingerprint}@{host}:{site.Port}")], options.Data);
            // Ctrl+C stops the server at once. SIGTERM, which service managers send, lets running races finish first.
            using PosixSignalRegistration? interrupt = options.IsLocal ? null : RegisterSignal(PosixSignal.SIGINT, site.Stop);
            using PosixSignalRegistration? terminate = options.IsLocal ? null : RegisterSignal(PosixSignal.SIGTERM, () => _ = site.StopAfterRaces());
            await site.WaitForEnd();
            return 0;
        }
        // For example because the port is in use, the folder is read-only or the disk is full.
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or DbException)
        {
            Console.Error.WriteLine($"The server can't start: {exception.Message}");
            return 1;
        }
    }

    private static PosixSignalRegistration RegisterSignal(PosixSignal signal, Action end) => PosixSignalRegistration.Create(signal, context =>
    {
        context.Cancel = true;
        end();
    });

    // The game has started this process and keeps its standard input open. When the game ends in any way, the input ends too.
    private static void StopWhenGameEnds(GameServer site)
    {
        while (Console.In.Read() >= 0) { }
        site.Stop();
    }

    private static void PrintAddresses(string[] addresses, string folder)
    {
        Console.WriteLine("The server is running. Players connect with one of these commands (on Windows with .\\play.cmd instead of ./play):");
        foreach (string address in addresses) Console.WriteLine($"  ./play --server {address}");
        if (addresses[0].Contains('@'))
            Console.WriteLine("Browsers warn about its pages, because the certificate is self-signed. Choose Advanced and continue.");
        Console.WriteLine($"Its data on this machine is in {folder}. Stop the server before you copy that folder.");
        Console.WriteLine("Press Ctrl+C to stop it.");
    }

    /// <summary>Returns all IP addresses of this machine.</summary>
    internal static IEnumerable<IPAddress> GetOwnAddresses() =>
        NetworkInterface.GetAllNetworkInterfaces()
            .Where(static net => net.OperationalStatus == OperationalStatus.Up)
            .SelectMany(static net => net.GetIPProperties().UnicastAddresses)
            .Select(static address => address.Address);

    /// <summary>
    /// Returns the host names under which other machines reach a machine with these addresses. "localhost" is only returned if there are none,
    /// because a player who connects to it would send invitations that work on this machine only.
    /// </summary>
    internal static IEnumerable<string> GetPublicHosts(IEnumerable<IPAddress> addresses) =>
        addresses.Where(static address => !IPAddress.IsLoopback(address) && !address.IsIPv6LinkLocal)
            .OrderBy(static address => address.AddressFamily)
            .Select(static address => address.AddressFamily == AddressFamily.InterNetworkV6 ? $"[{address}]" : address.ToString())
            .DefaultIfEmpty("localhost");
}
