using System.Globalization;
using Engine;

namespace Game;

/// <summary>The language of the game: the one that the player has selected, otherwise the system's language, or English if that isn't available.</summary>
internal sealed class GameLanguage
{
    /// <summary>The names of all available languages in English.</summary>
    public static readonly string[] LanguageNames = [.. Device.Languages];

    /// <summary>The index of the selected language in <see cref="LanguageNames"/>. Its texts may not be loaded yet.</summary>
    public int Index { get; private set; }
    public string Name => LanguageNames[Index];

    /// <summary>Whether the loaded texts are English.</summary>
    public bool IsEnglish { get; private set; }

    /// <summary>Called when the texts of a language have been loaded.</summary>
    public event Action? TextsLoaded;

    /// <summary>Stores the language that the player has selected. Its texts aren't loaded yet.</summary>
    public void SaveSelection(int languageIndex)
    {
        Index = languageIndex;
        SaveData.Set(Constants.LanguageIndexKey, languageIndex.ToString(CultureInfo.InvariantCulture));
        SaveData.Save();
    }

    /// <summary>Loads the texts of the language.</summary>
    public void Load()
    {
        Index = FindLanguageIndex();
        IsEnglish = Index == 0;
        Texts.Load(Name);
        TextsLoaded?.Invoke();
    }

    private static int FindLanguageIndex()
    {
        int index = Array.IndexOf(LanguageNames, Device.LanguageName);
        if (SaveData.HasValue(Constants.LanguageIndexKey)
            && int.TryParse(SaveData.Get(Constants.LanguageIndexKey, "0"), CultureInfo.InvariantCulture, out int storedIndex))
            index = storedIndex;
        bool isKnownLanguage = index >= 0 && index < LanguageNames.Length;
        return isKnownLanguage ? index : 0;
    }
}
