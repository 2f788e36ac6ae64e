using System.Globalization;
using Engine;

namespace Game;

/// <summary>The parameters of a pattern, in the order of the pattern file.</summary>
public enum PatternParameter { RowCount, RecommendedLength, MinLength, MaxLength, MinGap }

/// <summary>Reads the patterns, which are small layouts of obstacles made by designers.</summary>
public sealed class ObstaclePatternFile
{
    internal const string PatternsFilePath = "Info/Patterns";

    private readonly Queue<string> remainingLines;

    public ObstaclePatternFile()
    {
        string fileText = Content.LoadText(PatternsFilePath) ?? throw new InvalidDataException($"the game cannot start without {PatternsFilePath}");
        remainingLines = new(TextFile.SplitLines(fileText));
        int patternCount = ParseNumber(ReadLine());
        ParametersByPattern = new int[patternCount][];
        RowsByPattern = new int[patternCount][][];
        for (int i = 0; i < patternCount; i++)
        {
            ParametersByPattern[i] = ParseNumbers(ReadLine(), '~');
            string[] rows = ReadLines(ParametersByPattern[i][(int)PatternParameter.RowCount]);
            RowsByPattern[i] = Array.ConvertAll(rows, static row => ParseNumbers(row, '\t'));
        }
    }

    /// <summary>The parameters of each pattern, in the order of <see cref="PatternParameter"/>.</summary>
    public int[][] ParametersByPattern { get; }

    /// <summary>The rows of each pattern, and in each row the cells from left to right.</summary>
    public int[][][] RowsByPattern { get; }

    /// <summary>Returns the next line of the pattern file that is neither empty nor a comment, or null at the end of the file.</summary>
    private string? ReadLine() => TextFile.DequeueNextDataLine(remainingLines);

    private string[] ReadLines(int count)
    {
        var lines = new string[count];
        for (int i = 0; i < count; i++) lines[i] = ReadLine() ?? throw new InvalidDataException($"{PatternsFilePath} ends within a pattern");
        return lines;
    }

    private static int[] ParseNumbers(string? line, char separator) => Array.ConvertAll(line?.Split(separator) ?? [], ParseNumber);

    private static int ParseNumber(string? text) => int.TryParse(text, CultureInfo.InvariantCulture, out int number)
        ? number : throw new InvalidDataException($"{PatternsFilePath}: '{text}' should be a number");
}
