using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>The centre line of a street, which runners follow. Its name contains the index, width, surroundings and shape of the street.</summary>
public sealed record StreetLine(string Name, Vector3[] Waypoints)
{
    /// <summary>All lines of the town, sorted by index. Tests replace them with a town of their own.</summary>
    public static StreetLine[] Registered { get; set; } = [];

    public static void Reload() => Registered = Read(Content.LoadText("Info/StreetLines") ?? "");

    /// <summary>Parses a text with one street in each line: its name and its waypoints "x,y,z", separated by spaces.</summary>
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
