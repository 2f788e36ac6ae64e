using System.Numerics;
using Engine;

namespace Desktop;

/// <summary>What stands between the camera and its subject.</summary>
internal enum Cover { None, Thing, Street }

/// <summary>Against occlusion: the way from the camera to whom it follows. Things there are blended, so that he can be seen.</summary>
/// <param name="Along">So much of that way counts.</param>
internal readonly record struct Veil(Vector3 Eye, Vector3 Subject, bool BetweenWalls, float Along)
{
    // Parts of the way to him: what he is about to run into stays solid, but what he runs through is blended also beyond him.
    private const float UpToHim = 0.8f, PastHim = 1.3f;

    /// <summary>As the shaders have it: so far from that line things begin to thin out.</summary>
    private const float Radius = 0.36f;

    /// <summary>He himself is never in his own way.</summary>
    private const float Himself = 0.35f;

    /// <summary>A street is one thing, and the camera always stands in its box.</summary>
    private const float StreetReach = 2.5f;

    internal static Veil? Of(Camera camera) => camera.Subject is { } subject
        ? new(camera.Object.Position, subject, camera.BetweenWalls, camera.PassesThings ? PastHim : UpToHim) : null;

    internal Cover Over(Vector3 middle, in MeshOnCard.Box box, in Matrix4x4 place, bool figure)
    {
        float size = SizeOf(place);
        if (Math.Max(box.Reach.X, Math.Max(box.Reach.Y, box.Reach.Z)) * size > StreetReach) return BetweenWalls ? Cover.Street : Cover.None;
        if (figure && Vector3.Distance(middle, Subject) < Himself) return Cover.None;

        return Meets(box, place) ? Cover.Thing : Cover.None;
    }

    /// <summary>Whether something of what stands in this box may be blended.</summary>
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

    // Whether the way from one point to the other goes through the box around the middle.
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
