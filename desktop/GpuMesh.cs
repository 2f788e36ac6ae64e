using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using Raylib_cs;
using Mesh = Engine.Mesh;

namespace Desktop;

/// <summary>
/// Groups of similar surfaces, each of which can have its own shader. The shader `town.frag` contains the same values. A mesh never contains
/// <c>DaylightWalls</c>. The renderer uses this group, which has a simpler shader, for the <c>Walls</c> that no lamp can reach.
/// </summary>
[Flags]
internal enum SurfaceGroups { Walls = 1, Ground = 2, Windows = 4, Plants = 8, All = 15, DaylightWalls = 16 }

/// <summary>
/// The vertex and index buffers of a mesh on the graphics card. A large mesh is split into parts that are small enough for 16-bit indices.
/// </summary>
internal sealed unsafe class GpuMesh
{
    private const int MaxVerticesPerPart = 65535;

    // Long meshes, such as streets, are cut into slices, so that slices out of view needn't be drawn.
    private const int MaxCullingSlicesPerMesh = 32;
    private const float MinCullingSliceLength = 2;

    // Surfaces that face further upwards belong to the ground. The shader `town.frag` uses the same value, and draws shadows only on the ground and on plants.
    private const float MaxWallNormalY = 0.1f;

    // GL_BYTE, which the window library doesn't define.
    private const int OpenGlSignedByteType = 0x1400;

    private static readonly ConcurrentQueue<uint> unusedVertexArrayIds = new(), unusedBufferIds = new();

    private readonly List<uint> bufferIds = [];

    private GpuMesh(Mesh mesh)
    {
        var parts = new List<Part>();
        // The mesh vertices in the current part, as indices.
        var vertices = new List<int>();
        // Maps each mesh vertex to its index in the current part, or to -1 if the part doesn't contain it yet.
        int[] newIndices = new int[mesh.VertexPositions.Length];
        Array.Fill(newIndices, -1);
        var indices = new List<ushort>();
        var sliceEnds = new List<int>();
        foreach (SurfaceGroups surfaces in GetSurfaceGroups(mesh))
        {
            foreach (List<int> slice in GetTrianglesByCullingSlice(mesh, surfaces))
            {
                foreach (int triangle in slice)
                {
                    if (vertices.Count > MaxVerticesPerPart - 3) EndPart(surfaces);
                    for (int corner = triangle; corner < triangle + 3; corner++) AddVertex(mesh.TriangleIndices[corner]);
                }
                EndSlice();
            }
            if (indices.Count > 0) EndPart(surfaces);
        }
        Parts = [.. parts];
        if (!KeepsMeshVertices) mesh.FreeVertices();

        void AddVertex(int vertex)
        {
            if (newIndices[vertex] < 0)
            {
                newIndices[vertex] = vertices.Count;
                vertices.Add(vertex);
            }
            indices.Add((ushort)newIndices[vertex]);
        }

        void EndSlice()
        {
            if (indices.Count > sliceEnds.LastOrDefault()) sliceEnds.Add(indices.Count);
        }

        // Adds the same slices in the opposite order, for a camera that looks in the opposite direction.
        void AddReversedSlices()
        {
            for (int i = sliceEnds.Count - 1; i >= 0; i--)
            {
                indices.AddRange(indices[(i == 0 ? 0 : sliceEnds[i - 1])..sliceEnds[i]]);
                sliceEnds.Add(indices.Count);
            }
        }

        // Adds one slice for each level of detail for a distant view. Each of these slices contains the whole mesh, so they can only be added to a part that
        // also contains the whole mesh.
        void AddDistantTriangles()
        {
            foreach (int[] triangleIndices in mesh.DistantTriangleIndices)
            {
                foreach (int vertex in triangleIndices) AddVertex(vertex);
                EndSlice();
            }
        }

        void EndPart(SurfaceGroups surfaces)
        {
            EndSlice();
            int sliceCount = sliceEnds.Count;
            if (surfaces == SurfaceGroups.Walls) AddReversedSlices();
            else if (indices.Count == mesh.TriangleIndices.Length) AddDistantTriangles();
            parts.Add(UploadPart(mesh, vertices, indices, sliceEnds, sliceCount, surfaces));
            foreach (int vertex in vertices) newIndices[vertex] = -1;
            vertices.Clear();
            indices.Clear();
            sliceEnds.Clear();
        }
    }

