using Engine;
using Wire;

namespace Game;

/// <summary>The player's name on leaderboards and in races. Players who haven't chosen one have a default name.</summary>
public sealed class NickName
{
    private static string nickNameKey = "kgetnickname", hasChosenNameKey = "knicknameavailable";

    /// <summary>The levels after which the game asks for a name.</summary>
    internal static readonly int[] LevelsFollowedByNameQuestion = [8];

    private bool hasAskedForName;

    /// <summary>The name that the player has chosen, or an empty text.</summary>
    public string ChosenName { get; private set; } = "";

    public string DefaultName { get; private set; } = "Guest";

    /// <summary>The name that other players see: the chosen name, or the default name.</summary>
    public string DisplayName => ChosenName.Length > 0 ? ChosenName : DefaultName;

    /// <summary>Whether the player has chosen a name other than the default name.</summary>
    public bool IsCustomName => ChosenName.Length > 0 && ChosenName != DefaultName;

    /// <summary>The name that the player sees during a run: the chosen name, or the word "You".</summary>
    internal string ChosenNameOrYou => IsCustomName ? ChosenName : Texts.You;

    /// <summary>The name in the player's files, or null if there is none.</summary>
    public static string? StoredName => IsStored ? Preferences.GetText(nickNameKey, "") : null;

    public static bool IsStored => Preferences.HasValue(nickNameKey);

    // ---- Loading and storing

    public void LoadChosenName()
    {
        if (SaveData.Get(hasChosenNameKey, 0) == 1 && IsStored)
            ChosenName = Preferences.GetText(nickNameKey, "") is { Length: > 0 } storedName ? Clean(storedName, DefaultName) : "";
    }

    /// <summary>Reads the default name, and whether the game has already asked for a name. Stores them if they are missing.</summary>
    public void LoadDefaultName()
    {
        DefaultName = SaveData.GetOrAdd(Constants.DefaultPlayerNameKey, DefaultName);
        hasAskedForName = SaveData.GetOrAdd(Constants.HasAskedForNickNameKey, hasAskedForName ? 1 : 0) != 0;
    }

    /// <summary>Changes the player's name and saves it at once.</summary>
    public void SaveChosenName(string name)
    {
        ChosenName = name;
        Preferences.Set(nickNameKey, name);
        SaveData.Set(hasChosenNameKey, 1);
        SaveData.Save();
    }

    /// <summary>Stores the default name of a new player.</summary>
    public void StoreDefaultName(string name)
    {
        DefaultName = name;
        SaveData.Set(Constants.DefaultPlayerNameKey, name);
        if (!IsStored) return;
        ChosenName = Preferences.GetText(nickNameKey, "");
        if (ChosenName == "Guest") StoreInitialName(DefaultName);
    }

    /// <summary>Uses the default name if no name is stored. Returns false if there is one.</summary>
    public bool TryUseDefaultName()
    {
        if (IsStored) return false;
        string textBeforeApostrophe = DefaultName.Split('\'')[0];
        StoreInitialName(textBeforeApostrophe.Length > 0 ? textBeforeApostrophe : DefaultName);
        return true;
    }

    private void StoreInitialName(string name)
    {
        ChosenName = name;
        Preferences.Set(nickNameKey, name);
    }

    /// <summary>Reads the stored name before the scores are sent. The server needs a name, so the default name replaces a missing one.</summary>
    public void LoadChosenOrDefaultName()
    {
        ChosenName = Preferences.GetText(nickNameKey, ChosenName);
        if (ChosenName.Length == 0) ChosenName = DefaultName;
    }

    // ---- Asking for a name

    /// <summary>Whether to ask the player for a name now. Returns true after certain levels, but only once.</summary>
    public bool TryBeginNameQuestion(int completedLevel)
    {
        if (!IsNameQuestionDue(completedLevel)) return false;
        MarkNameQuestionAsAsked();
        return true;
    }

    public bool IsNameQuestionDue(int completedLevel) => !hasAskedForName && LevelsFollowedByNameQuestion.Contains(completedLevel);

    public void MarkNameQuestionAsAsked()
    {
        hasAskedForName = true;
        SaveData.Set(Constants.HasAskedForNickNameKey, 1);
        SaveData.Save();
    }

    // ---- Checking names. The server only allows certain characters.

    /// <summary>Removes everything that the server doesn't allow in names. If nothing is left, returns the fallback name.</summary>
    public static string Clean(string typedName, string fallbackName) =>
        PlayerName.RemoveForbiddenCharacters(typedName) is { Length: > 0 } name ? name : fallbackName;

    /// <summary>Removes characters that aren't allowed in names. The result may still be too long.</summary>
    public static string RemoveInvalidCharacters(string typedName) => string.Concat(typedName.EnumerateRunes().Where(PlayerName.IsAllowedCharacter));
}
