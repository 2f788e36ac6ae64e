using System.Numerics;
using System.Reflection;

namespace Engine;

/// <summary>A prefab, read from an object file. Each call of <see cref="Create"/> creates a copy in the scene.</summary>
public sealed class Prefab
{
    private readonly List<TextNode>? lines;
    private readonly ModelLine[]? model;

    private Prefab(List<TextNode>? lines, ModelLine[]? model) => (this.lines, this.model) = (lines, model);

    /// <summary>The assembly with the components of the game. Set at start-up.</summary>
    public static Assembly? ComponentAssembly { get; set; }

    internal static Prefab Read(string file) => new(TextNode.Read(file), null);

    internal static Prefab FromModel(string path) => new(null, [new(path)]);

    /// <summary>Creates a copy in the scene. It is visible unless the file says otherwise.</summary>
    public SceneObject Create(SceneObject? parent = null)
    {
        if (model is null) return Build(lines![0], parent);

        var bare = new SceneObject(Path.GetFileName(model[0].Path), parent);
        Model.Draw(bare, model);
        return bare;
    }

    internal void CreateAll(bool looks)
    {
        foreach (TextNode line in lines!) Build(line, null, looks);
    }

    /// <summary>Loads the models and clips that the file uses, so that creating a copy later is quick. Runs on a loading thread.</summary>
    internal void Preload()
    {
        var objects = new List<ModelLine[]>();
        if (model is null) Collect(lines!, objects);
        else objects.Add(model);
        Model.Preload(objects);
    }

    private static void Collect(List<TextNode> lines, List<ModelLine[]> objects)
    {
        foreach (TextNode line in lines)
        {
            if (line.Kind == "animator") Controller.Load(line.Word(1));
            if (line.Kind == "clips") ClipFile.Load(line.Word(1));
            if (line.Kind != "object") continue;
            if (line.Models.Length > 0) objects.Add(line.Models);
            Collect(line.Children, objects);
        }
    }

    private static SceneObject Build(TextNode line, SceneObject? parent, bool looks = true)
    {
        if (line.Kind != "object") throw line.CreateError($"an object was expected, not '{line.Kind}'");
        var created = new SceneObject(line.Word(1), parent)
        {
            IsActive = false,
            Tag = line.Text("tag", "Untagged"),
            Layer = Layers.Find(line.Text("layer", "Default")) ?? throw line.CreateError($"no layer '{line.Text("layer")}'"),
            LocalPosition = line.Vector("at", Vector3.Zero),
            LocalAngles = line.Vector("turn", Vector3.Zero),
            LocalScale = line.Vector("scale", Vector3.One),
        };
        ModelLine[] models = line.Models;
        if (looks && models.Length > 0) Model.Draw(created, models);
        foreach (TextNode below in line.Children)
        {
            switch (below.Kind)
            {
                case "object": Build(below, created, looks); break;
                case "model": break;
                case "part": AddPart(created, below); break;
                default: ComponentLoader.Add(created, below); break;
            }
        }
        created.IsActive = !line.HasWord("off");
        return created;
    }

    private static void AddPart(SceneObject created, TextNode line)
    {
        Type type = FindComponentType(line.Word(1), line);
        var part = (Component)Activator.CreateInstance(type)!;
        foreach ((string field, string value) in line.Settings)
        {
            FieldInfo found = type.GetField(field) ?? throw line.CreateError($"{type.Name} has no field '{field}'");
            found.SetValue(part, Value(line, found.FieldType, value));
        }
        created.Add(part);
    }

    /// <summary>Finds a component class of the game by its name.</summary>
    internal static Type FindComponentType(string name, TextNode line) =>
        ComponentAssembly?.GetTypes().FirstOrDefault(t => t.Name == name && t.IsSubclassOf(typeof(Component)))
        ?? throw line.CreateError($"the game has no component '{name}'");

    /// <summary>Parses a value in a file, for a field of the given type.</summary>
    internal static object? Value(TextNode line, Type type, string text) => type switch
    {
        _ when type == typeof(string) => text,
        _ when type == typeof(float) => line.ReadNumber(text),
        _ when type == typeof(int) => (int)line.ReadNumber(text),
        _ when type == typeof(bool) => text == "true",
        _ when type == typeof(Vector3) => line.ReadVector(text),
        _ when type == typeof(Picture) => Content.Picture(text),
        _ when type == typeof(Picture[]) => Array.ConvertAll(text.Split(','), static path => Content.Picture(path)),
        _ when type == typeof(Font) => Content.Font(text),
        _ when type == typeof(Color) => line.ReadColor(text),
        _ => throw line.CreateError($"a field of type {type.Name} cannot be written in a file"),
    };
}
