using System.Globalization;
using Engine;

namespace Game;

/// <summary>The cells of tables that come as one text: settings from afar, offers, prices of adverts.</summary>
internal static class Tables
{
    public static bool Whole(string cell, out int number) => int.TryParse(cell, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
}

/// <summary>Something that belongs to a level: the type tells what.</summary>
public sealed class SQL_ByteArrayTab
{
    public int LevelID { get; set; }
    public int Type { get; set; }
    public byte[]? byteArray { get; set; }

    public override string ToString() => $"[LevelID={LevelID},Type={Type}, byteArray={byteArray}]";
}

/// <summary>The stars that the player has earned on a level of the map.</summary>
public sealed class SQL_LevelStarCount
{
    [PrimaryKey] public int LevelID { get; set; }
    public int LevelStarCount { get; set; }

    public override string ToString() => $"[LevelID={LevelID}, LevelStarCount={LevelStarCount}]";
}
