using System.Numerics;
using System.Reflection;

namespace Engine;

/// <summary>A prefab, read from an object file. Each call of <see cref="Make"/> creates a copy in the scene.</summary>
public sealed class Template
{
    private readonly List<Outline>? lines;
    private readonly ModelLine[]? model;

    private Template(List<Outline>? lines, ModelLine[]? model) => (this.lines, this.model) = (lines, model);

    /// <summary>The assembly with the components of the game. Set at start-up.</summary>
    public static Assembly? Parts { get; set; }

    internal static Template Read(string file) => new(Outline.Read(file), null);

    internal static Template OfModel(string path) => new(null, [new(path)]);

    /// <summary>Creates a copy in the scene. It is visible unless the file says otherwise.</summary>
    public SceneObject Make(SceneObject? parent = null)
    {
        if (model is null) return Build(lines![0], parent);

        var bare = new SceneObject(Path.GetFileName(model[0].Path), parent);
        Model.Draw(bare, model);
        return bare;
    }

    internal void MakeAll(bool looks)
    {
        foreach (Outline line in lines!) Build(line, null, looks);
    }

    /// <summary>Loads the models and clips that the file uses, so that creating a copy later is quick. Runs on a loading thread.</summary>
    internal void Prepare()
    {
        var objects = new List<ModelLine[]>();
        if (model is null) Collect(lines!, objects);
        else objects.Add(model);
        Model.Prepare(objects);
    }

    private static void Collect(List<Outline> lines, List<ModelLine[]> objects)
    {
        foreach (Outline line in lines)
        {
            if (line.Kind == "animator") Controller.Of(line.Word(1));
            if (line.Kind == "clips") ClipFile.Of(line.Word(1));
            if (line.Kind != "object") continue;
            if (line.Models.Length > 0) objects.Add(line.Models);
            Collect(line.Below, objects);
        }
    }

    private static SceneObject Build(Outline line, SceneObject? parent, bool looks = true)
    {
        if (line.Kind != "object") throw line.Wrong($"an object was expected, not '{line.Kind}'");
        var created = new SceneObject(line.Word(1), parent)
        {
            Active = false,
            Tag = line.Text("tag", "Untagged"),
            Layer = Layers.ByName(line.Text("layer", "Default")) ?? throw line.Wrong($"no layer '{line.Text("layer")}'"),
            LocalPosition = line.Vector("at", Vector3.Zero),
            LocalAngles = line.Vector("turn", Vector3.Zero),
            LocalScale = line.Vector("scale", Vector3.One),
        };
        ModelLine[] models = line.Models;
        if (looks && models.Length > 0) Model.Draw(created, models);
        foreach (Outline below in line.Below)
        {
            switch (below.Kind)
            {
                case "object": Build(below, created, looks); break;
                case "model": break;
                case "part": AddPart(created, below); break;
                default: Equipment.Add(created, below); break;
            }
        }
        created.Active = !line.Says("off");
        return created;
    }

    private static void AddPart(SceneObject created, Outline line)
    {
        Type type = Part(line.Word(1), line);
        var part = (Component)Activator.CreateInstance(type)!;
        foreach ((string field, string value) in line.Settings)
        {
            FieldInfo found = type.GetField(field) ?? throw line.Wrong($"{type.Name} has no field '{field}'");
            found.SetValue(part, Value(line, found.FieldType, value));
        }
        created.Add(part);
    }

    /// <summary>Finds a component class of the game by its name.</summary>
    internal static Type Part(string name, Outline line) =>
        Parts?.GetTypes().FirstOrDefault(t => t.Name == name && t.IsSubclassOf(typeof(Component)))
        ?? throw line.Wrong($"the game has no component '{name}'");

    /// <summary>Parses a value in a file, for a field of the given type.</summary>
    internal static object? Value(Outline line, Type type, string text) => type switch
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
        _ => throw line.Wrong($"a field of type {type.Name} cannot be written in a file"),
    };
}
