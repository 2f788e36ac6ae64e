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
    private const double DistanceTolerance = 0.001;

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
    public int GetLevel(int lap, int placeIndex) => lap * PlacesPerLap + placeIndex + 1;

    public (int Lap, int Place) GetPlace(int level) => ((level - 1) / PlacesPerLap, (level - 1) % PlacesPerLap);

    /// <summary>Returns the position that is a number of points before the sign of a level, or the beginning of the path if that is nearer.</summary>
    public MapPosition GetPositionBeforeLevel(int level, int pointCount)
    {
        int pointIndex = Math.Max(0, level - pointCount);
        return new(pointIndex / PlacesPerLap, pointIndex % PlacesPerLap);
    }

    /// <summary>Returns the number of points that have been passed, including those of complete laps.</summary>
    public int CountPassedPoints(MapPosition position) => position.Lap * PlacesPerLap + position.Segment;

    /// <summary>Returns the distance from the beginning of the path to the point that was passed last.</summary>
    public double GetDistanceToPassedPoint(MapPosition position) => position.Lap * LapLength + segmentStarts[position.Segment];

    /// <summary>Returns the segment at a distance from the beginning of the path, but not the distance within the segment.</summary>
    public MapPosition FindSegmentStart(double distance)
    {
        int lap = Math.Max(0, (int)((distance + DistanceTolerance) / LapLength));
        double distanceInLap = distance - lap * LapLength + DistanceTolerance;
        int segmentIndex = 0;
        while (segmentIndex < PlacesPerLap - 1 && segmentStarts[segmentIndex + 1] <= distanceInLap) segmentIndex++;
        return new(lap, segmentIndex);
    }

    /// <summary>Returns the position after moving by a distance, which may be negative. The movement ends at the beginning of the path.</summary>
    public MapPosition GetPositionAfterMove(MapPosition start, float distance)
    {
        int lap = start.Lap, segmentIndex = start.Segment;
        float distanceInSegment = start.DistanceInSegment + distance;
        while (distanceInSegment < 0)
        {
            if (lap == 0 && segmentIndex == 0) return new(0, 0);
            (lap, segmentIndex) = segmentIndex > 0 ? (lap, segmentIndex - 1) : (lap - 1, PlacesPerLap - 1);
            distanceInSegment += GetSegmentLength(segmentIndex);
        }
        while (distanceInSegment >= GetSegmentLength(segmentIndex))
        {
            distanceInSegment -= GetSegmentLength(segmentIndex);
            (lap, segmentIndex) = segmentIndex < PlacesPerLap - 1 ? (lap, segmentIndex + 1) : (lap + 1, 0);
        }
        return new(lap, segmentIndex, distanceInSegment);
    }

    /// <summary>Returns a position as coordinates in the scene, or the position that is a number of points ahead of it.</summary>
    public Vector3 GetWorldPosition(MapPosition position, int pointsAhead = 0)
    {
        int segmentIndex = (position.Segment + pointsAhead + PlacesPerLap) % PlacesPerLap;
        return Vector3.Lerp(points[segmentIndex], points[segmentIndex + 1], position.DistanceInSegment / GetSegmentLength(position.Segment));
    }

    public float GetSegmentLength(int segmentIndex) => (float)(segmentStarts[segmentIndex + 1] - segmentStarts[segmentIndex]);
}
