using System.Globalization;

namespace Game;

/// <summary>
/// Reads and writes which of the thirteen characters the player owns. The stored list is ordered
/// by the number of the model, the arrays in the game by the position in the ring.
/// </summary>
public static class OwnedCharacters
{
    /// <summary>The number of the model at each position in the ring. The characters are ordered by price, the cheapest first.</summary>
    public static readonly int[] ModelByPosition = [0, 6, 11, 1, 5, 2, 7, 10, 12, 8, 9, 3, 4];

    /// <summary>
    /// Whether the list was stored by an early version of the game. That one had five characters, and
    /// stored the player's choice by the number of the model.
    /// </summary>
    public static bool IsOldFormat(string stored) => stored.Split('~').Length <= 5;

    /// <summary>
    /// Returns 1 for each position whose character the player owns. The first character is owned by every player, whatever was stored.
    /// </summary>
    public static int[] Read(string stored)
    {
        string[] flags = stored.Split('~');
        int[] owned = [.. ModelByPosition.Select(model => int.TryParse(flags.ElementAtOrDefault(model), CultureInfo.InvariantCulture, out int flag) && flag == 1 ? 1 : 0)];
        owned[0] = 1;
        return owned;
    }

    public static string Write(int[] owned)
    {
        int[] byModel = new int[ModelByPosition.Length];
        for (int place = 0; place < ModelByPosition.Length; place++) byModel[ModelByPosition[place]] = owned[place];
        return string.Join('~', byModel.Select(static flag => flag.ToString(CultureInfo.InvariantCulture)));
    }

    /// <summary>
    /// Returns the position in the ring of the character that the player has chosen. If he doesn't own that one, returns the first.
    /// </summary>
    public static int GetSelectedPosition(int stored, bool oldForm, int[] owned)
    {
        int place = oldForm ? Array.IndexOf(ModelByPosition, stored) : stored;
        return place >= 0 && place < owned.Length && owned[place] == 1 ? place : 0;
    }
}
