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
    private const int MaxQuadCapacity = 16383;

    private readonly int quadCapacity;
    private readonly Vertex[] vertices;
    private readonly List<TextureRange> textureRanges = [];
    private readonly uint vertexArrayId, vertexBufferId;
    private int drawnQuadCount, quadCount;

    internal QuadBatch(int quadCapacity = MaxQuadCapacity)
    {
        this.quadCapacity = quadCapacity;
        vertices = new Vertex[quadCapacity * 4];
        vertexArrayId = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(vertexArrayId);
        fixed (Vertex* start = vertices) vertexBufferId = Rlgl.LoadVertexBuffer(start, vertices.Length * sizeof(Vertex), true);
        Rlgl.SetVertexAttribute(0, 3, Rlgl.FLOAT, false, sizeof(Vertex), 0);
        Rlgl.SetVertexAttribute(1, 2, Rlgl.FLOAT, false, sizeof(Vertex), 12);
        Rlgl.SetVertexAttribute(3, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(Vertex), 20);
        foreach (uint location in (ReadOnlySpan<uint>)[0, 1, 3]) Rlgl.EnableVertexAttribute(location);

        // Each quad consists of two triangles.
        ReadOnlySpan<int> corners = [0, 1, 2, 0, 2, 3];
        ushort[] indices = new ushort[quadCapacity * corners.Length];
        for (int i = 0; i < indices.Length; i++) indices[i] = (ushort)(i / corners.Length * 4 + corners[i % corners.Length]);
        fixed (ushort* start = indices) _ = Rlgl.LoadVertexBufferElement(start, indices.Length * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
    }

    /// <summary>Adds a quad. Its corners must be given in their order around the quad.</summary>
    internal void Add(uint textureId, in Vertex a, in Vertex b, in Vertex c, in Vertex d)
    {
        if (quadCount == quadCapacity) Draw();
        int firstVertex = quadCount * 4;
        vertices[firstVertex] = a;
        vertices[firstVertex + 1] = b;
        vertices[firstVertex + 2] = c;
        vertices[firstVertex + 3] = d;
        if (textureRanges is [.., var lastRange] && lastRange.TextureId == textureId)
            textureRanges[^1] = lastRange with { QuadCount = lastRange.QuadCount + 1 };
        else textureRanges.Add(new(textureId, quadCount, 1));
        quadCount++;
    }

    /// <summary>Draws the added quads with the current shader.</summary>
    internal void Draw()
    {
        if (quadCount > drawnQuadCount)
        {
            fixed (Vertex* start = &vertices[drawnQuadCount * 4])
                Rlgl.UpdateVertexBuffer(vertexBufferId, start, (quadCount - drawnQuadCount) * 4 * sizeof(Vertex), drawnQuadCount * 4 * sizeof(Vertex));
            Rlgl.EnableVertexArray(vertexArrayId);
            foreach (TextureRange range in textureRanges)
            {
                Rlgl.EnableTexture(range.TextureId);
                Rlgl.DrawVertexArrayElements(range.FirstQuadIndex * 6, range.QuadCount * 6, null);
            }
            Rlgl.DisableVertexArray();
            textureRanges.Clear();
        }
        // The drawn quads stay in the buffer, because the graphics card may still be reading them.
        drawnQuadCount = quadCount;
        if (quadCount > quadCapacity / 2) drawnQuadCount = quadCount = 0;
    }

    // A range of consecutive quads with the same texture.
    private readonly record struct TextureRange(uint TextureId, int FirstQuadIndex, int QuadCount);

    [StructLayout(LayoutKind.Sequential)]
    internal readonly record struct Vertex(Vector3 Position, Vector2 Uv, uint Color);
}
