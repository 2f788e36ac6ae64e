using System.Numerics;
using Engine;

namespace Desktop;

/// <summary>Whether a mesh hides the figure that the camera follows: no, as a whole, or in parts because it is a whole street.</summary>
internal enum Cover { None, Thing, Street }

/// <summary>
/// Finds the things that hide the figure that the camera follows. They are close to the line from the camera to that figure, and are drawn
/// half transparent.
/// </summary>
/// <param name="Along">The end of the relevant part of the line, as a fraction of its length.</param>
internal readonly record struct Veil(Vector3 Eye, Vector3 Subject, bool BetweenWalls, float Along)
{
    // Normally the line ends in front of the figure, so that things into which it may run stay solid. If the figure can pass through things, the line
    // ends behind it, so that these things are transparent too.
    private const float InFrontOfSubject = 0.8f, BehindSubject = 1.3f;

    /// <summary>The distance from the line at which things begin to get transparent. The shaders use the same value.</summary>
    private const float Radius = 0.36f;

    /// <summary>A figure that is closer to the subject than this is the subject itself.</summary>
    private const float SubjectRadius = 0.35f;

    /// <summary>
    /// A mesh whose half size is greater than this is a street. The camera is always inside its box, so its slices are tested instead.
    /// </summary>
    private const float StreetReach = 2.5f;

    internal static Veil? Of(Camera camera) => camera.Subject is { } subject
        ? new(camera.Object.Position, subject, camera.BetweenWalls, camera.PassesThings ? BehindSubject : InFrontOfSubject) : null;

    internal Cover Over(Vector3 middle, in MeshOnCard.Box box, in Matrix4x4 place, bool figure)
    {
        float size = SizeOf(place);
        if (Math.Max(box.Reach.X, Math.Max(box.Reach.Y, box.Reach.Z)) * size > StreetReach) return BetweenWalls ? Cover.Street : Cover.None;
        if (figure && Vector3.Distance(middle, Subject) < SubjectRadius) return Cover.None;

        return Meets(box, place) ? Cover.Thing : Cover.None;
    }

    /// <summary>Whether the line passes so close to this box that something in it may have to be transparent.</summary>
    internal bool Meets(in MeshOnCard.Box box, in Matrix4x4 place)
    {
        float size = SizeOf(place);
        Vector3 end = Vector3.Lerp(Eye, Subject, Along);
        float near = box.Reach.Length() * size + Radius;
        return Vector3.Distance(Vector3.Transform(box.Middle, place), (Eye + end) / 2) <= near + Vector3.Distance(Eye, end) / 2
            && Matrix4x4.Invert(place, out Matrix4x4 back)
            && Meets(Vector3.Transform(Eye, back) - box.Middle, Vector3.Transform(end, back) - box.Middle, box.Reach + new Vector3(Radius / size));
    }

    private static float SizeOf(in Matrix4x4 place) => new Vector3(place.M11, place.M12, place.M13).Length();

    // Whether the line from one point to the other intersects a box around the origin.
    private static bool Meets(Vector3 from, Vector3 to, Vector3 reach)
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
