using System.Globalization;

namespace Game;

/// <summary>The cells of tables that come as one text: settings from afar, offers, prices of adverts.</summary>
internal static class Tables
{
    public static bool Whole(string cell, out int number) => int.TryParse(cell, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
}
