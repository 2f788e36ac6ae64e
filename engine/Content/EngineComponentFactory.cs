/*
 * Builds the engine's built-in components from lines of object files. AddComponent selects a
 * creation method by the keyword, and this method reads words by index and `key=value` settings by
 * name. Settings are not counted as words, so they can stand anywhere after the keyword without
 * shifting an index. A missing word or an unreadable value throws an error with file and line,
 * before the object has received the component. Blob shadows share one static mesh, while each
 * billboard gets its own.
 */
using System.Numerics;

namespace Engine;

/// <summary>Creates the engine's own components from the lines of an object file.</summary>
internal static class EngineComponentFactory
{
    internal static void AddComponent(SceneObject sceneObject, ContentFileLine line)
    {
        // Keywords are compared exactly, including upper and lower case. A new kind of component
        // needs a case here, or its lines end in the error below.
        Component component = line.Keyword switch
        {
            "box" => CreateBoxCollider(line),
            "capsule" => CreateCapsuleCollider(line),
            "body" => CreateBody(line),
            "voice" => CreateSoundSource(line),
            "animator" => new Animator { ControllerPath = line.GetWord(1), AppliesRootMotion = line.HasWord("motion") },
            "clips" => new ClipPlayer { ClipFilePath = line.GetWord(1), AutoPlayClipName = line.GetText("plays", "") },
            "trail" => CreateTrail(line),
            "particles" => CreateParticleEffect(line),
            "camera" => CreateCamera(line),
            "shade" => CreateBlobShadow(line),
            "sign" => CreateBillboard(line),
            _ => throw line.CreateError($"an object has no '{line.Keyword}'"),
        };
        // HasWord searches all words after the keyword, so `off` works for each kind of component
        // and needs no fixed place among the flags.
        component.IsEnabled = !line.HasWord("off");
        sceneObject.Add(component);
    }

    /// <summary>
    /// Example: `box 0,1,0 2 trigger` gives the centre (0, 1, 0), the size (2, 2, 2) and a trigger.
    /// Vectors contain no spaces, because spaces separate words. Flags come after the two vectors:
    /// in first place, `trigger` would be parsed as the centre and throw.
    /// </summary>
    private static BoxCollider CreateBoxCollider(ContentFileLine line) =>
        new() { LocalCenter = line.GetVectorAt(1), Size = line.GetVectorAt(2), IsTrigger = line.HasWord("trigger") };

    /// <summary>
    /// Example: `capsule 0,1,0 0.5 2 along=z` has radius 0.5 and total height 2, and lies along Z.
    /// Any other text for `along` than `x` or `z` means Y.
    /// </summary>
    private static CapsuleCollider CreateCapsuleCollider(ContentFileLine line) => new()
    {
        LocalCenter = line.GetVectorAt(1),
        Radius = line.GetNumberAt(2),
        TotalHeight = line.GetNumberAt(3),
        AxisDirection = line.GetText("along", "y") switch { "x" => Vector3.UnitX, "z" => Vector3.UnitZ, _ => Vector3.UnitY },
        IsTrigger = line.HasWord("trigger"),
    };

    private static Body CreateBody(ContentFileLine line) => new()
    {
        IsKinematic = line.HasWord("kinematic"),
        HasGravity = !line.HasWord("weightless"),
    };

    /// <summary>
    /// A missing sound file only logs a warning and leaves Clip null. Sources with the same path
    /// share the cached clip, whereas LoadMaterial calls Copy for each request. `far` also switches
    /// positional sound on, so `near` alone doesn't.
    /// </summary>
    private static SoundSource CreateSoundSource(ContentFileLine line) => new()
    {
        Clip = Content.LoadSound(line.GetWord(1)),
        Loops = line.HasWord("loop"),
        Volume = line.GetNumber("volume", 1),
        IsPositional = line.GetText("far") is not null,
        MaxFullVolumeDistance = line.GetNumber("near", 1),
        MinSilentDistance = line.GetNumber("far", 10),
    };

    /// <summary>
    /// Without a `material` setting, nothing is loaded and the material stays null; there is no
    /// fallback as for blob shadows.
    /// </summary>
    private static Trail CreateTrail(ContentFileLine line) => new()
    {
        Material = line.GetText("material") is { } path ? Content.LoadMaterial(path) : null,
        DurationSeconds = line.GetNumber("seconds", 0.3f),
        Width = line.GetNumber("width", 0.1f),
        Color = line.GetColor("color", Color.White),
    };

