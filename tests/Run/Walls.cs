using System.Numerics;
using Engine;

namespace Tests.Run;

/// <summary>The walls of the town, with which a test can check whether anything is between two points.</summary>
internal sealed class Walls
{
    private const float Kerb = 0.15f, AboveCamera = 2;

    private readonly Dictionary<(int, int), List<(Vector3 A, Vector3 B, Vector3 C)>> cells = [];

    private static Walls? ofTown;

    private Walls(SceneObject town)
    {
        foreach (MeshRenderer view in town.FindAllInChildren<MeshRenderer>(includeHidden: true))
        {
            Vector3[] points = Array.ConvertAll(view.Mesh!.Positions, point => Vector3.Transform(point, view.Object.LocalToWorldMatrix));
            int[] corners = view.Mesh.TriangleIndices;
            for (int i = 0; i < corners.Length; i += 3) Add(points[corners[i]], points[corners[i + 1]], points[corners[i + 2]]);
        }
    }

    /// <summary>The walls of the real town. They are cached, because reading them takes a second.</summary>
    internal static Walls OfTown => ofTown ??= Read();

    // Loads the town only for a moment, because most tests run without houses.
    private static Walls Read()
    {
        SceneObject town = Content.LoadPrefab("Scenes/Game/town")!.CreateObject();
        var walls = new Walls(town);
        town.Destroy();
        return walls;
    }

    internal bool Between(Vector3 from, Vector3 to) =>
        Cells(from, to).Any(cell => cells.TryGetValue(cell, out var there) && there.Exists(wall => Cuts(from, to - from, wall.A, wall.B, wall.C)));

    private void Add(Vector3 a, Vector3 b, Vector3 c)
    {
        Vector3 low = Vector3.Min(a, Vector3.Min(b, c)), high = Vector3.Max(a, Vector3.Max(b, c));
        if (high.Y < Kerb || low.Y > AboveCamera) return;
        foreach ((int, int) cell in Cells(low, high)) (cells.TryGetValue(cell, out var there) ? there : cells[cell] = []).Add((a, b, c));
    }

    private static IEnumerable<(int, int)> Cells(Vector3 a, Vector3 b)
    {
        for (int x = (int)MathF.Floor(Math.Min(a.X, b.X)); x <= Math.Max(a.X, b.X); x++)
            for (int z = (int)MathF.Floor(Math.Min(a.Z, b.Z)); z <= Math.Max(a.Z, b.Z); z++) yield return (x, z);
    }

    // Whether the line from a point crosses a triangle.
    private static bool Cuts(Vector3 from, Vector3 way, Vector3 a, Vector3 b, Vector3 c)
    {
        Vector3 ab = b - a, ac = c - a, p = Vector3.Cross(way, ac);
        float volume = Vector3.Dot(ab, p);
        if (MathF.Abs(volume) < 1e-9f) return false;
        Vector3 start = from - a, q = Vector3.Cross(start, ab);
        float u = Vector3.Dot(start, p) / volume, v = Vector3.Dot(way, q) / volume, along = Vector3.Dot(ac, q) / volume;
        return u >= 0 && v >= 0 && u + v <= 1 && along is >= 0 and <= 1;
    }
}