    private static SurfaceGroups[] GetSurfaceGroups(Mesh mesh)
    {
        bool isSplit = SplitsMeshesBySurface && mesh.VertexColors.Length > 0 && mesh.Uvs.Length == 0 && GetCullingSliceCount(mesh) > 1;
        return isSplit ? [SurfaceGroups.Walls, SurfaceGroups.Ground, SurfaceGroups.Windows, SurfaceGroups.Plants] : [SurfaceGroups.All];
    }

    // Returns the group of a triangle, which is identified by the position of its first index in Mesh.TriangleIndices.
    private static SurfaceGroups GetSurfaceGroup(Mesh mesh, int triangle)
    {
        // The surface of a triangle is stored in the alpha of its last vertex colour.
        return (Surface)(mesh.VertexColors[mesh.TriangleIndices[triangle + 2]] >> 24) switch
        {
            Surface.Window or Surface.Glass => SurfaceGroups.Windows,
            Surface.Leaf or Surface.Grass or Surface.Earth or Surface.Water or Surface.Blossom or Surface.Fruit => SurfaceGroups.Plants,
            _ => IsUpright() ? SurfaceGroups.Walls : SurfaceGroups.Ground,
        };

        bool IsUpright()
        {
            for (int corner = triangle; corner < triangle + 3; corner++)
                if (mesh.VertexNormals[mesh.TriangleIndices[corner]].Y > MaxWallNormalY) return false;
            return true;
        }
    }

    private static int GetCullingSliceCount(Mesh mesh)
    {
        Vector3 size = mesh.LocalBounds.High - mesh.LocalBounds.Low;
        return mesh.SkinningData is null ? Math.Clamp((int)(Math.Max(size.X, size.Z) / MinCullingSliceLength), 1, MaxCullingSlicesPerMesh) : 1;
    }

    // Cuts the mesh into slices, and returns the triangles of each slice that have the given surfaces. A triangle is identified by the position of
    // its first index in Mesh.TriangleIndices.
    private static List<int>[] GetTrianglesByCullingSlice(Mesh mesh, SurfaceGroups surfaceGroups)
    {
        Vector3 low = mesh.LocalBounds.Low, size = mesh.LocalBounds.High - low;
        int axis = size.X > size.Z ? 0 : 2, sliceCount = GetCullingSliceCount(mesh);
        List<int>[] trianglesBySlice = [.. Enumerable.Range(0, sliceCount).Select(static _ => new List<int>())];
        for (int triangle = 0; triangle < mesh.TriangleIndices.Length; triangle += 3)
        {
            if (surfaceGroups != SurfaceGroups.All && GetSurfaceGroup(mesh, triangle) != surfaceGroups) continue;
            float distance = mesh.VertexPositions[mesh.TriangleIndices[triangle]][axis] - low[axis];
            int slice = sliceCount == 1 ? 0 : Math.Clamp((int)(distance / size[axis] * sliceCount), 0, sliceCount - 1);
            trianglesBySlice[slice].Add(triangle);
        }
        if (surfaceGroups != SurfaceGroups.Walls) return trianglesBySlice;
        return [.. trianglesBySlice.Select(triangles => triangles.OrderByDescending(triangle => GetProminence(mesh, triangle, axis)).ToList())];
    }

