using System.Numerics;

namespace Engine;

/// <summary>Draws a mesh at the position of its object.</summary>
public sealed class MeshRenderer : Component
{
    private static readonly List<MeshRenderer> visibleRenderers = [];

    /// <summary>All visible meshes, in the order in which they were shown.</summary>
    public static IReadOnlyList<MeshRenderer> VisibleRenderers => visibleRenderers;

    public Mesh? Mesh { get; set; }

    public Material Material { get; set; } = new();

    /// <summary>The bones of a figure. The bone indices in the mesh refer to this array.</summary>
    public SceneObject[] Bones { get; set; } = [];

    /// <summary>The character whose shadow this mesh is. The mesh is drawn flat at the character's feet. Null for all other meshes.</summary>
    public SceneObject? ShadowCaster { get; set; }

    /// <summary>
    /// The width of a blob shadow while its object stands on the ground. The shadow shrinks when the object rises. 0 for all other meshes.
    /// </summary>
    public float BlobShadowWidth { get; set; }

    /// <summary>
    /// The colour of an outline that stays visible behind other objects, so that the player doesn't lose sight of a character. Transparent for none.
    /// </summary>
    public Color OutlineColor { get; set; }

    /// <summary>
    /// Whether the mesh is never drawn transparent, although it is close to the figure that the camera follows. True for objects that the figure holds
    /// or has thrown, and for the lids of pits.
    /// </summary>
    public bool StaysSolid { get; set; }

    /// <summary>Whether the mesh casts a shadow of its own shape on sunny roads.</summary>
    public bool CastsShadow { get; set; }

    /// <summary>The distance by which the mesh is drawn above its object.</summary>
    public float HeightOffset { get; set; }

    /// <summary>The transform with which the mesh is drawn.</summary>
    public Matrix4x4 DrawTransform
    {
        get
        {
            if (BlobShadowWidth > 0) return GetBlobShadowTransform(Object.Position);
            Matrix4x4 transform = Object.LocalToWorldMatrix;
            transform.M42 += HeightOffset;
            if (ShadowCaster is null) return transform;
            // Flattens the mesh, because the height then no longer depends on the vertex.
            transform.M12 = transform.M22 = transform.M32 = 0;
            transform.M42 = ShadowCaster.Position.Y + ShadowHeightAboveGround;
            return transform;
        }
    }

    // Shadows are drawn slightly above the road, because surfaces at the same height would flicker.
    private const float ShadowHeightAboveGround = 0.005f;

    // The shadow shrinks when the object rises. Objects below the ground cast none.
    private Matrix4x4 GetBlobShadowTransform(Vector3 position)
    {
        float height = position.Y - Physics.GroundHeight;
        if (height is < -0.01f or > 1) return default;
        return Matrix4x4.CreateScale(BlobShadowWidth * (1 - height / 2))
            * Matrix4x4.CreateTranslation(position.X, Physics.GroundHeight + ShadowHeightAboveGround, position.Z);
    }

    /// <summary>The <see cref="Atmosphere.DetailReductionLevel"/> from which on the mesh is hidden. 0 for a mesh that is always drawn.</summary>
    public int HiddenFromDetailReductionLevel { get; set; }

    public override void OnShown() => visibleRenderers.Add(this);

    public override void OnHidden() => visibleRenderers.Remove(this);
}
