using System.Data.Common;
using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using Wire;

namespace Serve;

/// <summary>Runs the server process: reads its options, starts it, and waits until it ends.</summary>
internal static class ServerLauncher
{
    /// <param name="supportsCluster">Whether this program can form one server with other processes.</param>
    /// <returns>The exit code of the process.</returns>
    internal static async Task<int> RunServer(string[] arguments, Func<ServerOptions, Task<GameServer>> serverFactory, bool supportsCluster = false)
    {
        OpenSsl.AllowVersion4();
        if (arguments.Any(static argument => argument is "--help" or "-h"))
        {
            Console.WriteLine(ServerOptions.HelpText);
            if (supportsCluster) Console.WriteLine(ServerOptions.ClusterHelpText);
            return 0;
        }
        ServerOptions options;
        try { options = ServerOptions.Parse(arguments, supportsCluster); }
        catch (ArgumentException exception)
        {
            Console.Error.WriteLine(exception.Message);
            return 2;
        }

        try
        {
            GameServer server = await serverFactory(options);
            if (options.IsForLocalPlayer)
            {
                Console.WriteLine($"http://127.0.0.1:{server.Port}");
                _ = Task.Run(() => StopWhenGameEnds(server));
            }
            else if (options.PublicAddress is { } publicAddress)
            {
                PrintConnectionInstructions([publicAddress], options.DataFolder);
                string fingerprint = new Uri(publicAddress).UserInfo;
                if (fingerprint.Length > 0 && !fingerprint.Equals(server.CertificateFingerprint, StringComparison.OrdinalIgnoreCase))
                    Console.Error.WriteLine($"Players can't connect with this address: replace {fingerprint} in --address with {server.CertificateFingerprint}.");
            }
            else
            {
                IEnumerable<string> hostNames = GetPublicHostNames(GetOwnAddresses());
                PrintConnectionInstructions(
                    [.. hostNames.Select(hostName => $"https://{server.CertificateFingerprint}@{hostName}:{server.Port}")], options.DataFolder);
            }
            // Ctrl+C stops the server at once. SIGTERM, which service managers send, lets running races finish first.
            using PosixSignalRegistration? interruptHandler = options.IsForLocalPlayer ? null : RegisterSignalHandler(PosixSignal.SIGINT, server.Stop);
            using PosixSignalRegistration? terminateHandler =
                options.IsForLocalPlayer ? null : RegisterSignalHandler(PosixSignal.SIGTERM, () => _ = server.StopAfterRaces());
            await server.RunUntilStopped();
            return 0;
        }
        // These exceptions occur, for example, if the port is in use, the folder is read-only or the disk is full.
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or DbException)
        {
            Console.Error.WriteLine($"The server can't start: {exception.Message}");
            return 1;
        }
        catch (TypeInitializationException exception) when (exception.GetBaseException() is DllNotFoundException)
        {
            Console.Error.WriteLine("The server can't load its database library. On Linux, this library needs at least Debian 12, Ubuntu 22.04 or RHEL 9.");
            return 1;
        }
    }

    private static PosixSignalRegistration RegisterSignalHandler(PosixSignal signal, Action stopAction)
    {
        return PosixSignalRegistration.Create(signal, signalContext =>
        {
            signalContext.Cancel = true; // otherwise the system would end the process at once
            stopAction();
        });
    }

    // The game keeps the standard input of this process open. When the game ends in any way, the input ends too.
    private static void StopWhenGameEnds(GameServer server)
    {
        while (Console.In.Read() >= 0) { }
        server.Stop();
    }

    private static void PrintConnectionInstructions(string[] addresses, string dataFolder)
    {
        Console.WriteLine("The server is running. All players, also on this machine, start the game with one of these commands (on Windows .\\play.cmd instead of ./play):");
        // The shell of macOS takes the brackets of an IPv6 address without quotation marks for a pattern, and refuses the command.
        foreach (string address in addresses) Console.WriteLine($"  ./play --server {(address.Contains('[') ? $"\"{address}\"" : address)}");
        string page = new Uri(addresses[0]).GetComponents(UriComponents.HttpRequestUrl, UriFormat.UriEscaped); // without the fingerprint
        Console.WriteLine($"They can copy the command from this page: {page}");
        if (addresses[0].Contains('@'))
            Console.WriteLine("Browsers warn about the page, because the server's certificate is self-signed. Choose Advanced and continue.");
        Console.WriteLine($"The server's data on this machine is in {dataFolder}. Stop the server before you copy that folder.");
        Console.WriteLine($"The server was started on {DateTime.Now:yyyy-MM-dd HH:mm:ss} ({ProgramDescription.Create()}).");
        Console.WriteLine("Press Ctrl+C to stop the server.");
    }

    /// <summary>
    /// Returns the addresses of this machine. Those in networks with a gateway, such as the home network, come first, because other machines usually
    /// can't reach the networks of virtual machines and containers.
    /// </summary>
    internal static IEnumerable<IPAddress> GetOwnAddresses() =>
        NetworkInterface.GetAllNetworkInterfaces()
            .Where(static net => net.OperationalStatus == OperationalStatus.Up)
            .Select(static net => net.GetIPProperties())
            .OrderByDescending(static properties => properties.GatewayAddresses.Count > 0)
            .SelectMany(static properties => properties.UnicastAddresses)
            .Select(static address => address.Address);

    /// <summary>
    /// Returns the host names under which other machines can reach these addresses, or "localhost" if there are none. Leaves out IPv6 addresses if the
    /// machine also has an IPv4 address, because many systems replace their IPv6 addresses after some days.
    /// </summary>
    internal static IEnumerable<string> GetPublicHostNames(IEnumerable<IPAddress> addresses) =>
        addresses.Where(static address => !IPAddress.IsLoopback(address) && !address.IsIPv6LinkLocal)
            .GroupBy(static address => address.AddressFamily).MinBy(static family => family.Key)?
            .Select(static address => address.AddressFamily == AddressFamily.InterNetworkV6 ? $"[{address}]" : address.ToString())
            ?? ["localhost"];
}
