using System.Numerics;

namespace Engine;

/// <summary>A mesh of triangles, in the format of the graphics card and in left-handed coordinates. It never changes once it has been created.</summary>
public sealed class Mesh
{
    public required Vector3[] Positions { get; init; }
    public required Vector3[] Normals { get; init; }

    /// <summary>The texture coordinates. Empty if the mesh shows no picture.</summary>
    public Vector2[] Uvs { get; init; } = [];

    /// <summary>
    /// The colour of each point as shown on the screen (not linear): four bytes, red first. Empty for white. The last byte is the opacity, or for the
    /// town's shader the <see cref="Surface"/>.
    /// </summary>
    public uint[] VertexColors { get; init; } = [];

    /// <summary>Three corners for each triangle, counter-clockwise when seen from the front.</summary>
    public required int[] TriangleIndices { get; init; }

    /// <summary>The skinning data of a figure. Null for all other meshes.</summary>
    public SkinningData? SkinningData { get; init; }

    /// <summary>The bounding box of all points.</summary>
    public required (Vector3 Low, Vector3 High) Bounds { get; init; }

    /// <summary>Returns the bounding box for a mesh that is placed in the world, with its sides along the axes of the world.</summary>
    public (Vector3 Low, Vector3 High) GetBoundsAt(Matrix4x4 place)
    {
        (Vector3 a, Vector3 b) = Bounds;
        var low = new Vector3(float.MaxValue);
        var high = new Vector3(float.MinValue);
        for (int corner = 0; corner < 8; corner++)
        {
            var position = new Vector3((corner & 1) == 0 ? a.X : b.X, (corner & 2) == 0 ? a.Y : b.Y, (corner & 4) == 0 ? a.Z : b.Z);
            position = Vector3.Transform(position, place);
            (low, high) = (Vector3.Min(low, position), Vector3.Max(high, position));
        }
        return (low, high);
    }

    /// <summary>Data that the window stores for this mesh.</summary>
    public object? GpuData { get; set; }
}

/// <summary>Skinning data: four bones and their weights for each point, and the inverse transform of each bone's rest pose.</summary>
public sealed record SkinningData(Matrix4x4[] InverseBindMatrices, byte[] BoneIndices, float[] BoneWeights);

/// <summary>Draws a mesh at the place of its object.</summary>
public sealed class MeshRenderer : Component
{
    private static readonly List<MeshRenderer> visibleRenderers = [];

    /// <summary>All visible meshes, in the order in which they were shown.</summary>
    public static IReadOnlyList<MeshRenderer> All => visibleRenderers;

    public Mesh? Mesh { get; set; }

    public Material Material { get; set; } = new();

    /// <summary>The bones of a figure, in the order of the mesh's skin.</summary>
    public SceneObject[] Bones { get; set; } = [];

    /// <summary>Set for a shadow that lies flat on the ground: its height is that of this object, and not its own.</summary>
    public SceneObject? ShadowOwner { get; set; }

    /// <summary>The width of the blob shadow on the road below the object, however this flies and turns. 0 if the mesh is no such shadow.</summary>
    public float BlobShadowWidth { get; set; }

    /// <summary>
    /// The colour of an outline, with which the mesh can also be seen through objects in front of it. Transparent for none. Used for characters that
    /// the player must not lose sight of.
    /// </summary>
    public Color OutlineColor { get; set; }

    /// <summary>Whether the whole figure casts a shadow on sunny roads, and not only a blob shadow.</summary>
    public bool CastsShadow { get; set; }

    /// <summary>How much higher the mesh is drawn than its object is.</summary>
    public float Lift { get; set; }

    /// <summary>The transform with which the mesh is drawn.</summary>
    public Matrix4x4 DrawTransform
    {
        get
        {
            if (BlobShadowWidth > 0) return GetBlobShadowTransform(Object.Position);
            Matrix4x4 place = Object.ToWorld;
            place.M42 += Lift;
            if (ShadowOwner is null) return place;
            (place.M12, place.M22, place.M32) = (0, 0, 0);
            place.M42 = ShadowOwner.Position.Y + ShadowHeight;
            return place;
        }
    }

    private const float ShadowHeight = 0.005f;

    // The higher the object, the smaller the shadow. Objects that are stored below the town cast none.
    private Matrix4x4 GetBlobShadowTransform(Vector3 position)
    {
        float height = position.Y - Physics.GroundHeight;
        if (height is < -0.01f or > 1) return default;
        return Matrix4x4.CreateScale(BlobShadowWidth * (1 - height / 2)) * Matrix4x4.CreateTranslation(position.X, Physics.GroundHeight + ShadowHeight, position.Z);
    }

    /// <summary>The level of detail: 0 is always drawn, 1 only in quality 0, and 2 in quality 0 and 1.</summary>
    public int DetailLevel { get; set; }

    public override void OnShown() => visibleRenderers.Add(this);

    public override void OnHidden() => visibleRenderers.Remove(this);

    protected internal override void CopyFrom(Component original, CopyMap copies)
    {
        var from = (MeshRenderer)original;
        (Mesh, Material, DetailLevel, BlobShadowWidth) = (from.Mesh, from.Material.Copy(), from.DetailLevel, from.BlobShadowWidth);
        (OutlineColor, CastsShadow, Lift) = (from.OutlineColor, from.CastsShadow, from.Lift);
        Bones = Array.ConvertAll(from.Bones, copies.GetCopy);
        ShadowOwner = from.ShadowOwner is { } floor ? copies.GetCopy(floor) : null;
    }
}
