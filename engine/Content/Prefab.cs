using System.Numerics;
using System.Reflection;

namespace Engine;

/// <summary>A template for scene objects, read from an object file or a model.</summary>
public sealed class Prefab
{
    private readonly List<TextNode>? fileLines;
    private readonly ModelLine[]? modelLines;

    private Prefab(List<TextNode>? fileLines, ModelLine[]? modelLines)
    {
        this.fileLines = fileLines;
        this.modelLines = modelLines;
    }

    /// <summary>The assembly that contains the game's component classes. Set at start-up.</summary>
    public static Assembly? ComponentAssembly { get; set; }

    internal static Prefab ReadFile(string filePath) => new(TextNode.ReadFile(filePath), null);

    internal static Prefab CreateFromModel(string path) => new(null, [new(path)]);

    /// <summary>Creates an object in the scene. It is visible unless the prefab's file says otherwise.</summary>
    public SceneObject CreateObject(SceneObject? parent = null)
    {
        if (modelLines is null) return BuildObject(fileLines![0], parent);

        var sceneObject = new SceneObject(Path.GetFileName(modelLines[0].ModelPath), parent);
        Model.AddModels(sceneObject, modelLines);
        return sceneObject;
    }

    /// <summary>Creates all objects of a scene file.</summary>
    internal void CreateSceneObjects(bool withModels)
    {
        foreach (TextNode line in fileLines!) BuildObject(line, null, withModels);
    }

    /// <summary>Loads the models and clips of the prefab in advance. Runs on a background thread.</summary>
    internal void PreloadModels()
    {
        var modelLinesByObject = new List<ModelLine[]>();
        if (modelLines is null) CollectModelLines(fileLines!, modelLinesByObject);
        else modelLinesByObject.Add(modelLines);
        Model.PreloadModels(modelLinesByObject);
    }

    // Collects the `model` lines of all objects, and loads their animation controllers and clips.
    private static void CollectModelLines(List<TextNode> lines, List<ModelLine[]> modelLinesByObject)
    {
        foreach (TextNode line in lines)
        {
            if (line.Keyword == "animator") AnimationController.Load(line.GetWord(1));
            if (line.Keyword == "clips") ClipFile.Load(line.GetWord(1));
            if (line.Keyword != "object") continue;
            if (line.ModelLines.Length > 0) modelLinesByObject.Add(line.ModelLines);
            CollectModelLines(line.Children, modelLinesByObject);
        }
    }

    private static SceneObject BuildObject(TextNode line, SceneObject? parent, bool withModels = true)
    {
        if (line.Keyword != "object") throw line.CreateError($"an object was expected, not '{line.Keyword}'");
        var sceneObject = new SceneObject(line.GetWord(1), parent)
        {
            IsActive = false,
            Tag = line.GetText("tag", "Untagged"),
            Layer = Layers.FindNumber(line.GetText("layer", "Default")) ?? throw line.CreateError($"no layer '{line.GetText("layer")}'"),
            LocalPosition = line.GetVector("at", Vector3.Zero),
            LocalAngles = line.GetVector("turn", Vector3.Zero),
            LocalScale = line.GetVector("scale", Vector3.One),
        };
        ModelLine[] objectModelLines = line.ModelLines;
        if (withModels && objectModelLines.Length > 0) Model.AddModels(sceneObject, objectModelLines);
        foreach (TextNode childLine in line.Children)
        {
            switch (childLine.Keyword)
            {
                case "object": BuildObject(childLine, sceneObject, withModels); break;
                case "model": break;
                case "part": AddGameComponent(sceneObject, childLine); break;
                default: ComponentLoader.AddComponent(sceneObject, childLine); break;
            }
        }
        sceneObject.IsActive = !line.HasWord("off");
        return sceneObject;
    }

    private static void AddGameComponent(SceneObject sceneObject, TextNode line)
    {
        Type type = FindComponentType(line.GetWord(1), line);
        var component = (Component)Activator.CreateInstance(type)!;
        foreach ((string fieldName, string value) in line.Settings)
        {
            FieldInfo field = type.GetField(fieldName) ?? throw line.CreateError($"{type.Name} has no field '{fieldName}'");
            field.SetValue(component, ParseValue(line, field.FieldType, value));
        }
        sceneObject.Add(component);
    }

    /// <summary>Finds a component class of the game by its name.</summary>
    internal static Type FindComponentType(string typeName, TextNode line) =>
        ComponentAssembly?.GetTypes().FirstOrDefault(t => t.Name == typeName && t.IsSubclassOf(typeof(Component)))
        ?? throw line.CreateError($"the game has no component '{typeName}'");

    /// <summary>Converts a text from a file to a value of the given type.</summary>
    internal static object? ParseValue(TextNode line, Type type, string text) => type switch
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
