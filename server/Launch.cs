using System.Data.Common;
using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Runtime.InteropServices;

namespace Serve;

/// <summary>A server's process, from its command line to its end.</summary>
internal static class Launch
{
    internal static async Task<int> Run(string[] words, Func<Options, Task<Site>> start)
    {
        if (words is ["--help" or "-h"])
        {
            Console.WriteLine($"It takes {Options.Known}.");
            return 0;
        }
        Options options;
        try { options = Options.Read(words); }
        catch (ArgumentException slip)
        {
            Console.Error.WriteLine(slip.Message);
            return 2;
        }

        try
        {
            Site site = await start(options);
            if (options.Own)
            {
                Console.WriteLine($"http://127.0.0.1:{site.Port}");
                _ = Task.Run(() => EndWithTheGame(site));
            }
            else Greet(options.Address is { } address ? [address] : [.. Hosts(OwnAddresses()).Select(host => $"https://{site.Fingerprint}@{host}:{site.Port}")], options.Data);
            // Ctrl+C ends it at once. SIGTERM, as service managers send it, lets running races finish.
            using PosixSignalRegistration? atOnce = options.Own ? null : Hear(PosixSignal.SIGINT, site.End);
            using PosixSignalRegistration? inGoodOrder = options.Own ? null : Hear(PosixSignal.SIGTERM, () => _ = site.EndAfterRaces());
            await site.Ended();
            return 0;
        }
        // The port is taken; the folder is read-only; the disk is full.
        catch (Exception slip) when (slip is IOException or UnauthorizedAccessException or DbException)
        {
            Console.Error.WriteLine($"The server can't start: {slip.Message}");
            return 1;
        }
    }

    private static PosixSignalRegistration Hear(PosixSignal signal, Action end) => PosixSignalRegistration.Create(signal, heard =>
    {
        heard.Cancel = true;
        end();
    });

    // The game holds the other end of the standard input. However the game ends, the input ends too.
    private static void EndWithTheGame(Site site)
    {
        while (Console.In.Read() >= 0) { }
        site.End();
    }

    private static void Greet(string[] addresses, string folder)
    {
        Console.WriteLine("The server is ready. Friends play here with one of these, on Windows with .\\play.cmd in place of ./play:");
        foreach (string address in addresses) Console.WriteLine($"  ./play --server {address}");
        if (addresses[0].Contains('@')) Console.WriteLine("Browsers warn of its pages, for it vouches for itself: Advanced, then go on.");
        Console.WriteLine($"What it keeps on this machine is in {folder}. End it before you copy that.");
        Console.WriteLine("Ctrl+C ends it.");
    }

    /// <summary>Of this machine.</summary>
    internal static IEnumerable<IPAddress> OwnAddresses() =>
        NetworkInterface.GetAllNetworkInterfaces()
            .Where(static net => net.OperationalStatus == OperationalStatus.Up)
            .SelectMany(static net => net.GetIPProperties().UnicastAddresses)
            .Select(static address => address.Address);

    /// <summary>
    /// How others reach a machine with these addresses. Who plays at "localhost" would pass on invitations that lead nowhere,
    /// so it is told only where nobody else can come.
    /// </summary>
    internal static IEnumerable<string> Hosts(IEnumerable<IPAddress> addresses) =>
        addresses.Where(static address => !IPAddress.IsLoopback(address) && !address.IsIPv6LinkLocal)
            .OrderBy(static address => address.AddressFamily)
            .Select(static address => address.AddressFamily == AddressFamily.InterNetworkV6 ? $"[{address}]" : address.ToString())
            .DefaultIfEmpty("localhost");
}
