using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A street that a runner can take at the end of his current one. AngleToHero is the angle in degrees
/// between the direction to the start of this street and the direction to the hero.
/// </summary>
internal readonly record struct Exit(int Street, float AngleToHero)
{
    internal static readonly Exit None = new(-1, 0);

    internal bool Exists => Street >= 0;
}

/// <summary>
/// Chooses the street that the robber or an attacker takes at the end of his current one. Each street is
/// represented by the side on which it follows: 0 is straight on, 1 left, 2 right.
/// </summary>
internal readonly record struct JunctionChoice(int Street, int PreviousStreet, Exit Straight, Exit Left, Exit Right, Draw Draw)
{
    private const int MaxDraws = 50;

    // The angles to the next streets are measured from a point this far beyond the end of the current street.
    private const float DecisionDistance = 0.25f;

    /// <summary>Collects the streets that follow at the end of the runner's current street.</summary>
    internal static JunctionChoice Create(QEL_PathInfo runner, Vector3 place, Vector3 hero, Draw draw)
    {
        int street = runner.currentPathIndex;
        int lastWaypoint = runner.bTraverseReverse ? 0 : runner.pointCount[street] - 1;
        int waypointBefore = runner.bTraverseReverse ? 1 : runner.pointCount[street] - 2;
        Vector3 end = runner.Waypoint(street, lastWaypoint);
        Vector3 decisionPoint = end + DecisionDistance * Vector3.Normalize(end - runner.Waypoint(street, waypointBefore));
        return new(street, runner.prevPathIndex, GetExit(0), GetExit(1), GetExit(2), draw);

        Exit GetExit(int side)
        {
            NextStreet next = runner.next(side);
            bool isClosed = runner.getAdjPathID(street, runner.bTraverseReverse, side) < 0;
            return isClosed ? Exit.None : new(next.Path, (hero - place).AngleTo(runner.Waypoint(next.Path, next.FirstWaypoint) - decisionPoint));
        }
    }

    internal Exit this[int side] => side switch { 1 => Left, 2 => Right, _ => Straight };

    /// <summary>Returns the preferred side, or if no street follows there, the first side with a street.</summary>
    internal int FindSide(int preferred = 0)
    {
        if (this[preferred].Exists) return preferred;
        if (Left.Exists) return 1;
        return Right.Exists ? 2 : 0;
    }

    internal int AnySide() => FindSide(Draw(0, 3));

    /// <summary>Returns the side on which the given street follows, or if it doesn't follow here, a random side.</summary>
    internal int To(int street) => DrawMatchingSide(exit => exit.Street == street);

    /// <summary>
    /// Returns a random side, for a robber with the hero right behind him. Between two pairs of
    /// neighbouring streets the side is fixed, because a random one could lead the robber in circles.
    /// </summary>
    internal int RandomSide(bool straightOn)
    {
        int side = straightOn && Straight.Exists ? 0 : DrawMatchingSide(static exit => exit.Exists);
        int fixedSide = (Street, PreviousStreet) switch { (10, 11) => 2, (11, 10) => 1, (7, 0) => 1, (0, 7) => 2, _ => side };
        return this[fixedSide].Exists ? fixedSide : side;
    }

    /// <summary>
    /// Returns the side for a robber who isn't directly followed by the hero. The intelligence is the probability in percent
    /// that he takes the street that leads away from the hero. Otherwise he runs towards the hero. In both cases he avoids
    /// the hero's own street if another one follows.
    /// </summary>
    internal int SideByIntelligence(int intelligence, int heroStreet)
    {
        int side = FindSideByAngle(away: Draw(0, 101) <= intelligence);
        bool leadsToHero = this[side].Exists && this[side].Street == heroStreet;
        return leadsToHero ? DrawMatchingSide(exit => exit.Exists && exit.Street != heroStreet) : side;
    }

    /// <summary>
    /// Returns the side for an attacker who runs towards the hero: the hero's street, or if
    /// it doesn't follow here, the street in the hero's direction.
    /// </summary>
    internal int SideTowardsHero(int heroStreet)
    {
        for (int side = 0; side < 3; side++)
            if (this[side].Exists && this[side].Street == heroStreet) return side;
        return FindSideByAngle(away: false);
    }

    private int FindSideByAngle(bool away)
    {
        int bestSide = -1;
        for (int side = 0; side < 3; side++)
            if (this[side].Exists && (bestSide < 0 || IsBetter(this[side].AngleToHero, this[bestSide].AngleToHero))) bestSide = side;
        return Math.Max(bestSide, 0);

        bool IsBetter(float angle, float bestAngle) => away ? angle >= bestAngle : angle <= bestAngle;
    }

    // Returns a random side whose street fits. After too many attempts, returns any side with a street.
    private int DrawMatchingSide(Predicate<Exit> fits)
    {
        int side = Draw(0, 3);
        for (int attempt = 0; attempt < MaxDraws && !fits(this[side]); attempt++) side = Draw(0, 3);
        return FindSide(side);
    }
}
