using System.Numerics;

namespace Game;

/// <summary>A spot on the level map: so many laps done, between which two points of the way, and how far beyond the first of them.</summary>
public readonly record struct MapSpot(int Lap, int Segment, float Beyond = 0);

/// <summary>
/// The way along which the levels stand. It closes on itself: where it ends it begins anew, and the same places show
/// higher levels. The first point carries none; the place of level 1 is at the second.
/// </summary>
public sealed class MapWay
{
    // What was summed up step by step is never right to the last digit.
    private const double Slack = 0.001;

    private readonly Vector3[] points;
    private readonly double[] begins;

    public MapWay(IReadOnlyList<Vector3> points)
    {
        this.points = [.. points];
        begins = new double[points.Count];
        for (int k = 1; k < begins.Length; k++) begins[k] = begins[k - 1] + Vector3.Distance(points[k - 1], points[k]);
    }

    public int Places => points.Length - 1;

    /// <summary>How long a lap is.</summary>
    public double Length => begins[^1];

    public int LevelAt(int lap, int place) => lap * Places + place + 1;

    public (int Lap, int Place) PlaceOf(int level) => ((level - 1) / Places, (level - 1) % Places);

    /// <summary>The spot so many points before the sign of a level, but never before the way begins.</summary>
    public MapSpot Before(int level, int points)
    {
        int point = Math.Max(0, level - points);
        return new(point / Places, point % Places);
    }

    /// <summary>How many points lie behind, laps included.</summary>
    public int PointsBehind(MapSpot spot) => spot.Lap * Places + spot.Segment;

    public double Travelled(MapSpot spot) => spot.Lap * Length + begins[spot.Segment];

    public MapSpot SpotAt(double travelled)
    {
        int lap = Math.Max(0, (int)((travelled + Slack) / Length));
        double within = travelled - lap * Length + Slack;
        int segment = 0;
        while (segment < Places - 1 && begins[segment + 1] <= within) segment++;
        return new(lap, segment);
    }

    /// <summary>Goes so far along the way, back where it is negative. Before the first point there is nothing.</summary>
    public MapSpot Go(MapSpot from, float way)
    {
        (int lap, int segment, float beyond) = (from.Lap, from.Segment, from.Beyond + way);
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

    /// <summary>Where a spot is, or the one so many points further on.</summary>
    public Vector3 Place(MapSpot spot, int further = 0)
    {
        int segment = (spot.Segment + further + Places) % Places;
        return Vector3.Lerp(points[segment], points[segment + 1], spot.Beyond / Long(spot.Segment));
    }

    public float Long(int segment) => (float)(begins[segment + 1] - begins[segment]);
}
