using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Somebody as most are: he overlooks three things of a hundred, knows no more of the town than the next street, and turns when the
/// robber has turned.
/// </summary>
internal sealed class OrdinaryPlayer(QEL_Hero hero, int seed) : GoodPlayer(hero, seed)
{
    private const int Overlooked = 3;

    // Where he has been and not found it, he tries another way.
    private const float Detour = 30;

    private readonly Dice dice = new(seed);
    private readonly Dictionary<Vector3, bool> noticed = [];
    private readonly List<int> been = [];

    // What he has overlooked once he doesn't see a moment later either.
    protected override bool Notices(QEL_ObjInfo thing)
    {
        if (!noticed.TryGetValue(thing.ObjPos, out bool sees)) noticed[thing.ObjPos] = sees = dice.Next(0, 100) >= Overlooked;
        return sees;
    }

    protected override int Side()
    {
        Successor[] ways = [.. Enumerable.Range(0, 3).Select(side => StreetMap.Town.After(Path.currentPathIndex, Path.bTraverseReverse, side))];
        int[] open = [.. Enumerable.Range(0, 3).Where(side => ways[side].Exists)];
        if (Goal is not { } goal) return open.MaxBy(side => Promise(Path.currentPathIndex, Path.bTraverseReverse, side, 1) + dice.Next(0, 3));
        int after = Array.FindIndex(ways, way => way.Exists && way.Path == goal);
        if (after >= 0) return after;
        been.Add(Path.currentPathIndex);
        return open.MinBy(side => WayLeft(ways[side], goal) + Detour * been.Count(street => street == ways[side].Path));
    }

    // The little map shows him where it is, not which streets lead there.
    private float WayLeft(Successor way, int goal)
    {
        Vector3 end = Path.Waypoint(way.Path, way.Reversed ? 0 : Path.pointCount[way.Path] - 1);
        return Vector3.Distance(end, Path.Waypoint(goal, Path.pointCount[goal] / 2));
    }
}
