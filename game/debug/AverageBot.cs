using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A bot that plays like most people. It overlooks three of a hundred objects, knows the
/// town no further than the next street, and only turns after the robber has turned.
/// </summary>
internal sealed class AverageBot(QEL_Hero hero, int seed) : SkilledBot(hero, seed)
{
    private const int OverlookedPercent = 3;

    // How much further a street seems each time the bot has run it without finding the goal, so that it tries another way.
    private const float VisitedStreetPenalty = 30;

    private readonly SeededRandom dice = new(seed);
    private readonly Dictionary<Vector3, bool> noticed = [];
    private readonly List<int> visitedStreets = [];

    // An object that the bot has overlooked once stays unnoticed.
    protected override bool Notices(QEL_ObjInfo thing)
    {
        if (!noticed.TryGetValue(thing.ObjPos, out bool sees)) noticed[thing.ObjPos] = sees = dice.Next(0, 100) >= OverlookedPercent;
        return sees;
    }

    protected override int ChooseSide()
    {
        NextStreet[] ways = [.. Enumerable.Range(0, 3).Select(side => StreetMap.Town.GetNextStreet(Path.currentPathIndex, Path.bTraverseReverse, side))];
        int[] open = [.. Enumerable.Range(0, 3).Where(side => ways[side].Exists)];
        if (GoalStreet is not { } goal) return open.MaxBy(side => StreetValue(Path.currentPathIndex, Path.bTraverseReverse, side, 1) + dice.Next(0, 3));
        int robberSide = Array.FindIndex(ways, way => way.Exists && way.Path == goal);
        if (robberSide >= 0) return robberSide;
        visitedStreets.Add(Path.currentPathIndex);
        return open.MinBy(side => DistanceToGoal(ways[side], goal) + VisitedStreetPenalty * visitedStreets.Count(street => street == ways[side].Path));
    }

    // Returns the distance to the goal in a straight line. The small map only shows where the goal is, not which streets lead there.
    private float DistanceToGoal(NextStreet way, int goal)
    {
        Vector3 end = Path.Waypoint(way.Path, way.Reversed ? 0 : Path.pointCount[way.Path] - 1);
        return Vector3.Distance(end, Path.Waypoint(goal, Path.pointCount[goal] / 2));
    }
}
