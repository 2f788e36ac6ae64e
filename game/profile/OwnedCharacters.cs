using System.Globalization;

namespace Game;

/// <summary>
/// The characters that the player owns. A character is identified by its index in the character menu, but the stored list has the order
/// of the model numbers.
/// </summary>
internal sealed class OwnedCharacters
{
    private const string DefaultStoredList = "1~0~0~0~0~0~0~0~0~0~0~0~0";

    /// <summary>Returns the stored list of owned characters, by model number: "1~0~0~…" means only the first.</summary>
    public static string GetStoredList() => SaveData.Get(Constants.OwnedCharactersKey, DefaultStoredList);

    private bool[] isOwnedByCharacterIndex = [];

    /// <summary>Whether the stored list comes from an early version of the game.</summary>
    private bool isStoredListInOldFormat;

    public bool Contains(int characterIndex) => isOwnedByCharacterIndex[characterIndex];

    public void Add(int characterIndex)
    {
        isOwnedByCharacterIndex[characterIndex] = true;
        SaveData.Set(Constants.OwnedCharactersKey, FormatStoredList(isOwnedByCharacterIndex));
    }

    /// <summary>Reads which characters the player owns. If the stored list is too short or damaged, replaces it with a valid one.</summary>
    public void Load()
    {
        string storedList = SaveData.Get(Constants.OwnedCharactersKey, "");
        isOwnedByCharacterIndex = ParseStoredList(storedList);
        string completeList = FormatStoredList(isOwnedByCharacterIndex);
        if (storedList != completeList) SaveData.Set(Constants.OwnedCharactersKey, completeList);
    }

    /// <summary>Reads which characters the player owns, and returns the one that the player selected last.</summary>
    public int LoadSelectedCharacterIndex()
    {
        string storedList = SaveData.GetOrAdd(Constants.OwnedCharactersKey, FormatStoredList(ParseStoredList("")));
        Load();
        int storedSelection = SaveData.GetOrAdd(Constants.SelectedCharacterKey, 0);
        isStoredListInOldFormat = IsOldFormat(storedList);
        int selection = GetSelectedCharacterIndex(storedSelection, isStoredListInOldFormat, isOwnedByCharacterIndex);
        if (selection != storedSelection) SaveData.Set(Constants.SelectedCharacterKey, selection);
        return selection;
    }

    // ---- The stored list

    /// <summary>Whether the list was stored by an early version of the game, which had only five characters.</summary>
    public static bool IsOldFormat(string storedList) => storedList.Split('~').Length <= 5;

    /// <summary>Returns for each character in the character menu whether the player owns it. Every player owns the first character.</summary>
    public static bool[] ParseStoredList(string storedList)
    {
        string[] flags = storedList.Split('~');
        bool[] isOwned = Array.ConvertAll(PlayableCharacter.All, character =>
            int.TryParse(flags.ElementAtOrDefault(character.ModelNumber), CultureInfo.InvariantCulture, out int flag) && flag == 1);
        isOwned[0] = true;
        return isOwned;
    }

    /// <summary>Returns the list to store: for each model number 1 if the player owns the character, otherwise 0.</summary>
    public static string FormatStoredList(bool[] isOwnedByCharacterIndex) =>
        string.Join('~', Enumerable.Range(0, isOwnedByCharacterIndex.Length).Select(model =>
            isOwnedByCharacterIndex[PlayableCharacter.GetIndex(model)] ? '1' : '0'));

    /// <summary>Returns the character index of the selected character, or 0 if the player doesn't own it.</summary>
    /// <param name="storedSelection">The stored selection: a character index, or a model number in the old format.</param>
    /// <param name="isOldFormat">Whether the selection was stored by an early version of the game.</param>
    /// <param name="isOwnedByCharacterIndex">For each character in the character menu, whether the player owns it.</param>
    public static int GetSelectedCharacterIndex(int storedSelection, bool isOldFormat, bool[] isOwnedByCharacterIndex)
    {
        int characterIndex = isOldFormat ? PlayableCharacter.GetIndex(storedSelection) : storedSelection;
        return isOwnedByCharacterIndex.ElementAtOrDefault(characterIndex) ? characterIndex : 0;
    }
}
