namespace Engine;

/// <summary>The look of a surface. Each object has its own material, so a new colour on one changes no other.</summary>
public sealed class Material
{
    private readonly Dictionary<string, float> numbers = [];

    public string Name { get; init; } = "";

    /// <summary>
    /// The shader: "town", "figure", "ghost", "clear" (transparent), "over" (transparent, and in front of everything), "glow" (shining particles) or "sky".
    /// </summary>
    public string Shader { get; set; } = "figure";

    public Picture? Picture { get; set; }

    public Color Color { get; set; } = Color.White;

    /// <summary>A parameter that only one shader uses, such as the sky's `_Exposure`.</summary>
    public float this[string number]
    {
        get => numbers.GetValueOrDefault(number);
        set => numbers[number] = value;
    }

    public Material Copy()
    {
        var copy = new Material { Name = Name, Shader = Shader, Picture = Picture, Color = Color };
        foreach ((string name, float value) in numbers) copy.numbers[name] = value;
        return copy;
    }

    /// <summary>Reads a `.material` text. If there is only a picture at this path, returns a material that shows it.</summary>
    internal static Material? Read(string path)
    {
        if (Content.FindFile(path, ".material") is not { } file)
            return Content.Picture(path) is { } onlyPicture ? new() { Name = onlyPicture.Name, Picture = onlyPicture } : null;

        TextNode line = TextNode.Read(file)[0];
        var material = new Material
        {
            Name = Path.GetFileName(path),
            Shader = line.Text("shader", "figure"),
            Picture = line.Text("texture") is { } picture ? Content.Picture(picture) : null,
            Color = line.Color("color", Color.White),
        };
        foreach ((string key, string value) in line.Settings)
            if (key is not ("shader" or "texture" or "color")) material[key] = line.ReadNumber(value);
        return material;
    }
}
