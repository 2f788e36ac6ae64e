using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

public enum LOCATIONS_TYPE { LT_City, LT_Forest, LT_Market, LT_Bridge }

public enum Path_Shape { PS_Curved, PS_Straight, PS_Ramp }

/// <summary>The street that follows at the end of another one, and how a runner enters it.</summary>
/// <param name="Path">The index of the street, or -1 if no street follows.</param>
/// <param name="Entry">0 if the runner enters the street at its first waypoint, otherwise its number of waypoints.</param>
/// <param name="SecondWaypoint">The index of the waypoint that he reaches after the one at which he enters.</param>
/// <param name="ThirdWaypoint">The index of the waypoint after that.</param>
/// <param name="CandidateCount">How many street ends are near this junction.</param>
public readonly record struct NextStreet(int Path, int Entry, int SecondWaypoint, int ThirdWaypoint, int CandidateCount)
{
    public bool Exists => Path >= 0;
    public bool Reversed => Entry != 0;
    public int FirstWaypoint => Math.Max(Entry - 1, 0);
}

/// <summary>
/// The streets of the town as a graph: their waypoints, and which streets follow at their ends. It also finds the shortest way to a street.
/// It never changes, and all runners share it.
/// </summary>
public sealed partial class StreetMap
{
    public const int MaxStreets = 50, MaxWaypoints = 100;

    /// <summary>The street where the robbery takes place and each chase begins.</summary>
    public const int HomeStreet = 25;

    /// <summary>The path on which the camera flies to the home square at the start of the game. It isn't a street, and no street leads to it.</summary>
    public const int IntroPath = 28;

    private const float StraightOnDegrees = 10, SideDegrees = 80;

    private static StreetMap? latest;

    private readonly NextStreet[,,] successors;

    public StreetMap(StreetLine[] lines)
    {
        if (lines.Length > MaxStreets) throw new InvalidDataException($"The town has {lines.Length} streets, but only {MaxStreets} are possible");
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

    /// <summary>The map of the town. It is calculated when it is needed for the first time, and again if the street lines have been replaced.</summary>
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
    /// Returns the street that a runner enters when he leaves another one. A reversed runner leaves it at its first waypoint, others at its
    /// last. Side 0 means straight on, 1 left and 2 right.
    /// </summary>
    public NextStreet GetNextStreet(int path, bool reversed, int side) => successors[path, reversed ? 1 : 0, side is 1 or 2 ? side : 0];

    /// <summary>
    /// Finds the shortest way from the end of a street to another street, or back to the same one. Returns the side to which the runner turns
    /// first, the length of the way, and whether he enters the last street at its end, so that he runs it in the reverse direction.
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
    /// Finds the street that a runner should take at the end of the current one. Of all streets that have an end nearby, it returns the one
    /// whose end lies closest to the wanted direction (side 0: straight on, 1: left, 2: right), and the angle between the two. Of two equal
    /// angles, the street with the higher index is returned.
    /// </summary>
    public (NextStreet Best, float Degrees) FindNearest(int from, Vector3 before, Vector3 end, int side)
    {
        Vector3 travel = (end - before).Normalized();
        Vector3 left = Vector3.Cross(travel, WorldSpace.Up);
        Vector3 wanted = side switch
        {
            1 => left,
            2 => -left,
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
            throw new InvalidDataException($"Street {name} has {waypoints.Length} waypoints, but only 2 to {MaxWaypoints} are possible");

        string[] fields = name.Split('_');
        Widths[path] = float.Parse(fields[2], CultureInfo.InvariantCulture);
        Locations[path] = int.Parse(fields[3], CultureInfo.InvariantCulture);
        Shapes[path] = int.Parse(fields[4], CultureInfo.InvariantCulture);
        WaypointCounts[path] = waypoints.Length;
        Lengths[path] = QEL_PathInfo.TotPathDistance(waypoints, waypoints.Length);
        for (int i = 0; i < waypoints.Length; i++)
            for (int axis = 0; axis < 3; axis++) Points[path, i, axis] = waypoints[i][axis];
    }
}
