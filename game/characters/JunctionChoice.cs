using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A street that a runner can take at the end of his own. AngleToHero is the angle between it and the direction to the hero, from 0 to 180 degrees.
/// </summary>
internal readonly record struct Exit(int Street, float AngleToHero)
{
    internal static readonly Exit None = new(-1, 0);

    internal bool Exists => Street >= 0;
}

/// <summary>Chooses the side that a robber takes at the end of a street: 0 is straight on, 1 left, 2 right.</summary>
internal readonly record struct JunctionChoice(int Street, int PreviousStreet, Exit Straight, Exit Left, Exit Right, Draw Draw)
{
    private const int MaxDraws = 50;
    private const float DecisionDistance = 0.25f; // how far beyond the end of the street he decides

    /// <summary>Collects the streets that a runner can take at the end of his own. Needs the places of the runner and the hero.</summary>
    internal static JunctionChoice Create(QEL_PathInfo runner, Vector3 place, Vector3 hero, Draw draw)
    {
        int street = runner.currentPathIndex;
        (int last, int before) = runner.bTraverseReverse ? (0, 1) : (runner.pointCount[street] - 1, runner.pointCount[street] - 2);
        Vector3 end = runner.Waypoint(street, last), here = end + DecisionDistance * Vector3.Normalize(end - runner.Waypoint(street, before));
        return new(street, runner.prevPathIndex, Way(0), Way(1), Way(2), draw);

        Exit Way(int side)
        {
            NextStreet next = runner.next(side);
            bool shut = runner.getAdjPathID(street, runner.bTraverseReverse, side) < 0;
            return shut ? Exit.None : new(next.Path, (hero - place).AngleTo(runner.Waypoint(next.Path, next.FirstWaypoint) - here));
        }
    }

    internal Exit this[int side] => side switch { 1 => Left, 2 => Right, _ => Straight };

    /// <summary>Returns the preferred side, or if no street follows there, the first side with one.</summary>
    internal int FindSide(int preferred = 0) => this[preferred].Exists ? preferred : Left.Exists ? 1 : Right.Exists ? 2 : 0;

    internal int AnySide() => FindSide(Draw(0, 3));

    internal int To(int street) => DrawMatchingSide(exit => exit.Street == street);

    /// <summary>
    /// Returns a random side, for a robber with the hero right behind him. At four corners the side is fixed, otherwise he would run in circles.
    /// </summary>
    internal int RandomSide(bool straightOn)
    {
        int side = straightOn && Straight.Exists ? 0 : DrawMatchingSide(static exit => exit.Exists);
        int better = (Street, PreviousStreet) switch { (10, 11) => 2, (11, 10) => 1, (7, 0) => 1, (0, 7) => 2, _ => side };
        return this[better].Exists ? better : side;
    }

    /// <summary>
    /// Returns the side for a robber who isn't directly followed by the hero. An intelligent robber takes the street
    /// that leads away from the hero, others run towards him. All avoid the hero's own street if there is another.
    /// </summary>
    internal int SideByIntelligence(int intelligence, int heroStreet)
    {
        int side = FindSideByAngle(away: Draw(0, 101) <= intelligence);
        return this[side].Exists && this[side].Street == heroStreet ? DrawMatchingSide(exit => exit.Exists && exit.Street != heroStreet) : side;
    }

    /// <summary>Returns the side for a runner who hunts the hero: the hero's street, or else the one that leads nearest to him.</summary>
    internal int SideTowardsHero(int heroStreet)
    {
        for (int side = 0; side < 3; side++)
            if (this[side].Exists && this[side].Street == heroStreet) return side;
        return FindSideByAngle(away: false);
    }

    private int FindSideByAngle(bool away)
    {
        int best = -1;
        for (int side = 0; side < 3; side++)
            if (this[side].Exists && (best < 0 || (away ? this[side].AngleToHero >= this[best].AngleToHero : this[side].AngleToHero <= this[best].AngleToHero))) best = side;
        return Math.Max(best, 0);
    }

    private int DrawMatchingSide(Predicate<Exit> fits)
    {
        int side = Draw(0, 3);
        for (int again = 0; again < MaxDraws && !fits(this[side]); again++) side = Draw(0, 3);
        return FindSide(side);
    }
}
