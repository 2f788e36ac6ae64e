namespace Engine;

/// <summary>The current scene. Finds objects in it, and loads the next scene.</summary>
public static class Scene
{
    private static readonly Dictionary<string, List<SceneObject>> objectsByName = [];
    private static readonly Dictionary<string, List<SceneObject>> objectsByTag = [];

    private static SceneLoad? nextScene;

    internal static List<SceneObject> RootObjectList { get; } = [];

    public static IReadOnlyList<SceneObject> RootObjects => RootObjectList;

    /// <summary>The number of scenes that have been opened since the app started.</summary>
    public static int OpenedCount { get; private set; }

    /// <summary>Finds a visible object by its name, or by a path of names ("Terrian/Street_25").</summary>
    public static SceneObject? Find(string path)
    {
        int slash = path.IndexOf('/', StringComparison.Ordinal);
        string first = slash < 0 ? path : path[..slash];
        string rest = slash < 0 ? "" : path[(slash + 1)..];

        if (objectsByName.TryGetValue(first, out List<SceneObject>? named))
            foreach (SceneObject candidate in named)
                if (candidate.IsVisible && FindBelow(candidate, rest) is { } found) return found;

        // Bones are also requested as "HeroineBody/hip", which means the child "Body" of the object "Heroine".
        const string body = "Body";
        return first.Length > body.Length && first.EndsWith(body, StringComparison.Ordinal) && named is not { Count: > 0 }
            ? Find($"{first[..^body.Length]}/{body}{path[first.Length..]}")
            : null;
    }

    /// <summary>Finds the first visible object with the given tag.</summary>
    public static SceneObject? FindTagged(string tag)
    {
        if (objectsByTag.TryGetValue(tag, out List<SceneObject>? tagged))
            foreach (SceneObject candidate in tagged)
                if (candidate.IsVisible) return candidate;
        return null;
    }

    /// <summary>Finds all visible objects with the given tag.</summary>
    public static SceneObject[] FindAllTagged(string tag) =>
        objectsByTag.TryGetValue(tag, out List<SceneObject>? tagged) ? [.. tagged.Where(o => o.IsVisible)] : [];

    /// <summary>Finds the first visible component of the given type.</summary>
    public static T? FindComponent<T>() where T : class
    {
        foreach (SceneObject top in RootObjectList)
            if (top.FindInChildren<T>() is { } found) return found;
        return null;
    }

    /// <summary>
    /// Starts to load a scene on another thread, while the current one continues. Once it is loaded, it is opened between two frames.
    /// </summary>
    public static SceneLoad Load(string name) => nextScene = new(name, looks: true);

    /// <summary>Like <see cref="Load"/>, but without models. Used by tests that don't need them.</summary>
    public static SceneLoad LoadWithoutModels(string name) => nextScene = new(name, looks: false);

    /// <summary>Whether the next scene is still being loaded.</summary>
    public static bool Loading => nextScene is { HasEnded: false };

    internal static void Open(IEnumerable<Prefab> files, bool looks)
    {
        foreach (SceneObject old in RootObjectList.ToArray())
            if (!old.SurvivesSceneChange) old.Destroy();
        Clock.ResetSceneTime();
        OpenedCount++;

        // All objects exist before the first component is created, so that each component finds those that it needs.
        ChangedWhileOpening = [];
        List<SceneObject> changedObjects = ChangedWhileOpening;
        try
        {
            foreach (Prefab file in files) file.CreateSceneObjects(looks);
        }
        finally
        {
            ChangedWhileOpening = null;
        }
        foreach (SceneObject changed in changedObjects) changed.NotifyAfterLoad();
    }

    /// <summary>The objects that have been shown or hidden while a scene is being opened. Null at all other times.</summary>
    internal static List<SceneObject>? ChangedWhileOpening { get; private set; }

    internal static void Register(SceneObject added)
    {
        GetOrAddList(objectsByName, added.Name).Add(added);
        if (added.Tag != "Untagged") GetOrAddList(objectsByTag, added.Tag).Add(added);
    }

    internal static void Unregister(SceneObject old)
    {
        if (objectsByName.TryGetValue(old.Name, out List<SceneObject>? named)) named.Remove(old);
        if (objectsByTag.TryGetValue(old.Tag, out List<SceneObject>? tagged)) tagged.Remove(old);
    }

    internal static void Reset()
    {
        foreach (SceneObject old in RootObjectList.ToArray()) old.Destroy();
        objectsByName.Clear();
        objectsByTag.Clear();
        OpenedCount = 0;
        nextScene = null;
    }

    private static SceneObject? FindBelow(SceneObject from, ReadOnlySpan<char> path)
    {
        if (path.IsEmpty) return from;
        int slash = path.IndexOf('/');
        ReadOnlySpan<char> first = slash < 0 ? path : path[..slash], rest = slash < 0 ? "" : path[(slash + 1)..];
        for (int i = 0; i < from.Children.Count; i++)
        {
            SceneObject child = from.Children[i];
            if (child.IsVisible && first.SequenceEqual(child.Name) && FindBelow(child, rest) is { } found) return found;
        }
        return null;
    }

    private static List<SceneObject> GetOrAddList(Dictionary<string, List<SceneObject>> index, string key)
    {
        if (!index.TryGetValue(key, out List<SceneObject>? list)) index[key] = list = [];
        return list;
    }
}

/// <summary>Loads a scene from `content/Scenes/NAME/`, a folder of object files, and opens it.</summary>
public sealed class SceneLoad
{
    internal SceneLoad(string name, bool looks) => _ = Task.Run(() => LoadAndOpen(name, looks));

    /// <summary>Whether the scene has been opened.</summary>
    public bool IsDone { get; private set; }

    /// <summary>Whether the scene couldn't be read. The log contains the reason.</summary>
    public bool HasFailed => HasEnded && !IsDone;

    /// <summary>Whether loading has ended, successfully or not.</summary>
    internal bool HasEnded { get; private set; }

    private void LoadAndOpen(string name, bool looks)
    {
        try
        {
            Prefab[] files = Content.GetOrLoad($"Scenes/{name}", static path => Array.ConvertAll(Content.FindFiles(path, ".object"), Prefab.ReadFile))!;
            if (looks)
                foreach (Prefab file in files) file.PreloadModels();
            MainThread.Post(() =>
            {
                HasEnded = true;
                Scene.Open(files, looks);
                IsDone = true;
            });
        }
        catch (Exception exception)
        {
            MainThread.Post(() =>
            {
                Log.Error($"scene {name}", exception);
                HasEnded = true;
            });
        }
    }
}
