using System.Numerics;

namespace Engine;

/// <summary>Triangles as the graphics card wants them, in the game's left-handed space. Never changed once made.</summary>
public sealed class Mesh
{
    public required Vector3[] Positions { get; init; }
    public required Vector3[] Normals { get; init; }

    /// <summary>Empty where the mesh shows no picture.</summary>
    public Vector2[] Uvs { get; init; } = [];

    /// <summary>
    /// Four bytes a point, red first, as a screen shows them; empty for white. The last is the cover,
    /// or for the town's shader the <see cref="Surface"/>.
    /// </summary>
    public uint[] Colors { get; init; } = [];

    /// <summary>Three corners each. Seen from the front they run against the clock.</summary>
    public required int[] Triangles { get; init; }

    /// <summary>For figures: four bones and their weights a point, and each bone's way back to its rest.</summary>
    public Skin? Skin { get; init; }

    /// <summary>The box around all points.</summary>
    public required (Vector3 Low, Vector3 High) Bounds { get; init; }

    /// <summary>The box around it where it stands, its sides along the axes of the world.</summary>
    public (Vector3 Low, Vector3 High) BoundsAt(Matrix4x4 place)
    {
        (Vector3 a, Vector3 b) = Bounds;
        var low = new Vector3(float.MaxValue);
        var high = new Vector3(float.MinValue);
        for (int corner = 0; corner < 8; corner++)
        {
            var at = new Vector3((corner & 1) == 0 ? a.X : b.X, (corner & 2) == 0 ? a.Y : b.Y, (corner & 4) == 0 ? a.Z : b.Z);
            at = Vector3.Transform(at, place);
            (low, high) = (Vector3.Min(low, at), Vector3.Max(high, at));
        }
        return (low, high);
    }

    /// <summary>What the window keeps for this mesh.</summary>
    public object? OnCard { get; set; }
}

/// <summary>Skinning: which bones move which points.</summary>
public sealed record Skin(Matrix4x4[] ToRest, byte[] BoneOfPoint, float[] Weights);

/// <summary>Draws a mesh at its object's place.</summary>
public sealed class MeshView : Component
{
    private static readonly List<MeshView> all = [];

    /// <summary>Everything that is to be drawn, in the order in which it was shown.</summary>
    public static IReadOnlyList<MeshView> All => all;

    public Mesh? Mesh { get; set; }

    public Material Material { get; set; } = new();

    /// <summary>The bones of a figure, in the order of the mesh's skin.</summary>
    public SceneObject[] Bones { get; set; } = [];

    /// <summary>A shadow lies flat on the floor of this object, whatever height it is given.</summary>
    public SceneObject? LiesUnder { get; set; }

    /// <summary>So wide is the dark spot that this lays on the road below its object, however that flies and turns. 0 for all else.</summary>
    public float Shade { get; set; }

    /// <summary>A line of this colour runs round it, and it can be seen through whatever covers it. Clear for all but whom one must not lose.</summary>
    public Color Outline { get; set; }

    /// <summary>Its whole figure lies on the road where the sun shines, not only a spot.</summary>
    public bool ThrowsShadow { get; set; }

    /// <summary>It is drawn so much higher than its object is.</summary>
    public float Lift { get; set; }

    /// <summary>Where it is drawn.</summary>
    public Matrix4x4 Place
    {
        get
        {
            if (Shade > 0) return SpotBelow(Object.Position);
            Matrix4x4 place = Object.ToWorld;
            place.M42 += Lift;
            if (LiesUnder is null) return place;
            (place.M12, place.M22, place.M32) = (0, 0, 0);
            place.M42 = LiesUnder.Position.Y + FloorGap;
            return place;
        }
    }

    private const float FloorGap = 0.005f;

    // The higher, the smaller. What is parked below the town throws none.
    private Matrix4x4 SpotBelow(Vector3 at)
    {
        float height = at.Y - Bodies.Floor;
        if (height is < -0.01f or > 1) return default;
        return Matrix4x4.CreateScale(Shade * (1 - height / 2)) * Matrix4x4.CreateTranslation(at.X, Bodies.Floor + FloorGap, at.Z);
    }

    /// <summary>Level of detail (LOD): 0 always drawn, 1 left out from quality 1 on, 2 only in quality 0 and 1.</summary>
    public int Detail { get; set; }

    public override void Shown() => all.Add(this);

    public override void Hidden() => all.Remove(this);

    protected internal override void CopyFrom(Component original, Twins copies)
    {
        var from = (MeshView)original;
        (Mesh, Material, Detail, Shade) = (from.Mesh, from.Material.Copy(), from.Detail, from.Shade);
        (Outline, ThrowsShadow, Lift) = (from.Outline, from.ThrowsShadow, from.Lift);
        Bones = Array.ConvertAll(from.Bones, copies.Of);
        LiesUnder = from.LiesUnder is { } floor ? copies.Of(floor) : null;
    }
}
