using System.Globalization;
using System.Numerics;
using Engine;
using Game;

namespace Tests.Town;

/// <summary>
/// The shipped streets, and which street follows which. The search follows the rules of the layout
/// and is independent of the game's code. If one of the two has a fault, the tests find a difference.
/// </summary>
internal static class StreetLayout
{
    public const int IntroStreet = 28, FirstAlley = 30;
    public const float MaxJunctionSize = 5;          // street ends closer than this belong to one junction

    public static readonly Street[] Streets =
        [.. Content.LoadText("Info/StreetLines")!.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(static text => new Street(text))];

    public static readonly int[] StreetIndexes = [.. Enumerable.Range(0, 50).Where(static n => n != IntroStreet)];

    public static readonly bool[] BothDirections = [false, true];

    /// <summary>Each street in both directions.</summary>
    public static readonly StreetDirection[] AllDirections = [.. StreetIndexes
        .SelectMany(static n => new[] { new StreetDirection(n, false), new StreetDirection(n, true) })];

    /// <summary>A line of the file. It has a name with five fields, followed by the waypoints.</summary>
    public sealed class Street
    {
        public Street(string text)
        {
            string[] parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            Name = parts[0];
            IsAlley = GetNameField(1) >= FirstAlley;
            Waypoints = [.. parts.Skip(1).Select(static p => p.Split(',').Select(TestGame.ParseNumber).ToArray())
                .Select(static p => new Vector3(p[0], p[1], p[2]))];
        }

        public string Name { get; }
        public bool IsAlley { get; }
        public bool IsBridge => GetNameField(3) == 3;
        public Vector3[] Waypoints { get; }

        public IEnumerable<(Vector3 From, Vector3 To)> Segments => Waypoints.Zip(Waypoints.Skip(1));
        public float Length => Segments.Sum(static s => Vector3.Distance(s.From, s.To));
        public int GetNameField(int index) => int.Parse(Name.Split('_')[index], CultureInfo.InvariantCulture);

        /// <summary>Returns the horizontal distance between a point and this line.</summary>
        public float GetDistance(Vector3 point) => GetMinDistance(point, Segments);

        /// <summary>Returns the horizontal distance between a point and the curve that runners follow through the waypoints.</summary>
        public float GetDistanceToRunningCurve(Vector3 point) =>
            GetMinDistance(point, runningCurve ??= [.. CalculateRunningCurve().Zip(CalculateRunningCurve().Skip(1))]);

        private (Vector3, Vector3)[]? runningCurve;

        private IEnumerable<Vector3> CalculateRunningCurve()
        {
            const int steps = 4;
            for (int i = 0; i + 1 < Waypoints.Length; i++)
                for (int step = 0; step < steps; step++)
                    yield return RunnerPath.GetCurvePoint(
                        Waypoints[Math.Max(0, i - 1)], Waypoints[i], Waypoints[i + 1], Waypoints[Math.Min(i + 2, Waypoints.Length - 1)],
                        Vector3.Distance(Waypoints[i], Waypoints[i + 1]) * step / steps);
            yield return Waypoints[^1];
        }

        private static float GetMinDistance(Vector3 point, IEnumerable<(Vector3 From, Vector3 To)> segments) => segments.Min(s =>
        {
            Vector2 segmentStart = ToPlane(s.From), segment = ToPlane(s.To) - segmentStart, toPoint = ToPlane(point) - segmentStart;
            float fraction = Math.Clamp(Vector2.Dot(toPoint, segment) / segment.LengthSquared(), 0, 1);
            return Vector2.Distance(toPoint, segment * fraction);
        });

        public float GetSharpestBend(int firstWaypoint, int endWaypoint) =>
            Enumerable.Range(firstWaypoint, Math.Max(0, endWaypoint - firstWaypoint - 2))
            .Max(i => (Waypoints[i + 1] - Waypoints[i]).GetAngleDegreesTo(Waypoints[i + 2] - Waypoints[i + 1]));
    }

    /// <summary>A street in one direction: from its first waypoint to its last, or back.</summary>
    public readonly record struct StreetDirection(int StreetIndex, bool IsReversed)
    {
        public Vector3 Start => (this with { IsReversed = !IsReversed }).End;
        public Vector3 End => IsReversed ? Streets[StreetIndex].Waypoints[0] : Streets[StreetIndex].Waypoints[^1];
        public Vector3 Heading => End - (IsReversed ? Streets[StreetIndex].Waypoints[1] : Streets[StreetIndex].Waypoints[^2]);
        public override string ToString() => IsReversed ? $"{StreetIndex} back" : $"{StreetIndex}";
    }

    /// <summary>
    /// Returns the streets that begin where this one ends, on one side. Straight on
    /// means within 10 degrees, left and right within 80 degrees of a right angle.
    /// </summary>
    public static StreetDirection[] FindStreetsOnSide(StreetDirection direction, Side side) =>
        [.. FindStreetsAtEnd(direction, side).Where(c => c.Angle <= (side == Side.Straight ? 10 : 80)).Select(static c => c.Next)];

    public static StreetDirection? FindNextStreet(StreetDirection direction, Side side) =>
        FindStreetsOnSide(direction, side) is [var only, ..] ? only : null;

    /// <summary>Returns the street that is nearest to the requested side, even if it leads in another direction.</summary>
    public static StreetDirection FindNearestStreet(StreetDirection direction, Side side) => FindStreetsAtEnd(direction, side).First().Next;

    private static IEnumerable<(float Angle, StreetDirection Next)> FindStreetsAtEnd(StreetDirection direction, Side side)
    {
        Vector3 heading = direction.Heading, right = new(heading.Z, 0, -heading.X);
        Vector3 sideDirection = side switch { Side.Straight => heading, Side.Left => -right, _ => right };
        return AllDirections.Where(next => next.StreetIndex != direction.StreetIndex && Vector3.Distance(next.Start, direction.End) < MaxJunctionSize)
            .Select(next => (sideDirection.GetAngleDegreesTo(next.Start - direction.End), next)).OrderBy(static c => c.Item1);
    }

    /// <summary>Returns the streets that can be reached if nobody can pass the ends of the barred streets, from either side.</summary>
    public static int[] GetReachableStreets(StreetDirection startDirection, params StreetDirection[] barredDirections)
    {
        var visited = new HashSet<StreetDirection>();
        var pending = new Stack<StreetDirection>([startDirection]);
        while (pending.TryPop(out StreetDirection direction))
        {
            if (!visited.Add(direction) || barredDirections.Contains(direction)) continue;
            foreach (Side side in StreetMap.Sides)
                if (FindNextStreet(direction, side) is { } next && !barredDirections.Contains(next with { IsReversed = !next.IsReversed }))
                    pending.Push(next);
        }
        return [.. visited.Select(static w => w.StreetIndex).Distinct().Order()];
    }

    public static Vector2 ToPlane(Vector3 point) => new(point.X, point.Z);
}
