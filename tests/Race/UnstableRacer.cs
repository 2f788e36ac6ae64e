using Engine;
using Game;

namespace Tests.Race;

/// <summary>A racer with a slow network and some long frames, who may hang or disconnect.</summary>
internal sealed class SimulatedRacer
{
    private readonly Timeline time;
    private readonly Random dice;
    private readonly SlowConnection way;
    private readonly Game.SimulatedRacer rival;

    private int playersInRoom;

    public SimulatedRacer(Timeline time, IRoomService service, Random dice, int size, int seconds)
    {
        (this.time, this.dice) = (time, dice);
        way = new(time, service, dice);
        rival = new(way, dice, size, seconds);
        Frame();
    }

    public double? Started => rival.StartTime;
    public string? FinalOrder => rival.FinalOrder;
    public int Payments => rival.RewardCount;

    /// <summary>The time at which the racer stops hanging. 0 if he never hung.</summary>
    public double HangsUntil { get; private set; }

    /// <summary>The length of the last frame before the start, which may have delayed it.</summary>
    public double LastFrame { get; private set; }

    /// <summary>The last time at which a player joined or left the racer's room.</summary>
    public double LastMove { get; private set; }

    public string? Roster { get; private set; }
    public string? Room { get; private set; }

    // Whether the racer has disconnected for good.
    private bool gone;

    private bool Out => gone || time.Now < HangsUntil || rival.Failure is not null;

    /// <summary>Whether the racer has started a race or can't take part any more.</summary>
    public bool Settled => Out || Started is not null;
    public bool Done => Out || FinalOrder is not null;

    public string Story => $"{(gone ? "gone " : "")}{rival.Failure} started {Started:f2} room {Room} roster [{Roster}] paid {Payments} order {FinalOrder}, race {rival.Session.Clock.StartTime:f1} to {rival.Session.Clock.EndTime:f1}";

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

    private void Frame()
    {
        if (gone) return;
        if (time.Now < HangsUntil)
        {
            time.At(HangsUntil, Frame);
            return;
        }
        way.Frame();
        if (playersInRoom != rival.Rooms.Players.Count) (playersInRoom, LastMove) = (rival.Rooms.Players.Count, time.Now);
        rival.StepRace(time.Now);
        if (Started is not null && Roster is null)
            (Roster, Room) = (string.Join(" ", rival.Racers.Select(static racer => racer.Number)), $"{rival.Rooms.GetStreetSeed()}");
        if (rival.Failure is not null || FinalOrder is not null) return;

        double length = dice.Next(30) == 0 ? 3 * dice.NextDouble() : 0.02 + 0.2 * dice.NextDouble();
        if (Started is null) LastFrame = length;
        time.At(time.Now + length, Frame);
    }
}
