using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The centre line of a street as a list of waypoints. The name contains index, width, surroundings and shape of the street, separated by "_".
/// </summary>
public sealed record StreetLine(string Name, Vector3[] Waypoints)
{
    /// <summary>The centre lines of all streets of the town, sorted by index. Tests can replace them with other streets.</summary>
    public static StreetLine[] TownStreetLines { get; set; } = [];

    public static void LoadTownStreetLines() => TownStreetLines = ParseLines(Content.LoadText("Info/StreetLines") ?? "");

    /// <summary>Parses one street per line: its name, and its waypoints in the form "x,y,z", separated by spaces.</summary>
    public static StreetLine[] ParseLines(string text)
    {
        var lines = new List<StreetLine>();
        foreach (string line in text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            if (line[0] == '#') continue;
            string[] fields = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            lines.Add(new(fields[0], Array.ConvertAll(fields[1..], ParseWaypoint)));
        }
        return [.. lines];
    }

    private static Vector3 ParseWaypoint(string text)
    {
        string[] coordinates = text.Split(',');
        return new(ParseCoordinate(coordinates[0]), ParseCoordinate(coordinates[1]), ParseCoordinate(coordinates[2]));

        static float ParseCoordinate(string text) => float.Parse(text, CultureInfo.InvariantCulture);
    }
}
