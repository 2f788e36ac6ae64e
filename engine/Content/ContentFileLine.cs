using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>
/// A line of an indented text file, with the lines that are indented below it as children. It consists of a keyword, further words, and settings
/// `key=value`. Objects, panels, controllers and clips use this format.
/// </summary>
public sealed class ContentFileLine
{
    private readonly string filePath;
    private readonly int lineNumber;
    private readonly Dictionary<string, string> settings = [];
    private readonly List<string> keywordAndWords = [];
    private ModelPlacement[]? modelPlacements;

    private ContentFileLine(string filePath, int lineNumber, string line)
    {
        this.filePath = filePath;
        this.lineNumber = lineNumber;
        foreach (string word in SplitIntoWords(line))
        {
            int equalsIndex = word.IndexOf('=', StringComparison.Ordinal);
            if (equalsIndex > 0 && word[0] != '"') settings[word[..equalsIndex]] = RemoveQuotes(word[(equalsIndex + 1)..]);
            else keywordAndWords.Add(RemoveQuotes(word));
        }
    }

    /// <summary>The first word, such as `object` or `state`. It determines what the line means.</summary>
    public string Keyword => keywordAndWords[0];

    public List<ContentFileLine> Children { get; } = [];

    public IReadOnlyDictionary<string, string> Settings => settings;

    /// <summary>The `model` lines among the children. Always the same array, because it is the key of the mesh cache.</summary>
    internal ModelPlacement[] ModelPlacements => LazyInitializer.EnsureInitialized(
        ref modelPlacements, () => [.. Children.Where(static line => line.Keyword == "model").Select(static line => new ModelPlacement(line))]);

    public int WordCount => keywordAndWords.Count;

    /// <summary>Returns the word with the given index. The keyword has index 0.</summary>
    public string GetWord(int index) =>
        index < keywordAndWords.Count ? keywordAndWords[index] : throw CreateError($"'{Keyword}' needs {index} words or more");

    /// <summary>Returns all words from the given index on, or none if the line is shorter.</summary>
    public string[] GetWordsFrom(int firstIndex) => [.. keywordAndWords.Skip(firstIndex)];

    /// <summary>Whether the line contains the given word, such as `off` or `loop`, anywhere after the keyword.</summary>
    public bool HasWord(string word) => keywordAndWords.IndexOf(word, 1) > 0;

    public string? GetText(string settingName) => settings.GetValueOrDefault(settingName);

    public string GetText(string settingName, string defaultValue) => settings.GetValueOrDefault(settingName, defaultValue);

    public float GetNumber(string settingName, float defaultValue) =>
        settings.TryGetValue(settingName, out string? text) ? ParseNumber(text) : defaultValue;

    public float GetNumberAt(int wordIndex) => ParseNumber(GetWord(wordIndex));

    public int GetIntegerAt(int wordIndex) =>
        int.TryParse(GetWord(wordIndex), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number)
            ? number : throw CreateError($"'{GetWord(wordIndex)}' is no whole number");

    /// <summary>Returns the enum value whose name is the word with the given index.</summary>
    public T GetEnumAt<T>(int wordIndex) where T : struct, Enum =>
        Enum.TryParse(GetWord(wordIndex), out T value) ? value : throw CreateError($"'{GetWord(wordIndex)}' is no {typeof(T).Name}");

    public Vector3 GetVector(string settingName, Vector3 defaultValue) =>
        settings.TryGetValue(settingName, out string? text) ? ParseVector(text) : defaultValue;

    public Vector3 GetVectorAt(int wordIndex) => ParseVector(GetWord(wordIndex));

    public Color GetColor(string settingName, Color defaultValue) =>
        settings.TryGetValue(settingName, out string? text) ? ParseColor(text) : defaultValue;

    public float ParseNumber(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number)
            ? number : throw CreateError($"'{text}' is no number");

    /// <summary>Parses "x,y,z", or a single number that applies to all three axes.</summary>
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
        Color.TryParseHex(text, out Color color) ? color : throw CreateError($"'{text}' is no colour");

    /// <summary>Creates an exception that names the file and the line.</summary>
    public InvalidDataException CreateError(string message) => new($"{filePath}({lineNumber}): {message}");

    /// <summary>Reads a file and returns its top-level lines. Indented lines become their <see cref="Children"/>.</summary>
    public static List<ContentFileLine> ReadFile(string filePath)
    {
        string shortPath = Path.GetRelativePath(Content.FolderPath, filePath);
        var rootNodes = new List<ContentFileLine>();
        var ancestors = new List<ContentFileLine>(); // the last line of each level down to the current one
        int lineNumber = 0;
        foreach (string rawLine in File.ReadLines(filePath))
        {
            lineNumber++;
            string line = rawLine.TrimEnd();
            string text = line.TrimStart(' ');
            if (text.Length == 0 || text[0] == '#') continue;

            var node = new ContentFileLine(shortPath, lineNumber, text);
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

    private static IEnumerable<string> SplitIntoWords(string line)
    {
        int start = 0;
        bool isQuoted = false;
        for (int i = 0; i <= line.Length; i++)
        {
            if (i < line.Length && line[i] == '"') isQuoted = !isQuoted;
            if (i < line.Length && (isQuoted || line[i] != ' ')) continue;
            if (i > start) yield return line[start..i];
            start = i + 1;
        }
    }

    private static string RemoveQuotes(string text) =>
        text.Length > 1 && text[0] == '"' && text[^1] == '"' ? text[1..^1] : text;
}
