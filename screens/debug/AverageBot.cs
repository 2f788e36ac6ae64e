using System.Numerics;
using Engine;

namespace Game;

/// <summary>A bot that plays like an average person: it overlooks some objects and doesn't know the shortest way to the goal.</summary>
internal sealed class AverageBot(PelloranGame game, int seed) : SkilledBot(game, seed)
{
    private const int OverlookedObjectPercent = 3;

    // Makes streets seem longer each time the bot has taken them, so that it doesn't run in circles for ever.
    private const float VisitedStreetPenaltyDistance = 30;

    private readonly SeededRandom random = new(seed);
    private readonly Dictionary<Vector3, bool> isNoticedByObjectPosition = [];
    private readonly List<int> visitedStreetIndices = [];

    // Caches the decision for each object, so that the bot doesn't suddenly notice an object that it has overlooked before.
    protected override bool HasNoticed(StreetObject streetObject)
    {
        if (isNoticedByObjectPosition.TryGetValue(streetObject.Position, out bool isNoticed)) return isNoticed;
        isNoticed = random.Next(0, 100) >= OverlookedObjectPercent;
        isNoticedByObjectPosition[streetObject.Position] = isNoticed;
        return isNoticed;
    }

    protected override Side ChooseTurnSide()
    {
        Side[] openSides = [.. StreetMap.Sides.Where(side => HeroPath.GetNextStreet(side).Exists)];
        if (GoalStreetIndex is not { } goalStreetIndex)
            return openSides.MaxBy(side => CalculateTurnValue(side, searchedStreetCount: 1) + random.Next(0, 3));

        foreach (Side side in openSides)
            if (HeroPath.GetNextStreet(side).StreetIndex == goalStreetIndex) return side;

        visitedStreetIndices.Add(HeroPath.CurrentStreetIndex);
        return openSides.MinBy(side =>
        {
            NextStreet nextStreet = HeroPath.GetNextStreet(side);
            int visitCount = visitedStreetIndices.Count(streetIndex => streetIndex == nextStreet.StreetIndex);
            return GetDistanceToGoal(nextStreet, goalStreetIndex) + VisitedStreetPenaltyDistance * visitCount;
        });
    }

    // Returns the straight-line distance from the far end of a street to the goal. The small map shows players where the goal is, but not which
    // streets lead there.
    private float GetDistanceToGoal(NextStreet startStreet, int goalStreetIndex)
    {
        int lastWaypointIndex = startStreet.IsStreetReversed ? 0 : HeroPath.WaypointCounts[startStreet.StreetIndex] - 1;
        Vector3 streetEnd = HeroPath.GetWaypoint(startStreet.StreetIndex, lastWaypointIndex);
        return Vector3.Distance(streetEnd, HeroPath.GetWaypoint(goalStreetIndex, HeroPath.WaypointCounts[goalStreetIndex] / 2));
    }
}
