using System.Numerics;

namespace Game;

/// <summary>
/// A position on the path of the level map: the number of complete laps, the index of the segment
/// between two points, and the distance from the beginning of that segment.
/// </summary>
public readonly record struct MapPosition(int Lap, int Segment, float DistanceInSegment = 0);

/// <summary>
/// The path of the level map: a closed loop of points. Each point except the first is the place of a sign, and level 1 is at the
/// second point. In each further lap, the same places show higher levels.
/// </summary>
public sealed class MapPath
{
    // Tolerance for rounding errors in distances that were added up step by step.
    private const double Tolerance = 0.001;

    private readonly Vector3[] points;
    private readonly double[] segmentStarts;

    public MapPath(IReadOnlyList<Vector3> points)
    {
        this.points = [.. points];
        segmentStarts = new double[points.Count];
        for (int k = 1; k < segmentStarts.Length; k++) segmentStarts[k] = segmentStarts[k - 1] + Vector3.Distance(points[k - 1], points[k]);
    }

    public int PlacesPerLap => points.Length - 1;

    public double LapLength => segmentStarts[^1];

    /// <summary>Returns the level at a place. The index of the place within the lap is counted from 0.</summary>
    public int LevelAt(int lap, int place) => lap * PlacesPerLap + place + 1;

    public (int Lap, int Place) PlaceOf(int level) => ((level - 1) / PlacesPerLap, (level - 1) % PlacesPerLap);

    /// <summary>Returns the position that is a number of points before the sign of a level, or the beginning of the path if that is nearer.</summary>
    public MapPosition PositionBefore(int level, int points)
    {
        int point = Math.Max(0, level - points);
        return new(point / PlacesPerLap, point % PlacesPerLap);
    }

    /// <summary>Returns the number of points that have been passed, including those of complete laps.</summary>
    public int CountPassedPoints(MapPosition spot) => spot.Lap * PlacesPerLap + spot.Segment;

    /// <summary>Returns the distance from the beginning of the path to the point that was passed last.</summary>
    public double DistanceTo(MapPosition spot) => spot.Lap * LapLength + segmentStarts[spot.Segment];

    /// <summary>Returns the segment at a distance from the beginning of the path, but not the distance within the segment.</summary>
    public MapPosition PositionAt(double travelled)
    {
        int lap = Math.Max(0, (int)((travelled + Tolerance) / LapLength));
        double within = travelled - lap * LapLength + Tolerance;
        int segment = 0;
        while (segment < PlacesPerLap - 1 && segmentStarts[segment + 1] <= within) segment++;
        return new(lap, segment);
    }

    /// <summary>Returns the position after moving by a distance, which may be negative. The movement ends at the beginning of the path.</summary>
    public MapPosition Move(MapPosition from, float distance)
    {
        int lap = from.Lap, segment = from.Segment;
        float distanceInSegment = from.DistanceInSegment + distance;
        while (distanceInSegment < 0)
        {
            if (lap == 0 && segment == 0) return new(0, 0);
            (lap, segment) = segment > 0 ? (lap, segment - 1) : (lap - 1, PlacesPerLap - 1);
            distanceInSegment += SegmentLength(segment);
        }
        while (distanceInSegment >= SegmentLength(segment))
        {
            distanceInSegment -= SegmentLength(segment);
            (lap, segment) = segment < PlacesPerLap - 1 ? (lap, segment + 1) : (lap + 1, 0);
        }
        return new(lap, segment, distanceInSegment);
    }

    /// <summary>Returns a position as coordinates in the scene, or the position that is a number of points ahead of it.</summary>
    public Vector3 ToWorld(MapPosition spot, int further = 0)
    {
        int segment = (spot.Segment + further + PlacesPerLap) % PlacesPerLap;
        return Vector3.Lerp(points[segment], points[segment + 1], spot.DistanceInSegment / SegmentLength(spot.Segment));
    }

    public float SegmentLength(int segment) => (float)(segmentStarts[segment + 1] - segmentStarts[segment]);
}
