using System.Globalization;

namespace Game;

/// <summary>Parses single values of tables that arrive as one long text, such as settings from the server.</summary>
internal static class TableCell
{
    public static bool TryParseInt(string cell, out int number) => int.TryParse(cell, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
}
