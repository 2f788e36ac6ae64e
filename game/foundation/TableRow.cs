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
        if (columns.Length < minColumnCount)
            throw new InvalidDataException($"objDetails: '{rowText}' has {columns.Length} columns, not {minColumnCount}");
    }

    internal string this[int column] => columns[column];

    internal int ParseInt(int column) =>
        int.TryParse(columns[column], NumberStyles.Integer, CultureInfo.InvariantCulture, out int value) ? value : throw CreateInvalidNumberException(column);

    internal float ParseFloat(int column) =>
        float.TryParse(columns[column], NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : throw CreateInvalidNumberException(column);

    private InvalidDataException CreateInvalidNumberException(int column) => new($"objDetails: '{columns[column]}' in '{rowText}' is no number");
}
