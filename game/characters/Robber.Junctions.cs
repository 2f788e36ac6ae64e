using System.Numerics;
using Engine;
using static Game.CharacterAnimation;

namespace Game;

// Chooses the street that the robber takes at a junction, and turns him round if he runs towards the hero.
public sealed partial class Robber
{
    private const float MaxHeroDistanceForUTurn = 8, MinSecondsBetweenUTurns = 3;

    private float lastForcedUTurnTime;
    internal bool IsMakingUTurn;

    /// <summary>The <see cref="Side"/> to which the robber turns at the end of his street.</summary>
    private int nextSide;

    private float lastTurnTime;

    /// <summary>How many times in a row the robber has turned to the same side in the alleys.</summary>
    private int alleyLeftTurnCount, alleyRightTurnCount;

    /// <summary>Whether the robber must make a U-turn, because his alley leads to the hero.</summary>
    private bool mustMakeUTurn;

    private static RunnerPath HeroPath => Hero.HeroPath;

    private bool IsHeroOnSameStreet => RobberPath.CurrentStreetIndex == HeroPath.CurrentStreetIndex;

    /// <summary>Whether the hero is about to grab the robber.</summary>
    private static bool IsHeroAboutToGrab => Hero.RobberCatch.State == CatchState.Catching;

    private int GetNextStreetIndex(int side) => RobberPath.GetNextStreetIndex(RobberPath.CurrentStreetIndex, RobberPath.IsReversed, side);

    // Chooses the side to which the robber turns at the end of a street. Returns false if he makes a U-turn instead.
    private bool TryChooseSide()
    {
        JunctionChoice junction = CreateJunctionChoice();
        int heroStreetIndex = HeroPath.CurrentStreetIndex;
        if (Hero.IsNextRobberComing && !IsHeroOnSameStreet) nextSide = junction.ChooseSideLeadingTo(heroStreetIndex);
        else if (Hero.IsNextRobberComing || IsHeroAboutToGrab) nextSide = junction.FindOpenSide();
        else if (Hero.IsRobberCaught || Hero.IsInLesson || BodyAnimator.IsInState(Constants.RobberHitStateName))
            nextSide = Hero.IsInDailyChallenge ? junction.ChooseRandomSide() : junction.FindOpenSide();
        else if (IsHeroOnSameStreet && HeroPath.IsReversed == RobberPath.IsReversed)
        {
            bool hasTurnedOften = alleyLeftTurnCount > 1 || alleyRightTurnCount > 1;
            nextSide = junction.ChooseSideWhileFollowed(RobberPath.IsInAlley && !IsOutOfSight && hasTurnedOften);
        }
        else
        {
            nextSide = junction.ChooseSideByIntelligence(IntelligencePercent, heroStreetIndex);
            bool isHeroInNextAlley = junction[nextSide].StreetIndex == heroStreetIndex && StreetMap.IsAlley(heroStreetIndex);
            if (isHeroInNextAlley)
            {
                ForceUTurn();
                return false;
            }
        }
        CountAlleyTurns();
        return true;
    }

    private JunctionChoice CreateJunctionChoice() =>
        JunctionChoice.Create(RobberPath, Model!.Position, Hero.Model.Position, RandomStreams.RobberDirections);

    private void CountAlleyTurns()
    {
        if (nextSide != Side.Straight) lastTurnTime = Hero.GameTime;
        if (!RobberPath.IsInAlley)
        {
            alleyLeftTurnCount = alleyRightTurnCount = 0;
            return;
        }
        if (IsOutOfSight) return;

        if (nextSide == Side.Left)
        {
            alleyLeftTurnCount++;
            alleyRightTurnCount = 0;
        }
        else if (nextSide == Side.Right)
        {
            alleyRightTurnCount++;
            alleyLeftTurnCount = 0;
        }
    }

    // ---- Turning round

    /// <summary>Lets the robber make a U-turn if he runs straight towards the hero.</summary>
    private void TurnAwayFromHero()
    {
        if (IsMakingUTurn || !IsHeroOnSameStreet || RobberPath.IsReversed == HeroPath.IsReversed
            || Vector3.Distance(Hero.Model.Position, Model!.Position) >= MaxHeroDistanceForUTurn) return;
        StartUTurn();
    }

    /// <summary>Lets the robber make a U-turn regardless of the hero's position. Repeated calls within a short time are ignored.</summary>
    public void ForceUTurn()
    {
        if (Hero.GameTime - lastForcedUTurnTime < MinSecondsBetweenUTurns) return;
        lastForcedUTurnTime = Hero.GameTime;
        StartUTurn();
        IsOutOfSight = false;
    }

    // Whether the robber may soon leave an alley onto the hero's street, and isn't in the hero's sight yet.
    private bool IsRunningIntoHero()
    {
        if (!IsOutOfSight || !RobberPath.IsInAlley || IsHeroOnSameStreet) return false;
        if (RobberPath.WaypointNumber < RobberPath.WaypointCounts[RobberPath.CurrentStreetIndex] / 2) return false;
        int heroStreetIndex = HeroPath.CurrentStreetIndex;
        return GetNextStreetIndex(Side.Straight) == heroStreetIndex || GetNextStreetIndex(Side.Left) == heroStreetIndex
            || GetNextStreetIndex(Side.Right) == heroStreetIndex;
    }

    private void StartUTurn()
    {
        Runner.TurnRound();
        PlaceInLane(-LaneOffset);

        AnimationState = MakingUTurn;
        IsMakingUTurn = true;
    }

    /// <summary>
    /// Lets the robber run on after a U-turn. As after a hit, he is only as fast as the hero for a moment, so that he doesn't regain his lead at
    /// once.
    /// </summary>
    internal void EndUTurn()
    {
        IsMakingUTurn = false;
        WasJustHit = true;
        LastHitTime = Clock.SceneTime;
        RobberPath.Speed = HeroPath.Speed;
    }
}
