using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;
using Engine;
using ServerTests;
using Wire;

namespace Racing;

/// <summary>
/// Measures how long it takes until all rooms have a new master, after the masters of many rooms have disappeared at the same time. These masters run
/// in their own process.
/// </summary>
internal static partial class MasterChange
{
    private const int Rooms = 200, Others = 2, Stop = 19;

    internal static void Measure()
    {
        Console.WriteLine($"killed {Lose(static (masters, _) => masters.Kill())}");
        if (!OperatingSystem.IsWindows()) Console.WriteLine($"stopped {Lose(static (masters, _) => { if (Signal(masters.Id, Stop) != 0) throw new IOException("The process of the masters can't be stopped"); })}");
        Console.WriteLine($"cut-off {Lose(static (_, cable) => cable.StopForwarding())}");
    }

    /// <summary>Runs in the process of the masters: creates the rooms and stays until the process is killed.</summary>
    internal static void Keep(string address)
    {
        List<RaceRoomClient> masters = Connected(address, 0, Rooms);
        foreach (RaceRoomClient master in masters) master.CreateRoom(Others + 1, new Dictionary<string, Value> { [RoomPropertyKeys.HeartbeatTime] = 0.0 });
        Waiting.Until("all masters have their rooms", () => masters.TrueForAll(static master => master.IsInRoom));
        Console.WriteLine("ready");
        Waiting.Until("they are killed", static () => false, double.MaxValue);
    }

    private static string Lose(Action<Process, UnreliableProxy> masters)
    {
        using var scratch = new TemporaryFolder();
        using ServerProcess server = ServerProcess.Start(scratch.Path, "--calls", "4000");
        using var cable = new UnreliableProxy(new Uri(server.Address).Port);
        using Process keeper = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [Environment.GetCommandLineArgs()[0], "masters-keep", $"http://127.0.0.1:{cable.Port}"]) { RedirectStandardOutput = true })!;
        try
        {
            keeper.StandardOutput.ReadLine();
            List<RaceRoomClient> others = Connected(server.Address, 1, Rooms * Others);
            foreach (RaceRoomClient other in others) other.JoinRandomRoom(Others + 1);
            Waiting.Until("all rooms are full", () => others.TrueForAll(static other => other.Players.Count == Others + 1));

            var time = Stopwatch.StartNew();
            masters(keeper, cable);
            Waiting.Until("all rooms have the next master", () => others.TrueForAll(static other => other.Master?.Number == 2 && other.Players.Count == Others));
            string seconds = time.Elapsed.TotalSeconds.ToString("f1", CultureInfo.InvariantCulture);
            others.ForEach(static other => other.Disconnect());
            return seconds;
        }
        finally
        {
            keeper.Kill();
        }
    }

    // Each room has its own version, so that the players find the right one.
    private static List<RaceRoomClient> Connected(string address, int first, int count)
    {
        Server.SetCurrent(address, serverId: "", isLocal: true);
        PlayerFiles.FolderPath = Path.Combine(Path.GetTempPath(), "pelloran-racers");
        var all = new List<RaceRoomClient>();
        for (int i = 0; i < count; i++)
        {
            Server.PlayerId = LoadTest.GetFriendCode(first * Rooms + i);
            all.Add(Server.CreateRaceRoomClient());
            all[i].Version = $"{i % Rooms}";
            all[i].Connect();
        }
        Waiting.Until("all are connected", () => all.TrueForAll(static one => one.IsConnected));
        return all;
    }

    [LibraryImport("libc", EntryPoint = "kill")]
    private static partial int Signal(int process, int signal);
}
