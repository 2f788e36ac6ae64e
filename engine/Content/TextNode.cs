using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>
/// A line of an indented text file, with the lines that are indented below it. It consists of a keyword, further words, and settings `key=value`.
/// Objects, panels, controllers and clips are written in this format.
/// </summary>
public sealed class TextNode
{
    private readonly string filePath;
    private readonly int number;
    private readonly Dictionary<string, string> settings = [];
    private readonly List<string> words = [];
    private ModelLine[]? modelLines;

    private TextNode(string filePath, int lineNumber, string line)
    {
        this.filePath = filePath;
        number = lineNumber;
        foreach (string piece in SplitWords(line))
        {
            int equals = piece.IndexOf('=', StringComparison.Ordinal);
            if (equals > 0 && piece[0] != '"') settings[piece[..equals]] = RemoveQuotes(piece[(equals + 1)..]);
            else words.Add(RemoveQuotes(piece));
        }
    }

    /// <summary>The first word, such as `object` or `state`. It determines what the line means.</summary>
    public string Kind => words[0];

    public List<TextNode> Children { get; } = [];

    public IReadOnlyDictionary<string, string> Settings => settings;

    /// <summary>The `model` lines below. Always returns the same array, because the merged meshes are cached for it.</summary>
    internal ModelLine[] ModelLines => LazyInitializer.EnsureInitialized(
        ref modelLines, () => [.. Children.Where(static line => line.Kind == "model").Select(static line => new ModelLine(line))]);

    public int WordCount => words.Count;

    /// <summary>Returns a word by its index. The keyword has index 0.</summary>
    public string Word(int index) => index < words.Count ? words[index] : throw CreateError($"'{Kind}' needs {index} words or more");

    /// <summary>Whether the line contains a word such as `off` or `loop`.</summary>
    public bool HasWord(string word) => words.IndexOf(word, 1) > 0;

    public string? GetText(string key) => settings.GetValueOrDefault(key);

    public string GetText(string key, string missing) => settings.GetValueOrDefault(key, missing);

    public float GetNumber(string key, float missing) =>
        settings.TryGetValue(key, out string? text) ? ParseNumber(text) : missing;

    public float GetNumberAt(int word) => ParseNumber(Word(word));

    public Vector3 GetVector(string key, Vector3 missing) =>
        settings.TryGetValue(key, out string? text) ? ParseVector(text) : missing;

    public Vector3 GetVectorAt(int word) => ParseVector(Word(word));

    public Color GetColor(string key, Color missing) =>
        settings.TryGetValue(key, out string? text) ? ParseColor(text) : missing;

    public float ParseNumber(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number)
            ? number : throw CreateError($"'{text}' is no number");

    /// <summary>Parses three numbers "x,y,z", or one number for all three.</summary>
    public Vector3 ParseVector(string text)
    {
        string[] parts = text.Split(',');
        return parts.Length switch
        {
            1 => new(ParseNumber(parts[0])),
            3 => new(ParseNumber(parts[0]), ParseNumber(parts[1]), ParseNumber(parts[2])),
            _ => throw CreateError($"'{text}' is neither one number nor three"),
        };
    }

    public Color ParseColor(string text) =>
        Engine.Color.TryParse(text, out Color color) ? color : throw CreateError($"'{text}' is no colour");

    /// <summary>Creates an exception that names the file and the line.</summary>
    public InvalidDataException CreateError(string what) => new($"{filePath}({number}): {what}");

    /// <summary>Reads a file and returns its lines without indentation. All others are <see cref="Children"/> of these.</summary>
    public static List<TextNode> ReadFile(string file)
    {
        string shortPath = Path.GetRelativePath(Content.FolderPath, file);
        var rootNodes = new List<TextNode>();
        var ancestors = new List<TextNode>(); // the last line of each level down to the current one
        int lineNumber = 0;
        foreach (string rawLine in System.IO.File.ReadLines(file))
        {
            lineNumber++;
            string line = rawLine.TrimEnd();
            string text = line.TrimStart(' ');
            if (text.Length == 0 || text[0] == '#') continue;

            var node = new TextNode(shortPath, lineNumber, text);
            int indentation = line.Length - text.Length;
            int level = indentation / 2;
            if (level > ancestors.Count || indentation % 2 != 0 || text[0] == '\t')
                throw node.CreateError("the indentation is wrong: a line has two spaces more than the line above it to which it belongs");
            ancestors.RemoveRange(level, ancestors.Count - level);
            (level == 0 ? rootNodes : ancestors[^1].Children).Add(node);
            ancestors.Add(node);
        }
        return rootNodes;
    }

    private static IEnumerable<string> SplitWords(string line)
    {
        int start = 0;
        bool quoted = false;
        for (int i = 0; i <= line.Length; i++)
        {
            if (i < line.Length && line[i] == '"') quoted = !quoted;
            if (i < line.Length && (quoted || line[i] != ' ')) continue;
            if (i > start) yield return line[start..i];
            start = i + 1;
        }
    }

    private static string RemoveQuotes(string text) =>
        text.Length > 1 && text[0] == '"' && text[^1] == '"' ? text[1..^1] : text;
}
