namespace Engine;

/// <summary>Loads a scene from `content/Scenes/NAME/`, a folder of object files, and opens it.</summary>
public sealed class SceneLoad
{
    internal SceneLoad(string sceneName, bool withModels) => _ = Task.Run(() => LoadAndOpen(sceneName, withModels));

    /// <summary>Whether the scene has been opened.</summary>
    public bool IsOpened { get; private set; }

    /// <summary>Whether the scene couldn't be loaded. The log contains the reason.</summary>
    public bool HasFailed => HasEnded && !IsOpened;

    /// <summary>Whether loading has ended, successfully or not.</summary>
    internal bool HasEnded { get; private set; }

    private void LoadAndOpen(string sceneName, bool withModels)
    {
        try
        {
            Prefab[] prefabs = Content.GetOrLoad($"Scenes/{sceneName}", static path => Array.ConvertAll(Content.FindFiles(path, ".object"), Prefab.ReadFile))!;
            if (withModels)
                foreach (Prefab prefab in prefabs) prefab.PreloadModels();
            MainThread.Post(() =>
            {
                HasEnded = true;
                Scene.OpenLoadedScene(prefabs, withModels);
                IsOpened = true;
            });
        }
        catch (Exception exception)
        {
            MainThread.Post(() =>
            {
                Log.Error($"scene {sceneName}", exception);
                HasEnded = true;
            });
        }
    }
}
