using System.Collections.Concurrent;

namespace Engine;

/// <summary>Loads and caches the files in `content/`. Paths are relative to this folder and have no extension.</summary>
public static class Content
{
    private static readonly ConcurrentDictionary<string, Lazy<object?>> loadedContentByKey = new();

    /// <summary>The content folder, next to the program or in the source tree above it.</summary>
    public static string FolderPath { get; set; } = FindContentFolder();

    /// <summary>Finds a file by its path without extension. Returns null if it exists with none of the given extensions.</summary>
    public static string? FindFile(string pathWithoutExtension, params ReadOnlySpan<string> extensions)
    {
        foreach (string extension in extensions)
        {
            string filePath = Path.Combine(FolderPath, pathWithoutExtension + extension);
            if (File.Exists(filePath)) return filePath;
        }
        return null;
    }

    /// <summary>Returns all files with the given extension in a content folder, sorted by name.</summary>
    public static string[] FindFiles(string folderPath, string extension)
    {
        string absolutePath = Path.Combine(FolderPath, folderPath);
        if (!Directory.Exists(absolutePath)) return [];
        string[] files = Directory.GetFiles(absolutePath, "*" + extension);
        Array.Sort(files, StringComparer.Ordinal);
        return files;
    }

    public static string? LoadText(string contentPath) =>
        FindFile(contentPath, ".txt", ".xml") is { } file ? File.ReadAllText(file) : LogMissing<string>("text", contentPath);

    public static Picture? LoadPicture(string contentPath) =>
        GetOrLoad(contentPath, static p => FindFile(p, ".png") is { } file ? new Picture(file) : LogMissing<Picture>("picture", p));

    public static Font? LoadFont(string contentPath) =>
        GetOrLoad(contentPath, static p => FindFile(p, ".ttf") is { } file ? new Font(file) : LogMissing<Font>("font", p));

    public static Material? LoadMaterial(string contentPath) => GetOrLoad(contentPath, Material.LoadFile)?.Copy();

    public static SoundClip? LoadSound(string contentPath) =>
        GetOrLoad(contentPath, static p => FindFile(p, ".wav", ".ogg") is { } file ? new SoundClip(file) : LogMissing<SoundClip>("sound", p));

    /// <summary>All sounds that have been loaded so far.</summary>
    public static IEnumerable<SoundClip> LoadedSounds =>
        loadedContentByKey.Values.Where(static entry => entry.IsValueCreated).Select(static entry => entry.Value).OfType<SoundClip>();

    /// <summary>Loads a prefab, from which scene objects can be created.</summary>
    public static Prefab? LoadPrefab(string contentPath) =>
        GetOrLoad(contentPath, static p => FindFile(p, ".object") is { } file ? Prefab.ReadFile(file)
            : FindFile(p, ".glb") is not null ? Prefab.CreateFromModel(p) : LogMissing<Prefab>("object", p));

    /// <summary>Preloads prefabs with their models and clips on other threads, so that creating objects later doesn't delay a frame.</summary>
    public static Task PreloadPrefabs(params string[] contentPaths) =>
        Task.Run(() => Parallel.ForEach(contentPaths, static path => LoadPrefab(path)?.PreloadModels()));

    /// <summary>
    /// Returns the cached result for a path, or calls the load function. Threads that request the same path at the same time share one call.
    /// </summary>
    internal static T? GetOrLoad<T>(string contentPath, Func<string, T?> load) where T : class
    {
        string key = $"{typeof(T).Name}:{contentPath}";
        return (T?)(loadedContentByKey.TryGetValue(key, out Lazy<object?>? cachedEntry) ? cachedEntry : AddCacheEntry(key, contentPath, load)).Value;
    }

    private static Lazy<object?> AddCacheEntry(string cacheKey, string contentPath, Func<string, object?> load) =>
        loadedContentByKey.GetOrAdd(cacheKey, new Lazy<object?>(() => load(contentPath)));

    /// <summary>Logs that a file doesn't exist, and returns null. The game continues without it.</summary>
    /// <param name="fileKind">What the file would contain, such as "picture".</param>
    internal static T? LogMissing<T>(string fileKind, string contentPath) where T : class
    {
        Log.Warning($"content has no {fileKind} '{contentPath}'");
        return null;
    }

    private static string FindContentFolder()
    {
        for (string? folder = AppContext.BaseDirectory; folder is not null; folder = Path.GetDirectoryName(folder))
            if (Directory.Exists(Path.Combine(folder, "content", "Info"))) return Path.Combine(folder, "content");
        return Path.Combine(AppContext.BaseDirectory, "content");
    }
}
