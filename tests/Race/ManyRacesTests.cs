using Engine;

namespace Tests.Race;

public sealed class ManyRacesTests : TestGame
{
    // Each number is the random seed of a race. In some of these races the master hangs just before the start.
    private const int First = 10_000, Races = 5000;
    private const double Patience = 35;

    /// <summary>
    /// Two to eight players press Play within a few seconds. Their messages take 20 to 300 ms, and some of their
    /// frames up to three seconds. Up to three times a player hangs, for a while or for good, or disconnects.
    /// </summary>
    [Fact]
    public void Races_go_on_and_pay_once_although_some_players_hang_or_disconnect()
    {
        SynchronizationContext.SetSynchronizationContext(null); // answers arrive only when the test runs them
        var faults = new List<string>();
        int results = 0;
        for (int race = First; race < First + Races && faults.Count < 5; race++) results += Play(race, faults);
        Assert.True(faults.Count == 0, string.Join("\n", faults));
        Assert.True(results > 4 * Races, $"only {results} players have a result");
    }

    [Theory]
    [InlineData(2, 0, 10)] // this player had created the room
    [InlineData(2, 1, 10)]
    [InlineData(2, 1, 18)] // the room is closed already
    [InlineData(3, 0, 10)]
    [InlineData(3, 2, 10)]
    public void Player_who_cancels_and_presses_Play_again_joins_the_same_race(int players, int who, double after)
    {
        SynchronizationContext.SetSynchronizationContext(null);
        var time = new Timeline();
        var service = new LocalRoomService(() => time.Now);
        List<SimulatedRacer> racers = [];
        for (int i = 0; i < players; i++)
        {
            racers.Add(new(time, service, new Random(i), size: 8, seconds: 10));
            Pass(3);
        }
        Pass(after);
        racers[who].Vanish();
        Pass(0.3);
        racers[who] = new(time, service, new Random(9), size: 8, seconds: 10);
        Pass(60);
        Assert.Single(racers.Select(static racer => racer.Room).Distinct());
        Assert.All(racers, static racer => Assert.NotNull(racer.Started));

        void Pass(double seconds)
        {
            double end = time.Now + seconds;
            while (time.Step(end)) { }
        }
    }

    [Fact]
    public void Other_players_still_race_after_the_creator_of_their_room_disconnects()
    {
        SynchronizationContext.SetSynchronizationContext(null);
        for (int race = 0; race < 300; race++)
        {
            var dice = new Random(race);
            var time = new Timeline();
            var service = new LocalRoomService(() => time.Now);
            var founder = new SimulatedRacer(time, service, dice, size: 8, seconds: 10);
            time.At(time.Now + 0.5 + 3 * dice.NextDouble(), founder.Vanish);
            List<SimulatedRacer> others = [];
            for (int i = 0; i < 3; i++) time.At(time.Now + 4 * dice.NextDouble(), () => others.Add(new(time, service, new Random(dice.Next()), size: 8, seconds: 10)));
            while (time.Step(1060)) { }
            Assert.All(others, racer => Assert.True(racer.Started is not null, $"race {race}: {racer.Story}"));
        }
    }

    // Simulates a race and returns how many players have a result.
    private static int Play(int number, List<string> faults)
    {
        var dice = new Random(number);
        var time = new Timeline();
        var service = new LocalRoomService(() => time.Now);
        int players = dice.Next(2, 9), size = players <= 2 ? 2 : players <= 4 && dice.Next(2) == 0 ? 4 : 8, seconds = dice.Next(5, 21);
        var racers = new List<SimulatedRacer>();
        double last = time.Now;
        for (int i = 0; i < players; i++)
            time.At(last = Math.Max(last, time.Now + 8 * dice.NextDouble()), () => racers.Add(new(time, service, new Random(dice.Next()), size, seconds)));
        for (int mishaps = dice.Next(4); mishaps > 0; mishaps--)
        {
            double when = time.Now + 60 * dice.NextDouble();
            last = Math.Max(last, when);
            time.At(when, () =>
            {
                if (racers.Count == 0) return;
                SimulatedRacer who = racers[dice.Next(racers.Count)];
                double hang = dice.Next(3) == 0 ? 1000 : 12 * dice.NextDouble();
                last = Math.Max(last, time.Now + Math.Min(hang, 12)); // the player returns, or has been disconnected
                if (dice.Next(2) == 0) who.Vanish();
                else who.Hang(hang);
            });
        }
        while (time.Step(Math.Max(last, racers.Select(static racer => racer.LastMove).DefaultIfEmpty().Max()) + Patience)) { }
        Report(racers.Where(static racer => !racer.Settled), "still waits");
        while (time.Step(last + 2000)) { }
        Report(racers.Where(static racer => !racer.Done), "has no result");
        Report(racers.Where(static racer => racer.FinalOrder is not null && racer.Payments != 1), "is not paid once");
        foreach (var room in racers.Where(static racer => racer.Started is not null).GroupBy(static racer => racer.Room))
        {
            SimulatedRacer first = room.MinBy(static racer => racer.Started)!;
            Report(room.Where(racer => racer.Roster != first.Roster), "sees other racers");
            Report(room.Where(racer => racer.Started - first.Started > 0.2 + racer.LastFrame && racer.HangsUntil < first.Started), "starts late");
            if (room.FirstOrDefault(static racer => racer.FinalOrder is not null)?.FinalOrder is { } order)
                Report(room.Where(racer => racer.FinalOrder is not null && racer.FinalOrder != order), $"sees another order than {order}");
        }
        return racers.Count(static racer => racer.FinalOrder is not null);

        void Report(IEnumerable<SimulatedRacer> who, string what)
        {
            foreach (SimulatedRacer racer in who) faults.Add($"race {number}, {players} in rooms of {size}, {seconds} s: {racers.IndexOf(racer)} {what}: {racer.Story}");
        }
    }
}
