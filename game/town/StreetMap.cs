using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

public enum LocationType { City, Forest, Market, Bridge }

public enum StreetShape { Curved, Straight, Ramp }

/// <summary>The next street after a junction, and how a runner enters it.</summary>
/// <param name="StreetIndex">The index of the street, or -1 if no street follows.</param>
/// <param name="EntryWaypointNumber">0 if the runner enters the street at its first waypoint, otherwise its number of waypoints.</param>
/// <param name="SecondWaypointIndex">The index of the second waypoint that the runner reaches.</param>
/// <param name="NearbyStreetEndCount">How many street ends are near this junction.</param>
public readonly record struct NextStreet(int StreetIndex, int EntryWaypointNumber, int SecondWaypointIndex, int NearbyStreetEndCount)
{
    public bool Exists => StreetIndex >= 0;
    public bool IsStreetReversed => EntryWaypointNumber != 0;
    public int FirstWaypointIndex => Math.Max(EntryWaypointNumber - 1, 0);
}

/// <summary>The streets of the town as a graph. The map never changes, and all runners share it.</summary>
public sealed partial class StreetMap
{
    internal const int MaxStreetConnectionDistance = 5; // two streets are connected only if their ends are closer than this
    public const int MaxStreetCount = 50, MaxWaypointCount = 100;

    /// <summary>All sides, in the order in which they are searched.</summary>
    internal static readonly Side[] Sides = [Side.Straight, Side.Left, Side.Right];

    private const float MaxStraightOnAngleDegrees = 10, MaxSideAngleDegrees = 80;

    private static StreetMap? cachedTown;

    private readonly NextStreet[,,] nextStreets;

    public StreetMap(StreetLine[] streetLines)
    {
        if (streetLines.Length > MaxStreetCount)
            throw new InvalidDataException($"The town has {streetLines.Length} streets, but only {MaxStreetCount} are possible");
        StreetLines = streetLines;
        for (int streetIndex = 0; streetIndex < streetLines.Length; streetIndex++) ReadStreet(streetIndex);

        nextStreets = new NextStreet[streetLines.Length, 2, Sides.Length];
        for (int streetIndex = 0; streetIndex < streetLines.Length; streetIndex++)
            foreach (Side side in Sides)
            {
                nextStreets[streetIndex, 0, (int)side] = CalculateNextStreet(streetIndex, false, side);
                nextStreets[streetIndex, 1, (int)side] = CalculateNextStreet(streetIndex, true, side);
            }
    }

    /// <summary>The cached map of the town. It is created again if the street lines have been replaced.</summary>
    public static StreetMap Town => cachedTown?.StreetLines == StreetLine.TownStreetLines ? cachedTown : cachedTown = new(StreetLine.TownStreetLines);

    public StreetLine[] StreetLines { get; }
    public float[,,] WaypointCoordinates { get; } = new float[MaxStreetCount, MaxWaypointCount, 3];
    public int[] WaypointCounts { get; } = new int[MaxStreetCount];
    public float[] StreetWidths { get; } = new float[MaxStreetCount];
    public float[] StreetLengths { get; } = new float[MaxStreetCount];
    public LocationType[] LocationTypes { get; } = new LocationType[MaxStreetCount];
    public StreetShape[] StreetShapes { get; } = new StreetShape[MaxStreetCount];

    public Vector3 GetWaypoint(int streetIndex, int waypointIndex) => new(
        WaypointCoordinates[streetIndex, waypointIndex, 0],
        WaypointCoordinates[streetIndex, waypointIndex, 1],
        WaypointCoordinates[streetIndex, waypointIndex, 2]);

    /// <summary>Returns the next street at the end of a street, or at its start for a reversed runner.</summary>
    public NextStreet GetNextStreet(int streetIndex, bool isStreetReversed, Side side) =>
        nextStreets[streetIndex, isStreetReversed ? 1 : 0, (int)side];

    internal static Side GetRandomSide(RandomInRange randomInRange) => Sides[randomInRange(0, Sides.Length)];

