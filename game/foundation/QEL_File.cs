using Engine;

namespace Game;

/// <summary>Packaged texts, line by line.</summary>
public static partial class QEL_File
{
    /// <summary>All lines, empty ones and comments included.</summary>
    public static List<string> readFile(string path) => Lines(Content.Text(path) ?? "");

    internal static List<string> Lines(string text)
    {
        var lines = new List<string>();
        using var reader = new StringReader(text);
        while (reader.ReadLine() is { } line) lines.Add(line);
        return lines;
    }
}
