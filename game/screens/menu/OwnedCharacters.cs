using System.Globalization;

namespace Game;

/// <summary>
/// Converts the stored list of owned characters to an array and back. The list has the order of the model numbers, the array that of the character
/// menu.
/// </summary>
public static class OwnedCharacters
{
    /// <summary>The model number of each character in the ring. The characters are sorted by their prices, the cheapest first.</summary>
    public static readonly int[] ModelNumbersByRingIndex = [0, 6, 11, 1, 5, 2, 7, 10, 12, 8, 9, 3, 4];

    /// <summary>Whether the list was stored by an early version of the game, which had only five characters.</summary>
    public static bool IsOldFormat(string storedList) => storedList.Split('~').Length <= 5;

    /// <summary>
    /// Returns a flag for each character in the ring: 1 if the player owns it, otherwise 0. Every player owns the first character.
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

    /// <summary>Converts the flags of the characters in the ring to the list that is stored.</summary>
    public static string FormatOwnedFlags(int[] ownedFlags)
    {
        int[] flagsByModel = new int[ModelNumbersByRingIndex.Length];
        for (int ringIndex = 0; ringIndex < ModelNumbersByRingIndex.Length; ringIndex++)
            flagsByModel[ModelNumbersByRingIndex[ringIndex]] = ownedFlags[ringIndex];
        return string.Join('~', flagsByModel.Select(static flag => flag.ToString(CultureInfo.InvariantCulture)));
    }

    /// <summary>Returns the ring index of the selected character, or 0 if the player doesn't own it.</summary>
    /// <param name="storedSelection">The stored selection: a ring index, or a model number in the old format.</param>
    /// <param name="isOldFormat">Whether the selection was stored by an early version of the game.</param>
    /// <param name="ownedFlags">A flag for each character in the ring. It is 1 if the player owns the character.</param>
    public static int GetSelectedRingIndex(int storedSelection, bool isOldFormat, int[] ownedFlags)
    {
        int ringIndex = isOldFormat ? Array.IndexOf(ModelNumbersByRingIndex, storedSelection) : storedSelection;
        return ringIndex >= 0 && ringIndex < ownedFlags.Length && ownedFlags[ringIndex] == 1 ? ringIndex : 0;
    }
}
