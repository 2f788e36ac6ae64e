using System.Numerics;

namespace Engine;

/// <summary>A `model` line of an object file: which model, where inside the object, in which colours.</summary>
public sealed class ModelLine
{
    internal ModelLine(string path) => Path = path;

    internal ModelLine(Outline line)
    {
        Path = line.Word(1);
        At = line.Vector("at", Vector3.Zero);
        Turn = line.Vector("turn", Vector3.Zero);
        Scale = line.Vector("scale", Vector3.One);
        Material = line.Text("material");
        Detail = (int)line.Number("detail", 0);
        foreach ((string key, string value) in line.Settings)
            if (key.StartsWith("paint.", StringComparison.Ordinal)) Paint[key["paint.".Length..]] = line.ReadColor(value);
    }

    public string Path { get; }
    public Vector3 At { get; }
    public Vector3 Turn { get; }
    public Vector3 Scale { get; } = Vector3.One;
    public string? Material { get; }
    public int Detail { get; }
    public Dictionary<string, Color> Paint { get; } = [];
}

/// <summary>Model files: meshes, skeletons and clips, read once and shared.</summary>
public static class Model
{
    /// <summary>Draws models on an object: still ones merged into one mesh a detail level, figures with bones as children.</summary>
    internal static void Draw(SceneObject on, ModelLine[] lines) { }

    /// <summary>Reads and merges ahead of time, on the loading thread.</summary>
    internal static void Prepare(ModelLine[] lines) { }
}
