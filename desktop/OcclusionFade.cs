using System.Numerics;
using Engine;

namespace Desktop;

/// <summary>Whether a mesh hides the figure that the camera follows: no, as a whole, or in parts because it is a whole street.</summary>
internal enum Occluder { None, Whole, Street }

/// <summary>
/// Finds the things that hide the figure that the camera follows. They are close to the line from the camera to that figure, and are drawn
/// half transparent.
/// </summary>
/// <param name="LineEnd">The end of the relevant part of the line, as a fraction of its length.</param>
internal readonly record struct OcclusionFade(Vector3 CameraPosition, Vector3 Subject, bool HousesCanHideSubject, float LineEnd)
{
    // Normally the line ends in front of the figure, so that things into which it may run stay solid. If the figure can pass through things, the line
    // ends behind it, so that these things are transparent too.
    private const float InFrontOfSubject = 0.8f, BehindSubject = 1.3f;

    /// <summary>The distance from the line at which things begin to get transparent. The shaders use the same value.</summary>
    private const float FadeRadius = 0.36f;

    /// <summary>A figure that is closer to the subject than this is the subject itself.</summary>
    private const float SubjectRadius = 0.35f;

    /// <summary>
    /// A mesh whose half size is greater than this is a street. The camera is always inside its box, so its slices are tested instead.
    /// </summary>
    private const float MinStreetHalfSize = 2.5f;

    internal static OcclusionFade? ForCamera(Camera camera) => camera.Subject is { } subject
        ? new(camera.Object.Position, subject, camera.HousesCanHideSubject, camera.SubjectPassesThroughObjects ? BehindSubject : InFrontOfSubject) : null;

    internal Occluder GetOcclusion(Vector3 middle, in GpuMesh.Box box, in Matrix4x4 place, bool figure)
    {
        float size = GetScale(place);
        if (Math.Max(box.HalfSize.X, Math.Max(box.HalfSize.Y, box.HalfSize.Z)) * size > MinStreetHalfSize) return HousesCanHideSubject ? Occluder.Street : Occluder.None;
        if (figure && Vector3.Distance(middle, Subject) < SubjectRadius) return Occluder.None;

        return IsNearLine(box, place) ? Occluder.Whole : Occluder.None;
    }

    /// <summary>Whether the line passes so close to this box that something in it may have to be transparent.</summary>
    internal bool IsNearLine(in GpuMesh.Box box, in Matrix4x4 place)
    {
        float size = GetScale(place);
        Vector3 end = Vector3.Lerp(CameraPosition, Subject, LineEnd);
        float near = box.HalfSize.Length() * size + FadeRadius;
        return Vector3.Distance(Vector3.Transform(box.Center, place), (CameraPosition + end) / 2) <= near + Vector3.Distance(CameraPosition, end) / 2
            && Matrix4x4.Invert(place, out Matrix4x4 back)
            && IsNearLine(Vector3.Transform(CameraPosition, back) - box.Center, Vector3.Transform(end, back) - box.Center, box.HalfSize + new Vector3(FadeRadius / size));
    }

    private static float GetScale(in Matrix4x4 place) => new Vector3(place.M11, place.M12, place.M13).Length();

    // Whether the line from one point to the other intersects a box around the origin.
    private static bool IsNearLine(Vector3 from, Vector3 to, Vector3 reach)
    {
        (float first, float last) = (0, 1);
        for (int axis = 0; axis < 3; axis++)
        {
            float way = to[axis] - from[axis];
            if (MathF.Abs(way) < 1e-6f)
            {
                if (MathF.Abs(from[axis]) > reach[axis]) return false;
                continue;
            }
            float a = (-reach[axis] - from[axis]) / way, b = (reach[axis] - from[axis]) / way;
            (first, last) = (Math.Max(first, Math.Min(a, b)), Math.Min(last, Math.Max(a, b)));
        }
        return first <= last;
    }
}
