using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A part of a model, with the place and look that it has on one object.</summary>
internal readonly record struct PlacedMeshPart(MeshPart Piece, Matrix4x4 Place, Look Look, uint Color, int Detail);

/// <summary>A mesh with its look, which can be used by any number of objects.</summary>
internal sealed record MergedMesh(Mesh Mesh, Look Look, int Detail)
{
    internal MeshRenderer CreateRenderer() => new() { Mesh = Mesh, Material = Look.NewMaterial(), Detail = Detail };
}

/// <summary>Merges parts that look alike into one mesh, so that a street of hundreds of parts needs only one draw call.</summary>
internal static class MeshMerger
{
    internal static MergedMesh[] Merge(IEnumerable<PlacedMeshPart> pieces, Matrix4x4[]? bonesToRest = null) =>
    [
        .. pieces.GroupBy(static p => (look: p.Look, detail: p.Detail)).Select(group =>
            new MergedMesh(Join(group.Key.look, [.. group], bonesToRest), group.Key.look, group.Key.detail)),
    ];

    private static Mesh Join(Look look, PlacedMeshPart[] pieces, Matrix4x4[]? bonesToRest)
    {
        int points = pieces.Sum(static p => p.Piece.Points.Length), corners = pieces.Sum(static p => p.Piece.Triangles.Length);
        bool town = look.NewMaterial().Shader == "town";
        bool colored = town || pieces.Any(static p => p.Color != 0xFFFFFFFF || p.Piece.VertexColors.Length > 0);
        var arrays = new Arrays(
            GC.AllocateUninitializedArray<Vector3>(points), GC.AllocateUninitializedArray<Vector3>(points),
            colored ? GC.AllocateUninitializedArray<uint>(points) : [],
            look.Picture is not null || look.Material is not null ? new Vector2[points] : [],
            GC.AllocateUninitializedArray<int>(corners));
        (Vector3 low, Vector3 high) = (new(float.MaxValue), new(float.MinValue));
        (int point, int corner) = (0, 0);
        foreach (PlacedMeshPart piece in pieces)
        {
            (Vector3 pieceLow, Vector3 pieceHigh) = arrays.Put(piece, point, corner, town);
            (low, high) = (Vector3.Min(low, pieceLow), Vector3.Max(high, pieceHigh));
            (point, corner) = (point + piece.Piece.Points.Length, corner + piece.Piece.Triangles.Length);
        }

        return new()
        {
            Positions = arrays.Positions,
            Normals = arrays.Normals,
            Colors = arrays.Colors,
            Uvs = arrays.Uvs,
            Triangles = arrays.Triangles,
            Bounds = (low, high),
            Skin = bonesToRest is null ? null : new(
                bonesToRest, [.. pieces.SelectMany(static p => p.Piece.Bones)], [.. pieces.SelectMany(static p => p.Piece.Weights)]),
        };
    }

    private sealed record Arrays(Vector3[] Positions, Vector3[] Normals, uint[] Colors, Vector2[] Uvs, int[] Triangles)
    {
        // Half a million points are processed during the loading screen, long before the JIT compiler would optimize this loop by itself.
        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        internal (Vector3 Low, Vector3 High) Put(in PlacedMeshPart placed, int firstPoint, int firstCorner, bool town)
        {
            (MeshPart piece, Matrix4x4 place) = (placed.Piece, placed.Place);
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
            Span<int> triangles = Triangles.AsSpan(firstCorner, piece.Triangles.Length);
            for (int i = 0; i < triangles.Length; i += 3)
            {
                triangles[i] = firstPoint + piece.Triangles[i];
                triangles[i + 1] = firstPoint + piece.Triangles[flip ? i + 2 : i + 1];
                triangles[i + 2] = firstPoint + piece.Triangles[flip ? i + 1 : i + 2];
            }

            piece.Uvs.CopyTo(Uvs.AsSpan(Math.Min(firstPoint, Uvs.Length), Uvs.Length == 0 ? 0 : piece.Uvs.Length));
            if (Colors.Length > 0) Color(placed, Colors.AsSpan(firstPoint, piece.Points.Length), town);
            return (low, high);
        }

        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        private static void Color(in PlacedMeshPart placed, Span<uint> colors, bool town)
        {
            uint[] shades = placed.Piece.VertexColors;
            if (shades.Length == 0) colors.Fill(placed.Color);
            else for (int i = 0; i < colors.Length; i++) colors[i] = Times(placed.Color, shades[i]);

            if (!town) return;
            Span<byte> bytes = MemoryMarshal.AsBytes(colors);
            for (int i = 3; i < bytes.Length; i += 4) bytes[i] = (byte)placed.Piece.Surface;
        }

        private static uint Times(uint a, uint b) =>
            Part(a, b, 0) | Part(a, b, 8) | Part(a, b, 16) | Part(a, b, 24);

        private static uint Part(uint a, uint b, int shift) =>
            ((a >> shift & 0xFF) * (b >> shift & 0xFF) + 127) / 255 << shift;
    }
}
