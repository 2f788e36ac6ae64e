using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>The line that runners follow through one street. Its name tells index, width, place and shape.</summary>
public sealed record StreetLine(string Name, Vector3[] Waypoints)
{
    /// <summary>All lines of the town in the order of their index. Tests put in a town of their own.</summary>
    public static StreetLine[] Registered { get; set; } = [];

    public static void Fresh() => Registered = Read(Content.Text("Info/StreetLines") ?? "");

    /// <summary>One line a street: the name, then the waypoints "x,y,z", parted by blanks.</summary>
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
