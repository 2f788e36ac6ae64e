using System.Numerics;
using Engine;

namespace Game;

/// <summary>Points, lines, planes and rotations. What cannot be told (parallel lines, no length) gives false and zero.</summary>
public static partial class QEL_Math
{
    // ---- Lines

    public static bool LineLineIntersection(
        out Vector3 intersection, Vector3 linePoint1, Vector3 lineVec1, Vector3 linePoint2, Vector3 lineVec2)
    {
        Vector3 between = linePoint2 - linePoint1, across = Vector3.Cross(lineVec1, lineVec2);
        float along = Vector3.Dot(Vector3.Cross(between, lineVec2), across) / across.LengthSquared();
        bool meet = MathF.Abs(Vector3.Dot(between, across)) < 0.00001f && along is >= 0 and <= 1;
        intersection = meet ? linePoint1 + lineVec1 * along : Vector3.Zero;
        return meet;
    }

    public static bool ClosestPointsOnTwoLines(
        out Vector3 closestPointLine1, out Vector3 closestPointLine2,
        Vector3 linePoint1, Vector3 lineVec1, Vector3 linePoint2, Vector3 lineVec2)
    {
        (closestPointLine1, closestPointLine2) = (Vector3.Zero, Vector3.Zero);
        Vector3 r = linePoint1 - linePoint2;
        float a = Vector3.Dot(lineVec1, lineVec1), b = Vector3.Dot(lineVec1, lineVec2), e = Vector3.Dot(lineVec2, lineVec2);
        float c = Vector3.Dot(lineVec1, r), f = Vector3.Dot(lineVec2, r);
        float d = a * e - b * b;
        if (d == 0) return false;

        closestPointLine1 = linePoint1 + lineVec1 * ((b * f - c * e) / d);
        closestPointLine2 = linePoint2 + lineVec2 * ((a * f - c * b) / d);
        return true;
    }

    /// <summary>For a direction of length 1.</summary>
    public static Vector3 ProjectPointOnLine(Vector3 linePoint, Vector3 lineVec, Vector3 point) =>
        linePoint + lineVec * Vector3.Dot(point - linePoint, lineVec);

    /// <summary>0 on the segment, 1 before its first point, 2 past its second.</summary>
    public static int PointOnWhichSideOfLineSegment(Vector3 linePoint1, Vector3 linePoint2, Vector3 point)
    {
        Vector3 segment = linePoint2 - linePoint1, way = point - linePoint1;
        if (Vector3.Dot(way, segment) <= 0) return 1;
        return way.Length() <= segment.Length() ? 0 : 2;
    }

    public static bool AreLineSegmentsCrossing(Vector3 pointA1, Vector3 pointA2, Vector3 pointB1, Vector3 pointB2) =>
        ClosestPointsOnTwoLines(
            out Vector3 onA, out Vector3 onB,
            pointA1, (pointA2 - pointA1).Normalized(), pointB1, (pointB2 - pointB1).Normalized())
        && PointOnWhichSideOfLineSegment(pointA1, pointA2, onA) == 0
        && PointOnWhichSideOfLineSegment(pointB1, pointB2, onB) == 0;

    // ---- Rectangles, by their corners in turn

    public static bool IsPointInRectangle(Vector3 point, Vector3 rectA, Vector3 rectC, Vector3 rectB, Vector3 rectD)
    {
        Vector3 centre = (rectA + rectC) / 2, toB = rectB - rectA, toD = rectD - rectA;
        return Beside(toD) <= toB.Length() / 2 && Beside(toB) <= toD.Length() / 2;

        float Beside(Vector3 side) => Vector3.Distance(point, ProjectPointOnLine(centre, side.Normalized(), point));
    }

    // ---- Planes

    public static bool PlanePlaneIntersection(
        out Vector3 linePoint, out Vector3 lineVec,
        Vector3 plane1Normal, Vector3 plane1Position, Vector3 plane2Normal, Vector3 plane2Position)
    {
        lineVec = Vector3.Cross(plane1Normal, plane2Normal);
        linePoint = Vector3.Zero;
        Vector3 down = Vector3.Cross(plane2Normal, lineVec);
        float slope = Vector3.Dot(plane1Normal, down);
        if (MathF.Abs(slope) <= 0.006f) return false;

        linePoint = plane2Position + down * (Vector3.Dot(plane1Normal, plane1Position - plane2Position) / slope);
        return true;
    }

    /// <summary>The plane of a triangle, at the point where its medians meet.</summary>
    public static void PlaneFrom3Points(
        out Vector3 planeNormal, out Vector3 planePoint, Vector3 pointA, Vector3 pointB, Vector3 pointC)
    {
        planeNormal = Vector3.Cross(pointB - pointA, pointC - pointA).Normalized();
        Vector3 middleAB = (pointA + pointB) / 2, middleAC = (pointA + pointC) / 2;
        ClosestPointsOnTwoLines(out planePoint, out _, middleAB, pointC - middleAB, middleAC, pointB - middleAC);
    }
}
