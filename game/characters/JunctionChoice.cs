using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A street that a runner can take at the end of his current street. AngleToHeroDegrees is the angle between the directions to this street and to
/// the hero.
/// </summary>
internal readonly record struct JunctionExit(int StreetIndex, float AngleToHeroDegrees)
{
    internal static readonly JunctionExit None = new(-1, 0);

    internal bool Exists => StreetIndex >= 0;
}

/// <summary>Chooses the street that the robber or an attacker takes at the end of his current street.</summary>
internal readonly record struct JunctionChoice(
    int CurrentStreetIndex, int PreviousStreetIndex, JunctionExit Straight, JunctionExit Left, JunctionExit Right, RandomInRange RandomInRange)
{
    private const int MaxRandomAttempts = 50;

    // How far beyond the end of the current street the angles to the next streets are measured.
    private const float DecisionPointDistanceBeyondStreetEnd = 0.25f;

    /// <summary>Creates the choice between the streets that follow the runner's current street.</summary>
    internal static JunctionChoice Create(RunnerPath runner, Vector3 runnerPosition, Vector3 heroPosition, RandomInRange randomInRange)
    {
        int streetIndex = runner.CurrentStreetIndex;
        int lastWaypoint = runner.IsStreetReversed ? 0 : runner.WaypointCounts[streetIndex] - 1;
        int waypointBefore = runner.IsStreetReversed ? 1 : runner.WaypointCounts[streetIndex] - 2;
        Vector3 end = runner.GetWaypoint(streetIndex, lastWaypoint);
        Vector3 decisionPoint = end + DecisionPointDistanceBeyondStreetEnd * Vector3.Normalize(end - runner.GetWaypoint(streetIndex, waypointBefore));
        return new(streetIndex, runner.PreviousStreetIndex, GetExit(Side.Straight), GetExit(Side.Left), GetExit(Side.Right), randomInRange);

        JunctionExit GetExit(Side side)
        {
            NextStreet next = runner.GetNextStreet(side);
            bool isClosed = runner.GetNextStreetIndex(streetIndex, runner.IsStreetReversed, side) < 0;
            if (isClosed) return JunctionExit.None;

            Vector3 streetDirection = runner.GetWaypoint(next.StreetIndex, next.FirstWaypointIndex) - decisionPoint;
            return new(next.StreetIndex, (heroPosition - runnerPosition).GetAngleDegreesTo(streetDirection));
        }
    }

    internal JunctionExit this[Side side] => side switch { Side.Left => Left, Side.Right => Right, _ => Straight };

    /// <summary>Returns the preferred side if a street follows there, otherwise the first side with a street.</summary>
    internal Side FindSideWithStreet(Side preferredSide = Side.Straight)
    {
        if (this[preferredSide].Exists) return preferredSide;
        if (Left.Exists) return Side.Left;
        return Right.Exists ? Side.Right : Side.Straight;
    }

    internal Side ChooseRandomSide() => FindSideWithStreet(StreetMap.GetRandomSide(RandomInRange));

    /// <summary>Returns the side that leads to the given street, or a random side if none does.</summary>
    internal Side ChooseSideLeadingTo(int streetIndex) => ChooseRandomMatchingSide(exit => exit.StreetIndex == streetIndex);

    /// <summary>
    /// Returns a random side for a robber who is closely followed by the hero. For some combinations of the previous and the current street the
    /// side is fixed, so that he doesn't run in circles.
    /// </summary>
    internal Side ChooseSideWhileFollowed(bool prefersStraightOn)
    {
        Side side = prefersStraightOn && Straight.Exists ? Side.Straight : ChooseRandomMatchingSide(static exit => exit.Exists);
        Side fixedSide = (CurrentStreetIndex, PreviousStreetIndex) switch
        {
            (10, 11) or (0, 7) => Side.Right,
            (11, 10) or (7, 0) => Side.Left,
            _ => side,
        };
        return this[fixedSide].Exists ? fixedSide : side;
    }

    /// <summary>
    /// Returns the side for a robber who isn't closely followed. His intelligence is the probability that he runs away from the hero instead of
    /// towards him. He avoids the hero's street if possible.
    /// </summary>
    internal Side ChooseSideByIntelligence(int intelligencePercent, int heroStreetIndex)
    {
        Side side = FindSideByAngleToHero(awayFromHero: RandomInRange(0, 101) <= intelligencePercent);
        bool leadsToHero = this[side].Exists && this[side].StreetIndex == heroStreetIndex;
        return leadsToHero ? ChooseRandomMatchingSide(exit => exit.Exists && exit.StreetIndex != heroStreetIndex) : side;
    }

    /// <summary>Returns the side that leads an attacker to the hero's street, or else in the hero's direction.</summary>
    internal Side FindSideTowardsHero(int heroStreetIndex)
    {
        foreach (Side side in StreetMap.Sides)
            if (this[side].Exists && this[side].StreetIndex == heroStreetIndex) return side;
        return FindSideByAngleToHero(awayFromHero: false);
    }

    private Side FindSideByAngleToHero(bool awayFromHero)
    {
        var bestSide = Side.Straight;
        foreach (Side side in StreetMap.Sides)
            if (this[side].Exists && (!this[bestSide].Exists || IsBetter(this[side], this[bestSide]))) bestSide = side;
        return bestSide;

        bool IsBetter(JunctionExit exit, JunctionExit bestExit) =>
            awayFromHero ? exit.AngleToHeroDegrees >= bestExit.AngleToHeroDegrees : exit.AngleToHeroDegrees <= bestExit.AngleToHeroDegrees;
    }

    // Returns a random side that meets the condition, or after several failed attempts any side with a street.
    private Side ChooseRandomMatchingSide(Predicate<JunctionExit> isMatch)
    {
        Side side = StreetMap.GetRandomSide(RandomInRange);
        for (int attempt = 0; attempt < MaxRandomAttempts && !isMatch(this[side]); attempt++) side = StreetMap.GetRandomSide(RandomInRange);
        return FindSideWithStreet(side);
    }
}
