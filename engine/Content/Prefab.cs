using System.Numerics;
using System.Reflection;

namespace Engine;

/// <summary>A prefab, read from an object file or a model. Each call of <see cref="Create"/> creates a copy in the scene.</summary>
public sealed class Prefab
{
    private readonly List<TextNode>? fileLines;
    private readonly ModelLine[]? modelLines;

    private Prefab(List<TextNode>? fileLines, ModelLine[]? modelLines)
    {
        this.fileLines = fileLines;
        this.modelLines = modelLines;
    }

    /// <summary>The assembly with the components of the game. Set at start-up.</summary>
    public static Assembly? ComponentAssembly { get; set; }

    internal static Prefab ReadFile(string file) => new(TextNode.ReadFile(file), null);

    internal static Prefab CreateFromModel(string path) => new(null, [new(path)]);

    /// <summary>Creates a copy in the scene. It is visible unless the file says otherwise.</summary>
    public SceneObject Create(SceneObject? parent = null)
    {
        if (modelLines is null) return BuildObject(fileLines![0], parent);

        var sceneObject = new SceneObject(Path.GetFileName(modelLines[0].ModelPath), parent);
        Model.AddModels(sceneObject, modelLines);
        return sceneObject;
    }

    /// <summary>Creates all objects of the file. A scene file contains several.</summary>
    internal void CreateSceneObjects(bool looks)
    {
        foreach (TextNode line in fileLines!) BuildObject(line, null, looks);
    }

    /// <summary>Loads the models and clips that the file uses, so that creating a copy later is quick. Runs on a loading thread.</summary>
    internal void PreloadModels()
    {
        var objects = new List<ModelLine[]>();
        if (modelLines is null) CollectModels(fileLines!, objects);
        else objects.Add(modelLines);
        Model.PreloadModels(objects);
    }

    // Adds the `model` lines of each object to the list, and loads the controllers and clips at once.
    private static void CollectModels(List<TextNode> lines, List<ModelLine[]> objects)
    {
        foreach (TextNode line in lines)
        {
            if (line.Kind == "animator") AnimationController.Load(line.Word(1));
            if (line.Kind == "clips") ClipFile.Load(line.Word(1));
            if (line.Kind != "object") continue;
            if (line.ModelLines.Length > 0) objects.Add(line.ModelLines);
            CollectModels(line.Children, objects);
        }
    }

    private static SceneObject BuildObject(TextNode line, SceneObject? parent, bool looks = true)
    {
        if (line.Kind != "object") throw line.CreateError($"an object was expected, not '{line.Kind}'");
        var created = new SceneObject(line.Word(1), parent)
        {
            IsActive = false,
            Tag = line.GetText("tag", "Untagged"),
            Layer = Layers.FindNumber(line.GetText("layer", "Default")) ?? throw line.CreateError($"no layer '{line.GetText("layer")}'"),
            LocalPosition = line.GetVector("at", Vector3.Zero),
            LocalAngles = line.GetVector("turn", Vector3.Zero),
            LocalScale = line.GetVector("scale", Vector3.One),
        };
        ModelLine[] models = line.ModelLines;
        if (looks && models.Length > 0) Model.AddModels(created, models);
        foreach (TextNode below in line.Children)
        {
            switch (below.Kind)
            {
                case "object": BuildObject(below, created, looks); break;
                case "model": break;
                case "part": AddGameComponent(created, below); break;
                default: ComponentLoader.AddComponent(created, below); break;
            }
        }
        created.IsActive = !line.HasWord("off");
        return created;
    }

    private static void AddGameComponent(SceneObject created, TextNode line)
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
        _ when type == typeof(float) => line.ParseNumber(text),
        _ when type == typeof(int) => (int)line.ParseNumber(text),
        _ when type == typeof(bool) => text == "true",
        _ when type == typeof(Vector3) => line.ParseVector(text),
        _ when type == typeof(Picture) => Content.LoadPicture(text),
        _ when type == typeof(Picture[]) => Array.ConvertAll(text.Split(','), static path => Content.LoadPicture(path)),
        _ when type == typeof(Font) => Content.LoadFont(text),
        _ when type == typeof(Color) => line.ParseColor(text),
        _ => throw line.CreateError($"a field of type {type.Name} cannot be written in a file"),
    };
}
