using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The centre line of a street, as a row of waypoints. Runners follow it. Its name contains the index, width, surroundings and shape of the
/// street, separated by "_".
/// </summary>
public sealed record StreetLine(string Name, Vector3[] Waypoints)
{
    /// <summary>The centre lines of all streets of the town, sorted by index. Tests can replace them with other streets.</summary>
    public static StreetLine[] Registered { get; set; } = [];

    public static void Reload() => Registered = Read(Content.LoadText("Info/StreetLines") ?? "");

    /// <summary>Parses a text that describes one street in each line: its name and then its waypoints "x,y,z", separated by spaces.</summary>
    public static StreetLine[] Read(string text)
    {
        var lines = new List<StreetLine>();
        foreach (string line in text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            if (line[0] == '#') continue;
            string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            lines.Add(new(words[0], Array.ConvertAll(words[1..], ReadPoint)));
        }
        return [.. lines];
    }

    private static Vector3 ReadPoint(string text)
    {
        string[] parts = text.Split(',');
        return new(Number(parts[0]), Number(parts[1]), Number(parts[2]));

        static float Number(string part) => float.Parse(part, CultureInfo.InvariantCulture);
    }
}
