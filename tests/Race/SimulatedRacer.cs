using Engine;
using Game;

namespace Tests.Race;

/// <summary>A rival behind a slow network, some of whose frames are long, and who may hang or vanish.</summary>
internal sealed class SimulatedRacer
{
    private readonly Timeline time;
    private readonly Random dice;
    private readonly SlowWay way;
    private readonly Rival rival;

    private int company;

    public SimulatedRacer(Timeline time, IRoomWay service, Random dice, int size, int seconds)
    {
        (this.time, this.dice) = (time, dice);
        way = new(time, service, dice);
        rival = new(way, dice, size, seconds);
        frame();
    }

    public double? Started => rival.Started;
    public string? FinalOrder => rival.FinalOrder;
    public int Payments => rival.Payments;

    /// <summary>When he is back from hanging; 0 if he never hung.</summary>
    public double HangsUntil { get; private set; }

    /// <summary>How long the frame took before which he couldn't start.</summary>
    public double LastFrame { get; private set; }

    /// <summary>When somebody has come to his room last, or gone.</summary>
    public double LastMove { get; private set; }

    public string? Roster { get; private set; }
    public string? Room { get; private set; }

    // He has killed his game, or hangs for good.
    private bool gone;

    private bool Out => gone || time.Now < HangsUntil || rival.Failure is not null;

    /// <summary>He has a race, a result, or has been told why not.</summary>
    public bool Settled => Out || Started is not null;
    public bool Done => Out || FinalOrder is not null;

    public string Story => $"{(gone ? "gone " : "")}{rival.Failure} started {Started:f2} room {Room} roster [{Roster}] paid {Payments} order {FinalOrder}, race {rival.Entry.Clock.Start:f1} to {rival.Entry.Clock.End:f1}";

    public void Vanish()
    {
        gone = true;
        way.Cut();
    }

    public void Hang(double seconds)
    {
        HangsUntil = Math.Max(HangsUntil, time.Now + seconds);
        time.At(HangsUntil - 0.001, way.CutIfSilent);
        for (double at = 8.001; at < seconds; at += 8) time.At(time.Now + at, way.CutIfSilent);
    }

    private void frame()
    {
        if (gone) return;
        if (time.Now < HangsUntil)
        {
            time.At(HangsUntil, frame);
            return;
        }
        way.Frame();
        if (company != rival.Rooms.Players.Count) (company, LastMove) = (rival.Rooms.Players.Count, time.Now);
        rival.Frame(time.Now);
        if (Started is not null && Roster is null)
            (Roster, Room) = (string.Join(" ", rival.Racers.Select(static racer => racer.Number)), $"{rival.Rooms.Seed()}");
        if (rival.Failure is not null || FinalOrder is not null) return;

        double length = dice.Next(30) == 0 ? 3 * dice.NextDouble() : 0.02 + 0.2 * dice.NextDouble();
        if (Started is null) LastFrame = length;
        time.At(time.Now + length, frame);
    }
}
