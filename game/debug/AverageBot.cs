using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A bot that plays like most people. It overlooks 3 % of the objects, doesn't know its way through the town, and follows the robber only when
/// it has seen where he has turned.
/// </summary>
internal sealed class AverageBot(QEL_Hero hero, int seed) : SkilledBot(hero, seed)
{
    private const int OverlookedPercent = 3;

    // Added to the distance of a way for each time that the bot has already taken it. This makes it try other ways if it doesn't reach its goal.
    private const float VisitedStreetPenalty = 30;

    private readonly SeededRandom dice = new(seed);
    private readonly Dictionary<Vector3, bool> noticed = [];
    private readonly List<int> visitedStreets = [];

    // Decides once for each object, so that the bot doesn't suddenly notice an object that it has overlooked before.
    protected override bool Notices(QEL_ObjInfo thing)
    {
        if (!noticed.TryGetValue(thing.ObjPos, out bool sees)) noticed[thing.ObjPos] = sees = dice.Next(0, 100) >= OverlookedPercent;
        return sees;
    }

    protected override int ChooseSide()
    {
        NextStreet[] nextStreets = [.. Enumerable.Range(0, 3).Select(side => StreetMap.Town.GetNextStreet(Path.currentPathIndex, Path.bTraverseReverse, side))];
        int[] openSides = [.. Enumerable.Range(0, 3).Where(side => nextStreets[side].Exists)];
        if (GoalStreet is not { } goal) return openSides.MaxBy(side => StreetValue(Path.currentPathIndex, Path.bTraverseReverse, side, 1) + dice.Next(0, 3));

        int goalSide = Array.FindIndex(nextStreets, next => next.Exists && next.Path == goal);
        if (goalSide >= 0) return goalSide;

        visitedStreets.Add(Path.currentPathIndex);
        return openSides.MinBy(side => DistanceToGoal(nextStreets[side], goal) + VisitedStreetPenalty * visitedStreets.Count(street => street == nextStreets[side].Path));
    }

    // Returns the straight distance from the far end of a street to the goal. Players see on the small map where the goal is, but not which streets
    // lead there.
    private float DistanceToGoal(NextStreet way, int goal)
    {
        Vector3 end = Path.Waypoint(way.Path, way.Reversed ? 0 : Path.pointCount[way.Path] - 1);
        return Vector3.Distance(end, Path.Waypoint(goal, Path.pointCount[goal] / 2));
    }
}
