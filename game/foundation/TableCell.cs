using System.Globalization;

namespace Game;

/// <summary>Parses the cells of tables that are stored as one text, such as settings from the server.</summary>
internal static class TableCell
{
    public static bool TryParseInt(string cell, out int number) => int.TryParse(cell, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
}
