using System.Numerics;
using static Game.CharacterAnimation;

namespace Game;

/// <summary>Chooses the street that the robber takes at a junction, and turns him round if he runs towards the hero.</summary>
internal sealed class RobberTurns(Robber robber)
{
    internal const float MaxHeroDistanceForUTurn = 8, MinSecondsBetweenUTurns = 3;

    private float lastForcedUTurnTime;

    /// <summary>When the robber last turned left or right.</summary>
    internal float LastTurnTime { get; private set; }

    /// <summary>How many times in a row the robber has turned to the same side in the alleys.</summary>
    private int alleyLeftTurnCount, alleyRightTurnCount;

    /// <summary>Whether the robber must make a U-turn, because his alley leads to the hero.</summary>
    private bool mustMakeUTurn;

    internal bool IsMakingUTurn { get; private set; }

    /// <summary>Whether the robber is turning left or right at a junction, and hasn't reached the next street yet.</summary>
    internal bool IsTurning { get; private set; }

    private Run Run => robber.Run;
    private Hero Hero => Run.Hero;
    private RunnerPath Path => robber.Path;

    /// <summary>Prepares the robber for a new start on a street.</summary>
    internal void PrepareForStart() => IsMakingUTurn = IsTurning = false;

    /// <summary>Lets the robber turn round if he runs towards the hero, or may soon run towards the hero.</summary>
    internal void Update()
    {
        TurnAwayFromHero();
        if (mustMakeUTurn && !IsMakingUTurn && Path.IsInAlley && IsAwayFromStreetEnds) ForceUTurn();
    }

    private bool IsAwayFromStreetEnds =>
        Path.WaypointNumber > 1 && Path.WaypointNumber < Path.WaypointCounts[Path.CurrentStreetIndex] - 1;

    // ---- At a junction

    /// <summary>Lets the robber leave his street at its end, unless he makes a U-turn instead.</summary>
    internal void LeaveStreet()
    {
        if (ChooseSide() is not { } side) return;
        CountAlleyTurns(side);
        robber.Runner.LeaveStreet(side, Run);
        IsTurning = side != Side.Straight;
    }

    internal void OnStreetEntered() => IsTurning = false;

    /// <summary>Whether the hero is about to grab the robber.</summary>
    private bool IsHeroAboutToGrab => Run.RobberCatch.State == CatchState.InReach;

    private int GetNextStreetIndex(Side side) => Path.GetNextStreetIndex(Path.CurrentStreetIndex, Path.IsStreetReversed, side);

    // Returns the side to which the robber turns at the end of a street, or null if he makes a U-turn instead.
    private Side? ChooseSide()
    {
        JunctionChoice junction = CreateJunctionChoice();
        int heroStreetIndex = Hero.Path.CurrentStreetIndex;
        if (Run.Phase == RunPhase.NextRobber && !robber.IsHeroOnSameStreet) return junction.ChooseSideLeadingTo(heroStreetIndex);
        if (Run.Phase == RunPhase.NextRobber || IsHeroAboutToGrab) return junction.FindSideWithStreet();
        if (Run.IsRobberCaught || Run.IsLesson || robber.BodyAnimator.IsInState(Constants.RobberHitAnimationStateName))
            return Run.IsDailyChallenge ? junction.ChooseRandomSide() : junction.FindSideWithStreet();
        if (robber.IsHeroOnSameStreet && Hero.Path.IsStreetReversed == Path.IsStreetReversed)
        {
            bool hasTurnedOften = alleyLeftTurnCount > 1 || alleyRightTurnCount > 1;
            return junction.ChooseSideWhileFollowed(Path.IsInAlley && !robber.Pace.IsOutOfSight && hasTurnedOften);
        }

        Side side = junction.ChooseSideByIntelligence(robber.IntelligencePercent, heroStreetIndex);
        bool isHeroInNextAlley = junction[side].StreetIndex == heroStreetIndex && StreetMap.IsAlley(heroStreetIndex);
        if (!isHeroInNextAlley) return side;
        ForceUTurn();
        return null;
    }

    private JunctionChoice CreateJunctionChoice() =>
        JunctionChoice.Create(Path, robber.Model!.Position, Hero.Model.Position, RandomStreams.RobberDirections);

    private void CountAlleyTurns(Side side)
    {
        if (side != Side.Straight) LastTurnTime = Run.TimeAsFloat;
        if (!Path.IsInAlley)
        {
            alleyLeftTurnCount = alleyRightTurnCount = 0;
            return;
        }
        if (robber.Pace.IsOutOfSight) return;

        if (side == Side.Left)
        {
            alleyLeftTurnCount++;
            alleyRightTurnCount = 0;
        }
        else if (side == Side.Right)
        {
            alleyRightTurnCount++;
            alleyLeftTurnCount = 0;
        }
    }

    // ---- Turning round

    /// <summary>Lets the robber make a U-turn if he runs straight towards the hero.</summary>
    private void TurnAwayFromHero()
    {
        if (IsMakingUTurn || !robber.IsHeroOnSameStreet || Path.IsStreetReversed == Hero.Path.IsStreetReversed
            || Vector3.Distance(Hero.Model.Position, robber.Model!.Position) >= MaxHeroDistanceForUTurn) return;
        StartUTurn();
    }

    /// <summary>Lets the robber make a U-turn regardless of the hero's position. Repeated calls within a short time are ignored.</summary>
    internal void ForceUTurn()
    {
        if (Run.TimeAsFloat - lastForcedUTurnTime < MinSecondsBetweenUTurns) return;
        lastForcedUTurnTime = Run.TimeAsFloat;
        StartUTurn();
        robber.Pace.MarkInSight();
    }

    /// <summary>Checks whether the robber must turn round soon, because his alley leads to the hero.</summary>
    internal void PlanUTurnIfAlleyLeadsToHero() => mustMakeUTurn = DoesAlleyLeadToHero();

    // Whether the robber may soon leave an alley onto the hero's street, and isn't in the hero's sight yet.
    private bool DoesAlleyLeadToHero()
    {
        if (!robber.Pace.IsOutOfSight || !Path.IsInAlley || robber.IsHeroOnSameStreet) return false;
        if (Path.WaypointNumber < Path.WaypointCounts[Path.CurrentStreetIndex] / 2) return false;
        int heroStreetIndex = Hero.Path.CurrentStreetIndex;
        return GetNextStreetIndex(Side.Straight) == heroStreetIndex || GetNextStreetIndex(Side.Left) == heroStreetIndex
            || GetNextStreetIndex(Side.Right) == heroStreetIndex;
    }

    private void StartUTurn()
    {
        robber.Runner.TurnRound();
        robber.PlaceInLane(-robber.LaneOffset);

        robber.AnimationState = MakingUTurn;
        IsMakingUTurn = true;
    }

    /// <summary>
    /// Lets the robber run on after a U-turn. As after a hit, he is only as fast as the hero for a moment, so that he doesn't regain his lead at
    /// once.
    /// </summary>
    internal void EndUTurn()
    {
        IsMakingUTurn = false;
        robber.Pace.PauseLeadRecovery();
        robber.Pace.SetSpeed(Hero.Path.Speed);
    }
}
