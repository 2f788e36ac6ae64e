using System.Collections.Concurrent;

namespace Engine;

/// <summary>Loads and caches the files in `content/`. Paths are relative to this folder and have no extension.</summary>
public static class Content
{
    private static readonly ConcurrentDictionary<string, Lazy<object?>> contentCache = new();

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

    public static string? LoadText(string path) =>
        FindFile(path, ".txt", ".xml") is { } file ? File.ReadAllText(file) : LogMissing<string>("text", path);

    public static Picture? LoadPicture(string path) =>
        GetOrLoad(path, static p => FindFile(p, ".png") is { } file ? new Picture(file) : LogMissing<Picture>("picture", p));

    public static Font? LoadFont(string path) =>
        GetOrLoad(path, static p => FindFile(p, ".ttf") is { } file ? new Font(file) : LogMissing<Font>("font", p));

    public static Material? LoadMaterial(string path) => GetOrLoad(path, Material.LoadFile)?.Copy();

    public static SoundClip? LoadSound(string path) =>
        GetOrLoad(path, static p => FindFile(p, ".wav", ".ogg") is { } file ? new SoundClip(file) : LogMissing<SoundClip>("sound", p));

    /// <summary>All sounds that have been loaded so far.</summary>
    public static IEnumerable<SoundClip> LoadedSounds =>
        contentCache.Values.Where(static entry => entry.IsValueCreated).Select(static entry => entry.Value).OfType<SoundClip>();

    /// <summary>Loads a prefab, from which scene objects can be created.</summary>
    public static Prefab? LoadPrefab(string path) =>
        GetOrLoad(path, static p => FindFile(p, ".object") is { } file ? Prefab.ReadFile(file)
            : FindFile(p, ".glb") is not null ? Prefab.CreateFromModel(p) : LogMissing<Prefab>("object", p));

    /// <summary>Preloads prefabs with their models and clips on other threads, so that creating objects later doesn't delay a frame.</summary>
    public static Task PreloadPrefabs(params string[] paths) =>
        Task.Run(() => Parallel.ForEach(paths, static path => LoadPrefab(path)?.PreloadModels()));

    /// <summary>
    /// Returns the cached result for a path, or calls the load function. Threads that request the same path at the same time share one call.
    /// </summary>
    internal static T? GetOrLoad<T>(string path, Func<string, T?> load) where T : class
    {
        string key = $"{typeof(T).Name}:{path}";
        return (T?)(contentCache.TryGetValue(key, out Lazy<object?>? cachedEntry) ? cachedEntry : AddCacheEntry(key, path, load)).Value;
    }

    private static Lazy<object?> AddCacheEntry(string key, string path, Func<string, object?> load) =>
        contentCache.GetOrAdd(key, new Lazy<object?>(() => load(path)));

    /// <summary>Logs that a file doesn't exist, and returns null. The game continues without it.</summary>
    /// <param name="fileKind">What the file would contain, such as "picture".</param>
    internal static T? LogMissing<T>(string fileKind, string path) where T : class
    {
        Log.Warning($"content has no {fileKind} '{path}'");
        return null;
    }

    private static string FindContentFolder()
    {
        for (string? folder = AppContext.BaseDirectory; folder is not null; folder = Path.GetDirectoryName(folder))
            if (Directory.Exists(Path.Combine(folder, "content", "Info"))) return Path.Combine(folder, "content");
        return Path.Combine(AppContext.BaseDirectory, "content");
    }
}
