/*
 * Lets programs read and change the inner data of an ObstaclePatternFile under other names. The
 * ref properties hand out the object's own private fields through Private, so a write replaces the
 * array or queue inside the object. FileInputDatas is the exception: its text sits in a State
 * beside the object, and nothing here parses it.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenObstaclePatternFile
{
    extension(ObstaclePatternFile file)
    {
        // ---- placement/ObstaclePatternFile.cs

        public string FileInputDatas
        {
            // Falls back to the stored patterns while no text has been set. The loaded text isn't
            // kept, so each such reading loads it again. Setting null brings the fallback back.
            get => GetState(file).FileInputDatas ?? Content.LoadText(ObstaclePatternFile.PatternsFilePath)!;
            set => GetState(file).FileInputDatas = value;
        }
        public ref Queue<string> StrRdr => ref Private.remainingLines(file);
        // Follows nPatternParams, so replacing that array changes the count.
        public int nTotalPatternCount { get => file.ParametersByPattern.Length; set { } }
        public ref int[][] nPatternParams => ref Private.ParametersByPattern(file);
        public ref int[][][] nPatternDatas => ref Private.RowsByPattern(file);
        public string? GetLinesDatas() => Private.ReadLine(file);
        public string[] readLinesBasedGivenCount(int count) => Private.ReadLines(file, count);
    }

    private sealed class State
    {
        public string? FileInputDatas;
    }

    /// <summary>
    /// The table holds its keys weakly, so a State lives only as long as its file object.
    /// </summary>
    private static readonly ConditionalWeakTable<ObstaclePatternFile, State> states = [];
    private static State GetState(ObstaclePatternFile file) => states.GetOrCreateValue(file);

    private static class Private
    {
        [UnsafeAccessor(Field, Name = "<ParametersByPattern>k__BackingField")]
        public static extern ref int[][] ParametersByPattern(ObstaclePatternFile owner);
        [UnsafeAccessor(Field, Name = "<RowsByPattern>k__BackingField")] public static extern ref int[][][] RowsByPattern(ObstaclePatternFile owner);
        [UnsafeAccessor(Method)] public static extern string? ReadLine(ObstaclePatternFile owner);
        [UnsafeAccessor(Method)] public static extern string[] ReadLines(ObstaclePatternFile owner, int count);
        [UnsafeAccessor(Field)] public static extern ref Queue<string> remainingLines(ObstaclePatternFile owner);
    }
}
