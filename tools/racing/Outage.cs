/*
 * Tests what 64 guests notice when one of two server processes sharing their rooms is killed.
 * Survive fills the rooms, checks that the members of each room hear the same, kills the victim,
 * then times the recovery and checks again. Every wait goes through Until, which steps all guests
 * on each poll. The guests move on by room events: those set Losses, Heard and the time of the
 * last answer, and the checks read them.
 */
using System.Diagnostics;
using Engine;
using ServerTests;
using Wire;

namespace Racing;

/// <summary>Two processes are one server, and racers of both share rooms. Then one of the two is killed.</summary>
internal static class Outage
{
    private const int Racers = 64, Size = 4, Changes = 20;
    private const double LongestLoss = 15;

    /// <summary>True if all hear the same before and after, some keep their room, and the others soon have a new one.</summary>
    internal static bool Survive(string victim, int process, string other)
    {
        string print = ServerAddress.Read(victim)!.Fingerprint;
        if (print != ServerAddress.Read(other)!.Fingerprint) throw new ArgumentException("players know a server by its fingerprint, and these two differ");
        using var cable = new Cable(new Uri(victim).Port, new Uri(other).Port);
        Store.Folder = Path.Combine(Path.GetTempPath(), "pelloran-racers");
        Server.Use(ServerAddress.Read($"https://{print}@localhost:{cable.Port}")!);

        List<Guest> guests = [.. Enumerable.Range(0, Racers).Select(static i => new Guest(i))];
        // One after another, so that those who come to different processes meet.
        foreach (Guest guest in guests)
        {
            guest.Seeks = true;
            Until("he has a room", guests, () => guest.Rooms.InRoom);
        }
        Until("all see who is in their room", guests, () => Settled(guests));
        // Region tells the processes apart, so a room with two regions has guests from both.
        // Without such a room the run would prove nothing about sharing, hence shared > 0 in the
        // result.
        int shared = guests.GroupBy(static guest => guest.Room).Count(static room => room.DistinctBy(static guest => guest.Rooms.Region).Count() > 1);
        bool before = HearTheSame(guests);
        Console.WriteLine($"{Racers} racers, {shared} rooms with some from both processes. All hear the same: {before}");

        // Only disconnections after the kill may count, since a guest without any is taken as one
        // who stayed.
        guests.ForEach(static guest => guest.Losses = 0);
        var time = Stopwatch.StartNew();
        using (var killed = Process.GetProcessById(process)) killed.Kill();
        // An answer counts for 1 s, so right after the kill everybody may still look settled.
        // After 2 s such old answers have expired. The loss is therefore never below 2 s.
        Until("all have a room again", guests, () => time.Elapsed.TotalSeconds > 2 && Settled(guests));
        double loss = time.Elapsed.TotalSeconds;
        int stayed = guests.Count(static guest => guest.Losses == 0);
        bool after = HearTheSame(guests);
        Console.WriteLine($"One is killed: {stayed} race on, the last of the others has a new room after {loss:f1} s. All hear the same: {after}");
        // A recovery that takes between 15 and 60 s gives false here. A longer one ends in the
        // TimeoutException of Patience.
        return shared > 0 && before && stayed > 0 && loss < LongestLoss && after;
    }

    // Everybody is in a room that answers, and sees there whoever is in it, and nobody else.
    private static bool Settled(List<Guest> guests) =>
        guests.TrueForAll(static guest => guest.Answered) && guests.GroupBy(static guest => guest.Room).All(static room => room.All(guest => guest.Rooms.Players.Count == room.Count()));

    /// <summary>
    /// Needs settled rooms, because each guest's own player count says how much he waits for. In a
    /// room of 4 that is 4 * 20 = 80 scores, his own included. All must have the same order as the
    /// first guest's, and 80 different pairs show that none is missing, even if one came twice.
    /// </summary>
    private static bool HearTheSame(List<Guest> guests)
    {
        foreach (Guest guest in guests)
        {
            guest.Heard.Clear();
            for (int i = 1; i <= Changes; i++) guest.Rooms.Me.Set(RoomKeys.Score, i);
        }
        Until("all have heard everything", guests, () => guests.TrueForAll(static guest => guest.Heard.Count >= Changes * guest.Rooms.Players.Count));
        return guests.GroupBy(static guest => guest.Room).All(static room =>
            room.All(guest => guest.Heard.SequenceEqual(room.First().Heard) && guest.Heard.Distinct().Count() == Changes * room.Count()));
    }

