using Engine;
using Game;

namespace Tests.Race;

/// <summary>A racer with a slow network and some long frames, who may hang or disconnect.</summary>
internal sealed class UnstableRacer
{
    private readonly Timeline timeline;
    private readonly Random random;
    private readonly SlowConnection connection;
    private readonly Game.SimulatedRacer simulatedRacer;

    private int playersInRoom;
    private bool hasDisconnected;

    public UnstableRacer(Timeline timeline, IRoomService service, Random random, int roomSize, int raceSeconds, double minDelaySeconds = 0.02)
    {
        this.timeline = timeline;
        this.random = random;
        connection = new(timeline, service, random, minDelaySeconds);
        simulatedRacer = new(connection, random, roomSize, raceSeconds);
        RunFrame();
    }

    public double? StartTime => simulatedRacer.StartTime;
    public string? FinalOrder => simulatedRacer.FinalStandings;
    public double RaceEndTime => simulatedRacer.Session.Schedule.EndTime;
    public int PaymentCount => simulatedRacer.ReceivedRewardCount;

    /// <summary>The time at which the racer stops hanging. 0 if he never hung.</summary>
    public double HangEndTime { get; private set; }

    /// <summary>The length of the last frame before the start, which may have delayed it.</summary>
    public double LastFrameSeconds { get; private set; }

    /// <summary>The last time at which a player joined or left the racer's room.</summary>
    public double LastRoomChangeTime { get; private set; }

    /// <summary>The numbers of the racers that this racer saw at the start. Null before the start, like <see cref="RoomId"/>.</summary>
    public string? Roster { get; private set; }

    public string? RoomId { get; private set; }

    // Whether the racer is disconnected for good, hangs at the moment, or has lost the race.
    private bool IsOut => hasDisconnected || timeline.Now < HangEndTime || simulatedRacer.Failure is not null;

    /// <summary>Whether the racer has started a race or can't take part any more.</summary>
    public bool HasStartedOrLeft => IsOut || StartTime is not null;

    public bool HasResultOrLeft => IsOut || FinalOrder is not null;

    public string Description =>
        $"{(hasDisconnected ? "gone " : "")}{simulatedRacer.Failure} started {StartTime:f2} room {RoomId} roster [{Roster}] paid {PaymentCount} order {FinalOrder}, race {simulatedRacer.Session.Schedule.StartTime:f1} to {simulatedRacer.Session.Schedule.EndTime:f1}";

    public void DisconnectForGood()
    {
        hasDisconnected = true;
        connection.Disconnect();
    }

    /// <summary>Stops the racer's frames for a while. The server disconnects him if it takes too long.</summary>
    public void Hang(double seconds)
    {
        HangEndTime = Math.Max(HangEndTime, timeline.Now + seconds);
        // Checks shortly before the end, and each time when a hanging player may have reached the limit.
        timeline.Schedule(HangEndTime - 0.001, connection.DisconnectIfHanging);
        for (double secondsFromNow = 8.001; secondsFromNow < seconds; secondsFromNow += 8)
            timeline.Schedule(timeline.Now + secondsFromNow, connection.DisconnectIfHanging);
    }

    public void InterruptNetwork(double seconds) => connection.Interrupt(seconds);

    private void RunFrame()
    {
        if (hasDisconnected) return;
        if (timeline.Now < HangEndTime)
        {
            timeline.Schedule(HangEndTime, RunFrame);
            return;
        }
        connection.RunFrame();
        if (playersInRoom != simulatedRacer.RoomClient.Players.Count)
        {
            playersInRoom = simulatedRacer.RoomClient.Players.Count;
            LastRoomChangeTime = timeline.Now;
        }
        simulatedRacer.AdvanceRaceTo(timeline.Now);
        if (StartTime is not null && Roster is null)
        {
            Roster = string.Join(" ", simulatedRacer.Racers.Select(static racer => racer.PlayerNumber));
            RoomId = $"{simulatedRacer.RoomClient.GetStreetSeed()}";
        }
        if (simulatedRacer.Failure is not null || FinalOrder is not null) return;

        double frameSeconds = random.Next(30) == 0 ? 3 * random.NextDouble() : 0.02 + 0.2 * random.NextDouble();
        if (StartTime is null) LastFrameSeconds = frameSeconds;
        timeline.Schedule(timeline.Now + frameSeconds, RunFrame);
    }
}
