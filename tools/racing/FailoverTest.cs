using System.Diagnostics;
using Engine;
using ServerTests;
using Wire;

namespace Racing;

/// <summary>Tests a server of two processes whose players share rooms. One of the processes is killed.</summary>
internal static class FailoverTest
{
    private const int PlayerCount = 64, RoomSize = 4, ScoreChanges = 20;
    private const double MaxSecondsWithoutRoom = 15;

    /// <summary>
    /// Kills the first process. Returns whether some players keep their room and the others soon have a new one, and whether all members of a room
    /// receive the same reports, before and after.
    /// </summary>
    internal static bool Run(string firstAddress, int firstProcessId, string secondAddress)
    {
        string fingerprint = ServerAddress.Parse(firstAddress)!.CertificateFingerprint;
        if (fingerprint != ServerAddress.Parse(secondAddress)!.CertificateFingerprint)
            throw new ArgumentException("The two processes have different fingerprints, so they don't belong to the same server");
        using var proxy = new UnreliableProxy(new Uri(firstAddress).Port, new Uri(secondAddress).Port);
        Server.SetCurrent(ServerAddress.Parse($"https://{fingerprint}@localhost:{proxy.Port}")!);

        List<RoomSeeker> players = [.. Enumerable.Range(0, PlayerCount).Select(static i => new RoomSeeker(i))];
        // One after another, so that players of different processes join the same room.
        foreach (RoomSeeker player in players)
        {
            player.IsSearching = true;
            WaitUntil("the player has a room", players, () => player.RoomClient.IsInRoom);
        }
        WaitUntil("all players see the members of their room", players, () => HaveRoomsSettled(players));
        int sharedRooms = players.GroupBy(static player => player.RoomId)
            .Count(static room => room.DistinctBy(static player => player.RoomClient.ServerRegion).Count() > 1);
        bool sameReportsBefore = ReceiveSameReports(players);
        Console.WriteLine(
            $"{PlayerCount} racers, {sharedRooms} rooms with players of both processes. All members receive the same reports: {sameReportsBefore}");

        players.ForEach(static player => player.DisconnectCount = 0);
        var stopwatch = Stopwatch.StartNew();
        using (var killed = Process.GetProcessById(firstProcessId)) killed.Kill();
        WaitUntil("all players have a room again", players, () => stopwatch.Elapsed.TotalSeconds > 2 && HaveRoomsSettled(players));
        double secondsWithoutRoom = stopwatch.Elapsed.TotalSeconds;
        int stayedCount = players.Count(static player => player.DisconnectCount == 0);
        bool sameReportsAfter = ReceiveSameReports(players);
        Console.WriteLine($"One process was killed: {stayedCount} players keep their room, all others have a new one after "
            + $"{secondsWithoutRoom:f1} s. All members receive the same reports: {sameReportsAfter}");
        return sharedRooms > 0 && sameReportsBefore && stayedCount > 0 && secondsWithoutRoom < MaxSecondsWithoutRoom && sameReportsAfter;
    }

    // Whether every player is in a room that responds, and sees exactly the members of this room.
    private static bool HaveRoomsSettled(List<RoomSeeker> players) =>
        players.TrueForAll(static player => player.IsRoomResponding)
        && players.GroupBy(static player => player.RoomId).All(static room => room.All(player => player.RoomClient.Players.Count == room.Count()));

    // Lets all players change their score several times. Returns whether all members of a room receive the same changes in the same order.
    private static bool ReceiveSameReports(List<RoomSeeker> players)
    {
        foreach (RoomSeeker player in players)
        {
            player.ReceivedScores.Clear();
            for (int i = 1; i <= ScoreChanges; i++) player.RoomClient.LocalPlayer.SetProperty(RoomPropertyKeys.PlayerScore, i);
        }
        WaitUntil("all members have received all reports", players,
            () => players.TrueForAll(static player => player.ReceivedScores.Count >= ScoreChanges * player.RoomClient.Players.Count));
        return players.GroupBy(static player => player.RoomId).All(static room =>
            room.All(player => player.ReceivedScores.SequenceEqual(room.First().ReceivedScores)
                && player.ReceivedScores.Distinct().Count() == ScoreChanges * room.Count()));
    }

