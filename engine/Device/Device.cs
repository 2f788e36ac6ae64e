namespace Engine;

/// <summary>The machine and its owner, as the system tells.</summary>
public static class Device
{
    // A player's choice is stored as a place in this list.
    private static readonly (string Code, string Name)[] languages =
        [("en", "English"), ("es", "Spanish"), ("pt", "Portuguese"), ("fr", "French"), ("de", "German"), ("ja", "Japanese")];

    /// <summary>The English names of all languages that the game speaks.</summary>
    public static IEnumerable<string> Languages => languages.Select(static language => language.Name);

    /// <summary>The system's language by its English name. The window reads it; a test sets another.</summary>
    public static string Language { get; set; } = "English";

    /// <summary>The code of a language, such as "de" for "German".</summary>
    public static string CodeOf(string language) => languages.First(known => known.Name == language).Code;

    /// <summary>Takes a code such as "pt_BR.UTF-8" or "de-AT".</summary>
    public static void SpeaksCode(string? code)
    {
        if (code is { Length: >= 2 }) Language = languages.FirstOrDefault(known => code.StartsWith(known.Code, StringComparison.OrdinalIgnoreCase)).Name ?? "English";
    }
}
