using System.Globalization;
using System.Text;

namespace Game;

/// <summary>Converts the items of a mission to the text that is stored with the level, such as "4-50-3-4-70-", and back.</summary>
internal static class MissionItemSerializer
{
    public static string FormatItems(Mission level)
    {
        int[,] table = level.ItemDetails;
        var text = new StringBuilder();
        for (int row = 0; row < level.ItemKindCount; row++)
            for (int column = 0; column < table.GetLength(1); column++)
                text.Append(CultureInfo.InvariantCulture, $"{table[row, column]}-");
        return text.ToString();
    }

    /// <summary>Reads the level's items from the stored text. Returns false and changes nothing if the text is damaged.</summary>
    public static bool TryParseItems(Mission level)
    {
        var table = new int[3, Enum.GetValues<ItemDetail>().Length];
        int width = table.GetLength(1), expectedCount = Math.Max(0, level.ItemKindCount) * width;
        string[] numbers = level.ItemDetailsText.Split('-');
        if (expectedCount > table.Length || numbers.Length < expectedCount) return false;

        for (int i = 0; i < expectedCount; i++)
            if (!int.TryParse(numbers[i], NumberStyles.None, CultureInfo.InvariantCulture, out table[i / width, i % width])) return false;
        if (expectedCount > 0) level.ItemDetails = table;
        return true;
    }
}
