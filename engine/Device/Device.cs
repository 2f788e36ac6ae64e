namespace Engine;

/// <summary>The language of the device, and the languages that the game supports.</summary>
public static class Device
{
    // The order must not change, because the player's language is saved as an index into this list.
    private static readonly (string Code, string Name)[] supportedLanguages =
        [("en", "English"), ("es", "Spanish"), ("pt", "Portuguese"), ("fr", "French"), ("de", "German"), ("ja", "Japanese")];

    /// <summary>The English names of all languages in which the game is available.</summary>
    public static IEnumerable<string> Languages => supportedLanguages.Select(static language => language.Name);

    /// <summary>The English name of the system's language. The window sets it, and tests set another one.</summary>
    public static string LanguageName { get; set; } = "English";

    /// <summary>Returns the code of a language, such as "de" for "German".</summary>
    public static string GetLanguageCode(string languageName) => supportedLanguages.First(supported => supported.Name == languageName).Code;

    /// <summary>Sets the language from a code such as "pt_BR.UTF-8" or "de-AT". Unsupported languages are replaced by English.</summary>
    public static void SetLanguageFromCode(string? code)
    {
        if (code is not { Length: >= 2 }) return;
        LanguageName = supportedLanguages.FirstOrDefault(language => code.StartsWith(language.Code, StringComparison.OrdinalIgnoreCase)).Name ?? "English";
    }
}
