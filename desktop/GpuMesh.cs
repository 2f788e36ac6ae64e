using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using Raylib_cs;
using Mesh = Engine.Mesh;

namespace Desktop;

/// <summary>Groups of surfaces that share their steps in the shader `town.frag`. The values are the same as there.</summary>
[Flags]
internal enum SurfaceGroups { Walls = 1, Stones = 2, Windows = 4, Plants = 8, All = 15 }

/// <summary>The vertex buffers of a mesh on the graphics card, in parts that are small enough for 16-bit indices.</summary>
internal sealed unsafe class GpuMesh
{
    private const int MaxPoints = 65535, MaxSlices = 32;
    private const float MinSliceLength = 2;

    private static readonly ConcurrentQueue<uint> unusedArrays = new(), unusedBuffers = new();

    private readonly List<uint> buffers = [];

    private GpuMesh(Mesh mesh)
    {
        var parts = new List<Part>();
        int[] newNumber = new int[mesh.Positions.Length];
        Array.Fill(newNumber, -1);
        var points = new List<int>();
        var corners = new List<ushort>();
        var ends = new List<int>();
        foreach (SurfaceGroups surfaces in GetSurfaceGroups(mesh))
        {
            foreach (List<int> slice in CreateSlices(mesh, surfaces))
            {
                foreach (int first in slice)
                {
                    if (points.Count > MaxPoints - 3) Finish(surfaces);
                    for (int corner = first; corner < first + 3; corner++)
                    {
                        ref int number = ref newNumber[mesh.TriangleIndices[corner]];
                        if (number < 0)
                        {
                            number = points.Count;
                            points.Add(mesh.TriangleIndices[corner]);
                        }
                        corners.Add((ushort)number);
                    }
                }
                EndSlice();
            }
            if (corners.Count > 0) Finish(surfaces);
        }
        Parts = [.. parts];

        void EndSlice()
        {
            if (corners.Count > ends.LastOrDefault()) ends.Add(corners.Count);
        }

        void Finish(SurfaceGroups surfaces)
        {
            EndSlice();
            parts.Add(Send(mesh, points, corners, ends, surfaces));
            foreach (int point in points) newNumber[point] = -1;
            points.Clear();
            corners.Clear();
            ends.Clear();
        }
    }

    private static SurfaceGroups[] GetSurfaceGroups(Mesh mesh) =>
        SplitsBySurface && mesh.VertexColors.Length > 0 && GetSliceCount(mesh) > 1 ? [SurfaceGroups.Walls, SurfaceGroups.Stones, SurfaceGroups.Windows, SurfaceGroups.Plants] : [SurfaceGroups.All];

    private static SurfaceGroups GetSurfaceGroup(Surface surface) => surface switch
    {
        Surface.Stone or Surface.Cobble or Surface.Asphalt => SurfaceGroups.Stones,
        Surface.Window or Surface.Glass => SurfaceGroups.Windows,
        Surface.Leaf or Surface.Grass or Surface.Earth or Surface.Water or Surface.Blossom or Surface.Fruit => SurfaceGroups.Plants,
        _ => SurfaceGroups.Walls,
    };

    private static int GetSliceCount(Mesh mesh)
    {
        Vector3 size = mesh.Bounds.High - mesh.Bounds.Low;
        return mesh.SkinningData is null ? Math.Clamp((int)(Math.Max(size.X, size.Z) / MinSliceLength), 1, MaxSlices) : 1;
    }

    // Returns the first index of each triangle with these surfaces, in slices from one end of the mesh to the other.
    private static List<int>[] CreateSlices(Mesh mesh, SurfaceGroups surfaces)
    {
        Vector3 low = mesh.Bounds.Low, size = mesh.Bounds.High - low;
        int axis = size.X > size.Z ? 0 : 2, count = GetSliceCount(mesh);
        List<int>[] slices = [.. Enumerable.Range(0, count).Select(static _ => new List<int>())];
        for (int first = 0; first < mesh.TriangleIndices.Length; first += 3)
        {
            // The last vertex of a triangle determines its surface.
            if (surfaces != SurfaceGroups.All && GetSurfaceGroup((Surface)(mesh.VertexColors[mesh.TriangleIndices[first + 2]] >> 24)) != surfaces) continue;
            float from = mesh.Positions[mesh.TriangleIndices[first]][axis] - low[axis];
            slices[count == 1 ? 0 : Math.Clamp((int)(from / size[axis] * count), 0, count - 1)].Add(first);
        }
        return slices;
    }

    ~GpuMesh()
    {
        // Finalizers run on their own thread, but OpenGL can only be used on the main thread. So the buffers are deleted later.
        foreach (Part part in Parts) unusedArrays.Enqueue(part.VertexArray);
        foreach (uint buffer in buffers) unusedBuffers.Enqueue(buffer);
    }

    /// <summary>
    /// Whether large meshes are split by groups of surfaces, so that each group can have its own shader. This is faster with software rendering,
    /// which executes every branch of a shader for every pixel. A graphics card is faster with fewer draw calls.
    /// </summary>
    internal static bool SplitsBySurface { get; set; }

