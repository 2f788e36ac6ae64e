using System.Numerics;

namespace Game;

/// <summary>
/// A position on the path of the level map: the number of complete laps, the segment between two points, and the distance from the first of them.
/// </summary>
public readonly record struct MapSpot(int Lap, int Segment, float Beyond = 0);

/// <summary>
/// The path of the level map. It is a closed loop. In each further lap, the same places show higher
/// levels. The first point has no level, and the place of level 1 is at the second point.
/// </summary>
public sealed class MapWay
{
    // Tolerance for rounding errors in distances that were added up step by step.
    private const double Tolerance = 0.001;

    private readonly Vector3[] points;
    private readonly double[] segmentStarts;

    public MapWay(IReadOnlyList<Vector3> points)
    {
        this.points = [.. points];
        segmentStarts = new double[points.Count];
        for (int k = 1; k < segmentStarts.Length; k++) segmentStarts[k] = segmentStarts[k - 1] + Vector3.Distance(points[k - 1], points[k]);
    }

    public int Places => points.Length - 1;

    /// <summary>The length of a lap.</summary>
    public double Length => segmentStarts[^1];

    public int LevelAt(int lap, int place) => lap * Places + place + 1;

    public (int Lap, int Place) PlaceOf(int level) => ((level - 1) / Places, (level - 1) % Places);

    /// <summary>Returns the position that is some points before the sign of a level, but not before the beginning of the path.</summary>
    public MapSpot Before(int level, int points)
    {
        int point = Math.Max(0, level - points);
        return new(point / Places, point % Places);
    }

    /// <summary>Returns the number of points that have been passed, including those of complete laps.</summary>
    public int PointsBehind(MapSpot spot) => spot.Lap * Places + spot.Segment;

    public double Travelled(MapSpot spot) => spot.Lap * Length + segmentStarts[spot.Segment];

    public MapSpot SpotAt(double travelled)
    {
        int lap = Math.Max(0, (int)((travelled + Tolerance) / Length));
        double within = travelled - lap * Length + Tolerance;
        int segment = 0;
        while (segment < Places - 1 && segmentStarts[segment + 1] <= within) segment++;
        return new(lap, segment);
    }

    /// <summary>Returns the position after moving by a distance, which may be negative. It is never before the first point.</summary>
    public MapSpot Go(MapSpot from, float distance)
    {
        (int lap, int segment, float beyond) = (from.Lap, from.Segment, from.Beyond + distance);
        while (beyond < 0)
        {
            if (lap == 0 && segment == 0) return new(0, 0);
            (lap, segment) = segment > 0 ? (lap, segment - 1) : (lap - 1, Places - 1);
            beyond += Long(segment);
        }
        for (float length = Long(segment); beyond >= length; length = Long(segment))
        {
            beyond -= length;
            (lap, segment) = segment < Places - 1 ? (lap, segment + 1) : (lap + 1, 0);
        }
        return new(lap, segment, beyond);
    }

    /// <summary>Returns the place of a position in the scene, or of the one that is some points further on.</summary>
    public Vector3 Place(MapSpot spot, int further = 0)
    {
        int segment = (spot.Segment + further + Places) % Places;
        return Vector3.Lerp(points[segment], points[segment + 1], spot.Beyond / Long(spot.Segment));
    }

    public float Long(int segment) => (float)(segmentStarts[segment + 1] - segmentStarts[segment]);
}
