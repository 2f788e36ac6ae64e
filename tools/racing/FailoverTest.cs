using System.Diagnostics;
using Engine;
using ServerTests;
using Wire;

namespace Racing;

/// <summary>Tests a server of two processes whose players share rooms. One of the processes is killed.</summary>
internal static class FailoverTest
{
    private const int Racers = 64, Size = 4, Changes = 20;
    private const double LongestLoss = 15;

    /// <summary>
    /// Returns whether all members of a room receive the same reports before and after, some players keep their room, and the others soon have a new
    /// one.
    /// </summary>
    internal static bool Survive(string victim, int process, string other)
    {
        string print = ServerAddress.Parse(victim)!.CertificateFingerprint;
        if (print != ServerAddress.Parse(other)!.CertificateFingerprint) throw new ArgumentException("The two processes have different fingerprints, so they don't belong to the same server");
        using var cable = new UnreliableProxy(new Uri(victim).Port, new Uri(other).Port);
        PlayerFiles.FolderPath = Path.Combine(Path.GetTempPath(), "pelloran-racers");
        Server.SetCurrent(ServerAddress.Parse($"https://{print}@localhost:{cable.Port}")!);

        List<Guest> guests = [.. Enumerable.Range(0, Racers).Select(static i => new Guest(i))];
        // One after another, so that players of different processes join the same room.
        foreach (Guest guest in guests)
        {
            guest.Seeks = true;
            Until("the player has a room", guests, () => guest.Rooms.IsInRoom);
        }
        Until("all players see the members of their room", guests, () => Settled(guests));
        int shared = guests.GroupBy(static guest => guest.Room).Count(static room => room.DistinctBy(static guest => guest.Rooms.Region).Count() > 1);
        bool before = HearTheSame(guests);
        Console.WriteLine($"{Racers} racers, {shared} rooms with players of both processes. All members receive the same reports: {before}");

        guests.ForEach(static guest => guest.Losses = 0);
        var time = Stopwatch.StartNew();
        using (var killed = Process.GetProcessById(process)) killed.Kill();
        Until("all players have a room again", guests, () => time.Elapsed.TotalSeconds > 2 && Settled(guests));
        double loss = time.Elapsed.TotalSeconds;
        int stayed = guests.Count(static guest => guest.Losses == 0);
        bool after = HearTheSame(guests);
        Console.WriteLine($"One process was killed: {stayed} players keep their room, all others have a new one after {loss:f1} s. All members receive the same reports: {after}");
        return shared > 0 && before && stayed > 0 && loss < LongestLoss && after;
    }

    // Whether every player is in a room that responds, and sees exactly the members of this room.
    private static bool Settled(List<Guest> guests) =>
        guests.TrueForAll(static guest => guest.Answered) && guests.GroupBy(static guest => guest.Room).All(static room => room.All(guest => guest.Rooms.Players.Count == room.Count()));

    private static bool HearTheSame(List<Guest> guests)
    {
        foreach (Guest guest in guests)
        {
            guest.Heard.Clear();
            for (int i = 1; i <= Changes; i++) guest.Rooms.LocalPlayer.SetProperty(RoomPropertyKeys.Score, i);
        }
        Until("all members have received all reports", guests, () => guests.TrueForAll(static guest => guest.Heard.Count >= Changes * guest.Rooms.Players.Count));
        return guests.GroupBy(static guest => guest.Room).All(static room =>
            room.All(guest => guest.Heard.SequenceEqual(room.First().Heard) && guest.Heard.Distinct().Count() == Changes * room.Count()));
    }

    private static void Until(string description, List<Guest> guests, Func<bool> condition) => Waiting.Until(description, () =>
    {
        guests.ForEach(static guest => guest.Step());
        return condition();
    });

    /// <summary>A player who searches for a room, and for another one after losing it.</summary>
    private sealed class Guest : IRoomListener
    {
        private const double BetweenSigns = 0.3, BetweenTries = 0.5, Silence = 1;

        private readonly int number;
        private long signAt, tryAt, heardAt;
        private int signs, founded;

        internal Guest(int number)
        {
            this.number = number;
            Server.PlayerId = LoadTest.GetFriendCode(number);
            Rooms = Server.CreateRaceRoomClient();
            Rooms.Version = "outage";
            Rooms.AddListener(this);
        }

        internal RaceRoomClient Rooms { get; }
        internal bool Seeks { get; set; }
        internal int Losses { get; set; }
        internal List<(int, int)> Heard { get; } = [];
        internal int Room => Rooms.RoomProperties.GetInt(RoomPropertyKeys.Seed);
        internal bool Answered => Rooms.IsInRoom && heardAt > 0 && Stopwatch.GetElapsedTime(heardAt).TotalSeconds < Silence;

        internal void Step()
        {
            if (Rooms.IsInRoom)
            {
                if (Every(BetweenSigns, ref signAt)) Rooms.LocalPlayer.SetProperty(RoomPropertyKeys.PlayerLeague, ++signs);
            }
            else if (Seeks && Every(BetweenTries, ref tryAt))
            {
                Server.PlayerId = LoadTest.GetFriendCode(number);
                Rooms.Connect();
            }
        }

        void IRoomListener.OnConnected() => Rooms.JoinRandomRoom(Size);

        // As in the game, the next attempt uses a new connection.
        void IRoomListener.OnRoomCreationFailed() => Rooms.Disconnect();

        void IRoomListener.OnRoomJoinFailed() => Rooms.CreateRoom(Size, new Dictionary<string, Value> { [RoomPropertyKeys.Seed] = number * 1000 + ++founded, [RoomPropertyKeys.HeartbeatTime] = 0.0 });

        void IRoomListener.OnRoomJoined() => heardAt = 0;

        void IRoomListener.OnDisconnected(DisconnectReason cause) => Losses++;

        void IRoomListener.OnPlayerPropertiesChanged(RoomPlayer who, IReadOnlyDictionary<string, Value> changed)
        {
            if (who.IsLocal && changed.ContainsKey(RoomPropertyKeys.PlayerLeague)) heardAt = Stopwatch.GetTimestamp();
            if (changed.GetValueOrDefault(RoomPropertyKeys.Score).Int is { } score) Heard.Add((who.Number, score));
        }

        private static bool Every(double seconds, ref long at)
        {
            if (at > 0 && Stopwatch.GetElapsedTime(at).TotalSeconds < seconds) return false;
            at = Stopwatch.GetTimestamp();
            return true;
        }
    }
}
