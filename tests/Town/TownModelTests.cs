using System.Numerics;
using Engine;

namespace Tests.Town;

/// <summary>
/// Checks the models that the town is made of. Back faces aren't drawn, so a visible one would be a hole through which the sky can be seen.
/// </summary>
public sealed class TownModelTests : TestGame
{
    private const float EyeHeight = 0.85f;

    // The largest hole that is accepted. It is smaller than the underside of a window sill, which no player misses.
    private const float Unseen = 0.12f;

    public static TheoryData<string> Pieces => [.. Content.FindFiles("Town", ".glb").Select(static file => Path.GetFileNameWithoutExtension(file)!)
        .Where(static piece => !piece.StartsWith("wheel", StringComparison.Ordinal))];

    [Theory, MemberData(nameof(Pieces))]
    public void No_town_model_shows_a_back_face(string piece)
    {
        Mesh mesh = Content.LoadPrefab("Town/" + piece)!.CreateObject().Get<MeshRenderer>()!.Mesh!;
        Face[] faces = [.. mesh.TriangleIndices.Chunk(3).Select(t => new Face(mesh.Positions[t[0]], mesh.Positions[t[1]], mesh.Positions[t[2]]))];
        foreach (Vector3 eye in Eyes(piece, mesh.Bounds.Low, mesh.Bounds.High))
        {
            Face[] fronts = [.. faces.Where(face => face.Seen(eye) > 0)];
            Face[] holes = [.. faces.Where(back => back.Seen(eye) < 0 && !fronts.Any(front => front.Hides(back.Middle, eye)))];
            float size = -holes.Sum(hole => hole.Seen(eye));
            if (size > Unseen) Assert.Fail($"from {eye} a hole of {size:0.00} at {holes.MaxBy(hole => -hole.Seen(eye)).Middle}");
        }
    }

    // Returns positions all around a model, at the height of the camera behind the
    // hero. Objects on a wall are seen from the front only, a vault from inside.
    private static IEnumerable<Vector3> Eyes(string piece, Vector3 low, Vector3 high)
    {
        const int eyes = 12;
        Vector3 middle = (low + high) / 2;
        if (piece.StartsWith("vault_0", StringComparison.Ordinal) || piece.StartsWith("rock_", StringComparison.Ordinal))
            return [new(low.X * 0.9f, EyeHeight, 0), new(high.X * 0.9f, EyeHeight, 0)];

        float away = new Vector2(high.X - low.X, high.Z - low.Z).Length() / 2 + 0.5f;
        bool flat = piece.StartsWith("side_wall", StringComparison.Ordinal) || piece.StartsWith("sign_", StringComparison.Ordinal);
        return Enumerable.Range(0, eyes).Select(i => MathF.SinCos((i + 0.3f) * MathF.Tau / eyes)).Where(way => !flat || way.Cos > 0.5f)
            .Select(way => new Vector3(middle.X + way.Sin * away, EyeHeight, middle.Z + way.Cos * away));
    }

    private readonly record struct Face(Vector3 A, Vector3 B, Vector3 C)
    {
        internal Vector3 Middle => (A + B + C) / 3;

        /// <summary>How large the face looks from one unit away. Negative if its back is seen.</summary>
        internal float Seen(Vector3 eye) => Vector3.Dot(Vector3.Cross(C - A, B - A), Vector3.Normalize(eye - Middle)) / 2;

        // Whether the line from a point to the eye passes through this face.
        internal bool Hides(Vector3 point, Vector3 eye)
        {
            Vector3 way = eye - point, side = C - A, cross = Vector3.Cross(way, side);
            float size = Vector3.Dot(B - A, cross);
            if (size == 0) return false;
            Vector3 from = point - A;
            float u = Vector3.Dot(from, cross) / size;
            if (u is < -0.001f or > 1.001f) return false;
            Vector3 turned = Vector3.Cross(from, B - A);
            float v = Vector3.Dot(way, turned) / size;
            return v >= -0.001f && u + v <= 1.001f && Vector3.Dot(side, turned) / size > -0.002f;
        }
    }
}
