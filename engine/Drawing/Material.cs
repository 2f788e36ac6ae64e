namespace Engine;

/// <summary>The look of a surface. Each object has its own material, so that a new colour affects only this object.</summary>
public sealed class Material
{
    private readonly Dictionary<string, float> shaderParameters = [];

    public string Name { get; init; } = "";

    /// <summary>
    /// The shader: "town", "figure", "ghost", "clear" (transparent), "over" (transparent, and in front of everything), "glow" (shining particles) or
    /// "sky".
    /// </summary>
    public string ShaderName { get; set; } = "figure";

    public Picture? Picture { get; set; }

    public Color Color { get; set; } = Color.White;

    /// <summary>A parameter that only one shader uses, such as the sky's `_Exposure`.</summary>
    public float this[string parameterName]
    {
        get => shaderParameters.GetValueOrDefault(parameterName);
        set => shaderParameters[parameterName] = value;
    }

    public Material Copy()
    {
        var copy = new Material { Name = Name, ShaderName = ShaderName, Picture = Picture, Color = Color };
        foreach ((string name, float value) in shaderParameters) copy.shaderParameters[name] = value;
        return copy;
    }

    /// <summary>Reads a `.material` file. If there is only a picture at this path, returns a material that shows it.</summary>
    internal static Material? LoadFile(string contentPath)
    {
        if (Content.FindFile(contentPath, ".material") is not { } file)
            return Content.LoadPicture(contentPath) is { } onlyPicture ? new() { Name = onlyPicture.Name, Picture = onlyPicture } : null;

        ContentFileLine line = ContentFileLine.ReadFile(file)[0];
        var material = new Material
        {
            Name = Path.GetFileName(contentPath),
            ShaderName = line.GetText("shader", "figure"),
            Picture = line.GetText("texture") is { } picture ? Content.LoadPicture(picture) : null,
            Color = line.GetColor("color", Color.White),
        };
        foreach ((string key, string value) in line.Settings)
            if (key is not ("shader" or "texture" or "color")) material[key] = line.ParseNumber(value);
        return material;
    }
}
