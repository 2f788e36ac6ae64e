/*
 * Gives other code access to the pattern file's text, its remaining lines and the parsed tables.
 * The text is loaded at the first read and kept until another is set; the queue and tables are the
 * reader's own fields.
 */
using Engine;

namespace Game;

public partial class ObstaclePatternFile
{
    // ---- placement/ObstaclePatternFile.cs

    public string FileInputDatas { get => field ?? Content.LoadText(PatternsFile)!; set; }
    public ref Queue<string> StrRdr => ref remainingLines;
    /// <summary>
    /// Follows the length of PatternParameters, so assigning a count has no effect.
    /// </summary>
    public int nTotalPatternCount { get => PatternParameters.Length; set { } }
    public ref int[][] nPatternParams => ref patternParameters;
    public ref int[][][] nPatternDatas => ref patternRows;
    public string? GetLinesDatas() => ReadLine();
    public string[] readLinesBasedGivenCount(int count) => ReadLines(count);
}
