using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Desktop;

/// <summary>Draws quads that change in every frame, such as panels, trails and particles. They are sent to the graphics card in batches.</summary>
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

        ushort[] corners = new ushort[capacity * 6];
        for (int quad = 0; quad < capacity; quad++)
            for (int corner = 0; corner < 6; corner++)
                corners[quad * 6 + corner] = (ushort)(quad * 4 + (corner < 3 ? corner : corner == 3 ? 0 : corner - 2));
        fixed (ushort* start = corners) _ = Rlgl.LoadVertexBufferElement(start, corners.Length * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
    }

    /// <summary>Adds a quad, given by its four corners in order around it.</summary>
    internal void Add(uint picture, in Point a, in Point b, in Point c, in Point d)
    {
        if (next == capacity) Draw();
        int at = next * 4;
        (points[at], points[at + 1], points[at + 2], points[at + 3]) = (a, b, c, d);
        if (runs.Count > 0 && runs[^1].Picture == picture) runs[^1] = runs[^1] with { Count = runs[^1].Count + 1 };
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
        // The next quads are written behind these, because the graphics card may still be reading them.
        drawnCount = next;
        if (next > capacity / 2) drawnCount = next = 0;
    }

    private readonly record struct TextureRun(uint Picture, int First, int Count);

    [StructLayout(LayoutKind.Sequential)]
    internal readonly record struct Point(Vector3 Position, Vector2 Uv, uint Color);
}