    // Returns how far a wall of a street stands out in the direction that it faces. Of two parallel walls, the more prominent one hides the other, so it is
    // drawn first. Walls across the street come last, because the fronts of the houses hide most of them.
    private static float GetProminence(Mesh mesh, int triangle, int streetAxis)
    {
        int vertex = mesh.TriangleIndices[triangle];
        Vector3 normal = mesh.VertexNormals[vertex], center = (mesh.LocalBounds.Low + mesh.LocalBounds.High) / 2;
        // Rounded, so that the triangles of a wall stay together.
        float prominence = MathF.Round(Vector3.Dot(normal, mesh.VertexPositions[vertex] - center), 3);
        return MathF.Abs(normal[streetAxis]) > 0.7f ? prominence - 1000 : prominence;
    }

    ~GpuMesh()
    {
        // OpenGL can only be used on the main thread, but finalizers run on another one. So the main thread deletes the buffers later.
        foreach (Part part in Parts) unusedVertexArrayIds.Enqueue(part.VertexArrayId);
        foreach (uint buffer in bufferIds) unusedBufferIds.Enqueue(buffer);
    }

    /// <summary>
    /// Whether large meshes are split into groups of surfaces, each with a simpler shader. This is faster with software rendering, but a graphics
    /// card is faster with fewer draw calls.
    /// </summary>
    internal static bool SplitsMeshesBySurface { get; set; }

    /// <summary>Whether meshes keep their vertices in main memory after the upload to the graphics card. Only measurements need them there.</summary>
    internal static bool KeepsMeshVertices { get; set; }

    internal Part[] Parts { get; } = [];

    internal static GpuMesh GetOrCreate(Mesh mesh) => (GpuMesh)(mesh.GpuData ??= new GpuMesh(mesh));

    /// <summary>Deletes the buffers of meshes that are no longer used.</summary>
    internal static void DeleteUnusedBuffers()
    {
        while (unusedVertexArrayIds.TryDequeue(out uint array)) Rlgl.UnloadVertexArray(array);
        while (unusedBufferIds.TryDequeue(out uint buffer)) Rlgl.UnloadVertexBuffer(buffer);
    }

    private Part UploadPart(
        Mesh mesh, List<int> meshVertexIndices, List<ushort> triangleIndices, List<int> sliceEndIndices, int cullingSliceCount, SurfaceGroups surfaceGroups)
    {
        bool hasUvs = mesh.Uvs.Length > 0, hasColors = mesh.VertexColors.Length > 0;
        var data = new Vertex[meshVertexIndices.Count];
        for (int i = 0; i < data.Length; i++)
        {
            int vertex = meshVertexIndices[i];
            Vector3 normal = mesh.VertexNormals[vertex] * 127;
            data[i] = new Vertex
            {
                Position = mesh.VertexPositions[vertex],
                NormalX = (sbyte)normal.X,
                NormalY = (sbyte)normal.Y,
                NormalZ = (sbyte)normal.Z,
                ColorAndSurface = hasColors ? mesh.VertexColors[vertex] : 0x00FFFFFF,
                Uv = hasUvs ? mesh.Uvs[vertex] : default,
            };
        }
        CullingSlice[] slices = new CullingSlice[sliceEndIndices.Count];
        for (int i = 0; i < slices.Length; i++)
        {
            int start = i == 0 ? 0 : sliceEndIndices[i - 1], end = sliceEndIndices[i];
            slices[i] = new(start, end, Box.CreateAroundVertices(data, CollectionsMarshal.AsSpan(triangleIndices)[start..end]));
        }

        uint vertexArray = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(vertexArray);
        fixed (Vertex* start = data) bufferIds.Add(Rlgl.LoadVertexBuffer(start, data.Length * sizeof(Vertex), false));
        SetVertexAttribute(0, 3, Rlgl.FLOAT, false, sizeof(Vertex), 0);
        SetVertexAttribute(1, 2, Rlgl.FLOAT, false, sizeof(Vertex), 20);
        SetVertexAttribute(2, 3, OpenGlSignedByteType, true, sizeof(Vertex), 12);
        SetVertexAttribute(3, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(Vertex), 16);
        if (mesh.SkinningData is { } skin) UploadBoneWeights(skin, meshVertexIndices);
        fixed (ushort* start = CollectionsMarshal.AsSpan(triangleIndices))
            bufferIds.Add(Rlgl.LoadVertexBufferElement(start, triangleIndices.Count * sizeof(ushort), false));
        Rlgl.DisableVertexArray();
        var box = Box.CreateAroundVertices(data, CollectionsMarshal.AsSpan(triangleIndices));
        CullingSlice[] cullingSlices = slices[..cullingSliceCount], otherSlices = slices[cullingSliceCount..];
        bool isReversible = surfaceGroups == SurfaceGroups.Walls;
        return new(vertexArray, surfaceGroups, box, cullingSlices, isReversible ? otherSlices : cullingSlices, isReversible ? [] : otherSlices);
    }

