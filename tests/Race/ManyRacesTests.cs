using Engine;

namespace Tests.Race;

public sealed class ManyRacesTests : TestGame
{
    // Each number is the random seed of a race. In some of these races the master hangs just before the start.
    private const int FirstSeed = 10_000, RaceCount = 5000;
    private const double MaxSecondsWithoutStart = 35;

    /// <summary>
    /// Two to eight players press Play within a few seconds. Their messages take 20 to 300 ms, and some of their
    /// frames up to three seconds. Up to three times a player hangs, for a while or for good, or disconnects.
    /// </summary>
    [Fact]
    public void Races_continue_and_pay_once_although_some_players_hang_or_disconnect()
    {
        SynchronizationContext.SetSynchronizationContext(null); // answers arrive only when the test runs them
        var failures = new List<string>();
        int resultCount = 0;
        for (int seed = FirstSeed; seed < FirstSeed + RaceCount && failures.Count < 5; seed++) resultCount += SimulateRace(seed, failures);
        Assert.True(failures.Count == 0, string.Join("\n", failures));
        Assert.True(resultCount > 4 * RaceCount, $"only {resultCount} players have a result");
    }

    [Theory]
    [InlineData(2, 0, 10)] // this player had created the room
    [InlineData(2, 1, 10)]
    [InlineData(2, 1, 18)] // the room is closed already
    [InlineData(3, 0, 10)]
    [InlineData(3, 2, 10)]
    public void Player_who_cancels_and_presses_Play_again_joins_the_same_race(int playerCount, int cancellingPlayer, double secondsBeforeCancel)
    {
        SynchronizationContext.SetSynchronizationContext(null);
        var timeline = new Timeline();
        var roomService = new LocalRoomService(() => timeline.Now);
        List<UnstableRacer> racers = [];
        for (int i = 0; i < playerCount; i++)
        {
            racers.Add(new(timeline, roomService, new Random(i), roomSize: 8, raceSeconds: 10));
            PassTime(3);
        }
        PassTime(secondsBeforeCancel);
        racers[cancellingPlayer].DisconnectForGood();
        PassTime(0.3);
        racers[cancellingPlayer] = new(timeline, roomService, new Random(9), roomSize: 8, raceSeconds: 10);
        PassTime(60);
        Assert.Single(racers.Select(static racer => racer.RoomId).Distinct());
        Assert.All(racers, static racer => Assert.NotNull(racer.StartTime));

        void PassTime(double seconds)
        {
            double end = timeline.Now + seconds;
            while (timeline.TryRunNextAction(end)) { }
        }
    }

    [Fact]
    public void Racer_whose_network_is_interrupted_at_the_end_sees_the_same_result()
    {
        SynchronizationContext.SetSynchronizationContext(null);
        for (int seed = 0; seed < 50; seed++)
        {
            var timeline = new Timeline();
            var roomService = new LocalRoomService(() => timeline.Now);
            UnstableRacer CreateRacer(int racerSeed) => new(timeline, roomService, new Random(racerSeed), roomSize: 2, raceSeconds: 10);
            UnstableRacer[] racers = [CreateRacer(2 * seed), CreateRacer(2 * seed + 1)];
            while (racers[0].StartTime is null && timeline.TryRunNextAction(1060)) { }
            timeline.Schedule(racers[0].RaceEndTime - 2, () => racers[0].InterruptNetwork(7.5));
            while (timeline.TryRunNextAction(1100)) { }
            Assert.NotNull(racers[0].FinalOrder);
            Assert.Equal(racers[1].FinalOrder, racers[0].FinalOrder);
        }
    }

    // Connecting and searching take 17 seconds together. The limit of 15 seconds must only apply to the search.
    [Fact]
    public void Players_on_a_very_slow_network_find_a_room()
    {
        SynchronizationContext.SetSynchronizationContext(null);
        var timeline = new Timeline();
        var roomService = new LocalRoomService(() => timeline.Now);
        UnstableRacer[] racers = [.. Enumerable.Range(0, 2).Select(i => new UnstableRacer(timeline, roomService, new(i), roomSize: 2, raceSeconds: 10, minDelaySeconds: 1))];
        while (timeline.TryRunNextAction(1060)) { }
        Assert.All(racers, static racer => Assert.True(racer.StartTime is not null, racer.Description));
    }

    [Fact]
    public void Search_that_starts_again_after_its_timeout_finds_a_room_even_if_the_first_one_answers_at_that_moment()
    {
        SynchronizationContext.SetSynchronizationContext(null);
        for (int framesBeforeTimeout = 0; framesBeforeTimeout < 15; framesBeforeTimeout++)
        {
            double currentTime = 1000;
            var racer = new Game.SimulatedRacer(new LocalRoomService(() => currentTime), new Random(1), 8, 10);
            for (int frame = 0; frame < 50; frame++)
            {
                racer.AdvanceRaceTo(currentTime);
                MainThread.RunPostedActions();
                currentTime += frame == framesBeforeTimeout ? 16 : 0.05;
            }
            Assert.True(racer.RoomClient.IsInRoom, $"the player still waits if the timeout comes after {framesBeforeTimeout} frames");
        }
    }

