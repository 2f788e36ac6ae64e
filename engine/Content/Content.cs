using System.Collections.Concurrent;

namespace Engine;

/// <summary>What ships beside the code, asked for by its path below `content/`, without ending.</summary>
public static class Content
{
    private static readonly ConcurrentDictionary<string, Lazy<object?>> kept = new();

    /// <summary>The content folder: beside the program, or in the source tree above it.</summary>
    public static string Folder { get; set; } = Locate();

    /// <summary>The file of a path that has one of these endings, or null.</summary>
    public static string? File(string path, params ReadOnlySpan<string> endings)
    {
        foreach (string ending in endings)
        {
            string file = Path.Combine(Folder, path + ending);
            if (System.IO.File.Exists(file)) return file;
        }
        return null;
    }

    /// <summary>All files with that ending in a folder of the content, in the order of their names.</summary>
    public static string[] Files(string folder, string ending)
    {
        string place = Path.Combine(Folder, folder);
        if (!Directory.Exists(place)) return [];
        string[] files = Directory.GetFiles(place, "*" + ending);
        Array.Sort(files, StringComparer.Ordinal);
        return files;
    }

    public static string? Text(string path) =>
        File(path, ".txt", ".xml") is { } file ? System.IO.File.ReadAllText(file) : Missing<string>(path);

    public static Picture? Picture(string path) =>
        Keep(path, static p => File(p, ".png") is { } file ? new Picture(file) : Missing<Picture>(p));

    public static Font? Font(string path) =>
        Keep(path, static p => File(p, ".ttf") is { } file ? new Font(file) : Missing<Font>(p));

    public static Material? Material(string path) => Keep(path, Engine.Material.Read)?.Copy();

    public static SoundClip? Sound(string path) =>
        Keep(path, static p => File(p, ".wav", ".ogg") is { } file ? new SoundClip(file) : Missing<SoundClip>(p));

    /// <summary>All that the game has asked for so far.</summary>
    public static IEnumerable<SoundClip> Sounds =>
        kept.Values.Where(static one => one.IsValueCreated).Select(static one => one.Value).OfType<SoundClip>();

    /// <summary>A thing that can be put into the scene as often as one likes.</summary>
    public static Template? Object(string path) =>
        Keep(path, static p => File(p, ".object") is { } file ? Template.Read(file)
            : File(p, ".glb") is not null ? Template.OfModel(p) : Missing<Template>(p));

    /// <summary>Preloads: reads things on other threads, with their models and clips, so that the frame that makes them is no longer than others.</summary>
    public static Task Prepare(params string[] objects) =>
        Task.Run(() => Parallel.ForEach(objects, static path => Object(path)?.Prepare()));

    /// <summary>The cache: reads something once and keeps it. Also serves the loading threads: who comes second waits for the first.</summary>
    internal static T? Keep<T>(string path, Func<string, T?> read) where T : class
    {
        string key = $"{typeof(T).Name}:{path}";
        return (T?)(kept.TryGetValue(key, out Lazy<object?>? there) ? there : Begin(key, path, read)).Value;
    }

    private static Lazy<object?> Begin(string key, string path, Func<string, object?> read) =>
        kept.GetOrAdd(key, new Lazy<object?>(() => read(path)));

    private static T? Missing<T>(string path) where T : class
    {
        Log.Warning($"content has no {typeof(T).Name.ToLowerInvariant()} '{path}'");
        return null;
    }

    private static string Locate()
    {
        for (string? at = AppContext.BaseDirectory; at is not null; at = Path.GetDirectoryName(at))
            if (Directory.Exists(Path.Combine(at, "content", "Info"))) return Path.Combine(at, "content");
        return Path.Combine(AppContext.BaseDirectory, "content");
    }
}
