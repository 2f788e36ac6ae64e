using System.Numerics;

namespace Game;

/// <summary>
/// A position on the path of the level map: the number of complete laps, the index of the segment, and the distance from the beginning of the
/// segment.
/// </summary>
public readonly record struct MapPathPosition(int Lap, int SegmentIndex, float DistanceInSegment = 0);

/// <summary>
/// The path of the level map: a closed loop with a sign at each point except the first. In each further lap, the same signs show higher levels.
/// </summary>
public sealed class MapPath
{
    private const double RoundingErrorTolerance = 0.001; // for rounding errors

    private readonly Vector3[] pathPoints;
    private readonly double[] segmentStartDistances;

    public MapPath(IReadOnlyList<Vector3> points)
    {
        pathPoints = [.. points];
        segmentStartDistances = new double[points.Count];
        for (int i = 1; i < segmentStartDistances.Length; i++)
            segmentStartDistances[i] = segmentStartDistances[i - 1] + Vector3.Distance(points[i - 1], points[i]);
    }

    public int SignsPerLap => pathPoints.Length - 1;

    public double LapLength => segmentStartDistances[^1];

    /// <summary>Returns the level that a sign shows in a lap. Both indices are counted from 0.</summary>
    public int GetLevelShownBySign(int lap, int signIndex) => lap * SignsPerLap + signIndex + 1;

    /// <summary>Returns the sign for a level, and the lap in which the sign shows this level.</summary>
    public (int Lap, int SignIndex) GetLapAndSign(int levelNumber) => ((levelNumber - 1) / SignsPerLap, (levelNumber - 1) % SignsPerLap);

    /// <summary>Returns the position that is the given number of points before a level's sign, but never before the beginning of the path.</summary>
    public MapPathPosition GetPositionBeforeLevel(int levelNumber, int pointsBeforeSign)
    {
        int pointIndex = Math.Max(0, levelNumber - pointsBeforeSign);
        return new(pointIndex / SignsPerLap, pointIndex % SignsPerLap);
    }

    /// <summary>Returns the number of points between the beginning of the path and a position, including complete laps.</summary>
    public int CountPassedPoints(MapPathPosition position) => position.Lap * SignsPerLap + position.SegmentIndex;

    /// <summary>Returns the distance along the path from its beginning to the last point before a position, including complete laps.</summary>
    public double GetDistanceToPassedPoint(MapPathPosition position) => position.Lap * LapLength + segmentStartDistances[position.SegmentIndex];

    /// <summary>Finds the segment at the given distance from the beginning of the path, and returns the position where the segment begins.</summary>
    public MapPathPosition FindSegmentStart(double distanceFromPathStart)
    {
        int lap = Math.Max(0, (int)((distanceFromPathStart + RoundingErrorTolerance) / LapLength));
        double distanceInLap = distanceFromPathStart - lap * LapLength + RoundingErrorTolerance;
        int segmentIndex = 0;
        while (segmentIndex < SignsPerLap - 1 && segmentStartDistances[segmentIndex + 1] <= distanceInLap) segmentIndex++;
        return new(lap, segmentIndex);
    }

    /// <summary>Returns the position after a movement along the path. A negative distance moves back, at most to the beginning of the path.</summary>
    public MapPathPosition GetPositionAfterMove(MapPathPosition start, float movedDistance)
    {
        int lap = start.Lap, segmentIndex = start.SegmentIndex;
        float distanceInSegment = start.DistanceInSegment + movedDistance;
        while (distanceInSegment < 0)
        {
            if (lap == 0 && segmentIndex == 0) return new(0, 0);
            (lap, segmentIndex) = segmentIndex > 0 ? (lap, segmentIndex - 1) : (lap - 1, SignsPerLap - 1);
            distanceInSegment += GetSegmentLength(segmentIndex);
        }
        while (distanceInSegment >= GetSegmentLength(segmentIndex))
        {
            distanceInSegment -= GetSegmentLength(segmentIndex);
            (lap, segmentIndex) = segmentIndex < SignsPerLap - 1 ? (lap, segmentIndex + 1) : (lap + 1, 0);
        }
        return new(lap, segmentIndex, distanceInSegment);
    }

    /// <summary>Converts a position on the path to coordinates in the scene, optionally some points further ahead.</summary>
    public Vector3 GetWorldPosition(MapPathPosition position, int pointsAhead = 0)
    {
        int segmentIndex = (position.SegmentIndex + pointsAhead + SignsPerLap) % SignsPerLap;
        return Vector3.Lerp(pathPoints[segmentIndex], pathPoints[segmentIndex + 1],
            position.DistanceInSegment / GetSegmentLength(position.SegmentIndex));
    }

    public float GetSegmentLength(int segmentIndex) => (float)(segmentStartDistances[segmentIndex + 1] - segmentStartDistances[segmentIndex]);
}
