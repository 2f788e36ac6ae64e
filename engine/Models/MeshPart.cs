using System.Numerics;
using System.Text.Json.Nodes;
using SharpGLTF.Schema2;
using ModelImage = SharpGLTF.Schema2.Image;

namespace Engine;

/// <summary>The triangles of a mesh that have the same material.</summary>
internal sealed class MeshPart
{
    internal MeshPart(MeshPrimitive primitive, Matrix4x4 transform, bool isSkinned, Dictionary<int, Picture?> picturesByImageIndex)
    {
        VertexPositions = [.. primitive.GetVertexAccessor("POSITION").AsVector3Array().Select(ModelFile.MirrorX)];
        TriangleIndices = [.. primitive.GetTriangleIndices().SelectMany(static t => new[] { t.A, t.B, t.C })];
        if (primitive.Extras?["distantIndices"] is JsonArray accessorIndices)
        {
            IReadOnlyList<Accessor> accessors = primitive.LogicalParent.LogicalParent.LogicalAccessors;
            DistantTriangleIndices = [.. accessorIndices.Select(i => accessors[(int)i!].AsIndicesArray().Select(static vertex => (int)vertex).ToArray())];
        }
        VertexNormals = primitive.GetVertexAccessor("NORMAL") is { } normals
            ? [.. normals.AsVector3Array().Select(ModelFile.MirrorX)] : ComputeFlatNormals(VertexPositions, TriangleIndices);
        if (primitive.GetVertexAccessor("TEXCOORD_0") is { } uvs) Uvs = [.. uvs.AsVector2Array()];
        if (primitive.GetVertexAccessor("COLOR_0") is { } colors) VertexColors = [.. colors.AsColorArray().Select(ToSrgb)];
        if (isSkinned)
        {
            BoneIndices = [.. primitive.GetVertexAccessor("JOINTS_0").AsVector4Array()
                .SelectMany(static b => new[] { (byte)b.X, (byte)b.Y, (byte)b.Z, (byte)b.W })];
            BoneWeights = [.. primitive.GetVertexAccessor("WEIGHTS_0").AsVector4Array().SelectMany(static w => new[] { w.X, w.Y, w.Z, w.W })];
        }
        TransformInModel = transform;

        // The material is named after the part, for example "wall", or after its surface and the part: "Brick_wall".
        PartName = primitive.Material?.Name ?? "";
        int underscore = PartName.IndexOf('_', StringComparison.Ordinal);
        if (underscore > 0 && char.IsLetter(PartName[0]) && Enum.TryParse(PartName[..underscore], out Surface surface))
        {
            Surface = surface;
            PartName = PartName[(underscore + 1)..];
        }

        MaterialChannel? colorChannel = primitive.Material?.FindChannel("BaseColor");
        BaseColorBytes = colorChannel is { } channel ? ToSrgb(channel.Color) : 0xFFFFFFFF;
        Picture? picture = colorChannel?.Texture?.PrimaryImage is { } image ? LoadPicture(image, picturesByImageIndex) : null;
        bool isTransparent = primitive.Material?.Alpha == AlphaMode.BLEND;
        string shaderName = isTransparent ? "clear" : "town";
        if (isSkinned || picture is not null && !isTransparent) shaderName = "figure";
        MaterialKey = new(shaderName, picture, null);
    }

    /// <summary>
    /// The place of one of the <see cref="ModelFile.MergeableParts"/> in its model. The identity for all parts that scene objects place.
    /// </summary>
    internal Matrix4x4 TransformInModel { get; }

    internal Vector3[] VertexPositions { get; }
    internal Vector3[] VertexNormals { get; }
    internal int[] TriangleIndices { get; }

    /// <inheritdoc cref="Mesh.DistantTriangleIndices"/>
    internal int[][] DistantTriangleIndices { get; } = [];

    internal Vector2[] Uvs { get; } = [];

    /// <summary>The colour of each vertex. It is multiplied by the colour of the material. Empty if all vertices are white.</summary>
    internal uint[] VertexColors { get; } = [];

    internal byte[] BoneIndices { get; } = [];
    internal float[] BoneWeights { get; } = [];
    internal uint BaseColorBytes { get; }
    internal Surface Surface { get; }

    /// <summary>The name by which an object file can change the colour of this part.</summary>
    internal string PartName { get; }
    internal MaterialKey MaterialKey { get; }

    private static Vector3[] ComputeFlatNormals(Vector3[] positions, int[] triangleIndices)
    {
        var normals = new Vector3[positions.Length];
        for (int i = 0; i < triangleIndices.Length; i += 3)
        {
            (int a, int b, int c) = (triangleIndices[i], triangleIndices[i + 1], triangleIndices[i + 2]);
            Vector3 normal = Vector3.Cross(positions[c] - positions[a], positions[b] - positions[a]);
            normals[a] += normal;
            normals[b] += normal;
            normals[c] += normal;
        }
        return Array.ConvertAll(normals, static n => n.Normalized());
    }

    private static Picture? LoadPicture(ModelImage image, Dictionary<int, Picture?> picturesByImageIndex)
    {
        if (!picturesByImageIndex.TryGetValue(image.LogicalIndex, out Picture? picture))
            picturesByImageIndex[image.LogicalIndex] = picture = Picture.Decode(image.Name ?? "", image.Content.Content.ToArray());
        return picture;
    }

    // Models contain linear colours. Pictures, text files and the screen use sRGB.
    private static uint ToSrgb(Vector4 linearColor) => new Color(ToSrgb(linearColor.X), ToSrgb(linearColor.Y), ToSrgb(linearColor.Z), linearColor.W).RgbaBytes;

    private static float ToSrgb(float linearColor) =>
        linearColor <= 0.0031308f ? linearColor * 12.92f : 1.055f * MathF.Pow(linearColor, 1 / 2.4f) - 0.055f;
}

/// <summary>Identifies the material of a part. Parts with equal keys can be merged into one mesh.</summary>
internal sealed record MaterialKey(string ShaderName, Picture? Picture, string? MaterialPath)
{
    internal Material CreateMaterial() =>
        MaterialPath is not null && Content.LoadMaterial(MaterialPath) is { } material ? material : new() { ShaderName = ShaderName, Picture = Picture };
}
