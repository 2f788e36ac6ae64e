using System.Globalization;
using System.Numerics;
using Engine;
using Game;

namespace Tests.Town;

/// <summary>
/// The shipped streets, and which street follows which. The search follows the rules of the layout
/// and is independent of the game's code. If one of the two has a fault, the tests find a difference.
/// </summary>
internal static class StreetMap
{
    public const int Intro = 28, FirstAlley = 30;
    public const float Joined = 5;          // street ends closer than this belong to one junction

    public static readonly Line[] Lines =
        [.. Content.LoadText("Info/StreetLines")!.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(static text => new Line(text))];

    public static readonly int[] Streets = [.. Enumerable.Range(0, 50).Where(static n => n != Intro)];

    public static readonly bool[] ForwardsAndBack = [false, true];

    /// <summary>Every way to run: each street in both directions.</summary>
    public static readonly Way[] Ways = [.. Streets.SelectMany(static n => new[] { new Way(n, false), new Way(n, true) })];

    /// <summary>A line of the file. It has a name with five fields, followed by the waypoints.</summary>
    public sealed class Line
    {
        public Line(string text)
        {
            string[] parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            Name = parts[0];
            Alley = Field(1) >= FirstAlley;
            Points = [.. parts.Skip(1).Select(static p => p.Split(',').Select(TestGame.ParseNumber).ToArray())
                .Select(static p => new Vector3(p[0], p[1], p[2]))];
        }

        public string Name { get; }
        public bool Alley { get; }
        public Vector3[] Points { get; }

        public IEnumerable<(Vector3 From, Vector3 To)> Stretches => Points.Zip(Points.Skip(1));
        public float Length => Stretches.Sum(static s => Vector3.Distance(s.From, s.To));
        public int Field(int at) => int.Parse(Name.Split('_')[at], CultureInfo.InvariantCulture);

        /// <summary>Returns the horizontal distance between a point and this line.</summary>
        public float Distance(Vector3 point) => Nearest(point, Stretches);

        /// <summary>Returns the horizontal distance between a point and the curve that runners follow through the waypoints.</summary>
        public float DistanceToRunners(Vector3 point) => Nearest(point, curve ??= [.. Bend().Zip(Bend().Skip(1))]);

        private (Vector3, Vector3)[]? curve;

        private IEnumerable<Vector3> Bend()
        {
            const int steps = 4;
            for (int i = 0; i + 1 < Points.Length; i++)
                for (int step = 0; step < steps; step++)
                    yield return QEL_PathInfo.CurvePoints(
                        Points[Math.Max(0, i - 1)], Points[i], Points[i + 1], Points[Math.Min(i + 2, Points.Length - 1)],
                        Vector3.Distance(Points[i], Points[i + 1]) * step / steps);
            yield return Points[^1];
        }

        private static float Nearest(Vector3 point, IEnumerable<(Vector3 From, Vector3 To)> stretches) => stretches.Min(s =>
        {
            Vector2 a = Flat(s.From), way = Flat(s.To) - a, to = Flat(point) - a;
            float share = Math.Clamp(Vector2.Dot(to, way) / way.LengthSquared(), 0, 1);
            return Vector2.Distance(to, way * share);
        });

        public float SharpestBend(int from, int to) => Enumerable.Range(from, Math.Max(0, to - from - 2))
            .Max(i => (Points[i + 1] - Points[i]).AngleTo(Points[i + 2] - Points[i + 1]));
    }

    /// <summary>A street in one direction: from its first waypoint to its last, or back.</summary>
    public readonly record struct Way(int Street, bool Back)
    {
        public Vector3 Start => (this with { Back = !Back }).End;
        public Vector3 End => Back ? Lines[Street].Points[0] : Lines[Street].Points[^1];
        public Vector3 Heading => End - (Back ? Lines[Street].Points[1] : Lines[Street].Points[^2]);
        public override string ToString() => Back ? $"{Street} back" : $"{Street}";
    }

    /// <summary>
    /// Returns the ways that begin at the end of this one, on one side: straight
    /// on within 10 degrees, left and right within 80 degrees of a right angle.
    /// </summary>
    public static Way[] Following(Way way, Side side) =>
        [.. Around(way, side).Where(c => c.Angle <= (side == Side.Ahead ? 10 : 80)).Select(static c => c.Next)];

    public static Way? Next(Way way, Side side) => Following(way, side) is [var only, ..] ? only : null;

    /// <summary>Returns the way that is nearest to the requested side, whether or not it really lies there.</summary>
    public static Way Nearest(Way way, Side side) => Around(way, side).First().Next;

    private static IEnumerable<(float Angle, Way Next)> Around(Way way, Side side)
    {
        Vector3 ahead = way.Heading, right = new(ahead.Z, 0, -ahead.X);
        Vector3 wanted = side switch { Side.Ahead => ahead, Side.Left => -right, _ => right };
        return Ways.Where(next => next.Street != way.Street && Vector3.Distance(next.Start, way.End) < Joined)
            .Select(next => (wanted.AngleTo(next.Start - way.End), next)).OrderBy(static c => c.Item1);
    }

    /// <summary>Returns the streets that can be reached without passing the end of a barred way.</summary>
    public static int[] Reached(Way start, params Way[] barred)
    {
        var seen = new HashSet<Way>();
        var open = new Stack<Way>([start]);
        while (open.TryPop(out Way way))
        {
            if (!seen.Add(way) || barred.Contains(way)) continue;
            foreach (Side side in Enum.GetValues<Side>())
                if (Next(way, side) is { } next && !barred.Contains(next with { Back = !next.Back })) open.Push(next);
        }
        return [.. seen.Select(static w => w.Street).Distinct().Order()];
    }

    public static Vector2 Flat(Vector3 point) => new(point.X, point.Z);

    internal enum Side { Ahead, Left, Right }
}
