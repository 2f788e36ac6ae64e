using System.Globalization;
using Engine;

namespace Game;

/// <summary>The parameters of a pattern, in the order of the pattern file.</summary>
public enum PatternDetails { PD_NumOfRows, PD_RecomendedDist, PD_MinDist, PD_MaxDist, PD_MinDistBtwPatterns }

/// <summary>Marks in a pattern at which an item to collect or a power-up may be placed.</summary>
public enum PatternTrapIDx { PTI_Collection = 10, PTI_Special = 20 }

/// <summary>Reads the patterns, which are small layouts of obstacles made by designers.</summary>
public sealed class QEL_PatternDataLoading
{
    private const string PatternsFile = "Info/Patterns";

    public string FileInputDatas;
    public Queue<string> StrRdr; // the lines that have not been read yet
    public int nTotalPatternCount;

    /// <summary>The parameters of each pattern, in the order of <see cref="PatternDetails"/>.</summary>
    public int[][] nPatternParams;

    /// <summary>The rows of each pattern, and in each row the cells from left to right.</summary>
    public int[][][] nPatternDatas;

    public QEL_PatternDataLoading()
    {
        FileInputDatas = Content.LoadText(PatternsFile) ?? throw new InvalidDataException($"the game cannot start without {PatternsFile}");
        StrRdr = new(QEL_File.SplitLines(FileInputDatas));
        nTotalPatternCount = ParseNumber(GetLinesDatas());
        nPatternParams = new int[nTotalPatternCount][];
        nPatternDatas = new int[nTotalPatternCount][][];
        for (int i = 0; i < nTotalPatternCount; i++)
        {
            nPatternParams[i] = ParseNumbers(GetLinesDatas(), '~');
            string[] rows = readLinesBasedGivenCount(nPatternParams[i][(int)PatternDetails.PD_NumOfRows]);
            nPatternDatas[i] = Array.ConvertAll(rows, static row => ParseNumbers(row, '\t'));
        }
    }

    /// <summary>Returns the next line of the pattern file that is neither empty nor a comment, or null at the end of the file.</summary>
    public string? GetLinesDatas() => QEL_File.TakeDataLine(StrRdr);

    public string[] readLinesBasedGivenCount(int count)
    {
        var lines = new string[count];
        for (int i = 0; i < count; i++) lines[i] = GetLinesDatas() ?? throw new InvalidDataException($"{PatternsFile} ends within a pattern");
        return lines;
    }

    private static int[] ParseNumbers(string? line, char separator) => Array.ConvertAll(line?.Split(separator) ?? [], ParseNumber);

    private static int ParseNumber(string? text) => int.TryParse(text, CultureInfo.InvariantCulture, out int number)
        ? number : throw new InvalidDataException($"{PatternsFile}: '{text}' should be a number");
}
