using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Desktop;

/// <summary>
/// Collects quads that change in every frame, such as panels, trails and particles, and draws them together. Consecutive quads with the same texture
/// need only one draw call.
/// </summary>
internal sealed unsafe class QuadBatch
{
    private const int MaxCapacity = 16383;

    private readonly int capacity;
    private readonly Point[] points;
    private readonly List<TextureRun> runs = [];
    private readonly uint array, vertexBuffer;
    private int drawnCount, next;

    internal QuadBatch(int capacity = MaxCapacity)
    {
        this.capacity = capacity;
        points = new Point[capacity * 4];
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        fixed (Point* start = points) vertexBuffer = Rlgl.LoadVertexBuffer(start, points.Length * sizeof(Point), true);
        Rlgl.SetVertexAttribute(0, 3, Rlgl.FLOAT, false, sizeof(Point), 0);
        Rlgl.SetVertexAttribute(1, 2, Rlgl.FLOAT, false, sizeof(Point), 12);
        Rlgl.SetVertexAttribute(3, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(Point), 20);
        foreach (uint place in (ReadOnlySpan<uint>)[0, 1, 3]) Rlgl.EnableVertexAttribute(place);

        // Each quad consists of two triangles.
        ReadOnlySpan<int> corners = [0, 1, 2, 0, 2, 3];
        ushort[] indices = new ushort[capacity * corners.Length];
        for (int i = 0; i < indices.Length; i++) indices[i] = (ushort)(i / corners.Length * 4 + corners[i % corners.Length]);
        fixed (ushort* start = indices) _ = Rlgl.LoadVertexBufferElement(start, indices.Length * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
    }

    /// <summary>Adds a quad. Its corners are given in their order around the quad.</summary>
    internal void Add(uint picture, in Point a, in Point b, in Point c, in Point d)
    {
        if (next == capacity) Draw();
        int firstPoint = next * 4;
        points[firstPoint] = a;
        points[firstPoint + 1] = b;
        points[firstPoint + 2] = c;
        points[firstPoint + 3] = d;
        if (runs is [.., var lastRun] && lastRun.Picture == picture) runs[^1] = lastRun with { Count = lastRun.Count + 1 };
        else runs.Add(new(picture, next, 1));
        next++;
    }

    /// <summary>Draws the added quads with the current shader.</summary>
    internal void Draw()
    {
        if (next > drawnCount)
        {
            fixed (Point* start = &points[drawnCount * 4])
                Rlgl.UpdateVertexBuffer(vertexBuffer, start, (next - drawnCount) * 4 * sizeof(Point), drawnCount * 4 * sizeof(Point));
            Rlgl.EnableVertexArray(array);
            foreach (TextureRun run in runs)
            {
                Rlgl.EnableTexture(run.Picture);
                Rlgl.DrawVertexArrayElements(run.First * 6, run.Count * 6, null);
            }
            Rlgl.DisableVertexArray();
            runs.Clear();
        }
        // The next quads are written behind these in the buffer, because the graphics card may still be reading these.
        drawnCount = next;
        if (next > capacity / 2) drawnCount = next = 0;
    }

    // A range of consecutive quads with the same texture.
    private readonly record struct TextureRun(uint Picture, int First, int Count);

    [StructLayout(LayoutKind.Sequential)]
    internal readonly record struct Point(Vector3 Position, Vector2 Uv, uint Color);
}