    /// <summary>
    /// The casts cut off fractions, so `count=12.9` gives 12 particles. `speed` is a vector, and a
    /// single number fills all three axes: `speed=2` means (2, 2, 2), not 2 upwards.
    /// </summary>
    private static ParticleEffect CreateParticleEffect(ContentFileLine line) => new()
    {
        Material = line.GetText("material") is { } path ? Content.LoadMaterial(path) : null,
        PlaysWhenShown = line.HasWord("plays"),
        Loops = line.HasWord("loop"),
        ParticleCount = (int)line.GetNumber("count", 12),
        DurationSeconds = line.GetNumber("seconds", 1),
        ParticleSize = line.GetNumber("size", 0.2f),
        ParticleGrowthFactor = line.GetNumber("growth", 1),
        ParticleVelocity = line.GetVector("speed", Vector3.Zero),
        SpreadRadius = line.GetNumber("spread", 0.2f),
        ParticleColor = line.GetColor("color", Color.White),
        PictureQuarterNumber = (int)line.GetNumber("quarter", 0),
    };

    /// <summary>
    /// A unit square in the XZ plane. Both triangles run clockwise when seen from above in
    /// right-handed axes, the side to which the normals point; another index order would turn them
    /// over. The mesh is shared, so it must not be changed for a single shadow.
    /// </summary>
    private static readonly Mesh blobShadowMesh = new()
    {
        VertexPositions = [new(-0.5f, 0, -0.5f), new(-0.5f, 0, 0.5f), new(0.5f, 0, 0.5f), new(0.5f, 0, -0.5f)],
        VertexNormals = [Vector3.UnitY, Vector3.UnitY, Vector3.UnitY, Vector3.UnitY],
        Uvs = [new(0, 1), new(0, 0), new(1, 0), new(1, 1)],
        TriangleIndices = [0, 2, 1, 0, 3, 2],
        LocalBounds = (new(-0.5f, 0, -0.5f), new(0.5f, 0, 0.5f)),
    };

    /// <summary>
    /// A material that can't be loaded is treated like one that isn't named: both give a new
    /// material with the `clear` shader.
    /// </summary>
    private static MeshRenderer CreateBlobShadow(ContentFileLine line) => new()
    {
        Mesh = blobShadowMesh,
        BlobShadowWidth = line.GetNumberAt(1),
        Material = line.GetText("material") is { } path && Content.LoadMaterial(path) is { } material ? material : new() { ShaderName = "clear" },
        HiddenFromDetailReductionLevel = 1,
    };

    // Creates a flat picture in the scene. Other code turns it towards the camera.
    private static MeshRenderer CreateBillboard(ContentFileLine line)
    {
        // The word is the full side length: `sign 3` has corners at -1.5 and 1.5.
        float halfSize = line.GetNumberAt(1) / 2;
        // The square stands in the XY plane and its normals point to negative Z, which code that
        // turns it has to take into account. Its size is in the vertices, so the mesh can't be
        // shared between sizes.
        return new()
        {
            Mesh = new()
            {
                VertexPositions =
                    [new(-halfSize, -halfSize, 0), new(-halfSize, halfSize, 0), new(halfSize, halfSize, 0), new(halfSize, -halfSize, 0)],
                VertexNormals = [-Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ],
                Uvs = [new(0, 1), new(0, 0), new(1, 0), new(1, 1)],
                TriangleIndices = [0, 2, 1, 0, 3, 2],
                LocalBounds = (new(-halfSize, -halfSize, 0), new(halfSize, halfSize, 0)),
            },
            Material = Content.LoadMaterial(line.GetText("material", "")) ?? new() { ShaderName = "clear" },
        };
    }

    /// <summary>
    /// Naming a `ground` colour replaces the sky. Its text must be a hex colour, otherwise GetColor
    /// throws; the black default is only stored along with the sky background.
    /// </summary>
    private static Camera CreateCamera(ContentFileLine line) => new()
    {
        FieldOfView = line.GetNumber("fov", 60),
        NearPlaneDistance = line.GetNumber("near", 0.05f),
        FarPlaneDistance = line.GetNumber("far", 100),
        DrawOrder = line.GetNumber("depth", 0),
        Background = line.GetText("ground") is null ? CameraBackground.Sky : CameraBackground.Color,
        BackgroundColor = line.GetColor("ground", Color.Black),
    };
}
