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
    private const int RoomCount = 200, OtherPlayersPerRoom = 2, StopSignal = 19;

    /// <summary>Prints the seconds for masters that are killed, that stop responding, and that lose their connection.</summary>
    internal static void Measure()
    {
        Console.WriteLine($"killed {MeasureMasterLoss(static (masterProcess, _) => masterProcess.Kill())}");
        if (!OperatingSystem.IsWindows()) Console.WriteLine($"stopped {MeasureMasterLoss(static (masterProcess, _) => StopProcess(masterProcess))}");
        Console.WriteLine($"cut-off {MeasureMasterLoss(static (_, proxy) => proxy.StopForwarding())}");
    }

    private static void StopProcess(Process process)
    {
        if (SendSignal(process.Id, StopSignal) != 0) throw new IOException("The process of the masters can't be stopped");
    }

    /// <summary>Runs in the process of the masters: creates the rooms and stays until the process is killed.</summary>
    internal static void KeepMasters(string address)
    {
        List<RaceRoomClient> masters = ConnectClients(address, 0, RoomCount);
        foreach (RaceRoomClient master in masters)
            master.CreateRoom(OtherPlayersPerRoom + 1, new Dictionary<string, Value> { [RoomPropertyKeys.MasterHeartbeatTime] = 0.0 });
        Waiting.WaitUntil("all masters have their rooms", () => masters.TrueForAll(static master => master.IsInRoom));
        Console.WriteLine("ready");
        Waiting.WaitUntil("they are killed", static () => false, double.MaxValue);
    }

    private static string MeasureMasterLoss(Action<Process, UnreliableProxy> stopMasters)
    {
        using var folder = new TemporaryFolder();
        using ServerProcess server = ServerProcess.Start(folder.Path, "--calls", "4000");
        using var proxy = new UnreliableProxy(new Uri(server.Address).Port);
        using Process masterProcess = ChildProcess.StartCommand("masters-keep", $"http://127.0.0.1:{proxy.Port}");
        try
        {
            masterProcess.StandardOutput.ReadLine();
            List<RaceRoomClient> others = ConnectClients(server.Address, 1, RoomCount * OtherPlayersPerRoom);
            foreach (RaceRoomClient other in others) other.JoinRandomRoom(OtherPlayersPerRoom + 1);
            Waiting.WaitUntil("all rooms are full", () => others.TrueForAll(static other => other.Players.Count == OtherPlayersPerRoom + 1));

            var stopwatch = Stopwatch.StartNew();
            stopMasters(masterProcess, proxy);
            Waiting.WaitUntil("all rooms have the next master",
                () => others.TrueForAll(static other => other.Master?.PlayerNumber == 2 && other.Players.Count == OtherPlayersPerRoom));
            string seconds = stopwatch.Elapsed.TotalSeconds.ToString("f1", CultureInfo.InvariantCulture);
            others.ForEach(static other => other.Disconnect());
            return seconds;
        }
        finally
        {
            masterProcess.Kill();
        }
    }

    // Each room has its own version, so that the players find the right one.
    private static List<RaceRoomClient> ConnectClients(string address, int firstGroup, int count)
    {
        Server.SetCurrent(address, serverId: "", isLocal: true);
        var clients = new List<RaceRoomClient>();
        for (int i = 0; i < count; i++)
        {
            Server.PlayerId = LoadTest.GetFriendCode(firstGroup * RoomCount + i);
            clients.Add(Server.CreateRaceRoomClient());
            clients[i].GameVersion = $"{i % RoomCount}";
            clients[i].Connect();
        }
        Waiting.WaitUntil("all are connected", () => clients.TrueForAll(static client => client.IsConnected));
        return clients;
    }

    [LibraryImport("libc", EntryPoint = "kill")]
    private static partial int SendSignal(int processId, int signal);
}
