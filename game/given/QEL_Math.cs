using Engine;
using System.Numerics;

namespace Game;

public static partial class QEL_Math
{
    // ---- foundation/QEL_Math.Lines.cs

    private static Vector3 Finger => Input.Touches is [var touch, ..] ? new(touch.Position, 0) : Vector3.Zero;

    public static Vector3 AddVectorLength(Vector3 vector, float size) => vector * ((vector.Length() + size) / vector.Length());
    public static Vector3 SetVectorLength(Vector3 vector, float size) => vector.Normalized() * size;

    /// <summary>The angle from a to b as seen along a normal, 0 up to 360; 180 is no turn.</summary>
    public static float AngleBtwVectors(Vector3 a, Vector3 b, Vector3 n) =>
        (180 + a.AngleTo(b) * Sign(Vector3.Dot(n, Vector3.Cross(a, b)))) % 360;

    public static float SignedDotProduct(Vector3 vectorA, Vector3 vectorB, Vector3 normal) =>
        Vector3.Dot(Vector3.Cross(normal, vectorA), vectorB);

    public static float SignedVectorAngle(Vector3 referenceVector, Vector3 otherVector, Vector3 normal) =>
        referenceVector.AngleTo(otherVector) * Sign(SignedDotProduct(referenceVector, otherVector, normal));

    /// <summary>In radians, for vectors of length 1.</summary>
    public static float AngleVectorPlane(Vector3 vector, Vector3 normal) => 1.5707964f - MathF.Acos(Vector3.Dot(vector, normal));

    /// <summary>In radians, for vectors of length 1.</summary>
    public static float DotProductAngle(Vector3 vec1, Vector3 vec2) => MathF.Acos(Math.Clamp(Vector3.Dot(vec1, vec2), -1, 1));

    private static float Sign(float value) => value >= 0 ? 1 : -1;

    public static Vector3 ProjectPointOnLineSegment(Vector3 linePoint1, Vector3 linePoint2, Vector3 point)
    {
        Vector3 projected = ProjectPointOnLine(linePoint1, (linePoint2 - linePoint1).Normalized(), point);
        return PointOnWhichSideOfLineSegment(linePoint1, linePoint2, projected) switch
        {
            0 => projected,
            1 => linePoint1,
            _ => linePoint2,
        };
    }

    public static Vector3 ProjectPoint_On_GivenLine(Vector3 srcPnt, Vector3 lineStrtPoint, Vector3 lineEndPoint)
    {
        Vector3 line = lineEndPoint - lineStrtPoint, direction = line.Normalized();
        return lineStrtPoint + direction * Math.Clamp(Vector3.Dot(srcPnt - lineStrtPoint, direction), 0, line.Length());
    }

    public static bool IsLineInRectangle(
        Vector3 linePoint1, Vector3 linePoint2, Vector3 rectA, Vector3 rectB, Vector3 rectC, Vector3 rectD) =>
        IsPointInRectangle(linePoint1, rectA, rectC, rectB, rectD)
        || IsPointInRectangle(linePoint2, rectA, rectC, rectB, rectD)
        || AreLineSegmentsCrossing(linePoint1, linePoint2, rectA, rectB)
        || AreLineSegmentsCrossing(linePoint1, linePoint2, rectB, rectC)
        || AreLineSegmentsCrossing(linePoint1, linePoint2, rectC, rectD)
        || AreLineSegmentsCrossing(linePoint1, linePoint2, rectD, rectA);

    public static bool LinePlaneIntersection(
        out Vector3 intersection, Vector3 linePoint, Vector3 lineVec, Vector3 planeNormal, Vector3 planePoint)
    {
        float slope = Vector3.Dot(lineVec, planeNormal);
        intersection = slope == 0
            ? Vector3.Zero
            : linePoint + lineVec.Normalized() * (Vector3.Dot(planePoint - linePoint, planeNormal) / slope);
        return slope != 0;
    }

    public static float SignedDistancePlanePoint(Vector3 planeNormal, Vector3 planePoint, Vector3 point) =>
        Vector3.Dot(planeNormal, point - planePoint);

    public static Vector3 ProjectPointOnPlane(Vector3 planeNormal, Vector3 planePoint, Vector3 point) =>
        point + SetVectorLength(planeNormal, -SignedDistancePlanePoint(planeNormal, planePoint, point));

    public static Vector3 ProjectVectorOnPlane(Vector3 planeNormal, Vector3 vector) =>
        vector - planeNormal * Vector3.Dot(vector, planeNormal);

    /// <summary>What is left of B after A is taken back.</summary>
    public static Quaternion SubtractRotation(Quaternion B, Quaternion A) => Quaternion.Inverse(A) * B;

    public static Vector3 GetForwardVector(Quaternion q) => Vector3.Transform(Space.Ahead, q);
    public static Vector3 GetUpVector(Quaternion q) => Vector3.Transform(Space.Up, q);
    public static Vector3 GetRightVector(Quaternion q) => Vector3.Transform(Space.Right, q);
    public static Quaternion QuaternionFromMatrix(Matrix4x4 m) => Space.Looking(new(m.M31, m.M32, m.M33), new(m.M21, m.M22, m.M23));
    public static Vector3 PositionFromMatrix(Matrix4x4 m) => m.Translation;

    /// <summary>Turns an object so that two directions of its own point along two others.</summary>
    public static void LookRotationExtended(
        ref SceneObject turned, Vector3 alignWithVector, Vector3 alignWithNormal, Vector3 customForward, Vector3 customUp) =>
        turned.Rotation = Space.Looking(alignWithVector, alignWithNormal) * Quaternion.Inverse(Space.Looking(customForward, customUp));

    /// <summary>Turns and moves an object so that a triangle of its own comes to lie on another.</summary>
    public static void PreciseAlign(
        ref SceneObject moved, Vector3 alignWithVector, Vector3 alignWithNormal, Vector3 alignWithPosition,
        Vector3 triangleForward, Vector3 triangleNormal, Vector3 trianglePosition)
    {
        LookRotationExtended(ref moved, alignWithVector, alignWithNormal, triangleForward, triangleNormal);
        moved.Position += alignWithPosition - Vector3.Transform(trianglePosition, moved.ToWorld);
    }

    public static void VectorsToTransform(
        ref SceneObject moved, Vector3 positionVector, Vector3 directionVector, Vector3 normalVector)
    {
        moved.Position = positionVector;
        moved.Rotation = Space.Looking(directionVector, normalVector);
    }

    /// <summary>From the finger to what the main camera shows, in pixels.</summary>
    public static float MouseDistanceToLine(Vector3 linePoint1, Vector3 linePoint2)
    {
        Vector3 nearest = ProjectPointOnLineSegment(OnScreen(linePoint1), OnScreen(linePoint2), Finger);
        return Vector3.Distance(Finger, nearest with { Z = 0 });
    }

    public static float MouseDistanceToCircle(Vector3 point, float radius) =>
        Vector3.Distance(Finger, OnScreen(point) with { Z = 0 }) - radius;

    private static Vector3 OnScreen(Vector3 point) => Camera.Main!.ToScreen(point);

    // ---- foundation/QEL_Math.cs

    public static Vector3 MidPointforTwo3dPoints(Vector3 src, Vector3 dst) => (src + dst) * 0.5f;

    public static void vds_vectCrossProduct(float[] first, float[] second, float[] result) =>
        (result[0], result[1], result[2]) = (
            first[1] * second[2] - first[2] * second[1],
            first[2] * second[0] - first[0] * second[2],
            first[0] * second[1] - first[1] * second[0]);
}
