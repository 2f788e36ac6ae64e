using System.Numerics;

namespace Game;

/// <summary>Finds the target of a kick or throw: the place where the robber will be when the ball or object arrives.</summary>
internal static class Aim
{
    private const float AimDistanceWithoutRobber = 8;

    /// <summary>Returns one of three flight times, depending on the distance to the robber.</summary>
    public static float ChooseFlightSeconds(
        Run run, Vector3 startPosition, float secondsToNearRobber, float secondsToMidwayRobber, float secondsToFarRobber)
    {
        float distance = run.HasRobber ? Vector3.Distance(startPosition, run.Robber.Model!.Position) : float.MaxValue;
        return distance switch { < 1.25f => secondsToNearRobber, < 1.5f => secondsToMidwayRobber, _ => secondsToFarRobber };
    }

    /// <summary>Returns the target position of a kick or throw at the running robber, and how far the object has to fly.</summary>
    public static Vector3 FindTargetPosition(Run run, float flightSeconds, out float flightDistance)
    {
        RunnerPath heroPath = run.Hero.Path;
        int streetIndex = heroPath.CurrentStreetIndex, waypoint = heroPath.WaypointNumber;
        flightDistance = Math.Max(Ballistics.MinFlightDistance, PredictRobberDistanceAheadOfHero(run, flightSeconds) ?? AimDistanceWithoutRobber);
        if (heroPath.IsInJunction) flightDistance += 0.55f;

        // The distance to the target is measured from a waypoint that the hero has already passed.
        int startWaypoint;
        if (heroPath.IsStreetReversed) startWaypoint = Math.Max(waypoint - 1, 1);
        else startWaypoint = waypoint == heroPath.WaypointCounts[streetIndex] - 1 ? waypoint - 1 : waypoint;
        float distancePassed =
            heroPath.IsInJunction ? 0 : Vector3.Distance(heroPath.GetWaypoint(streetIndex, startWaypoint), run.Runner.CenterLinePoint);
        float targetDistance = distancePassed + Ballistics.CalculateAimDistance(flightDistance);
        return heroPath.FindThrowTarget(streetIndex, startWaypoint, targetDistance, heroPath.IsStreetReversed, Side.Straight)
            .GetPositionInLane(run.HasRobber ? run.Robber.LaneOffset : run.Lanes.LaneOffset);
    }

    /// <summary>
    /// Predicts how far the robber will be ahead of the hero after some seconds, measured along the street. Returns null if the robber is neither on
    /// the hero's street nor on the street that continues it straight on.
    /// </summary>
    private static float? PredictRobberDistanceAheadOfHero(Run run, float flightSeconds)
    {
        if (!run.HasRobber || run.Robber.Path is not { } robberPath) return null;

        RunnerPath heroPath = run.Hero.Path;
        if (robberPath.CurrentStreetIndex == heroPath.CurrentStreetIndex && run.Town.Camera.IsOnScreen(run.Robber.Model!.Position))
        {
            // The robber's speed already contains this multiplier. It is applied again on purpose: the longer a chase lasts, the more throws and kicks
            // go too far, so that it gets harder.
            float predictedSpeed = robberPath.Speed * run.Speed.ChaseSpeedMultiplier;
            return robberPath.DistanceOnStreet + predictedSpeed * flightSeconds - heroPath.DistanceOnStreet;
        }
        if (robberPath.CurrentStreetIndex == heroPath.GetNextStreetIndex(heroPath.CurrentStreetIndex, heroPath.IsStreetReversed, Side.Straight))
        {
            const float junctionLength = 1;
            return heroPath.DistanceToStreetEnd + robberPath.DistanceOnStreet + robberPath.Speed * flightSeconds + junctionLength;
        }
        return null;
    }
}
