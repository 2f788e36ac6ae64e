using System.Numerics;

namespace Engine;

/// <summary>
/// Describes which model an object contains, where in the object, and in which colours. Comes from a `model` line of an object file.
/// </summary>
public sealed class ModelPlacement
{
    internal ModelPlacement(string modelPath) => ModelPath = modelPath;

    internal ModelPlacement(ContentFileLine line)
    {
        ModelPath = line.GetWord(1);
        Position = line.GetVector("at", Vector3.Zero);
        EulerAngles = line.GetVector("turn", Vector3.Zero);
        Scale = line.GetVector("scale", Vector3.One);
        MaterialPath = line.GetText("material");
        HiddenFromDetailReductionLevel = (int)line.GetNumber("detail", 0);
        foreach ((string key, string value) in line.Settings)
            if (key.StartsWith("paint.", StringComparison.Ordinal)) ColorsByPartName[key["paint.".Length..]] = line.ParseColor(value);
    }

    public string ModelPath { get; }
    public Vector3 Position { get; }
    public Vector3 EulerAngles { get; }
    public Vector3 Scale { get; } = Vector3.One;
    public string? MaterialPath { get; }
    public int HiddenFromDetailReductionLevel { get; }
    public Dictionary<string, Color> ColorsByPartName { get; } = [];

    internal Matrix4x4 Transform =>
        Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateFromQuaternion(WorldSpace.CreateRotationFromEulerAngles(EulerAngles))
        * Matrix4x4.CreateTranslation(Position);

    internal PlacedMeshPart CreatePlacedPart(MeshPart part) => CreateColoredPart(part) with { Transform = part.TransformInModel * Transform };

    /// <summary>Returns the mesh part in the colours of this placement. They replace the material's colour, but not the vertex colours.</summary>
    internal PlacedMeshPart CreateColoredPart(MeshPart part) => new(
        part, Matrix4x4.Identity, MaterialPath is null ? part.MaterialKey : new("figure", null, MaterialPath),
        ColorsByPartName.TryGetValue(part.PartName, out Color partColor) ? partColor.RgbaBytes : part.BaseColorBytes, HiddenFromDetailReductionLevel);
}
