/*
 * Turns one line of an object's file into one component and attaches it to the object. Add chooses
 * a method by the line's Kind. That method reads required values by their position and optional
 * ones by their key with a default, and returns the component unattached. Add then sets whether it
 * is enabled and hands it over. The only state is one flat mesh, which the renderers from Shade
 * share.
 */
using System.Numerics;

namespace Engine;

/// <summary>Adds the engine's own components to an object, as the lines of its file say.</summary>
internal static class ComponentLoader
{
    internal static void Add(SceneObject on, TextNode line)
    {
        // An unknown kind throws before anything is added, so the object stays as it was.
        Component component = line.Kind switch
        {
            "box" => Box(line),
            "capsule" => Capsule(line),
            "body" => Body(line),
            "voice" => Voice(line),
            "animator" => new Animator { Controller = line.Word(1), HasRootMotion = line.HasWord("motion") },
            "clips" => new ClipPlayer { Clips = line.Word(1), AutoPlayClip = line.Text("plays", "") },
            "trail" => Trail(line),
            "particles" => Particles(line),
            "camera" => Camera(line),
            "shade" => Shade(line),
            "sign" => Sign(line),
            _ => throw line.CreateError($"an object has no '{line.Kind}'"),
        };
        // Applies to whichever kind was created, so the methods below don't look for `off`. It is
        // set before the component is added, so the object receives it in its final state.
        component.IsEnabled = !line.HasWord("off");
        on.Add(component);
    }

    private static BoxCollider Box(TextNode line) =>
        new() { Centre = line.VectorAt(1), Size = line.VectorAt(2), IsTrigger = line.HasWord("trigger") };

    /// <summary>
    /// Only exactly `x` or `z` changes the axis; without `along`, or with other text, the capsule
    /// stands along Y.
    /// </summary>
    private static CapsuleCollider Capsule(TextNode line) => new()
    {
        Centre = line.VectorAt(1),
        Radius = line.NumberAt(2),
        Height = line.NumberAt(3),
        Axis = line.Text("along", "y") switch { "x" => Vector3.UnitX, "z" => Vector3.UnitZ, _ => Vector3.UnitY },
        IsTrigger = line.HasWord("trigger"),
    };

    /// <summary>
    /// A line without further words gives a body that is not kinematic, has gravity and has a mass
    /// of 1.
    /// </summary>
    private static Body Body(TextNode line) => new()
    {
        IsKinematic = line.HasWord("kinematic"),
        HasGravity = !line.HasWord("weightless"),
        Mass = line.Number("mass", 1),
    };

    /// <summary>
    /// The presence of `far` makes the sound positional, whatever its value. With `near` alone,
    /// IsPositional stays false, although Far still gets its default of 10.
    /// </summary>
    private static SoundSource Voice(TextNode line) => new()
    {
        Clip = Content.Sound(line.Word(1)),
        Loops = line.HasWord("loop"),
        PlaysWhenShown = line.HasWord("plays"),
        Volume = line.Number("volume", 1),
        Pitch = line.Number("pitch", 1),
        IsPositional = line.Text("far") is not null,
        Near = line.Number("near", 1),
        Far = line.Number("far", 10),
    };

    private static Trail Trail(TextNode line) => new()
    {
        Material = line.Text("material") is { } path ? Content.Material(path) : null,
        Seconds = line.Number("seconds", 0.3f),
        Width = line.Number("width", 0.1f),
        Color = line.Color("color", Color.White),
    };

    /// <summary>
    /// Count and Quarter are read as numbers and cut to whole ones, so a count of 12.9 gives 12.
    /// </summary>
    private static Particles Particles(TextNode line) => new()
    {
        Material = line.Text("material") is { } path ? Content.Material(path) : null,
        PlaysWhenShown = line.HasWord("plays"),
        Loops = line.HasWord("loop"),
        Count = (int)line.Number("count", 12),
        Seconds = line.Number("seconds", 1),
        Size = line.Number("size", 0.2f),
        Growth = line.Number("growth", 1),
        Speed = line.Vector("speed", Vector3.Zero),
        Spread = line.Number("spread", 0.2f),
        Color = line.Color("color", Color.White),
        Quarter = (int)line.Number("quarter", 0),
    };

    /// <summary>
    /// A square with sides of 1 around the origin, flat in XZ with its normals up. All shades use
    /// this one object, so a change to it at run time would show in each of them; their width goes
    /// into BlobShadowWidth instead.
    /// </summary>
    private static readonly Mesh spot = new()
    {
        Positions = [new(-0.5f, 0, -0.5f), new(-0.5f, 0, 0.5f), new(0.5f, 0, 0.5f), new(0.5f, 0, -0.5f)],
        Normals = [Vector3.UnitY, Vector3.UnitY, Vector3.UnitY, Vector3.UnitY],
        Uvs = [new(0, 1), new(0, 0), new(1, 0), new(1, 1)],
        Triangles = [0, 2, 1, 0, 3, 2],
        Bounds = (new(-0.5f, 0, -0.5f), new(0.5f, 0, 0.5f)),
    };

    /// <summary>
    /// The `clear` material is the fallback in two cases: the line names no material, or loading it
    /// gives null.
    /// </summary>
    private static MeshRenderer Shade(TextNode line) => new()
    {
        Mesh = spot,
        BlobShadowWidth = line.NumberAt(1),
        Material = line.Text("material") is { } path && Content.Material(path) is { } own ? own : new() { Shader = "clear" },
        Detail = 1,
    };

    // Other code has to turn the sign towards the camera.
    private static MeshRenderer Sign(TextNode line)
    {
        // The corners lie at plus and minus this value, so a size of 2 gives corners at -1 and 1.
        float half = line.NumberAt(1) / 2;
        // The size is part of the vertex positions, so each sign needs its own mesh.
        return new()
        {
            Mesh = new()
            {
                Positions = [new(-half, -half, 0), new(-half, half, 0), new(half, half, 0), new(half, -half, 0)],
                Normals = [-Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ],
                Uvs = [new(0, 1), new(0, 0), new(1, 0), new(1, 1)],
                Triangles = [0, 2, 1, 0, 3, 2],
                Bounds = (new(-half, -half, 0), new(half, half, 0)),
            },
            Material = Content.Material(line.Text("material", "")) ?? new() { Shader = "clear" },
        };
    }

    /// <summary>
    /// `ground` decides two things: with it, the background is that colour; without it, the
    /// background is the sky and the colour stays black.
    /// </summary>
    private static Camera Camera(TextNode line) => new()
    {
        FieldOfView = line.Number("fov", 60),
        Near = line.Number("near", 0.05f),
        Far = line.Number("far", 100),
        Depth = line.Number("depth", 0),
        Background = line.Text("ground") is null ? CameraBackground.Sky : CameraBackground.Color,
        BackgroundColor = line.Color("ground", Color.Black),
    };
}
