using Engine;

namespace Game;

/// <summary>Reads text files in `content/` line by line.</summary>
public static class TextFile
{
    /// <summary>Returns all lines, including empty ones and comments.</summary>
    internal static List<string> ReadLines(string path) => SplitLines(Content.LoadText(path) ?? "");

    internal static List<string> SplitLines(string text)
    {
        var lines = new List<string>();
        using var reader = new StringReader(text);
        while (reader.ReadLine() is { } line) lines.Add(line);
        return lines;
    }

    /// <summary>Takes lines from the queue up to one that is neither empty nor a comment. Returns this line, or null if there is none.</summary>
    internal static string? DequeueNextDataLine(Queue<string> lines)
    {
        while (lines.TryDequeue(out string? line))
            if (line.Length > 0 && !line.StartsWith("//", StringComparison.Ordinal)) return line;
        return null;
    }
}
