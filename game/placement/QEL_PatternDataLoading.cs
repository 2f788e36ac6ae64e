using System.Globalization;
using Engine;

namespace Game;

/// <summary>The parameters of a pattern, in the order in which the file states them before its rows.</summary>
public enum PatternDetails { PD_NumOfRows, PD_RecomendedDist, PD_MinDist, PD_MaxDist, PD_MinDistBtwPatterns }

/// <summary>Marks in a pattern for places where an item to collect or a power-up may be.</summary>
public enum PatternTrapIDx { PTI_Collection = 10, PTI_Special = 20 }

/// <summary>Reads the patterns, which are small layouts of obstacles made by designers.</summary>
public sealed class QEL_PatternDataLoading
{
    private const string Table = "Info/Patterns";

    public string FileInputDatas;
    public Queue<string> StrRdr; // the lines that have not been read yet
    public int nTotalPatternCount;

    /// <summary>The parameters of each pattern, in the order of <see cref="PatternDetails"/>.</summary>
    public int[][] nPatternParams;

    /// <summary>The rows of each pattern, and in each row the cells from left to right.</summary>
    public int[][][] nPatternDatas;

    public QEL_PatternDataLoading()
    {
        FileInputDatas = Content.LoadText(Table) ?? throw new InvalidDataException($"the game cannot start without {Table}");
        StrRdr = new(QEL_File.SplitLines(FileInputDatas));
        nTotalPatternCount = Number(GetLinesDatas());
        nPatternParams = new int[nTotalPatternCount][];
        nPatternDatas = new int[nTotalPatternCount][][];
        for (int i = 0; i < nTotalPatternCount; i++)
        {
            nPatternParams[i] = Numbers(GetLinesDatas(), '~');
            string[] rows = readLinesBasedGivenCount(nPatternParams[i][(int)PatternDetails.PD_NumOfRows]);
            nPatternDatas[i] = Array.ConvertAll(rows, static row => Numbers(row, '\t'));
        }
    }

    /// <summary>Returns the next line that is neither empty nor a comment, or null at the end.</summary>
    public string? GetLinesDatas()
    {
        while (StrRdr.TryDequeue(out string? line))
            if (line.Length > 0 && !line.StartsWith("//", StringComparison.Ordinal)) return line;
        return null;
    }

    public string[] readLinesBasedGivenCount(int count)
    {
        var lines = new string[count];
        for (int i = 0; i < count; i++) lines[i] = GetLinesDatas() ?? throw new InvalidDataException($"{Table} ends within a pattern");
        return lines;
    }

    private static int[] Numbers(string? line, char between) => Array.ConvertAll(line?.Split(between) ?? [], Number);

    private static int Number(string? text) => int.TryParse(text, CultureInfo.InvariantCulture, out int number)
        ? number : throw new InvalidDataException($"{Table}: '{text}' should be a number");
}