    private void UploadBoneWeights(SkinningData skin, List<int> meshVertexIndices)
    {
        byte[] data = new byte[meshVertexIndices.Count * 8];
        for (int i = 0; i < meshVertexIndices.Count; i++)
        {
            for (int bone = 0; bone < 4; bone++)
            {
                data[i * 8 + bone] = skin.BoneIndices[meshVertexIndices[i] * 4 + bone];
                data[i * 8 + 4 + bone] = (byte)MathF.Round(skin.BoneWeights[meshVertexIndices[i] * 4 + bone] * 255);
            }
        }
        fixed (byte* start = data) bufferIds.Add(Rlgl.LoadVertexBuffer(start, data.Length, false));
        SetVertexAttribute(6, 4, Rlgl.UNSIGNED_BYTE, false, 8, 0);
        SetVertexAttribute(7, 4, Rlgl.UNSIGNED_BYTE, true, 8, 4);
    }

    private static void SetVertexAttribute(uint location, int componentCount, int type, bool isNormalized, int strideBytes, int offsetBytes)
    {
        Rlgl.SetVertexAttribute(location, componentCount, type, isNormalized, strideBytes, offsetBytes);
        Rlgl.EnableVertexAttribute(location);
    }

    /// <summary>
    /// A part of a mesh that is drawn with one draw call, from its first to its last visible slice. For walls, <c>ReversedSlices</c> contains the same
    /// slices in the opposite order. For all other parts, it is the same as <c>Slices</c>. From a distance, one of the <c>DistantSlices</c> is drawn
    /// instead. Each of them contains the whole mesh with fewer triangles than the one before. Only figures have them.
    /// </summary>
    internal readonly record struct Part(
        uint VertexArrayId, SurfaceGroups Surfaces, Box Box, CullingSlice[] Slices, CullingSlice[] ReversedSlices, CullingSlice[] DistantSlices);

    /// <summary>A slice of a mesh part: its range in the index buffer (<c>End</c> is exclusive) and its bounding box.</summary>
    internal readonly record struct CullingSlice(int StartIndex, int EndIndex, Box Box);

    internal readonly record struct Box(Vector3 Center, Vector3 HalfSize)
    {
        internal static Box CreateAroundVertices(Vertex[] vertices, Span<ushort> vertexIndices)
        {
            Vector3 low = new(float.MaxValue), high = new(float.MinValue);
            foreach (ushort index in vertexIndices)
            {
                low = Vector3.Min(low, vertices[index].Position);
                high = Vector3.Max(high, vertices[index].Position);
            }
            return new((low + high) / 2, (high - low) / 2);
        }
    }

    [StructLayout(LayoutKind.Sequential)]
    internal struct Vertex
    {
        internal Vector3 Position;
        internal sbyte NormalX, NormalY, NormalZ, Padding;
        internal uint ColorAndSurface; // the alpha is the surface
        internal Vector2 Uv;
    }
}