    private static void Until(string what, List<Guest> guests, Func<bool> so) => Patience.Until(what, () =>
    {
        guests.ForEach(static guest => guest.Step());
        return so();
    });

    /// <summary>Looks for a room, and for another one whenever he has lost it.</summary>
    private sealed class Guest : IRoomEvents
    {
        /// <summary>
        /// Three signs fit into the silence allowed, at 0.3, 0.6 and 0.9 s, so a single late one
        /// doesn't make a guest count as unanswered.
        /// </summary>
        private const double BetweenSigns = 0.3, BetweenTries = 0.5, Silence = 1;

        private readonly int number;
        /// <summary>
        /// Stopwatch timestamps, where 0 means not yet: Every then lets the first call through, and
        /// Answered is false.
        /// </summary>
        private long signAt, tryAt, heardAt;
        private int signs, founded;

        internal Guest(int number)
        {
            this.number = number;
            // Server.Player is one value for all guests, so each sets his own code before he
            // creates his rooms and again before he connects.
            Server.Player = Crowd.Code(number);
            Rooms = Server.Rooms();
            Rooms.Version = "outage";
            Rooms.Listen(this);
        }

        internal Rooms Rooms { get; }
        internal bool Seeks { get; set; }
        internal int Losses { get; set; }
        internal List<(int, int)> Heard { get; } = [];
        internal int Room => Rooms.Properties.Int(RoomKeys.Seed);
        internal bool Answered => Rooms.InRoom && heardAt > 0 && Stopwatch.GetElapsedTime(heardAt).TotalSeconds < Silence;

        internal void Step()
        {
            if (Rooms.InRoom)
            {
                // The number grows so that each sign is a real change. Its return through
                // PlayerChanged renews heardAt.
                if (Every(BetweenSigns, ref signAt)) Rooms.Me.Set(RoomKeys.Stage, ++signs);
            }
            else if (Seeks && Every(BetweenTries, ref tryAt))
            {
                Server.Player = Crowd.Code(number);
                Rooms.Connect();
            }
        }

        /// <summary>
        /// The search goes from here to JoinRandom, to Create if no room is found, and to
        /// Disconnect if that fails too. Step then connects again.
        /// </summary>
        void IRoomEvents.Connected() => Rooms.JoinRandom(Size);

        // As in the game, he tries again with a new connection.
        void IRoomEvents.CreateFailed() => Rooms.Disconnect();

        /// <summary>
        /// The seed also serves as the name of the room, by which guests are grouped. The second
        /// room of guest 12 gets 12 * 1000 + 2 = 12002, which no other guest reaches with fewer
        /// than 1000 rooms each.
        /// </summary>
        void IRoomEvents.JoinFailed() => Rooms.Create(Size, new Dictionary<string, Value> { [RoomKeys.Seed] = number * 1000 + ++founded, [RoomKeys.Heartbeat] = 0.0 });

        /// <summary>
        /// Answers from the previous room must not vouch for this one.
        /// </summary>
        void IRoomEvents.Joined() => heardAt = 0;

        void IRoomEvents.Disconnected(RoomsEnd cause) => Losses++;

        void IRoomEvents.PlayerChanged(RoomPlayer who, IReadOnlyDictionary<string, Value> changed)
        {
            if (who.IsLocal && changed.ContainsKey(RoomKeys.Stage)) heardAt = Stopwatch.GetTimestamp();
            if (changed.GetValueOrDefault(RoomKeys.Score).Int is { } score) Heard.Add((who.Number, score));
        }

        private static bool Every(double seconds, ref long at)
        {
            if (at > 0 && Stopwatch.GetElapsedTime(at).TotalSeconds < seconds) return false;
            at = Stopwatch.GetTimestamp();
            return true;
        }
    }
}
