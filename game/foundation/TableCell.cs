using System.Globalization;

namespace Game;

/// <summary>Parses single cells of text tables, such as the remote settings.</summary>
internal static class TableCell
{
    public static bool TryParseInt(string cell, out int number) => int.TryParse(cell, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
}
