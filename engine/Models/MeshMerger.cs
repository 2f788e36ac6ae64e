/*
 * Joins placed mesh parts into meshes, one for each combination of material and detail level.
 * MeshMerger groups the parts, and VertexArrays writes their transformed vertices into common
 * arrays. A separate pass over the same parts renumbers their triangles. Both passes place a part
 * after the vertices of the parts before it, so they must use the same part order. The resulting
 * MergedMesh then makes renderers that share its mesh.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A part of a model, with its place, colour and material on one object.</summary>
internal readonly record struct PlacedMeshPart(
    MeshPart Part, Matrix4x4 Transform, MaterialKey MaterialKey, uint Color, int HiddenFromDetailReductionLevel);

/// <summary>A mesh with its material and level of detail, shared by many objects.</summary>
internal sealed record MergedMesh(Mesh Mesh, MaterialKey MaterialKey, int HiddenFromDetailReductionLevel)
{
    /// <summary>
    /// Every call returns a new renderer, but the vertex data stays shared, so a change to Mesh
    /// shows on all objects that use it.
    /// </summary>
    internal MeshRenderer CreateRenderer() =>
        new() { Mesh = Mesh, Material = MaterialKey.CreateMaterial(), HiddenFromDetailReductionLevel = HiddenFromDetailReductionLevel };
}

/// <summary>Merges mesh parts with the same material and level of detail, so that a street needs only a few draw calls.</summary>
internal static class MeshMerger
{
    /// <summary>
    /// Groups keep the order in which their keys first appear, and no parts give an empty array.
    /// The inverse bind matrices belong to the whole call, so each merged mesh gets the same ones.
    /// </summary>
    internal static MergedMesh[] MergeParts(IEnumerable<PlacedMeshPart> parts, Matrix4x4[]? inverseBindMatrices = null) =>
    [
        .. parts.GroupBy(static part => (part.MaterialKey, part.HiddenFromDetailReductionLevel)).Select(group =>
            new MergedMesh(
                MergeIntoMesh(group.Key.MaterialKey, [.. group], inverseBindMatrices),
                group.Key.MaterialKey,
                group.Key.HiddenFromDetailReductionLevel)),
    ];

    /// <summary>
    /// Needs at least one part, because Min below throws on an empty array. Groups from GroupBy
    /// always have one.
    /// </summary>
    private static Mesh MergeIntoMesh(MaterialKey materialKey, PlacedMeshPart[] parts, Matrix4x4[]? inverseBindMatrices)
    {
        int vertexCount = parts.Sum(static part => part.Part.VertexPositions.Length);
        // Asks the created material instead of the key, because a material loaded from
        // MaterialPath can have another shader than the key's ShaderName.
        bool usesTownShader = materialKey.CreateMaterial().ShaderName == "town";
        // The town shader needs the array even if all colours are white, because the surface is
        // stored in it.
        bool hasColors = usesTownShader || parts.Any(static part => part.Color != 0xFFFFFFFF || part.Part.VertexColors.Length > 0);
        bool hasPicture = materialKey.Picture is not null || materialKey.MaterialPath is not null;
        // Positions, normals and colours can start uninitialized, because every element is
        // overwritten. Uvs must start as zeros, because a part without them leaves its range
        // untouched.
        var arrays = new VertexArrays(
            Positions: GC.AllocateUninitializedArray<Vector3>(vertexCount),
            Normals: GC.AllocateUninitializedArray<Vector3>(vertexCount),
            VertexColors: hasColors ? GC.AllocateUninitializedArray<uint>(vertexCount) : [],
            Uvs: hasPicture ? new Vector2[vertexCount] : []);
        // The bounds start inside out, so the first vertex replaces both corners, and a part
        // without vertices changes nothing.
        var low = new Vector3(float.MaxValue);
        var high = new Vector3(float.MinValue);
        int firstVertex = 0;
        foreach (PlacedMeshPart part in parts)
        {
            (Vector3 partLow, Vector3 partHigh) = arrays.AddPartAndGetBounds(part, firstVertex, usesTownShader);
            low = Vector3.Min(low, partLow);
            high = Vector3.Max(high, partHigh);
            firstVertex += part.Part.VertexPositions.Length;
        }

        // The merged mesh has only as many distant levels as the part with the fewest: parts with
        // 3 and 1 levels give 1. Bone data is joined in part order, which keeps it in step with
        // the vertices.
        return new()
        {
            VertexPositions = arrays.Positions,
            VertexNormals = arrays.Normals,
            VertexColors = arrays.VertexColors,
            Uvs = arrays.Uvs,
            TriangleIndices = MergeTriangles(parts, static part => part.TriangleIndices),
            DistantTriangleIndices =
            [
                .. Enumerable.Range(0, parts.Min(static part => part.Part.DistantTriangleIndices.Length))
                    .Select(level => MergeTriangles(parts, part => part.DistantTriangleIndices[level])),
            ],
            LocalBounds = (low, high),
            SkinningData = inverseBindMatrices is null ? null : new(
                inverseBindMatrices, [.. parts.SelectMany(static part => part.Part.BoneIndices)], [.. parts.SelectMany(static part => part.Part.BoneWeights)]),
        };
    }

    // Compiles this loop with optimizations at once. Otherwise the JIT compiler would optimize the loop only after the loading screen.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static int[] MergeTriangles(PlacedMeshPart[] parts, Func<MeshPart, int[]> getTriangleIndices)
    {
        int[] indices = GC.AllocateUninitializedArray<int>(parts.Sum(part => getTriangleIndices(part.Part).Length));
        // These advance separately, by a part's index count and by its vertex count.
        int firstIndex = 0, firstVertex = 0;
        foreach (PlacedMeshPart part in parts)
        {
            int[] partIndices = getTriangleIndices(part.Part);
            // A mirrored transform reverses the vertex order of each triangle. Without a correction, the inside of the mesh would be visible.
            bool isMirrored = part.Transform.GetDeterminant() < 0;
            for (int i = 0; i < partIndices.Length; i += 3)
            {
                // After a part with 4 vertices, the triangle 0, 1, 2 becomes 4, 5, 6, or 4, 6, 5
                // if mirrored.
                indices[firstIndex + i] = firstVertex + partIndices[i];
                indices[firstIndex + i + 1] = firstVertex + partIndices[isMirrored ? i + 2 : i + 1];
                indices[firstIndex + i + 2] = firstVertex + partIndices[isMirrored ? i + 1 : i + 2];
            }
            firstIndex += partIndices.Length;
            firstVertex += part.Part.VertexPositions.Length;
        }
        return indices;
    }

    /// <summary>
    /// An empty VertexColors or Uvs array means that the merged mesh lacks this data, and the
    /// writing methods then skip it.
    /// </summary>
    private sealed record VertexArrays(Vector3[] Positions, Vector3[] Normals, uint[] VertexColors, Vector2[] Uvs)
    {
        /// <summary>
        /// Fills the part's range, starting at firstVertexIndex, and returns the bounds of the
        /// transformed positions. Ranges of different parts must not overlap.
        /// </summary>
        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        internal (Vector3 Low, Vector3 High) AddPartAndGetBounds(in PlacedMeshPart placedPart, int firstVertexIndex, bool usesTownShader)
        {
            MeshPart part = placedPart.Part;
            Matrix4x4 transform = placedPart.Transform;
            Span<Vector3> positions = Positions.AsSpan(firstVertexIndex, part.VertexPositions.Length);
            Span<Vector3> normals = Normals.AsSpan(firstVertexIndex, part.VertexPositions.Length);
            var low = new Vector3(float.MaxValue);
            var high = new Vector3(float.MinValue);

            // Normals are transformed by the inverse transpose, otherwise they would be wrong after an uneven scale.
            Matrix4x4.Invert(transform, out Matrix4x4 inverse);
            Matrix4x4 normalTransform = Matrix4x4.Transpose(inverse);
            for (int i = 0; i < positions.Length; i++)
            {
                Vector3 position = positions[i] = Vector3.Transform(part.VertexPositions[i], transform);
                // The inverse transpose also changes the length: a uniform scale of 2 halves a
                // normal. So it is normalized again.
                normals[i] = Vector3.TransformNormal(part.VertexNormals[i], normalTransform).Normalized();
                low = Vector3.Min(low, position);
                high = Vector3.Max(high, position);
            }

            if (Uvs.Length > 0) part.Uvs.CopyTo(Uvs.AsSpan(firstVertexIndex, part.Uvs.Length));
            if (VertexColors.Length > 0)
                WriteVertexColors(placedPart, VertexColors.AsSpan(firstVertexIndex, part.VertexPositions.Length), usesTownShader);
            return (low, high);
        }

        /// <summary>
        /// The span covers just this part's vertices. A part without vertex colours gets its placed
        /// colour everywhere.
        /// </summary>
        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        private static void WriteVertexColors(in PlacedMeshPart placedPart, Span<uint> colors, bool usesTownShader)
        {
            uint[] vertexColors = placedPart.Part.VertexColors;
            if (vertexColors.Length == 0) colors.Fill(placedPart.Color);
            else for (int i = 0; i < colors.Length; i++) colors[i] = MultiplyColors(placedPart.Color, vertexColors[i]);

            // The town's shader reads the surface from the alpha byte.
            if (!usesTownShader) return;
            Span<byte> bytes = MemoryMarshal.AsBytes(colors);
            // The fourth byte of each colour is alpha. The surface replaces the alpha calculated
            // above, so this step must come last.
            for (int i = 3; i < bytes.Length; i += 4) bytes[i] = (byte)placedPart.Part.Surface;
        }

        private static uint MultiplyColors(uint a, uint b) =>
            MultiplyChannel(a, b, 0) | MultiplyChannel(a, b, 8) | MultiplyChannel(a, b, 16) | MultiplyChannel(a, b, 24);

        /// <summary>
        /// Adding 127 rounds to the nearest value: 128 * 129 / 255 gives 65 instead of 64. White
        /// leaves the other factor unchanged, and a result never exceeds 255, so it can't spill
        /// into the next channel.
        /// </summary>
        private static uint MultiplyChannel(uint a, uint b, int bitShift) =>
            ((a >> bitShift & 0xFF) * (b >> bitShift & 0xFF) + 127) / 255 << bitShift;
    }
}
