using System.Numerics;

namespace Engine;

/// <summary>A triangle mesh in the format of the graphics card, in left-handed coordinates. Only <see cref="FreeVertices"/> changes it.</summary>
public sealed class Mesh
{
    public required Vector3[] VertexPositions { get; set; }
    public required Vector3[] VertexNormals { get; set; }

    /// <summary>The texture coordinates. Empty if the mesh shows no picture.</summary>
    public Vector2[] Uvs { get; set; } = [];

    /// <summary>
    /// The colour of each vertex in sRGB: four bytes, red first. Empty if all vertices are white. The last byte is the opacity, or the
    /// <see cref="Surface"/> for the town's shader.
    /// </summary>
    public uint[] VertexColors { get; set; } = [];

    /// <summary>Three vertex indices for each triangle, counter-clockwise when seen from the front.</summary>
    public required int[] TriangleIndices { get; set; }

    /// <summary>
    /// Simpler versions of <see cref="TriangleIndices"/> for a distant view. They have fewer triangles and use the same vertices. There is one array for
    /// each level of detail, beginning with the most detailed one. Empty if the mesh has no simpler versions.
    /// </summary>
    public int[][] DistantTriangleIndices { get; set; } = [];

    /// <summary>The skinning data of a figure. Null for all other meshes.</summary>
    public SkinningData? SkinningData { get; set; }

    /// <summary>The bounding box of all vertices.</summary>
    public required (Vector3 Low, Vector3 High) LocalBounds { get; init; }

    /// <summary>Returns the axis-aligned bounding box of the mesh in the world.</summary>
    public (Vector3 Low, Vector3 High) GetWorldBounds(Matrix4x4 localToWorld)
    {
        (Vector3 localLow, Vector3 localHigh) = LocalBounds;
        var low = new Vector3(float.MaxValue);
        var high = new Vector3(float.MinValue);
        for (int corner = 0; corner < 8; corner++)
        {
            float x = (corner & 1) == 0 ? localLow.X : localHigh.X;
            float y = (corner & 2) == 0 ? localLow.Y : localHigh.Y;
            float z = (corner & 4) == 0 ? localLow.Z : localHigh.Z;
            Vector3 position = Vector3.Transform(new(x, y, z), localToWorld);
            low = Vector3.Min(low, position);
            high = Vector3.Max(high, position);
        }
        return (low, high);
    }

    /// <summary>The data of this mesh on the graphics card. Managed by the window.</summary>
    public object? GpuData { get; set; }

    /// <summary>Frees the vertices and triangles after they have been sent to the graphics card.</summary>
    public void FreeVertices()
    {
        VertexPositions = VertexNormals = [];
        Uvs = [];
        VertexColors = [];
        TriangleIndices = [];
        DistantTriangleIndices = [];
        SkinningData = SkinningData is null ? null : SkinningData with { BoneIndices = [], BoneWeights = [] };
    }
}

/// <summary>Skinning data: four bones and their weights for each vertex, and the inverse transform of each bone's rest pose.</summary>
public sealed record SkinningData(Matrix4x4[] InverseBindMatrices, byte[] BoneIndices, float[] BoneWeights);
