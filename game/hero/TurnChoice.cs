using System.Numerics;
using Engine;

namespace Game;

/// <summary>Decides on which side the hero leaves his street, and when he can't turn.</summary>
internal sealed class TurnChoice(Run run)
{
    private RunnerPath HeroPath => run.Hero.Path;

    /// <summary>Chooses the side for the hero if the player doesn't steer him at the moment.</summary>
    public void ChooseTurnSideWithoutPlayer()
    {
        if (run.HasRobber && run.IsRobberCaught) TurnTowardsCaughtRobber();
        else if (run.Protection.CanRunThroughObstacles && run.RequestedAction.Kind is null)
            run.RequestedAction.SetSide(FindSideTowardsRobber());
        if (run.IsHeroProtectedByDevTools) run.RequestedAction.SetSide(FindSideTowardsRobber());
    }

    private void TurnTowardsCaughtRobber()
    {
        for (int attempt = 0; attempt <= 50; attempt++)
        {
            run.RequestedAction.SetSide(StreetMap.GetRandomSide(RandomStreams.StartStreetsAndChallenges));
            int nextStreetIndex = HeroPath.GetNextStreetIndex(HeroPath.CurrentStreetIndex, HeroPath.IsStreetReversed, run.RequestedAction.Side);
            if (nextStreetIndex != -1 && nextStreetIndex == run.Robber.Path.CurrentStreetIndex) return;
        }
    }

    /// <summary>Whether the hero can't turn to the requested side now, and changes lanes instead.</summary>
    public bool IsTurnRefused()
    {
        int streetIndex = HeroPath.CurrentStreetIndex;
        bool isStreetReversed = HeroPath.IsStreetReversed;
        if (StreetMap.IsAlley(streetIndex) && !StreetMap.IsAlleyBehindGate(streetIndex)) return false;
        bool isTurnTowardsGate = run.RequestedAction.IsSideSwipe
            && StreetMap.IsAlleyBehindGate(StreetMap.Town.GetNextStreet(streetIndex, isStreetReversed, run.RequestedAction.Side).StreetIndex);
        if (isTurnTowardsGate && run.Town.FirstAlleyGate is { IsVisible: true }) return true;
        if (run.RequestedAction.IsSideSwipe && IsStreetBlockedInLesson(GetNextStreetIndex(run.RequestedAction.Side))) return true;
        return run.HasRobber && Lane.HasLaneBeside(run.Lanes.LaneOffset, run.RequestedAction.Side) && DoesTurnLeadAwayFromRobber();
    }

    /// <summary>Whether a turn is postponed, because the hero is still changing lanes and the turn would lead away from the robber.</summary>
    public bool IsTurnPostponed()
    {
        bool isChangingLane = run.RequestedAction.Side == Side.Left && run.Lanes.LaneOffset < 0 && run.Lanes.LaneOffset != Lane.Left
            || run.RequestedAction.Side == Side.Right && run.Lanes.LaneOffset > 0 && run.Lanes.LaneOffset != Lane.Right;
        return run.HasRobber && isChangingLane && DoesTurnLeadAwayFromRobber();
    }

    // In a lesson, the hero can't turn into a street with tyres right behind the corner, because the player would see them too late.
    public bool IsStreetBlockedInLesson(int streetIndex) => run.Lessons.IsPlayingGestureLesson && LessonObject.IsStreetBlockedByTyres(streetIndex);

    private bool DoesTurnLeadAwayFromRobber()
    {
        int robberStreetIndex = run.Robber.Path.CurrentStreetIndex;
        if (HeroPath.IsInJunction) return HeroPath.CurrentStreetIndex == robberStreetIndex;

        int straightStreetIndex = GetNextStreetIndex(Side.Straight), wantedStreetIndex = GetNextStreetIndex(run.RequestedAction.Side);
        if (straightStreetIndex == -1 || wantedStreetIndex == -1) return false;
        if (robberStreetIndex != straightStreetIndex && robberStreetIndex != GetNextStreetIndex(Side.Left)
            && robberStreetIndex != GetNextStreetIndex(Side.Right)) return false;
        return wantedStreetIndex != robberStreetIndex || straightStreetIndex == robberStreetIndex;
    }

    private int GetNextStreetIndex(Side side) => HeroPath.GetNextStreetIndex(HeroPath.CurrentStreetIndex, HeroPath.IsStreetReversed, side);

    /// <summary>Returns the side that leads towards the robber. Without a robber, returns the first side with a street.</summary>
    public Side FindSideTowardsRobber()
    {
        if (!run.HasRobber)
        {
            if (HeroPath.GetNextStreet(Side.Straight).Exists) return Side.Straight;
            return HeroPath.GetNextStreet(Side.Left).Exists ? Side.Left : Side.Right;
        }
        foreach (Side side in StreetMap.Sides)
        {
            NextStreet nextStreet = HeroPath.GetNextStreet(side);
            if (nextStreet.Exists && nextStreet.StreetIndex == run.Robber.Path.CurrentStreetIndex) return side;
        }

        Vector3 toRobber = (run.Robber.Model!.Position - run.Hero.Model.Position).Normalized();
        Vector3 direction = run.Runner.RecalculateDirection();
        int waypointIndex = Math.Min(HeroPath.WaypointNumber, HeroPath.WaypointCounts[HeroPath.CurrentStreetIndex] - 1);
        Vector3 referencePoint = HeroPath.GetWaypoint(HeroPath.CurrentStreetIndex, waypointIndex) + direction * 0.25f;
        var bestSide = Side.Straight;
        float smallestAngle = float.MaxValue;
        foreach (Side side in StreetMap.Sides)
        {
            NextStreet nextStreet = HeroPath.GetNextStreet(side);
            if (!nextStreet.Exists) continue;
            Vector3 streetBeginning = HeroPath.GetWaypoint(nextStreet.StreetIndex, nextStreet.FirstWaypointIndex);
            float angle = toRobber.GetAngleDegreesTo((streetBeginning - referencePoint).Normalized());
            if (angle <= smallestAngle) (bestSide, smallestAngle) = (side, angle);
        }
        return bestSide;
    }
}
