/*
 * Turns the lines of an object file, or a single model path, into scene objects. Reading only
 * stores the source; objects come into being when one of the creating methods runs, and can be
 * made repeatedly from the same prefab. For a file, creation descends recursively through the
 * indented lines, and each keyword decides whether a line becomes a child object, a game component
 * or an engine component. Preloading walks the same lines but creates no scene objects.
 */
using System.Numerics;

namespace Engine;

/// <summary>A template for scene objects, read from an object file or a model.</summary>
public sealed class Prefab
{
    /// <summary>
    /// Exactly one of these two fields is set, because only the two factory methods call the
    /// constructor. The other methods test `modelPlacements` for null to tell the sources apart.
    /// </summary>
    private readonly List<ContentFileLine>? fileLines;
    private readonly ModelPlacement[]? modelPlacements;

    private Prefab(List<ContentFileLine>? fileLines, ModelPlacement[]? modelPlacements)
    {
        this.fileLines = fileLines;
        this.modelPlacements = modelPlacements;
    }

    internal static Prefab ReadFile(string filePath) => new(ContentFileLine.ReadFile(filePath), null);

    internal static Prefab CreateFromModel(string modelPath) => new(null, [new(modelPath)]);

    /// <summary>Creates an object in the scene. It is visible unless the prefab's file says otherwise.</summary>
    public SceneObject CreateObject(SceneObject? parent = null)
    {
        // Only the first unindented line of the file is used, so the file must have at least one.
        if (modelPlacements is null) return CreateFromLine(fileLines![0], parent);

        // The object is named after the file, extension included: "trees/oak.glb" gives "oak.glb".
        var sceneObject = new SceneObject(Path.GetFileName(modelPlacements[0].ModelPath), parent);
        Model.AddModels(sceneObject, modelPlacements);
        return sceneObject;
    }

    /// <summary>Creates all objects of a scene file.</summary>
    internal void CreateSceneObjects(bool withModels)
    {
        // Works only for prefabs read from a file. Each unindented line becomes an object without
        // a parent.
        foreach (ContentFileLine line in fileLines!) CreateFromLine(line, null, withModels);
    }

    /// <summary>Loads the models and clips of the prefab in advance. Runs on a background thread.</summary>
    internal void PreloadModels()
    {
        var modelPlacementsByObject = new List<ModelPlacement[]>();
        if (modelPlacements is null) CollectModelPlacements(fileLines!, modelPlacementsByObject);
        else modelPlacementsByObject.Add(modelPlacements);
        Model.PreloadModels(modelPlacementsByObject);
    }

    // Collects the `model` lines of all objects, and loads their animation controllers and clips.
    private static void CollectModelPlacements(List<ContentFileLine> lines, List<ModelPlacement[]> modelPlacementsByObject)
    {
        foreach (ContentFileLine line in lines)
        {
            if (line.Keyword == "animator") AnimationController.Load(line.GetWord(1));
            if (line.Keyword == "clips") ClipFile.Load(line.GetWord(1));
            // Only objects are searched further. An object with two models and a child with one
            // model add two arrays, not three.
            if (line.Keyword != "object") continue;
            if (line.ModelPlacements.Length > 0) modelPlacementsByObject.Add(line.ModelPlacements);
            CollectModelPlacements(line.Children, modelPlacementsByObject);
        }
    }

    /// <summary>
    /// `withModels` is passed down, so false leaves out the models of all descendants too.
    /// </summary>
    private static SceneObject CreateFromLine(ContentFileLine line, SceneObject? parent, bool withModels = true)
    {
        if (line.Keyword != "object") throw line.CreateError($"an object was expected, not '{line.Keyword}'");
        var sceneObject = new SceneObject(line.GetWord(1), parent)
        {
            IsActive = false,
            Tag = line.GetText("tag", "Untagged"),
            Layer = Layers.FindNumber(line.GetText("layer", "Default")) ?? throw line.CreateError($"no layer '{line.GetText("layer")}'"),
            LocalPosition = line.GetVector("at", Vector3.Zero),
            LocalEulerAngles = line.GetVector("turn", Vector3.Zero),
            LocalScale = line.GetVector("scale", Vector3.One),
        };
        ModelPlacement[] objectModelPlacements = line.ModelPlacements;
        if (withModels && objectModelPlacements.Length > 0) Model.AddModels(sceneObject, objectModelPlacements);
        foreach (ContentFileLine childLine in line.Children)
        {
            switch (childLine.Keyword)
            {
                case "object": CreateFromLine(childLine, sceneObject, withModels); break;
                // The models were already added together above; without this case, the line would
                // reach the engine's component factory.
                case "model": break;
                case "part": AddGameComponent(sceneObject, childLine); break;
                default: EngineComponentFactory.AddComponent(sceneObject, childLine); break;
            }
        }
        // Set last, so the object stays inactive until its models, components and children are
        // attached.
        sceneObject.IsActive = !line.HasWord("off");
        return sceneObject;
    }

    private static void AddGameComponent(SceneObject sceneObject, ContentFileLine line)
    {
        Component component = GameComponentFactory.CreateComponent(line.GetWord(1), line);
        // The fields are set before the component joins the object, so it arrives there with the
        // values from the file.
        GameComponentFactory.SetPublicFields([component], line);
        sceneObject.Add(component);
    }
}
