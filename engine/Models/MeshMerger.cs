using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A part of a model, with the place and look that it has on one object.</summary>
internal readonly record struct PlacedMeshPart(MeshPart Part, Matrix4x4 Transform, MaterialKey MaterialKey, uint Color, int DetailLevel);

/// <summary>A mesh with its look, which can be used by any number of objects.</summary>
internal sealed record MergedMesh(Mesh Mesh, MaterialKey MaterialKey, int DetailLevel)
{
    internal MeshRenderer CreateRenderer() => new() { Mesh = Mesh, Material = MaterialKey.CreateMaterial(), DetailLevel = DetailLevel };
}

/// <summary>Merges parts that look alike into one mesh, so that a street of hundreds of parts needs only one draw call.</summary>
internal static class MeshMerger
{
    internal static MergedMesh[] MergeParts(IEnumerable<PlacedMeshPart> pieces, Matrix4x4[]? bonesToRest = null) =>
    [
        .. pieces.GroupBy(static p => (look: p.MaterialKey, detail: p.DetailLevel)).Select(group =>
            new MergedMesh(MergeGroup(group.Key.look, [.. group], bonesToRest), group.Key.look, group.Key.detail)),
    ];

    private static Mesh MergeGroup(MaterialKey look, PlacedMeshPart[] pieces, Matrix4x4[]? bonesToRest)
    {
        int points = pieces.Sum(static p => p.Part.Points.Length), corners = pieces.Sum(static p => p.Part.TriangleIndices.Length);
        bool town = look.CreateMaterial().ShaderName == "town";
        bool colored = town || pieces.Any(static p => p.Color != 0xFFFFFFFF || p.Part.VertexColors.Length > 0);
        var arrays = new VertexArrays(
            GC.AllocateUninitializedArray<Vector3>(points), GC.AllocateUninitializedArray<Vector3>(points),
            colored ? GC.AllocateUninitializedArray<uint>(points) : [],
            look.Picture is not null || look.MaterialPath is not null ? new Vector2[points] : [],
            GC.AllocateUninitializedArray<int>(corners));
        (Vector3 low, Vector3 high) = (new(float.MaxValue), new(float.MinValue));
        (int point, int corner) = (0, 0);
        foreach (PlacedMeshPart piece in pieces)
        {
            (Vector3 pieceLow, Vector3 pieceHigh) = arrays.AddPart(piece, point, corner, town);
            (low, high) = (Vector3.Min(low, pieceLow), Vector3.Max(high, pieceHigh));
            (point, corner) = (point + piece.Part.Points.Length, corner + piece.Part.TriangleIndices.Length);
        }

        return new()
        {
            Positions = arrays.Positions,
            Normals = arrays.Normals,
            VertexColors = arrays.VertexColors,
            Uvs = arrays.Uvs,
            TriangleIndices = arrays.TriangleIndices,
            Bounds = (low, high),
            SkinningData = bonesToRest is null ? null : new(
                bonesToRest, [.. pieces.SelectMany(static p => p.Part.BoneIndices)], [.. pieces.SelectMany(static p => p.Part.BoneWeights)]),
        };
    }

    private sealed record VertexArrays(Vector3[] Positions, Vector3[] Normals, uint[] VertexColors, Vector2[] Uvs, int[] TriangleIndices)
    {
        // Half a million points are processed during the loading screen, long before the JIT compiler would optimize this loop by itself.
        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        internal (Vector3 Low, Vector3 High) AddPart(in PlacedMeshPart placed, int firstPoint, int firstCorner, bool town)
        {
            (MeshPart piece, Matrix4x4 place) = (placed.Part, placed.Transform);
            Span<Vector3> positions = Positions.AsSpan(firstPoint, piece.Points.Length);
            Span<Vector3> normals = Normals.AsSpan(firstPoint, piece.Points.Length);
            (Vector3 low, Vector3 high) = (new(float.MaxValue), new(float.MinValue));

            // Normals are transformed by the inverse transpose, otherwise they would be wrong after an uneven scale.
            Matrix4x4.Invert(place, out Matrix4x4 back);
            Matrix4x4 turn = Matrix4x4.Transpose(back);
            for (int i = 0; i < positions.Length; i++)
            {
                Vector3 position = positions[i] = Vector3.Transform(piece.Points[i], place);
                normals[i] = Vector3.TransformNormal(piece.Normals[i], turn).Normalized();
                (low, high) = (Vector3.Min(low, position), Vector3.Max(high, position));
            }

            // Mirroring reverses the order of the corners. It is reversed again, otherwise the inside would be visible.
            bool flip = place.GetDeterminant() < 0;
            Span<int> triangles = TriangleIndices.AsSpan(firstCorner, piece.TriangleIndices.Length);
            for (int i = 0; i < triangles.Length; i += 3)
            {
                triangles[i] = firstPoint + piece.TriangleIndices[i];
                triangles[i + 1] = firstPoint + piece.TriangleIndices[flip ? i + 2 : i + 1];
                triangles[i + 2] = firstPoint + piece.TriangleIndices[flip ? i + 1 : i + 2];
            }

            piece.Uvs.CopyTo(Uvs.AsSpan(Math.Min(firstPoint, Uvs.Length), Uvs.Length == 0 ? 0 : piece.Uvs.Length));
            if (VertexColors.Length > 0) WriteColors(placed, VertexColors.AsSpan(firstPoint, piece.Points.Length), town);
            return (low, high);
        }

        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        private static void WriteColors(in PlacedMeshPart placed, Span<uint> colors, bool town)
        {
            uint[] shades = placed.Part.VertexColors;
            if (shades.Length == 0) colors.Fill(placed.Color);
            else for (int i = 0; i < colors.Length; i++) colors[i] = MultiplyColors(placed.Color, shades[i]);

            if (!town) return;
            Span<byte> bytes = MemoryMarshal.AsBytes(colors);
            for (int i = 3; i < bytes.Length; i += 4) bytes[i] = (byte)placed.Part.Surface;
        }

        private static uint MultiplyColors(uint a, uint b) =>
            MultiplyChannel(a, b, 0) | MultiplyChannel(a, b, 8) | MultiplyChannel(a, b, 16) | MultiplyChannel(a, b, 24);

        private static uint MultiplyChannel(uint a, uint b, int shift) =>
            ((a >> shift & 0xFF) * (b >> shift & 0xFF) + 127) / 255 << shift;
    }
}