    [Fact]
    public void Other_players_still_race_after_the_creator_of_their_room_disconnects()
    {
        SynchronizationContext.SetSynchronizationContext(null);
        for (int seed = 0; seed < 300; seed++)
        {
            var random = new Random(seed);
            var timeline = new Timeline();
            var roomService = new LocalRoomService(() => timeline.Now);
            var creator = new UnstableRacer(timeline, roomService, random, roomSize: 8, raceSeconds: 10);
            timeline.Schedule(timeline.Now + 0.5 + 3 * random.NextDouble(), creator.DisconnectForGood);
            List<UnstableRacer> others = [];
            for (int i = 0; i < 3; i++)
                timeline.Schedule(timeline.Now + 4 * random.NextDouble(),
                    () => others.Add(new(timeline, roomService, new Random(random.Next()), roomSize: 8, raceSeconds: 10)));
            while (timeline.TryRunNextAction(1060)) { }
            Assert.All(others, racer => Assert.True(racer.StartTime is not null, $"race {seed}: {racer.Description}"));
        }
    }

    // Simulates a race and returns how many players have a result.
    private static int SimulateRace(int seed, List<string> failures)
    {
        var random = new Random(seed);
        var timeline = new Timeline();
        var roomService = new LocalRoomService(() => timeline.Now);
        int playerCount = random.Next(2, 9);
        int roomSize = 8;
        if (playerCount <= 2) roomSize = 2;
        else if (playerCount <= 4 && random.Next(2) == 0) roomSize = 4;
        int raceSeconds = random.Next(5, 21);
        var racers = new List<UnstableRacer>();
        double lastEventTime = timeline.Now;
        for (int i = 0; i < playerCount; i++)
        {
            lastEventTime = Math.Max(lastEventTime, timeline.Now + 8 * random.NextDouble());
            timeline.Schedule(lastEventTime, () => racers.Add(new(timeline, roomService, new Random(random.Next()), roomSize, raceSeconds)));
        }
        for (int remainingFaults = random.Next(4); remainingFaults > 0; remainingFaults--)
        {
            double faultTime = timeline.Now + 60 * random.NextDouble();
            lastEventTime = Math.Max(lastEventTime, faultTime);
            timeline.Schedule(faultTime, () =>
            {
                if (racers.Count == 0) return;
                UnstableRacer faultyRacer = racers[random.Next(racers.Count)];
                double hangSeconds = random.Next(3) == 0 ? 1000 : 12 * random.NextDouble();
                lastEventTime = Math.Max(lastEventTime, timeline.Now + Math.Min(hangSeconds, 12)); // the player returns, or has been disconnected
                if (random.Next(2) == 0) faultyRacer.DisconnectForGood();
                else faultyRacer.Hang(hangSeconds);
            });
        }

        while (timeline.TryRunNextAction(GetLatestStart())) { }
        Report(racers.Where(static racer => !racer.HasStartedOrLeft), "still waits");
        while (timeline.TryRunNextAction(lastEventTime + 2000)) { }
        Report(racers.Where(static racer => !racer.HasResultOrLeft), "has no result");
        Report(racers.Where(static racer => racer.FinalOrder is not null && racer.PaymentCount != 1), "is not paid once");

        // All racers in a room must have seen the same race.
        foreach (var roomRacers in racers.Where(static racer => racer.StartTime is not null).GroupBy(static racer => racer.RoomId))
        {
            UnstableRacer firstStarter = roomRacers.MinBy(static racer => racer.StartTime)!;
            Report(roomRacers.Where(racer => racer.Roster != firstStarter.Roster), "sees other racers");
            Report(roomRacers.Where(racer => racer.StartTime - firstStarter.StartTime > 0.2 + racer.LastFrameSeconds && racer.HangEndTime < firstStarter.StartTime), "starts late");
            if (roomRacers.FirstOrDefault(static racer => racer.FinalOrder is not null)?.FinalOrder is { } finalOrder)
                Report(roomRacers.Where(racer => racer.FinalOrder is not null && racer.FinalOrder != finalOrder),
                    $"sees another order than {finalOrder}");
        }
        return racers.Count(static racer => racer.FinalOrder is not null);

        double GetLatestStart()
        {
            double lastRoomChange = racers.Select(static racer => racer.LastRoomChangeTime).DefaultIfEmpty().Max();
            return Math.Max(lastEventTime, lastRoomChange) + MaxSecondsWithoutStart;
        }

        void Report(IEnumerable<UnstableRacer> affectedRacers, string problem)
        {
            foreach (UnstableRacer racer in affectedRacers)
                failures.Add($"race {seed}, {playerCount} in rooms of {roomSize}, {raceSeconds} s: {racers.IndexOf(racer)} {problem}: {racer.Description}");
        }
    }
}
