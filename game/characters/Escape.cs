using System.Numerics;
using Engine;

namespace Game;

/// <summary>A way on at a street's end. Away is the angle between it and the way to the hero, 0 to 180.</summary>
internal readonly record struct Exit(int Street, float Away)
{
    internal static readonly Exit None = new(-1, 0);

    internal bool Exists => Street >= 0;
}

/// <summary>What a robber sees at a street's end, and which side he takes: 0 straight on, 1 left, 2 right.</summary>
internal readonly record struct Escape(int Street, int From, Exit Straight, Exit Left, Exit Right, Draw Draw)
{
    private const int MostDraws = 50;
    private const float StepBeyond = 0.25f; // so far he has come as he looks round

    /// <summary>What a runner at his street's end sees, with the hero at that place.</summary>
    internal static Escape Of(QEL_PathInfo runner, Vector3 place, Vector3 hero, Draw draw)
    {
        int street = runner.currentPathIndex;
        (int last, int before) = runner.bTraverseReverse ? (0, 1) : (runner.pointCount[street] - 1, runner.pointCount[street] - 2);
        Vector3 end = runner.Waypoint(street, last), here = end + StepBeyond * Vector3.Normalize(end - runner.Waypoint(street, before));
        return new(street, runner.prevPathIndex, Way(0), Way(1), Way(2), draw);

        Exit Way(int side)
        {
            Successor next = runner.next(side);
            bool shut = runner.getAdjPathID(street, runner.bTraverseReverse, side) < 0;
            return shut ? Exit.None : new(next.Path, (hero - place).AngleTo(runner.Waypoint(next.Path, next.Touching) - here));
        }
    }

    internal Exit this[int side] => side switch { 1 => Left, 2 => Right, _ => Straight };

    /// <summary>The wished side, or else the first one that leads anywhere.</summary>
    internal int FirstFree(int wished = 0) => this[wished].Exists ? wished : Left.Exists ? 1 : Right.Exists ? 2 : 0;

    internal int AnySide() => FirstFree(Draw(0, 3));

    internal int To(int street) => Drawn(exit => exit.Street == street);

    /// <summary>With the hero at his heels he takes any side, but for four corners where he would run round in circles.</summary>
    internal int AtRandom(bool straightOn)
    {
        int side = straightOn && Straight.Exists ? 0 : Drawn(static exit => exit.Exists);
        int better = (Street, From) switch { (10, 11) => 2, (11, 10) => 1, (7, 0) => 1, (0, 7) => 2, _ => side };
        return this[better].Exists ? better : side;
    }

    /// <summary>
    /// The hero comes from elsewhere: a clever robber takes the way that leads farthest from him, a dull one runs into his arms.
    /// Neither takes the hero's own street if there is another.
    /// </summary>
    internal int ByWits(int intelligence, int heroStreet)
    {
        int side = Best(away: Draw(0, 101) <= intelligence);
        return this[side].Exists && this[side].Street == heroStreet ? Drawn(exit => exit.Exists && exit.Street != heroStreet) : side;
    }

    /// <summary>Who hunts the hero takes his street, or the way that leads nearest to him.</summary>
    internal int Hunting(int heroStreet)
    {
        for (int side = 0; side < 3; side++)
            if (this[side].Exists && this[side].Street == heroStreet) return side;
        return Best(away: false);
    }

    private int Best(bool away)
    {
        int best = -1;
        for (int side = 0; side < 3; side++)
            if (this[side].Exists && (best < 0 || (away ? this[side].Away >= this[best].Away : this[side].Away <= this[best].Away))) best = side;
        return Math.Max(best, 0);
    }

    private int Drawn(Predicate<Exit> fits)
    {
        int side = Draw(0, 3);
        for (int again = 0; again < MostDraws && !fits(this[side]); again++) side = Draw(0, 3);
        return FirstFree(side);
    }
}
