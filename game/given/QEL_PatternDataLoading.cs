/*
 * Gives the loader's state and reading methods a second set of names, where the ref properties
 * share the same variables, so replacing StrRdr replaces RemainingLines itself.
 */
namespace Game;

public partial class QEL_PatternDataLoading
{
    // ---- placement/QEL_PatternDataLoading.cs

    public ref string FileInputDatas => ref FileText;
    public ref Queue<string> StrRdr => ref RemainingLines;
    public ref int nTotalPatternCount => ref PatternCount;
    public ref int[][] nPatternParams => ref PatternParameters;
    public ref int[][][] nPatternDatas => ref PatternRows;
    public string? GetLinesDatas() => ReadLine();
    public string[] readLinesBasedGivenCount(int count) => ReadLines(count);
}