    /// <summary>
    /// Finds the shortest way to another street, or back to the same one. Returns the side of the first turn, the length of the streets in between,
    /// and whether the goal street is run in reverse.
    /// </summary>
    public (Side FirstTurnSide, float Distance, bool IsGoalStreetReversed)? FindShortestWay(
        int goalStreetIndex, int startStreetIndex, bool isStartStreetReversed)
    {
        var candidates = new PriorityQueue<(int StreetIndex, bool IsReversed, Side FirstSide), float>();
        var visitedStreets = new HashSet<(int, bool)>();
        foreach (Side side in Sides) AddCandidate(startStreetIndex, isStartStreetReversed, side, side, 0);
        while (candidates.TryDequeue(out (int StreetIndex, bool IsReversed, Side FirstSide) current, out float distance))
        {
            if (current.StreetIndex == goalStreetIndex) return (current.FirstSide, distance, current.IsReversed);
            if (!visitedStreets.Add((current.StreetIndex, current.IsReversed))) continue;
            foreach (Side side in Sides)
                AddCandidate(current.StreetIndex, current.IsReversed, side, current.FirstSide, distance + StreetLengths[current.StreetIndex]);
        }
        return null;

        void AddCandidate(int streetIndex, bool isStreetReversed, Side side, Side firstSide, float distance)
        {
            if (GetNextStreet(streetIndex, isStreetReversed, side) is { Exists: true } next)
                candidates.Enqueue((next.StreetIndex, next.IsStreetReversed, firstSide), distance);
        }
    }

    /// <summary>
    /// Finds the next street whose end lies closest to the direction of the wanted side, and its angle to this direction. Of two equal angles, the
    /// street with the higher index wins.
    /// </summary>
    public (NextStreet NextStreet, float AngleDegrees) FindStreetInDirection(
        int currentStreetIndex, Vector3 pointBeforeStreetEnd, Vector3 streetEnd, Side side)
    {
        Vector3 travelDirection = (streetEnd - pointBeforeStreetEnd).Normalized();
        Vector3 left = Vector3.Cross(travelDirection, WorldSpace.Up);
        Vector3 wantedDirection = side switch
        {
            Side.Left => left,
            Side.Right => -left,
            _ => travelDirection,
        };
        var best = new NextStreet(-1, 0, 0, 0);
        float smallestDegrees = 9999;
        for (int streetIndex = 0; streetIndex < StreetLines.Length; streetIndex++)
        {
            if (streetIndex == IntroPathIndex || streetIndex == currentStreetIndex) continue;
            for (int endIndex = 0; endIndex < 2; endIndex++)
            {
                int waypointCount = WaypointCounts[streetIndex];
                Vector3 candidateEnd = GetWaypoint(streetIndex, endIndex == 0 ? 0 : waypointCount - 1);
                if (Vector3.Distance(candidateEnd, streetEnd) >= MaxStreetConnectionDistance) continue;

                best = best with { NearbyStreetEndCount = best.NearbyStreetEndCount + 1 };
                float degrees = wantedDirection.GetAngleDegreesTo((candidateEnd - streetEnd).Normalized());
                if (degrees > smallestDegrees) continue;
                smallestDegrees = degrees;
                best = endIndex == 0
                    ? new(streetIndex, 0, 1, best.NearbyStreetEndCount)
                    : new(streetIndex, waypointCount, waypointCount - 2, best.NearbyStreetEndCount);
            }
        }
        return (best, smallestDegrees);
    }

    private NextStreet CalculateNextStreet(int streetIndex, bool isStreetReversed, Side side)
    {
        int waypointCount = WaypointCounts[streetIndex];
        (int endIndex, int beforeEndIndex) = isStreetReversed ? (0, 1) : (waypointCount - 1, waypointCount - 2);
        Vector3 beforeEnd = GetWaypoint(streetIndex, beforeEndIndex), streetEnd = GetWaypoint(streetIndex, endIndex);
        (NextStreet best, float degrees) = FindStreetInDirection(streetIndex, beforeEnd, streetEnd, side);
        return degrees > (side == Side.Straight ? MaxStraightOnAngleDegrees : MaxSideAngleDegrees) ? best with { StreetIndex = -1 } : best;
    }

    private static float CalculateLength(Vector3[] waypoints)
    {
        float length = 0;
        for (int i = 1; i < waypoints.Length; i++) length += Vector3.Distance(waypoints[i - 1], waypoints[i]);
        return length;
    }

    private void ReadStreet(int streetIndex)
    {
        (string streetName, Vector3[] waypoints) = StreetLines[streetIndex];
        if (waypoints.Length is < 2 or > MaxWaypointCount)
            throw new InvalidDataException($"Street {streetName} has {waypoints.Length} waypoints, but only 2 to {MaxWaypointCount} are possible");

        string[] fields = streetName.Split('_');
        StreetWidths[streetIndex] = float.Parse(fields[2], CultureInfo.InvariantCulture);
        LocationTypes[streetIndex] = (LocationType)int.Parse(fields[3], CultureInfo.InvariantCulture);
        StreetShapes[streetIndex] = (StreetShape)int.Parse(fields[4], CultureInfo.InvariantCulture);
        WaypointCounts[streetIndex] = waypoints.Length;
        StreetLengths[streetIndex] = CalculateLength(waypoints);
        for (int i = 0; i < waypoints.Length; i++)
            for (int axis = 0; axis < 3; axis++) WaypointCoordinates[streetIndex, i, axis] = waypoints[i][axis];
    }
}
