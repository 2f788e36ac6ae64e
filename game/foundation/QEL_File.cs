using Engine;

namespace Game;

/// <summary>Packaged texts, line by line.</summary>
public static class QEL_File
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

    // ---- Given names that nothing else here reads or calls

    /// <summary>Adds a line to the end of a file.</summary>
    public static void writeFile(string path, string value) => File.AppendAllText(path, value + Environment.NewLine);
}
