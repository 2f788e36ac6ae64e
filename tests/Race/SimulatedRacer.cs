using Engine;
using Game;
using Wire;

namespace Tests.Race;

/// <summary>Somebody who plays a race by numbers alone: the same search, clock, standings and result as in the game, but no town.</summary>
internal sealed class SimulatedRacer : IRaceGame
{
    private const double Refresh = 4, RunsOut = 1;

    private readonly Timeline time;
    private readonly Random dice;
    private readonly SlowWay way;
    private readonly Rooms rooms;
    private readonly RaceEntry entry;
    private readonly RaceEnd result = new();
    private readonly int size, seconds;

    private IReadOnlyList<RoomPlayer> racers = [];
    private double scoresAt, refreshAt, finishAt = double.PositiveInfinity, hangsUntil;
    private int score;
    private bool finished;

    public SimulatedRacer(Timeline time, IRoomWay service, Random dice, int size, int seconds)
    {
        (this.time, this.dice, this.size, this.seconds) = (time, dice, size, seconds);
        way = new(time, service, dice);
        rooms = new(way) { Version = "4.0" };
        rooms.Me.Set(RoomKeys.Score, 0);
        rooms.Me.Set(RoomKeys.Complete, false);
        entry = new(rooms, this, league: dice.Next(10), size, new());
        frame();
    }

    public double? Started { get; private set; }
    public bool Hung { get; private set; }
    public double LongestFrame { get; private set; }
    public RaceFailure? Failure { get; private set; }
    public int Payments { get; private set; }
    public string? FinalOrder { get; private set; }
    public string? Roster { get; private set; }
    public string? Room { get; private set; }

    /// <summary>He has killed his game, or hangs for good.</summary>
    public bool Gone { get; private set; }

    /// <summary>He has a race, a result, or has been told why not.</summary>
    public bool Settled => Gone || time.Now < hangsUntil || Failure is not null || Started is not null;
    public bool Done => Gone || time.Now < hangsUntil || Failure is not null || FinalOrder is not null;

    public string Story => $"{(Gone ? "gone" : Failure?.ToString() ?? "")} start {Started:f2} room {Room} roster [{Roster}] paid {Payments} order {FinalOrder} start {entry.Clock.Start:f1} end {entry.Clock.End:f1} players {rooms.Players.Count} master {rooms.IsMaster}";

    public void Vanish()
    {
        Gone = true;
        way.Cut();
    }

    public void Hang(double seconds)
    {
        (Hung, hangsUntil) = (true, Math.Max(hangsUntil, time.Now + seconds));
        time.At(hangsUntil - 0.001, way.CutIfSilent);
        for (double at = 8.001; at < seconds; at += 8) time.At(time.Now + at, way.CutIfSilent);
    }

    private void frame()
    {
        if (Gone) return;
        if (time.Now < hangsUntil)
        {
            time.At(hangsUntil, frame);
            return;
        }
        way.Frame();
        entry.Step(time.Now);
        if (Started is not null && Failure is null) race();
        if (Gone || Failure is not null || FinalOrder is not null) return;

        double length = dice.Next(30) == 0 ? 3 * dice.NextDouble() : 0.02 + 0.2 * dice.NextDouble();
        if (Started is null) LongestFrame = Math.Max(LongestFrame, length);
        time.At(time.Now + length, frame);
    }

    private void race()
    {
        if (!finished && time.Now >= scoresAt)
        {
            scoresAt = time.Now + 0.5 + 2 * dice.NextDouble();
            rooms.Me.Set(RoomKeys.Score, ++score);
        }
        if (entry.Clock.Over) finishAt = Math.Min(finishAt, time.Now + RunsOut);
        if (!finished && time.Now >= finishAt)
        {
            finished = true;
            rooms.Me.Set(RoomKeys.Score, score);
            rooms.Me.Set(RoomKeys.Complete, true);
        }
        if (finished && time.Now >= refreshAt)
        {
            refreshAt = time.Now + Refresh;
            result.See(Read().Runners, time.Now);
        }
        switch (result.Step(time.Now))
        {
            case ResultCall.Pay: Payments++; break;
            case ResultCall.PayAndClose: Payments++; close(); break;
            case ResultCall.Close: close(); break;
        }
    }

    private void close()
    {
        FinalOrder = Read().Order;
        entry.End();
    }

    private (List<Runner> Runners, string Order) Read()
    {
        int[] scores = [.. racers.Select(static racer => racer.Properties.Int(RoomKeys.Score))];
        Standing[] order = Standings.Order(Standings.Group(scores));
        return ([.. racers.Select((racer, i) => new Runner(order[i].FromBottom, scores[i], entry.Complete(racer), racer.IsLocal))],
            string.Join(" ", racers.Select((racer, i) => $"{racer.Number}:{order[i].Rank}/{scores[i]}")));
    }

    // ---- What his race asks of him

    void IRaceGame.ChooseRace()
    {
        rooms.Set((RoomKeys.Level, 7));
        rooms.Set((RoomKeys.Length, seconds));
        rooms.Set((RoomKeys.Seed, dice.Next()));
    }

    void IRaceGame.SeeGuest(RoomPlayer who, bool came) { }

    void IRaceGame.Go(IReadOnlyList<RoomPlayer> racers)
    {
        Assert.Null(Started);
        (this.racers, Started) = (racers, time.Now);
        Roster = string.Join(" ", racers.Select(static racer => racer.Number));
        Room = $"{rooms.Properties.Int(RoomKeys.Seed)}";
        if (dice.Next(3) == 0) finishAt = time.Now + seconds * dice.NextDouble(); // he falls
    }

    void IRaceGame.Fail(RaceFailure why) => Failure = why;
}
