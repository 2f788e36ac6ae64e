namespace Engine;

/// <summary>The current scene. Finds objects in it, and loads the next scene.</summary>
public static class Scene
{
    private static readonly Dictionary<string, List<SceneObject>> objectsByName = [];
    private static readonly Dictionary<string, List<SceneObject>> objectsByTag = [];

    private static SceneLoad? nextSceneLoad;

    internal static List<SceneObject> RootObjectList { get; } = [];

    public static IReadOnlyList<SceneObject> RootObjects => RootObjectList;

    /// <summary>The number of scenes that have been opened since the app started.</summary>
    public static int OpenedSceneCount { get; private set; }

    /// <summary>Finds a visible object by its name, or by a path of names ("Terrian/Street_25").</summary>
    public static SceneObject? Find(string nameOrPath)
    {
        int slash = nameOrPath.IndexOf('/', StringComparison.Ordinal);
        string firstName = slash < 0 ? nameOrPath : nameOrPath[..slash];
        string remainingPath = slash < 0 ? "" : nameOrPath[(slash + 1)..];

        if (objectsByName.TryGetValue(firstName, out List<SceneObject>? objectsWithName))
            foreach (SceneObject candidate in objectsWithName)
                if (candidate.IsVisible && FindVisibleDescendant(candidate, remainingPath) is { } found) return found;

        // Bones are also requested as "HeroineBody/hip". "HeroineBody" then means the child "Body" of the object "Heroine".
        const string bodyName = "Body";
        return firstName.Length > bodyName.Length && firstName.EndsWith(bodyName, StringComparison.Ordinal) && objectsWithName is not { Count: > 0 }
            ? Find($"{firstName[..^bodyName.Length]}/{bodyName}{nameOrPath[firstName.Length..]}")
            : null;
    }

    /// <summary>Finds the first visible object with the given tag.</summary>
    public static SceneObject? FindTagged(string tag)
    {
        if (objectsByTag.TryGetValue(tag, out List<SceneObject>? objectsWithTag))
            foreach (SceneObject candidate in objectsWithTag)
                if (candidate.IsVisible) return candidate;
        return null;
    }

    /// <summary>Finds all visible objects with the given tag.</summary>
    public static SceneObject[] FindAllTagged(string tag) =>
        objectsByTag.TryGetValue(tag, out List<SceneObject>? objectsWithTag) ? [.. objectsWithTag.Where(o => o.IsVisible)] : [];

    /// <summary>Finds the first visible component of the given type.</summary>
    public static T? FindComponent<T>() where T : class
    {
        foreach (SceneObject rootObject in RootObjectList)
            if (rootObject.FindInChildren<T>() is { } found) return found;
        return null;
    }

    /// <summary>Loads a scene on another thread while the current one continues. The new scene is opened between two frames.</summary>
    public static SceneLoad Load(string sceneName) => nextSceneLoad = new(sceneName, withModels: true);

    /// <summary>Loads a scene like <see cref="Load"/>, but without models. Used by tests that don't need the models.</summary>
    public static SceneLoad LoadWithoutModels(string sceneName) => nextSceneLoad = new(sceneName, withModels: false);

    /// <summary>Whether the next scene is still being loaded.</summary>
    public static bool IsLoading => nextSceneLoad is { HasEnded: false };

    internal static void OpenLoadedScene(IEnumerable<Prefab> prefabs, bool withModels)
    {
        foreach (SceneObject rootObject in RootObjectList.ToArray())
            if (!rootObject.SurvivesSceneChange) rootObject.Destroy();
        Clock.ResetSceneTime();
        OpenedSceneCount++;

        // Components are only notified after all objects exist, so that each component finds the objects that it needs.
        ObjectsShownOrHiddenWhileOpening = [];
        List<SceneObject> changedObjects = ObjectsShownOrHiddenWhileOpening;
        try
        {
            foreach (Prefab prefab in prefabs) prefab.CreateSceneObjects(withModels);
        }
        finally
        {
            ObjectsShownOrHiddenWhileOpening = null;
        }
        foreach (SceneObject changed in changedObjects) changed.NotifyComponentsAfterLoad();
    }

    /// <summary>The objects that are shown or hidden while a scene is being opened. Null at all other times.</summary>
    internal static List<SceneObject>? ObjectsShownOrHiddenWhileOpening { get; private set; }

    internal static void Register(SceneObject sceneObject)
    {
        GetOrAddList(objectsByName, sceneObject.Name).Add(sceneObject);
        if (sceneObject.Tag != "Untagged") GetOrAddList(objectsByTag, sceneObject.Tag).Add(sceneObject);
    }

    internal static void Unregister(SceneObject sceneObject)
    {
        if (objectsByName.TryGetValue(sceneObject.Name, out List<SceneObject>? objectsWithName)) objectsWithName.Remove(sceneObject);
        if (objectsByTag.TryGetValue(sceneObject.Tag, out List<SceneObject>? objectsWithTag)) objectsWithTag.Remove(sceneObject);
    }

    internal static void ResetToEmptyScene()
    {
        foreach (SceneObject rootObject in RootObjectList.ToArray()) rootObject.Destroy();
        objectsByName.Clear();
        objectsByTag.Clear();
        OpenedSceneCount = 0;
        nextSceneLoad = null;
    }

    private static SceneObject? FindVisibleDescendant(SceneObject parent, ReadOnlySpan<char> path)
    {
        if (path.IsEmpty) return parent;
        int slash = path.IndexOf('/');
        ReadOnlySpan<char> firstName = slash < 0 ? path : path[..slash], remainingPath = slash < 0 ? "" : path[(slash + 1)..];
        for (int i = 0; i < parent.Children.Count; i++)
        {
            SceneObject child = parent.Children[i];
            if (child.IsVisible && firstName.SequenceEqual(child.Name) && FindVisibleDescendant(child, remainingPath) is { } found) return found;
        }
        return null;
    }

    private static List<SceneObject> GetOrAddList(Dictionary<string, List<SceneObject>> objectsByKey, string key)
    {
        if (!objectsByKey.TryGetValue(key, out List<SceneObject>? list)) objectsByKey[key] = list = [];
        return list;
    }
}
