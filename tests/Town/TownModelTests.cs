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
    private const float MaxHoleSize = 0.12f;

    public static TheoryData<string> ModelNames => [.. Content.FindFiles("Town", ".glb")
        .Select(static file => Path.GetFileNameWithoutExtension(file)!)
        .Where(static piece => !piece.StartsWith("wheel", StringComparison.Ordinal))];

    [Theory, MemberData(nameof(ModelNames))]
    public void No_town_model_shows_a_back_face(string modelName)
    {
        Mesh mesh = Content.LoadPrefab("Town/" + modelName)!.CreateObject().Get<MeshRenderer>()!.Mesh!;
        Face[] faces = [.. mesh.TriangleIndices.Chunk(3)
            .Select(t => new Face(mesh.VertexPositions[t[0]], mesh.VertexPositions[t[1]], mesh.VertexPositions[t[2]]))];
        foreach (Vector3 eyePosition in GetEyePositions(modelName, mesh.LocalBounds.Low, mesh.LocalBounds.High))
        {
            Face[] frontFaces = [.. faces.Where(face => face.GetApparentSize(eyePosition) > 0)];
            Face[] holes = [.. faces.Where(back => back.GetApparentSize(eyePosition) < 0 && !frontFaces.Any(front => front.HidesPoint(back.Center, eyePosition)))];
            float holeSize = -holes.Sum(hole => hole.GetApparentSize(eyePosition));
            if (holeSize > MaxHoleSize)
                Assert.Fail($"from {eyePosition} a hole of {holeSize:0.00} at {holes.MaxBy(hole => -hole.GetApparentSize(eyePosition)).Center}");
        }
    }

    [Theory]
    [InlineData("hall_01")]
    [InlineData("hall_02")]
    [InlineData("hall_03")]
    [InlineData("hall_04")]
    public void Window_sill_of_a_shop_ends_behind_a_market_stall(string shopName)
    {
        const float wallDistance = 0.15f; // from the middle of a stall to the front of the houses
        float[] GetDepthsAtSill(string modelName) =>
            [.. Content.LoadPrefab("Town/" + modelName)!.CreateObject().Get<MeshRenderer>()!.Mesh!.VertexPositions
                .Where(static p => p.Y is > -0.01f and < 0.2f).Select(static p => p.Z)];

        float sillEdge = GetDepthsAtSill(shopName).Max() - wallDistance;
        Assert.All(["stall_01", "stall_02"], stall => Assert.True(GetDepthsAtSill(stall).Min() > sillEdge, stall));
    }

    // Returns positions all around a model, at the height of the camera behind the
    // hero. Objects on a wall are seen from the front only, a vault from inside and from beside its hill.
    private static IEnumerable<Vector3> GetEyePositions(string modelName, Vector3 lowCorner, Vector3 highCorner)
    {
        const int eyeCount = 12;
        Vector3 center = (lowCorner + highCorner) / 2;
        if (modelName.StartsWith("vault_0", StringComparison.Ordinal) || modelName.StartsWith("rock_", StringComparison.Ordinal))
            return [new(lowCorner.X * 0.9f, EyeHeight, 0), new(highCorner.X * 0.9f, EyeHeight, 0), new(0, EyeHeight, 6), new(0, EyeHeight, -6)];

        float distance = new Vector2(highCorner.X - lowCorner.X, highCorner.Z - lowCorner.Z).Length() / 2 + 0.5f;
        bool isOnWall = modelName.StartsWith("side_wall", StringComparison.Ordinal) || modelName.StartsWith("sign_", StringComparison.Ordinal);
        return Enumerable.Range(0, eyeCount).Select(i => MathF.SinCos((i + 0.3f) * MathF.Tau / eyeCount))
            .Where(direction => !isOnWall || direction.Cos > 0.5f)
            .Select(way => new Vector3(center.X + way.Sin * distance, EyeHeight, center.Z + way.Cos * distance));
    }

    private readonly record struct Face(Vector3 A, Vector3 B, Vector3 C)
    {
        internal Vector3 Center => (A + B + C) / 3;

        /// <summary>How large the face looks from one unit away. Negative if its back is seen.</summary>
        internal float GetApparentSize(Vector3 eyePosition) => Vector3.Dot(Vector3.Cross(C - A, B - A), Vector3.Normalize(eyePosition - Center)) / 2;

        // Whether the line from a point to the eye passes through this face.
        internal bool HidesPoint(Vector3 point, Vector3 eyePosition)
        {
            Vector3 sightLine = eyePosition - point, side = C - A, cross = Vector3.Cross(sightLine, side);
            float determinant = Vector3.Dot(B - A, cross);
            if (determinant == 0) return false;
            Vector3 from = point - A;
            float u = Vector3.Dot(from, cross) / determinant;
            if (u is < -0.001f or > 1.001f) return false;
            Vector3 turned = Vector3.Cross(from, B - A);
            float v = Vector3.Dot(sightLine, turned) / determinant;
            return v >= -0.001f && u + v <= 1.001f && Vector3.Dot(side, turned) / determinant > -0.002f;
        }
    }
}
