using Engine;
using Wire;

namespace Game;

/// <summary>
/// A simulated player of a race, who doesn't need the town. It searches for a race, starts, scores and receives its reward like a real player. Several
/// of them can race against each other in one process.
/// </summary>
internal sealed class SimulatedRacer : IRaceSessionEvents
{
    private const double RefreshInterval = 4, FinishDelay = 1;

    private readonly Random dice;
    private readonly int seconds;
    private readonly RaceResult result = new();

    private double now, nextScoreTime, nextRefreshTime, finishTime = double.PositiveInfinity;
    private bool finished;

    /// <param name="way">The connection to the server.</param>
    /// <param name="dice">The source of all random decisions.</param>
    /// <param name="size">The number of racers in the race.</param>
    /// <param name="seconds">How long the race lasts, if this racer opens the room.</param>
    /// <param name="name">The name that the other racers see.</param>
    public SimulatedRacer(IRoomService way, Random dice, int size, int seconds, string name = "")
    {
        this.dice = dice;
        this.seconds = seconds;
        Rooms = new(way) { Version = "4.0" };
        int league = dice.Next(League.Count);
        Rooms.Me.Set_MP_PlayerName(name);
        Rooms.Me.Set_MP_PlayerScore(0);
        Rooms.Me.Set_MP_PlayerPlayingStatus(true);
        Rooms.Me.Set_MP_PlayerCompletedStatus(false);
        Rooms.Me.Set_MP_PlayerCurrentStage(league);
        Session = new(Rooms, this, league, size, new());
        Session.BeginSearch();
    }

    public RaceRoomClient Rooms { get; }
    public RaceSession Session { get; }
    public IReadOnlyList<RoomPlayer> Racers { get; private set; } = [];
    public int Score { get; private set; }
    public double? StartTime { get; private set; }
    public RaceFailure? Failure { get; private set; }

    /// <summary>How many times the racer has received the reward for the race.</summary>
    public int Payments { get; private set; }

    /// <summary>The result of the race as this racer sees it: number, rank and score of each racer.</summary>
    public string? FinalOrder { get; private set; }

    /// <summary>How many points the racer gets each time it scores.</summary>
    public int PointsPerScore { get; set; } = 1;

    /// <summary>The level of the race, if this racer opens the room.</summary>
    public int? Level { get; set; }

    /// <summary>Must be called regularly, with the current time in seconds.</summary>
    public void Step(double time)
    {
        now = time;
        Session.Step(now);
        if (StartTime is not null && Failure is null && FinalOrder is null) race();
    }

    private void race()
    {
        if (!finished && now >= nextScoreTime)
        {
            nextScoreTime = now + 0.5 + 2 * dice.NextDouble();
            Rooms.Me.AddScore(Score += PointsPerScore);
        }
        if (Session.Clock.IsOver) finishTime = Math.Min(finishTime, now + FinishDelay);
        if (!finished && now >= finishTime)
        {
            finished = true;
            Rooms.Me.AddScore(Score);
            Rooms.Me.Set_MP_PlayerCompletedStatus(true);
        }
        if (finished && now >= nextRefreshTime)
        {
            nextRefreshTime = now + RefreshInterval;
            result.Update(read().Runners, now);
        }
        ResultAction due = result.NextAction(now);
        if (due is ResultAction.Pay or ResultAction.PayAndClose) Payments++;
        if (due is not (ResultAction.PayAndClose or ResultAction.Close)) return;
        FinalOrder = read().Order;
        Session.End();
    }

    private (List<RacerState> Runners, string Order) read()
    {
        int[] scores = [.. Racers.Select(static racer => racer.GetScore())];
        Standing[] order = Standings.Order(Standings.Group(scores));
        return ([.. Racers.Select((racer, i) => new RacerState(order[i].Place, scores[i], Session.Complete(racer), racer.IsLocal))],
            string.Join(" ", Racers.Select((racer, i) => $"{racer.Number}:{order[i].Rank}/{scores[i]}")));
    }

    // ---- Calls from the race session

    void IRaceSessionEvents.ChooseRace()
    {
        Rooms.SetProperties((RoomKeys.Level, Level ?? dice.Next(35)));
        Rooms.SetProperties((RoomKeys.Duration, seconds));
        Rooms.SetProperties((RoomKeys.Seed, dice.Next()));
    }

    void IRaceSessionEvents.OnPlayersChanged(RoomPlayer who, bool came) { }

    void IRaceSessionEvents.OnStarted(IReadOnlyList<RoomPlayer> racers)
    {
        if (StartTime is not null) throw new InvalidOperationException("a race starts once");
        Racers = racers;
        StartTime = now;
        if (dice.Next(3) == 0) finishTime = now + Rooms.Length() * dice.NextDouble(); // the racer falls before the end of the race
    }

    void IRaceSessionEvents.OnFailed(RaceFailure why) => Failure = why;
}