    internal Part[] Parts { get; } = [];

    internal static GpuMesh GetOrCreate(Mesh mesh) => (GpuMesh)(mesh.GpuData ??= new GpuMesh(mesh));

    /// <summary>Deletes the buffers of meshes that are no longer used.</summary>
    internal static void DeleteUnused()
    {
        while (unusedArrays.TryDequeue(out uint array)) Rlgl.UnloadVertexArray(array);
        while (unusedBuffers.TryDequeue(out uint buffer)) Rlgl.UnloadVertexBuffer(buffer);
    }

    private Part Send(Mesh mesh, List<int> points, List<ushort> corners, List<int> ends, SurfaceGroups surfaces)
    {
        bool hasUvs = mesh.Uvs.Length > 0, hasColors = mesh.VertexColors.Length > 0;
        var data = new Point[points.Count];
        for (int i = 0; i < data.Length; i++)
        {
            int from = points[i];
            Vector3 at = mesh.Positions[from], normal = mesh.Normals[from] * 127;
            data[i] = new Point
            {
                Position = at,
                NormalX = (sbyte)normal.X,
                NormalY = (sbyte)normal.Y,
                NormalZ = (sbyte)normal.Z,
                Color = hasColors ? mesh.VertexColors[from] : 0x00FFFFFF,
                Uv = hasUvs ? mesh.Uvs[from] : default,
            };
        }
        Slice[] slices = new Slice[ends.Count];
        for (int i = 0; i < slices.Length; i++)
        {
            int first = i == 0 ? 0 : ends[i - 1];
            slices[i] = new(first, ends[i], Box.Around(data, CollectionsMarshal.AsSpan(corners)[first..ends[i]]));
        }

        uint array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        fixed (Point* start = data) buffers.Add(Rlgl.LoadVertexBuffer(start, data.Length * sizeof(Point), false));
        SetAttribute(0, 3, Rlgl.FLOAT, false, sizeof(Point), 0);
        SetAttribute(1, 2, Rlgl.FLOAT, false, sizeof(Point), 20);
        SetAttribute(2, 3, 0x1400, true, sizeof(Point), 12);
        SetAttribute(3, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(Point), 16);
        if (mesh.SkinningData is { } skin) UploadSkin(skin, points);
        fixed (ushort* start = CollectionsMarshal.AsSpan(corners))
            buffers.Add(Rlgl.LoadVertexBufferElement(start, corners.Count * sizeof(ushort), false));
        Rlgl.DisableVertexArray();
        return new(array, surfaces, Box.Around(data, CollectionsMarshal.AsSpan(corners)), slices);
    }

    private void UploadSkin(SkinningData skin, List<int> points)
    {
        byte[] data = new byte[points.Count * 8];
        for (int i = 0; i < points.Count; i++)
        {
            for (int bone = 0; bone < 4; bone++)
            {
                data[i * 8 + bone] = skin.BoneIndices[points[i] * 4 + bone];
                data[i * 8 + 4 + bone] = (byte)MathF.Round(skin.BoneWeights[points[i] * 4 + bone] * 255);
            }
        }
        fixed (byte* start = data) buffers.Add(Rlgl.LoadVertexBuffer(start, data.Length, false));
        SetAttribute(6, 4, Rlgl.UNSIGNED_BYTE, false, 8, 0);
        SetAttribute(7, 4, Rlgl.UNSIGNED_BYTE, true, 8, 4);
    }

    private static void SetAttribute(uint place, int numbers, int type, bool toOne, int stride, int offset)
    {
        Rlgl.SetVertexAttribute(place, numbers, type, toOne, stride, offset);
        Rlgl.EnableVertexAttribute(place);
    }

    /// <summary>
    /// The part of a mesh that one draw call can draw. Of a street only the range from the first to the last visible slice is drawn.
    /// </summary>
    internal readonly record struct Part(uint VertexArray, SurfaceGroups Surfaces, Box Box, Slice[] Slices);

    /// <summary>A range of indices, and the bounding box of their vertices. <c>End</c> is not part of the range.</summary>
    internal readonly record struct Slice(int First, int End, Box Box);

    /// <summary>A bounding box, given by its centre and half its size.</summary>
    internal readonly record struct Box(Vector3 Center, Vector3 HalfSize)
    {
        internal static Box Around(Point[] points, Span<ushort> corners)
        {
            (Vector3 low, Vector3 high) = (new(float.MaxValue), new(float.MinValue));
            foreach (ushort corner in corners) (low, high) = (Vector3.Min(low, points[corner].Position), Vector3.Max(high, points[corner].Position));
            return new((low + high) / 2, (high - low) / 2);
        }
    }

    [StructLayout(LayoutKind.Sequential)]
    internal struct Point
    {
        internal Vector3 Position;
        internal sbyte NormalX, NormalY, NormalZ, Unused;
        internal uint Color;
        internal Vector2 Uv;
    }
}
