using System.Numerics;
using Engine;

namespace Desktop;

/// <summary>
/// How much of a mesh is drawn half transparent because it hides the figure that the camera follows: nothing, the whole mesh, or the hiding part of a
/// street.
/// </summary>
internal enum OcclusionKind { None, Whole, Street }

/// <summary>
/// Finds the meshes that hide the figure that the camera follows, so that they can be drawn half transparent. Every mesh close to the line of sight
/// counts as hiding the figure.
/// </summary>
/// <param name="SubjectPosition">The position of the figure.</param>
/// <param name="HousesCanHideSubject">Whether streets are checked too, with all their houses.</param>
/// <param name="SightLineEndFraction">Where the line of sight ends: 0 is the position of the camera, and 1 the position of the figure.</param>
internal readonly record struct OcclusionFade(Vector3 CameraPosition, Vector3 SubjectPosition, bool HousesCanHideSubject, float SightLineEndFraction)
{
    // Normally the line of sight ends in front of the figure, so that obstacles ahead stay solid. If the figure can pass through obstacles, the line
    // ends behind it, so that they become transparent.
    private const float SightLineEndFractionBeforeSubject = 0.8f, SightLineEndFractionBehindSubject = 1.3f;

    // Surfaces that are farther from the line of sight than this stay solid. The shaders contain the same value.
    private const float MaxDistanceFromSightLine = 0.36f;

    // A figure within this distance of the followed position is the followed figure itself, which always stays solid.
    private const float SubjectRadius = 0.35f;

    // A mesh with a greater half size is a street. Its slices are checked one by one, because the box of a street always contains the camera.
    private const float MinStreetMeshHalfSize = 2.5f;

    /// <summary>Returns null if the camera follows no figure.</summary>
    internal static OcclusionFade? CreateForCamera(Camera camera)
    {
        if (camera.SubjectPosition is not { } subjectPosition) return null;
        float lineEnd = camera.FadesObjectsAroundSubject ? SightLineEndFractionBehindSubject : SightLineEndFractionBeforeSubject;
        return new(camera.Object.Position, subjectPosition, camera.HousesCanHideSubject, lineEnd);
    }

    internal OcclusionKind GetOcclusion(Vector3 meshCenter, in GpuMesh.Box box, in Matrix4x4 transform, bool isFigure)
    {
        float halfSize = Math.Max(box.HalfSize.X, Math.Max(box.HalfSize.Y, box.HalfSize.Z)) * GetTransformScale(transform);
        if (halfSize > MinStreetMeshHalfSize) return HousesCanHideSubject ? OcclusionKind.Street : OcclusionKind.None;
        if (isFigure && Vector3.Distance(meshCenter, SubjectPosition) < SubjectRadius) return OcclusionKind.None;

        return IsNearLineOfSight(box, transform) ? OcclusionKind.Whole : OcclusionKind.None;
    }

    /// <summary>Whether a box is so close to the line of sight that its content may hide the figure.</summary>
    internal bool IsNearLineOfSight(in GpuMesh.Box box, in Matrix4x4 transform)
    {
        float scale = GetTransformScale(transform);
        Vector3 end = Vector3.Lerp(CameraPosition, SubjectPosition, SightLineEndFraction);

        // Comparing bounding spheres first is fast and rules out most boxes.
        float boxRadius = box.HalfSize.Length() * scale + MaxDistanceFromSightLine, lineRadius = Vector3.Distance(CameraPosition, end) / 2;
        if (Vector3.Distance(Vector3.Transform(box.Center, transform), (CameraPosition + end) / 2) > boxRadius + lineRadius) return false;

        if (!Matrix4x4.Invert(transform, out Matrix4x4 toBox)) return false;
        Vector3 lineStart = Vector3.Transform(CameraPosition, toBox) - box.Center, lineEnd = Vector3.Transform(end, toBox) - box.Center;
        return LineIntersectsBox(lineStart, lineEnd, box.HalfSize + new Vector3(MaxDistanceFromSightLine / scale));
    }

    /// <summary>
    /// Returns the lower left and the upper right corner of the area of the picture in which houses can be transparent. The coordinates in the picture
    /// are from -1 to 1.
    /// </summary>
    internal (Vector2 Low, Vector2 High) GetTransparentHousesArea(in Matrix4x4 viewProjection)
    {
        // The transparent points lie in a cone, whose tip is the camera and whose axis is the line of sight.
        const float radiusAtSubject = MaxDistanceFromSightLine / SightLineEndFractionBeforeSubject;
        Quaternion towardsSubject = WorldSpace.CreateLookRotation(SubjectPosition - CameraPosition);
        Vector2 low = Vector2.One, high = -Vector2.One;
        foreach ((int x, int y) in (ReadOnlySpan<(int, int)>)[(-1, -1), (-1, 1), (1, -1), (1, 1)])
        {
            Vector3 corner = SubjectPosition + Vector3.Transform(radiusAtSubject * new Vector3(x, y, 0), towardsSubject);
            var clipPoint = Vector4.Transform(corner, viewProjection);
            Vector2 picturePoint = new Vector2(clipPoint.X, clipPoint.Y) / clipPoint.W;
            low = Vector2.Min(low, picturePoint);
            high = Vector2.Max(high, picturePoint);
        }
        return (low, high);
    }

    private static float GetTransformScale(in Matrix4x4 transform) => new Vector3(transform.M11, transform.M12, transform.M13).Length();

    // Whether a line segment intersects a box around the origin (slab method).
    private static bool LineIntersectsBox(Vector3 lineStart, Vector3 lineEnd, Vector3 boxHalfSize)
    {
        float rangeStart = 0, rangeEnd = 1; // in fractions of the line's length
        for (int axis = 0; axis < 3; axis++)
        {
            float length = lineEnd[axis] - lineStart[axis];
            if (MathF.Abs(length) < 1e-6f)
            {
                if (MathF.Abs(lineStart[axis]) > boxHalfSize[axis]) return false;
                continue;
            }
            float a = (-boxHalfSize[axis] - lineStart[axis]) / length, b = (boxHalfSize[axis] - lineStart[axis]) / length;
            rangeStart = Math.Max(rangeStart, Math.Min(a, b));
            rangeEnd = Math.Min(rangeEnd, Math.Max(a, b));
        }
        return rangeStart <= rangeEnd;
    }
}