    private static void WaitUntil(string description, List<RoomSeeker> players, Func<bool> condition) => Waiting.WaitUntil(description, () =>
    {
        players.ForEach(static player => player.Step());
        return condition();
    });

    /// <summary>A player who searches for a room, and for another one after losing it.</summary>
    private sealed class RoomSeeker : IRoomListener
    {
        private const double SecondsBetweenHeartbeats = 0.3, SecondsBetweenAttempts = 0.5, MaxReplySeconds = 1;

        private readonly int number;
        private long lastHeartbeat, lastAttempt, lastReply;
        private int heartbeatCount, createdRoomCount;

        internal RoomSeeker(int number)
        {
            this.number = number;
            Server.PlayerId = LoadTest.GetFriendCode(number);
            RoomClient = Server.CreateRaceRoomClient();
            RoomClient.GameVersion = "outage";
            RoomClient.AddListener(this);
        }

        internal RaceRoomClient RoomClient { get; }
        internal bool IsSearching { get; set; }
        internal int DisconnectCount { get; set; }
        internal List<(int PlayerNumber, int Score)> ReceivedScores { get; } = [];
        internal int RoomId => RoomClient.RoomProperties.GetInt(RoomPropertyKeys.StreetSeed);
        internal bool IsRoomResponding => RoomClient.IsInRoom && lastReply > 0 && Stopwatch.GetElapsedTime(lastReply).TotalSeconds < MaxReplySeconds;

        internal void Step()
        {
            if (RoomClient.IsInRoom)
            {
                if (IsDue(SecondsBetweenHeartbeats, ref lastHeartbeat))
                    RoomClient.LocalPlayer.SetProperty(RoomPropertyKeys.PlayerLeague, ++heartbeatCount);
            }
            else if (IsSearching && IsDue(SecondsBetweenAttempts, ref lastAttempt))
            {
                Server.PlayerId = LoadTest.GetFriendCode(number);
                RoomClient.Connect();
            }
        }

        void IRoomListener.OnConnected() => RoomClient.JoinRandomRoom(RoomSize);

        // As in the game, the next attempt uses a new connection.
        void IRoomListener.OnRoomCreationFailed() => RoomClient.Disconnect();

        void IRoomListener.OnRoomJoinFailed() => RoomClient.CreateRoom(RoomSize, new Dictionary<string, Value>
        {
            [RoomPropertyKeys.StreetSeed] = number * 1000 + ++createdRoomCount,
            [RoomPropertyKeys.MasterHeartbeatTime] = 0.0,
        });

        void IRoomListener.OnRoomJoined() => lastReply = 0;

        void IRoomListener.OnDisconnected(DisconnectReason cause) => DisconnectCount++;

        void IRoomListener.OnPlayerPropertiesChanged(RoomPlayer player, IReadOnlyDictionary<string, Value> changedProperties)
        {
            if (player.IsLocal && changedProperties.ContainsKey(RoomPropertyKeys.PlayerLeague)) lastReply = Stopwatch.GetTimestamp();
            if (changedProperties.GetValueOrDefault(RoomPropertyKeys.PlayerScore).AsInt is { } score)
                ReceivedScores.Add((player.PlayerNumber, score));
        }

        // Whether more than these seconds have passed since the last time. If so, stores the current time.
        private static bool IsDue(double seconds, ref long lastTime)
        {
            if (lastTime > 0 && Stopwatch.GetElapsedTime(lastTime).TotalSeconds < seconds) return false;
            lastTime = Stopwatch.GetTimestamp();
            return true;
        }
    }
}
