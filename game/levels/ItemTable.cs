using System.Globalization;

namespace Game;

/// <summary>
/// Converts the items of a level that asks for several kinds to the stored text and back. The text of one kind is, for example, "4-50-3-4-70-".
/// </summary>
internal static class ItemTable
{
    public static string Write(QEL_Missions level)
    {
        int[,] table = level.nMultipleCollectionDatas;
        return string.Concat(Enumerable.Range(0, Math.Max(0, level.nNumOfMultipleCollection))
            .SelectMany(kind => Enumerable.Range(0, table.GetLength(1)).Select(detail => string.Create(CultureInfo.InvariantCulture, $"{table[kind, detail]}-"))));
    }

    /// <summary>Returns false and changes nothing if the text is damaged.</summary>
    public static bool Read(QEL_Missions level)
    {
        var table = new int[3, Enum.GetValues<MultipleCollectionDetails>().Length];
        int width = table.GetLength(1), needed = Math.Max(0, level.nNumOfMultipleCollection) * width;
        string[] numbers = level.pMultipleCollectionDatasString.Split('-');
        if (needed > table.Length || numbers.Length < needed) return false;

        for (int i = 0; i < needed; i++)
            if (!int.TryParse(numbers[i], NumberStyles.None, CultureInfo.InvariantCulture, out table[i / width, i % width])) return false;
        if (needed > 0) level.nMultipleCollectionDatas = table;
        return true;
    }
}
