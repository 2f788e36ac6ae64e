namespace Engine;

/// <summary>How a surface looks. Each object has its own: a new colour on one changes no other.</summary>
public sealed class Material
{
    private readonly Dictionary<string, float> numbers = [];

    public string Name { get; init; } = "";

    /// <summary>Who draws it: "town", "figure", "ghost", "clear", "over" (clear, and over all else), "glow" (puffs that shine), "sky".</summary>
    public string Shader { get; set; } = "figure";

    public Picture? Picture { get; set; }

    public Color Color { get; set; } = Color.White;

    /// <summary>Numbers that only one shader knows, such as the sky's `_Exposure`.</summary>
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

    /// <summary>A `.material` text, or a picture that stands for a material showing it.</summary>
    internal static Material? Read(string path)
    {
        if (Content.File(path, ".material") is not { } file)
            return Content.Picture(path) is { } alone ? new() { Name = alone.Name, Picture = alone } : null;

        Outline line = Outline.Read(file)[0];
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
