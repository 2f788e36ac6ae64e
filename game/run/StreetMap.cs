using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

public enum LOCATIONS_TYPE { LT_City, LT_Forest, LT_Market, LT_Bridge }

public enum Path_Shape { PS_Curved, PS_Straight, PS_Ramp }

/// <summary>
/// The street that follows at the end of another one. Entry is 0 if it is entered at its first waypoint, otherwise
/// its number of waypoints. Second and Third are the waypoints that come next in the direction of travel.
/// </summary>
public readonly record struct NextStreet(int Path, int Entry, int SecondWaypoint, int ThirdWaypoint, int CandidateCount)
{
    public bool Exists => Path >= 0;
    public bool Reversed => Entry != 0;
    public int FirstWaypoint => Math.Max(Entry - 1, 0);
}

/// <summary>The streets of the town as a graph, also for pathfinding. It is calculated once, never changes, and is shared by all runners.</summary>
public sealed partial class StreetMap
{
    public const int MaxStreets = 50, MaxWaypoints = 100;

    /// <summary>The street where the robbery takes place and each chase begins.</summary>
    public const int HomeStreet = 25;

    /// <summary>The path of the camera flight at the start of the game. No street is connected to it.</summary>
    public const int IntroPath = 28;

    private const float StraightOnDegrees = 10, SideDegrees = 80;

    private static StreetMap? latest;

    private readonly NextStreet[,,] successors;

    public StreetMap(StreetLine[] lines)
    {
        if (lines.Length > MaxStreets) throw new InvalidDataException($"{lines.Length} streets; the town has room for {MaxStreets}");
        Lines = lines;
        for (int path = 0; path < lines.Length; path++) ReadStreet(path);

        successors = new NextStreet[lines.Length, 2, 3];
        for (int path = 0; path < lines.Length; path++)
            for (int side = 0; side < 3; side++)
            {
                successors[path, 0, side] = CalculateNextStreet(path, false, side);
                successors[path, 1, side] = CalculateNextStreet(path, true, side);
            }
    }

    /// <summary>The map of the registered street lines.</summary>
    public static StreetMap Town => latest?.Lines == StreetLine.Registered ? latest : latest = new(StreetLine.Registered);

    public StreetLine[] Lines { get; }
    public float[,,] Points { get; } = new float[MaxStreets, MaxWaypoints, 3];
    public int[] WaypointCounts { get; } = new int[MaxStreets];
    public float[] Widths { get; } = new float[MaxStreets];
    public float[] Lengths { get; } = new float[MaxStreets];
    public int[] Locations { get; } = new int[MaxStreets];
    public int[] Shapes { get; } = new int[MaxStreets];

    /// <summary>Whether a street is an alley. Alleys have one lane, all other streets have three.</summary>
    internal static bool IsAlley(int path) => path >= QEL_Constants.singleLanePathStartID;

    public Vector3 Point(int path, int waypoint) =>
        new(Points[path, waypoint, 0], Points[path, waypoint, 1], Points[path, waypoint, 2]);

    /// <summary>
    /// Returns the street that follows at the end of another one: at the last waypoint, or at the
    /// first one for a runner in the reverse direction. Side 0 is straight on, 1 left, 2 right.
    /// </summary>
    public NextStreet GetNextStreet(int path, bool reversed, int side) => successors[path, reversed ? 1 : 0, side is 1 or 2 ? side : 0];

    /// <summary>
    /// Finds the shortest way from the end of a street to another street, or back to the same one. Returns
    /// the side of the first turn, the distance, and whether the runner enters the goal at its far end.
    /// </summary>
    public (int Side, float Way, bool Reversed)? FindWay(int goal, int path, bool reversed)
    {
        var open = new PriorityQueue<(int Path, bool Reversed, int Side), float>();
        var seen = new HashSet<(int, bool)>();
        for (int side = 0; side < 3; side++) enter(path, reversed, side, side, 0);
        while (open.TryDequeue(out (int Path, bool Reversed, int Side) current, out float way))
        {
            if (current.Path == goal) return (current.Side, way, current.Reversed);
            if (!seen.Add((current.Path, current.Reversed))) continue;
            for (int side = 0; side < 3; side++) enter(current.Path, current.Reversed, side, current.Side, way + Lengths[current.Path]);
        }
        return null;

        void enter(int from, bool back, int side, int first, float way)
        {
            if (GetNextStreet(from, back, side) is { Exists: true } next) open.Enqueue((next.Path, next.Reversed, first), way);
        }
    }

    /// <summary>
    /// Finds the street whose end is near a junction and lies closest to the wanted direction. Of
    /// equal angles the last one counts. Also returns the angle, for callers with limits of their own.
    /// </summary>
    public (NextStreet Best, float Degrees) FindNearest(int from, Vector3 before, Vector3 end, int side)
    {
        Vector3 travel = (end - before).Normalized();
        Vector3 wanted = side switch
        {
            1 => Vector3.Cross(travel, WorldSpace.Up),
            2 => -Vector3.Cross(travel, WorldSpace.Up),
            _ => travel,
        };
        var best = new NextStreet(-1, 0, 0, 0, 0);
        float smallest = 9999;
        for (int path = 0; path < Lines.Length; path++)
        {
            if (path == IntroPath || path == from) continue;
            for (int last = 0; last < 2; last++)
            {
                int count = WaypointCounts[path];
                Vector3 candidate = Point(path, last == 0 ? 0 : count - 1);
                if (Vector3.Distance(candidate, end) >= QEL_Constants.nWAY_SEARCH_RADIUS) continue;

                best = best with { CandidateCount = best.CandidateCount + 1 };
                float degrees = wanted.AngleTo((candidate - end).Normalized());
                if (degrees > smallest) continue;
                smallest = degrees;
                best = last == 0
                    ? new(path, 0, 1, 2, best.CandidateCount)
                    : new(path, count, count - 2, count - 3, best.CandidateCount);
            }
        }
        return (best, smallest);
    }

    private NextStreet CalculateNextStreet(int path, bool reversed, int side)
    {
        int count = WaypointCounts[path];
        (int end, int before) = reversed ? (0, 1) : (count - 1, count - 2);
        (NextStreet best, float degrees) = FindNearest(path, Point(path, before), Point(path, end), side);
        return degrees > (side == 0 ? StraightOnDegrees : SideDegrees) ? best with { Path = -1 } : best;
    }

    private void ReadStreet(int path)
    {
        (string name, Vector3[] waypoints) = Lines[path];
        if (waypoints.Length is < 2 or > MaxWaypoints)
            throw new InvalidDataException($"street {name} has {waypoints.Length} waypoints; 2 to {MaxWaypoints} are possible");

        string[] fields = name.Split('_');
        Widths[path] = float.Parse(fields[2], CultureInfo.InvariantCulture);
        Locations[path] = int.Parse(fields[3], CultureInfo.InvariantCulture);
        Shapes[path] = int.Parse(fields[4], CultureInfo.InvariantCulture);
        WaypointCounts[path] = waypoints.Length;
        Lengths[path] = QEL_PathInfo.TotPathDistance(waypoints, waypoints.Length);
        for (int i = 0; i < waypoints.Length; i++)
            (Points[path, i, 0], Points[path, i, 1], Points[path, i, 2]) = (waypoints[i].X, waypoints[i].Y, waypoints[i].Z);
    }
}
