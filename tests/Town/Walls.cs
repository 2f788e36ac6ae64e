using System.Numerics;
using Engine;

namespace Tests.Town;

/// <summary>The walls of the town, with which a test can check whether anything is between two points.</summary>
internal sealed class Walls
{
    private const float KerbHeight = 0.15f, MaxCameraHeight = 2;

    private readonly Dictionary<(int, int), List<(Vector3 A, Vector3 B, Vector3 C)>> trianglesByCell = [];

    private static Walls? townWalls;

    private Walls(SceneObject town)
    {
        foreach (MeshRenderer renderer in town.FindAllInChildren<MeshRenderer>(includeHidden: true))
        {
            Vector3[] positions =
                Array.ConvertAll(renderer.Mesh!.VertexPositions, point => Vector3.Transform(point, renderer.Object.LocalToWorldMatrix));
            int[] indices = renderer.Mesh.TriangleIndices;
            for (int i = 0; i < indices.Length; i += 3) AddTriangle(positions[indices[i]], positions[indices[i + 1]], positions[indices[i + 2]]);
        }
    }

    /// <summary>The walls of the real town. They are cached, because reading them takes a second.</summary>
    internal static Walls Town => townWalls ??= LoadTownWalls();

    // Loads the town only for a moment, because most tests run without houses.
    private static Walls LoadTownWalls()
    {
        SceneObject town = Content.LoadPrefab("Scenes/Game/town")!.CreateObject();
        var walls = new Walls(town);
        town.Destroy();
        return walls;
    }

    internal bool HasWallBetween(Vector3 from, Vector3 to)
    {
        foreach ((int, int) cell in GetCellsBetween(from, to))
        {
            if (!trianglesByCell.TryGetValue(cell, out var triangles)) continue;
            if (triangles.Exists(triangle => CrossesTriangle(from, to - from, triangle.A, triangle.B, triangle.C))) return true;
        }
        return false;
    }

    private void AddTriangle(Vector3 a, Vector3 b, Vector3 c)
    {
        Vector3 lowCorner = Vector3.Min(a, Vector3.Min(b, c)), highCorner = Vector3.Max(a, Vector3.Max(b, c));
        if (highCorner.Y < KerbHeight || lowCorner.Y > MaxCameraHeight) return;
        foreach ((int, int) cell in GetCellsBetween(lowCorner, highCorner))
        {
            if (!trianglesByCell.TryGetValue(cell, out var triangles)) trianglesByCell[cell] = triangles = [];
            triangles.Add((a, b, c));
        }
    }

    // Divides the map into squares of one unit, so that only near triangles have to be checked.
    private static IEnumerable<(int X, int Z)> GetCellsBetween(Vector3 a, Vector3 b)
    {
        for (int x = (int)MathF.Floor(Math.Min(a.X, b.X)); x <= Math.Max(a.X, b.X); x++)
            for (int z = (int)MathF.Floor(Math.Min(a.Z, b.Z)); z <= Math.Max(a.Z, b.Z); z++) yield return (x, z);
    }

    // Whether the line from a point crosses a triangle.
    private static bool CrossesTriangle(Vector3 from, Vector3 line, Vector3 a, Vector3 b, Vector3 c)
    {
        Vector3 ab = b - a, ac = c - a, p = Vector3.Cross(line, ac);
        float determinant = Vector3.Dot(ab, p);
        if (MathF.Abs(determinant) < 1e-9f) return false;
        Vector3 fromCorner = from - a, q = Vector3.Cross(fromCorner, ab);
        float u = Vector3.Dot(fromCorner, p) / determinant, v = Vector3.Dot(line, q) / determinant, position = Vector3.Dot(ac, q) / determinant;
        return u >= 0 && v >= 0 && u + v <= 1 && position is >= 0 and <= 1;
    }
}
