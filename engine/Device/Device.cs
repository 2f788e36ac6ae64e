namespace Engine;

/// <summary>The machine and its owner, as the system tells.</summary>
public static class Device
{
    private static readonly Dictionary<string, string> languages = new()
    {
        ["en"] = "English", ["es"] = "Spanish", ["pt"] = "Portuguese", ["fr"] = "French", ["de"] = "German", ["ja"] = "Japanese",
    };

    /// <summary>The system's language by its English name. The window reads it; a test sets another.</summary>
    public static string Language { get; set; } = "English";

    /// <summary>The code of a language, such as "de" for "German".</summary>
    public static string CodeOf(string language) => languages.First(pair => pair.Value == language).Key;

    /// <summary>Takes a code such as "pt_BR.UTF-8" or "de-AT".</summary>
    public static void SpeaksCode(string? code)
    {
        if (code is { Length: >= 2 }) Language = languages.GetValueOrDefault(code[..2].ToLowerInvariant(), "English");
    }
}
