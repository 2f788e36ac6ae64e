/*
 * Splits one line of a table at each "~" and hands out its cells as text or as numbers. The
 * constructor checks the column count once, so that columns below minColumnCount can then be read
 * by index. A cell that is no number throws an InvalidDataException that quotes the cell and its
 * row.
 */
using System.Globalization;

namespace Game;

/// <summary>A row of a table in `content`. Its columns are separated by "~".</summary>
internal readonly struct TableRow
{
    private readonly string rowText;
    private readonly string[] columns;

    internal TableRow(string rowText, int minColumnCount)
    {
        this.rowText = rowText;
        columns = rowText.Split('~');
        // Only a minimum is required, and empty cells count: "a~b~" has three columns.
        if (columns.Length < minColumnCount)
            throw new InvalidDataException($"objDetails: '{rowText}' has {columns.Length} columns, not {minColumnCount}");
    }

    internal string this[int columnIndex] => columns[columnIndex];

    internal int ParseInt(int columnIndex) =>
        int.TryParse(columns[columnIndex], NumberStyles.Integer, CultureInfo.InvariantCulture, out int value)
            ? value : throw CreateInvalidNumberException(columnIndex);

    /// <summary>
    /// The invariant culture reads "1.5" the same on each device, whatever its decimal separator
    /// is.
    /// </summary>
    internal float ParseFloat(int columnIndex) =>
        float.TryParse(columns[columnIndex], NumberStyles.Float, CultureInfo.InvariantCulture, out float value)
            ? value : throw CreateInvalidNumberException(columnIndex);

    private InvalidDataException CreateInvalidNumberException(int columnIndex) =>
        new($"objDetails: '{columns[columnIndex]}' in '{rowText}' is no number");
}
