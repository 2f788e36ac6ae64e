using System.Globalization;

namespace Game;

/// <summary>
/// Reads and writes which of the thirteen characters the player owns. The stored list has the order of the model
/// numbers, while the arrays in the game have the order of the characters in the ring of the menu.
/// </summary>
public static class OwnedCharacters
{
    /// <summary>The model number of each character in the ring. The ring begins with the cheapest character.</summary>
    public static readonly int[] ModelNumbersByRingIndex = [0, 6, 11, 1, 5, 2, 7, 10, 12, 8, 9, 3, 4];

    /// <summary>
    /// Whether the list was stored by an early version of the game, which had five characters and
    /// stored the selected character as a model number.
    /// </summary>
    public static bool IsOldFormat(string storedList) => storedList.Split('~').Length <= 5;

    /// <summary>
    /// Returns 1 for each character that the player owns and 0 for the others, in the order of the ring. Every player owns the first character.
    /// </summary>
    public static int[] ReadOwnedFlags(string storedList)
    {
        string[] flags = storedList.Split('~');
        int[] ownedFlags = Array.ConvertAll(ModelNumbersByRingIndex, GetFlag);
        ownedFlags[0] = 1;
        return ownedFlags;

        int GetFlag(int modelNumber)
        {
            bool isOwned = int.TryParse(flags.ElementAtOrDefault(modelNumber), CultureInfo.InvariantCulture, out int flag) && flag == 1;
            return isOwned ? 1 : 0;
        }
    }

    /// <summary>Returns the list in its stored form. The given array has the order of the ring.</summary>
    public static string FormatOwnedFlags(int[] ownedFlags)
    {
        int[] flagsByModel = new int[ModelNumbersByRingIndex.Length];
        for (int ringIndex = 0; ringIndex < ModelNumbersByRingIndex.Length; ringIndex++) flagsByModel[ModelNumbersByRingIndex[ringIndex]] = ownedFlags[ringIndex];
        return string.Join('~', flagsByModel.Select(static flag => flag.ToString(CultureInfo.InvariantCulture)));
    }

    /// <summary>
    /// Returns the index in the ring of the character that the player has selected, or 0 if he doesn't own that character.
    /// </summary>
    public static int GetSelectedRingIndex(int storedNumber, bool isOldFormat, int[] ownedFlags)
    {
        int ringIndex = isOldFormat ? Array.IndexOf(ModelNumbersByRingIndex, storedNumber) : storedNumber;
        return ringIndex >= 0 && ringIndex < ownedFlags.Length && ownedFlags[ringIndex] == 1 ? ringIndex : 0;
    }
}
