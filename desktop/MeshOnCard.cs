using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using Raylib_cs;
using Mesh = Engine.Mesh;

namespace Desktop;

/// <summary>A mesh in the memory of the graphics card, in parts that 16-bit corner numbers can reach.</summary>
internal sealed unsafe class MeshOnCard
{
    private const int MostPoints = 65535;

    private static readonly ConcurrentQueue<uint> unusedArrays = new(), unusedBuffers = new();

    private readonly List<uint> buffers = [];

    private MeshOnCard(Mesh mesh)
    {
        var parts = new List<Part>();
        int[] newNumber = new int[mesh.Positions.Length];
        Array.Fill(newNumber, -1);
        var points = new List<int>();
        var corners = new List<ushort>();
        for (int i = 0; i + 2 < mesh.Triangles.Length; i += 3)
        {
            if (points.Count > MostPoints - 3) Finish();
            for (int corner = i; corner < i + 3; corner++)
            {
                ref int number = ref newNumber[mesh.Triangles[corner]];
                if (number < 0)
                {
                    number = points.Count;
                    points.Add(mesh.Triangles[corner]);
                }
                corners.Add((ushort)number);
            }
        }
        if (corners.Count > 0) Finish();
        Parts = [.. parts];

        void Finish()
        {
            parts.Add(Send(mesh, points, corners));
            foreach (int point in points) newNumber[point] = -1;
            points.Clear();
            corners.Clear();
        }
    }

    ~MeshOnCard()
    {
        // The card belongs to the main thread.
        foreach (Part part in Parts) unusedArrays.Enqueue(part.Array);
        foreach (uint buffer in buffers) unusedBuffers.Enqueue(buffer);
    }

    internal Part[] Parts { get; } = [];

    internal static MeshOnCard Of(Mesh mesh) => (MeshOnCard)(mesh.OnCard ??= new MeshOnCard(mesh));

    /// <summary>Gives back what belonged to meshes that nobody knows any more.</summary>
    internal static void Tidy()
    {
        while (unusedArrays.TryDequeue(out uint array)) Rlgl.UnloadVertexArray(array);
        while (unusedBuffers.TryDequeue(out uint buffer)) Rlgl.UnloadVertexBuffer(buffer);
    }

    private Part Send(Mesh mesh, List<int> points, List<ushort> corners)
    {
        bool picture = mesh.Uvs.Length > 0, colored = mesh.Colors.Length > 0;
        var low = new Vector3(float.MaxValue);
        var high = new Vector3(float.MinValue);
        var data = new Point[points.Count];
        for (int i = 0; i < data.Length; i++)
        {
            int from = points[i];
            Vector3 at = mesh.Positions[from], normal = mesh.Normals[from] * 127;
            data[i] = new Point
            {
                At = at,
                NormalX = (sbyte)normal.X,
                NormalY = (sbyte)normal.Y,
                NormalZ = (sbyte)normal.Z,
                Color = colored ? mesh.Colors[from] : 0x00FFFFFF,
                Uv = picture ? mesh.Uvs[from] : default,
            };
            low = Vector3.Min(low, at);
            high = Vector3.Max(high, at);
        }

        uint array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        fixed (Point* start = data) buffers.Add(Rlgl.LoadVertexBuffer(start, data.Length * sizeof(Point), false));
        Attribute(0, 3, Rlgl.FLOAT, false, sizeof(Point), 0);
        Attribute(1, 2, Rlgl.FLOAT, false, sizeof(Point), 20);
        Attribute(2, 3, 0x1400, true, sizeof(Point), 12);
        Attribute(3, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(Point), 16);
        if (mesh.Skin is { } skin) SendSkin(skin, points);
        fixed (ushort* start = CollectionsMarshal.AsSpan(corners))
            buffers.Add(Rlgl.LoadVertexBufferElement(start, corners.Count * sizeof(ushort), false));
        Rlgl.DisableVertexArray();
        return new(array, corners.Count, (low + high) / 2, (high - low) / 2);
    }

    private void SendSkin(Skin skin, List<int> points)
    {
        byte[] data = new byte[points.Count * 8];
        for (int i = 0; i < points.Count; i++)
        {
            for (int bone = 0; bone < 4; bone++)
            {
                data[i * 8 + bone] = skin.BoneOfPoint[points[i] * 4 + bone];
                data[i * 8 + 4 + bone] = (byte)MathF.Round(skin.Weights[points[i] * 4 + bone] * 255);
            }
        }
        fixed (byte* start = data) buffers.Add(Rlgl.LoadVertexBuffer(start, data.Length, false));
        Attribute(6, 4, Rlgl.UNSIGNED_BYTE, false, 8, 0);
        Attribute(7, 4, Rlgl.UNSIGNED_BYTE, true, 8, 4);
    }

    private static void Attribute(uint place, int numbers, int type, bool toOne, int stride, int offset)
    {
        Rlgl.SetVertexAttribute(place, numbers, type, toOne, stride, offset);
        Rlgl.EnableVertexAttribute(place);
    }

    /// <summary>So many corners in one go, and the box around them by its middle and half its size.</summary>
    internal readonly record struct Part(uint Array, int Corners, Vector3 Middle, Vector3 Reach);

    [StructLayout(LayoutKind.Sequential)]
    private struct Point
    {
        internal Vector3 At;
        internal sbyte NormalX, NormalY, NormalZ, Unused;
        internal uint Color;
        internal Vector2 Uv;
    }
}
